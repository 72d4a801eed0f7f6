import type { KitText } from '../../uikit';

/** Fills the variables of a text: "{v}". */
export const UI = {
  /** Sets one variable, 'v' unless named. */
  setVar1(text: KitText | null | undefined, value: string | number, name = 'v'): void {
    if (text) text.setVar(name, value);
    else console.error('组件不存在');
  },

  setVar(text: KitText, name: string, value: string | number): void {
    text.setVar(name, value);
  },

  /** Replaces all variables of the text. */
  setVars(text: KitText, values: Readonly<Record<string, string | number>>): void {
    text.setVars(values);
  },
};
