// Tiles that open the functions of the guild. Each has its name on it.
import type { Picture } from '../../../tools/pictures/picture';
import { at, box, clip, figure, fill, form, glow, ink, part, rays, text } from '../drawing/core';
import { coinOf, medal } from '../drawing/goods';
import { icons, treasure } from '../drawing/icons';
import { sandColossus } from '../drawing/monsters';
import { plate } from '../drawing/parts';
import { picture } from '../drawing/picture';
import { type Place, places, view } from '../drawing/places';

const [WIDTH, HEIGHT] = [345, 222];

const coin = (x: number, y: number, scale: number): string => at(x, y, scale, coinOf('green', 'flying-flag'));
const knife = (): string =>
  figure([
    part('M-14 -70C-14 -100 34 -104 60 -74L66 6H-14Z', 'ice', { sx: -6, sy: -6, light: 6 }),
    part(box(-16, 4, 36, 70, 14), 'brown', { sx: -5 }),
  ]);

const tiles: [name: string, place: number, art: () => string][] = [
  [
    '营地捐献',
    0,
    () =>
      at(162, 90, 1.2, icons.openChest('brown', treasure())) +
      coin(55, 55, 0.46) +
      coin(273, 47, 0.4) +
      coin(249, 105, 0.32) +
      coin(81, 111, 0.34),
  ],
  ['营地首领', 2, () => at(161, 180, 0.66, sandColossus())],
  ['营地任务', 3, () => at(107, 81, 1.18, icons.scroll()) + at(225, 81, 1, medal('green', 'flying-flag'))],
  ['营地商店', 0, () => at(161, 77, 1.42, icons.shop()) + coin(49, 97, 0.46) + coin(275, 101, 0.4)],
  ['营地夺宝', 1, () => at(131, 81, 1.2, icons.gift()) + at(235, 87, 0.86, knife(), 24)],
];

/** Outline and shadow take 6 around the tile and 13 below. */
export const boardPictures: Picture[] = tiles.map(([name, place, art], i) =>
  picture(`ui_camp_panel_${i + 1}`, WIDTH + 12, HEIGHT + 19, () => {
    const pane = box(0, 0, WIDTH - 22, HEIGHT - 68, 19);
    const land =
      view(places[place] as Place, WIDTH - 22, HEIGHT - 68) + fill(rays(161, 85, 260, 12, 0.26, 0.1), '#fff', 'fill-opacity=".26"');
    return at(
      6,
      6,
      1,
      plate(0, 0, WIDTH, HEIGHT, 28, 5, 8) +
        form(box(0, 0, WIDTH, HEIGHT, 28), 'frame', { sx: 0, sy: -8, light: 5, line: 0 }) +
        at(11, 11, 1, fill(pane, ink, `stroke="${ink}" stroke-width="7"`) + clip(pane, land + glow(161, 79, 120, '#FFF3C8', 0.9) + art())) +
        text(WIDTH / 2, HEIGHT - 20, name, { size: 32 }),
    );
  }),
);
