import { WHOLE } from '../../../content/units';
import { fm, soundMgr, uiMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

/** The battle stands while anybody wants it to. Nobody else writes `IsPause`. */
export class Pause {
  #holders = 0;
  #isLeft = false;

  constructor(protected readonly game: Game) {}

  gamePause(): void {
    this.#hold(this.#holders + 1);
  }

  gameResume(): void {
    this.#hold(Math.max(0, this.#holders - 1));
  }

  onBtnPause(): void {
    const { gameMgr, Teammales, progress, outcome } = this.game;
    // He is past it.
    if (outcome.decided) return;
    soundMgr.playEffect(E_AudioKey.CLICK);
    this.gamePause();
    const stage = this.game.getStageCfg();
    if (stage && !this.game.snake.isOn) {
      const Progress = Math.floor(WHOLE * progress.value);
      fm.GameCtrl.requests.CS_BattleCheckReward({ StageId: stage.Id, ChapterType: 1, Progress, MaxProgress: WHOLE });
    }
    const harmTypeTeammales = Teammales?.skills.harm.getHarmType();
    void this.#unlessShown(uiMgr.show('UI_PauseDlg', { harmType: gameMgr.skills.harm.getHarmType(), harmTypeTeammales }));
  }

  /** The learnt cards and the monsters of the level. */
  btn_openBattleInfo(): void {
    if (this.game.outcome.decided) return;
    soundMgr.playEffect(E_AudioKey.CLICK);
    this.gamePause();
    const monsInfo = this.game.mode.preview();
    const skillInfo = this.game.gameMgr.skills.harm.getLearnSkillInfo();
    void this.#unlessShown(uiMgr.show('UI_BattleInfoDlg', { skillInfo, monsInfo, callFunc: () => this.gameResume() }));
  }

  /** The battle goes on when the dialog for which it stands cannot be had. */
  async #unlessShown(shown: Promise<boolean>): Promise<void> {
    if (!(await shown) && this.game.isValid) this.gameResume();
  }

  /** A newcomer has no button. */
  isFreshBtnPause(): void {
    this.game.layers.nodeUIObj.btnPause.active = fm.userCtrl.isNew !== 1;
  }

  /** The battle is left: every pause ends, and dialogs that close later do not hold the next one. */
  reset(): void {
    this.#hold(0);
    this.#isLeft = true;
  }

  #hold(holders: number): void {
    if (this.#isLeft) return;
    this.#holders = holders;
    GameConfig.instance.IsPause = holders > 0;
  }
}
