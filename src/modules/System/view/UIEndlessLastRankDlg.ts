import type { ItemBase } from '../../../auto/messages';
import { UI_EndlessLastRankDlg } from '../../../auto/System/UI_EndlessLastRankDlg';
import { bindUI, LayerType, soundMgr } from '../../../framework';
import type { UIRewardItem } from '../../Common/view/UIRewardItem';
import { E_AudioKey } from '../../shared/E_Common';
import { RemoteUtil } from '../../shared/RemoteUtil';

declare module '../../../framework' {
  interface Screens {
    UI_EndlessLastRankDlg: UIEndlessLastRankDlg;
  }
}

/** The player's tier at the end of the last season, and the rewards. */
@bindUI()
export class UIEndlessLastRankDlg extends UI_EndlessLastRankDlg {
  declare uiData: { rank: number; reward?: ItemBase[] };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.list_reward.onClickGap(() => this.close());
  }

  override dataChanged(): void {
    const { rank, reward = [] } = this.uiData;
    this.ani_show.play();
    this.list_reward.numItems = reward.length;
    this.txt_level.text = String(rank);
    this.icon_func.url = RemoteUtil.getPackUrl('Rank', `tier-${Math.max(1, rank)}`);
    soundMgr.playEffect(E_AudioKey.ACCOUNT_UP);
  }

  render_list_reward(index: number, cell: UIRewardItem): void {
    const { ItemId, ItemCount } = this.uiData.reward?.[index] ?? {};
    cell.setUIData({ itemId: ItemId, itemNum: ItemCount });
  }
}
