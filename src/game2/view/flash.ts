import type { CSpine } from '../../battle/role/CSpine';
import { isTweening, Material, tween } from '../../engine';

const SECONDS = 0.08;
/** Least seconds between two flashes, against flickering. */
const REST = 0.25;

/** Shows the skeleton in another colour for a moment, after a hit. */
export function flash(spine: CSpine, look: Material): void {
  if (isTweening(spine)) return;
  spine.setMaterial(look);
  tween(spine)
    .delay(SECONDS)
    .call(() => spine.setMaterial(null))
    .delay(REST)
    .start();
}

export const WHITE = new Material('white');
