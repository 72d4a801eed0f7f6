import { Bundle } from './Bundle';

/** The game's own assets. */
class GameBundle extends Bundle {
  override readonly name = 'game_bundle';
}

export const game_bundle = GameBundle.inst();
