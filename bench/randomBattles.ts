import { type Fight, randomBattle } from '../src/battle/randomBattle.fixture';
import type { Measure } from './measure';

/** Number of battles. SEED is the seed of the first one. */
const COUNT = Number(process.env.BATTLES) || 60;
const FIRST = Number(process.env.SEED) || 1;
/** A battle fails if a second of it takes this many times the median. */
const SLOW = 4;

export const randomBattles: Measure = {
  name: 'random battles that fail, or take far too long',
  unit: '%',
  budget: 0.1,
  async run() {
    const fights: Fight[] = [];
    for (let i = 0; i < COUNT; i++) fights.push(await randomBattle(FIRST + i));
    const costs = fights.map(({ cost }) => cost).sort((a, b) => a - b);
    const usual = costs[Math.floor(COUNT / 2)] as number;
    const failed = fights.filter(({ cost, faults }) => faults.length > 0 || cost > SLOW * usual);
    for (const { seed, stage, cost, faults } of failed)
      console.log([`seed ${seed}, stage ${stage}, ${(cost / usual).toFixed(1)} × the usual cost`, ...new Set(faults)].join('\n  '));
    return (100 * failed.length) / COUNT;
  },
};
