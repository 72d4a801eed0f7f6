/** Effects of pick-ups that have no value of their own. */
export const EventConfig = {
  /** Range of the healing, in percent of the hero's hp. */
  HpAddRate: [2, 5] as readonly [number, number],
  PrickHpReduce: 10,
};
