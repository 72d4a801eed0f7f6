import { MILLIS } from '../../../content/units';

/** In milliseconds. */
export enum E_Game2Const {
  Logic_Frame_Time = 48,
  /** The screen follows the device's frames, whatever their length. */
  Render_Frame_Time = 16,
}

/** Length of a step of the logic in seconds, whatever the frame rate. */
export const LOGIC_FRAME = E_Game2Const.Logic_Frame_Time / MILLIS;

/** Uid of the hero, and the hero's row of HeroBase. */
export const HERO = 1;
export const HERO_ROW = 301;
export const HERO_TEAM = 1;
export const FOE_TEAM = 2;

/** Width of the field, from x = 0. y grows downwards and has no limit. */
export const FIELD_WIDTH = 750;

/** Seconds from the beginning of a monster's attack to its hit. A hero who is out of reach by then is not hit. */
export const BLOW = 0.3;

/** What a role does in a step. Bit flags, which can be combined. */
export enum E_InputCmdType {
  None = 0,
  Move = 1,
  /** Creates a role. Never combined with other flags. */
  Gen = 2,
  Mon_Attack = 4,
  Hero_Skill = 8,
  /** Not used yet. */
  Gen_Skill = 16,
}

export enum E_Game2EntityType {
  Monster1 = 1,
  Monster2,
  Monster3,
  Monster4,
  Monster5,
  Monster6,
  Hero = 9999,
}

/** Active skills are released by themselves. Passive ones would only give bonuses. */
export enum E_Game2SkillAbilityType {
  Active = 1,
  Passive = 2,
}

/** `Born` and `Die` have no class: a role that dies is removed. */
export enum E_Game2EntityState {
  Born = 'Game2_EntityState_Born',
  Idle = 'Game2_EntityState_Idle',
  Move = 'Game2_EntityState_Move',
  Attack = 'Game2_EntityState_Attack',
  Skill = 'Game2_EntityState_Skill',
  Traped = 'Game2_EntityState_Traped',
  Die = 'Game2_EntityState_Die',
}

/** Skills do not move by `Pos`, `Surround1`, `Surround2`, `Yoyo` and `Sine`. */
export enum E_Game2SkillMoveType {
  Static = 1,
  Up,
  Down,
  Straight,
  Pos,
  Trace,
  Surround1,
  Surround2,
  Yoyo,
  Sine,
  Bezier1,
  Bezier2,
  FollowOwner,
  FollowTarget,
  Laser,
}

/** Possible targets of a skill. */
export enum E_Game2TargetType {
  Owner = 1,
  Target = 2,
  Enemys = 3,
  TeamMates = 4,
}

export enum E_Game2ShapeType {
  Point = 1,
  Line = 2,
  Circle = 3,
  Rect = 4,
  Sector = 5,
  /** Touches nothing. */
  Polygon = 6,
}

export enum E_Game2Outcome {
  Fighting,
  Won,
  Lost,
}
