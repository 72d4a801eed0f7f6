import { E_SystemRedType } from '../../../../content/enums';
import { UI_FriendFoodDlg } from '../../../auto/Friend/UI_FriendFoodDlg';
import type { FriendInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { enterRows } from '../../Common/enterRows';
import { E_SystemCtrl } from '../../System/E_System';
import { E_UserCtrl } from '../../shared/E_User';
import type { UIFriendFoodItem } from './UIFriendFoodItem';

declare module '../../../framework' {
  interface Screens {
    UI_FriendFoodDlg: UIFriendFoodDlg;
  }
}

/** Gifts of friends to claim. */
@bindUI()
export class UIFriendFoodDlg extends UI_FriendFoodDlg {
  override trayName = LayerType.dlg;
  list: FriendInfo[] = [];

  override onCreate(): void {
    const { userCtrl, SystemCtrl } = fm;
    const ask = (): void => userCtrl.friends.CS_Friend_GetGiftList();
    this.onEmitter(userCtrl, E_UserCtrl.FriendFoodList, this.refresh);
    const { FriendReceiveGift, DeleteFriend, BlackFriend } = E_UserCtrl;
    for (const event of [FriendReceiveGift, DeleteFriend, BlackFriend]) this.onEmitter(userCtrl, event, ask);
    this.onEmitter(SystemCtrl, E_SystemCtrl.RedPush, (types) => types.includes(E_SystemRedType.FriendGiveEnergy) && ask());
    this.list_friend.setVirtual();
    ask();
    this.PopUp();
  }

  refresh(): void {
    this.list = fm.userCtrl.friends.friendFoodList;
    this.ctrl_empty.selectedIndex = this.list.length ? 0 : 1;
    enterRows(this.list_friend, this.list.length);
  }

  render_list_friend(index: number, row: UIFriendFoodItem): void {
    row.setUIData({ info: this.list[index] });
  }

  tap_btn_get(): void {
    fm.userCtrl.friends.CS_Friend_ReceiveGift(this.list.map(({ FriendUserId }) => FriendUserId));
  }
}
