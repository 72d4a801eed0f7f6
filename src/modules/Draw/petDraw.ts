import { Cfg, type Row } from '../../framework';

/** Row of the table Draw. The request that opens boxes draws pets by it, too. */
export const PET_DRAW = 5;

/** What draws of pets bring for certain, and how often. */
export const petDraw = (): Row<'Draw'> | undefined => Cfg.get('Draw', PET_DRAW);
