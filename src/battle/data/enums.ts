export { SkillType } from '../../../content/monsterSkills';

/** Kinds of map items: what a row of the table Prop puts on a line. */
export enum E_ItemType {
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

/** Collider tags by which the hero tells what he touches. With `General` the object's own data says it. */
export enum E_PropTag {
  General,
  ShopDoor,
  Event,
  Blood,
  Coin,
  Prick,
  SprintDoor,
  HpDoor,
  Skill1Door,
  Skill2Door,
  Finish,
  AttrDoor,
  ExpDoor,
  ExpDrop,
  Exp,
  AngleDoor,
  DemoDoor,
  DevilDoor,
  BulletAttrDoor,
  SkillDrop,
  SpeedUpDoor,
  EnergyDrop,
  SprintDrop,
  CrazyDrop,
  EnergyDoor,
  MoreSkillDoor,
  ReduceCdDrop,
}

export enum E_SkillDropType {
  Skill = 1,
  Door,
  Buff,
  Buff2,
  TTOSkill,
  Angle,
  Devil,
  Equip,
  Prop,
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

/** What the hero may try for a while. */
export enum E_DemoType {
  Hero = 1,
  Pet,
  Weapon,
  Skill,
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

/** Elements of hits; `elements` has the names of their attributes. */
export enum E_DmgType {
  PhyDmg = 1,
  FireDmg,
  IceDmg,
  LightDmg,
  WindDmg,
  DarkDmg,
}

/** Hits to which extra damage applies. */
export enum E_HarmType {
  /** Every hit. */
  Harm = 1,
  CritHarm,
}

/** Kinds of floating numbers. */
export enum E_HarmLabType {
  /** Also letters in place of a number. */
  HeroNormalHit = 1,
  /** What the hero suffers. */
  MonsHit,
  HeroAddHp,
  HeroCritHit,
}

/** Letters in place of a number. */
export enum E_HurtLabelType {
  /** Absorbed by a shield or an immunity. */
  M = 'm',
  /** Dodged. */
  S = 's',
}

/** Attributes as doors and buffs call them. */
export const E_AttrDesc: Readonly<Record<string, string>> = {
  CritRate: '暴击',
  DmgCF: '全伤害',
  FireDmgCF: '火系伤害',
  IceDmgCF: '冰系伤害',
  LightDmgCF: '电系伤害',
  WindDmgCF: '风系伤害',
  DarkDmgCF: '暗系伤害',
  PhyDmgCF: '物理伤害',
  DefenseCF: '伤害减免',
  FireDmgDefenseCF: '火系伤害减免',
  IceDmgDefenseCF: '冰系伤害减免',
  LightDmgDefenseCF: '雷系伤害减免',
  WindDmgDefenseCF: '风系伤害减免',
  DarkDmgDefenseCF: '暗系伤害减免',
  PhyDmgDefenseCF: '物理伤害减免',
};

/** What an effect is drawn by (1 to 3), and rows of the table Effect that figures play on themselves. */
export enum E_EffectType {
  Skeleton = 1,
  Animation,
  Sprite,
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
  MonDieSmoke = 4001,
  Progress = 4002,
  snakeHead = 12001,
  snakeHead2 = 12002,
  petSpineBg = 20013,
  GetHpBoss = 30001,
  Sparks = 31005,
}

/** The hero's poses. */
export enum E_HeroActionType {
  Idle = 'idle',
  Run = 'run',
  Attack = Run,
  Skill = 'run_cheering',
  Hurt = 'hurt',
  Die = 'dizzy',
}

/** Poses of monsters. */
export enum E_MonsActionType {
  Run = 'run',
  Skill1 = 'skill1',
  Death = 'death',
  Dead = 'dead',
  Hurt = 'hurt',
  Idle = 'idle',
  Angle = 'angry',
  Hurt2 = 'hurt2',
}

/** Groups of nodes with colliders. */
export enum E_ColliderGroup {
  Slime = 'slime',
  Hero = 'hero',
  Sprint = 'sprint',
  Prop = 'prop',
  Bullet = 'bullet',
  Wall = 'wall',
  Border = 'border',
  Snake = 'snake',
}

/** Heights on the screen. */
export enum ConstV {
  /** Monsters above neither cast nor suffer. */
  STARTSKILLPOSY = 700,
  /** Monsters below may jump ahead of the hero again. */
  TELEPROTPOSY = -650,
}

/** How far a monster's skill is from the hero: in height, or the whole distance. */
export enum E_DisType {
  Distance = 1,
  YDisTance,
}

/** Whom the hero walks to by himself. */
export enum T_AutoHeroMoveType {
  random = 1,
  nearest,
  fewestHp,
}

/** How the bullets of monsters fly. */
export enum E_MonSkillMoveMode {
  Straight = 1,
  /** In a curve that ends on the hero, wherever he goes. */
  Bezier1,
  /** In a curve that ends where he stood. */
  Bezier2,
  Sine,
  Parabola,
}
