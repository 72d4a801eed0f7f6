/** Item or attribute id and its amount. */
export type Pair = [id: number, value: number];
/** Pairs as table rows hold them. */
export type Pairs = readonly (readonly number[])[];

/** Everything that is kept of a character, simulated people included. Each rules file adds its own fields: see fields.ts. */
export interface Player extends CoreRecord {}

/** What the core itself works with. */
export interface CoreRecord {
  userId: number;
  openId: string;
  serverId: number;
  name: string;
  avatar: number;
  /** A simulated person. */
  sim?: true;
  /** Until the first stage is won. */
  isNew: boolean;
  created: number;
  /** Last login. */
  login: number;
  /** Last time online, to the minute. */
  seen: number;
  /** Number of the day whose daily changes were made; 0 = none yet. */
  day: number;
  /** State of the chance source. */
  rnd: number;

  level: number;
  exp: number;
  /** Stamina `n` at the time `at`; what has grown since is worked out when asked. */
  vit: { n: number; at: number };
  items: Record<number, number>;

  maxStage: number;
  /** Highest stage or distance of each challenge. */
  best: { [C in Challenge]?: number };
  fight?: Fight;

  /** Hat to shoes. `gems` holds the five sockets of each of the three presets. */
  slots: { equip: string; level: number; gems: string[][] }[];
  preset: number;
  equips: Record<string, Piece>;
  gems: Record<string, Gem>;
  /** Pieces and gems made so far; their ids count on. */
  made: number;

  hero: number;
  heroes: Record<number, { level: number; star: number }>;
  talent: number;
  talent2: number;
  weapon: number;
  /** Owned weapons and pets with their stars. */
  weapons: Record<number, number>;
  pet: number;
  pets: Record<number, number>;
  petPreset: number;
  /** Three presets of three pet skills. */
  petSkills: number[][];
  /** Owned cores with their levels, and the line-up. */
  cores: Record<number, number>;
  team: number[];
  /** Owned cores and open places when the line-up was last filled up. */
  placed: number;

  /** Unlocked functions. */
  unlocked: number[];
  /** By period: its number, and what was counted in it. Claims and limits are counters too. */
  counts: Record<string, { at: number; n: Record<string, number> }>;

  mails: Mail[];
  /** End times of the month cards. */
  cards: Record<number, number>;
}

type Challenge = 'endless' | 'boss' | 'dragon' | 'pvp' | 'talent' | 'pet' | 'team';

export interface Piece {
  conf: number;
  attr: Pair[];
  /** Rerolled attributes that wait to be saved. */
  roll: Pair[];
}

export interface Gem {
  conf: number;
  entry: number;
  lock: number;
}

export interface Mail {
  id: string;
  at: number;
  end: number;
  title: string;
  text: string;
  reward: Pairs;
  /** 0 unread, 1 read, 2 taken. */
  state: number;
}

export interface Fight {
  mode: string;
  id: number;
  at: number;
  /** Given again when the same end is reported twice. */
  answer?: object;
}
