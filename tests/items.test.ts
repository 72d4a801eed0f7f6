import { afterAll, beforeAll, expect, test } from 'vitest';
import { Play } from './browser';

let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

test("an item's details lead to screens where it can be had, and rewards fly to the bar", async () => {
  const earlier = await play.server.veteran('collector');
  await earlier.ask('main.change.guid', { NewGuid: -1 });
  await earlier.leave();
  const device = await play.device();
  await device.logIn('collector');

  const gain = () =>
    device.page.evaluate(async () => {
      (await peek()).fm.itemCtrl.addItems([
        [2, 30],
        [11, 30],
      ]);
    });
  await device.tap('UI_MainPage/MainView/btn_chest_1');
  await device.tap('UI_StageBoxDetailDlg/list_reward/1');
  await device.tap('UI_ItemInfoDlg/list_way/0/btn_jump');
  // Dialogs above the page that was opened must close.
  await device.gone('UI_ItemInfoDlg');
  await device.gone('UI_StageBoxDetailDlg');
  await gain();
  await device.tap('UI_GetItemDlg2/get_item_comp/list_item/1/item_icon');
  await device.gone('UI_GetItemDlg2');
  await gain();
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.see('UI_FlyItemDlg');
  await device.gone('UI_FlyItemDlg');
  await device.see('UI_MainPage/MainView/comp_header/topResCom/list_res/0/lbl_cnt', ({ text }) => text === '365');
  expect(device.errors).toEqual([]);
  await device.close();
});
