import { HERO_CORE } from '../../../content/vocabulary';
import { fm, log } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { takeCards } from '../cards/takeCards';
import type { Card } from '../contracts';
import { E_EffectId } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { openDialog } from '../dialogs/openDialog';
import { autoPick } from './autoPick';
import type { Game } from './Game';

/** Seconds until the first choices open. */
const BEGIN = 0.5;
/** Default for the number of cards that a wheel gives. */
const ANY_GIFT = [1, 3];

/** All offers of cards. The battle is paused while one is open. */
export class Offers {
  /** Number of choices opened in this battle. */
  openChooseCount = 0;
  /** True until the choices at the start open. */
  isPreparing = false;
  #isChoosing = false;
  /** Choices that wait until the open one is closed. */
  readonly #waiting: (() => void)[] = [];
  /** Number of choices of two cards that are open or waiting. */
  #pairs = 0;
  #isBargaining = false;
  /** Automatically learnt cards whose notices are open or waiting. */
  readonly #learnt: Card[] = [];

  constructor(private readonly game: Game) {}

  /**
   * `judge`: true for a new choice, false to open one that was waiting. `isAL`: ignores the levels of cores. `type`: 0
   * level, 1 all cards are taken, 2 event.
   */
  showUIChooseDlg(judge = true, isAL = false, core?: number, type?: number, exceptCore?: number): void {
    if (this.#isOver) return;
    if (GameConfig.instance.OpenAutoChooseSkill) {
      this.#takeOne(isAL, core);
      return;
    }
    if (judge && this.#isChoosing) {
      this.#waiting.push(() => this.showUIChooseDlg(false, isAL, core, type, exceptCore));
      return;
    }
    this.#isChoosing = true;
    this.game.pause.gamePause();
    this.openChooseCount += 1;
    const callFunc = (): void => this.#closed();
    const data = { isAL, baseCoreId: core, type, openCount: this.openChooseCount, disSkillId: exceptCore, callFunc };
    openDialog('UI_ChooseDlg', data, callFunc);
  }

  /** Learns the cards that the player has chosen. */
  recordStrengthen(cards: readonly Card[]): void {
    this.game.gameMgr.skills.learning.take(cards);
  }

  /** The card that the automatic choice takes. */
  getRandSkill(cards: readonly Card[]): Card | undefined {
    return autoPick(this.game.gameMgr.skills, cards);
  }

  /** A choice of two cards out of four. `judge`: see `showUIChooseDlg`. */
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
    openDialog('UI_ChooseDlg2', { callFunc }, callFunc);
  }

  /** Opens the choices at the start of the battle. */
  openChoices(): void {
    this.intoLevelOpenChoose();
    const count = this.game.mode.choices();
    if (!count) return;
    this.isPreparing = true;
    this.game.scheduleOnce(() => {
      this.isPreparing = false;
      for (let i = 0; i < count; i++) this.showUIChooseDlg2();
    }, BEGIN);
  }

  /** Opens the choices that the hero's equipment adds. */
  intoLevelOpenChoose(): void {
    const { mode, gameMgr } = this.game;
    const { IntoLevelChooseCount } = gameMgr.skills.stats.PlayerAttr;
    if (!IntoLevelChooseCount || !mode.hasEquipmentChoices) return;
    this.game.scheduleOnce(() => {
      for (let i = 0; i < IntoLevelChooseCount; i++) this.showUIChooseDlg(true, false, undefined, undefined, HERO_CORE);
    }, BEGIN);
  }

  btn_showChooseUIEvent(type = 2): void {
    fm.GameCtrl.eventAddCnt += 1;
    this.showUIChooseDlg(true, false, undefined, type);
  }

  btn_showChooseUIBoss(): void {
    this.showUIChooseDlg(true, false, undefined, 1);
  }

  /** Opens the angel's wheel, which gives cards. The dialog ends the pause. */
  openWheelDlg(range: readonly number[], weight: readonly number[]): void {
    const { pause, gameMgr } = this.game;
    if (this.#isOver) return;
    pause.gamePause();
    openDialog('UI_WheelDlg', { gameMgr, range: range.length ? range : ANY_GIFT, weight }, () => pause.gameResume());
  }

  /** `type`: an `E_DemoType`. `callFunc` has to end the pause. */
  openTryPlayDlg(id: number, type: number, callFunc: () => void): void {
    if (this.#isOver) return;
    this.game.pause.gamePause();
    openDialog('UI_TryPlayDlg', { id, type, callFunc }, callFunc);
  }

  /** Offers a bargain. Ignored while another one is open. */
  openDevilDlg(costType: number, costValue: number, getType: number, getValue: number, getCount: number): void {
    if (this.#isOver || this.#isBargaining) return;
    this.#isBargaining = true;
    this.game.pause.gamePause();
    const closeFunc = (): void => {
      this.#isBargaining = false;
      this.game.pause.gameResume();
    };
    openDialog('UI_DevilDlg', { costType, costValue, getType, getValue, getCount, closeFunc }, closeFunc);
  }

  get #isOver(): boolean {
    return GameConfig.instance.IsHeroDie || this.game.outcome.decided;
  }

  #closed(): void {
    const { pause, levels } = this.game;
    if (!this.game.isValid) return;
    pause.gameResume();
    this.#isChoosing = false;
    // Opens the next one. If automatic choice was switched on meanwhile, all others are made without a dialog.
    while (!this.#isChoosing && this.#waiting.length) this.#waiting.shift()?.();
    if (this.#isChoosing) return;
    this.#celebrate();
    levels.hideBarMax();
  }

  /** Automatic choice: learns one card without a dialog to choose from and without a pause. */
  #takeOne(isAL: boolean, core?: number): void {
    const card = this.getRandSkill(this.game.gameMgr.skills.draws.randSkillByWeight(isAL, core));
    if (!card) {
      log('自动学习技能 失败');
      return;
    }
    takeCards([card]);
    this.#celebrate();
    this.game.levels.hideBarMax();
    this.#learnt.push(card);
    if (this.#learnt.length === 1) this.#showLearnt();
  }

  /** Opens one notice at a time, because several would cover each other. */
  #showLearnt(): void {
    const [data] = this.#learnt;
    if (!data || this.#isOver) return;
    const closeFunc = (): void => {
      this.#learnt.shift();
      this.game.scheduleOnce(() => this.#showLearnt());
    };
    openDialog('UI_AutoSkillDlg', { data, closeFunc }, closeFunc);
  }

  #celebrate(): void {
    this.game.HeroObj?.playSpineEffect(E_EffectId.GetAward);
    this.game.gameMgr.effects.playSound(E_AudioKey.EVENT_UP);
  }
}
