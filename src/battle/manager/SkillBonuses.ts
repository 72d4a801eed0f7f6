import { WHOLE } from '../../../content/units';
import { log } from '../../framework';
import { getRandCountByArr } from './chance';
import type { GameManager } from './GameManager';

/** Damage bonuses of single cores, which doors and bottles give. All skills of the core get them. */
export class SkillBonuses {
  /** From doors, by core. */
  readonly #ofDoors = new Map<number, number>();

  constructor(private readonly manager: GameManager) {}

  propDoorBulletHarmAdd(skillId: number, rate: number): void {
    this.#ofDoors.set(this.#coreOf(skillId), this.getPropDoorBulletHarmAdd(skillId) + rate);
  }

  getPropDoorBulletHarmAdd(skillId: number): number {
    return this.#ofDoors.size ? (this.#ofDoors.get(this.#coreOf(skillId)) ?? 0) : 0;
  }

  /** Raises the damage of a random learnt skill. */
  randAddHarmCF(rate: number, isTeammales: boolean): void {
    const { records, actor } = this.manager.engineOf(isTeammales);
    const [id] = getRandCountByArr(records.learnt);
    const skill = id === undefined ? undefined : records.getMySkill(id);
    if (!skill) return;
    records.strengthen(skill.CoreBaseId, rate);
    log('随机技能伤害', skill.Id, rate);
    actor.label.flyLabSkill(0, `${skill.Name}伤害+${Math.floor((100 * rate) / WHOLE)}%`);
  }

  #coreOf(skillId: number): number {
    return this.manager.skills.records.getCoreBaseIdByBulletId(skillId) ?? 0;
  }
}
