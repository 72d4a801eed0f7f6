import { int, refs, table, text, texts } from './columns';

/**
 * One row for each pet skill.
 */
export const PetSkill = table(
  'PetSkill',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Picture name under /img/skill/icon/. */
    Icon: text,
    /** Text with {0}. */
    Desc: text,
    /** One value for {0} per star, from star 0. */
    DescParam: texts,
    /** SkillEntry rows per star, from star 0. */
    SkillEntry: refs('SkillEntry'),
  },
  [
    {
      Id: 201,
      Name: '晨跑',
      Icon: 'gain_speed',
      Desc: '战斗前{=0}秒伤害提高30%',
      DescParam: ['30', '36', '42', '48', '54', '60'],
      SkillEntry: [922010, 922011, 922012, 922013, 922014, 922015],
    },
    {
      Id: 202,
      Name: '预习',
      Icon: 'life_angel',
      Desc: '开战时多选{0}张卡牌',
      DescParam: ['1', '1', '1', '2', '2', '2'],
      SkillEntry: [922020, 922021, 922022, 922023, 922024, 922025],
    },
    {
      Id: 203,
      Name: '踩云开门',
      Icon: 'life_wings',
      Desc: '开战时出现一道增益门，第{=0}档',
      DescParam: ['1', '2', '3', '4', '5', '6'],
      SkillEntry: [922030, 922031, 922032, 922033, 922034, 922035],
    },
    {
      Id: 204,
      Name: '糖衣炮弹',
      Icon: 'life_heal',
      Desc: '一开始就学会勇气弹·伤害，暴击伤害额外提高{0}%',
      DescParam: ['0', '5', '10', '15', '20', '25'],
      SkillEntry: [922040, 922041, 922042, 922043, 922044, 922045],
    },
  ],
);
