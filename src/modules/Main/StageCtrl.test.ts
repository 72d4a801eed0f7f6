import { beforeEach, expect, test, vi } from 'vitest';
import type { SCChapterChoose, SCMainScene, UserChapter } from '../../auto/messages';
import { Cfg, facade, fm } from '../../framework';
import { Server } from '../../network';
import { E_StageCtrl } from './E_Stage';
import '../../battle/control/GameCtrl';
import '../shared/UserCtrl';
import { chestState } from './chestState';
import './StageCtrl';

const rows = [
  { Id: 1, Stage: 1, UserFlag: 1 },
  { Id: 2, Stage: 1, UserFlag: 2 },
  { Id: 3, Stage: 2, UserFlag: 2 },
];
const config = [
  { Id: 12, IntArrayValue: [3000, 6000, 10000] },
  { Id: 41, IntValue: 9 },
];

beforeEach(() => {
  facade.reset();
  Cfg.loadJson({ Stage: rows, GlobalConfig: config });
});

test.each([
  // Best health, claimed chests → state of each chest: 0 locked, 1 claimable, 2 claimed.
  [0, [0, 0, 0], [0, 0, 0]],
  [2999, [0, 0, 0], [0, 0, 0]],
  [6000, [0, 0, 0], [1, 1, 0]],
  [10000, [1, 0, 0], [2, 1, 1]],
  [0, [1, 0, 0], [2, 0, 0]],
])('health %i with %j claimed shows the chests as %j', (MaxBlood, AwardStatus, states) => {
  expect([0, 1, 2].map((chest) => chestState({ MaxBlood, AwardStatus }, chest))).toEqual(states);
});

test("a stage uses the row for the player's server flag, also after the flag has changed", () => {
  const { StageCtrl, userCtrl } = fm;
  const ids = () => [1, 2, 3].map((stage) => StageCtrl.getStageCfg(stage)?.main?.Id);
  expect(ids()).toEqual([1, undefined, undefined]);
  userCtrl.ServerFlag = 2;
  expect(ids()).toEqual([2, 3, undefined]);
  userCtrl.ServerFlag = 1;
  StageCtrl.maxStage = 3;
  StageCtrl.stageChange(9);
  expect([StageCtrl.curStage, StageCtrl.getStageCfgWithDifficult()]).toEqual([5, null]);
});

test.each([
  [7, 8],
  [9, 9],
])('after the login, who has won stage %i of 9 is at stage %i, whose levels team battles have', (MaxStage, stage) => {
  fm.StageCtrl.takeSnapshot({ UserInfo: { MaxStage } } as SCMainScene, false);
  expect(fm.StageCtrl.curStage).toBe(stage);
});

test('the record of a stage is requested once, even if the server has none', () => {
  const { StageCtrl } = fm;
  const asked: unknown[] = [];
  let answer: (page: SCChapterChoose) => void = () => {};
  let fail = (): void => {};
  vi.spyOn(Server, 'request').mockImplementation((_, body, done, failed) => {
    asked.push(Object.values(body ?? {}));
    answer = done as unknown as typeof answer;
    fail = failed as typeof fail;
  });
  StageCtrl.on(E_StageCtrl.StageInfo, () => StageCtrl.getStageInfo(4), StageCtrl);
  StageCtrl.getStageInfo(4);
  answer({ ChapterList: [] });
  expect(asked).toEqual([[4, 1]]);

  // After a failed request, the next call requests the record again.
  fail();
  StageCtrl.getStageInfo(4);
  StageCtrl.getStageInfo(10);
  expect(asked).toHaveLength(2);

  answer({ ChapterList: [4, 5].map((Stage) => ({ Stage }) as UserChapter) });
  StageCtrl.CS_TryStageInfo(4, 2);
  StageCtrl.CS_TryStageInfo(4, 3);
  expect(asked.slice(2)).toEqual([[4, 3]]);
});
