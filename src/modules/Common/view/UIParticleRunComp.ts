import { UI_ParticleRunComp } from '../../../auto/Common/UI_ParticleRunComp';
import { tween } from '../../../engine';
import { bindUI } from '../../../framework';
import type { KitObject } from '../../../uikit';
import { E_ParticleKey } from '../../shared/E_Common';

/** Speed of the lights in units per second, and their distance from the edges. */
const SPEED = 400;
const INSET = 10;

/** Two lights that run round the border, half a lap apart. */
@bindUI()
export class UIParticleRunComp extends UI_ParticleRunComp {
  override onCreate(): void {
    const { width, height, particle, particle2 } = this;
    const [left, top, right, bottom] = [INSET, INSET, width - INSET, height - INSET];
    particle2.setPosition(right, bottom);
    this.#run(particle, [right, top], [right, bottom], [left, bottom], [left, top]);
    this.#run(particle2, [left, bottom], [left, top], [right, top], [right, bottom]);
  }

  #run(light: KitObject & { setUIData(data: unknown): void }, ...corners: [x: number, y: number][]): void {
    light.setUIData({ url: E_ParticleKey.default_3 });
    const lap = tween(light);
    corners.forEach(([x, y], i) => {
      // Both lights begin with a horizontal side.
      lap.to((i % 2 ? this.height : this.width) / SPEED, { x, y });
    });
    lap.forever().start();
  }
}
