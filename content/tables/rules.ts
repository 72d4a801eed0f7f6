// Rules stand below the rows of a table. The content build reports each row that breaks one.
import { E_BuyType } from '../vocabulary';
import type { Column, Columns, FullRow, Table } from './columns';
import { tables } from './columns';
import type * as all from './index';

type All = typeof all;
type Name = keyof All;
type Row<N extends Name> = FullRow<All[N]['columns']>;

/** A condition for every row. `expected` completes the message: "Shop 11, LimitCount: found 0, expected a limit". */
export function must<C extends Columns>(
  table: Table<C>,
  column: keyof FullRow<C> & string,
  expected: string,
  holds: (row: FullRow<C>) => unknown,
): void {
  table.rules.push(() =>
    allRows(table)
      .filter((row) => !holds(row))
      .map((row) => fault(table.name, row.Id, column, row[column], expected)),
  );
}

/** Rows that the code uses by id. They must exist. */
export function fixed(table: Table, ids: readonly number[], use: string): void {
  const isMissing = (id: number): boolean => !find(table.name as Name, id);
  table.rules.push(() => ids.filter(isMissing).map((id) => fault(table.name, id, 'Id', undefined, `a row: ${use}`)));
}

/** Rows that fill fixed places on a screen: all must exist, and no others. */
export function only(table: Table, ids: readonly number[], use: string): void {
  fixed(table, ids, use);
  must(table, 'Id', `only ${ids.join(', ')}: ${use}`, ({ Id }) => ids.includes(Id));
}

/** No two rows may have the same key. Rows without a key do not count. */
export function once<C extends Columns>(
  table: Table<C>,
  column: keyof FullRow<C> & string,
  expected: string,
  keyOf: (row: FullRow<C>) => string | number | false,
): void {
  must(table, column, expected, (row) => {
    const key = keyOf(row);
    return !key || allRows(table).find((other) => keyOf(other) === key) === row;
  });
}

/** A column whose values are ids of a table only in rows of these types; below 0 = none. `kind`: the column with the type. */
export function belongs(table: Table, column: string, types: { readonly [N in Name]?: readonly number[] }, kind = 'Type'): void {
  for (const [owner, list = []] of Object.entries(types) as [Name, readonly number[]][]) {
    must(table, column, `rows of ${owner}`, (row) => {
      const ids = [row[column]].flat() as number[];
      return !list.includes(row[kind] as number) || ids.every((id) => id < 0 || find(owner, id));
    });
  }
}

type Goods = Table<{ BuyType: Column<number, unknown>; Consume: Column<number[][]>; LimitCount: Column<number> }>;

/** Goods for items need a price, free ones and those for videos a limit: players could take them without end. */
export function priced(table: Goods): void {
  must(table, 'Consume', 'a price for the BuyType Items only', ({ BuyType, Consume }) => {
    return (BuyType === E_BuyType.Items) === Consume.length > 0;
  });
  must(table, 'LimitCount', 'a limit for free goods and videos', ({ BuyType, LimitCount }) => {
    return BuyType === E_BuyType.Items || BuyType === E_BuyType.Money || LimitCount;
  });
}

/** Rewards by place: each row must begin after the last place of the row before, or at 1. */
export function bands(table: Table<{ Order1: Column<number>; Order2: Column<number> }>): void {
  const lastBefore = (id: number): number => allRows(table).find(({ Id }) => Id === id - 1)?.Order2 ?? 0;
  must(table, 'Order1', 'the place after those of the row before', ({ Id, Order1 }) => Order1 === 1 || Order1 === lastBefore(Id) + 1);
}

/** Targets that players reach one after the other. `list`: the column that tells to which list a row belongs. */
export function rising<C extends Columns>(table: Table<C>, column: keyof FullRow<C> & string, list?: keyof FullRow<C>): void {
  must(table, column, 'more than in the row before', (row) => {
    const before = allRows(table).filter((other) => other.Id < row.Id && (!list || other[list] === row[list]));
    return Number(row[column]) > Math.max(0, ...before.map((other) => Number(other[column])));
  });
}

/** How much of an item all tasks of a table bring together. */
export const fromTasks = (tasks: 'DailyTask' | 'CampTask', item: number): number =>
  rowsOf(tasks)
    .flatMap(({ Reward }) => Reward)
    .reduce((sum, [id, count = 0]) => sum + (id === item ? count : 0), 0);

/** The numbers of an enum. */
export const valuesOf = (names: Readonly<Record<string, string | number>>): number[] =>
  Object.values(names).filter((value) => typeof value === 'number');

/** Message about a faulty row. */
export const fault = (table: string, row: number, column: string, found: unknown, expected: string): string =>
  `${table} ${row}, ${column}: found ${JSON.stringify(found) ?? 'nothing'}, expected ${expected}`;

/** A row of any table. Rules can use all tables, because they run after all are loaded. */
export const find = <N extends Name>(name: N, id = 0): Row<N> | undefined => rowsById(name).get(id);
export const rowsOf = <N extends Name>(name: N): Row<N>[] => [...rowsById(name).values()];

const allRows = <C extends Columns>(table: Table<C>): FullRow<C>[] => rowsOf(table.name as Name) as unknown as FullRow<C>[];

const filled = new Map<string, ReadonlyMap<number, unknown>>();

/** Rows with 0, '' or an empty list for missing values. */
function rowsById<N extends Name>(name: N): ReadonlyMap<number, Row<N>> {
  let rows = filled.get(name);
  if (!rows) {
    const table = tables.get(name);
    if (!table) throw new Error(`there is no table ${name}`);
    const empty = Object.fromEntries(
      Object.entries(table.columns).map(([column, { kind, depth }]) => [column, depth ? [] : kind === 'text' ? '' : 0]),
    );
    const given = (row: object): object => Object.fromEntries(Object.entries(row).filter(([, value]) => value !== undefined));
    rows = new Map(table.rows.map((row) => [row.Id, { ...empty, ...given(row) }]));
    filled.set(name, rows);
  }
  return rows as ReadonlyMap<number, Row<N>>;
}
