import type { FriendInfo, ItemBase, SCTeamBattleInvitePage } from '../../auto/messages';
import type { Events } from '../../engine';

export enum E_TeamCtrl {
  /** The team page has come. */
  TeamBattlePage = '1',
  /** Somebody goes with the player. */
  TeammalesInfo = '2',
  /** What a stage gives. */
  CheckStageReward = '3',
  /** Players who can be invited. */
  InviteList = '4',
  /** Players who ask the player along. */
  BeInvitedList = '5',
}

/** Somebody who stands on a disc of the team view. */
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
