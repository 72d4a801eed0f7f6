import { E_ItemId } from '../content/vocabulary';
import type { Player } from '../server/core';
import { playBattles } from '../src/battle/playBattles.fixture';
import { grow } from '../src/battle/player.fixture';
import { fm } from '../src/framework';
import { T_GameMode } from '../src/modules/shared/E_Game';
import type { Measure } from './measure';

/** Battles per row. */
const BATTLES = Number(process.env.BATTLES) || 8;
const LONGEST = 300;

/** `stage`: the main stage that the player has reached. `step`: floor of a challenge, or level of the trial. */
type Plan = readonly [kind: 'Talent' | 'Pet' | 'Boss' | 'Pvp', step: number, stage: number, wins: number, seconds: number];

const plans: readonly Plan[] = [
  ['Talent', 1, 23, 90, 80],
  ['Talent', 13, 43, 80, 75],
  ['Talent', 27, 60, 80, 80],
  ['Pet', 1, 27, 95, 65],
  ['Pet', 17, 43, 80, 135],
  ['Pet', 24, 60, 80, 130],
  ['Boss', 1, 15, 60, 40],
  ['Boss', 6, 40, 60, 45],
  ['Boss', 9, 55, 60, 45],
  ['Pvp', 1, 32, 80, 50],
  ['Pvp', 1, 60, 80, 50],
];
/** The trial is measured on this difficulty, against the boss of the first region. */
const DIFFICULTY = 3;
const BOSS = 300;

/** Returns the wins in percent. */
async function playPlan([kind, step, stage, planned, seconds]: Plan): Promise<number> {
  let time = 0;
  const options = {
    stage,
    mode: T_GameMode[kind],
    grow(me: Player) {
      grow(me, stage);
      me.items[E_ItemId.PvpTicket] = 1;
      me.best.talent = me.best.pet = step - 1;
      Object.assign(fm.bossCtrl, { bossId: BOSS, curStage: step, curDifficult: DIFFICULTY });
    },
  };
  const won = await playBattles(BATTLES, options, LONGEST, ({ game }) => {
    time += game.GameTime;
  });
  console.log(
    `${kind.padEnd(6)} ${step} at stage ${stage}   won ${won.toFixed(0)} % (${planned})   ${(time / BATTLES).toFixed(0)} s (${seconds})`,
  );
  return won;
}

export const challenges: Measure = {
  name: 'wins of trials, challenges and duels beside their plan',
  unit: '%',
  budget: 20,
  async run() {
    let difference = 0;
    for (const plan of plans) difference += Math.abs((await playPlan(plan)) - plan[3]);
    return difference / plans.length;
  },
};
