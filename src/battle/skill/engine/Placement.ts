import { E_ReachesType, E_TimingType } from '../../../../content/enums';
import { type GameNode, Vec2 } from '../../../engine';
import type { SkillRecord } from '../../contracts';
import { convertPos, convertPos2, convertToCanvasPos } from '../../manager/positions';
import type { Slime } from '../../role/monster/Slime';
import { Skill } from '../Skill';
import type { Projectile } from './Firing';
import { launches } from './place/launches';
import { starts } from './place/starts';
import type { SkillEngine } from './SkillEngine';

/** Start position, layer and movement of projectiles. */
export class Placement {
  /** Number of disks of the current cast that are still active. */
  baguaCount = 0;
  /** With `MagicLockTarget`: targets for the whole cast, by position in the wave. */
  readonly kept = new Map<number, { monster: Slime; uuid: string }>();
  /** Monsters already chosen by skills that look for a new target each time, and how often they were chosen again. */
  readonly chosen: { uuid: string; count: number }[] = [];
  /** Height at which the current wave of sky thunder strikes. */
  skyThunderY = 0;

  constructor(private readonly engine: SkillEngine) {}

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
  getHeroDownTileIndex(index: number, all: number): number {
    const width = 2 * this.engine.manager.game.lines.side;
    return ((index - (all - 1) / 2) * width) / all;
  }

  choose(uuid: string): void {
    const known = this.chosen.find((entry) => entry.uuid === uuid);
    if (known) known.count += 1;
    else this.chosen.push({ uuid, count: 0 });
  }

  /** Adds the projectile to its layer and starts it. */
  addSkillNode(node: GameNode, shot: Projectile): void {
    const { engine } = this;
    const { pools, effects, rows } = engine.manager;
    if (!node.isValid) {
      console.warn('技能节点丢失');
      return;
    }
    const { record } = shot;
    const layer = this.getParentNode(record.ReachesType);
    const pos = convertPos2(layer, shot.from);
    if (record.ReachesType !== E_ReachesType.HeroShow) starts[record.AtkMode]?.({ engine, layer, pos, shot });
    effects.playSound(rows.getSkillShootVolume(record.HeroBulletId));
    const pet = this.#companionOf(record);
    if (pet) convertPos(layer, pet, undefined, pos);
    const skill = node.getComponent(Skill);
    if (skill) {
      skill.ConfigData = record;
      skill.owner = engine;
      effects.changeColliderSize(node, record.HurtScopeType, new Vec2(record.Rng[0], record.Rng[1]));
    }
    pools.addChildNode(layer, node, node.name, pos);
    if (!skill) return;
    skill.changeBig(engine.stats.getSkillRngCF(record));
    skill.Init(shot.effect);
    launches[record.AtkMode]?.({ engine, layer, pos, shot, skill, node });
    if (record.TimingTypeData.length) engine.timing.fire(record, E_TimingType.AttackEnded, convertToCanvasPos(node));
  }

  /** Skills of a core start at its companion. Skills that these trigger start where they were triggered. */
  #companionOf({ IsHeroShoot, TouchedUuids, IsHeroSkill, ExtraSkill, CoreBaseId }: SkillRecord): GameNode | undefined {
    if (!IsHeroShoot || TouchedUuids || IsHeroSkill || ExtraSkill) return undefined;
    return this.engine.companions.otherHeroInfo.get(CoreBaseId)?.node;
  }
}
