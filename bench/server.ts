import { load } from '../server/tests/load';
import type { Measure } from './measure';

export const answers: Measure = {
  name: 'answer to one of 200 players, 99 of 100',
  unit: 'ms',
  budget: 20,
  async run() {
    const took = await load(200, 15);
    return took[Math.floor(took.length * 0.99)] ?? Number.POSITIVE_INFINITY;
  },
};
