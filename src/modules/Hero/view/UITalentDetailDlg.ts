import { UI_TalentDetailDlg } from '../../../auto/Hero/UI_TalentDetailDlg';
import type { ItemBase } from '../../../auto/messages';
import { clamp, type Point } from '../../../engine';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_UICtrl } from '../../shared/UICtrl';
import type { Talent } from '../talentIcon';
import type { UITalentDetailCostItem } from './UITalentDetailCostItem';

declare module '../../../framework' {
  interface Screens {
    UI_TalentDetailDlg: UITalentDetailDlg;
  }
}

/** Half the width of the frame, and the distance from its group's left edge to its middle. */
const HALF = 183;
const GROUP = 160;

/** Describes a talent. If it is the next one, the player can buy it here. */
@bindUI()
export class UITalentDetailDlg extends UI_TalentDetailDlg {
  /** `advanced`: a big talent. `global`: screen position of the tapped icon's middle. */
  declare uiData: { cfg: Talent; big?: number; global: Point; advanced?: boolean };
  override trayName = LayerType.dlg;
  override isBubble = true;
  Consume: ItemBase[] = [];
  #heightOffset = 0;

  override onCreate(): void {
    this.onEmitter(fm.uiCtrl, E_UICtrl.CloseTalentView2, this.close);
    this.#heightOffset = this.frame_height.height - this.list_cost.height;
    this.list_cost.fitContent = true;
    fm.uiCtrl.addJumpOpenView(this);
  }

  override onDispose(): void {
    fm.uiCtrl.removeJumpOpenView(this);
  }

  override dataChanged(): void {
    const { cfg, big = cfg.Big, advanced } = this.uiData;
    const { talentLv, talentLv2, Consume, Consume2 } = fm.heroCtrl;
    UI.setVar1(this.lbl_desc, cfg.Desc);
    UI.setVar1(this.lbl_name, cfg.Name);
    this.talent_icon.setUIData({ id: cfg.Id, big, unlock: 1, red: false });
    this.Consume = advanced ? Consume2 : Consume;
    const isNext = (advanced ? talentLv2 : talentLv) + 1 === cfg.Level;
    this.ctrl_unlock.selectedIndex = isNext ? 0 : 1;
    this.list_cost.numItems = isNext ? this.Consume.length : 0;
    this.frame_height.height = isNext ? this.list_cost.height + this.#heightOffset : 0;
    this.#place();
  }

  /** Places the frame above the tapped icon, or below it if there is no room. A copy of the icon covers the tapped one. */
  #place(): void {
    const { global } = this.uiData;
    const { x, y } = this.globalToLocal(global.x, global.y);
    const above = y - (this.dlg_height.height + this.talent_icon.height / 2);
    this.group_frame.y = above < 100 ? y + 70 : above;
    this.group_frame.x = clamp(x, HALF, this.width - HALF) - GROUP;
    this.talent_icon.setPosition(x - this.talent_icon.width / 2, y - this.talent_icon.height / 2);
  }

  render_list_cost(index: number, row: UITalentDetailCostItem): void {
    const cost = this.Consume[index];
    if (cost) row.setUIData({ itemId: cost.ItemId, cnt: cost.ItemCount });
  }

  tap_btn_unlock(): void {
    ItemUtil.checkItemListEnough(this.Consume, () => {
      if (this.uiData.advanced) fm.heroCtrl.CS_TalentUpgrade2();
      else fm.heroCtrl.CS_TalentUpgrade();
      this.close();
    });
  }
}
