import { ARENA_POINTS } from '../../content/limits';
import { E_GlobalConfigKey, E_ItemId, E_OpenId } from '../../content/vocabulary';
import {
  attributes,
  type Context,
  endFight,
  fightId,
  find,
  hasBegun,
  hash,
  int,
  type Kept,
  Ladder,
  newStanding,
  now,
  type Player,
  power,
  Reason,
  Refusal,
  type Rules,
  random,
  season,
  setting,
  spend,
  startFight,
  tiers,
  topUp,
  week,
} from '../core';
import { rankRow } from './ranks';

type Who = Readonly<Player>;

const tickets = 5;
/** Points at the beginning of a season in the first tier, and how many more in each higher tier. */
const start = 1000;
const step = 300;
const { won, lost } = ARENA_POINTS;
/**
 * Number of opponents offered. They are drawn from the `alike` nearest in combat power, among players whose points
 * differ by at most the share `near`, the `compared` nearest ones at most: working out a combat power takes time.
 */
const offered = 3;
const near = 0.1;
const alike = 9;
const compared = 25;
/** Added to the difference in points of players who cannot fight in the arena yet. They are drawn only if nobody else is there. */
const outside = 100_000;
/** Least seconds of a won fight: both heroes walk in, and one falls. */
const quickest = 5;
/** Points that simulated players gain in a day, from the worst to the best. */
const gain = { least: -20, most: 60 };

export const fields = {
  arena: newStanding,
  /** User ids of the opponents on offer. */
  opponents: [] as number[],
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const daily = (p: Player, x: Context): void => arena.daily(p, x);

export const returned = (p: Player): void => arena.returned(p);

export const due = (p: Player): void => topUp(p, E_ItemId.PvpTicket, E_OpenId.Pvp, tickets);

export const routes = {
  'pvp.scene'(p, _body, x) {
    const { board, ...page } = arena.page(p, x);
    return {
      ...page,
      RankList: board.map((who, i) => rankRow(who, i + 1, arena.scoreOf(who))),
      SelfRank: rankRow(p, arena.placeOf(p, x), pointsOf(p)),
    };
  },

  'pvp.get.opponents'(p, _body, x) {
    arena.settle(p, x);
    if (!p.opponents.some((id) => x.people.has(id))) draw(p, x);
    return { rank_data: opponents(p, x) };
  },

  'pvp.refresh.opponents'(p, _body, x) {
    arena.settle(p, x);
    draw(p, x);
    return { rank_data: opponents(p, x) };
  },

  'pvp.battle.start'(p, { enemyUserId }, x) {
    if (!isOpen(p) && !x.testMode) throw new Refusal('IS_UNLOCK');
    if (now() >= season().end) throw new Refusal('赛季结算中');
    const enemy = x.people.get(enemyUserId);
    if (!enemy || !p.opponents.includes(enemyUserId)) throw new Refusal('对手已离开，请换一批');
    if (!hasBegun(p, 'pvp', enemyUserId)) {
      spend(p, [[E_ItemId.PvpTicket, 1]], Reason.None);
      // The defeat is counted at the start, so that leaving the fight does not avoid it. A win corrects it.
      arena.settle(p, x);
      arena.score(p, Math.max(1, pointsOf(p) - lost));
    }
    startFight(p, 'pvp', enemyUserId);
    return { EnemyAttr: attributes(enemy), Attr: attributes(p) };
  },

  'pvp.battle.end'(p, { IsWin }, x) {
    const isWon = int(IsWin, 1, 2) === 1;
    return endFight(p, 'pvp', fightId(p, 'pvp'), (seconds) => {
      if (isWon && !x.testMode && seconds < quickest) throw new Refusal('战斗结果异常');
      arena.settle(p, x);
      if (isWon) {
        arena.score(p, pointsOf(p) + lost + won);
        // The beaten opponent is replaced.
        draw(p, x);
      }
      return { NewScore: pointsOf(p), NewRank: arena.placeOf(p, x) };
    });
  },
} satisfies Rules;

const isOpen = ({ unlocked }: Who): boolean => unlocked.includes(E_OpenId.Pvp);

/** Tier of a simulated player, by the highest stage won. */
function simulatedTier({ maxStage }: Who): number {
  const from = find('FunctionEnabled', E_OpenId.Pvp)?.UnlockType[0]?.[1] ?? 0;
  const way = (maxStage - from) / (setting(E_GlobalConfigKey.MaxStage) - from);
  return 1 + Math.max(0, Math.min(tiers - 1, Math.floor(tiers * way)));
}

const startOf = (tier: number): number => start + step * (tier - 1);

/** Points of a simulated player. During the season they rise or fall steadily. */
function simulatedScore(who: Who, season: number): number {
  if (!isOpen(who) || hash(who.userId, season, 2) < 0.1) return 0;
  const hours = season === week() ? (now() - seasonStart()) / 3600 : 7 * 24;
  const daily = gain.least + (gain.most - gain.least) * hash(who.userId, season, 3);
  return startOf(simulatedTier(who)) + 10 * Math.round((daily * (hours / 24)) / 10);
}

const seasonStart = (): number => season().start;

export const arena = new Ladder({
  name: '竞技场',
  bands: 'PVPRankReward',
  standing: (p) => p.arena,
  simulated: { score: simulatedScore, tier: simulatedTier },
});

/** A player's points. Before the first fight of a season: the points at its beginning. */
const pointsOf = (who: Who): number => arena.scoreOf(who) || startOf(arena.tierOf(who));

/** Draws new opponents, none of the previous ones. */
function draw(p: Player, x: Context): void {
  const points = pointsOf(p);
  const strength = strengthOf(p);
  const others = [...x.people.values()].filter((who) => who.userId !== p.userId && !who.isNew && !p.opponents.includes(who.userId));
  // Many have the same points, beginners above all: chance decides among them.
  const ranked = nearest(others, (who) => Math.abs(pointsOf(who) - points) + random(p) + (isOpen(who) ? 0 : outside)).slice(0, compared);
  const close = ranked.filter(({ apart }, i) => apart <= near * points || i < alike).map(({ who }) => who);
  const equals = nearest(close, (who) => Math.abs(strengthOf(who) - strength)).slice(0, alike);
  p.opponents = Array.from({ length: Math.min(offered, equals.length) }, () => {
    const [drawn] = equals.splice(Math.floor(random(p) * equals.length), 1);
    return drawn?.who.userId ?? 0;
  });
}

/** Cache of the combat power of simulated players, which never changes. */
const strengths = new WeakMap<Who, number>();
function strengthOf(who: Who): number {
  const strength = strengths.get(who) ?? power(who).Power;
  if (who.sim) strengths.set(who, strength);
  return strength;
}

const nearest = (people: Who[], distance: (who: Who) => number) =>
  people.map((who) => ({ who, apart: distance(who) })).sort((a, b) => a.apart - b.apart);

function opponents(p: Player, x: Context) {
  return p.opponents
    .flatMap((id) => x.people.get(id) ?? [])
    .map((who) => ({ ...rankRow(who, arena.placeOf(who, x), pointsOf(who)), enemyUserId: who.userId }));
}
