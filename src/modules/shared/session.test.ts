import { expect, test, vi } from 'vitest';
import { E_SystemRedType } from '../../../content/enums';
import { DebugChannel } from '../../boot/Channel';
import { Global } from '../../boot/Global';
import { trouble } from '../../boot/trouble';
import { currentScene, GameNode, loadScene, registerScene } from '../../engine';
import { BaseRed, fm, soundMgr, uiMgr } from '../../framework';
import { Server, StatusCode } from '../../network';
import { frames, open, opened, settle, useScreens } from '../../screens.fixture';
import { E_FightRedKey } from '../Main/E_FightRedKey';
import { E_PetRedKey } from '../Pet/E_PetRedKey';
import { T_GameMode } from './E_Game';
import { GameStart } from './GameStart';
import { E_ReturnUIType } from './UICtrl';

import.meta.glob(['../Login/view/*.ts', '../Msg/view/*.ts', '../System/view/*.ts'], { eager: true });

useScreens('Login');

test('a battle whose start got lost begins at the next try, or the player stays where he is', async () => {
  const status = { Code: StatusCode.Timeout, Message: '' };
  const asked = vi.spyOn(Server, 'request').mockImplementation((_entry, _body, _done, failed) => failed?.(status));
  const ask = vi.spyOn(trouble, 'ask').mockResolvedValueOnce(true).mockResolvedValue(false);
  const failed = vi.fn();
  fm.uiCtrl.returnUI = E_ReturnUIType.Endless;
  GameStart.FightStart(T_GameMode.Endless, undefined, failed);
  await settle();
  expect([asked.mock.calls.length, ask.mock.calls.length, failed.mock.calls]).toEqual([2, 2, [[status]]]);
  expect([fm.uiCtrl.returnUI, opened('UI_TransitionView')]).toEqual([E_ReturnUIType.None, undefined]);
});

test.each(['MainScene', 'game'])('when the session ends in the scene %s, the login page waits for a tap', async (scene) => {
  Global.channel ??= new DebugChannel();
  for (const name of ['MainScene', 'game']) registerScene(name, () => new GameNode());
  const stop = vi.spyOn(soundMgr, 'stopMusic');
  const leave = vi.spyOn(Server, 'leave').mockImplementation(() => {});
  vi.spyOn(Server, 'init').mockResolvedValue();
  GameStart.relogin = false;
  loadScene(scene);
  frames(2);
  open('UI_UserDlg');
  uiMgr.waitInLine('UI_AccountUpDlg', { level: 2 });
  const { config } = fm.GameCtrl;
  config.OpenAutoHeroMove = config.OpenAutoChooseSkill = true;
  fm.userCtrl.UserName = '橡果';
  fm.uiCtrl.accountFrozen();
  await settle();
  expect([currentScene()?.name, GameStart.relogin, opened('UI_UserDlg')]).toEqual(['MainScene', true, undefined]);
  // In the other scene its start opens the page.
  const pages = ['UI_LoginPage', 'UI_MsgView'] as const;
  if (scene === 'MainScene') expect(pages.filter((name) => opened(name))).toEqual(pages);
  expect([stop.mock.calls.length, leave.mock.calls.length]).toEqual([1, 1]);
  // The next player may be another one.
  expect([fm.GameCtrl.config.OpenAutoHeroMove, fm.GameCtrl.config.OpenAutoChooseSkill]).toEqual([false, false]);
  expect([fm.userCtrl.UserName, fm.sdkCtrl.channel]).toEqual(['', Global.channel]);
  const dots = () => {
    frames(20);
    return [E_FightRedKey.Notice, E_PetRedKey.Pet_Switch].map((key) => BaseRed.getRed(key)?._red);
  };
  expect(dots()).toEqual([false, false]);
  fm.SystemCtrl.setSystemRed([E_SystemRedType.Notice, E_SystemRedType.PetUpgrade]);
  expect(dots()).toEqual([true, true]);
  uiMgr.checkShowInLine();
  frames(2);
  expect(opened('UI_AccountUpDlg')).toBeUndefined();
});

test('after a battle the home page opens, without the screens, the music and the teammate of the battle', async () => {
  for (const name of ['MainScene', 'game']) registerScene(name, () => new GameNode());
  const stop = vi.spyOn(soundMgr, 'stopMusic');
  loadScene('game');
  frames(2);
  open('UI_SettingDlg');
  Object.assign(fm.TeamCtrl, { InvitePlayerId: '7', teammalesAttr: {} });
  GameStart.FightEnd();
  await settle();
  expect([currentScene()?.name, opened('UI_SettingDlg'), stop.mock.calls.length]).toEqual(['MainScene', undefined, 1]);
  expect(fm.TeamCtrl.InvitePlayerId).toBe('');
});
