import { type Point, tween } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import type { MonSkill } from './MonSkill';

const SECONDS = 10;

/** Moves the skill to the layer above the hero's shots, and makes it fly. */
export function fly(skill: MonSkill, way: Point, seconds = SECONDS): void {
  const { node, gameMgr } = skill;
  gameMgr.game.layers.NodeHammer.addChild(node);
  tween(node)
    .by(seconds / GameConfig.instance.TimeScale, { x: way.x, y: way.y })
    .call(() => skill.removeSelf())
    .start();
}

/** Flies straight down. `speed`: units per second. */
export const straightShoot = (skill: MonSkill, speed = 500): void => fly(skill, { x: 0, y: -SECONDS * speed });
