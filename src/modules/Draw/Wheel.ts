import type { ItemBase, RewardBase, SCThreeDrawGet, SCThreeDrawPage } from '../../auto/messages';
import { DATE, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { E_ShopCtrl } from '../Shop/E_Shop';
import type { ShopCtrl } from '../Shop/ShopCtrl';
import { E_StorageKey } from '../shared/E_Common';

/** Values of `Type` in a request: drawn by the player or automatically. */
const BY_PLAYER = 1;
const BY_ITSELF = 2;

/** The draw of one out of three slots, by hand or automatic. Answers become events of `ShopCtrl`. */
export class Wheel {
  /** The three slots. `Status` 2: already drawn. */
  threeDrawLotteryPool: RewardBase[] = [];
  threeDrawMultiple = 1;
  /** Price of one draw, the multiple included. */
  threeDrawCost: ItemBase[] = [];
  /** Automatic draws: most per day, and those made today. */
  maxAutoDrawCnt = 0;
  todayAutoDrawCnt = 0;

  #auto3Time = 2;
  #autoStop = 2;

  constructor(private readonly shop: ShopCtrl) {}

  /** Lowest quality of the best slot for which an automatic draw is tripled: 0 rare, 1 epic, 2 legendary. */
  get auto3TimeDrawSetting(): number {
    return this.#auto3Time;
  }

  set auto3TimeDrawSetting(value: number) {
    this.#auto3Time = value;
    fm.sdkCtrl.setStorageNumber(E_StorageKey.Auto3TimeDrawSetting, value);
  }

  /** When automatic draws stop and ask: 0 at one epic slot, 1 to 3 at so many legendary ones. */
  get autoStopDrawSetting(): number {
    return this.#autoStop;
  }

  set autoStopDrawSetting(value: number) {
    this.#autoStop = value;
    fm.sdkCtrl.setStorageNumber(E_StorageKey.AutoStopDrawSetting, value);
  }

  /** Loads the settings of automatic draws. */
  threeDrawInit(): void {
    this.#auto3Time = fm.sdkCtrl.getStorageNumber(E_StorageKey.Auto3TimeDrawSetting);
    this.#autoStop = fm.sdkCtrl.getStorageNumber(E_StorageKey.AutoStopDrawSetting);
  }

  CS_ThreeDraw_Page(): void {
    Server.request(Msg_Protocol.ThreeDraw_Page, null, (page) => this.SC_ThreeDraw_Page(page));
  }

  SC_ThreeDraw_Page(page: SCThreeDrawPage): void {
    this.#keep(page);
    this.maxAutoDrawCnt = page.MaxDrawTime;
    this.todayAutoDrawCnt = page.DrawTime;
    this.shop.emit(E_ShopCtrl.Draw2Page, page);
  }

  CS_ThreeDraw_Get(): void {
    Server.request(Msg_Protocol.ThreeDraw_Get, { Type: BY_PLAYER }, (drawn) => this.SC_ThreeDraw_Get(drawn));
  }

  SC_ThreeDraw_Get(drawn: SCThreeDrawGet): void {
    this.threeDrawLotteryPool = drawn.LotteryPool;
    this.shop.emit(E_ShopCtrl.Draw2Get, drawn);
  }

  CS_ThreeDraw_Get_For_Auto(failed?: () => void): void {
    const { sdkCtrl } = fm;
    sdkCtrl.setStorageNumber(E_StorageKey.LastAutoDrawTimeStamp, DATE.now);
    this.todayAutoDrawCnt++;
    sdkCtrl.setStorageNumber(E_StorageKey.ToDayAutoDrawCount, this.todayAutoDrawCnt);
    Server.request(Msg_Protocol.ThreeDraw_Get, { Type: BY_ITSELF }, (drawn) => this.shop.emit(E_ShopCtrl.Draw2GetAuto, drawn), failed);
  }

  CS_ThreeDraw_GiveUp(): void {
    Server.request(Msg_Protocol.ThreeDraw_GiveUp, null, (page) => {
      this.#keep(page);
      this.shop.emit(E_ShopCtrl.Draw2AutoGiveUp, page);
    });
  }

  CS_ThreeDraw_GiveUp_For_Auto(failed?: () => void): void {
    Server.request(
      Msg_Protocol.ThreeDraw_GiveUp,
      null,
      (page) => {
        this.SC_ThreeDraw_Page(page);
        this.shop.emit(E_ShopCtrl.Draw2AutoGiveUp, page);
      },
      failed,
    );
  }

  /** Replaces the three slots for diamonds. */
  CS_ThreeDraw_Refresh(): void {
    Server.request(Msg_Protocol.ThreeDraw_Refresh, null, (page) => {
      this.SC_ThreeDraw_Page(page);
      this.shop.emit(E_ShopCtrl.Draw2Refresh, page);
    });
  }

  CS_ThreeDraw_ChangeMultiple(Multiple: number): void {
    Server.request(Msg_Protocol.ThreeDraw_ChangeMultiple, { Multiple }, (page) => this.SC_ThreeDraw_Page(page));
  }

  CS_ThreeDraw_ChangeMultiple_For_Auto(Multiple: number, failed?: () => void): void {
    Server.request(
      Msg_Protocol.ThreeDraw_ChangeMultiple,
      { Multiple },
      (page) => {
        this.SC_ThreeDraw_Page(page);
        this.shop.emit(E_ShopCtrl.Draw2ChangeMulti);
      },
      failed,
    );
  }

  #keep({ LotteryPool, Multiple, LotteryCost }: SCThreeDrawPage): void {
    this.threeDrawLotteryPool = LotteryPool;
    this.threeDrawMultiple = Multiple;
    this.threeDrawCost = LotteryCost;
  }
}
