import { MILLIS } from '../../../../content/units';
import { E_MailState } from '../../../../content/vocabulary';
import type { UserMail } from '../../../auto/messages';
import { UI_MailDetailDlg } from '../../../auto/System/UI_MailDetailDlg';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';
import type { UIRewardItem } from '../../Common/view/UIRewardItem';
import { dateFormat } from '../../shared/timeText';
import { E_SystemCtrl } from '../E_System';
import type { UITxtInfo } from './UITxtInfo';

declare module '../../../framework' {
  interface Screens {
    UI_MailDetailDlg: UIMailDetailDlg;
  }
}

/** A mail with its attachments. */
@bindUI()
export class UIMailDetailDlg extends UI_MailDetailDlg {
  declare uiData: { data: UserMail };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.SystemCtrl, E_SystemCtrl.MailGetReward, this.claimed);
    this.onEmitter(fm.SystemCtrl, E_SystemCtrl.MailPage, this.renew);
    fm.SystemCtrl.CS_Mail_Read(this.uiData.data.MailId);
  }

  override dataChanged(): void {
    const { Title, Context, EndTime, Reward, IsRead } = this.uiData.data;
    const body = this.list_info.children[0] as UITxtInfo;
    this.txt_title.text = Title;
    body.width = this.list_info.width;
    body.setUIData({ info: Context });
    UI.setVar1(this.txt_time, dateFormat(EndTime * MILLIS));
    this.ctrl_state.selectedIndex = IsRead;
    this.ctrl_gift.selectedIndex = Reward.length ? 1 : 0;
    this.list_reward.numItems = Reward.length;
  }

  render_list_reward(index: number, cell: UIRewardItem): void {
    const { Reward, IsRead } = this.uiData.data;
    showItem(cell, Reward[index], { state: IsRead === E_MailState.Claimed ? 2 : 1 });
  }

  tap_btn_get(): void {
    fm.SystemCtrl.CS_Mail_GetReward(this.uiData.data.MailId);
  }

  claimed(): void {
    this.uiData.data.IsRead = E_MailState.Claimed;
    this.ctrl_state.selectedIndex = E_MailState.Claimed;
    this.list_reward.refresh();
  }

  /** If the answer to the claim was lost, only the list tells that the mail is claimed. */
  renew(): void {
    const data = fm.SystemCtrl.MailList.find(({ MailId }) => MailId === this.uiData.data.MailId);
    if (!data) return;
    this.uiData.data = data;
    this.dataChanged();
  }
}
