import type { ItemBase } from '../../auto/messages';
import type { Extensible } from '../../framework';
import { showItem } from '../../modules/Common/showItem';
import type { UIRewardFirstItem } from '../../modules/Common/view/UIRewardFirstItem';
import type { KitList } from '../../uikit';
import { asVerdict, type Verdict } from './resultBase';

interface FloorResult {
  Reward: ItemBase[];
  IsFirst: number;
}

interface Content extends Verdict {
  list_item: KitList;
}

/** Turns a component into the result of a floor of the talent or the pet challenge: victory or defeat, and rewards. */
export function asFloorResult<Base extends Extensible<Content>>(Base: Base, resultOf: () => FloorResult | undefined) {
  return class extends asVerdict(Base) {
    override dataChanged(): void {
      super.dataChanged();
      this.list_item.numItems = resultOf()?.Reward.length ?? 0;
    }

    render_list_item(index: number, cell: UIRewardFirstItem): void {
      const result = resultOf();
      showItem(cell, result?.Reward[index], { isFirst: result?.IsFirst === 1 });
    }
  };
}
