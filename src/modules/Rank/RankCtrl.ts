import { E_SystemRedType } from '../../../content/enums';
import type {
  FirstPass,
  ItemBase,
  PvpRankDatas,
  RankDatas,
  SCEndlessSence,
  SCPvpOpponent,
  SCPvpScene,
  SCRankDataList,
} from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { E_RankCtrl, E_RankType } from './E_Rank';

declare module '../../framework' {
  interface Facade {
    RankCtrl: RankCtrl;
  }
}

/** Leaderboards, and the seasons of the endless battle and the arena. */
@bindCtrl()
export class RankCtrl extends BaseCtrl<Events<E_RankCtrl>> {
  static override CLS_NAME = 'RankCtrl';

  /** Boards sorted by place. The key is the type, or activity id and type: "1", "act1_5". */
  rankList = new Map<string, RankDatas[]>();
  selfRank = new Map<string, RankDatas>();

  firstPassList: FirstPass[] | undefined;

  /** The season of the endless battle; undefined until its page is loaded. Times are in seconds of the server's clock. */
  endlessRankList: RankDatas[] | undefined;
  endlessSelfRank: RankDatas | undefined;
  endlessStartTime: number | undefined;
  endlessEndTime: number | undefined;
  /** The player's tier now, and at the end of the last season. */
  endlessRankStage: number | undefined;
  endlessLastRank: number | undefined;
  /** Rewards of the last season, until the player has seen them. The server names them once. */
  endlessLastReward: ItemBase[] = [];

  /** The season of the arena, like that of the endless battle. */
  pvpRankList: RankDatas[] | undefined;
  pvpSelfRank: RankDatas | undefined;
  pvpEndTime: number | undefined;
  pvpRankStage: number | undefined;
  pvpLastRank: number | undefined;
  pvpLastReward: ItemBase[] = [];
  pvpMatchList: PvpRankDatas[] | undefined;

  // ---- boards ----

  CS_RankPage(Type = E_RankType.Stage): void {
    Server.request(Msg_Protocol.Island_RankPage, { Type }, (answer) => this.#keep(String(Type), answer));
  }

  CS_ActRankPage(ActivityId: string, Type = E_RankType.Stage): void {
    Server.request(Msg_Protocol.Island_RankPage, { ActivityId, Type }, (answer) => this.#keep(`${ActivityId}_${Type}`, answer));
  }

  #keep(key: string, { RankList, SelfRank }: SCRankDataList): void {
    this.rankList.set(key, RankList);
    if (SelfRank) this.selfRank.set(key, SelfRank);
    else this.selfRank.delete(key);
    this.emit(E_RankCtrl.RankPage);
  }

  // ---- rewards for stages ----

  CS_FirstPass(): void {
    Server.request(Msg_Protocol.Island_RankStage, null, ({ FirstPassList }) => {
      this.firstPassList = FirstPassList;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.RankReward);
      this.emit(E_RankCtrl.FirstPass);
    });
  }

  /** Claims all claimable rewards. */
  CS_Island_RankStageAward(): void {
    Server.request(Msg_Protocol.Island_RankStageAward, { Type: 1 }, () => this.CS_FirstPass());
  }

  // ---- seasons ----

  CS_EndLessSeason_EndLessScene(): void {
    Server.request(Msg_Protocol.EndLessSeason_EndLessScene, null, (answer) => this.SC_EndLessSeason_EndLessScene(answer));
  }

  SC_EndLessSeason_EndLessScene(answer: SCEndlessSence): void {
    this.endlessRankList = answer.RankList;
    this.endlessSelfRank = answer.SelfRank;
    this.endlessStartTime = answer.StartTime;
    this.endlessEndTime = answer.EndTime;
    this.endlessRankStage = answer.Rank;
    if (answer.LastReward.length) this.endlessLastReward = answer.LastReward;
    this.endlessLastRank = answer.LastRank;
    this.emit(E_RankCtrl.EndlessRankPage);
  }

  /** When the season of a date ends, in milliseconds and by the device's time zone. Only testers ask for it, in the console. */
  getNextSunday2350Timestamp(date = new Date()): number {
    const isOver = date.getDay() === 0 && date.getHours() === 23 && date.getMinutes() >= 50;
    const days = isOver ? 7 : (7 - date.getDay()) % 7;
    return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days, 23, 50).getTime();
  }

  CS_Pvp_PvpScene(): void {
    Server.request(Msg_Protocol.Pvp_PvpScene, null, (answer) => this.SC_PVP_PvpScene(answer));
  }

  SC_PVP_PvpScene(answer: SCPvpScene): void {
    this.pvpRankList = answer.RankList;
    this.pvpSelfRank = answer.SelfRank;
    this.pvpEndTime = answer.EndTime;
    this.pvpRankStage = answer.Rank;
    if (answer.LastReward.length) this.pvpLastReward = answer.LastReward;
    this.pvpLastRank = answer.LastRank;
    this.emit(E_RankCtrl.PvpRankPage);
  }

  /** Loads the opponents that the player can challenge. */
  CS_Pvp_GetOpponents(): void {
    Server.request(Msg_Protocol.Pvp_GetOpponents, null, (answer) => this.#meet(answer));
  }

  CS_Pvp_RefreshOpponents(): void {
    Server.request(Msg_Protocol.Pvp_RefreshOpponents, null, (answer) => this.#meet(answer));
  }

  #meet({ rank_data }: SCPvpOpponent): void {
    this.pvpMatchList = rank_data;
    this.emit(E_RankCtrl.GetOpponets);
  }
}
