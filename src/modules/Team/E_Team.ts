import type { FriendInfo, ItemBase, SCTeamBattleInvitePage } from '../../auto/messages';
import type { Events } from '../../engine';

export enum E_TeamCtrl {
  /** The team page was loaded. */
  TeamBattlePage = '1',
  /** A teammate has joined. */
  TeammalesInfo = '2',
  /** The possible rewards of a stage were loaded. */
  CheckStageReward = '3',
  /** The players to invite were loaded. */
  InviteList = '4',
  /** The invitations to the player were loaded. */
  BeInvitedList = '5',
}

/** A player on a disc of the team view. */
export interface TeamCard {
  UserName: string;
  WearHero: number;
  WearUmbrix: number;
  Power: number;
}

export type TeamEvents = Events<
  E_TeamCtrl,
  {
    [E_TeamCtrl.TeammalesInfo]: [card: TeamCard];
    [E_TeamCtrl.CheckStageReward]: [rewards: readonly ItemBase[]];
    [E_TeamCtrl.InviteList]: [players: SCTeamBattleInvitePage];
    [E_TeamCtrl.BeInvitedList]: [players: readonly FriendInfo[]];
  }
>;
