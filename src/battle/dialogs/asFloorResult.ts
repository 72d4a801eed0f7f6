import type { ItemBase } from '../../auto/messages';
import type { Extensible, View } from '../../framework';
import { showItem } from '../../modules/Common/showItem';
import type { UIRewardFirstItem } from '../../modules/Common/view/UIRewardFirstItem';
import type { Controller, KitList, Transition } from '../../uikit';
import { heroAfter, leaveForStrength } from './resultBase';

interface FloorResult {
  Reward: ItemBase[];
  IsFirst: number;
}

interface Content extends View {
  ctrl_win: Controller;
  light: { setUIData(data: { isWin: boolean }): void };
  spine: { setUIData(data: { key?: string; anim: string }): void };
  list_item: KitList;
  ani_win: Transition;
  ani_lose: Transition;
}

/** Turns a component into the result of a floor of the talent or the pet challenge: victory or defeat, and rewards. */
export function asFloorResult<Base extends Extensible<Content>>(Base: Base, resultOf: () => FloorResult | undefined) {
  return class extends Base {
    declare uiData: { isWin: boolean };

    override dataChanged(): void {
      const { isWin } = this.uiData;
      this.light.setUIData({ isWin });
      this.ctrl_win.selectedIndex = isWin ? 1 : 0;
      (isWin ? this.ani_win : this.ani_lose).play();
      this.spine.setUIData(heroAfter(isWin));
      this.list_item.numItems = resultOf()?.Reward.length ?? 0;
    }

    render_list_item(index: number, cell: UIRewardFirstItem): void {
      const result = resultOf();
      showItem(cell, result?.Reward[index], { isFirst: result?.IsFirst === 1 });
    }

    tap_btn_jump(): void {
      leaveForStrength();
    }
  };
}
