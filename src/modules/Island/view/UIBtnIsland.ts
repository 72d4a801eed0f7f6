import { UI_BtnIsland } from '../../../auto/Island/UI_BtnIsland';
import { bindUI } from '../../../framework';

/** A building of the island. */
@bindUI()
export class UIBtnIsland extends UI_BtnIsland {}
