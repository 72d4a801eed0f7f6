import { E_GlobalConfigKey, E_ItemId } from '../content/vocabulary';
import { hash } from './core/chance';
import { now, numberOf, setOffset } from './core/clock';
import { ItemType } from './core/codes';
import { fill } from './core/fields';
import type { Guild } from './core/Guild';
import { newGem, newPiece } from './core/gear';
import type { CoreRecord, Player } from './core/Player';
import { find, rows, setting, settings } from './core/tables';
import { fillTeam, unlock } from './core/unlocks';
import { newWorld, type World } from './core/World';
import { fields, grown as growFeatures } from './rules';
import { guildDamage } from './rules/guildBoss';
import type { Kind, Records, Store } from './Store';
import { simulatedGuilds } from './simulatedGuilds';
import { giveUsual } from './usual';

const hero = 300;
const startCores = [50001, 40001];
const slotTypes = [1, 2, 3, 4, 5, 6];
const emptySockets = (): string[][] => [1, 2, 3].map(() => ['', '', '', '', '']);

type Who = Pick<Player, 'userId' | 'openId' | 'serverId'>;

/** A new record with start values, before equipment and unlocks. */
function blank({ userId, openId, serverId }: Who): Player {
  const at = now();
  const pet = setting(E_GlobalConfigKey.DefaultPetId);
  const weapon = setting(E_GlobalConfigKey.DefaultUmbrixId);
  const record: CoreRecord = {
    userId,
    openId,
    serverId,
    name: `玩家${userId}`,
    avatar: hero,
    isNew: true,
    created: at,
    login: at,
    seen: at,
    day: 0,
    rnd: Math.floor(hash(userId, at) * 2 ** 32),
    level: 1,
    exp: 0,
    vit: { n: settings(E_GlobalConfigKey.PowerRestoreDuration)[0] ?? 0, at },
    items: {},
    maxStage: 0,
    best: {},
    slots: slotTypes.map(() => ({ equip: '', level: 1, gems: emptySockets() })),
    preset: 1,
    equips: {},
    gems: {},
    made: 0,
    hero,
    heroes: { [hero]: { level: 1, star: 0 } },
    talent: 0,
    talent2: 0,
    weapon,
    weapons: { [weapon]: 0 },
    pet,
    pets: { [pet]: 0 },
    petPreset: 1,
    petSkills: [1, 2, 3].map(() => [0, 0, 0]),
    cores: Object.fromEntries(startCores.map((id) => [id, 1])),
    team: [...startCores],
    placed: 0,
    unlocked: [],
    counts: {},
    mails: [],
    cards: {},
  };
  return fill(record, fields) as Player;
}

/** A character that has not yet fought. */
export function newcomer(who: Who, opened: number): Player {
  const p = blank(who);
  wear(p, 1, 1);
  unlock(p, opened);
  return p;
}

/** Adds to saved records what a newer version of the game needs: missing fields, the guilds' damage of the day, and simulated guilds. */
export function complete(store: Store): void {
  const { opened } = store.get('world', 0) as World;
  completeRecord(store, 'world', 0, newWorld(opened));
  for (const [id, p] of store.all('player')) completeRecord(store, 'player', id, blank(p));
  for (const [id, { damage, members }] of store.all('guild')) {
    if (damage) continue;
    // Without it, the chests that today's fights have opened would be lost.
    const people = Object.keys(members).flatMap((member) => store.get('player', Number(member)) ?? []);
    const n = people.reduce((sum, p) => sum + (p.sim ? 0 : guildDamage(p)), 0);
    (store.change('guild', id) as Guild).damage = { day: numberOf('day'), n };
  }
  if (!store.all('guild').size) {
    const everybody = [...store.all('player').keys()].map((id) => store.change('player', id) as Player);
    for (const guild of simulatedGuilds(everybody, opened)) store.add('guild', guild.id, guild);
  }
  store.save();
}

function completeRecord<K extends Kind>(store: Store, kind: K, id: string | number, start: Records[K]): void {
  const record = store.get(kind, id) as Records[K];
  if (Object.keys(start).some((name) => record[name as keyof Records[K]] === undefined)) fill(store.change(kind, id) as Records[K], start);
}

/** Puts a new piece of the stage and quality into every slot. */
function wear(p: Player, stage: number, quality: number): void {
  for (const { Id, Type } of rows('Equipment').filter((e) => e.Stage === stage && e.Quality === quality)) {
    const slot = p.slots[Type - 1];
    if (slot) slot.equip = newPiece(p, Id);
  }
}

/** Gives a tester's account nearly everything, to try features on. Without items it cannot pay for any. */
export function grown(p: Player, withItems: boolean): void {
  p.isNew = false;
  p.level = 50;
  p.maxStage = Math.max(1, setting(E_GlobalConfigKey.MaxStage) - 2);
  giveUsual(p, p.maxStage);
  // The best hat, gems for it and a pet's skill are owned but not in use, to try them on.
  const [hats] = p.slots;
  if (hats) hats.gems = emptySockets();
  newPiece(p, rows('Equipment').findLast(({ Type }) => Type === 1)?.Id ?? 0);
  p.petSkills[0]?.splice(0, 1, 0);
  p.best = { talent: 3, pet: 3 };
  for (const { Id } of rows('HeroBase')) p.heroes[Id] ??= { level: 1, star: 0 };
  for (const { Id } of rows('UmbrixCore')) p.weapons[Id] ??= 2;
  for (const { Id } of rows('Pet')) p.pets[Id] ??= 2;
  for (const type of slotTypes) {
    for (const { Id } of rows('Equipment')
      .filter((e) => e.Type === type && e.Stage === 2)
      .slice(0, 5))
      newPiece(p, Id);
    const gems = rows('Rune').filter((gem) => gem.EquipPart === type);
    for (let i = 0; i < 10 && gems.length; i++) newGem(p, (gems[i % gems.length] as { Id: number }).Id);
  }
  if (withItems) {
    const kept: number[] = [ItemType.Equipment, ItemType.Rune, ItemType.Hero, ItemType.Virtual];
    for (const item of rows('Item').filter((i) => !kept.includes(i.Type)))
      p.items[item.Id] = item.Type === ItemType.Currency ? 10_000 : 100;
    // A level that is usual at this stage costs up to 140,000 gold and 1,500 of a material.
    p.items[E_ItemId.Gold] = 1_000_000;
    for (let id = E_ItemId.EnhanceStone; id <= E_ItemId.PetCookie; id++) p.items[id] = 10_000;
  }
  fillTeam(p);
  growFeatures(p);
}

const firstId = 100_001;
const people = 200;
const surnames = [...'林顾沈苏叶江白秦陆宋温许夏楚唐纪洛云墨言'];
const givenNames = '小松鼠 橡果 晚风 星河 阿木 青柠 半夏 糯米 北辰 时雨 栗子 长安 南风 小满 知秋 拾光'.split(' ');

/** A different name for each number. Neighbouring numbers get names far apart in the list. */
function nameOf(i: number): string {
  const at = (i * 77) % (surnames.length * givenNames.length);
  return `${surnames[at % surnames.length]}${givenNames[Math.floor(at / surnames.length)]}`;
}

/** Simulated players, from beginners to the last stages, so that lists, profiles and friends are filled from the first day. */
function crowd(firstId: number, serverId: number, opened: number): Player[] {
  return Array.from({ length: people }, (_, i) => {
    const p = newcomer({ userId: firstId + i, openId: '', serverId }, opened);
    const skill = (i + hash(i, 1)) / people;
    p.sim = true;
    p.isNew = false;
    p.name = nameOf(i);
    p.maxStage = Math.max(1, Math.floor(skill ** 2 * setting(E_GlobalConfigKey.MaxStage)));
    p.level = Math.min(rows('AccountLevel').length, Math.ceil(p.maxStage * 1.2));
    p.hero = rows('HeroBase')[Math.floor(hash(i, 2) * rows('HeroBase').length)]?.Id ?? hero;
    giveUsual(p, p.maxStage);
    p.avatar = find('Head', p.hero)?.Id ?? hero;
    unlock(p, opened);
    return p;
  });
}

/** Creates the records of a new server. */
export function beginWorld(store: Store): void {
  // A server that ran in this process before may have moved the clock.
  setOffset(0);
  const opened = now();
  const everybody = crowd(firstId, 1, opened);
  store.add('world', 0, { ...newWorld(opened), nextId: firstId + people });
  for (const guild of simulatedGuilds(everybody, opened)) store.add('guild', guild.id, guild);
  for (const p of everybody) store.add('player', p.userId, p);
  store.save();
}
