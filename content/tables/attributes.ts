import { attributeNames } from '../attributeNames';
import { E_BaseAttributeType as Attribute } from '../enums';

/** Shadow bullets are the worn weapon's: short texts leave that out. */
export const attributeName = (attribute: Attribute): string => (attributeNames[attribute] ?? '').replace('Umbrix', '');

/** "攻击+20", "暴击+1.5%": attack and life are points, all others 1/10000. */
export const gainText = (attribute: Attribute, value: number): string =>
  `${attributeName(attribute)}+${attribute === Attribute.Atk || attribute === Attribute.HP ? value : `${value / 100}%`}`;
