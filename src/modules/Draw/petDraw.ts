import { PET_DRAW } from '../../../content/vocabulary';
import { Cfg, type Row } from '../../framework';

/** Page of `ctrl_qual` without a wish. */
export const UNKNOWN_QUALITY = 5;

/** Row of the pet draw: the pets to wish for, and how many draws bring the wish. */
export const petDraw = (): Row<'Draw'> | undefined => Cfg.get('Draw', PET_DRAW);
