import type { E_JumpType } from '../../../content/enums';
import { UI_PowerGetWayItem } from '../../auto/GameDlgs/UI_PowerGetWayItem';
import { bindUI, fm, UI, type View } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';

@bindUI()
export class UIPowerGetWayItem extends UI_PowerGetWayItem {
  declare uiData: {
    jumpId: E_JumpType;
    txt: string;
    icon: string;
    /** The dialog, which closes when the player goes to another screen. */
    ctx: View;
  };

  override dataChanged(): void {
    UI.setVar1(this.lbl_way, this.uiData.txt);
    this.img_icon.url = RemoteUtil.getPackUrl('GameDlgs', this.uiData.icon);
  }

  tap_btn_jump(): void {
    if (fm.uiCtrl.jumpTo(this.uiData.jumpId)) this.uiData.ctx.close();
  }
}
