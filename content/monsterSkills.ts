/** Kinds of the monsters' skills: `Type` of the table MonsterSkill. */
export enum SkillType {
  Treatment = 1,
  Fire,
  Ele,
  Floor,
  TP,
  Ice,
  Strengther,
  AngleShoot,
  VenomFall,
  Kick,
  Summon,
  Teleport,
  DieItem,
  DieItemMust,
  Ghost,
  ThrowStone,
  Danmoku,
  Fission,
  Summon2,
  Move,
  Sprint,
  ReturnHp,
  Shield,
  Dodge,
  Treatment2,
  Summon3,
  LowBlood,
  Fission2,
  AbsorbHarm,
  CobWeb,
  Jump,
  LoopMove,
  ToAndFroMove,
  Danmoku2,
  ToAndFroMove2,
}
export type SkillKind = keyof typeof SkillType;

/**
 * Names of the values of each kind. The first four are in `CF1` to `CF4`, the others in the list `CF5`. A name with
 * dots takes the rest of the list.
 *
 * Rates are in 1/10000: `harm` of the monster's attack, `heal` of the full hp. With `belowHp` the skill needs hp below
 * this rate. Times are in ms, speeds in units per second. `reach` is the distance to the hero at which the skill is
 * cast.
 */
const skillValues = {
  /** `who`: 1 the monster itself, 2 others. */
  Treatment: ['heal', 'belowHp', 'count', 'who'],
  Treatment2: ['heal', 'belowHp', 'count', 'who'],

  // The field is divided into `columns` equal columns. Shots fall in some of them.
  Fire: ['harm', 'columns', 'shots', 'interval', 'waves', 'speed'],
  Floor: ['harm', 'columns', 'shots', 'interval', 'waves'],
  Kick: ['harm', 'columns', 'shots', 'interval', 'waves'],
  /** `stay`: time for which the ice of elites and bosses lies on the ground. */
  Ice: ['harm', 'columns', 'shots', 'stay'],
  Ele: ['harm', 'waves', 'shots', 'interval', 'reach'],
  ThrowStone: ['harm', 'waves', 'shots', 'interval', 'reach'],
  VenomFall: ['harm', 'waves', '', 'interval', 'reach'],
  AngleShoot: ['harm', 'shots'],
  /** `pattern`: Danmaku row. */
  Danmoku: ['harm', 'pattern'],
  /** The hero's cooldowns are multiplied by the rate `cooldown` for `seconds`. */
  CobWeb: ['waves', '', 'interval', 'reach', 'seconds', 'cooldown'],

  /** `formation`: Formation row. */
  Summon: ['formation'],
  /** `look`: Pokedex row. `above`: distance above the caster. */
  Summon2: ['look', 'count', 'speed', 'belowHp', 'above'],
  /** `monster`: Monster row. */
  Summon3: ['monster', 'count', 'speed', 'belowHp', 'above'],
  /** The new monsters land `from` to `to` rows ahead. */
  Fission: ['look', 'count', 'from', 'to'],
  Fission2: ['monster', 'count', 'from', 'to'],
  /** `count`: small monsters that it teleports. */
  TP: ['count'],

  /** `prop`: Prop row. `rows`: how many rows ahead it lands, from and to. */
  DieItem: ['prop', '', 'chance', 'count', '...rows'],
  DieItemMust: ['prop', 'least', 'most', '', '...rows'],

  /** `hits`: how many hits it absorbs. */
  Shield: ['hits'],
  Dodge: ['chance'],
  /** `when`: 1 every `wait` ms, 2 once when the hp are below the share `wait` (0 to 1), 3 whenever the monster hurts the hero. */
  ReturnHp: ['when', 'wait', 'heal'],
  /** `of`: 1 rate of the full hp, 2 rate of the damage. */
  AbsorbHarm: ['chance', 'of', 'heal', '', '...elements'],
  /** `skills`: MonsterSkill rows that the monster learns. */
  LowBlood: ['belowHp', '', '', '', '...skills'],

  /**
   * The monster flees whenever it has lost the rate `loss` of its hp. When the hero has passed it, it comes back, up to
   * `times` times.
   */
  Teleport: ['loss', 'times'],
  /** The monster follows the hero within the distance `sight`, and moves straight at him within `near`. */
  Ghost: ['sight', 'speed', 'near', 'nearSpeed'],
  Sprint: ['reach', 'speed', 'lasts'],
  /** `homes`: 1 = follows the hero. `way`: length of the jump otherwise; 0 = `reach`. */
  Jump: ['reach', 'charge', 'speed', 'homes', 'harm', 'way'],
  /**
   * Directions: −1 left or up, 1 right or down, 0 at random. The last four values are the edges of the area; 0 = those
   * of the field.
   */
  Move: ['x', 'speedX', 'y', 'speedY', 'turns', 'left', 'right', 'top', 'bottom'],
  /** `direction`: 1 up, 2 down, 3 left, 4 right. At the line `end` the monster teleports back by `back`. */
  LoopMove: ['direction', 'speed', 'end', 'back'],
  /** `direction` as for LoopMove. `rest`: seconds. */
  ToAndFroMove: ['direction', 'speed', 'way', 'rest'],

  // Without effect.
  Strengther: [],
  Danmoku2: [],
  ToAndFroMove2: [],
} as const satisfies Record<SkillKind, readonly string[]>;

type Names<K extends SkillKind> = Exclude<(typeof skillValues)[K][number], ''>;
type Lists<K extends SkillKind> = Names<K> extends infer N ? (N extends `...${infer List}` ? List : never) : never;
/** The values of a kind by name. */
export type SkillValues<K extends SkillKind> = { [N in Exclude<Names<K>, `...${string}`>]: number } & {
  [N in Lists<K>]: readonly number[];
};

interface Columns {
  CF1: number;
  CF2: number;
  CF3: number;
  CF4: number;
  CF5: number[];
}

/** Returns the values of a row by name. Missing ones are 0. */
export function valuesOf<K extends SkillKind>(kind: K, row: Omit<Columns, 'CF5'> & { readonly CF5: readonly number[] }): SkillValues<K> {
  const all = [row.CF1, row.CF2, row.CF3, row.CF4, ...row.CF5];
  const named = skillValues[kind].flatMap((name: string, i) => {
    if (!name) return [];
    return [name.startsWith('...') ? [name.slice(3), all.slice(i)] : [name, all[i] ?? 0]];
  });
  return Object.fromEntries(named);
}

/** Returns the columns of a row that has these values. */
export function columnsOf<K extends SkillKind>(kind: K, values: Partial<SkillValues<K>>): Columns {
  const given = values as Readonly<Record<string, number | readonly number[] | undefined>>;
  const all = skillValues[kind].flatMap((name: string) => given[name.replace('...', '')] ?? (name.startsWith('...') ? [] : 0));
  const last = all.findLastIndex((value) => value !== 0);
  const [CF1 = 0, CF2 = 0, CF3 = 0, CF4 = 0, ...CF5] = all.slice(0, Math.max(4, last + 1));
  return { CF1, CF2, CF3, CF4, CF5 };
}
