import { fm } from '../../framework';
import type { KitList } from '../../uikit';
import type { ParamValue, UIParamCom } from './UIParamCom';

/** A record, field by field in a list. */
export class ParamSheet<R extends object> {
  #record: R | undefined;
  #keys: readonly (keyof R & string)[] = [];

  /** `names` are shown in place of the fields' own ones, `above` is what a value has to be greater than. */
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

  /** Writes the fields into the record, all or none: false when one of them makes no sense. */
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
