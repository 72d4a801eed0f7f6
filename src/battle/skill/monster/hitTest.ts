import type { MonSkill } from './MonSkill';

/** Damages the hero if he is on the mark. */
export function strike({ gameMgr, monster, Config, area, harm }: MonSkill, onHit?: () => void): void {
  gameMgr.game.blows.BossSkillHarm(monster, area, area.height, area.width, harm, Config.hitSound, 0, onHit);
}

/** Distance between the effects on a strip, in widths of the strip. */
const GAP = 1.5;

/** Plays the hit effect on the mark; on a strip all along it. */
export function showHit({ gameMgr, Config, area }: MonSkill): void {
  if (!Config.spine) return;
  const { x, y, width, height } = area;
  const count = Math.ceil(height / (GAP * width));
  for (let i = 0; i < count; i++) {
    const place = { x, y: y + height * ((i + 0.5) / count - 0.5) };
    gameMgr.effects.playHitEffect(Config.id, place, gameMgr.game.layers.NodeBossSkillFollow);
  }
}
