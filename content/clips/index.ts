import type { Picture } from '../../tools/pictures/picture';
import { arena, battle } from './battle';
import { buffs } from './buffs';
import { doors } from './doors';
import { effects } from './effects';
import { grounds } from './grounds';
import { monsters } from './monsters';

/** All clips by key, with their frames in order. */
export const clips: Record<string, readonly Picture[]> = {
  gameDoor: doors,
  battle,
  'game2/hp': arena,
  ...grounds,
  ...monsters,
  ...effects,
  ...buffs,
};
