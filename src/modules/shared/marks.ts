import { UI_ComRed } from '../../auto/Common/UI_ComRed';
import { UI_ParticleComp } from '../../auto/Common/UI_ParticleComp';
import type { Point } from '../../engine';
import type { View } from '../../framework';
import type { KitComponent } from '../../uikit';
import type { E_ParticleKey } from './E_Common';

const corner: Point = { x: 0, y: 0 };

/** Binds a red dot to a component of `parent`. Uses the component's own dot, or adds one at its upper right corner. */
export function addRed(redKey: string, parent: View, component: KitComponent, { x, y } = corner): void {
  let red = component.gC('red');
  if (!red) {
    red = component.addChild(UI_ComRed.createInstance());
    red.name = 'red';
    red.setPosition(component.width + x, y);
  }
  parent.onRedVisible(redKey, red);
}

/** Adds particles to a component, at the place that it has for them or in its middle. */
export function addParticle(component: KitComponent, url: E_ParticleKey, { x, y } = corner): void {
  let particle = component.gC<UI_ParticleComp>('particle');
  if (!particle) {
    particle = component.addChild(UI_ParticleComp.createInstance());
    particle.name = 'particle';
    particle.setPosition(component.width / 2 + x, component.height / 2 + y);
  }
  particle.setUIData({ url });
}
