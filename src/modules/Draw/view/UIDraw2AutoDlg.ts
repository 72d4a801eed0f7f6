import { UI_Draw2AutoDlg } from '../../../auto/Draw2/UI_Draw2AutoDlg';
import type { ItemBase, SCThreeDrawGet } from '../../../auto/messages';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_ShopCtrl } from '../../Shop/E_Shop';
import { multipleFor, reasonsToStop } from '../autoRules';
import type { UIDraw2AutoListItem } from './UIDraw2AutoListItem';

declare module '../../../framework' {
  interface Screens {
    UI_Draw2AutoDlg: UIDraw2AutoDlg;
  }
}

/** Seconds for which new slots are shown. */
const LOOK = 0.7;

/** Draws automatically: sets the multiple, draws, renews the slots. Stops and asks at slots that the player's settings name. */
@bindUI()
export class UIDraw2AutoDlg extends UI_Draw2AutoDlg {
  override trayName = LayerType.dlg;
  readonly wins: { item: ItemBase; multiple: number }[] = [];
  /** True while the player is asked, and after the run. */
  pause = false;
  #ended = false;
  /** True until an answer has come and new slots were shown. The run then continues by itself. */
  #waits = false;
  #askedMultiple = 0;

  override onCreate(): void {
    const { shopCtrl } = fm;
    this.PopUp();
    this.list_item.setVirtual();
    UI.setVar1(this.lbl_auto, 0);
    this.onEmitter(shopCtrl, E_ShopCtrl.StopAutoDraw2, this.close);
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2ChangeMulti, this.#goOn);
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2GetAuto, this.onWin);
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2AutoGiveUp, () => this.scheduleOnce(() => this.#goOn(), LOOK));
    this.#begin();
  }

  #goOn(): void {
    this.#waits = false;
    this.#begin();
  }

  /** The next step of the run: sets the multiple, asks the player or draws. */
  #begin(): void {
    if (this.pause || this.#waits) return;
    const { wheel } = fm.shopCtrl;
    const { threeDrawLotteryPool: pool, todayAutoDrawCnt, maxAutoDrawCnt } = wheel;
    if (todayAutoDrawCnt >= maxAutoDrawCnt) {
      this.lbl_notice.visible = true;
      this.#end();
      return;
    }
    const multiple = multipleFor(pool, wheel.auto3TimeDrawSetting);
    if (wheel.threeDrawMultiple !== multiple) {
      // If the server did not accept the multiple, the run ends, so that nothing is drawn at a different multiple.
      if (this.#askedMultiple === multiple) this.#end();
      else this.#ask(() => wheel.CS_ThreeDraw_ChangeMultiple_For_Auto(multiple, () => this.#end()));
      this.#askedMultiple = multiple;
      return;
    }
    this.#askedMultiple = 0;
    const satisfyItems = reasonsToStop(pool, wheel.autoStopDrawSetting);
    if (!satisfyItems.length) {
      this.#draw();
      return;
    }
    this.pause = true;
    show('UI_Draw2AutoConfirmDlg', {
      satisfyItems,
      okCb: () => fm.shopCtrl.emit(E_ShopCtrl.StopAutoDraw2),
      cancelCb: () => {
        this.pause = false;
        this.#draw();
      },
    });
  }

  #draw(): void {
    const { wheel } = fm.shopCtrl;
    const [price] = wheel.threeDrawCost;
    if (price && ItemUtil.checkItemEnough(price.ItemId, price.ItemCount)) {
      this.#ask(() => wheel.CS_ThreeDraw_Get_For_Auto(() => this.#end()));
      return;
    }
    this.#end();
    if (!this.wins.length) this.close();
  }

  #ask(request: () => void): void {
    this.#waits = true;
    request();
  }

  onWin({ LotteryPoolOld, LotteryId, Multiple }: SCThreeDrawGet): void {
    const item = LotteryPoolOld.flatMap(({ Award }) => Award.slice(0, 1)).find(({ ItemId }) => ItemId === LotteryId);
    if (item) this.wins.push({ item, multiple: Multiple });
    UI.setVar1(this.lbl_auto, this.wins.length);
    this.list_item.numItems = this.wins.length;
    this.list_item.scrollToItem(this.wins.length - 1, true);
    fm.shopCtrl.wheel.CS_ThreeDraw_GiveUp_For_Auto(() => this.#end());
  }

  render_list_item(index: number, cell: UIDraw2AutoListItem): void {
    const { item, multiple } = this.wins[index] as (typeof this.wins)[number];
    cell.setUIData({ itemId: item.ItemId, itemNum: item.ItemCount, multi: multiple });
  }

  #end(): void {
    this.#ended = this.pause = true;
    this.btn_stop.visible = false;
  }

  tap_btn_stop(): void {
    this.pause = true;
    const cancleCb = (): void => {
      this.pause = this.#ended;
      this.#begin();
    };
    show('UI_ConfirmDlg', { txt: '是否中断自动召唤?', okCb: () => this.#end(), cancleCb });
  }

  /** Asks before it ends a run. */
  tap_btn_close(): void {
    if (this.#ended) this.close();
    else this.tap_btn_stop();
  }

  tap_default_bottom_close(): void {
    this.tap_btn_close();
  }
}
