import { expect, test, vi } from 'vitest';
import { E_ItemId } from '../../../content/vocabulary';
import type { RankDatas } from '../../auto/messages';
import { Cfg, EmptyFunc, fm, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { T_GameMode } from '../../modules/shared/E_Game';
import { GameConfig } from '../data/GameConfig';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { PropGroup } from '../prop/PropGroup';
import type { Slime } from '../role/monster/Slime';
import { AccuHarm } from '../ui/AccuHarm';
import { NextRank } from './NextRank';

const run = (): Promise<HeadlessBattle> =>
  headlessBattle({
    stage: 20,
    mode: T_GameMode.Endless,
    grow: (me) => {
      me.items[E_ItemId.EndlessTicket] = 2;
    },
  });

test.each<[how: string, end: (battle: HeadlessBattle) => void, heard: E_AudioKey]>([
  ['lost', ({ game }) => game.outcome.openFail(), E_AudioKey.FAIL],
  ['ended at the gate', ({ game }) => game.outcome.judgeGameWin(), E_AudioKey.WIN],
])('an endless run that is %s counts its metres and kills', async (_, end, heard) => {
  const battle = await run();
  const sound = vi.spyOn(soundMgr, 'playEffect');
  const silence = vi.spyOn(soundMgr, 'stopMusic');
  const next = vi.spyOn(NextRank.prototype, 'checkRankPlayer');
  const { game, server } = battle;
  const { me } = server.solo;
  expect(me.items[E_ItemId.EndlessTicket]).toBe(1);
  expect(battle.run(60, () => game.progress.endlessDis >= 60)).toBe(true);
  expect(battle.manager.monsters.SlimesArr.length).toBeGreaterThan(0);
  expect(battle.manager.MapNodeArr.filter((node) => node.getComponent(PropGroup)).length).toBeGreaterThan(0);
  end(battle);
  battle.run(1);
  const score = game.progress.endlessDis;
  const [{ lab, labHarm }] = game.layers.AccuHarmPos.getComponentsInChildren(AccuHarm) as [AccuHarm];
  expect([lab.text, labHarm.text]).toEqual(['总距离', `${score}米`]);
  expect(server.asked.filter(({ route }) => route === 'endless.endless.result')).toEqual([
    expect.objectContaining({ body: { Score: score, MonsterKill: battle.manager.monsters.KillMonsCount } }),
  ]);
  expect([me.best.endless, me.endless.score, fm.GameCtrl.bestScore]).toEqual([score, score, score]);
  // On the way he saw whom he would overtake next.
  expect(next).toHaveBeenLastCalledWith(score);
  // Nobody else has run: he has surpassed everybody.
  expect(fm.GameCtrl.record).toBe(10_000);
  expect(fm.GameCtrl.endlessReward?.length).toBeGreaterThan(0);
  expect(GameConfig.instance.IsPause).toBe(true);
  expect(sound).toHaveBeenLastCalledWith(heard);
  expect(silence).toHaveBeenCalled();
});

test('monsters of endless runs split into others that stand on no line', async () => {
  const battle = await run();
  const { SlimesArr } = battle.manager.monsters;
  const [monster] = SlimesArr;
  // In sight.
  monster?.node.setPosition(0, battle.manager.HeroNodeMapPos.y + 500);
  monster?.casts.ShootBossSkillType(2801);
  monster?.life.monDie();
  const parts = (): Slime[] => SlimesArr.filter(({ Config }) => Config.Id === 5007);
  expect(battle.run(1, () => parts().length === 2)).toBe(true);
  // As soon as they have landed, they can be beaten.
  battle.run(1);
  for (const { life } of parts()) life.reduceHp({ harm: 1e9, isCrit: false });
  expect(parts().filter(({ IsDie }) => !IsDie)).toEqual([]);
});

test.each([
  ['becomes faster after a boss', 0, false],
  ['ends behind the last boss', 101, true],
])('an endless run %s', async (_, lastLine, isEnd) => {
  const battle = await run();
  const { bosses, builder, speed, outcome, HeroObj } = battle.game;
  HeroObj?.life.HeroInvincible(1000);
  expect(battle.run(300, () => bosses.BarBossHpActive)).toBe(true);
  // The way has a hundred lines.
  if (lastLine) builder.initMap(lastLine);
  const before = speed.getFinalSpeed();
  bosses.reduceBossHp(1e9);
  expect(speed.getFinalSpeed()).toBeGreaterThan(before);
  expect(battle.run(15, () => outcome.decided)).toBe(isEnd);
});

test('lines whose request has failed are requested again', async () => {
  const battle = await run();
  const { game } = battle;
  const lost = vi.spyOn(fm.StageCtrl, 'CS_Battle_EndlessInfo').mockImplementationOnce((_from, _to, _done, failed) => failed?.());
  expect(battle.run(60, () => game.HeroLine >= 8)).toBe(true);
  expect(lost.mock.calls.slice(0, 2).map(([from, to]) => [from, to])).toEqual([
    [7, 8],
    [7, 8],
  ]);
  expect(Array.from({ length: 10 }, (_, i) => game.records.getEndlessLine(i + 1)?.line)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
});

test('lines that did not come before the end of a run are requested again in the next one', async () => {
  await run();
  const { endless } = fm.GameCtrl;
  const lost = vi.spyOn(fm.StageCtrl, 'CS_Battle_EndlessInfo').mockImplementation(() => {});
  endless.getEndlessModeLineData(7);
  lost.mockRestore();
  endless.clear();
  endless.getEndlessModeLineData(7);
  expect(endless.isAwaited(7)).toBe(false);
});

test('without a connection the hero of an endless run waits for the next lines, and then goes on', async () => {
  const battle = await run();
  const { game } = battle;
  game.HeroObj?.life.HeroInvincible();
  const offline = vi.spyOn(fm.StageCtrl, 'CS_Battle_EndlessInfo').mockImplementation((_from, _to, _done, failed) => failed?.());
  battle.run(30);
  const metres = game.progress.endlessDis;
  const told = vi.spyOn(fm.uiCtrl, 'showMsgTxt');
  battle.run(30);
  expect(told).toHaveBeenCalledWith('网络不稳定，请稍候');
  // Not again and again.
  expect(told.mock.calls.length).toBeLessThan(15);
  expect([game.builder.isWaiting, game.progress.endlessDis]).toEqual([true, metres]);
  offline.mockRestore();
  expect(battle.run(30, () => game.progress.endlessDis > metres + 20)).toBe(true);
  expect(battle.manager.monsters.SlimesArr.length).toBeGreaterThan(0);
});

test('an endless run starts further ahead after a good result in the same season, but not so far that each run leads to a better one', async () => {
  await run();
  const { endless } = fm.GameCtrl;
  const starts = [0, 110, 111, 1500, 5000].map((Score) => {
    fm.RankCtrl.endlessSelfRank = { Score } as RankDatas;
    endless.clear();
    endless.prepare(EmptyFunc, EmptyFunc);
    return GameConfig.instance.EndlessStartLine;
  });
  expect(starts).toEqual([0, 0, 10, 10, 10]);
  // Its metres begin there, too.
  const { progress } = (await run()).game;
  GameConfig.instance.EndlessStartLine = 10;
  progress.add(0);
  expect(progress.endlessDis).toBe(Cfg.get('EndlessArea', 11)?.Distance);
});
