import { int, refs, server, table, text, texts } from './columns';

/**
 * One row for each hero: the active skill.
 *
 * - 300 exists, with CD above 0
 */
export const HeroSkill = table(
  'HeroSkill',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Picture name under /img/skill/icon/. */
    Icon: text,
    /** Ms until the gauge is full. */
    CD: int,
    /** Texts by star; the first is the skill without stars. */
    Desc: texts,
    /** Text of a star row with {0}. */
    DescTmp: text,
    /** One value for {0} per star row. */
    Value: texts,
    /** SkillEntry rows by star, from star 0; sent as SkillList. */
    SkillEntry: server(refs('SkillEntry')),
  },
  [
    {
      Id: 300,
      Name: '橡果齐射',
      Icon: 'sword_hero',
      CD: 14000,
      Desc: [
        '放出3波光弹，每波5颗，必定暴击',
        '光弹伤害提高15%',
        '光弹伤害提高30%',
        '光弹伤害提高45%',
        '光弹伤害提高60%',
        '光弹伤害提高75%',
        '光弹伤害提高90%',
      ],
      DescTmp: '光弹伤害提高{0}',
      Value: ['15%', '30%', '45%', '60%', '75%', '90%'],
      SkillEntry: [903000, 903001, 903002, 903003, 903004, 903005, 903006],
    },
    {
      Id: 301,
      Name: '风铃之歌',
      Icon: 'wind_whirl',
      CD: 16000,
      Desc: [
        '四周吹起8道风刃，并抛出药瓶提高技能伤害',
        '风刃伤害提高15%',
        '风刃伤害提高30%',
        '风刃伤害提高45%',
        '风刃伤害提高60%',
        '风刃伤害提高75%',
        '风刃伤害提高90%',
      ],
      DescTmp: '风刃伤害提高{0}',
      Value: ['15%', '30%', '45%', '60%', '75%', '90%'],
      SkillEntry: [903010, 903011, 903012, 903013, 903014, 903015, 903016],
    },
    {
      Id: 302,
      Name: '请喝热茶',
      Icon: 'wood_bun',
      CD: 18000,
      Desc: [
        '抛出会弹跳的热茶壶，并分发包子恢复生命',
        '包子回复提高10%',
        '包子回复提高20%',
        '包子回复提高30%',
        '包子回复提高40%',
        '包子回复提高50%',
        '包子回复提高60%',
      ],
      DescTmp: '包子回复提高{0}',
      Value: ['10%', '20%', '30%', '40%', '50%', '60%'],
      SkillEntry: [903020, 903021, 903022, 903023, 903024, 903025, 903026],
    },
    {
      Id: 500,
      Name: '南瓜烟火',
      Icon: 'fire_bomb',
      CD: 15000,
      Desc: [
        '向四周放出一圈圈火球',
        '火球伤害提高15%',
        '火球伤害提高30%',
        '火球伤害提高45%',
        '火球伤害提高60%',
        '火球伤害提高75%',
        '火球伤害提高90%',
      ],
      DescTmp: '火球伤害提高{0}',
      Value: ['15%', '30%', '45%', '60%', '75%', '90%'],
      SkillEntry: [905000, 905001, 905002, 905003, 905004, 905005, 905006],
    },
    {
      Id: 600,
      Name: '长明灯',
      Icon: 'dark_ghost',
      CD: 15000,
      Desc: [
        '放出一群小暗影弹，各自寻找目标',
        '暗影弹伤害提高15%',
        '暗影弹伤害提高30%',
        '暗影弹伤害提高45%',
        '暗影弹伤害提高60%',
        '暗影弹伤害提高75%',
        '暗影弹伤害提高90%',
      ],
      DescTmp: '暗影弹伤害提高{0}',
      Value: ['15%', '30%', '45%', '60%', '75%', '90%'],
      SkillEntry: [906000, 906001, 906002, 906003, 906004, 906005, 906006],
    },
  ],
);
