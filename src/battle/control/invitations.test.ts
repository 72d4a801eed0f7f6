import { afterEach, expect, test, vi } from 'vitest';
import type { SCTeamBattleInvitePlayer } from '../../auto/messages';
import { GameNode, loadScene, registerScene } from '../../engine';
import { fm, uiMgr } from '../../framework';
import { E_TeamCtrl } from '../../modules/Team/E_Team';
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
  // An open dialog shows the next one, too.
  vi.spyOn(uiMgr, 'hasOpened').mockReturnValue(true);
  const lists = vi.spyOn(fm.TeamCtrl, 'emit');
  fm.TeamCtrl.SC_TeamInvitePush({} as never);
  expect(lists).toHaveBeenCalledExactlyOnceWith(E_TeamCtrl.BeInvitedList, expect.anything());
});

test('the first friend who accepts is the teammate, until he is dismissed', async () => {
  await headlessBattle();
  const { TeamCtrl } = fm;
  const accept = (InvitePlayerId: string, Name: string): void =>
    TeamCtrl.SC_TeamJoinPush({ Teammate: { InvitePlayerId, Name, WearHero: 301, WearUmbrix: 2, Power: 9 } } as SCTeamBattleInvitePlayer);
  accept('5', '小风铃');
  accept('6', '小火苗');
  expect(TeamCtrl.card).toEqual({ UserName: '小风铃', WearHero: 301, WearUmbrix: 2, Power: 9 });
  TeamCtrl.dismiss();
  expect(TeamCtrl.card).toEqual({ UserName: '', WearHero: 0, WearUmbrix: 0, Power: 0 });
});

test('who accepts an invitation is told so, and sees those that are left', async () => {
  const { server } = await headlessBattle();
  server.answers['team.battle.agree'] = () => ({});
  const told = vi.spyOn(fm.uiCtrl, 'showMsgTxt');
  const lists = vi.spyOn(fm.TeamCtrl, 'emit');
  fm.TeamCtrl.CS_TeamBattle_Agree('5');
  expect(told).toHaveBeenCalledExactlyOnceWith('已接受组队邀请');
  expect(lists).toHaveBeenCalledExactlyOnceWith(E_TeamCtrl.BeInvitedList, expect.anything());
});
