/** Length of a step of the logic in seconds, whatever the frame rate. */
export const LOGIC_FRAME = 0.048;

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
}

export enum E_Game2EntityType {
  Monster1 = 1,
  Hero = 9999,
}

export enum E_Game2EntityState {
  Idle = 'Game2_EntityState_Idle',
  Move = 'Game2_EntityState_Move',
  Attack = 'Game2_EntityState_Attack',
}

export enum E_Game2SkillMoveType {
  Static = 1,
  Up = 2,
  Down = 3,
  Straight = 4,
  Trace = 6,
  Bezier1 = 11,
  Bezier2 = 12,
  FollowOwner = 13,
  FollowTarget = 14,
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
}

export enum E_Game2Outcome {
  Fighting,
  Won,
  Lost,
}
