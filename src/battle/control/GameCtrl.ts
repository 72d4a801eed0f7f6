import type { SCTalentPage } from '../../auto/messages';
import { BaseCtrl, bindCtrl } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import { GameConfig } from '../data/GameConfig';

declare module '../../framework' {
  interface Facade {
    GameCtrl: GameCtrl;
  }
}

/** Battles, as the rest of the game sees them. */
@bindCtrl()
export class GameCtrl extends BaseCtrl {
  static override CLS_NAME = 'GameCtrl';

  readonly config = GameConfig.instance;
  /** Kind of the running or next battle. */
  GAME_MODE = T_GameMode.Normal;
  /** Last pages of the talent and the pet challenge. */
  talentPageData: SCTalentPage | undefined;
  PetPageData: SCTalentPage | undefined;
}
