// Numbers and keys shared by the whole client. Tables, stored settings and the server rely on their names and values.

/** What a tap on a cell of an item list does. With `CustomFunc` it calls the list's `customCallBack`. */
export enum E_CompClickType {
  None,
  Default,
  CustomFunc,
}

export enum E_ConfirmDlgType {
  Single,
  Double,
}

export enum E_CompListType {
  Default = 1,
  Item = Default,
  Gem = 2,
  Equip = 3,
}

/** Pages of the main menu. */
export enum E_MenuType {
  Fight,
  Equip,
  Pet,
  Shop,
  Island,
}

export enum E_DrawType {
  NormalBox = 1,
  AdvancedBox = 2,
  NormalRecruit = 3,
  AdvancedRecruit = 4,
}

/** Types of capsule machines. */
export enum E_MachineType {
  Pet = 1,
  Hero = 2,
}

/** Confirmations that the player can switch off. */
export enum E_TipType {
  /** Draw of one out of three slots, paid in diamonds. */
  Draw2 = 1,
}

/** Sound files: the BGM keys are music, all others effects. */
export enum E_AudioKey {
  BGM_MAIN = 'a_bgm_main',
  BGM_BATTLE = 'a_bgm_game',
  BGM_BOSS = 'a_bgm_boss',
  CLICK = 'a_main_btn_click',
  GET_REWARD = 'a_main_item_get',
  LEVEL_UP = 'a_main_upgrade',
  POWER_UP = 'a_main_powerUp',
  ACCOUNT_UP = 'a_main_player_upgrade',
  UNLOCK = 'a_main_unlock',
  GET_HERO = 'a_main_get_hero',
  EVENT_UP = 'a_game_item_skill',
  SKILL_UP = UNLOCK,
  BEST_RECORD = 'a_game_win_best',
  WIN = 'a_game_win',
  FAIL = 'a_game_lose',
  BOSS_SHOW = 'a_game_boss_alarm',
  BOSS_DIE = 'a_game_boss_clear',
  ADD_HP = 'a_game_item_hp',
  ADD_EXP = 'a_game_item_exp',
  HERO_HURT = 'a_game_hero_hurt',
  HERO_DIE = 'a_game_hero_death',
  MONS_DIE = 'a_game_death',
  FEAT = 'a_game_feat',
  HERO_HIT = 'a_game_hit0',
  MONS_HIT = 'a_game_hit1',
  SHIELD = 'a_skill_gem_shield',
  ICE_BLIZZARD = 'a_skill_iceBall_blizzard_hit',
  WHEEL_LOOP = 'a_event_angel_turntable_loop',
  WHEEL_HIT = 'a_wheel_rotate',
  ANGLE_ROTATE = 'a_event_angel_turntable_hit',
  DRAW_ROTATE = ANGLE_ROTATE,
  TELEPORT = 'a_skill_enemy_teleport',
  HIT1 = MONS_HIT,
  HIT2 = 'a_game_hit2',
  HIT3 = 'a_game_hit3',
  ShopBox = 'a_main_chest',
  Gacha = 'a_main_gacha',
  ItemFly = 'a_item_fly',
}

export enum E_ParticleKey {
  TEST = 'lightBurn',
  star = 'light_star',
  star_big = 'light_star_big',
  default = 'default',
  default_3 = 'default_3',
}

export enum E_MaterialKey {
  DEFAULT = 'default',
  UV_MOVE = 'uv_move',
  FIX_RED = 'fix_red',
  GRID_TRANSITION = 'grid_transition',
  GRID_TRANSITION2 = 'grid_transition2',
  AUTO_FLUR1 = 'auto_flur1',
  AUTO_FLUR2 = 'auto_flur2',
}

/** Steps from the launch to the home page. Each is reported once. */
export enum E_TrackType {
  Launch = 10,
  LoadStart = 20,
  LoadEnd = 30,
  CreateRole = 40,
  Login = 50,
  EnterGuideBattle = 60,
  FinishGuideBattle = 99,
  EnterHome = 101,
}

/** Keys of settings stored on the device, see `SdkCtrl.getStorage`. */
export enum E_StorageKey {
  Music_Mute = 'Music_Mute',
  Effect_Mute = 'Effect_Mute',
  Music_Volume = 'Music_Volume',
  Effect_Volume = 'Effect_Volume',
  Is_Agree_Private_Policy = 'Is_Agree_Private_Policy',
  Act_FirstRecharge_Last_Enter_Timestamp = 'Act_FirstRecharge_Last_Enter_Timestamp',
  /** Prefix: the survey's id is appended. */
  HAS_SEEN_WX_SURVEY = 'HAS_SEEN_WX_SURVEY_',
  Last_Login_Server_Id = 'Last_Login_Server_Id',
  Last_FirstRecharge_Page_Timestamp = 'Last_FirstRecharge_Page_Timestamp',
  Last_LimitBuyDlg_Page_Timestamp = 'Last_LimitBuyDlg_Page_Timestamp',
  First_Level_HeroSkill_Tip = 'First_Level_HeroSkill_Tip',
  ShopBoxGemBuyDontShowAgain = 'ShopBoxGemBuyDontShowAgain',
  Draw2SkipAnimation = 'Draw2SkipAnimation',
  PassLevelSpeedNormal = 'PassLevelSpeedNormal',
  PassLevelSpeedEndless = 'PassLevelSpeedEndless',
  PassLevelSpeedBoss = 'PassLevelSpeedBoss',
  PassLevelSpeedDragon = 'PassLevelSpeedDragon',
  PassLevelSpeedPet = 'PassLevelSpeedPetChallenge',
  PassLevelSpeedCrusade = 'PassLevelSpeedCrusade',
  GameGuideIds = 'GameGuideIds',
  Auto3TimeDrawSetting = 'Auto3TimeDrawSetting',
  AutoStopDrawSetting = 'AutoStopDrawSetting',
  ToDayAutoDrawCount = 'ToDayAutoDrawCount',
  LastAutoDrawTimeStamp = 'LastAutoDrawTimeStamp',
  AutoHeroSkill = 'AutoHeroSkill',
  OpenJumpLab = 'OpenJumpLab',
  OpenShowHpBar = 'OpenShowHpBar',
  OpenChangeBossTimeScale = 'OpenChangeBossTimeScale',
  UnseenFunctions = 'UnseenFunctions',
  /** The piece whose new attributes are on screen. */
  OpenRefine = 'OpenRefine',
  /** The account that was typed last on this device. */
  LastAccount = 'LastAccount',
}

export enum E_PrivilegeType {
  MonthCard1 = 1,
  MonthCard2 = 2,
}

export enum E_ActId {
  LevelFund = 7,
  DailyRecharge = 8,
  ActSignIn = 9,
  LimitBuy = 12,
  SevenDays = 13,
}

/** Values of `ActivityType` in activity records. */
export enum E_ActType {
  Level = 7,
  ActDailyRecharge = 8,
  ActSignIn = 9,
  ActTotalRecharge = 10,
  ActTehui = 11,
}

/** Ids of help pages. */
export enum E_HelpId {
  Draw2 = 1,
  Gacha2 = 2,
  TeamEdit = 3,
  Hero = 14,
}
