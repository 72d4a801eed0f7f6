/** How a column is kept, and the type of its values. */
export interface Column<T> {
  readonly kind: 'int' | 'text' | 'decimal';
  /** 0 one value, 1 a list, 2 a list of lists. */
  readonly depth: 0 | 1 | 2;
  /** The table whose row ids the values are. */
  readonly ref?: string;
  /** In `pairs` only the first of each list is an id. */
  readonly firstOnly?: boolean;
  /** Left out of what the client loads. */
  readonly serverOnly?: boolean;
  /** Never set: carries the type. */
  readonly value?: T;
}

export type Columns = Record<string, Column<unknown>>;
type ValueOf<C> = C extends Column<infer T> ? T : never;

/** A row as it is written: what is left out reads as 0, '' or an empty list. */
export type RowOf<C extends Columns> = { Id: number } & { [K in Exclude<keyof C, 'Id'>]?: ValueOf<C[K]> };

export interface Table<C extends Columns = Columns> {
  readonly name: string;
  readonly columns: C;
  readonly rows: readonly RowOf<C>[];
}

export const table = <C extends Columns>(name: string, columns: C, rows: readonly RowOf<C>[]): Table<C> => ({ name, columns, rows });

export const int: Column<number> = { kind: 'int', depth: 0 };
export const ints: Column<number[]> = { kind: 'int', depth: 1 };
export const intRows: Column<number[][]> = { kind: 'int', depth: 2 };
export const text: Column<string> = { kind: 'text', depth: 0 };
export const texts: Column<string[]> = { kind: 'text', depth: 1 };
export const textRows: Column<string[][]> = { kind: 'text', depth: 2 };
export const decimal: Column<number> = { kind: 'decimal', depth: 0 };
export const decimals: Column<number[]> = { kind: 'decimal', depth: 1 };

/** Row ids of another table; 0 and below mean none. The build refuses an id without a row. */
export const ref = (table: string): Column<number> => ({ ...int, ref: table });
export const refs = (table: string): Column<number[]> => ({ ...ints, ref: table });
/** `[id, count]`, the id a row of the table. */
export const pair = (table: string): Column<number[]> => ({ ...ints, ref: table, firstOnly: true });
export const pairs = (table: string): Column<number[][]> => ({ ...intRows, ref: table, firstOnly: true });

export const server = <T>(column: Column<T>): Column<T> => ({ ...column, serverOnly: true });
