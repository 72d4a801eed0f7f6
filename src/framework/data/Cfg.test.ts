import protobuf from 'protobufjs';
import { expect, test, vi } from 'vitest';
import { Cfg } from './Cfg';

const schema = `syntax = "proto3";
message Ints { repeated int32 protoTempArrWaitForFormat = 1; }
message ItemRow { int32 Id = 1; string Name = 2; repeated Ints Groups = 3; repeated int32 List = 4; }
message EffectRow { int32 Id = 1; int32 Scale = 2; }
message Cfg { repeated ItemRow Item = 1; repeated EffectRow Effect = 2; }`;

function load(file: object): void {
  const root = new protobuf.Root();
  protobuf.parse(schema, root, { keepCase: true });
  Cfg.setRoot(root);
  Cfg.loadCfg(Cfg.encode(file, 'Cfg') as Uint8Array, 'Cfg');
}

const group = (...list: number[]): object => ({ protoTempArrWaitForFormat: list });
type Loose = Record<string, unknown>;

test('rows have default values and plain lists, and only those of the table Effect can be changed', () => {
  load({
    Item: [
      { Id: 5, Groups: [group(1, 2), group()] },
      { Id: 6, Name: 'b' },
    ],
    Effect: [{ Id: 1 }],
  });
  const row = Cfg.get('Item', 5) as unknown as Loose;
  expect(row).toEqual({ Id: 5, Name: '', Groups: [[1, 2], []], List: [] });
  expect(Cfg.get('Item', '5')).toBe(row);
  expect(() => {
    row.Name = 'x';
  }).toThrow();
  expect(() => (row.Groups as number[][])[0]?.push(3)).toThrow();
  const effect = Cfg.get('Effect', 1);
  if (effect) effect.Scale = 3;
  expect(Cfg.get('Effect', 1)?.Scale).toBe(3);
});

test('tables are sorted by id, and of two rows with the same id the last one counts', () => {
  load({ Item: [{ Id: 7 }, { Id: -1 }, { Id: 2, Name: 'old' }, { Id: -3 }, { Id: 2, Name: 'new' }] });
  expect(Cfg.allArr('Item').map((row) => row.Id)).toEqual([2, 7, -3]);
  const seen: number[] = [];
  Cfg.each('Item', (id) => seen.push(id));
  expect(seen).toEqual([2, 7, -1, -3]);
  expect((Cfg.get('Item', 2) as unknown as Loose).Name).toBe('new');
});

test('a missing row is logged, unless `hideErr` is set', () => {
  load({ Item: [{ Id: 1 }] });
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect([Cfg.get('Item', 9, true), Cfg.get('Buff', 1, true), Cfg.allArr('Buff')]).toEqual([undefined, undefined, []]);
  expect(error).not.toHaveBeenCalled();
  Cfg.get('Item', 9);
  expect(error).toHaveBeenCalledOnce();
  error.mockRestore();
});
