import { E_JumpType } from '../../../../content/enums';
import { UI_EquipPage } from '../../../auto/Equip/UI_EquipPage';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_MenuType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';

declare module '../../../framework' {
  interface Screens {
    UI_EquipPage: UIEquipPage;
  }
}

/** The second page of the main menu. With `tab` 1 it shows the equipment in the bag. */
@bindUI(E_JumpType.MainHero)
export class UIEquipPage extends UI_EquipPage {
  declare uiData: { tab?: number } | undefined;
  override trayName = LayerType.base;

  override onCreate(): void {
    fm.uiCtrl.emit(E_UICtrl.MenuChange, E_MenuType.Equip);
  }

  override dataChanged(): void {
    if (this.uiData) this.EquipView.setUIData(this.uiData);
  }
}
