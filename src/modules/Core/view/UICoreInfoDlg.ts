import { E_JumpType } from '../../../../content/enums';
import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_CoreInfoDlg } from '../../../auto/Pet/UI_CoreInfoDlg';
import { bindUI, Cfg, fm, LayerType, type Row, show, UI } from '../../../framework';
import { showFigure } from '../../Common/showFigure';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_MenuType } from '../../shared/E_Common';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { setting } from '../../shared/settings';
import { E_UICtrl } from '../../shared/UICtrl';
import { type CoreValue, coreValues } from '../coreValues';
import { E_CoreCtrl } from '../E_Core';
import type { UICoreUnlockItem } from './UICoreUnlockItem';
import type { UICoreValueItem } from './UICoreValueItem';

declare module '../../../framework' {
  interface Screens {
    UI_CoreInfoDlg: UICoreInfoDlg;
  }
}

/** A core's values now and at its next level, the entries that its levels unlock, and the price of the next level. */
@bindUI()
export class UICoreInfoDlg extends UI_CoreInfoDlg {
  declare uiData: { coreId: number };
  override trayName = LayerType.dlg;
  #level = 0;
  /** The level shown before. Entries unlocked since then are animated. */
  #lastLevel: number | undefined;
  #entries: readonly number[] = [];
  #values: CoreValue[] = [];

  override onCreate(): void {
    const { guideCtrl, coreCtrl, uiCtrl } = fm;
    if (!guideCtrl.hasGuide) this.PopUp();
    this.onEmitter(coreCtrl, E_CoreCtrl.CoreUpgrade, this.refresh);
    this.onEmitter(coreCtrl, E_CoreCtrl.CoreInfo, this.refresh);
    uiCtrl.addJumpOpenView(this);
  }

  override onDispose(): void {
    fm.uiCtrl.removeJumpOpenView(this);
  }

  override dataChanged(): void {
    this.#lastLevel = undefined;
    this.refresh();
  }

  refresh(): void {
    const { coreId } = this.uiData;
    const info = fm.coreCtrl.getCoreInfo(coreId);
    const cfg = Cfg.get('CoreBase', coreId);
    if (!info || !cfg) return;
    const { Level, Consume, CritDmgInc } = info;
    this.#level = Level;
    this.ctrl_quality.selectedIndex = cfg.Quality;
    showFigure(this.spine, cfg.Spine, 'idle2');
    this.img_skill.url = RemoteUtil.getCoreBaseIcon(coreId);
    UI.setVars(this.lbl_name, { n: cfg.Name, v: Level });
    UI.setVar1(this.lbl_desc, cfg.Desc);
    this.#showValues(cfg);
    this.ctrl_core.selectedIndex = 1;
    this.petCoreCom.setUIData({ cfg });
    this.list_cost.setUIData({ needs: Consume });
    UI.setVar1(this.lbl_add, CritDmgInc / 100);
    this.#entries = cfg.CoreEntryId;
    this.list_unlock.numItems = this.#entries.length;
    this.ctrl_has.selectedIndex = Level > 0 ? 1 : 0;
    this.ctrl_max.selectedIndex = Cfg.get('CoreLevel', Level + 1, true) ? 0 : 1;
    this.#lastLevel = Level;
  }

  #showValues(cfg: Row<'CoreBase'>): void {
    const { CoreBulletLevel: now, CoreBulletLevelNext: next } = fm.coreCtrl.coreDetail.get(cfg.Id) ?? {};
    if (!now) return;
    const highest = setting(E_GlobalConfigKey.CoreMaxLevel);
    this.#values = coreValues(cfg, now, next && next.Level <= highest ? next : now);
    this.list_value.numItems = this.#values.length;
  }

  render_list_value(index: number, row: UICoreValueItem): void {
    const { name, now, next } = this.#values[index] as CoreValue;
    row.setUIData({ type: index, name, val: now, valAdd: next - now });
  }

  render_list_unlock(index: number, row: UICoreUnlockItem): void {
    row.setUIData({ skillId: this.#entries[index] ?? 0, level: this.#level, lastLevel: this.#lastLevel });
  }

  tap_btn_upgrade(): void {
    const { coreCtrl } = fm;
    const { coreId } = this.uiData;
    ItemUtil.checkItemListEnough(coreCtrl.getCoreInfo(coreId)?.Consume ?? [], () => coreCtrl.CS_CoreUpgrade(coreId));
  }

  tap_btn_get(): void {
    const { uiCtrl } = fm;
    if (!uiCtrl.jumpTo(E_JumpType.Draw2)) return;
    show('UI_MainPage');
    uiCtrl.emit(E_UICtrl.ClosePetPage);
    uiCtrl.emit(E_UICtrl.MenuChange, E_MenuType.Fight);
    this.close();
  }
}
