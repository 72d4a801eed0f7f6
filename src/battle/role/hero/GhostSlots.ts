import type { Point } from '../../../engine';
import type { Hero } from '../Hero';

/** Places around him where floating monsters gather. */
export class GhostSlots {
  constructor(protected readonly hero: Hero) {}

  getSetGhostEndPos(_uuid: string, _callback: () => void): { idx: number; pos: Point } | undefined {
    return undefined;
  }

  resetGhostEndPos(_uuid: string): void {}
}
