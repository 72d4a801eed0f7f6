import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_BaseAttributeType } from '../../content/enums';
import { E_ItemId } from '../../content/vocabulary';
import { Red } from '../core/codes';
import { row } from '../core/tables';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

test('a hero can be unlocked, upgraded and chosen, and stays so after a restart', async () => {
  const a = await server.join('full-hero');
  const { HeroInfoList } = await a.ask('hero.list');
  const locked = HeroInfoList.find(({ Star }) => Star < 0);
  const HeroId = locked?.ConfId ?? 0;
  await expect(a.ask('hero.select', { HeroId })).rejects.toThrow('DATA_NOT_FOUND');
  await expect(a.ask('hero.upgrade', { HeroId })).rejects.toThrow('DATA_NOT_FOUND');

  a.frames.length = 0;
  const { HeroDetail: unlocked } = await a.ask('hero.star.up', { HeroId });
  expect(unlocked?.Star).toBe(0);
  expect(a.heard.filter((route) => route.endsWith('push')).slice(0, 2)).toEqual(['item.push', 'hero.push']);

  await a.ask('hero.select', { HeroId });
  a.frames.length = 0;
  const [price] = unlocked?.LevelConsume ?? [];
  const held = async () => (await server.state('full-hero')).items[price?.ItemId ?? 0] ?? 0;
  const before = await held();
  const { HeroDetail: raised, LevelNext } = await a.ask('hero.upgrade', { HeroId });
  expect(before - (await held())).toBe(price?.ItemCount);
  const { Atk = 0, Hp = 0 } = raised ?? {};
  expect(Atk).toBeGreaterThan(unlocked?.Atk ?? 0);
  expect(LevelNext?.Hp).toBeGreaterThan(Hp);
  expect(a.pushed('power.push')[0]?.Power).toBeGreaterThan(0);
  // The raised hero equals the preview.
  const { HeroDetail: third, StarNext } = await a.ask('hero.upgrade', { HeroId });
  expect(third).toMatchObject({ Level: 3, Atk: LevelNext?.Atk, Hp: LevelNext?.Hp });
  const { HeroDetail: starred } = await a.ask('hero.star.up', { HeroId });
  expect(starred).toMatchObject({ Star: 1, Atk: StarNext?.Atk, Hp: StarNext?.Hp });
  const prices = [third, starred].map((hero) => hero?.StarConsume.map(({ ItemCount }) => ItemCount));
  expect(prices).toEqual([[row('HeroStarUp', 1).Num], [row('HeroStarUp', 2).Num]]);

  await a.ask('main.change.super.hero', { HeroIdList: [HeroId] });
  await server.restart();
  const b = await server.join('full-hero');
  expect(await b.ask('main.scene')).toMatchObject({ Hero: HeroId, HeroCloseList: [HeroId] });
  expect((await b.ask('hero.detail', { HeroId })).HeroDetail).toMatchObject({ Level: 3, Star: 1, SuperClose: 2 });
});

test('everything that helps in battle raises the combat power', async () => {
  const a = await server.join('full-power');
  const {
    UseCoreList: [CoreId = 0],
    Umbrix: Confid,
    RuneList,
  } = await a.ask('main.scene');
  const gem = RuneList.find(({ ConfId }) => row('Rune', ConfId).EquipPart === 1);
  const { PetList } = await a.ask('pet.page');
  const steps: (() => Promise<unknown>)[] = [
    () => a.ask('talent.upgrade'),
    () => a.ask('talent.upgrade2'),
    () => a.ask('equip.strengthen', { EquipType: 1 }),
    () => a.ask('core.upgrade', { CoreId }),
    () => a.ask('umbrix.star.up', { Confid, UseReplace: 2 }),
    () => a.ask('rune.take', { EquipType: 1, RuneUlid: gem?.Ulid ?? '', OldRuneUlid: '' }),
    () => a.ask('pet.wear.skill', { PetSkillId: PetList[0]?.PetSkill ?? 0, IsWear: 1, SlotIdx: 1 }),
    () => a.ask('talent.atk.upgrade', { AtkTalentId: E_BaseAttributeType.PhyAtk }),
  ];
  let { Power: before } = await a.ask('main.scene');
  for (const step of steps) {
    a.frames.length = 0;
    await step();
    const after = a.pushed('power.push')[0]?.Power ?? 0;
    expect(after, String(step)).toBeGreaterThan(before);
    before = after;
  }
  // So does the first deed after a login.
  const b = await server.join('full-power');
  await b.ask('talent.upgrade');
  expect(b.pushed('power.push')[0]?.Power).toBeGreaterThan(before);
});

test('after the login red dots show affordable upgrades', async () => {
  const growth = [Red.HeroStarUp, Red.Umbrix, Red.CoreUpgrade, Red.PetUpgrade];
  const lit = async (name: string) => (await (await server.join(name)).ask('main.scene')).RedList;
  expect(await lit('full-dots')).toEqual(expect.arrayContaining(growth));
  const dark = await lit('poor-dots');
  expect(growth.filter((red) => dark.includes(red))).toEqual([]);
});

test('the button for all talents buys as many as the player can pay', async () => {
  const a = await server.join('full-talents');
  const { Talent, ItemList } = await a.ask('main.scene');
  const held = ItemList.find(({ ItemId }) => ItemId === 1)?.ItemCount ?? 0;
  // For the last one a single coin is missing.
  let gold = -1;
  for (let level = (Talent?.Level ?? 0) + 1; gold <= held; level++) gold += row('Talent', level).Consume[0]?.[1] ?? 0;
  await a.ask('test.add.item', { Items: [{ ItemId: 1, ItemCount: gold - held }] });
  const { Talent: after } = await a.ask('talent.upgrade.all');
  let paid = 0;
  for (let level = (Talent?.Level ?? 0) + 1; level <= (after?.Level ?? 0); level++) paid += row('Talent', level).Consume[0]?.[1] ?? 0;
  const left = (await server.state('full-talents')).items[1] ?? 0;
  expect(left).toBe(gold - paid);
  expect(left).toBe((after?.Consume[0]?.ItemCount ?? 0) - 1);
  await expect(a.ask('talent.upgrade')).rejects.toThrow('GOLD_NOT_ENOUGH');
});

test('a weapon can be unlocked with its own item or the replacement item, and worn', async () => {
  const a = await server.join('full-weapon');
  const { UmbrixList } = await a.ask('umbrix.page');
  const weapon = UmbrixList.find(({ Star }) => Star < 0);
  const Confid = weapon?.ConfId ?? 0;
  await expect(a.ask('umbrix.wear', { Confid, IsWear: 1 })).rejects.toThrow('DATA_NOT_FOUND');
  const before = (await server.state('full-weapon')).items;
  await a.ask('umbrix.star.up', { Confid, UseReplace: 2 });
  await a.ask('umbrix.star.up', { Confid, UseReplace: 1 });
  const { items, weapons } = await server.state('full-weapon');
  const { ItemId: price = 0, ItemCount: count = 0 } = weapon?.Consume[0] ?? {};
  expect(weapons[Confid]).toBe(1);
  expect([price, weapon?.ReplaceItem ?? 0].map((id) => (before[id] ?? 0) - (items[id] ?? 0))).toEqual([count, count]);
  await a.ask('umbrix.wear', { Confid, IsWear: 1 });
  expect((await a.ask('main.scene')).Umbrix).toBe(Confid);
  expect((await a.ask('umbrix.page')).UmbrixList.flatMap(({ ConfId, IsWear }) => (IsWear ? ConfId : []))).toEqual([Confid]);
  // Only the worn weapon can be taken off. Without a weapon the default weapon counts.
  await a.ask('umbrix.wear', { Confid: 1, IsWear: 0 });
  expect((await a.ask('main.scene')).Umbrix).toBe(Confid);
  await a.ask('umbrix.wear', { Confid, IsWear: 0 });
  expect((await a.ask('player.attr.info')).attr?.WeaponTarget).toBe(row('UmbrixCore', 1).WeaponTarget);
});

test.each([
  ['hero.upgrade', { HeroId: 300 }, 'NOT_ENOUGH'],
  ['hero.star.up', { HeroId: 301 }, '不足'],
  ['hero.select', { HeroId: 7 }, 'CONF_NOT_FOUND'],
  ['talent.upgrade', undefined, 'GOLD_NOT_ENOUGH'],
  ['talent.upgrade2', undefined, '天赋书不足'],
  ['umbrix.star.up', { Confid: 1, UseReplace: 1 }, '不足'],
  ['umbrix.wear', { Confid: -1, IsWear: 1 }, 'CONF_NOT_FOUND'],
] as const)('requests that cannot be paid or make no sense are refused: %s %j', async (route, body, why) => {
  const a = await server.join('poor-hero');
  await expect(a.ask(route as never, body as never)).rejects.toThrow(why);
});

test('attack talents cost contribution, raise the attack of their element, and have a highest level for each stage', async () => {
  const a = await server.join('full-attacker');
  const iceAttack = async () => (await a.ask('player.attr.info')).attr?.IceAtk ?? 0;
  const [, fire, ice] = (await a.ask('talent.atk.page')).AtkTalentInfoList;
  await expect(a.ask('talent.atk.upgrade', { AtkTalentId: fire?.TalentId })).rejects.toThrow('Max_Level');
  const before = await iceAttack();
  const [price] = ice?.CoseItem ?? [];
  const contribution = async () => (await server.state('full-attacker')).items[E_ItemId.CampContribute] ?? 0;
  const held = await contribution();
  const { AtkTalentInfoList } = await a.ask('talent.atk.upgrade', { AtkTalentId: ice?.TalentId });
  expect(AtkTalentInfoList[2]).toMatchObject({ TalentLv: 1, TalentAdd: ice?.NextTalentAdd });
  expect(await contribution()).toBe(held - (price?.ItemCount ?? 0));
  expect(await iceAttack()).toBe(before + (ice?.NextTalentAdd ?? 0));
  const poor = await server.join('poor-attacker');
  await expect(poor.ask('talent.atk.upgrade', { AtkTalentId: ice?.TalentId })).rejects.toThrow('不足');
});
