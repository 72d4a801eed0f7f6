import { expect, test, vi } from 'vitest';
import { DATE, fm, uiMgr } from '../../framework';
import { answers, NOW, open, opened, tap, told, useScreens } from '../../screens.fixture';
import type { UIRankSelfItem } from './view/UIRankSelfItem';

import.meta.glob(['./view/*.ts', '../System/view/UIEndlessLastRankDlg.ts'], { eager: true });

useScreens('Rank');

test.each([
  ['endless.scene', 'UI_EndlessRankView', () => fm.RankCtrl.CS_EndLessSeason_EndLessScene(), () => fm.RankCtrl.endlessLastReward],
  ['pvp.scene', 'UI_PVPRankView', () => fm.RankCtrl.CS_Pvp_PvpScene(), () => fm.RankCtrl.pvpLastReward],
] as const)(
  'rewards of the last season are told, also if the page was renewed in the background: %s',
  async (route, view, renew, untold) => {
    const season = { RankList: [], LastRank: 1, Rank: 1 };
    answers[route] = { ...season, LastReward: [{ ItemId: 2, ItemCount: 100 }] };
    uiMgr.quietly(renew);
    answers[route] = { ...season, LastReward: [] };
    open(view);
    expect(opened('UI_EndlessLastRankDlg')).toBeDefined();
    await expect.poll(untold).toEqual([]);
    // Only once.
    opened('UI_EndlessLastRankDlg')?.close();
    renew();
    expect(opened('UI_EndlessLastRankDlg')).toBeUndefined();
  },
);

test('a board ends with the place of the player', () => {
  const SelfRank = { Rank: 7, Name: '小七', Score: 12, AvatarId: 1 };
  answers['island.rank.page'] = { RankList: [], SelfRank };
  expect((open('UI_RankView').rankSelfItem as UIRankSelfItem).uiData.data).toEqual(SelfRank);
});

test('an endless run needs a ticket and a season', () => {
  const shown = vi.spyOn(uiMgr, 'show');
  const start = (now: number): unknown => {
    answers['endless.scene'] = { RankList: [], LastRank: 0, Rank: 1, LastReward: [], StartTime: NOW - 10, EndTime: NOW + 10 };
    const view = open('UI_EndlessRankView');
    DATE.setServerSec(now);
    shown.mockClear();
    tap(view, 'btn_start');
    return told.pop() ?? shown.mock.lastCall?.[0];
  };
  expect([NOW + 10, NOW - 10, NOW].map(start)).toEqual(['当前时间不可挑战', '当前时间不可挑战', 'UI_EndlessTicketBuyDlg']);
});
