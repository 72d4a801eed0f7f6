import { readFileSync } from 'node:fs';
import type { SCMainScene } from '../src/auto/messages';
import { decodeRecord, findType, parseSchema } from '../src/network/records';
import { encode } from '../src/network/server.fixture';
import { type Measure, median } from './measure';

export const snapshot: Measure = {
  name: 'home snapshot of a long-time player, there and back',
  unit: 'ms',
  budget: 2,
  run() {
    const schema = readFileSync(new URL('../build/public/bundle/protos/Proto.txt', import.meta.url), 'utf8');
    const home = findType(parseSchema(schema), 'SCMainScene');
    if (!home) throw new Error('no such message: SCMainScene');
    const many = Array.from({ length: 300 }, (_, i) => i + 1);
    const record: Partial<SCMainScene> = {
      ItemList: many.map((i) => ({ ItemId: i, ItemCount: i * 1000 })),
      RuneList: many.map((i) => ({ UserId: 7, Ulid: `gem-0123456789-${i}`, ConfId: i, RuneEntryId: i, IsLock: 0 })),
      UnlockScene: many,
    };
    return median(() => decodeRecord(home, encode(home, record)), { runs: 100 });
  },
};
