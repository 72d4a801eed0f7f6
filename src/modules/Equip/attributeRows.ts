import type { Attr } from '../../auto/messages';
import { UI } from '../../framework';
import type { KitText } from '../../uikit';
import { AttrUtil } from '../Hero/AttrUtil';

interface Labels {
  lbl_attr_1: KitText;
  lbl_attr_2: KitText;
  lbl_attr_3: KitText;
  lbl_attr_type_1: KitText;
  lbl_attr_type_2: KitText;
  lbl_attr_type_3: KitText;
}

/** Shows the present attributes of a piece beside the new ones. */
export function showAttributes(view: Labels, now: readonly Attr[], next: readonly Attr[]): void {
  const text = (attr: Attr | undefined): string => (attr ? AttrUtil.getLemmaDesc(attr.Type, attr.Value) : '无');
  for (const [i, label] of [view.lbl_attr_type_1, view.lbl_attr_type_2, view.lbl_attr_type_3].entries()) UI.setVar1(label, text(now[i]));
  for (const [i, label] of [view.lbl_attr_1, view.lbl_attr_2, view.lbl_attr_3].entries()) if (next[i]) UI.setVar1(label, text(next[i]));
}
