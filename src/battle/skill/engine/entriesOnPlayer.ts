import { E_BaseAttributeType, E_TimingType } from '../../../../content/enums';
import { WHOLE } from '../../../../content/units';
import { Cfg } from '../../../framework';
import type { Card } from '../../contracts';
import type { EntryRow } from './Entries';
import type { SkillEngine } from './SkillEngine';

type Change = (engine: SkillEngine, row: EntryRow) => void;

/** Adds to a skill's number, and to what belongs to it. */
const GROW = 103;

const attributeOf = (id: number | undefined): string => E_BaseAttributeType[id ?? 0] ?? '';
/** Bonuses that hang on a condition exist for damage only. */
const isDamage = (id: number | undefined): boolean => id === E_BaseAttributeType.DmgCF;

/** The battle's own copy of a card: what changes it changes every offer. */
function onCard(change: (card: Card, row: EntryRow, engine: SkillEngine) => void): Change {
  return (engine, row) => {
    const card = engine.cards.all.find(({ Id }) => Id === row.Target[0]);
    if (card) change(card, row, engine);
  };
}

const raise: Change = ({ stats }, { EffectValue1, EffectValue2: [amount = 0] }) =>
  stats.setPlayerStat(attributeOf(EffectValue1[0]), amount);
const put: Change = ({ stats }, { EffectValue1: [value = 0], EffectValue2 }) => stats.putPlayerStat(attributeOf(EffectValue2[0]), value);

/** What an entry does to the hero, his cards and the battle, by its `EffectType`. Shares and chances are per ten thousand. */
export const entriesOnPlayer: Readonly<Record<number, Change>> = {
  // ---- cards ----

  111: onCard((card, { EffectValue1: [entry] }) => {
    card.SkillEntryId = card.SkillEntryId.filter((id) => id !== entry);
  }),
  127: onCard((card, { EffectValue1 }, { cards }) => {
    card.SkillEntryId = cards.stock.has(card) ? EffectValue1 : card.SkillEntryId.filter((id) => id !== EffectValue1[0]);
  }),
  /** 1: another card before it, 2: no card cancels it, 3: both. */
  117: onCard((card, { EffectValue1: [kind], EffectValue2: [before = 0] }) => {
    if (kind === 1 || kind === 3) card.AppearCond = [before];
    if (kind === 2 || kind === 3) card.DisappearCond = [];
  }),
  132: onCard((card, _, { cards }) => {
    cards.all = cards.all.filter((one) => one !== card);
    for (const stock of [cards.stock, cards.fullStock]) stock.remove(card);
  }),

  // ---- learning ----

  301: ({ learning, records, entries }, { Target: [id = 0], EffectValue1, EffectValue2, EffectValue3 }) => {
    const card = Cfg.get('CoreSkill', id, true);
    if (!card) {
      console.warn('学习技能ID(CoreSkill表的ID)不存在', id);
      return;
    }
    learning.take([card]);
    const row = {
      Id: 0,
      EffectType: GROW,
      Target: [],
      EffectValue1: EffectValue2,
      EffectValue2: EffectValue3,
      EffectValue3: [],
      IsQualityChange: 0,
    };
    for (const record of records.MySkillArr) if (EffectValue1.includes(record.Id)) entries.change(record, row);
  },
  302: ({ entries }, { EffectValue1 }) => entries.addSkillEntry(EffectValue1),
  303: ({ cards, learning }, { Target: [id] }) => {
    const card = cards.all.find(({ Id }) => Id === id);
    if (card) learning.take([card]);
    else console.warn('对应宠物未携带', id);
  },

  // ---- the hero's numbers ----

  118: raise,
  119: raise,
  614: put,
  615: put,
  602: ({ stats }, { EffectValue1: [hits = 0] }) => {
    stats.PlayerAttr.ImmuneHarmTimes += hits;
  },
  608: ({ stats }, { EffectValue1: [hp = 0] }) => {
    stats.PlayerAttr.KillMonAddHp += hp;
  },
  627: ({ stats }, { EffectValue1: [Count = 0], EffectValue2: [AddHp = 0] }) => {
    stats.PlayerAttr.TimeToAddHp = { Count, AddHp };
  },
  628: ({ stats }, { Target: [MoveDis = 0], EffectValue1: [Count = 0], EffectValue2: [Value = 0] }) => {
    stats.PlayerAttr.MoveYToAddBuff = { Moving: 0, MoveDis, Count, Value };
  },

  // ---- damage ----

  601: ({ stats }, { Target: [HpRate = 0], EffectValue1: MonsType, EffectValue2, EffectValue3: [AddHarmRate = 0] }) => {
    if (isDamage(EffectValue2[0])) stats.PlayerAttr.MonsHpAddHarm.push({ MonsType, HpRate, AddHarmRate });
  },
  603: ({ stats }, { Target: [HpRate = 0], EffectValue1, EffectValue2: [AddHarmRate = 0] }) => {
    if (isDamage(EffectValue1[0])) stats.PlayerAttr.HeroHpAddHarm.push({ HpRate, AddHarmRate });
  },
  604: ({ stats }, { Target: [NormalTime = 0], EffectValue1, EffectValue2: [AddHarmRate = 0] }) => {
    if (isDamage(EffectValue1[0])) stats.PlayerAttr.BeforeTimeAddHarm.push({ NormalTime, AddHarmRate });
  },
  605: ({ stats: { PlayerAttr } }, { Target: [SkillCount = 0], EffectValue1, EffectValue2: [more = 0] }) => {
    if (!isDamage(EffectValue1[0])) return;
    PlayerAttr.LearnSkillCountAddHarm ??= { SkillCount, AddHarmRate: 0 };
    PlayerAttr.LearnSkillCountAddHarm.AddHarmRate += more;
  },
  606: ({ stats }, { EffectValue1, EffectValue2: [low = 0], EffectValue3: [high = 0] }) => {
    if (isDamage(EffectValue1[0])) stats.PlayerAttr.RandomAddHarm.push([low, high]);
  },
  607: ({ stats }, { Target: Monstypes, EffectValue1, EffectValue2: [AddHarmRate = 0] }) => {
    if (isDamage(EffectValue1[0])) stats.PlayerAttr.MonsTypeAddHarm.push({ Monstypes, AddHarmRate });
  },
  611: ({ stats }, { Target: [HarmStatus = 0], EffectValue1: [AddMaxHpHarmRate = 0], EffectValue2: [MaxHarmAtkRate = 0] }) => {
    stats.PlayerAttr.ExtarAddMaxHpRealHarm.push({ HarmStatus, AddMaxHpHarmRate, MaxHarmAtkRate });
  },
  612: ({ stats: { PlayerAttr } }, { Target: Monstypes, EffectValue1: [more = 0] }) => {
    PlayerAttr.SeckillRate ??= { Monstypes, Rate: 0 };
    // Only the entry that came first grows.
    if (PlayerAttr.SeckillRate.Monstypes === Monstypes) PlayerAttr.SeckillRate.Rate += more;
  },

  // ---- triggers ----

  121: ({ triggers, entries, records }, { Target: SkillId, EffectValue1: BuffId, EffectValue2, EffectValue3: [Rate] }) => {
    const [TimingType = E_TimingType.None, BulletId = 0, Count = 0] = EffectValue2;
    const core = records.getCoreBaseIdByBulletId(BulletId) ?? records.getCoreBaseIdByBulletId(SkillId[0] ?? 0);
    if (core) entries.child(BulletId, core);
    triggers.BuffTimingTypeData.push({ SkillId, BuffId, TimingType, BulletId, Count, Rate: Rate || WHOLE });
  },
  150: ({ triggers }, row) => triggers.initHitTimeAddSkill(row, true),
  153: ({ triggers }, row) => triggers.initHitTimeAddSkill(row, false),
  151: ({ triggers }, row) => triggers.initKeepTimeAddSkill(row),
  609: ({ stats }, { EffectValue1: [uses = 0] }) => {
    stats.PlayerAttr.UseSkillCountResetCd = uses;
  },
  610: ({ stats }, { EffectValue1: [offers = 0] }) => {
    stats.PlayerAttr.IntoLevelChooseCount += offers;
  },
  613: ({ stats }, { EffectValue1: [chance = 0] }) => {
    stats.PlayerAttr.ExtraShootRate += chance;
  },
};
