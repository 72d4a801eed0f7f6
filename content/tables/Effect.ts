import { E_EffectKind } from '../battleCodes';
import { minors } from '../pictures/drawing/minors';
import { code, int, ints, type RowOf, ref, signed, sound, table, text } from './columns';
import { fixed, must } from './rules';

/** Ids of the effect rows of figures, by their owner. */
export const coreFigure = (id: number): number => 500000 + id;
export const petFigure = (id: number): number => 700000 + id;
export const weaponFigure = (id: number): number => 710000 + id;
export const monsterFigure = (id: number): number => 720000 + id;
export const monsterPose = (id: number, pose: number): number => 730000 + id * 10 + pose;

const cores = [
  10001, 20001, 20002, 20003, 30001, 30002, 40001, 40002, 40003, 50001, 50002, 50003, 60001, 70001, 70002, 70003, 80001, 80002, 80003,
];
const elites = [200, 201, 202, 203, 204, 205, 206, 207, 208, 209];
const bosses = [300, 301, 302, 303, 304, 305, 900];
/** Avatar of an elder, the monster that ends a stage without a boss. Its figure is that of an elite, but larger. */
export const grownUp = (elite: number): number => elite + 110;
/** Animations in the order of `monsterPose`. The last two exist only for angry monsters. */
const poses = ['idle', 'dead', 'hurt', 'angry', 'hurt2'];
const posesOf = (id: number): string[] => (minors[id]?.angry ? poses : poses.slice(0, 3));

const tailPrefab = 'prefab/weapon/bullet/tail';
const folders = ['', 'spine', 'mc', 'img/bullet'];

const lookOf = (path: string, { Type, PrefabPath }: Readonly<Record<string, unknown>>): string =>
  PrefabPath === tailPrefab ? `frame/${path}` : `${folders[Type as number]}/${path}`;
const ribbonOf = (name: string, { PrefabPath }: Readonly<Record<string, unknown>>): string =>
  name && `${PrefabPath === tailPrefab ? 'frame' : 'mc'}/${name}`;

const columns = {
  Id: int,
  /** Name in the effect browser and in logs. */
  Name: text,
  Type: code(E_EffectKind),
  /** Prefab route in the game bundle. */
  PrefabPath: text,
  /** Key of the skeleton, the clip or the picture; with the prefab "tail" a frame of the clip gameDoor. */
  Path: { ...text, asset: lookOf },
  /** Skin; empty = "default". */
  SkinName: text,
  /** 1 = loops, 2 = once. */
  Loop: int,
  /** 1/10000; 0 = 10000. */
  Scale: int,
  /** [x, y] in pixels, or empty. */
  Offset: signed(ints),
  /** 1 = drawn with tint. */
  UseTint: int,
  /** Sound key played with it; empty = none. */
  Volume: sound,
  /** Clip of the trail, or with the prefab "tail" a frame of gameDoor; empty = none. */
  MotionStreak: { ...text, asset: ribbonOf },
  /** [head width or stroke, length or fade]. */
  MotionStreakLen: ints,
  /** Frame clip played before removal; empty = none. */
  HidePath: { ...text, asset: (key: string) => key && `mc/${key}` },
  /** 1/10000; 0 = normal. */
  PlaySpeed: int,
  /** Effect row of the ground effect; 0 = none. */
  GroundId: ref('Effect'),
};

type Look = Partial<RowOf<typeof columns>>;
type Kind = (id: number, path: string, name: string, more?: Look) => RowOf<typeof columns>;

const kind =
  (prefab: string, usual: Look): Kind =>
  (id, path, name, more) => ({ Id: id, Name: name, PrefabPath: `prefab/${prefab}`, Path: path, ...usual, ...more });

const skeleton = kind('effect/common', { Type: 'Skeleton', Loop: 1 });
const clip = kind('effect/common', { Type: 'Animation', Loop: 2 });
const picture = kind('effect/common', { Type: 'Sprite', Loop: 1 });
const minor = kind('mons/minor', { Type: 'Animation' });
const elite = kind('mons/elite', { Type: 'Skeleton', Loop: 1 });
const boss = kind('mons/boss', { Type: 'Skeleton', Loop: 1 });
/** Flies until it hits, or to the end of its range. */
const shot = kind('weapon/bullet/shot', { Type: 'Animation', Loop: 1 });
/** Disappears after its last frame. */
const burst = kind('weapon/bullet/shot', { Type: 'Animation', Loop: 2 });
const chain = kind('weapon/bullet/chain', { Type: 'Skeleton', Loop: 1 });
const tail = kind('weapon/bullet/tail', { Type: 'Sprite', Loop: 1 });
const hazard = kind('map/MapSkill', { Type: 'Skeleton', Loop: 2 });

/**
 * One row for each visual: prefab, skeleton, frame clip or picture; the only table whose rows stay writable.
 *
 * - no list of lists in this table: its wrappers are not unwrapped
 * - hero-skill background 60001; background behind cores 20013; skill looks 9 and 132
 * - purchase panels 20005, 20006, 20007; card flip 31005 (its Path is a clip)
 */
export const Effect = table('Effect', columns, [
  // Figures.
  ...cores.map((id) => skeleton(coreFigure(id), `core/${id}`, `核心 ${id}`)),
  ...[201, 202, 203, 204].map((id) => skeleton(petFigure(id), `pet/${id}`, `宠物 ${id}`)),
  skeleton(weaponFigure(1), 'weapon/1', '翼剑'),
  skeleton(weaponFigure(2), 'weapon/2', '雷鸣弓'),
  skeleton(weaponFigure(3), 'weapon/3', '霜冠杖'),
  ...elites.map((id) => elite(monsterFigure(id), `mons/${id}`, `怪物 ${id}`)),
  ...bosses.map((id) => boss(monsterFigure(id), `mons/${id}`, `怪物 ${id}`)),
  ...elites.map((id) => boss(monsterFigure(grownUp(id)), `mons/${id}`, `怪物 ${grownUp(id)}`, { Scale: 15000 })),
  skeleton(12001, 'dragon/12001', '青龙'),
  skeleton(12002, 'dragon/12002', '赤龙'),
  skeleton(12011, 'dragon/coil_1', '青龙盘踞'),
  skeleton(12012, 'dragon/coil_2', '赤龙盘踞'),
  ...Object.keys(minors)
    .map(Number)
    .flatMap((id) =>
      posesOf(id).map((pose, i) =>
        minor(monsterPose(id, i), `mons/${id}_${pose}`, `怪物 ${id} ${pose}`, { Loop: pose === 'idle' || pose === 'angry' ? 1 : 2 }),
      ),
    ),
  // Preloaded for every battle: bullets and hits of monsters.
  picture(1, 'foe_ice', '冰弹'),
  picture(67, 'foe_ball', '敌方弹'),
  skeleton(97, 'efx/burst_light', '光爆', { Loop: 2 }),
  skeleton(99, 'efx/burst_stone', '碎石', { Loop: 2 }),
  skeleton(101, 'efx/burst_ice', '冰爆', { Loop: 2 }),
  skeleton(31004, 'efx/burst_dark', '暗爆', { Loop: 2 }),
  // Healing, gains, teleports, shields.
  clip(2001, 'efx/heal', '治疗'),
  clip(2003, 'efx/heal_hero', '英雄治疗'),
  clip(30001, 'efx/heal_boss', '首领治疗'),
  clip(2002, 'efx/gain_reward', '获得奖励'),
  clip(2006, 'efx/gain_item', '获得物品'),
  clip(2007, 'efx/gain_coin', '获得金币'),
  clip(2008, 'efx/gain_energy', '获得能量'),
  clip(2005, 'efx/teleport_go', '传送离开'),
  clip(2004, 'efx/teleport_come', '传送到达'),
  clip(2009, 'efx/bottle', '药瓶', { Loop: 1 }),
  clip(3001, 'efx/shield_hit', '护盾受击'),
  clip(3002, 'efx/shield_break', '护盾破碎'),
  // Around the hero's hat, too.
  clip(3003, 'efx/shield_hit', '英雄护盾受击', { Scale: 19000, Offset: [0, 45] }),
  clip(4003, 'shot/explosion', '首领爆炸', { Scale: 20000 }),
  clip(4001, 'efx/smoke', '消散'),
  clip(4002, 'efx/edge', '经验条火花', { Loop: 1 }),
  clip(137, 'efx/bump', '碰撞'),
  clip(31005, 'efx/sparks', '火花'),
  skeleton(50000, 'efx/burst_exp', '经验瓶', { Loop: 2 }),
  skeleton(50001, 'efx/card_glow', '卡牌光辉'),
  skeleton(60001, 'efx/hero_backdrop', '英雄技能背景'),
  skeleton(20013, 'efx/pedestal', '核心底座'),
  skeleton(20005, 'efx/panel_1', '首充一'),
  skeleton(20006, 'efx/panel_2', '首充二'),
  skeleton(20007, 'efx/panel_3', '首充三'),
  // Skills of the second battle mode: ray, ice, fire ball, swing, missile and blast.
  skeleton(6, 'efx/arena_beam', '射线', { Volume: 'a_skill_light_shoot' }),
  shot(10, 'shot/ice_spike', '冰锥', { Volume: 'a_skill_ice_shoot' }),
  shot(14, 'shot/fire_ball', '火球', { Volume: 'a_skill_fire_shoot' }),
  skeleton(19, 'efx/arena_swing', '挥砍', { Loop: 2, Volume: 'a_skill_sword_shoot' }),
  shot(34, 'shot/shadow_small', '奥术飞弹', { Scale: 14000, Volume: 'a_skill_dark_shoot' }),
  skeleton(48, 'efx/arena_blast', '火球爆炸', { Loop: 2, Volume: 'a_skill_fire_hit' }),
  // Shots that the battle treats specially.
  shot(9, 'shot/light', '光弹', { Type: 'Skeleton' }),
  shot(40, 'shot/sword_red', '红刃'),
  shot(51, 'shot/tornado', '龙卷风', { Scale: 14000 }),
  shot(74, 'shot/whirl_lightning', '雷旋'),
  shot(98, 'shot/meteor_small', '小火石'),
  shot(115, 'shot/tornado_small', '小龙卷'),
  chain(73, 'shot/chain', '闪电链'),
  chain(83, 'shot/chain_fire', '火焰链'),
  chain(84, 'shot/chain_bright', '强光链'),
  shot(91, 'shot/shadow_small', '小暗影弹', { MotionStreak: 'shot/shadow_small', MotionStreakLen: [26, 4] }),
  shot(92, 'shot/sword', '飞剑', { MotionStreak: 'shot/wave', MotionStreakLen: [30, 5] }),
  shot(8807, 'shot/sword_lightning', '雷剑', { MotionStreak: 'shot/wave', MotionStreakLen: [30, 5] }),
  shot(8808, 'shot/sword_fire', '炎剑', { MotionStreak: 'shot/wave', MotionStreakLen: [30, 5] }),
  shot(120, 'shot/meteor', '陨石', { MotionStreak: 'shot/fire_small', MotionStreakLen: [60, 6] }),
  shot(132, 'shot/lantern', '幻灯'),
  // Shots of the hero.
  shot(8101, 'shot/bolt', '勇气弹'),
  shot(8102, 'shot/bolt_small', '小勇气弹'),
  shot(8201, 'shot/wind_blade', '风刃'),
  shot(8202, 'shot/storm_blade', '回旋风刃'),
  shot(8203, 'shot/wind_trail', '风痕'),
  shot(8206, 'shot/wave_wind', '狂风', { Scale: 12000 }),
  shot(8302, 'shot/thunder_ball', '球雷'),
  shot(8401, 'shot/ice_spike', '冰锥'),
  shot(8402, 'shot/ice_small', '碎冰'),
  shot(8403, 'shot/blizzard', '暴风雪', { Scale: 18000 }),
  shot(8404, 'shot/ice_fall', '落冰', { GroundId: 8411 }),
  shot(8405, 'shot/frost_ring', '霜环', { Scale: 20000 }),
  shot(8501, 'shot/fire_ball', '火球', { Scale: 8000 }),
  shot(8507, 'shot/fire_ball', '火球二', { Scale: 9000 }),
  shot(8509, 'shot/fire_ball', '火球三', { Scale: 10000 }),
  shot(8512, 'shot/fire_ball', '火球四', { Scale: 11500 }),
  burst(8502, 'shot/explosion', '爆炸', { Scale: 13500 }),
  shot(8503, 'shot/fire_small', '火花朵'),
  shot(8504, 'shot/fire_ground', '燃地'),
  burst(8506, 'shot/explosion', '陨石爆炸', { Scale: 16000 }),
  burst(8633, 'shot/explosion', '小陨石爆炸', { Scale: 14500 }),
  shot(8508, 'shot/fire_small', '龙息弹', { Scale: 12000 }),
  shot(8510, 'shot/fire_ball', '南瓜火球', { Scale: 9000 }),
  shot(8511, 'shot/fire_dragon', '火龙', { Scale: 12500, Offset: [0, -100] }),
  burst(8601, 'shot/strike', '冲击'),
  burst(8604, 'shot/storm_blade', '疾风冲击', { Scale: 13000 }),
  burst(8605, 'shot/whirl_lightning', '雷霆冲击', { Scale: 13000 }),
  burst(8606, 'shot/strike_ice', '寒冰冲击'),
  burst(8607, 'shot/explosion', '烈焰冲击', { Scale: 12000 }),
  shot(8602, 'shot/wave', '冲击波'),
  shot(8612, 'shot/wind_blade', '风冲击波', { Scale: 13000 }),
  shot(8613, 'shot/wave_lightning', '雷冲击波'),
  shot(8614, 'shot/wave_ice', '冰冲击波'),
  shot(8615, 'shot/wave_fire', '火冲击波'),
  burst(8603, 'shot/spin', '回旋击', { Scale: 20000 }),
  burst(8608, 'shot/spin_wind', '风回旋击', { Scale: 20000 }),
  burst(8609, 'shot/spin_lightning', '雷回旋击', { Scale: 20000 }),
  burst(8610, 'shot/spin_ice', '冰回旋击', { Scale: 20000 }),
  burst(8611, 'shot/spin_fire', '火回旋击', { Scale: 20000 }),
  shot(8705, 'shot/shadow_wave', '影潮'),
  shot(8801, 'shot/blade', '剑气'),
  shot(8802, 'shot/blade', '环刃'),
  shot(8804, 'shot/sword', '剑环'),
  shot(8805, 'shot/trigram', '阵盘'),
  shot(8806, 'shot/formation', '阵剑', { Scale: 12500 }),
  shot(8303, 'shot/thunder', '落雷', { Type: 'Skeleton', Loop: 2, Offset: [0, 620], GroundId: 8311 }),
  chain(8307, 'shot/chain_gold', '金闪电链'),
  chain(8308, 'shot/chain_fire', '金红闪电链'),
  chain(8409, 'shot/frost_ray', '霜光'),
  chain(8702, 'shot/shadow_beam', '暗影光束'),
  chain(8714, 'shot/shadow_beam', '折射光束'),
  tail(8309, 'bullet_arrow', '雷羽箭', { MotionStreak: 'tail_lightning', MotionStreakLen: [20, 90] }),
  tail(8701, 'bullet_magic', '暗影弹', { MotionStreak: 'bullet_magic_tail', MotionStreakLen: [22, 80] }),
  shot(8616, 'shot/teapot', '热茶壶', { Scale: 7000 }),
  shot(8618, 'shot/bun', '包子', { Scale: 7000 }),
  // On the ground, where ice and lightning strike.
  clip(8411, 'efx/ice_mark', '落冰标记', { Loop: 1, Scale: 24500 }),
  clip(8311, 'efx/thunder_mark', '落雷光', { Scale: 18000 }),
  // Hits of the hero, by element.
  clip(9001, 'hit/physical', '物理命中'),
  clip(9002, 'hit/wind', '风命中'),
  clip(9003, 'hit/lightning', '雷命中'),
  clip(9004, 'hit/ice', '冰命中'),
  clip(9005, 'hit/fire', '火命中'),
  clip(9006, 'hit/dark', '暗命中'),
  // Shots and hits of monsters.
  skeleton(9101, 'shot/boulder', '石头'),
  picture(9111, 'foe_drop', '水滴弹'),
  picture(9112, 'foe_fire', '火弹'),
  picture(9114, 'foe_leaf', '落叶弹'),
  picture(9115, 'foe_bubble', '泥泡'),
  picture(9116, 'foe_stone', '砂岩弹'),
  picture(9117, 'foe_flake', '雪花弹'),
  picture(9118, 'foe_gaze', '凝视弹'),
  picture(9151, 'foe_10001', '对手勇气弹'),
  picture(9152, 'foe_20001', '对手风刃'),
  picture(9153, 'foe_20002', '对手龙卷风'),
  picture(9154, 'foe_30009', '对手雷羽箭'),
  picture(9155, 'foe_40003', '对手霜环'),
  picture(9156, 'foe_70001', '对手暗影弹'),
  picture(9157, 'foe_80001', '对手环刃'),
  picture(9158, 'foe_80002', '对手飞剑'),
  picture(9159, 'foe_80003', '对手八卦阵'),
  clip(9122, 'shot/explosion_small', '雷火命中', { Scale: 16000 }),
  clip(9125, 'hit/wind', '疾风命中', { Scale: 14000 }),
  picture(9131, 'foe_ball', '首领火弹', { Scale: 16000 }),
  // Buffs on monsters.
  clip(9201, 'buff/burn', '燃烧', { Loop: 1 }),
  clip(9202, 'buff/cold', '寒意', { Loop: 1 }),
  clip(9203, 'buff/stun', '麻痹', { Loop: 1 }),
  clip(9204, 'buff/frost', '冻伤', { Loop: 1 }),
  clip(9205, 'buff/dark', '暗印', { Loop: 1 }),
  clip(9206, 'buff/wind', '风印', { Loop: 1 }),
  clip(9207, 'buff/charge', '带电', { Loop: 1 }),
  // Hazards of the map.
  hazard(9301, 'hazard/rockfall', '落石'),
  hazard(9302, 'hazard/quicksand', '流沙'),
  hazard(9303, 'hazard/ice_pillar', '冰柱'),
  hazard(9304, 'hazard/fire_rock', '火山弹'),
  hazard(9305, 'hazard/lava_bubble', '熔岩泡'),
  hazard(9306, 'hazard/mud_bubble', '泥泡'),
]);

fixed(Effect, [1, 67, 97, 99, 101, 31004], 'loaded for every battle');
fixed(Effect, [6, 10, 14, 19, 34, 48], 'skills of the second battle mode');
const played = [40, 51, 73, 74, 83, 84, 91, 92, 98, 115, 120, 137, 3001, 3002, 3003, 4001, 4002, 4003, 30001, 31005, 50000, 50001];
fixed(Effect, [...played, 2001, 2002, 2003, 2004, 2005, 2006, 2007, 2008, 2009], 'battles play it');
must(Effect, 'Loop', '1 or 2: the code has two different tests', ({ Loop }) => Loop === 1 || Loop === 2);
