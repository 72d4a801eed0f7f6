// Codes in the tables of battles.

/** `Type` of the table Prop: what lies on a line of the map. */
export enum E_PropType {
  Prick = 1,
  Blood,
  ExpBottle,
  Exp,
  Coin,
  Skill,
  Energy,
  Sprint,
  Crazy,
  SkillDoor,
  BuffDoor,
  TTOSkillDoor,
  AngleDoor,
  DevilDoor,
  EquipDoor,
  PropDoor,
  BuffDoor2,
  Monster = 101,
  Monster2 = 102,
}

/** Kinds of the doors that a gate offers. */
export enum E_EventType {
  Story = 1,
  PropItem,
  Skill,
  Attribute,
  ThreeSkill,
  Sprint,
  Wheel,
  Demo,
  Devil,
  BulletAttr,
  BulletAttrValue,
  SpeedUp,
  MoreSkill,
  GameProp,
}

export enum E_AreaMode {
  Normal,
  STG,
  /** The hero waits until the monsters on screen are gone. */
  Stop,
}

/** How a skill flies. */
export enum E_AtkMode {
  Impact = 1,
  Straight,
  Track,
  Surround,
  NoRuleMove,
  Random,
  RandomArea,
  HeroDown,
  ArcFly,
  SurBlade,
  Burst,
  DiffTarget,
  MiaoMiao,
  StraightLine,
  Laser1,
  Laser2,
  ArcFly2,
  BurstAngle,
  Tornado,
  FlySword,
  Parabola,
  HighFall,
  RotateShoot,
  Boomerang,
  Bagua,
  ShadowLightWave,
  RandBornToStraight,
  Scattering,
}

/** What a skill's range measures: the difference in height, or the whole distance. */
export enum E_AtkScpoeType {
  Straight = 1,
  Circle,
}

/** When a skill hurts the monsters that it touches. */
export enum E_HurtMode {
  /** Once for each monster. */
  Once = 1,
  /** Every `DmgInterval`. */
  Interval,
  /** At every new contact. */
  Contact,
  /** Never. Such skills cast other ones. */
  Never,
}

/** How the bullets of monsters fly. */
export enum E_MonSkillMoveMode {
  Straight = 1,
  /** In a curve that ends at the hero, even if he moves. */
  Bezier1,
  /** In a curve that ends where the hero stood. */
  Bezier2,
  Sine,
  Parabola,
}

/** How an effect is drawn. */
export enum E_EffectKind {
  Skeleton = 1,
  Animation,
  Sprite,
}

/** Rows of the table Effect that the code names. */
export enum E_EffectId {
  LightBolt = 9,
  Tornado = 51,
  Chain = 73,
  LightningWhirl = 74,
  FireChain = 83,
  LightningChain = 84,
  SmallTornado = 115,
  MagicLight = 132,
  HitSlime = 137,
  GetHp = 2001,
  GetAward = 2002,
  GetHpS = 2003,
  Teltport2 = 2004,
  Teltport1 = 2005,
  GetItem = 2006,
  GetCoin = 2007,
  Energy = 2008,
  Shield = 3001,
  Shield2 = 3002,
  HeroShield = 3003,
  MonDieSmoke = 4001,
  Progress = 4002,
  BossBlast = 4003,
  snakeHead = 12001,
  snakeHead2 = 12002,
  petSpineBg = 20013,
  GetHpBoss = 30001,
  Sparks = 31005,
}

/** What a buff does to a monster. */
export enum E_BuffKind {
  /** Weakens the defence. The layers add up. */
  HurtDeep = 1,
  /** Damage over time. */
  Dot,
  /** Counts hits, and casts a skill when the count is full. */
  Mark,
  Stun,
  /** The shot that gave the buff does no more damage for a while. */
  Lock,
  /** Without effect. Skills check whether the monster has it. */
  Look,
  /** May cast a skill whenever the monster is hurt. */
  HitBack,
}

/** What happens when a monster has the buff already. */
export enum E_BuffAgain {
  Nothing,
  Refresh,
  Replace,
}
