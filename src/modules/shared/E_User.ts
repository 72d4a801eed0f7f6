import type { ItemBase, SCOtherPlayerInfo } from '../../auto/messages';
import type { Events } from '../../engine';

/** Events of `UserCtrl`. */
export enum E_UserCtrl {
  PowerAdd = '2',
  ExpChange = '3',
  LevelChange = '4',
  SelectServer = '5',
  /** All controllers have received the main-scene snapshot. */
  MainSceneInfo = '6',
  Rename = '7',
  PowerChange = '8',
  AtkOrHpChange = '9',
  AvatarChange = '10',
  FriendList = '11',
  reqFriendList = '12',
  AgreeAddFriend = '13',
  RefuseAddFriend = '14',
  DeleteFriend = '15',
  FriendFoodList = '16',
  FriendReceiveGift = '17',
  FriendRecommend = '18',
  BlackList = '19',
  FriendSearch = '20',
  GiveFriend = '21',
  BlackFriend = '22',
  OtherPlayerInfo = '23',
  UnBlackFriend = '24',
}

/** Payloads of the events. */
export type UserEvents = Events<
  E_UserCtrl,
  {
    [E_UserCtrl.LevelChange]: [reward: ItemBase[]];
    [E_UserCtrl.OtherPlayerInfo]: [info: SCOtherPlayerInfo];
  }
>;
