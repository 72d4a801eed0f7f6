import type { Player } from '../server/core';
import { GameConfig } from '../src/battle/data/GameConfig';
import { playBattles } from '../src/battle/playBattles.fixture';
import { grow } from '../src/battle/player.fixture';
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
    [1, 98, 87, 10, 6],
    [2, 98, 120, 14, 14],
    [3, 98, 134, 16, 8],
  ],
  [
    [4, 85, 166, 16, 12],
    [6, 85, 157, 16, 12],
    [9, 85, 168, 16, 12],
    [12, 85, 162, 17, 10],
  ],
  [
    [18, 80, 150, 18, 15],
    [21, 79, 160, 20, 10],
    [24, 79, 173, 18, 13],
    [30, 77, 162, 19, 16],
  ],
  [
    [36, 76, 160, 22, 16],
    [45, 74, 164, 18, 16],
    [48, 73, 157, 19, 10],
    [60, 70, 159, 21, 17],
  ],
];
const weaker: readonly Part[] = [
  [
    [12, 50, 171, 17, 12],
    [18, 35, 167, 17, 19],
    [24, 35, 175, 18, 21],
    [36, 33, 164, 20, 22],
    [48, 33, 162, 18, 14],
  ],
];
const newcomers: readonly Part[] = [
  [
    [2, 90, 132, 13, 21],
    [3, 90, 157, 15, 12],
  ],
  [
    [4, 20, 169, 14, 17],
    [5, 10, 152, 13, 18],
    [6, 0, 107, 9, 15],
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
  const sums = { seconds: 0, cards: 0, wounds: 0, level: 0 };
  const belongings = share ? (me: Player) => grow(me, Math.round(share * stage)) : undefined;
  const won = await playBattles(BATTLES, { stage, grow: belongings }, LONGEST, ({ game, manager }, player) => {
    sums.seconds += game.GameTime;
    for (const count of manager.skills.cards.MyStrengthen.values()) sums.cards += count;
    sums.wounds += player.wounds;
    sums.level += GameConfig.instance.HeroLevel;
  });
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
