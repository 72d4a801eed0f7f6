// Tips after a lost battle: better heroes, equipment, skills.
import type { Picture } from '../../../tools/pictures/picture';
import { at } from '../drawing/core';
import { acornHero } from '../drawing/heroes';
import { icons } from '../drawing/icons';
import { skillIcon, upArrow } from '../drawing/parts';
import { icon } from '../drawing/picture';

/**
 * Shifted by 30, 28 and drawn at half size. Being a function, it is drawn anew for each lead.
 */
const up = () => at(30, 28, 0.5, upArrow('green', 10));
/**
 * The arrow is joined after the subject, and SVG paints later elements on top, so it stays visible
 * over the picture.
 */
const lead = (name: string, draw: () => string): Picture => icon(name, 110, () => draw() + up());

export const leads: Picture[] = [
  lead('icon_lead_heroUp', () => at(-8, 50, 0.41, acornHero())),
  lead('icon_lead_forge', icons.anvil),
  lead('icon_lead_skillUp', () => skillIcon(0, -1, 88, 'flame', 'fire')),
];
