import { UI_GetWayItem } from '../../../auto/Common/UI_GetWayItem';
import { bindUI, Cfg, fm, UI, type View } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A screen in which an item can be had, with the way there. */
@bindUI()
export class UIGetWayItem extends UI_GetWayItem {
  /** `ctx` is the dialog around it, which closes when the player goes. */
  declare uiData: { jumpId: number; ctx: View };

  override dataChanged(): void {
    const row = Cfg.get('Jump', this.uiData.jumpId);
    UI.setVar1(this.lbl_name, row?.Name ?? '');
    this.img_icon.url = row ? RemoteUtil.getImg(row.Icon) : '';
  }

  tap_btn_jump(): void {
    const { jumpId, ctx } = this.uiData;
    const gone = fm.uiCtrl.jumpTo(jumpId);
    ctx.close();
    // The screens that the player comes from must not lie over the new one.
    if (gone) fm.uiCtrl.closeJumpOpenView();
  }
}
