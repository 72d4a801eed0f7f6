import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { E_Entry } from '../../../content/entries';
import { E_BaseAttributeType as Type } from '../../../content/enums';
import type { CoreBullet, HeroDetail, SCPetInfo, SCUmbrixInfo, UserEquip, UserRune } from '../../auto/messages';
import { Cfg, facade, fm, setup } from '../../framework';
import { AttrUtil } from './AttrUtil';

import.meta.glob('../**/*Ctrl.ts', { eager: true });

beforeAll(() => {
  setup.showLog = false;
});

beforeEach(() => {
  facade.reset();
  Cfg.loadJson({
    CoreSkill: [{ Id: 5, Name: '雷球' }],
    EntryInfo: [
      { Id: E_Entry.GrowSkillStat, Desc: '{T}的{V1}{V2}，{V2}', TType: 13, V1Type: 3, V2Type: 5, V3Type: 0 },
      { Id: E_Entry.CastAtMoment, Desc: '放出{V2}', TType: 0, V1Type: 0, V2Type: 14, V3Type: 0 },
    ],
    SkillEntry: [
      { Id: 1, EffectType: E_Entry.AddHeroStat, Target: [], EffectValue1: [Type.Atk], EffectValue2: [50], EffectValue3: [] },
      { Id: 2, EffectType: E_Entry.CastAtMoment, Target: [5001], EffectValue1: [1], EffectValue2: [5001, 3], EffectValue3: [] },
    ],
    CoreBase: [{ Id: 7, CoreEntryId: [71, 72] }],
    CoreEntry: [
      { Id: 71, UnlockLevel: 2, SkillEntryId: [1, 0] },
      { Id: 72, UnlockLevel: 3, SkillEntryId: [2] },
    ],
    PetSkill: [{ Id: 8, SkillEntry: [1] }],
    RuneEntry: [{ Id: 9, SkillEntryId: [1, 2] }],
    Talent: [1, 2, 3].map((Level) => ({ Id: Level, Level, Big: 0, ExtraAttr: [[Type.Atk, 10 * Level]] })),
  } as never);
});

test.each([
  [4, [0], '减少0'],
  [4, [-30], '减少30'],
  [5, [1234], '增加12.34%'],
  [8, [-150], '-1.5%'],
  [14, [5001, 3], '3个雷球'],
  [14, [5001], '雷球'],
  [15, [2500], '2.5'],
  [16, [5000], '0.5'],
  [17, [1, 2, 9], '9'],
  [19, [3], 'Boss'],
  [20, [3], ''],
  [2, [7], ''],
])('a placeholder of kind %i with %j reads %s', (kind, values, text) => {
  expect(AttrUtil.getParamStr(kind, values)).toBe(text);
});

test('descriptions have every placeholder filled', () => {
  expect(AttrUtil.getDesc(E_Entry.GrowSkillStat, 5001, 2, 500)).toBe('雷球的伤害增加5%，增加5%');
  expect(AttrUtil.getDescBySkillEntryId(2)).toBe('放出3个雷球');
});

test.each([
  [Type.Atk, 120, '攻击+120'],
  [Type.Atk, -20, '攻击-20'],
  [Type.DarkAtk, 150, '暗系攻击+150'],
  [Type.CritRate, -150, '暴击-1.5%'],
  [Type.FireDmgCF, 1000, '火系伤害+10%'],
  [Type.ImpactCDCF, 500, 'Umbrix影子弹冷却5%'],
  [Type.AtkCF, 300, '攻击+3%'],
])('attribute %i of %i reads %s', (type, value, text) => {
  expect(AttrUtil.getLemmaDesc(type, value)).toBe(text);
});

test.each([
  ['alike in the first value', E_Entry.AddSkillStat, '5,10 5,20 3,1', '3,1, 5,30,'],
  ['alike in the second', E_Entry.CastOnKill, '10,5 20,5 1,3', '1,3, 30,5,'],
  ['alike in both', E_Entry.DamageVsHealthy, '2,2,1 2,1,1 2,2,3', '2,1,1 2,2,4'],
  ['of one kind', E_Entry.DamageOnFirstHit, '2,0,0 3,0,0', '5,,'],
  ['that stand side by side', E_Entry.CastAtMoment, '5,10 5,10', '5,10 5,10'],
])('entries %s are merged', (_, type, triples, merged) => {
  const sums = AttrUtil.sumAttr(type, triples.split(' ').map((triple) => triple.split(',').map(Number)) as never);
  expect(sums.join(' ')).toBe(merged);
});

test('values between two limits are rounded down', () => {
  expect([5000, 9999].map((rate) => AttrUtil.getExtraAttrValue([10, 20], rate))).toEqual([15, 19]);
});

test('the values of a core', () => {
  fm.userCtrl.Atk = 200;
  const counts = { PenNum: 1, LaunchNum: 3, BounceCount: 4, BoundaryRebound: 5, AtkScopeTypeValue: 60 };
  const row = { CD: 4000, Duration: 2500, Rng: [100], ...counts } as never;
  const added = { PenNumAdd: 2, LaunchNumAdd: 1, BounceCountAdd: 3, BoundaryReboundAdd: 4, AtkScopeAdd: 20 };
  const level = { SkillCF: 15000, CDCF: -2500, RngCF: 1000, ...added } as CoreBullet;
  const values = ['SkillCF', 'CDCF', 'RngCF', ...Object.keys(added), 'Duration', 'Name'].map((key) =>
    AttrUtil.getCoreValue(row, key, level),
  );
  expect(values.map((value) => Math.round(value * 1000) / 1000)).toEqual([300, 3, 110, 3, 4, 7, 9, 80, 2.5, 0]);
});

test('attributes of a player without belongings, and of one with some of each kind', () => {
  fm.heroCtrl.talentLv = 0;
  const empty = AttrUtil.calcTotalAttributes();
  expect(Object.entries(empty).filter(([, value]) => value !== 0)).toEqual([
    ['HP', 300],
    ['CritDmgCF', 5000],
    ['CDCF', 1],
    ['SkillList', []],
  ]);

  fm.heroCtrl.talentLv = 2;
  fm.heroCtrl.heroMap.set(300, { Atk: 100, Hp: 1000, Star: 1, HeroSkill: { Id: 300, SkillEntry: [{ SkillList: [1, 2] }] } } as HeroDetail);
  fm.petCtrl.petMap.set(1, { Star: 0, PetSkill: 8, ExtraAttr: [{ Type: Type.AtkCF, Value: 1000 }] } as SCPetInfo);
  fm.petCtrl.wearSkills = [8, 0];
  fm.petCtrl.petMap.set(2, { Star: -1, ExtraAttr: [{ Type: Type.AtkCF, Value: 9000 }] } as SCPetInfo);
  fm.coreCtrl.coreMap.set(7, { CoreId: 7, Level: 2 } as never);
  fm.equipCtrl.gemMap.set('g', { Ulid: 'g', RuneEntryId: 9 } as UserRune);
  fm.equipCtrl.wearGems.set(1, new Map([[3, ['', 'g']]]));
  fm.equipCtrl.partInfo.set(1, { EquipType: 1, EquipUlid: 'e', Level: 2, Atk: 3, Runes: [] });
  fm.equipCtrl.equipMap.set('e', { Atk: 7, ExtraAttr: [{ Type: Type.Atk, Value: 10 }] } as UserEquip);
  fm.umbrixCtrl.SC_UmbrixPage({
    UmbrixList: [
      { ConfId: 1, Star: 0, ExtraAttr: [{ Type: 7, Value: 200 }] },
      { ConfId: 2, Star: -1, ExtraAttr: [{ Type: 7, Value: 900 }] },
    ] as SCUmbrixInfo[],
  });
  vi.spyOn(console, 'error');
  // ATK: hero 100, talents 10 and 20, gem and pet 50 each, equipment 3, 7 and 10. A core's entry is listed as an entry, even if it raises attack.
  expect(AttrUtil.calcTotalAttributes()).toMatchObject({ ATK: 250 * 1.1, HP: 1000, ImpactDmgCF: 200, SkillList: [2, 1, 2] });
  expect(console.error).not.toHaveBeenCalled();
});
