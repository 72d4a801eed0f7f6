import { E_OpenId } from '../vocabulary';
import { int, ints, picture, ref, refs, table, text, textRows } from './columns';
import { coreFigure } from './Effect';
import { openingStage } from './FunctionEnabled';
import { find, fixed, must } from './rules';

interface Core {
  id: number;
  name: string;
  quality: number;
  element: number;
  desc: string;
  skill: string;
  /** The main skill first. */
  bullets: number[];
  /** The skill whose damage is shown, if it is not the main skill. */
  damage?: number;
}

/** A core that players collect, with four entries. The id of its shard follows from its own: 50001 → 8051. */
function core({ id, name, quality, element, desc, skill, bullets, damage }: Core) {
  const [main] = bullets;
  return {
    Id: id,
    Name: name,
    Desc: desc,
    Quality: quality,
    Type: element,
    UserFlag: [1],
    CoreBulletId: bullets,
    BattleSpine: coreFigure(id),
    Spine: coreFigure(id),
    SkillName: skill,
    SkillDesc: desc,
    CoreShow: [
      ['伤害', 'SkillCF', `${damage ?? main}`],
      ['射程', 'RngCF', `${main}`],
      ['冷却', 'CDCF', `${main}`],
    ],
    CoreEntryId: [1, 2, 3, 4].map((entry) => 10 * id + entry),
    Sort: id % 10000,
    UnlockStage: openingStage(E_OpenId.Pet),
    PetShard: 8000 + Math.floor(id / 1000) + (id % 10),
  };
}

const companions: Core[] = [
  { id: 20001, name: '旋风', quality: 3, element: 5, desc: '呼啸的风刃划开一条道路。', skill: '风刃', bullets: [2001011] },
  { id: 20002, name: '龙卷', quality: 5, element: 5, desc: '卷起四周的敌人，越转越快。', skill: '龙卷风', bullets: [2002011] },
  { id: 20003, name: '狂风', quality: 4, element: 5, desc: '从身后吹来的大风，把敌人吹得东倒西歪。', skill: '狂风', bullets: [2003011] },
  { id: 30001, name: '雷光', quality: 3, element: 4, desc: '电光在敌人之间跳跃。', skill: '连锁闪电', bullets: [3001011] },
  { id: 30002, name: '雷矛', quality: 5, element: 4, desc: '从天而降的雷矛。', skill: '落雷', bullets: [3002011] },
  { id: 40001, name: '冰锥', quality: 3, element: 3, desc: '尖锐的冰锥贯穿敌人。', skill: '冰锥', bullets: [4001011] },
  {
    id: 40002,
    name: '暴雪',
    quality: 5,
    element: 3,
    desc: '让一整片大地都冻结起来。',
    skill: '暴风雪',
    bullets: [4003011, 4003013],
    damage: 4003013,
  },
  { id: 40003, name: '霜环', quality: 4, element: 3, desc: '把寒气围在身边，谁靠近谁发抖。', skill: '霜环', bullets: [4002014] },
  { id: 50001, name: '火花', quality: 3, element: 2, desc: '扔出一颗会爆炸的火球。', skill: '火球', bullets: [5001011] },
  {
    id: 50002,
    name: '陨石',
    quality: 4,
    element: 2,
    desc: '抬头许个愿，然后赶紧躲开。',
    skill: '陨石',
    bullets: [5002011],
    damage: 5002012,
  },
  { id: 50003, name: '火龙', quality: 5, element: 2, desc: '召唤火龙横扫战场。', skill: '火龙', bullets: [5003011, 5003013] },
  { id: 60001, name: '重击', quality: 4, element: 1, desc: '一记重拳震退前方敌人。', skill: '冲击', bullets: [6001011] },
  { id: 70001, name: '暗影', quality: 4, element: 6, desc: '会自己寻找目标的暗影弹。', skill: '暗影弹', bullets: [7001011] },
  { id: 70002, name: '暗光', quality: 5, element: 6, desc: '一道咬住对手不放的暗影光束。', skill: '暗影光束', bullets: [7002011] },
  { id: 70003, name: '影潮', quality: 4, element: 6, desc: '影子像潮水一样扫过战场。', skill: '影潮', bullets: [7003012] },
  { id: 80001, name: '环刃', quality: 4, element: 1, desc: '环绕在身边的剑刃。', skill: '环刃', bullets: [8001012] },
  { id: 80002, name: '剑阵', quality: 6, element: 1, desc: '万剑齐发，锐不可当。', skill: '飞剑术', bullets: [8002011] },
  {
    id: 80003,
    name: '八卦',
    quality: 5,
    element: 1,
    desc: '转动的阵盘会自己去找下一个对手。',
    skill: '八卦阵',
    bullets: [8003011, 8003012],
  },
];

/** A core that players do not collect: the hero's own, and those of weapons. */
const hidden = (id: number, name: string, quality: number, element: number, desc: string, skill: string, bullet: number) => ({
  Id: id,
  Name: name,
  Desc: desc,
  Quality: quality,
  Type: element,
  UserFlag: [1],
  CoreBulletId: [bullet],
  SkillName: skill,
  SkillDesc: desc,
  Sort: id % 10000,
  Hide: 1,
});

/** Skills of opponents in the arena, by core. */
const foeSkills: Readonly<Record<number, number>> = {
  10001: 1781,
  20001: 1783,
  20002: 1784,
  20003: 1052,
  30001: 351,
  30002: 351,
  30009: 1785,
  40001: 651,
  40002: 952,
  40003: 1786,
  40009: 651,
  50001: 251,
  50002: 1651,
  50003: 251,
  60001: 1051,
  70001: 1787,
  70002: 452,
  70003: 452,
  80001: 1789,
  80002: 1790,
  80003: 1791,
};

/**
 * One row for each core: a battle companion with its skills.
 *
 * - 50001 and 40001 form the line-up of a new player; 50003, 20002, 30002, 40002, 70002 and 80002 are featured by offers
 * - id mod 10000 = 9: never offered in battle; = 2: stays at level 0 until owned
 * - no core has id 14
 * - CoreShow names in this order: "伤害", "射程", "冷却"; keys: SkillCF, RngCF, CDCF, PenNumAdd, BounceCountAdd, LaunchNumAdd, BoundaryReboundAdd, AtkScopeAdd, Duration
 */
export const CoreBase = table(
  'CoreBase',
  {
    Id: int,
    Name: text,
    Desc: text,
    /** 1 to 7. */
    Quality: ref('Quality'),
    /** Element, page of the attribute mark. */
    Type: int,
    /** Server flags with which the core exists. Cores with flag 3 are not found by their skills. */
    UserFlag: ints,
    /** CoreBullet rows; the first is the main skill. */
    CoreBulletId: refs('CoreBullet'),
    /** Effect row of the companion in battle; 0 = none. */
    BattleSpine: ref('Effect'),
    /** Effect row of the figure in screens. */
    Spine: ref('Effect'),
    /** Picture name under /img/skill/icon/; empty = the id. */
    Icon: picture('skill/icon/', true),
    /** Picture name under /img/pet/icon/; empty = the id. */
    Avatar: picture('pet/icon/', true),
    /** Picture of the core's skill. */
    SkillIcon: picture('skill/icon/'),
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
    /** 1 = not in the list of cores. */
    Hide: int,
    /** Stage from which upgrades of the core can light the red dot. */
    UnlockStage: int,
    /** Item id of the core's shard. */
    PetShard: ref('Item'),
    /** MonsterSkill row that an opponent in the arena casts with it. */
    FoeSkill: ref('MonsterSkill'),
  },
  [
    { ...hidden(10001, '勇气之心', 3, 1, '橡果自己的力量，永远与你同在。', '勇气弹', 1001011), Spine: coreFigure(10001) },
    ...companions.map(core),
    hidden(30009, '雷鸣弓', 4, 4, '雷鸣弓射出的羽箭。', '雷羽箭', 3009011),
    hidden(40009, '霜冠杖', 5, 3, '霜冠杖放出的寒光。', '霜光', 4009011),
  ].map((row) => ({ ...row, FoeSkill: foeSkills[row.Id] })),
);

fixed(CoreBase, [10001], "the hero's own core");
must(CoreBase, 'CoreBulletId', 'a main skill whose first digits are the id of its card', ({ Id, CoreBulletId: [main = 0] }) => {
  const card = find('CoreSkill', Math.floor(main / 1000));
  return card?.IsCore && card.CoreBaseId === Id;
});
must(CoreBase, 'CoreShow', 'skills that have a row', (core) => core.CoreShow.every(([, , skill]) => find('CoreBullet', Number(skill))));
