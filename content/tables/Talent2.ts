import { E_BaseAttributeType as Attribute } from '../enums';
import { gainText } from './attributes';
import { table } from './columns';
import { talentColumns } from './talentColumns';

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
  talentColumns,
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
