import { beforeAll, beforeEach, expect, test } from 'vitest';
import { E_ItemId } from '../../content/vocabulary';
import type { SCChapterChoose } from '../../src/auto/messages';
import { E_RankType } from '../../src/modules/Rank/E_Rank';
import { setOffset } from '../core/clock';
import { Task, Video } from '../core/codes';
import { counter } from '../core/counters';
import type { Player } from '../core/Player';
import { readTables } from '../core/tables';
import { grown } from '../people';
import { trialScore } from '../rules/bosses';
import { Solo } from './Solo';

const won = { StageId: 30, Result: 1, Progress: 100, MaxProgress: 100, Blood: 10_000, MonsterKill: 100, Codex: [] };
let solo: Solo;
beforeAll(readTables);
beforeEach(() => {
  setOffset(0);
  solo = new Solo(40);
  Object.assign(solo, { testMode: false });
  solo.me.items = { 8: 2, 9: 2 };
});

/** Starts a battle and reports its end after so many seconds. */
function fight(seconds: number, [route, body]: readonly [string, object], [endRoute, endBody]: readonly [string, object]) {
  solo.ask(route, body);
  if (solo.me.fight) solo.me.fight.at -= seconds;
  return solo.ask(endRoute, endBody).find((letter) => letter.route === endRoute)?.body;
}

const battles = {
  stage: [
    ['battle.level.start', { StageId: 18 }],
    ['battle.level.result', { ...won, StageId: 18 }],
  ],
  'boss trial': [
    ['boss.trial.battle.start', { Stage: 5, Difficult: 1 }],
    ['boss.trial.battle.end', { FightTime: 9000, Result: 1, Codex: [] }],
  ],
  dragon: [
    ['dragon.fight.start', {}],
    ['dragon.fight.end', { result: 10_000, Harm: 0 }],
  ],
  'talent challenge': [
    ['talent.fight.start', {}],
    ['talent.fight.end', { FightStat: 1, MonsterKill: 99_999 }],
  ],
  team: [
    ['team.battle.start', { StageId: 9, InvitePlayerId: '2' }],
    ['team.battle.end', { Result: 1, Progress: 100, MaxProgress: 100, MonsterKill: 50, Codex: [] }],
  ],
  'pet challenge': [
    ['wave.start', {}],
    ['wave.end', { FightStat: 1, MonsterKill: 99_999, Codex: [] }],
  ],
} as const;

/** Makes a player the teammate of the next team battle. */
function accompany(who: Player): void {
  solo.people.set(2, { ...who, userId: 2 });
  solo.me.willing = [2];
  solo.me.best.team = 8;
  solo.me.items[E_ItemId.TeamTicket] = 2;
}

test('with a strong teammate a weak player can win', () => {
  const { me } = new Solo(59);
  grown(me, true);
  accompany(me);
  expect(fight(200, ...battles.team)).toMatchObject({ Result: 1 });
  expect(counter(solo.me, Task.MonsterKill)).toBe(50);
  // The reward can be doubled as after any stage.
  solo.ask('video.get.reward', { VideoType: Video.DoubleLevelReward });
});

test.each(Object.entries(battles))('a reported victory needs enough time and strength: %s', (_, [start, end]) => {
  solo.me.best = { talent: 9, dragon: 400_000 };
  accompany(new Solo(40).me);
  expect(() => fight(100, start, end)).toThrow('战斗结果异常');
  solo.me.heroes[solo.me.hero] = { level: 50, star: 5 };
  solo.me.talent = 150;
  for (const slot of solo.me.slots) slot.level = 150;
  for (const id of Object.keys(solo.me.cores)) solo.me.cores[Number(id)] = 60;
  expect(() => fight(3, start, end)).toThrow('战斗结果异常');
  fight(100, start, end);
});

test('nobody wins in the arena at once', () => {
  solo.people.set(2, { ...new Solo(40).me, userId: 2 });
  solo.me.opponents = [2];
  solo.me.items[E_ItemId.PvpTicket] = 2;
  const win = (seconds: number) => fight(seconds, ['pvp.battle.start', { enemyUserId: 2 }], ['pvp.battle.end', { IsWin: 1 }]);
  expect(() => win(2)).toThrow('战斗结果异常');
  win(20);
});

test('a beginner does not win the last stage by waiting for hours', () => {
  solo = Object.assign(new Solo(60), { testMode: false });
  const StageId = 60;
  expect(() => fight(36_000, ['battle.level.start', { StageId }], ['battle.level.result', { ...won, StageId }])).toThrow('战斗结果异常');
});

test('an endless run of usual length counts in full', () => {
  fight(120, ['endless.endless.start', {}], ['endless.endless.result', { Score: 100, MonsterKill: 0 }]);
  expect(solo.me.best.endless).toBe(100);
});

type Asked = readonly [route: string, body: object];
const onStage = (StageId: number, result = {}): Asked[] => [
  ['battle.level.start', { StageId }],
  ['battle.level.result', { ...won, StageId, ...result }],
];
const endlessly = (Score: number): Asked[] => [
  ['endless.endless.start', {}],
  ['endless.endless.result', { Score, MonsterKill: 0 }],
];
const withBoss = (Stage: number): Asked[] => [
  ['boss.trial.battle.start', { Stage, Difficult: 1 }],
  ['boss.trial.battle.end', { FightTime: 50_000, Result: 1, Codex: [] }],
];
const withDragon = (result: number): Asked[] => [
  ['dragon.fight.start', {}],
  ['dragon.fight.end', { result, Harm: result }],
];
const board = (Type: E_RankType): Asked => ['island.rank.page', { Type }];

test.each<[record: string, read: Asked, best: Asked[], ...worse: Asked[][]]>([
  // Who flees has much life left.
  [
    'a stage',
    ['chapter.choose', { StartIndex: 18, Limit: 1 }],
    onStage(18, { Blood: 5000 }),
    onStage(18, { Blood: 50 }),
    onStage(18, { Result: 0, Progress: 10 }),
  ],
  ['all stages', board(E_RankType.Stage), onStage(40), onStage(2)],
  ['an endless season', ['endless.scene', {}], endlessly(500), endlessly(60)],
  ['a week with the boss', board(E_RankType.BoosTrial), withBoss(2), withBoss(1)],
  ['the dragon', board(E_RankType.Dragon), withDragon(5000), withDragon(100)],
])('a worse result does not take the place of the best one: %s', (_, read, best, ...worse) => {
  Object.assign(solo, { testMode: true });
  solo.me.items = { 8: 9, 9: 9 };
  solo.me.vit.n = 1000;
  const play = (fights: Asked[]) => {
    for (const one of fights) solo.ask(...one);
  };
  const shown = () => solo.ask(...read).find(({ route }) => route === read[0])?.body;
  play(worse.flat());
  const before = shown();
  play(best);
  const reached = shown();
  expect(reached).not.toEqual(before);
  play(worse.flat());
  expect(shown()).toEqual(reached);
});

test('long fights do not allow any endless distance, and short ones no impossible trial time', () => {
  fight(7200, ['endless.endless.start', {}], ['endless.endless.result', { Score: 1_000_000, MonsterKill: 0 }]);
  expect(solo.me.best.endless).toBeLessThan(700);
  fight(200, ['boss.trial.battle.start', { Stage: 1, Difficult: 1 }], ['boss.trial.battle.end', { FightTime: 0, Result: 1, Codex: [] }]);
  // The scores of five minutes and 0 ms.
  expect(trialScore(solo.me)).toBeGreaterThan(11_000_000);
  expect(trialScore(solo.me)).toBeLessThan(11_292_000);
});

test.each([
  battles['talent challenge'],
  battles['pet challenge'],
  [
    ['endless.endless.start', {}],
    ['endless.endless.result', { Score: 300, MonsterKill: 99_999 }],
  ],
] as const)('kills outside of stages count for tasks, too, as many as are possible there', (start, [route, body]) => {
  // A floor that the hero cannot win yet.
  solo.me.best = { talent: 9, pet: 9 };
  fight(300, start, [route, { ...body, FightStat: 2 }]);
  const kills = counter(solo.me, Task.MonsterKill);
  expect(kills).toBeGreaterThan(200);
  expect(kills).toBeLessThan(1000);
});

test.each([
  ['talent.fight.page', 'talent.fight.start', 'talent.fight.end'],
  ['wave.page', 'wave.start', 'wave.end'],
])('a floor is done when it is won, and a defeat gives nothing: %s', (page, start, end) => {
  Object.assign(solo, { testMode: true });
  const ask = (route: string, body = {}) => solo.ask(route, body).find((letter) => letter.route === route)?.body;
  for (const [FightStat, floor, reward] of [
    [2, 1, []],
    [1, 1, expect.arrayContaining([expect.anything()])],
    [2, 2, []],
  ] as const) {
    expect(ask(start)).toMatchObject({ StageId: floor });
    expect(ask(end, { FightStat, MonsterKill: 0, Codex: [] })).toMatchObject({ Reward: reward, IsFirst: FightStat === 1 ? 1 : 0 });
  }
  expect(ask(page)).toMatchObject({ MaxStage: 1 });
});

test('the map shows the stages that it asks for, up to the last one', () => {
  const shown = (StartIndex: number) => {
    const body = solo.ask('chapter.choose', { StartIndex, Limit: 3 }).at(-1)?.body as SCChapterChoose;
    return body.ChapterList.map(({ Stage }) => Stage);
  };
  expect([shown(3), shown(59)]).toEqual([
    [3, 4, 5],
    [59, 60],
  ]);
});

test('kills on a stage count for tasks', () => {
  fight(100, ['battle.level.start', { StageId: 30 }], ['battle.level.result', { ...won, Result: 0, MonsterKill: 300 }]);
  expect(counter(solo.me, Task.MonsterKill)).toBe(300);
});

test('a start request is free when it is repeated, but not for ever', () => {
  const tickets = () => solo.me.items[8] ?? 0;
  for (let i = 0; i < 4; i++) solo.ask('endless.endless.start', {});
  expect(tickets()).toBe(1);
  solo.ask('endless.endless.start', {});
  expect(tickets()).toBe(0);
});

test('a stage that was cut off can be begun again without stamina, once, but no other stage', () => {
  const start = () => {
    solo.ask('battle.level.start', { StageId: 30 });
    if (solo.me.fight) solo.me.fight.at -= 7200;
  };
  const isPaid = () => {
    const [answer] = solo.ask('chapter.choose', { StartIndex: 30, Limit: 1 });
    return (answer?.body as SCChapterChoose | undefined)?.ChapterList.map(({ IsPaid }) => IsPaid);
  };
  const { n } = solo.me.vit;
  const price = 13;
  start();
  expect([solo.me.vit.n, isPaid()]).toEqual([n - price, [1]]);
  start();
  expect([solo.me.vit.n, isPaid()]).toEqual([n - price, [0]]);
  start();
  expect(solo.me.vit.n).toBe(n - 2 * price);
  solo.me.vit.n = n;
  solo.ask('battle.level.start', { StageId: 29 });
  expect(solo.me.vit.n).toBeLessThan(n);
});

test.each([
  ['endless.endless.start', E_ItemId.EndlessTicket, 1],
  ['dragon.fight.start', E_ItemId.DragonTicket, 1],
  // Closing the game would avoid the defeat.
  ['pvp.battle.start', E_ItemId.PvpTicket, 2],
])('begun again after it was cut off: %s', (route, ticket, price) => {
  const enemyUserId = 2;
  solo.people.set(enemyUserId, { ...new Solo(40).me, userId: enemyUserId });
  solo.me.opponents = [enemyUserId];
  solo.me.items[ticket] = 5;
  solo.ask(route, { enemyUserId });
  if (solo.me.fight) solo.me.fight.at -= 7200;
  solo.ask(route, { enemyUserId });
  expect(solo.me.items[ticket]).toBe(5 - price);
});

test('who has lost the very first battle can pay the next level of the hero', () => {
  solo = Object.assign(new Solo(1), { testMode: false });
  const { me } = solo;
  const lose = () =>
    fight(
      5,
      ['battle.level.start', { StageId: 1 }],
      ['battle.level.result', { ...won, StageId: 1, Result: 0, Progress: 1, MonsterKill: 0 }],
    );
  lose();
  solo.ask('hero.upgrade', { HeroId: me.hero });
  lose();
  expect(() => solo.ask('hero.upgrade', { HeroId: me.hero })).toThrow();
});

test('the very first battle, which begins at the login, does not need stamina', () => {
  solo = Object.assign(new Solo(1), { testMode: false });
  const start = () => solo.ask('battle.level.start', { StageId: 1 });
  solo.me.vit.n = 3;
  start();
  expect(solo.me.vit.n).toBe(0);
  solo.me.isNew = false;
  delete solo.me.fight;
  expect(start).toThrow('VIT_NOT_ENOUGH');
});
