import { E_HelpGuideType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { E_ItemId, E_RewardStatus } from '../../../../content/vocabulary';
import { UI_ActFlipMain } from '../../../auto/ActFlip/UI_ActFlipMain';
import type { ActivityInfo, FlipCardMap, FlipCardTarget, SCOpenPage } from '../../../auto/messages';
import { bindUI, fm, show, soundMgr, UI } from '../../../framework';
import type { KitObject } from '../../../uikit';
import { fade, fillRows, playEntrance } from '../../Common/enterRows';
import { E_RankType } from '../../Rank/E_Rank';
import { E_AudioKey } from '../../shared/E_Common';
import { figureOf } from '../../shared/figureOf';
import { E_ActFlipCtrl } from '../E_ActFlip';
import { Fresh } from '../Fresh';
import type { UIActFlipItem } from './UIActFlipItem';
import type { UIActFlipProgressItem } from './UIActFlipProgressItem';

declare module '../../../framework' {
  interface Screens {
    UI_ActFlipMain: UIActFlipMain;
  }
}

/** Row of the clip that plays over a card before it turns. */
const SPARKS = 31005;
/** Columns of the smallest board. Larger boards have one or two more. */
const COLUMNS = 3;
/** Seconds between two entering cards, between two uncovered cards, and until the rewards of the big prize are shown. */
const ENTER = 0.03;
const UNCOVER = 0.2;
const CELEBRATE = 1;
/** On screens below this height the scenery makes room for the largest board. */
const SHORT = 1499;

/** The board. A ticket turns a card, and one of the cards is the big prize. */
@bindUI()
export class UIActFlipMain extends UI_ActFlipMain {
  declare uiData: { actInfo: ActivityInfo };
  list: readonly FlipCardMap[] = [];
  /** Targets: rewards for a number of turned cards. */
  list2: readonly FlipCardTarget[] = [];
  isFresh = Fresh.Page;
  /** True from finding the big prize until the next board. */
  isBig = false;
  /** Cards that the big prize uncovers, by `MapId`, in the order of the reveal. */
  bigRewardMap = new Map<number, FlipCardMap>();
  /** Answer with the rewards of the big prize, until they are shown. */
  #won: SCOpenPage | undefined;
  /** Whether the board is shown with all cards closed. */
  #isNew = false;

  override onCreate(): void {
    const { actFlipCtrl } = fm;
    this.topResCom.setUIData({ itemIds: [E_ItemId.FlipTicket] });
    this.onEmitter(actFlipCtrl, E_ActFlipCtrl.FlipPage, this.onFlipOpen);
    this.onEmitter(actFlipCtrl, E_ActFlipCtrl.FlipBigReward, this.onFlipBigReward);
    this.btn_block.visible = false;
    actFlipCtrl.CS_FlipCard_Page(this.#actId);
  }

  get #actId(): string {
    return this.uiData.actInfo.ActivityId;
  }

  override fit(): void {
    this.ctrl_short.selectedIndex = this.sign.ctrl_short.selectedIndex = this.height < SHORT ? 1 : 0;
  }

  onFlipOpen(actId: string, kind: Fresh): void {
    if (actId !== this.#actId) return;
    this.isFresh = kind;
    this.isBig = false;
    this.refreshUI();
  }

  refreshUI(): void {
    const page = fm.actFlipCtrl.flipInfo.get(this.#actId);
    if (!page) return;
    this.list = page.MapList;
    this.list2 = page.StageList;
    this.ctrl_columns.selectedIndex = Math.ceil(Math.sqrt(page.MapList.length)) - COLUMNS;
    this.list_flip.numItems = page.MapList.length;
    const isNew = page.MapList.every(({ RewardId }) => !RewardId);
    if (isNew && !this.isBig && !this.#isNew) playEntrance(this.list_flip, fade(ENTER));
    this.#isNew = isNew && !this.isBig;
    if (fillRows(this.list_progress, page.StageList.length)) this.#lookAtNext();
    for (const label of [this.lbl_stage, this.lbl_stage2]) UI.setVar1(label, page.Stage);
    const last = page.StageList.at(-1);
    this.item_reward.visible = last !== undefined;
    if (last) this.item_reward.setUIData({ info: last, actId: this.#actId, last: 1 });
    this.timeCD.setUIData({ endTime: this.uiData.actInfo.EndTime * MILLIS });
    UI.setVar1(this.lbl_count, page.FlipCardTimes);
  }

  /** Scrolls to the first target that is not claimed. */
  #lookAtNext(): void {
    const next = this.list2.findIndex(({ Status }) => Status !== E_RewardStatus.Claimed);
    if (next > 0) this.list_progress.scrollToItem(next, false, true);
  }

  render_list_flip(index: number, card: UIActFlipItem): void {
    const info = this.list[index];
    if (!info) return;
    const found = this.isBig ? this.bigRewardMap.get(info.MapId) : undefined;
    card.setUIData({
      actId: this.#actId,
      info: found ?? info,
      context: this,
      isBig: this.isBig && info.MapId === fm.actFlipCtrl.lastMapId,
      isFresh: this.isBig ? Fresh.Reveal : this.isFresh,
    });
    const place = [...this.bigRewardMap.keys()].indexOf(info.MapId);
    if (found && place > 0) card.uncover(UNCOVER * place);
  }

  render_list_progress(index: number, target: UIActFlipProgressItem): void {
    target.setUIData({ info: this.list2[index], actId: this.#actId, last: 0 });
  }

  /** Plays sparks over a card, then calls `done`. All cards share one clip: the last tapped card gets it. */
  showMc(card: UIActFlipItem, done: () => void): void {
    this.#putOn(card, this.mc_flip);
    this.mc_flip.playMc(figureOf(SPARKS), 1, () => {
      // A card tapped just before the big prize would turn on the next board.
      if (!this.isBig) done();
    });
  }

  /** Moves an effect to the middle of a card. */
  #putOn(card: KitObject, effect: KitObject): void {
    const middle = card.localToGlobal(card.width / 2, card.height / 2);
    const { x, y } = this.globalToLocal(middle.x, middle.y);
    effect.setPosition(x, y);
  }

  /** Uncovers the whole board, starting with the big prize, then shows the rewards. */
  onFlipBigReward(actId: string, answer: SCOpenPage): void {
    if (actId !== this.#actId) return;
    this.isBig = true;
    this.btn_block.visible = true;
    this.bigRewardMap = new Map(answer.OpenMap.map((card) => [card.MapId, card]));
    this.refreshUI();
    soundMgr.playEffect(E_AudioKey.UNLOCK);
    this.lanterns.ani_shine.play();
    const found = this.list_flip.children[this.list.findIndex(({ MapId }) => MapId === fm.actFlipCtrl.lastMapId)];
    if (found) this.#putOn(found, this.burst);
    this.burst.ani_burst.play();
    this.#won = answer;
    this.scheduleOnce(() => {
      this.#showRewards();
      this.btn_block.visible = false;
      fm.actFlipCtrl.CS_FlipCard_Page(actId);
    }, CELEBRATE);
  }

  #showRewards(): void {
    if (!this.#won) return;
    show('UI_GetItemDlg', { itemBases: this.#won.OpenReward });
    this.#won = undefined;
  }

  /** Shows the rewards of the big prize if the screen closes before they were shown. */
  override onDispose(): void {
    this.#showRewards();
  }

  tap_btn_rank(): void {
    show('UI_RankTemplateView', { rankType: E_RankType.FlipCard, actId: this.#actId });
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.FlipEvent });
  }
}
