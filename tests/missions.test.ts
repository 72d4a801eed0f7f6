import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Device, Play } from './browser';

const openId = 'fullOfZeal';
const HOME = 'UI_MainPage/MainView';
const TASKS = 'UI_MissionDlg';
const DAYS = 'UI_SevenDayMissionDlg';
const DAY = 86400;
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

async function claim(device: Device, path: string): Promise<void> {
  await device.tap(path);
  await device.tap('UI_GetItemDlg2/btnClose');
  await device.gone('UI_GetItemDlg2');
}

test('daily tasks can be claimed, unlock chests, and are renewed on the next day', async () => {
  const earlier = await play.server.join(openId);
  for (let battle = 0; battle < 3; battle++) {
    await earlier.ask('battle.level.start', { StageId: 1 });
    await earlier.ask('battle.level.result', { StageId: 1, Result: 1, Progress: 100, MaxProgress: 100, Blood: 6000, MonsterKill: 40 });
  }
  await earlier.leave();

  const device = await play.device();
  await device.logIn(openId);
  const messages = await device.listen();

  await device.see(`${HOME}/list_right/0/red`);
  await device.tap(`${HOME}/list_right/0/btn_act`);
  await device.see(`${TASKS}/task_red`);
  // The tasks for logging in and for three battles.
  await claim(device, `${TASKS}/list_mission/0/btn_get`);
  await claim(device, `${TASKS}/list_mission/0/btn_get`);
  await device.see(`${TASKS}/daily_progress/lbl_progress`, ({ text }) => text === '30');
  await claim(device, `${TASKS}/daily_progress/btn_chest_0/btn_get`);
  await device.see(`${TASKS}/daily_progress/btn_chest_0`, ({ pages }) => pages.ctrl_state === 2);
  expect(await device.look(`${TASKS}/task_red`)).toBeNull();
  await device.tap(`${TASKS}/daily_progress/btn_chest_1/btn_get`);
  await device.tap('UI_StageBoxDetailDlg/btn_close');
  await device.tap(`${TASKS}/tab_achievement`);
  await claim(device, `${TASKS}/list_achievement/0/btn_get`);
  await device.tap(`${TASKS}/com_frame/$btn_close`);

  const openDays = async (): Promise<void> => {
    await device.tap(`${HOME}/list_act/1/btn_act`);
    await device.see(DAYS);
  };
  await openDays();
  await claim(device, `${DAYS}/list_mission/0/btn_get`);
  await device.tap(`${DAYS}/list_tab/1`);
  expect((await messages()).at(-1)).toBe('任务未解锁');
  const { text: points } = await device.see(`${DAYS}/lbl_progress`, ({ text }) => text !== '0');

  await play.server.command({ clock: DAY });
  await device.logIn(openId);
  await device.tap('UI_PatrolDlg/btnClose');
  await openDays();
  await device.see(`${DAYS}/lbl_progress`, ({ text }) => text === points);
  await device.tap(`${DAYS}/list_tab/1`);
  await claim(device, `${DAYS}/list_mission/0/btn_get`);
  await device.tap(`${DAYS}/btnClose`);
  await device.tap(`${HOME}/list_right/0/btn_act`);
  await device.see(`${TASKS}/daily_progress/lbl_progress`, ({ text }) => text === '0');
  await device.see(`${TASKS}/daily_progress/btn_chest_0`, ({ pages }) => pages.ctrl_state === 0);
  await device.see(`${TASKS}/list_mission/0/btn_get`);
  expect(device.errors).toEqual([]);
});
