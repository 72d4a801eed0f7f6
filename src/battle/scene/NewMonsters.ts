import type { Game } from './Game';

/** Monsters that the player meets for the first time. */
export class NewMonsters {
  isNewAvatarIds: number[] = [];

  constructor(protected readonly game: Game) {}

  /** Those met up to this line. */
  getNewMonsterData(_line: number): number[] {
    return [];
  }

  addIsNewAvatarIds(_avatar: number): void {}

  removeIsNewAvatarIds(_avatar: number): void {}

  openMonsterShow(_avatars: readonly number[]): void {}
}
