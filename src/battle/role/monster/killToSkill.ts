import { E_TimingType } from '../../../../content/enums';
import { E_Skill } from '../../../../content/skills';
import type { Point } from '../../../engine';
import type { DamageRecord, SkillRecord } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import { happens } from '../../manager/chance';
import { plainId } from '../../skill/engine/copyIds';
import type { SkillEngine } from '../../skill/engine/SkillEngine';

/** The chain lightning, and its copy without upgrades. */
const chains: readonly number[] = [E_Skill.Chainning, plainId(E_Skill.Chainning)];

/** Fires the skills that are triggered by a kill, from the monster's place. `buffs`: ids of the buffs on the monster. */
export function killToSkill(
  engine: SkillEngine,
  { harmFrom = 0, killAdd = [] }: DamageRecord,
  canvasPos: Point,
  buffs: readonly number[],
): void {
  const { records, triggers, timing, entries } = engine;
  const killer = records.getMySkill(harmFrom);
  const fire = (id: number, count: number, changes?: Partial<SkillRecord>): void =>
    timing.addSkillById(id, killer, { LaunchNum: count, LaunchNumAdd: 0, ...changes }, canvasPos);
  engine.actor.blades.killToChangeAttr(harmFrom);
  for (const { Rate, SkillId, BulletId, Count } of killAdd) {
    if (!happens(Rate)) continue;
    const changes: Partial<SkillRecord> = { LaunchCount: 1, LaunchCountAdd: 0 };
    const look = entries.IsGoldRed ? GameConfig.instance.GoldRedChainningId : BulletId;
    if (look && chains.includes(SkillId)) changes.HeroBulletId = look;
    fire(SkillId, Count || 1, changes);
  }
  if (killer) timing.fire(killer, E_TimingType.Dying, canvasPos);
  for (const { TimingType, Rate, BuffId, BulletId, Count } of triggers.BuffTimingTypeData) {
    if (TimingType !== E_TimingType.Dying || !happens(Rate)) continue;
    for (const id of buffs) if (BuffId.includes(id)) fire(BulletId, Count);
  }
}
