// Rows and codes that client and server use by name. Tables, saved players and messages contain these values.

/** Rows of the table GlobalConfig. */
export enum E_GlobalConfigKey {
  PowerRestoreDuration = 1,
  MaxPatrolTime = 2,
  LevelBoxConfition = 12,
  CanteenFoodMax = 15,
  CanteenFoodGetTime = 16,
  CanteenFoodGetCnt = 17,
  CoreMaxLevel = 21,
  HeroMaxLevel = 22,
  HeroMaxStar = 23,
  PetMaxStar = 24,
  UmbrixMaxStar = 34,
  MaxQuality = 25,
  RuneLeastCanRefineQuality = 26,
  DefaultPetId = 29,
  MaxUmbrixStar = UmbrixMaxStar,
  EquipMaxStage = 35,
  MaxStage = 41,
  LibraryReward = 42,
  CanteenFoodSaveTime = 52,
  CanLevelUp = 53,
  LevelMonsFc = 54,
  PowerCF = 57,
  MonLineType = 58,
  MonLineMax = 59,
  MonLineSpace = 60,
  MonScale = 61,
  BgMoveSpeed = 62,
  MonAreaLine = 63,
  DefaultUmbrixId = 64,
  MonsterStartPosY = 65,
  FirstLevelGuides = 66,
  FirstLevelGuideIds = 67,
  HeroFragmentMerge = 68,
  InsertNeedStage = 70,
  Boss6List = 75,
  ExpDis = 77,
  MaxLevel = 80,
  CampCreateCost = 81,
  CoreTeamMaxLength = 82,
  CampRenameCost = 83,
  CampFlagNum = 87,
  CampFlagBgNum = 88,
  PetChallengeWaveOverWaitTime = 90,
  PetUnlockIndex = 91,
  EntryHeight = 106,
}

/** Rows of the table FunctionEnabled: functions that a player unlocks. */
export enum E_OpenId {
  FunctionPreview = 1,
  Notice = 2,
  Mail = 3,
  MonthCard = 4,
  Pet = 5,
  Gacha = 6,
  ThousandDraws = 7,
  Equip = 8,
  Talent = 9,
  MainTask = 10,
  DailyTask = 11,
  LuckyWheel = 12,
  ActSevenDay = 13,
  Smith = 14,
  FirstRecharge_6 = 15,
  ActPass = 16,
  Patrol = 17,
  ActFlip = 18,
  Island = 19,
  Umbrix = 20,
  FirstRecharge_30 = 21,
  TalentChallenge = 22,
  Rank = 23,
  Book = 24,
  FreeReward = 25,
  PetChallenge = 26,
  Friend = 27,
  ChangeHero = 28,
  FirstRecharge_98 = 29,
  Shop = 30,
  Gem = 31,
  SevenDaySign = 32,
  Endless = 33,
  BossTrial = 34,
  EquipFall = 35,
  EquipQualityUp = 36,
  ActGroup = 37,
  Canteen = 39,
  PiggyBank = 40,
  DragonTrial = 42,
  Pvp = 43,
  GemRefine = 47,
  Camp = 48,
  LimitPackage = 51,
}

/** `UnlockType` of a function: what the player must have reached. */
export enum E_UnlockType {
  Stage = 1,
  Level,
  ServerDay,
  PlayerDay,
}

/** Settings of the server that the client gets with its snapshot: 1 = on, 2 = off. */
export enum E_Switch {
  /** Payments on Apple devices, and on all others. */
  PayApple = 3,
  Pay = 4,
  /** The server is in test mode. */
  Testers = 5,
}

/** Purpose of an activity. A feature shows the first activity of its group. */
export enum E_ActGroup {
  MonthCard = 1,
  FirstRecharge,
  Pass,
  Container,
  Limit,
  SevenDay,
  LuckyWheel,
  ThousandDraw,
  FreeReward,
  PiggyBank,
  Flip,
  FreeReward2,
}

/** Gifts that can only be taken in order. */
export const CHAIN_GROUPS = [E_ActGroup.FreeReward, E_ActGroup.FreeReward2];

/** Items that the code names. */
export enum E_ItemId {
  Gold = 1,
  Diamond = 2,
  Energy = 3,
  Exp = 4,
  DailyTaskActive = 5,
  WeelkyTaskActive = 6,
  SevenDayActive = 7,
  EndlessTicket = 8,
  DragonTicket = 9,
  EnhanceStone = 11,
  PromotionStone = 12,
  RefineStone = 13,
  TrainingBook = 14,
  TalentBook = 15,
  GemDust = 16,
  CoreEssence = 17,
  WeaponSoul = 18,
  PetCookie = 19,
  NormalBoxKey = 25,
  AdvancedBoxKey = 26,
  NormalCard = 27,
  AdvancedCard = 28,
  LuckyWheelTicket = 39,
  DragonCoin = 41,
  Draw2Ticket = 42,
  Gacha2 = 43,
  HeroShard = 50,
  MaterialBox = 51,
  HeroBox = 52,
  CoreBox = 53,
  PvpTicket = 61,
  TeamTicket = 62,
  FlipTicket = 93,
  CampActive = 94,
  CampContribute = 96,
  Rename = 98,
  TaskScore = 99999,
}

/** State of rewards: tasks, boxes, offers. */
export enum E_RewardStatus {
  NotReached,
  Claimable,
  Claimed,
  /** The day of the reward is over. */
  Missed,
}

export enum E_MailState {
  Unread,
  Read,
  Claimed,
}

/** Which rewards of a pass are claimed. */
export enum E_PassClaim {
  Free = 1,
  Paid = 2,
  Both = 4,
}

/** How goods are bought: `BuyType` of the shops and of the flip event's gifts. */
export enum E_BuyType {
  Video = 1,
  Items,
  Free,
  Money,
}

/** `BuyType` of special packs. */
export enum E_PackBuyType {
  Free = 1,
  Items,
  Video,
  Money,
}

/** `Type` of a gift in a chain. */
export enum E_ChainGift {
  Free = 1,
  Video,
  Items,
  Money,
}

/** Positions in a guild; rows of the table CampPrivilege. */
export enum E_CampPosition {
  Normal = 1,
  JingYing = 3,
  SubBoss = 8,
  Boss = 9,
}

/** Refusal of requests that need a guild. The client recognises by it that the player has none any more. */
export const NO_GUILD = '请先加入营地';

/** Why a session ends, or is not continued: the player has entered on another device. The client recognises it. */
export const OTHER_DEVICE = '其他用户登录';

/** The hero's own core, which everybody has; row of the table CoreBase. */
export const HERO_CORE = 10001;

/** The row of the table Draw for pets. It uses the same request as the boxes. */
export const PET_DRAW = 5;
