import { E_JumpType } from '../../../content/enums';
import { UI_PowerGetWayDlg } from '../../auto/GameDlgs/UI_PowerGetWayDlg';
import { bindUI, Cfg, fm, LayerType } from '../../framework';
import type { UIPowerGetWayItem } from './UIPowerGetWayItem';

declare module '../../framework' {
  interface Screens {
    UI_PowerGetWayDlg: UIPowerGetWayDlg;
  }
}

const isOpen = ({ jumpId }: { jumpId: E_JumpType }): boolean => {
  const openId = Cfg.get('Jump', jumpId, true)?.OpenId;
  return !openId || fm.SystemCtrl.isFunctionUnlock(openId);
};
const smith = { jumpId: E_JumpType.Smith, txt: '装备锻造', icon: 'icon_lead_forge' };
/** Replaces the smith until he is unlocked: equipment is strengthened on the hero's page. */
const equipment = { jumpId: E_JumpType.Equip, txt: '装备强化', icon: 'icon_lead_forge' };

/** Unlocked ways to become stronger. The dialog opens mostly after a lost battle. */
@bindUI()
export class UIPowerGetWayDlg extends UI_PowerGetWayDlg {
  override trayName = LayerType.dlg;

  readonly #ways = [
    { jumpId: E_JumpType.HeroList, txt: '英雄升级', icon: 'icon_lead_heroUp' },
    isOpen(smith) ? smith : equipment,
    { jumpId: E_JumpType.MainPet, txt: '技能升级', icon: 'icon_lead_skillUp' },
  ].filter(isOpen);

  override onCreate(): void {
    this.PopUp();
    this.list_way.numItems = this.#ways.length;
  }

  render_list_way(index: number, row: UIPowerGetWayItem): void {
    const way = this.#ways[index];
    if (way) row.setUIData({ ...way, ctx: this });
  }
}
