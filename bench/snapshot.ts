import { readFileSync } from 'node:fs';
import type { SCMainScene } from '../src/auto/messages';
import { decodeRecord, findType, type MessageType, parseSchema } from '../src/network/records';
import { type Measure, median } from './measure';

/** Packing and reading everything that the home page starts with. */
export const snapshot: Measure = {
  name: 'home snapshot, there and back',
  unit: 'ms',
  budget: 2,
  run() {
    const type = findType(parseSchema(readFileSync('build/public/bundle/protos/Proto.txt', 'utf8')), 'SCMainScene') as MessageType;
    const many = Array.from({ length: 300 }, (_, i) => i + 1);
    const record: Partial<SCMainScene> = {
      ItemList: many.map((i) => ({ ItemId: i, ItemCount: i * 1000 })),
      RuneList: many.map((i) => ({ UserId: 7, Ulid: `gem-0123456789-${i}`, ConfId: i, RuneEntryId: i, IsLock: 0 })),
      UnlockScene: many,
    };
    return median(() => void decodeRecord(type, type.encode(record).finish()), { runs: 100 });
  },
};
