// Signs in battles and of talents, and flags of guilds.
import type { Picture } from '../../../tools/pictures/picture';
import { arrow, magic } from '../../clips/doors';
import {
  at,
  box,
  type Colour,
  danger,
  ellipse,
  figure,
  fill,
  limb,
  line,
  part,
  polygon,
  smooth,
  starPoints,
  text,
  tone,
} from '../drawing/core';
import { foeBall, foeIce, orb } from '../drawing/effects';
import { glyphPath } from '../drawing/glyphs';
import { icons, treasure } from '../drawing/icons';
import { downArrow, type Element, elementSigns, elements, glyph, skillIcon, upArrow } from '../drawing/parts';
import { icon, picture } from '../drawing/picture';
import { coreSigns } from '../ui/items';
import { skillPicture } from './skills';

// ---------- What a door raises ----------

const events: (readonly [Element, string])[] = [
  ['gold', 'on-target'],
  ['gold', 'sword-clash'],
  elementSigns.fire,
  elementSigns.wind,
  elementSigns.ice,
  elementSigns.thunder,
  elementSigns.dark,
  elementSigns.physical,
  ['steel', 'edged-shield'],
];

export const eventIcons: Picture[] = [
  ...events.map((look, i) => skillPicture(`ui_game_event_${i + 1}`, look)),
  icon('ui_game_item_hp_big', 100, icons.heart),
  icon('ui_game_item_exp_big', 100, () => at(0, 0, 2.5, orb(0, 0))),
  icon('ui_game_item_sprint_big', 100, icons.bolt),
];

// ---------- What lies on the field: shown as large as it is ----------

const spikes = (count: number): string => {
  const width = count * 24;
  const points = Array.from({ length: count }, (_, i) => `${i * 24 - width / 2},8 ${i * 24 + 12 - width / 2},-26`).join(' ');
  return figure([
    part(polygon(`${points} ${width / 2},8 ${width / 2},20 ${-width / 2},20`, 3), 'stone', { sy: -5 }),
    part(box(-width / 2 - 4, 10, width + 8, 14, 6), 'bark', { sy: -4 }),
  ]);
};

const orbs: Record<string, Parameters<typeof orb>[3]> = {
  exp_1: ['#2ED8B4', '#0C6B6E', '#D5FFF3', '#1BAA98'],
  exp_2: ['#4FB4FF', '#174F9C', '#E2F5FF', '#2A83D6'],
  exp_3: ['#C77BFF', '#54218F', '#F4E2FF', '#9346D6'],
};

export const fieldItems: Picture[] = [
  ...Object.entries(orbs).map(([name, colours]) => icon(name, 40, () => orb(0, 0, 1, colours), 44)),
  icon('blood', 60, icons.heart),
  icon('coin', 50, icons.coin),
  icon('bottle', 70, icons.potion),
  icon('sprint', 70, icons.bolt),
  icon('frenzy', 76, () => skillIcon(0, -1, 90, 'burning-skull', 'fire'), 100),
  icon('speed', 76, () => skillIcon(0, -1, 90, 'running-shoe', 'wind'), 100),
  icon('trigram', 80, () => skillIcon(0, -1, 90, 'yin-yang', 'steel'), 100),
  icon('equipment', 70, icons.equip),
  picture('spikes', 90, 60, () => at(45, 32, 1, spikes(3))),
  picture('spikes_small', 66, 60, () => at(33, 32, 1, spikes(2))),
];

// ---------- Shots that are one picture, and the red rim of danger ----------

/** An enemy shot. `core` shows its effect. */
const foe = (name: string, core?: string): Picture => icon(name, 75, () => foeBall(core), 60);

/** Bullet of an opponent in the arena: the sign of the core that he uses, in the ring of enemy shots. */
const duelShot = (core: number): Picture => {
  const [element, sign] = coreSigns[core] as readonly [Element, string];
  const ring = fill(ellipse(0, 0, 30), danger[0], 'opacity=".4"') + fill(ellipse(0, 0, 27), danger[0]) + fill(ellipse(0, 0, 23), '#fff');
  const shown = fill(ellipse(0, 0, 20.5), elements[element][0]) + at(-15, -15, 30 / 512, fill(glyphPath(sign), '#fff'));
  return icon(`foe_${core}`, 90, () => ring + shown, 60);
};

export const shots: Picture[] = [
  foe('foe_ball'),
  foe('foe_drop', fill('M0 -12Q9 0 9 4A9 9 0 0 1 -9 4Q-9 0 0 -12Z', '#D5FFF3')),
  foe('foe_fire', fill(polygon(starPoints(0, 0, 13, 7, 6), 2), '#FF9320') + fill(ellipse(0, 0, 5), '#FFF6B8')),
  icon('foe_ice', 75, foeIce, 60),
  foe('foe_leaf', fill('M-12 4Q-8 -11 12 -12Q12 8 -3 11L-10 13Z', '#8EE25A') + line('M-8 9L7 -7', '#2E7A3C', 3)),
  foe('foe_bubble', fill(ellipse(0, 0, 13), '#C7A6DC') + fill(ellipse(-4, -5, 4.5), '#fff')),
  foe('foe_stone', fill(polygon('-11,-8 2,-13 12,-4 9,9 -5,12 -13,3', 3), '#F2C67A') + line('M1 -8L-3 0L3 5', '#A9703A', 3)),
  foe('foe_flake', line('M0 -12V12M-10.400 -6L10.400 6M-10.400 6L10.400 -6', '#E2FBFF', 4.5)),
  foe('foe_gaze', fill(ellipse(0, 0, 13), '#FFCB2B') + fill(ellipse(0, 0, 4, 11), '#3B1E55')),
  ...[10001, 20001, 20002, 30009, 40003, 70001, 80001, 80002, 80003].map(duelShot),
  // For the effect browser. Battles take them from the pictures of doors.
  icon('bullet_magic', 48, magic, 96),
  icon('bullet_arrow', 60, arrow, 96),
];

/** A soft red frame around the screen, for low hp. */
const dangerRim = (): string => {
  const edge = (id: string, x2: number, y2: number) =>
    `<linearGradient id="${id}" x1="${x2 < 0 ? 1 : 0}" y1="${y2 < 0 ? 1 : 0}" x2="${x2 > 0 ? 1 : 0}" y2="${y2 > 0 ? 1 : 0}"><stop stop-color="#E0263A" stop-opacity=".75"/><stop offset="1" stop-color="#E0263A" stop-opacity="0"/></linearGradient>`;
  const fade = (id: string, x: number, y: number, width: number, height: number) =>
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="url(#${id})"/>`;
  return (
    edge('left', 1, 0) +
    edge('right', -1, 0) +
    edge('top', 0, 1) +
    edge('bottom', 0, -1) +
    fade('left', 0, 0, 90, 1624) +
    fade('right', 660, 0, 90, 1624) +
    fade('top', 0, 0, 750, 130) +
    fade('bottom', 0, 1494, 750, 130)
  );
};

export const battlePictures: Picture[] = [
  { ...picture('ui_game_hp_mask', 750, 1624, dangerRim), scale: 0.25 },
  icon('chest_dragon', 100, () => icons.chest('purple')),
  icon('chest_dragon_2', 100, () => at(0, 8, 0.92, icons.openChest('purple', treasure()))),
];

// ---------- Marks for weakness and resistance ----------

/** Element signs of bosses: a green arrow down for weak, a red one up for strong. */
const arrows = {
  weak: () => downArrow('green', 12),
  strong: () => upArrow('red', 12),
};

const elementMark = (name: string, element: Element, sign: string, arrow?: keyof typeof arrows): Picture =>
  icon(name, 44, () => skillIcon(0, -1, 88, sign, element) + (arrow ? at(24, 24, 0.5, arrows[arrow]()) : ''), 100);

/** Numbered seals for the buffs of a trial boss. Their pictures go by the place in the list, so they cannot show the effect. */
const seal = (place: number): string =>
  figure([part(polygon(starPoints(0, 0, 46, 39, 12), 6), 'purple', { sx: -4, sy: -7, light: 5 })], 5) +
  fill(ellipse(0, -2, 28), '#5831AC') +
  text(0, 13, `${place}`, { size: 42 });
export const bossBuffs: Picture[] = [1, 2, 3, 4].map((place) => icon(`ui_boss_buff_${place}`, 120, () => seal(place), 100));

export const buffIcons: Picture[] = [
  ...Object.entries(elementSigns).flatMap(([name, [element, sign]]) => [
    elementMark(`resist_${name}`, element, sign),
    elementMark(`weak_${name}`, element, sign, 'weak'),
    elementMark(`strong_${name}`, element, sign, 'strong'),
  ]),
  ...bossBuffs,
];

// ---------- Talents ----------

const talents: [string, Element, string][] = [
  ['attack', 'fire', 'sword-clash'],
  ['health', 'heart', 'heart-plus'],
  ['defence', 'steel', 'edged-shield'],
  ['critical', 'gold', 'on-target'],
];

export const talentIcons: Picture[] = [
  ...talents.map(([name, element, sign]) => skillPicture(name, [element, sign], 90)),
  ...talents.map(([name, element, sign]) => skillPicture(`${name}_big`, [element, sign], 120)),
];

// ---------- Guild: flags; ground and emblem are laid over each other ----------

const flagColours: Colour[] = ['blue', 'red', 'green', 'purple', 'orange', 'teal'];
const emblems = [
  'acorn',
  'three-leaves',
  'crown',
  'dragon-head',
  'paw',
  'crossed-swords',
  'anchor',
  'sun',
  'moon',
  'wolf-head',
  'owl',
  'lantern-flame',
];

const flag = (colour: Colour) => (): string =>
  figure([
    limb('M-58 -62H58', 'brown', 12),
    part(ellipse(-62, -62, 9), 'gold', { sy: -3 }),
    part(ellipse(62, -62, 9), 'gold', { sy: -3 }),
    part(smooth('-48,-56,1 48,-56,1 48,44,1 24,34 0,68,1 -24,34 -48,44,1'), colour, {
      sx: -4,
      light: 5,
      inside: line('M-38 -60V34M38 -60V34', tone(colour)[2], 5, 'opacity=".8"'),
    }),
  ]);

export const flagPictures: Picture[] = [
  ...flagColours.map((colour, i) => icon(`ui_union_flag_${i + 1}`, 160, flag(colour), 160)),
  ...emblems.map((sign, i) =>
    icon(`ui_union_flag_logo_${i + 1}`, 160, () => at(0, -12, 1, glyph(sign, 66, ['#FFF3DA', '#FFCB2B', '#FFFFFF'])), 160),
  ),
];
