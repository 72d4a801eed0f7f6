import { expect, test } from 'vitest';
import { E_ItemId } from '../../../content/vocabulary';
import type { UI_BtnFoot } from '../../auto/Common/UI_BtnFoot';
import type { ActivityInfo, FilpCardPass, FlipCardMap, ItemBase } from '../../auto/messages';
import { fm, soundMgr } from '../../framework';
import { answers, frames, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitComponent, KitObject } from '../../uikit';
import { read } from '../reading.fixture';
import { E_AudioKey } from '../shared/E_Common';
import type { UIActFlipItem } from './view/UIActFlipItem';
import type { UIActFlipMain } from './view/UIActFlipMain';
import type { UIActFlipPass } from './view/UIActFlipPass';
import type { UIActFlipTask } from './view/UIActFlipTask';

import.meta.glob(['./view/*.ts', '../Common/view/*.ts'], { eager: true });

useScreens('ActFlip');

const actInfo = { ActivityId: 'here', EndTime: 0 } as ActivityInfo;
const gold = (ItemCount: number): ItemBase => ({ ItemId: E_ItemId.Gold, ItemCount });
const cards = (count: number, turned: readonly number[] = []): FlipCardMap[] =>
  Array.from({ length: count }, (_, i) => {
    const isTurned = turned.includes(i + 1);
    return { MapId: i + 1, RewardId: isTurned ? 101 : 0, Reward: isTurned ? [gold(5)] : [] };
  });
const target = { Id: 1, Value: 1, Reward: [gold(9)], Status: 0 };
const page = (MapList: FlipCardMap[], Stage = 1) => ({
  Stage,
  MapList,
  FlipCardTimes: 0,
  TargetList: [],
  EntTime: 0,
  StageList: [{ ...target }, { ...target, Id: 2, Value: 9 }],
});

/** The page behind a tab. */
function section<T>(tab: number): T {
  const view = open('UI_ActFlipMainView', { actInfo });
  view.initPage(tab);
  frames(2);
  return view.pages.get(tab)?.children[0] as T;
}

function board(turned: number[] = []) {
  answers['flip.card.page'] = page(cards(9, turned));
  fm.itemCtrl.itemMap.set(E_ItemId.FlipTicket, 1);
  const view = section<UIActFlipMain>(0);
  frames(60);
  const card = (number: number) => view.list_flip.children[number - 1] as UIActFlipItem;
  return { view, card, states: () => view.list_flip.children.map((one) => (one as UIActFlipItem).ctrl_open.selectedIndex).join('') };
}
const middle = (object: KitObject) => Object.values(object.localToGlobal(object.width / 2, object.height / 2)).map(Math.round);
const turns = () => sent.filter(([route]) => route === 'flip.card.open').map(([, body]) => (body as { MapId: number }).MapId);

test('a card turns after its animation and shows its reward, which then fades out', () => {
  const { view, card, states } = board();
  expect(view.btn_block.visible).toBe(false);
  tap(card(1), 'btn_get');
  // Another card was tapped before the first one turned.
  answers['flip.card.open'] = { OpenMap: [], NewMap: cards(9, [4]), OpenReward: [gold(5)], FlipCardTimes: 1, IsPassAward: 0 };
  tap(card(4), 'btn_get');
  expect(middle(view.mc_flip)).toEqual(middle(card(4)));
  frames(30);
  expect([turns(), states(), told]).toEqual([[4], '000100000', ['获得金币x5']]);
  expect([card(4).item_icon.alpha, card(4).ani_turn.isPlaying]).toEqual([1, true]);
  expect(soundMgr.playEffect).toHaveBeenCalledWith(E_AudioKey.GET_REWARD);
  expect(card(4).btn_get.isShown).toBe(false);
  // The first target needs one card only.
  expect([view.lbl_count.text, view.list2.map(({ Status }) => Status)]).toEqual(['1次', [1, 0]]);
  frames(90);
  expect(card(4).item_icon.alpha).toBe(0);
  // It stays dark when others turn.
  Object.assign(answers['flip.card.open'], { NewMap: cards(9, [4, 6]) });
  tap(card(6), 'btn_get');
  frames(30);
  expect([card(4), card(6)].map(({ item_icon, ani_turn }) => [item_icon.alpha, ani_turn.isPlaying])).toEqual([
    [0, false],
    [1, true],
  ]);
});

test('without a ticket a tap on a card asks the server, which tells what is missing', () => {
  const { card } = board();
  fm.itemCtrl.itemMap.set(E_ItemId.FlipTicket, 0);
  tap(card(1), 'btn_get');
  expect(turns()).toEqual([1]);
});

/** Finds the big prize under the last of nine cards. The next board has sixteen. */
function win({ card }: ReturnType<typeof board>) {
  const OpenMap = cards(9, [1, 2, 3, 4, 5, 6, 7, 8, 9]).reverse();
  answers['flip.card.open'] = { OpenMap, NewMap: [], OpenReward: [gold(45)], FlipCardTimes: 1, IsPassAward: 1 };
  answers['flip.card.page'] = page(cards(16), 2);
  tap(card(9), 'btn_get');
  frames(30);
}
const shown = () => {
  frames(2);
  const dialog = opened('UI_GetItemDlg');
  const rows = dialog?.rows.map(([, amount]) => amount);
  dialog?.close();
  return rows;
};

test('the big prize uncovers the board, then shows its rewards and the next board', () => {
  const now = board([2]);
  const { view, card, states } = now;
  win(now);
  const bigs = view.list_flip.children.map((one) => (one as UIActFlipItem).ctrl_big.selectedIndex).join('');
  expect([states(), bigs, view.btn_block.visible, shown()]).toEqual(['111111111', '000000001', true, undefined]);
  expect(middle(view.burst)).toEqual(middle(card(9)));
  expect([view.burst.ani_burst, view.lanterns.ani_shine, card(9).ani_big].map(({ isPlaying }) => isPlaying)).toEqual([true, true, true]);
  expect(soundMgr.playEffect).toHaveBeenCalledWith(E_AudioKey.UNLOCK);
  // The card that was turned before shows its reward again, and the covers of the others fade one after another.
  expect(card(2).item_icon.alpha).toBe(1);
  const [first = 0, next = 0, last = 0] = [9, 5, 1].map((number) => (card(number).flip_mask2.isShown ? card(number).flip_mask2.alpha : 0));
  expect([first === 0, first < next, next < last, last < 1]).toEqual([true, true, true, true]);
  // The amount appears as the cover fades.
  expect(card(5).lbl_cnt.alpha).toBeCloseTo(1 - next);
  frames(60);
  expect([states().length, view.ctrl_columns.selectedIndex, view.btn_block.visible]).toEqual([16, 1, false]);
  expect(shown()).toEqual([45]);
  // The cards enter one after another, and show nothing of the last board.
  const places = () => read(view.list_flip).split(' ');
  expect(places().length).toBeLessThan(16);
  frames(60);
  expect(places()).toEqual(Array(16).fill('place'));
  answers['flip.card.open'] = { OpenMap: [], NewMap: cards(16, [1]), OpenReward: [gold(5)], FlipCardTimes: 2, IsPassAward: 0 };
  tap(card(1), 'btn_get');
  frames(30);
  expect([card(1).item_icon.alpha, card(1).flip_mask2.visible, read(card(1))]).toEqual([1, false, 'place gold 5']);
  opened('UI_ActFlipMainView')?.close();
  expect(shown()).toBeUndefined();
});

test('the rewards of the big prize are also shown if the player leaves the screen at once', () => {
  win(board());
  opened('UI_ActFlipMainView')?.close();
  expect(shown()).toEqual([45]);
});

test('the list of targets begins with the first unclaimed one', () => {
  const targets = (claimed: number) => Array.from({ length: 12 }, (_, i) => ({ ...target, Id: i, Status: i < claimed ? 2 : 0 }));
  const places = [0, 8].map((claimed) => {
    answers['flip.card.page'] = { ...page(cards(9)), StageList: targets(claimed) };
    const { scroller } = section<UIActFlipMain>(0).list_progress;
    opened('UI_ActFlipMainView')?.close();
    return (scroller?.x ?? 0) + (scroller?.y ?? 0) > 0;
  });
  expect(places).toEqual([false, true]);
});

test('cards that were turned before do not show their rewards again', () => {
  expect([1, 2].map(board([2]).card).map(({ ctrl_open, item_icon }) => [ctrl_open.selectedIndex, item_icon.alpha])).toEqual([
    [0, 1],
    [1, 0],
  ]);
  expect(soundMgr.playEffect).not.toHaveBeenCalledWith(E_AudioKey.GET_REWARD);
});

test('a card tapped just before the big prize is not turned on the next board', () => {
  const { card } = board();
  tap(card(1), 'btn_get');
  frames(30);
  tap(card(2), 'btn_get');
  fm.actFlipCtrl.SC_FlipCard_Open('here', { OpenMap: [], NewMap: [], OpenReward: [], FlipCardTimes: 1, IsPassAward: 1 });
  frames(30);
  expect(turns()).toEqual([1]);
});

test('claimable tasks come first, claimed ones last', () => {
  const task = (TaskId: number, Status: number) => ({ TaskId, TaskType: 10, Value: 0, Reward: [], Order: 0, Status, Max: 1 });
  answers['flip.card.task.page'] = { TaskList: [task(5, 2), task(3, 0), task(4, 1), task(2, 1)] };
  const view = section<UIActFlipTask>(2);
  expect(view.list.map(({ TaskId }) => TaskId)).toEqual([2, 4, 3, 5]);
});

test('the pass shows level and points, and is sold with its own pay id', () => {
  const level = (Level: number): FilpCardPass => ({
    Id: Level,
    TaskType: 52,
    Level,
    Value: 0,
    FreeReward: [],
    FreeStatus: 0,
    PayReward: [],
    PayStatus: 0,
  });
  const view = section<UIActFlipPass>(3);
  const show = (Lv: number, Exp: number) => {
    fm.actFlipCtrl.passInfo.set('here', { FilpCardPassList: [level(1)], UnlockStat: 0, Exp, Lv });
    view.onPassPage('here');
    return [view.lbl_progress.text, Math.round(view.progress.width), view.payId];
  };
  expect(show(0, 3)).toEqual(['3/6', 224, 71]);
  expect(show(2, 13)).toEqual(['1/6', 75, 71]);
  // After the last level the bar stays full.
  expect(show(15, 190)).toEqual(['100/50', 448, 71]);
  // Who buys the pass later gets the paid rewards of all levels that are reached.
  const canClaim = (FreeStatus: number, PayStatus: number) => {
    fm.actFlipCtrl.passInfo.set('here', { FilpCardPassList: [{ ...level(1), FreeStatus, PayStatus }], UnlockStat: 1, Exp: 9, Lv: 1 });
    view.onPassPage('here');
    return [!view.btn_get.grayed, read(view.list_pass)];
  };
  expect([canClaim(0, 0), canClaim(2, 0), canClaim(2, 1), canClaim(2, 2)]).toEqual([
    [false, '未达成 未达成 1'],
    [false, 'row-done 已领取 未达成 1'],
    [true, 'row-done row-take 已领取 领取 1'],
    [false, 'row-done row-done 已领取 已领取 1'],
  ]);
  canClaim(2, 1);
  tap(view.list_pass.children[0] as KitComponent, 'btn_get2');
  expect(sent.at(-1)).toEqual(['flip.card.pass.get', { ActivityId: 'here' }]);
});

test('every tab has a page of its own, which is created once', () => {
  const view = open('UI_ActFlipMainView', { actInfo });
  expect(sent.map(([route]) => route).sort()).toEqual(
    ['page', 'page', 'pass.page', 'shop.page', 'task.page'].map((route) => `flip.card.${route}`),
  );
  const last = view.list_tab.children.at(-1);
  expect(Math.round((last?.x ?? 0) + (last?.width ?? 0))).toBe(view.list_tab.width);
  for (const tab of [2, 0, 2]) {
    view.click_list_tab(view.list_tab.children[tab] as never);
    frames(2);
    expect(view.list_tab.children.findIndex((one) => (one as UI_BtnFoot).selected)).toBe(tab);
  }
  view.resizeHeight(1624);
  frames(1);
  expect([...view.pages.values()].map(({ height }) => height)).toEqual([view.cont.height, view.cont.height]);
  expect([...view.pages].map(([tab, holder]) => [tab, holder.visible])).toEqual([
    [0, false],
    [2, true],
  ]);
});
