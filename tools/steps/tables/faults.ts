import type { Column, Columns, Table } from '../../../content/tables/columns';
import { fault } from '../../../content/tables/rules';
import { assets } from './assets';

type Row = Readonly<Record<string, unknown>> & { readonly Id: number };

/** Columns that no row may leave out: there would be no name or no reward, or battles would stop. */
const needed = [
  ...['Name', 'Reward', 'TaskType', 'Hp', 'Atk', 'MonsterId', 'MonsterGroupPool'],
  ...['MaxPrice', 'MaxCount', 'Code'],
  ...['OptionWeight', 'EventWeight', 'HeroBulletId', 'PreFab', 'PrefabPath', 'Effect', 'FoeSkill'],
];

/** Tables that may be without rows: no gift codes run, or no gift is offered in a chat. */
const optional = ['CDKEY', 'RandomGift'];

/** Finds values in the rows that are wrong or do not fit together. */
export function findFaults(all: readonly Table[]): string[] {
  const ids = new Map(all.map((table) => [table.name, new Set(table.rows.map((row) => row.Id))]));
  const known = assets();
  return all.flatMap((table) => {
    const faults = table.rows.length || optional.includes(table.name) ? [] : [fault(table.name, 1, 'Id', undefined, 'a row')];
    const seen = new Set<number>();
    for (const row of table.rows as readonly Row[]) {
      if (seen.has(row.Id)) faults.push(fault(table.name, row.Id, 'Id', row.Id, 'an id that no other row has'));
      seen.add(row.Id);
      for (const name in row)
        if (!(name in table.columns)) faults.push(fault(table.name, row.Id, name, row[name], 'a column of the table'));
      for (const [name, column] of Object.entries(table.columns as Columns)) {
        const isMissing = needed.includes(name) && [row[name]].flat().every((value) => !value);
        const expected = isMissing ? 'a value' : wrongValue(column, row[name], row, ids, known);
        if (expected) faults.push(fault(table.name, row.Id, name, row[name], expected));
      }
    }
    return [...faults, ...table.rules.flatMap((rule) => rule())];
  });
}

/** What the column expects if the value is wrong; undefined if the value is right. */
function wrongValue(
  column: Column<unknown>,
  value: unknown,
  row: Row,
  ids: ReadonlyMap<string, ReadonlySet<number>>,
  known: ReadonlySet<string>,
): string | undefined {
  if (column.asset) {
    const names = column.depth ? ((value ?? []) as string[]) : [(value ?? '') as string];
    const lost = names.map((name) => column.asset?.(name, row)).find((path) => path && !known.has(path));
    if (lost) return `something that is drawn or composed: there is no ${lost}`;
  }
  // A code that is left out counts as 0.
  if (value === undefined && column.names && !column.depth) value = 0;
  if (value === undefined || column.kind === 'text') return undefined;
  const numbers = [value].flat(2) as number[];
  const lists = column.depth === 2 ? (value as number[][]) : [numbers];
  const codes = column.firstOnly ? lists.flatMap((list) => list.slice(0, 1)) : numbers;
  const { names } = column;
  if (names && codes.some((code) => !Object.values(names).includes(code)))
    return `one of ${Object.keys(names)
      .filter((name) => Number.isNaN(Number(name)))
      .join(', ')}`;
  // Larger numbers would be cut off silently.
  if (column.kind === 'int' && numbers.some((number) => number !== (number | 0))) return 'whole numbers of 32 bits';
  if (!column.signed && numbers.some((number) => number < 0)) return 'numbers from 0: the column is not `signed`';
  if (column.firstOnly && lists.some((list) => list.length && !list[1])) return 'a number with each id, and not 0';
  if (!column.ref) return undefined;
  const target = ids.get(column.ref);
  if (!target) return `a table ${column.ref}`;
  const lost = codes.filter((id) => id > 0 && !target.has(id));
  return lost.length ? `rows of ${column.ref}: there is no ${lost.join(', ')}` : undefined;
}
