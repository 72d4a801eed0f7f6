import { E_BuyType } from '../vocabulary';
import type { Columns, FullRow, Table } from './columns';
import { tables } from './columns';
import type * as all from './index';

type All = typeof all;
type Name = keyof All;

type Row<N extends Name> = FullRow<All[N]['columns']>;

const filled = new Map<string, ReadonlyMap<number, unknown>>();

/** Rows by id, with 0, '' or an empty list for missing values. */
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

/** The rows of a table. Within rules, for tables that may not be loaded yet. */
export const rowsOf = <N extends Name>(name: N): Row<N>[] => [...rowsById(name).values()];

export const find = <N extends Name>(name: N, id = 0): Row<N> | undefined => rowsById(name).get(id);

/** Message about a faulty row. */
export const fault = (table: string, row: number, column: string, found: unknown, expected: string): string =>
  `${table} ${row}, ${column}: found ${JSON.stringify(found) ?? 'nothing'}, expected ${expected}`;

/** A condition for every row. The content build reports the rows that break it. */
export function must<C extends Columns>(
  table: Table<C>,
  column: keyof FullRow<C> & string,
  expected: string,
  holds: (row: FullRow<C>) => unknown,
): void {
  table.rules.push(() =>
    (rowsOf(table.name as Name) as unknown as FullRow<C>[])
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
  table.rules.push(() =>
    table.rows.filter(({ Id }) => !ids.includes(Id)).map(({ Id }) => fault(table.name, Id, 'Id', Id, `only ${ids.join(', ')}: ${use}`)),
  );
}

export const valuesOf = (names: Readonly<Record<string, string | number>>): number[] =>
  Object.values(names).filter((value) => typeof value === 'number');

/** Values that are ids of another table in rows of some types; below 0 = none. `kind`: the column with the type. */
export function belongs(table: Table, column: string, owners: Readonly<Record<number, Name>>, kind = 'Type'): void {
  table.rules.push(() =>
    (rowsOf(table.name as Name) as unknown as Readonly<Record<string, number | number[]>>[]).flatMap((row) => {
      const owner = owners[row[kind] as number];
      const isLost = owner && [row[column] ?? 0].flat().some((id) => id >= 0 && !find(owner, id));
      return isLost ? fault(table.name, row.Id as number, column, row[column], `rows of ${owner}`) : [];
    }),
  );
}

/** Goods for items need a price, all others a limit: players could take them without end. */
export function priced(table: Table): void {
  const rows = table.rows as readonly { Id: number; BuyType?: number; Consume?: number[][]; LimitCount?: number }[];
  table.rules.push(() =>
    rows
      .filter(({ BuyType, Consume = [], LimitCount }) => (BuyType === E_BuyType.Items ? !Consume.length : Consume.length || !LimitCount))
      .map(({ Id, Consume }) =>
        fault(table.name, Id, 'Consume', Consume, 'a price for the BuyType Items only, and a LimitCount for all others'),
      ),
  );
}

/** Rewards by place: each row must begin after the last place of the row before, or at 1. */
export function bands(table: Table): void {
  const rows = table.rows as readonly { Id: number; Order1?: number; Order2?: number }[];
  table.rules.push(() =>
    rows
      .filter(({ Order1 }, i) => Order1 !== 1 && Order1 !== (rows[i - 1]?.Order2 ?? 0) + 1)
      .map(({ Id, Order1 }) => fault(table.name, Id, 'Order1', Order1, 'the place after those of the row before')),
  );
}
