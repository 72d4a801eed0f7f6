import type { Point } from '../../engine';
import type { PropDrop } from '../prop/PropDrop';
import type { PropGroup } from '../prop/PropGroup';
import type { GameManager } from './GameManager';

/** Doors on the way: where they stand, which cards they show, what they have given. */
export class Doors {
  constructor(protected readonly manager: GameManager) {}

  recordDoorPos(_pos: Point): void {}

  /** How far a new drop has to move so that it lies on no door. */
  hasDoorPosY(_y: number): number {
    return 0;
  }

  delWallByUuid(_uuid: string): void {}

  recordEliteData(_id: number, _y: number): void {}

  /** 0: no elite was seen there. */
  getEliteDropDoorWidth(_y: number): number {
    return 0;
  }

  addSkillPropDoor(_group: PropGroup): void {}

  addSkillPropDropDoor(_drop: PropDrop): void {}

  removeSkillPropDropDoor(_drop: PropDrop): void {}

  /** The other doors of a row. */
  getSkillDropByNodeY(_y: number, _x = 0): PropDrop[] {
    return [];
  }

  /** These cards were learnt. */
  updateSkillPropDoor(_cardIds: readonly number[]): void {}

  /** Counts the cards on doors as shown. */
  getShowSkillId(): void {}

  clearBossAreaDoor(): void {}

  propDoorBulletHarmAdd(_skillId: number, _rate: number): void {}

  getPropDoorBulletHarmAdd(_skillId: number): number {
    return 0;
  }

  randAddHarmCF(_rate: number, _isTeammales: boolean): void {}
}
