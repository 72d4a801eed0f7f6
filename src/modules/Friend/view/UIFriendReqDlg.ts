import { E_SystemRedType } from '../../../../content/enums';
import { UI_FriendReqDlg } from '../../../auto/Friend/UI_FriendReqDlg';
import type { FriendInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { enterRows } from '../../Common/enterRows';
import { E_SystemCtrl } from '../../System/E_System';
import { E_UserCtrl } from '../../shared/E_User';
import type { UIFriendReqItem } from './UIFriendReqItem';

declare module '../../../framework' {
  interface Screens {
    UI_FriendReqDlg: UIFriendReqDlg;
  }
}

/** Friend requests that the player has received. */
@bindUI()
export class UIFriendReqDlg extends UI_FriendReqDlg {
  override trayName = LayerType.dlg;
  list: FriendInfo[] = [];

  override onCreate(): void {
    const { userCtrl, SystemCtrl } = fm;
    const ask = (): void => userCtrl.friends.CS_Friend_AddFriendList();
    const { AgreeAddFriend, RefuseAddFriend, BlackFriend } = E_UserCtrl;
    for (const event of [AgreeAddFriend, RefuseAddFriend, BlackFriend]) this.onEmitter(userCtrl, event, ask);
    this.onEmitter(userCtrl, E_UserCtrl.reqFriendList, this.refresh);
    this.onEmitter(SystemCtrl, E_SystemCtrl.RedPush, (types) => types.includes(E_SystemRedType.FriendAdd) && ask());
    this.list_friend.setVirtual();
    ask();
    this.PopUp();
  }

  refresh(): void {
    this.list = fm.userCtrl.friends.reqFriendList;
    this.ctrl_empty.selectedIndex = this.list.length ? 0 : 1;
    enterRows(this.list_friend, this.list.length);
    // After an answer the next row takes the place of its own.
    this.ignoreTaps([this.list_friend]);
  }

  render_list_friend(index: number, row: UIFriendReqItem): void {
    row.setUIData({ info: this.list[index] });
  }

  tap_btn_get(): void {
    fm.userCtrl.friends.CS_Friend_AgreeFriend(this.#everybody());
  }

  tap_btn_one_key(): void {
    fm.userCtrl.friends.CS_Friend_RefuseFriend(this.#everybody());
  }

  #everybody(): string[] {
    return this.list.map(({ FriendPlayerId }) => FriendPlayerId);
  }
}
