import { setTimeout as wait } from 'node:timers/promises';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { seeded } from '../src/engine/core/clock';
import { type Device, Play } from './browser';

const openId = 'wanderer';
/** Number of stages. Most of them unlock a function with its guide. */
const STAGES = 12;
/** Number of taps after which the test gives up the way to the home page. */
const TAPS = 400;
/** The stage after which the player has nothing left to spend. */
const POOR = 2;

let play: Play;
beforeAll(async () => {
  play = await Play.start();
});
afterAll(() => play?.stop());

/** What browsers of 2022 lack, as far as the game or its libraries know it. */
const LACKING = [
  ...['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with'].map((name) => `Array.prototype.${name}`),
  ...['Object.hasOwn', 'Object.groupBy', 'structuredClone', 'AbortSignal.timeout', 'Intl.Segmenter', 'OffscreenCanvas'],
];

/** Wins the stage by requests alone, unless the player has won it already by random taps. */
const win = (device: Device, stage: number): Promise<void> =>
  device.page.evaluate(async (StageId) => {
    const { GameCtrl, StageCtrl, itemCtrl } = (await peek()).fm;
    if (StageCtrl.maxStage >= StageId) return;
    // Adds the stamina for the battle.
    itemCtrl.addItem(3, 5);
    const result = { StageId, Result: 1, Progress: 1, MaxProgress: 1, Blood: 10_000, MonsterKill: 50 };
    await new Promise((done) =>
      GameCtrl.requests.CS_BattleLevelStart({ StageId }, () => GameCtrl.requests.CS_BattleLevelResult(result, done)),
    );
  }, stage);

/** Loses battles until the stamina is spent, and spends the gold on equipment. */
const spendAll = (device: Device): Promise<void> =>
  device.page.evaluate(async () => {
    const { GameCtrl, itemCtrl, equipCtrl } = (await peek()).fm;
    const StageId = 1;
    while (itemCtrl.getItemNum(3) >= 5)
      await new Promise((done) =>
        GameCtrl.requests.CS_BattleLevelStart({ StageId }, () =>
          GameCtrl.requests.CS_BattleLevelResult({ StageId, Result: 0, Progress: 0, MaxProgress: 1 }, done),
        ),
      );
    for (let i = 0; i < 5; i++) equipCtrl.CS_EquipEnhance(99);
  });

/** Taps once to get to the uncovered home page. False if the player is there. */
async function goOn(device: Device): Promise<boolean> {
  const { way, isHome } = await device.page.evaluate(async () => {
    const { fm, look, wayHome, views } = await peek();
    const { game } = fm.GameCtrl.GameMgr ?? {};
    if (views().includes('UI_TransitionView')) return { way: null, isHome: false };
    if (game?.heroIn && !game.outcome.decided) game.outcome.judgeGameWin();
    return { way: wayHome(), isHome: look('UI_MainPage/MainView/btn_play')?.coveredBy === '' };
  });
  if (way) await device.page.mouse.click(way.x, way.y, { delay: 20 });
  await wait(100);
  return Boolean(way) || !isHome;
}

/** Taps a random point of the screen. */
async function tapAnywhere(device: Device, random: () => number): Promise<void> {
  const { width, height } = device.page.viewportSize() ?? { width: 0, height: 0 };
  await device.page.mouse.click(random() * width, random() * height, { delay: 20 });
}

// For other random taps: `SEED=2 npm test -- tests/newcomer.test.ts`.
test('the guide never blocks a new player, wherever the player taps, without any items and in a browser of 2022', async () => {
  const random = seeded(Number(process.env.SEED ?? 1));
  const device = await play.device();
  await device.page.addInitScript(LACKING.map((name) => `delete ${name};`).join(''));
  await device.open(`?openId=${openId}`);
  await device.tap('UI_PrivateDlg/btn_agree');
  await device.tap('UI_DebugOpenIdDlg/btn_login');
  await device.see('UI_TransitionView');
  /** After these stages the player logs in again while the guide is active. */
  const breaks = new Set([1, 4]);

  for (let stage = 1; stage <= STAGES; stage++) {
    if (stage > 1) await win(device, stage);
    if (stage === POOR) await spendAll(device);
    // Dialogs are queued, so the home page counts as reached after four checks without a new one.
    for (let turn = 0, still = 0; still < 4; turn++) {
      if (turn < 4) await tapAnywhere(device, random);
      if (breaks.has(stage) && (await device.look('UI_Guide/btn_guide'))) {
        breaks.delete(stage);
        await device.logIn(openId);
      }
      still = (await goOn(device)) ? 0 : still + 1;
      if (turn < TAPS) continue;
      await device.shot('newcomer-lost');
      throw new Error(`No way home after stage ${stage}. Open: ${await device.views()}`);
    }
  }
  expect(device.errors).toEqual([]);
  await device.close();
});
