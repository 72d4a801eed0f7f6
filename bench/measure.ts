import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

/** A value that must stay within a budget. The files beside this one export them. */
export interface Measure {
  name: string;
  unit: 'ms' | 's' | 'MB' | '%' | 'plain loops';
  budget: number;
  /** Number of moving things. The result is also printed as a multiple of moving as many bare sprites. */
  things?: number;
  run(): number | Promise<number>;
}

interface Runs {
  runs?: number;
  /** Runs before each run of the task. Its time does not count. */
  prepare?: () => void;
}

/** Median run time of the task in milliseconds. */
export function median(task: () => void, options?: Runs): number {
  const all = times(task, options);
  return all[Math.floor(all.length / 2)] as number;
}

/** Run times in milliseconds, sorted ascending. */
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

/** Megabytes of heap in use after a garbage collection. */
export function memory(): number {
  collect();
  return process.memoryUsage().heapUsed / 2 ** 20;
}
