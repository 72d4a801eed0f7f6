import { E_MonsterType } from '../enums';
import { code, int, pair, picture, ref, refs, table, text } from './columns';
import { monsterFigure, monsterPose } from './Effect';
import { Monster } from './Monster';
import { fixed } from './rules';
import { strongMark, weakMark } from './WeakAndResImg';

/** What the codex marks: what all monsters of a look have in common. Some live in several regions and are different in each. */
function marksOf(look: number) {
  const kinds = Monster.rows.filter((monster) => monster.Avatar === look).map((monster) => monster.ElementResistance ?? []);
  const shared = (kinds[0] ?? []).filter(([element, value]) => kinds.every((kind) => kind.some(([e, v]) => e === element && v === value)));
  return {
    Weak: shared.flatMap(([element = 0, value = 0]) => (value < 0 ? weakMark(element) : [])),
    ElementResistance: shared.flatMap(([element = 0, value = 0]) => (value > 0 ? strongMark(element) : [])),
  };
}

/** Minor monsters and traps are frame clips, the big ones skeletons. */
const drawn = <R extends { Id: number; Type: number }>(row: R) => ({
  ...row,
  ...marksOf(row.Id),
  Mask: `${row.Id}_mask`,
  ...(row.Type === E_MonsterType.Minor || row.Type === E_MonsterType.Trap
    ? {
        IdleAnim: monsterPose(row.Id, 0),
        DieAnim: monsterPose(row.Id, 1),
        HurtAnim: monsterPose(row.Id, 2),
        AngryAnim: monsterPose(row.Id, 3),
        Hurt2Anim: monsterPose(row.Id, 4),
      }
    : { Prefab: monsterFigure(row.Id) }),
});

/**
 * One row for each monster look (avatar); also the monster codex.
 *
 * - avatars 100 to 104 count as slimes in formation draws; 701 dies like a minor; 900 is the first boss of the boss trial
 * - 100 to 104, 200 to 207 and 300 to 305 are the palette of the group editor
 */
export const Pokedex = table(
  'Pokedex',
  {
    Id: int,
    Type: code(E_MonsterType),
    /** Size class; missing = 1. */
    BodyType: int,
    /** Name. */
    Name: text,
    /** Codex text. */
    Desc: text,
    /** Effect row with prefab and skeleton; 0 = frame animation. */
    Prefab: ref('Effect'),
    /** Effect row of the idle frames, used when Prefab is 0. */
    IdleAnim: ref('Effect'),
    /** Effect row of the death frames. */
    DieAnim: ref('Effect'),
    /** Effect row of the hurt frames. */
    HurtAnim: ref('Effect'),
    /** Effect row of the angry frames. */
    AngryAnim: ref('Effect'),
    /** Effect row of the second hurt frames. */
    Hurt2Anim: ref('Effect'),
    /** Picture name under /img/monsters/library/; empty = the id. */
    Icon: picture('monsters/library/', true),
    /** Silhouette name under /img/monsters/library/; empty = the id. */
    Mask: picture('monsters/library/', true),
    /** WeakAndResImg rows. */
    Weak: refs('WeakAndResImg'),
    /** WeakAndResImg rows (not pairs as in Monster). */
    ElementResistance: refs('WeakAndResImg'),
    /** One-time codex reward [item id, count]. */
    Reward: pair('Item'),
  },
  [
    { Id: 100, Type: E_MonsterType.Minor, Name: '雾团', Desc: '一团有脾气的雾，最讨厌被人穿过去。', Reward: [2, 10] },
    { Id: 101, Type: E_MonsterType.Minor, Name: '咬菇', Desc: '看起来好吃，其实它也这么看你。', Reward: [2, 10] },
    { Id: 102, Type: E_MonsterType.Minor, Name: '桩怪', Desc: '被砍过一次，记了一百年。', Reward: [2, 10] },
    { Id: 103, Type: E_MonsterType.Minor, Name: '角甲', Desc: '一根筋往前冲的甲虫。', Reward: [2, 10] },
    { Id: 104, Type: E_MonsterType.Minor, Name: '石钳', Desc: '钳子很硬，心也很硬。', Reward: [2, 10] },
    { Id: 105, Type: E_MonsterType.Minor, Name: '馋苞', Desc: '永远张着嘴等下一顿。', Reward: [2, 10] },
    { Id: 106, Type: E_MonsterType.Minor, Name: '夜鸢', Desc: '只有一只眼睛，却从不迷路。', Reward: [2, 10] },
    { Id: 107, Type: E_MonsterType.Minor, Name: '灯母', Desc: '在夜里亮着灯漂来漂去。', Reward: [2, 10] },
    { Id: 200, Type: E_MonsterType.Elite, BodyType: 2, Name: '沼泽胖王', Desc: '沼泽里最响的呼噜声就是它。', Reward: [2, 20] },
    { Id: 201, Type: E_MonsterType.Elite, BodyType: 2, Name: '棘背猪', Desc: '背上的刺是它的王冠。', Reward: [2, 20] },
    { Id: 202, Type: E_MonsterType.Elite, BodyType: 2, Name: '老菇王', Desc: '所有咬菇的爷爷。', Reward: [2, 20] },
    { Id: 203, Type: E_MonsterType.Elite, BodyType: 2, Name: '巨石钳', Desc: '一钳子能夹断一棵树。', Reward: [2, 20] },
    { Id: 204, Type: E_MonsterType.Elite, BodyType: 2, Name: '冰胡子', Desc: '胡子上的冰柱是它的武器，也是它的零食。', Reward: [2, 20] },
    { Id: 205, Type: E_MonsterType.Elite, BodyType: 2, Name: '焰尾蜥', Desc: '尾巴上的火从来没有熄灭过。', Reward: [2, 20] },
    { Id: 206, Type: E_MonsterType.Elite, BodyType: 2, Name: '织雾蛛', Desc: '它的网是雾做的，看不见，却很黏。', Reward: [2, 20] },
    { Id: 207, Type: E_MonsterType.Elite, BodyType: 2, Name: '守林木灵', Desc: '站着睡了三百年，谁吵醒它谁倒霉。', Reward: [2, 20] },
    { Id: 300, Type: E_MonsterType.Boss, BodyType: 3, Name: '雾角古灵', Desc: '迷雾森林的主人，戴着白色面具。', Reward: [2, 50] },
    { Id: 301, Type: E_MonsterType.Boss, BodyType: 3, Name: '泥沼女王', Desc: '沼泽深处的统治者。', Reward: [2, 50] },
    { Id: 302, Type: E_MonsterType.Boss, BodyType: 3, Name: '砂岩巨像', Desc: '沉睡了一千年的石像。', Reward: [2, 50] },
    { Id: 303, Type: E_MonsterType.Boss, BodyType: 3, Name: '霜牙兽', Desc: '它一打喷嚏就会下雪。', Reward: [2, 50] },
    { Id: 304, Type: E_MonsterType.Boss, BodyType: 3, Name: '熔火之眼', Desc: '火山口里的那只眼睛。', Reward: [2, 50] },
    { Id: 305, Type: E_MonsterType.Boss, BodyType: 3, Name: '幽影之王', Desc: '无尽之路尽头的影子。', Reward: [2, 50] },
    { Id: 701, Type: E_MonsterType.Trap, BodyType: 1, Name: '藏宝菇', Desc: '帽子里藏着宝贝，只会逃，不会打。', Reward: [2, 10] },
    { Id: 900, Type: E_MonsterType.Boss, BodyType: 3, Name: '试炼守卫', Desc: '每一位挑战者都要先过它这一关。', Reward: [2, 50] },
  ].map(drawn),
);

fixed(Pokedex, [100, 101, 102, 103, 104, 701, 900], 'battles treat these looks specially');
