import type { UI_ShopBoxGetItemDlg } from '../../auto/Shop/UI_ShopBoxGetItemDlg';
import { fm, UI } from '../../framework';
import { setPrice } from '../Common/price';

type Buttons = Pick<UI_ShopBoxGetItemDlg, 'ctrl_type' | 'btn_one' | 'btn_ten' | 'red_1' | 'red_10' | 'lbl_cnt'>;

/** Shows the price of opening the selected box, and how often it can still be opened today. */
export function showBox({ ctrl_type, btn_one, btn_ten, red_1, red_10, lbl_cnt }: Buttons): void {
  const box = fm.shopCtrl.treasureInfo[ctrl_type.selectedIndex];
  const key = box?.ReplaceItem[0];
  if (!box || !key) return;
  setPrice(btn_one, key);
  setPrice(btn_ten, key, 10);
  red_1.visible = fm.itemCtrl.checkComsume(box.ReplaceItem);
  red_10.visible = fm.itemCtrl.checkComsume(box.ReplaceItem, 10);
  UI.setVar1(lbl_cnt, box.LeftTimes);
  lbl_cnt.visible = true;
}
