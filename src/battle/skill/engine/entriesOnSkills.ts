import { E_Entry } from '../../../../content/entries';
import { E_BuffAttributeType, E_SkillAttributeType, E_TimingType } from '../../../../content/enums';
import { E_Skill } from '../../../../content/skills';
import { WHOLE } from '../../../../content/units';
import type { BuffRecord, SkillRecord } from '../../contracts';
import { E_DmgType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import { traitsOf } from '../traits';
import type { EntryRow } from './Entries';
import type { EntryOnPlayer } from './entriesOnPlayer';
import type { SkillEngine } from './SkillEngine';
import { fieldOf, growField, setField } from './skillFields';

type Change = (engine: SkillEngine, record: SkillRecord, row: EntryRow, isReplayed: boolean) => void;

/** `HeroBulletId` of a tornado with lightning. */
const WHIRL = 311;
/** Entries that change the look of the fire ball, and the next look for each one. */
const FIRE_BALL_GROWS = [51061, 5902001];
const FIRE_BALL_LOOKS = new Map([
  [507, 509],
  [509, 512],
]);
const ids = GameConfig.instance;

/** Adds an element to a new list, because shots in flight share the old one. */
function append<K extends keyof SkillRecord>(
  record: SkillRecord,
  field: K,
  element: NonNullable<SkillRecord[K]> extends (infer E)[] ? E : never,
): void {
  Object.assign(record, { [field]: [...((record[field] as unknown[] | undefined) ?? []), element] });
}

/** Gives the damage bonus of the circling blades to those that fly off. */
function sharpen(engine: SkillEngine, { Id, CoreBaseId, DmgCF }: SkillRecord): void {
  if (Id !== E_Skill.SurBlade) return;
  const blade = engine.entries.child(E_Skill.Blade, CoreBaseId);
  if (blade) blade.DmgCF = DmgCF;
}

/** Changes a field of one of the buffs that the skill gives. False if it gives none of this kind. */
function changeBuff(
  record: SkillRecord,
  { EffectValue1, EffectValue2, EffectValue3 }: EntryRow,
  next: (now: number, value: number) => number,
): boolean {
  const buff = record.BuffDatas?.find(({ Id }) => Id === EffectValue1[0]);
  if (!buff) return false;
  const field = E_BuffAttributeType[EffectValue2[0] ?? 0] ?? '';
  const now = Number((buff as unknown as Record<string, unknown>)[field] ?? 0);
  Object.assign(buff, { [field]: next(now, EffectValue3[0] ?? 0) });
  return true;
}

/** The record of a skill that this one casts. Shock wave and spinning impact get the damage bonus of the impact. */
function cast(engine: SkillEngine, record: SkillRecord, skill: number, isPlain = false): SkillRecord | undefined {
  const child = engine.entries.child(skill, record.CoreBaseId, isPlain);
  if (child && traitsOf(record.Id).impact === 'main' && traitsOf(skill).impact === 'part') child.DmgCF = record.DmgCF;
  return child;
}

/** Each impact with its element, and with the looks of its spin and its shock wave. */
const impacts = new Map<number, readonly [element: E_DmgType, spin: number, wave: number]>([
  [E_Skill.Impact, [E_DmgType.PhyDmg, 603, 602]],
  [E_Skill.WindImpact, [E_DmgType.WindDmg, 608, 612]],
  [E_Skill.ThunderImpact, [E_DmgType.LightDmg, 609, 613]],
  [E_Skill.IceImpact, [E_DmgType.IceDmg, 610, 614]],
  [E_Skill.FireImpact, [E_DmgType.FireDmg, 611, 615]],
]);

/** Gives the element of the new impact to its other skills. */
function tintImpact({ entries, firing, isTeammales }: SkillEngine, id: number): void {
  const impact = impacts.get(id);
  if (!impact) return;
  const [DmgType, spin, wave] = impact;
  for (const [skill, HeroBulletId] of [
    [E_Skill.SpinningImpact, spin],
    [E_Skill.ShockWave, wave],
  ] as const) {
    // Skills that are not learnt yet will be created from `coreBulletData`, which is the player's.
    const known = entries.known(skill);
    const target = known ?? (isTeammales ? undefined : GameData.I.coreBulletData.find(({ Id }) => Id === skill));
    if (target) Object.assign(target, { DmgType, HeroBulletId });
    if (known) firing.fetchLook(known);
  }
}

type Unused = E_Entry.Unused110 | E_Entry.Unused115 | E_Entry.Unused116;

/** What an entry does to one skill of the hero, by its `EffectType`. Shares and chances are per ten thousand. */
export const entriesOnSkills: Readonly<Record<number, Change>> = {
  // ---- values of the skill ----

  [E_Entry.SetSkillStat]: (_, record, { EffectValue1: [attribute = 0], EffectValue2 }) => {
    setField(record, attribute, Array.isArray(fieldOf(record, attribute)) ? [...EffectValue2] : (EffectValue2[0] ?? 0));
  },
  [E_Entry.AddSkillStat]: (engine, record, { EffectValue1: [attribute = 0], EffectValue2 }) => {
    const [amount = 0] = EffectValue2;
    if (record.Id === E_Skill.FireLoong && attribute === E_SkillAttributeType.SummonId) record.SummonId = [...EffectValue2];
    else growField(record, attribute, amount);
    const { companions } = engine;
    if (record.Id === E_Skill.BaguaDi && attribute === E_SkillAttributeType.LaunchCountAdd && companions.BaguaShootCount)
      companions.BaguaShootCount += amount;
    sharpen(engine, record);
  },
  [E_Entry.GrowSkillStat]: (engine, record, { Id, EffectValue1: [attribute = 0], EffectValue2: [amount = 0] }, isReplayed) => {
    growField(record, attribute, amount);
    sharpen(engine, record);
    if (traitsOf(record.Id).impact === 'main' && attribute === E_SkillAttributeType.DmgCF)
      for (const id of [E_Skill.ShockWave, E_Skill.SpinningImpact]) {
        const other = engine.entries.known(id);
        if (other) other.DmgCF = record.DmgCF;
      }
    if (record.Id === E_Skill.FireBall && FIRE_BALL_GROWS.includes(Id) && !isReplayed)
      record.HeroBulletId = FIRE_BALL_LOOKS.get(record.HeroBulletId) ?? 507;
  },

  // ---- skills that the skill casts ----

  [E_Entry.CastAtMoment]: (engine, record, { EffectValue1: [TimingId = 0], EffectValue2, EffectValue3: [Rate] }) => {
    const [skill = 0, Count = 0, Count2, isPlain, look] = EffectValue2;
    const child = cast(engine, record, skill, !!isPlain);
    if (!child) return;
    if (look) child.HeroBulletId = look;
    const trigger = { TimingId, BulletId: child.Id, Count, Count2: Count2 || Count, Rate: Rate || WHOLE };
    // A trigger at every hit replaces the one at the first hit.
    const first = record.TimingTypeData.find((one) => one.TimingId === E_TimingType.FirstHit && one.BulletId === child.Id);
    if (TimingId === E_TimingType.Hit && first) {
      record.TimingTypeData = record.TimingTypeData.filter((one) => one !== first);
      Object.assign(trigger, first, { TimingId });
    }
    append(record, 'TimingTypeData', trigger);
    if (record.Id === E_Skill.SurBlade && TimingId === E_TimingType.AttackEnded) ids.SurBladeBomb = true;
  },
  [E_Entry.AlsoCastAtMoment]: (
    { entries },
    record,
    { EffectValue1: [TimingId = 0], EffectValue2: [Rate = 0], EffectValue3: [skill = 0, Count = 0, Count2] },
  ) => {
    if (entries.child(skill, record.CoreBaseId))
      append(record, 'TimingTypeData', { TimingId, BulletId: skill, Count, Count2: Count2 || Count, Rate });
  },
  [E_Entry.CastOnKill]: (
    { entries },
    record,
    { EffectValue1: [Rate = 0], EffectValue2: [skill = 0, Count = 0, isPlain], EffectValue3: [BulletId = 0] },
  ) => {
    const child = entries.child(skill, record.CoreBaseId, !!isPlain);
    if (!child) return;
    if (skill === E_Skill.Thunderbolt) child.AtkModeParam = [];
    if (record.Id === E_Skill.SurBlade) child.SkillCF = record.SkillCF;
    append(record, 'KillToSkillData', { Rate, SkillId: child.Id, BulletId, Count });
  },
  [E_Entry.CastEveryNth]: (engine, record, { EffectValue1: [Times = 0], EffectValue2: [BulletId = 0, Count = 0] }) => {
    if (!cast(engine, record, BulletId)) return;
    const { entries } = engine;
    if (!record.FewTimesData?.some((one) => one.BulletId === BulletId))
      append(record, 'FewTimesData', { TimesNow: 0, Times, BulletId, Count });
    const entry = record.FewTimesData?.find((one) => one.BulletId === BulletId);
    if (entry && entries.isDemo) entry.TimesNow = entry.Times - 1;
    entries.isDemo = false;
  },
  [E_Entry.ChangeEveryNth]: (_, record, { EffectValue1: [skill], EffectValue2: [amount = 0] }) => {
    for (const entry of record.FewTimesData ?? []) if (entry.BulletId === skill) entry.Times += amount;
  },
  [E_Entry.MakeTurret]: (
    { entries },
    record,
    { EffectValue1: [skill = 0], EffectValue2: [Cd = 0, Count = 0], EffectValue3: [BulletId = 0] },
  ) => {
    const child = entries.child(skill, record.CoreBaseId);
    if (child) child.MagicLight = { Cd, Time: 0, Count, BulletId };
  },
  [E_Entry.LeaveTrail]: ({ entries }, record, { EffectValue1: [id = 0] }) => {
    if (entries.child(id, record.CoreBaseId)) record.PassRouteData = { id };
  },
  [E_Entry.CastOnBuffedHit]: (
    { entries },
    record,
    { EffectValue1: BuffId, EffectValue2: [BulletId = 0, Count = 0], EffectValue3: [Rate] },
  ) => {
    if (!entries.child(BulletId, record.CoreBaseId)) return;
    append(record, 'UnderBuffAddSkill', { BuffId, TimingType: E_TimingType.Hit, BulletId, Count, Rate: Rate || WHOLE });
  },

  // ---- replacement by another skill ----

  [E_Entry.EvolveSkill]: (engine, record, { EffectValue1: [id = 0] }) => {
    const { records, entries } = engine;
    const next = records.replaceCoreMore(id, record.CoreBaseId);
    if (!next) return;
    records.addMySkill(next);
    entries.replay(record.Id, next);
    records.replaceSkillLevel(record, next);
    record.IsOpen = false;
    append(record, 'ExtendSkillId', id);
    if (traitsOf(record.Id).impact === 'main') tintImpact(engine, id);
  },

  // ---- buffs ----

  [E_Entry.GiveBuff]: ({ records, entries }, record, { EffectValue1: [Id = 0], EffectValue2: [range] }) => {
    const buff = { Id, ParentSkillId: record.Id, range: range || WHOLE } as BuffRecord;
    if (!records.replaceBuffCfg(buff, record.CoreBaseId)) return;
    append(record, 'BuffDatas', buff);
    entries.addBuffAdd(record.Id);
  },
  [E_Entry.AddBuffStat]: (_, record, row) => void changeBuff(record, row, (now, value) => now + value),
  [E_Entry.AddBuffStat2]: (_, record, row) => void changeBuff(record, row, (now, value) => now + value),
  [E_Entry.ScaleBuffStat]: (_, record, row) => void changeBuff(record, row, (now, value) => now * (1 + value / WHOLE)),
  [E_Entry.SetBuffStat]: ({ entries }, record, row) => {
    if (!changeBuff(record, row, (_, value) => value) && record.BuffDatas) entries.recoreBuffAdd(record.Id, row.Id);
  },
  [E_Entry.AddStatVsBuffed]: (_, record, { EffectValue1: BuffId, EffectValue2: [AttrId = 0], EffectValue3: [Value = 0] }) => {
    const isThere = record.UnderBuffAttrAdd?.some((one) => one.BuffId === BuffId && one.AttrId === AttrId && one.Value === Value);
    if (!isThere) append(record, 'UnderBuffAttrAdd', { BuffId, AttrId, Value });
  },

  // ---- hits ----

  [E_Entry.CritFirstHit]: (_, record) => {
    record.FirstTouchCirt = 1;
  },
  [E_Entry.ExtraHit]: (_, record, { EffectValue1: [rate = 0], EffectValue2: [share = 0] }) => {
    record.RateAtk = [rate, share];
  },
  [E_Entry.StunOnHit]: (_, record, { EffectValue1: [rate = 0], EffectValue2: [seconds = 0] }) => {
    record.RateVertigo = [rate, seconds];
  },
  [E_Entry.LuckyHit]: (_, record, { EffectValue1: [Rate = 0], EffectValue2: [Mult = 0] }) => {
    record.MagicHarmMult = { Rate, Mult };
  },
  [E_Entry.SkillDamageAtLowHp]: (_, record, { EffectValue1: [HpValue = 0], EffectValue2: [AttrId = 0], EffectValue3: [AddValue = 0] }) => {
    append(record, 'BelowHpAddAttr', { HpValue, AttrId, AddValue });
  },
  [E_Entry.GrowDamagePerTick]: (_, record, { EffectValue1: [more] }) => {
    record.LaserAddHarm = more;
  },
  [E_Entry.AddStatPerKill]: (_, record, { EffectValue1: [AttrId = 0], EffectValue2: [Value = 0], EffectValue3: [cap = 0] }) => {
    const now = Number(fieldOf(record, AttrId));
    append(record, 'KillToChangeAttr', { AttrId, Value, MaxValue: now * (1 + cap / WHOLE) });
  },
  [E_Entry.DamageOnFirstHit]: (_, record, { EffectValue1: [more = 0] }) => {
    record.FirstAtkAddHarm = more;
  },
  [E_Entry.DamageOnSameTarget]: (_, record, { EffectValue1: [more = 0] }) => {
    record.ContinueAtkAddHarm = more;
  },
  [E_Entry.GrowDamagePerHit]: (_, record, { EffectValue1: [more = 0] }) => {
    record.HitAddHarm = more;
  },

  // ---- flight ----

  [E_Entry.AddStatPerBounce]: (_, record, { EffectValue1: [attribute = 0], EffectValue2: [amount = 0] }) => {
    record.BounceAttrAdd = [attribute, amount];
  },
  [E_Entry.ScaleInFlight]: (_, record, { EffectValue1: [changeScale = 0], EffectValue2: [changeTime = 0] }) => {
    record.ContinueChange = { initScale: -1, changeScale, changeTime };
  },
  [E_Entry.MaybeAddStatPerBounce]: (_, record, { EffectValue1: [Rate = 0], EffectValue2: [Attr = 0], EffectValue3: [Value = 0] }) => {
    append(record, 'BounceChangeAttr', { Rate, Attr, Value });
  },
  [E_Entry.PierceWithChain]: (_, record) => {
    record.ChainGoThroughHarm = true;
  },
  [E_Entry.PushWithBlades]: (_, record, { EffectValue1: [power = 0] }) => {
    record.SurbladeRepel = power;
  },
  [E_Entry.BlockWithBlades]: (_, record) => {
    record.SurbladeBlockBullets = true;
  },
  [E_Entry.AddElementChains]: (_, record) => {
    record.FireAndEleChain = true;
    record.LaunchNumAdd += 2;
  },
  [E_Entry.LeaveProp]: (_, record, { EffectValue1: [prop] }) => {
    record.BaguaLeavePropId = prop;
  },
  [E_Entry.PullWholeScreen]: (_, record, { EffectValue1: [flag] }) => {
    record.TornadoIsAllScreen = flag;
  },
  [E_Entry.GrowOnTouch]: (_, record, { EffectValue1: id, EffectValue2: [value = 0] }) => {
    record.TouchChangeBigData = { id, value };
  },
  [E_Entry.ResetGrowthOnRebound]: (_, record) => {
    record.BounceReset = true;
  },
  [E_Entry.SetLook]: ({ entries, firing }, record, { EffectValue1: [look = 0] }) => {
    if (record.Id === E_Skill.Tornado && look === WHIRL) {
      entries.TornadoEle = true;
      return;
    }
    record.HeroBulletId = look;
    firing.fetchLook(record);
    if (look === ids.GoldChainningId) entries.IsGoldRed = true;
  },
  [E_Entry.LockTarget]: (_, record) => {
    record.MagicLockTarget = true;
  },

  // ---- the hero, as long as he has the skill ----

  [E_Entry.ShieldOnReturn]: ({ triggers: { shields } }, { Id }, { EffectValue1: [hits = 0] }) => {
    if (!shields.has(Id)) shields.set(Id, hits);
  },
  [E_Entry.HealOnSkillKill]: ({ triggers: { healing } }, { Id }, { EffectValue1: [hp = 0] }) => {
    if (!healing.has(Id)) healing.set(Id, hp);
  },
  [E_Entry.BendBeamsAgain]: ({ entries }, _, { EffectValue1 }) => {
    entries.LaserHasOneBounce = EffectValue1;
  },
  [E_Entry.CastAfterTurns]: ({ triggers }, _, row, isReplayed) => {
    if (!isReplayed) triggers.initCircleAddSkill(row);
  },
  [E_Entry.AddStartDoors]: ({ stats }, _, { EffectValue1 }, isReplayed) => {
    if (!isReplayed) stats.PlayerAttr.IntoLevelCreateDoor.push(...EffectValue1);
  },
  [E_Entry.ScaleHealing]: ({ stats }, _, { EffectValue1: [rate = WHOLE] }) => {
    stats.PlayerAttr.ReplyHpRate = rate;
  },
} satisfies Record<Exclude<E_Entry, EntryOnPlayer | Unused>, Change>;
