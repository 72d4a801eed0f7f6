import { phases } from '../core/Loop';
import { Graphics } from '../core/pixi';
import { stage, world } from '../core/Stage';
import { contacts } from './Contacts';

let drawing: Graphics | null = null;

const COLORS: Record<string, number> = { hero: 0xffffff, slime: 0xff4060, bullet: 0xffe040, prop: 0x40ff80, wall: 0x40c0ff };
const OTHER = 0xff80ff;

/** Draws the outlines of all colliders over the game, as of the last contact step. */
export function showColliders(on: boolean): void {
  if (on === (drawing !== null)) return;
  if (drawing) {
    phases.draw.splice(phases.draw.indexOf(draw), 1);
    drawing.destroy();
    drawing = null;
  } else {
    drawing = stage.addChild(new Graphics());
    phases.draw.unshift(draw);
  }
}

function draw(): void {
  if (!drawing) return;
  // The outlines are in world coordinates, where y points up.
  drawing.position.copyFrom(world.position);
  drawing.scale.set(1, -1);
  drawing.clear();
  for (const { box, corners, isRound, group, node } of contacts.colliders) {
    if (isRound) drawing.circle(box.x + box.width / 2, box.y + box.height / 2, box.width / 2);
    else if (corners) drawing.poly([...corners]);
    else drawing.rect(box.x, box.y, box.width, box.height);
    drawing.stroke({ width: 2, color: COLORS[group || node.group] ?? OTHER });
  }
}
