import { load, type Pest } from '../server/tests/load';
import type { Measure } from './measure';

const answer = (name: string, budget: number, pest?: Pest): Measure => ({
  name,
  unit: 'ms',
  budget,
  async run() {
    const took = await load(200, 15, pest);
    return took[Math.floor(took.length * 0.99)] ?? Number.POSITIVE_INFINITY;
  },
});

export const answers = answer('answer to one of 200 players, 99 of 100', 20);
export const besideFlood = answer('… beside one who sends without pause', 40, 'flood');
export const besideDeaf = answer('… beside one who reads nothing', 40, 'deaf');
