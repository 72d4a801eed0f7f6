import { E_BaseAttributeType as Attribute } from '../enums';
import { gainText } from './attributes';
import { int, intRows, pairs, picture, server, table, text } from './columns';
import { find, must } from './rules';

/** Learnt in this order, again and again. */
const arts = [
  { name: '战意', icon: 'attack_big', attribute: Attribute.AtkCF, value: 300 },
  { name: '坚韧', icon: 'health_big', attribute: Attribute.HPCF, value: 300 },
  { name: '锐眼', icon: 'critical_big', attribute: Attribute.CritRate, value: 100 },
  { name: '猎首', icon: 'attack_big', attribute: Attribute.BossDmgCF, value: 400 },
  { name: '铁壁', icon: 'defence_big', attribute: Attribute.DefenseCF, value: 100 },
];

/**
 * One row for each big talent.
 */
export const Talent2 = table(
  'Talent2',
  {
    Id: int,
    /** Big-talent level from which it counts. */
    Level: int,
    /** 1 = shown by its text instead of its attributes. */
    Big: int,
    /** Name. */
    Name: text,
    /** Text. */
    Desc: text,
    /** Pairs [attribute id, value]. */
    ExtraAttr: intRows,
    /** Picture name under /img/talent/; empty = the id. */
    Icon: picture('talent/', true),
    /** Price of reaching the level, pairs [item id, count]. */
    Consume: server(pairs('Item')),
  },
  Array.from({ length: 5 }, () => arts)
    .flat()
    .map(({ name, icon, attribute, value }, index) => {
      const level = index + 1;
      return {
        Id: level,
        Level: level,
        Name: name,
        Desc: gainText(attribute, value),
        ExtraAttr: [[attribute, value]],
        Icon: icon,
        Consume: [
          [15, 10 + 5 * level],
          [1, 2000 * level],
        ],
      };
    }),
);

must(
  Talent2,
  'Level',
  'the id, without gaps: prices are looked up by it',
  ({ Id, Level }) => Id === Level && (Id === 1 || find('Talent2', Id - 1)),
);
