import { MILLIS, WHOLE } from '../../../../content/units';
import type { Skill } from '../Skill';

/** Changes the size of skills with `ContinueChange` over time. */
export function grow({ node, Config }: Skill, dt: number): void {
  const change = Config.ContinueChange;
  if (!change) return;
  if (change.initScale < 0) {
    change.initScale = node.scaleX;
    change.changeScale *= node.scaleX;
  }
  const end = change.changeScale / WHOLE;
  const step = (Math.abs(end - change.initScale) / (change.changeTime / MILLIS)) * dt;
  const { scaleX } = node;
  node.setScale(scaleX < end ? Math.min(end, scaleX + step) : Math.max(end, scaleX - step));
}
