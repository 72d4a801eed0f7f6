import { PASS_POINTS } from '../../../../content/limits';
import { E_ItemId, E_PassClaim } from '../../../../content/vocabulary';
import type { SCPermit } from '../../../auto/messages';
import { UI_ActPassView } from '../../../auto/Recharge/UI_ActPassView';
import type { UI_BtnOffer } from '../../../auto/Recharge/UI_BtnOffer';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { nameTab } from '../../Common/TabPages';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { R_ActPassRed } from '../../Main/offers';
import { E_ActType } from '../../shared/E_Common';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_RechargeCtrl } from '../E_Recharge';
import { passes } from '../passes';
import type { UIActPassItem } from './UIActPassItem';

declare module '../../../framework' {
  interface Screens {
    UI_ActPassView: UIActPassView;
  }
}

/** Width of the full bar, and width of a tab. */
const BAR = 448;
const TAB = 140;
/** Page of `ground` for the first pass. */
const GROUND = 4;

/** Passes with free rewards for each level, and more for players who bought the pass. */
@bindUI()
export class UIActPassView extends UI_ActPassView {
  override trayName = LayerType.full;
  /** Data loaded since the screen was opened, by page. */
  readonly infos = new Map<number, SCPermit>();
  /** Pages whose pass is unlocked. Each has a tab. */
  btnList: readonly number[] = [];

  override onCreate(): void {
    const { rechargeCtrl, actCtrl } = fm;
    this.list_pass.setVirtual();
    this.img_energy.url = RemoteUtil.getItemIcon(E_ItemId.Energy);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.PermitInfo, this.onPermitInfo);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.PermitReward, () => this.#ask());
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, this.onRechargeSuccess);
    this.ctrl_has_level.selectedIndex = actCtrl.actList.some(({ ActivityType }) => ActivityType === E_ActType.Level) ? 1 : 0;
    this.btnList = passes.flatMap(({ isOpen }, page) => (!isOpen || isOpen() ? page : []));
    const [first = 0] = this.btnList;
    // A change of the page opens it.
    if (first) this.ctrl_page.selectedIndex = first;
    else this.initPage(0);
  }

  get #page(): number {
    return this.ctrl_page.selectedIndex;
  }

  /** Requests the data of a page. */
  #ask(page = this.#page): void {
    fm.rechargeCtrl.CS_Activity_Permit(page + 1);
  }

  refreshBtn(): void {
    const { list_btn, btnList } = this;
    list_btn.width = TAB * btnList.length + list_btn.columnGap * (btnList.length - 1);
    list_btn.numItems = btnList.length;
  }

  render_list_btn(index: number, tab: UI_BtnOffer): void {
    const page = this.btnList[index] ?? 0;
    tab.width = TAB;
    nameTab(tab, passes[page]?.name);
    tab.selected = page === this.#page;
    this.onRedVisible(`${E_FightRedKey.ActPass}_${page + 1}`, tab.red);
  }

  click_list_btn(tab: UI_BtnOffer): void {
    this.ctrl_page.selectedIndex = this.btnList[this.list_btn.getItemIndex(tab)] ?? 0;
  }

  change_ctrl_page(): void {
    this.initPage(this.#page);
  }

  initPage(page: number): void {
    this.ground.ctrl_offer.selectedIndex = GROUND + page;
    this.refreshBtn();
    if (!this.infos.has(page)) this.#ask(page);
    this.refreshUI();
    this.ani_show.play();
  }

  onPermitInfo(type: number, page: SCPermit): void {
    this.infos.set(type - 1, page);
    if (type - 1 === this.#page) this.refreshUI();
  }

  /** Reloads the bought pass, even if a different pass is open. */
  onRechargeSuccess(payId: number): void {
    for (const [page, { List }] of this.infos) if (List[1]?.PayId === payId) this.#ask(page);
  }

  /** Without data the buttons are disabled, because they would still belong to the previous pass. */
  refreshUI(): void {
    const info = this.infos.get(this.#page);
    const [free, paid] = info?.List ?? [];
    this.btn_get.grayed = !R_ActPassRed.hasRed(info);
    this.ctrl_buy1.selectedIndex = paid?.IsBuy ?? 0;
    this.btn_buy1.title = paid ? fm.rechargeCtrl.priceOf(paid.PayId) : '';
    this.list_pass.numItems = free?.Reward.length ?? 0;
    this.lbl_day.visible = Boolean(info?.LeftDay);
    if (!info || !free) return;
    this.list_pass.scrollToItem(Math.max(0, free.RewardGet - 2), false, true);
    const points = PASS_POINTS[this.#page + 1];
    if (!points) return;
    UI.setVar1(this.lbl_level, info.Level);
    UI.setVars(this.lbl_progress, { v: info.Value, v1: points });
    this.progress.width = (BAR * info.Value) / points;
    UI.setVar1(this.lbl_day, info.LeftDay);
  }

  render_list_pass(index: number, row: UIActPassItem): void {
    const info = this.infos.get(this.#page);
    const [free, paid] = info?.List ?? [];
    if (!info || !free) return;
    row.setUIData({
      items: [free.Reward[index], paid?.Reward[index]],
      status: [free.RewardGet, free.RewardGot, paid?.RewardGet ?? 0, paid?.RewardGot ?? 0],
      index,
      Type: this.#page + 1,
      isBuy1: paid?.IsBuy ?? 0,
      isLast: info.Level === index + 1 ? 1 : 0,
    });
  }

  tap_btn_get(): void {
    if (!this.btn_get.grayed) fm.rechargeCtrl.CS_Activity_PermitReward(this.#page + 1, E_PassClaim.Both);
  }

  tap_btn_buy1(): void {
    const paid = this.infos.get(this.#page)?.List[1];
    if (paid && !paid.IsBuy) fm.sdkCtrl.pay(paid.PayId);
  }
}
