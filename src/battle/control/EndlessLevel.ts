import { WHOLE } from '../../../content/units';
import type { EndlessAreaInfo } from '../../auto/messages';
import type { EndlessAreaRow } from '../../auto/tables';
import { Global } from '../../boot/Global';
import { Cfg, fm } from '../../framework';
import type { EndlessLineRecord } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import type { GameCtrl } from './GameCtrl';

/** Lines on which a run can start. */
const STARTS = [1, 11, 21, 31, 41, 51, 61, 71, 81, 91];
/** Number of lines of an endless run, which no player reaches. */
const NO_END = 9999;

type Area = Omit<EndlessAreaRow, 'Id' | 'Distance'>;

/** The endless run. Its lines are fetched two at a time, ahead of the hero. */
export class EndlessLevel {
  /** Areas by line; null behind the last line. */
  #areas = new Map<number, Area | null>();
  readonly #coming = new Set<number>();
  #hasStart = false;

  constructor(private readonly ctrl: GameCtrl) {}

  /** Drops the data of the last run. */
  clear(): void {
    // A new map: late responses fill the old one and are ignored.
    this.#areas = new Map();
    this.#coming.clear();
    this.#hasStart = false;
  }

  /** Loads the first lines, which the scene needs. */
  prepare(ready: () => void, failed: () => void): void {
    this.initEndlessStartLine();
    GameConfig.instance.MapConfig.FinallyLineCount = NO_END;
    const { EndlessStartLine } = GameConfig.instance;
    this.getEndlessModeData(EndlessStartLine + 1, EndlessStartLine + 2, ready, failed);
  }

  /** Sets the start line by the player's best score of the season, once per run. */
  initEndlessStartLine(): void {
    if (this.#hasStart) return;
    this.#hasStart = true;
    const best = fm.RankCtrl.endlessSelfRank?.Score ?? 0;
    const passed = STARTS.findIndex((line) => this.getEndlessDis(line) >= best);
    GameConfig.instance.EndlessStartLine = (STARTS.at(passed < 0 ? -1 : Math.max(0, passed - 1)) ?? 1) - 1;
  }

  /** Fetches lines, both ends included. */
  getEndlessModeData(from: number, to: number, callback: () => void = () => {}, failed: () => void = () => {}): void {
    const lines = Array.from({ length: to - from + 1 }, (_, i) => from + i);
    const areas = this.#areas;
    const isOver = (): boolean => areas !== this.#areas;
    const keep = (found: readonly Area[], monsters: Parameters<typeof this.ctrl.monsters.addEndlessModeMonsterData>[0]): void => {
      if (isOver()) return;
      this.ctrl.monsters.addEndlessModeMonsterData(monsters);
      lines.forEach((line, i) => void areas.set(line, found[i] ?? null));
      for (const line of lines) this.#coming.delete(line);
      callback();
    };
    for (const line of lines) this.#coming.add(line);
    if (Global.config.USE_DEBUG_CLIENT_CONF) {
      const rows = lines.flatMap((line) => Cfg.get('EndlessArea', line, true) ?? []);
      keep(rows, Cfg.allArr('EndlessMonster'));
      return;
    }
    const { getRepeatedIntData } = this.ctrl.level;
    const plain = (area: EndlessAreaInfo): Area => ({
      ...area,
      PropNum: getRepeatedIntData(area.PropNum),
      MinorConfig: getRepeatedIntData(area.MinorConfig),
    });
    const lost = (): void => {
      if (isOver()) return;
      for (const line of lines) this.#coming.delete(line);
      failed();
    };
    fm.StageCtrl.CS_Battle_EndlessInfo(from, to, ({ Areas, Mons }) => keep(Areas.map(plain), Mons), lost);
  }

  /** Draws the line anew at each call. Undefined while it is being fetched, and behind the last line. */
  getEndlessModeLineData(line: number): EndlessLineRecord | undefined {
    this.#want(line);
    this.#want(line + 2);
    const area = this.#areas.get(line);
    if (!area) return undefined;
    const { level, monsters, events } = this.ctrl;
    return {
      line,
      bossId: area.BossId,
      atkCF: area.AtkCF / WHOLE,
      HpCF: area.HPCF / WHOLE,
      monterDatas: monsters.getEndlessModeMonsterData(area.MinorConfig),
      eventDatas: events.getEventData(area.EventPool),
      groupDatas: level.getFormatData(line, area.MonsterGroupId),
      propDatas: level.getPropData(area),
    };
  }

  /** True until the line has been fetched. */
  isAwaited(line: number): boolean {
    return !this.#areas.has(line);
  }

  /** Metres at which an area begins. */
  getEndlessDis(areaId: number): number {
    return Cfg.get('EndlessArea', areaId, true)?.Distance ?? 0;
  }

  /** Requests a line that is neither known nor being fetched. This repeats failed requests, too. */
  #want(line: number): void {
    if (this.#areas.has(line) || this.#coming.has(line)) return;
    // Lines are fetched in pairs that begin with an odd line.
    const first = line % 2 ? line : line - 1;
    this.getEndlessModeData(first, first + 1);
  }
}
