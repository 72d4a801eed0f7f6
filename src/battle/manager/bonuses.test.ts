import { expect, test } from 'vitest';
import { E_MonsterType, E_SkillAttributeType } from '../../../content/enums';
import type { BuffRecord, MonsterStat, SkillRecord, Target } from '../contracts';
import '../control/GameCtrl';
import { type AttrRecord, newAttrRecord } from '../data/AttrRecord';
import { E_AtkScpoeType, E_DmgType, E_HarmType } from '../data/enums';
import { headlessBattle } from '../headless.fixture';
import { bonusOf, type Moment } from './bonuses';

const { Minor, Elite } = E_MonsterType;
const AddHarmRate = 1000;

test.each<[what: string, attr: Partial<AttrRecord>, counts: Partial<Moment>, not: Partial<Moment>]>([
  ['healthy monsters', { MonsHpAddHarm: [{ HpRate: 5000, MonsType: [Minor], AddHarmRate }] }, { monsterHp: 0.6 }, { monsterHp: 0.4 }],
  ['a type of monsters', { MonsTypeAddHarm: [{ Monstypes: [Elite], AddHarmRate }] }, { monsterType: Elite }, { monsterType: Minor }],
  ['monsters of a rank, from talents and gems', { EliteDmg: 1000 }, { monsterType: Elite }, { monsterType: Minor }],
  ['a weak hero', { HeroHpAddHarm: [{ HpRate: 5000, AddHarmRate }] }, { heroHp: 0.4 }, { heroHp: 0.6 }],
  ['the first seconds', { BeforeTimeAddHarm: [{ NormalTime: 30, AddHarmRate }] }, { time: 29 }, { time: 31 }],
  ['every third core', { LearnSkillCountAddHarm: { SkillCount: 3, AddHarmRate } }, { cores: 5 }, { cores: 2 }],
])('a bonus for %s', (_, changes, counts, not) => {
  const attr = { ...newAttrRecord(), ...changes };
  const moment: Moment = { attr, monsterHp: 1, monsterType: Minor, heroHp: 1, time: 60, cores: 1 };
  expect([counts, not].map((changes) => bonusOf({ ...moment, ...changes }))).toEqual([0.1, 0]);
});

test('a random bonus is drawn from its range', () => {
  const attr = { ...newAttrRecord(), RandomAddHarm: [[700, 700] as const] };
  expect(bonusOf({ attr, monsterHp: 1, monsterType: Minor, heroHp: 1, time: 60, cores: 1 })).toBe(0.07);
});

test.each<[what: string, attr: Partial<AttrRecord>, stat: Partial<MonsterStat>, factor: number]>([
  ['equipment that doubles the attack', { EquipAtkAdd: 100 }, {}, 2],
  ['attack of its element', { PhyAtk: 50 }, {}, 1.5],
  ['attack of another element', { FireAtk: 50 }, {}, 1],
  ['a bonus on all damage', { DmgCF: 5000 }, {}, 1.5],
  ['a bonus on its element', { PhyDmgCF: 5000 }, {}, 1.5],
  ["the monster's defence", {}, { RealDefenseCF: 3000 }, 0.7],
  ["the monster's defence and resistance", {}, { RealDefenseCF: 3000, PhyDmgDefenseCF: 2000 }, 0.5],
  ['resistance to another element', {}, { FireDmgDefenseCF: 2000 }, 1],
])('the damage of a hit follows from %s', async (_, attr, stat, factor) => {
  const { damage, skills } = (await headlessBattle()).manager;
  const [record] = skills.records.MySkillArr as [SkillRecord];
  const skill = { ...record, DmgCF: 0, DmgType: E_DmgType.PhyDmg };
  Object.assign(skills.stats.PlayerAttr, newAttrRecord(), { ATK: 100, AtkCF: 10_000 });
  const before = damage.ofSkill(skill, {} as MonsterStat, 1, Minor);
  Object.assign(skills.stats.PlayerAttr, attr);
  expect(damage.ofSkill(skill, stat as MonsterStat, 1, Minor) / before).toBeCloseTo(factor);
});

test('impacts have an attack and a bonus of their own', async () => {
  const { damage, skills } = (await headlessBattle()).manager;
  const [skill] = skills.records.MySkillArr as [SkillRecord];
  const harm = (): number => damage.getImpactAtkHarm(skill, {} as MonsterStat, 1, Minor);
  const { PlayerAttr, PlayerAtk } = skills.stats;
  const before = harm();
  PlayerAttr.ImpactDmgCF = 5000;
  expect(harm() / before).toBeCloseTo(1.5);
  PlayerAttr.ImpactAtk = PlayerAtk;
  expect(harm() / before).toBeCloseTo(3);
});

test('impacts have bonuses on the chance and the damage of critical hits', async () => {
  const { damage, skills } = (await headlessBattle()).manager;
  Object.assign(skills.stats.PlayerAttr, { ImpactCritRate: 10_000, ImpactCritDmgCF: 5000 });
  expect([false, true].map((isImpact) => damage.getCritHarm(false, 100, 1e-9, 1, 1000, isImpact).harm)).toEqual([100, 250]);
});

test('a bonus against burning monsters counts only for these', async () => {
  const { damage, skills } = (await headlessBattle()).manager;
  const [record] = skills.records.MySkillArr as [SkillRecord];
  const skill = { ...record, DmgCF: 0, UnderBuffAttrAdd: [{ BuffId: [1001], AttrId: E_SkillAttributeType.DmgCF, Value: 10_000 }] };
  const [burning = 0, frozen = 0] = [1001, 1003].map((buff) => {
    const target = { buffs: { BuffData: new Map([[buff, {}]]) } } as unknown as Target;
    return damage.ofSkill(skill, {} as MonsterStat, 1, Minor, target);
  });
  expect(burning / frozen).toBeCloseTo(2, 1);
  // So does one on lasting damage.
  Object.assign(record, { UnderBuffAttrAdd: skill.UnderBuffAttrAdd });
  const ticks = [1001, 1003].map((buff) => damage.dotHarmGetUnderBuffHarm(false, record.Id, 100, new Map([[buff, {} as BuffRecord]])));
  expect(ticks).toEqual([200, 100]);
});

test('every hit does some damage, however much the monster resists', async () => {
  const { damage, skills } = (await headlessBattle()).manager;
  const [skill] = skills.records.MySkillArr as [SkillRecord];
  const harm = damage.ofSkill(skill, { RealDefenseCF: 20_000 } as MonsterStat, 1, Minor);
  expect(harm / skills.stats.PlayerAtk).toBeCloseTo(0.05);
});

test('instant kills need luck, and happen only to some types of monsters', async () => {
  const { damage, skills } = (await headlessBattle()).manager;
  const killed = [0, 10_000].map((Rate) => {
    skills.stats.PlayerAttr.SeckillRate = { Monstypes: [Elite], Rate };
    return [Minor, Elite].map((type) => damage.isSeckill(false, type));
  });
  expect(killed).toEqual([
    [false, false],
    [false, true],
  ]);
});

test('distances to monsters are measured straight ahead, or in a circle', async () => {
  const { monsters } = (await headlessBattle()).manager;
  const [hero, monster] = [
    { x: 200, y: 0 },
    { x: 230, y: 40 },
  ];
  expect([E_AtkScpoeType.Straight, E_AtkScpoeType.Circle].map((type) => monsters.getApartDis(type, hero, monster))).toEqual([40, 50]);
});

test('critical hits can cost a share of the full hp in addition, up to a multiple of the attack', async () => {
  const { damage, skills } = (await headlessBattle()).manager;
  const { PlayerAttr, PlayerAtk } = skills.stats;
  PlayerAttr.ExtarAddMaxHpRealHarm = [{ HarmStatus: E_HarmType.CritHarm, AddMaxHpHarmRate: 100, MaxHarmAtkRate: 20_000 }];
  expect([1000, 1e9].map((hp) => damage.getCritHarm(false, 50, 1, 0, hp, false).harm)).toEqual([60, 50 + 2 * PlayerAtk]);
});

test('some bonuses count only while the hero has few hp', async () => {
  const { game, manager } = await headlessBattle();
  const list = [5000, 3000].map((HpValue, i) => ({ HpValue, AttrId: i, AddValue: 1 }));
  const counting = [0, 0.6].map((loss) => {
    game.HeroObj?.life.devilReduceHp(loss * game.HeroObj.life.RealHpAll);
    const found: number[] = [];
    manager.damage.getBelowHpAddAttr(list, (id) => void found.push(id));
    return found;
  });
  expect(counting).toEqual([[], [0]]);
});
