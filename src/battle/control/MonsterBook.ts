import type { MonsterConfig } from '../contracts';
import type { GameCtrl } from './GameCtrl';

/** The monsters of battles, by id. */
export class MonsterBook {
  talenMonsterAvatarIds: number[] = [];
  petMonsterAvatarIds: number[] = [];

  constructor(protected readonly ctrl: GameCtrl) {}

  /** The same object at each call. */
  getMonsterById(_id: number): MonsterConfig | undefined {
    return undefined;
  }

  /** Those of the level. */
  getAllLevelMonsterArr(): MonsterConfig[] {
    return [];
  }

  /** Their avatars, for the player to look at. */
  getLevelMonsterPreview(): number[] {
    return [];
  }

  getEndlessMonsterDataById(_id: number): MonsterConfig | undefined {
    return undefined;
  }
}
