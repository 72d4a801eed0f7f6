import { E_OpenId } from '../../../content/vocabulary';
import { UI_BattleSettingDlg } from '../../auto/GameDlgs/UI_BattleSettingDlg';
import { bindUI, fm, LayerType } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { flipSwitch, type Switch } from '../data/switches';
import type { UItoggleBtn } from './UItoggleBtn';

declare module '../../framework' {
  interface Screens {
    UI_BattleSettingDlg: UIBattleSettingDlg;
  }
}

/** Switches for this and later battles. */
@bindUI()
export class UIBattleSettingDlg extends UI_BattleSettingDlg {
  /** `changed`: called after each change. */
  declare uiData: { changed: () => void };
  declare btn_word: UItoggleBtn;
  declare btn_hp: UItoggleBtn;
  declare btn_heroSkill: UItoggleBtn;
  declare btn_bossSpeed: UItoggleBtn;
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.refreshUI();
  }

  refreshUI(): void {
    const { OpenJumpLab, OpenShowHpBar, OpenAutoHeroSkill, OpenChangeBossTimeScale } = GameConfig.instance;
    this.btn_heroSkill.visible = fm.SystemCtrl.isFunctionUnlock(E_OpenId.ChangeHero);
    this.btn_word.setUIData({ state: OpenJumpLab ? 1 : 0 });
    this.btn_hp.setUIData({ state: OpenShowHpBar ? 1 : 0 });
    this.btn_heroSkill.setUIData({ state: OpenAutoHeroSkill ? 1 : 0 });
    this.btn_bossSpeed.setUIData({ state: OpenChangeBossTimeScale ? 1 : 0 });
  }

  tap_btn_word(): void {
    this.#flip('OpenJumpLab');
  }

  tap_btn_hp(): void {
    this.#flip('OpenShowHpBar');
  }

  tap_btn_heroSkill(): void {
    this.#flip('OpenAutoHeroSkill');
  }

  /** Also applies to a boss who is near already. */
  tap_btn_bossSpeed(): void {
    this.#flip('OpenChangeBossTimeScale');
    const { clock, layers } = fm.GameCtrl.GameMgr.game;
    if (!GameConfig.instance.OpenChangeBossTimeScale) clock.resetBossAreaTimeScale();
    else if (layers.nodeUIObj._isShowBossWarn) clock.setBossAreaTimeScale();
  }

  #flip(name: Switch): void {
    flipSwitch(name);
    this.refreshUI();
    this.uiData.changed();
  }
}
