import { E_SystemRedType } from '../../../content/enums';
import { E_RewardStatus } from '../../../content/vocabulary';
import type { FilpCardTask, FlipCardGift, SCFilpCardPassPage, SCFlipCardPage, SCOpenPage } from '../../auto/messages';
import { BaseCtrl, bindCtrl, Cfg, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { E_ActFlipCtrl, type FlipEvents } from './E_ActFlip';
import { Fresh } from './Fresh';

declare module '../../framework' {
  interface Facade {
    actFlipCtrl: ActFlipCtrl;
  }
}

/** The flip-card event. Keeps the latest page of each section, by activity id. */
@bindCtrl()
export class ActFlipCtrl extends BaseCtrl<FlipEvents> {
  static override CLS_NAME = 'actFlipCtrl';

  readonly flipInfo = new Map<string, SCFlipCardPage>();
  readonly actFlipShop = new Map<string, FlipCardGift[]>();
  readonly actFlipTask = new Map<string, FilpCardTask[]>();
  readonly passInfo = new Map<string, SCFilpCardPassPage>();
  /** `MapId` of the card that the player turned last. Set before the server answers. */
  lastMapId = 0;

  // ---- board ----

  CS_FlipCard_Page(ActivityId: string): void {
    Server.request(Msg_Protocol.FlipCard_Page, { ActivityId }, (page) => this.SC_FlipCard_Page(ActivityId, page));
  }

  /** Claims every claimable target. */
  CS_FlipCard_StageGet(ActivityId: string): void {
    Server.request(Msg_Protocol.FlipCard_StageGet, { ActivityId }, (page) => this.SC_FlipCard_Page(ActivityId, page));
  }

  SC_FlipCard_Page(ActivityId: string, page: SCFlipCardPage): void {
    this.flipInfo.set(ActivityId, page);
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.FlipMain);
    this.emit(E_ActFlipCtrl.FlipPage, ActivityId, Fresh.Page);
  }

  /** Turns a card. `done` runs after the answer was handled. */
  CS_FlipCard_Open(ActivityId: string, MapId: number, done?: () => void): void {
    this.lastMapId = MapId;
    Server.request(Msg_Protocol.FlipCard_Open, { ActivityId, MapId }, (answer) => {
      this.SC_FlipCard_Open(ActivityId, answer);
      done?.();
    });
  }

  SC_FlipCard_Open(ActivityId: string, answer: SCOpenPage): void {
    const page = this.flipInfo.get(ActivityId);
    if (page) {
      page.FlipCardTimes = answer.FlipCardTimes;
      // The answer does not say which targets were reached.
      for (const target of page.StageList)
        if (target.Status === E_RewardStatus.NotReached && target.Value <= answer.FlipCardTimes) target.Status = E_RewardStatus.Claimable;
    }
    if (answer.IsPassAward) {
      this.emit(E_ActFlipCtrl.FlipBigReward, ActivityId, answer);
      return;
    }
    if (page) page.MapList = answer.NewMap;
    this.emit(E_ActFlipCtrl.FlipPage, ActivityId, Fresh.Flip);
    const [found] = answer.OpenReward;
    if (found) fm.uiCtrl.showMsgTxt(`获得${Cfg.get('Item', found.ItemId)?.Name ?? ''}x${found.ItemCount}`);
  }

  // ---- shop ----

  CS_FlipCard_ShopPage(ActivityId: string): void {
    Server.request(Msg_Protocol.FlipCard_ShopPage, { ActivityId }, ({ GiftList }) => {
      this.actFlipShop.set(ActivityId, GiftList);
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.FlipShop);
      this.emit(E_ActFlipCtrl.FlipShopPage, ActivityId);
    });
  }

  CS_FlipCard_Buy(ActivityId: string, ShopId: number, Num: number): void {
    Server.request(Msg_Protocol.FlipCard_Buy, { ShopId, Num, ActivityId }, () => this.CS_FlipCard_ShopPage(ActivityId));
  }

  // ---- tasks ----

  CS_FlipCard_TaskPage(ActivityId: string): void {
    Server.request(Msg_Protocol.FlipCard_TaskPage, { ActivityId }, ({ TaskList }) => {
      this.actFlipTask.set(ActivityId, TaskList);
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.FlipTask);
      this.emit(E_ActFlipCtrl.FlipTaskPage, ActivityId);
    });
  }

  /** `JackpotId` is the task's id. */
  CS_FlipCard_TaskGet(ActivityId: string, JackpotId: number): void {
    Server.request(Msg_Protocol.FlipCard_TaskGet, { JackpotId, ActivityId }, () => this.CS_FlipCard_TaskPage(ActivityId));
  }

  // ---- pass ----

  CS_FlipCard_PassPage(ActivityId: string): void {
    Server.request(Msg_Protocol.FlipCard_PassPage, { ActivityId }, (page) => {
      this.passInfo.set(ActivityId, page);
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.FlipPass);
      this.emit(E_ActFlipCtrl.PassPage, ActivityId);
    });
  }

  /** Claims every claimable level, on both tracks. */
  CS_FlipCard_passGet(ActivityId: string): void {
    Server.request(Msg_Protocol.FlipCard_passGet, { ActivityId }, () => this.CS_FlipCard_PassPage(ActivityId));
  }
}
