import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { E_MonsterType, E_TimingType } from '../../../../content/enums';
import { valuesOf } from '../../../../content/monsterSkills';
import { E_Skill } from '../../../../content/skills';
import type { MonsterSkillRow } from '../../../auto/tables';
import { bearing, type GameNode } from '../../../engine';
import { Cfg, fm, soundMgr } from '../../../framework';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import type { BuffRecord, HitData, MonsterConfig, MonsterSkillRecord } from '../../contracts';
import { E_EffectId, E_HurtLabelType, E_HurtMode } from '../../data/enums';
import { GameData } from '../../data/GameData';
import { Effect } from '../../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { HarmStatistics } from '../../skill/engine/HarmStatistics';
import { MonSkill } from '../../skill/monster/MonSkill';
import { HarmNode } from '../../ui/HarmNode';
import { HpBar } from '../../ui/HpBar';
import type { CLoader } from '../CLoader';
import type { Hero } from '../Hero';
import { shootDanmoku } from './Danmaku';
import type { Slime } from './Slime';

const HP = 1000;
let battle: HeadlessBattle;

beforeAll(async () => {
  battle = await headlessBattle({ rows: { SkillEntry: [] } });
  battle.game.speed.startBgMove = () => {};
  battle.game.speed.stopBgMove();
  for (const layer of battle.game.layers.scrolling) layer.y = -400;
});
// All tests share the battle. One that fails must not spoil the next ones.
afterEach(() => {
  vi.restoreAllMocks();
  battle.game.HeroObj?.life.HeroFullHp();
});

/** Places a monster as the only one on the field. The hero does not shoot at it. */
function place(changes: Partial<MonsterConfig> = {}, id = 1001): Slime {
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  return add(changes, id);
}

function add(changes: Partial<MonsterConfig> = {}, id = 1001): Slime {
  const { game } = battle;
  const config = { ...(fm.GameCtrl.monsters.getMonsterById(id) as MonsterConfig), Hp: HP, Skill: [], ...changes };
  let made: Slime | undefined;
  game.spawner.AddSlime(config, [2, 2], 1, 0, (monster) => {
    made = monster;
  });
  battle.run(1, () => made !== undefined);
  return made as Slime;
}

const buff = (changes: Partial<BuffRecord>): BuffRecord =>
  ({
    Id: 1,
    Type: 0,
    Status: 0,
    range: 10000,
    Duration: 1000,
    Dizzy: 0,
    Defense: 0,
    DmgCF: 0,
    DmgType: 1,
    HurtMode: 3,
    DmgInterval: 500,
    DmgLimitType: [],
    DmgLimit: 0,
    LayerNum: 1,
    MaxLayerNum: 3,
    CoreBulletId: 0,
    Rate: 0,
    PrefabUrl: -1,
    ParentSkillId: 1001011,
    CoreBaseId: 10001,
    Time: 0,
    ...changes,
  }) as BuffRecord;

test("a monster's values follow from factors and elements, and are reset for each life", () => {
  const fire = Cfg.allArr('ElementResistance').find(({ Type }) => Type === 2)?.Id ?? 0;
  const { MonsStat, stats } = place({
    CD: 20000,
    ElementResistance: [
      [fire, 500],
      [fire, 3000],
    ],
    ElementImmune: [53],
  });
  expect([MonsStat.FireDmgDefenseCF, MonsStat.IceDmgImmune, stats.AtkCd]).toEqual([3000, 1, 2]);
  expect(stats.getElementMonsStats().map(({ data, value }) => [data.Id, value])).toEqual([[fire, 3000]]);
  MonsStat.CDCF = 5000;
  expect(stats.AtkCd).toBe(3);
  expect(place({ Skill: [2301] }).defence.shieldTime).toBeGreaterThan(0);
  // Stages have factors for attack and hp.
  const strong = place({ Atk: 100 });
  strong.init(battle.manager, strong.Config, 2, 3);
  expect([strong.Atk, strong.MaxHp]).toEqual([200, 3 * HP]);
  const next = place({ CD: 0 });
  const { FireDmgDefenseCF, IceDmgImmune } = next.MonsStat;
  expect([FireDmgDefenseCF, IceDmgImmune, next.stats.AtkCd, next.defence.shieldTime]).toEqual([0, 0, 1, 0]);
});

test('a monster that comes back from the pool has nothing of its former life', () => {
  // Fire heals it, time heals it, and weakness gives it new skills.
  const first = place({ Skill: [2901, 2201, 2701] });
  expect([1, 2].map(() => first.defence.IsFirstAtk(1))).toEqual([true, false]);
  first.moves.Summon2Move(120);
  first.buffs.addBuff([buff({ Type: 4, Dizzy: 9000, Duration: 9000 }), buff({ Id: 2, Type: 2, DmgCF: 100, Duration: 9000 })], 'shot');
  battle.manager.pools.clearNodePool();
  // It is knocked away, and spins.
  first.life.monDie();
  battle.run(1);
  const next = place();
  expect(next === first).toBe(true);
  // It is seen, and shots meet it.
  expect([next.node.opacity, next.boxCollider?.enabled]).toEqual([255, true]);
  for (let hits = 0; hits < 9; hits++) next.life.reduceHp({ harm: HP / 10, isCrit: false, dmgType: 2 });
  expect([next.buffs.IsVertigo(), next.defence.IsFirstAtk(1), next.node.angle]).toEqual([false, true, 0]);
  const { y } = next.node;
  battle.run(4);
  expect([next.Hp, next.casts.skills, next.node.y]).toEqual([HP / 10, [], y]);
});

test('without minor monsters in the settings none is created', () => {
  const { battleConf } = GameData.I;
  battleConf.monHPCF = 0;
  expect(place()).toBeUndefined();
  battleConf.monHPCF = 1;
});

test('the animation of a hit plays to its end, unless the monster dies', () => {
  const elite = place({}, 1011);
  const pose = (): string | undefined => elite.skeleton?.animation;
  battle.run(0.2);
  expect(pose()).toBe('idle');
  elite.life.reduceHp({ harm: 1, isCrit: false });
  elite.poses.setSpineAni('run', true);
  expect(pose()).toBe('hurt');
  battle.run(1.5);
  expect(pose()).toBe('idle');
  elite.poses.setSpineMixAni('hurt', false, 'run', true);
  battle.run(1.5);
  expect(pose()).toBe('run');
  elite.poses.setSpineAni('hurt', false);
  elite.poses.setSpineAni('death', false);
  expect(pose()).toBe('death');
});

test.each([
  [0, 'idle', 'IdleAnim'],
  [0, 'hurt', 'HurtAnim'],
  [1, 'idle', 'AngryAnim'],
  [1, 'hurt', 'Hurt2Anim'],
] as const)(
  'monsters without a skeleton have a clip for each pose, and others while they are angry (%i, %s)',
  async (IsAngry, pose, column) => {
    const { poses, cLoader } = place({ IsAngry });
    poses.setSpineAni(pose, false);
    const picture = () => {
      battle.step();
      return cLoader.url;
    };
    await expect.poll(picture).toBe(Cfg.get('Effect', Cfg.get('Pokedex', 100)?.[column] ?? 0)?.Path);
  },
);

test.each([
  ['a share of its hp', 2901, 50],
  ['a share of the damage', 2902, 30],
])('a monster that absorbs fire gets %s back', (_, skill, share) => {
  const monster = place({ Skill: [skill] });
  monster.life.reduceHp({ harm: HP / 2, isCrit: false });
  const healedBy = (dmgType: number): number[] => {
    const healed = new Set<number>();
    for (let hits = 0; hits < 30; hits++) {
      monster.life.Hp = HP / 2;
      monster.life.reduceHp({ harm: 60, isCrit: false, dmgType });
      healed.add(monster.Hp - HP / 2 + 60);
    }
    return [...healed].sort();
  };
  expect([2, 3].map(healedBy)).toEqual([[0, share], [0]]);
});

test('buffs weaken, stun, do lasting damage and block further hits', () => {
  const monster = place();
  const { buffs, MonsStat } = monster;
  const give = (changes: Partial<BuffRecord>, times = 1): void => {
    for (let i = 0; i < times; i++) buffs.addBuff([buff(changes)], 'shot');
  };
  give({ Type: 1, Status: 1, Defense: -500 }, 5);
  expect(MonsStat.RealDefenseCF).toBe(-1500);
  battle.run(1.1);
  expect([MonsStat.RealDefenseCF, buffs.BuffData.size]).toEqual([0, 0]);

  give({ Type: 4, Dizzy: 500 });
  expect(buffs.IsVertigo()).toBe(true);
  battle.run(0.6);
  expect(buffs.IsVertigo()).toBe(false);
  // Some buffs have a chance.
  give({ Type: 4, Dizzy: 500, range: 0 });
  expect(buffs.IsVertigo()).toBe(false);

  // A tenth of the monster's hp at once and half a second later; given twice it hurts twice.
  give({ Type: 2, Status: 1, DmgCF: 1000 }, 2);
  battle.run(1.5);
  expect(monster.Hp).toBe(HP - 400);

  give({ Type: 5 });
  for (const uuid of ['shot', 'other']) monster.life.reduceHp({ harm: 10, isCrit: false, uuid });
  battle.run(0.5);
  monster.life.reduceHp({ harm: 10, isCrit: false, uuid: 'shot' });
  expect(monster.Hp).toBe(HP - 410);
  battle.run(0.6);
  monster.life.reduceHp({ harm: 10, isCrit: false, uuid: 'shot' });
  expect(monster.Hp).toBe(HP - 420);

  const immune = place({ BuffImmune: [1] });
  immune.buffs.addBuff([buff({ Type: 4, Dizzy: 500 })], 'shot');
  expect(immune.buffs.IsVertigo()).toBe(false);

  // Bosses are stunned for half of the time.
  const big = place();
  big.MonsterType = E_MonsterType.Boss;
  big.buffs.addBuff([buff({ Type: 4, Dizzy: 500 })], 'shot');
  expect(big.buffs.vertigoTime).toBe(0.25);
});

test.each([
  ["a share of the hero's attack", { HurtMode: 1 }, (attack: number) => attack / 10],
  ["a share of the monster's hp", { HurtMode: 3 }, () => HP / 10],
  [
    'a share of the hp, up to a multiple of the attack',
    { Id: 1011, HurtMode: 3, DmgLimitType: [1], DmgLimit: 10_000 },
    (attack: number) => attack / 5,
  ],
])('each tick of a buff costs %s', (_, changes, share) => {
  const monster = place();
  const { stats } = battle.manager.skills;
  // The attack of the buff's element counts, too.
  stats.PlayerAttr.PhyAtk = 40;
  monster.buffs.addBuff([buff({ Type: 2, DmgCF: 1000, ...changes })], 'shot');
  battle.run(1.5);
  expect((HP - monster.Hp) / 2).toBeCloseTo(share(stats.PlayerAtk + 40), 1);
});

test.each([
  ['a monster', 1001, 1],
  ['an elite, which are larger,', 1011, 2],
])('the flames on %s go out when it dies', (_, id, size) => {
  // Effects on the monsters of other tests end.
  battle.run(3);
  const monster = place({}, id);
  const effects = (): Effect[] => battle.game.layers.NodeFollow.getComponentsInChildren(Effect);
  const flames = (): number => effects().length;
  const fire = buff({ Type: 2, Status: 1, DmgCF: 1, Duration: 5000, PrefabUrl: 9201 });
  for (let times = 0; times < 2; times++) monster.buffs.addBuff([fire], 'shot');
  battle.run(0.1);
  expect(effects().map(({ node }) => node.scaleX)).toEqual([size]);
  monster.life.reduceHp({ harm: HP, isCrit: false });
  battle.run(0.1);
  expect(flames()).toBe(0);
  // So do those on one that is left behind.
  const next = place({}, id);
  next.buffs.addBuff([fire], 'shot');
  battle.run(0.1);
  expect(flames()).toBe(1);
  next.removeSelf();
  battle.step();
  expect(flames()).toBe(0);
});

test('a mark counts the hits of its skill, and fires another skill when it is full', () => {
  const { buffs, hits } = place();
  const fires = vi.spyOn(battle.manager.skills.timing, 'addSkillById').mockReturnValue(undefined);
  buffs.addBuff([buff({ Type: 3, CoreBulletId: 77 })], 'shot');
  const hit = (...skills: number[]): void => {
    for (const id of skills) hits.beHurtMode(E_HurtMode.Once, { id, harm: 1 } as HitData);
  };
  hit(1001011, 5);
  expect(fires).not.toHaveBeenCalled();
  hit(1001011);
  expect(fires.mock.calls.map(([id]) => id)).toEqual([77]);
  // The next mark needs as many hits.
  hit(1001011, 1001011);
  expect(fires).toHaveBeenCalledOnce();
  battle.run(1.1);
  hit(1001011, 1001011, 1001011);
  expect(fires).toHaveBeenCalledOnce();
});

test.each([
  ['fires a skill back', 10_000, 1],
  ['may stay quiet', 0, 0],
])('a monster with charge that is hit %s', (_, Rate, times) => {
  const monster = place();
  const answers = vi.spyOn(battle.manager.skills.timing, 'answer').mockImplementation(() => {});
  const hit = (): void => monster.life.reduceHp({ harm: 1, isCrit: false });
  monster.buffs.addBuff([buff({ Type: 7, CoreBulletId: 3002011, CoreBaseId: 30001, Rate })], 'shot');
  hit();
  expect(answers.mock.calls.map(([{ Id }]) => Id)).toEqual(Array(times).fill(3002011));
  battle.run(1.1);
  hit();
  expect(answers).toHaveBeenCalledTimes(times);
});

test('with the bonus for it, a monster that dies with a certain buff fires a skill', () => {
  const { timing, triggers } = battle.manager.skills;
  const fires = vi.spyOn(timing, 'addSkillById').mockReturnValue(undefined);
  triggers.BuffTimingTypeData.push({
    SkillId: 0,
    BuffId: [5],
    TimingType: E_TimingType.Dying,
    BulletId: 77,
    Count: 1,
    Rate: 10_000,
  } as never);
  const fired = [5, 6].map((Id) => {
    const monster = place();
    monster.buffs.addBuff([buff({ Id, Type: 6 })], 'shot');
    fires.mockClear();
    monster.life.reduceHp({ harm: HP, isCrit: false, harmFrom: 1001011 });
    battle.run(0.1);
    return fires.mock.calls.map(([id]) => id);
  });
  expect(fired).toEqual([[77], []]);
  triggers.BuffTimingTypeData.pop();
});

test('lasting damage comes at even intervals, and each time counts as a hit', () => {
  const monster = place();
  const tick = vi.fn();
  const hit = { id: 1001011, uuid: 'shot', harm: 10, interval: 400, duration: 1000 } as HitData;
  monster.hits.beHurtMode(E_HurtMode.Interval, hit, tick);
  const lost = [0.1, 0.35, 1, 1].map((seconds) => {
    battle.run(seconds);
    return [HP - monster.Hp, tick.mock.calls.length];
  });
  expect(lost).toEqual([
    [10, 1],
    [20, 2],
    [30, 3],
    [30, 3],
  ]);
});

test.each([
  ['lasts longer', 1001011, [10, 40]],
  ['hurts twice, for some skills,', E_Skill.FrostRing, [20, 40]],
])('lasting damage that is given again %s', (_, id, lost) => {
  const monster = place();
  const hit = { id, uuid: 'shot', harm: 10, interval: 500, duration: 1000 } as HitData;
  for (let times = 0; times < 2; times++) monster.hits.beHurtMode(E_HurtMode.Interval, hit);
  const seen = [0.1, 3].map((seconds) => {
    battle.run(seconds);
    return HP - monster.Hp;
  });
  expect(seen).toEqual(lost);
});

test('fire that is renewed does not burn hotter', () => {
  const monster = place();
  const fire = buff({ Type: 2, Status: 2, DmgCF: 100, Duration: 5000 });
  for (let times = 0; times < 3; times++) {
    monster.buffs.addBuff([fire], 'shot');
    battle.run(0.25);
  }
  const { Hp } = monster;
  battle.run(2);
  expect(Hp - monster.Hp).toBe((4 * HP) / 100);
});

test('of two equal buffs the longer one continues', () => {
  for (const [second, left] of [
    [500, 1600],
    [5000, 4900],
  ] as const) {
    const { buffs } = place();
    buffs.addBuff([buff({ Type: 6, Duration: 2000 })], 'a');
    battle.run(0.3);
    buffs.addBuff([buff({ Type: 6, Status: 2, Duration: second })], 'b');
    battle.run(0.2);
    const { Duration = 0, Time = 0 } = buffs.BuffData.get(1) ?? {};
    expect(Math.abs(Duration - Time - left)).toBeLessThan(150);
  }
});

test('damage by core is rounded down, and casts of secondary skills do not count', () => {
  const skills: Record<number, object> = { 1001011: { CoreBaseId: 10001 } };
  const harm = new HarmStatistics({ records: { getMySkill: (id: number) => skills[id] }, manager: { game: { GameTime: 0 } } } as never);
  for (const id of [1001011, 77, undefined]) harm.recordHarm(id, 1234.567);
  for (const id of [1001011, 1001011, 77]) harm.recordSkillTimes(10001, id);
  harm.recoreSkillLearnTime(10001);
  const { CD = 0, Duration = 0 } = Cfg.get('CoreBullet', 1001011) ?? {};
  const secHarm = Math.floor(((1234.56 * 1000) / 2 / (CD + Duration)) * 100) / 100;
  expect([...harm.getHarmType()]).toEqual([[10001, { allHarm: 1234.56, secHarm, times: 2, learnTime: 0.1 }]]);
});

test.each([
  ['a hit', E_HurtMode.Once],
  ['lasting damage', E_HurtMode.Interval],
])('an instant kill by %s counts as the hp that were left', (_, mode) => {
  const counted = vi.spyOn(battle.manager.skills.harm, 'recordHarm');
  place().hits.beHurtMode(mode, { id: 1001011, harm: 999_999, isSeckill: true } as HitData);
  battle.run(0.1);
  expect(counted.mock.calls).toEqual([[1001011, HP]]);
});

test('the hp bar of a fallen monster can serve another one at once', () => {
  // Bars of other tests disappear.
  battle.run(5);
  const [first, second] = [place(), add()];
  const bars = (): number => battle.game.layers.NodeFollow.getComponentsInChildren(HpBar).filter(({ node }) => node.active).length;
  first.life.reduceHp({ harm: HP, isCrit: false });
  second.life.reduceHp({ harm: 1, isCrit: false });
  expect(bars()).toBe(1);
  battle.run(1);
  expect([first.IsRemove, bars()]).toEqual([true, 1]);
});

test('a minor monster that dies is squashed and knocked away, and leaves a cloud', () => {
  // Effects of other tests end.
  battle.run(3);
  const clouds = (): number => battle.game.layers.NodeEffect.getComponentsInChildren(Effect).length;
  const before = clouds();
  const { node, life, NodeScale } = place();
  const { x, y } = node;
  const heard = vi.spyOn(soundMgr, 'playEffect');
  life.monDie();
  const isFlat = battle.run(0.2, () => (NodeScale?.scaleY ?? 1) < 0.6);
  battle.run(0.2);
  expect([isFlat, clouds() - before, heard.mock.calls.flat()]).toEqual([true, 1, [E_AudioKey.MONS_DIE]]);
  expect(Math.hypot(node.x - x, node.y - y)).toBeGreaterThan(100);
});

test('the skeleton of a monster follows the speed of the battle', () => {
  const { skeleton } = place({}, 1011);
  const { clock, pause } = battle.game;
  const steps = [() => clock.setSpeed2(3), () => pause.gamePause(), () => pause.gameResume(), () => clock.setSpeed2(1)];
  const paces = steps.map((act) => {
    act();
    battle.step();
    return skeleton?.timeScale;
  });
  expect(paces).toEqual([2, 0, 2, 1]);
});

test('monsters turn white when they die, and the fall of an elite is seen, heard, and shakes the field', () => {
  const heard = vi.spyOn(soundMgr, 'playEffect');
  const { MainCamera } = battle.game.layers;
  const felt = [1001, 1011].map((id) => {
    heard.mockClear();
    const { life, hits, skeleton } = place({}, id);
    life.monDie();
    const { isWhite } = hits;
    const isShaken = battle.run(0.1, () => MainCamera.y !== 0);
    return [isWhite, skeleton?.animation, isShaken, heard.mock.calls.some(([sound]) => sound === E_AudioKey.FEAT)];
  });
  expect(felt).toEqual([
    [true, undefined, false, false],
    [true, 'death', true, true],
  ]);
});

test('what an elite drops appears only after its fall', () => {
  const drops = vi.spyOn(battle.game.drops, 'createItem').mockImplementation(() => {});
  place({ Skill: [1401] }, 1011).life.monDie();
  const seen = [0.2, 0.3].map((seconds) => {
    battle.run(seconds);
    return drops.mock.calls.length > 0;
  });
  expect(seen).toEqual([false, true]);
});

test('some monsters leave an item by chance', () => {
  const drops = vi.spyOn(battle.game.drops, 'createItem').mockImplementation(() => {});
  const counts = [0, 10_000].map((chance) => {
    const { casts, life } = place({ Skill: [1301] });
    Object.assign(casts.skills[0] ?? {}, { chance });
    drops.mockClear();
    life.monDie();
    return drops.mock.calls.length;
  });
  expect(counts).toEqual([0, 1]);
});

test('a dying monster stops in the air during a pause', () => {
  const { node, life } = place();
  const { pause } = battle.game;
  life.monDie();
  battle.run(0.2);
  pause.gamePause();
  battle.step();
  const seen = (): unknown[] => [node.x, node.y, node.opacity];
  const before = seen();
  battle.run(1);
  expect(seen()).toEqual(before);
  pause.gameResume();
  battle.run(0.1);
  expect(seen()).not.toEqual(before);
  battle.run(0.5);
  expect(node.parentNode).toBeNull();
});

test('a blizzard is heard, and freezes only the monsters for which it is made', () => {
  const heard = vi.spyOn(soundMgr, 'playEffect');
  const frozen = (): number => battle.game.layers.NodeFollow.getChild('effect_9204')?.childNodes.length ?? 0;
  const hurt = [E_MonsterType.Minor, E_MonsterType.Elite].map((type) => {
    const monster = place();
    monster.buffs.addBuff([buff({ Id: 1011, Type: 2, DmgCF: 1000, DmgLimitType: [type], PrefabUrl: 9204 })], 'shot');
    battle.run(0.2);
    return [monster.Hp < HP, frozen()];
  });
  expect([hurt, heard.mock.calls.flat()]).toEqual([
    [
      [true, 1],
      [false, 0],
    ],
    [E_AudioKey.ICE_BLIZZARD, E_AudioKey.ICE_BLIZZARD],
  ]);
});

test.each([1001, 1011])('monster %i leaves its experience when it dies, and is gone soon', (id) => {
  const orbs = vi.spyOn(battle.game.drops, 'createExp');
  const monster = place({}, id);
  monster.setExp(5);
  monster.life.monDie();
  // The hero can pass it.
  expect(monster.boxCollider?.enabled).toBe(false);
  battle.run(1);
  expect([monster.IsRemove, orbs.mock.calls.map(([, exp]) => exp)]).toEqual([true, [5]]);
});

test('letters tell that a shield has held, which is seen and heard, or that the monster has dodged', () => {
  const heard = vi.spyOn(soundMgr, 'playEffect');
  const texts = (): string[] => battle.game.layers.NodeHarm.getComponentsInChildren(HarmNode).map(({ label }) => label.text);
  battle.run(1);
  const shielded = place({ Skill: [2301] });
  shielded.life.reduceHp({ harm: 10, isCrit: false });
  expect(texts()).toEqual([E_HurtLabelType.M]);
  expect([shielded.node.getComponentsInChildren(Effect).length, heard.mock.calls.flat()]).toEqual([1, [E_AudioKey.SHIELD]]);
  heard.mockRestore();
  // It holds twice.
  for (let hits = 0; hits < 2; hits++) shielded.life.reduceHp({ harm: 10, isCrit: false });
  expect(shielded.Hp).toBe(HP - 10);
  battle.run(1);
  place().defence.dodgeEffect();
  expect(texts()).toEqual([E_HurtLabelType.S]);
});

test('letters tell that a monster is immune, and a grey number that it resists', () => {
  battle.run(1);
  const fire = Cfg.allArr('ElementResistance').find(({ Type }) => Type === 2)?.Id ?? 0;
  const { life } = place({ ElementResistance: [[fire, 5000]], ElementImmune: [53] });
  const seen = [1, 2, 3].map((dmgType) => {
    life.reduceHp({ harm: 10, isCrit: false, dmgType });
    const [{ label }] = battle.game.layers.NodeHarm.getComponentsInChildren(HarmNode).slice(-1) as [HarmNode];
    battle.run(1);
    return [label.text, label.node.color.toString(16)];
  });
  expect(seen).toEqual([
    ['10', 'ffffff'],
    ['10', '898989'],
    [E_HurtLabelType.M, 'ffffff'],
  ]);
  expect(life.Hp).toBe(HP - 20);
});

test('minor monsters are darker in a crowd', () => {
  const monster = place();
  const colors = [10, 70, 100].map((count) => {
    Object.assign(battle.game.culling, { monsters: Array(count).fill(monster) });
    monster.poses.tint();
    return monster.cLoader.node.color.toString(16);
  });
  expect(colors).toEqual(['ffffff', 'e3e1f3', 'c7c2e6']);
});

test('a monster that is hit during a leap lands at its place, and can leap again', () => {
  const monster = place();
  for (let leaps = 0; leaps < 2; leaps++) {
    monster.shots.monsKick();
    battle.run(0.1);
    expect(monster.NodeScale?.y).toBeLessThan(0);
    monster.life.reduceHp({ harm: 1, isCrit: false }, 0);
    battle.run(0.5);
    expect(monster.NodeScale?.y).toBe(0);
  }
});

test.each([
  ['small', 1001],
  ['big', 1011],
])('%s monsters turn white and flat at a hit, but not all the time under constant fire', (_, id) => {
  const monster = place({}, id);
  const look = vi.spyOn(monster.skeleton ?? monster.cLoader, 'setMaterial');
  const seen: boolean[] = [];
  const flat: boolean[] = [];
  for (let hits = 0; hits < 20; hits++) {
    monster.life.reduceHp({ harm: 1, isCrit: false }, 0);
    seen.push(!!look.mock.lastCall?.[0]);
    flat.push((monster.NodeScale?.scaleY ?? 1) < 1);
    battle.run(0.1);
  }
  const share = (list: boolean[]): number => list.filter((is) => is).length / list.length;
  expect([seen[0], flat[0], share(seen) < 0.6, share(flat) < 0.6]).toEqual([true, true, true, true]);
  battle.run(0.5);
  expect([look.mock.lastCall?.[0], monster.NodeScale?.scaleY]).toEqual([null, 1]);
});

test('the effect of a hit is shown on the monster', () => {
  const effects = (): number => battle.game.layers.NodeHit.getComponentsInChildren(Effect).length;
  const before = effects();
  place().life.reduceHp({ harm: 1, isCrit: false }, 4001);
  expect(effects()).toBe(before + 1);
  battle.run(3);
  expect(effects()).toBe(0);
});

test('many hits at the same time do not make a sound each', () => {
  const { effects } = battle.manager;
  const sounds = vi.spyOn(soundMgr, 'playEffect').mockImplementation(() => {});
  battle.run(1, () => {
    for (let hits = 0; hits < 5; hits++) effects.playHitSound('hit');
    return false;
  });
  expect(Math.abs(sounds.mock.calls.length - 10)).toBeLessThan(3);
});

test.each([
  ['attacks again and again', 211, (casts: number) => casts > 1],
  ['calls its formation once', 1101, (casts: number) => casts === 1],
])('an elite %s', (_, skill, isRight) => {
  const monster = place({}, 1011);
  const casts = vi.spyOn(monster.shots, 'shootSkillType').mockImplementation(() => {});
  monster.casts.ShootBossSkillType(skill);
  battle.run(20);
  expect(casts.mock.calls.length).toSatisfy(isRight);
});

/** Attacks of monsters that are on the field. */
const attacks = (): number =>
  [battle.game.layers.NodeMap, battle.game.layers.NodeHammer].flatMap((layer) => layer.getComponentsInChildren(MonSkill)).length;

test('a stunned monster casts nothing', () => {
  const monster = place({}, 1011);
  battle.run(20, () => !attacks());
  monster.casts.ShootBossSkillType(211);
  monster.buffs.vertigoTime = 10;
  expect(battle.run(9, () => attacks() > 0)).toBe(false);
  expect(battle.run(9, () => attacks() > 0)).toBe(true);
});

test.each([
  ['above the screen', 401, 1000, 900],
  ['beyond its reach', 301, 650, 590],
])('a monster %s does not attack yet', (_, skill, far, near) => {
  const monster = place({}, 1011);
  battle.run(20, () => !attacks());
  const { x, y } = battle.manager.HeroNodeMapPos;
  monster.casts.ShootBossSkillType(skill);
  const isAttacked = [far, near].map((way) => {
    monster.node.setPosition(x, y + way);
    return battle.run(6, () => attacks() > 0);
  });
  expect(isAttacked).toEqual([false, true]);
});

test('monsters that come together do not all attack at once', () => {
  const moments = new Map<Slime, number>();
  const crowd = [place(), add(), add(), add()];
  for (const monster of crowd) {
    monster.casts.ShootBossSkillType(201);
    vi.spyOn(monster.shots, 'shootSkillType').mockImplementation(() => void moments.set(monster, battle.game.GameTime));
  }
  expect(battle.run(3, () => moments.size === crowd.length)).toBe(true);
  expect(new Set(moments.values()).size).toBeGreaterThan(1);
});

test.each([
  ['strips', 411],
  ['bullets', 1701],
])('at double speed %s come in half of the time', (_, skill) => {
  const { clock } = battle.game;
  const frames = ([1, 3] as const).map((speed) => {
    const monster = place({}, 1011);
    expect(battle.run(20, () => !attacks())).toBe(true);
    clock.setSpeed2(speed);
    monster.shots.shootSkillType(monster.casts.addMonsSkill(Cfg.get('MonsterSkill', skill)) as MonsterSkillRecord);
    monster.casts.reset();
    let passed = 0;
    battle.run(2, () => attacks() > 0 || !++passed);
    clock.setSpeed2(1);
    return passed;
  });
  expect(Math.abs((frames[0] ?? 0) - 2 * (frames[1] ?? 0))).toBeLessThan(3);
});

test('some monsters call others only when they are wounded', () => {
  const caller = place({ Skill: [1901] }, 1011);
  const called = (): boolean => battle.manager.monsters.SlimesArr.length > 1;
  expect(battle.run(6, called)).toBe(false);
  caller.life.reduceHp({ harm: HP / 2, isCrit: false });
  expect(battle.run(6, called)).toBe(true);
});

test('a called monster appears gradually, in a flash', () => {
  const { arrivals, layers } = battle.game;
  const flashes = (): number => layers.NodeFollow.getComponentsInChildren(Effect).length;
  const { x, y } = place().node;
  // Effects of other tests end.
  battle.run(3);
  expect(flashes()).toBe(0);
  battle.manager.pools.clearNodePool();
  arrivals.createMonster(1003, { x, y: y + 200 });
  const called = battle.manager.monsters.SlimesArr.at(-1);
  const before = called?.node.opacity;
  battle.step();
  expect([before, flashes()]).toEqual([0, 1]);
  battle.run(1);
  expect([called?.node.opacity, called?.cLoader.url]).toEqual([255, expect.stringMatching(/./)]);
});

test('monsters that are summoned twice do not stand on each other', () => {
  const caller = place({}, 1011);
  for (let times = 0; times < 2; times++) battle.manager.summons.summonMons(caller.node, [1, 2], [1001, 1001]);
  battle.run(0.5);
  const called = battle.manager.monsters.SlimesArr.filter(({ IsSummon }) => IsSummon);
  expect(new Set(called.map(({ node }) => `${node.x} ${node.y}`)).size).toBe(4);
});

test.each([
  ['a minor monster throws one venom', 1001, 1],
  ['an elite throws several', 1011, 3],
])('%s', (_, id, count) => {
  const monster = place({}, id);
  const { NodeMap } = battle.game.layers;
  const seen = new Set(NodeMap.getComponentsInChildren(MonSkill));
  const before = seen.size;
  const record = monster.casts.addMonsSkill(Cfg.get('MonsterSkill', 902)) as MonsterSkillRecord;
  monster.casts.reset();
  monster.shots.shootSkillType(record);
  battle.run(1.5, () => {
    for (const cast of NodeMap.getComponentsInChildren(MonSkill)) seen.add(cast);
    return false;
  });
  expect(seen.size - before).toBe(count);
});

test('a monster gets further skills at half of its hp, once', () => {
  const monster = place({ Skill: [2701] });
  const added = vi.spyOn(monster.casts, 'ShootBossSkillType');
  for (const harm of [10, HP / 2, 10]) monster.life.reduceHp({ harm, isCrit: false });
  const { skills } = valuesOf('LowBlood', Cfg.get('MonsterSkill', 2701) as MonsterSkillRow);
  expect(added.mock.calls.flat()).toEqual(skills);
});

test('a monster throws a healing bottle to a wounded one, and the bottle disappears', () => {
  const wounded = place();
  wounded.life.reduceHp({ harm: HP / 2, isCrit: false });
  const healer = add({}, 1011);
  wounded.node.x = 100;
  healer.node.x = 300;
  const holder = (): GameNode | null => battle.game.layers.NodeEffect.getChild('effect_2009');
  const bottles = (): number => holder()?.childNodes.length ?? 0;
  healer.shots.shootSkillType(healer.casts.addMonsSkill(Cfg.get('MonsterSkill', 101)) as MonsterSkillRecord);
  healer.casts.reset();
  battle.run(0.2);
  expect([bottles(), wounded.Hp]).toEqual([1, HP / 2]);
  // It flies in an arc between them.
  const [bottle] = holder()?.childNodes ?? [];
  const [from, to] = [healer.node, wounded.node];
  expect([bottle?.x, bottle?.y]).toEqual([expect.closeTo(220, -2), expect.toSatisfy((y) => y > Math.max(from.y, to.y) + 50)]);
  battle.run(0.4);
  const numbers = battle.game.layers.NodeHarm.getComponentsInChildren(HarmNode).map(({ label }) => label.text);
  expect([bottles(), wounded.Hp, numbers]).toEqual([0, 0.7 * HP, ['+200']]);
  expect(battle.game.layers.NodeFollow.getComponentsInChildren(Effect)).toHaveLength(1);
});

test('a wounded monster can throw the bottle to itself', () => {
  const monster = place({}, 1011);
  monster.life.reduceHp({ harm: HP / 2, isCrit: false });
  monster.shots.shootSkillType(monster.casts.addMonsSkill(Cfg.get('MonsterSkill', 2501)) as MonsterSkillRecord);
  monster.casts.reset();
  battle.run(0.7);
  expect(monster.Hp).toBe(HP / 2 + 0.015 * HP);
});

test('a healer looks for badly wounded monsters again and again', () => {
  const other = place();
  add({ Skill: [101] }, 1011);
  other.life.reduceHp({ harm: HP / 10, isCrit: false });
  battle.run(7);
  expect(other.Hp).toBe(0.9 * HP);
  other.life.reduceHp({ harm: 0.4 * HP, isCrit: false });
  expect(battle.run(5, () => other.Hp > HP / 2)).toBe(true);
  // The next bottle takes some time.
  const { Hp } = other;
  battle.run(2);
  expect(other.Hp).toBe(Hp);
});

test('monsters that the hero has passed are healed only if no other is wounded', () => {
  const { monsters, HeroNodeMapPos } = battle.manager;
  const [passed, ahead] = [place(), add()];
  passed.node.y = HeroNodeMapPos.y - 100;
  ahead.node.y = HeroNodeMapPos.y + 300;
  const healed = [passed, ahead].map((monster) => {
    monster.life.reduceHp({ harm: HP / 2, isCrit: false });
    return monsters.getHurtMonster(10_000, 2).map((one) => one === monster);
  });
  expect(healed).toEqual([[true], [true]]);
});

test('a monster can heal itself at regular intervals', () => {
  const monster = place({ Skill: [2201] });
  const effects = vi.spyOn(battle.manager.effects, 'playMcOrSpine');
  monster.life.reduceHp({ harm: HP / 2, isCrit: false });
  const seen = [2.5, 1, 3].map((seconds) => {
    battle.run(seconds);
    return monster.Hp;
  });
  expect(seen).toEqual([500, 505, 510]);
  expect(effects.mock.calls.filter(([id]) => id === E_EffectId.GetHp)).toHaveLength(2);
});

test.each<[where: string, pattern: number, headings: (aimAt: (x: number) => number) => number[]]>([
  ['to where the hero stood at first', 4, (aimAt) => [aimAt(0), aimAt(0)]],
  ['to where the hero stands', 6, (aimAt) => [aimAt(0), aimAt(300)]],
  ['straight down', 5, () => [-90, -90]],
  ['in turning directions', 12, () => [-90 - 44, -90 - 22]],
])('bullets fly %s', (_, pattern, headings) => {
  const { game, manager } = battle;
  const hero = game.HeroObj as Hero;
  hero.node.x = 0;
  hero.life.HeroInvincible(1000);
  const monster = place();
  monster.node.setPosition(-200, manager.HeroNodeMapPos.y + 400);
  const bullets = (): MonSkill[] => game.layers.NodeHammer.getComponentsInChildren(MonSkill);
  shootDanmoku(monster, { pattern } as MonsterSkillRecord<'Danmoku'>);
  const old: MonSkill[] = [];
  const seen = [1, 2].map(() => {
    battle.run(2, () => bullets().some((one) => !old.includes(one)));
    const wave = bullets().filter((one) => !old.includes(one));
    old.push(...wave);
    hero.node.x = 300;
    // The picture is larger than the part that hurts.
    for (const { img, circleCollider, node } of wave) {
      expect(Math.hypot(node.x - monster.node.x, node.y - monster.node.y)).toBeLessThan(20);
      const share = (2 * (circleCollider?.radius ?? 0)) / (img?.node.width ?? 0);
      expect([(img as CLoader).url !== '', share > 0.25, share < 0.5]).toEqual([true, true, true]);
    }
    return wave.reduce((sum, { moveFoward }) => sum + moveFoward, 0) / wave.length;
  });
  expect(seen).toEqual(headings((x) => bearing(x + 200, -400)).map((heading) => expect.closeTo(heading)));
  expect(battle.run(30, () => !bullets().length)).toBe(true);
});

test('an elite raises its arms before it shoots bullets, and lowers them again', () => {
  const elite = place({}, 1011);
  battle.run(0.2);
  shootDanmoku(elite, { pattern: 4 } as MonsterSkillRecord<'Danmoku'>);
  expect(elite.skeleton?.animation).toBe('skill1');
  expect(battle.run(3, () => elite.skeleton?.animation === 'idle')).toBe(true);
});

test('a monster heals itself at the hit that makes it weak, but not after a deadly one', () => {
  const hurt = (harm: number): Slime => {
    const monster = place({ Skill: [2203] });
    monster.life.reduceHp({ harm, isCrit: false });
    return monster;
  };
  expect(hurt(100).Hp).toBe(900);
  const weak = hurt(800);
  expect(weak.Hp).toBe(500);
  weak.life.reduceHp({ harm: 400, isCrit: false });
  expect(weak.Hp).toBe(100);
  expect(hurt(HP).IsDie).toBe(true);
});

test.each([
  ['balls of an elite fall ahead of it, in different columns', 211, (x: number, elite: Slime) => Math.abs(x) <= elite.node.width / 2],
  ['ice of an elite comes down in columns over the whole field', 611, (x: number) => [-200, 0, 200].includes(Math.round(x))],
  ['lightning strikes the hero once, or well beside him', 311, (x: number) => x === 250 || Math.abs(x - 250) > 150],
])('%s', (_, skill, isRight) => {
  const { layers, HeroObj } = battle.game;
  const elite = place({}, 1011);
  elite.node.x = 0;
  (HeroObj as Hero).node.x = 250;
  const record = elite.casts.addMonsSkill(Cfg.get('MonsterSkill', skill)) as MonsterSkillRecord;
  // Shots of other tests come to their end.
  battle.run(3);
  const places = new Map<MonSkill, number>();
  for (let i = 0; i < 6; i++) {
    elite.shots.shootSkillType(record);
    battle.run(0.6);
    for (const shot of layers.NodeMap.getComponentsInChildren(MonSkill)) if (!places.has(shot)) places.set(shot, shot.node.x);
  }
  const xs = [...places.values()];
  expect(xs.filter((x) => !isRight(x, elite))).toEqual([]);
  expect(new Set(xs).size).toBeGreaterThan(1);
});
