import { beforeEach, expect, test, vi } from 'vitest';
import { E_ItemChangeReason as Reason } from '../../../content/enums';
import { E_ItemId } from '../../../content/vocabulary';
import type { SCMainScene } from '../../auto/messages';
import { GameNode, loadScene, registerScene, step } from '../../engine';
import { Cfg, facade, fm, setup, uiMgr } from '../../framework';
import '../Island/CanteenCtrl';
import '../Recharge/RechargeCtrl';
import '../shared/UserCtrl';
import { E_ItemCtrl } from './E_Item';
import './ItemCtrl';

const GEM = 500;
const push = (ItemId: number, ItemCount: number) => ({ ItemId, ItemCount, Param: '', IsNew: 0 });
const shown: unknown[] = [];
vi.spyOn(uiMgr, 'show').mockImplementation(async (...[view, data]) => shown.push([view, data]) > 0);

beforeEach(() => {
  setup.showLog = false;
  shown.length = 0;
  facade.reset();
  const items = [
    { Id: E_ItemId.Gold, Type: 1 },
    { Id: E_ItemId.Exp, Type: 1 },
    { Id: GEM, Type: 6 },
  ];
  Cfg.loadJson({ Item: items });
  fm.itemCtrl.setItems([push(E_ItemId.Gold, 100)]);
  fm.userCtrl.hasMainScene = true;
});

test.each([
  ['what has become more', Reason.SellEquip, push(E_ItemId.Gold, 130), 30, 'UI_GetItemDlg2'],
  ['a cost', Reason.ShopBuy, push(E_ItemId.Gold, 30), 0, undefined],
  ['experience, pushed as a gain', Reason.SellEquip, push(E_ItemId.Exp, 7), 7, 'UI_GetItemDlg2'],
  ['gems, which the bag does not count', Reason.SellEquip, push(GEM, 2), 2, 'UI_GetItemDlg2'],
  ['what its own screen shows', Reason.VideoAward, push(E_ItemId.Gold, 130), 30, undefined],
])('the player sees %s', (_, ChangeReason, item, gain, dialog) => {
  fm.itemCtrl.SC_ItemPush({ LeftItemList: [item], ChangeReason });
  expect(shown).toEqual(dialog ? [[dialog, { itemBases: [{ ...item, ItemCount: gain }] }]] : []);
  if (item.ItemId === E_ItemId.Gold) expect(fm.itemCtrl.getItemNum(E_ItemId.Gold)).toBe(item.ItemCount);
});

test('a hero who comes a second time is told to have become fragments', () => {
  fm.itemCtrl.SC_ItemPush({ LeftItemList: [push(E_ItemId.Gold, 130)], ChangeReason: Reason.RePeatedHero });
  expect(shown).toEqual([['UI_GetItemDlg', { items: [[E_ItemId.Gold, 30, '']], tip: '重复的英雄自动转换成英雄碎片' }]]);
});

test('an item that the data after a login lack is used up', () => {
  fm.itemCtrl.takeSnapshot({ ItemList: [] } as unknown as SCMainScene);
  expect(fm.itemCtrl.getItemNum(E_ItemId.Gold)).toBe(0);
});

test('rewards of a stage are shown on its result screen, and are in the bag', () => {
  const seen: unknown[] = [];
  fm.itemCtrl.on(E_ItemCtrl.LevelResult, () => seen.push(fm.itemCtrl.levelResutlItems, fm.itemCtrl.getItemNum(E_ItemId.Gold)), seen);
  fm.itemCtrl.SC_ItemPush({ LeftItemList: [push(E_ItemId.Gold, 0), push(GEM, 1)], ChangeReason: Reason.LevelResult });
  expect([seen, shown]).toEqual([[[[GEM, 1, '']], 100], []]);
  expect(fm.itemCtrl.itemMap.has(E_ItemId.Gold)).toBe(false);
});

test('purchased goods are not shown during a battle, but over its result or on the home page', () => {
  const waiting = vi.spyOn(uiMgr, 'waitInLine').mockImplementation(() => {});
  const result = vi.spyOn(uiMgr, 'hasOpened').mockReturnValue(false);
  registerScene('game', () => new GameNode());
  loadScene('game');
  step(0.02);
  fm.itemCtrl.SC_ItemPush({ LeftItemList: [push(E_ItemId.Gold, 130)], ChangeReason: Reason.PrivilegeCardAward });
  expect([shown.length, waiting.mock.calls.map(([view]) => view)]).toEqual([0, ['UI_GetItemDlg2']]);
  result.mockReturnValue(true);
  fm.itemCtrl.SC_ItemPush({ LeftItemList: [push(E_ItemId.Gold, 160)], ChangeReason: Reason.PrivilegeCardAward });
  // This push repeats the totals after a new login: it has no reason. The battle's result has shown the gains.
  fm.itemCtrl.SC_ItemPush({ LeftItemList: [push(E_ItemId.Gold, 180)], ChangeReason: Reason.None });
  // A purchase that was delivered before the page was opened.
  fm.userCtrl.hasMainScene = false;
  fm.itemCtrl.SC_ItemPush({ LeftItemList: [push(E_ItemId.Gold, 190)], ChangeReason: Reason.ShopBuy });
  expect([shown.length, waiting.mock.calls.length]).toEqual([1, 1]);
  // A new player has doubled the rewards of the first battle.
  fm.itemCtrl.SC_ItemPush({ LeftItemList: [push(E_ItemId.Gold, 200)], ChangeReason: Reason.VideoDobleAward });
  expect(shown.length).toBe(2);
});
