import { E_GlobalConfigKey, E_ItemId, E_OpenId } from '../../content/vocabulary';
import {
  attributes,
  type Context,
  endFight,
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
/** Points with which a season begins in the first tier, and by how many more in each further one. */
const start = 1000;
const step = 300;
const won = 20;
const lost = 10;
/** Opponents to choose from: of those with so nearly the player's points, the few who are about as strong. */
const offered = 3;
const near = 0.1;
const alike = 9;
/** Both have to walk in, and one has to fall. */
const quickest = 5;
/** In a day the best simulated people gain so many points, and the worst lose a few. */
const gain = { least: -20, most: 60 };

export const fields = {
  arena: newStanding,
  /** Whom the player may challenge. */
  opponents: [] as number[],
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const daily = (p: Player, x: Context): void => arena.daily(p, x);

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
      // Whoever runs away has lost.
      arena.settle(p, x);
      arena.score(p, Math.max(1, pointsOf(p) - lost));
    }
    startFight(p, 'pvp', enemyUserId);
    return { EnemyAttr: attributes(enemy), Attr: attributes(p) };
  },

  'pvp.battle.end'(p, { IsWin }, x) {
    const isWon = int(IsWin, 1, 2) === 1;
    return endFight(p, 'pvp', p.fight?.id ?? 0, (seconds) => {
      if (isWon && !x.testMode && seconds < quickest) throw new Refusal('战斗结果异常');
      arena.settle(p, x);
      if (isWon) {
        arena.score(p, pointsOf(p) + lost + won);
        // Who was beaten makes room for somebody else.
        draw(p, x);
      }
      return { NewScore: pointsOf(p), NewRank: arena.placeOf(p, x) };
    });
  },
} satisfies Rules;

const isOpen = ({ unlocked }: Who): boolean => unlocked.includes(E_OpenId.Pvp);

/** Simulated people fight in the tier that their stage lets them reach. */
function simulatedTier({ maxStage }: Who): number {
  const from = find('FunctionEnabled', E_OpenId.Pvp)?.UnlockType[0]?.[1] ?? 0;
  const way = (maxStage - from) / (setting(E_GlobalConfigKey.MaxStage) - from);
  return 1 + Math.max(0, Math.min(tiers - 1, Math.floor(tiers * way)));
}

const startOf = (tier: number): number => start + step * (tier - 1);

/** They win and lose from day to day. */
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

/** Whoever has not fought yet in this season has the points with which it begins. */
const pointsOf = (who: Who): number => arena.scoreOf(who) || startOf(arena.tierOf(who));

/** Others than before. */
function draw(p: Player, x: Context): void {
  const points = pointsOf(p);
  const strength = strengthOf(p);
  const others = [...x.people.values()].filter((who) => who.userId !== p.userId && !who.isNew && !p.opponents.includes(who.userId));
  const ranked = nearest(others, (who) => Math.abs(pointsOf(who) - points));
  const close = ranked.filter(({ apart }, i) => apart <= near * points || i < alike).map(({ who }) => who);
  const equals = nearest(close, (who) => Math.abs(strengthOf(who) - strength)).slice(0, alike);
  p.opponents = Array.from({ length: Math.min(offered, equals.length) }, () => {
    const [drawn] = equals.splice(Math.floor(random(p) * equals.length), 1);
    return drawn?.who.userId ?? 0;
  });
}

/** Simulated people never grow. */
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
