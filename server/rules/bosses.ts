import { FASTEST_SPEED, SWEEPS } from '../../content/limits';
import { LARGEST, MILLIS, WHOLE } from '../../content/units';
import { E_OpenId } from '../../content/vocabulary';
import {
  type Context,
  count,
  counter,
  endFight,
  endOf,
  fightId,
  grant,
  hash,
  int,
  itemList,
  type Kept,
  Lists,
  limit,
  mostDamage,
  numberOf,
  type Player,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  sendMail,
  startFight,
  Task,
  times,
} from '../core';
import { meet } from './island';

/** Milliseconds. A longer fight scores as this one. */
const longest = 300_000;
/** Milliseconds of battle time until the boss can be hit. */
const wayToBoss = 8000;

export const fields = {
  trial: {
    /** Highest difficulty won, by stage. */
    cleared: {} as Record<number, number>,
    /** Best score of a week, and of the previous week in which the player won. */
    best: { week: 0, score: 0 },
    last: { week: 0, score: 0 },
  },
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

/** For testers: sweeps are possible, and some difficulties are still to win. */
export function grown(p: Player): void {
  p.trial.cleared = { 1: 4, 2: 4, 3: 2 };
}

export const reds = {
  [Red.BossTrialSweep]: (p: Player) => sweepsLeft(p) > 0 && highest(p) !== undefined,
};

export function daily(p: Player, x: Context): void {
  if (p.trial.best.week !== numberOf('week')) endTrialWeek(p, x);
}

const scores = new Lists<number>();

/** Mails the rank reward for the week of the player's best score. */
export function endTrialWeek(p: Player, x: Context): void {
  const { week, score } = p.trial.best;
  if (!week) return;
  const all = scores.get(x, week, () => [...x.people.values()].map((who) => trialScore(who, week)).filter((n) => n > 0));
  const place = 1 + all.filter((n) => n > score).length;
  const reward = rows('BossTrialRankReward').find(({ Order1, Order2 }) => Order1 <= place && (!Order2 || place <= Order2))?.Reward;
  p.trial.last = p.trial.best;
  p.trial.best = { week: 0, score: 0 };
  if (reward) sendMail(p, '首领试炼排名奖励', `首领试炼的一周已经结束，你排名第${place}，请领取奖励。`, reward);
}

/** Score of a week's boss trial, for ranks: the stage counts first, then difficulty, then time. 0 = none. */
export function trialScore({ userId, sim, maxStage, trial }: Readonly<Player>, week = numberOf('week')): number {
  if (!sim) return (trial.best.week === week && trial.best.score) || (trial.last.week === week && trial.last.score) || 0;
  const open = rows('BossTrialConfig').filter(({ UnlockStage }) => UnlockStage <= maxStage);
  const reached = open[Math.floor(open.length * (0.5 + hash(userId, week) / 2))];
  return reached ? scoreOf(reached, longest * (0.2 + 0.7 * hash(userId, week, 1))) : 0;
}

export const routes = {
  'boss.trial.scene'(p) {
    const best = highest(p);
    return {
      BossId: bossOfWeek(),
      SweepCount: sweepsLeft(p),
      SweepRewards: itemList(best?.Reward2 ?? []),
      PassRewards: itemList(best?.Reward1 ?? []),
      EndTime: endOf('week'),
      BossTrialUnlockList: rows('BossTrialConfig')
        .filter(({ Difficulty }) => Difficulty === 1)
        .map(({ Level, UnlockStage }) => ({ Stage: Level, Difficult: cleared(p, Level), UnlockStage })),
      MaxStage: best?.Level ?? 0,
      MaxDifficult: best?.Difficulty ?? 0,
    };
  },

  'boss.trial.battle.start'(p, { Stage, Difficult }, x) {
    const { Id, UnlockStage } = row('BossTrialConfig', 100 * int(Stage, 1, 1000) + int(Difficult, 1, 4));
    const isOpen = p.unlocked.includes(E_OpenId.BossTrial) && UnlockStage <= p.maxStage && Difficult <= cleared(p, Stage) + 1;
    if (!isOpen && !x.testMode) throw new Refusal('IS_UNLOCK');
    startFight(p, 'boss', Id);
    return { UseCoreList: p.team };
  },

  'boss.trial.battle.end'(p, { FightTime, Result, Codex }, x) {
    const won = int(Result, 1, 2) === 1;
    int(FightTime, 0, LARGEST);
    const pick = row('BossTrialConfig', fightId(p, 'boss'));
    return endFight(p, 'boss', pick.Id, (seconds) => {
      const shortest = shortestFight(p, pick);
      if (won && !x.testMode && MILLIS * seconds * FASTEST_SPEED < shortest) throw new Refusal('战斗结果异常');
      count(p, Task.BossTrialBattle);
      if (Codex.includes(bossOfWeek())) meet(p, [bossOfWeek()]);
      const isFirst = pick.Difficulty > cleared(p, pick.Level);
      // A repeated victory pays like a sweep, and uses one up.
      const repeats = won && !isFirst && sweepsLeft(p) > 0;
      if (repeats) count(p, 'boss:sweep', 1, 'day');
      const reward = isFirst && won ? pick.Reward1 : repeats ? pick.Reward2 : [];
      if (won) {
        if (isFirst) p.trial.cleared[pick.Level] = pick.Difficulty;
        remember(p, scoreOf(pick, Math.min(longest, Math.max(FightTime, shortest))));
      }
      grant(p, reward, Reason.BossTrialReward);
      return { rewards: itemList(reward), SweepCount: sweepsLeft(p) };
    });
  },

  'boss.trial.battle.sweep'(p, { SweepCount }) {
    const best = highest(p);
    if (!best) throw new Refusal('DATA_NOT_FOUND');
    const n = int(SweepCount, 1, SWEEPS);
    limit(p, 'boss:sweep', 'day', SWEEPS, n, 'TIMES_NOT_ENOUGH');
    count(p, Task.BossTrialBattle, n);
    const reward = times(best.Reward2, n);
    grant(p, reward, Reason.BossTrailSweepReward);
    return { rewards: itemList(reward), SweepCount: sweepsLeft(p) };
  },
} satisfies Rules;

const cleared = (p: Player, stage: number): number => p.trial.cleared[stage] ?? 0;
const sweepsLeft = (p: Player): number => SWEEPS - counter(p, 'boss:sweep', 'day');
const highest = (p: Player): Row<'BossTrialConfig'> | undefined =>
  rows('BossTrialConfig').findLast(({ Level, Difficulty }) => Difficulty === cleared(p, Level));

/** Look of this week's boss. The bosses take turns. */
function bossOfWeek(): number {
  const bosses = [...new Set(rows('BossTrialMonster').map(({ Avatar }) => Avatar))];
  return bosses[numberOf('week') % bosses.length] ?? 0;
}

/** Least milliseconds of battle time in which the player can win. */
function shortestFight(p: Player, { Difficulty, HPCF }: Row<'BossTrialConfig'>): number {
  const boss = rows('BossTrialMonster').find((monster) => monster.Avatar === bossOfWeek() && monster.Difficulty === Difficulty);
  const life = ((boss?.Hp ?? 0) * HPCF) / WHOLE;
  return wayToBoss + (MILLIS * FASTEST_SPEED * life) / mostDamage(1, p);
}

const scoreOf = ({ Level, Difficulty }: Row<'BossTrialConfig'>, time: number): number =>
  Level * 10_000_000 + Difficulty * 1_000_000 + longest - Math.floor(time);

function remember(p: Player, score: number): void {
  const week = numberOf('week');
  const { best } = p.trial;
  if (best.week === week && best.score >= score) return;
  p.trial.best = { week, score };
}
