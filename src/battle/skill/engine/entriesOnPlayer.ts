import { E_Entry } from '../../../../content/entries';
import { E_BaseAttributeType, E_TimingType } from '../../../../content/enums';
import { WHOLE } from '../../../../content/units';
import type { Card } from '../../contracts';
import type { EntryRow } from './Entries';
import type { SkillEngine } from './SkillEngine';

type Change = (engine: SkillEngine, row: EntryRow) => void;
type Changes = Partial<Record<E_Entry, Change>>;

const attributeOf = (id: number | undefined): string => E_BaseAttributeType[id ?? 0] ?? '';
/** Conditional bonuses exist for damage only. */
const isDamage = (id: number | undefined): boolean => id === E_BaseAttributeType.DmgCF;

/** Changes the battle's own copy of a card, which all offers use. */
function onCard(change: (card: Card, row: EntryRow, engine: SkillEngine) => void): Change {
  return (engine, row) => {
    const card = engine.cards.all.find(({ Id }) => Id === row.Target[0]);
    if (card) change(card, row, engine);
  };
}

const raise: Change = ({ stats }, { EffectValue1, EffectValue2: [amount = 0] }) =>
  stats.setPlayerStat(attributeOf(EffectValue1[0]), amount);
const put: Change = ({ stats }, { EffectValue1: [value = 0], EffectValue2 }) => stats.putPlayerStat(attributeOf(EffectValue2[0]), value);

const changes = {
  [E_Entry.AddHeroStat]: raise,
  [E_Entry.AddHeroPercent]: raise,
  [E_Entry.SetHeroStat]: put,
  [E_Entry.SetHeroPercent]: put,
  [E_Entry.AddShield]: ({ stats }, { EffectValue1: [hits = 0] }) => {
    stats.PlayerAttr.ImmuneHarmTimes += hits;
  },
  [E_Entry.HealOnKill]: ({ stats }, { EffectValue1: [hp = 0] }) => {
    stats.PlayerAttr.KillMonAddHp += hp;
  },
  [E_Entry.ThrowFood]: ({ stats }, { EffectValue1: [Count = 0], EffectValue2: [AddHp = 0] }) => {
    stats.PlayerAttr.TimeToAddHp = { Count, AddHp };
  },
  [E_Entry.ThrowBottles]: ({ stats }, { Target: [MoveDis = 0], EffectValue1: [Count = 0], EffectValue2: [Value = 0] }) => {
    stats.PlayerAttr.MoveYToAddBuff = { Moving: 0, MoveDis, Count, Value };
  },

  // ---- damage ----

  [E_Entry.DamageVsHealthy]: (
    { stats },
    { Target: [HpRate = 0], EffectValue1: MonsType, EffectValue2, EffectValue3: [AddHarmRate = 0] },
  ) => {
    if (isDamage(EffectValue2[0])) stats.PlayerAttr.MonsHpAddHarm.push({ MonsType, HpRate, AddHarmRate });
  },
  [E_Entry.DamageAtLowHp]: ({ stats }, { Target: [HpRate = 0], EffectValue1, EffectValue2: [AddHarmRate = 0] }) => {
    if (isDamage(EffectValue1[0])) stats.PlayerAttr.HeroHpAddHarm.push({ HpRate, AddHarmRate });
  },
  [E_Entry.DamageAtStart]: ({ stats }, { Target: [NormalTime = 0], EffectValue1, EffectValue2: [AddHarmRate = 0] }) => {
    if (isDamage(EffectValue1[0])) stats.PlayerAttr.BeforeTimeAddHarm.push({ NormalTime, AddHarmRate });
  },
  [E_Entry.DamagePerCore]: ({ stats: { PlayerAttr } }, { Target: [SkillCount = 0], EffectValue1, EffectValue2: [more = 0] }) => {
    if (!isDamage(EffectValue1[0])) return;
    PlayerAttr.LearnSkillCountAddHarm ??= { SkillCount, AddHarmRate: 0 };
    PlayerAttr.LearnSkillCountAddHarm.AddHarmRate += more;
  },
  [E_Entry.RandomDamage]: ({ stats }, { EffectValue1, EffectValue2: [low = 0], EffectValue3: [high = 0] }) => {
    if (isDamage(EffectValue1[0])) stats.PlayerAttr.RandomAddHarm.push([low, high]);
  },
  [E_Entry.DamageVsTypes]: ({ stats }, { Target: Monstypes, EffectValue1, EffectValue2: [AddHarmRate = 0] }) => {
    if (isDamage(EffectValue1[0])) stats.PlayerAttr.MonsTypeAddHarm.push({ Monstypes, AddHarmRate });
  },
  [E_Entry.MaxHpDamage]: (
    { stats },
    { Target: [HarmStatus = 0], EffectValue1: [AddMaxHpHarmRate = 0], EffectValue2: [MaxHarmAtkRate = 0] },
  ) => {
    stats.PlayerAttr.ExtarAddMaxHpRealHarm.push({ HarmStatus, AddMaxHpHarmRate, MaxHarmAtkRate });
  },
  [E_Entry.InstantKill]: ({ stats: { PlayerAttr } }, { Target: Monstypes, EffectValue1: [more = 0] }) => {
    PlayerAttr.SeckillRate ??= { Monstypes, Rate: 0 };
    // Only repetitions of the first entry add up.
    if (PlayerAttr.SeckillRate.Monstypes === Monstypes) PlayerAttr.SeckillRate.Rate += more;
  },

  // ---- uses of skills, and offers at the start ----

  [E_Entry.ReadyAfterUses]: ({ stats }, { EffectValue1: [uses = 0] }) => {
    stats.PlayerAttr.UseSkillCountResetCd = uses;
  },
  [E_Entry.AddStartOffers]: ({ stats }, { EffectValue1: [offers = 0] }) => {
    stats.PlayerAttr.IntoLevelChooseCount += offers;
  },
  [E_Entry.CastTwice]: ({ stats }, { EffectValue1: [chance = 0] }) => {
    stats.PlayerAttr.ExtraShootRate += chance;
  },

  // ---- cards ----

  [E_Entry.RemoveCardEntry]: onCard((card, { EffectValue1: [entry] }) => {
    card.SkillEntryId = card.SkillEntryId.filter((id) => id !== entry);
  }),
  [E_Entry.SetCardEntries]: onCard((card, { EffectValue1 }, { cards }) => {
    card.SkillEntryId = cards.stock.has(card) ? EffectValue1 : card.SkillEntryId.filter((id) => id !== EffectValue1[0]);
  }),
  /** 1: needs another card before it, 2: no card cancels it, 3: both. */
  [E_Entry.SetCardConditions]: onCard((card, { EffectValue1: [kind], EffectValue2: [before = 0] }) => {
    if (kind === 1 || kind === 3) card.AppearCond = [before];
    if (kind === 2 || kind === 3) card.DisappearCond = [];
  }),
  [E_Entry.RemoveCard]: onCard((card, _, { cards }) => {
    cards.all = cards.all.filter((one) => one !== card);
    for (const stock of [cards.stock, cards.fullStock]) stock.remove(card);
  }),

  // ---- learning ----

  [E_Entry.LearnCardAndAddStat]: (
    { cards, learning, records, entries },
    { Target: [id = 0], EffectValue1, EffectValue2, EffectValue3 },
  ) => {
    const card = cards.cardOf(id);
    if (!card) {
      console.warn('学习技能ID(CoreSkill表的ID)不存在', id);
      return;
    }
    learning.take([card]);
    const row = {
      Id: 0,
      EffectType: E_Entry.GrowSkillStat,
      Target: [],
      EffectValue1: EffectValue2,
      EffectValue2: EffectValue3,
      EffectValue3: [],
      IsQualityChange: 0,
    };
    for (const record of records.MySkillArr) if (EffectValue1.includes(record.Id)) entries.change(record, row);
  },
  [E_Entry.ApplyEntries]: ({ entries }, { EffectValue1 }) => entries.addSkillEntry(EffectValue1),
  [E_Entry.LearnCard]: ({ cards, learning }, { Target: [id] }) => {
    const card = cards.all.find(({ Id }) => Id === id);
    if (card) learning.take([card]);
    else console.warn('对应宠物未携带', id);
  },

  // ---- triggers ----

  [E_Entry.CastOnBuffed]: (
    { triggers, entries, records },
    { Target: SkillId, EffectValue1: BuffId, EffectValue2, EffectValue3: [Rate] },
  ) => {
    const [TimingType = E_TimingType.None, BulletId = 0, Count = 0] = EffectValue2;
    const core = records.getCoreBaseIdByBulletId(BulletId) ?? records.getCoreBaseIdByBulletId(SkillId[0] ?? 0);
    if (core) entries.child(BulletId, core);
    triggers.BuffTimingTypeData.push({ SkillId, BuffId, TimingType, BulletId, Count, Rate: Rate || WHOLE });
  },
  [E_Entry.SetHeroSkill]: ({ triggers }, row) => triggers.initHitTimeAddSkill(row, true),
  [E_Entry.CastAfterHits]: ({ triggers }, row) => triggers.initHitTimeAddSkill(row, false),
  [E_Entry.CastAfterTime]: ({ triggers }, row) => triggers.initKeepTimeAddSkill(row),
} satisfies Changes;

export type EntryOnPlayer = keyof typeof changes;
/** What an entry does to the hero, his cards and the battle, by its `EffectType`. Shares and chances are per ten thousand. */
export const entriesOnPlayer: Readonly<Record<number, Change>> = changes;
