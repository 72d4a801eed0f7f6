/** How fast the map scrolls: units and seconds. */
export const GameSpeedConfing = {
  /** 3: it grows step by step while no skill is fired. */
  AddSpeedType: 0,
  NoBulletAddSpeedTime: 0.5,
  NoBulletAddSpeed: 15,
  NoBulletAddSpeedSpace: 0.5,
  MoveMaxSpeed: 300,
  /** The least speed of a frenzy that names none. */
  CrazyAddSpeed: 250,
  SprintSpeed: 1200,
  SprintTime: 2,
};
