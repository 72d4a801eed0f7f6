import { E_BaseAttributeType } from '../../../content/enums';
import type { EventRow } from '../../auto/tables';
import { E_AttrDesc, E_PropType } from '../data/enums';
import { EventIconImg } from '../data/names';
import { getRandCountByArr, getRandNum } from '../manager/chance';
import type { Gift } from './Gift';

/** A gift, and its icon under /img/eventIcon/. */
export interface Sign {
  gift: Gift;
  icon: string;
}

const percent = (rate: number): number => Math.round(rate / 100);

export function attributeSign(attrId: number, value: number): Sign {
  const name = E_BaseAttributeType[attrId] ?? '';
  const doorStr = `${E_AttrDesc[name] ?? name}+${percent(value)}%`;
  return { gift: { attrData: { attrId, value }, doorStr }, icon: EventIconImg[attrId] ?? '' };
}

/** The attribute that an event gives, with a random value of its range. */
export const drawAttribute = ({ EventValue1, EventValue2 }: EventRow): Sign =>
  attributeSign(EventValue2[0] ?? 0, getRandNum(EventValue1) ?? 0);

const gains: Readonly<Record<number, { type: E_PropType; text: string; icon: string }>> = {
  1: { type: E_PropType.Blood, text: '生命+', icon: EventIconImg.hp },
  2: { type: E_PropType.Exp, text: '经验+', icon: EventIconImg.exp },
  3: { type: E_PropType.Energy, text: '能量+', icon: EventIconImg.energy },
};

/** Sign for hp, experience or energy; undefined for other kinds. */
export function gainSign(kind: number, rate: number, shown = percent(rate)): Sign | undefined {
  const gain = gains[kind];
  return gain && { gift: { propType: gain.type, propCF1: rate, doorStr: `${gain.text}${shown}%` }, icon: gain.icon };
}

export const drawGain = ({ EventValue1, EventValue2 }: EventRow): Sign | undefined =>
  gainSign(EventValue1[0] ?? 0, getRandCountByArr(EventValue2)[0] ?? 0);

export const bargain = ({
  EventValue1,
  EventValue2,
  EventValue3,
}: Pick<EventRow, 'EventValue1' | 'EventValue2' | 'EventValue3'>): Gift => ({
  costType: EventValue1[0] ?? 0,
  costValue: EventValue1[1] ?? 0,
  getType: EventValue2[0] ?? 0,
  getValue: EventValue2[1] ?? 0,
  getCount: EventValue3[0] || 1,
});
