import { E_JumpType } from '../../../content/enums';
import { UI_PowerGetWayDlg } from '../../auto/GameDlgs/UI_PowerGetWayDlg';
import { bindUI, LayerType } from '../../framework';
import type { UIPowerGetWayItem } from './UIPowerGetWayItem';

declare module '../../framework' {
  interface Screens {
    UI_PowerGetWayDlg: UIPowerGetWayDlg;
  }
}

const ways = [
  { jumpId: E_JumpType.HeroList, txt: '英雄升级', icon: 'icon_lead_heroUp' },
  { jumpId: E_JumpType.Smith, txt: '装备锻造', icon: 'icon_lead_forge' },
  { jumpId: E_JumpType.MainPet, txt: '技能升级', icon: 'icon_lead_skillUp' },
];

/** Ways to become stronger, locked ones included: a tap on them says so. The dialog opens mostly after a lost battle. */
@bindUI()
export class UIPowerGetWayDlg extends UI_PowerGetWayDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.list_way.numItems = ways.length;
  }

  render_list_way(index: number, row: UIPowerGetWayItem): void {
    const way = ways[index];
    if (way) row.setUIData({ ...way, ctx: this });
  }
}
