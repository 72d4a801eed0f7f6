import type { ShopExplainRow } from '../../auto/tables';
import { Cfg } from '../../framework';
import type { UIShopRandomExplainItem } from './view/UIShopRandomExplainItem';

/** What has a list of its chances. */
export enum E_RandomExplainType {
  None,
  NormalBox,
  AdvancedBox,
  Gacha,
  AdvancedGacha,
  Draw2,
  Gacha2,
  HeroGacha,
}

export const oddsOf = (type?: E_RandomExplainType): ShopExplainRow[] => Cfg.allArr('ShopExplain').filter(({ Type }) => Type === type);

export function showOdds(cell: UIShopRandomExplainItem, row: ShopExplainRow | undefined): void {
  if (row) cell.setUIData({ Quality: row.Quality, desc: row.Desc, percent: row.Percent });
}
