import { headlessBattle } from '../src/battle/headless.fixture';
import { TestPlayer } from '../src/battle/player.fixture';
import { type Measure, memory, times } from './measure';
import { fullField, things } from './page/fullField';

const WARM_UP = 300;
const HUNDRED = 100;

/** Frame times in milliseconds, in blocks of 100 frames. Each block is sorted ascending. */
async function frames(): Promise<number[][]> {
  const battle = await headlessBattle();
  const field = fullField(battle.game, () => battle.step());
  for (let i = 0; i < WARM_UP; i++) {
    field.refill();
    battle.step();
  }
  const hundreds = Array.from({ length: 6 }, () => times(() => battle.step(), { runs: HUNDRED, prepare: field.refill }));
  if (!field.harm) throw new Error('nobody was hit');
  return hundreds;
}

const name = "battle's frame, 150 monsters, 300 shots, 150 bullets";

export const usualFrame: Measure = {
  name,
  unit: 'ms',
  budget: 4,
  things,
  run: async () => (await frames()).map((hundred) => hundred[HUNDRED / 2] as number).sort((a, b) => a - b)[0] as number,
};

export const worstFrame: Measure = {
  name: `${name}: the worst of a hundred`,
  unit: 'ms',
  budget: 8,
  // The best block counts, because other programs slow some of them down.
  run: async () => Math.min(...(await frames()).map((hundred) => hundred.at(-1) as number)),
};

export const battlesInARow: Measure = {
  name: 'what twenty battles leave behind',
  unit: 'MB',
  budget: 5,
  async run() {
    const play = async (count: number): Promise<number> => {
      for (let seed = 1; seed <= count; seed++) await new TestPlayer(await headlessBattle({ stage: 2, seed })).play(60);
      return memory();
    };
    // Not counted: the first battles load what all battles share.
    const before = await play(5);
    return (await play(20)) - before;
  },
};
