/** A guild. The actions of simulated members are calculated, not stored. */
export interface Guild {
  id: number;
  name: string;
  notice: string;
  /** Emblem and background of the flag. */
  flag: number;
  flag2: number;
  /** Applicants become members without approval. */
  auto: boolean;
  /** Total experience, without the donations of simulated members. */
  exp: number;
  members: Record<number, Member>;
  /** Time of each open application, by user id. */
  applicants: Record<number, number>;
  /** Number of simulated applicants so far, and time of the last one. */
  asked: { n: number; at: number };
  log: Happening[];
  /** Price cuts for the day's bargain. */
  cuts: { day: number; list: Cut[] };
  /** Damage to the day's boss, also by players who have left since. */
  damage: { day: number; n: number };
}

export interface Member {
  position: number;
  joined: number;
  /** Contribution in total, and on the last day with a donation. */
  given: number;
  today: { day: number; n: number };
  /** Number of days with a donation. */
  days: number;
}

/** An entry of the guild's log, with the names of that time. */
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

interface Cut {
  userId: number;
  n: number;
  at: number;
}

/** What the founder of a guild chooses. */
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
  damage: { day: 0, n: 0 },
});

export const newMember = (position: number, joined: number): Member => ({
  position,
  joined,
  given: 0,
  today: { day: 0, n: 0 },
  days: 0,
});
