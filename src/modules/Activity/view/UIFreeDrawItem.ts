import { UI_FreeDrawItem } from '../../../auto/Activity/UI_FreeDrawItem';
import type { FreeDraw } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { showReward } from '../showReward';

/** The draw tickets for winning a stage. */
@bindUI()
export class UIFreeDrawItem extends UI_FreeDrawItem {
  declare uiData: { index: number; info: FreeDraw; actId: string };

  override dataChanged(): void {
    const { FreeId, status, Reward } = this.uiData.info;
    UI.setVar1(this.lbl_stage, Cfg.get('ThousandDraws', FreeId)?.Stage ?? '');
    this.ctrl_state.selectedIndex = status;
    showReward(this.comp_item, Reward[0], status);
  }

  tap_btn_get(): void {
    fm.actCtrl.CS_Activity_FreeDrawGet(this.uiData.info.FreeId, this.uiData.actId);
  }
}
