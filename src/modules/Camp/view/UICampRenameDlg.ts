import { NAME_LENGTH } from '../../../../content/limits';
import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_CampRenameDlg } from '../../../auto/Camp/UI_CampRenameDlg';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { settings } from '../../shared/settings';
import { E_CampCtrl } from '../E_Camp';

declare module '../../../framework' {
  interface Screens {
    UI_CampRenameDlg: UICampRenameDlg;
  }
}

/** Gives the guild another name, for a price. */
@bindUI()
export class UICampRenameDlg extends UI_CampRenameDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    for (const event of [E_CampCtrl.ChangeName, E_CampCtrl.QuitCamp]) this.onEmitter(fm.campCtrl, event, this.close);
    this.input_notice.onChanged(this.showSave, this);
    UI.setVar1(this.lbl_length, NAME_LENGTH);
    this.input_notice.maxLength = NAME_LENGTH;
    const [itemId, need] = this.#cost;
    this.btn_save.setUIData({ itemId, need });
    this.showSave();
    this.PopUp();
  }

  /** The text without the characters that do not belong into a name. */
  get #name(): string {
    return this.input_notice.text.replace(/[\n\t]/g, '');
  }

  get #cost(): [itemId: number, need: number] {
    const [itemId = 0, need = 0] = settings(E_GlobalConfigKey.CampRenameCost);
    return [itemId, need];
  }

  showSave(): void {
    this.btn_save.grayed = !this.#name;
  }

  tap_btn_save(): void {
    const name = this.#name;
    if (name) ItemUtil.checkItemsEnough([this.#cost], () => fm.campCtrl.CS_Guild_UpdateGuildName(name));
  }

  tap_btn_cancel(): void {
    this.close();
  }
}
