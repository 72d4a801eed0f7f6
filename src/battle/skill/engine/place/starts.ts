import type { GameNode, Vec2 } from '../../../../engine';
import { E_AtkMode } from '../../../data/enums';
import { between } from '../../../manager/chance';
import { convertPos } from '../../../manager/positions';
import type { Projectile } from '../Firing';
import type { SkillEngine } from '../SkillEngine';

/** A projectile that is about to be added to its layer. */
export interface Start {
  engine: SkillEngine;
  layer: GameNode;
  /** Start position in the layer; may be changed. */
  pos: Vec2;
  shot: Projectile;
}

const WIDE = 285;
const HIGH = 300;
const BELOW = 500;

/** Start positions for attack modes that do not start where they were fired. */
export const starts: { readonly [mode: number]: (start: Start) => void } = {
  [E_AtkMode.Impact]: ({ engine, layer, pos }) => {
    convertPos(layer, engine.actor.HitPos, undefined, pos);
  },
  [E_AtkMode.HeroDown]: ({ engine, layer, pos }) => {
    convertPos(layer, engine.actor.node, undefined, pos).y -= BELOW;
  },
  [E_AtkMode.Random]: ({ engine, layer, pos, shot }) => {
    const { y } = convertPos(layer, engine.actor.node, undefined, pos);
    pos.set(between(-WIDE, WIDE), between(Math.round(y) - HIGH, Math.round(y)));
    shot.angle = between(-20, 20);
  },
  [E_AtkMode.RandomArea]: ({ engine, layer, pos }) => {
    const { game } = engine.manager;
    const target = game.targets.getNearSlimes(convertPos(game.layers.NodeMap, layer, pos), 0, true);
    if (target) convertPos(layer, target.node, undefined, pos);
  },
};
