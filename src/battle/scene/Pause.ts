import { WHOLE } from '../../../content/units';
import { fm, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import { openDialog } from '../dialogs/openDialog';
import type { Game } from './Game';

/** The battle is paused as long as at least one caller asks for it. Only this class sets `IsPause`. */
export class Pause {
  #holders = 0;
  #isLeft = false;

  constructor(private readonly game: Game) {}

  gamePause(): void {
    this.#hold(this.#holders + 1);
  }

  gameResume(): void {
    this.#hold(Math.max(0, this.#holders - 1));
  }

  onBtnPause(): void {
    const { gameMgr, Teammales, progress, outcome, waves } = this.game;
    // The last monster may just have disappeared: whoever leaves now keeps the victory.
    waves.IsPetChallengeOver();
    // The battle is over already.
    if (outcome.decided) return;
    soundMgr.playEffect(E_AudioKey.CLICK);
    this.gamePause();
    const stage = this.game.getStageCfg();
    if (stage && !this.game.snake.isOn) {
      const Progress = Math.floor(WHOLE * progress.value);
      fm.GameCtrl.requests.CS_BattleCheckReward({ StageId: stage.Id, ChapterType: 1, Progress, MaxProgress: WHOLE });
    }
    const harmTypeTeammales = Teammales?.skills.harm.getHarmType();
    openDialog('UI_PauseDlg', { harmType: gameMgr.skills.harm.getHarmType(), harmTypeTeammales }, () => this.gameResume());
  }

  /** Opens the dialog with the learnt cards and the monsters of the level. */
  btn_openBattleInfo(): void {
    if (this.game.outcome.decided) return;
    soundMgr.playEffect(E_AudioKey.CLICK);
    this.gamePause();
    const monsInfo = this.game.mode.preview();
    const skillInfo = this.game.gameMgr.skills.harm.getLearnSkillInfo();
    const callFunc = (): void => this.gameResume();
    openDialog('UI_BattleInfoDlg', { skillInfo, monsInfo, callFunc }, callFunc);
  }

  /** New players have no pause button. */
  isFreshBtnPause(): void {
    this.game.layers.nodeUIObj.btnPause.active = fm.userCtrl.isNew !== 1;
  }

  /** Called when the battle is left. Ends all pauses, and ignores dialogs that close later. */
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
