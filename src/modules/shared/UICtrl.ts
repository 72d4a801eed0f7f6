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

/** What they carry. */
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

/** The screen to open again after a battle. */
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

/** What all screens share: short messages, the loading mask, ways from screen to screen. */
@bindCtrl()
export class UICtrl extends BaseCtrl<UIEvents> {
  static override CLS_NAME = 'uiCtrl';

  loadCnt = 0;
  /** What loads by name, and how often. */
  readonly loadingMap = new Map<string, number>();
  /** Views that close when the player goes elsewhere through one of their ways. */
  jumpOpenView: View[] = [];
  /** The stage's gift dialog may still come once in this login. */
  canOpenMissionGiftDlg = true;
  needLoadFont = true;
  /** The home page opens the first-recharge offer when it comes up next. */
  tryOpenFirstRecharge = false;
  returnUI = E_ReturnUIType.None;

  /** A short message for the player. */
  showMsgTxt(text: string): void {
    this.emit(E_UICtrl.ShowMsgTxt, text);
  }

  showEffect(type: number, global: { x: number; y: number }): void {
    this.emit(E_UICtrl.ShowEffect, { type, global });
  }

  /** The loading mask stays until `loadEnd` has been called as often for that name. */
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

  /** What began before a relogin may end after it: the count never falls below 0. */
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

  /** Opens the screen of an `E_JumpType`; false when the way is closed. `done` runs when the screen stands. */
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
   * A page of the home screen would stand unseen below the screens from which the player comes: they go when it is there.
   * So does the screen itself, if he was there already.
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

  /** The server has ended the session: back to the login page. */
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
