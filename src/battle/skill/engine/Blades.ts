import { MILLIS } from '../../../../content/units';
import { type GameNode, Vec2 } from '../../../engine';
import type { SkillRecord } from '../../contracts';
import { Skill } from '../Skill';
import { traitsOf } from '../traits';
import type { SkillEngine } from './SkillEngine';

/** Blades that circle around the hero. */
export class Blades {
  constructor(private readonly engine: SkillEngine) {}

  /** Adds the blades of a skill around the hero, beside those that still turn. */
  addSurBlade3(record: SkillRecord, bladeCount = 0): void {
    const { stats, manager, firing, actor, isTeammales } = this.engine;
    const { pools, effects, game } = manager;
    const count = bladeCount || stats.getAllWaveNum(record) * stats.getAllLaunchNum(record);
    const effect = firing.lookOf(record);
    if (count <= 0 || !effect) return;
    const nodes: GameNode[] = [];
    for (let i = 0; i < count; i++) {
      const node = pools.take(`skill${record.Id}`, effect.PrefabPath);
      if (node) nodes.push(node);
    }
    if (!isTeammales) game.skillBar.skillStartKeep(record);
    const pace = stats.getSpeed(record) / record.Spd;
    actor.blades.addNewSurBlade(nodes, stats.getSkillDuration(record) / MILLIS, traitsOf(record.Id).turnedBy ?? 0, pace);
    for (const node of nodes) {
      const skill = node.getComponent(Skill);
      if (!skill) continue;
      skill.ConfigData = record;
      skill.owner = this.engine;
      effects.changeColliderSize(node, record.HurtScopeType, new Vec2(record.Rng[0], record.Rng[1]));
      skill.Init(effect);
      skill.changeBig(stats.getSkillRngCF(record));
    }
  }
}
