import { E_GlobalConfigKey, E_ItemId } from '../content/vocabulary';
import { hash } from './core/chance';
import { now } from './core/clock';
import { ItemType } from './core/codes';
import { fill } from './core/fields';
import { newGem, newPiece } from './core/gear';
import type { CoreRecord, Player } from './core/Player';
import { rows, setting, settings } from './core/tables';
import { fillTeam, unlock } from './core/unlocks';
import { fields, grown as growFeatures } from './rules';
import { giveUsual } from './usual';

const hero = 300;
const startCores = [50001, 40001];
const slotTypes = [1, 2, 3, 4, 5, 6];
const emptySockets = (): string[][] => [1, 2, 3].map(() => ['', '', '', '', '']);

type Who = Pick<Player, 'userId' | 'openId' | 'serverId'>;

/** A new record with start values, before equipment and unlocks. */
export function blank({ userId, openId, serverId }: Who): Player {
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

/** A character that has not yet fought. It wears the weakest piece in every slot. */
export function newcomer(who: Who, opened: number): Player {
  const p = blank(who);
  for (const { Id, Type } of rows('Equipment').filter(({ Stage, Quality }) => Stage === 1 && Quality === 1)) {
    const slot = p.slots[Type - 1];
    if (slot) slot.equip = newPiece(p, Id);
  }
  unlock(p, opened);
  return p;
}

/** Gives a tester's account nearly everything, to try features on. Without items it cannot pay for any. */
export function grown(p: Player, withItems: boolean, stage = setting(E_GlobalConfigKey.MaxStage) - 2): void {
  p.isNew = false;
  p.level = 50;
  p.maxStage = Math.max(1, stage);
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
