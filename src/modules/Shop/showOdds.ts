import type { E_RandomExplainType } from '../../../content/enums';
import { Cfg, type Extensible, LayerType, type View } from '../../framework';
import type { Controller, KitList } from '../../uikit';
import type { UIShopRandomExplainItem } from './view/UIShopRandomExplainItem';

/** Lists the possible rewards of a box or draw with their odds. */
export function showOdds(list: KitList, type: E_RandomExplainType | undefined): void {
  const rows = Cfg.allArr('ShopExplain').filter(({ Type }) => Type === type);
  list.itemRenderer = (index, cell) => {
    const row = rows[index];
    if (row) (cell as UIShopRandomExplainItem).setUIData({ Quality: row.Quality, desc: row.Desc, percent: row.Percent });
  };
  list.numItems = rows.length;
  list.scroller?.moveTo(0, 0);
}

interface OddsPages extends View {
  ctrl_page: Controller;
  list_explain: KitList;
}

/** Makes a component a dialog with the odds of one box or draw on each page. */
export function asOdds<Base extends Extensible<OddsPages>>(Base: Base, types: readonly E_RandomExplainType[]) {
  return class extends Base {
    declare uiData: { tab?: number };
    override trayName = LayerType.dlg;

    override onCreate(): void {
      this.PopUp();
    }

    override dataChanged(): void {
      this.ctrl_page.selectedIndex = this.uiData.tab ?? 0;
      this.change_ctrl_page();
    }

    change_ctrl_page(): void {
      showOdds(this.list_explain, types[this.ctrl_page.selectedIndex]);
    }
  };
}
