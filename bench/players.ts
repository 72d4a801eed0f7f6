import { GameConfig } from '../src/battle/data/GameConfig';
import { headlessBattle } from '../src/battle/headless.fixture';
import { grow, TestPlayer } from '../src/battle/player.fixture';
import type { Measure } from './measure';

/** Battles per stage. */
const BATTLES = Number(process.env.BATTLES) || 10;
/** Time limit of a battle in seconds. */
const LONGEST = 600;

/** What a stage was designed for: wins in percent, then seconds, learnt cards and wounds of a battle. */
type Plan = readonly [stage: number, wins: number, seconds: number, cards: number, wounds: number];

/** Neighbouring stages are judged together, because luck decides too much in the few battles of a single one. */
type Part = readonly Plan[];

const usual: readonly Part[] = [
  [
    [1, 98, 81, 10, 6],
    [2, 98, 107, 14, 8],
    [3, 98, 138, 15, 10],
  ],
  [
    [4, 85, 161, 16, 17],
    [6, 85, 152, 16, 8],
    [9, 85, 162, 17, 13],
    [12, 85, 154, 17, 8],
  ],
  [
    [18, 80, 129, 16, 9],
    [21, 79, 147, 18, 7],
    [24, 79, 154, 18, 9],
    [30, 77, 158, 18, 13],
  ],
  [
    [36, 76, 157, 22, 17],
    [45, 74, 164, 18, 16],
    [48, 73, 160, 20, 10],
    [60, 70, 148, 20, 23],
  ],
];
const weaker: readonly Part[] = [
  [
    [12, 50, 166, 17, 8],
    [18, 35, 161, 18, 12],
    [24, 35, 155, 16, 12],
    [36, 33, 140, 20, 17],
    [48, 33, 189, 19, 16],
  ],
];
const newcomers: readonly Part[] = [
  [
    [2, 90, 113, 13, 14],
    [3, 90, 149, 15, 14],
  ],
  [
    [4, 20, 148, 14, 15],
    [5, 10, 120, 11, 14],
    [6, 0, 95, 8, 12],
  ],
];

/**
 * Plays the stages with `share` of the usual growth and prints each beside its plan. Returns the largest difference
 * between a part's wins and its plan in percent. Too many wins count as well as too few.
 */
async function playAll(parts: readonly Part[], share: number): Promise<number> {
  let worst = 0;
  for (const part of parts) {
    let difference = 0;
    for (const plan of part) difference += (await playStage(plan, share)) - plan[1];
    worst = Math.max(worst, Math.abs(difference / part.length));
  }
  return worst;
}

/** Returns the wins in percent. */
async function playStage([stage, planned, seconds, cards, wounds]: Plan, share: number): Promise<number> {
  let wins = 0;
  const sums = { seconds: 0, cards: 0, wounds: 0, level: 0 };
  for (let seed = 1; seed <= BATTLES; seed++) {
    const battle = await headlessBattle({ stage, seed, grow: share ? (me) => grow(me, Math.round(share * stage)) : undefined });
    const player = new TestPlayer(battle);
    if (await player.play(LONGEST)) wins += 1;
    sums.seconds += battle.game.GameTime;
    for (const count of battle.manager.skills.cards.MyStrengthen.values()) sums.cards += count;
    sums.wounds += player.wounds;
    sums.level += GameConfig.instance.HeroLevel;
  }
  const won = (100 * wins) / BATTLES;
  const mean = (sum: number): string => (sum / BATTLES).toFixed(0).padStart(3);
  console.log(
    `stage ${String(stage).padEnd(3)} won ${won.toFixed(0).padStart(3)} % (${planned})`.padEnd(28),
    `${mean(sums.seconds)} s (${seconds})   ${mean(sums.cards)} cards (${cards})   ${mean(sums.wounds)} wounds (${wounds})   level ${mean(sums.level)}`,
  );
  return won;
}

export const players: Measure = {
  name: 'wins of stages beside their plan, usual growth',
  unit: '%',
  budget: 20,
  run: () => playAll(usual, 1),
};

export const weakerPlayers: Measure = {
  name: 'wins of stages beside their plan, a fifth weaker',
  unit: '%',
  budget: 25,
  // The usual growth of an earlier stage: a fifth less combat power.
  run: () => playAll(weaker, 0.88),
};

export const newPlayers: Measure = {
  name: 'wins of stages beside their plan, without growth',
  unit: '%',
  budget: 25,
  run: () => playAll(newcomers, 0),
};
