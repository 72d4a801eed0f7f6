import { type Collider, frame, type GameNode, stopTweens, tween } from '../../../engine';
import { E_PropTag } from '../../data/enums';
import type { Gift } from '../../prop/Gift';
import { PropDrop } from '../../prop/PropDrop';
import { PropGroup } from '../../prop/PropGroup';
import type { Hero } from '../Hero';
import { byKind } from './byKind';
import { byTag } from './byTag';

/** What he has touched. */
export interface Touch {
  hero: Hero;
  node: GameNode;
  /** Where in its node he has touched it: below 0 the left door of a gate, above 0 the right one. */
  x: number;
  group: PropGroup | null;
  drop: PropDrop | null;
  /** Of the touched door. */
  gift: Gift;
}

const RING = { wide: 1.5, high: 0.63, opacity: 255 };
const PULSE = 0.05;
/** Milliseconds between two things of the tag `General`, whichever they are. */
const GAP = 50;

/** What he touches on the map, and what that gives him. */
export class HeroPickUps {
  #ring: { node: GameNode; scaleX: number; scaleY: number; opacity: number } | null = null;
  #last = -GAP;

  constructor(private readonly hero: Hero) {}

  /** `tag` is an `E_PropTag`. Whatever is paler than full has been used. */
  onTouchProp(tag: number, { node, offset: { x } }: Pick<Collider, 'node' | 'offset'>): void {
    if (node.opacity < 255) return;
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

  /** The ring at his feet flashes: something has reached him. */
  ring(): void {
    const node = this.hero.node.getChild('ring');
    if (!node) return;
    this.#ring ??= { node, scaleX: node.scaleX, scaleY: node.scaleY, opacity: node.opacity };
    const { scaleX, scaleY, opacity } = this.#ring;
    stopTweens(node);
    tween(node).to(PULSE, { scaleX: RING.wide, scaleY: RING.high, opacity: RING.opacity }).to(PULSE, { scaleX, scaleY, opacity }).start();
  }
}
