import { UI_Draw2AutoDlg } from '../../../auto/Draw2/UI_Draw2AutoDlg';
import type { ItemBase, SCThreeDrawGet } from '../../../auto/messages';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_ShopCtrl } from '../../Shop/E_Shop';
import { multipleFor, reasonsToStop } from '../autoRules';
import type { UIDraw2AutoListItem } from './UIDraw2AutoListItem';

declare module '../../../framework' {
  interface Screens {
    UI_Draw2AutoDlg: UIDraw2AutoDlg;
  }
}

/** Steps of a run. After `Wait` it begins again with `Multiple`. */
enum Step {
  Created,
  Multiple,
  Rule,
  Draw,
  Wait = 5,
}

/** Seconds for which new slots are shown. */
const LOOK = 0.7;

/** Draws automatically: sets the multiple, draws, renews the slots. Stops and asks at slots that the player's settings name. */
@bindUI()
export class UIDraw2AutoDlg extends UI_Draw2AutoDlg {
  override trayName = LayerType.dlg;
  state = Step.Created;
  /** True while a dialog asks whether to go on, and after the end of the run. */
  pause = false;
  readonly wins: { item: ItemBase; multiple: number }[] = [];
  /** True while the run waits for a server's answer, or for the end of `Step.Wait`. */
  #isDue = false;

  override onCreate(): void {
    const { shopCtrl } = fm;
    this.PopUp();
    this.list_item.setVirtual();
    UI.setVar1(this.lbl_auto, 0);
    this.onEmitter(shopCtrl, E_ShopCtrl.StopAutoDraw2, this.close);
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2ChangeMulti, () => this.#enter(Step.Multiple));
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2GetAuto, this.onWin);
    this.onEmitter(shopCtrl, E_ShopCtrl.Draw2AutoGiveUp, () => this.#enter(Step.Wait));
    this.#enter(Step.Multiple);
  }

  #enter(step: Step): void {
    this.state = step;
    this.#isDue = false;
    if (this.pause) return;
    if (step === Step.Multiple) this.#checkMultiple();
    else if (step === Step.Rule) this.#checkRule();
    else if (step === Step.Draw) this.#draw();
    else {
      this.#isDue = true;
      this.scheduleOnce(() => this.#enter(Step.Multiple), LOOK);
    }
  }

  #checkMultiple(): void {
    const { wheel } = fm.shopCtrl;
    if (wheel.todayAutoDrawCnt >= wheel.maxAutoDrawCnt) {
      this.lbl_notice.visible = true;
      this.#end();
      return;
    }
    const multiple = multipleFor(wheel.threeDrawLotteryPool, wheel.auto3TimeDrawSetting);
    if (wheel.threeDrawMultiple === multiple) this.#enter(Step.Rule);
    else this.#ask((failed) => wheel.CS_ThreeDraw_ChangeMultiple_For_Auto(multiple, failed));
  }

  #checkRule(): void {
    const { threeDrawLotteryPool, autoStopDrawSetting } = fm.shopCtrl.wheel;
    const satisfyItems = reasonsToStop(threeDrawLotteryPool, autoStopDrawSetting);
    if (!satisfyItems.length) {
      this.#enter(Step.Draw);
      return;
    }
    this.pause = true;
    show('UI_Draw2AutoConfirmDlg', {
      satisfyItems,
      okCb: () => fm.shopCtrl.emit(E_ShopCtrl.StopAutoDraw2),
      cancelCb: () => {
        this.pause = false;
        this.#enter(Step.Draw);
      },
    });
  }

  #draw(): void {
    const { wheel } = fm.shopCtrl;
    const [price] = wheel.threeDrawCost;
    if (price && ItemUtil.checkItemEnough(price.ItemId, price.ItemCount)) {
      this.#ask((failed) => wheel.CS_ThreeDraw_Get_For_Auto(failed));
      return;
    }
    this.#end();
    if (!this.wins.length) this.close();
  }

  /** After a failed request the run stands still until the player stops it or goes on. */
  #ask(request: (failed: () => void) => void): void {
    this.#isDue = true;
    request(() => {
      this.#isDue = false;
    });
  }

  /** Also lists what was drawn while the player is asked. */
  onWin({ LotteryPoolOld, LotteryId, Multiple }: SCThreeDrawGet): void {
    const item = LotteryPoolOld.flatMap(({ Award }) => Award.slice(0, 1)).find(({ ItemId }) => ItemId === LotteryId);
    if (item) this.wins.push({ item, multiple: Multiple });
    UI.setVar1(this.lbl_auto, this.wins.length);
    this.list_item.numItems = this.wins.length;
    this.list_item.scrollToItem(this.wins.length - 1, true);
    this.#ask((failed) => fm.shopCtrl.wheel.CS_ThreeDraw_GiveUp_For_Auto(failed));
  }

  render_list_item(index: number, cell: UIDraw2AutoListItem): void {
    const { item, multiple } = this.wins[index] as (typeof this.wins)[number];
    showItem(cell, item, { multi: multiple });
  }

  #end(): void {
    this.pause = true;
    this.btn_stop.visible = false;
  }

  tap_btn_stop(): void {
    this.pause = true;
    const cancleCb = (): void => {
      this.pause = false;
      // While something is due, the run continues by itself.
      if (!this.#isDue) this.#enter(Step.Multiple);
    };
    show('UI_ConfirmDlg', { txt: '是否中断自动召唤?', okCb: () => this.#end(), cancleCb });
  }
}
