import { E_RewardVideoReason } from '../../../../content/enums';
import { UI_ShopBoxComp } from '../../../auto/Shop/UI_ShopBoxComp';
import { bindUI, fm, show } from '../../../framework';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { E_ShopCtrl } from '../E_Shop';
import { showBox } from '../showBox';

/** Reason of the video that opens a box, by the box's page. */
const videos = [E_RewardVideoReason.ShopBoxNormal, E_RewardVideoReason.ShopBoxAdvanced] as const;

const FOREVER = -1;
/** Seconds between the hops of the two chests. */
const TURN = 1.1;

/** A box of the shop. Keys or a video open it. */
@bindUI()
export class UIShopBoxComp extends UI_ShopBoxComp {
  #hops = false;

  override onCreate(): void {
    this.odds.setUIData({ type: this.ctrl_type.selectedIndex + 1 });
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPage, this.refresh);
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopBuy, this.refresh);
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.VideoLeftTime, this.refreshVideo);
    this.refresh();
  }

  refresh(): void {
    showBox(this);
    this.refreshVideo();
  }

  refreshVideo(): void {
    const left = fm.sdkCtrl.letTimes.get(this.#video) ?? 0;
    this.red_v.visible = left > 0;
    this.btn_video.grayed = !left;
    this.#hop(left > 0 || this.red_1.visible);
  }

  tap_btn_one(): void {
    fm.shopCtrl.buyBox(this.ctrl_type.selectedIndex, 1);
  }

  tap_btn_ten(): void {
    fm.shopCtrl.buyBox(this.ctrl_type.selectedIndex, 10);
  }

  tap_btn_video(): void {
    fm.sdkCtrl.showAd(this.#video);
  }

  tap_btn_info(): void {
    show('UI_ShopRandomExplainDlg', { tab: this.ctrl_type.selectedIndex });
  }

  /** Lets the chest hop while the player can open it. */
  #hop(can: boolean): void {
    if (can === this.#hops) return;
    this.#hops = can;
    if (can) this.hop.play(null, FOREVER, this.ctrl_type.selectedIndex * TURN);
    else this.hop.stop();
  }

  get #video(): E_RewardVideoReason {
    return videos[this.ctrl_type.selectedIndex] ?? videos[0];
  }
}
