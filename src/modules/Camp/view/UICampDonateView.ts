import { E_RewardVideoReason } from '../../../../content/enums';
import { UI_CampDonateView } from '../../../auto/Camp/UI_CampDonateView';
import type { GuildDonateInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { E_CampCtrl } from '../E_Camp';

declare module '../../../framework' {
  interface Screens {
    UI_CampDonateView: UICampDonateView;
  }
}

/** Donations to the guild, a few times a day: items, or watching a video. */
@bindUI()
export class UICampDonateView extends UI_CampDonateView {
  override trayName = LayerType.dlg;
  list: readonly GuildDonateInfo[] = [];
  /** Donations left today; undefined until the list is loaded. */
  leftCnt: number | undefined;

  override onCreate(): void {
    const { campCtrl, sdkCtrl } = fm;
    this.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, () => campCtrl.CS_Guild_DonateList());
    this.onEmitter(campCtrl, E_CampCtrl.DonateList, this.refresh);
    this.onEmitter(campCtrl, E_CampCtrl.QuitCamp, this.close);
    campCtrl.CS_Guild_DonateList();
    this.PopUp();
  }

  refresh(): void {
    this.list = fm.campCtrl.donateList ?? [];
    const [kind] = this.list;
    if (!kind) return;
    const left = kind.Max - kind.Count;
    if (this.leftCnt !== undefined && left < this.leftCnt) this.ani_gift.play();
    this.leftCnt = left;
    UI.setVar1(this.lbl_cnt, left);
    this.list_item.setUIData({ itemBases: kind.Reward });
    const { ItemId: itemId = 0, ItemCount: need = 0 } = kind.Cost[0] ?? {};
    this.btn_cost.setUIData({ itemId, need });
    this.btn_cost.grayed = this.btn_video.grayed = left <= 0;
  }

  /** The donation on offer. Without donations left today: undefined, with a message to the player. */
  #offer(): GuildDonateInfo | undefined {
    if (this.leftCnt === undefined || this.leftCnt > 0) return this.list[0];
    fm.uiCtrl.showMsgTxt('今日捐献次数已用完');
    return undefined;
  }

  tap_btn_cost(): void {
    const kind = this.#offer();
    if (kind) ItemUtil.checkItemListEnough(kind.Cost, () => fm.campCtrl.CS_Guild_Donate(kind.DonateId));
  }

  tap_btn_video(): void {
    if (this.#offer()) fm.sdkCtrl.showAd(E_RewardVideoReason.GuildDonate);
  }
}
