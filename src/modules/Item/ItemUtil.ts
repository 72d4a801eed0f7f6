import { E_ItemType } from '../../../content/enums';
import type { ItemBase } from '../../auto/messages';
import { Cfg, fm, show } from '../../framework';
import type { Pair } from '../Common/pairs';

type Done = () => void;

/** Values of `DlgType`: items with a details dialog of their own. */
enum Dialog {
  Choice = 2,
  Hero,
  Core,
  Gem,
  Equipment,
  Merge = 8,
}

/** Details dialogs of items, and checks whether the player can pay. */
export const ItemUtil = {
  /**
   * Opens the details dialog of an item. `use`: the dialog offers to use the item. `param`: unique id of a piece of
   * equipment or a gem.
   */
  showItemInfo(itemId: number, cnt?: number | null, use?: boolean | number, param?: string): void {
    const row = Cfg.get('Item', itemId);
    if (!row) return;
    if (row.Type === E_ItemType.UmbrixCore) show('UI_UmbrixInfoDlg', { itemId });
    else if (row.DlgType === Dialog.Choice) show('UI_ChooseRewardDlg', { itemId, use });
    else if (row.DlgType === Dialog.Hero) show('UI_HeroInfoDlg2', { heroId: itemId });
    else if (row.DlgType === Dialog.Core) show('UI_PetInfoDlg', { petId: itemId });
    else if (row.DlgType === Dialog.Gem && param) show('UI_GemInfoDlg', { itemId, Ulid: param });
    else if (row.DlgType === Dialog.Equipment && param) show('UI_EquipInfoDlg', { itemId, Ulid: param });
    else if (row.DlgType === Dialog.Merge) show('UI_ItemMergeDlg', { itemId, use });
    else show('UI_ItemInfoDlg', { itemId, hasNum: cnt, use });
  },

  isItemEnough: (itemId: number, cnt: number): boolean => fm.itemCtrl.getItemNum(itemId) >= cnt,

  /** Calls `done` if the player owns enough. Else shows where to get the item. */
  checkItemEnough(itemId: number, cnt: number, done?: Done): boolean {
    const enough = ItemUtil.isItemEnough(itemId, cnt);
    if (enough) done?.();
    else show('UI_ItemGetWayDlg', { itemId, need: cnt });
    return enough;
  },

  /** Calls `done` if the player can pay the price `multi` times. Else shows where to get the first missing item. */
  checkItemListEnough(items: readonly ItemBase[], done?: Done, multi = 1): boolean {
    const enough = items.every(({ ItemId, ItemCount }) => ItemUtil.checkItemEnough(ItemId, ItemCount * multi));
    if (enough) done?.();
    return enough;
  },

  /** Like `checkItemListEnough`, but shows nothing to the player. */
  checkItemListEnough2: (items: readonly ItemBase[], multi = 1): boolean => fm.itemCtrl.checkComsume(items, multi),

  checkItemsEnough: (pairs: readonly Pair[], done?: Done): boolean =>
    ItemUtil.checkItemListEnough(
      pairs.map(([ItemId, ItemCount]) => ({ ItemId, ItemCount })),
      done,
    ),
};
