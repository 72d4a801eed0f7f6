import type { EventRecord, FormationRecord, LineRecord, PropEntry } from '../contracts';
import type { Game } from './Game';

/** The lines as the level has drawn them. Each is asked for once. */
export class LineRecords {
  constructor(protected readonly game: Game) {}

  /** Fetches the lines from `first` to before `end`. */
  getAreaDatas(_first: number, _end: number): void {}

  /** `E_AreaMode`. */
  getAreaMode(_line: number): number {
    return 0;
  }

  getMonsPoolByLine(_line: number): LineRecord['monterDatas'] {
    return [];
  }

  getDensityLine(_line: number): number {
    return 0;
  }

  getEventLine(_line: number): EventRecord[] {
    return [];
  }

  getFormationLine(_line: number): FormationRecord[] {
    return [];
  }

  getPropLine(_line: number): PropEntry[] {
    return [];
  }

  getIsMinorConfig(_line: number): boolean {
    return false;
  }

  /** −1: none. */
  getAreaGuideId(_line: number): number {
    return -1;
  }

  /** A plain factor, in every mode. */
  getLineMonsAtkCF(_line: number): number {
    return 1;
  }

  getLineMonsHpCF(_line: number): number {
    return 1;
  }
}
