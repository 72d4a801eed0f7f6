import { expect, test } from 'vitest';
import { BaseRed, fm, type Screens } from '../../framework';
import { answers, frames, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import type { UIRewardFirstItem } from '../Common/view/UIRewardFirstItem';
import { read } from '../reading.fixture';
import { E_ChallengeRedKey } from './E_ChallengeRedKey';
import type { UIBossTrialView } from './view/UIBossTrialView';
import type { UIChallengListItem } from './view/UIChallengListItem';

import.meta.glob(['./view/*.ts', '../Camp/view/*.ts'], { eager: true });

useScreens('Challenge');

/** Opens the trial with stages 1 to 4, which the main stages 15, 20, 25 and 30 unlock. `cleared`: cleared difficulty of each. */
function openTrial(maxStage: number, cleared: number[], SweepCount = 1): UIBossTrialView {
  fm.StageCtrl.maxStage = maxStage;
  answers['boss.trial.scene'] = {
    BossId: 301,
    SweepCount,
    SweepRewards: [],
    PassRewards: [],
    EndTime: 0,
    BossTrialUnlockList: [1, 2, 3, 4].map((Stage) => ({ Stage, Difficult: cleared[Stage - 1] ?? 0, UnlockStage: 10 + 5 * Stage })),
    MaxStage: 0,
    MaxDifficult: 0,
  };
  return open('UI_BossTrialView');
}

const shown = ({ btn_play, btn_sweep, lbl_tip, isFirst }: UIBossTrialView) => ({
  pick: [fm.bossCtrl.curStage, fm.bossCtrl.curDifficult],
  lock: btn_play.visible ? '' : lbl_tip.text,
  sweep: btn_sweep.isShown,
  isFirst,
});

test.each([
  ['nothing is open', 10, [], [1, 1], '通关 第15关后解锁', false],
  ['a stage is new', 25, [4, 2], [3, 1], '', true],
  ['all is cleared', 25, [4, 4, 4], [3, 4], '', true],
])('the boss trial opens at the last stage with an open difficulty: %s', (_, maxStage, cleared, pick, lock, sweep) => {
  expect(shown(openTrial(maxStage, cleared))).toEqual({ pick, lock, sweep, isFirst: cleared[(pick[0] as number) - 1] !== 4 });
});

test.each([
  ['left for today', 1, 0],
  ['spent for today', 0, 2],
])('the rewards of a cleared fight are %s', (_, sweeps, state) => {
  const view = openTrial(25, [4, 4, 4], sweeps);
  const [reward] = view.list_reward.children as UIRewardFirstItem[];
  expect(reward?.ctrl_state.selectedIndex).toBe(state);
  frames(60);
  expect(read(view)).toContain('通关奖励');
  answers['boss.trial.battle.sweep'] = { SweepCount: 0 };
  fm.bossCtrl.CS_BossTrial_BattleSweep();
  expect(reward?.ctrl_state.selectedIndex).toBe(2);
});

test('a locked challenge tells what unlocks it', () => {
  const [first] = open('UI_ChallengeView').list_challenge.children as UIChallengListItem[];
  expect(first && read(first)).toMatch(/^\(poster-talent\) 史莱姆大战 通过\d+关解锁$/);
});

test('locked fights show the reason, and the chosen difficulty is started', () => {
  const view = openTrial(25, [4, 2]);
  tap(view, 'btn_right');
  expect(told).toEqual(['通关 第30关后解锁']);
  view.list_page.children[2]?.fireClick();
  expect(shown(view)).toMatchObject({ pick: [3, 3], lock: '通过上一难度解锁', isFirst: true });
  tap(view, 'btn_left');
  // The page comes again after a lost connection.
  fm.bossCtrl.CS_BossTrial_Scene();
  expect(shown(view)).toMatchObject({ pick: [2, 1], lock: '', isFirst: false });
  tap(view, 'btn_play');
  frames(2);
  expect(sent.at(-1)).toEqual(['boss.trial.battle.start', { Stage: 2, Difficult: 1 }]);
});

test.each(['UI_BossTrialView', 'UI_LoongView', 'UI_CampBossView'] as const)('on low screens the figure of %s is smaller', (screen) => {
  const view = open(screen);
  const size = (height: number) => {
    view.resizeHeight(height);
    frames(1);
    return view.spine.scaleY;
  };
  expect(size(1000)).toBeLessThan(size(1624));
});

test('the description of each buff stands beside its sign', () => {
  const signs = openTrial(25, [4, 4, 4]).list_buff.children;
  const distances = new Set<string>();
  const texts = signs.map((sign) => {
    sign.fireClick();
    frames(30);
    const bubble = opened('UI_BossBuffDescDlg') as Screens['UI_BossBuffDescDlg'];
    const [from, to] = [sign.localToGlobal(), bubble.lbl_title.localToGlobal()];
    distances.add([to.x - from.x, to.y - from.y].map(Math.round).join());
    const text = read(bubble);
    bubble.close();
    return text;
  });
  expect(texts).toEqual(['首领抗性 受到的冰系伤害减少50%', '首领抗性 受到的风系伤害减少50%', '首领抗性 不受火系伤害']);
  expect(distances.size).toBe(1);
});

test('the arrows lead from one open stage to the next, and are grey at the ends', () => {
  const view = openTrial(30, [4, 4, 4, 4]);
  const look = () => [fm.bossCtrl.curStage, view.btn_left.grayed, view.btn_right.grayed];
  const go = (button: string) => {
    tap(view, button);
    return look();
  };
  expect([look(), ...['btn_right', 'btn_left', 'btn_left', 'btn_left', 'btn_left', 'btn_right'].map(go)]).toEqual([
    [4, false, true],
    [4, false, true],
    [3, false, false],
    [2, false, false],
    [1, true, false],
    [1, true, false],
    [2, false, false],
  ]);
});

test('the rewards of a fight are marked as first ones only after the first victory on its difficulty', () => {
  openTrial(25, [4, 2]);
  Object.assign(answers, { 'boss.trial.battle.start': {}, 'boss.trial.battle.end': { rewards: [{ ItemId: 1, ItemCount: 5 }] } });
  const fight = (difficulty: number, result: number) => {
    let marked: unknown;
    fm.bossCtrl.CS_BossTrial_BattleStart(2, difficulty, () =>
      fm.bossCtrl.CS_BossTrial_BattleEnd(1000, result, [], () => {
        marked = [fm.bossCtrl.BossTrialReward?.length, fm.bossCtrl.isFirstClear];
      }),
    );
    return marked;
  };
  expect([fight(3, 1), fight(3, 2), fight(2, 1)]).toEqual([
    [1, true],
    [1, false],
    [1, false],
  ]);
});

test('challenges enter one after another', () => {
  const { list_challenge } = open('UI_ChallengeView');
  const isThere = () => list_challenge.children.map(({ alpha }) => alpha === 1);
  expect(isThere()).toEqual([false, false, false, false]);
  frames(60);
  expect(isThere()).toEqual([true, true, true, true]);
});

test('a ladder shows the next floor, far up, too', () => {
  const view = open('UI_TalentChallengeView', { data: { MaxStage: 20, MaxSweepTime: 2, SweepTime: 0 } });
  frames(60);
  expect(read(view.list_level)).toContain('第21关');
});

test('each fight against the dragon takes one of those left today', () => {
  answers['dragon.fight.info'] = { DragonId: 1, NextStage: 1, Max: 3, Count: 1 };
  expect(open('UI_LoongView').lbl_num.text).toContain('2/3');
});

test('the red dot of a ladder goes out when no sweeps are left', () => {
  for (const [key, page] of [
    [E_ChallengeRedKey.ChallengeTalent, 'talentPageData'],
    [E_ChallengeRedKey.ChallengePet, 'PetPageData'],
  ] as const) {
    BaseRed.root.add(key);
    const dots = [1, 2].map((SweepTime) => {
      fm.GameCtrl[page] = { MaxStage: 20, MaxSweepTime: 2, SweepTime };
      return BaseRed.getRed(key)?.redLogic();
    });
    expect(dots).toEqual([true, false]);
  }
});
