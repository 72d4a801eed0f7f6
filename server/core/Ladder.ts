import type { Context } from './Context';
import { clockTime, isOver, now, numberOf, weekday } from './clock';
import { Reason } from './codes';
import { grant, itemList, times } from './items';
import { Lists } from './Lists';
import { sendMail } from './mail';
import type { Pairs, Player } from './Player';
import { type Row, rows } from './tables';

type Who = Readonly<Player>;

const shown = 100;
export const tiers = 4;
/** Seconds in which a reward that was reported just before the connection was lost is reported again. */
const againWithin = 60;
/** Share of a board that moves up a tier. The same share moves down. */
const moving = 0.2;

/** A player's result in the current and the previous season. */
export interface Standing {
  /** Week number of the score; 0 = none. */
  season: number;
  score: number;
  tier: number;
  /** Result of the previous season. `change`: 1 = moved up, 2 = moved down. `toldAt`: when the reward was reported. */
  last: { season: number; score: number; tier: number; change: number; reward: Pairs; toldAt?: number };
}

export const newStanding: Standing = { season: 0, score: 0, tier: 1, last: { season: 0, score: 0, tier: 0, change: 0, reward: [] } };

export const week = (): number => numberOf('week');

/** Day number of the week's Sunday. */
const lastDayOf = (week: number): number => 7 * week + 3;

/** From Monday to ten minutes before the next Monday. */
export function season(): { start: number; end: number } {
  const passed = weekday() - 1;
  return { start: clockTime(0, -passed), end: clockTime(0, 7 - passed) - 600 };
}

interface Options {
  name: string;
  bands: 'EndlessRankReward' | 'PVPRankReward';
  standing(p: Player): Standing;
  /** Results of simulated players. Score 0: did not take part in the season. */
  simulated: { score(who: Who, season: number): number; tier(who: Who): number };
}

/**
 * Weekly seasons in tiers. Places bring rewards every day and at the season's end, when the best players move up a tier
 * and the last ones down.
 */
export class Ladder {
  readonly #boards = new Lists<Who>();

  constructor(private readonly options: Options) {}

  scoreOf(who: Who, season = week()): number {
    return this.#resultOf(who, season)?.score ?? 0;
  }

  tierOf(who: Who): number {
    return who.sim ? this.options.simulated.tier(who) : this.options.standing(who).tier;
  }

  /** Place on the board of the player's tier, from 1; 0 = not on the board. */
  placeOf(p: Player, x: Context, season = week()): number {
    return this.#board(p, x, season).findIndex((who) => who.userId === p.userId) + 1;
  }

  /** Score of a season, and the tier of that time, which may differ from the current one. */
  #resultOf(who: Who, season: number): { score: number; tier: number } | undefined {
    if (who.sim) return { score: this.options.simulated.score(who, season), tier: this.tierOf(who) };
    const standing = this.options.standing(who);
    return [standing, standing.last].find((one) => one.season === season);
  }

  /** The player's board and the result of the previous season, whose reward is reported once. */
  page(p: Player, x: Context) {
    this.settle(p, x);
    const { tier, last } = this.options.standing(p);
    const { start, end } = season();
    const reward = last.toldAt ? [] : last.reward;
    last.toldAt ??= now();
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

  /** Runs after a login: the report of the reward may have been lost with the old connection. */
  returned(p: Player): void {
    const { last } = this.options.standing(p);
    if (last.toldAt && now() - last.toldAt < againWithin) delete last.toldAt;
  }

  /** Sets the player's score of the current season. */
  score(p: Player, score: number): void {
    Object.assign(this.options.standing(p), { season: week(), score });
    this.#boards.clear();
  }

  /** Mails the daily rewards for the nights since the player's last day online, until the end of the week of the score. */
  daily(p: Player, x: Context): void {
    const { season, tier } = this.options.standing(p);
    const place = season ? this.placeOf(p, x, season) : 0;
    const nights = Math.min(numberOf('day') - 1, lastDayOf(season)) - p.day + 1;
    const reward = this.#bandOf(tier, place)?.DailyReward;
    if (!place || nights < 1 || !reward) return;
    const { name } = this.options;
    sendMail(p, `${name}每日奖励`, `你在${name}排名第${place}，请领取${nights}天的奖励。`, times(reward, nights));
  }

  settle(p: Player, x: Context): void {
    if (isOver(this.options.standing(p).season, week())) this.endSeason(p, x);
  }

  /** Pays the last season in which the player took part, and moves the player up or down. */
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
    // The season page reports this reward.
    grant(p, reward, Reason.EndLessSeasonLastReward);
  }

  /** Deletes the player's scores of the current and the previous season. */
  forget(p: Player): void {
    const standing = this.options.standing(p);
    for (const one of [standing, standing.last]) Object.assign(one, { season: 0, score: 0 });
    this.#boards.clear();
  }

  /** Players of that season in the tier that `p` had then, the best first. */
  #board(p: Player, x: Context, season: number): readonly Who[] {
    const tier = this.#resultOf(p, season)?.tier ?? this.tierOf(p);
    return this.#boards.get(x, `${season} ${tier}`, () => {
      const there = [...x.people.values()].flatMap((who) => {
        const result = this.#resultOf(who, season);
        return result?.tier === tier && result.score > 0 ? { who, score: result.score } : [];
      });
      return there.sort((a, b) => b.score - a.score).map(({ who }) => who);
    });
  }

  #bandOf(tier: number, place: number): Row<'EndlessRankReward'> | undefined {
    return rows(this.options.bands).find(({ Rank, Order1, Order2 }) => Rank === tier && Order1 <= place && (!Order2 || place <= Order2));
  }
}
