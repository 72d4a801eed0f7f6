// The curtain between home and battle: clouds that close from both sides, with leaves in the wind.
import type { Picture } from '../../../tools/pictures/picture';
import { at, type Colour, figure, form, line, type Point, part, puff, shadow, type Tone, tone } from '../drawing/core';
import { acornHeroRunning } from '../drawing/heroes';
import { picture } from '../drawing/picture';

/**
 * End of a bank of clouds. The next bank covers its lower half. Its outline is a darker shade, because only figures
 * have one of ink.
 */
const cloud =
  (heights: readonly number[], colour: Tone, dark: string): (() => string) =>
  () => {
    const top = heights.map((y, i): Point => [60 + i * 158, y]);
    const path = puff([[-110, 120], ...top, [706, 196], [752, 300], [660, 404], [-110, 404]], 0.6);
    const inside = line('M150 214q30 40 66 6q34 40 70 2M452 232q30 38 64 4', colour[1], 10);
    return form(path, colour, { sx: -10, sy: -18, light: 12, line: 12, lineColour: dark, inside });
  };

const leaf = (colour: Colour) => () =>
  figure([
    part('M-40 12C-30 -24 8 -34 40 -22C38 14 2 32 -40 12Z', colour, { sy: -6, inside: line('M-34 9Q0 2 24 -12', tone(colour)[1], 5) }),
  ]);

const bank = (name: string, heights: readonly number[], colour: Tone, dark: string) =>
  picture(name, 770, 410, cloud(heights, colour, dark), { scale: 1 });

export const curtain: Picture[] = [
  bank('cloud-1', [58, 40, 62, 104], ['#F6FCF7', '#CFE9E6', '#FFFFFF'], '#5E97A8'),
  bank('cloud-2', [84, 46, 54, 112], ['#DFF3EF', '#B2DAD9', '#FFFFFF'], '#4F8A9E'),
  bank('cloud-3', [48, 74, 42, 96], ['#BFE4DF', '#8FC8C8', '#EFFBF8'], '#3F7C92'),
  picture('leaf-green', 96, 76, () => at(48, 40, 1, leaf('green')())),
  picture('leaf-orange', 96, 76, () => at(48, 40, 1, leaf('orange')())),
  picture('runner-shadow', 168, 44, () => shadow(84, 22, 80, 20)),
  picture('runner-1', 244, 270, () => at(130, 254, 1, acornHeroRunning(0))),
  picture('runner-2', 244, 270, () => at(130, 254, 1, acornHeroRunning(1))),
];
