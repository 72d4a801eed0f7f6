import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

/** Something that must stay within a budget. Files beside this one export them. */
export interface Measure {
  name: string;
  unit: 'ms' | 's' | 'MB' | '%' | 'plain loops';
  budget: number;
  /** How many things move; the result is also told beside a plain loop that moves as many sprites. */
  things?: number;
  run(): number | Promise<number>;
}

interface Runs {
  runs?: number;
  /** Before each run, and not counted. */
  prepare?: () => void;
}

/** Milliseconds that the task takes, as the median of many runs. */
export function median(task: () => void, options?: Runs): number {
  const all = times(task, options);
  return all[Math.floor(all.length / 2)] as number;
}

/** Milliseconds of each run, from the fastest on. */
export function times(task: () => void, { runs = 1000, prepare }: Runs = {}): number[] {
  const times: number[] = [];
  // The first third only warms up.
  for (let i = 0; i < runs * 1.5; i++) {
    prepare?.();
    const begin = performance.now();
    task();
    if (i >= runs / 2) times.push(performance.now() - begin);
  }
  return times.sort((a, b) => a - b);
}

setFlagsFromString('--expose-gc');
const collect = runInNewContext('gc') as () => void;

/** Megabytes in use after everything that can be freed has been. */
export function memory(): number {
  collect();
  return process.memoryUsage().heapUsed / 2 ** 20;
}
