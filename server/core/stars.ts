import { Reason } from './codes';
import { spend } from './items';
import type { Player } from './Player';
import { Refusal } from './Refusal';
import type { Row } from './tables';

/** `UseReplace` of a star that another item pays for. */
const REPLACED = 1;

/** Companions and weapons pay for a star with their own item, or with as many of the one that replaces it. */
export function payStar(p: Player, { Consume, ReplaceItem }: Row<'Pet' | 'UmbrixCore'>, star: number, useReplace: number): void {
  const [item = 0, amount = 0] = Consume[star] ?? [];
  if (!item) throw new Refusal('CONF_NOT_FOUND');
  spend(p, [[useReplace === REPLACED ? ReplaceItem : item, amount]], Reason.PetStarUp);
}

/** Testers have companions and weapons at different stars, and one still to activate; never the one in use. */
export function varyStars(stars: Record<number, number>, used: number): void {
  const ids = Object.keys(stars).map(Number);
  ids.forEach((id, i) => {
    stars[id] = 3 - i;
  });
  const last = ids.at(-1);
  if (last && last !== used) delete stars[last];
}
