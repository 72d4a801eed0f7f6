import { E_RewardVideoReason } from '../../../content/enums';
import { UI_WheelSkillDlg } from '../../auto/GameDlgs/UI_WheelSkillDlg';
import { Global } from '../../boot/Global';
import { bindUI, fm, LayerType } from '../../framework';
import { E_SDKCtrl } from '../../modules/shared/SdkCtrl';
import { takeCards } from '../cards/takeCards';
import type { Card } from '../contracts';
import { CountDown, VIDEO } from './CountDown';
import type { UIWheelSkillItem } from './UIWheelSkillItem';

declare module '../../framework' {
  interface Screens {
    UI_WheelSkillDlg: UIWheelSkillDlg;
  }
}

const BETWEEN_CARDS = 0.2;

/** Cards won on the wheel. */
@bindUI()
export class UIWheelSkillDlg extends UI_WheelSkillDlg {
  declare uiData: {
    skillArrs: readonly Card[];
    /** Spins that are left. */
    againCount: number;
    /** Allows another spin without a video. */
    againFunc: () => void;
    /** Called when the player takes the cards. */
    callFunc: () => void;
  };
  override trayName = LayerType.dlg;
  override isSudden = true;
  readonly #countDown = new CountDown(this);

  override onCreate(): void {
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.GetVideoReward, this.onGetVideoReward);
    this.arrive();
    this.ani_show.play();
  }

  override dataChanged(): void {
    const { skillArrs, againCount } = this.uiData;
    this.list_skill.numItems = skillArrs.length;
    this.ctrl_again.selectedIndex = againCount > 0 ? 1 : 0;
    this.timeDown();
  }

  timeDown(seconds?: number): void {
    this.#countDown.start(() => this.tap_btn_all(), seconds);
  }

  render_list_skill(index: number, cell: UIWheelSkillItem): void {
    cell.setUIData({ data: this.uiData.skillArrs[index] as Card });
    cell.playAnim(BETWEEN_CARDS * index);
  }

  tap_btn_all(): void {
    const { skillArrs, callFunc } = this.uiData;
    takeCards(skillArrs);
    this.close();
    callFunc();
  }

  tap_btn_again(): void {
    if (!Global.config.USE_SKIP_CHOOSE_SKILL_AD) {
      this.timeDown(VIDEO);
      fm.sdkCtrl.showAd(E_RewardVideoReason.LunPan);
      return;
    }
    this.close();
    this.uiData.againFunc();
  }

  /** The wheel handles the same event, and starts the next spin. */
  onGetVideoReward(reason: number): void {
    if (reason === E_RewardVideoReason.LunPan) this.close();
  }

  /** Only the buttons close the dialog. */
  tap_btn_mask(): void {}
}
