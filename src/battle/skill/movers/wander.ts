import { type GameNode, type Point, random } from '../../../engine';
import type { Target } from '../../contracts';
import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

/** Distance of an area above the monster's feet. */
const RAISED = 15;
/** Seconds until an area changes its direction. */
const TURN = 3;

/** Puts an area onto the monster, or onto the point in its layer. Some areas move on from there. */
export function layArea(skill: Skill, target: Target | null, layer: GameNode, point?: Point): void {
  const { node, Config } = skill;
  const { x, y } = point ?? (target ? convertPos(layer, target.node) : node);
  node.setPosition(x, y + RAISED);
  const [kind = 0] = Config.AtkModeParam;
  if (kind !== 1 && kind !== 2) return;
  skill.flight.moveBy(wander);
  const turn = (): void => (kind === 1 ? turnAnywhere(skill) : turnToNext(skill));
  turn();
  skill.schedule(turn, TURN);
}

function wander({ flight, node }: Skill, dt: number): void {
  const way = flight.Speed * dt;
  node.setPosition(node.x + flight.randDir.x * way, node.y + flight.randDir.y * way);
}

function turnAnywhere({ flight }: Skill): void {
  flight.randDir.set(2 * random() - 1, 2 * random() - 1).normalize();
}

/** Moves towards the next monster. Without one the area stays where it is. */
function turnToNext({ flight, contacts, owner, node }: Skill): void {
  const { targets, layers } = owner.manager.game;
  const place = convertPos(layers.NodeMap, node);
  const next = targets.getCatapultTarget(place, contacts.touchedUuids, false);
  flight.randDir.set(next ? next.node.x - place.x : 0, next ? next.node.y - place.y : 0).normalize();
}
