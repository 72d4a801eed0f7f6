import { E_BaseAttributeType } from '../enums';

/** An enum. */
type Names = Readonly<Record<string, string | number>>;

/** How a column is stored, and the types of its values: as they are read, and as rows write them. */
export interface Column<T, Written = T> {
  readonly kind: 'int' | 'text' | 'decimal';
  /** 0 one value, 1 a list, 2 a list of lists. */
  readonly depth: 0 | 1 | 2;
  /** Table that the values refer to, by row id. */
  readonly ref?: string;
  /** Only the first value of each list is an id, as in `pairs`. */
  readonly firstOnly?: boolean;
  /** Numbers below 0 are allowed. */
  readonly signed?: boolean;
  /** Path of the picture, clip, skeleton or sound that a name stands for. The build fails if it does not exist. */
  readonly asset?: (value: string, row: Readonly<Record<string, unknown>>) => string;
  /** Not included in the client's tables. */
  readonly serverOnly?: boolean;
  /** An enum. Rows contain its names, and the numbers are stored. The build fails for unknown numbers. */
  readonly names?: Names;
  /** Never set. They only carry the types. */
  readonly value?: T;
  readonly written?: Written;
}

export type Columns = Record<string, Column<unknown>>;
type ValueOf<C> = C extends Column<infer T, unknown> ? T : never;
type WrittenOf<C> = C extends Column<unknown, infer W> ? W : never;

/** A row as written in the tables. Missing values are 0, '' or an empty list. */
export type RowOf<C extends Columns> = { Id: number } & { [K in Exclude<keyof C, 'Id'>]?: WrittenOf<C[K]> };

/** A row with numbers instead of names. */
export type KeptRow<C extends Columns> = { Id: number } & { [K in Exclude<keyof C, 'Id'>]?: ValueOf<C[K]> };

/** A row as it is read, without missing values. */
export type FullRow<C extends Columns> = { readonly Id: number } & { readonly [K in Exclude<keyof C, 'Id'>]: ValueOf<C[K]> };

export interface Table<C extends Columns = Columns> {
  readonly name: string;
  readonly columns: C;
  readonly rows: readonly KeptRow<C>[];
  /** Checks of `rules.ts`. Each returns the faults that it finds. */
  readonly rules: (() => string[])[];
}

/** All tables by name. */
export const tables = new Map<string, Table>();

export function table<C extends Columns>(name: string, columns: C, rows: readonly RowOf<C>[]): Table<C> {
  const made: Table<C> = { name, columns, rows: rows.map((row) => withNumbers(columns, row)), rules: [] };
  tables.set(name, made as unknown as Table);
  return made;
}

function withNumbers<C extends Columns>(columns: C, row: RowOf<C>): KeptRow<C> {
  const kept: Record<string, unknown> = { ...row };
  for (const [name, { names }] of Object.entries(columns)) {
    const value = kept[name];
    // Unknown names stay, and the build reports them.
    if (names && typeof value === 'string') kept[name] = names[value] ?? value;
  }
  return kept as KeptRow<C>;
}

export const int: Column<number> = { kind: 'int', depth: 0 };
export const ints: Column<number[]> = { kind: 'int', depth: 1 };
export const intRows: Column<number[][]> = { kind: 'int', depth: 2 };
export const text: Column<string> = { kind: 'text', depth: 0 };
export const texts: Column<string[]> = { kind: 'text', depth: 1 };
export const textRows: Column<string[][]> = { kind: 'text', depth: 2 };
export const decimal: Column<number> = { kind: 'decimal', depth: 0 };
export const decimals: Column<number[]> = { kind: 'decimal', depth: 1 };

/** A value of an enum. */
export const code = <E extends Names>(names: E): Column<number, keyof E | E[keyof E]> => ({ kind: 'int', depth: 0, names });

export const codes = (names: Names): Column<number[]> => ({ ...ints, names });
/** `[code, number]`. */
export const codePairs = (names: Names): Column<number[][]> => ({ ...intRows, names, firstOnly: true });

/** Row ids of another table; 0 and below mean none. The build refuses an id without a row. */
export const ref = (table: string): Column<number> => ({ ...int, ref: table });
export const refs = (table: string): Column<number[]> => ({ ...ints, ref: table });
export const refRows = (table: string): Column<number[][]> => ({ ...intRows, ref: table });
/** `[id, count]`, with the id of a row in the table. */
export const pair = (table: string): Column<number[]> => ({ ...ints, ref: table, firstOnly: true });
export const pairs = (table: string): Column<number[][]> => ({ ...intRows, ref: table, firstOnly: true });

export const server = <T, W>(column: Column<T, W>): Column<T, W> => ({ ...column, serverOnly: true });
/** A column whose numbers may be below 0. The build refuses them in all others. */
export const signed = <T>(column: Column<T>): Column<T> => ({ ...column, signed: true });
/** `[attribute, value]` or `[attribute, lowest, highest]`. A value below 0 shortens a cooldown, for example. */
export const attributes = signed(codePairs(E_BaseAttributeType));

/** Name of a picture below /img/. With `byId`, an empty name means the row's id. */
export const picture = (folder: string, byId = false): Column<string> => ({
  ...text,
  asset: (name, { Id }) => (name || byId ? `img/${folder}${(name || String(Id)).replace('/img/', '')}` : ''),
});
/** Name of a picture in the UI package "Common"; empty = the row's id. */
export const commonPicture: Column<string> = { ...text, asset: (name, { Id }) => `ui/Common/${name || Id}` };
/** Grounds of a battle: "bg_scene_1_2" is the second frame of the clip "bgImg/1". */
export const grounds: Column<string[]> = { ...texts, asset: (name) => `mc/${name.replace(/^bg_scene_(\d+)_[12]$/, 'bgImg/$1')}` };
export const sound: Column<string> = { ...text, asset: (key) => key && `sound/${key}` };
