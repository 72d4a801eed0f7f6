import { UI_ParticleComp } from '../../../auto/Common/UI_ParticleComp';
import { ParticleSystem } from '../../../engine';
import { bindUI } from '../../../framework';
import type { E_ParticleKey } from '../../shared/E_Common';

/** Shows particles on a screen, by their key. */
@bindUI()
export class UIParticleComp extends UI_ParticleComp {
  declare uiData: { url: E_ParticleKey };
  readonly #particles = this.node.addComponent(new ParticleSystem());
  #url = '';

  override dataChanged(): void {
    const { url } = this.uiData;
    if (url === this.#url) return;
    this.#url = url;
    this.#particles.play(url);
  }
}
