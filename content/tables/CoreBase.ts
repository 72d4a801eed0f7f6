import { int, ints, ref, refs, table, text, textRows } from './columns';
import { coreFigure } from './Effect';

/** A core whose pictures bear its id. The id of its shard item follows from its own: 50001 → 8051. */
const core = (id: number, name: string, quality: number, element: number, desc: string, skill: string) => ({
  Id: id,
  Name: name,
  Desc: desc,
  Quality: quality,
  Type: element,
  UserFlag: [1],
  BattleSpine: coreFigure(id),
  Spine: coreFigure(id),
  SkillName: skill,
  SkillDesc: desc,
  Sort: id % 10000,
  Hide: id === 10001 ? 1 : 0,
  PetShard: id === 10001 ? 0 : 8000 + Math.floor(id / 1000) + (id % 10),
});

/**
 * One row for each core: a battle companion with its skills.
 *
 * - 10001 is the hero's own core and exists always
 * - 50001 and 40001 form the line-up of a new player; 50003, 20002, 30002, 40002, 70002 and 80002 are featured by offers
 * - id mod 10000 = 9: never offered in battle; = 2: stays at level 0 until owned
 * - no core has id 14
 * - CoreShow names in this order: "伤害", "射程", "冷却"; keys: SkillCF, RngCF, CDCF, PenNumAdd, BounceCountAdd, LaunchNumAdd, BoundaryReboundAdd, AtkScopeAdd, Duration
 * - UserFlag holds 1
 */
export const CoreBase = table(
  'CoreBase',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Description. */
    Desc: text,
    /** 1 to 7. */
    Quality: int,
    /** Element, page of the attribute mark. */
    Type: int,
    /** Server flags on which the core exists; 3 keeps it out of the skill-to-core lookup. */
    UserFlag: ints,
    /** CoreBullet rows; the first is the main skill. */
    CoreBulletId: refs('CoreBullet'),
    /** Effect row of the companion in battle; 0 = none. */
    BattleSpine: ref('Effect'),
    /** Effect row of the figure in screens. */
    Spine: ref('Effect'),
    /** Picture name under /img/skill/icon/; empty = the id. */
    Icon: text,
    /** Picture name under /img/pet/icon/; empty = the id. */
    Avatar: text,
    /** Picture of the core's skill. */
    SkillIcon: text,
    /** Name of the core's skill. */
    SkillName: text,
    /** Text of the core's skill. */
    SkillDesc: text,
    /** Value rows [display name, value key, CoreBullet row as text]. */
    CoreShow: textRows,
    /** CoreEntry rows in display order. */
    CoreEntryId: refs('CoreEntry'),
    /** Order within a quality, ascending. */
    Sort: int,
    /** 1 = not in the core grid. */
    Hide: int,
    /** Stage from which upgrades light the red dot. */
    UnlockStage: int,
    /** Item id of the core's shard. */
    PetShard: int,
  },
  [
    core(10001, '勇气之心', 3, 1, '橡果自己的力量，永远与你同在。', '勇气弹'),
    core(20001, '旋风', 3, 5, '呼啸的风刃划开一条道路。', '风刃'),
    core(20002, '龙卷', 5, 5, '卷起四周的敌人，越转越快。', '龙卷风'),
    core(30001, '雷光', 3, 4, '电光在敌人之间跳跃。', '连锁闪电'),
    core(30002, '雷矛', 5, 4, '从天而降的雷矛。', '落雷'),
    core(40001, '冰锥', 3, 3, '尖锐的冰锥贯穿敌人。', '冰锥'),
    core(40002, '暴雪', 5, 3, '让一整片大地都冻结起来。', '暴风雪'),
    core(50001, '火花', 3, 2, '扔出一颗会爆炸的火球。', '火球'),
    core(50003, '火龙', 5, 2, '召唤火龙横扫战场。', '火龙'),
    core(60001, '重击', 4, 1, '一记重拳震退前方敌人。', '冲击'),
    core(70001, '暗影', 4, 6, '会自己寻找目标的暗影弹。', '暗影弹'),
    core(70002, '暗光', 5, 6, '一道穿透一切的暗影光束。', '暗影光束'),
    core(80001, '飞剑', 4, 1, '环绕在身边的飞剑。', '环刃'),
    core(80002, '剑阵', 6, 1, '万剑齐发，锐不可当。', '飞剑术'),
  ],
);
