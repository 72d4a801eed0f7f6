import { UI_StageBoxDetailDlg } from '../../../auto/Main/UI_StageBoxDetailDlg';
import type { ItemBase } from '../../../auto/messages';
import { clamp } from '../../../engine';
import { bindUI, LayerType } from '../../../framework';
import { showItem } from '../../Common/showItem';
import type { UIRewardItem } from '../../Common/view/UIRewardItem';

declare module '../../../framework' {
  interface Screens {
    UI_StageBoxDetailDlg: UIStageBoxDetailDlg;
  }
}

/** Least distance of the grid from the sides of the screen. */
const MARGIN = 48;

/** Shows the content of a chest in a bubble above it. */
@bindUI()
export class UIStageBoxDetailDlg extends UI_StageBoxDetailDlg {
  /** `x`, `y`: middle of the chest's upper edge. */
  declare uiData: { x: number; y: number; state: number; reward: readonly ItemBase[] };
  override trayName = LayerType.dlg;
  override isBubble = true;
  /** Distance from the title to the upper edge of the grid. */
  titleOffset = 0;

  override onCreate(): void {
    const { list_reward: list, lbl_title } = this;
    this.titleOffset = list.y - list.height * list.scaleY - lbl_title.y;
  }

  override dataChanged(): void {
    const { list_reward: list, lbl_title } = this;
    const { x, y, reward } = this.uiData;
    this.pos_x.width = x;
    this.pos_y.height = y;
    const lines = reward.length > 2 ? 2 : 1;
    const columns = Math.ceil(reward.length / lines);
    list.setSize(148 * columns - 15, 138 * lines - 10);
    const half = list.width / 2 + MARGIN;
    list.x = clamp(list.x, half, this.width - half);
    list.numItems = reward.length;
    lbl_title.x = list.x - lbl_title.width / 2;
    lbl_title.y = list.y - list.height * list.scaleY - this.titleOffset;
  }

  render_list_reward(index: number, cell: UIRewardItem): void {
    showItem(cell, this.uiData.reward[index], { state: 0 });
  }
}
