import { UI_TalentResultContent } from '../../auto/GameDlgs/UI_TalentResultContent';
import { bindUI, fm } from '../../framework';
import { asFloorResult } from './asFloorResult';

/** Result of the talent challenge. */
@bindUI()
export class UITalentResultContent extends asFloorResult(UI_TalentResultContent, () => fm.GameCtrl.talentResult) {}
