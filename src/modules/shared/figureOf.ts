import { Cfg } from '../../framework';

/** Path of the skeleton or clip in a row of `Effect`; '' without a row. */
export const figureOf = (effectId = 0): string => Cfg.get('Effect', effectId)?.Path ?? '';

/** Key of a hero's skeleton; '' without the hero. */
export const heroFigure = (heroId = 0): string => Cfg.get('HeroBase', heroId)?.Spine ?? '';
