import type { SkillRecord } from '../../contracts';
import type { SkillEngine } from './SkillEngine';

/** Where a projectile starts, in which layer, and which way it takes. */
export class Placement {
  /** Disks of the present cast that are still at work. */
  baguaCount = 0;
  BaguaShootCount = 0;

  constructor(protected readonly engine: SkillEngine) {}

  /** Column of a projectile among `all`, as x on the map. */
  getHeroDownTileIndex(_index: number, _all: number): number {
    return 0;
  }

  goOutOtherPet(_core: number): void {}

  setBaguaTimer(_callback: () => void, _s: number): void {}

  stopBaguaTimer(): void {}

  /** Projectile `index` of a wave. */
  addSkillNode(_record: SkillRecord, _index: number): void {}
}
