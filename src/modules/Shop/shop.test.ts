import { expect, test } from 'vitest';
import { E_RewardVideoReason, E_SystemRedType } from '../../../content/enums';
import { E_BuyType, E_ItemId, E_OpenId } from '../../../content/vocabulary';
import type { LevelShop, NormalShop, SCGuildInfo, SCShopPage } from '../../auto/messages';
import { Cfg, fm } from '../../framework';
import { answers, frames, open, opened, put, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitComponent } from '../../uikit';
import { E_RechargeCtrl } from '../Recharge/E_Recharge';
import { expectSeen, read } from '../reading.fixture';
import { levelGifts } from './levelGifts';
import { E_ShopType } from './stalls';
import type { UIShopBoxComp } from './view/UIShopBoxComp';
import { UIShopMaterialItem } from './view/UIShopMaterialItem';
import type { UIShopRandomExplainItem } from './view/UIShopRandomExplainItem';
import { UIShopTempItem } from './view/UIShopTempItem';

import.meta.glob('./view/*.ts', { eager: true });
useScreens('Shop');

const own = (items: Partial<Record<keyof typeof E_ItemId, number>>) =>
  fm.itemCtrl.setItems(Object.entries(items).map(([name, ItemCount]) => ({ ItemId: E_ItemId[name as keyof typeof E_ItemId], ItemCount })));

const goods = (ShopId: number, extras: Partial<NormalShop> = {}): NormalShop => ({
  ShopId,
  Reward: [{ ItemId: E_ItemId.EnhanceStone, ItemCount: 5 }],
  Consume: [{ ItemId: E_ItemId.Diamond, ItemCount: 10 }],
  BuyCount: 0,
  LimitCount: 0,
  Index: 1,
  ...extras,
});

const page: SCShopPage = {
  Tresure: [E_ItemId.NormalBoxKey, E_ItemId.AdvancedBoxKey].map((ItemId, i) => ({
    Consume: [],
    ReplaceItem: [{ ItemId, ItemCount: 1 }],
    LeftTimes: 9,
    ShopId: 21 + i,
  })),
  Diamond: [],
  Material: [],
  Coin: [],
  DrawItems: [goods(21), goods(22)],
  LastLevelPassGiftList: [],
};

test.each<[what: string, gifts: [state: number, bought: number][], shown: number[]]>([
  [
    'what can be bought, then the next one',
    [
      [1, 0],
      [1, 1],
      [2, 0],
      [0, 0],
      [0, 0],
    ],
    [1, 3, 4],
  ],
  [
    'only the next one when all others are bought',
    [
      [1, 1],
      [0, 0],
    ],
    [2],
  ],
  [
    'the last one when there is nothing else',
    [
      [1, 1],
      [1, 1],
    ],
    [2],
  ],
  ['nothing', [], []],
])('stage gifts: %s', (_, gifts, shown) => {
  const list = gifts.map(
    ([UnlockStat, BuyCount], i): LevelShop => ({ ShopId: i + 1, Reward: [], Consume: [], BuyCount, LimitCount: 1, UnlockStat }),
  );
  expect(levelGifts(list).map(({ ShopId }) => ShopId)).toEqual(shown);
});

test.each([
  ['locked', 0, 0, 0],
  ['for sale', 1, 0, 1],
  ['sold out', 1, 1, 2],
])('a stage gift looks %s', (_, UnlockStat, BuyCount, state) => {
  const gift: LevelShop = { ShopId: 1, Reward: [], Consume: [], BuyCount, LimitCount: 1, UnlockStat };
  fm.shopCtrl.SC_Shop_Page({ ...page, LastLevelPassGiftList: [gift] });
  expect(open('UI_ShopMissionGiftDlg').ctrl_state.selectedIndex).toBe(state);
});

test('a box is opened with keys, and missing keys are offered for sale', () => {
  fm.shopCtrl.SC_Shop_Page(page);
  own({ AdvancedBoxKey: 10, Diamond: 35 });
  fm.shopCtrl.buyBox(1, 10);
  expect(sent).toEqual([['shop.treasure.open', { Type: 2, Count: 10, UseReplace: 1 }]]);
  fm.shopCtrl.buyBox(0, 1);
  frames(2);
  const dialog = opened('UI_ShopBuyConfirmDlg2');
  expect(dialog?.uiData.max).toBe(3);
  if (dialog) tap(dialog, 'btn_buy');
  expect([sent.at(-1), opened('UI_ShopBuyConfirmDlg2')]).toEqual([['shop.buy', { ShopId: 21, Num: 1 }], undefined]);
});

test.each<[what: string, entry: NormalShop, diamonds: number, max: number | undefined, request: unknown, message: string[]]>([
  ['as many as the limit leaves', goods(2, { BuyCount: 3, LimitCount: 5 }), 100, 2, undefined, []],
  ['as many as the player can pay', goods(2), 35, 3, undefined, []],
  ['nothing if the player cannot pay', goods(2), 5, undefined, undefined, []],
  ['nothing that is sold out', goods(2, { BuyCount: 5, LimitCount: 5 }), 100, undefined, undefined, ['购买次数不足']],
  ['a gift at once', goods(1, { Consume: [], LimitCount: 1 }), 0, undefined, ['shop.buy', { ShopId: 1, Num: 1 }], []],
])('the shop sells %s', (_, info, Diamond, max, request, message) => {
  own({ Diamond });
  const cell = put(UIShopMaterialItem.createInstance() as UIShopMaterialItem, { info });
  tap(cell, 'btn_buy');
  expect([opened('UI_ShopBuyConfirmDlg2')?.uiData.max, sent.at(-1), told]).toEqual([max, request, message]);
});

test('goods of the guild are locked below their level', () => {
  const row = Cfg.allArr('CampShop').find(({ Condition }) => Condition[1] === 2);
  const isLocked = (GuildLv: number) => {
    fm.campCtrl.guildInfo = { GuildLv } as SCGuildInfo;
    const cell = put(UIShopTempItem.createInstance() as UIShopTempItem, { info: goods(row?.Id ?? 0), type: E_ShopType.Camp });
    return read(cell).includes('营地2级解锁');
  };
  expect([1, 2].map(isLocked)).toEqual([true, false]);
});

test('who cannot pay is shown where diamonds come from', () => {
  tap(put(UIShopMaterialItem.createInstance() as UIShopMaterialItem, { info: goods(2) }), 'btn_buy');
  expect(opened('UI_ItemGetWayDlg')?.uiData.itemId).toBe(E_ItemId.Diamond);
});

test('goods without a limit tell none, and a button for videos is grey when none are left', () => {
  expect(read(put(UIShopMaterialItem.createInstance() as UIShopMaterialItem, { info: goods(2) }))).not.toContain('限购');
  answers['shop.power'] = { Power: [goods(30, { LimitCount: 3 }), goods(31)], CanteenFood: [], FoodCount: 0 };
  fm.sdkCtrl.letTimes.set(E_RewardVideoReason.FreeEnergy, 1);
  const dialog = open('UI_PowerBuyDlg');
  const video = () => [dialog.btn_video.grayed, dialog.red.visible];
  expect(video()).toEqual([false, true]);
  expect(read(dialog).match(/今日剩余 \d 次/g)).toEqual(['今日剩余 3 次']);
  fm.sdkCtrl.SC_Video_jump(E_RewardVideoReason.FreeEnergy, { Jump: 0, LeftTime: 0 });
  expect(video()).toEqual([true, false]);
});

test('the page of the shop shows what is sold out, reduced, free or for a video, and turns through the stage gifts', () => {
  const kind = (buyType: number) => Cfg.allArr('Shop').find(({ BuyType }) => BuyType === buyType)?.Id ?? 0;
  const [free, video] = [E_BuyType.Free, E_BuyType.Video].map(kind) as [number, number];
  const reduced = Cfg.allArr('Shop').find(({ Discount }) => Discount)?.Id ?? 0;
  const diamonds = (PayId: number, IsFirst: number) => ({
    PayId,
    IsFirst,
    Reward: [{ ItemId: 2, ItemCount: 60 }],
    RewardFirst: [{ ItemId: 2, ItemCount: 30 }],
  });
  const gift = (ShopId: number): LevelShop => ({ ...goods(ShopId, { LimitCount: 1 }), UnlockStat: 1 });
  answers['shop.page'] = {
    ...page,
    Diamond: [diamonds(1, 1), diamonds(2, 0)],
    Material: [goods(reduced, { Index: 2 }), goods(free, { Index: 1, Consume: [], LimitCount: 1, BuyCount: 1 })],
    Coin: [goods(free, { Consume: [], LimitCount: 1 }), goods(video, { Consume: [], LimitCount: 3 })],
    LastLevelPassGiftList: [gift(1), gift(2)],
  };
  fm.SystemCtrl.unlockFuncs = [E_OpenId.Gem];
  const { ShopView } = open('UI_ShopPage');
  frames(30);
  const chests = ['comp_box_1', 'comp_box_2'].map((name) => (ShopView.list_shop.children[0] as KitComponent).gC(name) as UIShopBoxComp);
  const hopping = () => chests.map(({ hop }) => hop.isPlaying);
  expect(hopping()).toEqual([false, false]);
  expectSeen(
    '(免费开启 video) 今日剩余 9 次 … 开10次 key_normal 10 chest-1 … 首充额外赠送 30 60 pack-2 ¥30 60 awning-orange 材料 row-done 每日补给 限购 1/1 stone_enhance 5 tag-grey 已售罄 材料自选箱 diamond 10 stone_enhance 5 tag-red 8折 awning-gold 金币 row-take 每日补给 限购 0/1 • 免费 stone_enhance 5 视频金币 限购 0/3 免费',
    read(ShopView),
  );
  fm.sdkCtrl.setLeftTimes(
    [E_RewardVideoReason.ShopGold, E_RewardVideoReason.ShopBoxNormal].map((VideoType) => ({ VideoType, LeftTime: 1 })),
  );
  frames(30);
  expect(hopping()).toEqual([true, false]);
  expectSeen('概率 免费开启 video … 开10次 key_normal 10 • chest-1 … 概率 (免费开启 video) … 视频金币 限购 0/3 • 免费', read(ShopView));
  fm.sdkCtrl.setLeftTimes([{ VideoType: E_RewardVideoReason.ShopBoxNormal, LeftTime: 0 }]);
  expect(hopping()).toEqual([false, false]);
  own({ AdvancedBoxKey: 1 });
  fm.shopCtrl.SC_Shop_Buy({});
  expect(hopping()).toEqual([false, true]);
  // Only purchases of gold put out the sign that free gold waits.
  fm.SystemCtrl.setSystemRed([E_SystemRedType.ShopFreeCoin]);
  const isLit = [reduced, free].map((ShopId) => {
    fm.shopCtrl.SC_Shop_Buy({ NormalShop: goods(ShopId) });
    return fm.SystemCtrl.hasRed(E_SystemRedType.ShopFreeCoin);
  });
  expect(isLit).toEqual([true, false]);
  const sellsDiamonds = (payOpen: boolean) => {
    fm.rechargeCtrl.payOpen = payOpen;
    fm.rechargeCtrl.emit(E_RechargeCtrl.PayOpen);
    frames(30);
    return read(ShopView).includes('pack-2');
  };
  expect([sellsDiamonds(false), sellsDiamonds(true)]).toEqual([false, true]);
  const dialog = open('UI_ShopMissionGiftDlg');
  const arrows = () => [dialog.btn_left, dialog.btn_right].map((arrow) => arrow.isShown);
  expect(arrows()).toEqual([false, true]);
  tap(dialog, 'btn_right');
  expect(arrows()).toEqual([true, false]);
  fm.shopCtrl.SC_Shop_Page({ ...page, LastLevelPassGiftList: [gift(1), { ...gift(2), BuyCount: 1 }] });
  expect([read(dialog), arrows()]).toEqual([expect.stringContaining('第5关礼包'), [false, false]]);
});

test('the first tap shows all rewards of the boxes, the next one closes the dialog', () => {
  const dialog = open('UI_ShopBoxGetItemDlg', { type: 1, items: Array.from({ length: 10 }, () => [E_ItemId.Gold, 5, ''] as const) });
  const seen = () => dialog.list_item.children.filter(({ node }) => node.opacity === 255).length;
  expect(seen()).toBe(0);
  tap(dialog, 'btn_close2');
  expect(seen()).toBe(10);
  expect(read(dialog.list_item)).toBe(Array(10).fill('gold 5').join(' '));
  tap(dialog, 'btn_close2');
  expect(opened('UI_ShopBoxGetItemDlg')).toBe(undefined);
});

test('the odds of a box are shown in percent, and add up to 100', () => {
  const { list_explain } = open('UI_ShopRandomExplainDlg', { tab: 1 });
  const odds = list_explain.children.map((row) => Number.parseFloat((row as UIShopRandomExplainItem).lbl_perc.text));
  expect(odds.reduce((sum, one) => sum + one, 0)).toBeCloseTo(100);
});
