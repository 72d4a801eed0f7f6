// Load test with many players: `npx tsx server/tests/load.ts [players] [seconds]`. Prints response times, also beside a
// client that sends without pause, and one that reads nothing.
import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { type Client, join } from './Client';
import { ServerProcess } from './ServerProcess';

/** Milliseconds between two requests of a player. */
const pause = 100;
/** Milliseconds at the start that are not measured, because the server is still compiling its code. */
const warmUp = 2000;

type Task = { port: number } & ({ names: string[]; seconds: number } | { pest: Pest });

/** What players do, in turn. About every third request changes the player's record. */
const deeds: ((client: Client) => Promise<unknown>)[] = [
  (c) => c.ask('test.add.item', { Items: [{ ItemId: 1, ItemCount: 5 }] }),
  (c) => c.ask('task.page', { Type: 2 }),
  (c) => c.ask('patrol.info', { StageId: 1 }),
  (c) => c.ask('video.jump', { VideoType: 104 }),
  (c) => c.ask('battle.level.start', { StageId: 1 }).catch(() => {}),
  (c) => c.ask('player.attr.info'),
  (c) => c.ask('main.change.guid', { NewGuid: -1 }),
  (c) => c.ask('chapter.choose', { StartIndex: 1, Limit: 10 }),
  (c) => c.ask('main.scene'),
  (c) => c.ask('friend.list'),
];

/** Lets the clients play and returns their response times in milliseconds. */
async function play(clients: Client[], seconds: number): Promise<number[]> {
  const took: number[] = [];
  const start = performance.now() + warmUp;
  const end = start + seconds * 1000;
  await Promise.all(
    clients.map(async (client, i) => {
      const asked: Promise<unknown>[] = [];
      // Every player sends at fixed times. With pauses in between, players who were held up together would go on sending together.
      let next = start - warmUp + (i / clients.length) * pause;
      for (let n = i; next < end; n++, next += pause) {
        await wait(next - performance.now());
        const began = performance.now();
        const deed = deeds[n % deeds.length] as (typeof deeds)[0];
        asked.push(deed(client).then(() => began > start && took.push(performance.now() - began)));
        client.frames.length = 0;
      }
      await Promise.all(asked);
    }),
  );
  return took;
}

/** Clients that disturb all others. */
const pests = {
  /** Sends without pause. */
  async flood(port: number): Promise<void> {
    const client = await join(port, 'full-flood');
    const ask = (): void => {
      client.frames.length = 0;
      client.ask('main.scene').then(ask, () => {});
    };
    for (let i = 0; i < 500; i++) ask();
  },
  /** Sends many requests and reads no answers. */
  async deaf(port: number): Promise<void> {
    const client = await join(port, 'full-deaf');
    client.stopReading();
    setInterval(() => void client.ask('main.scene').catch(() => {}), 1);
  },
};
export type Pest = keyof typeof pests;

/**
 * Response times in milliseconds, in rising order. The players run in several processes, because a single one would be
 * slower than the server.
 */
export async function load(players: number, seconds: number, pest?: Pest, processes = 4): Promise<number[]> {
  const folder = await mkdtemp(path.join(tmpdir(), 'load-'));
  const server = await ServerProcess.start(folder);
  const children: ChildProcess[] = [];
  const start = (task: Task): ChildProcess => {
    const child = fork(import.meta.filename, { execArgv: ['--import', 'tsx'], serialization: 'advanced' });
    children.push(child);
    child.send(task);
    return child;
  };
  try {
    if (pest) start({ port: server.port, pest });
    const groups = Array.from({ length: processes }, (_, group) =>
      start({ port: server.port, names: Array.from({ length: players / processes }, (_, i) => `full-${group}-${i}`), seconds }),
    );
    // Starts when all are logged in: the creation of two hundred characters in one second is not measured.
    await Promise.all(groups.map((group) => once(group, 'message')));
    const took = await Promise.all(
      groups.map(async (group) => {
        group.send('play');
        const [times] = await once(group, 'message');
        return times as number[];
      }),
    );
    return took.flat().sort((a, b) => a - b);
  } finally {
    for (const child of children) child.kill();
    await server.kill();
    await rm(folder, { recursive: true });
  }
}

if (process.send) {
  const [task] = (await once(process, 'message')) as [Task];
  if ('pest' in task) await pests[task.pest](task.port);
  else {
    const clients = await Promise.all(task.names.map((name) => join(task.port, name)));
    process.send('in');
    await once(process, 'message');
    process.send(await play(clients, task.seconds), () => process.exit());
  }
} else if (process.argv[1] === import.meta.filename) {
  const [players = 200, seconds = 30] = process.argv.slice(2).map(Number);
  for (const pest of [undefined, ...(Object.keys(pests) as Pest[])]) {
    const took = await load(players, seconds, pest);
    const at = (part: number) => took[Math.floor((took.length - 1) * part)]?.toFixed(1);
    const who = `${players} players${pest ? ` beside "${pest}"` : ''}`;
    console.log(`${who}, ${took.length} answers in ${seconds} s: median ${at(0.5)} ms, 99 % ${at(0.99)} ms, slowest ${at(1)} ms`);
  }
}
