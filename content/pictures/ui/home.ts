// The home page: background, stage card, main menu.
import type { Picture } from '../../../tools/pictures/picture';
import { at, box, clip, ellipse, fill, form, glow, ink, random, shadow, short, tone } from '../drawing/core';
import { card, coinOf } from '../drawing/goods';
import { acornHero, frostStaff, thunderBow, wingedBlade } from '../drawing/heroes';
import { icons } from '../drawing/icons';
import { panel } from '../drawing/parts';
import { leafFox } from '../drawing/pets';
import { icon, picture } from '../drawing/picture';
import { bush, gradient, mist, pine, rock, toadstool, tree, woods } from '../drawing/scenery';
import { entrance } from '../remote/entrances';

/** Misty forest with a path, 750 × 1624. The middle 1334 are visible on every screen. */
export function misty(path = true): string {
  // The pebbles are built even when `path` is false, but only the path uses them. `next` is called
  // five times for one pebble: x, y, half width, half height, colour. One more call in between
  // would shift the numbers of the pebbles that follow.
  const next = random(77);
  const pebbles = Array.from({ length: 34 }, () => {
    const [x, y, rx, ry] = [120 + next() * 510, 960 + next() * 420, 8 + next() * 16, 4 + next() * 6];
    return fill(ellipse(short(x), short(y), short(rx), short(ry)), next() > 0.5 ? '#B5CF9F' : '#D9EAC4');
  });
  // The sky is painted in the coordinates of the picture. The rest is moved down by 145, half of
  // 1624 - 1334, so that inside `at` the part visible on every screen runs from 0 to 1334. That is
  // why the light beams start at -145 and the ground ends at 1480: 1480 + 145 = 1625 just passes
  // the lower edge. Layers go from back to front, and ground drawn earlier would vanish behind the
  // woods.
  return (
    gradient(0, 0, 750, 1624, [
      [0, '#6FB9BE'],
      [0.38, '#A6D9CC'],
      [0.6, '#CFEBD2'],
      [1, '#B8DFBE'],
    ]) +
    at(
      0,
      145,
      1,
      glow(375, 470, 560, '#F6FBDC', 0.9) +
        fill('M560 -145H740L260 900H40ZM790 0V190L420 900H330Z', '#fff', 'opacity=".13"') +
        mist(-50, 170, 230, 34) +
        mist(560, 196, 260, 34) +
        mist(180, 140, 170, 22, 0.35) +
        woods(-40, 800, 560, 2.2, '#9FD3C9', 21, 62) +
        mist(-60, 560, 420, 44, 0.45) +
        mist(430, 600, 420, 44, 0.45) +
        woods(-40, 800, 800, 2.6, '#82C2BB', 5, 70) +
        fill(box(0, 790, 750, 130), '#82C2BB') +
        mist(-80, 800, 460, 50, 0.4) +
        mist(400, 830, 460, 50, 0.4) +
        fill('M0 900Q130 850 280 884T560 880T750 866V1480H0Z', '#9AD3A4') +
        fill('M0 912Q130 862 280 896T560 892T750 878V1480H0Z', '#80C197') +
        (path
          ? fill('M240 890Q330 960 180 1060Q60 1140 40 1480H710Q700 1130 590 1050Q450 960 520 888Z', '#D5E7BB') +
            fill('M250 896Q352 964 206 1066Q90 1146 72 1480H684Q670 1134 566 1056Q430 964 508 892Z', '#C6DDAE') +
            pebbles.join('')
          : ''),
    )
  );
}

/** The background with its mirror images at both sides, for wide screens. Phones show the middle 750. */
const homeGround = () => {
  // Mist and woods begin left of 0 and would spill into the neighbouring copy, so the forest is
  // cut to its own 750 first. A copy maps x to `axis` - x: with 2 it covers -748 to 2, with 1498
  // it covers 748 to 1498.
  const land = clip(box(0, 0, 750, 1624), misty());
  // The copies overlap slightly, so that no seam is visible.
  const mirrored = (axis: number) => `<g transform="translate(${axis} 0) scale(-1 1)">${land}</g>`;
  // The shift of 125 is (1000 - 750) / 2, which centres the forest in the wide picture. The land
  // comes after its copies and covers the overlap. Trees and bushes are added last and outside
  // `misty`, so they are not mirrored; the ones at -74 and 826 stand on the copies.
  return at(
    125,
    0,
    1,
    mirrored(2) +
      mirrored(1498) +
      land +
      at(
        0,
        145,
        1,
        tree(14, 930, 1.5, { seed: 8 }) +
          pine(738, 940, 1.6) +
          bush(66, 1010, 1.2, { seed: 4 }) +
          bush(694, 1014, 1.2, { seed: 9 }) +
          bush(-74, 1030, 1, { seed: 6 }) +
          bush(826, 1034, 1, { seed: 2 }) +
          toadstool(126, 1020, 1) +
          toadstool(150, 1030, 0.7) +
          rock(628, 1030, 0.8),
      ),
  );
};

/**
 * The stage card with a hole for the picture of the stage: 506 × 660, with 6 around and 16 below. The hole is at 26, 26
 * and measures 466 × 444.
 */
function stageCard(): string {
  // Only the upper corners are round. The ink shape below is 4 larger at the top and sides and 8
  // larger at the bottom, and since the mask cuts the hole out of it too, just a rim remains. The
  // final strip lies outside the masked group, so it can darken the top of the stage's picture.
  const hole = 'M26 470V46q0 -20 20 -20h426q20 0 20 20V470Z';
  // The mask and its `url(#…)` reference must share this id. SVG looks ids up in the whole
  // document, so a second element with the same id in one drawing would clash.
  const id = 'hole';
  return (
    `<mask id="${id}"><path d="M0 0H518V682H0Z" fill="#fff"/><path d="${hole}" fill="#000"/></mask><g mask="url(#${id})">` +
    panel(6, 6, 506, 660) +
    fill('M22 478V44q0 -22 22 -22h430q22 0 22 22V478Z', ink) +
    '</g>' +
    fill(box(26, 26, 466, 10), ink, 'opacity=".2"')
  );
}

/** Button of the month card. */
export const monthCard = entrance('month-card', '月卡', () => card('blue', 'gems'), 'gold');
/**
 * The glow comes first, so that the three shadows lie on it. The widest shadow shares its x of 178
 * with the glow.
 */
const stand = () => glow(178, 162, 170, '#FFF6B0', 0.8) + shadow(178, 236, 66) + shadow(342, 234, 50) + shadow(66, 234, 28);

/**
 * `scale` stands after the spread because the later value wins. On the stage card, the last slice
 * value leaves 682 - 242 = 440 as the end of the stretched part, above the hole's end at 470. The
 * weapons are numbered by their place in the list, in the same order as weapon_1 to weapon_3 in
 * items.ts, so both lists must change together.
 */
export const main: Picture[] = [
  { ...picture('home', 1000, 1624, homeGround), scale: 1.25 },
  // Only the part with the stage's picture is stretched.
  picture('stage-card', 518, 682, stageCard, { slice: [100, 100, 100, 242] }),
  picture('stage-stand', 440, 262, stand),
  // By the icon of the weapon's row.
  ...[wingedBlade, thunderBow, frostStaff].map((weapon, i) =>
    picture(`stage-weapon_${i + 1}`, 116, 180, () => at(54, 128, 0.78, weapon(), -10)),
  ),
  picture('stage-hero', 190, 240, () => at(88, 232, 0.9, acornHero({ wave: true }))),
  monthCard,
  entrance('patrol', '巡逻', () => icons.chest()),
  entrance('endless', '无尽', () => coinOf('teal', 'infinity')),
  entrance('arena', '竞技', icons.battle),
  // Background of the entrance columns.
  picture('column', 108, 108, () => fill(box(0, 0, 108, 108, 40), ink, 'opacity=".2"'), { slice: [44, 44, 44, 44] }),
];

// ---------- Main menu ----------

/** Background of the main menu. Its ends are visible in wide windows only. */
const menuGround = () =>
  fill('M0 148V30Q0 0 30 0H66Q96 0 96 30V148Z', ink) +
  fill('M5 148V31Q5 5 31 5H65Q91 5 91 31V148Z', tone('frame')[2]) +
  fill('M5 148V37Q5 11 31 11H65Q91 11 91 37V148Z', tone('frame')[0]) +
  fill('M5 130H91V148H5Z', tone('frame')[1]);

/**
 * The ink shape is the outline, 5 wide at the top and sides, hence `line: 0` in the form on it. At
 * the bottom both shapes run to 180, so the tab has no edge there. The pale patch sags to 83 in
 * the middle: 70 / 4 + 96 / 2 + 70 / 4.
 */
const chosenTab = () =>
  fill('M0 180V28Q0 0 28 0H178Q206 0 206 28V180Z', ink) +
  form('M5 180V30Q5 5 30 5H176Q201 5 201 30V180Z', 'orange', {
    sx: 0,
    sy: 0,
    light: 6,
    line: 0,
    inside: fill('M0 0H206V70Q103 96 0 70Z', '#FFCE63', 'opacity=".45"'),
  }) +
  glow(103, 68, 86, '#FFF6C0', 0.8);

/**
 * The chosen tab is 180 high and the bar 148, so it stands 32 above the bar when their feet are
 * level.
 */
export const menu: Picture[] = [
  picture('menu', 96, 148, menuGround, { slice: [38, 42, 38, 30] }),
  picture('menu-chosen', 206, 180, chosenTab),
  picture('menu-line', 4, 104, () => fill('M0 0H4V104H0Z', tone('frame')[1])),
  icon('menu-shop', 96, icons.shop),
  icon('menu-equip', 96, icons.equip),
  icon('menu-fight', 120, icons.battle),
  picture('menu-pet', 130, 96, () => at(48, 92, 0.8, leafFox())),
  icon('menu-island', 96, icons.island),
  icon('menu-settings', 64, icons.gear),
  icon('menu-notice', 64, icons.megaphone, 120),
  icon('menu-friend', 64, icons.friends),
  icon('menu-preview', 64, icons.map),
];

// ---------- Waiting ----------

export const waiting: Picture[] = [
  icon('waiting', 88, () =>
    Array.from({ length: 8 }, (_, i) => {
      // Eight dots at steps of 45 degrees on a radius of 32. The y axis points down, so they run
      // clockwise: dot 0 is at the right, dot 2 at the bottom.
      const angle = (i * Math.PI) / 4;
      // Size and opacity grow along the ring, from 5 and 0.25 for dot 0 to 9.9 and 0.95 for dot 7.
      // The strongest dot therefore sits next to the faintest, which gives the ring its direction.
      return fill(
        ellipse(short(Math.cos(angle) * 32), short(Math.sin(angle) * 32), 5 + i * 0.7),
        '#FFFFFF',
        `opacity="${0.25 + i * 0.1}" stroke="${ink}" stroke-width="3"`,
      );
    }).join(''),
  ),
];
