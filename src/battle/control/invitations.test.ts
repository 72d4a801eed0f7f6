import { afterEach, expect, test, vi } from 'vitest';
import { GameNode, loadScene, registerScene } from '../../engine';
import { fm, uiMgr } from '../../framework';
import { headlessBattle } from '../headless.fixture';

afterEach(() => vi.restoreAllMocks());

test('an invitation is shown once, and not before the battle is over', async () => {
  const battle = await headlessBattle();
  const shown: unknown[] = [];
  vi.spyOn(uiMgr, 'showInLine').mockImplementation((...opening) => void shown.push(['now', ...opening]));
  vi.spyOn(uiMgr, 'waitInLine').mockImplementation((...opening) => void shown.push(['later', ...opening]));
  const invite = (): void => {
    for (let i = 0; i < 2; i++) fm.TeamCtrl.SC_TeamInvitePush({} as never);
  };
  invite();
  registerScene('MainScene', () => new GameNode());
  loadScene('MainScene');
  for (let i = 0; i < 10; i++) {
    battle.step();
    await Promise.resolve();
  }
  // The dialog asks for the list when it opens.
  fm.TeamCtrl.CS_TeamBattle_BeInvitedList();
  invite();
  expect(shown).toEqual([
    ['later', 'UI_BeInvitedDlg', { isLate: true }],
    ['now', 'UI_BeInvitedDlg'],
  ]);
});
