import { MOST_FRIENDS } from '../../../../content/limits';
import { UI_FriendDlg } from '../../../auto/Friend/UI_FriendDlg';
import type { FriendInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { enterRows } from '../../Common/enterRows';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { E_UserCtrl } from '../../shared/E_User';
import { LettingGo } from '../LettingGo';
import type { UIFriendAddItem } from './UIFriendAddItem';
import type { UIFriendBlackItem } from './UIFriendBlackItem';
import type { UIFriendDeleteItem } from './UIFriendDeleteItem';
import type { UIFriendListItem } from './UIFriendListItem';

declare module '../../../framework' {
  interface Screens {
    UI_FriendDlg: UIFriendDlg;
  }
}

/** Seconds between two looks for players who have accepted a request: no push tells. */
const LOOK = 10;

/** Friends and their gifts, recommended players, and blocked players. */
@bindUI()
export class UIFriendDlg extends UI_FriendDlg {
  override trayName = LayerType.dlg;
  recFriendList: readonly FriendInfo[] = [];
  #leaving!: LettingGo;
  #returning!: LettingGo;

  override onCreate(): void {
    const { userCtrl } = fm;
    const { friends } = userCtrl;
    this.#leaving = new LettingGo(this.ctrl_delete, this.list_delete, this.btn_delete);
    this.#returning = new LettingGo(this.ctrl_delete2, this.list_delete2, this.btn_delete2);
    for (const list of [this.list_friend, this.list_search, this.list_black]) list.setVirtual();

    const askFriends = (): void => friends.CS_Friend_FriendList();
    const { AgreeAddFriend, DeleteFriend, RefuseAddFriend, GiveFriend, BlackFriend, UnBlackFriend } = E_UserCtrl;
    for (const event of [AgreeAddFriend, DeleteFriend, RefuseAddFriend, GiveFriend]) this.onEmitter(userCtrl, event, askFriends);
    // Players can also be asked on their profile.
    this.onEmitter(userCtrl, AgreeAddFriend, () => this.list_search.refresh());
    this.onEmitter(userCtrl, E_UserCtrl.FriendList, this.refreshFriends);
    this.onEmitter(userCtrl, E_UserCtrl.BlackList, this.refreshBlack);
    this.onEmitter(userCtrl, E_UserCtrl.FriendRecommend, () => this.showStrangers(friends.friendRecommendList));
    this.onEmitter(userCtrl, E_UserCtrl.FriendSearch, this.showFound);
    this.onEmitter(userCtrl, BlackFriend, () => {
      friends.CS_Friend_BlockList();
      askFriends();
    });
    this.onEmitter(userCtrl, UnBlackFriend, () => friends.CS_Friend_BlockList());
    this.onRedVisible(E_FightRedKey.FriendAdd, this.red_add);
    this.onRedVisible(E_FightRedKey.FriendAdd, this.red_btn_add);
    this.onRedVisible(E_FightRedKey.FriendGift, this.red_btn_get);

    this.schedule(() => {
      // A new list would clear the choice of friends to remove.
      if (!this.ctrl_page.selectedIndex && !this.ctrl_delete.selectedIndex) friends.CS_Friend_FriendList(false);
    }, LOOK);
    askFriends();
    friends.CS_Friend_RecommendFriends();
    friends.CS_Friend_BlockList();
    this.PopUp();
  }

  // ---- friends ----

  /** Reloads the friends, because a request may have been accepted. */
  change_ctrl_page(): void {
    if (!this.ctrl_page.selectedIndex) fm.userCtrl.friends.CS_Friend_FriendList();
  }

  refreshFriends(): void {
    const { friendList, todayGiveLeftTime } = fm.userCtrl.friends;
    // A new friend moves the other rows.
    if (friendList.length !== this.list_friend.numItems) this.ignoreTaps([this.list_friend]);
    enterRows(this.list_friend, friendList.length);
    this.ctrl_empty1.selectedIndex = friendList.length ? 0 : 1;
    UI.setVars(this.lbl_friend_cnt, { v: friendList.length, v1: MOST_FRIENDS });
    UI.setVar1(this.lbl_cnt, todayGiveLeftTime);
    this.btn_one_key.grayed = !todayGiveLeftTime || friendList.every(({ SendGift }) => SendGift);
    this.#leaving.show(friendList);
  }

  render_list_friend(index: number, row: UIFriendListItem): void {
    row.setUIData({ info: fm.userCtrl.friends.friendList[index] });
  }

  tap_btn_one_key(): void {
    fm.userCtrl.friends.CS_Friend_OneKeyGive();
  }

  tap_btn_get(): void {
    show('UI_FriendFoodDlg');
  }

  tap_btn_to_delete(): void {
    if (this.#leaving.people.length) this.#leaving.open();
    else fm.uiCtrl.showMsgTxt('好友列表为空');
  }

  render_list_delete(index: number, row: UIFriendDeleteItem): void {
    this.#leaving.render(index, row);
  }

  tap_btn_to_list(): void {
    this.ctrl_delete.selectedIndex = 0;
  }

  tap_btn_delete(): void {
    fm.userCtrl.friends.CS_Friend_DeleteFriend(this.#leaving.ids);
  }

  // ---- recommended players ----

  showStrangers(people: readonly FriendInfo[]): void {
    this.recFriendList = people;
    enterRows(this.list_search, people.length, people);
  }

  showFound(): void {
    const { searchFriendList } = fm.userCtrl.friends;
    if (!searchFriendList.length) {
      fm.uiCtrl.showMsgTxt('找不到该玩家');
      return;
    }
    this.ctrl_search.selectedIndex = 1;
    this.showStrangers(searchFriendList);
  }

  render_list_search(index: number, row: UIFriendAddItem): void {
    row.setUIData({ info: this.recFriendList[index] });
  }

  tap_btn_search(): void {
    const { text } = this.input_search;
    if (text) fm.userCtrl.friends.CS_Friend_LookFriend(text);
    else fm.uiCtrl.showMsgTxt('请输入玩家编号');
  }

  tap_btn_d_search(): void {
    this.ctrl_search.selectedIndex = 0;
    this.input_search.text = '';
    this.showStrangers(fm.userCtrl.friends.friendRecommendList);
  }

  tap_btn_change(): void {
    fm.userCtrl.friends.CS_Friend_RefreshRecommendFriends();
  }

  tap_btn_req(): void {
    show('UI_FriendReqDlg');
  }

  // ---- blocked players ----

  refreshBlack(): void {
    const { blackList } = fm.userCtrl.friends;
    enterRows(this.list_black, blackList.length);
    // After an answer the next row takes the place of its own.
    this.ignoreTaps([this.list_black]);
    this.ctrl_empty2.selectedIndex = blackList.length ? 0 : 1;
    UI.setVars(this.lbl_black, { v: blackList.length, v1: MOST_FRIENDS });
    this.#returning.show(blackList);
  }

  render_list_black(index: number, row: UIFriendBlackItem): void {
    row.setUIData({ info: fm.userCtrl.friends.blackList[index] });
  }

  tap_btn_to_delete2(): void {
    if (this.#returning.people.length) this.#returning.open();
    else fm.uiCtrl.showMsgTxt('黑名单列表为空');
  }

  render_list_delete2(index: number, row: UIFriendDeleteItem): void {
    this.#returning.render(index, row);
  }

  tap_btn_to_black(): void {
    this.ctrl_delete2.selectedIndex = 0;
  }

  tap_btn_delete2(): void {
    fm.userCtrl.friends.CS_Friend_UnblockFriend(this.#returning.ids);
  }
}
