import type { ItemBase } from '../../auto/messages';
import { type Extensible, LayerType, soundMgr, type View } from '../../framework';
import type { KitList, KitText, Transition } from '../../uikit';
import { showItem } from '../Common/showItem';
import type { UIRewardItem } from '../Common/view/UIRewardItem';
import { E_AudioKey } from '../shared/E_Common';

interface Announcement extends View {
  ani_show: Transition;
  txt_level: KitText;
  list_reward: KitList;
}

/** Turns a component into a dialog that announces a new level or tier with its rewards. */
export function asPromotion<Base extends Extensible<Announcement>>(Base: Base) {
  return class extends Base {
    declare uiData: { reward?: ItemBase[] };
    override trayName = LayerType.dlg;

    override onCreate(): void {
      this.darken();
      this.list_reward.onClickGap(() => this.close());
    }

    announce(level: number): void {
      this.ani_show.play();
      this.txt_level.text = String(level);
      this.list_reward.numItems = this.uiData.reward?.length ?? 0;
      soundMgr.playEffect(E_AudioKey.ACCOUNT_UP);
    }

    render_list_reward(index: number, cell: UIRewardItem): void {
      showItem(cell, this.uiData.reward?.[index]);
    }
  };
}
