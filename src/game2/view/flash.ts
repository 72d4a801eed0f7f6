import type { CSpine } from '../../battle/role/CSpine';
import { Material, stopTweens, tween } from '../../engine';

const SECONDS = 0.08;
const WHITE = new Material('white');

/** White for a moment: it was hit. */
export function flash(spine: CSpine): void {
  stopTweens(spine);
  spine.setMaterial(0, WHITE);
  tween(spine)
    .delay(SECONDS)
    .call(() => spine.setMaterial(0, null))
    .start();
}
