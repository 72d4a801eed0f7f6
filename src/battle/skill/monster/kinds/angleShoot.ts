import { bearing } from '../../../../engine';
import { fly } from '../flight';
import { showHit } from '../hitTest';
import type { MonSkill } from '../MonSkill';
import { blink } from '../warnings';

const DISTANCE = 1500;
const SPEED = 500;

/** Shoots at the present position of the hero, after a warning. */
export function angleShoot(skill: MonSkill): void {
  const { node, gameMgr } = skill;
  const hero = gameMgr.HeroNodeMapPos;
  const aim = { x: hero.x - node.x, y: hero.y - node.y };
  const rate = DISTANCE / (Math.hypot(aim.x, aim.y) || 1);
  // The picture faces down.
  node.angle = bearing(aim.x, aim.y) + 90;
  showHit(skill);
  skill.playSpineAc();
  blink(skill, () => fly(skill, { x: aim.x * rate, y: aim.y * rate }, DISTANCE / SPEED));
}
