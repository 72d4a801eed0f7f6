import { UI_CheatDlg } from '../../auto/Test/UI_CheatDlg';
import { GameConfig } from '../../battle/data/GameConfig';
import type { Game } from '../../battle/scene/Game';
import { bindUI, fm, LayerType } from '../../framework';
import type { KitButton } from '../../uikit';
import { BattleDesk } from './BattleDesk';

declare module '../../framework' {
  interface Screens {
    UI_CheatDlg: UICheatDlg;
  }
}

type Switch = { [K in keyof GameConfig]: GameConfig[K] extends boolean ? K : never }[keyof GameConfig];

/** The cheat panel over a running battle. Folded, it is a single button. */
@bindUI()
export class UICheatDlg extends UI_CheatDlg {
  declare uiData: { game: Game };
  override trayName = LayerType.dlg;
  #desk!: BattleDesk;

  override dataChanged(): void {
    this.#desk = new BattleDesk(this.uiData.game);
    this.ctrl_panel.selectedIndex = fm.debugCtrl.panelState;
    this.init_btnStat();
  }

  init_btnStat(): void {
    const { instance } = GameConfig;
    const labels: [KitButton, string, boolean | number | undefined][] = [
      [this.btn_invincibleMon, '怪物无敌', instance.OpenMonsInvincible],
      [this.btn_invincible, '英雄无敌', this.#hero?.debugInvincibel],
      [this.btn_mult, '游戏倍数', instance.TimeScale],
      [this.btn_collsion, '碰撞', instance.OpenenabledDebugDraw],
      [this.btn_hp, '血量', instance.OpenShowMonsHp],
      [this.btn_speed, '移速', instance.OpenMoveSpeedShow],
      [this.btn_move, '自由移动', instance.OpenHeroBossAreaFreeMove],
      [this.btn_squeeze, '怪物挤压', instance.OpenPetAgent],
      [this.btn_exp, '自动拾取', instance.OpenExpMode],
      [this.btn_autoPlay, '自动', instance.OpenAutoHeroMove],
      [this.btn_autoUp, '升级', instance.OpenAutoChooseSkill],
      [this.btn_bossTimeScale, '首领倍数', instance.OpenChangeBossTimeScale],
    ];
    for (const [button, name, state] of labels) button.title = `${name}|${typeof state === 'number' ? state : state ? '开' : '关'}`;
  }

  tap_btn_panel(): void {
    fm.debugCtrl.panelState = this.ctrl_panel.selectedIndex = this.ctrl_panel.selectedIndex ? 0 : 1;
  }

  // ---- actions ----

  tap_btn_skill(): void {
    this.#desk.btn_skill();
  }

  tap_btn_skillAll(): void {
    this.#desk.btn_skillAL();
  }

  tap_btn_pause(): void {
    this.#desk.onBtnPause2();
  }

  tap_btn_pass(): void {
    this.#desk.openWin();
  }

  tap_btn_rush(): void {
    this.#desk.btn_heroSprint();
  }

  tap_btn_battlefield(): void {
    this.#desk.btn_showBattlefield('game');
  }

  tap_btn_pet(): void {
    this.#desk.btn_showBattlefield('skill');
  }

  tap_btn_effect(): void {
    this.#desk.btn_showBattlefield('effect');
  }

  tap_btn_danmaku(): void {
    this.#desk.btn_showDanmaku();
  }

  tap_btn_draw(): void {
    this.#desk.btn_drawLine();
  }

  tap_btn_attr(): void {
    this.#desk.btn_showPlayerInfo();
  }

  tap_btn_wheel(): void {
    this.#desk.btn_wheel();
  }

  tap_btn_addHp(): void {
    this.#desk.btn_addHp();
  }

  tap_btn_addMonster(): void {
    this.#desk.btn_addMonster();
  }

  tap_btn_monstersDie(): void {
    this.#desk.btn_monstersDie();
  }

  tap_btn_chest(): void {
    const { summons, HeroNodeMapPos } = this.uiData.game.gameMgr;
    summons.createChest(HeroNodeMapPos);
  }

  // ---- switches ----

  tap_btn_mult(): void {
    this.uiData.game.clock.onSpeed();
    this.init_btnStat();
  }

  tap_btn_collsion(): void {
    this.#desk.btn_enableDebugDraw();
    this.init_btnStat();
  }

  tap_btn_speed(): void {
    this.#desk.btn_showSpeed();
    this.init_btnStat();
  }

  tap_btn_hp(): void {
    this.#flip('OpenShowMonsHp');
  }

  tap_btn_move(): void {
    this.#flip('OpenHeroBossAreaFreeMove');
  }

  tap_btn_squeeze(): void {
    this.#flip('OpenPetAgent');
  }

  tap_btn_exp(): void {
    this.#flip('OpenExpMode');
  }

  tap_btn_autoPlay(): void {
    this.#flip('OpenAutoHeroMove');
  }

  tap_btn_autoUp(): void {
    this.#flip('OpenAutoChooseSkill');
  }

  tap_btn_invincibleMon(): void {
    this.#flip('OpenMonsInvincible');
  }

  tap_btn_bossTimeScale(): void {
    this.#flip('OpenChangeBossTimeScale');
  }

  tap_btn_invincible(): void {
    const hero = this.#hero;
    if (hero) hero.debugInvincibel = !hero.debugInvincibel;
    this.init_btnStat();
  }

  get #hero() {
    return this.uiData.game.HeroObj?.life;
  }

  #flip(name: Switch): void {
    GameConfig.instance[name] = !GameConfig.instance[name];
    this.init_btnStat();
  }
}
