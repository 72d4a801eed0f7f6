import { expect, test } from 'vitest';
import { Cfg, fm, setup } from '../../framework';
import '../../modules/Item/ItemCtrl';
import '../control/GameCtrl';
import type { SkillRecord } from '../contracts';
import { GameConfig } from './GameConfig';
import { GameData } from './GameData';
import { resetBattle } from './resetBattle';
import { Player_Stat, SkillStats } from './SkillStats';

setup.showLog = false;

const IMPACT = 6001011;
const skill = (fields: Partial<SkillRecord>): SkillRecord =>
  ({ Id: 2001011, CDCF: 0, SpdCF: 0, Crit: 0, CritRateAdd: 0, CritDmg: 0, CritDmgCFAdd: 0, ...fields }) as SkillRecord;

test.each([
  // CD, skill's CDCF, actor's CDCF, ImpactCDCF → cooldown of other skills, of impacts
  [1000, -2000, 0, 0, 800, 833.33],
  [1000, 0, -2000, 0, 800, 1250],
  [1000, 0, 0, 2000, 1000, 833.33],
  // The cooldown of an impact has an upper limit.
  [1000, 12000, 0, 0, 2200, 10000],
])('a skill of %i ms with CDCF %i, an actor with %i and %i', (CD, CDCF, own, ImpactCDCF, others, impacts) => {
  const stats = new SkillStats();
  Object.assign(stats.PlayerAttr, { CDCF: own, ImpactCDCF });
  expect(stats.getSkillCd(skill({ CD, CDCF }))).toBeCloseTo(others);
  expect(stats.getSkillCd(skill({ Id: IMPACT, CD, CDCF }))).toBeCloseTo(impacts, 1);
});

test('a web makes all cooldowns longer', () => {
  const stats = new SkillStats();
  GameData.I.skillCdRate = 1.5;
  expect(stats.getSkillCd(skill({ CD: 1000 }))).toBe(1500);
  GameData.I.skillCdRate = 1;
});

test('attack, critical hits, speeds and intervals follow from attributes and skill', () => {
  const stats = new SkillStats();
  stats.take({ ATK: 300, HP: 5000 });
  Object.assign(stats.PlayerAttr, { AtkCF: 10000, HPCF: 20000, ImpactCDCF: 1000, ImpactCritRate: 2500 });
  // Tables and server name these attributes differently.
  stats.setPlayerStat('Atk', 50);
  stats.setPlayerStat('LightingAtk', 7);
  stats.addEquipAtkAdd(25);
  expect([stats.PlayerAtk, stats.PlayerHp, stats.PlayerAttr.LightAtk]).toEqual([375, 10000, 7]);
  expect([stats.getSkillCirt(skill({})), stats.getSkillCritDmg(skill({})), stats.PlayerImpactCritRate]).toEqual([0.05, 0.2, 0.25]);
  expect(stats.getSkillCirt(skill({ Crit: 0.1, CritRateAdd: 1000 }))).toBeCloseTo(0.25);
  expect(stats.getSpeed(skill({ Spd: 100, SpdCF: 2500 }))).toBe(125);
  expect(stats.getSkillDuration(skill({ Duration: 1000, DurationCF: 2000 }))).toBe(1200);
  expect(stats.getDmgInterval(skill({ DmgInterval: 500, DmgIntervalCF: -2000 }))).toBe(400);
  expect(stats.getAtkScopeTypeValue(skill({ AtkScopeTypeValue: 100, AtkScopeAdd: 20, AtkScopeTypeValueCF: 5000 }))).toBe(180);
  expect([stats.getSkillAS(skill({ AS: 500 })), stats.getSkillAS(skill({ Id: IMPACT, AS: 500 }))]).toEqual([0.5, 0.6]);
});

test('what cards add to a skill makes it stronger', () => {
  const stats = new SkillStats();
  const plain = { LaunchCount: 1, LaunchNum: 3, PenNum: 1, BounceCount: 2, BoundaryRebound: 1, RngCF: 0 };
  const added = { LaunchCountAdd: 1, LaunchNumAdd: 2, PenNumAdd: 3, BounceCountAdd: 1, BoundaryReboundAdd: 1, RngCF: 2000 };
  const record = skill({ ...plain, ...added });
  const waves = [stats.getAllWaveNum(record), stats.getAllLaunchNum(record), stats.getSkillRngCF(record)];
  const hits = [stats.getPenNum(record), stats.getBounceCount(record), stats.getBoundaryRebound(record)];
  expect([waves, hits]).toEqual([
    [2, 5, 1.2],
    [4, 3, 2],
  ]);
});

test("nothing of a battle's state is left at the start of the next one", () => {
  const config = GameConfig.instance;
  const data = GameData.I;
  const { instance: stats } = Player_Stat;
  const state = (): string => JSON.stringify([config, data, stats, fm.itemCtrl.levelResutlItems]);
  resetBattle();
  const first = state();
  Object.assign(config, { IsHeroDie: true, HeroLevel: 9, SurBladeBomb: true, CDMultiple: 2, WatchVideoTime: 2, ChooseDlg2Count: 4 });
  Object.assign(data, { skillCdRate: 0.5, IsNewPlayer: true, tryCoreId: 3, learnCoreSkillIds: [1], impactSkillData: skill({}) });
  stats.take({ ATK: 300 });
  stats.PlayerAttr.IntoLevelCreateDoor.push(2001);
  stats.PlayerAttr.RandomAddHarm.push([1, 2]);
  fm.itemCtrl.levelResutlItems.push({} as never);
  resetBattle();
  expect(state()).toBe(first);
});

test('battles change copies of the tables, and start with the original rows of the impact', () => {
  const shock = { Id: 6001012, HeroBulletId: 602, DmgType: 1 };
  Cfg.loadJson({
    CoreBullet: [shock, { Id: 1001011 }],
    CoreSkill: [1, 2, 3].map((Id) => ({ Id, CoreBaseId: Id * 100 })),
    ...Object.fromEntries(['CoreBulletLevel', 'CoreBase', 'SkillEntry', 'HeroBullet'].map((name) => [name, []])),
  });
  const data = GameData.I;
  data.initAllCfg();
  const row = data.coreBulletData.find(({ Id }) => Id === shock.Id);
  Object.assign(row ?? {}, { HeroBulletId: 612, DmgType: 5 });
  data.initAllCfg();
  expect(data.coreBulletData.find(({ Id }) => Id === shock.Id)).toEqual(shock);
  // The cards of the core on trial are kept.
  data.tryCoreId = 300;
  data.resetCoreSkillData([100]);
  expect(data.coreSkillData.map(({ Id }) => Id)).toEqual([1, 3]);
  data.tryCoreId = 0;
});
