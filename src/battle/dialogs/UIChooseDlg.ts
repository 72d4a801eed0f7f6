import { E_RewardVideoReason } from '../../../content/enums';
import { UI_ChooseDlg } from '../../auto/GameDlgs/UI_ChooseDlg';
import { Global } from '../../boot/Global';
import { tween } from '../../engine';
import { bindUI, fm, LayerType, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { E_SDKCtrl } from '../../modules/shared/SdkCtrl';
import { takeCards } from '../cards/takeCards';
import type { Card } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { CountDown, VIDEO } from './CountDown';
import type { UIChooseItem } from './UIChooseItem';

declare module '../../framework' {
  interface Screens {
    UI_ChooseDlg: UIChooseDlg;
  }
}

const CARDS = 3;
/** Number of cards for testers, who see cards of every level: smaller, in several rows. */
const ALL_CARDS = 8;
const ALL_SCALE = 0.7;
const ALL_GAP = 30;
/** Distance by which the button for other cards is lower, below the second row. */
const ALL_LOWER = 140;
/** `type` of an offer of which the hero gets all cards. */
const TAKE_ALL = 1;
const CHOOSING = 2;
const STEP = 0.1;

/** Three cards, one of which the hero learns. */
@bindUI()
export class UIChooseDlg extends UI_ChooseDlg {
  declare uiData: {
    /** Offers cards whatever the level of their cores. */
    isAL?: boolean;
    /** Offers cards of this core only. */
    baseCoreId?: number;
    /** 0 level-up, 1 all cards are taken, 2 event. */
    type?: number;
    /** Number of offers in this battle, this one included. */
    openCount: number;
    /** Core whose cards are left out. */
    disSkillId?: number;
    callFunc?: () => void;
  };
  override trayName = LayerType.dlg;
  override isSudden = true;
  skillArrs: Card[] = [];
  chooseAcPlaying = false;
  readonly #countDown = new CountDown(this);
  #isSpread = false;

  override onCreate(): void {
    soundMgr.playEffect(E_AudioKey.SKILL_UP);
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.GetVideoReward, this.onGetVideoReward);
    // The battle stays dark between two choices.
    this.backdrop = this.dim;
    this.ani_show.play(() => this.ani_heart.play());
    this.refreshAd();
    fm.GameCtrl.GameMgr.game.guide.showGameGuideText2(this.uiData.openCount);
  }

  override dataChanged(): void {
    const { isAL, baseCoreId, type = 0, disSkillId } = this.uiData;
    this.ctrl_type.selectedIndex = type;
    this.timeDown();
    if (isAL) this.#spread();
    this.skillArrs = fm.GameCtrl.GameMgr.skills.draws.randSkillByWeight(isAL, baseCoreId, isAL ? ALL_CARDS : CARDS, disSkillId);
    if (this.skillArrs.length) {
      this.list_skill.numItems = this.skillArrs.length;
      return;
    }
    console.warn('没有可学的技能!!!');
    this.tap_btn_close();
  }

  render_list_skill(index: number, cell: UIChooseItem): void {
    cell.setUIData({ data: this.skillArrs[index], select: this.uiData.type === TAKE_ALL ? 1 : 0 });
    cell.playAnim(index);
  }

  click_list_skill(cell: UIChooseItem): void {
    if (this.uiData.type !== TAKE_ALL) this.playChooseAnim(this.list_skill.getChildIndex(cell));
  }

  /** Enlarges the card for a moment, hides the others, and learns the card. The choice is final. */
  playChooseAnim(index: number): void {
    const card = this.skillArrs[index];
    if (this.chooseAcPlaying || !card) return;
    this.#decide();
    const cells = this.list_skill.children as UIChooseItem[];
    const chosen = cells[index] as UIChooseItem;
    for (const cell of cells) if (cell !== chosen) tween(cell).to(STEP, { growth: 0 }, 'sineInOut').start();
    tween(chosen)
      .to(STEP, { growth: 1.1 }, 'sineInOut')
      .to(STEP, { growth: chosen.usualGrowth }, 'sineInOut')
      .delay(2 * STEP)
      .call(() => this.#take([card]))
      .start();
  }

  tap_btn_all(): void {
    if (this.chooseAcPlaying) return;
    this.#decide();
    this.#take(this.skillArrs);
  }

  timeDown(seconds?: number): void {
    this.#countDown.start(() => {
      const card = fm.GameCtrl.GameMgr.game.offers.getRandSkill(this.skillArrs);
      if (card) this.playChooseAnim(this.skillArrs.indexOf(card));
    }, seconds);
  }

  // ---- other cards for a video ----

  refreshAd(): void {
    const { WatchVideoTime, WatchVideoTimes, WatchVideoLeftTime } = GameConfig.instance;
    this.txt_tips.setVar('v1', WatchVideoTime);
    this.txt_tips.setVar('v2', Math.min(WatchVideoTimes, WatchVideoLeftTime));
    this.ctrl_state.selectedIndex = WatchVideoTime < WatchVideoTimes && WatchVideoLeftTime > 0 ? 1 : 0;
  }

  tap_btn_refresh(): void {
    const { WatchVideoTime, WatchVideoTimes } = GameConfig.instance;
    if (this.chooseAcPlaying || WatchVideoTime >= WatchVideoTimes) return;
    if (Global.config.USE_SKIP_CHOOSE_SKILL_AD) this.dataChanged();
    else {
      this.timeDown(VIDEO);
      fm.sdkCtrl.showAd(E_RewardVideoReason.BattleChooseSkill);
    }
  }

  onGetVideoReward(reason: number): void {
    if (reason !== E_RewardVideoReason.BattleChooseSkill || this.chooseAcPlaying) return;
    GameConfig.instance.WatchVideoTime += 1;
    this.dataChanged();
    this.refreshAd();
  }

  // ---- end of the dialog ----

  tap_btn_close(): void {
    const { callFunc } = this.uiData;
    this.close();
    callFunc?.();
  }

  tap_btn_mask(): void {
    if (Global.urlParams.skill_skip) this.tap_btn_close();
  }

  #decide(): void {
    this.chooseAcPlaying = true;
    this.ctrl_state.selectedIndex = CHOOSING;
    this.#countDown.stop();
  }

  #take(cards: readonly Card[]): void {
    takeCards(cards);
    this.tap_btn_close();
  }

  #spread(): void {
    if (this.#isSpread) return;
    this.#isSpread = true;
    const list = this.list_skill;
    list.layout = 'wrap';
    list.setScale(ALL_SCALE, ALL_SCALE);
    list.setSize(list.width / ALL_SCALE, list.height / ALL_SCALE);
    list.rowGap = ALL_GAP;
    for (const part of [this.btn_refresh, this.txt_tips]) part.y += ALL_LOWER;
  }
}
