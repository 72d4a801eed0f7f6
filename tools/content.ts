// Builds everything that the client loads, from the sources in content/. Only what changed is built again.
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { agreements } from './steps/agreements';
import { bundle } from './steps/bundle';
import { clips } from './steps/clips';
import { fonts } from './steps/fonts';
import { messages } from './steps/messages';
import { packages } from './steps/packages';
import { particles } from './steps/particles';
import { pictures } from './steps/pictures';
import { skeletons } from './steps/skeletons';
import { sounds } from './steps/sounds';
import { project, type Step, write } from './steps/step';
import { tables } from './steps/tables';

const steps: Step[] = [messages, tables, packages, pictures, fonts, skeletons, clips, particles, sounds, agreements, bundle];
const notesFile = join(project, 'build/content.json');

function files(path: string): string[] {
  if (!existsSync(path)) return [];
  if (!statSync(path).isDirectory()) return [path];
  return readdirSync(path, { withFileTypes: true })
    .sort((a, b) => (a.name < b.name ? -1 : 1))
    .flatMap((entry) => files(join(path, entry.name)));
}

function fingerprint(step: Step): string {
  const hash = createHash('sha1');
  const own = [`tools/steps/${step.name}.ts`, `tools/steps/${step.name}`, 'tools/steps/step.ts'];
  for (const input of [...step.inputs, ...own])
    for (const file of files(join(project, input))) hash.update(file).update(readFileSync(file));
  return hash.digest('hex');
}

/** Runs the steps whose inputs changed since the last time. Returns their names. */
export async function buildContent(): Promise<string[]> {
  const notes: Record<string, string> = existsSync(notesFile) ? JSON.parse(readFileSync(notesFile, 'utf8')) : {};
  const running = new Map<string, Promise<boolean>>();
  const ran: string[] = [];

  const start = async (step: Step): Promise<boolean> => {
    const before = await Promise.all((step.after ?? []).map((name) => running.get(name)));
    const print = fingerprint(step);
    if (notes[step.name] === print && !before.includes(true)) return false;
    const began = performance.now();
    await step.run();
    notes[step.name] = print;
    ran.push(step.name);
    console.log(`content: ${step.name} ${Math.round(performance.now() - began)} ms`);
    return true;
  };

  for (const step of steps) running.set(step.name, start(step));
  const results = await Promise.allSettled(running.values());
  await write(notesFile, JSON.stringify(notes, null, 2));
  const failed = results.find((r) => r.status === 'rejected');
  if (failed) throw failed.reason;
  return ran;
}

if (process.argv[1] === import.meta.filename) {
  await buildContent().catch((error: unknown) => {
    console.error(error instanceof Error ? error.message : error);
    process.exitCode = 1;
  });
}
