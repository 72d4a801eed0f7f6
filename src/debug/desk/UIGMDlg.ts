import { E_ItemType } from '../../../content/enums';
import { UI_GMDlg } from '../../auto/Test/UI_GMDlg';
import type { ItemRow, MonsterRow } from '../../auto/tables';
import { GameData } from '../../battle/data/GameData';
import { Global } from '../../boot/Global';
import { bindUI, Cfg, fm, LayerType, show } from '../../framework';
import { E_RechargeCtrl } from '../../modules/Recharge/E_Recharge';
import { T_GameMode } from '../../modules/shared/E_Game';
import { GameStart } from '../../modules/shared/GameStart';
import { frameRate } from './frameRate';
import { modes } from './modes';
import { countIn, numberIn } from './numberIn';

declare module '../../framework' {
  interface Screens {
    UI_GMDlg: UIGMDlg;
  }
}

/** Most items in the list. The others are chosen by id. */
const LISTED = 400;
/** Page with the bosses of the boss trial. The other page has all bosses, each in a battle alone. */
const TRIAL = 1;

const kinds: readonly (readonly [string, E_ItemType])[] = [
  ['货币', E_ItemType.Currency],
  ['消耗品', E_ItemType.GeneralItem],
  ['全宠物', E_ItemType.PetFragment],
  ['全装备', E_ItemType.Equipment],
  ['全宝石', E_ItemType.Rune],
  ['全英雄', E_ItemType.HeroFragment],
  ['全Umbrix影', E_ItemType.UmbrixCore],
];

const state = (on: boolean): string => (on ? '开' : '关');

/** The testers' control desk. Starts any battle, grants any item, has switches, and opens the other tools. */
@bindUI()
export class UIGMDlg extends UI_GMDlg {
  override trayName = LayerType.dlg;
  itemData: ItemRow[] = [];
  bossList: MonsterRow[] = [];
  idx = 0;

  override onCreate(): void {
    this.PopUp();
    // Loads the battle values from the tables, which happens only once. Otherwise the first battle would do it and undo changes made here.
    fm.GameCtrl.level.initMapData();
    this.itemData = Cfg.allArr('Item').toSorted((a, b) => a.Id - b.Id);
    this.bossList = Cfg.allArr('Monster').filter(({ GMTest }) => GMTest === 1);
    this.input_itemId.onChanged(() => this.onIdChange());
    this.input_itemCount.text = this.input_itemsCount.text = '1';
    this.input_stage.text = String(fm.debugCtrl.gmStage);
    this.box_title.items = this.itemData.slice(0, LISTED).map(({ Name }) => Name);
    this.box_title.onChanged(({ selectedIndex }) => this.#showItem(selectedIndex));
    this.box_mode.items = modes.map(({ name }) => name);
    this.box_items.items = kinds.map(([name]) => name);
    this.box_bossId.items = this.bossList.map(({ Name }) => Name);
    this.box_bossId.selectedIndex = fm.debugCtrl.bossIdx;
    this.box_bossId.onChanged(() => this.#showBoss());
    this.ctrl_boss.selectedIndex = fm.debugCtrl.bossType;
    this.#showItem(0);
    this.#showBoss();
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.PayOpen, this.initSwitch);
    this.initSwitch();
    if (fm.debugCtrl.isCdnDebug || fm.debugCtrl.isWxRelease) this.hideBtn();
  }

  /** Hides what only testers may see, in builds that others get, too. */
  hideBtn(): void {
    for (const part of [this.g1, this.g2, this.g3, this.btn_server]) part.visible = false;
  }

  initSwitch(): void {
    const { config } = Global;
    this.btn_local.title = `本地数据：${state(Boolean(config.USE_DEBUG_CLIENT_CONF))}`;
    this.btn_rush.title = `冲刺：${state(GameData.I.isRush)}`;
    this.btn_switch.title = `支付：${state(fm.rechargeCtrl.payOpen)}`;
    this.btn_guide.title = `新手引导：${state(!config.HIDE_GUIDE)}`;
    this.btn_panel.title = `作弊面板：${state(fm.debugCtrl.canCheat)}`;
    this.btn_profile.title = `FPS: ${state(frameRate.isShown)}`;
  }

  // ---- battles ----

  tap_btn_play(): void {
    const { debugCtrl } = fm;
    debugCtrl.gmStage = numberIn(this.input_stage) || 0;
    if (debugCtrl.enterMission2(debugCtrl.gmStage)) this.close();
    else fm.uiCtrl.showMsgTxt('没有这个关卡');
  }

  tap_btn_bossType(): void {
    const { debugCtrl } = fm;
    // A typed id is kept while the other page is open.
    if (this.ctrl_boss.selectedIndex !== TRIAL) GameData.I.testBossId = numberIn(this.input_bossId) || 0;
    debugCtrl.bossType = (debugCtrl.bossType + 1) % this.ctrl_boss.pageCount;
    this.ctrl_boss.selectedIndex = debugCtrl.bossType;
    this.#showBoss(GameData.I.testBossId);
  }

  tap_btn_enterBoss(): void {
    const boss = numberIn(this.input_bossId);
    if (this.#fight(boss)) this.close();
    else fm.uiCtrl.showMsgTxt('错误ID');
  }

  /** Starts the battle against a boss. False if there is no such boss. */
  #fight(boss: number): boolean {
    const { bossCtrl, debugCtrl } = fm;
    if (this.ctrl_boss.selectedIndex === TRIAL) {
      if (!Cfg.allArr('BossTrialMonster').some(({ Avatar }) => Avatar === boss)) return false;
      bossCtrl.bossId = boss;
      bossCtrl.updateStageDifficult(countIn(this.input_bossStage), countIn(this.input_diff));
      GameStart.FightStart(T_GameMode.Boss);
      return true;
    }
    if (!this.bossList.some(({ Id }) => Id === boss)) return false;
    GameData.I.testBossId = boss;
    return debugCtrl.enterMission2(1, T_GameMode.Test_1);
  }

  /** Starts the chosen mode at the player's own progress. If the server first wants a ticket, the desk stays open. */
  tap_btn_enterMode(): void {
    let isStarted = false;
    modes[this.box_mode.selectedIndex]?.start((mode) => {
      // After a reconnect the page is requested again, which must not start a second battle.
      if (!isStarted) GameStart.FightStart(mode, () => this.close());
      isStarted = true;
    });
  }

  /** `typed`: id shown instead of the chosen test boss, unless it is 0. */
  #showBoss(typed = 0): void {
    const { selectedIndex } = this.box_bossId;
    fm.debugCtrl.bossIdx = Math.max(0, selectedIndex);
    const { bossId, curStage, curDifficult } = fm.bossCtrl;
    const isTrial = this.ctrl_boss.selectedIndex === TRIAL;
    this.input_bossId.text = String(isTrial ? bossId : typed || (this.bossList[selectedIndex]?.Id ?? ''));
    this.input_bossStage.text = String(curStage);
    this.input_diff.text = String(curDifficult);
  }

  // ---- items ----

  tap_btn_pre(): void {
    this.onChangeItem(-1);
  }

  tap_btn_next(): void {
    this.onChangeItem(1);
  }

  onChangeItem(dir: number): void {
    const { length } = this.itemData;
    this.#showItem((this.idx + dir + length) % length);
  }

  #showItem(index: number): void {
    this.idx = index;
    const item = this.itemData[index];
    this.txt_item.text = this.box_title.title = item?.Name ?? '';
    this.input_itemId.text = String(item?.Id ?? '');
  }

  onIdChange(): void {
    const id = numberIn(this.input_itemId);
    this.txt_item.text = this.box_title.title = this.itemData.find(({ Id }) => Id === id)?.Name ?? '错误ID';
  }

  tap_btn_addItem(): void {
    const id = numberIn(this.input_itemId);
    if (Cfg.get('Item', id, true)) fm.itemCtrl.addItem(id, countIn(this.input_itemCount));
    else fm.uiCtrl.showMsgTxt('错误ID');
  }

  tap_btn_addItems(): void {
    const type = kinds[this.box_items.selectedIndex]?.[1];
    const count = countIn(this.input_itemsCount);
    fm.itemCtrl.addItems(this.itemData.filter(({ Type }) => Type === type).map(({ Id }) => [Id, count]));
  }

  // ---- switches ----

  tap_btn_rush(): void {
    GameData.I.isRush = !GameData.I.isRush;
    this.initSwitch();
  }

  tap_btn_local(): void {
    Global.config.USE_DEBUG_CLIENT_CONF = !Global.config.USE_DEBUG_CLIENT_CONF;
    this.initSwitch();
  }

  /** The title changes when the server has switched. */
  tap_btn_switch(): void {
    fm.debugCtrl.CS_Test_ChangeSwitch();
  }

  tap_btn_guide(): void {
    Global.config.HIDE_GUIDE = !Global.config.HIDE_GUIDE;
    if (Global.config.HIDE_GUIDE) fm.guideCtrl._guideId = -1;
    this.initSwitch();
  }

  /** Also turns off the panel that the code "kq7" has turned on. */
  tap_btn_panel(): void {
    fm.debugCtrl.showPanel = !fm.debugCtrl.canCheat;
    fm.GameCtrl.config.OpenCheat = false;
    this.initSwitch();
  }

  tap_btn_profile(): void {
    frameRate.isShown = !frameRate.isShown;
    this.initSwitch();
  }

  // ---- other tools ----

  tap_btn_time(): void {
    show('UI_ChangeTimeDlg');
  }

  tap_btn_effect(): void {
    show('UI_EffectDlg');
  }

  tap_btn_battlefield(): void {
    fm.debugCtrl.showBattleDlg('game', undefined, undefined, true);
  }

  tap_btn_danmaku(): void {
    fm.debugCtrl.showDanmaku();
  }

  tap_btn_path(): void {
    show('UI_CreatePathDlg');
  }

  tap_btn_group(): void {
    show('UI_GroupEditDlg');
  }

  tap_btn_attr(): void {
    show('UI_StageEditDlg');
  }

  tap_btn_collision(): void {
    show('UI_CollisionTestDlg');
  }

  tap_btn_spine(): void {
    show('UI_SpineDlg');
  }

  tap_btn_server(): void {
    show('UI_GMServerDlg');
  }

  tap_btn_homing(): void {
    show('UI_CreatePathDlg2');
  }

  /** Opens the second battle mode (`src/game2`). */
  tap_btn_pvp(): void {
    void fm.debugCtrl.fetch(async () => (await import('../../game2/enterGame2')).enterGame2());
  }
}
