import { E_JumpType } from '../../../../content/enums';
import { UI_IslandPage } from '../../../auto/Island/UI_IslandPage';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_MenuType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';

declare module '../../../framework' {
  interface Screens {
    UI_IslandPage: UIIslandPage;
  }
}

/** The island page of the main menu. */
@bindUI(E_JumpType.MainIsland)
export class UIIslandPage extends UI_IslandPage {
  override trayName = LayerType.base;

  override onCreate(): void {
    fm.uiCtrl.emit(E_UICtrl.MenuChange, E_MenuType.Island);
  }
}
