import { E_Switch } from '../../content/vocabulary';
import type { SCReward } from '../auto/messages';
import type { DanmakuRow } from '../auto/tables';
import type { HarmEntry } from '../battle/contracts';
import type { Game } from '../battle/scene/Game';
import { Global } from '../boot/Global';
import { BaseCtrl, bindCtrl, Cfg, fm, type Opening, type ScreenName, show } from '../framework';
import { T_GameMode } from '../modules/shared/E_Game';
import { EventManager } from '../modules/shared/EventManager';
import { GameStart } from '../modules/shared/GameStart';
import { Msg_Protocol, Server } from '../network';
import { ChannelName, E_DebugCtrl } from './E_Debug';

declare module '../framework' {
  interface Facade {
    debugCtrl: DebugCtrl;
  }
}

/** Channels that only testers use. */
const forTesters: string[] = [ChannelName.qx_lan, ChannelName.qx_lan_debug, ChannelName.qx_android_debug];
/** The first hero that a new player does not own. */
const HERO = 301;
const ON = 1;
const OFF = 2;

/** Knows the build and opens the testers' tools, which are loaded on first use. */
@bindCtrl()
export class DebugCtrl extends BaseCtrl {
  static override CLS_NAME = 'debugCtrl';

  readonly channelName: string = Global.channel.channel_name;

  /** True if battles show the cheat panel. */
  showPanel = forTesters.includes(this.channelName) && Boolean(Global.config.USE_DEBUG_FIGHTING_CHEAT);
  /** Page of the cheat panel. */
  panelState = 1;
  /** Last choices at the control desk. */
  gmStage = 1;
  bossType = 0;
  bossIdx = 0;
  /** True while monsters shoot the pattern under test instead of their own. */
  useDebugDanmaku = false;
  danmakuMap: DanmakuRow | undefined;

  get isCdnDebug(): boolean {
    return this.channelName === ChannelName.qx_cdn_debug;
  }

  get isWxRelease(): boolean {
    return this.channelName === ChannelName.qx_wx_release;
  }

  get isAndroidRelease(): boolean {
    return this.channelName === ChannelName.qx_android_release;
  }

  get isAndroidDebug(): boolean {
    return this.channelName === ChannelName.qx_android_debug;
  }

  get isAndroid(): boolean {
    return this.isAndroidDebug || this.isAndroidRelease;
  }

  /** True if cheats are switched on for battles. */
  get canCheat(): boolean {
    return this.showPanel || fm.GameCtrl.config.OpenCheat;
  }

  // ---- the tools ----

  /** Opens the testers' control desk. */
  showGM(): void {
    void this.open('UI_GMDlg');
  }

  showDanmaku(): void {
    void this.open('UI_DanmakuDlg');
  }

  /**
   * Opens the editor for battle values, with the damage of the hero's skills in `gameTime` seconds. `isGM`: opened from
   * the control desk.
   */
  showBattleDlg(type: string, obj?: ReadonlyMap<number, HarmEntry>, gameTime?: number, isGM = false): void {
    void this.open('UI_BattleDlg', { type, obj, gameTime, isGM });
  }

  showGameDebug(isOpen = true): void {
    EventManager.I.emit(E_DebugCtrl.GameDebug, isOpen);
  }

  /** Called when a battle begins. */
  enterBattle(game: Game): void {
    if (this.canCheat) void this.open('UI_CheatDlg', { game });
  }

  /** Loads the tools and shows one of them. */
  async open<V extends ScreenName>(view: V, ...args: Opening<V>): Promise<void> {
    if (await this.tools()) show(view, ...args);
  }

  /** Loads the tools; false if that fails. */
  tools(): Promise<boolean> {
    return this.fetch(() => import('./desk/tools'));
  }

  /** Loads something on demand. After a failure the tester gets a message, and the result is false. */
  async fetch(load: () => Promise<unknown>): Promise<boolean> {
    try {
      await load();
      return true;
    } catch (error) {
      console.error('the tools have not come:', error);
      fm.uiCtrl.showMsgTxt('测试工具加载失败，请刷新页面');
      return false;
    }
  }

  /** Continues the game without a server. Returns the open id of the only account. */
  async playAlone(): Promise<string> {
    const { playAlone } = await import('./mock/playAlone');
    return playAlone();
  }

  // ---- battles ----

  enterMission(stage: number): void {
    fm.StageCtrl.curStage = stage;
    GameStart.FightStart();
  }

  /** Starts the stage of a `Stage` row; false if there is no such row. */
  enterMission2(id: number, gameMode = T_GameMode.Normal): boolean {
    const stage = Cfg.get('Stage', id)?.Stage;
    if (!stage) return false;
    fm.StageCtrl.curStage = stage;
    GameStart.FightStart(gameMode);
    return true;
  }

  // ---- what the server does for testers ----

  /** `Offset`: seconds by which the server's clock is moved ahead. */
  CS_Test_RepairOffset(Offset: number): void {
    Server.request(Msg_Protocol.Test_RepairOffset, { Offset }, () => this.SC_Test_RepairOffset());
  }

  SC_Test_RepairOffset(): void {
    fm.SystemCtrl.CS_Test_getTime();
    this.emit(E_DebugCtrl.RepairOffset);
  }

  /** Switches payment on or off. */
  CS_Test_ChangeSwitch(): void {
    const SwitchStatus = fm.rechargeCtrl.payOpen ? OFF : ON;
    Server.request(Msg_Protocol.Test_ChangeSwitch, { SwitchType: fm.userCtrl.isApple ? E_Switch.PayApple : E_Switch.Pay, SwitchStatus });
  }

  /** Requests `Offset` random gems. */
  CS_Test_GetRune(Offset: number): void {
    Server.request(Msg_Protocol.Test_GetRune, { Offset }, (answer) => this.SC_Test_GetRune(answer));
  }

  /** Without a server there are no gems, and nothing to show. */
  SC_Test_GetRune({ RewardList }: SCReward): void {
    if (RewardList.length) show('UI_GetItemDlg', { itemBases: RewardList.toSorted((a, b) => a.ItemId - b.ItemId) });
  }

  CS_Test_ClearRank(): void {
    order(Msg_Protocol.Test_ClearRank);
  }

  CS_Test_BuildActivity(): void {
    order(Msg_Protocol.Test_BuildActivity);
  }

  CS_Test_EndlessRankOver(): void {
    order(Msg_Protocol.Test_EndlessRankOver);
  }

  CS_Test_EndlessRankRefresh(): void {
    order(Msg_Protocol.Test_EndlessRankRefresh);
  }

  CS_Test_BossTrailRankOver(): void {
    order(Msg_Protocol.Test_BossTrailRankOver);
  }

  CS_Test_RefreshConfig(): void {
    order(Msg_Protocol.Test_RefreshConfig);
  }

  CS_Test_CreateNewRole(): void {
    Server.request(Msg_Protocol.Test_CreateNewRole, { HeroId: HERO }, told);
  }

  /** Resets the character. The client's data is outdated then, so it logs in again. */
  CS_Test_ClearNewRole(): void {
    Server.request(Msg_Protocol.Test_ClearNewRole, null, () => GameStart.ReLogin());
  }
}

const told = (): void => fm.uiCtrl.showMsgTxt('已完成');

/** Sends a request without a body. Nothing else shows its effect, so a message tells when it is done. */
const order = (entry: (typeof Msg_Protocol)[keyof typeof Msg_Protocol]): void => Server.request(entry, null, told);
