import type { GameNode } from '../../../engine';
import type { Touch } from './HeroPickUps';

/** Opacity of what was taken or can no longer be taken. */
export const USED = 120;
/** Opacity of the gate's other door, which is grey besides. */
const LEFT_OVER = 119;
/** Opacity of a gate of which one door was taken: it looks opaque, but counts as used. */
export const TAKEN = 254;

/** Whether a door, gate or drop can no longer be taken. Only its opacity tells, so nothing else may change that. */
export const isTaken = (node: GameNode): boolean => node.opacity < 255;

/** The whole gate is used: none of its doors can be taken again. */
export function accept(touch: Touch): void {
  touch.node.opacity = touch.group?.groupType === 1 ? USED : TAKEN;
  markUsed(touch);
}

/** Shows which door was taken, and opens the lanes. */
export function markUsed(touch: Touch): void {
  const { node, x } = touch;
  const [taken, other] = x < 0 ? ['node-prop1', 'node-prop2'] : ['node-prop2', 'node-prop1'];
  if (x === 0) node.opacity = USED;
  else {
    for (const name of ['img1', 'img2', taken]) fade(node.getChild(name));
    leave(touch, node.getChild(other));
  }
  openLanes(touch);
}

/** Removes the walls beside the doors, so that the hero may leave his lane. */
export function openLanes({ hero, node }: Touch): void {
  for (const name of ['wall1', 'wall2', 'wall3']) {
    const wall = node.getChild(name);
    fade(wall);
    if (wall) hero.manager.doors.delWallByUuid(wall.uuid);
  }
}

/** Marks the other doors of the row as used. */
export function closeRow(touch: Touch): void {
  const { hero, node } = touch;
  for (const { node: other, imgNode, imgBg } of hero.manager.doors.getSkillDropByNodeY(node.y, node.x)) {
    fade(other);
    fade(imgBg?.node);
    if (imgNode) hero.game.layers.setImgGray(imgNode, true);
    openLanes({ ...touch, node: other });
  }
}

function fade(node: GameNode | null | undefined): void {
  if (node) node.opacity = USED;
}

function leave({ hero }: Touch, holder: GameNode | null): void {
  if (!holder) return;
  const [face] = holder.childNodes;
  const icon = face?.getChild('img');
  for (const name of ['particlesystem', 'img-iconBg']) {
    const part = face?.getChild(name);
    if (part) part.opacity = 0;
  }
  if (icon) hero.game.layers.setImgGray(icon, true);
  holder.opacity = LEFT_OVER;
}
