import { T_AutoHeroMoveType } from './enums';
import { EventConfig } from './eventConfig';
import { MapConfig } from './mapConfig';
import {
  DoorSpName,
  EffectCfgIds,
  EventIconImg,
  ImgRoute,
  MonSkill,
  NodeType,
  PrefabRoute,
  PropLabColor,
  PropPoolName,
  SkillSpName,
} from './names';
import { SkillIds } from './SkillIds';
import { GameSpeedConfing } from './speedConfig';

/**
 * What battles are tuned by, and the few states of the running one that every figure asks for. It lasts as
 * long as the client runs: `resetBattle` makes sure that no battle finds what the one before has changed.
 * Distances are units of the map, times seconds.
 */
export class GameConfig extends SkillIds {
  static readonly instance = new GameConfig();

  // ---- the running battle ----

  /** Written by the scene's pause only. */
  IsPause = false;
  IsHeroDie = false;
  /** How fast the battle's time runs. Written by the scene's clock only. */
  TimeScale = 1;
  HeroLevel = 1;
  /** How much faster skills come back. */
  CDMultiple = 1;
  /** Number of the pick-two dialog that comes next. */
  ChooseDlg2Count = 1;
  /** Offers of skills that a video has renewed in this battle, and how many more the player may renew. */
  WatchVideoTime = 0;
  WatchVideoLeftTime = 2;
  WatchVideo2Time = 0;
  /** Surround blades burst at their end. */
  SurBladeBomb = false;
  /** Lines that an endless run leaves out. */
  EndlessStartLine = 10;
  /** The button for the speed offers the double one. */
  OpenTwoSpeedMult = false;
  /** The map's measures have been read from the tables: once for each run of the client. */
  IsInitMapConf = false;

  // ---- switches ----

  OpenJumpLab = true;
  OpenShowHpBar = true;
  /** Bars show for a moment what was lost. */
  OpenShowHpBarWhite = false;
  /** The hero has a skill of his own. */
  OpenHeroSkill = false;
  /** It fires by itself when it is charged. */
  OpenAutoHeroSkill = true;
  /** It fires when the finger leaves the screen. */
  OpenHeroTouchend = false;
  OpenAutoHeroMove = false;
  OpenAutoChooseSkill = false;
  /** Boss areas run at the usual speed. */
  OpenChangeBossTimeScale = false;
  /** Experience waits until the hero is near; otherwise it flies to him at once. */
  OpenExpMode = true;
  OpenTailShow = true;
  OpenBulletFlyDisappear = true;
  OpenNodeMove = true;
  /** Monsters of the pet challenge make way for each other. */
  OpenPetAgent = true;
  /** The automatic pick begins with a big skill. */
  IsFirstBigSkill = true;

  // ---- for testers ----

  OpenCheat = false;
  OpenHeroBossAreaFreeMove = false;
  OpenShowMonsHp = false;
  OpenTouchHeroDie = false;
  OpenMonsInvincible = false;
  OpenMoveSpeedShow = false;
  OpenenabledDebugDraw = false;

  // ---- measures that follow the battlefield's scale ----

  BattlefieldScale = 0.8;
  /** How far the hero goes for one unit of the finger. */
  MoveDisRate = 1;
  HeroMaxDisX = 230;
  HeroMaxDisY = 881;
  HeroMinDisY = -453;
  /** So near a boss the hero stops. */
  HeroBossDis = 500;
  /** So near a boss he is warned. */
  BossWarningDis = 900;

  // ---- bosses ----

  /** How long the way to a boss is faster, and by how much. */
  addSpeedTime = 10;
  addSpeedValue = 100;
  /** The most that a boss area adds to the scroll speed, and how long it takes to get there. */
  BossBgSpeedAddMax = 300;
  BossBgSpeedAddTime = 5;
  EndlessBossDieSpeedAdd = 20;
  /** Slow motion at a boss's death, and how long it lasts. */
  BossDieTimeScale = 0.2;
  BossDieResumeTimeScale = 1.5;
  /** Where the hero waits for a boss, below his usual place. */
  HeroBackDis = 0;

  // ---- hero and pick-ups ----

  AutoHeroMoveType = T_AutoHeroMoveType.nearest;
  /** After a monster has touched him. */
  InvincibleTime = 1;
  /** Share of his hp below which he is warned. */
  ShowHpWarnRate = 0.2;
  /** So near experience flies to him. */
  ExpDis = 150;
  HeroSkillPowerTimeScale = 1;
  PetFollowNodeY = 50;
  SecKillHarm = 999999;
  /** From the last line to the finish. */
  FinishDis = 1800;
  FinishDisDungeon = 2500;
  /** So near a monster of a new kind is introduced. */
  IsNewMonsterDis = 900;
  SnakeAtkDisAdd = 200;

  // ---- offers ----

  /** Different skills that the hero can hold. */
  SkillLimitCount = 5;
  /** Pick-two dialogs at the start of a trial, and of a guild boss. */
  BossChooseCount = 5;
  CrusadeChooseCount = 5;
  /** Offers that videos may renew in one battle. */
  WatchVideoTimes = 2;
  WatchVideo2Times = 2;

  // ---- records and names ----

  readonly MapConfig = MapConfig;
  readonly GameSpeedConfing = GameSpeedConfing;
  readonly EventConfig = EventConfig;
  readonly EffectCfgIds = EffectCfgIds;
  readonly PrefabRoute = PrefabRoute;
  readonly MonSkill = MonSkill;
  readonly NodeType = NodeType;
  readonly PropPoolName = PropPoolName;
  readonly ImgRoute = ImgRoute;
  readonly DoorSpName = DoorSpName;
  readonly SkillSpName = SkillSpName;
  readonly EventIconImg = EventIconImg;
  readonly PropLabColor = PropLabColor;
  readonly HeroPreafbRoute = 'prefab/role/hero';
  readonly TeammalesPreafbRoute = 'prefab/role/teammales';
}
