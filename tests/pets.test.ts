import { afterAll, beforeAll, expect, test } from 'vitest';
import { Play } from './browser';

const PAGE = 'UI_PetPage/PetView';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

test('upgrades and line-up of cores, a new pet and its skill are stored', async () => {
  const device = await play.device();
  await device.logIn('full-tamer');
  const messages = await device.listen();
  await device.tap('UI_MainMenu/btn_pet');

  const card = `${PAGE}/list_skill/0`;
  const { text: name } = await device.see(`${card}/lbl_name`);
  await device.tap(`${card}/btn_icon`);
  await device.tap('UI_CoreInfoDlg/btn_upgrade');
  await device.tap('UI_CoreUpgradeDlg/btn_close');
  await device.see('UI_CoreInfoDlg/lbl_name', ({ text }) => text === `${name} 37级`);
  await device.tap('UI_CoreInfoDlg/btnClose');
  await device.see(`${card}/lbl_lv`, ({ text }) => text === '37级');

  // Replaces the first core of the line-up.
  await device.tap(`${PAGE}/btn_team_change`);
  await device.tap('UI_CoreTeamChangeDlg/list_team/0');
  await device.see('UI_CoreTeamChangeDlg/list_team/4', ({ pages }) => pages.ctrl_has === 0);
  await device.tap('UI_CoreTeamChangeDlg/list_skill/1');
  await device.tap('UI_CoreTeamChangeDlg/btn_save');
  await device.tap('UI_CoreTeamChangeDlg/btnClose');
  await expect.poll(messages).toEqual(['阵容保存成功']);
  const team = (await play.server.state('full-tamer')).team;

  await device.tap(`${PAGE}/btn_pet`);
  await device.tap('UI_PetListView/list_pet/3');
  await device.tap('UI_PetListView/btn_active');
  await device.tap('UI_PetGetDlg/btn_close');
  await device.tap('UI_PetListView/btn_load');
  await device.see('UI_PetListView', ({ pages }) => pages.ctrl_state === 2);
  await device.tap('UI_PetListView/tab_2');
  await device.tap('UI_PetListView/skill_hole_3');
  await device.tap('UI_PetListView/list_skill/0/btn_load');
  await device.see('UI_PetListView/skill_hole_3', ({ pages }) => pages.ctrl_empty === 0);

  await device.logIn('full-tamer');
  await device.tap('UI_MainMenu/btn_pet');
  await device.see(`${PAGE}/list_team/4`, ({ pages }) => pages.ctrl_has === 1);
  expect(await device.page.evaluate(async () => (await peek()).fm.coreCtrl.coreTeam)).toEqual(team);
  await device.tap(`${PAGE}/btn_pet`);
  await device.see('UI_PetListView/list_pet/3', ({ pages }) => pages.ctrl_state === 2);
  await device.tap('UI_PetListView/tab_2');
  await device.see('UI_PetListView/skill_hole_3', ({ pages }) => pages.ctrl_empty === 0);
  expect(device.errors).toEqual([]);
  await device.close();
});

test('if the player cannot pay a level, the game shows where to get the missing items', async () => {
  const device = await play.device();
  await device.logIn('poor-tamer');
  await device.tap('UI_MainMenu/btn_pet');
  await device.tap(`${PAGE}/list_skill/0/btn_icon`);
  await device.tap('UI_CoreInfoDlg/btn_upgrade');
  await device.see('UI_ItemGetWayDlg');
  expect((await device.views()).includes('UI_CoreUpgradeDlg')).toBe(false);
  expect(device.errors).toEqual([]);
  await device.close();
});
