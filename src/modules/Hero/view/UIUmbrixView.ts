import { UI_UmbrixView } from '../../../auto/Hero/UI_UmbrixView';
import type { SCUmbrixInfo } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import { showCost } from '../../Common/cost';
import { enterRows, fade } from '../../Common/enterRows';
import { showFigure } from '../../Common/showFigure';
import { E_ItemCtrl } from '../../Item/E_Item';
import { ItemUtil } from '../../Item/ItemUtil';
import { wearState } from '../../Item/wearState';
import { E_TipsEffect } from '../../System/E_System';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_UmbrixCtrl } from '../E_Umbrix';
import { R_HeroUmbrixRed } from '../heroReds';
import type { UIUmbrixItem } from './UIUmbrixItem';

declare module '../../../framework' {
  interface Screens {
    UI_UmbrixView: UIUmbrixView;
  }
}

/** Height of a weapon at scale 1, the largest scale, and the space that stays free for the name above. */
const HEIGHT = 225;
const LARGEST = 1.8;
const NAME = 150;

/** List of all weapons. The player views one, upgrades it or puts it on. */
@bindUI()
export class UIUmbrixView extends UI_UmbrixView {
  override trayName = LayerType.full;
  list: SCUmbrixInfo[] = [];
  sidx = 0;
  inited = false;

  override onCreate(): void {
    const { umbrixCtrl, itemCtrl } = fm;
    this.onEmitter(umbrixCtrl, E_UmbrixCtrl.UmbrixList, this.refreshUI);
    this.onEmitter(umbrixCtrl, E_UmbrixCtrl.UmbrixInfo, () => {
      // The list still has the weapon's record from before.
      if (this.selected && this.selected.Star < 0) this.#celebrate(E_TipsEffect.Active);
      this.#changed();
    });
    this.onEmitter(umbrixCtrl, E_UmbrixCtrl.UmbrixWear, this.onWear);
    this.onEmitter(itemCtrl, E_ItemCtrl.BagRefresh, this.refreshUI);
    this.tray.visible = false;
    if (umbrixCtrl.umbrixMap.size) this.refreshUI();
    umbrixCtrl.CS_UmbrixPage();
  }

  override fit(): void {
    this.spine.setScale(Math.min(LARGEST, (this.spine.y - NAME) / HEIGHT));
  }

  get selected(): SCUmbrixInfo | undefined {
    return this.list[this.sidx];
  }

  refreshUI(): void {
    this.list = [...fm.umbrixCtrl.umbrixMap.values()].sort((a, b) => a.ConfId - b.ConfId);
    UI.setVar1(this.lbl_add, fm.umbrixCtrl.totalImpactDmg / 100);
    if (this.list.length) this.refreshUmbrix();
  }

  refreshUmbrix(): void {
    if (!this.inited)
      this.sidx = Math.max(
        0,
        this.list.findIndex(({ IsWear }) => IsWear),
      );
    this.inited = true;
    enterRows(this.list_umbrix, this.list.length, undefined, fade());
    const weapon = this.selected;
    if (weapon) this.#describe(weapon);
    this.list_umbrix.scrollToItem(this.sidx, true);
  }

  #describe(weapon: SCUmbrixInfo): void {
    const { ConfId, Star, Consume } = weapon;
    const row = Cfg.get('UmbrixCore', ConfId);
    if (!row) return;
    this.tray.visible = true;
    this.red.visible = this.red2.visible = R_HeroUmbrixRed.canUpgrade(weapon);
    UI.setVar1(this.lbl_name, row.Name);
    this.list_star.setUIData({ star: Star, of: ConfId });
    showFigure(this.spine, row.Spine);
    const textOf = (id = 0): string => Cfg.get('WeaponSkill', id)?.Desc ?? '';
    UI.setVar1(this.lbl_desc, textOf(row.EntryList[Math.max(0, Star)]));
    this.ctrl_has_skill.selectedIndex = row.SkillEntry ? 1 : 0;
    if (row.SkillEntry) {
      UI.setVar1(this.lbl_skill_desc, textOf(row.SkillEntry));
      this.img_skill.url = RemoteUtil.getUmbrixSkillIcon(row.SkillEntry);
    }
    this.ctrl_state.selectedIndex = wearState(weapon);
    const [price] = Consume;
    if (Star < 0 && price) {
      const { cost_item: item_icon, ctrl_enough } = this;
      showCost({ item_icon, ctrl_enough }, { itemId: price.ItemId, need: price.ItemCount }, this.lbl_cost);
    }
  }

  render_list_umbrix(index: number, cell: UIUmbrixItem): void {
    const umbrixInfo = this.list[index];
    if (umbrixInfo) cell.setUIData({ umbrixInfo, selected: index === this.sidx });
  }

  click_list_umbrix(cell: UIUmbrixItem): void {
    this.sidx = this.list_umbrix.getItemIndex(cell);
    this.refreshUmbrix();
  }

  /** Activating a weapon costs as much as its first star. */
  tap_btn_active(): void {
    const weapon = this.selected;
    if (weapon) ItemUtil.checkItemListEnough(weapon.Consume.slice(0, 1), () => fm.umbrixCtrl.CS_UmbrixStarUp(weapon.ConfId));
  }

  tap_btn_load(): void {
    if (this.selected && !this.btn_load.grayed) fm.umbrixCtrl.CS_UmbrixWear(this.selected.ConfId, 1);
  }

  tap_btn_unload(): void {
    if (this.selected) fm.umbrixCtrl.CS_UmbrixWear(this.selected.ConfId, 0);
  }

  tap_btn_upgrade(): void {
    if (this.selected) show('UI_UmbrixUpgradeDlg', { ConfId: this.selected.ConfId });
  }

  onWear(): void {
    this.#celebrate(E_TipsEffect.Wear);
    this.#changed();
  }

  #changed(): void {
    this.ignoreTaps([this.btn_load, this.btn_unload, this.btn_upgrade]);
    this.refreshUI();
  }

  #celebrate(type: E_TipsEffect): void {
    show('UI_TipsEffect', { type, global: this.spine.localToGlobal() });
  }
}
