import { E_GlobalConfigKey, E_ItemId, E_OpenId } from '../../content/vocabulary';
import type { RankDatas } from '../../src/auto/messages';
import {
  type Context,
  clockTime,
  count,
  endFight,
  grant,
  hasBegun,
  hash,
  int,
  itemList,
  type Kept,
  now,
  numberOf,
  type Pairs,
  type Player,
  Reason,
  Refusal,
  type Row,
  type Rules,
  rows,
  sendMail,
  setting,
  spend,
  startFight,
  Task,
  topUp,
} from '../core';
import { rankRow } from './ranks';

const whole = 10_000;
const tickets = 2;
const shown = 100;
const day = 86_400;
const tiers = 4;
/** Of a board: so many rise, and as many fall. */
const moving = 0.2;
/** Lines of one request; the client asks for two. */
const mostLines = 20;
/** The way goes on beyond the last line of the table, harder by that much a line. */
const growth = 0.1;
/** Metres in a second, at the hero's greatest speed. */
const fastest = 18;
/** Whoever comes back this season begins up to ten lines behind his best, never ahead of it. */
const firstLine = 9;

export const fields = {
  endless: {
    /** Week of the best distance. */
    season: 0,
    score: 0,
    tier: 1,
    /** The season before that one, its tier, what became of it, and the reward that the player has yet to be shown. */
    last: { season: 0, score: 0, tier: 0, change: 0, reward: [] as Pairs },
  },
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

/** Testers have come far enough to be ranked. */
export function grown(p: Player): void {
  p.best.endless = 90;
}

/** Who stood on yesterday's board. */
export function daily(p: Player, x: Context): void {
  const yesterday = now() - day;
  const place = placeOf(p, x, numberOf('week', yesterday));
  const reward = place ? bandOf(p.endless.tier, place)?.DailyReward : undefined;
  if (reward?.length) sendMail(p, '无尽之路每日奖励', `你昨日在无尽之路排名第${place}，请领取奖励。`, reward);
}

export const due = (p: Player): void => topUp(p, E_ItemId.EndlessTicket, E_OpenId.Endless, tickets);

export const routes = {
  'endless.scene'(p, _body, x) {
    settle(p, x);
    const { tier, last } = p.endless;
    const board = boardOf(p, x, week());
    const { start, end } = season();
    const { reward } = last;
    last.reward = [];
    return {
      RankList: board.slice(0, shown).map((who, i) => rankData(who, i + 1)),
      SelfRank: rankData(p, placeOf(p, x, week())),
      StartTime: start,
      EndTime: end,
      LastReward: itemList(reward),
      LevelUpDown: last.change,
      Rank: tier,
      Group: 1,
      LastRank: last.tier,
    };
  },

  'endless.endless.start'(p, _body, x) {
    if (!p.unlocked.includes(E_OpenId.Endless) && !x.testMode) throw new Refusal('IS_UNLOCK');
    if (now() >= season().end) throw new Refusal('赛季结算中');
    if (!hasBegun(p, 'endless', 0)) spend(p, [[E_ItemId.EndlessTicket, 1]], Reason.EndlessFightCost);
    startFight(p, 'endless', 0);
    return { UseCoreList: p.team };
  },

  'endless.endless.info'(_p, { From, To }) {
    const first = int(From, 1, whole);
    const areas = Array.from({ length: int(To, first, first + mostLines) - first + 1 }, (_, i) => areaAt(first + i));
    const ids = new Set(areas.flatMap(({ BossId, MinorConfig }) => [BossId, ...MinorConfig.map(([id]) => id)]));
    return {
      Areas: areas.map(({ Id: _, Distance: __, PropNum, MinorConfig, ...area }) => ({
        ...area,
        PropNum: wrapped(PropNum),
        MinorConfig: wrapped(MinorConfig),
      })),
      Mons: rows('EndlessMonster')
        .filter(({ Id }) => ids.has(Id))
        .map((monster) => ({ ...monster, ElementResistance: wrapped(monster.ElementResistance), TimeLine: wrapped(monster.TimeLine) })),
    };
  },

  'endless.endless.result'(p, { Score }, x) {
    int(Score, 1, 1_000_000);
    return endFight(p, 'endless', 0, (seconds) => {
      settle(p, x);
      const best = scoreOf(p, week());
      // Testers are believed.
      const score = x.testMode ? Score : Math.max(1, Math.min(Score, best + firstLine + seconds * fastest));
      p.endless.season = week();
      p.endless.score = Math.max(best, score);
      p.best.endless = Math.max(p.best.endless ?? 0, score);
      count(p, Task.EndlessBattle);
      const reward = sum(rows('EndlessReward').flatMap(({ Distance, Reward }) => (Distance <= score ? Reward : [])));
      grant(p, reward, Reason.EndLessFightReward);
      const others = [...x.people.values()].filter(({ userId }) => userId !== p.userId);
      const beaten = others.filter((other) => scoreOf(other, week()) < score).length;
      return {
        MaxScore: p.best.endless,
        WinPercent: others.length ? Math.floor((whole * beaten) / others.length) : whole,
        Reward: itemList(reward),
      };
    });
  },
} satisfies Rules;

const week = (): number => numberOf('week');

/** From Monday to ten minutes before the next one. */
function season(): { start: number; end: number } {
  const passed = (new Date(now() * 1000).getDay() + 6) % 7;
  return { start: clockTime(0, -passed), end: clockTime(0, 7 - passed) - 600 };
}

/** Best distance of a season. Simulated people come about as far as their stage lets them, and farther every day. */
function scoreOf({ userId, sim, maxStage, endless }: Readonly<Player>, season: number): number {
  if (!sim) return endless.season === season ? endless.score : endless.last.season === season ? endless.last.score : 0;
  if (hash(userId, season) < 0.2) return 0;
  const days = season === week() ? (new Date(now() * 1000).getDay() + 6) % 7 : 6;
  return Math.floor((20 + 15 * maxStage) * (0.6 + 0.6 * hash(userId, season, 1)) * (0.7 + 0.05 * days));
}

const tierOf = ({ sim, maxStage, endless }: Readonly<Player>): number =>
  sim ? Math.min(tiers, 1 + Math.floor((tiers * maxStage) / setting(E_GlobalConfigKey.MaxStage))) : endless.tier;

/** Everybody of the player's tier who ran in that season, the farthest first. */
function boardOf(p: Player, x: Context, season: number): Readonly<Player>[] {
  const runners = [...x.people.values()].filter((who) => tierOf(who) === p.endless.tier && scoreOf(who, season) > 0);
  return runners.sort((a, b) => scoreOf(b, season) - scoreOf(a, season));
}

/** 0: he has not run. */
const placeOf = (p: Player, x: Context, season: number): number => boardOf(p, x, season).findIndex((who) => who.userId === p.userId) + 1;

const bandOf = (tier: number, place: number): Row<'EndlessRankReward'> | undefined =>
  rows('EndlessRankReward').find(({ Rank, Order1, Order2 }) => Rank === tier && Order1 <= place && (!Order2 || place <= Order2));

function settle(p: Player, x: Context): void {
  if (p.endless.season !== week()) endSeason(p, x);
}

/** Pays the season in which the player last ran, and moves him up or down. */
export function endSeason(p: Player, x: Context): void {
  const { season, score, tier } = p.endless;
  if (!season) return;
  const board = boardOf(p, x, season).length;
  const place = placeOf(p, x, season);
  const reward = bandOf(tier, place)?.Reward ?? [];
  const risen = place <= Math.ceil(board * moving) ? 1 : place > board - Math.floor(board * moving) ? -1 : 0;
  const next = Math.min(tiers, Math.max(1, tier + risen));
  const change = next > tier ? 1 : next < tier ? 2 : 0;
  p.endless = { season: 0, score: 0, tier: next, last: { season, score, tier, change, reward } };
  grant(p, reward, Reason.EndLessSeasonLastReward);
}

/** Nobody knows any more how far the player came in this season and the last one. */
export function forgetSeason({ endless }: Player): void {
  Object.assign(endless, { season: 0, score: 0 });
  Object.assign(endless.last, { season: 0, score: 0 });
}

const rankData = (who: Readonly<Player>, Rank: number): RankDatas => rankRow(who, Rank, scoreOf(who, week()));

/** A line of the way. */
function areaAt(line: number): Row<'EndlessArea'> {
  const table = rows('EndlessArea');
  const known = table[line - 1];
  if (known) return known;
  // Of the last ten, so that bosses keep coming.
  const area = table[table.length - 10 + ((line - 1) % 10)] as Row<'EndlessArea'>;
  const last = table[table.length - 1] as Row<'EndlessArea'>;
  const harder = 1 + growth * (line - table.length);
  return { ...area, AtkCF: Math.round(last.AtkCF * harder), HPCF: Math.round(last.HPCF * harder) };
}

const wrapped = (list: readonly (readonly number[])[]) => list.map((row) => ({ row: [...row] }));

/** Every item once. */
function sum(list: Pairs): Pairs {
  const amounts = new Map<number, number>();
  for (const [id = 0, amount = 0] of list) amounts.set(id, (amounts.get(id) ?? 0) + amount);
  return [...amounts];
}
