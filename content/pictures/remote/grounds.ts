// Large backgrounds behind figures, tiles for whole screens, and banners.
import type { Picture } from '../../../tools/pictures/picture';
import { at, box, clip, ellipse, fill, glow, ink, newId, rays, shadow } from '../drawing/core';
import { dragonLink } from '../drawing/dragon';
import { glyphPath } from '../drawing/glyphs';
import { acornHero, bellHero, kettleHero, lanternHero, pumpkinHero } from '../drawing/heroes';
import { elements, glyph, qualities } from '../drawing/parts';
import { picture } from '../drawing/picture';
import { type Place, places, view } from '../drawing/places';
import { mist } from '../drawing/scenery';
import { signOf } from './skills';

// ---------- Behind a hero, in the colour of its quality ----------

/** Background of a hero, 750 × 1500. The feet stand at 900. */
const stage = (quality: number) => (): string => {
  const { frame, disc } = qualities[quality - 1] as (typeof qualities)[number];
  const [base, shade, light] = quality === 7 ? [disc, disc, disc] : frame;
  return (
    fill(box(0, 0, 750, 1500), shade) +
    fill(rays(375, 620, 1100, 12, 0.26, 0.13), base, 'fill-opacity=".55"') +
    glow(375, 620, 460, light, 0.8) +
    mist(-60, 760, 330, 44, 0.28) +
    mist(480, 800, 330, 44, 0.28) +
    mist(120, 210, 260, 30, 0.2) +
    mist(470, 330, 240, 28, 0.2) +
    fill('M0 930Q375 820 750 930V1500H0Z', ink, 'opacity=".35"') +
    fill('M0 944Q375 834 750 944V1500H0Z', ink, 'opacity=".3"') +
    fill(ellipse(375, 916, 236, 62), ink) +
    fill(ellipse(375, 910, 230, 56), shade) +
    fill(ellipse(375, 898, 230, 56), base) +
    fill(ellipse(375, 896, 182, 42), light, 'opacity=".6"')
  );
};

export const heroGrounds: Picture[] = [3, 4, 5, 6].map((quality) => picture(`ui_heroList_bg_lv${quality}`, 750, 1500, stage(quality)));

// ---------- Where the boss of a trial waits ----------

/** Index in `places` by the number of the battle ground. Figures stand at 884. */
const lands = { 1: 0, 3: 1, 5: 2, 6: 3, 7: 4 };

export const arenas: Picture[] = Object.entries(lands).map(([ground, index]) => {
  const place = places[index] as Place;
  return picture(
    `arena_${ground}`,
    1000,
    1000,
    () =>
      view(place, 1000, 1000) +
      fill(rays(500, 560, 1100, 14, 0.24, 0.1), '#FFF9D0', 'fill-opacity=".2"') +
      glow(500, 560, 430, '#FFFBE0', 0.75) +
      fill(ellipse(500, 896, 346, 62), place.tufts) +
      fill(ellipse(500, 886, 336, 56), place.grass[2] ?? place.path) +
      shadow(500, 886, 250, 40),
  );
});

// ---------- Banner of a hero's skill ----------

const banners: [number, () => string, string][] = [
  [300, acornHero, 'wood_acorn'],
  [301, bellHero, 'wind_bell'],
  [302, kettleHero, 'fire_tea'],
  [500, pumpkinHero, 'fire_rocket'],
  [600, lanternHero, 'dark_lantern'],
];

export const skillBanners: Picture[] = banners.map(([id, draw, skill]) =>
  picture(String(id), 300, 200, () => {
    const [element, sign] = signOf(skill);
    const [base, shade, light] = elements[element];
    const band = 'M30 6H294L270 194H6Z';
    return (
      fill(band, ink, `stroke="${ink}" stroke-width="10" stroke-linejoin="round"`) +
      clip(
        band,
        fill(box(0, 0, 300, 200), base) +
          fill(rays(110, 110, 320, 10, 0.3), light, 'fill-opacity=".35"') +
          fill(box(0, 164, 300, 36), shade, 'fill-opacity=".6"'),
      ) +
      `<g opacity=".9">${at(222, 92, 1, glyph(sign, 110, ['#FFFFFF', light, '#FFFFFF']))}</g>` +
      clip(box(0, 0, 300, 190), at(110, 246, 0.94, draw()))
    );
  }),
);

// ---------- Tiles: seamless, drawn with all that reaches over an edge ----------

const tile = (name: string, ground: string, sign: string, colour: string): Picture =>
  picture(name, 256, 256, () => {
    const one = (x: number, y: number, turn: number) => at(x, y, 1, at(-32, -32, 0.125, fill(glyphPath(sign), colour)), turn);
    return (
      fill(box(0, 0, 256, 256), ground) + one(64, 64, -14) + one(192, 192, -14) + fill(ellipse(192, 64, 7) + ellipse(64, 192, 7), colour)
    );
  });

// ---------- The glow that runs over rare items, added to what lies below ----------

const sheen = (): string => {
  const id = newId();
  const star = (x: number, y: number, r: number): string =>
    fill(
      `M${x} ${y - r}q${r / 6} ${(r * 5) / 6} ${r} ${r}q${(-r * 5) / 6} ${r / 6} ${-r} ${r}q${-r / 6} ${(-r * 5) / 6} ${-r} ${-r}q${(r * 5) / 6} ${-r / 6} ${r} ${-r}Z`,
      '#FFF9DC',
    );
  return (
    `<linearGradient id="${id}"><stop offset="0" stop-color="#FFF6D0" stop-opacity="0"/><stop offset=".5" stop-color="#FFF6D0" stop-opacity=".42"/><stop offset="1" stop-color="#FFF6D0" stop-opacity="0"/></linearGradient>` +
    `<path d="M96 16H136L64 142H24Z" fill="url(#${id})"/>` +
    star(126, 40, 15) +
    star(34, 104, 11) +
    star(110, 66, 6)
  );
};

export const screenTiles: Picture[] = [
  tile('bg_tile', '#3560C4', 'acorn', '#3D6AD0'),
  tile('ui_island_library_bg_texture', '#2E8F8C', 'paw', '#37A09A'),
  picture('item_flur', 160, 160, sheen),
];

// ---------- The dragon's body, facing right ----------

export const dragonBodies: Picture[] = [
  picture('12001', 90, 90, () => at(45, 45, 1, dragonLink('teal'))),
  picture('12002', 90, 90, () => at(45, 45, 1, dragonLink('red'))),
];
