import { E_ItemChangeReason, E_ItemType } from '../../../content/enums';
import { E_ItemId } from '../../../content/vocabulary';
import type { ItemBase, ItemPush, SCItemPush, SCMainScene } from '../../auto/messages';
import { BaseCtrl, bindCtrl, Cfg, fm, log, show, uiMgr } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import type { RewardRow } from '../Common/PopUps';
import type { Pair } from '../Common/pairs';
import { E_ShopCtrl } from '../Shop/E_Shop';
import { isFighting } from '../shared/isFighting';
import { E_ItemCtrl, type ItemEvents } from './E_Item';

declare module '../../framework' {
  interface Facade {
    itemCtrl: ItemCtrl;
  }
}

/** Types that the bag does not count: equipment and gems have unique ids, virtual items are never owned. */
const uncounted = new Set<number>([E_ItemType.Virtual, E_ItemType.Rune, E_ItemType.Equipment]);

/** Items whose push contains the gain. For all others it contains the new total. */
const pushedAsGain = new Set<number>([E_ItemId.Energy, E_ItemId.Exp, E_ItemId.DailyTaskActive, E_ItemId.WeelkyTaskActive]);

/** Reasons of gains that other screens show themselves. */
const shownElsewhere = new Set<number>([
  E_ItemChangeReason.NewRoleAward,
  E_ItemChangeReason.TavernHeroAdd,
  E_ItemChangeReason.VideoAward,
  E_ItemChangeReason.LevelUpReward,
  E_ItemChangeReason.HideUnlockSceneAward,
  E_ItemChangeReason.EndLessFightReward,
  E_ItemChangeReason.BossTrialReward,
  E_ItemChangeReason.RouletteReward,
  E_ItemChangeReason.DragonFightReward,
  E_ItemChangeReason.ThreeDrawReward,
  E_ItemChangeReason.GoodDrawReward,
  E_ItemChangeReason.FlipCardOpen,
  E_ItemChangeReason.EndLessSeasonLastReward,
  E_ItemChangeReason.TalentBattleReward,
  E_ItemChangeReason.WaveBattleReward,
]);

/** The player's bag: the amount of each item. */
@bindCtrl()
export class ItemCtrl extends BaseCtrl<ItemEvents> {
  static override CLS_NAME = 'itemCtrl';

  readonly itemMap = new Map<number, number>();
  /** Rewards of the last stage. */
  levelResutlItems: RewardRow[] = [];
  /** Rewards of the last fight with the guild boss. */
  campBossResutlItems: RewardRow[] = [];

  /** Sets the new totals of these items. */
  setItems(items: readonly ItemBase[]): void {
    for (const { ItemId, ItemCount } of items) {
      const row = Cfg.get('Item', ItemId, true);
      if (row && !uncounted.has(row.Type)) {
        if (ItemCount) this.itemMap.set(ItemId, ItemCount);
        else this.itemMap.delete(ItemId);
      }
      this.emit(E_ItemCtrl.ItemChanged, ItemId);
    }
    this.emit(E_ItemCtrl.BagRefresh);
  }

  getItemNum(itemId: number): number {
    return itemId === E_ItemId.Energy ? fm.canteenCtrl.getPowerInfo().cur : (this.itemMap.get(itemId) ?? 0);
  }

  /** Whether the player can pay the price `multi` times. */
  checkComsume(consume: readonly ItemBase[], multi = 1): boolean {
    return consume.every(({ ItemId, ItemCount }) => this.getItemNum(ItemId) >= ItemCount * multi);
  }

  /** Opens `ItemCount` boxes and chooses the same option in each. The content arrives as a push. */
  CS_Item_ChooseBox(ItemId: number, ChooseId: number, ItemCount = 1): void {
    Server.request(Msg_Protocol.Item_ChooseBox, { ItemId, ChooseId, ItemCount });
  }

  /** Merges fragments `MergeCount` times. The result arrives as a push. */
  CS_Item_Fragment(ItemId: number, MergeCount = 1): void {
    Server.request(Msg_Protocol.Item_Fragment, { ItemId, MergeCount });
  }

  // ---- for testers ----

  addItem(itemId: number, cnt: number): void {
    this.addItems([[itemId, cnt]]);
  }

  addItems(pairs: readonly Pair[]): void {
    this.addItems2(pairs.map(([ItemId, ItemCount]) => ({ ItemId, ItemCount })));
  }

  /** Test command. Gems and equipment are single records, so at most 1000 of them are added. The game cannot load many more. */
  addItems2(Items: ItemBase[]): void {
    const pieces = Items.filter(({ ItemId }) => {
      const type = Cfg.get('Item', ItemId, true)?.Type;
      return type === E_ItemType.Rune || type === E_ItemType.Equipment;
    });
    const most = Math.max(1, Math.floor(1000 / pieces.length));
    for (const item of pieces) {
      if (item.ItemCount <= most) continue;
      item.ItemCount = most;
      log(`道具:${item.ItemId},数量超出上限,已修正为${most}`);
    }
    Server.request(Msg_Protocol.Test_AddItem, { Items }, log);
  }

  @serverPush(Msg_Push_Protocol.ItemPush)
  SC_ItemPush({ LeftItemList, ChangeReason }: SCItemPush): void {
    this.#showGains(ChangeReason, this.#gainsOf(LeftItemList));
    this.setItems(LeftItemList);
  }

  /** The items of a push whose amount has grown, with the gain as `ItemCount`. */
  #gainsOf(items: readonly ItemPush[]): ItemPush[] {
    const gains: ItemPush[] = [];
    for (const item of items) {
      const told = pushedAsGain.has(item.ItemId);
      const ItemCount = told ? item.ItemCount : item.ItemCount - this.getItemNum(item.ItemId);
      const gained = told || ItemCount > 0;
      log(`道具:${item.ItemId},${gained ? '增加' : '减少'}了:${ItemCount}`);
      if (gained) gains.push({ ...item, ItemCount });
    }
    return gains;
  }

  #showGains(reason: number, gains: ItemPush[]): void {
    const items = gains.map(({ ItemId, ItemCount, Param }): RewardRow => [ItemId, ItemCount, Param]);
    switch (reason) {
      case E_ItemChangeReason.LevelResult:
        this.levelResutlItems = items;
        this.emit(E_ItemCtrl.LevelResult);
        break;
      case E_ItemChangeReason.GuildBossFight:
        this.campBossResutlItems = items;
        break;
      case E_ItemChangeReason.TavernBoxAdd:
      case E_ItemChangeReason.TavernHighBoxAdd:
        this.emit(E_ShopCtrl.ShopBoxClose);
        show('UI_ShopBoxGetItemDlg', { items, type: reason === E_ItemChangeReason.TavernBoxAdd ? 1 : 2 });
        this.emit(E_ShopCtrl.ShopBoxOpen);
        break;
      case E_ItemChangeReason.RePeatedHero:
        if (items.length) show('UI_GetItemDlg', { items, tip: '重复的英雄自动转换成英雄碎片' });
        break;
      default:
        if (!gains.length || shownElsewhere.has(reason)) return;
        // After a new login the totals are repeated. The page cannot tell gains before it knows what the player had, except those that
        // double the rewards just shown; and a battle's result shows its rewards itself.
        if (!fm.userCtrl.hasMainScene && reason !== E_ItemChangeReason.VideoDobleAward) return;
        if (!reason && isFighting()) return;
        // During a battle, rewards wait for the home page, so that they do not cover it. Over the result of a stage they are shown at once.
        if (isFighting() && !uiMgr.hasOpened('UI_LevelResultDlg')) uiMgr.waitInLine('UI_GetItemDlg2', { itemBases: gains });
        else show('UI_GetItemDlg2', { itemBases: gains });
    }
  }

  takeSnapshot({ ItemList }: SCMainScene): void {
    const owned = new Set(ItemList.map(({ ItemId }) => ItemId));
    // The list lacks items that are used up.
    const gone = [...this.itemMap.keys()].filter((id) => !owned.has(id));
    this.setItems([...gone.map((ItemId) => ({ ItemId, ItemCount: 0 })), ...ItemList]);
  }
}
