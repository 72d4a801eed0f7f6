import type { Point } from '../../../../engine';
import type { MonSkill } from '../MonSkill';

const CHEST = 12;

/** Near the hero it gains speed towards him, across its way; `speed` takes that. False: he is too far, or it does not care. */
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
