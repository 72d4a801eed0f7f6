import { attributeNames as names } from '../../../content/attributeNames';
import { E_BaseAttributeType as Type } from '../../../content/enums';

/** True for attributes in points. All others are rates in 1/10000. */
const isFlat = (type: number): boolean => type === Type.Atk || type === Type.HP || (type >= Type.ImpactAtk && type <= Type.DarkAtk);

/** Names and values of the attributes that equipment, pets, talents and gems raise. */
export const attributeNames = {
  getLemmaTypeName: (type: number): string | undefined => names[type],

  /** Value as text, such as "+120" or "-1.5%". */
  getLemmaValue(type: number, value: number): string {
    if (type === Type.ImpactCDCF) return `${value / 100}%`;
    const sign = value < 0 ? '-' : '+';
    return isFlat(type) ? `${sign}${Math.abs(value)}` : `${sign}${Math.abs(value) / 100}%`;
  },

  getLemmaDesc: (type: number, value: number): string =>
    (attributeNames.getLemmaTypeName(type) ?? '') + attributeNames.getLemmaValue(type, value),

  getExtraAttrStr: (pairs: readonly { Type: number; Value: number }[]): string =>
    pairs.map(({ Type, Value }) => attributeNames.getLemmaDesc(Type, Value)).join(','),
};
