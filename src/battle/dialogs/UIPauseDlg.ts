import { UI_PauseDlg } from '../../auto/GameDlgs/UI_PauseDlg';
import { bindUI, fm, LayerType, show } from '../../framework';
import { EventManager, EventName } from '../../modules/shared/EventManager';
import type { HarmEntry } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { flipSwitch } from '../data/switches';
import type { UISkillHarmCom } from './UISkillHarmCom';

declare module '../../framework' {
  interface Screens {
    UI_PauseDlg: UIPauseDlg;
  }
}

/** Damage of the skills, switches, and the way out. The caller has paused the battle. */
@bindUI()
export class UIPauseDlg extends UI_PauseDlg {
  declare uiData: {
    /** Damage by core. */
    harmType: Map<number, HarmEntry>;
    harmTypeTeammales?: Map<number, HarmEntry>;
  };
  override trayName = LayerType.dlg;
  isTeammales = false;
  harmKeys: number[] = [];

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    this.isTeammales = false;
    this.#list();
    this.#showSwitches();
    this.txt_level.text = GameData.I.levelTitle;
    this.btn_harmChange.visible = fm.GameCtrl.mode.isForTwo;
  }

  get #harm(): Map<number, HarmEntry> {
    const { harmType, harmTypeTeammales } = this.uiData;
    return (this.isTeammales && harmTypeTeammales) || harmType;
  }

  #list(): void {
    this.harmKeys = [...this.#harm.keys()].sort((a, b) => a - b);
    this.list_harm.numItems = this.harmKeys.length;
    this.lbl_empty.visible = !this.harmKeys.length;
  }

  #showSwitches(): void {
    const { OpenJumpLab, OpenShowHpBar, OpenAutoHeroSkill } = GameConfig.instance;
    const switches = [
      { button: this.btn_jumpHarm, words: '伤害跳字', isOn: OpenJumpLab },
      { button: this.btn_showHpBar, words: '血条显示', isOn: OpenShowHpBar },
      { button: this.btn_autoBigSkill, words: '自动大招', isOn: OpenAutoHeroSkill },
    ];
    for (const { button, words, isOn } of switches) {
      button.title = `${words}：${isOn ? '开' : '关'}`;
      button.grayed = !isOn;
    }
  }

  /** Turns a switch on or off for the running battle: it is not stored. */
  #flip(name: 'OpenJumpLab' | 'OpenShowHpBar'): void {
    const config = GameConfig.instance;
    config[name] = !config[name];
    this.#showSwitches();
  }

  render_list_harm(index: number, row: UISkillHarmCom): void {
    const harm = this.#harm;
    const key = this.harmKeys[index] ?? 0;
    row.setUIData({ key, data: harm.get(key), maxHarm: Math.max(...[...harm.values()].map(({ allHarm }) => allHarm)) });
  }

  tap_btn_harmChange(): void {
    this.isTeammales = !this.isTeammales;
    this.#list();
    this.btn_harmChange.title = this.isTeammales ? '我的伤害' : '队友伤害';
  }

  tap_btn_jumpHarm(): void {
    this.#flip('OpenJumpLab');
  }

  tap_btn_showHpBar(): void {
    this.#flip('OpenShowHpBar');
  }

  tap_btn_autoBigSkill(): void {
    flipSwitch('OpenAutoHeroSkill');
    this.#showSwitches();
  }

  tap_btn_setting(): void {
    show('UI_BattleSettingDlg', { changed: () => this.#showSwitches() });
  }

  tap_btn_resume(): void {
    fm.GameCtrl.GameMgr.game.pause.gameResume();
    this.close();
  }

  tap_btn_back(): void {
    const quit = (): void => {
      this.close();
      EventManager.I.emit(EventName.OPEN_FAIL, 1);
    };
    if (fm.GameCtrl.GameMgr.game.snake.isOn) show('UI_ConfirmDlg', { txt: '逃跑将无法获得当前进度奖励，是否确定逃跑？', okCb: quit });
    else quit();
  }

  /** Only the buttons close the dialog. */
  tap_btn_mask(): void {}
}
