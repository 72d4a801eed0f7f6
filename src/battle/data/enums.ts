import { E_EffectId, E_EffectKind } from '../../../content/battleCodes';

export {
  E_AreaMode,
  E_AtkMode,
  E_AtkScpoeType,
  E_EffectId,
  E_EffectKind,
  E_EventType,
  E_HurtMode,
  E_MonSkillMoveMode,
  E_PropType,
  E_PropType as E_ItemType,
} from '../../../content/battleCodes';
export { SkillType } from '../../../content/monsterSkills';

/** E_EffectKind and E_EffectId in one. */
export const E_EffectType = { ...E_EffectKind, ...E_EffectId };

/** Collider tags of props. With `General` the prop's own data tell its kind. */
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

/** What the hero can try for the rest of a battle. */
export enum E_DemoType {
  Hero = 1,
  Pet,
  Weapon,
  Skill,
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
  /** Damage to the hero. */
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

/** Names of attributes on doors and buffs. */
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

/** Animations of heroes. */
export enum E_HeroActionType {
  Idle = 'idle',
  Run = 'run',
  Attack = Run,
  Skill = 'run_cheering',
  Hurt = 'hurt',
  Die = 'dizzy',
}

/** Animations of monsters. */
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

/** Tag of the monsters' shots that blades can stop. */
export const FOE_SHOT = 17;

/** Heights on the screen. */
export enum ConstV {
  /** Monsters above this height do not cast and cannot be hurt. */
  STARTSKILLPOSY = 700,
  /** Monsters below this height may teleport ahead of the hero again. */
  TELEPROTPOSY = -650,
}

/** Distance from a monster's skill to the hero: only the height, or the whole distance. */
export enum E_DisType {
  Distance = 1,
  YDisTance,
}

/** Goals of the hero's automatic movement. */
export enum T_AutoHeroMoveType {
  random = 1,
  nearest,
  fewestHp,
}
