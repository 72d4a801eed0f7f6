import { E_AtkMode, E_HurtMode } from '../battleCodes';
import { E_ElementType, E_ReachesType } from '../enums';
import { code, int, ints, type RowOf, ref, refs, signed, table, text } from './columns';
import { find, must } from './rules';

const columns = {
  Id: int,
  Name: text,
  /** 1 = fired from the companion when it is on the field. */
  IsHeroShoot: int,
  /** Range measured 1 vertically, 2 in a straight line. */
  AtkScopeType: int,
  /** Attack range. */
  AtkScopeTypeValue: int,
  /** Skills that the projectile summons. */
  SummonId: refs('CoreBullet'),
  /** Distance after which it vanishes; 0 = none. */
  DisappearDis: int,
  /** Motion. */
  AtkMode: code(E_AtkMode),
  /** Parameters of the motion. */
  AtkModeParam: signed(ints),
  /** Skill whose damage factor is used when its own is 0. */
  DmgExtend: ref('CoreBullet'),
  /** HeroBullet row. */
  HeroBulletId: ref('HeroBullet'),
  /** Units per second; ms per turn for surround blades. */
  Spd: int,
  DmgType: code(E_ElementType),
  /** 1 box, 2 circle, 3 and 4 the prefab's collider. */
  HurtScopeType: int,
  /** [width, height] or [radius]. */
  Rng: ints,
  /** Ms between waves. */
  AS: int,
  /** Waves per firing. */
  LaunchCount: int,
  /** Projectiles per wave. */
  LaunchNum: int,
  /** Monsters passed through. */
  PenNum: int,
  /** Bounces between monsters. */
  BounceCount: int,
  /** Rebounds off the border. */
  BoundaryRebound: int,
  HurtMode: code(E_HurtMode),
  /** Ms of life. */
  Duration: int,
  /** Ms between hits. */
  DmgInterval: int,
  /** Layer. */
  ReachesType: code(E_ReachesType),
  /** Ms; 0 = never fires by itself. */
  CD: int,
  /** Pull on monsters that the shot touches. */
  PullPower: int,
  /** Each hit moves the monster towards the shot. An impact ends behind the monster, and so pushes it away. */
  RepelPower: int,
  /** Shown by the tuning panel; no battle rule reads it. */
  TargetNum: int,
};

type Part = Partial<RowOf<typeof columns>>;

/** Element by the first digit of the skill's id. */
const elements: Record<number, E_ElementType> = {
  1: E_ElementType.Phy,
  2: E_ElementType.Wind,
  3: E_ElementType.Lighting,
  4: E_ElementType.Ice,
  5: E_ElementType.Fire,
  6: E_ElementType.Phy,
  7: E_ElementType.Dark,
  8: E_ElementType.Phy,
};

/** Range upwards, within which a monster must be. */
const ahead = (distance: number): Part => ({ AtkScopeType: 1, AtkScopeTypeValue: distance });
const around = (distance: number): Part => ({ AtkScopeType: 2, AtkScopeTypeValue: distance });
/** A skill that another one casts, at any distance. */
const anywhere: Part = { AtkScopeType: 2 };
const moves = (mode: number, ...params: number[]): Part => ({ AtkMode: mode, AtkModeParam: params });
/** Hits everything inside at regular intervals. */
const lasts = (duration: number, interval: number): Part => ({
  HurtMode: 'Interval',
  Duration: duration,
  DmgInterval: interval,
  PenNum: 99,
});

/** A skill with the usual values: one shot that hits each monster once. */
const skill = (id: number, name: string, look: number, ...parts: Part[]): RowOf<typeof columns> => {
  const row: Part = Object.assign({}, ...parts);
  return {
    Id: id,
    Name: name,
    HeroBulletId: look,
    DmgType: elements[Math.floor(id / 1_000_000)],
    HurtScopeType: row.Rng?.length === 1 ? 2 : 1,
    LaunchCount: 1,
    LaunchNum: 1,
    HurtMode: 'Once',
    ReachesType: 'BulletShow',
    ...row,
  };
};

/**
 * One row for each hero skill.
 *
 * - 6001012 and 6001013 exist beside any impact skill (6001011, 6001014 to 6001017); 8001011 beside 8001012
 * - columns are named as in E_SkillAttributeType, because entries change them by these names
 */
export const CoreBullet = table('CoreBullet', columns, [
  // The hero's own skill. It is wider than the gap between two columns, so that shots do not pass between monsters.
  skill(1001011, '勇气弹', 101, ahead(700), moves(2, 12), { DisappearDis: 760, Spd: 1000, Rng: [56, 50], AS: 150, PenNum: 1, CD: 500 }),
  skill(1001012, '小勇气弹', 102, anywhere, moves(28, -60, 60), { DisappearDis: 300, Spd: 900, Rng: [24, 30] }),
  // Wind.
  skill(2001011, '风刃', 201, ahead(700), moves(14, 90), {
    IsHeroShoot: 1,
    DisappearDis: 760,
    Spd: 800,
    Rng: [110, 50],
    AS: 300,
    PenNum: 3,
    CD: 1300,
  }),
  skill(2001012, '回旋风刃', 202, ahead(700), moves(24, 90), {
    IsHeroShoot: 1,
    Spd: 800,
    Rng: [120, 80],
    PenNum: 99,
    HurtMode: 'Contact',
    Duration: 100,
    CD: 1000,
  }),
  skill(2001013, '风痕', 203, anywhere, moves(5), lasts(1500, 500), { Rng: [70, 10] }),
  skill(2002011, '龙卷风', 204, around(620), moves(19, 2500), lasts(4000, 500), {
    IsHeroShoot: 1,
    Spd: 700,
    Rng: [100],
    ReachesType: 'BulletFollow',
    CD: 4000,
    PullPower: 30,
  }),
  skill(2002012, '小龙卷', 205, around(400), moves(19, 2500), lasts(2500, 500), {
    Spd: 600,
    Rng: [55],
    ReachesType: 'BulletFollow',
    PullPower: 15,
  }),
  skill(2003011, '狂风', 206, ahead(620), moves(8, 1), {
    Spd: 750,
    Rng: [150, 60],
    AS: 400,
    LaunchNum: 3,
    PenNum: 99,
    ReachesType: 'BulletFollowUp',
    CD: 4100,
    RepelPower: 20,
  }),
  // Lightning.
  skill(3001011, '连锁闪电', 301, around(620), moves(3), {
    IsHeroShoot: 1,
    Spd: 2400,
    Rng: [50, 50],
    BounceCount: 3,
    ReachesType: 'BulletFollow',
    CD: 2000,
  }),
  skill(3001012, '球雷', 302, anywhere, moves(23), { DisappearDis: 420, Spd: 500, Rng: [32], PenNum: 1 }),
  skill(3002011, '落雷', 303, around(650), moves(7, 0), {
    Rng: [90],
    AS: 300,
    LaunchNum: 2,
    PenNum: 99,
    ReachesType: 'BulletFollow',
    CD: 2300,
  }),
  skill(3002015, '天雷', 304, around(650), moves(27), { Rng: [150, 170], LaunchNum: 4, PenNum: 99, ReachesType: 'BulletFollow' }),
  skill(3009011, '雷羽箭', 309, around(650), moves(17), { DisappearDis: 760, Spd: 900, Rng: [30, 60], LaunchNum: 2, PenNum: 1, CD: 1300 }),
  // Ice.
  skill(4001011, '冰锥', 401, ahead(700), moves(2, 10), {
    IsHeroShoot: 1,
    DisappearDis: 760,
    Spd: 850,
    Rng: [34, 64],
    AS: 200,
    LaunchNum: 2,
    PenNum: 1,
    CD: 1300,
  }),
  skill(4001012, '碎冰', 402, anywhere, moves(18), { DisappearDis: 260, Spd: 700, Rng: [22, 36], LaunchNum: 4 }),
  skill(4002014, '霜环', 405, around(600), moves(4), lasts(2500, 500), { Rng: [190], ReachesType: 'HeroShow', CD: 500 }),
  skill(4002015, '飞霜', 401, anywhere, moves(2, 12), { DisappearDis: 760, Spd: 850, Rng: [34, 64], PenNum: 1 }),
  skill(4003011, '暴风雪', 403, around(620), moves(7, 0), {
    SummonId: [4003013],
    Rng: [360, 300],
    PenNum: 99,
    HurtMode: 'Never',
    Duration: 4000,
    ReachesType: 'RegionShow',
    CD: 3500,
  }),
  skill(4003013, '落冰', 404, anywhere, moves(22, -60, 500), { Spd: 900, Rng: [110], PenNum: 99, ReachesType: 'BulletFollow', CD: 350 }),
  skill(4009011, '霜光', 409, ahead(700), moves(15), {
    Rng: [60, 100],
    PenNum: 3,
    HurtMode: 'Interval',
    Duration: 2500,
    DmgInterval: 250,
    CD: 3500,
  }),
  // Fire.
  skill(5001011, '火球', 501, ahead(700), moves(2, 12), { IsHeroShoot: 1, DisappearDis: 760, Spd: 800, Rng: [34], AS: 300, CD: 1900 }),
  skill(5001012, '爆炸', 502, anywhere, moves(5), { Rng: [115], PenNum: 99, ReachesType: 'BoomBulletShow' }),
  skill(5001013, '火花朵', 503, around(500), moves(21), { IsHeroShoot: 1, Spd: 600, Rng: [30], ReachesType: 'BulletFollow' }),
  skill(5001014, '燃地', 504, anywhere, moves(5), lasts(3000, 500), { Rng: [90], ReachesType: 'RegionShow' }),
  skill(5002011, '陨石', 505, around(650), moves(22, 200, 700), {
    Spd: 1100,
    Rng: [60],
    AS: 500,
    LaunchNum: 2,
    ReachesType: 'BulletFollow',
    CD: 4500,
  }),
  skill(5002012, '陨石爆炸', 506, anywhere, moves(5), { Rng: [135], PenNum: 99, ReachesType: 'BoomBulletShow' }),
  skill(5003011, '火龙', 511, ahead(700), moves(6), { Spd: 420, Rng: [110, 170], PenNum: 99, CD: 5000, RepelPower: 20 }),
  skill(5003013, '龙息弹', 508, anywhere, moves(2, 20), { DisappearDis: 500, DmgExtend: 5003011, Spd: 800, Rng: [28], CD: 600 }),
  // Strike.
  skill(6001011, '冲击', 601, ahead(520), moves(1), { Rng: [150, 120], AS: 200, PenNum: 1, CD: 1300, RepelPower: 30 }),
  skill(6001014, '疾风冲击', 604, ahead(620), moves(1), { DmgType: 'Wind', Rng: [150, 120], AS: 200, PenNum: 1, CD: 1300, RepelPower: 30 }),
  skill(6001015, '雷霆冲击', 605, ahead(520), moves(1), {
    DmgType: 'Lighting',
    Rng: [150, 120],
    AS: 200,
    PenNum: 1,
    CD: 1300,
    RepelPower: 30,
  }),
  skill(6001016, '寒冰冲击', 606, ahead(520), moves(1), { DmgType: 'Ice', Rng: [150, 120], AS: 200, PenNum: 1, CD: 1300, RepelPower: 30 }),
  skill(6001017, '烈焰冲击', 607, ahead(520), moves(1), { DmgType: 'Fire', Rng: [150, 120], AS: 200, PenNum: 1, CD: 1300, RepelPower: 30 }),
  skill(6001012, '冲击波', 602, around(500), moves(2, 15), {
    DisappearDis: 500,
    Spd: 900,
    Rng: [160, 50],
    PenNum: 99,
    ReachesType: 'PertShow',
  }),
  skill(6001013, '回旋击', 603, anywhere, moves(4), { Rng: [180], PenNum: 99, ReachesType: 'HeroShow' }),
  skill(6001018, '热茶壶', 616, anywhere, moves(13), { Spd: 320, Rng: [100, 100], AS: 400, BounceCount: 4 }),
  skill(6001019, '光弹', 103, around(700), moves(9), { Spd: 900, Rng: [40, 40], AS: 250, ReachesType: 'BulletFollow' }),
  // Dark.
  skill(7001011, '暗影弹', 701, around(650), moves(9), {
    IsHeroShoot: 1,
    Spd: 650,
    Rng: [34, 34],
    AS: 600,
    LaunchNum: 5,
    ReachesType: 'BulletFollow',
    CD: 2000,
  }),
  skill(7001013, '小暗影弹', 703, around(650), moves(12), { Spd: 700, Rng: [16], AS: 300, LaunchNum: 2, ReachesType: 'BulletFollow' }),
  skill(7001014, '幻灯', 704, anywhere, moves(5), {
    Rng: [30],
    PenNum: 99,
    HurtMode: 'Never',
    Duration: 3000,
    ReachesType: 'BulletFollow',
  }),
  skill(7002011, '暗影光束', 702, around(600), moves(16), lasts(4000, 300), {
    DisappearDis: 600,
    HurtScopeType: 3,
    Rng: [40, 60],
    ReachesType: 'BulletFollow',
    CD: 3000,
  }),
  skill(7003012, '影潮', 705, around(650), moves(26), {
    Spd: 500,
    Rng: [110, 200],
    LaunchNum: 2,
    PenNum: 99,
    ReachesType: 'BulletFollow',
    CD: 5000,
  }),
  // Swords.
  skill(8001011, '剑气', 801, around(650), moves(3, 14), { DisappearDis: 700, Spd: 900, Rng: [40, 90], PenNum: 2 }),
  skill(8001012, '环刃', 802, around(700), moves(10), {
    Spd: 1400,
    Rng: [40, 90],
    LaunchNum: 4,
    PenNum: 999,
    HurtMode: 'Contact',
    Duration: 6000,
    CD: 2000,
  }),
  skill(8002011, '飞剑', 803, around(650), moves(20, 500), {
    IsHeroShoot: 1,
    DisappearDis: 700,
    Spd: 700,
    Rng: [34, 90],
    LaunchNum: 2,
    PenNum: 4,
    ReachesType: 'BulletFollow',
    CD: 3200,
  }),
  skill(8002013, '剑环', 804, around(700), moves(10), {
    Spd: 1200,
    Rng: [36, 90],
    LaunchNum: 4,
    PenNum: 999,
    HurtMode: 'Contact',
    Duration: 3000,
  }),
  skill(8003011, '阵盘', 805, around(650), moves(19), {
    SummonId: [8003012],
    Spd: 900,
    Rng: [60],
    AS: 500,
    PenNum: 99,
    BounceCount: 2,
    ReachesType: 'BulletFollow',
    CD: 4500,
  }),
  skill(8003012, '阵剑', 806, around(650), moves(25), lasts(2500, 400), {
    Spd: 900,
    Rng: [115],
    AS: 800,
    ReachesType: 'BulletFollow',
    CD: 900,
  }),
]);

must(CoreBullet, 'Id', 'a row in CoreBulletLevel for level 1', (skill) => find('CoreBulletLevel', 100 * skill.Id + 1));
must(CoreBullet, 'Id', 'an id that battles do not make up for copies', ({ Id }) => {
  const copied = [
    [10, 1],
    [1000, 150],
    [1000, 153],
  ].map(([factor = 1, rest = 0]) => (Id - rest) / factor);
  return !copied.some((id) => find('CoreBullet', id));
});
must(
  CoreBullet,
  'CD',
  'HurtMode Once or a Duration beside it, or it fires once',
  ({ CD, HurtMode, Duration }) => !CD || HurtMode === E_HurtMode.Once || Duration,
);
// Monsters above the screen cannot be hit, and the map stops in front of bosses.
must(CoreBullet, 'AtkScopeTypeValue', '500 to 730, or it never reaches a boss', ({ CD, AtkScopeType, AtkScopeTypeValue: range }) => {
  return range <= 730 && (!CD || AtkScopeType === 2 || range >= 500);
});
