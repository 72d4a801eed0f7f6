import { Cfg } from '../../framework';

/** Key of the skeleton in a row of `Effect`; '' without a row. */
export const figureOf = (effectId = 0): string => Cfg.get('Effect', effectId)?.Path ?? '';
