import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Device, Play } from './browser';

const openId = 'full-duel';
const PAGE = 'UI_PVPRankView';
const RESULT = 'UI_PvpResultDlg';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
}, 60_000);
afterAll(() => play?.stop());

/** Five times he takes two of four cards. */
async function choose(device: Device): Promise<void> {
  for (let i = 1; i <= 5; i++) {
    await device.see('UI_ChooseDlg2/txt_count', ({ text }) => text === `${i}/5`);
    await device.tap('UI_ChooseDlg2/list_skill/0');
    await device.tap('UI_ChooseDlg2/list_skill/1');
    await device.tap('UI_ChooseDlg2/btn_choose');
  }
  await device.gone('UI_ChooseDlg2');
}

/** One of both falls as soon as they stand before each other. */
const decide = (device: Device, isWon: boolean): Promise<void> =>
  device.page.evaluate(async (won) => {
    const { HeroObj, bosses } = (await peek()).fm.GameCtrl.GameMgr.game;
    while (!bosses.BarBossHpActive) await new Promise(requestAnimationFrame);
    if (won) HeroObj?.life.HeroInvincible(100);
    if (won) bosses.reduceBossHp(1e12);
    else HeroObj?.life.devilReduceHp(1e12);
  }, isWon);

test('a player loses to one opponent and beats another, and keeps score and place', async () => {
  const device = await play.device({ width: 375, height: 812 });
  await device.open();
  await device.tap('UI_PrivateDlg/btn_agree');
  await device.logIn(openId);
  await device.tap('UI_MainPage/MainView/btn_pvp');
  await device.see(`${PAGE}/rankSelfItem/lbl_score`, ({ text }) => text === '--');
  for (const [isWon, score, change] of [
    [false, 990, '-10'],
    [true, 1010, '+20'],
  ] as const) {
    await device.tap(`${PAGE}/btn_start`);
    await device.see('UI_PvpMatchDlg/list_match', ({ items }) => items === 3);
    await device.tap('UI_PvpMatchDlg/list_match/1/btn_match');
    await device.see('UI_TransitionView');
    await choose(device);
    await decide(device, isWon);
    await device.see(`${RESULT}/lbl_score`, ({ text }) => text === `积分 ${score}（${change}）`);
    await device.tap(`${RESULT}/btn_cancel`);
    await device.see(`${PAGE}/rankSelfItem/lbl_score`, ({ text }) => text === `${score}分`);
  }

  await device.logIn(openId);
  await device.tap('UI_MainPage/MainView/btn_pvp');
  await device.see(`${PAGE}/rankSelfItem/lbl_score`, ({ text }) => text === '1010分');
  await device.tap(`${PAGE}/btn_rank_reward`);
  await device.see('UI_EndlessRankRewardView', ({ pages }) => pages.ctrl_rank === 1);
  expect(device.errors).toEqual([]);
  await device.close();
}, 300_000);
