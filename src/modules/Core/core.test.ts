import { expect, test } from 'vitest';
import type { CoreBullet } from '../../auto/messages';
import { fm, type Screens } from '../../framework';
import { open, opened, settle, tap, told, useScreens } from '../../screens.fixture';
import { E_PageIndex } from '../Menu/E_PageIndex';
import { accepted, openScreen, tapAt, usePlayer } from '../player.fixture';
import { read } from '../reading.fixture';
import { GameStart } from '../shared/GameStart';

import.meta.glob('../{Common,Core,Draw,Main,Menu,Pet}/view/*.ts', { eager: true });
useScreens('Common');
usePlayer();

test('a player with few cores is not asked to fill the line-up', () => {
  const core = (CoreId: number, Level: number) => ({ CoreId, Level, CritDmgInc: 0, Consume: [] });
  const list = (owned: number) => Array.from({ length: 9 }, (_, i) => core(50001 + i, i < owned ? 1 : 0));
  const isAsked = (owned: number) => {
    fm.coreCtrl.SC_CorePage({ CoreList: list(owned), UseCoreList: [50001], GuideId: 0 });
    return GameStart.judgeCoreLen();
  };
  expect([isAsked(1), isAsked(9)]).toEqual([false, true]);
});

test('the cores for battles are known without a look at their page', () => {
  expect(fm.coreCtrl.coreTeam).toEqual([50001, 40001, 20001, 20002, 20003]);
});

test('a core that gets a new card with its level explains the card', () => {
  const at = (Level: number) => ({ CoreId: 20002, CoreBulletLevel: { Level } as CoreBullet });
  tap(open('UI_CoreUpgradeDlg', { coreId: 20002, old: at(29), new: at(30), endCb: () => {} }), 'btn_detail');
  expect(read(opened('UI_CoreDetailDlg') as Screens['UI_CoreDetailDlg'])).toBe('风眼 龙卷风把屏幕上所有敌人拉向自己');
});

test('a core that the player lacks leads to the draws, which lead back to the home page', async () => {
  await openScreen('UI_MainMenu');
  await openScreen('UI_PetPage');
  fm.coreCtrl.openCorePage(80002);
  await settle();
  const { unlockFuncs } = fm.SystemCtrl;
  const screens = ['UI_CoreInfoDlg', 'UI_PetPage', 'UI_MainPage', 'UI_DrawView'] as const;
  const open = () => screens.filter((screen) => opened(screen));
  fm.SystemCtrl.unlockFuncs = [];
  await tapAt('UI_CoreInfoDlg/btn_get');
  expect([told, open()]).toEqual([['功能未开启'], ['UI_CoreInfoDlg', 'UI_PetPage']]);
  fm.SystemCtrl.unlockFuncs = unlockFuncs;
  await tapAt('UI_CoreInfoDlg/btn_get');
  expect([open(), opened('UI_MainMenu')?.ctrl_page.selectedIndex]).toEqual([['UI_MainPage', 'UI_DrawView'], E_PageIndex.BATTLE]);
});

test('new cores appear on the open page', async () => {
  await openScreen('UI_PetPage');
  fm.coreCtrl.SC_SCCorePush();
  expect(accepted).toEqual(['core.page']);
});
