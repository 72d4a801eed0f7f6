import { E_JumpType } from '../../../../content/enums';
import { UI_MainPage } from '../../../auto/Main/UI_MainPage';
import { screen } from '../../../engine';
import { bindUI, DesignResolution, fm, LayerType } from '../../../framework';
import { E_MenuType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';

declare module '../../../framework' {
  interface Screens {
    UI_MainPage: UIMainPage;
  }
}

/** The home page: the background, and `UIMainView` in front of it. */
@bindUI(E_JumpType.MainFight)
export class UIMainPage extends UI_MainPage {
  override trayName = LayerType.base;

  override onCreate(): void {
    fm.uiCtrl.emit(E_UICtrl.MenuChange, E_MenuType.Fight);
  }

  /** The background also covers the area behind the status bar. */
  override fit(): void {
    const { img_ground } = this;
    img_ground.displace(0, -DesignResolution.TOP / 2);
    img_ground.setScale(Math.max(1, screen.height / img_ground.height));
  }
}
