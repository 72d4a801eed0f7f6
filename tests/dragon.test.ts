import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Device, Play } from './browser';

const openId = 'full-slayer';
const LAIR = 'UI_LoongView';
const SHOP = 'UI_ShopTempDlg';
const RESULT = 'UI_DragonResultDlg';
let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

const layer = (device: Device, text: string) => device.see(`${LAIR}/lbl_stage`, (seen) => seen.text === text);

/** Starts the fight from the dragon's page. */
async function fight(device: Device): Promise<void> {
  // Cards are chosen automatically, so that the choice does not pause the fight.
  await device.page.evaluate(async () => {
    (await peek()).fm.GameCtrl.config.OpenAutoChooseSkill = true;
  });
  await device.tap(`${LAIR}/btn_play`);
  await device.enterBattle();
}

test('a dragon fight is lost, another one won, and the coins can be spent', async () => {
  // High enough to show all four modes of the list.
  const device = await play.device({ width: 375, height: 812 });
  await device.logIn(openId);
  await device.page.evaluate(async () => void (await peek()).uiMgr.show('UI_ChallengeView'));
  await device.tap('UI_ChallengeView/list_challenge/3/btn_play');
  await layer(device, '第3层');

  await fight(device);
  // Destroys the first group of the dragon, then lets the hero die.
  await expect
    .poll(() =>
      device.page.evaluate(async () => {
        const { GameMgr, config } = (await peek()).fm.GameCtrl;
        const { snake, HeroObj } = GameMgr.game;
        if (snake.snakeLen < snake.snakeAllLen) HeroObj?.life.reduceHp(1e9);
        else {
          const parts = [];
          for (let part = snake.snakeRoot; part; part = part.next) parts.push(part);
          // The last part is the head, which belongs to no group.
          const group = parts.at(-2)?.group;
          for (const part of parts) if (part.group === group) part.snake.life.reduceHp({ harm: 1e9, isCrit: false });
        }
        return config.IsHeroDie;
      }),
    )
    .toBe(true);
  await device.see(`${RESULT}/main`, ({ pages }) => pages.ctrl_success === 0);
  // One group of twelve, or more if the hero has destroyed others by himself before he died.
  const destroyed = await device.page.evaluate(async () => {
    const { snakeAllLen, snakeLen } = (await peek()).fm.GameCtrl.GameMgr.game.snake;
    return snakeAllLen - snakeLen;
  });
  const progress = ['8.33', '16.66', '25.00', '33.33', '41.66', '50.00'][destroyed - 1];
  await device.see(`${RESULT}/main/lbl_score`, ({ text }) => text === `进度：${progress}%`);
  await device.tap(`${RESULT}/btn_cancel`);
  await layer(device, '第3层');

  await fight(device);
  await device.page.evaluate(async () => (await peek()).fm.GameCtrl.GameMgr.game.outcome.openWin());
  await device.see(`${RESULT}/main/list_item/list_item`, ({ items }) => items === 2);
  await device.shot('dragon-slain');
  await device.tap(`${RESULT}/btn_cancel`);
  await layer(device, '第4层');

  await device.tap(`${LAIR}/btn_shop`);
  await device.tap(`${SHOP}/list_material/6/btn_buy`);
  await device.tap('UI_ShopBuyConfirmDlg2/btn_buy');
  await device.see(`${SHOP}/list_material/6`, ({ pages }) => pages.ctrl_sell === 1);

  const { items, best } = await play.server.state(openId);
  expect(best.dragon).toBe(310_000);
  await device.logIn(openId);
  await device.page.evaluate(async () => void (await peek()).uiMgr.show('UI_LoongView'));
  await layer(device, '第4层');
  expect((await play.server.state(openId)).items).toEqual(items);
  expect(device.errors).toEqual([]);
  await device.close();
});
