import { afterEach, expect, test, vi } from 'vitest';
import { EmptyFunc, fm, uiMgr } from '../../framework';
import { R_FirstRechargeRed } from '../../modules/Main/offers';
import { headlessBattle } from '../headless.fixture';

afterEach(() => vi.restoreAllMocks());

/** Records the offers that wait for the home page. */
function watch(): unknown[] {
  const waiting: unknown[] = [];
  vi.spyOn(uiMgr, 'waitInLine').mockImplementation((name, ...data) => {
    if (/Recharge|Gift/.test(String(name))) waiting.push([name, ...data]);
  });
  return waiting;
}

test.each([
  [10, [['UI_FirstRechargeDlg']]],
  [14, [['UI_FirstRechargeDlg', { tab: 1 }]]],
  [15, []],
  [20, [['UI_FirstRechargeDlg', { tab: 2 }]]],
])('the offers that stage %i unlocks wait at home', async (stage, offers) => {
  const { game } = await headlessBattle({ stage });
  const waiting = watch();
  game.outcome.openWin();
  expect(waiting).toEqual(offers);
});

test.each([
  ['the first recharge', true, [['UI_FirstRechargeDlg']]],
  ['nothing where it cannot be bought', false, []],
])('the first defeat brings a gift to buy, and the third one %s', async (_, isSold, third) => {
  const { game } = await headlessBattle({ stage: 12 });
  vi.spyOn(R_FirstRechargeRed, 'condition2').mockReturnValue(isSold);
  const waiting = watch();
  const { requests, mode } = fm.GameCtrl;
  fm.shopCtrl.levelList = [];
  const offers = [1, 2, 3, 4].map(() => {
    requests.CS_BattleLevelResult({ StageId: game.getStageCfg()?.Id ?? 0, Result: 0, Progress: 5000, MaxProgress: 10_000 }, EmptyFunc);
    mode.start(EmptyFunc, EmptyFunc);
    return waiting.splice(0);
  });
  expect(offers).toEqual([[['UI_ShopMissionGiftDlg']], [], third, []]);
  // What the gift's dialog shows.
  expect(fm.shopCtrl.levelList).toMatchObject([{ ShopId: 2, UnlockStat: 1 }]);
});

test('a gift that was bought is not offered again', async () => {
  const { game, server } = await headlessBattle({ stage: 12 });
  const waiting = watch();
  const gift = { ShopId: 2, UnlockStat: 1 };
  const offers = [1, 0].map((BuyCount) => {
    server.answers['battle.level.result'] = () => ({ LevelPassGift: { ...gift, BuyCount } });
    fm.GameCtrl.requests.CS_BattleLevelResult({ StageId: game.getStageCfg()?.Id ?? 0, Result: 0 }, EmptyFunc);
    return waiting.splice(0).length;
  });
  expect(offers).toEqual([0, 1]);
});
