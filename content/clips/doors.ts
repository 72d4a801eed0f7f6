/*
 * Builds SVG markup as strings and hands it out as a list of named pictures. Functions such as
 * `door` and `ring` return only shapes; the list `doors` gives them a name and a size through
 * `picture`, `icon` or `tail`. Drawings passed to `icon` are laid out around 0,0, while those
 * passed to `picture` count from the top left corner, so a shape cannot move from one to the other
 * unchanged.
 */
import type { Picture } from '../../tools/pictures/picture';
import { box, type Colour, clip, ellipse, figure, fill, ink, line, part, polygon, type Tone, tone } from '../pictures/drawing/core';
import { badge, type Element, skillIcon } from '../pictures/drawing/parts';
import { icon, picture } from '../pictures/drawing/picture';
import { skillPictures } from '../pictures/remote/skills';

/**
 * Only the widths in `door` follow this. The stripes have fixed places, the last one ending at 206
 * + 28 = 234, and the heights are plain numbers made for `HEIGHT`, so a new size needs those
 * changed too.
 */
const WIDTH = 260;
const HEIGHT = 176;

/** A curtain of light under a beam. The game stretches it between two pillars. */
function door(colour: Colour): string {
  const [base, shade, light] = tone(colour);
  // Stripes alternate between 28 and 14 wide: the first covers x 14 to 42, the second 62 to 76.
  // Both tests of `i` have to agree, or a stripe would not come back to the x where it began.
  const stripes = [14, 62, 110, 158, 206].map((x, i) => `M${x} 20h${i % 2 ? 14 : 28}V170h${i % 2 ? -14 : -28}Z`).join('');
  const curtain = clip(
    box(8, 22, WIDTH - 16, 148, 16),
    fill(box(8, 22, WIDTH - 16, 148), base, 'opacity=".84"') +
      fill(stripes, light, 'opacity=".34"') +
      fill(box(8, 136, WIDTH - 16, 34), '#fff', 'opacity=".28"'),
  );
  // Both long edges are curves. In the middle the upper one is at y 10 and the lower one at y 34,
  // so the beam hides the top of the curtain, provided that it is drawn after it.
  const beam = `M8 44Q6 22 30 20Q${WIDTH / 2} 0 ${WIDTH - 30} 20Q${WIDTH - 6} 22 ${WIDTH - 8} 44Q${WIDTH / 2} 24 8 44Z`;
  return curtain + figure([part(beam, [base, shade, light], { sy: -8, light: 5 })]);
}

const stone: Tone = ['#DCE3EE', '#9AA8C4', '#FFFFFF'];
/**
 * Cap and foot come after the shaft and hide its ends, which are at y 8 and 154.
 */
const pillar = (): string =>
  figure([
    part(box(11, 8, 28, 146, 9), stone, { sx: -6, inside: line('M11 66h14M27 106h14', '#9AA8C4', 4) }),
    part(box(6, 5, 38, 20, 8), stone),
    part(box(5, 142, 40, 24, 8), stone),
  ]);

const signs: Record<string, [string, Element]> = {
  door_icon_event_angel: ['angel-wings', 'gold'],
  door_icon_event_demon: ['horned-skull', 'dark'],
  door_icon_event_getSkill: ['book-aura', 'ice'],
  door_icon_event_sprint: ['wingfoot', 'wind'],
  ui_game_event_11: ['running-shoe', 'wind'],
  ui_game_event_12: ['snail', 'fire'],
};

/** A ring that turns around a skill slot. */
const ring = (colour: string, width: number): string =>
  `<path d="${box(-54, -54, 108, 108, 30)}" fill="none" stroke="${colour}" stroke-width="${width}"/>`;

/** A streak that fades towards its end. Its head is at the left. */
export const tail = (name: string, colour: string, core: string): Picture =>
  picture(
    name,
    128,
    32,
    () =>
      `<linearGradient id="f"><stop stop-color="${colour}" stop-opacity=".9"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></linearGradient><linearGradient id="c"><stop stop-color="${core}"/><stop offset=".7" stop-color="${core}" stop-opacity="0"/></linearGradient>` +
      fill('M0 1H128V31H0Z', 'url(#f)') +
      fill('M0 9Q80 11 118 16Q80 21 0 23Z', 'url(#c)'),
  );

/** A magic arrow, which flies in curves. */
export const magic = (): string =>
  fill(polygon('0,-44 16,-16 13,22 0,40 -13,22 -16,-16', 6), '#9A5CEE', 'stroke="#3B1A7E" stroke-width="6" stroke-linejoin="round"') +
  fill(ellipse(0, -8, 7, 18), '#F1E4FF');

/** The arrow of the thunder bow, with feathers. */
export const arrow = (): string => {
  const outlined = 'stroke="#4B2A9C" stroke-width="6" stroke-linejoin="round"';
  return (
    line('M0 34V-16', '#4B2A9C', 13) +
    fill('M0 12L17 26V46L0 34L-17 46V26Z', '#FFFFFF', outlined) +
    line('M0 34V-16', '#FFF3A0', 5) +
    fill('M0 -46L19 -8L0 -17L-19 -8Z', '#FFDE3D', outlined)
  );
};

/** Pictures of doors, slots and tails, which the game finds by name. */
export const doors: Picture[] = [
  ...(['yellow', 'blue', 'green', 'purple', 'red'] as const).map((colour) =>
    picture(`door_small_${colour}`, WIDTH, HEIGHT, () => door(colour === 'yellow' ? 'gold' : colour)),
  ),
  picture('door_pillar', 50, 172, pillar),
  icon(
    'door_farme_skill',
    130,
    () => figure([part(box(-54, -54, 108, 108, 30), 'frame'), part(box(-44, -44, 88, 88, 22), 'navy', { flat: true })]),
    130,
  ),
  icon('door_farme_power', 130, () => badge(0, 0, 56, 'yellow'), 130),
  ...Object.entries(signs).map(([name, [sign, element]]) => icon(name, 100, () => skillIcon(0, -1, 90, sign, element), 100)),
  icon('skill_unlock_off', 24, () => fill(ellipse(0, 0, 9), '#4A5388', `stroke="${ink}" stroke-width="4"`), 24),
  icon(
    'skill_unlock_on',
    24,
    () => fill(ellipse(0, 0, 9), '#FFCB2B', `stroke="${ink}" stroke-width="4"`) + fill(ellipse(-2, -3, 4, 2.5), '#FFF6C8'),
    24,
  ),
  icon('cd-pro-bg', 126, () => ring(ink, 15) + ring('#4A5388', 6), 126),
  icon('cd-pro0', 104, () => fill(box(-52, -52, 104, 104, 28), ink, 'opacity=".72"'), 104),
  icon('ui_game_skill_CD_duration', 126, () => ring('#FFCB2B', 7), 126),
  icon('bullet_magic', 48, magic, 96),
  icon('bullet_arrow', 60, arrow, 96),
  tail('bullet_magic_tail', '#9A5CEE', '#F1E4FF'),
  tail('tail_exp', '#2ED8B4', '#D5FFF3'),
  tail('tail_lightning', '#FFDE3D', '#FFFFFF'),
  ...skillPictures,
];
