import type { CSpine } from '../../battle/role/CSpine';
import { isTweening, Material, tween } from '../../engine';

const SECONDS = 0.08;
/** Hit more often, it would flicker. */
const REST = 0.25;

/** Another colour for a moment: it was hit. */
export function flash(spine: CSpine, look: Material): void {
  if (isTweening(spine)) return;
  spine.setMaterial(0, look);
  tween(spine)
    .delay(SECONDS)
    .call(() => spine.setMaterial(0, null))
    .delay(REST)
    .start();
}

export const WHITE = new Material('white');
