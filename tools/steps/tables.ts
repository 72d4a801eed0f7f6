import { join } from 'node:path';
import protobuf from 'protobufjs';
import * as content from '../../content/tables';
import type { Column, Columns, Table } from '../../content/tables/columns';
import { rowsOf } from '../../content/tables/rules';
import { autoPath, project, publicPath, write } from './step';
import { findFaults } from './tables/faults';

const wrappers = { int: 'Ints', text: 'Texts', decimal: 'Decimals' } as const;
const scalars = { int: 'int32', text: 'string', decimal: 'double' } as const;
const types = { int: 'number', text: 'string', decimal: 'number' } as const;

/** Writes schema and data of the tables for the client, and the row types for client and server. */
export async function run(): Promise<void> {
  const all = Object.values(content) as unknown as Table[];
  const faults = findFaults(all);
  if (faults.length) throw new Error(`tables:\n  ${faults.join('\n  ')}`);
  const schema = schemaOf(all);
  await write(publicPath('config/config.proto'), schema);
  await write(publicPath('config/config.bin'), encode(schema, all));
  await write(
    join(project, 'build/tables.json'),
    // All columns, including those that only the server reads.
    JSON.stringify(Object.fromEntries(all.map((table) => [table.name, rowsOf(table.name as keyof typeof content)]))),
  );
  await write(autoPath('tables.ts'), rowTypes(all));
  await write(autoPath('other/Config.ts'), `// Written by the content build.\n\nexport * as Cfg from '../../../content/enums';\n`);
}

const loaded = (table: Table): [string, Column<unknown>][] =>
  Object.entries(table.columns as Columns).filter(([, column]) => !column.serverOnly);

function schemaOf(all: Table[]): string {
  const lines = ['syntax = "proto3";'];
  for (const [kind, name] of Object.entries(wrappers)) {
    lines.push(`message ${name} { repeated ${scalars[kind as keyof typeof scalars]} protoTempArrWaitForFormat = 1; }`);
  }
  for (const table of all) {
    const fields = loaded(table).map(([name, { kind, depth }], index) => {
      const type = depth === 2 ? wrappers[kind] : scalars[kind];
      return `${depth ? 'repeated ' : ''}${type} ${name} = ${index + 1};`;
    });
    lines.push(`message ${table.name}Row { ${fields.join(' ')} }`);
  }
  lines.push('message Cfg {', ...all.map((table, index) => `  repeated ${table.name}Row ${table.name} = ${index + 1};`), '}');
  return lines.join('\n');
}

function encode(schema: string, all: Table[]): Uint8Array {
  const { root } = protobuf.parse(schema, new protobuf.Root(), { keepCase: true });
  const cfg = root.lookupType('Cfg');
  const file = Object.fromEntries(
    all.map((table) => {
      const nested = loaded(table).filter(([, column]) => column.depth === 2);
      const rows = table.rows.map((row) => {
        const copy: Record<string, unknown> = { ...row };
        for (const [name] of nested) {
          copy[name] = ((copy[name] ?? []) as unknown[]).map((list) => ({ protoTempArrWaitForFormat: list }));
        }
        return copy;
      });
      return [table.name, rows];
    }),
  );
  return cfg.encode(cfg.fromObject(file)).finish();
}

function rowTypes(all: Table[]): string {
  const lines = ['// Written by the content build.', ''];
  for (const table of all) {
    lines.push(`export interface ${table.name}Row {`);
    for (const [name, { kind, depth }] of loaded(table)) {
      lines.push(
        `  readonly ${name}: ${depth === 2 ? 'readonly (readonly ' : depth ? 'readonly ' : ''}${types[kind]}${['', '[]', '[])[]'][depth]};`,
      );
    }
    lines.push('}', '');
  }
  lines.push('/** The row type of every table, by the name of the table. */', 'export interface Tables {');
  for (const table of all) lines.push(`  ${table.name}: ${table.name}Row;`);
  lines.push('}', '');
  return lines.join('\n');
}
