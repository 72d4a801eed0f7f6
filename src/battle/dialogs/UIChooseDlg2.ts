import { E_RewardVideoReason } from '../../../content/enums';
import { UI_ChooseDlg2 } from '../../auto/GameDlgs/UI_ChooseDlg2';
import { Global } from '../../boot/Global';
import { tween } from '../../engine';
import { bindUI, fm, LayerType, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { E_SDKCtrl } from '../../modules/shared/SdkCtrl';
import { takeCards } from '../cards/takeCards';
import type { Card } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import type { UIChooseItem } from './UIChooseItem';

declare module '../../framework' {
  interface Screens {
    UI_ChooseDlg2: UIChooseDlg2;
  }
}

const CARDS = 4;
const WANTED = 2;
const CHOOSING = 2;
const SECONDS = 0.5;

/** Four cards, two of which the hero learns. Trials begin with a series of them. */
@bindUI()
export class UIChooseDlg2 extends UI_ChooseDlg2 {
  declare uiData: { callFunc?: () => void };
  override trayName = LayerType.dlg;
  skillArrs: Card[] = [];
  /** Indices of the chosen cards, in the order of the taps. */
  sids: number[] = [];
  chooseAcPlaying = false;

  override onCreate(): void {
    soundMgr.playEffect(E_AudioKey.SKILL_UP);
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.GetVideoReward, this.onGetVideoReward);
    // The battle stays dark between two choices.
    this.backdrop = this.dim;
    this.ani_show.play(() => this.ani_heart.play());
    this.refreshAd();
  }

  override dataChanged(): void {
    const { ChooseDlg2Count, OpenAutoHeroMove } = GameConfig.instance;
    const { game, skills } = fm.GameCtrl.GameMgr;
    this.skillArrs = skills.draws.randWheelSkill(CARDS);
    // In an automatic battle the best cards are chosen already, and the player only confirms.
    this.sids = OpenAutoHeroMove ? skills.draws.autoChoice(this.skillArrs, WANTED) : [];
    this.txt_count.text = game.crusade.isOn ? '' : `${ChooseDlg2Count}/${game.mode.choices()}`;
    this.#refresh();
    if (this.skillArrs.length) return;
    console.warn('没有可学的技能!!!');
    this.#leave();
  }

  render_list_skill(index: number, cell: UIChooseItem): void {
    cell.setSize(326, 400);
    cell.setUIData({ data: this.skillArrs[index], select: this.sids.includes(index) ? 1 : 0 });
  }

  click_list_skill(cell: UIChooseItem): void {
    if (this.chooseAcPlaying) return;
    this.ignoreTaps([cell]);
    const index = this.list_skill.getChildIndex(cell);
    if (this.sids.includes(index)) this.sids = this.sids.filter((place) => place !== index);
    else if (this.sids.length < WANTED) this.sids.push(index);
    else fm.uiCtrl.showMsgTxt('最多只能选择两个技能!');
    this.#refresh();
  }

  tap_btn_choose(): void {
    if (this.chooseAcPlaying) return;
    // If only one card is left, it can be taken alone.
    if (this.sids.length < Math.min(WANTED, this.skillArrs.length)) fm.uiCtrl.showMsgTxt('请选择两个技能!');
    else this.playChooseAnim();
  }

  playChooseAnim(): void {
    this.chooseAcPlaying = true;
    this.ctrl_state.selectedIndex = CHOOSING;
    const cards = this.sids.flatMap((index) => this.skillArrs[index] ?? []);
    (this.list_skill.children as UIChooseItem[]).forEach((cell, index) => {
      const growth = this.sids.includes(index) ? 1.1 : 0;
      tween(cell).to(SECONDS, { growth }, 'sineInOut').start();
    });
    this.scheduleOnce(() => {
      takeCards(cards);
      this.#leave();
    }, SECONDS);
  }

  tap_btn_mask(): void {
    if (Global.urlParams.skill_skip) this.#leave();
  }

  // ---- other cards for a video ----

  refreshAd(): void {
    fm.sdkCtrl.CS_Video_jump(
      E_RewardVideoReason.BossChooseSkill,
      '',
      (_, left) => {
        if (this.isDisposed || this.chooseAcPlaying) return;
        const { WatchVideo2Time, WatchVideo2Times } = GameConfig.instance;
        this.txt_tips.setVar('v1', WatchVideo2Time);
        this.txt_tips.setVar('v2', Math.min(WatchVideo2Times, left));
        this.ctrl_state.selectedIndex = WatchVideo2Time < WatchVideo2Times && left > 0 ? 1 : 0;
      },
      0,
    );
  }

  tap_btn_refresh(): void {
    const { WatchVideo2Time, WatchVideo2Times } = GameConfig.instance;
    if (this.chooseAcPlaying || WatchVideo2Time >= WatchVideo2Times) return;
    if (Global.config.USE_SKIP_CHOOSE_SKILL_AD) this.dataChanged();
    else fm.sdkCtrl.showAd(E_RewardVideoReason.BossChooseSkill);
  }

  onGetVideoReward(reason: number): void {
    if (reason !== E_RewardVideoReason.BossChooseSkill || this.chooseAcPlaying) return;
    GameConfig.instance.WatchVideo2Time += 1;
    this.dataChanged();
    this.refreshAd();
  }

  #refresh(): void {
    this.txt_title.setVar('v1', this.sids.length);
    this.list_skill.numItems = this.skillArrs.length;
  }

  #leave(): void {
    const { callFunc } = this.uiData;
    this.close();
    callFunc?.();
  }
}
