import { expect, test, vi } from 'vitest';
import { type GameNode, type Point, Sprite } from '../../../engine';
import { Cfg, soundMgr } from '../../../framework';
import type { MonsterSkillRecord } from '../../contracts';
import { E_MonsActionType, SkillType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import { Effect } from '../../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import type { Rows } from '../../offline.fixture';
import { pictureOf } from '../../prefabs/pictures';
import { shootDanmoku } from '../../role/monster/Danmaku';
import type { Slime } from '../../role/monster/Slime';
import { MonSkill } from './MonSkill';

/** The stump stands still. */
const [MINOR, STUMP, ELITE] = [1001, 1003, 1011];

/** A battle without monsters and scrolling, in which the hero has no skills. */
async function emptyField(rows: Rows = {}): Promise<HeadlessBattle> {
  const battle = await headlessBattle({ rows: { ...rows, Area: [1, 2, 3, 4, 5, 6].map((Area) => ({ Id: Area, Stage: 1, Area })) } });
  battle.run(10, () => battle.game.HeroLine === 2);
  battle.manager.skills.records.MySkillArr.length = 0;
  battle.game.speed.stopBgMove();
  return battle;
}

/** Creates a monster above the hero, with this skill only. */
function place({ game, manager }: HeadlessBattle, id: number, skill: number, height = 300): Slime {
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(id, { x, y: y + height });
  const monster = manager.monsters.SlimesArr.at(-1) as Slime;
  monster.casts.reset();
  monster.casts.ShootBossSkillType(skill);
  return monster;
}

const casts = ({ game }: HeadlessBattle): MonSkill[] =>
  [game.layers.NodeMap, game.layers.NodeHammer].flatMap((layer) => layer.childNodes.flatMap((node) => node.getComponent(MonSkill) ?? []));

/** Attacks with a warning. `warned`: least seconds from the first sign to the damage. */
const strikes: [name: string, skill: number, monster: number, warned: number][] = [
  ['a ball falls down its lane', 201, MINOR, 1],
  ['balls of an elite', 211, ELITE, 1],
  ['lightning on the hero', 301, MINOR, 0.9],
  ['lightning of an elite', 311, ELITE, 0.9],
  ['a strip on the ground', 401, MINOR, 0.8],
  ['ice that is thrown', 601, MINOR, 1],
  ['ice on the ground', 611, ELITE, 1],
  ['a shot that is aimed', 801, MINOR, 1],
  ['a kick', 9070, MINOR, 0.6],
  ['a stone', 1601, ELITE, 0.9],
  ['bullets', 1701, ELITE, 0],
];

test('every attack of a monster shows a warning, does the expected damage, and leaves nothing on the field', async () => {
  const battle = await emptyField();
  const { life } = battle.game.HeroObj as NonNullable<typeof battle.game.HeroObj>;
  battle.run(1);
  for (const [name, skill, id, warned] of strikes) {
    life.HeroFullHp();
    const monster = place(battle, id, skill);
    expect(
      battle.run(6, () => casts(battle).length > 0),
      name,
    ).toBe(true);
    const { HeroNodeMapPos } = battle.manager;
    let seconds = 0;
    while (life.RealHp === life.RealHpAll && seconds < 12) {
      // The hero walks into attacks that do not come to him.
      const [cast] = casts(battle);
      if (cast && battle.game.HeroObj) battle.game.HeroObj.node.x = cast.node.x;
      battle.step();
      seconds += 1 / 60;
    }
    const share = (Cfg.get('MonsterSkill', skill)?.CF1 ?? 0) / 10_000;
    // Two marks may overlap, so that both hit.
    const hits = (life.RealHpAll - life.RealHp) / (monster.Atk * share);
    expect([1, 2], name).toContain(Math.round(1000 * hits) / 1000);
    expect(seconds, name).toBeGreaterThan(warned);
    monster.life.monDie();
    battle.run(12);
    expect(casts(battle), name).toEqual([]);
    expect(HeroNodeMapPos.y).toBe(battle.manager.HeroNodeMapPos.y);
  }
  expect(GameConfig.instance.IsHeroDie).toBe(false);
});

test('the bullets of every pattern leave the field', async () => {
  const battle = await emptyField();
  battle.game.HeroObj?.life.HeroInvincible(1000);
  const monster = place(battle, STUMP, 0);
  const stuck = Cfg.allArr('Danmaku').filter(({ Id }) => {
    shootDanmoku(monster, { pattern: Id } as MonsterSkillRecord<'Danmoku'>);
    return !battle.run(5, () => casts(battle).length > 0) || !battle.run(60, () => !casts(battle).length);
  });
  expect(stuck).toEqual([]);
});

const bullet = { WaveCount: [1], BulletCount: [1], BulletSpeed: [200], IsAiming: 2, MoveMode: 1, Size: [40], Effect: 67 };
/** How a bullet flies, and how far it comes aside on its way down. The hero runs from 100 to −150 meanwhile. */
const paths: [name: string, pattern: object, x: number][] = [
  ['straight', {}, 0],
  ['in a turn', { CF1: [20] }, 86],
  ['towards the hero when he is near', { IsAiming: 1, BulletLockConfig: [60, 250] }, 76],
  ['down, and towards the hero when he is near', { BulletLockConfig: [60, 250] }, -34],
  ['aslant, and towards the hero when he is near', { InitialAngleOffset: [-45], BulletLockConfig: [200, 250] }, -125],
  ['to where the hero was', { IsAiming: 1 }, 100],
  ['with a constant pull to one side', { IsAiming: 1, MoveMode: 5, CF1: [70] }, 216],
  ['in an arc to where the hero is', { MoveMode: 2 }, -93],
  ['in an arc to where the hero was', { MoveMode: 3 }, 96],
  ['in waves', { IsAiming: 1, MoveMode: 4 }, 62],
];

test('bullets fly as their pattern says', async () => {
  const battle = await emptyField({ Danmaku: paths.map(([, pattern], i) => ({ ...bullet, ...pattern, Id: i + 1 })) });
  const { life, node } = battle.game.HeroObj as NonNullable<typeof battle.game.HeroObj>;
  life.HeroInvincible(1000);
  const { y } = battle.manager.HeroNodeMapPos;
  for (const [i, [name, , x]] of paths.entries()) {
    node.x = 100;
    const monster = place(battle, STUMP, 0);
    monster.node.x = 0;
    // Each bullet is the one before, used again.
    shootDanmoku(monster, { type: SkillType.Danmoku, pattern: i + 1 } as MonsterSkillRecord<'Danmoku'>);
    battle.run(1, () => casts(battle).length > 0);
    battle.step();
    node.x = -150;
    let aside = 0;
    battle.run(5, () => {
      const [shot] = casts(battle);
      aside = shot?.node.x ?? aside;
      return !shot || shot.node.y < y;
    });
    expect(aside, name).toBeCloseTo(x, -1);
    monster.life.monDie();
    expect(
      battle.run(10, () => !casts(battle).length),
      name,
    ).toBe(true);
  }
});

test.each([
  ['a small monster', 201, STUMP, 'foe_ball', 30, 90],
  ['a small monster that throws ice', 601, STUMP, 'foe_ice', 30, 90],
  ['an elite', 211, ELITE, 'foe_ball', 80, 330],
] as const)('the balls of %s hurt only who stands in their way', async (_, skill, id, picture, near, far) => {
  const battle = await emptyField();
  const { life, node } = battle.game.HeroObj as NonNullable<typeof battle.game.HeroObj>;
  battle.run(1);
  const monster = place(battle, id, skill);
  battle.run(6, () => casts(battle).length > 0);
  const [{ img, imgWarn, scale, BoxCollider }] = casts(battle) as [MonSkill];
  // The lane is a little wider than what hurts.
  const room = (imgWarn?.width ?? 0) * scale.scaleX - BoxCollider.size.width;
  expect([room > 0, room < 25]).toEqual([true, true]);
  expect([img?.spriteFrame, img?.node.active]).toEqual([pictureOf(picture), false]);
  expect(img?.node.width).toBe(img?.node.height);
  // It hangs down from the monster.
  expect([imgWarn?.getComponent(Sprite)?.spriteFrame, imgWarn?.anchorY]).toEqual([pictureOf('warn_lane'), 1]);
  node.x = monster.node.x + far;
  // Then the ball is seen instead of its lane.
  const isShot = (): boolean => img?.node.active === true && !casts(battle)[0]?.imgWarn?.active;
  expect(battle.run(3, isShot)).toBe(true);
  battle.run(3);
  expect(life.RealHp).toBe(life.RealHpAll);
  const isHit = battle.run(8, () => {
    const balls = casts(battle).map((cast) => cast.node.x);
    if (balls.length) node.x = Math.max(...balls) + near;
    return life.RealHp < life.RealHpAll;
  });
  // Sparks fly from the hero at a hit by fire.
  expect([isHit, node.getComponentsInChildren(Effect).length]).toEqual([true, skill === 601 ? 0 : 1]);
});

test.each([
  ['a ball blinks', 201, [255, 0, 255, 0, 255]],
  ['a strip stays', 401, [255]],
])('the lane of %s, and moves with its monster', async (_, skill, blinks) => {
  const battle = await emptyField();
  const { node } = place(battle, MINOR, skill);
  battle.run(6, () => casts(battle).length > 0);
  node.x += 50;
  battle.step();
  const [lane] = casts(battle) as [MonSkill];
  expect(lane.node.x).toBeCloseTo(node.x);
  const seen: (number | undefined)[] = [];
  battle.run(0.95, () => {
    if (lane.imgWarn?.opacity !== seen.at(-1)) seen.push(lane.imgWarn?.opacity);
    return false;
  });
  expect(seen).toEqual(blinks);
});

test.each([1, 3] as const)('at speed %i a thrown stone lands on its mark when that is full, and disappears', async (speed) => {
  const battle = await emptyField();
  const { clock, layers, HeroObj, pause } = battle.game;
  HeroObj?.life.HeroInvincible(1000);
  battle.run(1);
  clock.setSpeed2(speed);
  const monster = place(battle, ELITE, 1601, 500);
  battle.run(6, () => casts(battle).length > 0);
  const [{ node: mark }] = casts(battle) as [MonSkill];
  const { x, y } = mark;
  const [stone] = layers.NodeHammer.getComponentsInChildren(Effect) as [Effect];
  battle.run(0.2);
  pause.gamePause();
  battle.step();
  const high = stone.node.y;
  battle.run(1);
  expect(stone.node.y).toBe(high);
  pause.gameResume();
  const way: Point[] = [];
  battle.run(5, () => {
    if (casts(battle).length) way.push({ x: stone.node.x, y: stone.node.y });
    return !casts(battle).length;
  });
  const dust = layers.NodeHammer.getComponentsInChildren(Effect).find(({ effCfg }) => effCfg?.Id === 99);
  expect(dust && Math.hypot(dust.node.x - x, dust.node.y - y)).toBeLessThan(1);
  // The next battle would begin with the same speed.
  clock.setSpeed2(1);
  const { x: endX = 0, y: endY = 0 } = way.at(-1) ?? {};
  expect(Math.hypot(endX - x, endY - y)).toBeLessThan(60);
  expect(Math.max(...way.map((place) => place.y))).toBeGreaterThan(monster.node.y + 150);
  monster.life.monDie();
  battle.run(2);
  expect(layers.NodeHammer.getComponentsInChildren(Effect)).toEqual([]);
});

test('an aimed shot hits a hero who stands aside', async () => {
  const battle = await emptyField();
  const { life, node } = battle.game.HeroObj as NonNullable<typeof battle.game.HeroObj>;
  battle.run(1);
  const monster = place(battle, MINOR, 801);
  monster.node.x = -150;
  node.x = 150;
  expect(battle.run(6, () => casts(battle).length > 0)).toBe(true);
  // Its lane leads to him, aslant.
  const [lane] = casts(battle) as [MonSkill];
  expect(Math.abs(lane.node.angle - 45)).toBeLessThan(15);
  const heard = vi.spyOn(soundMgr, 'playEffect');
  expect(battle.run(8, () => life.RealHp < life.RealHpAll)).toBe(true);
  expect(heard).toHaveBeenCalledWith(lane.Config.hitSound);
  heard.mockRestore();
});

test('summoned monsters shoot without a warning', async () => {
  const battle = await emptyField();
  const { life, node } = battle.game.HeroObj as NonNullable<typeof battle.game.HeroObj>;
  battle.run(1);
  const monster = place(battle, STUMP, 201);
  monster.IsSummon = true;
  battle.run(6, () => casts(battle).length > 0);
  node.x = monster.node.x;
  let seconds = 0;
  battle.run(5, () => {
    seconds += 1 / 60;
    return life.RealHp < life.RealHpAll;
  });
  expect(life.RealHp).toBeLessThan(life.RealHpAll);
  // The warning alone would last a second.
  expect(seconds).toBeLessThan(0.9);
});

test('who leaves the marked ground in time is not hurt', async () => {
  const battle = await emptyField();
  const { life, node } = battle.game.HeroObj as NonNullable<typeof battle.game.HeroObj>;
  battle.run(1);
  const leaping = new Set<string>();
  const casting = new Set<string>();
  const widths: number[] = [];
  let effects = 0;
  // The ice on the ground comes down in several places, and bullets have no mark.
  for (const [name, skill, id] of strikes.filter(([, skill]) => skill !== 611 && skill !== 1701)) {
    node.x = 0;
    life.HeroFullHp();
    const monster = place(battle, id, skill);
    battle.run(6, () => casts(battle).length > 0);
    node.x = 300;
    widths.push(Math.round(casts(battle)[0]?.area.width ?? 0));
    battle.run(0.3);
    // Nothing hides the mark.
    expect(battle.game.layers.PetPos.opacity, name).toBeLessThan(150);
    battle.run(5, () => {
      if ((monster.NodeScale?.y ?? 0) < 0) leaping.add(name);
      if (monster.skeleton?.animation === E_MonsActionType.Skill1) casting.add(name);
      effects = Math.max(effects, battle.game.layers.NodeBossSkillFollow.getComponentsInChildren(Effect).length);
      return !casts(battle).length;
    });
    expect(life.RealHp, name).toBe(life.RealHpAll);
    monster.life.monDie();
    battle.run(12);
  }
  // Marks do not come back as bullets.
  shootDanmoku(place(battle, STUMP, 0), { pattern: 1 } as MonsterSkillRecord<'Danmoku'>);
  battle.run(2, () => casts(battle).length > 0);
  expect(casts(battle)[0]?.circleCollider).toBeTruthy();
  expect([...leaping]).toEqual(['a kick']);
  // Those of elites are larger.
  expect(widths).toEqual([75, 120, 126, 162, 108, 60, 75, 108, 144]);
  expect([...casting]).toEqual(['balls of an elite', 'lightning of an elite', 'a stone']);
  // Along a strip there are several.
  expect(effects).toBeLessThan(10);
});

test.each([
  ['the ground that an elite freezes', 611, 'frozen'],
  ['a web that has fallen', 3001, 'web'],
] as const)('%s is seen', async (_, skill, picture) => {
  const battle = await emptyField();
  const { skeleton } = place(battle, ELITE, skill);
  const poses = new Set<string | undefined>();
  const isSeen = (node: GameNode | null | undefined): boolean =>
    node?.active === true && node.opacity === 255 && node.getComponent(Sprite)?.spriteFrame === pictureOf(picture);
  const isThere = (): boolean => {
    poses.add(skeleton?.animation);
    return casts(battle).some(({ img, imgWarn }) => isSeen(img?.node) || isSeen(imgWarn));
  };
  expect(battle.run(12, isThere)).toBe(true);
  expect(poses).toContain(E_MonsActionType.Skill1);
  // Nothing covers the web.
  const web = casts(battle).find(({ img }) => isSeen(img?.node));
  expect(web?.imgWarn?.active ?? false).toBe(false);
});

test('an elite marks the ground before it freezes, and ice bursts there', async () => {
  const battle = await emptyField();
  const { skeleton } = place(battle, ELITE, 611);
  expect(battle.run(6, () => casts(battle).length > 0)).toBe(true);
  const [{ img }] = casts(battle) as [MonSkill];
  expect([img?.node.active, img?.spriteFrame]).toEqual([true, pictureOf('warn_ring')]);
  const bursts = (): Effect[] => battle.game.layers.NodeBossSkillFollow.getComponentsInChildren(Effect);
  expect(battle.run(3, () => bursts().length > 0)).toBe(true);
  expect(skeleton?.animation).toBe(E_MonsActionType.Skill1);
});

test('the strike on a strip is seen all along it', async () => {
  const battle = await emptyField();
  place(battle, STUMP, 401);
  let strip = { y: 0, height: 0 };
  const seen = new Set<number>();
  battle.run(10, () => {
    const [cast] = casts(battle);
    if (cast) strip = cast.area;
    for (const { node } of battle.game.layers.NodeBossSkillFollow.getComponentsInChildren(Effect))
      seen.add((node.y - strip.y) / strip.height);
    return seen.size > 0;
  });
  expect(seen.size).toBeGreaterThan(1);
  expect(Math.min(...seen) + Math.max(...seen)).toBeCloseTo(0);
  expect(Math.max(...seen)).toBeLessThan(0.5);
});

test('a strip disappears with its monster, and does no damage then', async () => {
  const battle = await emptyField();
  const { life } = battle.game.HeroObj as NonNullable<typeof battle.game.HeroObj>;
  battle.run(1);
  for (const skill of [401, 9070]) {
    const monster = place(battle, STUMP, skill);
    const isFull = (): boolean => casts(battle)[0]?.imgWarn?.scaleY === 1;
    battle.run(6, () => casts(battle).length > 0);
    expect(isFull(), `${skill}`).toBe(false);
    expect(battle.run(6, isFull), `${skill}`).toBe(true);
    monster.life.monDie();
    battle.run(1);
    expect([life.RealHp, casts(battle).length], `${skill}`).toEqual([life.RealHpAll, 0]);
  }
});

test('a pause stops warnings, shots and later waves', async () => {
  const battle = await emptyField();
  const { game } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  battle.run(1);
  for (const skill of [211, 1601, 1701]) place(battle, ELITE, skill);
  // By then some attacks of each kind are on the field.
  battle.run(3);
  const look = (): unknown[] => casts(battle).map(({ node, imgWarn }) => [node.x, node.y, imgWarn?.opacity, imgWarn?.scaleX]);
  game.pause.gamePause();
  battle.step();
  const before = look();
  expect(before.length).toBeGreaterThan(5);
  battle.run(2);
  expect(look()).toEqual(before);
  game.pause.gameResume();
  battle.run(0.5);
  expect(look()).not.toEqual(before);
});

test('a monster that dies beside the hero does not split onto him', async () => {
  const battle = await emptyField();
  const { HeroNodeMapPos, monsters } = battle.manager;
  for (let i = 0; i < 5; i++) {
    const monster = place(battle, MINOR, 2801, 60);
    monster.node.x += 120;
    monster.life.monDie();
  }
  battle.run(1);
  const heights = monsters.SlimesArr.filter(({ IsDie }) => !IsDie).map(({ node }) => node.y - HeroNodeMapPos.y);
  expect(heights).not.toEqual([]);
  expect(Math.min(...heights)).toBeGreaterThan(200);
});

type Told = (monster: Slime, battle: HeadlessBattle) => () => boolean;

const hit = (monster: Slime, share: number): void => monster.life.reduceHp({ harm: monster.MaxHp * share, isCrit: false, dmgType: 2 });
const comes: Told = ({ node }) => {
  const { x, y } = node;
  return () => Math.hypot(node.x - x, node.y - y) > 60;
};
const movesWhenHit: Told = (monster, battle) => {
  const isElsewhere = comes(monster, battle);
  hit(monster, 0.5);
  return isElsewhere;
};
const callsOthers: Told = (monster, { manager }) => {
  hit(monster, 0.5);
  return () => manager.monsters.SlimesArr.length > 2;
};
const callsOthersAbove: Told = (monster, { manager }) => {
  hit(monster, 0.5);
  return () => manager.monsters.SlimesArr.length > 2 && manager.monsters.SlimesArr.every(({ node }) => node.y >= monster.node.y - 10);
};
const heals: Told = (monster) => {
  hit(monster, 0.8);
  const { Hp } = monster;
  return () => monster.Hp > Hp;
};
const hitsHeal: Told = (monster) => {
  hit(monster, 0.5);
  return () => {
    const { Hp } = monster;
    hit(monster, 0.001);
    return monster.Hp > Hp;
  };
};
const weaknessHeals: Told = (monster) => {
  hit(monster, 0.8);
  return () => monster.Hp > 0.3 * monster.MaxHp;
};
const splits: Told = (monster, { manager }) => {
  monster.life.monDie();
  return () => manager.monsters.SlimesArr.filter(({ IsDie }) => !IsDie).length === 2;
};
const drops: Told = (monster, { manager }) => {
  const before = manager.MapNodeArr.length;
  monster.life.monDie();
  return () => manager.MapNodeArr.length > before;
};

/** Other skills of monsters. `told` returns a function that is true once the skill has had its effect. */
const others: [name: string, skill: number, monster: number, told: Told][] = [
  [
    "webs slow the hero's skills down",
    3001,
    ELITE,
    (_, battle) => () => {
      const [cast] = casts(battle);
      if (cast && battle.game.HeroObj) battle.game.HeroObj.node.x = cast.node.x;
      return GameData.I.skillCdRate === 1.5;
    },
  ],
  ['a formation is summoned', 1101, ELITE, callsOthers],
  ['monsters are summoned by their look', 1901, ELITE, callsOthersAbove],
  ['monsters are summoned by their id', 2601, ELITE, callsOthersAbove],
  ['the monster heals itself', 2501, ELITE, heals],
  ['the monster heals at intervals', 2201, ELITE, heals],
  ['the monster heals once at low hp', 2203, MINOR, weaknessHeals],
  [
    'the monster heals others',
    101,
    MINOR,
    (_, battle) => {
      const other = place(battle, ELITE, 0, 400);
      battle.run(1);
      return heals(other, battle);
    },
  ],
  [
    'the monster heals when it hurts the hero',
    2202,
    ELITE,
    (monster, battle) => {
      const isHealed = heals(monster, battle);
      battle.game.HeroObj?.life.reduceHp(1, monster);
      return isHealed;
    },
  ],
  ['fire heals the monster', 2901, MINOR, hitsHeal],
  [
    'a shield absorbs two hits',
    2301,
    MINOR,
    (monster) => {
      const left = [0, 0, 0].map(() => {
        hit(monster, 0.2);
        return monster.MonsHpRate;
      });
      return () => left[1] === 1 && left[2] !== 1;
    },
  ],
  [
    'the monster dodges some hits',
    2402,
    MINOR,
    ({ defence }) =>
      () =>
        defence.dodgeJudge(),
  ],
  [
    'the monster gets new skills at low hp',
    2701,
    MINOR,
    (monster) => {
      const isOld = monster.moves.readyJump;
      hit(monster, 0.6);
      return () => !isOld && monster.moves.readyJump;
    },
  ],
  ['the monster teleports others', 501, ELITE, (_, battle) => comes(place(battle, MINOR, 0, 400), battle)],
  ['the monster teleports after hits', 1201, ELITE, movesWhenHit],
  ['the monster sprints after a hit', 2101, ELITE, movesWhenHit],
  ['the monster jumps at the hero', 3101, MINOR, comes],
  ['the monster patrols', 3301, MINOR, comes],
  ['the monster moves in a loop', 3201, MINOR, comes],
  ['the monster wanders', 2001, MINOR, comes],
  ['the monster follows the hero', 1501, MINOR, comes],
  ['the monster splits into others, named by their look', 1801, MINOR, splits],
  ['the monster splits into others, named by their id', 2801, MINOR, splits],
  [
    'the monster sometimes drops something',
    1302,
    MINOR,
    (monster, battle) => {
      const isThere = drops(monster, battle);
      for (let i = 0; i < 20; i++) place(battle, MINOR, 1302).life.monDie();
      return isThere;
    },
  ],
  ['the monster always drops something', 1402, MINOR, drops],
];

test('all other skills of monsters take effect, and end with the monster', async () => {
  const battle = await emptyField();
  const { game, manager } = battle;
  battle.run(1);
  for (const [name, skill, id, told] of others) {
    game.HeroObj?.life.HeroFullHp();
    const monster = place(battle, id, skill);
    battle.run(1);
    const isTrue = told(monster, battle);
    expect(battle.run(20, isTrue), name).toBe(true);
    for (const other of [...manager.monsters.SlimesArr]) {
      other.casts.reset();
      other.life.monDie();
    }
    battle.run(8);
    expect([casts(battle).length, manager.monsters.SlimesArr.length], name).toEqual([0, 0]);
  }
});
