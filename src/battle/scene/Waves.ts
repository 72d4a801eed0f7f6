import type { Game } from './Game';

/** The pet challenge: one wave after another. */
export class Waves {
  won = false;

  constructor(protected readonly game: Game) {}

  updatePetChallengeMode(_dt: number): void {}

  IsPetChallengeOver(): void {}

  delayIsPetChallengeOver(): void {}

  getChallengeMonsterPreview(): number[] {
    return [];
  }
}
