import type { Point } from '../../engine';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Whom skills aim at. All ids are `Target.uuid`. */
export class Targets {
  constructor(protected readonly game: Game) {}

  /** `dis` 0: however far. `index`: how many others are nearer; beyond the last one, the farthest. */
  getNearSlimes(_pos: Point, _dis = 0, _isRand = false, _isFar = false, _index = 0, _exceptUuids: readonly string[] = []): Slime | null {
    return null;
  }

  getLaserTarget(_uuid: string): Slime | null {
    return null;
  }

  /** Whether a chain that has touched these may hit this one again. */
  catapuletTimes(_touchedUuids: readonly string[], _uuid: string, _limit: number): boolean {
    return false;
  }

  getCatapultTarget(_pos: Point, _exceptUuids: readonly string[], _isFar: boolean, _limit = 1, _maxDis = 0): Slime | null {
    return null;
  }

  getCatapultTargetMMG(_pos: Point, _exceptUuids: readonly string[], _isFar: boolean, _limit = 1, _maxDis = 0): Slime | null {
    return null;
  }

  /** The one that was chosen least. */
  getDiffTarget(_chosen: readonly { uuid: string; count: number }[]): Slime | null {
    return null;
  }
}
