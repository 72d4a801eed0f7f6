import { UI_WishBtn } from '../../../auto/Draw2/UI_WishBtn';
import { bindUI, fm, UI } from '../../../framework';
import { E_ShopCtrl } from '../../Shop/E_Shop';
import { coreOfShard } from '../coreOfShard';
import { petDraw, UNKNOWN_QUALITY } from '../petDraw';

/** The player's wish, and the number of draws until it comes true. */
@bindUI()
export class UIWishBtn extends UI_WishBtn {
  declare uiData: { id: number; drawTimes: number };

  override onCreate(): void {
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.Draw2WishChange, this.setImgPet);
  }

  override dataChanged(): void {
    const { id, drawTimes } = this.uiData;
    this.setImgPet(id);
    const v2 = petDraw()?.WishNum || 1;
    UI.setVars(this.lbl_draw, { v1: drawTimes % v2, v2 });
  }

  setImgPet(shard: number): void {
    this.ctrl_wish.selectedIndex = shard ? 1 : 0;
    if (!shard) {
      this.pet_item.ctrl_qual.selectedIndex = UNKNOWN_QUALITY;
      return;
    }
    const core = coreOfShard(shard);
    if (core) this.pet_item.setUIData({ Id: core.Id, helpId: core.Id });
  }
}
