import { expect, test } from 'vitest';
import { fm } from '../../framework';
import { useScreens } from '../../screens.fixture';
import { usePlayer } from '../player.fixture';
import { GameStart } from '../shared/GameStart';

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
