import { expect, test, vi } from 'vitest';
import { E_GlobalConfigKey, E_ItemId } from '../../../content/vocabulary';
import { fm } from '../../framework';
import { E_GuideTriggerType } from '../../modules/Guide/E_Guide';
import { E_TrackType } from '../../modules/shared/E_Common';
import { T_GameMode } from '../../modules/shared/E_Game';
import { SdkCtrl } from '../../modules/shared/SdkCtrl';
import { settings } from '../../modules/shared/settings';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';

const ROUTE = 'battle.level.result';

test.each<[how: string, stage: number, end: (battle: HeadlessBattle) => void, told: object, code: number, next: number]>([
  ['won at the gate', 1, ({ game }) => game.outcome.judgeGameWin(), { Result: 1, Progress: 100, MaxProgress: 100, Blood: 10000 }, 1, 2],
  ['lost', 2, ({ game }) => game.outcome.openFail(), { Result: 0, MaxProgress: 10000, Blood: 0 }, 0, 2],
  ['given up', 2, ({ game }) => game.outcome.openFail(1), { Result: 0, MaxProgress: 10000, Blood: 0 }, 2, 2],
])('a battle that is %s is told once, and the next one is the right stage', async (_, stage, end, told, code, next) => {
  const battle = await headlessBattle({ stage });
  const track = vi.spyOn(fm.sdkCtrl, 'track_battle_result');
  const begun = vi.spyOn(fm.sdkCtrl, 'track_battle_log');
  const lessons = vi.spyOn(fm.guideCtrl, 'trigger');
  fm.GameCtrl.scenery.recordUserInfo();
  battle.run(1);
  fm.StageCtrl.stageMap.clear();
  end(battle);
  battle.run(1);
  // Later results are ignored.
  battle.game.outcome.openFail();
  battle.game.outcome.openWin();
  const results = battle.server.asked.filter(({ route }) => route === ROUTE);
  expect(results).toMatchObject([{ body: { StageId: battle.game.getStageCfg()?.Id, ChapterType: 1, ...told } }]);
  const [battle_uid = ''] = begun.mock.lastCall ?? [];
  expect(battle_uid).toMatch(/^\d+_\d+$/);
  expect(track).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ battle_uid, battle_result: code, battle_type: '1' }));
  // What this stage unlocks is explained at home.
  expect(lessons.mock.calls).toEqual(next > stage ? [[E_GuideTriggerType.MissionComplete, stage]] : []);
  lessons.mockRestore();
  // The home page knows how far he has come.
  expect([...fm.StageCtrl.stageMap.keys()]).toEqual([stage]);
  expect(GameConfig.instance.IsPause).toBe(true);
  expect([fm.StageCtrl.maxStage, fm.StageCtrl.curStage]).toEqual([next - 1, next]);
  expect(fm.itemCtrl.levelResutlItems).toHaveLength(GameData.I.levelResult?.Reward.length ?? -1);
});

test('after a defeat, too, the codex gets the monsters up to the line that the hero has reached', async () => {
  const boss = { BossConfig: [1021, 10_000, 10_000] };
  const lines = [{ MinorConfig: [[1001, 3]], ...boss }, { MinorConfig: [[1011, 1]] }, boss];
  const battle = await headlessBattle({ rows: { Area: lines.map((line, i) => ({ Id: i + 1, Stage: 1, Area: i + 1, ...line })) } });
  const { game } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  battle.run(30, () => game.bosses.BarBossHpActive);
  game.bosses.reduceBossHp(1e9);
  expect(battle.run(30, () => game.HeroLine === 1)).toBe(true);
  game.outcome.openFail();
  const told = battle.server.asked.find(({ route }) => route === ROUTE)?.body;
  // The reward depends on the way that he has come.
  expect(game.progress.value).toBeGreaterThan(0.1);
  expect(told).toMatchObject({ Codex: [100, 300], Progress: Math.floor(10_000 * game.progress.value) });
});

test('operators learn that newcomers begin, and how far they get', async () => {
  const begun = vi.spyOn(SdkCtrl.prototype, 'track_active_log');
  const battle = await headlessBattle({ rows: { Area: [1, 2, 3].map((Area) => ({ Id: Area, Stage: 1, Area })) } });
  expect(begun).toHaveBeenCalledExactlyOnceWith(E_TrackType.EnterGuideBattle);
  begun.mockRestore();
  const track = vi.spyOn(fm.sdkCtrl, 'track_area_log');
  expect(battle.run(30, () => battle.game.HeroLine === 2)).toBe(true);
  expect(track).toHaveBeenLastCalledWith(1, 2);
});

test('a team battle that is lost is paid by the way that the hero has come', async () => {
  const battle = await headlessBattle({
    stage: 12,
    mode: T_GameMode.Team,
    grow: (me) => Object.assign(me.items, { [E_ItemId.TeamTicket]: 1 }),
  });
  battle.run(10);
  const { outcome, progress } = battle.game;
  outcome.openFail();
  expect(progress.value).toBeGreaterThan(0);
  const told = battle.server.asked.find(({ route }) => route === 'team.battle.end')?.body;
  expect(told).toMatchObject({ Result: 0, MaxProgress: Math.floor(10_000 * progress.value) });
});

test('a battle stops when the session has ended', async () => {
  const battle = await headlessBattle();
  battle.run(1);
  const { GameTime } = battle.game;
  fm.uiCtrl.stopBattle();
  battle.run(1);
  expect([GameTime > 0, battle.game.GameTime]).toEqual([true, GameTime]);
});

test('the tutorial goes on after the first victory, but not after a defeat', async () => {
  const steps: number[] = [];
  for (const end of ['openFail', 'openWin'] as const) {
    const { game } = await headlessBattle();
    [fm.guideCtrl._guideId = 0] = settings(E_GlobalConfigKey.FirstLevelGuideIds);
    game.outcome[end]();
    steps.push(fm.guideCtrl._guideId);
  }
  expect(steps).toEqual(settings(E_GlobalConfigKey.FirstLevelGuideIds));
});
