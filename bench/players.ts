import { GameConfig } from '../src/battle/data/GameConfig';
import { headlessBattle } from '../src/battle/headless.fixture';
import { grow, TestPlayer } from '../src/battle/player.fixture';
import type { Measure } from './measure';

/** Battles per stage. More battles give a steadier result. */
const BATTLES = Number(process.env.BATTLES) || 6;
/** Time limit of a battle in seconds. */
const LONGEST = 600;

/** What a stage was designed for: wins in percent, then seconds, learnt cards and wounds of a battle. */
type Plan = readonly [stage: number, wins: number, seconds: number, cards: number, wounds: number];

const usual: readonly Plan[] = [
  [1, 98, 91, 10, 7],
  [2, 98, 120, 14, 8],
  [3, 98, 138, 15, 9],
  [4, 85, 156, 16, 10],
  [6, 85, 143, 15, 7],
  [12, 85, 168, 17, 8],
  [18, 80, 149, 17, 10],
  [24, 79, 172, 17, 13],
  [30, 77, 162, 18, 10],
  [36, 76, 161, 21, 14],
  [48, 73, 178, 19, 11],
  [60, 70, 154, 20, 15],
];
const weaker: readonly Plan[] = [
  [12, 50, 168, 17, 12],
  [18, 35, 149, 17, 15],
  [24, 35, 172, 17, 18],
  [36, 33, 161, 21, 18],
  [48, 33, 178, 19, 16],
];
const newcomers: readonly Plan[] = [
  [2, 60, 133, 13, 12],
  [3, 60, 165, 15, 12],
  [4, 0, 200, 15, 20],
];

/** Plays the stages with `share` of the usual growth and prints each beside its plan. Returns the largest lack of wins in percent. */
async function playAll(plans: readonly Plan[], share: number): Promise<number> {
  let worst = 0;
  for (const [stage, planned, ...rest] of plans) {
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
    const [seconds, cards, wounds] = rest;
    console.log(
      `stage ${String(stage).padEnd(3)} won ${won.toFixed(0).padStart(3)} % (${planned})`.padEnd(28),
      `${mean(sums.seconds)} s (${seconds})   ${mean(sums.cards)} cards (${cards})   ${mean(sums.wounds)} wounds (${wounds})   level ${mean(sums.level)}`,
    );
    worst = Math.max(worst, planned - won);
  }
  return worst;
}

export const players: Measure = {
  name: 'stages won too seldom by players of usual growth',
  unit: '%',
  budget: 25,
  run: () => playAll(usual, 1),
};

export const weakerPlayers: Measure = {
  name: 'stages won too seldom by players a fifth weaker',
  unit: '%',
  budget: 35,
  // With what is usual a tenth nearer to the start: a fifth less combat power.
  run: () => playAll(weaker, 0.9),
};

export const newPlayers: Measure = {
  name: 'stages won too seldom by players without growth',
  unit: '%',
  budget: 35,
  run: () => playAll(newcomers, 0),
};
