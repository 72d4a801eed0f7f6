import { UI_CampApplyItem } from '../../../auto/Camp/UI_CampApplyItem';
import type { GuildApplication } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_Application } from '../CampCtrl';
import { decide } from '../rights';

/** An application to join the guild. */
@bindUI()
export class UICampApplyItem extends UI_CampApplyItem {
  declare uiData: { info: GuildApplication };

  override dataChanged(): void {
    const { UserName, AvatarId, Power } = this.uiData.info;
    this.lbl_name.text = UserName;
    UI.setVar1(this.lbl_power, Power);
    this.img_head.url = RemoteUtil.getHeadIcon(AvatarId);
  }

  tap_img_head(): void {
    fm.userCtrl.lookOtherByPlayerId(this.uiData.info.PlayerId);
  }

  tap_btn_accept(): void {
    decide(this.uiData.info.UserId, E_Application.Accept);
  }

  tap_btn_reject(): void {
    decide(this.uiData.info.UserId, E_Application.Reject);
  }
}
