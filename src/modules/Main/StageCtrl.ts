import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { SCChapterChoose, SCCheckReward, SCEndlessInfo, SCMainScene, UserChapter } from '../../auto/messages';
import type { StageRow } from '../../auto/tables';
import { clamp, random } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { T_GameMode } from '../shared/E_Game';
import { setting } from '../shared/settings';
import { E_StageCtrl, type StageEvents } from './E_Stage';

declare module '../../framework' {
  interface Facade {
    StageCtrl: StageCtrl;
  }
}

/** `main` is the stage's row for the player's `ServerFlag`, if there is one. */
interface StageCfg {
  main?: StageRow;
}

/** The main stages: the player's progress and the server's records. */
@bindCtrl()
export class StageCtrl extends BaseCtrl<StageEvents> {
  static override CLS_NAME = 'StageCtrl';

  /** The stage of the next battle. */
  curStage = 1;
  /** The highest stage that the player has won; 0 for none. */
  maxStage = 0;
  /** Loaded records by stage. */
  readonly stageMap = new Map<number, UserChapter>();
  loadedMinStage = 9999999;
  loadedMaxStage = -1;
  /** Next stage of the talent and of the pet challenge; undefined until their pages are loaded. */
  maxStageTalent: number | undefined;
  maxStagePet: number | undefined;
  /** Each endless or arena battle lowers its counter by 1. Nothing reads them. */
  EndlessTime = 0;
  PvpTime = 0;

  #cfgMap: ReadonlyMap<number, StageCfg> | undefined;
  #cfgFlag = 0;
  /** Stages that `getStageInfo` has requested. Each is requested only once, even if the answer leaves it out. */
  readonly #asked = new Set<number>();

  /** Rows by stage for the player's `ServerFlag`, cached. A new player's flag changes after the first battle. */
  get cfgMap(): ReadonlyMap<number, StageCfg> {
    const { ServerFlag } = fm.userCtrl;
    if (this.#cfgMap && this.#cfgFlag === ServerFlag) return this.#cfgMap;
    const map = new Map<number, StageCfg>();
    Cfg.each('Stage', (_, row) => {
      const cfg = map.get(row.Stage) ?? {};
      if (row.UserFlag === ServerFlag) cfg.main = row;
      map.set(row.Stage, cfg);
    });
    this.#cfgFlag = ServerFlag;
    // Not cached until the tables are loaded.
    if (map.size) this.#cfgMap = map;
    return map;
  }

  /** The last stage of the game. */
  get lastStage(): number {
    return setting(E_GlobalConfigKey.MaxStage);
  }

  /** The stage to win next. Once all are won, the last one. */
  get nextStage(): number {
    return Math.min(this.maxStage + 1, this.lastStage);
  }

  /** The last stage that is shown to the player: the one after the next to win. */
  get furthest(): number {
    return Math.min(this.maxStage + 2, this.lastStage);
  }

  /** Rows of a stage. Default: the present one. The test mode `Test_2` returns a random test stage. */
  getStageCfg(stage = 0): StageCfg | undefined {
    const isTest = fm.GameCtrl.GAME_MODE === T_GameMode.Test_2;
    return this.cfgMap.get(isTest ? (900 + Math.floor(random() * 8)) * 10 + 1 : stage || this.curStage);
  }

  /** Name of the highest stage that a player has won. `maxStage` is 0 before the first victory. */
  getWonStageName(maxStage: number): string {
    return maxStage ? (this.getStageCfg(maxStage)?.main?.Name ?? '') : '无';
  }

  /** Row of the next battle's stage. */
  getStageCfgWithDifficult(): StageRow | null {
    return this.getStageCfg()?.main ?? null;
  }

  /** Moves `curStage` by `dir`, within the stages that the player may see. */
  stageChange(dir: number): void {
    this.curStage = clamp(this.curStage + dir, 1, this.maxStage + 2);
  }

  /** The loaded record of a stage. A missing one is requested; the event `StageInfo` follows. */
  getStageInfo(stage = 0): UserChapter | undefined {
    const wanted = stage || this.curStage;
    const chapter = this.stageMap.get(wanted);
    if (!chapter && wanted <= this.lastStage && !this.#asked.has(wanted)) {
      this.#asked.add(wanted);
      this.CS_StageInfo(wanted, 1);
    }
    return chapter;
  }

  /** Loads these records if one is missing. The event `StageInfo` follows, at once if all are loaded. */
  CS_TryStageInfo(StartIndex: number, Limit: number): void {
    for (let stage = StartIndex; stage < StartIndex + Limit; stage++) {
      if (this.stageMap.has(stage)) continue;
      this.CS_StageInfo(StartIndex, Limit);
      return;
    }
    this.emit(E_StageCtrl.StageInfo);
  }

  CS_StageInfo(StartIndex: number, Limit: number): void {
    Server.request(
      Msg_Protocol.Chapter_Choose,
      { StartIndex, Limit },
      (answer) => this.SC_StageInfo(answer),
      () => this.#asked.delete(StartIndex),
    );
  }

  SC_StageInfo({ ChapterList }: SCChapterChoose): void {
    for (const chapter of ChapterList) {
      this.stageMap.set(chapter.Stage, chapter);
      this.loadedMinStage = Math.min(this.loadedMinStage, chapter.Stage);
      this.loadedMaxStage = Math.max(this.loadedMaxStage, chapter.Stage);
    }
    this.emit(E_StageCtrl.StageInfo);
  }

  /** Claims every claimable chest of the stage. */
  CS_StageReward(Stage: number): void {
    Server.request(Msg_Protocol.Chapter_GetReward, { Stage }, () => this.SC_StageReward(Stage));
  }

  SC_StageReward(stage: number): void {
    this.emit(E_StageCtrl.StageReward);
    this.CS_StageInfo(stage, 1);
  }

  /** Claims every claimable chest of all stages. */
  CS_Chapter_GetAllReward(): void {
    Server.request(Msg_Protocol.Chapter_GetAllReward, null, () => this.SC_Chapter_GetAllReward());
  }

  SC_Chapter_GetAllReward(): void {
    const { loadedMinStage: min, loadedMaxStage: max } = this;
    if (max > min) this.CS_StageInfo(min, max - min + 1);
    this.emit(E_StageCtrl.StageReward);
  }

  /** Requests the possible rewards of a stage. */
  CS_Chapter_CheckReward(StageId: number): void {
    Server.request(Msg_Protocol.Chapter_CheckReward, { StageId }, (answer) => this.SC_Chapter_CheckReward(answer));
  }

  SC_Chapter_CheckReward({ Reward }: SCCheckReward): void {
    this.emit(E_StageCtrl.CheckStageReward, Reward);
  }

  /** Requests the lines `From` to `To` of the endless battle, both included. */
  CS_Battle_EndlessInfo(From: number, To: number, done: (info: SCEndlessInfo) => void, failed?: () => void): void {
    Server.request(Msg_Protocol.EndLessSeason_EndlessInfo, { From, To }, done, failed, { wait: false });
  }

  takeSnapshot({ UserInfo }: SCMainScene, isRenewed: boolean): void {
    if (!UserInfo) return;
    this.maxStage = UserInfo.MaxStage;
    // Also decides about the levels of team battles.
    if (!isRenewed) this.curStage = this.nextStage;
  }
}
