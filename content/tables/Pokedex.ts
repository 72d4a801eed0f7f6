import { E_MonsterType } from '../enums';
import { minors } from '../pictures/drawing/minors';
import { code, int, pair, picture, ref, refs, table, text } from './columns';
import { grownUp, monsterFigure, monsterPose } from './Effect';
import { Monster } from './Monster';
import { fixed, must } from './rules';
import { strongMark, weakMark } from './WeakAndResImg';

/** Weak and strong elements that all monsters with this avatar share. Some live in several regions with different ones. */
function marksOf(look: number) {
  const kinds = Monster.rows.filter((monster) => monster.Avatar === look).map((monster) => monster.ElementResistance ?? []);
  const shared = (kinds[0] ?? []).filter(([element, value]) => kinds.every((kind) => kind.some(([e, v]) => e === element && v === value)));
  return {
    Weak: shared.flatMap(([element = 0, value = 0]) => (value < 0 ? weakMark(element) : [])),
    ElementResistance: shared.flatMap(([element = 0, value = 0]) => (value > 0 ? strongMark(element) : [])),
  };
}

/** Small monsters and traps are drawn as frames, larger ones as skeletons. */
const drawn = <R extends { Id: number; Type: number }>(row: R) => ({
  ...row,
  ...marksOf(row.Id),
  Mask: `${row.Id}_mask`,
  ...(row.Type === E_MonsterType.Minor || row.Type === E_MonsterType.Trap
    ? {
        IdleAnim: monsterPose(row.Id, 0),
        DieAnim: monsterPose(row.Id, 1),
        HurtAnim: monsterPose(row.Id, 2),
        // Monsters without angry frames use their usual ones.
        AngryAnim: monsterPose(row.Id, minors[row.Id]?.angry ? 3 : 0),
        Hurt2Anim: monsterPose(row.Id, minors[row.Id]?.angry ? 4 : 2),
      }
    : { Prefab: monsterFigure(row.Id) }),
});

/** An elder: the larger form of an elite, which ends a stage. */
const elder = (elite: number, Name: string, Desc: string) => ({
  ...drawn({ Id: grownUp(elite), Type: E_MonsterType.Boss, BodyType: 3, Name, Desc, Reward: [2, 20] }),
  Icon: String(elite),
  Mask: `${elite}_mask`,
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
    { Id: 100, Type: E_MonsterType.Minor, Name: '雾团', Desc: '有脾气的雾，最讨厌被人穿过去。', Reward: [2, 10] },
    { Id: 101, Type: E_MonsterType.Minor, Name: '咬菇', Desc: '看起来好吃，其实它也这么看你。', Reward: [2, 10] },
    { Id: 102, Type: E_MonsterType.Minor, Name: '桩怪', Desc: '被砍过一次，记了一百年。', Reward: [2, 10] },
    { Id: 103, Type: E_MonsterType.Minor, Name: '角甲', Desc: '一根筋往前冲的甲虫。', Reward: [2, 10] },
    { Id: 104, Type: E_MonsterType.Minor, Name: '石钳', Desc: '钳子很硬，心也很硬。', Reward: [2, 10] },
    { Id: 105, Type: E_MonsterType.Minor, Name: '馋苞', Desc: '永远张着嘴等下一顿。', Reward: [2, 10] },
    { Id: 106, Type: E_MonsterType.Minor, Name: '夜鸢', Desc: '只有一只眼睛，却从不迷路。', Reward: [2, 10] },
    { Id: 107, Type: E_MonsterType.Minor, Name: '灯母', Desc: '在夜里亮着灯漂来漂去。', Reward: [2, 10] },
    { Id: 108, Type: E_MonsterType.Minor, Name: '刺栗', Desc: '谁都想抱它一下，没人抱第二下。', Reward: [2, 10] },
    { Id: 111, Type: E_MonsterType.Minor, Name: '沼菇', Desc: '咬菇在沼泽里泡了一夏天，脸都泡绿了。', Reward: [2, 10] },
    { Id: 118, Type: E_MonsterType.Minor, Name: '胖蝌', Desc: '胖王的儿子之一。已经长出一条腿，非常得意。', Reward: [2, 10] },
    { Id: 124, Type: E_MonsterType.Minor, Name: '砂钳', Desc: '晒了太久，外壳烤得刚刚好。', Reward: [2, 10] },
    { Id: 128, Type: E_MonsterType.Minor, Name: '怒罐', Desc: '里面装着一千年前的坏脾气，一直没倒掉。', Reward: [2, 10] },
    { Id: 130, Type: E_MonsterType.Minor, Name: '雪团', Desc: '一团冻住的雾，打喷嚏时会掉渣。', Reward: [2, 10] },
    { Id: 136, Type: E_MonsterType.Minor, Name: '霜鸢', Desc: '翅膀结了霜，飞起来咔嚓咔嚓响。', Reward: [2, 10] },
    { Id: 138, Type: E_MonsterType.Minor, Name: '滑鹅', Desc: '不是爱滑冰，只是一直没停下来。', Reward: [2, 10] },
    { Id: 143, Type: E_MonsterType.Minor, Name: '熔甲', Desc: '壳里烧着炭，冬天很受欢迎。', Reward: [2, 10] },
    { Id: 145, Type: E_MonsterType.Minor, Name: '焦苞', Desc: '什么都吃烤的，连汤也是。', Reward: [2, 10] },
    { Id: 147, Type: E_MonsterType.Minor, Name: '火母', Desc: '在岩浆里泡澡，还嫌水凉。', Reward: [2, 10] },
    { Id: 148, Type: E_MonsterType.Minor, Name: '矮烛', Desc: '火山里的蜡烛，每天都矮一点。', Reward: [2, 10] },
    { Id: 150, Type: E_MonsterType.Minor, Name: '苹果史莱姆', Desc: '摇一摇会响，里面好像有一颗籽。', Reward: [2, 10] },
    { Id: 151, Type: E_MonsterType.Minor, Name: '柠檬史莱姆', Desc: '被它抱过的人，脸都皱成一团。', Reward: [2, 10] },
    { Id: 152, Type: E_MonsterType.Minor, Name: '蓝莓史莱姆', Desc: '弹得最高，也最不会落地。', Reward: [2, 10] },
    { Id: 153, Type: E_MonsterType.Minor, Name: '草莓史莱姆', Desc: '打散了会变两只，两只都在生气。', Reward: [2, 10] },
    { Id: 160, Type: E_MonsterType.Minor, Name: '僵苞', Desc: '死过一次，还是没吃饱。', Reward: [2, 10] },
    { Id: 161, Type: E_MonsterType.Minor, Name: '僵菇', Desc: '睡过了头，醒来已经是下辈子。', Reward: [2, 10] },
    { Id: 162, Type: E_MonsterType.Minor, Name: '僵桩', Desc: '伸着手走了一夜，忘了要拿什么。', Reward: [2, 10] },
    { Id: 200, Type: E_MonsterType.Elite, BodyType: 2, Name: '沼泽胖王', Desc: '沼泽里最响的呼噜声就是它。', Reward: [2, 20] },
    { Id: 201, Type: E_MonsterType.Elite, BodyType: 2, Name: '棘背猪', Desc: '背上的刺是它的王冠。', Reward: [2, 20] },
    { Id: 202, Type: E_MonsterType.Elite, BodyType: 2, Name: '老菇王', Desc: '所有咬菇的爷爷。', Reward: [2, 20] },
    { Id: 203, Type: E_MonsterType.Elite, BodyType: 2, Name: '巨石钳', Desc: '一钳子能夹断一棵树。', Reward: [2, 20] },
    { Id: 204, Type: E_MonsterType.Elite, BodyType: 2, Name: '冰胡子', Desc: '胡子上的冰柱是它的武器，也是它的零食。', Reward: [2, 20] },
    { Id: 205, Type: E_MonsterType.Elite, BodyType: 2, Name: '焰尾蜥', Desc: '尾巴上的火从来没有熄灭过。', Reward: [2, 20] },
    { Id: 206, Type: E_MonsterType.Elite, BodyType: 2, Name: '织雾蛛', Desc: '网是雾做的，看不见，却很黏。', Reward: [2, 20] },
    { Id: 207, Type: E_MonsterType.Elite, BodyType: 2, Name: '守林木灵', Desc: '睡了三百年，谁吵醒它谁倒霉。', Reward: [2, 20] },
    { Id: 208, Type: E_MonsterType.Elite, BodyType: 2, Name: '雪地木灵', Desc: '头上的雪从来不扫，说是新发型。', Reward: [2, 20] },
    { Id: 209, Type: E_MonsterType.Elite, BodyType: 2, Name: '熔岩胖王', Desc: '沼泽胖王的表哥，泡的温泉更烫。', Reward: [2, 20] },
    { Id: 300, Type: E_MonsterType.Boss, BodyType: 3, Name: '雾角古灵', Desc: '迷雾森林的主人，戴着白色面具。', Reward: [2, 50] },
    { Id: 301, Type: E_MonsterType.Boss, BodyType: 3, Name: '泥沼女王', Desc: '沼泽深处的统治者。', Reward: [2, 50] },
    { Id: 302, Type: E_MonsterType.Boss, BodyType: 3, Name: '砂岩巨像', Desc: '沉睡了一千年的石像。', Reward: [2, 50] },
    { Id: 303, Type: E_MonsterType.Boss, BodyType: 3, Name: '霜牙兽', Desc: '它一打喷嚏就会下雪。', Reward: [2, 50] },
    { Id: 304, Type: E_MonsterType.Boss, BodyType: 3, Name: '熔火之眼', Desc: '火山口里的那只眼睛。', Reward: [2, 50] },
    { Id: 305, Type: E_MonsterType.Boss, BodyType: 3, Name: '幽影之王', Desc: '所有影子里，个头最大的那一个。', Reward: [2, 50] },
    { Id: 701, Type: E_MonsterType.Trap, BodyType: 1, Name: '藏宝菇', Desc: '帽里藏着宝贝，只会逃，不会打。', Reward: [2, 10] },
    { Id: 900, Type: E_MonsterType.Boss, BodyType: 3, Name: '试炼守卫', Desc: '每一位挑战者都要先过它这一关。', Reward: [2, 50] },
  ]
    .map(drawn)
    .concat([
      elder(200, '太上胖王', '早就退位了，只是没人搬得动他。'),
      elder(201, '棘背大当家', '王冠是从别的猪头上拱来的。'),
      elder(202, '老老菇王', '老菇王的爷爷。对，还有更老的。'),
      elder(203, '山石钳', '假装自己是座山，装了两百年了。'),
      elder(204, '冰胡子船长', '船冻在湖里了，所以改行打劫。'),
      elder(205, '焰尾大厨', '用尾巴烤肉，总等不及客人来齐。'),
      elder(206, '织雾蛛妈妈', '她织的毛衣，没有一个孩子肯穿。'),
      elder(207, '守林老木灵', '谁吵醒过它，都记在年轮里。'),
      elder(208, '雪松长老', '三百年没动过，雪都替它着急。'),
      elder(209, '熔岩太胖王', '坐下去的地方，后来都叫火山口。'),
    ]),
);

fixed(Pokedex, [100, 101, 102, 103, 104, 701, 900], 'battles treat these looks specially');
must(Pokedex, 'Prefab', 'a figure, or IdleAnim', ({ Prefab, IdleAnim }) => Prefab || IdleAnim);
