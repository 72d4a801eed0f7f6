import type { FirstPass, ItemBase, RankDatas, SCEndlessSence } from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { E_RankCtrl } from './E_Rank';

declare module '../../framework' {
  interface Facade {
    RankCtrl: RankCtrl;
  }
}

/** Leaderboards. */
@bindCtrl()
export class RankCtrl extends BaseCtrl<Events<E_RankCtrl>> {
  static override CLS_NAME = 'RankCtrl';

  firstPassList: FirstPass[] | undefined;

  /** The endless season, once its page has come. Times are seconds of the server's clock. */
  endlessRankList: RankDatas[] | undefined;
  endlessSelfRank: RankDatas | undefined;
  endlessStartTime: number | undefined;
  endlessEndTime: number | undefined;
  /** Tier, now and at the last settlement. */
  endlessRankStage: number | undefined;
  endlessLastRank: number | undefined;
  endlessLastReward: ItemBase[] | undefined;

  CS_EndLessSeason_EndLessScene(): void {
    Server.request(Msg_Protocol.EndLessSeason_EndLessScene, null, (answer) => this.SC_EndLessSeason_EndLessScene(answer));
  }

  SC_EndLessSeason_EndLessScene(answer: SCEndlessSence): void {
    this.endlessRankList = answer.RankList;
    this.endlessSelfRank = answer.SelfRank;
    this.endlessStartTime = answer.StartTime;
    this.endlessEndTime = answer.EndTime;
    this.endlessRankStage = answer.Rank;
    this.endlessLastReward = answer.LastReward;
    this.endlessLastRank = answer.LastRank;
    this.emit(E_RankCtrl.EndlessRankPage);
  }
}
