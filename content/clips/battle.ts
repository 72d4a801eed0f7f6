import type { Picture } from '../../tools/pictures/picture';
import {
  at,
  box,
  type Colour,
  clip,
  danger,
  ellipse,
  figure,
  fill,
  gloss,
  glow,
  ink,
  line,
  part,
  polygon,
  smooth,
  starPoints,
  text,
} from '../pictures/drawing/core';
import { foeBall, foeIce } from '../pictures/drawing/effects';
import { acornHero } from '../pictures/drawing/heroes';
import { icons, treasure } from '../pictures/drawing/icons';
import { badge, barFill, barGroove, button } from '../pictures/drawing/parts';
import { icon, picture } from '../pictures/drawing/picture';
import { tail } from './doors';

/** A square button with a sign, 78 wide including outline and lower edge. */
const square = (name: string, colour: Colour, sign: string): Picture =>
  picture(name, 78, 84, () => button(5, 5, 68, 68, colour, { radius: 22, gloss: false }) + at(39, 35, 1, sign));
const speed = (name: string, colour: Colour, letters: string): Picture => square(name, colour, text(0, 10, letters, { size: 28 }));

const groove = (name: string, width: number, height: number): Picture =>
  picture(name, width + 10, height + 10, () => barGroove(5, 5, width, height));
const filling = (name: string, width: number, height: number, colour: Colour, stripes = true): Picture =>
  picture(name, width, height, () => barFill(0, 0, width, height, colour, stripes));

const rounded = (size: number, radius: number) => box(-size / 2, -size / 2, size, size, radius);
/** The same shape in two lines, one on top of the other. */
const twice = (shape: string, outer: number, inner: number): string =>
  `<path d="${shape}" fill="none" stroke="${danger[1]}" stroke-width="${outer}"/><path d="${shape}" fill="none" stroke="#fff" stroke-width="${inner}"/>`;

const gate = (): string =>
  figure([
    part(box(8, 20, 30, 150, 8), 'white'),
    part(box(662, 20, 30, 150, 8), 'white'),
    part(box(4, 8, 692, 62, 14), 'red', {
      inside: Array.from({ length: 12 }, (_, i) => fill(box(8 + i * 58, 8 + (i % 2) * 31, 58, 31), '#fff')).join(''),
    }),
  ]) + text(350, 52, '终点', { size: 40 });

const web = (): string => {
  const spokes = Array.from(
    { length: 8 },
    (_, i) => `M0 0L${Math.round(72 * Math.cos((i * Math.PI) / 4))} ${Math.round(72 * Math.sin((i * Math.PI) / 4))}`,
  );
  const rounds = [24, 46, 68].map((r) =>
    polygon(
      Array.from({ length: 8 }, (_, i) => [r * Math.cos((i * Math.PI) / 4), r * Math.sin((i * Math.PI) / 4)] as const),
      2,
    ),
  );
  return line(spokes.join('') + rounds.join(''), '#8F86C8', 9) + line(spokes.join('') + rounds.join(''), '#F1EEFF', 4);
};

const frozen = (): string => {
  const spike = fill(
    'M0 -36L14 -4L8 10H-8L-14 -4Z',
    '#6BD3FA',
    'stroke="#1C5FAE" stroke-width="7" stroke-linejoin="round" paint-order="stroke"',
  );
  const lit = fill('M0 -33V9H-7L-12 -4Z', '#E6FBFF');
  const places = [
    [100, 50, 0.9],
    [50, 66, 0.75],
    [150, 68, 0.8],
    [76, 104, 0.75],
    [128, 106, 0.85],
  ];
  return (
    fill(ellipse(100, 73, 84, 57), '#A9ECFF', 'stroke="#1C67B4" stroke-width="6"') +
    line('M34 74L78 86L98 66L134 80L168 72M78 86L92 118M134 80L118 112', '#FFFFFF', 5) +
    places.map(([x = 0, y = 0, scale = 1]) => at(x, y, scale, spike + lit)).join('')
  );
};

/** An arrow that points up (1) or down (-1). */
const arrow = (colour: string, way: 1 | -1): string =>
  fill(
    polygon(
      [
        [0, -44],
        [42, 2],
        [20, 2],
        [20, 42],
        [-20, 42],
        [-20, 2],
        [-42, 2],
      ].map(([x = 0, y = 0]) => [x, y * way] as const),
      3,
    ),
    colour,
    `stroke="${ink}" stroke-width="10" stroke-linejoin="round"`,
  );

/** Pictures of the battle screen and of warnings on the ground. The bars are clipped from the right, not stretched. */
export const battle: Picture[] = [
  square('pause', 'blue', line('M-9 -13V13M9 -13V13', '#fff', 9)),
  speed('speed_1', 'blue', '×1'),
  speed('speed_2', 'orange', '×1.5'),
  speed('speed_3', 'orange', '×2'),
  square('switch_off', 'grey', ''),
  square('switch_on', 'green', at(22, 20, 0.3, icons.tick())),
  square('info', 'blue', text(0, 12, 'i', { size: 36 })),
  icon('level_badge', 96, () => badge(0, 0, 42, 'yellow'), 96),
  groove('bar_level', 446, 28),
  filling('fill_level', 446, 28, 'blue'),
  groove('bar_way', 14, 330),
  picture('fill_way', 14, 330, () => fill(box(0, 0, 14, 330, 7), '#FF9320') + fill(box(3, 5, 3, 320, 1.5), '#FFCE63')),
  groove('bar_boss', 440, 30),
  filling('fill_boss', 440, 30, '#FFFFFF', false),
  groove('bar_life', 100, 10),
  filling('fill_life', 100, 10, '#FFFFFF', false),
  icon('boss_mark', 56, icons.skull, 100),
  icon(
    'hero_mark',
    50,
    () => fill(ellipse(0, 0, 43), '#fff', `stroke="${ink}" stroke-width="8"`) + clip(ellipse(0, 0, 38), at(0, 48, 0.42, acornHero())),
    100,
  ),
  icon('slot', 126, () => fill(rounded(116, 32), ink) + fill(rounded(104, 26), '#4A5388') + fill(rounded(88, 22), '#33407F'), 126),
  icon(
    'slot_empty',
    126,
    () =>
      fill(rounded(116, 32), ink, 'opacity=".5"') + fill(rounded(104, 26), '#33407F', 'opacity=".5"') + fill(ellipse(0, 0, 8), '#9AA8C4'),
    126,
  ),
  icon('slot_level', 44, () => fill(ellipse(0, 0, 40), '#FFCB2B', `stroke="${ink}" stroke-width="9"`), 100),
  icon('gauge', 130, () => fill(ellipse(0, 0, 62), ink) + fill(ellipse(0, 0, 55), '#39427A') + fill(ellipse(0, 0, 42), '#222B5E'), 130),
  icon(
    'gauge_fill',
    130,
    () =>
      `<circle r="48.500" fill="none" stroke="#FFCB2B" stroke-width="12"/><circle r="52" fill="none" stroke="#FFF09A" stroke-width="3"/>`,
    130,
  ),
  icon('energy_ring', 200, () => `<ellipse rx="88" ry="88" fill="none" stroke="#fff" stroke-width="7" opacity=".85"/>`, 200),
  picture('finish_gate', 700, 180, gate),
  // A tinted ring around the place of a strike, and a disc that fills it until the strike comes.
  picture(
    'warn_ring',
    200,
    146,
    () =>
      fill(ellipse(100, 73, 88, 61), danger[0], 'opacity=".3"') +
      twice(`${ellipse(100, 73, 86, 59)}M100 1V26M100 120V145M1 73H26M174 73H199`, 24, 9),
  ),
  picture('warn_disc', 200, 146, () => fill(ellipse(100, 73, 88, 61), danger[0], 'opacity=".6"')),
  // Takes the place of the disc as long as the ground is frozen.
  picture('frozen', 200, 146, frozen),
  picture('warn_frame', 100, 600, () => fill(box(9, 9, 82, 582, 10), danger[0], 'opacity=".22"') + twice(box(9, 9, 82, 582, 10), 18, 7)),
  picture('warn_fill', 100, 600, () => fill(box(7, 7, 86, 586, 10), danger[0], 'opacity=".42"')),
  // The path of a shot, downwards.
  picture(
    'warn_lane',
    100,
    600,
    () =>
      fill(box(7, 7, 86, 586, 10), danger[0], 'opacity=".42"') +
      twice(box(7, 7, 86, 586, 10), 13, 6) +
      Array.from({ length: 7 }, (_, i) => line(`M30 ${44 + i * 80}L50 ${62 + i * 80}L70 ${44 + i * 80}`, '#fff', 8)).join(''),
  ),
  icon('foe_ball', 75, foeBall, 60),
  icon('foe_ice', 75, foeIce, 60),
  picture(
    'elite_ring',
    240,
    110,
    () =>
      `<ellipse cx="120" cy="55" rx="112" ry="47" fill="${danger[0]}" fill-opacity=".2" stroke="${danger[0]}" stroke-width="6" stroke-dasharray="22 12"/>`,
  ),
  icon('web', 160, web, 160),
  picture('bubble', 220, 90, () =>
    figure([part('M30 84H190Q212 84 212 62V46Q212 26 190 26H78L52 8L56 26H30Q8 26 8 46V62Q8 84 30 84Z', 'white', { sy: -5 })]),
  ),
  // The cloud out of which the dragon comes.
  picture('cloud', 300, 190, () =>
    figure([
      part(smooth('150,34 196,52 232,58 262,92 284,120 262,156 206,164 150,170 92,164 38,156 16,122 40,90 68,58 106,52'), 'white', {
        sy: -12,
      }),
      gloss(104, 74, 22, 10, -24),
    ]),
  ),
  icon('chest', 120, () => icons.chest('gold'), 130),
  icon('chest_open', 120, () => icons.openChest('gold', treasure()), 130),
  icon('light', 200, () => glow(0, 0, 98, '#FFF6C8', 1), 200),
  // Background of a critical hit's number.
  icon(
    'burst',
    150,
    () => fill(polygon(starPoints(0, 0, 92, 58, 12), 2), '#FF8A1E', `stroke="${ink}" stroke-width="9" stroke-linejoin="round"`),
    200,
  ),
  // Signs for elements that a boss resists, and for those that hurt it more.
  icon('strong', 52, () => arrow('#F04A3E', 1), 110),
  icon('weak', 52, () => arrow('#58C531', -1), 110),
  picture('shade', 8, 8, () => fill(box(0, 0, 8, 8), ink)),
  band('band', '首领来袭', '#B4273B', icons.skull),
  band('band_rival', '对手登场', '#3E56B8', icons.battle),
];

/** A banner that announces an opponent. */
function band(name: string, words: string, colour: string, sign: () => string): Picture {
  return picture(
    name,
    750,
    150,
    () =>
      fill(box(0, 0, 750, 150), colour, 'opacity=".9"') +
      fill(box(0, 8, 750, 8) + box(0, 134, 750, 8), '#FFCB2B') +
      [95, 655].map((x) => at(x, 75, 1.05, sign())).join('') +
      text(375, 96, words, { size: 62, colour: '#FFF3A0' }),
  );
}

const lifeBar = (name: string, inside = ''): Picture => picture(name, 88, 16, () => fill(box(0, 0, 88, 16, 8), ink) + inside);
const life = (body: string, shine: string): string => fill(box(4, 4, 80, 8, 4), body) + fill(box(7, 5, 74, 2.5, 1), shine);

/** The second battle mode: hp bars, the ring at the hero's feet, hits of the beam, and a trail. */
export const arena: Picture[] = [
  lifeBar('default_hp_bg'),
  lifeBar('default_hp_mons', life('#F04A3E', '#FF9C80')),
  lifeBar('default_hp_hero', life('#56C836', '#B6F26C')),
  picture('ring', 200, 76, () => `<ellipse cx="100" cy="38" rx="92" ry="32" fill="none" stroke="#fff" stroke-width="7" opacity=".9"/>`),
  icon('glare', 130, () => glow(0, 0, 50, '#8AF2DA', 0.9) + fill(polygon(starPoints(0, 0, 40, 15, 8), 2), '#fff')),
  tail('missile_tail', '#9A5CEE', '#F1E4FF'),
];
