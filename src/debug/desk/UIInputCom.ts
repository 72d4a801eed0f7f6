import { UI_InputCom } from '../../auto/Test/UI_InputCom';
import { bindUI } from '../../framework';

/** A number with its name, and buttons that step it by `offset`. */
@bindUI()
export class UIInputCom extends UI_InputCom {
  declare uiData: { title: string; val: number; offset?: number };

  override dataChanged(): void {
    this.txt_title.text = this.uiData.title;
    this.input_value.text = String(this.uiData.val);
  }

  tap_btn_add(): void {
    this.#step(1);
  }

  tap_btn_reduce(): void {
    this.#step(-1);
  }

  getTxt(): string {
    return this.input_value.text;
  }

  /** Steps from the number that is in the field now. */
  #step(times: number): void {
    this.input_value.text = String((Number(this.getTxt()) || 0) + times * (this.uiData.offset || 1));
  }
}
