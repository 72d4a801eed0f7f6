import type { Point } from '../../../../engine';
import type { MonSkill } from '../MonSkill';

const CHEST = 12;

/**
 * Near the hero, accelerates the bullet sideways towards him, and adds that to `speed`. False if he is too far away, or
 * if the bullet does not home in on him.
 */
export function lockOn({ BulletLockConfig, gameMgr, node }: MonSkill, ahead: Point, speed: Point, dt: number): boolean {
  const [strength = 0, reach = 0] = BulletLockConfig;
  if (!strength) return false;
  const hero = gameMgr.HeroNodeMapPos;
  const [x, y] = [hero.x - node.x, hero.y + CHEST - node.y];
  if (Math.hypot(x, y) > reach) return false;
  const along = x * ahead.x + y * ahead.y;
  const across = { x: x - along * ahead.x, y: y - along * ahead.y };
  const length = Math.hypot(across.x, across.y);
  if (length) {
    speed.x += (across.x / length) * strength * dt;
    speed.y += (across.y / length) * strength * dt;
  }
  return true;
}
