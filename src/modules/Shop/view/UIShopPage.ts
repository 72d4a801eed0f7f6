import { E_JumpType } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_ShopPage } from '../../../auto/Shop/UI_ShopPage';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_MaterialKey, E_MenuType } from '../../shared/E_Common';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_UICtrl } from '../../shared/UICtrl';
import type { E_ShopPos } from '../sections';

declare module '../../../framework' {
  interface Screens {
    UI_ShopPage: UIShopPage;
  }
}

/** The shop page of the main menu. */
@bindUI(E_JumpType.MainShop)
export class UIShopPage extends UI_ShopPage {
  declare uiData: { pos: E_ShopPos } | undefined;
  override trayName = LayerType.base;

  override onCreate(): void {
    this.tile.customMaterialId = E_MaterialKey.UV_MOVE;
    this.tile.url = RemoteUtil.getPng('/nopack/bg_tile');
    fm.uiCtrl.emit(E_UICtrl.MenuChange, E_MenuType.Shop);
    this.topResCom.setUIData({ itemIds: [E_ItemId.Diamond, E_ItemId.AdvancedBoxKey, E_ItemId.NormalBoxKey] });
  }

  override dataChanged(): void {
    if (this.uiData) this.ShopView.setUIData({ pos: this.uiData.pos });
  }
}
