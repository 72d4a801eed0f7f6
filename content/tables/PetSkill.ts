import { all, type Change, change, raise, teachMore } from './cards/changes';
import { int, picture, refs, table, text, texts } from './columns';
import { PET_STARS } from './Pet';
import { must } from './rules';

const petEntry = (pet: number, star: number): number => 920000 + 10 * pet + star;
/** Entries of the last pet's skill: the card that is learnt at the start, and more critical damage by star. */
const learnCard = petEntry(204, 8);
const critDamage = (star: number): number => petEntry(205, star);
/** Entries of the second pet's skill: one or two more cards at the start, and more damage by star. */
const moreCards = (cards: number): number => petEntry(202, 5 + cards);
const moreDamage = (star: number): number => petEntry(206, star);

/** Per cent by star: damage of the second pet, damage behind the third one's door, critical damage of the last one. */
const damage = [2, 3, 4, 5, 6, 7];
export const doorDamage = [6, 8, 10, 12, 14, 16];
const critical = [0, 5, 10, 15, 20, 25];

interface Skill {
  pet: number;
  name: string;
  icon: string;
  text: string;
  /** Values for the text, by star. */
  values: number[];
  change: (value: number, star: number) => Change;
}

const skills: Skill[] = [
  {
    pet: 201,
    name: '晨跑',
    icon: 'gain_speed',
    text: '开战后{0}秒内，伤害提高30%',
    values: [30, 36, 42, 48, 54, 60],
    change: (seconds) => change('DamageAtStart', seconds, 7, 3000),
  },
  {
    pet: 202,
    name: '预习',
    icon: 'gain_study',
    text: '伤害+{0}%；主线、无尽和打龙开战时多选1张技能卡，3星起2张',
    values: damage,
    change: (_, star) => all(moreCards(star < 3 ? 1 : 2), moreDamage(star)),
  },
  {
    pet: 203,
    name: '踩云开门',
    icon: 'life_wings',
    text: '主线开战时二选一：伤害+{0}%，或提高暴击率',
    values: doorDamage,
    change: (_, star) => change('AddStartDoors', 1001011, 3010 + star),
  },
  {
    pet: 204,
    name: '糖衣炮弹',
    icon: 'life_sweet',
    text: '开战时自动学会勇气弹·伤害；升星增加暴击伤害，现为+{0}%',
    values: critical,
    change: (_, star) => (star ? all(learnCard, critDamage(star)) : all(learnCard)),
  },
];

export const petChanges = [
  ...skills.flatMap(({ pet, values, change }) => values.map((value, star) => ({ Id: petEntry(pet, star), ...change(value, star) }))),
  ...[1, 2].map((cards) => ({ Id: moreCards(cards), ...change('AddStartOffers', [], cards) })),
  ...damage.map((rate, star) => ({ Id: moreDamage(star), ...raise('DmgCF', 100 * rate) })),
  { Id: learnCard, ...teachMore(1103, 1001011, 'DmgCF', 1000) },
  ...critical.flatMap((rate, star) => (rate ? { Id: critDamage(star), ...raise('CritDmgCF', 100 * rate) } : [])),
];

/**
 * One row for each pet skill.
 */
export const PetSkill = table(
  'PetSkill',
  {
    Id: int,
    Name: text,
    /** Picture name under /img/skill/icon/. */
    Icon: picture('skill/icon/'),
    /** Text with {0}. */
    Desc: text,
    /** One value for {0} per star, from star 0. */
    DescParam: texts,
    /** SkillEntry rows per star, from star 0. */
    SkillEntry: refs('SkillEntry'),
  },
  skills.map(({ pet, name, icon, text, values }) => ({
    Id: pet,
    Name: name,
    Icon: icon,
    Desc: text,
    DescParam: values.map(String),
    SkillEntry: values.map((_, star) => petEntry(pet, star)),
  })),
);

must(PetSkill, 'DescParam', 'a value for each star', ({ DescParam }) => DescParam.length === PET_STARS + 1);
