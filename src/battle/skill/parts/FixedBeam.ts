import { GameConfig } from '../../data/GameConfig';
import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

/** Height of the pictures of beams. */
export const BEAM = 400;

/** Puts a beam onto the hero, which reaches straight up. */
export function standOnHero(skill: Skill): void {
  const { Config, box, node } = skill;
  const height = Config.AtkScopeTypeValue;
  skill.flight.moveBy(stay);
  follow(skill);
  const picture = node.getChild('scale');
  if (picture) {
    // The picture hangs down from its upper end.
    picture.y = height;
    picture.scaleY = height / BEAM;
  }
  if (!box) return;
  box.size.height = height;
  box.offset.set(0, height / 2);
}

/** A defeated hero stops shooting. */
function stay(skill: Skill): void {
  if (GameConfig.instance.IsHeroDie) skill.RemoveSelf();
  else follow(skill);
}

/** Moves the skill with the hero. */
export function follow({ node, owner }: Skill): void {
  const { x, y } = convertPos(node.parentNode, owner.actor.laserPos);
  node.setPosition(x, y);
}
