// Many players at once: `npx tsx server/tests/load.ts [players] [seconds]`. Prints how long answers took.
import { fork } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { type Client, join } from './Client';
import { ServerProcess } from './ServerProcess';

const perSecond = 10;

/** What a player does: mostly looking, and every third time something that changes his record. */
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

/** Lets some players play and returns how long their answers took, in milliseconds. */
async function play(port: number, names: string[], seconds: number): Promise<number[]> {
  const took: number[] = [];
  const clients = await Promise.all(names.map((name) => join(port, name)));
  const end = performance.now() + seconds * 1000;
  await Promise.all(
    clients.map(async (client, i) => {
      const asked: Promise<unknown>[] = [];
      await wait((i / clients.length) * (1000 / perSecond));
      for (let n = i; performance.now() < end; n++) {
        const began = performance.now();
        const deed = deeds[n % deeds.length] as (typeof deeds)[0];
        asked.push(deed(client).then(() => took.push(performance.now() - began)));
        client.frames.length = 0;
        await wait(1000 / perSecond);
      }
      await Promise.all(asked);
    }),
  );
  return took;
}

/** Milliseconds that the answers took, in rising order. Several processes play, or the players would be slower than the server. */
export async function load(players: number, seconds: number, processes = 4): Promise<number[]> {
  const folder = await mkdtemp(path.join(tmpdir(), 'load-'));
  const server = await ServerProcess.start(folder);
  try {
    const took = await Promise.all(
      Array.from({ length: processes }, async (_, group) => {
        const child = fork(import.meta.filename, { execArgv: ['--import', 'tsx'], serialization: 'advanced' });
        const names = Array.from({ length: players / processes }, (_, i) => `full-${group}-${i}`);
        child.send({ port: server.port, names, seconds });
        const [times] = await once(child, 'message');
        return times as number[];
      }),
    );
    return took.flat().sort((a, b) => a - b);
  } finally {
    await server.kill();
    await rm(folder, { recursive: true });
  }
}

if (process.send) {
  const [{ port, names, seconds }] = await once(process, 'message');
  process.send(await play(port, names, seconds), () => process.exit());
} else if (process.argv[1] === import.meta.filename) {
  const [players = 200, seconds = 30] = process.argv.slice(2).map(Number);
  const took = await load(players, seconds);
  const at = (part: number) => took[Math.floor((took.length - 1) * part)]?.toFixed(1);
  console.log(`${players} players, ${took.length} answers in ${seconds} s: median ${at(0.5)} ms, 99 % ${at(0.99)} ms, slowest ${at(1)} ms`);
}
