import { E_RewardVideoReason } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_Draw2RefreshDlg } from '../../../auto/Draw2/UI_Draw2RefreshDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_ShopCtrl } from '../../Shop/E_Shop';
import { E_SDKCtrl } from '../../shared/SdkCtrl';

declare module '../../../framework' {
  interface Screens {
    UI_Draw2RefreshDlg: UIDraw2RefreshDlg;
  }
}

const VIDEO = E_RewardVideoReason.Draw2Refresh;
/** With this reason, the request is not reported as a request for a video. */
const UNTRACKED = 0;

/** Renews the companions in the slots, for a video or for diamonds. */
@bindUI()
export class UIDraw2RefreshDlg extends UI_Draw2RefreshDlg {
  override trayName = LayerType.dlg;
  readonly #price = Cfg.get('Draw2', 1)?.RefreshCost ?? 0;

  override onCreate(): void {
    const { sdkCtrl, shopCtrl } = fm;
    this.PopUp();
    // After a lost answer only the page comes.
    for (const event of [E_ShopCtrl.Draw2Refresh, E_ShopCtrl.Draw2Page]) this.onEmitter(shopCtrl, event, this.close);
    this.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, (type) => {
      if (type === VIDEO) this.close();
    });
    this.onEmitter(sdkCtrl, E_SDKCtrl.VideoLeftTime, this.showVideos);
    this.btn_buy.setUIData({ itemId: E_ItemId.Diamond, need: this.#price });
    this.showVideos();
    sdkCtrl.CS_Video_jump(VIDEO, '', undefined, UNTRACKED);
  }

  showVideos(): void {
    const left = fm.sdkCtrl.letTimes.get(VIDEO) ?? 0;
    UI.setVar1(this.lbl_cnt, left);
    this.ctrl_cnt.selectedIndex = left > 0 ? 1 : 0;
  }

  tap_btn_video(): void {
    fm.sdkCtrl.showAd(VIDEO);
  }

  tap_btn_buy(): void {
    ItemUtil.checkItemEnough(E_ItemId.Diamond, this.#price, () => fm.shopCtrl.wheel.CS_ThreeDraw_Refresh());
  }
}
