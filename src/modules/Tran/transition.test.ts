import { expect, test, vi } from 'vitest';
import { GameData } from '../../battle/data/GameData';
import { trouble } from '../../boot/trouble';
import { GameNode, registerScene } from '../../engine';
import { fm, pkgMgr, uiMgr } from '../../framework';
import { frames, open, settle, useScreens } from '../../screens.fixture';
import { E_GameCtrl, T_GameMode } from '../shared/E_Game';
import { BATTLE_DIALOGS, GameStart } from '../shared/GameStart';
import './view/UITransitionView';

useScreens('Tran');

test('who gives up the download of a battle comes back to the home page', async () => {
  registerScene('game', () => new GameNode());
  const ask = vi.spyOn(trouble, 'ask').mockResolvedValue(false);
  const leave = vi.spyOn(GameStart, 'FightEnd').mockImplementation(() => {});
  const { loadPkg } = pkgMgr;
  vi.spyOn(pkgMgr, 'loadPkg').mockImplementation((name, done) => (name === BATTLE_DIALOGS ? done(true) : loadPkg.call(pkgMgr, name, done)));
  const curtain = open('UI_TransitionView');
  await settle(5);
  // The question has a button to give up.
  expect([ask.mock.calls, leave.mock.calls.length, curtain.isDisposed]).toEqual([[[false]], 1, true]);
});

test('battles have short messages and the guide', async () => {
  registerScene('game', () => new GameNode());
  const curtain = open('UI_TransitionView');
  const show = vi.spyOn(uiMgr, 'show').mockResolvedValue(true);
  curtain.enterGame();
  frames(2);
  expect(show.mock.calls.map(([name]) => name)).toEqual(['UI_MsgView', 'UI_Guide']);
});

test('clouds cover the home page before it goes, and drift until the battle can begin: an endless one needs its regions', async () => {
  registerScene('game', () => new GameNode());
  fm.GameCtrl.prepare(T_GameMode.Endless);
  const load = vi.spyOn(fm.GameCtrl.endless, 'prepare').mockImplementation(() => {});
  const clear = vi.spyOn(uiMgr, 'init');
  const begin = vi.fn();
  fm.GameCtrl.on(E_GameCtrl.TransitionEnd, begin);
  const curtain = open('UI_TransitionView');
  const [clouds, tip] = curtain.children;
  const look = () => [clear.mock.calls.length, curtain.anim.ani_loop.isPlaying, clouds?.isShown, tip?.isShown];
  await settle(0.1);
  expect(look()).toEqual([0, false, true, false]);
  await settle(5);
  expect([...look(), load.mock.calls.length, curtain.isDisposed]).toEqual([1, true, true, true, 1, false]);
  load.mock.calls[0]?.[0]();
  await settle(5);
  expect([curtain.isDisposed, begin.mock.calls.length]).toEqual([true, 1]);
});

test('the first battle of a new player does not wait for the pages of the game, and later ones keep the speed', async () => {
  registerScene('game', () => new GameNode());
  const load = vi.spyOn(pkgMgr, 'loadLatePages').mockResolvedValue();
  const store = vi.spyOn(fm.sdkCtrl, 'setStorageNumber').mockImplementation(() => {});
  vi.spyOn(fm.sdkCtrl, 'setStorage').mockImplementation(() => {});
  const counts = [];
  for (const isNew of [1, 0]) {
    fm.userCtrl.isNew = isNew;
    GameData.I.bgImgArr = [];
    open('UI_TransitionView');
    await settle(5);
    counts.push([load.mock.calls.length, store.mock.calls.length]);
    // Both have a ground.
    expect(GameData.I.bgImgArr).not.toEqual([]);
  }
  expect(counts).toEqual([
    [0, 1],
    [1, 1],
  ]);
});
