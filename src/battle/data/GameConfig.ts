import { BattleState } from './BattleState';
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
import { GameSpeedConfing } from './speedConfig';

/** Settings of battles, with the state of the running one. Distances are in units of the map, times in seconds. */
export class GameConfig extends BattleState {
  static readonly instance = new GameConfig();

  /** True once the map's measures are read from the tables. That happens once for each run of the client. */
  IsInitMapConf = false;

  // ---- switches ----

  OpenJumpLab = true;
  OpenShowHpBar = true;
  /** Hp bars show lost hp in white for a moment. */
  OpenShowHpBarWhite = false;
  /** The hero skill is available. */
  OpenHeroSkill = false;
  /** The hero skill fires as soon as it is charged. */
  OpenAutoHeroSkill = true;
  /** The hero skill fires when the finger leaves the screen. */
  OpenHeroTouchend = false;
  OpenAutoHeroMove = false;
  OpenAutoChooseSkill = false;
  /** At a boss the battle runs at speed 1. */
  OpenChangeBossTimeScale = false;
  OpenTailShow = true;
  OpenBulletFlyDisappear = true;
  OpenNodeMove = true;
  /** Monsters of the pet challenge avoid each other. */
  OpenPetAgent = true;
  /** The automatic choice takes a big skill first, if one is offered. */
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
  /** Distance that the hero moves for one unit of the finger. */
  MoveDisRate = 1;
  HeroMaxDisX = 230;
  HeroMaxDisY = 881;
  HeroMinDisY = -453;
  /** Distance at which a boss holds the map. */
  HeroBossDis = 500;
  /** Distance at which the warning of a boss appears. */
  BossWarningDis = 900;

  // ---- bosses ----

  /** Seconds of higher scroll speed on the way to a boss, and the speed added. */
  addSpeedTime = 10;
  addSpeedValue = 100;
  /** Maximum speed that a held map adds to the scrolling, and the seconds until it is reached. */
  BossBgSpeedAddMax = 300;
  BossBgSpeedAddTime = 5;
  EndlessBossDieSpeedAdd = 20;
  /** Time scale of the slow motion at a boss's death, and its length in seconds. */
  BossDieTimeScale = 0.2;
  BossDieResumeTimeScale = 1.5;
  /** Distance by which the hero falls back before a boss. */
  HeroBackDis = 0;

  // ---- hero and pick-ups ----

  AutoHeroMoveType = T_AutoHeroMoveType.nearest;
  /** Seconds of invincibility after contact with a monster. */
  InvincibleTime = 1;
  /** Hp rate below which the screen warns of low hp. */
  ShowHpWarnRate = 0.2;
  /** Distance at which experience flies to the hero. */
  ExpDis = 150;
  HeroSkillPowerTimeScale = 1;
  PetFollowNodeY = 50;
  SecKillHarm = 999999;
  /** Distance from the last line to the finish. */
  FinishDis = 1800;
  FinishDisDungeon = 2500;
  /** Distance at which a monster of a new kind is introduced. */
  IsNewMonsterDis = 900;
  SnakeAtkDisAdd = 200;

  // ---- looks and times of single skills ----

  /** Hero bullet that activates the gold and red chain, and the bullet of this chain. */
  readonly GoldChainningId = 307;
  readonly GoldRedChainningId = 308;
  /** Hero bullets that burn what they hit. */
  readonly FireHitPrefabId: readonly number[] = [501, 510, 508];

  /** `Effect` row of a meteor that has bounced. */
  readonly SmallFireStoneEffectId = 98;
  /** Hero bullet of its explosion. */
  readonly SmallFireStoneBomb = 633;
  /** Warning before surround blades explode: `Effect` row, seconds, number of blinks. */
  readonly SurBladeRedEffectId = 40;
  readonly SurBladeBombWarnTime = 1;
  readonly SurBladeBombWarnBlink = 10;
  /** Shot i of n waits min(`MagicShootTimeMin` × n, `MagicShootTime` / n × i) seconds. */
  readonly MagicShootTime = 1.4;
  readonly MagicShootTimeMin = 0.2;

  // ---- offers ----

  /** Maximum number of different skills. */
  SkillLimitCount = 5;
  /** Number of `UI_ChooseDlg2` at the start of a boss trial, and of a fight with the guild boss. */
  BossChooseCount = 5;
  CrusadeChooseCount = 5;
  /** Maximum number of offers that videos can renew in one battle. */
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
