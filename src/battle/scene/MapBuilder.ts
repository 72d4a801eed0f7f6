import { fm, log } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

/** Number of lines of the endless run. If a later line is missing, the way has ended. */
const ENDLESS_LINES = 100;

/** Number of lines that are built ahead of the hero's line: more than a screen shows, so that no monster appears in sight. */
const AHEAD = 3;
/** Seconds after which a line that is still being fetched is looked for again, and number of these looks between two messages to the player. */
const LOOK = 0.5;
const LOOKS = 6;

/** Puts lines on the map, two at a time. */
export class MapBuilder {
  /** True once the last boss exists: nothing is built behind it. */
  _stopCreateSlime = false;
  /** The endless run has no more lines. */
  endlessEnd = false;
  /** True while the next line of an endless run is missing, as without a connection. The map stops, or the hero would run on without a fight. */
  isWaiting = false;
  readonly #built = new Set<number>();
  #next = 0;
  #looks = 0;
  /** The hero's line. */
  #line = 0;
  readonly #goOn = (): void => this.follow(this.#line);

  constructor(private readonly game: Game) {}

  /** Called when the hero reaches this line. */
  follow(line: number): void {
    const { mode, lines, records } = this.game;
    if (mode.isStill) return;
    this.#next ||= lines.start + 1;
    this.#line = line;
    this.isWaiting = false;
    for (; this.#next <= line + AHEAD; this.#next += 2) {
      records.getAreaDatas(this.#next, this.#next + 2);
      if (mode.isEndless && fm.GameCtrl.endless.isAwaited(this.#next)) {
        this.isWaiting = this.#next < line + AHEAD;
        if (this.isWaiting && ++this.#looks % LOOKS === 0) fm.uiCtrl.showMsgTxt('网络不稳定，请稍候');
        this.game.scheduleOnce(this.#goOn, LOOK);
        return;
      }
      this.#looks = 0;
      this.initMap(this.#next);
    }
  }

  initMap(first: number): void {
    const { isEndless } = this.game.mode;
    if (this._stopCreateSlime && !isEndless) return;
    for (const line of [first, first + 1]) {
      if (this.#built.has(line)) continue;
      if (line > GameConfig.instance.MapConfig.FinallyLineCount) return;
      if (isEndless) this.#buildEndless(line);
      else this.#build(line);
    }
  }

  #build(line: number): void {
    const { lineMonsters, lineProps, bosses } = this.game;
    this.#built.add(line);
    this.#addGate(line);
    this.#addFormation(line);
    lineMonsters.createSlimes(line);
    lineMonsters.createALittleSlimes(line);
    lineProps.createProps(line);
    if (bosses.BossLine.includes(line)) bosses.createBoss(line);
  }

  #buildEndless(line: number): void {
    const { records, lineMonsters, bosses } = this.game;
    const record = records.getEndlessLine(line);
    if (!record) {
      log('找不到无尽区域', line);
      if (line > ENDLESS_LINES) this.endlessEnd = true;
      return;
    }
    this.#built.add(line);
    if (record.bossId) bosses.createBoss(line, record.bossId);
    this.#addGate(line);
    if (!this.#addFormation(line)) lineMonsters.createEndlessSlimes(line);
  }

  #addGate(line: number): void {
    this.game.gates.createEvent(this.game.records.getEventLine(line), line);
  }

  /** Sets the free cells of the line, and creates its formation. False without a formation. */
  #addFormation(line: number): boolean {
    const formations = this.game.records.getFormationLine(line);
    if (formations.length) this.game.lineMonsters.createMonsByFormat(formations, line);
    else this.game.cells.createNullSlimes(line);
    return formations.length > 0;
  }
}
