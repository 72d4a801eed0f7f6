import { UI_FunctionPreviewItem } from '../../../auto/Main/UI_FunctionPreviewItem';
import type { FunctionEnabledRow } from '../../../auto/tables';
import { bindUI, fm, UI } from '../../../framework';
import { getUnlockMsg } from '../../System/unlockText';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_GiftState, unlockGiftState } from '../unlockGifts';

/** A function with its unlock condition and its gift. */
@bindUI()
export class UIFunctionPreviewItem extends UI_FunctionPreviewItem {
  declare uiData: { cfg: FunctionEnabledRow };

  override dataChanged(): void {
    const { Id, Name, Icon, UnlockType, DisplayReward } = this.uiData.cfg;
    UI.setVar1(this.lbl_name, Name);
    UI.setVar1(this.lbl_stage, getUnlockMsg(UnlockType));
    this.img_icon.url = RemoteUtil.getPng(Icon);
    const state = unlockGiftState(Id);
    const [itemId = 0, itemNum = 0] = DisplayReward[0] ?? [];
    this.comp_item.setUIData({ itemId, itemNum, state });
    for (const part of [this.btn_get, this.canget, this.canget2]) part.visible = state === E_GiftState.Claimable;
  }

  /** Claims the gifts of all unlocked functions at once. */
  tap_btn_get(): void {
    fm.SystemCtrl.CS_MainScene_UnlockGift();
  }
}
