import { type Collider, frame, type GameNode, stopTweens, tween } from '../../../engine';
import { E_PropTag } from '../../data/enums';
import type { Gift } from '../../prop/Gift';
import { PropDrop } from '../../prop/PropDrop';
import { PropGroup } from '../../prop/PropGroup';
import type { Hero } from '../Hero';
import { byKind } from './byKind';
import { byTag } from './byTag';
import { isTaken } from './usedMarks';

/** Contact of the hero with a prop. */
export interface Touch {
  hero: Hero;
  node: GameNode;
  /** Offset of the touched collider in its node. A gate: below 0 the left door, above 0 the right one. */
  x: number;
  group: PropGroup | null;
  drop: PropDrop | null;
  /** Contents of the touched door or drop. */
  gift: Gift;
}

const RING = { wide: 1.5, high: 0.63, opacity: 255 };
const PULSE = 0.05;
/** Minimum time between two props of the tag `General`, in milliseconds. */
const GAP = 50;

/** Applies what the hero gets from props. */
export class HeroPickUps {
  #ring: { node: GameNode; scaleX: number; scaleY: number; opacity: number } | null = null;
  #last = -GAP;

  constructor(private readonly hero: Hero) {}

  /** `tag` is an `E_PropTag`. */
  onTouchProp(tag: number, { node, offset: { x } }: Pick<Collider, 'node' | 'offset'>): void {
    if (isTaken(node)) return;
    const group = node.getComponent(PropGroup);
    const drop = node.getComponent(PropDrop);
    const gift = group?.giftAt(x) ?? drop?.gift ?? {};
    const touch: Touch = { hero: this.hero, node, x, group, drop, gift };
    if (tag === E_PropTag.General) this.#takeGeneral(touch);
    else byTag[tag]?.(touch);
  }

  #takeGeneral(touch: Touch): void {
    if (frame.millis - this.#last < GAP) return;
    this.#last = frame.millis;
    const take = byKind[touch.gift.propType ?? 0];
    if (take) take(touch);
    else console.warn('未知的道具类型', touch.gift.propType);
  }

  /** Flashes the ring at the hero's feet when a pick-up reaches him. */
  ring(): void {
    const node = this.hero.node.getChild('ring');
    if (!node) return;
    this.#ring ??= { node, scaleX: node.scaleX, scaleY: node.scaleY, opacity: node.opacity };
    const { scaleX, scaleY, opacity } = this.#ring;
    stopTweens(node);
    tween(node).to(PULSE, { scaleX: RING.wide, scaleY: RING.high, opacity: RING.opacity }).to(PULSE, { scaleX, scaleY, opacity }).start();
  }
}
