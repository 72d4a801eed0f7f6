import { afterAll, beforeAll, expect, test } from 'vitest';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

const DAY = 86_400;

test('testers can begin anew, get heroes, move the clock and start all activities again', async () => {
  const a = await server.join('full-tester');
  const time = async () => (await a.ask('login.get.time')).Timestamp;
  await a.ask('test.repair.offset', { Offset: 10 * DAY });
  expect((await time()) - Date.now() / 1000).toBeGreaterThan(9 * DAY);
  await a.ask('test.build');
  const { ActivityList } = a.pushed('activity.push').at(-1) ?? { ActivityList: [] };
  expect(ActivityList.every(({ StartTime }) => StartTime > Date.now() / 1000 + 8 * DAY)).toBe(true);

  await a.ask('test.clear.new.role');
  const fresh = await server.state('full-tester');
  expect(fresh).toMatchObject({ isNew: true, level: 1, items: {} });
  await a.ask('test.create.new.role', { HeroId: 301 });
  expect((await server.state('full-tester')).heroes).toHaveProperty('301');
});

test('testers can end the weekly boss trial, and clear the leaderboards', async () => {
  const a = await server.join('full-ranker');
  const win = async () => {
    await a.ask('boss.trial.battle.start', { Stage: 1, Difficult: 1 });
    await a.ask('boss.trial.battle.end', { FightTime: 9000, Result: 1, Codex: [] });
    await a.ask('endless.endless.start');
    await a.ask('endless.endless.result', { Score: 500 });
  };
  const scores = async () => {
    const { trial, endless } = await server.state('full-ranker');
    return [trial.best.score > 0, endless.score];
  };
  await win();
  await a.ask('test.boss.trail.rank.over');
  expect((await server.state('full-ranker')).mails.at(-1)?.title).toBe('首领试炼排名奖励');
  await win();
  expect(await scores()).toEqual([true, 500]);
  await a.ask('test.clear.rank');
  expect(await scores()).toEqual([false, 0]);
});
