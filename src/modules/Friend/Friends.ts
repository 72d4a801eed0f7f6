import { E_SystemRedType } from '../../../content/enums';
import type { CSFriendList, FriendInfo } from '../../auto/messages';
import { DATE, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { E_UserCtrl } from '../shared/E_User';
import type { UserCtrl } from '../shared/UserCtrl';

/** Least milliseconds between two requests for new recommendations. */
const REFRESH_PAUSE = 2000;

/** Relation of another player to the player. Other numbers: none. */
export enum E_FriendStat {
  Friend = 1,
  /** The player has sent a request that is not answered yet. */
  Asked = 2,
}

/** Friends, requests, gifts and blocked players. Every answer is followed by an event of `UserCtrl`. */
export class Friends {
  friendList: FriendInfo[] = [];
  /** Gifts that the player can still send today. */
  todayGiveLeftTime = 0;
  /** Players who have sent a friend request. */
  reqFriendList: FriendInfo[] = [];
  blackList: FriendInfo[] = [];
  /** Friends whose gift can be claimed. */
  friendFoodList: FriendInfo[] = [];
  friendRecommendList: FriendInfo[] = [];
  searchFriendList: FriendInfo[] = [];
  /** Time of the last request for recommendations. 0 lets the next opening request new ones. */
  lastReqRecTime = 0;

  constructor(private readonly user: UserCtrl) {}

  /** `wait`: whether the loading mask covers the screen. */
  CS_Friend_FriendList(wait = true): void {
    Server.request(Msg_Protocol.Friend_FriendList, null, (answer) => this.SC_Friend_FriendList(answer), undefined, { wait });
  }

  SC_Friend_FriendList({ FriendList, LeftGiftTime }: CSFriendList): void {
    this.friendList = FriendList;
    this.todayGiveLeftTime = LeftGiftTime;
    this.user.emit(E_UserCtrl.FriendList);
  }

  CS_Friend_DeleteFriend(PlayerIdList: string[]): void {
    Server.request(Msg_Protocol.Friend_DeleteFriend, { PlayerIdList }, () => this.user.emit(E_UserCtrl.DeleteFriend));
  }

  // ---- requests ----

  CS_Friend_AddFriend(PlayerId: string, failed?: () => void): void {
    const done = (): void => {
      for (const info of [...this.friendRecommendList, ...this.searchFriendList])
        if (info.FriendPlayerId === PlayerId) info.FriendStat = E_FriendStat.Asked;
      fm.uiCtrl.showMsgTxt('已向玩家发出添加好友申请');
      // If the other player had asked before, they are friends now.
      this.user.emit(E_UserCtrl.AgreeAddFriend);
    };
    Server.request(Msg_Protocol.Friend_AddFriend, { PlayerId }, done, failed);
  }

  CS_Friend_AddFriendList(): void {
    Server.request(Msg_Protocol.Friend_AddFriendList, null, ({ FriendList }) => {
      this.reqFriendList = FriendList;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.FriendAdd);
      this.user.emit(E_UserCtrl.reqFriendList);
    });
  }

  CS_Friend_AgreeFriend(PlayerIdList: string[]): void {
    Server.request(Msg_Protocol.Friend_AgreeFriend, { PlayerIdList }, () => this.user.emit(E_UserCtrl.AgreeAddFriend));
  }

  CS_Friend_RefuseFriend(PlayerIdList: string[]): void {
    Server.request(Msg_Protocol.Friend_RefuseFriend, { PlayerIdList }, () => this.user.emit(E_UserCtrl.RefuseAddFriend));
  }

  // ---- gifts ----

  CS_Friend_GiveFriend(PlayerIdList: string[]): void {
    if (PlayerIdList.length) Server.request(Msg_Protocol.Friend_GiveFriend, { PlayerIdList }, () => this.user.emit(E_UserCtrl.GiveFriend));
  }

  /** Sends a gift to every friend who got none today, within today's limit. */
  CS_Friend_OneKeyGive(): void {
    const without = this.friendList.filter(({ SendGift }) => !SendGift).map(({ FriendPlayerId }) => FriendPlayerId);
    this.CS_Friend_GiveFriend(without.slice(0, this.todayGiveLeftTime));
  }

  CS_Friend_GetGiftList(): void {
    Server.request(Msg_Protocol.Friend_GetGiftList, null, ({ FriendList }) => {
      this.friendFoodList = FriendList;
      if (!FriendList.length) fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.FriendGiveEnergy);
      this.user.emit(E_UserCtrl.FriendFoodList);
    });
  }

  /** Claims the gifts of these friends. */
  CS_Friend_ReceiveGift(UserIdList: number[]): void {
    Server.request(Msg_Protocol.Friend_ReceiveGift, { UserIdList }, () => this.user.emit(E_UserCtrl.FriendReceiveGift));
  }

  // ---- other players ----

  /** Shows the recommendations of this login. Without any, also after a failed request, requests them. */
  CS_Friend_RecommendFriends(): void {
    if (this.lastReqRecTime && this.friendRecommendList.length) {
      this.user.emit(E_UserCtrl.FriendRecommend);
      return;
    }
    this.lastReqRecTime = DATE.now;
    Server.request(Msg_Protocol.Friend_RecommendFriends, null, (answer) => this.SC_Friend_RecommendFriends(answer));
  }

  CS_Friend_RefreshRecommendFriends(): void {
    if (DATE.now - this.lastReqRecTime < REFRESH_PAUSE) {
      fm.uiCtrl.showMsgTxt('请求过于频繁');
      return;
    }
    this.lastReqRecTime = DATE.now;
    Server.request(Msg_Protocol.Friend_RefreshRecommendFriends, null, (answer) => this.SC_Friend_RecommendFriends(answer));
  }

  SC_Friend_RecommendFriends({ FriendList }: CSFriendList): void {
    this.friendRecommendList = FriendList;
    this.user.emit(E_UserCtrl.FriendRecommend);
  }

  /** Looks for a player by id. */
  CS_Friend_LookFriend(PlayerId: string): void {
    Server.request(Msg_Protocol.Friend_LookFriend, { PlayerId }, ({ FriendList }) => {
      this.searchFriendList = FriendList;
      this.user.emit(E_UserCtrl.FriendSearch);
    });
  }

  CS_Friend_BlockList(): void {
    Server.request(Msg_Protocol.Friend_BlockList, null, ({ FriendList }) => {
      this.blackList = FriendList;
      this.user.emit(E_UserCtrl.BlackList);
    });
  }

  CS_Friend_BlockFriend(PlayerId: string): void {
    Server.request(Msg_Protocol.Friend_BlockFriend, { PlayerId }, () => this.user.emit(E_UserCtrl.BlackFriend));
  }

  CS_Friend_UnblockFriend(PlayerIdList: string[]): void {
    Server.request(Msg_Protocol.Friend_UnblockFriend, { PlayerIdList }, () => this.user.emit(E_UserCtrl.UnBlackFriend));
  }
}
