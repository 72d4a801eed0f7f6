import { DATE } from '../data/DATE';
import { log } from '../log';

/** A cached resource with the number of those who use it. */
export abstract class BaseRes {
  count = 0;
  /** When the count last changed. */
  time = DATE.now;

  constructor(public url: string) {}

  inc(): void {
    this.count += 1;
    this.time = DATE.now;
  }

  dec(): void {
    this.count -= 1;
    this.time = DATE.now;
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
