import { E_RandomExplainType } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_Draw2View } from '../../../auto/Draw2/UI_Draw2View';
import type { NormalShop, SCThreeDrawGet, SCThreeDrawPage } from '../../../auto/messages';
import { bindUI, Cfg, DATE, fm, LayerType, show, UI } from '../../../framework';
import { setPrice } from '../../Common/price';
import { E_CoreCtrl } from '../../Core/E_Core';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_ShopCtrl } from '../../Shop/E_Shop';
import { offerGoods } from '../../Shop/offerGoods';
import { E_HelpId, E_StorageKey, E_TipType } from '../../shared/E_Common';
import { owns } from '../../shared/redRules';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { countDown } from '../../shared/timeText';
import { Halo } from '../Halo';
import { qualityOf } from '../qualityOf';
import type { UIDraw2Item } from './UIDraw2Item';

declare module '../../../framework' {
  interface Screens {
    UI_Draw2View: UIDraw2View;
  }
}

const LEGEND = 5;
const DRAWN = 2;
const AUTO_STAGE = 10;
/** Height of the sheet with the buttons, height of the glade at full size, and height of the luck bar above it. */
const SHEET = 534;
const GLADE = 750;
const LUCK = 250;

/** Three slots with companions. A ticket draws one of them. */
@bindUI()
export class UIDraw2View extends UI_Draw2View {
  declare uiData: { tab?: number } | undefined;
  declare drawItem0: UIDraw2Item;
  declare drawItem1: UIDraw2Item;
  declare drawItem2: UIDraw2Item;
  override trayName = LayerType.full;
  /** The answer that the page shows. */
  pageData: SCThreeDrawPage | SCThreeDrawGet | undefined;
  /** An answer that came while the light was running. Shown afterwards. */
  #next: SCThreeDrawPage | SCThreeDrawGet | undefined;
  #tickets: NormalShop | undefined;
  #endTime = 0;
  #askedAt = 0;
  readonly #luck = Cfg.get('Draw2', 1)?.LuckyVal ?? [];
  /** Indexes of the slots that the light runs over. */
  #open: number[] = [];
  readonly #halo = new Halo((place) => this.#moveLight(this.#open[place] ?? 0));

  override onCreate(): void {
    const { shopCtrl, sdkCtrl, coreCtrl, StageCtrl } = fm;
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2Page, this.refresh);
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2AutoGiveUp, (page) => {
      this.#enter();
      this.refresh(page);
    });
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2Get, this.onDraw);
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2GetAuto, this.refresh);
    this.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, () => shopCtrl.wheel.CS_ThreeDraw_Page());
    const [first = 0, second = 0] = this.#luck;
    UI.setVar1(this.lbl_lucky1, first);
    UI.setVar1(this.lbl_lucky2, second);
    this.lucky_progress.fillAmount = 0;
    for (const slot of this.#slots) slot.visible = false;
    this.schedule(this.countDown, 1);
    this.tick.visible = sdkCtrl.getStorageBoolean(E_StorageKey.Draw2SkipAnimation);
    this.btn_auto.visible = StageCtrl.maxStage >= AUTO_STAGE;
    coreCtrl.intoGachaDlg = true;
    coreCtrl.emit(E_CoreCtrl.FreshGaCha);
    shopCtrl.wheel.CS_ThreeDraw_Page();
  }

  override onDispose(): void {
    fm.heroCtrl.wishId = undefined;
    // Ends a running draw, so that its rewards are shown.
    this.#halo.finish();
  }

  get #slots(): UIDraw2Item[] {
    return [this.drawItem0, this.drawItem1, this.drawItem2];
  }

  /** Shrinks the glade on low screens. */
  override fit(): void {
    const foot = this.height - SHEET;
    const scale = Math.min(1, (foot - LUCK) / GLADE);
    const growth = scale / this.light.scaleX;
    this.back.glade.setScale(scale);
    for (const object of [...this.#slots, this.pos_0, this.pos_1, this.pos_2]) {
      object.setPosition(this.width / 2 + (object.x - this.width / 2) * growth, foot + (object.y - foot) * growth);
      object.setScale(scale);
    }
    this.light.setScale(scale);
  }

  #enter(): void {
    for (const slot of this.#slots) slot.anim.play();
  }

  // ---- the page ----

  refresh(page: SCThreeDrawPage | SCThreeDrawGet): void {
    if (this.#halo.isRunning) {
      this.#next = page;
      return;
    }
    if (!this.pageData) this.#enter();
    this.pageData = page;
    const { Lucky, LotteryPool, GetPool, Multiple, NextRefreshTime, LotteryCost } = page;
    this.#showLuck(Lucky);
    for (const [i, slot] of this.#slots.entries()) {
      const reward = LotteryPool[i];
      slot.visible = reward !== undefined;
      if (reward) slot.setUIData({ reward });
    }
    this.ctrl_multi.selectedIndex = Multiple;
    for (const [i, tab] of [this.tab_1, this.tab_2, this.tab_3].entries()) tab.selected = i + 1 === Multiple;
    this.ctrl_state.selectedIndex = GetPool.length;
    setPrice(this.btn_get, LotteryCost[0]);
    if ('JumpShop' in page) this.#tickets ??= page.JumpShop;
    this.#endTime = DATE.now + NextRefreshTime * DATE.TimeConst.Second;
    this.countDown();
    this.red_draw2.visible = owns(E_ItemId.Draw2Ticket) && !fm.coreCtrl.intoGachaDlg;
  }

  #showLuck(luck: number): void {
    const [first = 1, second = 2] = this.#luck;
    const reached = luck >= second ? 2 : luck >= first ? 1 : 0;
    UI.setVar1(this.lbl_lucky, luck);
    UI.setVar1(this.lbl_cnt1, reached === 1 ? second - luck : reached ? first : first - luck);
    this.ctrl_quality.selectedIndex = reached === 1 ? 1 : 0;
    this.ctrl_luck.selectedIndex = reached;
    // Each of the two marks takes half of the bar.
    this.lucky_progress.fillAmount = Math.min(1, reached ? 0.5 + (0.5 * (luck - first)) / (second - first) : (0.5 * luck) / first);
  }

  countDown(): void {
    if (!this.#endTime) return;
    UI.setVar1(this.lbl_down, countDown(this.#endTime));
    if (DATE.now < this.#endTime || DATE.now < this.#askedAt + DATE.TimeConst.Second) return;
    this.#askedAt = DATE.now;
    fm.shopCtrl.wheel.CS_ThreeDraw_Page();
  }

  // ---- a draw ----

  tap_btn_get(): void {
    const cost = this.pageData?.LotteryCost[0];
    if (!cost) return;
    const { shopCtrl, SystemCtrl } = fm;
    const draw = () => shopCtrl.wheel.CS_ThreeDraw_Get();
    const inDiamonds = cost.ItemId === E_ItemId.Diamond;
    if (!ItemUtil.isItemEnough(cost.ItemId, cost.ItemCount)) {
      if (this.#tickets && !inDiamonds) offerGoods(this.#tickets);
      else ItemUtil.checkItemListEnough([cost]);
    } else if (inDiamonds && !SystemCtrl.isJumpTipAgree(E_TipType.Draw2))
      show('UI_ConfirmDlg', { txt: `是否花费${cost.ItemCount}钻石召唤？`, okCb: draw, tipId: E_TipType.Draw2 });
    else draw();
  }

  onDraw(drawn: SCThreeDrawGet): void {
    const { LotteryPoolOld, LotteryId, GetPool, GetReward } = drawn;
    const before = this.pageData?.GetPool ?? [];
    const items = LotteryPoolOld.map(({ Award }) => Award[0]?.ItemId ?? 0);
    this.#open = items.flatMap((item, slot) => (before.includes(item) && item !== LotteryId ? [] : slot));
    const show = () => this.#showReward(GetReward);
    // After the last slot the server has renewed all of them: there is nothing to run over.
    if (!GetPool.length || this.tick.visible) {
      this.refresh(drawn);
      show();
      return;
    }
    this.#cover(true);
    const target = this.#open.findLastIndex((slot) => items[slot] === LotteryId);
    this.#halo.run(this.#open.length, Math.max(0, target), () => {
      show();
      if (this.isDisposed) return;
      this.#cover(false);
      this.refresh(this.#next ?? drawn);
      this.#next = undefined;
    });
  }

  #showReward(itemBases: SCThreeDrawGet['GetReward']): void {
    show('UI_GetItemDlg2', { itemBases });
  }

  #cover(busy: boolean): void {
    this.btn_block.visible = this.light.visible = busy;
    fm.coreCtrl.emit(E_CoreCtrl.ChangeMask, busy ? 1 : 0);
  }

  #moveLight(slot: number): void {
    const mark = [this.pos_0, this.pos_1, this.pos_2][slot];
    if (mark) this.light.setPosition(mark.x, mark.y);
    this.ctrl_qua.selectedIndex = this.#slots[slot]?.ctrl_quality.selectedIndex ?? 0;
  }

  // ---- other buttons ----

  tap_btn_giveup(): void {
    if (!this.pageData) return;
    const { LotteryPool, GetPool } = this.pageData;
    const giveUp = () => fm.shopCtrl.wheel.CS_ThreeDraw_GiveUp();
    const isGood = LotteryPool.some((slot) => slot.Status !== DRAWN && qualityOf(slot) >= LEGEND);
    if (!isGood) giveUp();
    // The server would refuse what the player has just confirmed.
    else if (!GetPool.length) fm.uiCtrl.showMsgTxt('请先召唤一次');
    else show('UI_ConfirmDlg', { txt: '当前存在高品质的宠物，是否确定放弃', okCb: giveUp });
  }

  tap_tab_1(): void {
    this.#change(1);
  }

  tap_tab_2(): void {
    this.#change(2);
  }

  tap_tab_3(): void {
    this.#change(3);
  }

  #change(multiple: number): void {
    fm.shopCtrl.wheel.CS_ThreeDraw_ChangeMultiple(multiple);
  }

  tap_btn_refresh(): void {
    show('UI_Draw2RefreshDlg');
  }

  tap_btn_auto(): void {
    show('UI_Draw2AutoSettingDlg');
  }

  tap_btn_help(): void {
    show('UI_Draw2ExplainDlg', { RandonType: E_RandomExplainType.Draw2, helpId: E_HelpId.Draw2 });
  }

  tap_btn_tick(): void {
    this.tick.visible = !this.tick.visible;
    fm.sdkCtrl.setStorageBoolean(E_StorageKey.Draw2SkipAnimation, this.tick.visible);
  }
}
