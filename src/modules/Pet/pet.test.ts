import { beforeEach, expect, test } from 'vitest';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { CoreBullet, CoreInfo, SCPetInfo } from '../../auto/messages';
import { Cfg, fm, type Row } from '../../framework';
import { answers, frames, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';

import type { UICoreUpgradeValueItem } from '../Core/view/UICoreUpgradeValueItem';
import { E_TipsEffect } from '../System/E_System';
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

test('banners wait until the celebration of a new pet is closed', () => {
  const banner = open('UI_TipsEffect', { type: E_TipsEffect.ATK, power: 10, add: 5 });
  const celebration = open('UI_PetGetDlg', { cfg: Cfg.get('Pet', 201) as Row<'Pet'> });
  frames(200);
  expect([banner.isDisposed, banner.alpha]).toEqual([false, 0]);
  celebration.close();
  frames(60);
  expect([banner.isDisposed, banner.alpha]).toEqual([false, 1]);
  frames(90);
  expect(banner.isDisposed).toBe(true);
});
