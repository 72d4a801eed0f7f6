import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { SCChapterChoose, SCCheckReward, SCEndlessInfo, SCMainScene, UserChapter } from '../../auto/messages';
import type { StageRow } from '../../auto/tables';
import { random } from '../../engine';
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

/** A stage's row for this player's kind of server, if it has one. */
interface StageCfg {
  main?: StageRow;
}

/** The main stages: how far the player has come, and what the server keeps of each. */
@bindCtrl()
export class StageCtrl extends BaseCtrl<StageEvents> {
  static override CLS_NAME = 'StageCtrl';

  /** The stage that the next battle plays. */
  curStage = 1;
  /** The highest stage that the player has won; 0 before the first. */
  maxStage = 0;
  /** Records by stage, as far as they were asked for. */
  readonly stageMap = new Map<number, UserChapter>();
  loadedMinStage = 9999999;
  loadedMaxStage = -1;
  /** Next stages of the talent and the pet challenge, once their pages have come. */
  maxStageTalent: number | undefined;
  maxStagePet: number | undefined;
  /** Battles left, as counted since the last page. */
  EndlessTime = 0;
  PvpTime = 0;

  #cfgMap: ReadonlyMap<number, StageCfg> | undefined;
  #cfgFlag = 0;
  /** Stages that `getStageInfo` has asked for. One that the server leaves out is not asked for again. */
  readonly #asked = new Set<number>();

  /** Rows by stage, read once for each kind of server: a new player's is known after the first battle. */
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
    // Before the tables are there nothing is kept.
    if (map.size) this.#cfgMap = map;
    return map;
  }

  /** The last stage that the game has. */
  get lastStage(): number {
    return setting(E_GlobalConfigKey.MaxStage);
  }

  /** The last stage that the player is shown: one beyond the next to win. */
  get furthest(): number {
    return Math.min(this.maxStage + 2, this.lastStage);
  }

  /** Without a stage the present one is meant. One of the test modes draws a stage of its own each time. */
  getStageCfg(stage = 0): StageCfg | undefined {
    const isTest = fm.GameCtrl.GAME_MODE === T_GameMode.Test_2;
    return this.cfgMap.get(isTest ? (900 + Math.floor(random() * 8)) * 10 + 1 : stage || this.curStage);
  }

  /** Row of the stage that the next battle plays. */
  getStageCfgWithDifficult(): StageRow | null {
    return this.getStageCfg()?.main ?? null;
  }

  /** Moves on by so many stages, as far as stages are shown. */
  stageChange(dir: number): void {
    this.curStage = Math.min(Math.max(this.curStage + dir, 1), this.maxStage + 2);
  }

  /** The record of a stage. One that is missing is asked for: `StageInfo` tells when to look again. */
  getStageInfo(stage = 0): UserChapter | undefined {
    const wanted = stage || this.curStage;
    const chapter = this.stageMap.get(wanted);
    if (!chapter && wanted <= this.lastStage && !this.#asked.has(wanted)) {
      this.#asked.add(wanted);
      this.CS_StageInfo(wanted, 1);
    }
    return chapter;
  }

  /** Makes records available, then `StageInfo` comes; at once when all are there. */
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

  /** Claims every chest of the stage that can be claimed. */
  CS_StageReward(Stage: number): void {
    Server.request(Msg_Protocol.Chapter_GetReward, { Stage }, () => this.SC_StageReward(Stage));
  }

  SC_StageReward(stage: number): void {
    this.emit(E_StageCtrl.StageReward);
    this.CS_StageInfo(stage, 1);
  }

  /** Claims the chests of all stages. */
  CS_Chapter_GetAllReward(): void {
    Server.request(Msg_Protocol.Chapter_GetAllReward, null, () => this.SC_Chapter_GetAllReward());
  }

  SC_Chapter_GetAllReward(): void {
    const { loadedMinStage: min, loadedMaxStage: max } = this;
    if (max > min) this.CS_StageInfo(min, max - min + 1);
    this.emit(E_StageCtrl.StageReward);
  }

  /** Asks what a stage may give. */
  CS_Chapter_CheckReward(StageId: number): void {
    Server.request(Msg_Protocol.Chapter_CheckReward, { StageId }, (answer) => this.SC_Chapter_CheckReward(answer));
  }

  SC_Chapter_CheckReward({ Reward }: SCCheckReward): void {
    this.emit(E_StageCtrl.CheckStageReward, Reward);
  }

  /** Lines of the endless battle, both ends included. */
  CS_Battle_EndlessInfo(From: number, To: number, done: (info: SCEndlessInfo) => void, failed?: () => void): void {
    Server.request(Msg_Protocol.EndLessSeason_EndlessInfo, { From, To }, done, failed, { wait: false });
  }

  takeSnapshot({ UserInfo }: SCMainScene): void {
    if (!UserInfo) return;
    this.curStage = UserInfo.MaxStage + 1;
    this.maxStage = UserInfo.MaxStage;
  }
}
