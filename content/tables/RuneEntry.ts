import { int, ints, refs, server, table, text } from './columns';

/**
 * One row for each attribute that a gem can carry.
 *
 * - 3001 and 3002 fill the reroll animation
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
  [
    { Id: 1001, Group: 1, Desc: '攻击+20', SkillEntryId: [5901001], CanAdd: 1, EquipPart: 1, Quality: 1 },
    { Id: 1002, Group: 2, Desc: '伤害+2%', SkillEntryId: [5901002], CanAdd: 1, EquipPart: 1, Quality: 1 },
    { Id: 1003, Group: 3, Desc: '生命+4%', SkillEntryId: [5901003], CanAdd: 1, EquipPart: 2, Quality: 1 },
    { Id: 1004, Group: 4, Desc: '伤害减免+1.5%', SkillEntryId: [5901004], CanAdd: 1, EquipPart: 2, Quality: 1 },
    { Id: 1005, Group: 5, Desc: '暴击+1.5%', SkillEntryId: [5901005], CanAdd: 1, EquipPart: 3, Quality: 1 },
    { Id: 1006, Group: 6, Desc: '暴击伤害+6%', SkillEntryId: [5901006], CanAdd: 1, EquipPart: 3, Quality: 1 },
    { Id: 1007, Group: 7, Desc: '物理系伤害+4%', SkillEntryId: [5901007], CanAdd: 1, EquipPart: 4, Quality: 1 },
    { Id: 1008, Group: 8, Desc: '暗系伤害+4%', SkillEntryId: [5901008], CanAdd: 1, EquipPart: 4, Quality: 1 },
    { Id: 1009, Group: 9, Desc: '火系伤害+4%', SkillEntryId: [5901009], CanAdd: 1, EquipPart: 5, Quality: 1 },
    { Id: 1010, Group: 10, Desc: '冰系伤害+4%', SkillEntryId: [5901010], CanAdd: 1, EquipPart: 5, Quality: 1 },
    { Id: 1011, Group: 11, Desc: '电系伤害+4%', SkillEntryId: [5901011], CanAdd: 1, EquipPart: 6, Quality: 1 },
    { Id: 1012, Group: 12, Desc: '风系伤害+4%', SkillEntryId: [5901012], CanAdd: 1, EquipPart: 6, Quality: 1 },
    { Id: 3001, Group: 1, Desc: '攻击+150', SkillEntryId: [5903001], CanAdd: 1, EquipPart: 1, Quality: 4 },
    { Id: 3002, Group: 2, Desc: '伤害+5%', SkillEntryId: [5903002], CanAdd: 1, EquipPart: 1, Quality: 4 },
    { Id: 2001, Group: 21, Desc: '火球变大，伤害+20%', CoreBaseId: [50001], SkillEntryId: [5902001], EquipPart: 1, Quality: 4 },
    { Id: 2002, Group: 22, Desc: '勇气弹有6%几率放出连锁闪电', CoreBaseId: [10001], SkillEntryId: [5902002], EquipPart: 1, Quality: 5 },
    { Id: 2003, Group: 23, Desc: '勇气弹有3%几率卷起龙卷风', CoreBaseId: [10001], SkillEntryId: [5902003], EquipPart: 2, Quality: 5 },
    { Id: 2004, Group: 24, Desc: '勇气弹有5%几率放出暗影弹', CoreBaseId: [10001], SkillEntryId: [5902004], EquipPart: 3, Quality: 5 },
    { Id: 2005, Group: 25, Desc: '孤注一掷：暴击率固定为35%', SkillEntryId: [5902005], EquipPart: 4, Quality: 5 },
    { Id: 2006, Group: 26, Desc: '沉稳：暴击伤害固定为120%', SkillEntryId: [5902006], EquipPart: 5, Quality: 5 },
    { Id: 2007, Group: 27, Desc: '战斗中的治疗效果+30%', SkillEntryId: [5902007], EquipPart: 6, Quality: 4 },
    { Id: 2008, Group: 28, Desc: '勇气弹击败敌人时，生命+4', CoreBaseId: [10001], SkillEntryId: [5902008], EquipPart: 2, Quality: 4 },
    { Id: 2009, Group: 29, Desc: '开战时已经多学一次勇气弹·伤害', CoreBaseId: [10001], SkillEntryId: [5902009], EquipPart: 3, Quality: 6 },
  ],
);
