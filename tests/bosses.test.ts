import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Device, Play } from './browser';

const openId = 'full-trial';
const PAGE = 'UI_BossTrialView';
const RESULT = 'UI_BossTrialResultDlg';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

/** Chooses two of four cards, five times. Which ones is chance, and so is whether they open a big skill: its announcement is closed. */
async function choose(device: Device): Promise<void> {
  await device.page.evaluate(async () => {
    const { find } = await peek();
    setInterval(() => (find('UI_SkillLockDlg') as { tap_btn_close1?: () => void } | null)?.tap_btn_close1?.(), 200);
  });
  for (let i = 1; i <= 5; i++) {
    await device.see('UI_ChooseDlg2/txt_count', ({ text }) => text === `${i}/5`);
    await device.tap('UI_ChooseDlg2/list_skill/0');
    await device.tap('UI_ChooseDlg2/list_skill/1');
    await device.tap('UI_ChooseDlg2/btn_choose');
  }
  await device.gone('UI_ChooseDlg2');
}

test('a boss trial is won and swept, and its page then shows the progress', async () => {
  const device = await play.device();
  await device.logIn(openId);
  await device.page.evaluate(async () => void (await peek()).fm.uiCtrl.jumpTo(33));
  // The page opens at the last unlocked stage, which was never won.
  await device.see(`${PAGE}/lbl_stage`, ({ text }) => text === '第9阶');

  await device.tap(`${PAGE}/btn_play`);
  await device.see('UI_TransitionView');
  await choose(device);
  await device.page.evaluate(async () => {
    const { HeroObj, bosses } = (await peek()).fm.GameCtrl.GameMgr.game;
    HeroObj?.life.HeroInvincible(100);
    while (!bosses.BarBossHpActive) await new Promise(requestAnimationFrame);
    bosses.reduceBossHp(1e12);
  });
  await device.see(`${RESULT}/main/list_item`, ({ items }) => items === 2);
  await device.shot('boss-trial-won');
  await device.tap(`${RESULT}/btn_cancel`);
  const reached = () => device.page.evaluate(async () => (await peek()).fm.bossCtrl.curDifficult);
  await device.see(PAGE);
  await expect.poll(reached).toBe(2);
  expect((await play.server.state(openId)).trial.cleared[9]).toBe(1);

  await device.tap(`${PAGE}/btn_sweep`);
  for (const left of [1, 0]) {
    await device.tap('UI_BossSweepDlg/btn_sweep');
    await device.tap('UI_GetItemDlg2/btnClose');
    await device.see('UI_BossSweepDlg/lbl_cnt', ({ text }) => text === `今日剩余 ${left} 次`);
  }
  const messages = await device.listen();
  await device.tap('UI_BossSweepDlg/btn_sweep');
  await expect.poll(messages).toContain('扫荡次数不足');

  await device.logIn(openId);
  await device.page.evaluate(async () => void (await peek()).fm.uiCtrl.jumpTo(33));
  await device.see(`${PAGE}/lbl_stage`, ({ text }) => text === '第9阶');
  expect(await reached()).toBe(2);
  expect(device.errors).toEqual([]);
  await device.close();
});
