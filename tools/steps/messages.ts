import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import protobuf from 'protobufjs';
import { autoPath, project, publicPath, type Step, write } from './step';

const folder = join(project, 'content/proto');
const scalars: Record<string, string> = { int32: 'number', int64: 'number', string: 'string' };

/** The schema text that client and server load, and its types and constants for both. */
export const messages: Step = {
  name: 'messages',
  inputs: ['content/proto', 'content/wire.proto'],
  async run() {
    const names = (await readdir(folder)).filter((name) => name.endsWith('.proto')).sort();
    const sources = await Promise.all(names.map((name) => readFile(join(folder, name), 'utf8')));
    const text = `syntax = "proto3";\n\n${sources.join('\n')}`;
    // Comments are for us; the client parses the text at every start.
    const short = text.replace(/\s*\/\/.*$/gm, '').replace(/^\s*\n/gm, '');
    const { root } = protobuf.parse(short, new protobuf.Root(), { keepCase: true });
    root.resolveAll();
    await write(publicPath('bundle/protos/Proto.txt'), short);
    await write(autoPath('messages.ts'), typesOf(root));
    await write(autoPath('other/Proto.ts'), constantsOf(root));
    const wire = await readFile(join(project, 'content/wire.proto'), 'utf8');
    await write(
      autoPath('wire.ts'),
      `// Written by the content build.\n\n/** Schema of headers and handshake. */\nexport const wireSchema = ${JSON.stringify(wire)};\n`,
    );
  },
};

function typesOf(root: protobuf.Root): string {
  const types = root.nestedArray.filter((t): t is protobuf.Type => t instanceof protobuf.Type);
  const lines = ['// Written by the content build.', ''];
  for (const type of types) {
    lines.push(`export interface ${type.name} {`);
    for (const field of type.fieldsArray) {
      const base = scalars[field.type] ?? (field.resolvedType instanceof protobuf.Enum ? 'number' : field.type);
      const optional = !field.repeated && field.resolvedType instanceof protobuf.Type;
      lines.push(`  ${field.name}${optional ? '?' : ''}: ${base}${field.repeated ? '[]' : ''};`);
    }
    lines.push('}', '');
  }
  lines.push('/** Every message by its name. */', 'export interface Messages {');
  for (const type of types) lines.push(`  ${type.name}: ${type.name};`);
  lines.push('}', '');
  return lines.join('\n');
}

function constantsOf(root: protobuf.Root): string {
  const lines = ['// Written by the content build.', ''];
  for (const item of root.nestedArray) {
    if (!(item instanceof protobuf.Enum)) continue;
    lines.push(`export enum ${item.name} {`);
    for (const [name, value] of Object.entries(item.values)) lines.push(`  ${name} = ${value},`);
    lines.push('}', '');
  }
  return lines.join('\n');
}
