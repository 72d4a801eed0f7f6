import { expect, test, vi } from 'vitest';
import { E_RandomExplainType, E_RewardVideoReason } from '../../../content/enums';
import { E_ItemId, E_OpenId } from '../../../content/vocabulary';
import type { UI_BtnFoot } from '../../auto/Common/UI_BtnFoot';
import type { ItemBase, SCThreeDrawGet, SCThreeDrawPage } from '../../auto/messages';
import { BaseRed, facade, fm, type Screens, soundMgr, uiMgr } from '../../framework';
import { Server } from '../../network';
import { answers, frames, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitButton } from '../../uikit';
import { E_IslandRedKey } from '../Island/E_IslandRedKey';
import { read } from '../reading.fixture';
import { E_ShopCtrl } from '../Shop/E_Shop';
import { E_HelpId } from '../shared/E_Common';
import { E_SDKCtrl } from '../shared/SdkCtrl';
import { repeatedHeroes } from './repeatedHeroes';
import type { UIDraw2ExplainItem } from './view/UIDraw2ExplainItem';
import type { UIDraw2PetItem } from './view/UIDraw2PetItem';
import type { UIDraw2WishItem } from './view/UIDraw2WishItem';

import.meta.glob(['./view/*.ts', '../System/view/*.ts'], { eager: true });

useScreens('Draw2');

/** Shards of a rare, an epic and a legendary core. */
const RARE = 8021;
const EPIC = 8023;
const LEGEND = 8053;

const slots = (items: number[], drawn: number[] = []) =>
  items.map((ItemId, i) => ({ Award: [{ ItemId, ItemCount: 2 }], Status: drawn.includes(ItemId) ? 2 : 0, Pos: i, Id: i }));
const page = (items: number[], more: Partial<SCThreeDrawPage> = {}): SCThreeDrawPage => ({
  Lucky: 0,
  Multiple: 1,
  LotteryPool: slots(items),
  GetPool: [],
  NextRefreshTime: 600,
  LotteryCost: [{ ItemId: E_ItemId.Draw2Ticket, ItemCount: 1 }],
  ShopId: 0,
  DrawTime: 0,
  MaxDrawTime: 100,
  ...more,
});
const draw = (items: number[], LotteryId: number, before: number[] = []): SCThreeDrawGet => ({
  ...page(items, { GetPool: [...before, LotteryId] }),
  LotteryPool: slots(items, [...before, LotteryId]),
  LotteryPoolOld: slots(items, before),
  isNewPool: 0,
  LotteryId,
  GetReward: [{ ItemId: LotteryId, ItemCount: 2, IsNew: 0 }],
});
const routes = (): string[] => sent.map(([route]) => route);

test('the light runs over the remaining slots and stops at the drawn one', () => {
  const items = [RARE, EPIC, LEGEND];
  answers['three.draw.page'] = { ...page(items, { GetPool: [RARE] }), LotteryPool: slots(items, [RARE]) };
  answers['three.draw.get'] = draw(items, LEGEND, [RARE]);
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Draw2Ticket, ItemCount: 5 }]);
  const view = open('UI_Draw2View');
  const ticks = vi.spyOn(soundMgr, 'playTick').mockImplementation(() => {});
  tap(view, 'btn_get');
  const places = new Set<number>();
  let steps = 0;
  for (let i = 0; i < 400 && view.light.visible; i++) {
    const { x } = view.light;
    frames(1);
    places.add(view.light.x);
    if (view.light.x !== x) steps++;
  }
  expect(places).toEqual(new Set([view.pos_1.x, view.pos_2.x]));
  expect(view.light.x).toBe(view.pos_2.x);
  expect(steps).toBeGreaterThan(10);
  expect(ticks).toHaveBeenCalledTimes(steps);
  // What was drawn before is grey.
  const [drawn, left] = [view.drawItem0, view.drawItem1];
  expect([read(drawn), read(left)]).toEqual([expect.stringContaining('已获得 tick'), expect.stringContaining('史诗 ×2')]);
  expect(drawn.spine.node.color).not.toBe(left.spine.node.color);
  // The light has the colour of the prize.
  expect(view.ctrl_qua.selectedIndex).toBe(5);
  expect(view.ctrl_state.selectedIndex).toBe(2);
  expect(opened('UI_GetItemDlg2')?.uiData.itemBases).toEqual([{ ItemId: LEGEND, ItemCount: 2, IsNew: 0 }]);
});

test.each([
  [40, '还差 20 点幸运值', 33],
  [60, '还差 90 点幸运值', 50],
  [105, '还差 45 点幸运值', 75],
  [150, '下个奖池必有传说奖品', 100],
])('with a luck of %i the player reads: %s', (Lucky, text, percent) => {
  answers['three.draw.page'] = page([RARE, EPIC, 8031], { Lucky });
  const view = open('UI_Draw2View');
  expect([view.lbl_cnt1.text, Math.round(100 * view.lucky_progress.fillAmount)]).toEqual([text, percent]);
});

test('tickets for the wheel light its red dot until the player has seen it, and later it can run by itself', () => {
  fm.SystemCtrl.unlockFuncs = [E_OpenId.Gacha];
  BaseRed.root.add(E_IslandRedKey.Gacha);
  const shines = () => {
    frames(20);
    return BaseRed.getRed(E_IslandRedKey.Gacha)?._red;
  };
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Draw2Ticket, ItemCount: 5 }]);
  expect(shines()).toBe(true);
  const runsAlone = [9, 10].map((maxStage) => {
    fm.StageCtrl.maxStage = maxStage;
    const view = open('UI_Draw2View');
    view.close();
    return view.btn_auto.visible;
  });
  expect([shines(), runsAlone]).toEqual([false, [false, true]]);
});

test('a player without tickets can buy some', () => {
  const price = { ItemId: E_ItemId.Diamond, ItemCount: 50 };
  const JumpShop = {
    ShopId: 1,
    BuyCount: 0,
    LimitCount: 0,
    Index: 0,
    Consume: [price],
    Reward: [{ ItemId: E_ItemId.Draw2Ticket, ItemCount: 1 }],
  };
  answers['three.draw.page'] = page([RARE, EPIC, 8031], { JumpShop });
  const view = open('UI_Draw2View');
  const offers = vi.spyOn(uiMgr, 'show');
  tap(view, 'btn_get');
  expect(offers.mock.calls[0]).toMatchObject(['UI_ShopBuyConfirmDlg2', { cost: price }]);
  expect(routes()).not.toContain('three.draw.get');
});

test('the slots are renewed when their time is over', () => {
  answers['three.draw.page'] = page([RARE, EPIC, 8031], { NextRefreshTime: 3 });
  const view = open('UI_Draw2View');
  sent.length = 0;
  const seen = [0, 1, 3].map((seconds) => {
    frames(seconds, 1);
    return [view.lbl_down.text, routes().length];
  });
  // The new page has its own three seconds.
  expect(seen).toEqual([
    ['00:00:03 后刷新', 0],
    ['00:00:02 后刷新', 0],
    ['00:00:02 后刷新', 1],
  ]);
});

test('a draw that costs diamonds is confirmed first, and without diamonds the player is told where to get them', () => {
  answers['three.draw.page'] = page([RARE, EPIC, 8031], { LotteryCost: [{ ItemId: E_ItemId.Diamond, ItemCount: 50 }] });
  const view = open('UI_Draw2View');
  tap(view, 'btn_get');
  expect(opened('UI_ItemGetWayDlg')?.uiData).toEqual({ itemId: E_ItemId.Diamond, need: 50 });
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Diamond, ItemCount: 50 }]);
  tap(view, 'btn_get');
  expect(routes()).not.toContain('three.draw.get');
  expect(opened('UI_ConfirmDlg')?.uiData.txt).toBe('是否花费50钻石召唤？');
  opened('UI_ConfirmDlg')?.tap_btn_confirm();
  expect(routes()).toContain('three.draw.get');
});

test('a video brings new slots and closes its dialog', () => {
  answers['video.jump'] = { LeftTime: 2, Jump: 0 };
  open('UI_Draw2View');
  expect(read(open('UI_Draw2RefreshDlg'))).toContain('今日剩余 2 次');
  sent.length = 0;
  fm.sdkCtrl.emit(E_SDKCtrl.GetVideoReward, E_RewardVideoReason.Draw2Refresh);
  expect([opened('UI_Draw2RefreshDlg'), routes()]).toEqual([undefined, ['three.draw.page']]);
});

test('who has turned the animation off finds it off at the next visit', () => {
  const first = open('UI_Draw2View');
  tap(first, 'btn_tick');
  first.close();
  const second = open('UI_Draw2View');
  expect(second.tick.visible).toBe(true);
  tap(second, 'btn_tick');
});

test.each(['UI_DrawPetView', 'UI_DrawHeroView'] as const)('on low screens the machine of %s is smaller', (screen) => {
  const view = open(screen, { tab: 1 });
  const size = (height: number) => {
    view.resizeHeight(height);
    frames(1);
    return view.machine.scaleX;
  };
  expect(size(1000)).toBeLessThan(size(1624));
});

test('slots that are renewed for diamonds are shown, and the multiple is marked', () => {
  answers['three.draw.page'] = page([RARE, EPIC, 8031]);
  answers['three.draw.refresh'] = page([LEGEND, EPIC, 8031], { Multiple: 2 });
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Diamond, ItemCount: 99 }]);
  const view = open('UI_Draw2View');
  tap(open('UI_Draw2RefreshDlg'), 'btn_buy');
  expect(view.drawItem0.uiData.reward.Award[0]?.ItemId).toBe(LEGEND);
  expect([view.tab_1, view.tab_2, view.tab_3].map(({ selected }) => selected)).toEqual([false, true, false]);
});

test('on a low screen the companions do not cover the luck above them', () => {
  answers['three.draw.page'] = page([RARE, EPIC, 8031]);
  const { lucky_progress, drawItem0, drawItem1, drawItem2 } = open('UI_Draw2View');
  // The lower quarter of a slot is below its position.
  const heads = [drawItem0, drawItem1, drawItem2].map(({ y, height, scaleY }) => y - 0.75 * height * scaleY);
  expect(Math.min(...heads)).toBeGreaterThan(lucky_progress.y + lucky_progress.height);
});

test('slots are given up at once; before a good one the player is asked, but not while the server would refuse', () => {
  answers['three.draw.page'] = page([RARE, EPIC, 8031]);
  const view = open('UI_Draw2View');
  sent.length = 0;
  answers['three.draw.give.up'] = page([EPIC, RARE, 8031]);
  frames(60);
  tap(view, 'btn_giveup');
  // The new companions drop in.
  expect(view.drawItem0.anim.isPlaying).toBe(true);
  expect(routes()[0]).toBe('three.draw.give.up');
  expect(view.drawItem0.uiData.reward.Award[0]?.ItemId).toBe(EPIC);
  view.refresh(page([RARE, EPIC, LEGEND]));
  tap(view, 'btn_giveup');
  expect([told.splice(0), opened('UI_ConfirmDlg')]).toEqual([['请先召唤一次'], undefined]);
  view.refresh(page([RARE, EPIC, LEGEND], { GetPool: [RARE] }));
  tap(view, 'btn_giveup');
  expect([told, opened('UI_ConfirmDlg')?.uiData.txt]).toEqual([[], '当前存在高品质的宠物，是否确定放弃']);
});

/** Starts automatic draws from common slots. */
function drawAutomatically(tickets: number) {
  const common = [RARE, 8031, 8041];
  answers['three.draw.page'] = answers['three.draw.give.up'] = page(common);
  answers['three.draw.get'] = draw(common, RARE);
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Draw2Ticket, ItemCount: tickets }]);
  fm.shopCtrl.wheel.CS_ThreeDraw_Page();
  fm.shopCtrl.wheel.auto3TimeDrawSetting = 2;
  return open('UI_Draw2AutoDlg');
}

test('automatic draws alternate between drawing and new slots, and ask before they draw from good slots', () => {
  fm.shopCtrl.wheel.autoStopDrawSetting = 1;
  const dialog = drawAutomatically(50);
  sent.length = 0;
  answers['three.draw.give.up'] = page([RARE, LEGEND, EPIC]);
  answers['three.draw.change.multiple'] = page([RARE, LEGEND, EPIC], { Multiple: 3 });
  frames(50);
  expect(routes()).toEqual(['three.draw.get', 'three.draw.give.up']);
  frames(50);
  expect(routes().slice(2)).toEqual(['three.draw.change.multiple']);
  const question = opened('UI_Draw2AutoConfirmDlg');
  expect(question?.uiData.satisfyItems.map(({ ItemId }: ItemBase) => ItemId)).toEqual([LEGEND]);
  expect(dialog.wins).toHaveLength(2);
  expect(question && read(question)).toContain('core_50003 2');
  answers['three.draw.get'] = { ...draw([RARE, LEGEND, EPIC], LEGEND), Multiple: 3 };
  question?.tap_btn_cancle();
  expect(opened('UI_Draw2AutoConfirmDlg')).toBeUndefined();
  frames(2);
  expect([routes().slice(3), read(dialog)]).toEqual([
    ['three.draw.get', 'three.draw.give.up'],
    expect.stringContaining('core_50003 2 tag-orange ×3'),
  ]);
  frames(50);
  opened('UI_Draw2AutoConfirmDlg')?.tap_btn_go();
  expect(opened('UI_Draw2AutoConfirmDlg')).toBeUndefined();
  const before = routes();
  frames(100);
  expect(opened('UI_Draw2AutoDlg')).toBeUndefined();
  expect(routes()).toEqual(before);
});

const fresh = [RARE, EPIC, 8041];
test.each([
  ['given up', 'btn_giveup', 'three.draw.give.up', page(fresh)],
  ['all drawn', 'btn_get', 'three.draw.get', { ...draw(fresh, RARE), GetPool: [] }],
])('automatic draws begin with the slots that came when the others were %s', (_, button, route, answer) => {
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Draw2Ticket, ItemCount: 5 }]);
  fm.shopCtrl.wheel.autoStopDrawSetting = 0;
  answers['three.draw.page'] = page([RARE, 8031, 8041]);
  answers[route] = answer;
  tap(open('UI_Draw2View'), button);
  expect(read(open('UI_Draw2AutoDlg'))).toContain('已召唤 0 次');
  expect(opened('UI_Draw2AutoConfirmDlg')?.uiData.satisfyItems.map(({ ItemId }: ItemBase) => ItemId)).toEqual([EPIC]);
});

test('the settings of automatic draws are kept, and the tab of the open page is marked', () => {
  answers['three.draw.page'] = page([RARE, 8031, 8041], { DrawTime: 1 });
  for (const [tripled, stop] of [
    [0, 3],
    [1, 0],
  ] as const) {
    const choice = open('UI_Draw2AutoSettingDlg');
    choice.ctrl_3time.selectedIndex = tripled;
    choice.ctrl_stop.selectedIndex = stop;
    choice.close();
    const { auto3TimeDrawSetting, autoStopDrawSetting } = fm.shopCtrl.wheel;
    expect([auto3TimeDrawSetting, autoStopDrawSetting]).toEqual([tripled, stop]);
    // The next login.
    facade.reset();
    fm.shopCtrl.wheel.threeDrawInit();
    const settings = open('UI_Draw2AutoSettingDlg');
    expect([settings.ctrl_3time.selectedIndex, settings.ctrl_stop.selectedIndex]).toEqual([tripled, stop]);
    fm.shopCtrl.wheel.CS_ThreeDraw_Page();
    settings.refresh();
    expect(settings.lbl_auto.text).toContain('99');
    // The automatic draws have ended.
    fm.shopCtrl.emit(E_ShopCtrl.StopAutoDraw2);
    expect(opened('UI_Draw2AutoSettingDlg')).toBeUndefined();
  }
  const { list_tab } = open('UI_DrawView', { tab: 1 });
  expect(list_tab.children.map((tab) => (tab as KitButton).selected)).toEqual([false, true]);
  const last = list_tab.children.at(-1);
  expect(Math.round((last?.x ?? 0) + (last?.width ?? 0))).toBe(list_tab.width);
  // A dot tells of tickets, except those for the wheel.
  const dots = [0, 1].map((ItemCount) => {
    fm.itemCtrl.setItems([E_ItemId.Draw2Ticket, E_ItemId.Gacha2].map((ItemId) => ({ ItemId, ItemCount })));
    return list_tab.children.map((tab) => (tab as UI_BtnFoot).red.visible);
  });
  expect(dots).toEqual([
    [false, false],
    [false, true],
  ]);
});

test('a wish that comes true beside the drawn capsule is told', () => {
  const gain = (ItemId: number) => ({ ItemId, ItemCount: 2, Param: '', IsNew: 0 });
  const ticket = { ItemId: E_ItemId.Gacha2, ItemCount: 1 };
  answers['island.tavern2'] = { Tavern: [{ ReplaceItem: [ticket], LeftTimes: 9, DrawPet: LEGEND, DrawTimes: 19 }], DrawItems: [] };
  answers['shop.treasure.open'] = { RewardList: [gain(RARE), gain(LEGEND)] };
  const view = open('UI_DrawPetView', { tab: 1 });
  expect([read(view.btn_wish), view.red_1.visible]).toEqual([expect.stringContaining('19/20 50003'), false]);
  fm.itemCtrl.setItems([ticket]);
  // The player can pay one, not ten.
  expect([view.red_1.visible, view.red_10.visible]).toEqual([true, false]);
  // Nine draws are left today.
  expect([view.btn_one.grayed, view.btn_ten.grayed]).toEqual([false, true]);
  tap(view, 'btn_one');
  frames(400);
  expect(opened('UI_GetItemDlg2')?.uiData.tip).toBe('心愿达成：火龙碎片×2');
});

test('a drawn hero whom the player has already is told to have become shards', () => {
  const ticket = { ItemId: E_ItemId.AdvancedCard, ItemCount: 1 };
  answers['island.tavern2'] = { Tavern: Array(2).fill({ ReplaceItem: [ticket], LeftTimes: 9 }), DrawItems: [] };
  answers['island.tavern.hero'] = {
    DropItemList: [{ ItemId: 500, ItemCount: 1 }],
    HeroConfList: [{ HeroId: 500, ReplaceItem: [{ ItemId: 3500, ItemCount: 10 }] }],
  };
  fm.itemCtrl.setItems([ticket]);
  tap(open('UI_DrawHeroView', { tab: 2 }), 'btn_one');
  frames(400);
  expect(opened('UI_GetItemDlg2')?.uiData.tip).toBe('重复的英雄变成了南瓜碎片×10');
});

test('other tabs do not react while the wheel runs', () => {
  const items = [RARE, EPIC, LEGEND];
  answers['three.draw.page'] = page(items);
  answers['three.draw.get'] = draw(items, LEGEND);
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Draw2Ticket, ItemCount: 1 }]);
  const { pages, list_tab } = open('UI_DrawView');
  const wheel = pages.get(0)?.children[0] as Screens['UI_Draw2View'];
  tap(wheel, 'btn_get');
  const during = list_tab.touchable;
  frames(400);
  expect([during, list_tab.touchable]).toEqual([false, true]);
  expect(wheel.light.x).toBe(wheel.pos_2.x);
});

test('automatic draws that were stopped and continued draw no slots twice', () => {
  const dialog = drawAutomatically(50);
  // The run is stopped while it shows the new page.
  tap(dialog, 'btn_stop');
  opened('UI_ConfirmDlg')?.tap_btn_cancle();
  expect(dialog.wins).toHaveLength(1);
  frames(45);
  expect(dialog.wins).toHaveLength(2);
  tap(dialog, 'btn_stop');
  frames(200);
  expect(dialog.wins).toHaveLength(2);
  opened('UI_ConfirmDlg')?.tap_btn_confirm();
  frames(200);
  expect(dialog.wins).toHaveLength(2);
});

test('after a lost answer automatic draws stand still until the player goes on with them', () => {
  const dialog = drawAutomatically(50);
  delete answers['three.draw.get'];
  frames(100);
  vi.mocked(Server.request).mock.lastCall?.[3]?.({ Code: 0, Message: '' });
  sent.length = 0;
  tap(dialog, 'btn_stop');
  opened('UI_ConfirmDlg')?.tap_btn_cancle();
  expect(routes()).toEqual(['three.draw.get']);
});

test('the last of many prizes is in sight', () => {
  const { list_item, wins } = drawAutomatically(50);
  while (wins.length < 30) frames(10);
  const [last, { scroller }] = [list_item.children.at(-1), list_item];
  expect((last?.y ?? 0) + (last?.height ?? 0)).toBeLessThanOrEqual((scroller?.y ?? 0) + list_item.height);
});

test('automatic draws end when the tickets run out, and their prizes stay in sight', () => {
  const dialog = drawAutomatically(1);
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Draw2Ticket, ItemCount: 0 }]);
  frames(50);
  expect([opened('UI_Draw2AutoDlg'), dialog.wins.length, dialog.btn_stop.visible]).toEqual([dialog, 1, false]);
  expect(read(dialog)).toContain('已召唤 1 次 core_20001 2');
  // Without a prize there is nothing to see.
  dialog.close();
  uiMgr.show('UI_Draw2AutoDlg');
  frames(2);
  expect([opened('UI_Draw2AutoDlg'), opened('UI_ItemGetWayDlg') !== undefined]).toEqual([undefined, true]);
});

test("automatic draws end at the day's limit, and do not begin again", () => {
  const common = [RARE, 8031, 8041];
  answers['three.draw.page'] = page(common, { DrawTime: 99 });
  answers['three.draw.get'] = draw(common, RARE);
  answers['three.draw.give.up'] = page(common, { DrawTime: 100 });
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.Draw2Ticket, ItemCount: 5 }]);
  fm.shopCtrl.wheel.CS_ThreeDraw_Page();
  const settings = open('UI_Draw2AutoSettingDlg');
  tap(settings, 'btn_start');
  frames(50);
  const dialog = opened('UI_Draw2AutoDlg');
  expect([dialog && read(dialog), dialog?.btn_stop.visible]).toEqual([expect.stringContaining('今日自动次数已用完'), false]);
  expect(dialog?.wins).toHaveLength(1);
  dialog?.close();
  expect(read(settings)).toContain('今日剩余 0 次');
  tap(settings, 'btn_start');
  expect([told, opened('UI_Draw2AutoDlg')]).toEqual([['今日自动次数已用完'], undefined]);
});

test('the lines of the odds do not cover each other', () => {
  const { list_explain } = open('UI_Draw2ExplainDlg', { RandonType: E_RandomExplainType.Draw2, helpId: 0 });
  const rows = list_explain.children as UIDraw2ExplainItem[];
  expect(rows.length).toBeGreaterThan(1);
  for (const [i, { y, list_pet }] of rows.slice(0, -1).entries()) expect(rows[i + 1]?.y).toBeGreaterThan(y + list_pet.y + list_pet.height);
});

test.each([
  [E_RandomExplainType.Draw2, E_HelpId.Draw2],
  [E_RandomExplainType.HeroGacha, E_HelpId.Hero],
])('what can be drawn has the colour of its quality: %i', (RandonType, helpId) => {
  const { list_explain } = open('UI_Draw2ExplainDlg', { RandonType, helpId });
  const first = (list_explain.children as UIDraw2ExplainItem[]).map(({ list_pet }) => list_pet.children[0] as UIDraw2PetItem);
  expect(first.slice(0, 2).map(({ ctrl_qual }) => ctrl_qual.selectedIndex)).toEqual([6, 5]);
});

test('the pets to wish for have the colours of their quality', () => {
  const { list_pet } = open('UI_Draw2WishDlg', { wishId: 0 });
  const colours = new Set(list_pet.children.map((pet) => (pet as UIDraw2WishItem).ctrl_qual.selectedIndex));
  expect([...colours]).toEqual([4, 5, 6]);
});

test('of two equal heroes in a draw the first is new, and the second is shown as shards', () => {
  const drawn = [500, 14, 500].map((ItemId) => ({ ItemId, ItemCount: 1 }));
  const { gains, tip } = repeatedHeroes(drawn, [{ HeroId: 500, ReplaceItem: [{ ItemId: 3500, ItemCount: 10 }] }]);
  expect(gains.map(({ IsNew }) => IsNew)).toEqual([undefined, undefined, 0]);
  expect(tip).toBe('重复的英雄变成了南瓜碎片×10');
  expect(repeatedHeroes(drawn, []).tip).toBe('');
});
