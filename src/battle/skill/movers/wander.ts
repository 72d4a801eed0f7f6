import { type GameNode, type Point, random } from '../../../engine';
import type { Target } from '../../contracts';
import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

/** An area lies so much above the feet. */
const RAISED = 15;
/** Seconds until it takes another direction. */
const TURN = 3;

/** Lays an area onto the monster, or onto the point of its layer; some wander about from there. */
export function layArea(skill: Skill, target: Target | null, layer: GameNode, point?: Point): void {
  const { node, Config } = skill;
  const { x, y } = point ?? (target ? convertPos(layer, target.node) : node);
  node.setPosition(x, y + RAISED);
  const [kind = 0] = Config.AtkModeParam;
  if (kind !== 1 && kind !== 2) return;
  const turn = (): void => (kind === 1 ? turnAnywhere(skill) : turnToNext(skill));
  turn();
  skill.schedule(turn, TURN);
}

function turnAnywhere({ flight }: Skill): void {
  flight.randDir.set(2 * random() - 1, 2 * random() - 1).normalize();
}

/** It stays where it is while there is nobody. */
function turnToNext({ flight, contacts, owner, node }: Skill): void {
  const { targets, layers } = owner.manager.game;
  const place = convertPos(layers.NodeMap, node);
  const next = targets.getCatapultTarget(place, contacts.touchedUuids, false);
  flight.randDir.set(next ? next.node.x - place.x : 0, next ? next.node.y - place.y : 0).normalize();
}
