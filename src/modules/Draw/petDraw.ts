import { PET_DRAW } from '../../../content/vocabulary';
import { Cfg, type Row } from '../../framework';

/** What draws of pets bring for certain, and how often. */
export const petDraw = (): Row<'Draw'> | undefined => Cfg.get('Draw', PET_DRAW);
