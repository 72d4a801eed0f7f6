import type { CSLevelResult, CSLevelStart, SCLevelData, SCLevelResult, SCPlayerAttr } from '../../auto/messages';
import type { GameCtrl } from './GameCtrl';

/** What battles ask the server. */
export class BattleRequests {
  constructor(protected readonly ctrl: GameCtrl) {}

  CS_BattleLevelStart(_body: CSLevelStart, _callback: (answer: SCLevelData) => void): void {}

  CS_BattleLevelResult(_body: Partial<CSLevelResult>, _callback: (answer: SCLevelResult) => void): void {}

  /** What the player would have if he left now. */
  CS_BattleCheckReward(_body: Partial<CSLevelResult>, _callback: () => void): void {}

  /** The hero's numbers. */
  CS_InitPlayerInfo(_callback: (answer: SCPlayerAttr) => void): void {}

  /** The numbers of a hero on trial. */
  CS_InitPlayerTemp(_id: number, _callback: (answer: SCPlayerAttr) => void): void {}
}
