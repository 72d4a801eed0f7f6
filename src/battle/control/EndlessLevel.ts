import { WHOLE } from '../../../content/units';
import type { EndlessAreaInfo } from '../../auto/messages';
import type { EndlessAreaRow } from '../../auto/tables';
import { Global } from '../../boot/Global';
import { Cfg, fm } from '../../framework';
import type { EndlessLineRecord } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import type { GameCtrl } from './GameCtrl';

/** A run begins on the first of ten lines. */
const STARTS = [1, 11, 21, 31, 41, 51, 61, 71, 81, 91];
/** No way is as long. */
const NO_END = 9999;

type Area = Omit<EndlessAreaRow, 'Id' | 'Distance'>;

/** The endless run. Its lines are fetched two at a time, ahead of the hero. */
export class EndlessLevel {
  /** By line; nothing where the way has ended. */
  #areas = new Map<number, Area | null>();
  readonly #coming = new Set<number>();
  #hasStart = false;

  constructor(protected readonly ctrl: GameCtrl) {}

  /** The run is over. */
  clear(): void {
    // Answers that are still on their way belong to the old one.
    this.#areas = new Map();
    this.#coming.clear();
    this.#hasStart = false;
  }

  /** Everything that has to be there before the scene. */
  prepare(ready: () => void, failed: () => void): void {
    this.initEndlessStartLine();
    GameConfig.instance.MapConfig.FinallyLineCount = NO_END;
    const { EndlessStartLine } = GameConfig.instance;
    this.getEndlessModeData(EndlessStartLine + 1, EndlessStartLine + 2, ready, failed);
  }

  /** Whoever has come far this season need not run all the way again. */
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

  /** Draws the line anew at each call. Nothing while it is on its way, or when the way has ended. */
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

  /** Nobody knows yet whether there is such a line. */
  isAwaited(line: number): boolean {
    return !this.#areas.has(line);
  }

  /** Metres at which an area begins. */
  getEndlessDis(areaId: number): number {
    return Cfg.get('EndlessArea', areaId, true)?.Distance ?? 0;
  }

  /** What was lost on its way is asked for again. */
  #want(line: number): void {
    if (this.#areas.has(line) || this.#coming.has(line)) return;
    // Runs begin on odd lines.
    const first = line % 2 ? line : line - 1;
    this.getEndlessModeData(first, first + 1);
  }
}
