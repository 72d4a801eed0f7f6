import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_UmbrixUpgradeDlg } from '../../../auto/Hero/UI_UmbrixUpgradeDlg';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import { E_ItemCtrl } from '../../Item/E_Item';
import { payStar } from '../../Item/payStar';
import { E_TipsEffect } from '../../System/E_System';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { setting } from '../../shared/settings';
import { E_UmbrixCtrl } from '../E_Umbrix';
import { R_HeroUmbrixRed } from '../heroReds';

declare module '../../../framework' {
  interface Screens {
    UI_UmbrixUpgradeDlg: UIUmbrixUpgradeDlg;
  }
}

/** Raises the star of a weapon. */
@bindUI()
export class UIUmbrixUpgradeDlg extends UI_UmbrixUpgradeDlg {
  declare uiData: { ConfId: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.umbrixCtrl, E_UmbrixCtrl.UmbrixInfo, this.onUpgrade);
    this.onEmitter(fm.umbrixCtrl, E_UmbrixCtrl.UmbrixList, this.dataChanged);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, this.dataChanged);
  }

  override dataChanged(): void {
    const info = fm.umbrixCtrl.getUmbrixInfo(this.uiData.ConfId);
    const row = Cfg.get('UmbrixCore', this.uiData.ConfId);
    if (!info || !row) return;
    const { Star, Consume, ReplaceItem } = info;
    const star = Math.max(0, Star);
    const textOf = (at: number): string => Cfg.get('WeaponSkill', row.EntryList[at] ?? 0)?.Desc ?? '';
    this.red.visible = R_HeroUmbrixRed.canUpgrade(info);
    this.item_quality.setUIData({ quality: row.Quality });
    this.img_icon.url = RemoteUtil.getPackUrl('Common', row.Icon || String(row.Id));
    this.comp_star1.setUIData({ star: Star, of: info.ConfId });
    UI.setVar1(this.lbl_cur, textOf(star));
    const replacements = fm.itemCtrl.getItemNum(ReplaceItem);
    this.ctrl_replace.selectedIndex = replacements > 0 ? 1 : 0;
    const isMax = Star === setting(E_GlobalConfigKey.MaxUmbrixStar);
    this.ctrl_max.selectedIndex = isMax ? 1 : 0;
    const cost = Consume[star];
    if (isMax || !cost) return;
    this.comp_star2.setUIData({ star: Star + 1 });
    UI.setVar1(this.lbl_next, textOf(Star + 1));
    const need = cost.ItemCount;
    this.cost_1.setUIData({ itemId: cost.ItemId, need, hasNum: fm.itemCtrl.getItemNum(cost.ItemId), dark: 1 });
    this.cost_2.setUIData({ itemId: ReplaceItem, need, hasNum: replacements, dark: 1 });
  }

  tap_btn_confirm(): void {
    const info = fm.umbrixCtrl.getUmbrixInfo(this.uiData.ConfId);
    if (info) payStar(info, info.Consume[Math.max(0, info.Star)], (pay) => fm.umbrixCtrl.CS_UmbrixStarUp(info.ConfId, pay));
  }

  onUpgrade(): void {
    this.ignoreTaps([this.btn_confirm]);
    show('UI_TipsEffect', { type: E_TipsEffect.Star, global: this.item_quality.localToGlobal(this.item_quality.width / 2) });
    this.dataChanged();
  }
}
