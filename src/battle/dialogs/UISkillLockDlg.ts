import { UI_SkillLockDlg } from '../../auto/GameDlgs/UI_SkillLockDlg';
import { bindUI, Cfg, fm, LayerType } from '../../framework';
import type { Card } from '../contracts';
import { CountDown } from './CountDown';
import type { UIChooseItem } from './UIChooseItem';

declare module '../../framework' {
  interface Screens {
    UI_SkillLockDlg: UISkillLockDlg;
  }
}

const SECONDS = 5;

/** Tells that a big skill can be learnt from now on. The dialog pauses the battle itself. */
@bindUI()
export class UISkillLockDlg extends UI_SkillLockDlg {
  declare uiData: { id: number };
  override trayName = LayerType.tips;
  skillLockData: Card | undefined;
  readonly #countDown = new CountDown(this);

  override dataChanged(): void {
    fm.GameCtrl.GameMgr.game.pause.gamePause();
    this.skillLockData = Cfg.get('CoreSkill', this.uiData.id);
    this.txt_tip.setVar('v1', this.skillLockData?.Name ?? '');
    this.list_skill.numItems = this.skillLockData ? 1 : 0;
    this.timeDown();
  }

  render_list_skill(_index: number, cell: UIChooseItem): void {
    cell.setUIData({ data: this.skillLockData, select: 0 });
    cell.playAnim();
  }

  timeDown(): void {
    this.#countDown.start(() => this.tap_btn_close1(), SECONDS);
  }

  tap_btn_close1(): void {
    this.close();
    fm.GameCtrl.GameMgr.game.pause.gameResume();
  }

  /** Only the button closes the dialog. */
  tap_btn_mask(): void {}
}
