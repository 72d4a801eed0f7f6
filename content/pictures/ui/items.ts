// Item pictures, named by `Item.Icon` or the item's id.
import type { Picture } from '../../../tools/pictures/picture';
import { decks } from '../../tables/cards';
import { companions } from '../drawing/companions';
import { at, ink } from '../drawing/core';
import { orb } from '../drawing/effects';
import {
  biscuit,
  book,
  card,
  coinOf,
  flask,
  gear,
  gemstone,
  keyOf,
  medal,
  pouch,
  runeStone,
  shard,
  ticket,
  weaponSoul,
} from '../drawing/goods';
import { acornHero, bellHero, frostStaff, kettleHero, lanternHero, pumpkinHero, thunderBow, wingedBlade } from '../drawing/heroes';
import { icons } from '../drawing/icons';
import { type Element, elements, glyph } from '../drawing/parts';
import { candySnail, cloudSheep, dropSeal, leafFox } from '../drawing/pets';
import { icon } from '../drawing/picture';
import { signOf } from '../remote/skills';

/**
 * Side of the finished picture, the same for all items however large the drawing is.
 */
const size = 84;
/**
 * `box` is the side of the square that is fitted into the picture, with 0, 0 in its middle. A
 * larger box makes the drawing smaller: 108 gives a scale of 84 / 108 = 0.78, the 262 of the
 * heroes about 0.32. Ids may be numbers and are turned into strings for the name.
 */
const item = (name: string | number, draw: () => string, box = 108): Picture => icon(String(name), size, draw, box);

/**
 * Shared by the hero box and by `shard_hero`, so both show the same shard.
 */
const heroShard = () => shard('blue', glyph('person', 56));

/**
 * The drawings are passed as functions and not called here. The two boxes with a shard draw the
 * gift first and the shard at 22, 20 over its lower right part. If there is no companion 10001,
 * that shard is drawn empty instead of failing.
 */
const goods = [
  item('gold', icons.coin),
  item('diamond', icons.gem),
  item('energy', icons.bolt),
  item('exp', () => at(0, 0, 2.5, orb(0, 0, 1, ['#2ED8B4', ink, '#D5FFF3', '#1BAA98']))),
  item('active_day', () => medal('yellow', 'sun')),
  item('active_week', () => medal('blue', 'moon')),
  item('active_seven', () => medal('purple', 'party-popper')),
  item('active_camp', () => medal('green', 'flying-flag')),
  item('ticket_endless', () => ticket('teal', 'infinity')),
  item('ticket_dragon', () => ticket('red', 'dragon-head')),
  item('ticket_wheel', () => ticket('orange', 'cartwheel')),
  item('ticket_draw', () => ticket('purple', 'crystal-ball')),
  item('ticket_gacha', () => ticket('pink', 'dice-six-faces-five')),
  item('ticket_pvp', () => ticket('blue', 'crossed-swords')),
  item('ticket_team', () => ticket('green', 'three-friends')),
  item('ticket_flip', () => ticket('yellow', 'lantern-flame')),
  item('stone_enhance', () => runeStone(['#6FA5DE', '#4675B4', '#B6DBFF'], 'anvil')),
  item('stone_promote', () => runeStone(['#B58BE8', '#7E56B8', '#E2CBFF'], 'upgrade')),
  item('stone_refine', () => runeStone(['#6CC9A9', '#3C8F79', '#BDF5DA'], 'cycle')),
  item('book_talent', () => book('purple', 'tree-branch')),
  item('book_training', () => book('orange', 'biceps')),
  item('soul_weapon', weaponSoul),
  item('cookie_pet', biscuit),
  item('gem_dust', () => pouch('brown', 'pink')),
  item('core_essence', () => at(0, 4, 1, flask(['#37C6F2', '#1B7FBE', '#BDF0FF']))),
  item('key_normal', () => keyOf('grey', 'blue')),
  item('key_advanced', () => keyOf('gold', 'red')),
  item('card_normal', () => card('blue', 'person')),
  item('card_advanced', () => card('orange', 'crown')),
  item('coin_dragon', () => coinOf('teal', 'dragon-head')),
  item('camp_coin', () => coinOf('green', 'flying-flag')),
  item('box_choice', icons.gift),
  item('box_hero', () => icons.gift() + at(22, 20, 0.64, heroShard())),
  item('box_core', () => icons.gift() + at(22, 20, 0.64, shard('yellow', at(0, 34, 0.62, companions[10001]?.() ?? '')))),
  item('rename', () => card('teal', 'quill-ink')),
];

// ---------- Heroes, companions, cores, weapons: as figures and as shards ----------

/** Position and size of each hero in its picture. */
const heroes = { 300: acornHero, 301: bellHero, 302: kettleHero, 500: pumpkinHero, 600: lanternHero };
/** `x` brings the middle of the picture to 0. */
export const pets = [
  { id: 201, icon: 'fox', draw: leafFox, x: -23 },
  { id: 202, icon: 'seal', draw: dropSeal, x: -19 },
  { id: 203, icon: 'sheep', draw: cloudSheep, x: 0 },
  { id: 204, icon: 'snail', draw: candySnail, x: -4 },
];
/**
 * Needs an entry for each id in `heroes`. The cast in `figures` keeps the compiler from noticing a
 * missing one, so add new heroes in both places.
 */
const shardColours = { 300: 'yellow', 301: 'lilac', 302: 'ice', 500: 'moss', 600: 'pink' } as const;

/**
 * `Object.entries` returns the ids as strings, hence the `Number(id)` for the colour. Heroes are
 * drawn upwards from their feet: with a box of 262 the lower edge is at 131, so feet at 122 leave
 * 9 below. On a shard the same hero is drawn at 0.46 with its feet at 62.
 */
const figures = [
  ...Object.entries(heroes).map(([id, draw]) => item(id, () => at(0, 122, 1, draw()), 262)),
  ...pets.map(({ id, draw, x }) => item(id, () => at(x, 51, 1, draw()), 168)),
  item('shard_hero', heroShard),
  ...Object.entries(heroes).map(([id, draw]) =>
    item(`shard_${id}`, () => shard(shardColours[Number(id) as keyof typeof shardColours], at(0, 62, 0.46, draw()))),
  ),
];

/** A core has the sign of its card. */
export const coreSigns: Record<number, readonly [Element, string]> = {
  10001: signOf('wood_acorn'),
  30009: signOf('thunder_bolt'),
  40009: signOf('ice_wand'),
  ...Object.fromEntries(decks.map(({ core, icon }) => [core, signOf(icon)])),
};

/**
 * `signOf` supplies an element and a sign; the element chooses the colour of the shard. In
 * `coreSigns` the decks are spread last, so a deck with one of the ids listed above it replaces
 * that entry.
 */
const cores = Object.entries(coreSigns).map(([id, [element, sign]]) => item(`core_${id}`, () => shard(elements[element], glyph(sign, 54))));

/**
 * The boxes differ because the weapons differ in size; each is chosen to fill the same 84. The bow
 * is also moved 20 to the left to bring it to the middle.
 */
const weapons = [
  item('weapon_1', () => at(0, 53, 1, wingedBlade()), 158),
  item('weapon_2', () => at(-20, 56, 1, thunderBow()), 156),
  item('weapon_3', () => at(0, 53, 1, frostStaff()), 168),
];

/**
 * Six slots with seven qualities each make 42 pictures, from `equip_1_1` to `equip_6_7`. The slot
 * comes first in the name and in the call of `gear`.
 */
const equipment = [1, 2, 3, 4, 5, 6].flatMap((slot) =>
  [1, 2, 3, 4, 5, 6, 7].map((quality) => item(`equip_${slot}_${quality}`, () => gear(slot, quality), 116)),
);
const gems = [1, 2, 3, 4, 5, 6].map((slot) => item(`gem_${slot}`, () => gemstone(slot)));

/**
 * index.ts puts these into the Common package and marks them with the sheet `items`, so a picture
 * added to one of the lists needs no further entry there.
 */
export const items: Picture[] = [...goods, ...figures, ...cores, ...weapons, ...equipment, ...gems];
