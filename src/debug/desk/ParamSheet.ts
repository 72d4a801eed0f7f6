import { fm } from '../../framework';
import type { KitList } from '../../uikit';
import type { ParamValue, UIParamCom } from './UIParamCom';

/** Shows a record in a list, one row for each field. */
export class ParamSheet<R extends object> {
  #record: R | undefined;
  #keys: readonly (keyof R & string)[] = [];

  /** `names` are shown instead of the fields' own names. A value must be greater than its entry in `above`. */
  constructor(
    private readonly list: KitList,
    private readonly names: { readonly [K in keyof R]?: string } = {},
    private readonly above: { readonly [K in keyof R]?: number } = {},
  ) {
    list.itemRenderer = (index, row) => {
      const key = this.#keys[index];
      if (key && this.#record) (row as UIParamCom).setUIData({ key: this.names[key] ?? key, val: this.#record[key] as ParamValue });
    };
  }

  show(record: R | undefined, keys: readonly (keyof R & string)[]): void {
    this.#record = record;
    this.#keys = record ? keys : [];
    this.list.numItems = this.#keys.length;
  }

  /** Writes all fields into the record. If one is invalid, writes none and returns false. */
  save(): boolean {
    const values = this.#keys.map((key, i) => (this.list.children[i] as UIParamCom).read(this.above[key]));
    if (!this.#record || values.includes(undefined)) {
      fm.uiCtrl.showMsgTxt('请输入数字');
      return false;
    }
    Object.assign(this.#record, Object.fromEntries(this.#keys.map((key, i) => [key, values[i]])));
    return true;
  }
}
