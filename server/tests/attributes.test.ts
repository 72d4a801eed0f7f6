import { beforeAll, expect, test } from 'vitest';
import { E_BaseAttributeType } from '../../content/enums';
import { E_GlobalConfigKey } from '../../content/vocabulary';
import { attributes } from '../core/attributes';
import { drawAttributes, newGem, newPiece, tierOf } from '../core/gear';
import type { Gem, Pair, Piece, Player } from '../core/Player';
import { readTables, row, rows, rowsWith, settings } from '../core/tables';
import { Solo } from './Solo';

beforeAll(readTables);

const core = 20001;
const wear = (me: Player, stage: number): void => {
  for (const { Id, Type } of rows('Equipment').filter(({ Stage, Quality }) => Stage === stage && Quality === 1))
    (me.slots[Type - 1] as Player['slots'][number]).equip = newPiece(me, Id);
};

test('better pieces have more attributes of their own', () => {
  const { me } = new Solo(30);
  const hats = rows('Equipment').filter(({ Type, Stage }) => Type === 1 && Stage === 2);
  const counts = hats.map(({ Id }) => me.equips[newPiece(me, Id)]?.attr.length);
  expect(counts.slice(0, 5)).toEqual([0, 0, 1, 2, 3]);
});

test('the best possible attribute of a piece is the best possible one after a promotion, too, and another is added', () => {
  const solo = new Solo(30);
  const best = (quality: number) => tierOf(2, quality)?.ExtraAttr.map(([type = 0, , high = 0]): Pair => [type, high]) ?? [];
  const { Id = 0 } = rows('Equipment').find(({ Stage, Quality }) => Stage === 2 && Quality === 3) ?? {};
  const EquipUlid = newPiece(solo.me, Id);
  Object.assign(solo.me.equips[EquipUlid] as Piece, { attr: best(3).slice(-1) });
  for (const item of rows('Item')) solo.me.items[item.Id] = 100_000;
  solo.ask('equip.upgrade', { EquipUlid });
  expect(solo.me.equips[EquipUlid]?.attr).toEqual([best(4).at(-1), expect.anything()]);
  expect(row('Equipment', solo.me.equips[EquipUlid]?.conf ?? 0)).toMatchObject({ Stage: 2, Quality: 4 });
});

test('the attributes of a piece reach from the lowest to the highest value of its tier', () => {
  const tier = tierOf(2, 3);
  const [first, last] = [tier?.ExtraAttr[0] ?? [], tier?.ExtraAttr.at(-1) ?? []];
  expect([0, 0.9999].map((luck) => drawAttributes(tier, () => luck)[0])).toEqual([
    [first[0], first[1]],
    [last[0], last[2]],
  ]);
});

test('the best gems have their skills in the strongest form', () => {
  const { me } = new Solo(59);
  const best = rows('Rune').findLast(({ EquipPart }) => EquipPart === 1);
  const drawn = Array.from({ length: 50 }, () => row('RuneEntry', me.gems[newGem(me, best?.Id ?? 0)]?.entry ?? 0));
  const strongest = ({ Group }: (typeof drawn)[number]) => Math.max(...rowsWith('RuneEntry', 'Group', Group).map(({ Quality }) => Quality));
  expect(drawn.filter((entry) => entry.Quality < strongest(entry))).toEqual([]);
});

test('a simple gem has no better skill than the table allows', () => {
  const { me } = new Solo(59);
  const simple = rows('Rune').find(({ EquipPart }) => EquipPart === 1);
  const drawn = Array.from({ length: 50 }, () => row('RuneEntry', me.gems[newGem(me, simple?.Id ?? 0)]?.entry ?? 0).Quality);
  expect(Math.max(...drawn)).toBeLessThanOrEqual(simple?.Quality ?? 0);
});

test('a gem in a slot never gets the skill of another one there', () => {
  const solo = new Solo(59);
  const { me } = solo;
  const best = rows('Rune').findLast(({ EquipPart }) => EquipPart === 1)?.Id ?? 0;
  for (const item of rows('Item')) me.items[item.Id] = 100_000;
  const skill = (id: string) => row('RuneEntry', me.gems[id]?.entry ?? 0).Group;
  const sockets: string[] = [];
  while (sockets.length < 3) {
    const gem = newGem(me, best);
    if (!sockets.some((other) => skill(other) === skill(gem))) sockets.push(gem);
  }
  (me.slots[0] as Player['slots'][number]).gems[0] = sockets;
  for (let i = 0; i < 50; i++) solo.ask('rune.refine', { RuneUlid: sockets[i % 3] });
  expect(new Set(sockets.map(skill)).size).toBe(3);
});

test('what a hero learns at level 20 helps nobody else', () => {
  const { me } = new Solo(30);
  const [before, after] = [1, 20].map((level) => {
    me.heroes[301] = { level, star: 0 };
    return attributes(me).HCF;
  });
  expect(after).toBe(before);
});

test('who owns few cores goes into battle with four different ones', () => {
  const { me } = new Solo(1);
  for (const { Id } of rows('CoreBase')) {
    me.team = [Id];
    expect(new Set(attributes(me).CoreList.map(({ CoreBaseId }) => CoreBaseId)).size).toBe(4);
  }
});

test('each place of the line-up opens with its stage', () => {
  const places = settings(E_GlobalConfigKey.PetUnlockIndex);
  const solo = new Solo(places.at(-1) ?? 0);
  const all = rows('CoreBase').slice(0, places.length);
  for (const { Id } of all) solo.me.cores[Id] = 1;
  const choose = () => solo.ask('core.chang.core', { NewCoreBaseId: all.map(({ Id }) => Id) });
  expect(choose).toThrow('PARAMS_ERROR');
  solo.me.maxStage++;
  choose();
});

test('gems are set only into the sockets that won stages have opened', () => {
  const solo = new Solo(settings(E_GlobalConfigKey.InsertNeedStage)[1] ?? 0);
  const skills = new Map(rows('RuneEntry').map(({ Id, Group }) => [Group, Id]));
  const [first, second] = [...skills.values()].map((entry) => {
    const id = newGem(solo.me, 200101);
    Object.assign(solo.me.gems[id] as Gem, { entry });
    return id;
  });
  const set = (RuneUlid = '') => solo.ask('rune.take', { EquipType: 1, RuneUlid });
  set(first);
  expect(() => set(second)).toThrow('IS_UNLOCK');
  solo.me.maxStage++;
  const twin = newGem(solo.me, 200101);
  solo.me.gems[twin] = { ...(solo.me.gems[first ?? ''] as Gem) };
  expect(() => set(twin)).toThrow('同一装备');
  set(second);
});

test('all slots together can be raised to the last level', () => {
  const solo = new Solo(30);
  const last = rows('EquipEnhance').at(-1)?.Id ?? 0;
  for (const slot of solo.me.slots) slot.level = last - 1;
  for (const [item = 0, amount = 0] of row('EquipEnhance', last).StrengthCons) solo.me.items[item] = 6 * amount;
  solo.ask('equip.strengthen', { EquipType: 99 });
  expect(solo.me.slots.map(({ level }) => level)).toEqual(Array(6).fill(last));
});

test.each<[what: string, raised: 'ATK' | 'HCF' | 'SkillList', set: (me: Player, has: boolean) => void]>([
  ['the first talent of the path', 'ATK', (me, has) => Object.assign(me, { talent: Number(has) })],
  ['the first talent of the trunk', 'ATK', (me, has) => Object.assign(me, { talent2: Number(has) })],
  [
    'the attack of a piece',
    'ATK',
    (me, has) => {
      wear(me, 1);
      if (!has) (me.slots[0] as Player['slots'][number]).equip = '';
    },
  ],
  ['a set of the next stage', 'HCF', (me, has) => wear(me, has ? 2 : 1)],
  [
    'the attribute of a piece',
    'HCF',
    (me, has) => {
      wear(me, 1);
      for (const piece of Object.values(me.equips)) piece.attr = has ? [[E_BaseAttributeType.HPCF, 100]] : [];
    },
  ],
  ['what a hero learns at level 20', 'HCF', (me, has) => Object.assign(me.heroes, { [me.hero]: { level: has ? 20 : 19, star: 0 } })],
  ['a star of the hero', 'ATK', (me, has) => Object.assign(me.heroes, { [me.hero]: { level: 1, star: Number(has) } })],
  ['a pet that stays at home', 'HCF', (me, has) => Object.assign(me, { pets: { [me.pet]: 0, ...(has && { 202: 0 }) } })],
  ['the tenth level of a core', 'SkillList', (me, has) => Object.assign(me, { team: [core], cores: { [core]: has ? 10 : 9 } })],
  [
    'a pet skill in the preset in use',
    'SkillList',
    (me, has) => {
      me.pets[202] = 0;
      me.petSkills = [
        [has ? row('Pet', 202).PetSkill : 0, 0, 0],
        [0, 0, 0],
        [0, 0, 0],
      ];
    },
  ],
  [
    'the ultimate of a hero',
    'SkillList',
    (me, has) => {
      me.heroes[301] = { level: 1, star: 0 };
      me.ultimatesOff = has ? [] : [301];
    },
  ],
])('%s counts in battle', (_, raised, set) => {
  const { me } = new Solo(30);
  const [without = 0, having = 0] = [false, true].map((has) => {
    set(me, has);
    const value = attributes(me)[raised];
    return typeof value === 'number' ? value : value.length;
  });
  expect(having).toBeGreaterThan(without);
});
