import type { ItemBase } from '../../../auto/messages';
import { UI_AccountUpDlg } from '../../../auto/System/UI_AccountUpDlg';
import { bindUI, LayerType, soundMgr } from '../../../framework';
import type { UIRewardItem } from '../../Common/view/UIRewardItem';
import { E_AudioKey } from '../../shared/E_Common';

declare module '../../../framework' {
  interface Screens {
    UI_AccountUpDlg: UIAccountUpDlg;
  }
}

/** Tells the player about a new level. */
@bindUI()
export class UIAccountUpDlg extends UI_AccountUpDlg {
  declare uiData: { level: number; reward?: ItemBase[] };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.list_reward.onClickGap(() => this.close());
  }

  override dataChanged(): void {
    const { level, reward = [] } = this.uiData;
    this.ani_show.play();
    this.list_reward.numItems = reward.length;
    this.txt_level.text = String(level);
    soundMgr.playEffect(E_AudioKey.ACCOUNT_UP);
  }

  render_list_reward(index: number, cell: UIRewardItem): void {
    const { ItemId, ItemCount } = this.uiData.reward?.[index] ?? {};
    cell.setUIData({ itemId: ItemId, itemNum: ItemCount });
  }
}
