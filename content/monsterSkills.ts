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
 * What the values of each kind are called: first those in `CF1` to `CF4`, then those in the list `CF5`; a name with dots takes
 * all that are left.
 *
 * Rates are 1/10000: `harm` of the monster's attack, `heal` of the full hp, `belowHp` of the hp from which on it counts. Times
 * are ms, speeds units a second, `reach` is the distance to the hero from which on it is cast.
 */
export const skillValues = {
  /** `who`: 1 itself, 2 others. */
  Treatment: ['heal', 'belowHp', 'count', 'who'],
  Treatment2: ['heal', 'belowHp', 'count', 'who'],

  // Shots fall in some of so many equal columns.
  Fire: ['harm', 'columns', 'shots', 'interval', 'waves', 'speed'],
  Floor: ['harm', 'columns', 'shots', 'interval', 'waves'],
  Kick: ['harm', 'columns', 'shots', 'interval', 'waves'],
  /** `stay`: how long the ice of elites and bosses lies. */
  Ice: ['harm', 'columns', 'shots', 'stay'],
  Ele: ['harm', 'waves', 'shots', 'interval', 'reach'],
  ThrowStone: ['harm', 'waves', 'shots', 'interval', 'reach'],
  VenomFall: ['harm', 'waves', '', 'interval', 'reach'],
  AngleShoot: ['harm', 'shots'],
  /** `pattern`: Danmaku row. */
  Danmoku: ['harm', 'pattern'],
  /** Cooldowns of the hero are multiplied by `cooldown` (a rate) for `seconds`. */
  CobWeb: ['waves', '', 'interval', 'reach', 'seconds', 'cooldown'],

  /** `formation`: Formation row. */
  Summon: ['formation'],
  /** `look`: Pokedex row. `above`: distance above the caster. */
  Summon2: ['look', 'count', 'speed', 'belowHp', 'above'],
  /** `monster`: Monster row. */
  Summon3: ['monster', 'count', 'speed', 'belowHp', 'above'],
  /** They fly `from` to `to` rows ahead. */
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
  /** `when`: 1 every `wait` ms, 2 once when the hp are below the share `wait` (0 to 1), 3 whenever it hurts the hero. */
  ReturnHp: ['when', 'wait', 'heal'],
  /** `of`: 1 the full hp, 2 the damage. */
  AbsorbHarm: ['chance', 'of', 'heal', '', '...elements'],
  /** `skills`: MonsterSkill rows that it gets. */
  LowBlood: ['belowHp', '', '', '', '...skills'],

  /** Flees whenever it has lost the rate `loss` of its hp, and comes back `times` times when the hero has passed it. */
  Teleport: ['loss', 'times'],
  /** It sees the hero within `sight`, and comes straight at him within `near`. */
  Ghost: ['sight', 'speed', 'near', 'nearSpeed'],
  Sprint: ['reach', 'speed', 'lasts'],
  /** `homes`: 1 = follows the hero. `way`: how far it leaps otherwise; 0 = as far as `reach`. */
  Jump: ['reach', 'charge', 'speed', 'homes', 'harm', 'way'],
  /** Directions: −1 left or up, 1 right or down, 0 at random. The others are edges of its ground; 0 = those of the field. */
  Move: ['x', 'speedX', 'y', 'speedY', 'turns', 'left', 'right', 'top', 'bottom'],
  /** `direction`: 1 up, 2 down, 3 left, 4 right. At the line `end` it begins again, so far `back`. */
  LoopMove: ['direction', 'speed', 'end', 'back'],
  /** `rest`: seconds. */
  ToAndFroMove: ['direction', 'speed', 'way', 'rest'],

  // Without effect.
  Strengther: [],
  Danmoku2: [],
  ToAndFroMove2: [],
} as const satisfies Record<SkillKind, readonly string[]>;

type Names<K extends SkillKind> = Exclude<(typeof skillValues)[K][number], ''>;
type Lists<K extends SkillKind> = Names<K> extends infer N ? (N extends `...${infer List}` ? List : never) : never;
/** The values of a kind, by name. */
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

/** What is missing in a row reads as 0. */
export function valuesOf<K extends SkillKind>(kind: K, row: Omit<Columns, 'CF5'> & { readonly CF5: readonly number[] }): SkillValues<K> {
  const all = [row.CF1, row.CF2, row.CF3, row.CF4, ...row.CF5];
  const named = skillValues[kind].flatMap((name: string, i) => {
    if (!name) return [];
    return [name.startsWith('...') ? [name.slice(3), all.slice(i)] : [name, all[i] ?? 0]];
  });
  return Object.fromEntries(named);
}

/** The columns of a row. */
export function columnsOf<K extends SkillKind>(kind: K, values: Partial<SkillValues<K>>): Columns {
  const given = values as Readonly<Record<string, number | readonly number[] | undefined>>;
  const all = skillValues[kind].flatMap((name: string) => given[name.replace('...', '')] ?? (name.startsWith('...') ? [] : 0));
  const last = all.findLastIndex((value) => value !== 0);
  const [CF1 = 0, CF2 = 0, CF3 = 0, CF4 = 0, ...CF5] = all.slice(0, Math.max(4, last + 1));
  return { CF1, CF2, CF3, CF4, CF5 };
}
