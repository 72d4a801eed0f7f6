/** What pick-ups do that carry no value of their own. */
export const EventConfig = {
  /** Percent of the hero's hp, from and to. */
  HpAddRate: [2, 5] as readonly [number, number],
  PrickHpReduce: 10,
};
