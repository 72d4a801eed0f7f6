import { E_MailState } from '../../../../content/vocabulary';
import type { UserMail } from '../../../auto/messages';
import { UI_MailDlg } from '../../../auto/System/UI_MailDlg';
import { bindUI, fm, LayerType, show } from '../../../framework';
import { fillRows, playEntrance } from '../../Common/enterRows';
import { E_SystemCtrl } from '../E_System';
import type { UIMailItem } from './UIMailItem';

declare module '../../../framework' {
  interface Screens {
    UI_MailDlg: UIMailDlg;
  }
}

const canClaim = ({ IsRead, Reward }: UserMail): boolean => IsRead !== E_MailState.Claimed && Reward.length > 0;
const canDelete = ({ IsRead, Reward }: UserMail): boolean =>
  IsRead === E_MailState.Claimed || (IsRead === E_MailState.Read && !Reward.length);

/** The player's mails, the oldest first. Opens at the first unread one. */
@bindUI()
export class UIMailDlg extends UI_MailDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.list_mail.setVirtual();
    this.btn_get.grayed = this.btn_delete.grayed = true;
    this.onEmitter(fm.SystemCtrl, E_SystemCtrl.MailPage, this.refresh);
    fm.SystemCtrl.CS_Mail_Page();
  }

  refresh(): void {
    const { MailList } = fm.SystemCtrl;
    MailList.sort((a, b) => a.CreateTime - b.CreateTime);
    if (fillRows(this.list_mail, MailList.length)) {
      const fresh = MailList.findIndex(({ IsRead }) => IsRead === E_MailState.Unread);
      if (fresh > 0) this.list_mail.scrollToItem(fresh, false, true);
      playEntrance(this.list_mail);
    }
    this.ctrl_empty.selectedIndex = MailList.length ? 1 : 0;
    this.btn_get.grayed = !MailList.some(canClaim);
    this.btn_delete.grayed = !MailList.some(canDelete);
  }

  render_list_mail(index: number, row: UIMailItem): void {
    row.setUIData({ data: fm.SystemCtrl.MailList[index] });
  }

  click_list_mail(row: UIMailItem): void {
    show('UI_MailDetailDlg', { data: row.uiData.data });
  }

  tap_btn_get(): void {
    const { SystemCtrl } = fm;
    if (!this.btn_get.grayed) SystemCtrl.CS_Mail_GetReward(undefined, () => SystemCtrl.CS_Mail_Page());
  }

  tap_btn_delete(): void {
    if (!this.btn_delete.grayed) fm.SystemCtrl.CS_Mail_Delete();
  }
}
