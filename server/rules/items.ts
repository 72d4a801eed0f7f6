import { E_GlobalConfigKey } from '../../content/vocabulary';
import { grant, ItemType, int, Reason, Refusal, type Rules, row, setting, spend, times } from '../core';

const most = 9999;
/** `DlgType` of fragments: they open the merge dialog. */
const mergeDialog = 8;

export const routes = {
  'item.choose.box'(p, { ItemId, ChooseId, ItemCount }) {
    const box = row('Item', ItemId);
    if (box.Type !== ItemType.SelfSelectionBox) throw new Refusal('ITEM_ERROR');
    const options = row('ItemOptional', box.OptionalId).Value;
    const chosen = options[int(ChooseId, 0, options.length - 1)] ?? [];
    const n = int(ItemCount, 1, most);
    spend(p, [[box.Id, n]], Reason.ChooseBoxGift);
    grant(p, times([chosen], n), Reason.ChooseBoxGift);
  },

  'item.fragment'(p, { ItemId, MergeCount }) {
    const fragment = row('Item', ItemId);
    if (fragment.DlgType !== mergeDialog) throw new Refusal('ITEM_ERROR');
    const result = row('ItemOptional', fragment.OptionalId).Value;
    const n = int(MergeCount, 1, most);
    spend(p, [[ItemId, setting(E_GlobalConfigKey.HeroFragmentMerge) * n]], Reason.FragmentItem);
    grant(p, times(result, n), Reason.FragmentItem);
  },
} satisfies Rules;
