/** Item or attribute id and its amount. */
export type Pair = [id: number, value: number];
/** Pairs as table rows hold them. */
export type Pairs = readonly (readonly number[])[];

/** Everything that is kept of a character. Simulated people have the same record. */
export interface Player {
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
  /** By stage number: best progress in percent, best life left in 1/10000. */
  stages: Record<number, { progress: number; blood: number }>;
  fight?: Fight;
  /** What the last won or lost stage gave. */
  lastReward?: Pairs;

  /** Hat to shoes. `gems` holds the five sockets of each of the three presets. */
  slots: { equip: string; level: number; gems: string[][] }[];
  preset: number;
  equips: Record<string, Piece>;
  gems: Record<string, Gem>;
  /** Pieces and gems made so far; their ids count on. */
  made: number;

  hero: number;
  heroes: Record<number, { level: number; star: number }>;
  /** Heroes whose ultimate is switched off. */
  ultimatesOff: number[];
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

  /** Unlocked functions. */
  unlocked: number[];
  guide: number;
  /** The main task, and what its counter stood at when it was offered. */
  mainTask: { id: number; base: number };
  /** Monsters met, for the codex. */
  met: number[];
  /** By period: its number, and what was counted in it. Claims and limits are counters too. */
  counts: Record<string, { at: number; n: Record<string, number> }>;

  mails: Mail[];
  /** Highest notice read. */
  noticeRead: number;
  /** Last patrol claim. */
  patrolAt: number;
  /** Foods made until `foodAt`. */
  foods: { at: number; n: number }[];
  foodAt: number;
  /** The random gift on offer (0 = none), and when the next one comes. */
  offer: { id: number; next: number };
  /** End times of the month cards. */
  cards: Record<number, number>;
  /** Highest stage or distance of each challenge. */
  best: { endless: number; talent: number; pet: number };

  friends: Record<number, Friend>;
  blocked: number[];
  guildId: number;
}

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

export interface Friend {
  state: Relation;
  /** When a simulated person answers the request. */
  due?: number;
  /** Stamina from this friend waits to be taken. */
  gift?: true;
}

/** How someone stands to another, seen from his own record. */
export enum Relation {
  Friends = 1,
  Asked = 2,
  Refused = 3,
  AskedByOther = 4,
  RefusedOther = 5,
  None = 99,
}
