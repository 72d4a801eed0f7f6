import { WHOLE } from '../../../../content/units';
import { UI_Odds } from '../../../auto/Common/UI_Odds';
import type { UI_OddsItem } from '../../../auto/Common/UI_OddsItem';
import { bindUI, Cfg } from '../../../framework';
import type { KitObject } from '../../../uikit';
import { LabelUtil } from '../../shared/LabelUtil';

/** Smallest width of a quality's bar. */
const LEAST = 5;

/** The odds of a box or a draw by quality, the best first. The widths of the bars show the shares. */
@bindUI()
export class UIOdds extends UI_Odds {
  /** `type`: the list of odds in `ShopExplain`. `columns`: qualities per line. */
  declare uiData: { type: number; columns?: number };
  #odds: [quality: number, share: number][] = [];

  override dataChanged(): void {
    const { type, columns = 2 } = this.uiData;
    const sums = new Map<number, number>();
    for (const { Type, Quality, Percent } of Cfg.allArr('ShopExplain'))
      if (Type === type) sums.set(Quality, (sums.get(Quality) ?? 0) + Percent);
    this.#odds = [...sums].sort(([a], [b]) => b - a);

    const bars: KitObject[] = [this.bar_1, this.bar_2, this.bar_3, this.bar_4, this.bar_5, this.bar_6, this.bar_7];
    for (const bar of bars) bar.visible = false;
    const whole = this.width - 24;
    const widths = this.#odds.map(([, share]) => Math.max(LEAST, (whole * share) / WHOLE));
    // Bars widened to `LEAST` would exceed the whole width, so all are scaled.
    const fit = whole / widths.reduce((sum, width) => sum + width, 0);
    let x = 12;
    this.#odds.forEach(([quality], i) => {
      const bar = bars[quality - 1];
      const width = (widths[i] ?? 0) * fit;
      if (bar) Object.assign(bar, { x, width, visible: true });
      x += width;
    });

    this.list_odds.perLine = columns;
    this.list_odds.numItems = this.#odds.length;
  }

  render_list_odds(index: number, cell: UI_OddsItem): void {
    const [quality = 1, share = 0] = this.#odds[index] ?? [];
    cell.width = this.list_odds.width / (this.uiData.columns ?? 2);
    LabelUtil.setQualityLabel2(cell.lbl_odds, `${LabelUtil.getQualityName(quality)} ${share / 100}%`, quality);
  }
}
