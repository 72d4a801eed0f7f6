import { UI_InfoDlg } from '../../../auto/System/UI_InfoDlg';
import { bindUI, Cfg, fm } from '../../../framework';
import { asLines } from '../asLines';
import { E_Info, E_SystemCtrl } from '../E_System';

declare module '../../../framework' {
  interface Screens {
    UI_InfoDlg: UIInfoDlg;
  }
}

const RULES = '玩法说明';

/** Title and loader of each text. */
const texts: { readonly [type: string]: { title: string; load: () => void } } = {
  [E_Info.Privacy]: { title: E_Info.Privacy, load: () => fm.SystemCtrl.loadPrivate() },
  [E_Info.User]: { title: E_Info.User, load: () => fm.SystemCtrl.loadUser() },
  [E_Info.ChildProtect]: { title: E_Info.ChildProtect, load: () => fm.SystemCtrl.loadChild() },
  [E_Info.BossRule]: { title: RULES, load: () => fm.SystemCtrl.loadBossRule() },
  [E_Info.EndlessRule]: { title: RULES, load: () => fm.SystemCtrl.loadEndlessRule() },
  [E_Info.SevenDayRule]: { title: RULES, load: () => fm.SystemCtrl.loadSevenDayRule() },
  [E_Info.LuckyWheelRule]: { title: RULES, load: () => fm.SystemCtrl.loadLuckyWheelRule() },
  [E_Info.LoongRule]: { title: RULES, load: () => fm.SystemCtrl.loadDragonRule() },
};

/** Shows an agreement, the rules of a mode, or an entry of the help. */
@bindUI()
export class UIInfoDlg extends asLines(UI_InfoDlg) {
  /** `helpId`: id of a `HelpGuide` row. */
  declare uiData: { type?: E_Info; helpId?: number };

  override onCreate(): void {
    super.onCreate();
    this.ctrl_empty.selectedIndex = 1;
    this.onEmitter(fm.SystemCtrl, E_SystemCtrl.InfoShow, this.showText);
  }

  override dataChanged(): void {
    const { type = '', helpId = 0 } = this.uiData;
    const text = texts[type];
    const help = text ? undefined : Cfg.get('HelpGuide', helpId);
    this.com_frame.title.text = text?.title ?? help?.Title ?? '';
    if (text) text.load();
    else this.showText(help?.Desc ?? '');
  }
}
