import type { MonSkill } from './MonSkill';

/** Damages the hero if he is on the mark after `seconds`. */
export function strike(skill: MonSkill, seconds: number, harm = skill.harm, onHit?: () => void): void {
  const { img, scale, node, gameMgr, monster, Config } = skill;
  if (!img) return;
  const { x, y, width, height, anchorX, anchorY } = img.node;
  // Centre of the visible mark.
  const middle = {
    x: node.x + scale.x + scale.scaleX * (x + (0.5 - anchorX) * width),
    y: node.y + scale.y + scale.scaleY * (y + (0.5 - anchorY) * height),
  };
  gameMgr.damage.BossSkillHarm(monster, middle, height * scale.scaleY, width * scale.scaleX, harm, Config.hitSound, seconds, onHit);
}
