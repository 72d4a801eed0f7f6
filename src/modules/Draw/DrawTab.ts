export enum DrawTab {
  Wheel,
  Pets,
  Heroes,
}
