import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import type { ItemBase, UserEquip, UserRune } from '../../src/auto/messages';
import { row } from '../core/tables';
import type { Client } from './Client';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

const slotOf = ({ ConfId }: UserEquip): number => row('Equipment', ConfId).Type;
const partOf = ({ ConfId }: UserRune): number => row('Rune', ConfId).EquipPart;
const qualityOf = ({ ConfId }: UserRune): number => row('Rune', ConfId).Quality;

/** What the player owns, as a new login would show it. */
async function things(client: Client) {
  const { EquipPart, EquipList, RuneList, ItemList, UserInfo, MinS, MinQ } = await client.ask('main.scene');
  return { slots: EquipPart?.EquipPart ?? [], preset: EquipPart?.TakeWear, EquipList, RuneList, ItemList, UserInfo, MinS, MinQ };
}

test('equipment is worn, enhanced, promoted, refined and sold, and the results are stored', async () => {
  const a = await server.join('full-smith');
  const before = await things(a);
  const worn = new Set(before.slots.map(({ EquipUlid }) => EquipUlid));
  const spare = before.EquipList.filter(({ Ulid }) => !worn.has(Ulid));
  const hat = spare.find((piece) => slotOf(piece) === 1) as UserEquip;

  expect(await a.ask('equip.take', { EquipType: 1, EquipUlid: hat.Ulid })).toEqual({ MinS: 1, MinQ: 1 });
  expect(a.pushed('power.push').length).toBe(1);
  const shown = (await a.ask('equip.equip')).EquipPartUp[0]?.StrengthCons;
  const raised = await a.ask('equip.strengthen', { EquipType: 1 });
  expect(raised.CostItem).toEqual(shown);
  expect([raised.Success, raised.UserWear?.EquipPart[0]?.Level]).toEqual([1, (before.slots[0]?.Level ?? 0) + 1]);
  expect(raised.LeftItem).toHaveLength(2);
  // All slots at once, the lowest level first, until the stones run out.
  const all = await a.ask('equip.strengthen', { EquipType: 99 });
  const levels = all.UserWear?.EquipPart.map(({ Level }) => Level) ?? [];
  expect(Math.max(...levels) - Math.min(...levels)).toBeLessThanOrEqual(1);
  const { Success, LessItem } = await a.ask('equip.strengthen', { EquipType: 99 });
  expect([Success, LessItem.length]).toEqual([0, 1]);
  const { ItemId, ItemCount } = LessItem[0] as ItemBase;
  const price = (await a.ask('equip.equip')).EquipPartUp.find(({ Level }) => Level === Math.min(...levels) + 1)?.StrengthCons;
  const held = (await server.state('full-smith')).items[ItemId] ?? 0;
  expect(price).toContainEqual({ ItemId, ItemCount: ItemCount + held });

  // The promoted piece equals its preview.
  const { EquipNew: promised, Level } = (await a.ask('equip.equip')).EquipPartUp.find(({ EquiptType }) => EquiptType === 1) ?? {};
  expect(Level).toBe((levels[0] ?? 0) + 1);
  const { EquipNew } = await a.ask('equip.upgrade', { EquipUlid: hat.Ulid });
  expect(EquipNew).toEqual(promised);
  expect(EquipNew?.Atk).toBeGreaterThan(hat.Atk);

  const rolled = spare.find((piece) => slotOf(piece) !== 1 && piece.ExtraAttr.length) as UserEquip;
  const roll = (await a.ask('equip.refine', { EquipUlid: rolled.Ulid })).EquipNew;
  expect(roll).toMatchObject({ ExtraAttr: rolled.ExtraAttr });
  expect((await a.ask('equip.save.attr', { EquipUlid: rolled.Ulid })).EquipNew).toMatchObject({ ExtraAttr: roll?.NewAttr, NewAttr: [] });

  const sold = spare.filter(({ Ulid }) => Ulid !== hat.Ulid && Ulid !== rolled.Ulid).map(({ Ulid }) => Ulid);
  await expect(a.ask('equip.sell', { EquipList: [...sold, hat.Ulid] })).rejects.toThrow('EQUIP_WEAR');
  const { ReturnItem } = await a.ask('equip.sell', { EquipList: [...sold, ...sold.slice(0, 1)] });
  expect(ReturnItem.map(({ ItemId }) => ItemId)).toEqual([12]);

  const now = await things(a);
  await server.restart();
  const again = await things(await server.join('full-smith'));
  expect(again).toEqual(now);
  expect(again.EquipList).toHaveLength(before.EquipList.length - sold.length);
  expect(again.slots[0]).toMatchObject({ EquipUlid: hat.Ulid, Level: levels[0] });
});

test('gems are socketed, locked, refined and merged; each preset has its own sockets', async () => {
  const a = await server.join('full-gems');
  const gems = (await things(a)).RuneList.filter((gem) => partOf(gem) === 1);
  const first = gems[0] as UserRune;
  const group = (gem: UserRune): number => row('RuneEntry', gem.RuneEntryId).Group;
  const other = gems.find((gem) => group(gem) !== group(first)) as UserRune;
  const same = gems.find((gem) => gem !== first && group(gem) === group(first));
  const sockets = async (preset: number) => (await things(a)).slots[0]?.Runes.find(({ TakeWear }) => TakeWear === preset)?.RuneUlid;

  await a.ask('rune.take', { EquipType: 1, RuneUlid: first.Ulid });
  await expect(a.ask('rune.take', { EquipType: 1, RuneUlid: first.Ulid })).rejects.toThrow('同一装备');
  if (same) await expect(a.ask('rune.take', { EquipType: 1, RuneUlid: same.Ulid })).rejects.toThrow('同一装备');
  await a.ask('rune.take', { EquipType: 1, RuneUlid: other.Ulid });
  await a.ask('equip.change', { TakeWear: 2 });
  await a.ask('rune.take', { EquipType: 1, RuneUlid: other.Ulid });
  await a.ask('rune.take', { EquipType: 1, RuneUlid: first.Ulid, OldRuneUlid: other.Ulid });
  expect([await sockets(1), await sockets(2)]).toEqual([
    [first.Ulid, other.Ulid, '', '', ''],
    [first.Ulid, '', '', '', ''],
  ]);
  await a.ask('rune.take', { EquipType: 1, OldRuneUlid: first.Ulid });
  expect([(await sockets(1))?.[0], (await sockets(2))?.[0]]).toEqual([first.Ulid, '']);

  const good = gems.find((gem) => qualityOf(gem) >= 5) as UserRune;
  const { RuneInfo, RuneEntryList } = await a.ask('rune.refine', { RuneUlid: good.Ulid });
  expect(RuneInfo?.RuneEntryId).not.toBe(good.RuneEntryId);
  expect(new Set([...RuneEntryList, RuneInfo?.RuneEntryId]).size).toBe(3);

  // Six equal gems, of which one is locked: five are merged. Gems in use are kept.
  await a.ask('test.add.item', { Items: [{ ItemId: 200203, ItemCount: 6 }] });
  expect(
    a
      .pushed('rune.add.push')
      .at(-1)
      ?.Runes.map(({ ConfId }) => ConfId),
  ).toEqual(Array(6).fill(200203));
  await a.ask('test.get.rune', { Offset: 2 });
  expect(a.pushed('rune.add.push').at(-1)?.Runes).toHaveLength(2);
  const own = (await things(a)).RuneList;
  const locked = own.filter(({ ConfId }) => ConfId === 200203)[0] as UserRune;
  await a.ask('rune.lock', { RuneUlid: locked.Ulid, IsLock: 1 });
  a.frames.length = 0;
  const { RuneList, RuneListRemove } = await a.ask('rune.compose');
  const used = RuneListRemove.map(({ Ulid }) => Ulid);
  expect(used.length).toBe(RuneList.length * 5);
  expect([used.includes(locked.Ulid), used.includes(first.Ulid)]).toEqual([false, false]);
  expect(RuneList.some((gem) => gem.ConfId === 200204)).toBe(true);
  expect(a.heard.filter((route) => route === 'item.push')).toEqual([]);
  expect((await things(a)).RuneList).toHaveLength(own.length - used.length + RuneList.length);
});

describe('refused without effect', () => {
  test.each([
    ['equip.take', { EquipType: 1, EquipUlid: 'toString' }, 'NO_EQUIP'],
    ['equip.take', { EquipType: 2, EquipUlid: '1' }, 'PART_TYPE_ERROR'],
    ['equip.change', { TakeWear: 4 }, 'PARAMS_ERROR'],
    ['equip.strengthen', { EquipType: 7 }, 'PARAMS_ERROR'],
    ['equip.refine', { EquipUlid: '1' }, 'CAN_NOT_REFINE'],
    ['equip.save.attr', { EquipUlid: '1' }, 'DATA_NOT_FOUND'],
    ['equip.sell', { EquipList: [] }, 'PARAMS_ERROR'],
    ['rune.take', { EquipType: 1, RuneUlid: '999' }, 'DATA_NOT_FOUND'],
    ['rune.lock', { RuneUlid: '999', IsLock: 1 }, 'DATA_NOT_FOUND'],
    ['equip.upgrade', { EquipUlid: '1' }, '不足'],
  ] as const)('%s %j', async (route, body, reason) => {
    const a = await server.join('poor-smith');
    const before = await things(a);
    await expect(a.ask(route, body as never)).rejects.toThrow(reason);
    expect(await things(a)).toEqual(before);
  });
});
