/** What kind of copy of a skill a trigger casts. */
export enum Copy {
  /** Counts as the hero's own skill. */
  Hero = 150,
  AfterHits = 153,
}

/** Id of a copy: the skill's id, followed by the three digits of the kind. */
export const copyId = (skill: number, kind: Copy): number => 1000 * skill + kind;

/** The copy without upgrades. */
export const plainId = (skill: number): number => 10 * skill + 1;

export const isCopy = (id: number): boolean => id >= 1_000_000_000;
