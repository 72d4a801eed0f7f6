import { E_RewardVideoReason } from '../../../../content/enums';
import { UI_TriggerGiftView2 } from '../../../auto/Mission/UI_TriggerGiftView2';
import type { RandomGiftInfo } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType } from '../../../framework';
import { E_ItemCtrl } from '../../Item/E_Item';
import { ItemUtil } from '../../Item/ItemUtil';
import { heroFigure } from '../../shared/figureOf';
import { E_TaskCtrl } from '../E_Task';

declare module '../../../framework' {
  interface Screens {
    UI_TriggerGiftView2: UITriggerGiftView2;
  }
}

/** The random gift: free, for a price or for a video. If the player closes the dialog, the gift stays on the island. */
@bindUI()
export class UITriggerGiftView2 extends UI_TriggerGiftView2 {
  declare uiData: { info?: RandomGiftInfo };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.GetRandomGiftReward, this.close);
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.RandomGiftRefresh, this.refresh);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, this.refresh);
  }

  override dataChanged(): void {
    this.refresh();
  }

  refresh(): void {
    const { randomGift } = fm.taskCtrl;
    if (!randomGift?.Id) {
      this.close();
      return;
    }
    const { Type, Group, Reward, Consume } = randomGift;
    this.spine.setUIData({ key: heroFigure(fm.heroCtrl.useHeroId), anim: 'idle' });
    this.list_item.setUIData({ itemBases: Reward, scroll: false });
    this.lbl_desc.text = Cfg.get('RandomChat', Group)?.Desc ?? '';
    const [cost] = Consume;
    if (cost) {
      const { ItemId: itemId, ItemCount: need } = cost;
      this.cost_item.setUIData({ itemId, need, hasNum: fm.itemCtrl.getItemNum(itemId) });
    }
    this.ctrl_type.selectedIndex = Type;
  }

  tap_btn_buy(): void {
    const { randomGift } = fm.taskCtrl;
    if (!randomGift) return;
    ItemUtil.checkItemListEnough(randomGift.Consume, () => fm.taskCtrl.CS_Trigger_GetRandomGiftReward(randomGift.Id));
  }

  tap_btn_rej(): void {
    const { randomGift } = fm.taskCtrl;
    if (randomGift) fm.taskCtrl.CS_Trigger_RefuseRandomGiftReward(randomGift.Id);
  }

  tap_btn_video(): void {
    fm.sdkCtrl.showAd(E_RewardVideoReason.RandomGift);
  }
}
