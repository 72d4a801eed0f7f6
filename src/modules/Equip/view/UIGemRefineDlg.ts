import { UI_GemRefineDlg } from '../../../auto/Equip/UI_GemRefineDlg';
import type { SCLockRune, UserRune } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import type { Pair } from '../../Common/pairs';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_EquipCtrl } from '../E_Equip';
import type { UIGemRefineRollComp } from './UIGemRefineRollComp';

declare module '../../../framework' {
  interface Screens {
    UI_GemRefineDlg: UIGemRefineDlg;
  }
}

/** Rerolls the effect of a gem, as often as the player pays. */
@bindUI()
export class UIGemRefineDlg extends UI_GemRefineDlg {
  declare uiData: { gemInfo: UserRune };
  declare roll_comp: UIGemRefineRollComp;
  override trayName = LayerType.dlg;
  #price: Pair[] = [];

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.GemRefine, this.roll);
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.GemChange, this.catchUp);
  }

  override dataChanged(): void {
    const { ConfId, RuneEntryId } = this.uiData.gemInfo;
    this.#price = (Cfg.get('Rune', ConfId)?.Consume ?? []).map(([id = 0, count = 0]) => [id, count]);
    this.comp_item.setUIData({ itemId: ConfId });
    this.list_cost.setUIData({ items: this.#price });
    this.#showBefore();
    this.roll_comp.init(RuneEntryId);
  }

  /** Shows the effect that the next roll replaces. */
  #showBefore(): void {
    UI.setVar1(this.lbl_desc, Cfg.get('RuneEntry', this.uiData.gemInfo.RuneEntryId)?.Desc ?? '');
  }

  tap_btn_refine(): void {
    ItemUtil.checkItemsEnough(this.#price, () => fm.equipCtrl.CS_GemRefine(this.uiData.gemInfo.Ulid));
  }

  /** After a lost answer the new effect comes with all gems. */
  catchUp(): void {
    const { Ulid, RuneEntryId } = this.uiData.gemInfo;
    const RuneInfo = fm.equipCtrl.getGemInfo(Ulid);
    if (RuneInfo && RuneInfo.RuneEntryId !== RuneEntryId) this.roll({ RuneInfo, RuneEntryList: [] });
  }

  roll({ RuneInfo, RuneEntryList }: SCLockRune): void {
    if (!RuneInfo) return;
    this.#showBefore();
    this.uiData.gemInfo = RuneInfo;
    this.btn_block.visible = true;
    const endCb = (): void => {
      this.btn_block.visible = false;
      fm.equipCtrl.emit(E_EquipCtrl.GemChange);
    };
    this.roll_comp.setUIData({ targetEntryId: RuneInfo.RuneEntryId, fakeEntryIds: RuneEntryList, endCb });
    this.roll_comp.playRotateAnim();
  }
}
