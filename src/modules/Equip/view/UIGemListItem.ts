import { UI_GemListItem } from '../../../auto/Equip/UI_GemListItem';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import type { ClickEvent } from '../../../uikit';
import { E_CompClickType } from '../../shared/E_Common';
import { fitOf } from '../gemFit';
import type { GemStack } from '../gemStacks';
import type { GemListData } from './UIGemList';

/** Whether the gem would improve its slot. */
enum Wear {
  /** The slot has no gem of this group. */
  NewSkill,
  /** The slot's gem of this group is at least as good. */
  AsGood,
  /** The slot's gem of this group is weaker. */
  Better,
}

/** A stack of gems. */
@bindUI()
export class UIGemListItem extends UI_GemListItem {
  declare uiData: { gemInfo: GemStack; isSelected: boolean; index: number } & Pick<GemListData, 'clickType' | 'customCallBack'>;

  override dataChanged(): void {
    const { gemInfo, isSelected } = this.uiData;
    if (gemInfo?.ConfId) this.#show(gemInfo);
    this.ctrl_empty.selectedIndex = gemInfo ? 0 : 1;
    this.ctrl_select.selectedIndex = isSelected ? 1 : 0;
  }

  #show({ ConfId, RuneEntryId, IsLock, Ulids }: GemStack): void {
    const { newGems, usingGemMap } = fm.equipCtrl;
    const row = Cfg.get('Rune', ConfId);
    const { rival, isBetter, free } = fitOf({ ConfId, RuneEntryId });
    this.comp_item.setUIData({ itemId: ConfId, noInfo: true });
    this.ctrl_type.selectedIndex = row?.EquipPart ?? 0;
    this.ctrl_new.selectedIndex = Ulids.some((ulid) => newGems.includes(ulid)) ? 1 : 0;
    this.ctrl_wear.selectedIndex = rival === undefined ? Wear.NewSkill : isBetter ? Wear.Better : Wear.AsGood;
    this.ctrl_lock.selectedIndex = IsLock;
    this.red.visible = free !== undefined;
    this.ctrl_use.selectedIndex = Ulids.some((ulid) => usingGemMap.has(ulid)) ? 1 : 0;
    UI.setVar1(this.lbl_num, Ulids.length);
  }

  tap_btn_img(event: ClickEvent): void {
    const { clickType, customCallBack, index } = this.uiData;
    if (clickType !== E_CompClickType.CustomFunc) return;
    event.stopPropagation();
    customCallBack?.(index);
  }
}
