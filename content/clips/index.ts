import type { Picture } from '../../tools/pictures/picture';
import { arena, battle } from './battle';
import { buffs } from './buffs';
import { doors } from './doors';
import { effects } from './effects';
import { grounds } from './grounds';
import { monsters } from './monsters';

/** Frames by key, in the order in which they run. */
export const clips: Record<string, readonly Picture[]> = {
  gameDoor: doors,
  battle,
  'game2/hp': arena,
  ...grounds,
  ...monsters,
  ...effects,
  ...buffs,
};
