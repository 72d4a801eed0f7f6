import type { GameManager } from './GameManager';

/** Holds the map at bosses, and notices when nobody is left. */
export class Field {
  /** Set when the last boss dies. */
  LastBossDie = false;
  /** Nobody is left: no skill comes back any more. */
  gameover = false;

  constructor(protected readonly manager: GameManager) {}

  check(): void {}

  /** The way becomes faster while a boss is near. */
  updateBossBgSpeed(_dt: number): void {}
}
