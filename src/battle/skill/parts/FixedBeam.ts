import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

/** Pictures of beams are so high. */
export const BEAM = 400;

/** Stands on the hero and reaches straight up. */
export function standOnHero(skill: Skill): void {
  const { Config, box, node } = skill;
  const height = Config.AtkScopeTypeValue;
  follow(skill);
  const picture = node.getChild('scale');
  if (picture) {
    // It hangs down from its upper end.
    picture.y = height;
    picture.scaleY = height / BEAM;
  }
  if (!box) return;
  box.size.height = height;
  box.offset.set(0, height / 2);
}

/** It slides along with him. */
export function follow({ node, owner }: Skill): void {
  const { x, y } = convertPos(node.parentNode, owner.actor.laserPos);
  node.setPosition(x, y);
}
