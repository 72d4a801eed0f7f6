import type { Context } from './Context';
import { clockTime, numberOf, weekday } from './clock';
import { Reason } from './codes';
import { grant, itemList, times } from './items';
import { sendMail } from './mail';
import type { Pairs, Player } from './Player';
import { type Row, rows } from './tables';

type Who = Readonly<Player>;

const shown = 100;
export const tiers = 4;
/** Of a board: so many rise, and as many fall. */
const moving = 0.2;

/** Where a player stands. */
export interface Standing {
  /** Week of the score. */
  season: number;
  score: number;
  tier: number;
  /** The season before that one, its tier, what became of it, and the reward that the player has yet to be shown. */
  last: { season: number; score: number; tier: number; change: number; reward: Pairs };
}

export const newStanding: Standing = { season: 0, score: 0, tier: 1, last: { season: 0, score: 0, tier: 0, change: 0, reward: [] } };

export const week = (): number => numberOf('week');

/** The number of a week's Sunday. */
const lastDayOf = (week: number): number => 7 * week + 3;

/** From Monday to ten minutes before the next one. */
export function season(): { start: number; end: number } {
  const passed = weekday() - 1;
  return { start: clockTime(0, -passed), end: clockTime(0, 7 - passed) - 600 };
}

interface Options {
  name: string;
  bands: 'EndlessRankReward' | 'PVPRankReward';
  standing(p: Player): Standing;
  /** Of simulated people; a score of 0: not there in that season. */
  simulated: { score(who: Who, season: number): number; tier(who: Who): number };
}

/** Weekly seasons in tiers: places are worth something every day and at the end, when the best rise and the last fall. */
export class Ladder {
  constructor(private readonly options: Options) {}

  scoreOf(who: Who, season = week()): number {
    return this.#resultOf(who, season)?.score ?? 0;
  }

  tierOf(who: Who): number {
    return who.sim ? this.options.simulated.tier(who) : this.options.standing(who).tier;
  }

  /** 0: he is not on the board of his tier. */
  placeOf(p: Player, x: Context, season = week()): number {
    return this.#board(p, x, season).findIndex((who) => who.userId === p.userId) + 1;
  }

  /** His score, and the tier in which he got it: since then he may have risen or fallen. */
  #resultOf(who: Who, season: number): { score: number; tier: number } | undefined {
    if (who.sim) return { score: this.options.simulated.score(who, season), tier: this.tierOf(who) };
    const standing = this.options.standing(who);
    return [standing, standing.last].find((one) => one.season === season);
  }

  /** The player's board, and what he has yet to be told of the last season. */
  page(p: Player, x: Context) {
    this.settle(p, x);
    const { tier, last } = this.options.standing(p);
    const { start, end } = season();
    const { reward } = last;
    last.reward = [];
    return {
      board: this.#board(p, x, week()).slice(0, shown),
      StartTime: start,
      EndTime: end,
      LastReward: itemList(reward),
      LevelUpDown: last.change,
      Rank: tier,
      LastRank: last.tier,
    };
  }

  /** The score counts for this week's season. */
  score(p: Player, score: number): void {
    Object.assign(this.options.standing(p), { season: week(), score });
  }

  /** Pays every night since the player's last day here: he stood on the board of that week until its end. */
  daily(p: Player, x: Context): void {
    const { season, tier } = this.options.standing(p);
    const place = season ? this.placeOf(p, x, season) : 0;
    const nights = Math.min(numberOf('day') - 1, lastDayOf(season)) - p.day + 1;
    const reward = this.#bandOf(tier, place)?.DailyReward;
    if (!place || nights < 1 || !reward) return;
    const { name } = this.options;
    const text = nights > 1 ? `你在${name}排名第${place}，请领取${nights}天的奖励。` : `你昨日在${name}排名第${place}，请领取奖励。`;
    sendMail(p, `${name}每日奖励`, text, times(reward, nights));
  }

  settle(p: Player, x: Context): void {
    if (this.options.standing(p).season !== week()) this.endSeason(p, x);
  }

  /** Pays the season in which the player last took part, and moves him up or down. */
  endSeason(p: Player, x: Context): void {
    const standing = this.options.standing(p);
    const { season, score, tier } = standing;
    if (!season) return;
    const board = this.#board(p, x, season).length;
    const place = this.placeOf(p, x, season);
    const reward = this.#bandOf(tier, place)?.Reward ?? [];
    const risen = place <= Math.ceil(board * moving) ? 1 : place > board - Math.floor(board * moving) ? -1 : 0;
    const next = Math.min(tiers, Math.max(1, tier + risen));
    const change = next > tier ? 1 : next < tier ? 2 : 0;
    Object.assign(standing, { season: 0, score: 0, tier: next, last: { season, score, tier, change, reward } });
    // The page of the season tells of it.
    grant(p, reward, Reason.EndLessSeasonLastReward);
  }

  /** Nobody knows any more how the player did in this season and the last one. */
  forget(p: Player): void {
    const standing = this.options.standing(p);
    for (const one of [standing, standing.last]) Object.assign(one, { season: 0, score: 0 });
  }

  /** Everybody who took part in that season in the tier that the player had then, the best first. */
  #board(p: Player, x: Context, season: number): Who[] {
    const tier = this.#resultOf(p, season)?.tier ?? this.tierOf(p);
    const there = [...x.people.values()].flatMap((who) => {
      const result = this.#resultOf(who, season);
      return result?.tier === tier && result.score > 0 ? { who, score: result.score } : [];
    });
    return there.sort((a, b) => b.score - a.score).map(({ who }) => who);
  }

  #bandOf(tier: number, place: number): Row<'EndlessRankReward'> | undefined {
    return rows(this.options.bands).find(({ Rank, Order1, Order2 }) => Rank === tier && Order1 <= place && (!Order2 || place <= Order2));
  }
}
