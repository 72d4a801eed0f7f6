import { type Change, cast, change, grow, raise, raiseShare, teach } from './cards/changes';
import { int, ints, refs, server, table, text } from './columns';
import { fixed } from './rules';

interface Gem {
  id: number;
  /** A slot takes one gem of a group. */
  group: number;
  /** Slot whose gems can have it, from this quality on. */
  part: number;
  quality: number;
  text: string;
  change: Change;
  /** The core that it strengthens. */
  core?: number;
}

const share = (
  id: number,
  part: number,
  quality: number,
  name: string,
  attribute: Parameters<typeof raiseShare>[0],
  value: number,
): Gem => ({
  id,
  group: id % 1000,
  part,
  quality,
  text: `${name}+${value / 100}%`,
  change: raiseShare(attribute, value),
});

/** Attributes; several gems add up. */
const common: Gem[] = [
  { id: 1001, group: 1, part: 1, quality: 1, text: '攻击+20', change: raise('Atk', 20) },
  share(1002, 1, 1, '伤害', 'DmgCF', 200),
  share(1003, 2, 1, '生命', 'HPCF', 400),
  share(1004, 2, 1, '伤害减免', 'DefenseCF', 150),
  share(1005, 3, 1, '暴击', 'CritRate', 150),
  share(1006, 3, 1, '暴击伤害', 'CritDmgCF', 600),
  share(1007, 4, 1, '物理系伤害', 'PhyDmgCF', 400),
  share(1008, 4, 1, '暗系伤害', 'DarkDmgCF', 400),
  share(1009, 5, 1, '火系伤害', 'FireDmgCF', 400),
  share(1010, 5, 1, '冰系伤害', 'IceDmgCF', 400),
  share(1011, 6, 1, '电系伤害', 'LightDmgCF', 400),
  share(1012, 6, 1, '风系伤害', 'WindDmgCF', 400),
  { id: 3001, group: 1, part: 1, quality: 4, text: '攻击+150', change: raise('Atk', 150) },
  share(3002, 1, 4, '伤害', 'DmgCF', 500),
];

/** What changes a battle. */
const rare: Gem[] = [
  { id: 2001, group: 21, part: 1, quality: 4, core: 50001, text: '火球变大，伤害+20%', change: grow(5001011, 'DmgCF', 2000) },
  {
    id: 2002,
    group: 22,
    part: 1,
    quality: 5,
    core: 10001,
    text: '勇气弹有6%几率放出连锁闪电',
    change: cast(1001011, 'Hit', 3001011, 1, 600, true),
  },
  {
    id: 2003,
    group: 23,
    part: 2,
    quality: 5,
    core: 10001,
    text: '勇气弹有3%几率卷起龙卷风',
    change: cast(1001011, 'Hit', 2002011, 1, 300, true),
  },
  {
    id: 2004,
    group: 24,
    part: 3,
    quality: 5,
    core: 10001,
    text: '勇气弹有5%几率放出暗影弹',
    change: cast(1001011, 'Hit', 7001011, 2, 500, true),
  },
  { id: 2005, group: 25, part: 4, quality: 5, text: '孤注一掷：暴击率固定为35%', change: change(614, [], 3500, 3) },
  { id: 2006, group: 26, part: 5, quality: 5, text: '沉稳：暴击伤害固定为120%', change: change(615, [], 12000, 4) },
  { id: 2007, group: 27, part: 6, quality: 4, text: '战斗中的治疗效果+30%', change: change(632, 1001011, 13000) },
  { id: 2008, group: 28, part: 2, quality: 4, core: 10001, text: '勇气弹击败敌人时，生命+4', change: change(135, 1001011, 4) },
  { id: 2009, group: 29, part: 3, quality: 6, core: 10001, text: '开战时已经多学一次勇气弹·伤害', change: teach(1103) },
];

const gemEntry = (id: number): number => 5900000 + id;

export const gemChanges = [...common, ...rare].map(({ id, change }) => ({ Id: gemEntry(id), ...change }));

/**
 * One row for each attribute that a gem can carry.
 */
export const RuneEntry = table(
  'RuneEntry',
  {
    Id: int,
    /** A slot takes one gem of a group. */
    Group: int,
    /** Text. */
    Desc: text,
    /** Cores that it names; 0 = none. */
    CoreBaseId: ints,
    /** SkillEntry rows. */
    SkillEntryId: refs('SkillEntry'),
    /** 1 = effects are summed over gems. */
    CanAdd: int,
    /** Slot whose gems can roll it. */
    EquipPart: server(int),
    /** Lowest gem quality that can roll it. */
    Quality: server(int),
  },
  [...common, ...rare].map(({ id, group, part, quality, text, core }) => ({
    Id: id,
    Group: group,
    Desc: text,
    CoreBaseId: core ? [core] : [],
    SkillEntryId: [gemEntry(id)],
    CanAdd: common.some((gem) => gem.id === id) ? 1 : 0,
    EquipPart: part,
    Quality: quality,
  })),
);

fixed(RuneEntry, [3001, 3002], 'they fill the reroll animation');
