import { WHOLE } from '../../content/units';
import { E_GlobalConfigKey, E_ItemId, E_OpenId } from '../../content/vocabulary';
import {
  type Context,
  count,
  countKills,
  endFight,
  find,
  grant,
  hasBegun,
  hash,
  int,
  itemList,
  type Kept,
  Ladder,
  minorsOn,
  mostDamage,
  newStanding,
  now,
  type Player,
  Reason,
  Refusal,
  type Row,
  type Rules,
  row,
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
import { meet } from './island';
import { rankRow } from './ranks';

const tickets = 2;
/** Most lines in one request. The client asks for two. */
const mostLines = 20;
/** Beyond the last line of the table each further line is harder by this share. */
const growth = 0.05;
/** The hero's highest speed in metres per second, also of a battle at double speed. It follows the map's. */
const fastest = (): number => 0.048 * setting(E_GlobalConfigKey.BgMoveSpeed);
/** Length of a line in metres: the distance at which the second one begins. */
const lineLength = (): number => row('EndlessArea', 2).Distance;
/** The hero learns more cards than on a stage, and so does up to this times the damage. */
const moreCards = 2;

export const fields = { endless: newStanding };
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

/** For testers: a distance that counts for ranks. */
export function grown(p: Player): void {
  p.best.endless = 90;
}

export const daily = (p: Player, x: Context): void => endlessSeason.daily(p, x);

export const returned = (p: Player): void => endlessSeason.returned(p);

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
    return {
      Areas: areas.map(({ Id: _, Distance: __, PropNum, MinorConfig, ...area }) => ({
        ...area,
        PropNum: wrapped(PropNum),
        MinorConfig: wrapped(MinorConfig),
      })),
      Mons: monstersOf(areas).map((monster) => ({
        ...monster,
        ElementResistance: wrapped(monster.ElementResistance),
        TimeLine: wrapped(monster.TimeLine),
      })),
    };
  },

  'endless.endless.result'(p, { Score, MonsterKill }, x) {
    int(Score, 1, 1_000_000);
    return endFight(p, 'endless', 0, (seconds) => {
      endlessSeason.settle(p, x);
      const best = endlessSeason.scoreOf(p);
      // The distance is not checked in test mode.
      const score = x.testMode ? Score : Math.max(1, Math.min(Score, farthest(p, best, seconds)));
      endlessSeason.score(p, Math.max(best, score));
      p.best.endless = Math.max(p.best.endless ?? 0, score);
      count(p, Task.EndlessBattle);
      const passed = Array.from({ length: Math.ceil(score / lineLength()) }, (_, i) => areaAt(i + 1));
      countKills(p, MonsterKill, minorsOn(passed));
      meet(
        p,
        monstersOf(passed).map(({ Avatar }) => Avatar),
      );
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

/** Distance of a simulated player in a season. It depends on the highest stage won and grows every day. */
function simulatedScore({ userId, maxStage }: Readonly<Player>, season: number): number {
  if (hash(userId, season) < 0.2) return 0;
  const days = season === week() ? weekday() - 1 : 6;
  return Math.floor((150 + 18 * maxStage) * (0.6 + 0.6 * hash(userId, season, 1)) * (0.7 + 0.05 * days));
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

/** The distance that the player can reach in this time from the season's best one, ahead of which no run begins: bosses have to fall on the way. */
function farthest(p: Player, best: number, seconds: number): number {
  const length = lineLength();
  const end = best + length + seconds * fastest();
  let left = moreCards * mostDamage(seconds, p);
  for (let line = Math.floor(best / length) + 1; line * length < end; line++) {
    const { BossId, HPCF } = areaAt(line);
    left -= ((find('EndlessMonster', BossId)?.Hp ?? 0) * HPCF) / WHOLE;
    if (left < 0) return line * length;
  }
  return Math.floor(end);
}

/** The row of a line, also beyond the end of the table. */
function areaAt(line: number): Row<'EndlessArea'> {
  const table = rows('EndlessArea');
  const known = table[line - 1];
  if (known) return known;
  // One of the last ten rows, so that bosses keep coming.
  const area = table[table.length - 10 + ((line - 1) % 10)] as Row<'EndlessArea'>;
  const last = table[table.length - 1] as Row<'EndlessArea'>;
  const harder = 1 + growth * (line - table.length);
  return { ...area, AtkCF: Math.round(last.AtkCF * harder), HPCF: Math.round(last.HPCF * harder) };
}

function monstersOf(areas: readonly Row<'EndlessArea'>[]): Row<'EndlessMonster'>[] {
  const ids = new Set(areas.flatMap(({ BossId, MinorConfig }) => [BossId, ...MinorConfig.map(([id]) => id)]));
  return rows('EndlessMonster').filter(({ Id }) => ids.has(Id));
}

const wrapped = (list: readonly (readonly number[])[]) => list.map((row) => ({ row: [...row] }));
