import { attributeName } from '../attributeNames';
import { E_BaseAttributeType as Attribute } from '../enums';
import { gainText } from './attributes';
import { table } from './columns';
import { talentColumns } from './talentColumns';

interface Step {
  attribute: Attribute;
  icon: string;
  value: number;
}

/** Every third talent is one of these, in turn. */
const rates: Step[] = [
  { attribute: Attribute.CritRate, icon: 'critical', value: 30 },
  { attribute: Attribute.DefenseCF, icon: 'defence', value: 20 },
  { attribute: Attribute.BossDmgCF, icon: 'attack', value: 60 },
  { attribute: Attribute.CritDmgCF, icon: 'critical', value: 100 },
];

function step(level: number): Step {
  const third = level % 3;
  if (third === 1) return { attribute: Attribute.Atk, icon: 'attack', value: 3 + Math.floor(level / 6) };
  if (third === 2) return { attribute: Attribute.HP, icon: 'health', value: 20 + Math.floor(level / 2) };
  return rates[(level / 3 - 1) % rates.length] as Step;
}

/**
 * One row for each normal talent.
 */
export const Talent = table(
  'Talent',
  talentColumns,
  Array.from({ length: 150 }, (_, index) => {
    const level = index + 1;
    const { attribute, icon, value } = step(level);
    return {
      Id: level,
      Level: level,
      Name: attributeName(attribute),
      Desc: gainText(attribute, value),
      ExtraAttr: [[attribute, value]],
      Icon: icon,
      Consume: [[1, 100 + Math.floor(level ** 3 / 6)]],
    };
  }),
);
