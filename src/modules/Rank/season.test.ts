import { expect, test } from 'vitest';
import { fm, uiMgr } from '../../framework';
import { answers, open, opened, useScreens } from '../../screens.fixture';

import.meta.glob(['./view/*.ts', '../System/view/UIEndlessLastRankDlg.ts'], { eager: true });

useScreens('Rank');

test('rewards of the last season are told, also if the page was renewed in the background', async () => {
  const season = { RankList: [], LastRank: 1, Rank: 1 };
  answers['endless.scene'] = { ...season, LastReward: [{ ItemId: 2, ItemCount: 100 }] };
  uiMgr.quietly(() => fm.RankCtrl.CS_EndLessSeason_EndLessScene());
  answers['endless.scene'] = { ...season, LastReward: [] };
  open('UI_EndlessRankView');
  expect(opened('UI_EndlessLastRankDlg')).toBeDefined();
  await expect.poll(() => fm.RankCtrl.endlessLastReward).toEqual([]);
});
