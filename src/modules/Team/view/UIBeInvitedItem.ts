import type { FriendInfo } from '../../../auto/messages';
import { UI_BeInvitedItem } from '../../../auto/Team/UI_BeInvitedItem';
import { bindUI, fm } from '../../../framework';
import { showPerson } from '../../Friend/showPerson';

/** An invitation from another player. */
@bindUI()
export class UIBeInvitedItem extends UI_BeInvitedItem {
  declare uiData: { info: FriendInfo };

  override dataChanged(): void {
    showPerson(this);
  }

  tap_btn_agree(): void {
    fm.TeamCtrl.CS_TeamBattle_Agree(this.uiData.info.FriendPlayerId);
  }

  tap_btn_refuse(): void {
    fm.TeamCtrl.CS_TeamBattle_Refuse([this.uiData.info.FriendPlayerId]);
  }
}
