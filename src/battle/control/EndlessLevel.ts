import type { EndlessLineRecord } from '../contracts';
import type { GameCtrl } from './GameCtrl';

/** The endless run, fetched two lines at a time. */
export class EndlessLevel {
  constructor(protected readonly ctrl: GameCtrl) {}

  /** The run is over. */
  clear(): void {}

  initEndlessStartLine(): void {}

  getEndlessModeData(_from: number, _to: number, _callback: () => void): void {}

  getEndlessModeLineData(_line: number): EndlessLineRecord | undefined {
    return undefined;
  }

  /** Metres at which an area begins. */
  getEndlessDis(_areaId: number): number {
    return 0;
  }
}
