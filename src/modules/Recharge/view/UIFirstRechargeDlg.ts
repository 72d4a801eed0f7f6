import { E_OpenId, E_RewardStatus } from '../../../../content/vocabulary';
import type { DayReward, FirstRecharge } from '../../../auto/messages';
import { UI_FirstRechargeDlg } from '../../../auto/Recharge/UI_FirstRechargeDlg';
import { bindUI, Cfg, fm, LayerType } from '../../../framework';
import { unlocked } from '../../shared/redRules';
import { E_RechargeCtrl } from '../E_Recharge';
import type { UIFirstRechargeItem } from './UIFirstRechargeItem';

declare module '../../../framework' {
  interface Screens {
    UI_FirstRechargeDlg: UIFirstRechargeDlg;
  }
}

/** The core that comes with the first tier. */
const CORE = 50003;

/** Packs for the first purchases. Each tier can be bought once and gives rewards on several days. */
@bindUI()
export class UIFirstRechargeDlg extends UI_FirstRechargeDlg {
  declare uiData: { tab?: number } | undefined;
  override trayName = LayerType.dlg;
  data: readonly FirstRecharge[] = [];
  /** Days of the open tier. */
  list: readonly DayReward[] = [];
  /** True after the open tier was bought, until its first day is claimed. */
  needAutoGet = false;

  override onCreate(): void {
    const { rechargeCtrl } = fm;
    if (!rechargeCtrl.payOpen) {
      this.close();
      return;
    }
    this.PopUp();
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.FirstRecharge, this.onPage);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, this.onBought);
    const cfg = Cfg.get('CoreBase', CORE);
    if (cfg) this.petCoreCom.setUIData({ cfg });
    this.ctrl_show_tab.selectedIndex = unlocked(E_OpenId.FirstRecharge_30) ? 1 : 0;
    this.tab_0.visible = unlocked(E_OpenId.FirstRecharge_6);
    this.tab_1.visible = unlocked(E_OpenId.FirstRecharge_30);
    this.tab_2.visible = unlocked(E_OpenId.FirstRecharge_98);
    for (const red of [this.red0, this.red1, this.red2]) red.visible = false;
    if (this.uiData?.tab) this.ctrl_page.selectedIndex = this.uiData.tab;
    rechargeCtrl.CS_Activity_FirstRecharge();
  }

  get #tier(): FirstRecharge | undefined {
    return this.data[this.ctrl_page.selectedIndex];
  }

  onPage(): void {
    const isFirst = !this.data.length;
    this.data = fm.rechargeCtrl.firstRechargeInfo;
    if (isFirst && !this.uiData?.tab) this.#chooseTier();
    [this.tab_0, this.tab_1, this.tab_2].forEach((tab, i) => {
      const tier = this.data[i];
      if (tier) tab.title = fm.rechargeCtrl.priceOf(tier.PayId);
    });
    this.refresh();
    if (!this.needAutoGet || this.ctrl_state.selectedIndex !== 1) return;
    this.needAutoGet = false;
    this.tap_btn_get();
  }

  /** Opens the first tier with a reward to claim, else the first that is not finished. */
  #chooseTier(): void {
    const tabs = [this.tab_0, this.tab_1, this.tab_2];
    const tierWith = (wanted: E_RewardStatus): number =>
      this.data.findIndex(({ DayReward }, i) => tabs[i]?.visible && DayReward.some(({ Status }) => Status === wanted));
    const claimable = tierWith(E_RewardStatus.Claimable);
    this.ctrl_page.selectedIndex = Math.max(0, claimable < 0 ? tierWith(E_RewardStatus.NotReached) : claimable);
  }

  refresh(): void {
    const tier = this.#tier;
    if (!tier) return;
    this.list = tier.DayReward;
    const has = (status: E_RewardStatus): boolean => this.list.some(({ Status }) => Status === status);
    const claimable = has(E_RewardStatus.Claimable);
    this.ctrl_buy.selectedIndex = claimable || has(E_RewardStatus.Claimed) ? 1 : 0;
    this.ctrl_state.selectedIndex = claimable ? 1 : has(E_RewardStatus.NotReached) ? 0 : 2;
    this.btn_buy.title = fm.rechargeCtrl.priceOf(tier.PayId);
    this.list_reward.numItems = this.list.length;
  }

  /** Also reloads the page for a tier whose tab is not open any more. It could be bought twice otherwise. */
  onBought(payId: number): void {
    if (!this.data.some(({ PayId }) => PayId === payId)) return;
    if (payId === this.#tier?.PayId) this.needAutoGet = true;
    fm.rechargeCtrl.CS_Activity_FirstRecharge();
  }

  render_list_reward(index: number, card: UIFirstRechargeItem): void {
    const [reward, id] = [this.list[index], this.#tier?.Id];
    if (reward && id) card.setUIData({ reward, id });
  }

  change_ctrl_page(): void {
    this.refresh();
  }

  tap_btn_get(): void {
    if (this.#tier && this.ctrl_state.selectedIndex === 1) fm.rechargeCtrl.CS_Activity_FirstRechargeReward(this.#tier.Id);
  }

  tap_btn_buy(): void {
    if (this.#tier) fm.sdkCtrl.pay(this.#tier.PayId);
  }
}
