import type { EventRecord } from '../contracts';
import type { GameCtrl } from './GameCtrl';

/** Which doors a line gets. */
export class EventDraw {
  constructor(protected readonly ctrl: GameCtrl) {}

  /** Without a pool that of the present line. */
  getEventData(_poolId?: number): EventRecord[] {
    return [];
  }
}
