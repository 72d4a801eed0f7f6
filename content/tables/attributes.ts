import { attributeName } from '../attributeNames';
import { E_BaseAttributeType as Attribute } from '../enums';

const { Atk, HP, ImpactAtk, PhyAtk, FireAtk, IceAtk, LightingAtk, WindAtk, DarkAtk } = Attribute;
const points: readonly Attribute[] = [Atk, HP, ImpactAtk, PhyAtk, FireAtk, IceAtk, LightingAtk, WindAtk, DarkAtk];

/** Attacks and hp are absolute, all other attributes are in 1/10000. */
export const isPoints = (attribute: Attribute): boolean => points.includes(attribute);

/** "攻击+20", "技能冷却-1.5%". */
export const gainText = (attribute: Attribute, value: number): string =>
  `${attributeName(attribute)}${value < 0 ? '' : '+'}${isPoints(attribute) ? value : `${value / 100}%`}`;
