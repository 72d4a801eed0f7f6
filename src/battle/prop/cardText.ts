import { formatEntryWithouColor } from '../../modules/shared/entryText';
import type { Card } from '../contracts';
import { PropLabColor } from '../data/names';

const BIG = 16;
const USUAL = 10;

/** One that brings a new core says so. */
export const cardTitle = ({ Name, IsCore }: Card): string => `${IsCore ? '召唤·' : ''}${formatEntryWithouColor(Name)}`;

export const cardColor = ({ SpecialSkillsIcon }: Card): number => labelColor(SpecialSkillsIcon ? BIG : USUAL);

/** By its number among the colours of texts on doors. */
export const labelColor = (index: number): number => Number.parseInt((PropLabColor[index] ?? '#FFFFFF').slice(1), 16);
