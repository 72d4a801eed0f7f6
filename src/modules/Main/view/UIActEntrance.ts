import { UI_ActEntrance } from '../../../auto/Main/UI_ActEntrance';
import { bindUI } from '../../../framework';
import type { Entrance } from '../../Activity/ActUtil';
import { RedSign } from '../RedSign';

/** A button at the side of the home page that leads to an offer or an activity. */
@bindUI()
export class UIActEntrance extends UI_ActEntrance {
  declare uiData: { info: Entrance; Group: number };
  #sign!: RedSign;

  override onCreate(): void {
    this.#sign = new RedSign(this, this.red, this.ani_shake);
  }

  override dataChanged(): void {
    const { info } = this.uiData;
    this.btn_act.icon = info.Icon();
    this.#sign.key = info.redKey;
    this.particle.visible = info.particleKey !== undefined;
    if (info.particleKey) this.particle.setUIData({ url: info.particleKey });
  }

  tap_btn_act(): void {
    this.uiData.info.clickCallback();
  }
}
