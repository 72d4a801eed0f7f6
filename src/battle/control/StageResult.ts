import type { SCLevelResult } from '../../auto/messages';
import type { GameCtrl } from './GameCtrl';

/** What the end of a stage sets off outside the battle. */
export class StageResult {
  constructor(protected readonly ctrl: GameCtrl) {}

  apply(_answer: SCLevelResult, _isWin: boolean): void {}
}
