import { int, ints, ref, table, text } from './columns';

/** Type and end of an effect. */
const skeleton = (id: number, path: string, name: string, loop = 1) => effect(id, 1, path, name, loop);
const clip = (id: number, path: string, name: string, loop = 2) => effect(id, 2, path, name, loop);
const picture = (id: number, path: string, name: string) => effect(id, 3, path, name, 1);

const effect = (id: number, type: number, path: string, name: string, loop: number) => ({
  Id: id,
  Name: name,
  Type: type,
  PrefabPath: 'prefab/effect/common',
  Path: path,
  Loop: loop,
});

/** The effect rows of figures follow from the ids of their owners. */
export const coreFigure = (id: number): number => 500000 + id;
export const petFigure = (id: number): number => 700000 + id;
export const weaponFigure = (id: number): number => 710000 + id;
export const monsterFigure = (id: number): number => 720000 + id;
export const monsterPose = (id: number, pose: number): number => 730000 + id * 10 + pose;

const cores = [10001, 20001, 20002, 30001, 30002, 40001, 40002, 50001, 50003, 60001, 70001, 70002, 80001, 80002];
const minors = [100, 101, 102, 103, 104, 105, 106, 107];
/** In the order of `monsterPose`. */
const poses = ['idle', 'dead', 'hurt', 'angry', 'hurt2'];

/**
 * One row for each visual: prefab, skeleton, frame clip or picture; the only table whose rows stay writable.
 *
 * - no list of lists in this table: its wrappers are not unwrapped
 * - preloaded at every stage start: 1, 67 (pictures), 97, 99, 101, 31004 (skeletons)
 * - played by the battle: 40, 51, 73, 74, 83, 84, 91, 92, 98, 115, 120, 137, 2001 to 2009, 3001, 3002, 4001, 4002, 30001, 31005, 50000, 50001
 * - dragon head 12001, 12002; hero-skill background 60001; background behind cores 20013; skill looks 9 and 132
 * - purchase panels 20005, 20006, 20007; card flip 31005 (its Path is a clip)
 * - second battle mode: 6, 10, 14, 19, 34, 48, of which 6, 19 and 48 are skeletons
 */
export const Effect = table(
  'Effect',
  {
    Id: int,
    /** Name in the effect browser and in logs. */
    Name: text,
    /** 1 skeleton, 2 frame clip, 3 picture. */
    Type: int,
    /** Prefab route in the game bundle. */
    PrefabPath: text,
    /** Key of the skeleton, the clip or the picture. */
    Path: text,
    /** Skin; empty = "default". */
    SkinName: text,
    /** 1 = loops, 2 = once; no other value, the code has two different tests. */
    Loop: int,
    /** 1/10000; 0 = 10000. */
    Scale: int,
    /** [x, y] in pixels, or empty. */
    Offset: ints,
    /** 1 = drawn with tint. */
    UseTint: int,
    /** Sound key played with it; empty = none. */
    Volume: text,
    /** Clip or sprite of the trail; empty = none. */
    MotionStreak: text,
    /** [head width or stroke, length or fade]. */
    MotionStreakLen: ints,
    /** Frame clip played before removal; empty = none. */
    HidePath: text,
    /** 1/10000; 0 = normal. */
    PlaySpeed: int,
    /** Effect row of the ground effect; 0 = none. */
    GroundId: ref('Effect'),
  },
  [
    // Figures.
    ...cores.map((id) => skeleton(coreFigure(id), `core/${id}`, `核心 ${id}`)),
    ...[201, 202, 203, 204].map((id) => skeleton(petFigure(id), `pet/${id}`, `宠物 ${id}`)),
    skeleton(weaponFigure(1), 'weapon/1', '翼剑'),
    ...[200, 201, 202, 203, 300, 301, 302, 303, 304].map((id) => skeleton(monsterFigure(id), `mons/${id}`, `怪物 ${id}`)),
    ...minors.flatMap((id) =>
      poses.map((pose, i) =>
        clip(monsterPose(id, i), `mons/${id}_${pose}`, `怪物 ${id} ${pose}`, pose === 'idle' || pose === 'angry' ? 1 : 2),
      ),
    ),
    // Loaded for every battle.
    picture(1, 'ice_crystal', '冰晶'),
    picture(67, 'foe_ball', '敌方弹'),
    skeleton(97, 'efx/burst_light', '光爆', 2),
    skeleton(99, 'efx/burst_stone', '碎石', 2),
    skeleton(101, 'efx/burst_ice', '冰爆', 2),
    skeleton(31004, 'efx/burst_dark', '暗爆', 2),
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
    clip(2009, 'efx/bottle', '药瓶', 1),
    clip(3001, 'efx/shield_hit', '护盾受击'),
    clip(3002, 'efx/shield_break', '护盾破碎'),
    clip(4001, 'efx/smoke', '消散'),
    clip(4002, 'efx/edge', '经验条火花', 1),
    clip(137, 'efx/bump', '碰撞'),
    clip(31005, 'efx/sparks', '火花'),
    skeleton(50000, 'efx/burst_exp', '经验瓶', 2),
    skeleton(50001, 'efx/card_glow', '卡牌光辉'),
    skeleton(60001, 'efx/hero_backdrop', '英雄技能背景'),
    skeleton(20013, 'efx/pedestal', '核心底座'),
    skeleton(20005, 'efx/panel_1', '首充一'),
    skeleton(20006, 'efx/panel_2', '首充二'),
    skeleton(20007, 'efx/panel_3', '首充三'),
    // Shots.
    skeleton(9, 'shot/light', '光弹'),
    skeleton(73, 'shot/chain', '闪电链'),
    skeleton(83, 'shot/chain_fire', '火焰链'),
    skeleton(84, 'shot/chain_bright', '强光链'),
    clip(51, 'shot/tornado', '龙卷风', 1),
    clip(115, 'shot/tornado_small', '小龙卷', 1),
    clip(74, 'shot/whirl_lightning', '雷旋', 1),
    clip(98, 'shot/fire_small', '小火石', 1),
    clip(40, 'shot/sword_red', '红刃', 1),
  ],
);
