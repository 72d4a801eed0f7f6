import { expect, test, vi } from 'vitest';
import { E_ItemId } from '../../../content/vocabulary';
import type { FriendInfo, PlayerAttr, TeamMate } from '../../auto/messages';
import { fm } from '../../framework';
import { answers, frames, open, opened, sent, settle, tap, told, useScreens } from '../../screens.fixture';
import { expectSeen, read } from '../reading.fixture';
import { T_GameMode } from '../shared/E_Game';
import { GameStart } from '../shared/GameStart';
import { E_TeamCtrl } from './E_Team';
import type { UIInviteItem } from './view/UIInviteItem';

import.meta.glob('./view/*.ts', { eager: true });

useScreens('Team');

const mate = (InvitePlayerId: string): { Teammate: TeamMate } => ({
  Teammate: { InvitePlayerId, AvatarId: 300, WearHero: 301, WearUmbrix: 0, Power: 12345, Name: '小满' },
});

test('a team battle starts only with a teammate and on an unlocked stage', () => {
  const begin = vi.spyOn(GameStart, 'FightStart').mockImplementation(() => {});
  answers['team.battle.info'] = { StageId: 3 };
  answers['team.battle.random.team'] = mate('7');
  const view = open('UI_TeamView');
  const prices = () => [view.lbl_cnt.color, view.lbl_cnt2.color];
  const [tooDear] = prices();
  fm.canteenCtrl.power = 20;
  fm.itemCtrl.setItems([{ ItemId: E_ItemId.TeamTicket, ItemCount: 1 }]);
  expect(prices()).not.toContain(tooDear);
  tap(view, 'btn_start');
  tap(view, 'btn_fast');
  // A hasty second tap would remove the teammate again.
  expect(view.btn_kick.touchable).toBe(false);
  tap(view, 'btn_right');
  expect([view.ctrl_lock.selectedIndex, view.btn_start.grayed]).toEqual([2, true]);
  tap(view, 'btn_start');
  expect([told, begin.mock.calls]).toEqual([['请先邀请队友', '请先通过前一关'], []]);
  for (const _ of 'ab') tap(view, 'btn_left');
  tap(view, 'btn_start');
  expect([fm.TeamCtrl.curStageId, fm.TeamCtrl.InvitePlayerId, begin.mock.calls]).toEqual([2, '7', [[T_GameMode.Team]]]);
  tap(view, 'btn_left');
  expect([view.btn_left.isShown, view.btn_right.isShown]).toEqual([false, true]);
  // Removing the teammate also clears the invitation for the battle.
  frames(30);
  tap(view, 'btn_kick');
  expect([fm.TeamCtrl.InvitePlayerId, view.ctrl_full.selectedIndex, view.btn_start.grayed]).toEqual(['', 0, true]);
});

test('the first invited player to accept joins', () => {
  const people = ['1', '2', '3'].map((FriendPlayerId) => ({ FriendPlayerId, AvatarId: 300, UserName: '小满', Level: 1 }) as FriendInfo);
  answers['team.battle.invite.list'] = { OnlineList: people, FriendList: people.slice(2) };
  answers['team.battle.invite'] = {};
  let view = open('UI_TeamView');
  const dialog = open('UI_InviteDlg');
  frames(30);
  tap(dialog.list_invite.children[1] as UIInviteItem, 'btn_send');
  expectSeen('邀请 1级 row-done 300 小满 1级 已邀请 300 小满 邀请 1级 一键邀请', read(dialog));
  tap(dialog, 'btn_inviteAll');
  dialog.ctrl_list.selectedIndex = 1;
  expect([dialog.list_invite.numItems, dialog.btn_inviteAll.grayed]).toEqual([1, true]);
  expect(sent.filter(([route]) => route === 'team.battle.invite').map(([, body]) => body)).toEqual([
    { PlayerIdList: ['2'] },
    { PlayerIdList: ['1', '3'] },
  ]);
  // The list comes anew, and with it the chance to invite them again.
  tap(dialog, 'btn_refresh');
  expect(dialog.btn_inviteAll.grayed).toBe(false);
  for (const id of ['3', '1']) fm.TeamCtrl.SC_TeamJoinPush(mate(id));
  expect([fm.TeamCtrl.InvitePlayerId, view.ctrl_full.selectedIndex, opened('UI_InviteDlg')]).toEqual(['3', 1, undefined]);
  expect(told).toEqual(['小满接受了你的组队邀请']);
  // He waits until the team view is open again.
  view.close();
  frames(2);
  view = open('UI_TeamView');
  expect([view.ctrl_full.selectedIndex, view.teammate.lbl_power.text]).toEqual([1, '战力 12345']);
  // After he was sent away, only a new invitation brings him back, not a push that comes again after a lost connection.
  frames(30);
  tap(view, 'btn_kick');
  fm.TeamCtrl.SC_TeamJoinPush(mate('3'));
  expect([fm.TeamCtrl.InvitePlayerId, told]).toEqual(['', ['小满接受了你的组队邀请']]);
  fm.TeamCtrl.CS_TeamBattle_Invite(['3'], () => {});
  fm.TeamCtrl.SC_TeamJoinPush(mate('3'));
  expect(fm.TeamCtrl.InvitePlayerId).toBe('3');
  // Another one accepts during the battle.
  fm.TeamCtrl.teammalesAttr = {} as PlayerAttr;
  fm.TeamCtrl.SC_TeamJoinPush(mate('1'));
  expect([fm.TeamCtrl.InvitePlayerId, told.length]).toEqual(['3', 3]);
  fm.TeamCtrl.clearData();
  expect(fm.TeamCtrl.InvitePlayerId).toBe('1');
  // Teammates stay for one battle.
  fm.TeamCtrl.teammalesAttr = {} as PlayerAttr;
  fm.TeamCtrl.clearData();
  expect(fm.TeamCtrl.InvitePlayerId).toBe('');
});

test('teammates cheer when they meet', async () => {
  answers['team.battle.random.team'] = mate('7');
  const view = open('UI_TeamView');
  await settle();
  const moves = () => [view.selfHero, view.teammate].map(({ spine }) => spine.skeleton.animation);
  tap(view, 'btn_fast');
  await settle();
  expect(moves()).toEqual(['idle_cheering', 'idle_cheering']);
  await settle();
  expect(moves()).toEqual(['idle', 'idle']);
});

test('a hasty second tap does not answer the next invitation', () => {
  const people = ['1', '2'].map((FriendPlayerId) => ({ FriendPlayerId, AvatarId: 300, UserName: '小满', Level: 1 }) as FriendInfo);
  answers['team.battle.be.invited.list'] = { FriendList: people };
  const dialog = open('UI_BeInvitedDlg');
  frames(40);
  fm.TeamCtrl.emit(E_TeamCtrl.BeInvitedList, people.slice(1));
  expect(dialog.list_invite.touchable).toBe(false);
  frames(40);
  expect(dialog.list_invite.touchable).toBe(true);
});
