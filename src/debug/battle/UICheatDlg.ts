import type { UI_BtnSmall } from '../../auto/Common/UI_BtnSmall';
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

type Flag = { [K in keyof GameConfig]: GameConfig[K] extends boolean ? K : never }[keyof GameConfig];

interface Switch {
  name: string;
  /** Child of the panel. Switches without one stand in the list below. */
  button?: SwitchButton;
  /** On or off, or a number. Without it a tap is an action. */
  state?: (game: Game, desk: BattleDesk) => boolean | number | undefined;
  tap: (desk: BattleDesk) => void;
}

type SwitchButton = { [K in keyof UI_CheatDlg]: UI_CheatDlg[K] extends KitButton ? K : never }[keyof UI_CheatDlg];

const { instance: config } = GameConfig;

/** A switch for a field of `GameConfig`. */
const flag = (name: string, field: Flag, button?: SwitchButton): Switch => ({
  name,
  ...(button && { button }),
  state: () => config[field],
  tap: () => {
    config[field] = !config[field];
  },
});

/**
 * All switches of the panel. To add one, add a line at the end: `flag(text, field of GameConfig)`, or the text with a
 * function for its state and one for the tap. An action has no state. The button appears by itself.
 */
const switches: readonly Switch[] = [
  flag('怪物无敌', 'OpenMonsInvincible', 'btn_invincibleMon'),
  {
    name: '英雄无敌',
    button: 'btn_invincible',
    state: ({ HeroObj }) => HeroObj?.life.debugInvincibel,
    tap: ({ game: { HeroObj } }) => {
      if (HeroObj) HeroObj.life.debugInvincibel = !HeroObj.life.debugInvincibel;
    },
  },
  { name: '游戏倍数', button: 'btn_mult', state: () => config.TimeScale, tap: ({ game }) => game.clock.onSpeed() },
  { name: '碰撞', button: 'btn_collsion', state: () => config.OpenenabledDebugDraw, tap: (desk) => desk.btn_enableDebugDraw() },
  flag('血量', 'OpenShowMonsHp', 'btn_hp'),
  flag('移速', 'OpenMoveSpeedShow', 'btn_speed'),
  flag('自由移动', 'OpenHeroBossAreaFreeMove', 'btn_move'),
  flag('怪物挤压', 'OpenPetAgent', 'btn_squeeze'),
  flag('自动拾取', 'OpenExpMode', 'btn_exp'),
  flag('自动', 'OpenAutoHeroMove', 'btn_autoPlay'),
  flag('升级', 'OpenAutoChooseSkill', 'btn_autoUp'),
  flag('首领倍数', 'OpenChangeBossTimeScale', 'btn_bossTimeScale'),
  flag('松手释放', 'OpenHeroTouchend'),
  flag('怪物移动', 'OpenNodeMove'),
  flag('技能拖尾', 'OpenTailShow'),
  flag('射程限制', 'OpenBulletFlyDisappear'),
  flag('碰撞秒杀', 'OpenTouchHeroDie'),
  flag('血条残影', 'OpenShowHpBarWhite'),
  { name: '屏内怪物', tap: (desk) => desk.btn_mons() },
  { name: '数字墙', tap: (desk) => desk.monsters.addWall() },
  { name: '射程', state: (_, { range }) => range.shown || false, tap: ({ range }) => range.next() },
  { name: '冲击', tap: (desk) => desk.startImpact() },
  { name: '减技能', tap: ({ game }) => void game.gameMgr.skills.records.MySkillArr.pop() },
  { name: '加随从', tap: ({ game }) => game.retinues.createRetinue() },
  { name: '减随从', tap: ({ game }) => game.retinues.delRetinue() },
  { name: '加宠物', tap: ({ game }) => game.retinues.addPet(true) },
  { name: '减宠物', tap: ({ game }) => game.retinues.delPet() },
  { name: '清理内存', tap: ({ game }) => game.gameMgr.clearMemory() },
  {
    name: '节点',
    state: ({ gameMgr }) => gameMgr.performanceOptimizer.getPerformanceData().nodeCount || false,
    tap: ({ game }) => game.gameMgr.performanceOptimizer.startPerformanceMonitoring(game.node),
  },
];

const placed = switches.filter(({ button }) => button);
const more = switches.filter(({ button }) => !button);

/** The cheat panel over a running battle. Folded, it is a single button. */
@bindUI()
export class UICheatDlg extends UI_CheatDlg {
  declare uiData: { game: Game };
  override trayName = LayerType.dlg;
  #desk!: BattleDesk;

  override onCreate(): void {
    // Beside the buttons the finger steers the hero.
    this.through = true;
    for (const entry of placed) if (entry.button) this[entry.button].onClick(() => this.#tap(entry));
    // The battle and its own buttons change some of the switches, too.
    this.schedule(() => this.init_btnStat(), 0.2);
  }

  override dataChanged(): void {
    this.#desk = new BattleDesk(this.uiData.game);
    this.ctrl_panel.selectedIndex = fm.debugCtrl.panelState;
    this.list_more.numItems = more.length;
    this.init_btnStat();
  }

  /** Shows the state of all switches. */
  init_btnStat(): void {
    for (const entry of placed) if (entry.button) this[entry.button].title = this.#label(entry);
    for (const [i, cell] of this.list_more.children.entries()) this.render_list_more(i, cell as UI_BtnSmall);
    this.uiData.game.layers.nodeUIObj.showSwitches();
  }

  render_list_more(index: number, cell: UI_BtnSmall): void {
    const entry = more[index];
    if (!entry) return;
    cell.setSize(this.btn_hp.width, this.btn_hp.height);
    cell.ctrl_color.selectedIndex = entry.state ? this.btn_hp.ctrl_color.selectedIndex : 0;
    cell.title = this.#label(entry);
  }

  click_list_more(cell: KitButton): void {
    const entry = more[this.list_more.getItemIndex(cell)];
    if (entry) this.#tap(entry);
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

  #label({ name, state }: Switch): string {
    if (!state) return name;
    const now = state(this.uiData.game, this.#desk);
    return `${name}|${typeof now === 'number' ? now : now ? '开' : '关'}`;
  }

  #tap(entry: Switch): void {
    entry.tap(this.#desk);
    this.init_btnStat();
  }
}
