import { WHOLE } from '../../content/units';
import { E_GlobalConfigKey, E_ItemId, E_OpenId } from '../../content/vocabulary';
import {
  type Context,
  count,
  endFight,
  grant,
  hasBegun,
  hash,
  int,
  itemList,
  type Kept,
  Ladder,
  newStanding,
  now,
  type Player,
  Reason,
  Refusal,
  type Row,
  type Rules,
  rows,
  season,
  setting,
  spend,
  startFight,
  sum,
  Task,
  tiers,
  topUp,
  week,
  weekday,
} from '../core';
import { rankRow } from './ranks';

const tickets = 2;
/** Lines of one request; the client asks for two. */
const mostLines = 20;
/** The way goes on beyond the last line of the table, harder by that much a line. */
const growth = 0.1;
/** Metres in a second, at the hero's greatest speed. */
const fastest = 18;
/** Whoever comes back this season begins up to ten lines behind his best, never ahead of it. */
const firstLine = 9;

export const fields = { endless: newStanding };
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

/** Testers have come far enough to be ranked. */
export function grown(p: Player): void {
  p.best.endless = 90;
}

export const daily = (p: Player, x: Context): void => endlessSeason.daily(p, x);

export const due = (p: Player): void => topUp(p, E_ItemId.EndlessTicket, E_OpenId.Endless, tickets);

export const routes = {
  'endless.scene'(p, _body, x) {
    const { board, ...page } = endlessSeason.page(p, x);
    const rankData = (who: Readonly<Player>, place: number) => rankRow(who, place, endlessSeason.scoreOf(who));
    return {
      ...page,
      RankList: board.map((who, i) => rankData(who, i + 1)),
      SelfRank: rankData(p, endlessSeason.placeOf(p, x)),
      Group: 1,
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
    const first = int(From, 1, WHOLE);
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
      endlessSeason.settle(p, x);
      const best = endlessSeason.scoreOf(p);
      // Testers are believed.
      const score = x.testMode ? Score : Math.max(1, Math.min(Score, best + firstLine + seconds * fastest));
      endlessSeason.score(p, Math.max(best, score));
      p.best.endless = Math.max(p.best.endless ?? 0, score);
      count(p, Task.EndlessBattle);
      const reward = sum(rows('EndlessReward').flatMap(({ Distance, Reward }) => (Distance <= score ? Reward : [])));
      grant(p, reward, Reason.EndLessFightReward);
      const others = [...x.people.values()].filter(({ userId }) => userId !== p.userId);
      const beaten = others.filter((other) => endlessSeason.scoreOf(other) < score).length;
      return {
        MaxScore: p.best.endless,
        WinPercent: others.length ? Math.floor((WHOLE * beaten) / others.length) : WHOLE,
        Reward: itemList(reward),
      };
    });
  },
} satisfies Rules;

/** Simulated people come about as far as their stage lets them, and farther every day. */
function simulatedScore({ userId, maxStage }: Readonly<Player>, season: number): number {
  if (hash(userId, season) < 0.2) return 0;
  const days = season === week() ? weekday() - 1 : 6;
  return Math.floor((20 + 15 * maxStage) * (0.6 + 0.6 * hash(userId, season, 1)) * (0.7 + 0.05 * days));
}

export const endlessSeason = new Ladder({
  name: '无尽挑战',
  bands: 'EndlessRankReward',
  standing: (p) => p.endless,
  simulated: {
    score: simulatedScore,
    tier: ({ maxStage }) => Math.min(tiers, 1 + Math.floor((tiers * maxStage) / setting(E_GlobalConfigKey.MaxStage))),
  },
});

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
