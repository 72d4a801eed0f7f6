import { type Point, tween } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import type { MonSkill } from './MonSkill';

const SECONDS = 10;

/** It leaves the ground and flies, above everything that the hero throws. */
export function fly(skill: MonSkill, way: Point, seconds = SECONDS): void {
  const { node, gameMgr } = skill;
  gameMgr.game.layers.NodeHammer.addChild(node);
  tween(node)
    .by(seconds / GameConfig.instance.TimeScale, { x: way.x, y: way.y })
    .call(() => skill.removeSelf())
    .start();
}

/** Straight down, in units a second. */
export const straightShoot = (skill: MonSkill, speed = 500): void => fly(skill, { x: 0, y: -SECONDS * speed });
