import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import protobuf from 'protobufjs';
import * as codes from '../../content/enums';
import { Msg_Protocol, Msg_Push_Protocol, type RequestInfo } from '../../content/proto/routes';
import { parseSchema } from '../../src/network/records';
import { autoPath, project, publicPath, write } from './step';

const folder = join(project, 'content/proto');
const scalars: Record<string, string> = { int32: 'number', uint32: 'number', int64: 'number', bool: 'boolean', string: 'string' };

const head = '// Written by the content build.\n';
const syntax = 'syntax = "proto3";';

/** Writes the schema that client and server load, and its types and constants for both. */
export async function run(): Promise<void> {
  const names = (await readdir(folder)).filter((name) => name.endsWith('.proto')).sort();
  const sources = await Promise.all(names.map(read));
  const text = `${syntax}\n\n${sources.join('\n')}`;
  // Removes comments, because the client parses the text at every start.
  const short = text.replace(/\s*\/\/.*$/gm, '').replace(/^\s*\n/gm, '');
  const root = parseSchema(short);
  check(root);
  await write(publicPath('bundle/protos/Proto.txt'), short);
  await write(autoPath('messages.ts'), `${head}\n${typesOf(root)}\n${mapOf(root)}`);
  await write(autoPath('other/Proto.ts'), `${head}\n${constantsOf(root)}`);
  const wire = await readFile(join(project, 'content/wire.proto'), 'utf8');
  const frames = parseSchema(wire).lookup('Tessel.Core.Protocols');
  if (!(frames instanceof protobuf.Namespace)) throw new Error('content/wire.proto: the package is missing');
  await write(
    autoPath('wire.ts'),
    `${head}\n${constantsOf(frames)}\n${typesOf(frames)}\n/** Schema of headers and handshake. */\nexport const wireSchema = ${JSON.stringify(wire)};\n`,
  );
}

/** Reads a schema file, without its syntax line if it has one. Parses it alone, so that an error names the file and its line. */
async function read(name: string): Promise<string> {
  const source = (await readFile(join(folder, name), 'utf8')).replace(syntax, '');
  try {
    protobuf.parse(`${syntax} ${source}`);
  } catch (error) {
    throw new Error(`content/proto/${name}: ${(error as Error).message}`);
  }
  return source;
}

const messagesIn = (space: protobuf.NamespaceBase): protobuf.Type[] =>
  space.nestedArray.filter((item): item is protobuf.Type => item instanceof protobuf.Type);

/** Fails the build if a route names an unknown message, or a page a request that does not exist. */
function check(root: protobuf.Root): void {
  const names = new Set(['', 'Status', ...messagesIn(root).map((type) => type.name)]);
  const unknown = [
    ...Object.values(Msg_Protocol).flatMap((entry) => [entry.CS, entry.SC]),
    ...Object.values(Msg_Push_Protocol).map((entry) => entry.sc),
  ].find((name) => !names.has(name));
  if (unknown) throw new Error(`content/proto/routes.ts names ${unknown}, which is no message`);
  const requests = Object.values<RequestInfo>(Msg_Protocol);
  const mistyped = requests.flatMap((entry) => entry.changedBy ?? []).find((start) => !requests.some(({ Req }) => Req.startsWith(start)));
  if (mistyped) throw new Error(`content/proto/routes.ts names ${mistyped}, which is no request`);
  const repeated = requests.find((entry) => entry.reads && entry.needs);
  if (repeated) throw new Error(`content/proto/routes.ts: ${repeated.Req} has both "reads" and "needs"`);
  for (const shared of root.nestedArray) if (shared instanceof protobuf.Enum) compare(shared);
}

/** Fails the build if a code has another number in messages, as the server uses them, than in tables and client. */
function compare({ name, values }: protobuf.Enum): void {
  const ours = (codes as Record<string, Record<string, unknown>>)[`E_${name}`] ?? {};
  for (const [member, value] of Object.entries(values)) {
    const own = ours[member.slice(name.length + 1)];
    if (own !== undefined && own !== value) throw new Error(`${member} is ${value} in content/proto, and ${own} in content/enums.ts`);
  }
}

function typesOf(space: protobuf.NamespaceBase): string {
  const lines: string[] = [];
  for (const type of messagesIn(space)) {
    lines.push(`export interface ${type.name} {`);
    for (const field of type.fieldsArray) {
      const base = scalars[field.type] ?? (field.resolvedType instanceof protobuf.Enum ? 'number' : field.type);
      const optional = !field.repeated && field.resolvedType instanceof protobuf.Type;
      const shown = field instanceof protobuf.MapField ? `Record<string, ${base}>` : `${base}${field.repeated ? '[]' : ''}`;
      lines.push(`  ${field.name}${optional ? '?' : ''}: ${shown};`);
    }
    lines.push('}', '');
  }
  return lines.join('\n');
}

function mapOf(root: protobuf.Root): string {
  const lines = ['/** Every message by its name. */', 'export interface Messages {'];
  for (const type of messagesIn(root)) lines.push(`  ${type.name}: ${type.name};`);
  lines.push('}', '');
  return lines.join('\n');
}

function constantsOf(space: protobuf.NamespaceBase): string {
  const lines: string[] = [];
  for (const item of space.nestedArray) {
    if (!(item instanceof protobuf.Enum)) continue;
    lines.push(`export enum ${item.name} {`);
    for (const [name, value] of Object.entries(item.values)) lines.push(`  ${name} = ${value},`);
    lines.push('}', '');
  }
  return lines.join('\n');
}
