import { GameConfig } from '../src/battle/data/GameConfig';
import { headlessBattle } from '../src/battle/headless.fixture';
import { grow, TestPlayer } from '../src/battle/player.fixture';
import type { Measure } from './measure';

/** Battles of each stage: more tell more. */
const BATTLES = Number(process.env.BATTLES) || 6;
/** Nobody fights longer. */
const LONGEST = 600;

/** Wins in percent, seconds, learnt cards and wounds that a stage was made for. */
type Plan = readonly [stage: number, wins: number, seconds: number, cards: number, wounds: number];

const usual: readonly Plan[] = [
  [1, 100, 111, 12, 3],
  [2, 99, 125, 12, 4],
  [3, 98, 130, 14, 4],
  [4, 95, 156, 14, 6],
  [6, 98, 159, 14, 7],
  [12, 97, 165, 17, 9],
  [18, 94, 161, 15, 10],
  [24, 86, 171, 16, 13],
  [30, 83, 172, 16, 13],
  [36, 80, 173, 16, 13],
  [48, 78, 176, 15, 12],
  [60, 77, 176, 15, 16],
];
const weaker: readonly Plan[] = [
  [4, 94, 156, 14, 6],
  [6, 91, 159, 14, 7],
  [8, 77, 161, 16, 8],
  [12, 65, 165, 17, 9],
  [18, 46, 161, 15, 10],
  [24, 37, 171, 16, 13],
  [36, 7, 173, 16, 13],
];
const newcomers: readonly Plan[] = [
  [2, 96, 125, 12, 4],
  [3, 86, 130, 14, 4],
  [4, 13, 156, 14, 6],
];

/** Plays the stages with such a share of the usual growth, prints how it went beside the plan, and tells by how many percent the worst is won too seldom. */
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
  run: () => playAll(weaker, 0.8),
};

export const newPlayers: Measure = {
  name: 'stages won too seldom by players without growth',
  unit: '%',
  budget: 35,
  run: () => playAll(newcomers, 0),
};
