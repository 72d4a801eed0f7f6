import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../content/vocabulary';
import { type Device, Play } from './browser';

const openId = 'fighter';
const RESULT = 'UI_LevelResultDlg';
/** The guide's last tip, which points to the next battle. */
const LAST_TIP = '点这里，继续前进！';
/** Tips whose buttons claim a reward. */
const CLAIMS = ['任务奖励别忘了领！', '过关的宝箱也打开吧！'];
/** Frames after which a tip that is still there is tapped again. */
const PATIENCE = 200;
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

/** Ends the battle as won. */
const win = (device: Device): Promise<void> =>
  device.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.outcome.judgeGameWin());

const notice = (device: Device) => device.page.locator('#trouble', { hasText: '网络连接失败' });
const requests = (device: Device, route: string): number => device.log.filter((line) => line.includes(`发送请求: ${route} `)).length;

test('a new player wins the first battle and gives up the second, and the results are stored', async () => {
  const device = await play.device();
  await device.open(`?openId=${openId}`);
  await device.tap('UI_PrivateDlg/btn_agree');
  await device.tap('UI_DebugOpenIdDlg/btn_login');
  await device.enterBattle();
  expect(await device.views()).not.toContain('UI_LoginPage');
  // As a swipe from the edge of the screen does.
  await device.page.evaluate(() => history.back());
  await win(device);
  await device.see(`${RESULT}/main/list_item/list_item`, ({ items }) => items > 0);
  await device.shot('battle-won');
  await device.tap(`${RESULT}/btn_cancel`);
  await device.see('UI_MainPage/MainView/lbl_name', ({ text }) => text.startsWith('第2关'));
  // The back button leaves the page again.
  await device.page.waitForFunction(() => history.state === null);
  expect(await play.server.state(openId)).toMatchObject({ isNew: false, maxStage: 1 });

  // Follows the guide up to its last tip.
  await device.tap('UI_UnlockDlg/btn_next');
  await device.gone('UI_UnlockDlg');
  const tips: string[] = [];
  let again = 0;
  while (!tips.includes(LAST_TIP)) {
    // A tap is lost while something covers the target, such as the sign of a slow request. Then the tip comes again.
    const { text, frame } = await device.see('UI_Guide/chat/lbl_info', (tip) => !tips.includes(tip.text) || tip.frame > again);
    tips.push(text);
    again = frame + PATIENCE;
    await device.tap('UI_Guide/btn_guide');
    if (CLAIMS.includes(text)) await device.tap('UI_GetItemDlg2/btnClose');
  }
  await device.enterBattle();
  await device.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.pause.onBtnPause());
  await device.tap('UI_PauseDlg/btn_resume');
  await device.gone('UI_PauseDlg');
  await device.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.pause.onBtnPause());
  await device.tap('UI_PauseDlg/btn_back');
  await device.tap(`${RESULT}/btn_cancel`);
  await device.see('UI_MainPage/MainView/lbl_name', ({ text }) => text.startsWith('第2关'));
  expect(requests(device, 'battle.level.result')).toBe(2);

  const { items } = await play.server.state(openId);
  await device.logIn(openId);
  await device.see('UI_MainPage/MainView/lbl_name', ({ text }) => text.startsWith('第2关'));
  expect(await play.server.state(openId)).toMatchObject({ maxStage: 1, items });
  const shown = await device.page.evaluate(async () => Object.fromEntries((await peek()).fm.itemCtrl.itemMap));
  expect(shown[1]).toBe(items[1]);
  expect(device.errors).toEqual([]);
  await device.close();
});

test('a connection that is lost at the start and at the end of a battle costs neither stamina nor reward', async () => {
  const account = 'unlucky';
  const earlier = await play.server.veteran(account);
  await earlier.ask('main.change.guid', { NewGuid: -1 });
  // Above the limit stamina does not refill, so the numbers stay comparable.
  await earlier.ask('test.add.item', { Items: [{ ItemId: E_ItemId.Energy, ItemCount: 30 }] });
  await earlier.leave();
  const { vit } = await play.server.state(account);
  const device = await play.device();
  await device.open(`?openId=${account}`);
  await device.tap('UI_PrivateDlg/btn_agree');
  await device.tap('UI_DebugOpenIdDlg/btn_login');
  await device.gone('UI_LoginPage');

  await play.server.command({ fault: { do: 'dropAfter', route: 'battle.level.start', openId: account } });
  await device.tap('UI_MainPage/MainView/btn_play');
  await notice(device).waitFor();
  await device.shot('battle-start-lost');
  await device.page.getByRole('button', { name: '重试' }).click();
  await device.enterBattle();
  expect((await play.server.state(account)).vit.n).toBe(vit.n - 5);

  // A dialog with two lines pauses the battle.
  for (const line of ['怪物变多了', '想快一点']) {
    await device.see('UI_StoryDlg/chatbox/lbl_info', ({ text }) => text.startsWith(line));
    await device.tap('UI_StoryDlg/btn_next');
  }
  await device.gone('UI_StoryDlg');
  await play.server.command({ fault: { do: 'dropAfter', route: 'battle.level.result', openId: account } });
  await win(device);
  // The result is sent again without a question.
  await device.tap(`${RESULT}/btn_cancel`);
  await device.see('UI_MainPage/MainView/lbl_name', ({ text }) => text.startsWith('第3关'));
  const { maxStage, items } = await play.server.state(account);
  expect([maxStage, await device.page.evaluate(async () => (await peek()).fm.itemCtrl.getItemNum(1))]).toEqual([2, items[1]]);
  // The message that the stage has unlocked a function was lost, too.
  await device.tap('UI_UnlockDlg/btn_next');
  await device.see('UI_Guide/chat/lbl_info', ({ text }) => text === '巡逻队带回了东西！');
  await device.page.evaluate(async () => (await peek()).fm.guideCtrl.startGuide(-1));

  // Loses battles until the player has no stamina left.
  const messages = await device.listen();
  await device.page.evaluate(async () => {
    const { GameCtrl, itemCtrl } = (await peek()).fm;
    const StageId = 1;
    while (itemCtrl.getItemNum(3) >= 5)
      await new Promise((done) =>
        GameCtrl.requests.CS_BattleLevelStart({ StageId }, () =>
          GameCtrl.requests.CS_BattleLevelResult({ StageId, Result: 0, Progress: 0, MaxProgress: 1 }, done),
        ),
      );
  });
  await device.tap('UI_MainPage/MainView/btn_play');
  await expect.poll(messages).toContain('体力不足');
  expect(device.errors).toEqual([]);
  await device.close();
});
