import { UI_PvpResultDlg } from '../../auto/GameDlgs/UI_PvpResultDlg';
import { bindUI, fm, LayerType, UI } from '../../framework';
import { heroFigure } from '../../modules/shared/figureOf';
import { GameStart } from '../../modules/shared/GameStart';

declare module '../../framework' {
  interface Screens {
    UI_PvpResultDlg: UIPvpResultDlg;
  }
}

/** Result of a fight in the arena: both heroes, and the player's new score and rank. */
@bindUI()
export class UIPvpResultDlg extends UI_PvpResultDlg {
  declare uiData: { isWin: boolean };
  override trayName = LayerType.dlg;
  override isSudden = true;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { isWin } = this.uiData;
    const { opponent, pvpScore, pvpRank, scoreBefore = pvpScore } = fm.GameCtrl;
    const gain = pvpScore - scoreBefore;
    const [cheers, lies] = ['idle_cheering', 'dizzy'];
    this.light.setUIData({ isWin });
    this.ctrl_win.selectedIndex = isWin ? 1 : 0;
    this.hero.setUIData({ key: heroFigure(fm.heroCtrl.useHeroId), anim: isWin ? cheers : lies });
    this.foe.setUIData({ key: heroFigure(opponent?.WearHero), anim: isWin ? lies : cheers });
    UI.setVar1(this.lbl_hero, fm.userCtrl.UserName);
    UI.setVar1(this.lbl_foe, opponent?.Name ?? '');
    UI.setVars(this.lbl_score, { v: pvpScore, v1: gain < 0 ? gain : `+${gain}` });
    UI.setVar1(this.lbl_rank, pvpRank);
  }

  tap_btn_cancel(): void {
    GameStart.FightEnd();
  }

  /** The dialog stays open, since the battle behind it is over. */
  tap_btn_mask(): void {}
}
