import { UI_BtnOther } from '../../../auto/Main/UI_BtnOther';
import { bindUI } from '../../../framework';
import { RedSign } from '../RedSign';

/** A button of the home page with a red dot of its own. */
@bindUI()
export class UIBtnOther extends UI_BtnOther {
  declare uiData: { redKey: string };
  #sign!: RedSign;

  override onCreate(): void {
    this.#sign = new RedSign(this, this.red, this.ani_red);
  }

  override dataChanged(): void {
    this.#sign.key = this.uiData.redKey;
  }
}
