/** Scroll speed of the map, in units and seconds. */
export const GameSpeedConfing = {
  /** 3: the speed rises in steps while no skill fires. */
  AddSpeedType: 0,
  NoBulletAddSpeedTime: 0.5,
  NoBulletAddSpeed: 15,
  NoBulletAddSpeedSpace: 0.5,
  MoveMaxSpeed: 300,
  /** Minimum speed of a frenzy without a value of its own. */
  CrazyAddSpeed: 250,
  SprintSpeed: 1200,
  SprintTime: 2,
};
