/** Tabs of the draw screen. */
export enum DrawTab {
  Wheel,
  Pets,
  Heroes,
}
