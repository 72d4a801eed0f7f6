import { expect, test, vi } from 'vitest';
import { fm } from '../../framework';
import { open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { UIRewardItem } from '../Common/view/UIRewardItem';
import { ItemUtil } from '../Item/ItemUtil';
import { read } from '../reading.fixture';
import './view/UIChooseRewardDlg';

useScreens('Shop');

const BOX = 51;

test('one reward of a choice box can be chosen, and a second tap on it shows its details', () => {
  fm.itemCtrl.setItems([{ ItemId: BOX, ItemCount: 4 }]);
  const dialog = open('UI_ChooseRewardDlg', { itemId: BOX, use: true });
  expect(read(dialog)).toContain('拥有 4');
  tap(dialog, 'btn_confirm');
  expect(told).toEqual(['请先选择您想要领取的道具']);
  const details = vi.spyOn(ItemUtil, 'showItemInfo').mockImplementation(() => {});
  for (const times of [0, 1]) {
    dialog.list_reward.children[2]?.fireClick();
    expect(details).toHaveBeenCalledTimes(times);
  }
  expect(dialog.list_reward.children.map((cell) => (cell as UIRewardItem).ctrl_state.selectedIndex)).toEqual([0, 0, 2, 0, 0]);
  tap(dialog, 'counter', 'btn_add');
  tap(dialog, 'btn_confirm');
  expect(sent).toEqual([['item.choose.box', { ItemId: BOX, ChooseId: 2, ItemCount: 2 }]]);
  expect(opened('UI_ChooseRewardDlg')).toBe(undefined);
});

test('a box opened for information offers no choice', () => {
  const dialog = open('UI_ChooseRewardDlg', { itemId: BOX });
  dialog.list_reward.children[2]?.fireClick();
  expect(dialog.chooseIdx).toBe(-1);
});
