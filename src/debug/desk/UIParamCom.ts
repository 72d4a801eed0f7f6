import { UI_ParamCom } from '../../auto/Test/UI_ParamCom';
import { bindUI } from '../../framework';

export type ParamValue = number | readonly number[];

/** Input field for a value with its name. Lists are written with commas. */
@bindUI()
export class UIParamCom extends UI_ParamCom {
  declare uiData: { key: string; val: ParamValue };

  override dataChanged(): void {
    const { key, val } = this.uiData;
    this.txt_name.text = key;
    this.input_val.text = typeof val === 'number' ? String(val) : val.join(',');
    this.ctrl_state.selectedIndex = 0;
  }

  getTxt(): string {
    return this.input_val.text;
  }

  /** The entered value. If it is no number or not greater than `above`, marks the field and returns undefined. */
  read(above = -Infinity): ParamValue | undefined {
    const isList = typeof this.uiData.val !== 'number';
    const parts = this.getTxt()
      .split(/[,，]/)
      .map((part) => part.trim());
    // A comma at the end is allowed.
    if (isList && parts.at(-1) === '') parts.pop();
    const numbers = parts.map((part) => (part ? Number(part) : Number.NaN));
    const isRight = numbers.every((value) => Number.isFinite(value) && value > above) && (isList || numbers.length === 1);
    this.ctrl_state.selectedIndex = isRight ? 0 : 1;
    if (!isRight) return undefined;
    return isList ? numbers : numbers[0];
  }
}
