import { UI_GetWayItem } from '../../../auto/Common/UI_GetWayItem';
import { bindUI, Cfg, fm, UI, type View } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A screen where the player can get an item, with a button that opens it. */
@bindUI()
export class UIGetWayItem extends UI_GetWayItem {
  /** `ctx` is the surrounding dialog, which closes when the player follows the way. */
  declare uiData: { jumpId: number; ctx: View };

  override dataChanged(): void {
    const row = Cfg.get('Jump', this.uiData.jumpId);
    UI.setVar1(this.lbl_name, row?.Name ?? '');
    this.img_icon.url = row ? RemoteUtil.getImg(row.Icon) : '';
  }

  tap_btn_jump(): void {
    const { jumpId, ctx } = this.uiData;
    const leave = (): void => ctx.close();
    // False for a locked screen, and the dialog stays, so that the player can choose another way. Also false for the patrol, which
    // calls `leave` when it is open.
    if (!fm.uiCtrl.jumpTo(jumpId, leave)) return;
    leave();
    // Closes the earlier screens, which would cover the new one.
    fm.uiCtrl.closeJumpOpenView();
  }
}
