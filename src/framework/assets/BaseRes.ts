import { wallTime } from '../../engine';
import { log } from '../log';

/** A cached resource with the number of its references. */
export abstract class BaseRes {
  count = 0;
  /** Time of the last change of `count`, by the device's clock: the server's may jump. */
  time = wallTime();

  constructor(public url: string) {}

  inc(): void {
    this.count += 1;
    this.time = wallTime();
  }

  dec(): void {
    this.count -= 1;
    this.time = wallTime();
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
