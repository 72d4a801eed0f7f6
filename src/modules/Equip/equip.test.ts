import { beforeEach, describe, expect, test, vi } from 'vitest';
import { E_OpenId } from '../../../content/vocabulary';
import type { SCEquipPartUp, SCMainScene, UserEquip, UserRune, UserWear } from '../../auto/messages';
import { BaseRed, Cfg, fm, type Screens, uiMgr } from '../../framework';
import { Server } from '../../network';
import { answers, frames, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitComponent, KitObject } from '../../uikit';
import { E_HeroRedKey } from '../Hero/E_HeroRedKey';
import { ItemUtil } from '../Item/ItemUtil';
import { read } from '../reading.fixture';
import { E_EquipCtrl } from './E_Equip';
import { gemTotals } from './gemTotals';
import { openingStage, SLOTS } from './sockets';
import type { UIEquipDecomposeItem } from './view/UIEquipDecomposeItem';
import type { UIEquipSmithItem } from './view/UIEquipSmithItem';
import type { UIEquipView2 } from './view/UIEquipView2';
import type { UIGemAttrInfo } from './view/UIGemAttrInfo';
import type { GemListData } from './view/UIGemList';
import type { UIGemListItem } from './view/UIGemListItem';
import type { UIGemRefineRollComp } from './view/UIGemRefineRollComp';
import type { UIGemRefineRollItem } from './view/UIGemRefineRollItem';

import.meta.glob('./view/*.ts', { eager: true });

useScreens('Equip');

const piece = (Ulid: string, ConfId: number, Atk = 10): UserEquip => ({
  UserId: 1,
  Ulid,
  ConfId,
  Quality: 0,
  ExtraAttr: [],
  AtkCf: 0,
  Atk,
  ReturnItems: [],
  NewAttr: [],
});
const gem = (Ulid: string, ConfId: number, RuneEntryId: number, IsLock = 0): UserRune => ({ UserId: 1, Ulid, ConfId, RuneEntryId, IsLock });
const wear = (sockets: string[][] = [[], [], []]): UserWear => ({
  UserId: 1,
  TakeWear: 1,
  EquipPart: SLOTS.map((EquipType) => ({
    EquipType,
    EquipUlid: `w${EquipType}`,
    Level: 1,
    Atk: 0,
    Runes: sockets.map((gems, i) => ({
      TakeWear: i + 1,
      RuneUlid: EquipType === 1 ? [...gems, '', '', '', '', ''].slice(0, 5) : ['', '', '', '', ''],
    })),
  })),
});

/** Sets the player's equipment: a piece of stage 1 in each slot. `sockets`: the gems in the hat, by preset. */
function own({ equips = [], gems = [], sockets }: { equips?: UserEquip[]; gems?: UserRune[]; sockets?: string[][] }): void {
  const { equipCtrl } = fm;
  equipCtrl.setPartInfo(wear(sockets));
  equipCtrl.setAllEquips([...SLOTS.map((slot) => piece(`w${slot}`, 100101 + slot * 10000)), ...equips]);
  equipCtrl.setAllGems(gems);
  equipCtrl.resetCurEquipMap();
}

const hub = (data?: { tab: number }): UIEquipView2 => open('UI_EquipPage', data).EquipView as UIEquipView2;
const tapStack = ({ list_gem }: UIEquipView2, stack: number) => (list_gem.list_gem.children[stack] as UIGemListItem).btn_img.fireClick();
const tapSocket = ({ list_gem_attr }: UIEquipView2, socket: number) => list_gem_attr.children[socket]?.fireClick();
const routes = (): string[] => sent.map(([route]) => route);

beforeEach(() => {
  fm.StageCtrl.maxStage = 1000;
  own({});
});

describe('the result of enhancing all slots is shown', () => {
  const answer = (levels: number[], less: number[]): SCEquipPartUp => {
    const UserWear = wear();
    for (const [i, part] of UserWear.EquipPart.entries()) part.Level = levels[i] ?? 1;
    const LessItem = less.map((ItemId) => ({ ItemId, ItemCount: 1 }));
    return {
      UserWear,
      CostItem: [],
      LeftItem: [{ ItemId: 11, ItemCount: 3 }],
      Resource: undefined,
      Success: less.length ? 0 : 1,
      LessItem,
    };
  };
  test.each([
    [
      'some slots rise',
      [3, 1, 2],
      [],
      [
        [1, 1, 3],
        [3, 1, 2],
      ],
      false,
    ],
    ['nothing can be paid', [], [11], undefined, true],
    ['it runs short on the way', [2], [11], [[1, 1, 2]], true],
  ] as [string, number[], number[], unknown, boolean][])('%s', (_, levels, less, raised, isShort) => {
    answers['equip.strengthen'] = answer(levels, less);
    fm.equipCtrl.CS_EquipEnhance(99);
    frames(6);
    expect(opened('UI_EquipEnhanceResultDlg')?.uiData.list).toEqual(raised);
    expect(Boolean(opened('UI_ItemGetWayDlg'))).toBe(isShort);
    expect(fm.itemCtrl.getItemNum(11)).toBe(3);
    expect(fm.equipCtrl.getWearingEquipInfo(1)?.Ulid).toBe('w1');
  });
});

test('choosing another preset of gems sends one request, and opening the page sends none', () => {
  own({ gems: [gem('a', 200101, 1001), gem('b', 200101, 1002)], sockets: [['a'], ['b'], []] });
  const view = hub();
  expect([view.ctrl_wear.selectedIndex, sent]).toEqual([0, []]);
  // The other preset uses the gem in the bag.
  expect(read(view.list_gem)).toContain('已镶');
  answers['equip.change'] = {};
  // The panel shows the sockets for the chosen gem.
  const chosen = [0, 0, 0].map((index) => {
    tapStack(view, index);
    return (view.list_gem.uiData as GemListData).selectedIndex;
  });
  // A second tap closes the panel.
  expect(chosen).toEqual([0, -1, 0]);
  const sockets = read(view.list_gem_attr);
  tap(view, 'btn_preset_2');
  expect(sent).toEqual([['equip.change', { TakeWear: 2 }]]);
  const { curGemMap, usingGemMap, presetId } = fm.equipCtrl;
  expect([presetId, [...curGemMap.keys()], [...usingGemMap], view.ctrl_wear.selectedIndex]).toEqual([2, ['b'], ['a', 'b'], 1]);
  // Another gem has the index of the chosen one.
  expect((view.list_gem.uiData as GemListData).selectedIndex).toBe(-1);
  expect([sockets, read(view.list_gem_attr)]).toEqual([expect.stringContaining('攻击+20'), expect.stringContaining('伤害+2%')]);
  // The panel leaves the chosen socket, which holds another gem now.
  tapSocket(view, 0);
  tap(view, 'btn_preset_1');
  expect(view.lbl_desc.text).toBe('伤害+2%');
});

test('the preset of the last visit is still active after a login', () => {
  const EquipPart = { ...wear([['a'], ['b'], []]), TakeWear: 2 };
  fm.equipCtrl.takeSnapshot({
    EquipPart,
    EquipList: [...fm.equipCtrl.equipMap.values()],
    RuneList: [],
    MinS: 1,
    MinQ: 1,
  } as unknown as SCMainScene);
  expect([hub().ctrl_wear.selectedIndex, fm.equipCtrl.getEquipGems(1)[0]]).toEqual([1, 'b']);
});

test('after a refusal the active preset is marked', () => {
  const view = hub();
  tap(view, 'btn_preset_2');
  vi.mocked(Server.request).mock.lastCall?.[3]?.({ Code: 0, Message: '' });
  expect(view.ctrl_wear.selectedIndex).toBe(0);
});

test('the panel of a gem follows the gem: to its new effect, and away when it is merged', () => {
  const stone = gem('a', 200105, 1001);
  own({ gems: [stone] });
  const view = hub();
  tapStack(view, 0);
  answers['rune.refine'] = { RuneInfo: { ...stone, RuneEntryId: 1002 }, RuneEntryList: [] };
  const before = view.lbl_desc.text;
  fm.equipCtrl.CS_GemRefine('a');
  expect([before, view.lbl_desc.text]).toEqual(['攻击+20', '伤害+2%']);
  fm.equipCtrl.SC_GemMerge({ RuneListRemove: [stone], RuneList: [gem('b', 200106, 1001)] });
  expect(view.ctrl_gem_info.selectedIndex).toBe(0);
});

test('pieces that were viewed or decomposed are no longer marked as new', () => {
  const { equipCtrl } = fm;
  equipCtrl.addEquips([piece('n1', 110102), piece('n2', 110102), piece('n3', 110102)]);
  equipCtrl.openEquipView();
  equipCtrl.seeEquip('n1');
  expect([...equipCtrl.newEquips].sort()).toEqual(['n2', 'n3']);
  equipCtrl.clearNewEquips();
  equipCtrl.SC_EquipAddPush({ EquipList: [piece('n4', 110102)], ChangeReason: 0 });
  expect([equipCtrl.newEquips, [...equipCtrl.showingNewEquip].sort()]).toEqual([['n4'], ['n2', 'n3']]);
  equipCtrl.SC_EquipDecompose(['n4', 'n2']);
  expect([equipCtrl.newEquips, equipCtrl.showingNewEquip]).toEqual([[], ['n3']]);
});

describe('a gem is socketed', () => {
  const chosen = gem('new', 200105, 1001);
  const choose = (view: UIEquipView2): void => {
    const { items } = view.list_gem.uiData as GemListData;
    tapStack(
      view,
      items.findIndex(({ Ulids }) => Ulids.includes('new')),
    );
  };
  /** The button is wider for gems that cannot be refined. */
  const tapWear = ({ btn_wear, btn_wear2 }: UIEquipView2): void => [btn_wear, btn_wear2].find(({ isShown }) => isShown)?.fireClick();
  const full = ['a', 'b', 'c', 'd', 'e'];
  const others = [1002, 2001, 2002, 3001, 3002].map((entry, i) => gem(full[i] as string, 200103, entry));
  test.each<[string, UserRune[], string[], unknown]>([
    ['into the first free socket', others, ['a', '', 'c'], { EquipType: 1, RuneUlid: 'new', OldRuneUlid: '' }],
    [
      'in place of a weaker one with its skill',
      [gem('x', 200102, 1001)],
      ['', '', 'x'],
      { EquipType: 1, RuneUlid: 'new', OldRuneUlid: 'x' },
    ],
    ['nowhere beside a better one with its skill', [gem('x', 200106, 1001)], ['x'], '同一装备无法镶嵌相同技能的宝石'],
  ])('%s', (_, gems, sockets, result) => {
    own({ gems: [chosen, ...gems], sockets: [sockets, [], []] });
    const view = hub();
    choose(view);
    expect(read(view.list_gem_attr)).toContain('plus 空位');
    answers['rune.take'] = {};
    tapWear(view);
    expect(sent.at(-1)?.[1] ?? told.at(-1)).toEqual(result);
    if (!sent.length) return;
    expect(fm.equipCtrl.curGemMap.get('new')).toBe(1);
    // What is locked is hidden.
    expect(view.btn_suit_attr.visible).toBe(false);
    // The panel shows the gem as socketed: it cannot be refined there. The slot shows its colour.
    expect([view.ctrl_gem_wear.selectedIndex, view.btn_refine.isShown, read(view.comp_wear_equip_1).includes('mark-5')]).toEqual([
      1,
      false,
      true,
    ]);
    expect((view.list_gem.uiData as GemListData).selectedIndex).toBe(-1);
    frames(30);
    tap(view, 'btn_unwear2');
    expect(sent.at(-1)?.[1]).toEqual({ EquipType: 1, RuneUlid: '', OldRuneUlid: 'new' });
    expect((view.list_gem.uiData as GemListData).selectedIndex).toBeGreaterThan(-1);
    view.tap_list_gem();
    expect([view.ctrl_gem_info.selectedIndex, (view.list_gem.uiData as GemListData).selectedIndex]).toEqual([0, -1]);
  });

  test('and taken out: then it stays in the panel, and is chosen in the bag', () => {
    own({ gems: [chosen, gem('a', 200103, 1002)], sockets: [['a'], [], []] });
    const view = hub();
    choose(view);
    tapSocket(view, 0);
    // As after a lost connection.
    view.resetPreset();
    expect(read(view.list_gem_attr)).toContain('row-chosen gem_1 伤害+2%');
    answers['rune.take'] = {};
    [view.btn_unwear, view.btn_unwear2].find(({ isShown }) => isShown)?.fireClick();
    const { items, selectedIndex } = view.list_gem.uiData as GemListData;
    expect([sent.at(-1)?.[1], view.gems.info?.Ulid, view.ctrl_gem_wear.selectedIndex, items[selectedIndex]?.Ulids]).toEqual([
      { EquipType: 1, RuneUlid: '', OldRuneUlid: 'a' },
      'a',
      0,
      ['a'],
    ]);
    expect(read(view.list_gem_attr)).not.toContain('row-chosen');
  });

  test('where the player says when there is no room', () => {
    fm.StageCtrl.maxStage = openingStage(0);
    own({ gems: [gem('new', 200103, 1001), gem('a', 200103, 1002), gem('b', 200101, 2001)], sockets: [['a'], [], []] });
    const view = hub();
    choose(view);
    tapWear(view);
    // Another gem is only looked at.
    tapStack(view, 1);
    expect(read(view.list_gem_attr)).not.toContain('row-take');
    choose(view);
    tapWear(view);
    expect([view.ctrl_statu.selectedIndex, sent]).toEqual([1, []]);
    expect(read(view.list_gem_attr)).toContain('row-take gem_1');
    tapSocket(view, 4);
    expect([told, view.ctrl_statu.selectedIndex]).toEqual([['该镶嵌位未解锁'], 1]);
    expect(read(view.list_gem_attr)).toContain(`通过第${openingStage(1)}关解锁`);
    const equipInfo = fm.equipCtrl.getWearingEquipInfo(1) as UserEquip;
    expect(read(open('UI_EquipInfoDlg2', { equipInfo }))).toContain(`${openingStage(1)}关`);
    tapSocket(view, 0);
    expect(sent).toEqual([['rune.take', { EquipType: 1, RuneUlid: 'new', OldRuneUlid: 'a' }]]);
    expect(read(view.list_gem_attr)).not.toContain('row-take');
  });
});

test('the panel shows the gem that was tapped last, in a socket or in the bag', () => {
  own({ gems: [gem('a', 200103, 1002), gem('b', 200104, 1001), gem('c', 200103, 2001)], sockets: [['a'], [], []] });
  const view = hub();
  const taps = [() => tapStack(view, 0), () => tapSocket(view, 0), () => tapStack(view, 1)];
  const seen = taps.map((act) => {
    act();
    return [view.lbl_desc.text, view.btn_refine.isShown, view.ctrl_gem_qual.selectedIndex];
  });
  // Gems can be refined from epic ones on, while they are in the bag.
  expect(seen).toEqual([
    ['攻击+20', true, 4],
    ['伤害+2%', false, 3],
    [expect.stringContaining('火球'), false, 3],
  ]);
});

test('locking a stack sends one request for each of its gems', () => {
  const requests = vi.spyOn(fm.equipCtrl, 'CS_GemLock');
  const requested = () => requests.mock.calls.map(([ulid, lock]) => [ulid, lock]);
  // A gem that comes out of a socket may be the first of its stack. It unlocks nothing.
  own({ gems: [gem('a', 200101, 1001), gem('b', 200101, 1001), gem('c', 200101, 1001, 1)] });
  const view = hub();
  view.gems.refreshGem();
  expect(requested()).toEqual([
    ['a', 1],
    ['b', 1],
  ]);
  for (const [ulid, lock] of requests.mock.calls.slice()) fm.equipCtrl.SC_GemLock(ulid, lock);
  expect(requests).toHaveBeenCalledTimes(2);
  // The player's choice for one gem holds for its whole stack.
  tapStack(view, 0);
  tap(view, 'btn_lock');
  fm.equipCtrl.SC_GemLock('a', 0);
  expect(requested().slice(2)).toEqual([
    ['a', 0],
    ['b', 0],
    ['c', 0],
  ]);
});

test('the worn piece tells which of its gems are locked', () => {
  own({ gems: [gem('a', 200101, 1001, 1), gem('b', 200101, 1002)], sockets: [['a', 'b'], [], []] });
  const dialog = open('UI_EquipInfoDlg2', { equipInfo: fm.equipCtrl.getWearingEquipInfo(1) as UserEquip });
  const locks = dialog.list_gem_attr.children.slice(0, 2).map((row) => (row as UIGemAttrInfo).ctrl_gem_lock.selectedIndex);
  expect(locks).toEqual([1, 0]);
});

test('a gem is not shown as locked if the request was lost', () => {
  own({ gems: [gem('a', 200101, 1001)] });
  const view = hub();
  tapStack(view, 0);
  const shown = () => {
    view.gems.refreshGem();
    return (view.list_gem.uiData as GemListData).items[0]?.IsLock;
  };
  tap(view, 'btn_lock');
  expect([shown(), read(view.list_gem)]).toEqual([1, expect.stringContaining('lock')]);
  vi.mocked(Server.request).mock.lastCall?.[3]?.({ Code: 0, Message: '' });
  expect(shown()).toBe(0);
});

test('groups of five gems are merged, without gems that are locked or used in a preset', () => {
  const sevens = 'abcdefgh'.split('').map((id) => gem(id, 200102, 1001, id === 'h' ? 1 : 0));
  own({ gems: [...sevens, ...'12345'.split('').map((id) => gem(id, 200107, 1001))], sockets: [[], ['a'], []] });
  const view = hub();
  tap(view, 'btn_one_key');
  const dialog = opened('UI_GemMergeDlg');
  expect(dialog?.uiData.gems.map(({ Ulids }) => Ulids.join(''))).toEqual(['bcdef']);
  frames(40);
  tap(dialog as KitComponent, 'btn_confirm');
  expect(sent).toContainEqual(['rune.compose', null]);
  expect(opened('UI_GemMergeDlg')).toBeUndefined();
  own({ gems: sevens.slice(0, 5), sockets: [[], ['a'], []] });
  view.gems.refreshGem();
  tap(view, 'btn_one_key');
  expect(told).toEqual(['暂无宝石可用于合成']);
});

test("every roll of a gem's effect stops at its result", () => {
  fm.itemCtrl.setItems([{ ItemId: 16, ItemCount: 1000 }]);
  const stone = gem('a', 200105, 1001);
  own({ gems: [stone] });
  const changed = vi.fn();
  fm.equipCtrl.on(E_EquipCtrl.GemChange, changed);
  const dialog = open('UI_GemRefineDlg', { gemInfo: stone });
  const roll = dialog.roll_comp as UIGemRefineRollComp;
  /** Index of the row that the window shows. */
  const focus = (): number => {
    const row = roll.list_entry.children.find(({ y }) => Math.abs(y + roll.list_entry.y) < 1) as UIGemRefineRollItem;
    return row.uiData.entryId;
  };
  expect([focus(), dialog.lbl_desc.text, read(roll)]).toEqual([1001, '攻击+20', expect.stringContaining('攻击+20')]);
  for (const [entry, passing] of [
    [1002, [1001, 2001]],
    [2001, [2001, 1002]],
    [2002, []],
    [1001, [2001, 2002]],
  ] as [number, number[]][]) {
    const before = focus();
    answers['rune.refine'] = { RuneInfo: { ...stone, RuneEntryId: entry }, RuneEntryList: passing };
    tap(dialog, 'btn_refine');
    expect(dialog.lbl_desc.text).toBe(Cfg.get('RuneEntry', before)?.Desc);
    expect(focus()).toBe(before);
    frames(200);
    // The screen behind the dialog would show the result.
    expect([dialog.btn_block.visible, changed.mock.calls.length]).toEqual([true, 0]);
    frames(140);
    expect([focus(), dialog.btn_block.visible, changed.mock.calls.length]).toEqual([entry, false, 1]);
    changed.mockClear();
  }
  // The answer was lost: the new effect comes with all gems.
  fm.equipCtrl.setAllGems([{ ...stone, RuneEntryId: 3001 }]);
  frames(340);
  expect(focus()).toBe(3001);
  changed.mockClear();
  dialog.close();
  fm.equipCtrl.CS_GemRefine('a');
  expect(changed).toHaveBeenCalledOnce();
});

test('filters choose the pieces to decompose, without worn ones, and at most 200 at once', () => {
  const many = Array.from({ length: 250 }, (_, i) => piece(`p${i}`, 110101));
  // What was spent on a piece comes back.
  many[0]?.ReturnItems.push({ ItemId: 16, ItemCount: 7 });
  own({ equips: [...many, piece('good', 110305)] });
  const view = open('UI_EquipDecomposeView');
  expect([view.list.length, view.comp_item.visible]).toEqual([251, false]);
  expect(view.list[0]?.info.Ulid).toBe('good');
  // All are as strong as the worn ones.
  expect(read(view.list_equip)).not.toContain('better');
  tap(view, 'btn_decompose');
  expect(told).toEqual(['请选择要分解的装备!']);
  const marks = [0, 1].map(() => {
    view.list_equip.children[0]?.fireClick();
    // Comes after a lost connection, too.
    fm.equipCtrl.emit(E_EquipCtrl.EquipInfo);
    return (view.list_equip.children[0] as UIEquipDecomposeItem).ctrl_select.selectedIndex;
  });
  expect(marks).toEqual([1, 0]);
  tap(view, 'btn_filter_qual');
  view.click_list_qual(view.list_qual.children[2] as KitObject);
  expect(view.list.filter(({ selected }) => selected)).toHaveLength(250);
  expect([view.ctrl_show_qual.selectedIndex, view.returnItem.get(12), view.returnItem.get(16)]).toEqual([0, 500, 7]);
  expect(view.lbl_filter_qual.text).toBe('精良以下');
  tap(view, 'btn_filter_qual');
  expect(read(view.list_qual)).toContain('无 普通 精良以下 ui_main_icon_tick');
  tap(view, 'btn_decompose');
  answers['equip.sell'] = {};
  frames(20);
  const question = opened('UI_EquipDecomposeConfirmDlg') as Screens['UI_EquipDecomposeConfirmDlg'];
  // What every piece gives, and what was spent on one.
  expect(question.list_item.numItems).toBe(2);
  tap(question, 'btn_decompose');
  expect(sent.at(-1)?.[1]).toMatchObject({ EquipList: { length: 200 } });
  expect(opened('UI_EquipDecomposeConfirmDlg')).toBeUndefined();
  expect([view.list.length, told.at(-1)]).toEqual([51, '一次最多分解200件装备']);
  tap(view, 'btn_filter_stage');
  expect(view.list_stage.isShown).toBe(true);
  view.list_stage.children[0]?.fireClick();
  expect(view.list_stage.isShown).toBe(false);
});

test.each<[what: string, item: number, dialog: 'UI_EquipInfoDlg' | 'UI_GemInfoDlg', text: string | undefined]>([
  ['hat', 110305, 'UI_EquipInfoDlg', '装备信息 equip_1_5 3阶 3阶 藤帽子 传说 3阶 攻击 25 攻击 +5'],
  ['stone', 200105, 'UI_GemInfoDlg', '宝石信息 gem_1 tag-purple 帽 绿叶石 传说 镶嵌于帽子 攻击+20'],
  ['merged stone', 200105, 'UI_GemInfoDlg', undefined],
])('the details of a gained %s', (ulid, item, name, text) => {
  own({ equips: [{ ...piece('hat', 110305, 25), ExtraAttr: [{ Type: 1, Value: 5 }] }], gems: [gem('stone', 200105, 1001)] });
  ItemUtil.showItemInfo(item, 1, false, ulid);
  frames(2);
  const dialog = opened(name);
  expect(dialog && read(dialog)).toBe(text);
});

test('the frame around a gem has the colour of its quality', () => {
  own({ gems: [gem('a', 200105, 1001)] });
  ItemUtil.showItemInfo(200105, 1, false, 'a');
  frames(2);
  expect(opened('UI_GemInfoDlg')?.com_frame.ctrl_type.selectedIndex).toBe(5);
});

test('the suit follows the worn pieces', () => {
  own({ equips: [piece('new', 110305)] });
  fm.SystemCtrl.unlockFuncs = [E_OpenId.EquipFall];
  const { equip_set, list_equip, comp_wear_equip_1 } = hub();
  const suit = (route: string, MinS: number, change: () => void) => {
    answers[route] = { EquipNew: piece('w1', 110305), LeftItem: [], MinS, MinQ: 2 };
    change();
    const dialog = open('UI_EquipSuitAttrDlg');
    dialog.close();
    return [dialog.lbl_title.text, read(equip_set)];
  };
  const suits = [
    suit('equip.take', 2, () => fm.equipCtrl.CS_EquipChange(1, 'new')),
    suit('equip.upgrade', 3, () => fm.equipCtrl.CS_EquipPromote('w1')),
  ];
  expect(suits).toEqual([
    ['2阶套装', 'suit-2 2'],
    ['3阶套装', 'suit-2 3'],
  ]);
  expect(read(comp_wear_equip_1)).toContain('equip_1_5 3阶');
  // The piece that was worn before is in the bag.
  expect((list_equip.uiData as { items: UserEquip[] }).items.map(({ Ulid }) => Ulid)).toEqual(['w1']);
});

test('a piece in the bag is shown below the worn one, each with room for its attributes', () => {
  const ExtraAttr = [1, 2, 7].map((Type) => ({ Type, Value: 5 }));
  const [bag, worn] = [
    { ...piece('bag', 110305), ExtraAttr },
    { ...piece('w1', 110101), ExtraAttr },
  ];
  own({ equips: [bag, worn] });
  const { equipInfoItem1: upper, equipInfoItem2: lower } = open('UI_EquipInfoDlg1', { equipInfo: bag });
  for (const { comp_equip_attr: attributes, height } of [upper, lower])
    expect(attributes.y + attributes.lbl_attr_3.y + attributes.lbl_attr_3.height).toBeLessThan(height);
  expect(upper.y + upper.height).toBeLessThan(lower.y);
});

test.each([
  ['better', 11],
  ['worse', 9],
])('an arrow tells that a piece in the bag is %s than the worn one', (arrow, attack) => {
  const bag = piece('bag', 110101, attack);
  own({ equips: [bag] });
  const dialog = open('UI_EquipInfoDlg1', { equipInfo: bag });
  frames(30);
  expect(read(dialog)).toContain(`攻击 ${attack} ${arrow}`);
});

test('what arrives while the page is open is in its lists', () => {
  const view = hub();
  fm.equipCtrl.SC_EquipAddPush({ EquipList: [piece('new', 110305)], ChangeReason: 0 });
  fm.equipCtrl.SC_GemAdd({ Runes: [gem('new', 200105, 1001)], ChangeReason: 0 });
  fm.itemCtrl.setItems([{ ItemId: 11, ItemCount: 5 }]);
  const lists = [view.list_equip, view.list_gem, view.list_material].map(({ uiData }) => (uiData as { items: unknown[] }).items.length);
  expect(lists).toEqual([1, 1, 1]);
  tap(view, 'btn_tab_0');
  tapStack(view, 0);
  expect(fm.equipCtrl.newGems).toEqual([]);
});

test('another tab and a cross close the panel of a gem, and another filter chooses none', () => {
  own({ gems: [gem('a', 200101, 1001), gem('b', 200102, 1001)] });
  const view = hub();
  for (const [button, panel] of [
    ['btn_tab_1', 0],
    ['btn_close2', 0],
    ['btn_filter_1', 1],
  ] as const) {
    tapStack(view, 1);
    if (button === 'btn_filter_1') tap(view, 'btn_filter');
    const marks = view.list_gem.list_gem.children.map((cell) => (cell as UIGemListItem).ctrl_select.selectedIndex);
    expect(marks).toEqual([0, 1]);
    tap(view, button);
    expect([view.ctrl_gem_info.selectedIndex, (view.list_gem.uiData as GemListData).selectedIndex]).toEqual([panel, -1]);
    expect(view.btn_filter_1.isShown).toBe(false);
  }
});

test.each([
  ['gems', [gem('a', 200101, 1001)], [piece('new', 110305)], 0],
  ['equipment without gems', [], [piece('new', 110305)], 1],
  ['materials without both', [], [], 2],
  ['equipment if a link asks for it', [gem('a', 200101, 1001)], [], 1, { tab: 1 }],
])('the page opens with %s', (_, gems, equips, tab, data?: { tab: number }) => {
  own({ gems, equips });
  expect(hub(data).ctrl_list.selectedIndex).toBe(tab);
});

test('an empty bag says so', () => {
  const view = hub();
  const texts = [view.list_gem, view.list_equip].map((list, tab) => {
    tap(view, `btn_tab_${tab}`);
    return read(list);
  });
  expect(texts).toEqual(['暂无宝石', '暂无装备']);
});

test('a piece is marked as new until the player looks at it', () => {
  fm.equipCtrl.addEquips([piece('new', 110101, 1)]);
  const { list_equip } = hub();
  const before = read(list_equip);
  (list_equip.uiData as { customCallBack(index: number): void }).customCallBack(0);
  expect([before, read(list_equip)]).toEqual(['equip_1_1 1阶 1阶 new', 'equip_1_1 1阶 1阶']);
});

test.each([
  [0, 0],
  [1000, 5],
])('after stage %i a worn piece shows %i open sockets', (stage, count) => {
  fm.StageCtrl.maxStage = stage;
  expect(read(hub().comp_wear_equip_1).match(/mark-empty/g) ?? []).toHaveLength(count);
});

test('a piece is no longer offered if it was put on but the answer was lost', () => {
  const bag = piece('bag', 110305);
  own({ equips: [bag] });
  const dialog = open('UI_EquipInfoDlg1', { equipInfo: bag });
  const worn = wear();
  for (const part of worn.EquipPart) if (part.EquipType === 1) part.EquipUlid = 'bag';
  fm.equipCtrl.setPartInfo(worn);
  fm.equipCtrl.emit(E_EquipCtrl.EquipInfo);
  expect(dialog.isDisposed).toBe(true);
});

test('the page counts up to the new attack and health', () => {
  const view = hub();
  fm.userCtrl.SC_PowerPush({ Power: 0, ATK: 120, HP: 3400 });
  frames(40);
  expect([view.lbl_atk.text, view.lbl_hp.text]).toEqual(['120', '3,400']);
});

test('the red dot of new pieces goes out when their tab is opened', () => {
  BaseRed.root.add(E_HeroRedKey.BetterEquip);
  fm.equipCtrl.addEquips([piece('weak', 110101, 1)]);
  const shines = () => {
    frames(20);
    return BaseRed.getRed(E_HeroRedKey.BetterEquip)?._red;
  };
  const view = hub();
  const before = shines();
  tap(view, 'btn_tab_1');
  expect([before, shines()]).toEqual([true, false]);
});

test('the red dot of a new gem that fits nowhere goes out when the player looks at it', () => {
  BaseRed.root.add(E_HeroRedKey.BetterGem);
  own({ gems: [gem('a', 200105, 1001)], sockets: [['a'], [], []] });
  fm.equipCtrl.SC_GemAdd({ Runes: [gem('new', 200101, 1001)], ChangeReason: 0 });
  const shines = () => {
    frames(20);
    return BaseRed.getRed(E_HeroRedKey.BetterGem)?._red;
  };
  const view = hub();
  const before = [shines(), read(view.list_gem)];
  tapStack(view, 0);
  expect([before, [shines(), read(view.list_gem)]]).toEqual([
    [true, expect.stringContaining('new')],
    [false, expect.not.stringContaining('new')],
  ]);
});

test('equal effects of gems are added up', () => {
  own({
    gems: [gem('a', 200101, 1002), gem('b', 200101, 1001), gem('c', 200101, 2001), gem('other preset', 200101, 1002)],
    sockets: [['a', 'b', 'c'], ['other preset'], []],
  });
  fm.equipCtrl.wearGems.get(1)?.set(2, ['a']);
  expect(gemTotals()).toEqual(['火球变大，伤害+20%', '攻击增加20', '伤害增加4%']);
  expect(read(open('UI_GemTotalAttrDlg'))).toBe('宝石属性 火球变大，伤害+20% 攻击增加20 伤害增加4%');
});

test('new attributes are offered again if the page was closed before the player had chosen', () => {
  const refined = { ...piece('r', 110101), NewAttr: [{ Type: 1, Value: 5 }] };
  own({ equips: [refined] });
  uiMgr.close(open('UI_EquipRefineDlg', { euipInfo: refined }));
  open('UI_EquipSmithView');
  const offer = opened('UI_EquipRefineDlg');
  expect(offer?.uiData.euipInfo).toEqual(refined);
  offer?.close();
  open('UI_EquipSmithView');
  expect(opened('UI_EquipRefineDlg')).toBeUndefined();
});

test('new attributes are offered with the next snapshot if the answer was lost', () => {
  fm.equipCtrl.CS_EquipRefine('r');
  vi.mocked(Server.request).mock.lastCall?.[3]?.({ Code: 0, Message: '' });
  const EquipList = [{ ...piece('r', 110101), NewAttr: [{ Type: 1, Value: 5 }] }];
  fm.equipCtrl.takeSnapshot({ EquipList, RuneList: [] } as unknown as SCMainScene);
  frames(2);
  expect(opened('UI_EquipRefineDlg')?.uiData.euipInfo.Ulid).toBe('r');
});

test('the smith promotes and refines the piece of the chosen slot, if the player can pay', () => {
  const price = (ItemId: number) => [{ ItemId, ItemCount: 2 }];
  const step = (EquiptType: number) => ({ EquiptType, Level: 2, Atk: 0, StrengthCons: [], UpgradeCons: price(11), RefineCons: price(12) });
  answers['equip.equip'] = { EquipPartUp: SLOTS.map(step) };
  for (const slot of SLOTS) fm.equipCtrl.getWearingEquipInfo(slot)?.ExtraAttr.push({ Type: 1, Value: 5 });
  fm.SystemCtrl.unlockFuncs = [E_OpenId.EquipQualityUp];
  const view = open('UI_EquipSmithView');
  const panels = () => [view.qianghua.isShown, view.shengpin.isShown];
  expect(panels()).toEqual([true, false]);
  tap(view, 'tab_2');
  view.list_equip.children[1]?.fireClick();
  expect(panels()).toEqual([false, true]);
  sent.length = 0;
  const forge = (ItemCount: number): void => {
    fm.itemCtrl.setItems([11, 12].map((ItemId) => ({ ItemId, ItemCount })));
    for (const button of ['btn_up', 'btn_refine']) tap(view, button);
  };
  const canPromote = () => (view.list_equip.children[1] as UIEquipSmithItem).red.visible;
  expect(view.list_equip.children.map((row) => (row as UIEquipSmithItem).ctrl_selected.selectedIndex)).toEqual([0, 1, 0, 0, 0, 0]);
  forge(1);
  expect(canPromote()).toBe(false);
  forge(2);
  expect(canPromote()).toBe(true);
  expect(sent).toEqual(['equip.upgrade', 'equip.refine'].map((route) => [route, { EquipUlid: 'w2' }]));
  answers['equip.upgrade'] = { LeftItem: [{ ItemId: 11, ItemCount: 0 }] };
  tap(view, 'btn_up');
  expect([canPromote(), view.anim_hit.isPlaying]).toEqual([false, true]);
});

test('at the highest level the smith offers no enhancement', () => {
  const step = (EquiptType: number) => ({ EquiptType, Level: 9999, Atk: 0, StrengthCons: [], UpgradeCons: [], RefineCons: [] });
  answers['equip.equip'] = { EquipPartUp: SLOTS.map(step) };
  const view = open('UI_EquipSmithView');
  frames(30);
  expect(read(view)).toMatch(/已满级.*\(强化\)/);
  tap(view, 'btn_qianghua');
  expect(routes()).not.toContain('equip.strengthen');
});

test("the smith shows the worn pieces before the server's answer, and locked tabs do not open", () => {
  own({});
  fm.equipCtrl.partInfo.delete(3);
  const view = open('UI_EquipSmithView', { selectedType: 3 });
  // No prices are known yet.
  expect(view.qianghua.visible).toBe(false);
  view.list_equip.children[0]?.fireClick();
  expect(view.qianghua.visible).toBe(false);
  fm.equipCtrl.emit(E_EquipCtrl.EquipUpgradeInfo);
  expect([view.list_equip.numItems, routes()]).toEqual([6, ['equip.equip']]);
  tap(view, 'tab_2');
  expect([view.ctrl_type.selectedIndex, told]).toEqual([0, ['通过关卡10解锁']]);
  fm.SystemCtrl.SC_ScenePush({ UnlockScene: [E_OpenId.EquipQualityUp] });
  tap(view, 'tab_2');
  expect(view.ctrl_type.selectedIndex).toBe(1);
});
