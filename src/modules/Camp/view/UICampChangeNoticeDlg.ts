import { NOTICE_LENGTH } from '../../../../content/limits';
import { UI_CampChangeNoticeDlg } from '../../../auto/Camp/UI_CampChangeNoticeDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_CampCtrl } from '../E_Camp';

declare module '../../../framework' {
  interface Screens {
    UI_CampChangeNoticeDlg: UICampChangeNoticeDlg;
  }
}

/** Edits the notice that members read when they open the guild. */
@bindUI()
export class UICampChangeNoticeDlg extends UI_CampChangeNoticeDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.input_notice.maxLength = NOTICE_LENGTH;
    for (const event of [E_CampCtrl.ChangeNotice, E_CampCtrl.QuitCamp]) this.onEmitter(fm.campCtrl, event, this.close);
    this.input_notice.text = fm.campCtrl.guildInfo?.Notice ?? '';
    this.input_notice.onChanged(this.showSave, this);
    this.showSave();
  }

  showSave(): void {
    this.btn_save.grayed = !this.input_notice.text;
  }

  tap_btn_save(): void {
    const { text } = this.input_notice;
    if (text) fm.campCtrl.CS_Guild_UpdateGuildNotice(text);
  }

  tap_btn_cancel(): void {
    this.close();
  }
}
