// Builds everything that the client loads, from the sources in content/. Only what changed is built again.
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { autoPath, project, publicPath, write } from './steps/step';

/** A step of the build: the module `steps/<name>`. It is only loaded and run if an input has changed. */
interface Step {
  name: string;
  /** Files and folders. What they import counts too, and so does all code of the step. */
  inputs: string[];
  /** Steps whose output this step reads. */
  after?: string[];
}

const steps: Step[] = [
  { name: 'messages', inputs: ['content/proto', 'content/wire.proto'] },
  { name: 'tables', inputs: ['content/tables', 'content/pictures', 'content/clips', 'content/skeletons', 'content/sounds'] },
  { name: 'packages', inputs: ['content/ui', 'content/pictures'] },
  { name: 'pictures', inputs: ['content/pictures'] },
  { name: 'fonts', inputs: ['content', 'src', 'server'] },
  { name: 'skeletons', inputs: ['content/skeletons'] },
  { name: 'clips', inputs: ['content/clips', 'content/pictures'] },
  { name: 'particles', inputs: ['content/particles'] },
  { name: 'sounds', inputs: ['content/sounds'] },
  { name: 'agreements', inputs: ['content/agreements'] },
  { name: 'bundle', inputs: [], after: ['messages', 'pictures', 'fonts', 'particles', 'agreements'] },
];
const notesFile = join(project, 'build/content.json');

/** Folders among the sources that are none: code that the build writes, and the records of players. */
const written = [autoPath('/'), join(project, 'server/data/')];

function files(path: string): string[] {
  if (!existsSync(path) || written.some((folder) => `${path}/`.startsWith(folder))) return [];
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path, { withFileTypes: true })
    .sort((a, b) => (a.name < b.name ? -1 : 1))
    .flatMap((entry) => files(join(path, entry.name)));
}

const digests = new Map<string, Buffer>();

/** Hash of a file. Cached, because several steps read the same files. */
function digest(file: string): Buffer {
  const known = digests.get(file) ?? createHash('sha1').update(readFileSync(file)).digest();
  digests.set(file, known);
  return known;
}

/** Files that a file imports. Types do not count. */
function imports(file: string): string[] {
  if (!file.endsWith('.ts')) return [];
  const found = readFileSync(file, 'utf8').matchAll(/^(?:import|export) (?!type )[^;]*? from '(\.[^']+)'/gm);
  return [...found].flatMap(([, path]) => [`${path}.ts`, `${path}/index.ts`].flatMap((name) => files(join(dirname(file), name))));
}

function fingerprint(step: Step): string {
  const hash = createHash('sha1');
  const own = [`tools/steps/${step.name}.ts`, `tools/steps/${step.name}`];
  const all = new Set([...step.inputs, ...own].flatMap((path) => files(join(project, path))));
  // The loop also reaches the files that it adds.
  for (const file of all) {
    hash.update(file).update(digest(file));
    for (const path of imports(file)) all.add(path);
  }
  return hash.digest('hex');
}

type Versions = { [name: string]: Versions | string };

/** Versions of all files in a folder: the first 8 digits of their hashes. */
const versions = (folder: string): Versions =>
  Object.fromEntries(
    readdirSync(folder, { withFileTypes: true }).map((entry) => {
      const path = join(folder, entry.name);
      return [entry.name, entry.isDirectory() ? versions(path) : digest(path).toString('hex', 0, 4)];
    }),
  );

/** Runs the steps whose inputs changed since the last time. */
async function buildContent(): Promise<void> {
  const notes: Record<string, string> = existsSync(notesFile) ? JSON.parse(readFileSync(notesFile, 'utf8')) : {};
  const running = new Map<string, Promise<boolean>>();

  const start = async (step: Step): Promise<boolean> => {
    const before = await Promise.all((step.after ?? []).map((name) => running.get(name)));
    const print = fingerprint(step);
    if (notes[step.name] === print && !before.includes(true)) return false;
    // What a step leaves when it fails or is interrupted fits neither the old sources nor the new ones.
    delete notes[step.name];
    rmSync(notesFile, { force: true });
    const began = performance.now();
    const { run }: { run(): Promise<void> } = await import(`./steps/${step.name}`);
    await run();
    notes[step.name] = print;
    console.log(`content: ${step.name} ${Math.round(performance.now() - began)} ms`);
    return true;
  };

  for (const step of steps) running.set(step.name, start(step));
  const results = await Promise.allSettled(running.values());
  await write(notesFile, JSON.stringify(notes, null, 2));
  const failed = results.find((r) => r.status === 'rejected');
  if (failed) throw failed.reason;
  // The client writes these versions into the addresses of the files.
  await write(publicPath('manifest_3.json'), JSON.stringify({ zh_cn: versions(publicPath('zh_cn')) }));
}

await buildContent().catch((error: unknown) => {
  // Steps report mistakes in the sources as plain errors. With others, such as a TypeError, only the place helps.
  console.error(error instanceof Error && error.name === 'Error' ? error.message : error);
  process.exitCode = 1;
});
