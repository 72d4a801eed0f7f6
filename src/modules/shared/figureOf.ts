import { Cfg } from '../../framework';

/** Key of the skeleton that a row of Effect plays; '' without one. */
export const figureOf = (effectId = 0): string => Cfg.get('Effect', effectId)?.Path ?? '';
