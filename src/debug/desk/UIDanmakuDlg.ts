import { UI_DanmakuDlg } from '../../auto/Test/UI_DanmakuDlg';
import type { DanmakuRow } from '../../auto/tables';
import { bindUI, Cfg, fm, LayerType } from '../../framework';
import { ParamSheet } from './ParamSheet';
import { Picker } from './Picker';
import { copySource } from './source';

declare module '../../framework' {
  interface Screens {
    UI_DanmakuDlg: UIDanmakuDlg;
  }
}

/** Editor for bullet patterns. While the test is on, all monsters shoot this pattern instead of their own. */
@bindUI()
export class UIDanmakuDlg extends UI_DanmakuDlg {
  override trayName = LayerType.dlg;
  /** Copies of the table rows, so that the tables stay as they are. */
  danmakuList: DanmakuRow[] = [];
  danmakuCfg: DanmakuRow | undefined;
  #sheet!: ParamSheet<DanmakuRow>;
  #picker!: Picker;

  override onCreate(): void {
    this.PopUp();
    this.#sheet = new ParamSheet(this.list_conf);
    this.danmakuList = structuredClone(Cfg.allArr('Danmaku'));
    this.#picker = new Picker(this.box_title, this.btn_pre, this.btn_next, (index) => this.#show(this.danmakuList[index]));
    this.#picker.offer(this.danmakuList.map(({ Id }) => String(Id)));
    this.#showSaved();
    this.#showState();
  }

  tap_btn_save(): void {
    if (!this.#sheet.save()) return;
    fm.debugCtrl.danmakuMap = this.danmakuCfg;
    fm.uiCtrl.showMsgTxt('已保存');
  }

  tap_btn_source(): void {
    if (this.#sheet.save()) copySource(this.danmakuCfg);
  }

  /** Discards the changes since the last save. */
  tap_btn_default(): void {
    if (!this.#showSaved()) this.#picker.step(0);
  }

  tap_btn_test(): void {
    fm.debugCtrl.useDebugDanmaku = !fm.debugCtrl.useDebugDanmaku;
    this.#showState();
  }

  /** Resumes the battle below, if there is one. */
  tap_btn_close1(): void {
    const game = fm.GameCtrl.GameMgr?.game;
    if (game?.isValid) game.pause.gameResume();
    this.close();
  }

  #showSaved(): boolean {
    const { danmakuMap } = fm.debugCtrl;
    if (!danmakuMap) return false;
    this.#show(danmakuMap);
    this.box_title.title = '预设';
    return true;
  }

  #show(row: DanmakuRow | undefined): void {
    this.danmakuCfg = row;
    this.#sheet.show(row, Object.keys(row ?? {}) as (keyof DanmakuRow)[]);
  }

  #showState(): void {
    this.btn_test.title = `测试：${fm.debugCtrl.useDebugDanmaku ? '开' : '关'}`;
  }
}
