import { E_MonsterType } from '../../content/enums';
import { E_GlobalConfigKey, E_ItemId } from '../../content/vocabulary';
import {
  clockTime,
  count,
  counter,
  dayOf,
  find,
  grant,
  type Kept,
  now,
  once,
  type Player,
  Reason,
  Red,
  Refusal,
  type Rules,
  row,
  rows,
  setting,
  settings,
  Task,
} from '../core';

export const fields = {
  /** Foods in the canteen: when each was cooked, and its stamina. `foodAt`: time of the last one. */
  foods: [] as { at: number; n: number }[],
  foodAt: now,
  /** Monsters met, for the codex. */
  met: [] as number[],
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

/** For testers: the canteen has the foods of a day. Of every four monsters one is not met, and one has an unclaimed reward. */
export function grown(p: Player): void {
  p.foodAt = now() - setting(E_GlobalConfigKey.CanteenFoodSaveTime);
  for (const [i, { Id, Type }] of rows('Pokedex').entries()) {
    if (i % 4 === 0 || Type === E_MonsterType.Trap) continue;
    p.met.push(Id);
    if (i % 2) once(p, `codex:${Id}`);
  }
}

export const routes = {
  'island.canteen': (p) => ({ ...foodWaiting(p), FoodList: fresh(p).map(({ at, n }) => ({ CreateTime: at, FoodValue: n })) }),

  'island.get.food'(p, { CreateTime }) {
    const all = CreateTime === 1;
    const eaten = fresh(p).filter((food) => all || food.at === CreateTime);
    if (!eaten.length) throw new Refusal('FOOD_EXPIRED');
    p.foods = p.foods.filter((food) => !eaten.includes(food));
    grant(
      p,
      eaten.map((food) => [E_ItemId.Energy, food.n]),
      Reason.GetCanteen,
    );
    count(p, Task.CanteenGet, eaten.length);
  },

  'island.codex': (p) => codex(p),

  'island.codex.reward'(p, { monsterId }) {
    if (!p.met.includes(monsterId)) throw new Refusal('IS_UNLOCK');
    once(p, `codex:${monsterId}`);
    const { Reward } = row('Pokedex', monsterId);
    grant(p, Reward.length ? [Reward] : [], Reason.GetCodexReward);
    count(p, Task.PokedexReward);
  },
} satisfies Rules;

export const reds = {
  [Red.CanteenFood]: (p: Player) => fresh(p).length > 0,
  // Traps are met like monsters, but have no page in the codex.
  [Red.Library]: (p: Player) => p.met.some((id) => !counter(p, `codex:${id}`) && row('Pokedex', id).Type !== E_MonsterType.Trap),
};

/** Adds monsters to the codex, by their looks. */
export function meet(p: Player, looks: Iterable<number>): void {
  for (const look of looks) if (find('Pokedex', look) && !p.met.includes(look)) p.met.push(look);
}

export const codex = (p: Player) => ({ UnlockMonster: p.met, RewardMonster: p.met.filter((id) => counter(p, `codex:${id}`)) });

/** Stamina waiting in the canteen, and the number of its foods. */
export const foodWaiting = (p: Player) => ({ CanteenFood: fresh(p).reduce((sum, food) => sum + food.n, 0), FoodCount: fresh(p).length });

/** Adds the foods whose hour has come since `foodAt`, unless the canteen was full. If the clock was set back, they come from now on. */
export function due(p: Player): void {
  if (p.foodAt > now()) p.foodAt = now();
  const from = Math.max(p.foodAt, now() - setting(E_GlobalConfigKey.CanteenFoodSaveTime));
  for (let day = 0; day < dayOf(from); day++) {
    for (const [i, hour] of settings(E_GlobalConfigKey.CanteenFoodGetTime).entries()) {
      const at = clockTime(hour, day, from);
      if (at <= from || at > now()) continue;
      const foods = fresh(p, at);
      p.foods =
        foods.length < setting(E_GlobalConfigKey.CanteenFoodMax)
          ? [...foods, { at, n: settings(E_GlobalConfigKey.CanteenFoodGetCnt)[i] ?? 0 }]
          : foods;
      p.foodAt = at;
    }
  }
}

/** Foods that are not expired at the time. */
const fresh = (p: Player, at = now()): Player['foods'] =>
  p.foods.filter((food) => food.at + setting(E_GlobalConfigKey.CanteenFoodSaveTime) > at);
