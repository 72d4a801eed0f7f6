import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_GlobalConfigKey } from '../../content/vocabulary';
import { row, settings } from '../core/tables';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

test('the level of a core and the line-up are kept after a restart, and count in battle', async () => {
  const a = await server.join('full-core');
  const { CoreList, UseCoreList } = await a.ask('core.page');
  const missing = CoreList.find(({ Level }) => !Level)?.CoreId ?? 0;
  const { CoreId, Level, Consume, CritDmgInc } = CoreList.find((core) => core.Level && !UseCoreList.includes(core.CoreId)) ?? {
    CoreId: 0,
    Level: 0,
    Consume: [],
    CritDmgInc: 0,
  };
  const criticalDamage = async () => (await a.ask('player.attr.info')).attr?.CritDmgCF ?? 0;
  const criticalBefore = await criticalDamage();
  await expect(a.ask('core.upgrade', { CoreId: missing })).rejects.toThrow('DATA_NOT_FOUND');

  const promised = (await a.ask('core.detail', { CoreId })).CoreDetail[0]?.CoreBulletLevelNext;
  const before = (await server.state('full-core')).items;
  const { CoreInfo, UpgradeInfo } = await a.ask('core.upgrade', { CoreId });
  expect(CoreInfo?.Level).toBe(Level + 1);
  // Cores outside the line-up count, too.
  expect((await criticalDamage()) - criticalBefore).toBe((CoreInfo?.CritDmgInc ?? 0) - CritDmgInc);
  expect(UpgradeInfo[0]?.CoreBulletLevel).toEqual(promised);
  const after = (await server.state('full-core')).items;
  // Gold and a material.
  expect(Consume.map(({ ItemCount }) => ItemCount > 0)).toEqual([true, true]);
  for (const { ItemId, ItemCount } of Consume) expect(after[ItemId]).toBe((before[ItemId] ?? 0) - ItemCount);

  // More shards only help to raise it further.
  await a.ask('test.add.item', { Items: [{ ItemId: row('CoreBase', CoreId).PetShard, ItemCount: 100 }] });

  const refused = [[], [CoreId, CoreId], [CoreId, missing], CoreList.map((core) => core.CoreId)];
  for (const NewCoreBaseId of refused) await expect(a.ask('core.chang.core', { NewCoreBaseId })).rejects.toThrow();
  const team = [CoreId, ...UseCoreList.slice(0, 3)];
  await a.ask('core.chang.core', { NewCoreBaseId: team });

  await server.restart();
  const b = await server.join('full-core');
  expect((await b.ask('main.scene')).UseCoreList).toEqual(team);
  const { attr } = await b.ask('player.attr.info');
  expect(attr?.CoreList.map(({ CoreBaseId }) => CoreBaseId)).toEqual(team);
  expect(attr?.CoreList[0]).toEqual({ CoreBaseId: CoreId, Level: Level + 1 });
});

test('a new core fills a free place of the line-up; a place that the player has emptied stays empty', async () => {
  const a = await server.join('full-places');
  const [first = 0, ...others] = (await a.ask('core.page')).UseCoreList;
  expect(1 + others.length).toBe(settings(E_GlobalConfigKey.PetUnlockIndex).length);
  await a.ask('core.chang.core', { NewCoreBaseId: [first] });
  expect((await a.ask('core.page')).UseCoreList).toEqual([first]);
  const missing = (await a.ask('core.page')).CoreList.find(({ Level }) => !Level)?.CoreId ?? 0;
  a.frames.length = 0;
  // Shards are marked as new only when they unlock their core, also if more of them come at the same time.
  const ItemId = row('CoreBase', missing).PetShard;
  for (const counts of [[1], [19, 5]]) await a.ask('test.add.item', { Items: counts.map((ItemCount) => ({ ItemId, ItemCount })) });
  expect(a.pushed('item.push').map(({ LeftItemList: [shards] }) => shards?.IsNew)).toEqual([0, 1]);
  expect(a.pushed('core.push')).toHaveLength(1);
  expect((await a.ask('core.page')).UseCoreList).toHaveLength(1 + others.length);
});

test('every core shows its damage, which each level raises, even if a secondary skill does the damage', async () => {
  const a = await server.join('full-values');
  const { CoreList } = await a.ask('core.page');
  for (const { CoreId } of CoreList) {
    const [values] = (await a.ask('core.detail', { CoreId })).CoreDetail;
    const damage = values?.CoreBulletLevel?.SkillCF ?? 0;
    expect(damage, row('CoreBase', CoreId).Name).toBeGreaterThan(0);
    expect(values?.CoreBulletLevelNext?.SkillCF, row('CoreBase', CoreId).Name).toBeGreaterThan(damage);
  }
});

test('a pet can be unlocked, worn and upgraded; its skill can be in one slot of each preset', async () => {
  const a = await server.join('full-pets');
  const { PetList } = await a.ask('pet.page');
  const { ConfId: Confid, PetSkill: PetSkillId } = PetList.find(({ Star }) => Star < 0) ?? { ConfId: 0, PetSkill: 0 };
  await expect(a.ask('pet.wear.pet', { Confid, IsWear: 1 })).rejects.toThrow('PET_UNLOCK');
  await expect(a.ask('pet.wear.skill', { PetSkillId, IsWear: 1, SlotIdx: 1 })).rejects.toThrow('PET_UNLOCK');
  expect(await a.ask('pet.star.up', { Confid, UseReplace: 2 })).toMatchObject({ Star: 0, IsWear: 0 });
  const { ReplaceItem, Consume } = (await a.ask('pet.page')).PetList.find((pet) => pet.ConfId === Confid) ?? {
    ReplaceItem: 0,
    Consume: [],
  };
  const held = async () => (await server.state('full-pets')).items[ReplaceItem] ?? 0;
  const before = await held();
  expect(await a.ask('pet.star.up', { Confid, UseReplace: 1 })).toMatchObject({ Star: 1 });
  expect(await held()).toBe(before - (Consume[0]?.ItemCount ?? 0));

  const worn = async () => (await a.ask('pet.page')).PetList.flatMap(({ ConfId, IsWear }) => (IsWear ? ConfId : []));
  await a.ask('pet.wear.pet', { Confid, IsWear: 1 });
  await a.ask('pet.wear.pet', { Confid, IsWear: 0 });
  expect(await worn()).toEqual([]);
  await a.ask('pet.wear.pet', { Confid, IsWear: 1 });
  expect(await worn()).toEqual([Confid]);
  await a.ask('pet.wear.skill', { PetSkillId, IsWear: 1, SlotIdx: 1 });
  await a.ask('pet.wear.skill', { PetSkillId, IsWear: 1, SlotIdx: 3 });
  await a.ask('pet.change', { TakeWear: 2 });
  await expect(a.ask('pet.change', { TakeWear: 4 })).rejects.toThrow('PARAMS_ERROR');

  await server.restart();
  const { PetWear } = await (await server.join('full-pets')).ask('main.scene');
  expect(PetWear?.Pet?.ConfId).toBe(Confid);
  expect([PetWear?.TakeWear, PetWear?.Skills]).toEqual([
    2,
    [
      { TakeWear: 1, SkillId: [0, 202, PetSkillId] },
      { TakeWear: 2, SkillId: [0, 0, 0] },
      { TakeWear: 3, SkillId: [0, 0, 0] },
    ],
  ]);
});
