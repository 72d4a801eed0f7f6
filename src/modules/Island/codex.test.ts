import { beforeEach, expect, test, vi } from 'vitest';
import type { SCMainScene } from '../../auto/messages';
import { Cfg, fm, type Row } from '../../framework';
import { Server } from '../../network';
import { answers, frames, open, opened, sent, tap, useScreens } from '../../screens.fixture';
import { read } from '../reading.fixture';
import type { UILibraryMinorItem } from './view/UILibraryMinorItem';
import type { UILibraryPageItem } from './view/UILibraryPageItem';

import.meta.glob('./view/*.ts', { eager: true });

useScreens('Island');

const [SEEN, CLAIMED, TRAP] = [100, 101, 701];
const monster = (id: number) => Cfg.get('Pokedex', id) as Row<'Pokedex'>;
const claims = (): unknown[] => sent.filter(([route]) => route === 'island.codex.reward').map(([, body]) => body);

beforeEach(() => {
  answers['island.codex'] = { UnlockMonster: [SEEN, CLAIMED, TRAP], RewardMonster: [CLAIMED] };
});

test('the codex has tabs and pages, and red dots lead to a claimable reward', () => {
  const view = open('UI_LibraryView');
  const dots = (): boolean[] => [view.red_0, view.red_1, view.red_2].map(({ visible }) => visible);
  const states = () => view.list_monster.children.map((cell) => (cell as UILibraryMinorItem).ctrl_state.selectedIndex);
  expect([states().slice(0, 3), dots(), view.pageRed]).toEqual([
    [1, 2, 0],
    [true, false, false],
    [true, false, false],
  ]);
  expect(fm.libraryCtrl.hasReward()).toBe(true);

  const pageDots = () => view.list_page.children.map((page) => (page as UILibraryPageItem).red.visible);
  expect(pageDots()).toEqual([true, false, false]);
  fm.libraryCtrl.SC_Island_CodexReward(SEEN);
  expect([states().slice(0, 3), dots(), pageDots()]).toEqual([
    [2, 2, 0],
    [false, false, false],
    [false, false, false],
  ]);
  // Traps are not in the codex.
  expect(fm.libraryCtrl.hasReward()).toBe(false);

  view.ctrl_page.selectedIndex = 2;
  const bosses = view.list.length;
  expect([view.list_page.numItems, view.list_boss.numItems]).toEqual([Math.ceil(bosses / 6), 6]);
  view.list_page.children[1]?.fireClick();
  expect(view.list_boss.numItems).toBe(Math.min(6, bosses - 6));
  const chosen = view.list_page.children.map((page) => (page as UILibraryPageItem).ctrl_select.selectedIndex);
  expect(chosen.indexOf(1)).toBe(1);
  view.ctrl_page.selectedIndex = 1;
  expect(view.pageIndex).toBe(0);
});

test('opening a monster in the codex claims its reward once, and opening it from a stage does not', () => {
  fm.libraryCtrl.UnlockMonster = [SEEN];
  const preview = open('UI_MonsterInfoDlg', { cfg: monster(SEEN), isStage: 1 });
  frames(30);
  expect([preview.ctrl_state.selectedIndex, claims(), read(preview).includes('领取')]).toEqual([0, [], false]);
  preview.close();

  open('UI_MonsterInfoDlg', { cfg: monster(SEEN), isStage: 0 });
  const dialog = opened('UI_MonsterInfoDlg');
  if (!dialog) throw new Error('the dialog has gone');
  tap(dialog, 'btn_get');
  expect([dialog.ctrl_state.selectedIndex, claims()]).toEqual([1, [{ monsterId: SEEN }]]);
  fm.libraryCtrl.SC_Island_CodexReward(SEEN);
  expect(dialog.ctrl_state.selectedIndex).toBe(2);
});

test('a reward that the server has not given can be claimed again', () => {
  fm.libraryCtrl.CS_Island_CodexReward(SEEN);
  fm.libraryCtrl.CS_Island_CodexReward(SEEN);
  expect(claims()).toHaveLength(1);
  vi.mocked(Server.request).mock.lastCall?.[3]?.({ Code: 0, Message: '' });
  fm.libraryCtrl.CS_Island_CodexReward(SEEN);
  expect(claims()).toHaveLength(2);
});

test('a monster is new once: not after the next login, but again if the player has not come to it', () => {
  fm.libraryCtrl.takeSnapshot({ UnlockMonster: [SEEN, CLAIMED], RewardMonster: [CLAIMED] } as unknown as SCMainScene);
  const isNew = () => [SEEN, 200].map((id) => fm.libraryCtrl.isNew(id));
  expect([isNew(), isNew(), fm.libraryCtrl.stateOf(CLAIMED)]).toEqual([[false, true], [false, false], 2]);
  // The codex waits for the server, which does not hear of every monster: its dot would lead to nothing.
  expect(fm.libraryCtrl.stateOf(200)).toBe(0);
  fm.libraryCtrl.forget([200]);
  expect(isNew()).toEqual([false, true]);
});

test('in the details, a boss is drawn smaller than a monster, and an elite larger', () => {
  const sizes = [SEEN, 200, 300].map((id) => {
    const dialog = open('UI_MonsterInfoDlg', { cfg: monster(id), isStage: 1 });
    dialog.close();
    return dialog.spine.scaleX;
  });
  expect(sizes).toEqual([1, 1.2, 0.85]);
});

test('the preview of a team stage shows its own monsters and rewards', () => {
  const cfg = Cfg.allArr('Stage')[0] as Row<'Stage'>;
  const cfg2 = Cfg.allArr('TeamStage')[1] as Row<'TeamStage'>;
  for (const [data, route, StageId, { MonsterPreview }] of [
    [{ cfg }, 'chapter.check.reward', cfg.Id, cfg],
    [{ cfg, cfg2 }, 'team.battle.check.reward', cfg2.Stage, cfg2],
  ] as const) {
    answers[route] = { Reward: [{ ItemId: 1, ItemCount: StageId }] };
    const dialog = open('UI_StageDetailDlg', data);
    expect(sent.at(-1)).toEqual([route, { StageId }]);
    expect(dialog.list_item.uiData).toEqual({ itemBases: [{ ItemId: 1, ItemCount: StageId }] });
    expect(dialog.list_monster.numItems).toBe(MonsterPreview.length);
    dialog.close();
  }
});
