import { expect, test, vi } from 'vitest';
import { E_Entry } from '../../../content/entries';
import { E_BaseAttributeType, E_TimingType } from '../../../content/enums';
import { E_Skill } from '../../../content/skills';
import { E_ItemId } from '../../../content/vocabulary';
import type { Player } from '../../../server/core';
import { Cfg, fm, uiMgr } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import type { MonsterStat, SkillRecord } from '../contracts';
import { E_DmgType, E_EventType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { headlessBattle } from '../headless.fixture';
import { getRandCountByArr } from '../manager/chance';
import { grow } from '../player.fixture';
import { drawEvents } from '../scene/eventValues';

const SHOT = 1001011;
const WIND = 2001011;

test('the hero starts with one skill, and its cards strengthen it until none is left', async () => {
  const battle = await headlessBattle();
  const { records, learning, cards } = battle.manager.skills;
  battle.run(0.3);
  expect(records.MySkillArr.map(({ Id }) => Id)).toEqual([SHOT]);
  // His pet comes with it.
  expect(battle.game.HeroObj?.followers.PetObj?.node.active).toBe(true);
  // Doors that strengthen a skill or its element look here.
  expect([GameData.I.learnCoreSkillIds, GameData.I.learnSkillSystems]).toEqual([[SHOT], [E_BaseAttributeType.PhyDmgCF]]);
  expect(cards.MyStrengthenBig).toEqual(new Map([[10001, 1]]));
  const more = Cfg.get('CoreSkill', 1101)?.CountMax ?? 0;
  for (let i = 0; i < more; i++) expect(learning.LearnSkillOne(1101)).toBe(true);
  expect(records.getMySkill(SHOT)?.LaunchNumAdd).toBe(more);
  expect(learning.LearnSkillOne(1101)).toBe(false);
});

test('cards unlock and exclude others, and big skills show their progress', async () => {
  const battle = await headlessBattle({ grow: (me) => Object.assign(me, { team: [60001], cores: { 60001: 10 } }) });
  const { learning, cards, draws } = battle.manager.skills;
  const isOpen = (id: number): boolean => cards.fullStock.cards.some(({ Id }) => Id === id);
  const learn = (id: number): void => learning.learnMoreSkill([id]);

  // Upgrades open when their core is learnt.
  expect([isOpen(6001), isOpen(6101), isOpen(6190)]).toEqual([true, false, false]);
  learn(6001);
  expect([isOpen(6001), isOpen(6101), isOpen(6190)]).toEqual([false, true, false]);
  expect([cards.IsSkillSpecial(60001, 6103), cards.IsSkillSpecial(60001, 6101)]).toEqual([[0, 2], []]);
  learn(6103);
  expect([cards.IsSkillSpecial(60001, 6103), cards.IsSkillSpecial(60001, 6104)]).toEqual([[], [1, 2]]);
  learn(6104);
  expect(isOpen(6190)).toBe(true);
  expect(cards.getMaxStrengId()).toBe(60001);
  // The first is a new core, the others have one, three and three learnt cards of theirs.
  const offer = [2001, 1101, 6101, 6190].flatMap((id) => Cfg.get('CoreSkill', id) ?? []);
  expect(draws.skillRecommend(offer, 2)).toEqual([3, 2]);
  expect(draws.autoChoice(offer, 2)).toEqual([0, 3]);

  // Cards 6107 to 6110 give the impact an element, and exclude each other.
  learn(6101);
  expect([isOpen(6107), isOpen(6108)]).toEqual([true, true]);
  const gifts = draws.randWheelSkill(Number.POSITIVE_INFINITY).map(({ Id }) => Id);
  expect([6107, 6108, 6109, 6110].filter((id) => gifts.includes(id))).toHaveLength(1);
  // Enough gifts to show that no card comes more often than it can still be learnt.
  expect(gifts.filter((id) => id === 6101)).toHaveLength((Cfg.get('CoreSkill', 6101)?.CountMax ?? 0) - 1);
  learn(6107);
  expect([isOpen(6107), isOpen(6108)]).toEqual([false, false]);

  // Trials strengthen the core with the most cards, not the last one.
  learn(7001);
  expect(cards.getMaxStrengId()).toBe(60001);
});

test('a card can be learnt only from a level of its core on', async () => {
  const offered: boolean[] = [];
  for (const level of [5, 6]) {
    const battle = await headlessBattle({ grow: (me) => Object.assign(me, { team: [40001], cores: { 40001: level } }) });
    const { learning, cards } = battle.manager.skills;
    learning.learnMoreSkill([4001]);
    offered.push(cards.stock.cards.some(({ Id }) => Id === 4107));
  }
  expect(offered).toEqual([false, true]);
});

const wear = (me: Player, weapon: number): void => {
  me.weapons[weapon] = 0;
  fm.umbrixCtrl.CS_UmbrixWear(weapon, 1);
};

test.each([
  ['with the bow in a stage', T_GameMode.Normal, 2, [1114, 1120, 1131]],
  ['with the wand in a stage', T_GameMode.Normal, 3, [1114, 1120, 1136]],
  ['against the parts of a dragon', T_GameMode.Snake, 1, [1120]],
  ['against a single boss', T_GameMode.Boss, 1, []],
])('%s no card is offered that would be of no use', async (_, mode, weapon, useful) => {
  const { manager } = await headlessBattle({
    stage: 30,
    mode,
    grow: (me) => {
      me.items[E_ItemId.DragonTicket] = 1;
      wear(me, weapon);
    },
  });
  const open = manager.skills.cards.stock.cards.map(({ Id }) => Id);
  // The first two need crowds of small monsters and several enemies, the others a weapon.
  expect([1114, 1120, 1131, 1136].filter((id) => open.includes(id))).toEqual(useful);
});

test('hero and teammate each get cards for their own weapon', async () => {
  const { game, manager } = await headlessBattle({
    stage: 12,
    mode: T_GameMode.Team,
    grow: (me) => {
      me.items[E_ItemId.TeamTicket] = 1;
      wear(me, 3);
    },
  });
  const open = [manager.skills, game.Teammales?.skills].map((skills) => skills?.cards.stock.cards.map(({ Id }) => Id));
  expect(open.map((ids) => [1131, 1136].filter((id) => ids?.includes(id)))).toEqual([[1136], [1131]]);
});

test('offers mix cores, leave out cards on doors, and contain no new core when all slots are taken', async () => {
  const owned = { 20001: 1, 30001: 1, 40001: 1, 50001: 1, 60001: 1 };
  const { manager } = await headlessBattle({
    seed: 3,
    grow: (me) => Object.assign(me, { team: Object.keys(owned).map(Number), cores: owned }),
  });
  const { draws, learning, cards } = manager.skills;
  const first = Array.from({ length: 40 }, () => draws.randSkillByWeight()).flat();
  expect(new Set(first.flatMap(({ Id, CoreBaseId }) => (CoreBaseId === 10001 ? Id : []))).size).toBeGreaterThan(4);
  draws.addShowSkillId(1103);
  for (let turn = 0; turn < 60; turn++) {
    const offer = draws.randSkillByWeight();
    const cores = offer.map(({ CoreBaseId }) => CoreBaseId);
    expect(new Set(offer).size).toBe(3);
    expect(offer.filter(({ IsCore }) => IsCore).length).toBeLessThanOrEqual(2);
    expect(new Set(cores).size).toBeGreaterThan(1);
    expect(offer.map(({ Id }) => Id)).not.toContain(1103);
    if (turn % 4 === 3 && offer[0]) learning.take([offer[0]]);
  }
  expect(cards.MyStrengthenBig.size).toBe(GameConfig.instance.SkillLimitCount);
  expect(draws.randSkillByWeight(false, undefined, 3, 10001).every(({ CoreBaseId, IsCore }) => CoreBaseId !== 10001 && !IsCore)).toBe(true);
  expect(draws.randWheelSkill(4)).toHaveLength(4);
});

test('neither the wheel gives more new cores than there are slots, nor a door the first card of the hero again', async () => {
  const team = [20001, 30001, 40001, 50001, 60001, 70001, 80001];
  const cores = Object.fromEntries(team.map((core) => [core, 1]));
  const { draws, cards } = (await headlessBattle({ grow: (me) => Object.assign(me, { team, cores }) })).manager.skills;
  const free = GameConfig.instance.SkillLimitCount - cards.MyStrengthenBig.size;
  expect(draws.randWheelSkill(Number.POSITIVE_INFINITY).filter(({ IsCore }) => IsCore)).toHaveLength(free);
  const onDoors = new Set(Array.from({ length: 100 }, () => draws.getSkillOne(10001)?.Id));
  expect([1001, 1103].map((id) => onDoors.has(id))).toEqual([false, true]);
});

test('doors for any skill or element choose among all cores of the battle, learnt or not', async () => {
  const { cards } = (await headlessBattle()).manager.skills;
  const doors = (Type: E_EventType, count: number): Set<number | undefined> => {
    const door = { Id: 1, Type, EventValue1: [1], EventValue2: [-1], EventValue3: [1] };
    return new Set(drawEvents(Array(count).fill(door)).map(({ EventValue2 }) => EventValue2[0]));
  };
  const { size } = new Set(cards.all.map(({ CoreBaseId }) => CoreBaseId));
  expect(doors(E_EventType.BulletAttr, size).size).toBe(size);
  expect(doors(E_EventType.Attribute, 3).size).toBe(3);
  // Beside a door for a learnt element, too.
  const learnt = { Id: 2, Type: E_EventType.Attribute, EventValue1: [1], EventValue2: [], EventValue3: [] };
  const pairs = Array.from({ length: 50 }, () => drawEvents([learnt, { ...learnt, EventValue2: [-1] }]));
  expect(pairs.filter(([a, b]) => a?.EventValue2[0] === b?.EventValue2[0])).toEqual([]);
});

test('entries for a skill that is not learnt yet are applied later, and also to a skill that replaces it', async () => {
  const battle = await headlessBattle();
  const { entries, learning, records } = battle.manager.skills;
  const row = { Id: 1, Target: [WIND], EffectValue3: [], IsQualityChange: 0 };
  const more = { ...row, EffectType: E_Entry.AddSkillStat, EffectValue1: [2], EffectValue2: [1000] };
  entries.apply(more);
  expect(records.getMySkill(WIND)).toBeUndefined();
  learning.learnMoreSkill([2001]);
  battle.run(0.3);
  expect(records.getMySkill(WIND)?.DmgCF).toBe(1000);
  entries.apply({ ...row, EffectType: E_Entry.EvolveSkill, EffectValue1: [2001012], EffectValue2: [] });
  // The skill that replaces the old one is not added yet.
  entries.apply(more);
  battle.run(0.3);
  entries.apply(more);
  expect([records.getMySkill(WIND)?.IsOpen, records.getMySkill(WIND)?.DmgCF]).toEqual([false, 1000]);
  expect([records.getMySkill(2001012)?.IsOpen, records.getMySkill(2001012)?.DmgCF]).toEqual([true, 3000]);
  // The new one can be replaced, too.
  entries.apply({ ...row, EffectType: E_Entry.EvolveSkill, EffectValue1: [E_Skill.Gale], EffectValue2: [] });
  battle.run(0.3);
  entries.apply(more);
  expect(records.getMySkill(E_Skill.Gale)?.DmgCF).toBe(4000);
});

test.each([
  ['damage of a card that is taken together with it', [6105, 6101], { DmgCF: 3000 }],
  ['damage of a card that was taken before it', [6101, 6105], { DmgCF: 3000 }],
  ['element of a card that is taken together with it', [6105, 6110], { DmgType: E_DmgType.FireDmg }],
])('the shock wave gets the %s', async (_, taken, values) => {
  const battle = await headlessBattle();
  const { learning, records } = battle.manager.skills;
  learning.learnMoreSkill([6001]);
  battle.run(0.3);
  learning.learnMoreSkill(taken);
  battle.run(0.3);
  expect(records.getMySkill(6001012)).toMatchObject(values);
});

test('a player can look up his cards, by core and with their number', async () => {
  const { learning, harm } = (await headlessBattle()).manager.skills;
  learning.learnMoreSkill([2001, 1103, 1103]);
  const told = harm.getLearnSkillInfo().map(({ CID, coreSkills }) => [CID, coreSkills.map(({ name, count }) => `${count} ${name}`)]);
  expect(told).toEqual([
    [10001, ['1 勇气弹', '2 勇气弹·伤害']],
    [20001, ['1 风刃']],
  ]);
});

test('an impact that gets an element keeps the damage of its level', async () => {
  const battle = await headlessBattle({ grow: (me) => Object.assign(me, { team: [60001], cores: { 60001: 9 } }) });
  const { learning, records } = battle.manager.skills;
  learning.learnMoreSkill([6001, 6107]);
  battle.run(0.5);
  expect(records.getMySkill(E_Skill.WindImpact)).toMatchObject({ IsOpen: true, SkillCF: records.getMySkill(E_Skill.Impact)?.SkillCF });
});

test('blades that fly off are as strong as those around the hero', async () => {
  const battle = await headlessBattle();
  const { learning, records } = battle.manager.skills;
  for (const card of [8001, 8101]) {
    learning.learnMoreSkill([card]);
    battle.run(0.5);
  }
  expect([E_Skill.SurBlade, E_Skill.Blade].map((id) => records.getMySkill(id)?.DmgCF)).toEqual([3000, 3000]);
});

test('a fire ball that pierces monsters explodes once at each', async () => {
  const battle = await headlessBattle();
  const { learning, records } = battle.manager.skills;
  for (const card of [5001, 5107]) {
    learning.learnMoreSkill([card]);
    battle.run(0.5);
  }
  expect(records.getMySkill(E_Skill.FireBall)?.TimingTypeData.map(({ TimingId }) => TimingId)).toEqual([E_TimingType.Hit]);
});

test('cards for all skills raise the damage as they promise', async () => {
  const factors: [card: number, monsterType: number, factor: number][] = [
    [1106, 1, 1.1],
    [1108, 1, 1.3],
    [1108, 3, 1],
    [1111, 1, 1.12],
    [1113, 3, 1.2],
  ];
  for (const [card, type, factor] of factors) {
    const battle = await headlessBattle();
    const { skills, damage } = battle.manager;
    // The second core.
    skills.learning.learnMoreSkill([2001]);
    battle.run(0.5);
    skills.stats.PlayerAttr.DmgCF = 0;
    const harm = (): number => damage.ofSkill(skills.records.getMySkill(SHOT) as SkillRecord, {} as MonsterStat, 1, type);
    const before = harm();
    skills.learning.learnMoreSkill([card]);
    expect(harm() / before, `${card}`).toBeCloseTo(factor);
  }
});

test.each([
  [3000120, 3109, { AppearCond: [3101] }],
  [6000120, 6107, { AppearCond: [6001], DisappearCond: [] }],
  [8000220, 8207, { DisappearCond: [] }],
])('equipment changes what a card depends on, and nothing else (%i)', async (entry, card, changes) => {
  const { cards, entries } = (await headlessBattle()).manager.skills;
  cards.lend(Cfg.get('CoreSkill', card)?.CoreBaseId ?? 0);
  entries.addSkillEntry([entry]);
  expect(cards.cardOf(card)).toEqual({ ...Cfg.get('CoreSkill', card), ...changes });
});

test('a card that equipment removes is offered no more', async () => {
  const { cards, entries, learning } = (await headlessBattle()).manager.skills;
  learning.learnMoreSkill([4001]);
  const isOffered = (): boolean => cards.stock.cards.some(({ Id }) => Id === 4102);
  const before = isOffered();
  entries.addSkillEntry([4000120]);
  expect([before, isOffered()]).toEqual([true, false]);
});

test.each([
  ['chill', 4001, 4105, 4106, 4001011, { MaxLayerNum: 7, Duration: 6000 }],
  ['frostbite', 4003, 4305, 4306, E_Skill.IceBlizzard, { DmgCF: 240, Duration: 3000 }],
  ['dark marks', 7001, 7105, 7106, E_Skill.MagicFly, { MaxLayerNum: 4 }],
])('the card for stronger %s changes them as it promises', async (_, core, first, stronger, skill, buff) => {
  const battle = await headlessBattle();
  const { learning, records } = battle.manager.skills;
  for (const card of [core, first, stronger]) {
    learning.learnMoreSkill([card]);
    battle.run(0.3);
  }
  expect(records.getMySkill(skill)?.BuffDatas).toMatchObject([buff]);
});

test('cards for the hero himself add up, and one of them teaches another card', async () => {
  const battle = await headlessBattle();
  const { learning, records, stats, cards } = battle.manager.skills;
  battle.run(0.3);
  learning.learnMoreSkill([1109, 1114, 1114, 1117, 1117, 1118, 1118, 1121]);
  expect(stats.PlayerAttr).toMatchObject({
    ImmuneHarmTimes: 3,
    KillMonAddHp: 4,
    SeckillRate: { Monstypes: [1], Rate: 300 },
    ExtraShootRate: 2400,
  });
  expect([cards.timesLearnt(1103), records.getMySkill(SHOT)]).toMatchObject([1, { DmgCF: 2500, LaunchNumAdd: 1 }]);
});

test('a gem and a pet teach the same card twice at the start, and it is still offered', async () => {
  const answers = { 'player.attr.info': () => ({ attr: { SkillList: [5902009, 922043] } }) };
  const { cards, records } = (await headlessBattle({ answers })).manager.skills;
  expect(records.getMySkill(SHOT)?.DmgCF).toBe(5000);
  expect(cards.stock.cards.map(({ Id }) => Id)).toContain(1103);
});

test('what two heroes of a battle both bring counts once', async () => {
  const battle = await headlessBattle();
  const { entries, records } = battle.manager.skills;
  battle.run(0.3);
  const { DmgCF = 0 } = records.getMySkill(SHOT) ?? {};
  // The damage of a card, and the number of shots of another one.
  for (const ids of [[11031], [11031, 11011]]) entries.bring(ids);
  expect(records.getMySkill(SHOT)).toMatchObject({ DmgCF: DmgCF + 2500, LaunchNumAdd: 1 });
});

test('an entry that sets the duration of a buff waits until the skill has the buff', async () => {
  const [CHILL, FROSTBITE, LONGER] = [1003, 1011, 43052];
  const battle = await headlessBattle();
  const { entries, learning, records } = battle.manager.skills;
  learning.learnMoreSkill([4003]);
  battle.run(0.3);
  const row = {
    Id: 1,
    EffectType: E_Entry.GiveBuff,
    Target: [E_Skill.IceBlizzard],
    EffectValue2: [],
    EffectValue3: [],
    IsQualityChange: 0,
  };
  entries.apply({ ...row, EffectValue1: [CHILL] });
  entries.addSkillEntry([LONGER]);
  entries.apply({ ...row, EffectValue1: [FROSTBITE] });
  expect(records.getMySkill(E_Skill.IceBlizzard)?.BuffDatas?.map(({ Duration }) => Duration)).toEqual([4000, 3000]);
});

test.each([
  ['announced', false, [['UI_SkillLockDlg', { id: 6190 }]]],
  ['no interruption of an automatic battle', true, []],
])('a big card that can be learnt now is %s', async (_, isAutomatic, dialogs) => {
  const battle = await headlessBattle({ grow: (me) => Object.assign(me, { team: [60001], cores: { 60001: 10 } }) });
  const show = vi.spyOn(uiMgr, 'show').mockResolvedValue(true);
  GameConfig.instance.OpenAutoChooseSkill = isAutomatic;
  battle.manager.skills.learning.learnMoreSkill([6001, 6103, 6104]);
  expect(show.mock.calls).toEqual(dialogs);
  show.mockRestore();
});

test("a core's bonus for its big cards counts once", async () => {
  const battle = await headlessBattle({ grow: (me) => Object.assign(me, { team: [40001], cores: { 40001: 30 } }) });
  const { learning, records } = battle.manager.skills;
  learning.learnMoreSkill([4001]);
  battle.run(0.3);
  const before = records.getMySkill(4001011)?.DmgCF ?? 0;
  learning.learnMoreSkill([4190, 4195]);
  expect(records.getMySkill(4001011)?.DmgCF).toBe(before + 4000);
});

test('each level of a core raises the damage of all skills that it has from the start', async () => {
  await headlessBattle();
  const team = Cfg.allArr('CoreBase').flatMap(({ Id, Hide }) => (Hide ? [] : Id));
  const cards = Cfg.allArr('CoreSkill').filter(({ IsCore, CoreBaseId }) => IsCore && team.includes(CoreBaseId));
  const damageAt = async (level: number): Promise<Map<number, number>> => {
    // The first weapon would add a skill to one of these cores.
    const things = { team, cores: Object.fromEntries(team.map((core) => [core, level])), weapon: 2 };
    const battle = await headlessBattle({ grow: (me) => Object.assign(me, things) });
    const { learning, records } = battle.manager.skills;
    learning.learnMoreSkill(cards.map(({ Id }) => Id));
    battle.run(3);
    const own = records.MySkillArr.filter(({ CoreBaseId, SkillCF }) => team.includes(CoreBaseId) && SkillCF);
    return new Map(own.map(({ Id, SkillCF }) => [Id, SkillCF]));
  };
  const [first, second] = [await damageAt(1), await damageAt(2)];
  expect(first.size).toBeGreaterThan(20);
  expect([...first].filter(([skill, damage]) => !((second.get(skill) ?? 0) > damage))).toEqual([]);
});

test('every kind of entry changes the hero, his skills or his cards', async () => {
  const battle = await headlessBattle({ stage: 30 });
  const { learning, records, stats, triggers, entries, cards } = battle.manager.skills;
  learning.learnMoreSkill(Cfg.allArr('CoreSkill').flatMap(({ Id, IsCore }) => (IsCore ? Id : [])));
  battle.run(0.5);
  const plain = (key: string, value: unknown): unknown =>
    key === 'engine' ? undefined : value instanceof Map || value instanceof Set ? [...value] : value;
  const state = (): string => JSON.stringify([records.MySkillArr, stats.PlayerAttr, triggers, entries, cards.all], plain);
  const idle = new Set(Cfg.allArr('SkillEntry').map(({ EffectType }) => EffectType));
  for (const row of Cfg.allArr('SkillEntry')) {
    const before = state();
    entries.apply(row);
    if (state() !== before) idle.delete(row.EffectType);
    // The skill that replaces another one comes with a short delay.
    if (row.EffectType === E_Entry.EvolveSkill) battle.run(0.3);
  }
  // These change what is counted out of sight, or what another entry has to bring first.
  const { ChangeEveryNth, MakeTurret, CastAfterHits, CastAfterTurns, SetHeroSkill } = E_Entry;
  expect(idle).toEqual(new Set([ChangeEveryNth, MakeTurret, CastAfterHits, CastAfterTurns, SetHeroSkill]));
});

test('every card can be learnt, in any order', async () => {
  const battle = await headlessBattle({ seed: 5 });
  const complaints = vi.spyOn(console, 'error');
  const { learning, cards } = battle.manager.skills;
  const all = Cfg.allArr('CoreSkill');
  for (const card of getRandCountByArr(all, all.length)) {
    learning.take([card]);
    battle.run(0.1);
  }
  battle.run(10);
  expect(cards.MyStrengthen.size).toBe(all.length);
  expect(complaints).not.toHaveBeenCalled();
});

test('a slightly stronger player wins the first stage with automatic movement, and learns cards', async () => {
  const battle = await headlessBattle({ seed: 2, grow: (me) => grow(me, 12) });
  GameConfig.instance.OpenAutoHeroMove = true;
  const isOver = battle.run(400, () => battle.game.outcome.decided);
  battle.run(1);
  expect([isOver, GameConfig.instance.IsHeroDie]).toEqual([true, false]);
  expect(battle.manager.skills.cards.MyStrengthen.size).toBeGreaterThan(3);
  expect(battle.server.asked.map(({ route }) => route)).toContain('battle.level.result');
});
