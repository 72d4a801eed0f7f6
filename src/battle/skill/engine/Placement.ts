import { E_ReachesType } from '../../../../content/enums';
import type { GameNode } from '../../../engine';
import type { SkillRecord } from '../../contracts';
import type { SkillEngine } from './SkillEngine';

/** Where a projectile starts, in which layer, and which way it takes. */
export class Placement {
  /** Disks of the present cast that are still at work. */
  baguaCount = 0;
  BaguaShootCount = 0;

  constructor(protected readonly engine: SkillEngine) {}

  getParentNode(reachesType: number): GameNode {
    const { layers } = this.engine.manager.game;
    switch (reachesType) {
      case E_ReachesType.RegionShow:
        return layers.NodeBulletArea;
      case E_ReachesType.MonsterShow:
        return layers.NodeMap;
      case E_ReachesType.HeroShow:
        return layers.HeroPos;
      case E_ReachesType.PertShow:
        return layers.PetPos;
      case E_ReachesType.BoomBulletShow:
        return layers.NodeFollow;
      case E_ReachesType.BulletFollow:
        return layers.NodeFollowHigh;
      case E_ReachesType.BulletFollowUp:
        return layers.NodeFollowHigh2;
      default:
        return layers.NodeBullet;
    }
  }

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
