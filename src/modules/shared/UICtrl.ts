import type { Events, Point } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg, fm, jump, LayerType, uiMgr } from '../../framework';
import type { View } from '../../framework/view/View';
import { GameStart } from './GameStart';
import { jumpMap } from './jumps';

declare module '../../framework' {
  interface Facade {
    uiCtrl: UICtrl;
  }
}

/** Events of `UICtrl`. */
export enum E_UICtrl {
  SwitchHomePage = '1',
  ShowMsgTxt = '2',
  OpenGemInfoDlg = '3',
  CloseGemInfoDlg = '4',
  ShowLoading = '5',
  ShowEffect = '6',
  CloseChooseDlg = '7',
  MenuChange = '8',
  CloseLevelResultDlg = '9',
  GachaAnimEnd2 = '10',
  EnterActLimitPage = '11',
  FlyItemAnim = '12',
  UIGetItemCompRestart = '13',
  UIWaitInLine = '14',
  ClosePetPage = '15',
  CloseTalentView2 = '16',
  GachaAnimEnd3 = '17',
}

/** Payloads of the events. */
export type UIEvents = Events<
  E_UICtrl,
  {
    [E_UICtrl.SwitchHomePage]: [page?: number];
    [E_UICtrl.ShowMsgTxt]: [text: string];
    [E_UICtrl.ShowLoading]: [level: number];
    [E_UICtrl.ShowEffect]: [effect: { type: number; global: Point }];
    [E_UICtrl.MenuChange]: [page: number];
    [E_UICtrl.FlyItemAnim]: [itemId: number, count: number];
  }
>;

/** The screen that opens again after a battle. */
export enum E_ReturnUIType {
  None,
  BossTrial,
  Endless,
  Dragon,
  Talent,
  Pet,
  CampBoss,
  Pvp,
}

/** Functions for all screens: short messages, the loading mask, jumps between screens. */
@bindCtrl()
export class UICtrl extends BaseCtrl<UIEvents> {
  static override CLS_NAME = 'uiCtrl';

  loadCnt = 0;
  /** Number of running loads by name. */
  readonly loadingMap = new Map<string, number>();
  /** Views that close when the player jumps from them to another screen. */
  jumpOpenView: View[] = [];
  /** Whether the stage gift may still be offered in this login. */
  canOpenMissionGiftDlg = true;
  needLoadFont = true;
  /** True if the home page shall open the first-recharge offer when it opens next. */
  tryOpenFirstRecharge = false;
  returnUI = E_ReturnUIType.None;

  /** Shows a short message to the player. */
  showMsgTxt(text: string): void {
    this.emit(E_UICtrl.ShowMsgTxt, text);
  }

  showEffect(type: number, global: { x: number; y: number }): void {
    this.emit(E_UICtrl.ShowEffect, { type, global });
  }

  /** Shows the loading mask until `loadEnd` was called as often with the same key. */
  loading(key: string): void {
    this.loadingMap.set(key, (this.loadingMap.get(key) ?? 0) + 1);
    this.checkLoading();
  }

  loadEnd(key: string): void {
    const count = this.loadingMap.get(key);
    if (count) this.loadingMap.set(key, count - 1);
    else this.loadingMap.delete(key);
    this.checkLoading();
  }

  loadInc(): void {
    this.loadCnt += 1;
    this.checkLoading();
  }

  /** Loads that began before a new login may end after it, so the count is kept at 0 or above. */
  loadDec(): void {
    this.loadCnt = Math.max(0, this.loadCnt - 1);
    this.checkLoading();
  }

  get loadingLevel(): number {
    return this.loadCnt + ([...this.loadingMap.values()].some((count) => count > 0) ? 1 : 0);
  }

  checkLoading(): void {
    this.emit(E_UICtrl.ShowLoading, this.loadingLevel);
  }

  addJumpOpenView(view: View): void {
    this.jumpOpenView.push(view);
  }

  removeJumpOpenView(view: View): void {
    const index = this.jumpOpenView.indexOf(view);
    if (index >= 0) this.jumpOpenView.splice(index, 1);
  }

  closeJumpOpenView(): void {
    for (const view of [...this.jumpOpenView]) view.close();
  }

  /** Opens the screen of an `E_JumpType`. Returns false if the screen is not available. `done` runs when the screen is open. */
  jumpTo(jumpId: number, done: () => void = () => {}): boolean {
    const row = Cfg.get('Jump', jumpId, true);
    const { paid, openId, open } = jumpMap.get(jumpId) ?? {};
    if (row?.OpenId && !fm.SystemCtrl.isFunctionUnlock(row.OpenId)) {
      this.showMsgTxt('功能未开启');
      return false;
    }
    if (paid && !fm.rechargeCtrl.payOpen) return false;
    if (row?.IsBase) this.emit(E_UICtrl.SwitchHomePage);
    if (openId && !fm.SystemCtrl.isFunctionUnlock(openId)) {
      this.showMsgTxt('当前功能未解锁');
      return false;
    }
    const arrive = this.#uncover(done);
    if (open) return open(arrive) !== false;
    jump(jumpId, arrive);
    return true;
  }

  /**
   * If the target is a page of the main menu, closes the screens that would cover it. If the target is a screen that was
   * open already, closes its old instance. Runs when the target is open.
   */
  #uncover(done: () => void): () => void {
    const page = () => uiMgr.getTray(LayerType.base)?.views[0];
    const screens = () => uiMgr.getTray(LayerType.full)?.views ?? [];
    const before = page();
    const above = [...screens()];
    return () => {
      const target = screens().find((view) => !above.includes(view))?.constructor;
      for (const view of above) if (page() !== before || view.constructor === target) view.close();
      done();
    };
  }

  /** Stops a running battle, whose result would cover the notice that the session has ended. */
  stopBattle(): void {
    fm.GameCtrl.GameMgr?.game.pause.gamePause();
  }

  /** The server has ended the session: returns to the login page. */
  accountFrozen(): void {
    GameStart.ReLogin();
  }

  override onDispose(): void {
    this.loadCnt = 0;
    this.loadingMap.clear();
    this.jumpOpenView = [];
    this.tryOpenFirstRecharge = false;
  }
}
