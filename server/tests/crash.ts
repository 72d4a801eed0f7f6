// Kills the server during a burst of requests and checks that no answered request is lost: `npx tsx server/tests/crash.ts [rounds]`.
import assert from 'node:assert/strict';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { readTables, row } from '../core';
import { type Client, join } from './Client';
import { ServerProcess } from './ServerProcess';

const players = 8;
const burst = 100;
const box = 51;

interface Bag {
  boxes: number;
  contents: number;
}

/**
 * Players open boxes until the server is killed. Every opened box must have given its contents, and every box whose
 * opening was answered must be gone. Returns the number of requests that were answered.
 */
export async function crash(rounds: number): Promise<number> {
  let total = 0;
  readTables();
  const [content = 0, each = 0] = row('ItemOptional', row('Item', box).OptionalId).Value[0] ?? [];
  const look = async (client: Client): Promise<Bag> => {
    const items = new Map((await client.ask('main.scene')).ItemList.map((item) => [item.ItemId, item.ItemCount]));
    return { boxes: items.get(box) ?? 0, contents: items.get(content) ?? 0 };
  };

  const data = await mkdtemp(path.join(tmpdir(), 'crash-'));
  let before: (Bag & { answered: number })[] = [];
  for (let round = 0; round <= rounds; round++) {
    const server = await ServerProcess.start(data);
    const clients = await Promise.all(Array.from({ length: players }, (_, i) => join(server.port, `full-${i}`)));
    const now = await Promise.all(clients.map(look));
    for (const [i, { boxes, answered, contents }] of before.entries()) {
      const after = now[i] as Bag;
      const opened = boxes - after.boxes;
      total += answered;
      assert(opened >= answered, `round ${round}: ${answered} answers were seen, only ${opened} boxes are gone`);
      assert.equal(after.contents - contents, opened * each, `round ${round}: contents do not match the boxes opened`);
    }
    if (round < rounds) {
      await Promise.all(clients.map((client) => client.ask('test.add.item', { Items: [{ ItemId: box, ItemCount: burst }] })));
      before = now.map((bag) => ({ boxes: bag.boxes + burst, contents: bag.contents, answered: 0 }));
      let untilKill = 1 + Math.floor(Math.random() * players * burst);
      await new Promise<void>((kill) => {
        for (const [i, client] of clients.entries()) {
          const count = () => {
            (before[i] as { answered: number }).answered++;
            if (--untilKill === 0) kill();
          };
          for (let n = 0; n < burst; n++) client.ask('item.choose.box', { ItemId: box, ChooseId: 0, ItemCount: 1 }).then(count, () => {});
        }
      });
    }
    await server.kill();
  }
  await rm(data, { recursive: true });
  return total;
}

if (process.argv[1] === import.meta.filename) {
  const rounds = Number(process.argv[2] ?? 100);
  const answered = await crash(rounds);
  const sent = rounds * players * burst;
  console.log(`Killed ${rounds} times: of ${sent} requests ${answered} were answered, and none of these is lost.`);
}
