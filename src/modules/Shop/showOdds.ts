import type { E_RandomExplainType } from '../../../content/enums';
import { Cfg } from '../../framework';
import type { KitList } from '../../uikit';
import type { UIShopRandomExplainItem } from './view/UIShopRandomExplainItem';

/** Lists what a box or draw can bring, and how likely each thing is. */
export function showOdds(list: KitList, type: E_RandomExplainType | undefined): void {
  const rows = Cfg.allArr('ShopExplain').filter(({ Type }) => Type === type);
  list.itemRenderer = (index, cell) => {
    const row = rows[index];
    if (row) (cell as UIShopRandomExplainItem).setUIData({ Quality: row.Quality, desc: row.Desc, percent: row.Percent });
  };
  list.numItems = rows.length;
}
