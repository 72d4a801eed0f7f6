import { attributeNames } from '../attributeNames';
import { E_BaseAttributeType as Attribute } from '../enums';

/** Shadow bullets are the worn weapon's: short texts leave that out. */
export const attributeName = (attribute: Attribute): string => (attributeNames[attribute] ?? '').replace('Umbrix影子弹', '冲击');

const { Atk, HP, ImpactAtk, PhyAtk, FireAtk, IceAtk, LightingAtk, WindAtk, DarkAtk } = Attribute;
const points: readonly Attribute[] = [Atk, HP, ImpactAtk, PhyAtk, FireAtk, IceAtk, LightingAtk, WindAtk, DarkAtk];

/** Attacks and life are points, all others 1/10000. */
export const isPoints = (attribute: Attribute): boolean => points.includes(attribute);

/** "攻击+20", "暴击+1.5%". */
export const gainText = (attribute: Attribute, value: number): string =>
  `${attributeName(attribute)}+${isPoints(attribute) ? value : `${value / 100}%`}`;
