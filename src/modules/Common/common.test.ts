import { beforeEach, expect, test, vi } from 'vitest';
import { E_RandomExplainType } from '../../../content/enums';
import { E_ItemId, E_RewardStatus } from '../../../content/vocabulary';
import { UI_AvatarCom } from '../../auto/Common/UI_AvatarCom';
import { UI_ComItem } from '../../auto/Common/UI_ComItem';
import { UI_ComItemList } from '../../auto/Common/UI_ComItemList';
import { UI_ComItemListBag } from '../../auto/Common/UI_ComItemListBag';
import type { UI_CompStar } from '../../auto/Common/UI_CompStar';
import { UI_CompStarList } from '../../auto/Common/UI_CompStarList';
import { UI_CostList } from '../../auto/Common/UI_CostList';
import { UI_EquipList } from '../../auto/Common/UI_EquipList';
import { UI_EquipListItem } from '../../auto/Common/UI_EquipListItem';
import { UI_HeroSpineComp } from '../../auto/Common/UI_HeroSpineComp';
import { UI_ItemCountSlider } from '../../auto/Common/UI_ItemCountSlider';
import { UI_Odds } from '../../auto/Common/UI_Odds';
import { UI_ParticleComp } from '../../auto/Common/UI_ParticleComp';
import type { UI_ResItem } from '../../auto/Common/UI_ResItem';
import { UI_RewardItem } from '../../auto/Common/UI_RewardItem';
import { UI_SpineComp } from '../../auto/Common/UI_SpineComp';
import { UI_SpineShow } from '../../auto/Common/UI_SpineShow';
import { UI_TimeCD } from '../../auto/Common/UI_TimeCD';
import { UI_TopResComp } from '../../auto/Common/UI_TopResComp';
import { GameNode, input, loadScene, ParticleSystem, registerScene, screen } from '../../engine';
import { BaseRed, Cfg, DATE, fm, LayerType, type Screens, show, soundMgr, spineMgr, uiMgr } from '../../framework';
import { frames, open, opened, put, sent, settle, tap, useScreens } from '../../screens.fixture';
import { KitComponent, type KitObject } from '../../uikit';
import { ParamCollector } from '../Guide/ParamCollector';
import { walk } from '../Guide/walk';
import { E_ItemCtrl } from '../Item/E_Item';
import { ItemUtil } from '../Item/ItemUtil';
import { E_RechargeCtrl } from '../Recharge/E_Recharge';
import { read } from '../reading.fixture';
import { E_AudioKey, E_CompClickType, E_ParticleKey } from '../shared/E_Common';
import { E_GameRedKey } from '../shared/E_GameRedKey';
import { E_UserCtrl } from '../shared/E_User';
import { E_UICtrl } from '../shared/UICtrl';
import { evenLine } from './RewardLines';
import { shortAmount } from './shortAmount';
import type { UICostItem } from './view/UICostItem';
import type { UIHeroSpineComp } from './view/UIHeroSpineComp';
import type { UIItemCountSlider } from './view/UIItemCountSlider';
import type { UIResHpItem } from './view/UIResHpItem';
import type { UISpineComp } from './view/UISpineComp';

const EQUIPMENT = 130306;
const GEM = 200405;
const FRAGMENT = 50;

useScreens('Common');

const own = (...items: [itemId: number, count: number][]): void =>
  fm.itemCtrl.setItems(items.map(([ItemId, ItemCount]) => ({ ItemId, ItemCount })));
/** Rewards that flew to the bars, in order. */
const flown: [itemId: number, count: number][] = [];
beforeEach(() => {
  flown.length = 0;
  fm.uiCtrl.on(E_UICtrl.FlyItemAnim, (itemId, count) => flown.push([itemId, count]));
});

test("a tap on a cell opens the item's details, or goes to the list around the cell", () => {
  const tapped: number[] = [];
  const data = { items: [[E_ItemId.Gold, 5]], clickType: E_CompClickType.CustomFunc, customCallBack: (row: number) => tapped.push(row) };
  const bag = put<UI_ComItemListBag>(UI_ComItemListBag.createInstance(), data);
  const icon = (): KitObject => (bag.list_item.children[0] as UI_ComItem).item_icon.img_icon;
  icon().fireClick();
  frames(2);
  expect([opened('UI_ItemInfoDlg')?.uiData, tapped]).toEqual([{ itemId: E_ItemId.Gold, hasNum: 5, use: undefined }, []]);
  opened('UI_ItemInfoDlg')?.close();

  bag.setUIData({ ...data, noInfo: true });
  icon().fireClick();
  frames(2);
  expect([opened('UI_ItemInfoDlg'), tapped]).toEqual([undefined, [0]]);
  // Whole rows fill the bag.
  expect([bag.list_item.height > bag.height / 2, bag.list_item.height <= bag.height]).toEqual([true, true]);
  bag.setUIData({ items: [] });
  expect(bag.lbl_empty.visible).toBe(true);
});

test('who claims one reward after another is not held up: of three taps a second, each one counts', () => {
  const claimed = vi.fn(() => void show('UI_GetItemDlg2', { itemBases: [{ ItemId: E_ItemId.Gold, ItemCount: 5 }] }));
  const button = uiMgr.getTray(LayerType.base)?.addChild(new KitComponent());
  button?.setSize(200, 100);
  button?.onClick(claimed);
  for (let tap = 0; tap < 6; tap++) {
    input.start(0, 100, screen.height - 50);
    frames(3);
    input.end(0, 100, screen.height - 50);
    frames(18);
  }
  expect(claimed).toHaveBeenCalledTimes(3);
  button?.dispose();
});

test('a reused cell shows nothing of its last item', () => {
  const cell = put<UI_ComItem>(UI_ComItem.createInstance(), { itemId: EQUIPMENT, itemNum: 3, redFunc: () => true });
  const look = () => [
    cell.ctrl_show_num.selectedIndex,
    cell.ctrl_equip.selectedIndex,
    cell.ctrl_gem.selectedIndex,
    cell.red.visible,
    cell.flur.url !== '',
    cell.flur.additive && cell.flur.customMaterialId !== '',
    cell.item_quality.ctrl_qual.selectedIndex,
  ];
  expect([look(), cell.lbl_stage.text]).toEqual([[1, 1, 0, true, true, true, 6], `${Cfg.get('Equipment', EQUIPMENT)?.Stage}阶`]);
  cell.setUIData({ itemId: GEM, itemNum: 0 });
  expect([look(), cell.lbl_cnt.text, cell.ctrl_type.selectedIndex]).toEqual([[1, 0, 1, false, true, true, 5], '0', 4]);
  cell.setUIData({ itemId: E_ItemId.Diamond });
  expect(look()).toEqual([0, 0, 0, false, false, false, 4]);
});

test('the stamina bar counts down to the next point, adds it, and stops when full', () => {
  Object.assign(fm.canteenCtrl, { power: 28, maxPower: 30, lastPowerTime: DATE.sec });
  BaseRed.root.add(E_GameRedKey.Energy);
  const bar = put<UI_TopResComp>(UI_TopResComp.createInstance(), { itemIds: [E_ItemId.Energy, E_ItemId.Gold] });
  const cell = bar.list_res.children[0] as UIResHpItem;
  const period = cell.endTime - DATE.sec;
  const look = () => [cell.lbl_cnt.text, cell.lbl_time.visible];
  const before = cell.lbl_time.text;
  frames(2, 1);
  expect(cell.lbl_time.text < before).toBe(true);
  expect(look()).toEqual(['28/30', true]);
  frames(period, 1);
  expect(look()).toEqual(['29/30', true]);
  frames(period, 1);
  expect(look()).toEqual(['30/30', false]);
  Object.assign(fm.canteenCtrl, { power: 12, lastPowerTime: DATE.sec });
  fm.itemCtrl.emit(E_ItemCtrl.ItemChanged, E_ItemId.Energy);
  expect(look()).toEqual(['12/30', true]);
  const isSold = () => {
    fm.rechargeCtrl.payOpen = !fm.rechargeCtrl.payOpen;
    fm.rechargeCtrl.emit(E_RechargeCtrl.PayOpen);
    return cell.ctrl_buy.selectedIndex;
  };
  expect([isSold(), isSold()]).toEqual([0, 1]);
});

test.each([
  // Owned amounts of the items 11 and 12, the price, whether it can be paid.
  [
    'equal is enough',
    [5, 5],
    [
      [11, 5],
      [12, 5],
    ],
    1,
  ],
  [
    'one is short',
    [5, 4],
    [
      [11, 5],
      [12, 5],
    ],
    0,
  ],
  ['nothing is owned', [0, 0], [[11, 1]], 0],
  ['no price', [0, 0], [], 1],
])('%s', (_, [first = 0, second = 0], items, enough) => {
  own([11, first], [12, second]);
  const list = put<UI_CostList>(UI_CostList.createInstance(), { items });
  expect(list.ctrl_enough.selectedIndex).toBe(enough);
  own([11, 99], [12, 99]);
  expect(list.ctrl_enough.selectedIndex).toBe(1);
  const cells = list.list_cost.children as UICostItem[];
  expect(cells.map(({ lbl_cost, ctrl_enough }) => [lbl_cost.text, ctrl_enough.selectedIndex])).toEqual(
    items.map(([, need]) => [`99/${need}`, 1]),
  );
  expect(cells.map(({ item_quality }) => item_quality.ctrl_qual.selectedIndex)).toEqual(
    items.map(([id]) => Cfg.get('Item', id ?? 0)?.Quality),
  );
  own([11, 0], [12, 99]);
  expect(cells.map(({ ctrl_enough }) => ctrl_enough.selectedIndex)).toEqual(items.map(([id]) => (id === 11 ? 0 : 1)));
});

test('the first tap shows all rewards, and the second closes the dialog and lets them fly', () => {
  const items: [itemId: number, count: number][] = [
    [E_ItemId.Gold, 10],
    [E_ItemId.Energy, 5],
    [E_ItemId.Gold, 7],
  ];
  const dialog = open('UI_GetItemDlg', { items, tip: '重复的英雄变成了碎片' });
  expect(dialog.lbl_tip.text).toBe('重复的英雄变成了碎片');
  const shown = (): number => dialog.list_item.children.filter(({ node }) => node.opacity === 255).length;
  // A reward pops up: it begins large and faint.
  const popped = new Set<KitObject>();
  for (let i = 0; i < 25; i++) {
    frames(1);
    for (const cell of dialog.list_item.children) if (cell.node.scaleX > 1 && cell.node.opacity % 255) popped.add(cell);
  }
  expect([shown(), popped.size]).toEqual([1, 2]);
  vi.mocked(soundMgr.playEffect).mockClear();
  dialog.btn_mask.fireClick();
  expect([shown(), flown]).toEqual([3, []]);
  expect(soundMgr.playEffect).toHaveBeenCalledWith(E_AudioKey.GET_REWARD);
  // A tap on a reward closes the dialog and does not describe the item.
  dialog.list_item.children[0]?.fireClick();
  expect([opened('UI_GetItemDlg'), flown]).toEqual([undefined, items]);
});

test('the first tap shows all prizes of a draw, the next one closes the dialog', () => {
  const dialog = open('UI_GetItemDlg2', { itemBases: Array.from({ length: 10 }, () => ({ ItemId: E_ItemId.Gold, ItemCount: 5 })) });
  dialog.btn_mask.fireClick();
  expect(read(dialog.get_item_comp)).toBe(Array(10).fill('gold 5').join(' '));
  // This tap meets one of the prizes.
  dialog.get_item_comp.list_item.children[0]?.fireClick();
  expect(opened('UI_GetItemDlg2')).toBeUndefined();
});

test('a new hero is introduced before the other rewards are revealed', async () => {
  const show = vi.spyOn(uiMgr, 'show');
  vi.spyOn(uiMgr, 'hasOpened').mockReturnValue(true);
  const itemBases = [1, 300, 2, 11].map((ItemId) => ({ ItemId, ItemCount: 1, IsNew: 1 }));
  const dialog = open('UI_GetItemDlg2', { itemBases, tip: '重复的英雄变成了碎片' });
  expect(dialog.lbl_tip.text).toBe('重复的英雄变成了碎片');
  const shown = (): number => dialog.get_item_comp.list_item.children.filter(({ visible }) => visible).length;
  show.mockClear();
  show.mockResolvedValue(true);
  frames(20);
  expect([shown(), show.mock.calls]).toEqual([2, []]);
  await settle();
  expect([shown(), show.mock.calls]).toEqual([2, [['UI_CoreGetDlg', { cfg2: Cfg.get('HeroBase', 300), type: 1 }]]]);
  fm.uiCtrl.emit(E_UICtrl.UIGetItemCompRestart);
  frames(20);
  expect(shown()).toBe(4);
  dialog.btn_mask.fireClick();
  expect(flown).toEqual([1, 300, 2, 11].map((itemId) => [itemId, 1]));
});

test.each<[situation: string, items: [itemId: number, count: number][], icons: number]>([
  ['many of one item', [[E_ItemId.Diamond, 50]], 20],
  [
    'two lots of one item',
    [
      [E_ItemId.Gold, 8],
      [E_ItemId.Gold, 7],
    ],
    15,
  ],
  [
    'two items, one that stays',
    [
      [E_ItemId.Gold, 30],
      [E_ItemId.Energy, 9],
      [E_ItemId.CampActive, 2],
    ],
    22,
  ],
  [
    'nothing that flies',
    [
      [E_ItemId.Energy, 9],
      [E_ItemId.Gold, 0],
    ],
    0,
  ],
])('%s', (_, items, count) => {
  show('UI_FlyItemDlg', { items, endX: 300, endY: 200 });
  frames(2);
  const icons = opened('UI_FlyItemDlg')?.children.slice(1) ?? [];
  expect(icons.length).toBe(count);
  // They burst out around the middle of their dialog, at most 350 to the side and 300 up or down.
  frames(30);
  const isNear = ({ x, y, parent }: KitObject): boolean =>
    Math.abs(x - (parent?.width ?? 0) / 2) < 351 && Math.abs(y - (parent?.height ?? 0) / 2) < 301;
  expect(
    icons.filter((icon) => !isNear(icon) || !/gold|diamond|active/.test(read(icon))).map((icon) => [icon.x, icon.y, read(icon)]),
  ).toEqual([]);
  const ends = new Set<string>();
  for (let i = 0; i < 300 && opened('UI_FlyItemDlg'); i++) {
    frames(1);
    for (const icon of icons) if (icon.isShown && icon.scaleX === 0.6) ends.add(Object.values(icon.localToGlobal()).map(Math.round).join());
  }
  expect([opened('UI_FlyItemDlg'), [...ends]]).toEqual([undefined, count ? ['300,200'] : []]);
  // Each is heard once.
  expect(vi.mocked(soundMgr.playEffect).mock.calls.filter(([key]) => key === E_AudioKey.ItemFly)).toHaveLength(count);
});

test('a reward flies to its icon in the bar', () => {
  const bar = put<UI_TopResComp>(UI_TopResComp.createInstance(), { itemIds: [E_ItemId.Diamond, E_ItemId.Gold] });
  const { img_icon } = bar.list_res.children[1] as unknown as { img_icon: KitObject };
  expect(bar.list_res.children.map((cell) => (cell as UI_ResItem).ctrl_buy.selectedIndex)).toEqual([1, 0]);
  const show = vi.spyOn(uiMgr, 'show');
  fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, 11, 5);
  fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, E_ItemId.Gold, 5);
  const { x, y } = img_icon.localToGlobal(img_icon.width / 2, img_icon.height / 2);
  // Another screen covers the bar.
  bar.visible = false;
  fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, E_ItemId.Gold, 6);
  expect(show.mock.calls).toEqual([['UI_FlyItemDlg', { items: [[E_ItemId.Gold, 5]], endX: x, endY: y }]]);
});

test('a tap on the bar leads to the shop of the resource, and to diamonds only while payments are open', () => {
  const show = vi.spyOn(uiMgr, 'show').mockResolvedValue(true);
  const bar = put<UI_TopResComp>(UI_TopResComp.createInstance(), { itemIds: [E_ItemId.Diamond, E_ItemId.Energy] });
  const shops = (payOpen: boolean) => {
    show.mockClear();
    fm.rechargeCtrl.payOpen = payOpen;
    fm.rechargeCtrl.emit(E_RechargeCtrl.PayOpen);
    for (const cell of bar.list_res.children) cell.fireClick();
    return show.mock.calls.map(([name]) => name);
  };
  const signs = () => bar.list_res.children.map((cell) => (cell as UI_ResItem).ctrl_buy.selectedIndex);
  expect([shops(false), signs()]).toEqual([['UI_PowerBuyDlg'], [0, 0]]);
  expect([shops(true), signs()]).toEqual([
    ['UI_GemShopDlg', 'UI_PowerBuyDlg'],
    [1, 1],
  ]);
});

test('the time that is left is counted', () => {
  const clock = put<UI_TimeCD>(UI_TimeCD.createInstance(), { endTime: DATE.now + 3_600_000 });
  const { text } = clock.lbl_time;
  frames(61, 1);
  expect(clock.lbl_time.text).not.toBe(text);
});

test('the chosen number stays between its limits', () => {
  const told: number[] = [];
  const slider = put<UIItemCountSlider>(UI_ItemCountSlider.createInstance(), {
    max: 3,
    min: 1,
    onSlide: (count: number) => told.push(count),
  });
  told.length = 0;
  slider.btn_reduce.fireClick();
  for (let i = 0; i < 4; i++) slider.btn_add.fireClick();
  expect([slider.getNum(), told]).toEqual([3, [2, 3]]);
  slider.btn_reduce.fireClick();
  expect(slider.getNum()).toBe(2);
  slider.setUIData({ max: 1 });
  expect([slider.getNum(), slider.max]).toEqual([1, 3]);
});

test.each([1, 2])('of 35 fragments the player can merge ten, twenty or thirty: %i0', (MergeCount) => {
  own([FRAGMENT, 35]);
  ItemUtil.showItemInfo(FRAGMENT, undefined, true);
  frames(2);
  const dialog = opened('UI_ItemMergeDlg') as Screens['UI_ItemMergeDlg'];
  expect([dialog.lbl_cnt.text, dialog.counter.max, dialog.counter.getNum()]).toEqual(['拥有 35', 3, 1]);
  if (MergeCount > 1) dialog.counter.btn_add.fireClick();
  tap(dialog, 'btn_merge');
  expect([sent.at(-1), opened('UI_ItemMergeDlg')]).toEqual([['item.fragment', { ItemId: FRAGMENT, MergeCount }], undefined]);
});

test('the portrait follows name, level and picture, and odds stand side by side', () => {
  const portrait = put<UI_AvatarCom>(UI_AvatarCom.createInstance(), undefined);
  const after = (event: E_UserCtrl.ExpChange | E_UserCtrl.Rename | E_UserCtrl.AvatarChange, change: object) => {
    Object.assign(fm.userCtrl, change);
    fm.userCtrl.emit(event);
    return read(portrait);
  };
  const half = (Cfg.get('AccountLevel', 7)?.Exp ?? 0) / 2;
  const seen = [
    after(E_UserCtrl.ExpChange, { UserName: '栗子', level: 7, exp: half, HeadId: 300 }),
    after(E_UserCtrl.Rename, { UserName: '松果' }),
    after(E_UserCtrl.AvatarChange, { HeadId: 301 }),
  ];
  expect(seen).toEqual(['300 50% 7 栗子', '300 50% 7 松果', '301 50% 7 松果']);
  const odds = put<UI_Odds>(UI_Odds.createInstance(), { type: E_RandomExplainType.Gacha2, columns: 4 });
  const { list_odds, bar_3, bar_4, bar_5, bar_6 } = odds;
  for (const [better, bar] of [
    [bar_6, bar_5],
    [bar_5, bar_4],
    [bar_4, bar_3],
  ] as const)
    expect(better.x + better.width).toBeCloseTo(bar.x);
  const bars = odds.children.filter(({ name, isShown }) => name.startsWith('bar_') && isShown);
  expect(bars.reduce((sum, { width }) => sum + width, 0)).toBeCloseTo(odds.width - 24);
  expect(new Set(list_odds.children.map(({ y }) => y)).size).toBe(1);
  expect(list_odds.children.map(({ x }) => Math.round((4 * x) / list_odds.width))).toEqual([0, 1, 2, 3]);
});

test('amounts are shortened, and rewards are spread evenly over lines', () => {
  expect([10000, 10001, 123456, 2_500_000].map(shortAmount)).toEqual(['10000', '10K', '123.4K', '2500K']);
  expect([0, 1, 5, 6, 7, 11, 40].map(evenLine)).toEqual([5, 1, 5, 3, 4, 4, 5]);
});

test('a dialog is as low as the ways to its item allow, and stays in the middle', () => {
  const look = (itemId: number) => {
    const dialog = open('UI_ItemInfoDlg', { itemId });
    frames(60);
    const { com_frame: frame, list_way: list, sheet } = dialog;
    const bottom = (object: KitObject) => object.localToGlobal(0, object.height).y;
    const middle = frame.localToGlobal(0, frame.height / 2).y;
    const margins = [bottom(frame) - bottom(list), sheet.localToGlobal().y - frame.localToGlobal().y, middle];
    dialog.close();
    return { height: frame.height, margins: margins.map(Math.round) };
  };
  const [few, many] = [look(E_ItemId.Exp), look(E_ItemId.Gold)];
  expect(few.height).toBeLessThan(many.height);
  expect(few.margins).toEqual(many.margins);
});

test('many rewards stand in even lines, which scroll along as they appear', () => {
  const lines = (count: number) => {
    const items = Array.from({ length: count }, (): [number, number] => [E_ItemId.Gold, 1]);
    const dialog = open('UI_GetItemDlg', { items });
    frames(400);
    const list = dialog.list_item;
    const first = list.children.filter(({ y }) => y === list.children[0]?.y).length;
    const { height } = list;
    const isScrolled = (list.scroller?.y ?? 0) > 0;
    // A tap anywhere closes the dialog.
    (count === 6 ? list : dialog.btn_mask).fireClick();
    expect(opened('UI_GetItemDlg')).toBeUndefined();
    return { first, isScrolled, height };
  };
  const [six, seven, sixty] = [6, 7, 60].map(lines);
  expect([six, seven, sixty]).toMatchObject([
    { first: 3, isScrolled: false },
    { first: 4, isScrolled: false },
    { first: 5, isScrolled: true },
  ]);
  expect(six?.height).toBeLessThan(sixty?.height ?? 0);
});

test('a hero cheers when chosen, moves when touched, and then stands again, as large and dark as he was told to be', async () => {
  const hero = put<UIHeroSpineComp>(UI_HeroSpineComp.createInstance(), { key: 'hero/300', scale: 0.3 });
  hero.spine.setColor(0x808080);
  const { skeleton, node } = hero.spine;
  await settle();
  const after = async (move: () => void) => {
    move();
    frames(1);
    const { animation } = skeleton;
    await settle(20);
    return [animation, skeleton.animation];
  };
  expect([skeleton.animation, node.scaleX, node.color]).toEqual(['idle', 0.3, 0x808080]);
  expect(await after(() => hero.playSelect())).toEqual(['idle_cheering', 'idle']);
  expect(await after(() => hero.playUp())).toEqual(['idle_cheering', 'idle']);
  expect(await after(() => hero.playWin())).toEqual(['win', 'idle']);
  expect(await after(() => hero.playRandAnim())).toEqual([expect.not.stringMatching(/^idle$/), 'idle']);
});

test('a lent hero is as large as he was told to be, and a lent weapon stands higher', () => {
  const place = put<UI_SpineShow>(UI_SpineShow.createInstance(), { key: 'hero/300', scale: 0.7, type: 2 });
  const { scaleX, y } = place.spine;
  place.setUIData({ key: 'weapon/1', type: 0 });
  expect([scaleX, place.spine.y < y]).toEqual([0.7, true]);
});

test('of figures that are asked for in haste, the last one is shown', async () => {
  const place = put<UISpineComp>(UI_SpineComp.createInstance(), { key: 'hero/300' });
  for (const key of ['hero/301', 'hero/500', 'hero/301']) place.setUIData({ key });
  await settle();
  expect(place.skeleton.skeletonData === spineMgr.getSpine('hero/301')?.getSkelData()).toBe(true);
  // Until the next one has come, the old one is hidden.
  place.setUIData({ key: 'hero/600' });
  expect(place.skeleton.skeletonData === null).toBe(true);
});

test('a single reward stands in the middle of its list, or at the left where a screen wants it', () => {
  const place = (align_left: boolean) => {
    const { list_item } = put<UI_ComItemList>(UI_ComItemList.createInstance(), { items: [[E_ItemId.Gold, 5]], align_left });
    const cell = list_item.children[0] as KitObject;
    return Math.round(cell.x + cell.width / 2 - list_item.width / 2);
  };
  expect([place(false), place(true) < -200]).toEqual([0, true]);
});

test('a reward glows while it can be claimed', () => {
  const cell = put<UI_RewardItem>(UI_RewardItem.createInstance(), { itemId: E_ItemId.Gold });
  const glows = [E_RewardStatus.NotReached, E_RewardStatus.Claimable, E_RewardStatus.Claimed].map((state) => {
    cell.setUIData({ itemId: E_ItemId.Gold, state });
    return cell.ring.isShown;
  });
  expect(glows).toEqual([false, true, false]);
});

test('new equipment is marked', () => {
  const cell = put<UI_EquipListItem>(UI_EquipListItem.createInstance(), { equipInfo: { Ulid: 'a', ConfId: EQUIPMENT } });
  const isMarked = (...fresh: string[]) => {
    fm.equipCtrl.showingNewEquip = fresh;
    cell.setUIData(cell.uiData);
    return / new$/.test(read(cell));
  };
  expect([isMarked('a'), isMarked('b')]).toEqual([true, false]);
});

test('the guide finds the piece that is better than the worn one', () => {
  const items = [0, 5].map((Atk) => ({ Ulid: `${Atk}`, ConfId: EQUIPMENT, Atk }));
  const { list_equip } = put<UI_EquipList>(UI_EquipList.createInstance(), { items });
  expect(walk(list_equip, new ParamCollector(['-1', 'isBetter', 'true']))).toBe(list_equip.children[1]);
});

test('a list without equipment says so', () => {
  expect(read(put(UI_EquipList.createInstance(), { items: [] }))).toBe('暂无装备');
});

test('a skill is explained where it was tapped, but never below the screen', () => {
  const place = (y: number) => {
    const dialog = open('UI_SkillDetailDlg', { cfg: Cfg.get('CoreBase', 50001), global: { x: 0, y }, type: 0 });
    const { detailG, height } = dialog;
    dialog.close();
    return { top: detailG.y, bottom: height - detailG.y - detailG.height };
  };
  expect(place(400).top - place(300).top).toBeCloseTo(100);
  expect(place(5000).bottom).toBeCloseTo(0);
});

test('a button has the particles that it was given', async () => {
  const place = put(UI_ParticleComp.createInstance(), { url: E_ParticleKey.star });
  await settle();
  expect(place.node.getComponent(ParticleSystem)?.look?.rate).toBeGreaterThan(0);
});

test('the name of an item has the colour of its quality', () => {
  const colour = (itemId: number, screen: 'UI_ItemInfoDlg' | 'UI_ItemMergeDlg' = 'UI_ItemInfoDlg') => {
    const dialog = open(screen, { itemId });
    const { color } = dialog.lbl_name1;
    dialog.close();
    return color;
  };
  expect(colour(E_ItemId.Gold)).not.toBe(colour(E_ItemId.Diamond));
  expect(colour(FRAGMENT, 'UI_ItemMergeDlg')).toBe(colour(FRAGMENT));
});

test('a new star lands, those before it do not', () => {
  const stars = put<UI_CompStarList>(UI_CompStarList.createInstance(), { star: 2, of: 300 });
  const landing = (star: number, of: number) => {
    frames(100);
    stars.setUIData({ star, of });
    return stars.list_star.children.map((one) => Number((one as UI_CompStar).land.isPlaying)).join('');
  };
  expect([landing(3, 300), landing(3, 300), landing(5, 301)]).toEqual(['00100', '00000', '00000']);
});

test('during a battle no ways to an item are offered, and without payments none to the shop', () => {
  const ways = (): number => {
    const dialog = open('UI_ItemInfoDlg', { itemId: E_ItemId.Gold });
    const { numItems } = dialog.list_way;
    expect(dialog.access.isShown).toBe(numItems > 0);
    dialog.close();
    return numItems;
  };
  const all = ways();
  fm.rechargeCtrl.payOpen = false;
  expect([ways() > 0, ways() < all]).toEqual([true, true]);
  registerScene('game', () => new GameNode());
  loadScene('game');
  frames(2);
  expect(ways()).toBe(0);
});
