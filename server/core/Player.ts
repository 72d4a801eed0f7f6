/** Item or attribute id and its amount. */
export type Pair = [id: number, value: number];
/** Read-only pairs, as in table rows. */
export type Pairs = readonly (readonly number[])[];

/** The saved record of a character, also of a simulated one. Each rules file adds its own fields: see fields.ts. */
export interface Player extends CoreRecord {}

/** Fields that `core/` uses. */
export interface CoreRecord {
  userId: number;
  openId: string;
  serverId: number;
  name: string;
  avatar: number;
  /** Set for simulated players. */
  sim?: true;
  /** True until the first stage is won. */
  isNew: boolean;
  created: number;
  /** Time of the last login. */
  login: number;
  /** Last time online, to the minute. */
  seen: number;
  /** Number of the day whose daily changes were made; 0 = none yet. */
  day: number;
  /** State of the random number generator. */
  rnd: number;

  level: number;
  exp: number;
  /** Stamina `n` at the time `at`. `stamina()` adds what has regenerated since. */
  vit: { n: number; at: number };
  items: Record<number, number>;

  maxStage: number;
  /** Highest stage or distance of each challenge. */
  best: { [C in Challenge]?: number };
  fight?: Fight;

  /** Equipment slots, from hat to shoes. `gems` holds the five sockets of each of the three presets. */
  slots: { equip: string; level: number; gems: string[][] }[];
  preset: number;
  equips: Record<string, Piece>;
  gems: Record<string, Gem>;
  /** Number of pieces and gems made so far. The next id follows from it. */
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
  /** Number of owned cores and open places when the line-up was last filled up. */
  placed: number;

  /** Ids of the unlocked functions. */
  unlocked: number[];
  /** Counters by period: `at` is the number of the period, `n` the counts by key. Claims and limits are counters too. */
  counts: Record<string, { at: number; n: Record<string, number> }>;

  mails: Mail[];
  /** End times of the month cards. */
  cards: Record<number, number>;
}

type Challenge = 'endless' | 'boss' | 'dragon' | 'pvp' | 'talent' | 'pet' | 'team';

export interface Piece {
  conf: number;
  attr: Pair[];
  /** Rerolled attributes, until the player saves or replaces them. */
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

interface Fight {
  mode: string;
  id: number;
  at: number;
  /** How often the start was sent again, free of charge. */
  repeats?: number;
  /** Answer to the reported end. Sent again if the end is reported twice. */
  answer?: object;
}
