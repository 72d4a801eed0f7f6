import { setup } from './setup';

/** Diagnostic lines of the whole client; silent when `setup.showLog` is off. */
export function log(...values: unknown[]): void {
  if (setup.showLog) console.log(...values);
}
