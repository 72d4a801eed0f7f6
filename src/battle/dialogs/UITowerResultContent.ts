import { UI_TowerResultContent } from '../../auto/GameDlgs/UI_TowerResultContent';
import { bindUI, fm } from '../../framework';
import { asFloorResult } from './asFloorResult';

/** Result of the pet challenge. */
@bindUI()
export class UITowerResultContent extends asFloorResult(UI_TowerResultContent, () => fm.GameCtrl.petResult) {}
