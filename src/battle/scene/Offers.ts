import type { Card } from '../contracts';
import type { Game } from './Game';

/** All offers of cards. */
export class Offers {
  constructor(protected readonly game: Game) {}

  /** `judge`: the automatic pick may take one. `type`: 0 level, 1 boss, 2 event. */
  showUIChooseDlg(_judge = true, _isAL = false, _core?: number, _type?: number, _exceptCore?: number): void {}

  /** The player has taken these. */
  recordStrengthen(_cards: readonly Card[]): void {}

  recordStrengthenTeammales(_cards: readonly Card[]): void {}

  getRandSkill(_cards: readonly Card[]): Card | undefined {
    return undefined;
  }

  btn_openChooseDlg2(): void {}

  btn_showChooseUIEvent(_type = 2): void {}

  btn_showChooseUIBoss(): void {}

  openWheelDlg(_range: readonly number[], _weights: readonly number[]): void {}

  /** `type` is an `E_DemoType`. */
  openTryPlayDlg(_id: number, _type: number, _callback: () => void): void {}

  openDevilDlg(_costType: number, _costValue: number, _getType: number, _getValue: number, _getCount: number): void {}
}
