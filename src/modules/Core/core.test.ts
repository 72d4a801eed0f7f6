import { expect, test } from 'vitest';
import { fm } from '../../framework';
import { useScreens } from '../../screens.fixture';
import { usePlayer } from '../player.fixture';

useScreens('Common');
usePlayer();

test('the cores for battles are known without a look at their page', () => {
  expect(fm.coreCtrl.coreTeam).toEqual([50001, 40001, 20001, 20002, 20003]);
});
