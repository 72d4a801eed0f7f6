import type * as content from '../../content/tables';
import type { KeptRow, Table } from '../../content/tables/columns';
import type { E_GlobalConfigKey } from '../../content/vocabulary';
import { Refusal } from './Refusal';

type Content = typeof content;
export type TableName = keyof Content;
/** A row with every column; what was left out reads as 0, '' or an empty list. */
export type Row<T extends TableName> = Content[T] extends Table<infer C> ? Readonly<Required<KeptRow<C>>> : never;

interface Loaded {
  list: readonly { Id: number }[];
  byId: ReadonlyMap<number, { Id: number }>;
  /** Rows by column and value. Built when a column is first asked for. */
  groups: Map<PropertyKey, ReadonlyMap<unknown, readonly unknown[]>>;
}

const file = new URL('../../build/tables.json', import.meta.url);
const tables = new Map<string, Loaded>();

/** Reads what the content build wrote: at the start, and when a designer asks for it. */
export function readTables(): void {
  // Not imported: the rules also run in pages of the development server, where there are no files.
  fillTables(JSON.parse(process.getBuiltinModule('node:fs').readFileSync(file, 'utf8')));
}

/** Replaces the tables that are given. */
export function fillTables(written: Record<string, { Id: number }[]>): void {
  for (const [name, rows] of Object.entries(written)) {
    const list = freeze(rows.sort((a, b) => a.Id - b.Id));
    tables.set(name, { list, byId: new Map(list.map((row) => [row.Id, row])), groups: new Map() });
  }
}

function freeze<T>(value: T): T {
  if (typeof value === 'object' && value !== null) for (const part of Object.values(value)) freeze(part);
  return Object.freeze(value);
}

/** All rows, by rising id. */
export const rows = <T extends TableName>(table: T): readonly Row<T>[] => (tables.get(table)?.list ?? []) as readonly Row<T>[];

/** Rows by their value in a column, each list by rising id. */
export function rowsBy<T extends TableName, C extends keyof Row<T>>(table: T, column: C): ReadonlyMap<Row<T>[C], readonly Row<T>[]> {
  const loaded = tables.get(table);
  const groups = loaded?.groups.get(column) ?? groupBy(rows(table), (row) => row[column]);
  loaded?.groups.set(column, groups);
  return groups as ReadonlyMap<Row<T>[C], readonly Row<T>[]>;
}

/** Rows with this value in a column, by rising id. */
export const rowsWith = <T extends TableName, C extends keyof Row<T>>(table: T, column: C, value: Row<T>[C]): readonly Row<T>[] =>
  rowsBy(table, column).get(value) ?? [];

function groupBy<T>(list: readonly T[], keyOf: (one: T) => unknown): Map<unknown, T[]> {
  const groups = new Map<unknown, T[]>();
  for (const one of list) groups.set(keyOf(one), [...(groups.get(keyOf(one)) ?? []), one]);
  return groups;
}

export const find = <T extends TableName>(table: T, id: number): Row<T> | undefined =>
  tables.get(table)?.byId.get(id) as Row<T> | undefined;

/** The row. Refuses the request if there is none. */
export function row<T extends TableName>(table: T, id: number): Row<T> {
  const found = find(table, id);
  if (!found) throw new Refusal('CONF_NOT_FOUND');
  return found;
}

/** A global setting, by its `GlobalConfig` row. */
export const setting = (id: E_GlobalConfigKey): number => row('GlobalConfig', id).IntValue;
export const settings = (id: E_GlobalConfigKey): readonly number[] => row('GlobalConfig', id).IntArrayValue;
