/** A guild. What its simulated members do is worked out and not stored. */
export interface Guild {
  id: number;
  name: string;
  notice: string;
  /** Emblem and ground of its flag. */
  flag: number;
  flag2: number;
  /** Whoever applies is a member at once. */
  auto: boolean;
  /** Experience in all, without what its simulated members have brought. */
  exp: number;
  members: Record<number, Member>;
  /** Who would like to join, and since when. */
  applicants: Record<number, number>;
  /** How many simulated people have asked to join, and when the last one did. */
  asked: { n: number; at: number };
  log: Happening[];
  /** Those who have cut the price of the day's bargain. */
  cuts: { day: number; list: Cut[] };
}

export interface Member {
  position: number;
  joined: number;
  /** Contribution in all and on the last day with a donation. */
  given: number;
  today: { day: number; n: number };
  /** Days with a donation. */
  days: number;
}

/** A line of the log, which names people as they were called then. */
export interface Happening {
  at: number;
  kind: Happened;
  who: string;
  whom?: string;
  values?: number[];
}

export enum Happened {
  Left = 1,
  Joined,
  Donated,
  Promoted,
  Removed,
}

export interface Cut {
  userId: number;
  n: number;
  at: number;
}

/** What its founder decides. */
export type Founding = Pick<Guild, 'name' | 'notice' | 'flag' | 'flag2' | 'auto'>;

export const newGuild = (id: number, founding: Founding, at: number): Guild => ({
  id,
  ...founding,
  exp: 0,
  members: {},
  applicants: {},
  asked: { n: 0, at },
  log: [],
  cuts: { day: 0, list: [] },
});

export const newMember = (position: number, joined: number): Member => ({
  position,
  joined,
  given: 0,
  today: { day: 0, n: 0 },
  days: 0,
});
