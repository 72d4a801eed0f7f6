import { E_JumpType } from '../../../../content/enums';
import { NAME_LENGTH, RENAME_PRICE } from '../../../../content/limits';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_RenameDlg } from '../../../auto/System/UI_RenameDlg';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { E_ItemCtrl } from '../../Item/E_Item';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_UserCtrl } from '../../shared/E_User';

declare module '../../../framework' {
  interface Screens {
    UI_RenameDlg: UIRenameDlg;
  }
}

/** Ways to pay for a new name. */
enum Payment {
  Card = 1,
  Diamonds,
}

/** Changes the player's name, for a card or for diamonds. */
@bindUI(E_JumpType.Rename)
export class UIRenameDlg extends UI_RenameDlg {
  override trayName = LayerType.dlg;
  use = Payment.Card;

  override onCreate(): void {
    this.PopUp();
    UI.setVar1(this.lbl_length, NAME_LENGTH);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, this.showCost);
    this.onEmitter(fm.userCtrl, E_UserCtrl.Rename, this.close);
    this.showCost();
  }

  showCost(): void {
    this.use = ItemUtil.isItemEnough(E_ItemId.Rename, 1) ? Payment.Card : Payment.Diamonds;
    const card = this.use === Payment.Card;
    this.costItem.setUIData(card ? { itemId: E_ItemId.Rename, need: 1 } : { itemId: E_ItemId.Diamond, need: RENAME_PRICE });
  }

  tap_btn_rename(): void {
    const name = this.input_name.text.replace(/[\n\t]/g, '').trim();
    if (!name || [...name].length > NAME_LENGTH) {
      fm.uiCtrl.showMsgTxt(`请输入1-${NAME_LENGTH}个字的新昵称!`);
      return;
    }
    const rename = (): void => fm.userCtrl.CS_MainScene_ChangeName(this.use, name);
    if (this.use === Payment.Card) rename();
    else ItemUtil.checkItemEnough(E_ItemId.Diamond, RENAME_PRICE, rename);
  }
}
