import { E_TimingType } from '../../../../content/enums';
import { WHOLE } from '../../../../content/units';
import { type Point, random } from '../../../engine';
import type { DamageRecord, SkillRecord } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import { getRandNum } from '../../manager/chance';
import type { SkillEngine } from '../../skill/engine/SkillEngine';
import { traitsOf } from '../../skill/traits';

const hits = (rate: number): boolean => WHOLE * random() < rate;

/** Fires the skills that are triggered by a kill, from the monster's place. `buffs`: ids of the buffs on the monster. */
export function killToSkill(
  engine: SkillEngine,
  { harmFrom = 0, killAdd = [] }: DamageRecord,
  canvasPos: Point,
  buffs: readonly number[],
): void {
  const { records, triggers, timing, entries } = engine;
  const { GoldRedChainningId } = GameConfig.instance;
  const killer = records.getMySkill(harmFrom);
  const fire = (id: number, count: number, changes?: Partial<SkillRecord>): void =>
    timing.addSkillById(id, killer, { LaunchNum: count, LaunchNumAdd: 0, ...changes }, canvasPos);
  engine.actor.blades.killToChangeAttr(harmFrom);
  for (const { Rate, SkillId, BulletId, Count } of killAdd) {
    if (!hits(Rate)) continue;
    const once = { LaunchCount: 1, LaunchCountAdd: 0 };
    if (traitsOf(SkillId).isChain) fire(SkillId, Count, { ...once, HeroBulletId: entries.IsGoldRed ? GoldRedChainningId : BulletId });
    else fire(SkillId, Count || 1, once);
  }
  for (const { TimingId, Rate, BulletId, Count, Count2 } of killer?.TimingTypeData ?? [])
    if (TimingId === E_TimingType.Dying && hits(Rate)) fire(BulletId, getRandNum([Count, Count2]) ?? 0);
  for (const { TimingType, Rate, BuffId, BulletId, Count } of triggers.BuffTimingTypeData) {
    if (TimingType !== E_TimingType.Dying || !hits(Rate)) continue;
    for (const id of buffs) if (BuffId.includes(id)) fire(BulletId, Count);
  }
}
