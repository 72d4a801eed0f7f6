import { formatEntryWithouColor } from '../../modules/shared/entryText';
import type { Card } from '../contracts';
import { PropLabColor } from '../data/names';

const BIG = 16;
const USUAL = 10;

/** Name of the card, marked if it adds a core. `isPlain`: as it stands in the table. */
export const cardTitle = ({ Name, IsCore }: Card, isPlain = false): string =>
  isPlain ? Name : `${IsCore ? '召唤·' : ''}${formatEntryWithouColor(Name)}`;

export const cardColor = ({ SpecialSkillsIcon }: Card): number => labelColor(SpecialSkillsIcon ? BIG : USUAL);

/** Colour of a text on doors, by its index in `PropLabColor`. */
export const labelColor = (index: number): number => Number.parseInt((PropLabColor[index] ?? '#FFFFFF').slice(1), 16);
