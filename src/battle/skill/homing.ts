import { bearing, tween, Vec2 } from '../../engine';
import type { Target } from '../contracts';
import { E_AtkMode } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { convertPos } from '../manager/positions';
import type { Skill } from './Skill';

/** Height below any map. A start there means that the position was lost. */
const NOWHERE = -5000;
/** Height of the picture for a link of a chain. */
const LINK = 400;
const aim = new Vec2();
const start = new Vec2();

/** Remembers a monster until the end of a flight. The result returns it, wherever it is by then, or null if it is gone. */
export function remember(target: Target): () => Target | null {
  const { uuid } = target;
  return () => (target.uuid === uuid && target.node.isValid && target.node.parentNode ? target : null);
}

/** Flies straight to the monster's present position. `reached` then gets the monster, or null if it is gone. */
export function flyTo(skill: Skill, target: Target, reached: (target: Target | null) => void): void {
  const { node, flight, owner, Config } = skill;
  const { layers } = owner.manager.game;
  if (convertPos(layers.NodeMap, node, undefined, start).y < NOWHERE) {
    skill.RemoveSelf();
    return;
  }
  convertPos(node.parentNode, target.hitPos, undefined, aim);
  const { x, y } = aim;
  const distance = Math.hypot(x - node.x, y - node.y);
  const seconds = distance / flight.Speed / GameConfig.instance.TimeScale;
  flight.face(Config.AtkMode === E_AtkMode.Tornado ? 0 : bearing(x - node.x, y - node.y) - 90);
  if (Config.AtkMode !== E_AtkMode.Tornado) skill.circle?.destroy();
  const arrived = remember(target);
  flight.moveBy(null);
  const flying = tween(node)
    .to(seconds, { x, y })
    .call(() => reached(arrived()));
  const picture = skill.isChain ? node.getChild('scale') : null;
  if (picture) {
    // The picture reaches back to the start of the link.
    const from = { x: node.x, y: node.y };
    picture.scaleY = 0;
    flying.onStep = () => {
      picture.scaleY = Math.hypot(node.x - from.x, node.y - from.y) / LINK;
    };
  }
  flying.start();
}
