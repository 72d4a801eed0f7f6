import { Reason } from './codes';
import { spend } from './items';
import type { Player } from './Player';
import { Refusal } from './Refusal';
import type { Row } from './tables';

/** Value of `useReplace` for paying with the replacement item. */
const REPLACED = 1;

/** Pays for a star of a pet or weapon, with its own item or with the same amount of the replacement item. */
export function payStar(p: Player, { Consume, ReplaceItem }: Row<'Pet' | 'UmbrixCore'>, star: number, useReplace: number): void {
  const [item = 0, amount = 0] = Consume[star] ?? [];
  if (!item) throw new Refusal('CONF_NOT_FOUND');
  spend(p, [[useReplace === REPLACED ? ReplaceItem : item, amount]], Reason.PetStarUp);
}

/** For testers: the pets or weapons that are not in use have different stars, and the last one is not owned. */
export function varyStars(stars: Record<number, number>, used: number): void {
  const others = Object.keys(stars)
    .map(Number)
    .filter((id) => id !== used);
  others.forEach((id, i) => {
    stars[id] = 2 - i;
  });
  const last = others.at(-1);
  if (last) delete stars[last];
}
