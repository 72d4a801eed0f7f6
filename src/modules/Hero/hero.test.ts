import { expect, test, vi } from 'vitest';
import { E_BaseAttributeType } from '../../../content/enums';
import type { HeroDetail, SCMainScene, SCUmbrixInfo } from '../../auto/messages';
import { Cfg, fm, type Row, type Screens, uiMgr } from '../../framework';
import { answers, frames, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitObject } from '../../uikit';
import { ItemUtil } from '../Item/ItemUtil';
import { expectSeen, read } from '../reading.fixture';
import { E_TipsEffect } from '../System/E_System';
import { E_UICtrl } from '../shared/UICtrl';
import { E_HeroCtrl } from './E_Hero';
import type { UITalentListItem2 } from './view/UITalentListItem2';
import type { UIUmbrixItem } from './view/UIUmbrixItem';

import.meta.glob('./view/*.ts', { eager: true });

useScreens('Hero');

const SHARD = 3300;
const hero = (ConfId: number, Star: number, more: Partial<HeroDetail> = {}): HeroDetail => ({
  ConfId,
  Star,
  Level: 1,
  Atk: 100,
  Hp: 1000,
  StarConsume: [{ ItemId: SHARD + ConfId - 300, ItemCount: 30 }],
  LevelConsume: [{ ItemId: 1, ItemCount: 500 }],
  HeroSkill: { Id: ConfId, SkillEntry: [{ SkillList: [1, 2, 3, 4, 5, 6] }] },
  HeroEntry: [],
  HeroCore: 0,
  SuperClose: 1,
  ...more,
});

test('heroes are sorted, and a newly unlocked one stays selected', () => {
  fm.itemCtrl.itemMap.set(3302, 30);
  answers['hero.list'] = { HeroInfoList: [hero(300, 0), hero(301, -1), hero(302, -1), hero(500, 2), hero(600, -1)] };
  const view = open('UI_HeroListView');
  // Sorted by stars, then quality, then shards.
  expect(view.list.map(({ ConfId }) => ConfId)).toEqual([500, 300, 600, 302, 301]);
  expect(view.selected?.ConfId).toBe(300);
  // A hero has come in another way.
  sent.length = 0;
  fm.heroCtrl.SC_HeroPush();
  expect(sent).toEqual([['hero.list', null]]);
  expect(view.lbl_hpAll.text).toBe('2000');
  const arrows = () => [view.btn_left.isShown, view.btn_right.isShown];
  expect(arrows()).toEqual([true, true]);
  view.list_hero.children.at(-1)?.fireClick();
  expect(arrows()).toEqual([true, false]);
  view.list_hero.children[0]?.fireClick();
  expect(arrows()).toEqual([false, true]);
  tap(view, 'btn_right');

  tap(view, 'btn_right');
  tap(view, 'btn_upgrade');
  frames(30);
  expectSeen('碎片不足 shard_600 解锁需要30个灯笼碎片');
  // The player follows a way to more shards.
  fm.uiCtrl.closeJumpOpenView();
  expect(opened('UI_HeroGetHintDlg')).toBeUndefined();
  fm.itemCtrl.setItems([{ ItemId: 3600, ItemCount: 30 }]);
  tap(view, 'btn_upgrade');
  expect(sent.at(-1)).toEqual(['hero.star.up', { HeroId: 600 }]);
  tap(view, 'btn_right');
  answers['hero.star.up'] = { HeroId: 302, HeroDetail: hero(302, 0) };
  tap(view, 'btn_upgrade');
  const celebration = opened('UI_CoreGetDlg');
  expect(celebration?.uiData).toMatchObject({ type: 1, cfg2: { Id: 302 } });
  // Other rewards that wait for it are revealed.
  const goOn = vi.fn();
  fm.uiCtrl.on(E_UICtrl.UIGetItemCompRestart, goOn);
  celebration?.close();
  expect(goOn).toHaveBeenCalledOnce();
  expect([view.selected?.ConfId, view.selectIdx]).toEqual([302, 1]);

  tap(view, 'btn_wear');
  answers['hero.select'] = {};
  expect(fm.heroCtrl.useHeroId).toBe(300);
  tap(view, 'btn_wear');
  expect(fm.heroCtrl.useHeroId).toBe(302);
  expect(view.ctrl_state.selectedIndex).toBe(2);
  expect(view.spine.spine.skeleton.animation).toBe('idle_cheering');
});

test('the card of the hero who stands there is in sight', () => {
  answers['hero.list'] = { HeroInfoList: [300, 301, 302, 500, 600].map((id) => hero(id, 0)) };
  fm.heroCtrl.useHeroId = 300;
  const view = open('UI_HeroListView');
  const { list_hero } = view;
  for (const index of [4, 3, 2, 1, 0]) {
    frames(60);
    const card = list_hero.children[index] as KitObject;
    const left = card.x - (list_hero.scroller?.x ?? 0);
    expect([view.selectIdx, left >= 0, left + card.width <= list_hero.width]).toEqual([index, true, true]);
    tap(view, 'btn_left');
  }
});

test.each(['UI_HeroListView', 'UI_UmbrixView'] as const)('on low screens the figure of %s is smaller', (screen) => {
  const view = open(screen);
  const size = (height: number) => {
    view.resizeHeight(height);
    frames(1);
    return view.spine.scaleX;
  };
  expect(size(1000)).toBeLessThan(size(1624));
});

test('each level is compared with its own price, and the red dot of the stars follows the bag', () => {
  fm.itemCtrl.itemMap.set(1, 600);
  fm.heroCtrl.heroMap.set(301, hero(301, 2));
  const dialog = open('UI_HeroInfoDlg', { hero: hero(301, 2) });
  const rose: E_TipsEffect[] = [];
  fm.heroCtrl.on(E_HeroCtrl.HeroUp, (tip) => rose.push(tip));
  answers['hero.upgrade'] = {
    HeroId: 301,
    LevelNext: { Level: 3, Atk: 112, Hp: 1035 },
    HeroDetail: hero(301, 2, { Level: 2, Hp: 1035, LevelConsume: [{ ItemId: 1, ItemCount: 900 }] }),
  };
  const shown = vi.spyOn(uiMgr, 'show');
  tap(dialog, 'btn_upgrade');
  expect([rose, dialog.spine.spine.skeleton.animation]).toEqual([[E_TipsEffect.Level], 'idle_cheering']);
  // He does not change the power of the player, who has chosen another hero.
  expect(shown.mock.calls[0]).toEqual(['UI_TipsEffect', { type: E_TipsEffect.HP, power: 1000, add: 35 }]);
  expect([dialog.lbl_atk_add1, dialog.lbl_hp_add1, dialog.lbl_atk_add2].map(({ visible }) => visible)).toEqual([true, false, false]);
  tap(dialog, 'btn_upgrade');
  expect(sent.filter(([route]) => route === 'hero.upgrade')).toHaveLength(1);
  expect(opened('UI_ItemGetWayDlg')).toBeDefined();

  expect(dialog.red_starup_1.visible).toBe(false);
  fm.itemCtrl.setItems([{ ItemId: SHARD + 1, ItemCount: 30 }]);
  expect([dialog.red_starup_1.visible, dialog.red_upgrad_1.visible]).toEqual([true, false]);
});

test('at the highest level no price is shown', () => {
  const best = hero(301, 2, { Level: 100 });
  fm.heroCtrl.heroMap.set(301, best);
  const dialog = open('UI_HeroInfoDlg', { hero: best });
  frames(30);
  expect(read(dialog)).toContain('等级 100 100 1000 tab-chosen 升级 升星 已满级');
});

test('an ultimate skill can only be switched by a player who owns the hero', () => {
  answers['hero.list'] = { HeroInfoList: [hero(300, 0), hero(301, 0, { HeroCore: 9301 }), hero(302, -1, { HeroCore: 9302 })] };
  const view = open('UI_HeroListView');
  expect(view.ctrl_core.selectedIndex).toBe(0);
  tap(view, 'btn_left');
  tap(view, 'heroCore', 'btn_use');
  expect([fm.coreCtrl.HeroCloseList, sent.at(-1)]).toEqual([[301], ['main.change.super.hero', { HeroIdList: [301] }]]);
  expect(read(view.heroCore)).toContain('switch-off');
  tap(view, 'heroCore', 'btn_use');
  expect(sent.at(-1)).toEqual(['main.change.super.hero', { HeroIdList: [-1] }]);
  tap(view, 'btn_right');
  tap(view, 'btn_right');
  tap(view, 'heroCore', 'btn_use');
  expect(told).toEqual(['英雄核心已关闭', '英雄核心已开启', '请先解锁英雄']);
});

const talents = (level: number, big: number): void => {
  const price = (table: 'Talent' | 'Talent2', id: number) =>
    Cfg.get(table, id, true) ? [{ ItemId: table === 'Talent' ? 1 : 15, ItemCount: 10 }] : [];
  Object.assign(fm.heroCtrl, { talentLv: level, Consume: price('Talent', level + 1), talentLv2: big, Consume2: price('Talent2', big + 1) });
};
const row = (view: { list_skill: { itemIndexToChildIndex(index: number): number; children: unknown[] } }, index: number) =>
  view.list_skill.children[view.list_skill.itemIndexToChildIndex(index)] as UITalentListItem2;

const middle = (object: KitObject) => object.localToGlobal(object.width / 2, object.height / 2);
/** Height of the light on the screen. */
const lightOf = (view: Screens['UI_TalentView2']) => view.localToGlobal(0, view.up_line.y).y;

test("the talent tree opens at its foot, and its branches are lit up to the player's level", () => {
  fm.itemCtrl.itemMap.set(1, 10);
  fm.StageCtrl.maxStage = 3;
  talents(0, 0);
  const view = open('UI_TalentView2');
  const last = view.list.length - 1;
  expect(view.list[last]?.Id).toBe(1);
  // The first row runs from left to right: the first talent is the next one.
  const foot = row(view, last);
  expect([foot.talent_0, foot.talent_1, foot.talent_2].map((icon) => icon.uiData)).toMatchObject([
    { id: 1, red: true },
    { id: 2, red: false },
    { id: 3, red: false },
  ]);
  expect(view.up_line.height).toBe(0);

  answers['talent.upgrade.all'] = { Talent: { Level: 4, Consume: [{ ItemId: 1, ItemCount: 99 }] } };
  tap(view, 'btn_up');
  frames(30);
  expect([foot.unlock_left, foot.unlock_right, foot.unlock_bottom].map(({ visible }) => visible)).toEqual([true, true, true]);
  // The second row runs from right to left.
  const second = row(view, last - 1);
  expect(second.talent_2.uiData).toMatchObject({ id: 4, unlock: 1 });
  expect([foot.ctrl_odd.selectedIndex, second.ctrl_odd.selectedIndex]).toEqual([0, 1]);
  expect([second.unlock_right, second.unlock_left, second.unlock_bottom].map(({ visible }) => visible)).toEqual([true, false, false]);
  expect(lightOf(view)).toBeCloseTo(middle(second).y);
  tap(view, 'btn_up');
  expect(told).toEqual(['暂无可升级的天赋']);
});

test.each([
  [2, false],
  [3, true],
])('after stage %i all talents can be bought at once: %s', (stage, canBuy) => {
  fm.StageCtrl.maxStage = stage;
  talents(4, 0);
  expect(open('UI_TalentView2').btn_up.isShown).toBe(canBuy);
});

test('after a login the chosen hero stands there, and the first one for players without a choice', () => {
  const heroAfter = (Hero: number) => {
    fm.heroCtrl.takeSnapshot({ Talent: { Level: 1, Consume: [] }, Hero } as unknown as SCMainScene);
    return fm.heroCtrl.useHeroId;
  };
  expect([500, 0].map(heroAfter)).toEqual([500, 300]);
});

test.each([
  [9, false],
  [10, true],
])('after a login with %i books for a big talent at 10, it glows: %s', (books, glows) => {
  fm.itemCtrl.itemMap.set(15, books);
  const Talent2 = { Level: 0, Consume: [{ ItemId: 15, ItemCount: 10 }] };
  fm.heroCtrl.takeSnapshot({ Talent: { Level: 4, Consume: [] }, Talent2, Hero: 300 } as unknown as SCMainScene);
  expect(open('UI_TalentView2').bigTalentRedIndex >= 0).toBe(glows);
});

test("the light stands in the row of the player's level, and no talent glows that is too dear", () => {
  talents(40, 0);
  const view = open('UI_TalentView2');
  const cell = row(view, view.focusIndex);
  expect([(cell.talent_1.uiData as { red: boolean }).red, read(cell.talent_1)]).toEqual([false, 'slot-next health']);
  // Gold arrives.
  fm.itemCtrl.setItems([{ ItemId: 1, ItemCount: 10 }]);
  expect(read(cell.talent_1)).toBe('slot-glow slot-next health dot');
  expect(lightOf(view)).toBeCloseTo(middle(cell).y);
  // A copy of the icon lies on the tapped one, also when the tree has moved, and in the highest row.
  for (const index of [view.focusIndex, view.focusIndex + 1, view.focusIndex - 2, 0]) {
    if (!index) view.list_skill.scrollToItem(0);
    const { talent_1 } = row(view, index);
    tap(talent_1, 'img_bg');
    frames(60);
    const dialog = opened('UI_TalentDetailDlg') as Screens['UI_TalentDetailDlg'];
    expect(middle(dialog.talent_icon)).toEqual(middle(talent_1));
    dialog.close();
  }
  // The tree stays where the player looks.
  view.list_skill.scrollToItem(0);
  fm.itemCtrl.setItems([{ ItemId: 1, ItemCount: 20 }]);
  expect(view.list_skill.scroller?.y).toBe(0);
});

test('the overview tells big talents by their texts, and sums up the attributes of all others', () => {
  const talent = (Level: number, Big: number) => ({
    Id: Level,
    Level,
    Big,
    Desc: `天赋${Level}`,
    ExtraAttr: [[E_BaseAttributeType.Atk, 5]],
  });
  Cfg.loadJson({ Talent: [talent(1, 0), talent(2, 1), talent(3, 0), talent(4, 1), talent(5, 1)], Talent2: [] });
  talents(1, 0);
  const first = open('UI_TalentTotalDlg');
  expect(read(first)).toBe('天赋总览 攻击 +5');
  first.close();
  talents(4, 0);
  expect(read(open('UI_TalentTotalDlg'))).toBe('天赋总览 攻击 +10 天赋2 天赋4');
});

test('a sign below the tree leads down to a big talent that the player can pay', () => {
  fm.itemCtrl.itemMap.set(15, 10);
  talents(60, 0);
  const view = open('UI_TalentView2');
  expect(read(view.comp_tip)).toContain('attack_big');
  view.comp_tip.fireClick();
  frames(90);
  expect(view.comp_tip.visible).toBe(false);
  expect(row(view, view.bigTalentRedIndex).talent_big.isShown).toBe(true);
});

test('a talent is bought in its dialog, at its own price', () => {
  fm.itemCtrl.itemMap.set(15, 10);
  talents(4, 0);
  const view = open('UI_TalentView2');
  const icon = row(view, view.list.length - 2).talent_big;
  // The trunk is lit from one big talent to the next.
  const lit = () =>
    (view.list_skill.children as UITalentListItem2[]).filter(({ ctrl_big_unlock, ctrl_has_big_line }) =>
      [ctrl_big_unlock, ctrl_has_big_line].every(({ selectedIndex }) => selectedIndex),
    ).length;
  expect(lit()).toBe(0);
  expect(icon.uiData).toMatchObject({ id: 1, red: true });
  tap(icon, 'img_bg');
  const dialog = opened('UI_TalentDetailDlg');
  expect([dialog?.Consume, dialog?.btn_unlock.isShown]).toEqual([[{ ItemId: 15, ItemCount: 10 }], true]);
  frames(60);
  expect(dialog && middle(dialog.talent_icon)).toEqual(middle(icon));
  // The button lies on the panel, which is lower without one.
  const { dlg_height: panel, btn_unlock } = dialog as Screens['UI_TalentDetailDlg'];
  expect(btn_unlock.y + btn_unlock.height).toBeLessThan(panel.y + panel.height);
  const { height } = panel;
  answers['talent.upgrade2'] = { Talent: { Level: 1, Consume: [{ ItemId: 15, ItemCount: 99 }] } };
  if (dialog) tap(dialog, 'btn_unlock');
  expect(sent.at(-1)?.[0]).toBe('talent.upgrade2');
  // The next one is dearer.
  expect([fm.heroCtrl.talentLv2, view.bigTalentRedIndex]).toEqual([1, -1]);
  expect(opened('UI_TalentDetailDlg')).toBeUndefined();
  expect(lit()).toBe(2);
  const learned = open('UI_TalentDetailDlg', { cfg: Cfg.allArr('Talent')[0] as Row<'Talent'>, global: { x: 300, y: 900 } });
  expect(learned.dlg_height.height).toBeLessThan(height);
});

const weapon = (ConfId: number, Star: number, IsWear = 0): SCUmbrixInfo => ({
  ConfId,
  Star,
  IsWear,
  ExtraAttr: [{ Type: 7, Value: 50 + 25 * ConfId }],
  Consume: [2, 2, 3, 4, 5].map((ItemCount) => ({ ItemId: 700 + ConfId, ItemCount })),
  ReplaceItem: 18,
});

test('a weapon is unlocked at the shown price, and replaces the worn one', () => {
  fm.itemCtrl.itemMap.set(703, 2);
  answers['umbrix.page'] = { UmbrixList: [weapon(1, 0), weapon(2, 1, 1), weapon(3, -1)] };
  const view = open('UI_UmbrixView');
  expect([view.sidx, view.ctrl_state.selectedIndex, view.lbl_add.text]).toEqual([1, 2, '所有伤害 +1.75%']);
  // Each has the colour of its quality.
  expect(view.list_umbrix.children.map((cell) => (cell as UIUmbrixItem).item_quality.ctrl_qual.selectedIndex)).toEqual([3, 4, 5]);
  // Only the third one can be paid.
  const dots = () => view.list_umbrix.children.map((cell) => (cell as UIUmbrixItem).red.visible);
  expect([view.red.visible, dots()]).toEqual([false, [false, false, true]]);
  const dotsWith = (ItemCount: number) => {
    fm.itemCtrl.setItems([{ ItemId: 703, ItemCount }]);
    return dots();
  };
  expect([1, 2].map(dotsWith)).toEqual([
    [false, false, false],
    [false, false, true],
  ]);
  view.sidx = 2;
  view.refreshUmbrix();
  const shown = vi.spyOn(uiMgr, 'show');
  tap(view, 'btn_active');
  expect(sent.at(-1)).toEqual(['umbrix.star.up', { Confid: 3, UseReplace: 2 }]);
  // Without an answer nothing is celebrated.
  expect(shown).not.toHaveBeenCalled();
  answers['umbrix.star.up'] = weapon(3, 0);
  tap(view, 'btn_active');
  expect(shown.mock.calls.map(([name]) => name)).toEqual(['UI_TipsEffect']);

  fm.umbrixCtrl.wearUmbrixId = 2;
  answers['umbrix.wear'] = {};
  view.sidx = 0;
  view.refreshUmbrix();
  frames(30);
  tap(view, 'btn_load');
  expect(shown).toHaveBeenCalledTimes(2);
  expect([...fm.umbrixCtrl.umbrixMap.values()].map(({ IsWear }) => IsWear)).toEqual([1, 0, 0]);
});

test.each([
  ['its own item first', 3, 3, ['umbrix.star.up', { Confid: 2, UseReplace: 2 }]],
  ['the other where it is short', 2, 3, ['umbrix.star.up', { Confid: 2, UseReplace: 1 }]],
  ['never a part of each', 2, 2, undefined],
])('a star is paid with %s', (_, own, other, request) => {
  fm.itemCtrl.itemMap.set(702, own);
  fm.itemCtrl.itemMap.set(18, other);
  fm.umbrixCtrl.umbrixMap.set(2, weapon(2, 2));
  tap(open('UI_UmbrixUpgradeDlg', { ConfId: 2 }), 'btn_confirm');
  expect(sent.find(([route]) => route === 'umbrix.star.up')).toEqual(request);
  expect(opened('UI_ItemGetWayDlg') !== undefined).toBe(request === undefined);
});

test('the dialogs of a weapon have the colour of its quality', () => {
  fm.umbrixCtrl.umbrixMap.set(2, weapon(2, 2));
  const dialogs = [open('UI_UmbrixUpgradeDlg', { ConfId: 2 }), open('UI_UmbrixInfoDlg', { itemId: 702 })];
  expect(dialogs.map(({ item_quality }) => item_quality.ctrl_qual.selectedIndex)).toEqual([4, 4]);
});

test('a hasty second tap buys no second star', () => {
  fm.umbrixCtrl.umbrixMap.set(2, weapon(2, 2));
  const dialog = open('UI_UmbrixUpgradeDlg', { ConfId: 2 });
  fm.itemCtrl.setItems([{ ItemId: 702, ItemCount: 99 }]);
  expect(read(dialog.cost_1)).toContain('99');
  answers['umbrix.star.up'] = weapon(2, 3);
  tap(dialog, 'btn_confirm');
  const reacts = [0, 60].map((pause) => {
    frames(pause);
    return dialog.btn_confirm.touchable;
  });
  expect(reacts).toEqual([false, true]);
});

test.each([
  [500, 'window-5 <hero/500> 南瓜 132 1150 500 南瓜 传说 500 向四周放出一圈圈火球 gain_hunt 英雄核心 南瓜之怒：对首领的伤害提高15%。'],
  [
    702,
    '<weapon/2> 雷鸣弓 weapon_2 雷鸣弓 史诗 thunder_bolt 自动射出雷羽箭；每射6次勇气弹，追加一箭 star star star star star 所有伤害提高9.5%',
  ],
])('a tap on a reward describes item %i: %s', (item, seen) => {
  ItemUtil.showItemInfo(item);
  frames(30);
  expectSeen(seen);
});

test('a new pet is presented, and a new hero', () => {
  const present = (news: Screens['UI_CoreGetDlg']['uiData']) => {
    const dialog = open('UI_CoreGetDlg', news);
    frames(60);
    const seen = read(dialog);
    dialog.close();
    return [seen, dialog.ctrl_quality.selectedIndex];
  };
  expect([present({ type: 0, cfg1: Cfg.get('CoreBase', 50003) }), present({ type: 1, cfg2: Cfg.get('HeroBase', 500) })]).toEqual([
    [expect.stringContaining('<core/50003> 火龙 传说'), 5],
    [expect.stringContaining('<hero/500> 南瓜 传说'), 5],
  ]);
});

test('heroes are drawn with tickets, and missing tickets are offered', () => {
  // The prices have not arrived: the tap asks for them.
  fm.heroCtrl.buyGacha(2, 10);
  expect(sent).toEqual([['island.tavern2', { Group: 2 }]]);
  answers['island.tavern2'] = {
    Tavern: [0, 1].map(() => ({ ReplaceItem: [{ ItemId: 28, ItemCount: 1 }], ShopId: 31 })),
    DrawItems: [{ ShopId: 31, Reward: [{ ItemId: 28, ItemCount: 1 }], Consume: [{ ItemId: 2, ItemCount: 150 }] }],
  };
  fm.itemCtrl.itemMap.set(28, 10).set(2, 320);
  fm.heroCtrl.CS_TavernInfo2();
  fm.heroCtrl.buyGacha(2, 10);
  expect(sent.at(-1)).toEqual(['island.tavern.hero', { Type: 2, Count: 10, UseItem: 1 }]);

  const offers = vi.spyOn(uiMgr, 'show');
  fm.itemCtrl.itemMap.set(28, 9);
  fm.heroCtrl.buyGacha(2, 10);
  const [screen, offer] = offers.mock.calls[0] as unknown as [string, { max: number; okCb: (n: number) => void }];
  expect([screen, offer.max]).toEqual(['UI_ShopBuyConfirmDlg2', 2]);
  offer.okCb(2);
  expect(sent.at(-1)).toEqual(['shop.buy', { ShopId: 31, Num: 2 }]);
});
