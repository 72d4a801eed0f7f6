import { log } from '../framework/log';

const starts = new Map<string, number>();

/** Starts the stopwatch of that name anew. */
export function startWatch(label: string): void {
  starts.set(label, performance.now());
}

/** Logs how long the stopwatch has run, and ends it. */
export function endWatch(label: string): void {
  const start = starts.get(label);
  if (start === undefined) console.warn('no such stopwatch:', label);
  else log(`${label}: ${Math.round(performance.now() - start)}ms`);
  starts.delete(label);
}
