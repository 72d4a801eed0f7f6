import { E_JumpType, E_RewardVideoReason } from '../../../content/enums';
import { UI_LevelResultDlg } from '../../auto/GameDlgs/UI_LevelResultDlg';
import { bindUI, Cfg, fm, UI } from '../../framework';
import { E_ItemCtrl } from '../../modules/Item/E_Item';
import { E_PrivilegeType } from '../../modules/shared/E_Common';
import { E_SDKCtrl } from '../../modules/shared/SdkCtrl';
import { PrefabRoute } from '../data/names';
import { getPrefabByRoute } from '../manager/prefabCache';
import { asEnding } from './resultBase';

declare module '../../framework' {
  interface Screens {
    UI_LevelResultDlg: UILevelResultDlg;
  }
}

const { DoubleLevelReward } = E_RewardVideoReason;
/** `isNew` of a player who has won the first battle, but has not seen the home page since. */
const AFTER_FIRST_WIN = 2;

/** Result of a stage. */
@bindUI()
export class UILevelResultDlg extends asEnding(UI_LevelResultDlg) {
  /** The rewards can be doubled once for each battle. */
  #isDoubled = false;

  override onCreate(): void {
    super.onCreate();
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.GetVideoReward, this.#doubled);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.LevelResult, this.#refreshVideo);
    this.txt_tips.visible = false;
    this.btn_moon.visible = fm.actCtrl.monthCardOpenCondition() && !fm.rechargeCtrl.hasPrivilege(E_PrivilegeType.MonthCard1);
  }

  override dataChanged(): void {
    const { isWin } = this.uiData;
    this.ctrl_win.selectedIndex = isWin ? 1 : 0;
    super.dataChanged();
    if (isWin) {
      getPrefabByRoute(PrefabRoute.gameWin, (node) => {
        // The effect lies behind texts and rewards.
        const mask = this.btn_mask.node;
        mask.parentNode?.addChildAt(node, mask.parentNode.children.indexOf(mask) + 1);
        node.setPosition(this.width / 2, 0);
      });
      fm.userCtrl.isNew = AFTER_FIRST_WIN;
    }
    this.#refreshVideo();
    this.#countVideos();
  }

  /** The number of videos left is hidden until the server has told it. */
  #countVideos(): void {
    fm.sdkCtrl.CS_Video_jump(
      DoubleLevelReward,
      '',
      (_, left) => {
        if (this.isDisposed) return;
        this.txt_tips.visible = true;
        UI.setVars(this.txt_tips, { v1: left, v2: Cfg.get('VideoAd', DoubleLevelReward)?.MaxCount ?? 0 });
        this.#refreshVideo();
      },
      0,
    );
  }

  /** After a defeat at the very start there is no reward that a video could double. */
  #refreshVideo(): void {
    const { itemCtrl, sdkCtrl } = fm;
    const hasReward = itemCtrl.levelResutlItems.length > 0;
    this.btn_video.grayed = !hasReward || this.#isDoubled || sdkCtrl.letTimes.get(DoubleLevelReward) === 0;
  }

  #doubled(type: number): void {
    if (type !== DoubleLevelReward) return;
    this.#isDoubled = true;
    this.#refreshVideo();
    this.#countVideos();
  }

  tap_btn_video(): void {
    if (!this.btn_video.grayed) fm.sdkCtrl.showAd(DoubleLevelReward);
  }

  tap_btn_moon(): void {
    fm.uiCtrl.jumpTo(E_JumpType.MonthCard);
  }
}
