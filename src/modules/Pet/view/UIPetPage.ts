import { E_JumpType } from '../../../../content/enums';
import { UI_PetPage } from '../../../auto/Pet/UI_PetPage';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_MenuType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';

declare module '../../../framework' {
  interface Screens {
    UI_PetPage: UIPetPage;
  }
}

/** The pet page of the main menu. */
@bindUI(E_JumpType.MainPet)
export class UIPetPage extends UI_PetPage {
  override trayName = LayerType.base;

  override onCreate(): void {
    const { uiCtrl } = fm;
    this.onEmitter(uiCtrl, E_UICtrl.ClosePetPage, () => this.close());
    uiCtrl.emit(E_UICtrl.MenuChange, E_MenuType.Pet);
  }
}
