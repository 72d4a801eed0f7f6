import type { Hero } from '../Hero';

/** For some seconds he and his skills are faster. */
export class HeroFrenzy {
  constructor(protected readonly hero: Hero) {}
}
