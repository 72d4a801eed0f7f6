/** An enum. */
type Names = Readonly<Record<string, string | number>>;

/** How a column is kept, and the types of its values: as they are read, and as rows write them. */
export interface Column<T, Written = T> {
  readonly kind: 'int' | 'text' | 'decimal';
  /** 0 one value, 1 a list, 2 a list of lists. */
  readonly depth: 0 | 1 | 2;
  /** The table whose row ids the values are. */
  readonly ref?: string;
  /** In `pairs` only the first of each list is an id. */
  readonly firstOnly?: boolean;
  /** Where the client finds the picture, clip, skeleton or sound that a value names; the build refuses what is not there. */
  readonly asset?: (value: string, row: Readonly<Record<string, unknown>>) => string;
  /** Left out of what the client loads. */
  readonly serverOnly?: boolean;
  /** Codes with names: rows write the name, the number is kept. The build refuses numbers without a name. */
  readonly names?: Names;
  /** Never set: they carry the types. */
  readonly value?: T;
  readonly written?: Written;
}

export type Columns = Record<string, Column<unknown>>;
type ValueOf<C> = C extends Column<infer T, unknown> ? T : never;
type WrittenOf<C> = C extends Column<unknown, infer W> ? W : never;

/** A row as it is written: what is left out reads as 0, '' or an empty list. */
export type RowOf<C extends Columns> = { Id: number } & { [K in Exclude<keyof C, 'Id'>]?: WrittenOf<C[K]> };

/** The same with numbers in place of names. */
export type KeptRow<C extends Columns> = { Id: number } & { [K in Exclude<keyof C, 'Id'>]?: ValueOf<C[K]> };

/** A row as it is read. */
export type FullRow<C extends Columns> = { readonly Id: number } & { readonly [K in Exclude<keyof C, 'Id'>]: ValueOf<C[K]> };

export interface Table<C extends Columns = Columns> {
  readonly name: string;
  readonly columns: C;
  readonly rows: readonly KeptRow<C>[];
  /** What must fit together, see `rules.ts`: each gives the faults it finds. */
  readonly rules: (() => string[])[];
}

/** By name. */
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
    // An unknown name stays: the build tells of it.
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

/** One of the codes of an enum. */
export const code = <E extends Names>(names: E): Column<number, keyof E | E[keyof E]> => ({ kind: 'int', depth: 0, names });

/** Row ids of another table; 0 and below mean none. The build refuses an id without a row. */
export const ref = (table: string): Column<number> => ({ ...int, ref: table });
export const refs = (table: string): Column<number[]> => ({ ...ints, ref: table });
/** `[id, count]`, the id a row of the table. */
export const pair = (table: string): Column<number[]> => ({ ...ints, ref: table, firstOnly: true });
export const pairs = (table: string): Column<number[][]> => ({ ...intRows, ref: table, firstOnly: true });

export const server = <T, W>(column: Column<T, W>): Column<T, W> => ({ ...column, serverOnly: true });

/** Name of a picture below /img/; with `byId` an empty one means the row's id. */
export const picture = (folder: string, byId = false): Column<string> => ({
  ...text,
  asset: (name, { Id }) => (name || byId ? `img/${folder}${(name || String(Id)).replace('/img/', '')}` : ''),
});
/** Name of a picture in the UI package "Common"; empty = the row's id. */
export const commonPicture: Column<string> = { ...text, asset: (name, { Id }) => `ui/Common/${name || Id}` };
export const sound: Column<string> = { ...text, asset: (key) => key && `sound/${key}` };
