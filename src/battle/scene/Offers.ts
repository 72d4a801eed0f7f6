import { fm, log, uiMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { EventManager, EventName } from '../../modules/shared/EventManager';
import type { Card } from '../contracts';
import { E_EffectId, E_EffectKind } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { autoPick } from './autoPick';
import type { Game } from './Game';

/** Cards that a wheel gives where its door does not say. */
const ANY_GIFT = [1, 3];

/** All offers of cards. The battle stands while one is open. */
export class Offers {
  /** Choices that were opened in this battle. */
  openChooseCount = 0;
  /** Choices that are open or wait for the one before. */
  #choices = 0;
  /** Likewise choices of two cards. */
  #pairs = 0;
  #isBargaining = false;

  constructor(protected readonly game: Game) {}

  /**
   * `judge`: one more choice; otherwise one that has waited. `isAL`: cards whatever the level of their cores.
   * `type`: 0 level, 1 all cards are taken, 2 event.
   */
  showUIChooseDlg(judge = true, isAL = false, core?: number, type?: number, exceptCore?: number): void {
    if (this.#isOver) return;
    if (GameConfig.instance.OpenAutoChooseSkill) {
      this.#takeOne(isAL, core);
      return;
    }
    if (judge) this.#choices += 1;
    if (judge && this.#choices > 1) return;
    this.game.pause.gamePause();
    this.openChooseCount += 1;
    const callFunc = (): void => this.#closed();
    void uiMgr
      .show('UI_ChooseDlg', { isAL, baseCoreId: core, type, openCount: this.openChooseCount, disSkillId: exceptCore, callFunc })
      .then((isShown) => isShown || callFunc());
  }

  /** The player has taken these. */
  recordStrengthen(cards: readonly Card[]): void {
    this.game.gameMgr.skills.learning.take(cards);
  }

  /** The automatic pick. */
  getRandSkill(cards: readonly Card[]): Card | undefined {
    return autoPick(this.game.gameMgr.skills, cards);
  }

  /** Two cards of four. `judge` as above. */
  showUIChooseDlg2(judge = true): void {
    const { pause, levels } = this.game;
    if (this.#isOver) return;
    if (judge) this.#pairs += 1;
    if (judge && this.#pairs > 1) return;
    pause.gamePause();
    const callFunc = (): void => {
      if (!this.game.isValid) return;
      GameConfig.instance.ChooseDlg2Count += 1;
      pause.gameResume();
      this.#pairs -= 1;
      if (this.#pairs > 0) {
        this.showUIChooseDlg2(false);
        return;
      }
      this.#celebrate();
      levels.hideBarMax();
    };
    void uiMgr.show('UI_ChooseDlg2', { callFunc }).then((isShown) => isShown || callFunc());
  }

  /** The choices at the start of the battle. */
  openChoices(): void {
    const count = this.game.mode.choices();
    if (!count) return;
    this.game.scheduleOnce(() => {
      for (let i = 0; i < count; i++) this.showUIChooseDlg2();
    }, 0.5);
  }

  btn_showChooseUIEvent(type = 2): void {
    fm.GameCtrl.eventAddCnt += 1;
    this.showUIChooseDlg(true, false, undefined, type);
  }

  btn_showChooseUIBoss(): void {
    this.showUIChooseDlg(true, false, undefined, 1);
  }

  /** An angel's gift: cards from a wheel, which gives the pause back. */
  openWheelDlg(range: readonly number[], weight: readonly number[]): void {
    const { pause, gameMgr } = this.game;
    if (this.#isOver) return;
    pause.gamePause();
    void uiMgr
      .show('UI_WheelDlg', { gameMgr, range: range.length ? range : ANY_GIFT, weight })
      .then((isShown) => isShown || pause.gameResume());
  }

  /** `type` is an `E_DemoType`. The callback gives the pause back. */
  openTryPlayDlg(id: number, type: number, callFunc: () => void): void {
    if (this.#isOver) return;
    this.game.pause.gamePause();
    void uiMgr.show('UI_TryPlayDlg', { id, type, callFunc }).then((isShown) => isShown || callFunc());
  }

  /** One bargain at a time. */
  openDevilDlg(costType: number, costValue: number, getType: number, getValue: number, getCount: number): void {
    if (this.#isOver || this.#isBargaining) return;
    this.#isBargaining = true;
    this.game.pause.gamePause();
    const closeFunc = (): void => {
      this.#isBargaining = false;
      this.game.pause.gameResume();
    };
    void uiMgr
      .show('UI_DevilDlg', { costType, costValue, getType, getValue, getCount, closeFunc })
      .then((isShown) => isShown || closeFunc());
  }

  get #isOver(): boolean {
    return GameConfig.instance.IsHeroDie || this.game.outcome.decided;
  }

  #closed(): void {
    const { pause, levels } = this.game;
    if (!this.game.isValid) return;
    pause.gameResume();
    this.#choices -= 1;
    if (this.#choices > 0 && !GameConfig.instance.OpenAutoChooseSkill) {
      this.showUIChooseDlg(false);
      return;
    }
    // The player has let go of the choice meanwhile.
    for (; this.#choices > 0; this.#choices--) this.showUIChooseDlg(false);
    this.#choices = 0;
    this.#celebrate();
    levels.hideBarMax();
  }

  /** Without a dialog, and without a pause. */
  #takeOne(isAL: boolean, core?: number): void {
    const card = this.getRandSkill(this.game.gameMgr.skills.draws.randSkillByWeight(isAL, core));
    if (!card) {
      log('自动学习技能 失败');
      return;
    }
    EventManager.I.emit(EventName.RECORD_SHOP_CARD, [card]);
    EventManager.I.emit(EventName.UPDATE_LEARN_SKILL, [card.Id]);
    this.#celebrate();
    this.game.levels.hideBarMax();
    void uiMgr.show('UI_AutoSkillDlg', { data: card });
  }

  #celebrate(): void {
    this.game.HeroObj?.playSpineEffect(E_EffectKind.Skeleton, E_EffectId.GetAward);
    this.game.gameMgr.effects.playSound(E_AudioKey.EVENT_UP);
  }
}
