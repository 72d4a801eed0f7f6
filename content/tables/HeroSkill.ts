import { bundle, type Change, cast, change } from './cards/changes';
import { int, picture, ref, refs, server, table, text, texts } from './columns';
import { agrees } from './descriptions';
import { must } from './rules';

const stars = [0, 1, 2, 3, 4, 5];
const heroEntry = (hero: number, star: number): number => 900000 + 10 * hero + star;

/**
 * Shots of the hero skill, in waves of `count`. Their damage is a share of the hero's own shot, whose upgrades
 * therefore count as well.
 */
const shots = (skill: number, look: number, pause: number, mode: number, waves: number, count: number, share: number, ...more: number[]) =>
  change('SetHeroSkill', 1001011, 0, [skill, look, pause], [mode, waves, count, share, ...more]);

interface Skill {
  hero: number;
  name: string;
  icon: string;
  seconds: number;
  text: string;
  /** The value that grows with each star, in per cent. */
  grows: string;
  step: number;
  /** What the third star adds. */
  third?: string;
  /** `grown` raises a value by what the texts say. */
  changes: (grown: (value: number) => number, star: number) => Change[];
  /** Skill of an opponent in the arena with this hero. */
  foe: number;
}

const skills: Skill[] = [
  {
    hero: 300,
    foe: 1782,
    name: '橡果齐射',
    icon: 'wood_acorn',
    seconds: 14,
    text: '放出3波光弹，每波5颗，必定暴击',
    grows: '光弹伤害',
    step: 15,
    changes: (grown) => [shots(6001019, 103, 0, 9, 3, 5, grown(12000))],
  },
  {
    hero: 301,
    foe: 1783,
    name: '风铃之歌',
    icon: 'wind_bell',
    seconds: 16,
    text: '四周吹起3波风刃，每波8道，并抛出药瓶提高技能伤害',
    grows: '风刃伤害',
    step: 15,
    third: '抛出2个药瓶',
    changes: (grown, star) => [
      shots(2001011, 201, 600, 18, 3, 8, grown(9000)),
      // Bottles.
      change('ThrowBottles', 9000, 1 + Math.floor(star / 3), 800),
    ],
  },
  {
    hero: 302,
    foe: 1651,
    name: '请喝热茶',
    icon: 'fire_tea',
    seconds: 18,
    text: '抛出会弹跳的热茶壶，并分发包子回复生命',
    grows: '伤害和回复量',
    step: 10,
    third: '茶壶会爆炸',
    changes: (grown, star) => [
      shots(6001018, 616, 0, 13, 2, 3, grown(14000)),
      // Buns.
      change('ThrowFood', [], 2, grown(300)),
      ...(star >= 3 ? [cast(6001018150, 'Hit', 5001012, 1, 3000)] : []),
    ],
  },
  {
    hero: 500,
    foe: 251,
    name: '南瓜烟火',
    icon: 'fire_rocket',
    seconds: 15,
    text: '向四周放出一圈圈火球',
    grows: '火球伤害',
    step: 15,
    changes: (grown) => [shots(5001011, 510, 700, 11, 4, 8, grown(28000), 1, 45)],
  },
  {
    hero: 600,
    foe: 1788,
    name: '长明灯',
    icon: 'dark_lantern',
    seconds: 15,
    text: '放出一群小暗影弹，各自寻找目标',
    grows: '暗影弹伤害',
    step: 15,
    changes: (grown) => [shots(7001013, 703, 0, 12, 4, 6, grown(16000))],
  },
];

/** A single change needs no collecting row. */
function entries(id: number, changes: Change[]) {
  const [only] = changes;
  return only && changes.length === 1 ? [{ Id: id, ...only }] : bundle(id, changes);
}

export const heroChanges = skills.flatMap(({ hero, step, changes }) =>
  stars.flatMap((star) => {
    const grown = (value: number): number => Math.round((value * (100 + step * star)) / 100);
    return entries(heroEntry(hero, star), changes(grown, star));
  }),
);

/**
 * One row for each hero: the active skill.
 */
export const HeroSkill = table(
  'HeroSkill',
  {
    Id: int,
    Name: text,
    /** Picture name under /img/skill/icon/. */
    Icon: picture('skill/icon/'),
    /** Ms until the gauge is full. */
    CD: int,
    /** Texts by star; the first is the skill without stars. */
    Desc: texts,
    /** Text of a star row with {0}. */
    DescTmp: text,
    /** One value for {0} by star, from star 0. */
    Value: texts,
    /** SkillEntry rows by star, from star 0; sent as SkillList. */
    SkillEntry: server(refs('SkillEntry')),
    /** MonsterSkill row that an opponent in the arena casts with it. */
    FoeSkill: ref('MonsterSkill'),
  },
  skills.map(({ hero, name, icon, seconds, text, grows, step, third, foe }) => {
    const gains = stars.slice(1).map((star) => `${grows}提高${step * star}%${third && star >= 3 ? `，${third}` : ''}`);
    return {
      Id: hero,
      Name: name,
      Icon: icon,
      CD: 1000 * seconds,
      Desc: [text, ...gains.map((gain) => `${text}，${gain}`)],
      DescTmp: '{0}',
      Value: [text, ...gains],
      SkillEntry: stars.map((star) => heroEntry(hero, star)),
      FoeSkill: foe,
    };
  }),
);

must(HeroSkill, 'Desc', 'the numbers that its entries have', ({ Desc: [text = ''], SkillEntry }) => agrees(text, SkillEntry));
