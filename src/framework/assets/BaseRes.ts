import { log } from '../log';

/** A cached resource with the number of its references. */
export abstract class BaseRes {
  count = 0;
  /** Time of the last change of `count`, by `performance.now`: the clocks of device and server may be set back. */
  time = performance.now();

  constructor(public url: string) {}

  inc(): void {
    this.count += 1;
    this.time = performance.now();
  }

  dec(): void {
    this.count -= 1;
    this.time = performance.now();
  }

  clear(): void {
    log('>>>>> 释放资源,', this.url);
    this.release();
    this.url = '';
    this.count = -1;
    this.time = -1;
  }

  /** Frees what the entry holds. */
  protected abstract release(): void;
}
