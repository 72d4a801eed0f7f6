import type { repeated_int32, SCLevelData } from '../../auto/messages';
import type { GameGuideRow } from '../../auto/tables';
import type { LevelSummary, LineRecord, PropRecord } from '../contracts';
import type { GameCtrl } from './GameCtrl';

/** A stage, from the server's areas to single lines. */
export class StageLevel {
  /** Strikes of the land, by rows of `StageSkill`. */
  mapSkillIds: number[] = [];
  /** By line; 0 is the start. */
  curGuideAllCfg = new Map<number, GameGuideRow>();

  constructor(protected readonly ctrl: GameCtrl) {}

  /** The map's measures, once for each run of the client. */
  initMapData(): void {}

  useServerConfig(_answer: SCLevelData): LevelSummary {
    return { StageLength: 0, BossData: { bossLine: [], bossData: [], atkCFs: [], hpCFs: [], deadDrop: [] } };
  }

  /** Draws the line anew at each call; nothing beyond the last one. */
  getAreaData(_line: number): LineRecord | null {
    return null;
  }

  getPropDataById(_id: number): PropRecord | undefined {
    return undefined;
  }

  /** Messages wrap lists of lists. */
  getRepeatedIntData(list: readonly (repeated_int32 | readonly number[])[] | undefined): (readonly number[])[] {
    return (list ?? []).map((entry) => ('row' in entry ? entry.row : entry));
  }

  /** −1: none. */
  getGuideIdByChooseTime(_n: number): number {
    return -1;
  }
}
