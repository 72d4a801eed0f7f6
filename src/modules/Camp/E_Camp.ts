export enum E_CampCtrl {
  /** The player has become a member. */
  JoinCamp = 'JoinCamp',
  LeaveCamp = 'LeaveCamp',
  CampList = 'CampList',
  CampInfo = 'CampInfo',
  ApplyList = 'ApplyList',
  CreateCamp = 'CreateCamp',
  /** The player is no longer a member. */
  QuitCamp = 'QuitCamp',
  SearchCamp = 'SearchCamp',
  ChangeNotice = 'ChangeNotice',
  ChangeName = 'ChangeName',
  ChangeFlag = 'ChangeFlag',
  KickMember = 'KickMember',
  ChangePosition = 'ChangePosition',
  LogList = 'LogList',
  DonateList = 'DonateList',
  CampShop = 'CampShop',
  GuildExpChange = 'GuildExpChange',
  ChangeAutoJoin = 'ChangeAutoJoin',
  CutInfo = 'CutInfo',
  CampBoss = 'CampBoss',
  CampBossRank = 'CampBossRank',
  CampBossSweep = 'CampBossSweep',
}

/** Ranks of members; rows of the table CampPrivilege. */
export enum E_CampPosition {
  Normal = 1,
  JingYing = 3,
  SubBoss = 8,
  Boss = 9,
}
