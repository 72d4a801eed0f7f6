import { readFileSync } from 'node:fs';
import { describe, expect, test, vi } from 'vitest';
import { seeded } from '../engine/core/clock';
import { ByteArray, strdecode, strencode } from './ByteArray';
import { type Frame, MAX_CHUNK_SIZE, Pieces } from './frames';
import { Package } from './Package';
import { PackageReader } from './PackageReader';
import { PackageType, RespHandShakeType, StatusCode } from './protocol';
import { decodeRecord, findType, parseSchema } from './records';
import { Bytes, encode, frame } from './server.fixture';

const bytes = (hex: string): Uint8Array => Uint8Array.from(Buffer.from(hex.replace(/\s/g, ''), 'hex'));
const read = (data: Uint8Array): Package | undefined => new PackageReader().recv(data.slice().buffer);

describe('bytes', () => {
  test.each([
    ['é', 'c3a9'],
    ['中€', 'e4b8ade282ac'],
    ['😀', 'eda0bdedb880'],
  ])('text %s', (text, hex) => {
    expect(Buffer.from(strencode(text).data).toString('hex')).toBe(hex);
    expect(strdecode(strencode(text))).toBe(text);
  });

  test('numbers, growth and reads past the end', () => {
    const short = new ByteArray(2).writeUint16(0x1234);
    const long = short.writeString('ab');
    expect([...long.data]).toEqual([0x34, 0x12, 0x61, 0x62]);
    expect([long.readUint16(), long.readString(2), long.readUint8(), long.readBytes(1)]).toEqual([0x1234, 'ab', undefined, undefined]);
    expect(new ByteArray(4).writeUint32(0x102).readUint32()).toBe(0x102);
  });
});

describe('frames have the agreed format', () => {
  test('a handshake answer', () => {
    // 26 bytes, 6 of them header: { PackageInfo: { Type: 1, ContentSize: 18 } }
    const pack = read(bytes('1a 00 06 00 0a 04 18 01 28 12  08 88 27  12 0d 0a 09 6865726f2e6c697374 10 07'));
    expect(pack?.info.Type).toBe(PackageType.HankShakeResp);
    expect(pack?.decodeFromRaw(RespHandShakeType).data).toEqual({ HeartBeatInterval: 5000, Routes: { 'hero.list': 7 } });
  });

  test('a refusal', () => {
    // { PackageInfo: { Route: 300, Type: 6, Id: 256 }, Status: { Code: 1, Message: 'Max_Star' } }
    const pack = read(bytes('1a 00 18 00 0a 08 08 ac02 18 06 20 8002  12 0c 08 01 12 08 4d61785f53746172'));
    expect(pack?.header).toMatchObject({ PackageInfo: { Route: 300, Id: 256 }, Status: { Code: StatusCode.Failed, Message: 'Max_Star' } });
  });

  test('a request', () => {
    const pack = Package.createFromData(9, new Bytes(bytes('08ac02')), PackageType.Request);
    // { Route: 9, Type: 5, Id, ContentSize: 3 }, then the body
    expect(frame(pack)).toEqual(bytes(`0f 00 0a 00 0a 08 08 09 18 05 20 ${pack.info.Id.toString(16).padStart(2, '0')} 28 03 08 ac 02`));
  });
});

describe('pieces', () => {
  test.each([
    [MAX_CHUNK_SIZE, [63487]],
    [MAX_CHUNK_SIZE + 1, [63487, 1]],
    [MAX_CHUNK_SIZE * 2, [63487, 63487]],
  ])('a body of %i bytes', (size, sizes) => {
    const body = Uint8Array.from({ length: size }, (_, i) => i);
    const pieces = Package.createFromData(1, new Bytes(body), PackageType.Request).split();
    expect(pieces.map((piece) => piece.size)).toEqual(sizes);
    const reader = new PackageReader();
    const whole = pieces.reverse().map((piece) => reader.recv(frame(piece).slice().buffer));
    expect(whole.slice(0, -1)).toEqual(pieces.slice(1).map(() => undefined));
    expect(Buffer.compare(whole.at(-1)?.rawData?.data as Uint8Array, body)).toBe(0);
  });

  test('whole bodies make room for the next ones', () => {
    const pieces = new Pieces<Frame>();
    const send = (Id: number): number | undefined => {
      const body = Package.createFromData(Id, new Bytes(new Uint8Array(100_000)), PackageType.Push);
      return body
        .split()
        .map(({ header, rawData }) => pieces.add({ header, body: rawData?.data ?? new Uint8Array() }, 150_000))
        .at(-1)?.length;
    };
    expect([1, 2, 3, 4].map(send)).toEqual([2, 2, 2, 2]);
  });

  test('a piece that arrives twice damages the body', () => {
    const [first] = Package.createFromData(1, new Bytes(new Uint8Array(100_000)), PackageType.Push).split() as [Package];
    expect(Package.join([first, first])).toBeUndefined();
  });
});

test('messages with one frame, and a frame in two messages', () => {
  const reader = new PackageReader();
  const [a, b] = [1, 2].map((route) => frame(Package.createFromData(route, undefined, PackageType.Push))) as [Uint8Array, Uint8Array];
  const both = Uint8Array.from([...a, ...b]);
  expect(reader.recv(both.buffer)?.info.Route).toBe(1);
  expect(reader.recv(a.slice(0, 3).buffer)?.info.Route).toBe(2);
  expect(reader.recv(a.slice(3).buffer)?.info.Route).toBe(1);
});

test('100,000 random and mutated frames cause no unexpected errors', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const random = seeded(7);
  const samples = [
    Package.createFromData(3, new Bytes(strencode('body').data), PackageType.Response),
    ...Package.createFromData(4, new Bytes(new Uint8Array(64_000)), PackageType.Push)
      .split()
      .slice(1),
  ].map(frame);
  const reader = new PackageReader();
  let complete = 0;
  const before = process.memoryUsage();
  for (let i = 0; i < 100_000; i++) {
    const sample = samples[i % 3] ?? Uint8Array.from({ length: random() * 200 }, () => random() * 256);
    const data = sample.slice();
    for (let n = random() * 4; n > 1; n--) data[Math.floor(random() * data.length)] = random() * 256;
    if (reader.recv(data.buffer)) complete += 1;
  }
  const after = process.memoryUsage();
  expect(complete).toBeGreaterThan(0);
  expect(after.arrayBuffers + after.heapUsed - before.arrayBuffers - before.heapUsed).toBeLessThan(150e6);
});

describe('messages', () => {
  const root = parseSchema(readFileSync('build/public/bundle/protos/Proto.txt', 'utf8'));
  const type = (name: string) => findType(root, name) ?? expect.fail(name);

  test('a decoded record has every field, except nested records that were not sent', () => {
    const box = type('GuildBossBox');
    expect(decodeRecord(box, encode(box, { Damage: 5e12 }))).toStrictEqual({ Id: 0, Type: 0, Damage: 5e12, Reward: [] });
    expect(decodeRecord(type('SCMainScene'), new Uint8Array())).not.toHaveProperty('UserInfo');
  });
});
