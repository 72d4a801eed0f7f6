import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Device, Play } from './browser';

const openId = 'full-climber';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

/** Opens the list of modes from the home page. */
async function openChallenges(device: Device): Promise<void> {
  await device.tap('UI_MainMenu/btn_base');
  await device.tap('UI_IslandPage/IslandView/btn_challenge');
  await device.see('UI_ChallengeView');
}

/** Waits for a battle and ends it. */
async function fight(device: Device, isWon: boolean): Promise<void> {
  await device.enterBattle();
  await device.page.evaluate(async (won) => {
    const { outcome } = (await peek()).fm.GameCtrl.GameMgr.game;
    if (won) outcome.openWin();
    else outcome.openFail();
  }, isWon);
}

test.each([
  { ladder: 'talent', row: 0, view: 'UI_TalentChallengeView', result: 'UI_TalentResultDlg' },
  { ladder: 'pet', row: 1, view: 'UI_PetChallengeView', result: 'UI_TowerResultDlg' },
] as const)(
  'a floor of the $ladder challenge is lost, won and swept, and the results are stored',
  async ({ ladder, row, view, result }) => {
    const device = await play.device({ width: 375, height: 812 });
    await device.logIn(openId);
    await openChallenges(device);
    await device.tap(`UI_ChallengeView/list_challenge/${row}/btn_play`);
    await device.gone('UI_ChallengeView');
    for (const isWon of [false, true]) {
      await device.tap(`${view}/list_level/3/btn_start`);
      await fight(device, isWon);
      await device.see(`${result}/btn_cancel`);
      if (isWon) await device.see(`${result}/main/list_item`, ({ items }) => items === 2);
      else expect(await device.look(`${result}/main/list_item`)).toBeNull();
      await device.tap(`${result}/btn_cancel`);
      await device.see(`${view}/list_level/3`, ({ pages }) => pages.ctrl_type === (isWon ? 1 : 0));
    }
    await device.tap(`${view}/list_level/3/btn_mopUp`);
    await device.tap('UI_GetItemDlg2/btnClose');
    await device.see(`${view}/list_level/3/lbl_cnt`, ({ text }) => text === '今日剩余 1 次');

    await device.logIn(openId);
    expect((await play.server.state(openId)).best[ladder]).toBe(4);
    await openChallenges(device);
    await device.tap(`UI_ChallengeView/list_challenge/${row}/btn_play`);
    await device.see(`${view}/list_level/3/lbl_cnt`, ({ text }) => text === '今日剩余 1 次');
    // After a defeat the player can go on to the ways to become stronger.
    await device.tap(`${view}/list_level/4/btn_start`);
    await fight(device, false);
    await device.tap(`${result}/main/btn_jump`);
    await device.see('UI_PowerGetWayDlg/list_way/0/btn_jump');
    expect(device.errors).toEqual([]);
    await device.close();
  },
);

test('after an endless run the player sees the new place and its reward', async () => {
  const device = await play.device({ width: 375, height: 812 });
  await device.logIn(openId);
  await device.tap('UI_MainPage/MainView/btn_endless');
  await device.see('UI_EndlessRankView/rankSelfItem/lbl_score', ({ text }) => text === '--');
  await device.tap('UI_EndlessRankView/btn_start');
  await fight(device, false);
  await device.tap('UI_EndlessResultDlg/btn_cancel');
  await device.see('UI_EndlessRankView/rankSelfItem/lbl_score', ({ text }) => text.endsWith('米'));
  await device.tap('UI_EndlessRankView/btn_rank_reward');
  await device.see('UI_EndlessRankRewardView', ({ pages }) => pages.ctrl_rank === 1);
  expect(device.errors).toEqual([]);
  await device.close();
});

test('a lost and a won arena fight change score and place', async () => {
  const device = await play.device({ width: 375, height: 812 });
  await device.logIn(openId);
  await device.tap('UI_MainPage/MainView/btn_pvp');
  const ownScore = 'UI_PVPRankView/rankSelfItem/lbl_score';
  await device.see(ownScore, ({ text }) => text === '--');
  for (const [isWon, score, change] of [
    [false, 990, '-10'],
    [true, 1010, '+20'],
  ] as const) {
    await device.tap('UI_PVPRankView/btn_start');
    await device.tap('UI_PvpMatchDlg/list_match/1/btn_match');
    // The connection breaks at the end, so the page with the score is renewed before the result is shown.
    await play.server.command({ fault: { do: 'dropAfter', route: 'pvp.battle.end', openId } });
    await fight(device, isWon);
    await device.see('UI_PvpResultDlg/lbl_score', ({ text }) => text === `积分 ${score}（${change}）`);
    await device.tap('UI_PvpResultDlg/btn_cancel');
    await device.see(ownScore, ({ text }) => text === `${score}分`);
  }

  await device.logIn(openId);
  await device.tap('UI_MainPage/MainView/btn_pvp');
  await device.see(ownScore, ({ text }) => text === '1010分');
  expect(device.errors).toEqual([]);
  await device.close();
});
