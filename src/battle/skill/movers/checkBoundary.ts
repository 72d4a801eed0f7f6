import { E_AtkMode } from '../../data/enums';
import { isOffScreen } from '../isOffScreen';
import type { Skill } from '../Skill';

/** Distance beyond the edges of the screen at which a skill ends. */
const MARGIN = 100;

/** Ends a skill that has left the screen. */
export function checkBoundary(skill: Skill): void {
  const { box, circle, node, Config } = skill;
  if (Config.AtkMode === E_AtkMode.HeroDown || Config.AtkMode === E_AtkMode.RandBornToStraight || !(box || circle)) return;
  const radius = circle?.radius ?? 0;
  if (isOffScreen(node, MARGIN + (box ? box.size.width / 2 : radius), MARGIN + (box ? box.size.height / 2 : radius))) skill.RemoveSelf();
}
