import { expect, test, vi } from 'vitest';
import { E_SystemRedType } from '../../../content/enums';
import type { FriendInfo, SCRedPush } from '../../auto/messages';
import { fm } from '../../framework';
import { Server } from '../../network';
import { answers, frames, open, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitList } from '../../uikit';
import { read } from '../reading.fixture';
import { E_UserCtrl } from '../shared/E_User';
import type { UIFriendAddItem } from './view/UIFriendAddItem';
import type { UIFriendDeleteItem } from './view/UIFriendDeleteItem';
import type { UIFriendListItem } from './view/UIFriendListItem';

import.meta.glob('./view/*.ts', { eager: true });

useScreens('Friend');

const people = (count: number) =>
  Array.from(
    { length: count },
    (_, i) => ({ FriendPlayerId: `${i}`, UserName: `P${i}`, AvatarId: 300, Level: i, SendGift: 0 }) as FriendInfo,
  );
const row = <T>(list: KitList, item: number): T => list.children[list.itemIndexToChildIndex(item)] as T;

test('the chosen friends of a scrolled list are removed, and a new list clears the choice', () => {
  answers['friend.list'] = { FriendList: people(40), LeftGiftTime: 10 };
  const dialog = open('UI_FriendDlg');
  tap(dialog, 'btn_to_delete');
  const choose = (item: number): void => {
    dialog.list_delete.scrollToItem(item);
    frames(2);
    tap(row<UIFriendDeleteItem>(dialog.list_delete, item), 'bg');
  };
  for (const item of [2, 30, 31, 30]) choose(item);
  const chosen = row<UIFriendDeleteItem>(dialog.list_delete, 31);
  expect([chosen.ctrl_select.selectedIndex, read(chosen)]).toEqual([1, expect.stringContaining('300 P31')]);
  sent.length = 0;
  answers['friend.delete.friend'] = {};
  answers['friend.list'] = { FriendList: people(3), LeftGiftTime: 10 };
  tap(dialog, 'btn_delete');
  expect(sent).toEqual([
    ['friend.delete.friend', { PlayerIdList: ['2', '31'] }],
    ['friend.list', null],
  ]);
  expect([dialog.ctrl_delete.selectedIndex, dialog.list_delete.numItems, dialog.btn_delete.grayed]).toEqual([1, 3, true]);

  // An empty list closes the selection mode.
  answers['friend.list'] = { FriendList: [], LeftGiftTime: 10 };
  choose(0);
  tap(dialog, 'btn_delete');
  expect([dialog.ctrl_delete.selectedIndex, read(dialog)]).toEqual([0, expect.stringContaining('暂无好友')]);
  tap(dialog, 'btn_to_delete');
  expect(told).toEqual(['好友列表为空']);
});

test('one friend gets a gift, once a day; blocked players are shown and can be let go', () => {
  const friends = people(2);
  Object.assign(friends[0] as FriendInfo, { SendGift: 1 });
  answers['friend.list'] = { FriendList: friends, LeftGiftTime: 9 };
  answers['friend.block.list'] = { FriendList: people(3) };
  const dialog = open('UI_FriendDlg');
  sent.length = 0;
  for (const item of [0, 1]) tap(row<UIFriendListItem>(dialog.list_friend, item), 'btn_send');
  dialog.ctrl_page.selectedIndex = 2;
  tap(dialog, 'btn_to_delete2');
  tap(row<UIFriendDeleteItem>(dialog.list_delete2, 2), 'bg');
  tap(dialog, 'btn_delete2');
  expect(sent).toEqual([
    ['friend.give.friend', { PlayerIdList: ['1'] }],
    ['friend.unblock.friend', { PlayerIdList: ['2'] }],
  ]);
});

test('the result of a search stays until the player goes back, and players with a sent request stay marked', () => {
  answers['friend.recommend.friends'] = { FriendList: people(5) };
  answers['friend.add.friend'] = {};
  const dialog = open('UI_FriendDlg');
  dialog.ctrl_page.selectedIndex = 1;
  frames(2);
  sent.length = 0;
  frames(30);
  expect(read(dialog.list_search)).toContain('300 P1');
  tap(row<UIFriendAddItem>(dialog.list_search, 1), 'btn_send');
  // Whoever had asked the player before is a friend now.
  expect(sent.map(([route]) => route)).toEqual(['friend.add.friend', 'friend.list']);
  for (const found of [[], people(1)]) {
    dialog.input_search.text = '7';
    answers['friend.look.friend'] = { FriendList: found };
    tap(dialog, 'btn_search');
  }
  expect(told).toEqual(['已向玩家发出添加好友申请', '找不到该玩家']);
  expect([dialog.ctrl_search.selectedIndex, dialog.list_search.numItems]).toEqual([1, 1]);
  tap(dialog, 'btn_d_search');
  expect([dialog.ctrl_search.selectedIndex, dialog.input_search.text, dialog.list_search.numItems]).toEqual([0, '', 5]);
  // From the profile.
  fm.userCtrl.friends.CS_Friend_AddFriend('2');
  expect([0, 1, 2].map((item) => row<UIFriendAddItem>(dialog.list_search, item).ctrl_add.selectedIndex)).toEqual([0, 1, 1]);
});

test('who could not be asked can be asked again, and after a request the next visit recommends others', () => {
  answers['friend.recommend.friends'] = { FriendList: people(2) };
  const visit = () => {
    const dialog = open('UI_FriendDlg');
    dialog.ctrl_page.selectedIndex = 1;
    frames(2);
    const isNew = sent.splice(0).some(([route]) => route === 'friend.recommend.friends');
    return { dialog, isNew, stranger: row<UIFriendAddItem>(dialog.list_search, 0) };
  };
  const first = visit();
  first.dialog.close();
  const { isNew, stranger, dialog } = visit();
  expect([first.isNew, isNew]).toEqual([true, false]);
  tap(stranger, 'btn_send');
  tap(stranger, 'btn_send');
  expect(sent.map(([route]) => route)).toEqual(['friend.add.friend']);
  vi.mocked(Server.request).mock.lastCall?.[3]?.({ Code: 0, Message: '' });
  tap(stranger, 'btn_send');
  expect(sent).toHaveLength(2);
  dialog.close();
  expect(visit().isNew).toBe(true);
});

test('an open list of friend requests follows what other players do', () => {
  const dialog = open('UI_FriendReqDlg');
  const push = { SystemId: [], ActivityIdRedList: [], OffSystemId: [] };
  const shownAfter = (asking: FriendInfo[], change: Partial<SCRedPush>): number => {
    answers['friend.add.list'] = { FriendList: asking };
    fm.SystemCtrl.SC_RedPush({ ...push, ...change });
    return dialog.list_friend.numItems;
  };
  const types = [E_SystemRedType.FriendAdd];
  expect([shownAfter(people(2), { SystemId: types }), shownAfter([], { OffSystemId: types })]).toEqual([2, 0]);
  // After an answer, or when one of them was blocked, the others are left.
  const left = ([E_UserCtrl.AgreeAddFriend, E_UserCtrl.BlackFriend] as const).map((event, i) => {
    answers['friend.add.list'] = { FriendList: people(2 - i) };
    fm.userCtrl.emit(event);
    return dialog.list_friend.numItems;
  });
  expect(left).toEqual([2, 1]);
});

test('an open list of gifts shows those that come', () => {
  answers['friend.gift.list'] = { FriendList: [] };
  const dialog = open('UI_FriendFoodDlg');
  answers['friend.gift.list'] = { FriendList: people(2) };
  fm.SystemCtrl.SC_RedPush({ SystemId: [E_SystemRedType.FriendGiveEnergy], ActivityIdRedList: [], OffSystemId: [] });
  expect(dialog.list_friend.numItems).toBe(2);
});

test('the open list of friends shows who has accepted meanwhile, except while friends are chosen to be removed', () => {
  answers['friend.list'] = { FriendList: people(1), LeftGiftTime: 10 };
  const dialog = open('UI_FriendDlg');
  const shownLater = (count: number): number => {
    answers['friend.list'] = { FriendList: people(count), LeftGiftTime: 10 };
    frames(2, 10);
    return dialog.list_friend.numItems;
  };
  expect(shownLater(2)).toBe(2);
  sent.length = 0;
  for (const page of [1, 0]) dialog.ctrl_page.selectedIndex = page;
  expect(sent).toEqual([['friend.list', null]]);
  tap(dialog, 'btn_to_delete');
  expect(shownLater(3)).toBe(2);
});

test('gifts can be sent one after another, except when a new friend has just moved the rows', () => {
  answers['friend.list'] = { FriendList: people(2), LeftGiftTime: 10 };
  answers['friend.give.friend'] = {};
  const dialog = open('UI_FriendDlg');
  const canGoOn = (count: number): boolean => {
    frames(60);
    answers['friend.list'] = { FriendList: people(count), LeftGiftTime: 9 };
    tap(row<UIFriendListItem>(dialog.list_friend, 0), 'btn_send');
    return dialog.list_friend.touchable;
  };
  expect([canGoOn(2), canGoOn(3)]).toEqual([true, false]);
});

test('a refreshed list keeps its position, and goes back to the first row for other content', () => {
  const dialog = open('UI_FriendDlg');
  dialog.ctrl_page.selectedIndex = 1;
  const [some, others] = [people(40), people(40)];
  const placeAfter = (shown: readonly FriendInfo[]): number | undefined => {
    dialog.list_search.scroller?.moveTo(0, 500);
    dialog.showStrangers(shown);
    return dialog.list_search.scroller?.y;
  };
  dialog.showStrangers(some);
  frames(2);
  expect([some, others].map(placeAfter)).toEqual([500, 0]);
});
