import { beforeEach, expect, test } from 'vitest';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { CoreBullet, CoreInfo, SCPetInfo } from '../../auto/messages';
import { BaseRed, Cfg, fm, type Row } from '../../framework';
import { answers, frames, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { KitObject } from '../../uikit';
import type { UICoreUpgradeValueItem } from '../Core/view/UICoreUpgradeValueItem';
import { expectSeen, read } from '../reading.fixture';
import { E_TipsEffect } from '../System/E_System';
import { setting } from '../shared/settings';
import { E_PetRedKey } from './E_PetRedKey';
import type { UIPetLibraryItem } from './view/UIPetLibraryItem';
import type { UIPetSkillIconItem } from './view/UIPetSkillIconItem';
import type { UIPetView } from './view/UIPetView';
import type { UIPetViewItem } from './view/UIPetViewItem';

import.meta.glob(['./view/*.ts', '../Core/view/*.ts', '../System/view/*.ts'], { eager: true });

useScreens('Pet');

const core = (CoreId: number, Level: number): CoreInfo => ({
  CoreId,
  Level,
  CritDmgInc: 50 * Level,
  Consume: [{ ItemId: 1, ItemCount: 10 }],
});
const LEGEND = 50003;
const CORES = [core(40001, 3), core(50001, 5), core(LEGEND, 1), core(20002, 0), core(30001, 2)];

beforeEach(() => {
  fm.coreCtrl.SC_CorePage({ CoreList: CORES, UseCoreList: [40001, 50001], GuideId: 0 });
  sent.length = 0;
});

test('the core page shows the line-up first, then owned cores, the better ones first', () => {
  answers['core.page'] = { CoreList: CORES, UseCoreList: [40001, 50001], GuideId: 0 };
  const view = open('UI_PetPage').PetView as UIPetView;
  expect(view.list.map(({ CoreId }: CoreInfo) => CoreId)).toEqual([40001, 50001, LEGEND, 30001, 20002]);
  expect(fm.coreCtrl).toMatchObject({ haveLen: 4, totalCritDame: 550 });
  tap(view.list_team.children[4] as UIPetViewItem, 'btn_lock');
  expect(told).toEqual([`通过${Cfg.get('GlobalConfig', E_GlobalConfigKey.PetUnlockIndex)?.IntArrayValue[4]}关解锁`]);
});

test('the core page tells which cores are in the line-up, can be upgraded, are missing or complete, and which places are free', () => {
  fm.StageCtrl.maxStage = 10;
  fm.itemCtrl.setItems([{ ItemId: 1, ItemCount: 20 }]);
  const dear = { Consume: [{ ItemId: 1, ItemCount: 40 }] };
  const CoreList = [
    core(40001, 3),
    { ...core(50001, 5), ...dear },
    core(LEGEND, 1),
    { ...core(20002, 0), ...dear },
    core(30001, setting(E_GlobalConfigKey.CoreMaxLevel)),
  ];
  answers['core.page'] = { CoreList, UseCoreList: [40001, 50001], GuideId: 0 };
  const view = open('UI_PetPage').PetView as UIPetView;
  frames(30);
  expectSeen(
    '暴击伤害+34.5% stump … element-3 3级 stump … element-2 5级 stump place stump place stump-off lock 15关解锁 … 40001 element-3 3级 冰锥 fill-thin-green 20/10 上阵 • card-3 50001 element-2 5级 火花 fill-thin-blue 20/40 上阵 card-5 50003 element-2 1级 火龙 … 级 雷光 已满级 card-0 (20002) element-5 龙卷',
    read(view),
  );
  // The bars show how much of the price the player has: 10 of 10, and 20 of 40.
  const bars = view.list_skill.children.slice(0, 2).map((card) => (card as UIPetSkillIconItem).progress.width);
  expect(bars).toEqual([120, 60]);
  fm.itemCtrl.setItems([{ ItemId: 1, ItemCount: 0 }]);
  frames(30);
  expectSeen('火花 0/40 上阵', read(view));
  fm.itemCtrl.setItems([{ ItemId: 1, ItemCount: 40 }]);
  frames(30);
  expectSeen('火花 fill-thin-green 40/40 上阵 •', read(view));
  view.list_team.children[2]?.fireClick();
  frames(2);
  expect(opened('UI_CoreTeamChangeDlg')).toBeDefined();
  tap(view, 'btn_library');
  const library = opened('UI_PetLibraryDlg');
  if (!library) throw new Error('no library');
  expectSeen('传说 portrait-5 50003 element-2 火龙 (portrait-5) (20002) element-5 lock 龙卷 稀有 portrait-3 40001', read(library));
});

test('in the library each quality begins below the cores of the one before', () => {
  const list = Cfg.allArr('CoreBase').map(({ Id }) => core(Id, 1));
  const groups = open('UI_PetLibraryDlg', { list }).list_library.children as UIPetLibraryItem[];
  const gaps = groups.slice(1).map(({ y }, i) => {
    const above = groups[i] as UIPetLibraryItem;
    return y - above.y - above.list_pet.y - above.list_pet.height;
  });
  expect(gaps.length).toBeGreaterThan(1);
  expect(gaps.filter((gap) => gap < 0 || gap > 100)).toEqual([]);
  // Each quality has its own colours.
  for (const colour of ['color', 'strokeColor'] as const)
    expect(new Set(groups.map(({ lbl_desc }) => lbl_desc[colour])).size).toBe(groups.length);
});

test('the line-up has as many cores as unlocked places, keeps their order, and changes only when it is saved', () => {
  fm.StageCtrl.maxStage = 3;
  const places = Cfg.get('GlobalConfig', E_GlobalConfigKey.PetUnlockIndex)?.IntArrayValue.filter((stage) => stage <= 3).length;
  expect(places).toBe(3);
  const dialog = open('UI_CoreTeamChangeDlg');
  const choose = (id: number) =>
    dialog.list_skill.children.find((cell) => (cell as { uiData?: { info: CoreInfo } }).uiData?.info.CoreId === id)?.fireClick();
  choose(40001);
  choose(LEGEND);
  choose(30001);
  choose(40001);
  expect(told).toEqual(['阵容已达最大数量！']);
  expect([dialog.listTeam, fm.coreCtrl.coreTeam]).toEqual([
    [50001, LEGEND, 30001],
    [40001, 50001],
  ]);
  answers['core.chang.core'] = {};
  tap(dialog, 'btn_save');
  expect(fm.coreCtrl.coreTeam).toEqual([50001, LEGEND, 30001]);
  tap(dialog, 'btn_uninstall');
  tap(dialog, 'btn_save');
  expect(told.slice(1)).toEqual(['阵容保存成功', '阵容为空，无法保存']);
  expect(sent).toEqual([['core.chang.core', { NewCoreBaseId: [50001, LEGEND, 30001] }]]);
});

test('an upgraded core shows the gains of its level, and then the new values', () => {
  const at = (Level: number): CoreBullet => ({
    CoreBulletId: 0,
    Level,
    SkillCF: 10000 + 1000 * Level,
    RngCF: 0,
    CDCF: -100 * Level,
    PenNumAdd: 0,
    BounceCountAdd: 0,
    LaunchNumAdd: 0,
    BoundaryReboundAdd: 0,
    AtkScopeAdd: 0,
  });
  const detail = (level: number) => ({ CoreBulletLevel: at(level), CoreBulletLevelNext: at(level + 1) });
  fm.userCtrl.Atk = 100;
  answers['core.detail'] = { CoreDetail: [detail(2)] };
  fm.coreCtrl.openCorePage(30001);
  frames(2);
  const dialog = opened('UI_CoreInfoDlg');
  if (!dialog) throw new Error('the core has no page');
  tap(dialog, 'btn_upgrade');
  expect(sent.map(([route]) => route)).toEqual(['core.detail']);

  fm.itemCtrl.setItems([{ ItemId: 1, ItemCount: 10 }]);
  answers['core.upgrade'] = { CoreInfo: core(30001, 3), UpgradeInfo: [detail(3)] };
  tap(dialog, 'btn_upgrade');
  const result = opened('UI_CoreUpgradeDlg');
  if (!result) throw new Error('nobody is told of the new level');
  // Only the damage is listed: a shorter cooldown does not count as a higher value.
  expect([result.list_value.numItems, result.ctrl_unlock.selectedIndex, dialog.lbl_name.text]).toEqual([1, 1, '雷光 2级']);
  const value = result.list_value.children[0] as UICoreUpgradeValueItem;
  expect([value.lbl_val.text, value.lbl_add.text]).toEqual(['120', '130']);
  // The second tap of a double tap must not close the dialog.
  tap(result, 'btn_close');
  expect(dialog.lbl_name.text).toBe('雷光 2级');
  frames(20);
  tap(result, 'btn_close');
  expect(dialog.lbl_name.text).toBe('雷光 3级');
});

const pet = (ConfId: number, Star: number): SCPetInfo => ({
  ConfId,
  Star,
  PetSkill: ConfId,
  SkillEntry: [],
  ExtraAttr: [],
  Consume: [{ ItemId: ConfId, ItemCount: 1 }],
  IsWear: 0,
  ReplaceItem: 19,
});

test("a star is paid with the pet's own item as soon as the bag has it; a player without any learns where to get it", () => {
  fm.petCtrl.petMap.set(202, pet(202, 1));
  fm.itemCtrl.itemMap.set(19, 1);
  const dialog = open('UI_PetUpgradeDlg', { ConfId: 202 });
  tap(dialog, 'btn_confirm');
  fm.itemCtrl.setItems([{ ItemId: 202, ItemCount: 1 }]);
  tap(dialog, 'btn_confirm');
  expect(sent.map(([, body]) => body)).toEqual([1, 2].map((UseReplace) => ({ Confid: 202, UseReplace })));
  fm.itemCtrl.setItems([202, 19].map((ItemId) => ({ ItemId, ItemCount: 0 })));
  tap(dialog, 'btn_confirm');
  expect([sent.length, opened('UI_ItemGetWayDlg')?.uiData.itemId]).toEqual([2, 202]);
});

test('the banner for more health stands where the dialog has room for it', () => {
  fm.petCtrl.petMap.set(202, pet(202, 1));
  const dialog = open('UI_PetUpgradeDlg', { ConfId: 202 });
  const banner = open('UI_TipsEffect', { type: E_TipsEffect.HP, power: 10, add: 5 });
  frames(40);
  const room = dialog.gC('powerG') as KitObject;
  const { x, y, width, height } = banner.powerG;
  const { x: left, y: top } = banner.localToGlobal(x + width / 2, y + height / 2);
  expect(room.localToGlobal(room.width / 2, room.height / 2)).toMatchObject({ x: left, y: top });
});

test('choosing a preset of pet skills sends one request, and opening sends none; a skill moves to its new slot', () => {
  const { petCtrl } = fm;
  petCtrl.takeSnapshot({ PetWear: { TakeWear: 2, Skills: [1, 2, 3].map((TakeWear) => ({ TakeWear, SkillId: [0, 0, 0] })) } } as never);
  for (const route of ['pet.change', 'pet.wear.skill']) answers[route] = {};
  answers['pet.page'] = { PetList: [pet(202, -1), pet(201, 2)] };
  const view = open('UI_PetListView');
  expect([view.list.map(({ ConfId }) => ConfId), view.skilList.length, view.ctrl_wear.selectedIndex]).toEqual([[201, 202], 1, 1]);
  expect(sent).toEqual([['pet.page', null]]);
  // The arrows lead to the other pets.
  const arrows = () => [view.btn_left, view.btn_right].map((arrow) => arrow.isShown);
  expect(arrows()).toEqual([false, true]);
  tap(view, 'btn_right');
  expect(arrows()).toEqual([true, false]);
  tap(view, 'btn_left');
  expect([arrows(), view.sidx]).toEqual([[false, true], 0]);

  view.ctrl_type.selectedIndex = 1;
  for (const hole of ['skill_hole_1', 'skill_hole_3']) {
    tap(view, hole);
    petCtrl.CS_PetWearSkill(201, 1, view.skillSelect + 1);
  }
  view.ctrl_wear.selectedIndex = 0;
  expect(petCtrl.wearSkills).toEqual([0, 0, 0]);
  view.ctrl_wear.selectedIndex = 1;
  expect(petCtrl.wearSkills).toEqual([0, 0, 201]);
  expect(sent.filter(([route]) => route === 'pet.change')).toHaveLength(2);
});

test('the list of pets shows which one follows the hero, and which can get a star or be unlocked', () => {
  BaseRed.root.add(E_PetRedKey.Pet_Switch);
  const [speed = 0, study = 0, life = 0] = Cfg.allArr('PetSkill').map(({ Id }) => Id);
  const Skills = [1, 2, 3].map((TakeWear) => ({ TakeWear, SkillId: [speed, 0, 0] }));
  fm.petCtrl.takeSnapshot({ PetWear: { TakeWear: 2, Pet: { ConfId: 202 }, Skills } } as never);
  const pets = [
    { ...pet(201, 5), PetSkill: 0 },
    { ...pet(202, 2), PetSkill: speed, IsWear: 1 },
    { ...pet(203, 0), PetSkill: study },
    { ...pet(204, -1), PetSkill: life },
  ];
  answers['pet.page'] = { PetList: pets };
  fm.itemCtrl.setItems([201, 202].map((ItemId) => ({ ItemId, ItemCount: 2 })));
  const view = open('UI_PetListView');
  const seen = (): string => {
    frames(30);
    return read(view);
  };
  expectSeen(
    '<pet/201> … 出战 升星 chosen pet-3 fox 叶尾狐 pet-4 seal 水滴豹 出战中 • pet-4 sheep 云朵羊 pet-0 (snail) lock 糖卷蜗 叶尾狐 star star star star star 宠物',
    seen(),
  );
  tap(view, 'btn_right');
  expectSeen('<pet/202> gain_speed … 休息 升星 • … chosen pet-4 seal … 水滴豹 star star star-empty', seen());
  // Another one takes its place.
  answers['pet.wear.pet'] = {};
  fm.petCtrl.CS_PetWearPet(203, 1);
  expectSeen('升星 • pet-3 fox 叶尾狐 chosen pet-4 seal 水滴豹 • pet-4 sheep 云朵羊 出战中', seen());
  fm.petCtrl.CS_PetWearPet(202, 1);
  view.list_pet.children[3]?.fireClick();
  expectSeen('<pet/204> life_wings … 204 0/1 (激活) … chosen pet-0 (snail)', seen());
  fm.itemCtrl.setItems([{ ItemId: 204, ItemCount: 1 }]);
  expectSeen('204 1/1 激活', seen());
  // The skills are those of the pet that follows the hero and of all that the player owns.
  view.ctrl_type.selectedIndex = 1;
  expectSeen(
    '<pet/202> gain_speed plus • plus • … 已装配的技能 gain_speed 开战后42秒内，伤害提高30% row-lock 空位 row-lock 空位 水滴豹',
    seen(),
  );
  tap(view, 'skill_hole_3');
  expectSeen(
    '选择放入3号位的技能 取消 row-chosen gain_speed 开战后42秒内，伤害提高30% 卸下 1号位 gain_study 伤害+2%；主线、无尽和打龙开战时多选1张技能卡，3星起2张 装配 水滴豹',
    seen(),
  );
});

test('banners wait until the celebration of a new pet is closed', () => {
  const banner = open('UI_TipsEffect', { type: E_TipsEffect.ATK, power: 10, add: 5 });
  const celebration = open('UI_PetGetDlg', { cfg: Cfg.get('Pet', 201) as Row<'Pet'> });
  frames(200);
  expect([banner.isDisposed, banner.alpha]).toEqual([false, 0]);
  expectSeen('<pet/201>', read(celebration));
  celebration.close();
  frames(60);
  expect([banner.isDisposed, banner.alpha]).toEqual([false, 1]);
  frames(90);
  expect(banner.isDisposed).toBe(true);
});
