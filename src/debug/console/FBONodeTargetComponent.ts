import { type GameNode, RADIANS } from '../../engine';
import { Core } from './FBONodeComponent';

const NO_SIZE = 100;

/** Shows another node with its children as one picture. Both nodes must have the same parent. */
export class Target extends Core {
  /** If true, this property of the target is applied to the node that shows the picture, not to the picture's content. */
  syncAngle = false;
  syncScale = false;
  syncAnchor = false;
  /** The picture changes its size with the target. */
  syncSize = false;
  #target: GameNode | null = null;
  #size = { width: 0, height: 0 };
  #offset = { x: 0, y: 0 };
  #inflate = { width: 0, height: 0 };

  get target(): GameNode | null {
    return this.#target;
  }

  set target(target: GameNode | null) {
    this.#target = target;
    if (!target) this.clear();
    this.updateTarget();
  }

  /** Shifts the target within the picture. */
  setOffset(x: number, y: number): void {
    this.#offset = { x, y };
  }

  /** Margin around the target, for children that reach beyond its edges. */
  setInflate(width: number, height: number): void {
    this.#inflate = { width, height };
    this.updateTarget();
  }

  override onLoad(): void {
    this.updateTarget();
  }

  /** Takes the target's size. */
  updateTarget(): void {
    const { width, height } = this.#target ?? { width: NO_SIZE, height: NO_SIZE };
    this.#size = { width, height };
    const more = this.#target ? this.#inflate : { width: 0, height: 0 };
    this.node?.setSize(width + more.width, height + more.height);
  }

  override updateFBO(): void {
    const target = this.#target;
    if (!target?.isValid) return;
    const { node, view } = this;
    if (this.syncSize && (target.width !== this.#size.width || target.height !== this.#size.height)) this.updateTarget();
    view.identity();
    if (this.syncAnchor) {
      view.translate((target.anchorX - 0.5) * target.width, (0.5 - target.anchorY) * target.height);
      node.anchorX = target.anchorX;
      node.anchorY = target.anchorY;
    }
    if (this.syncScale) node.setScale(target.scaleX, target.scaleY);
    else view.scale(target.scaleX, target.scaleY);
    if (this.syncAngle) node.angle = target.angle;
    else view.rotate(-target.angle * RADIANS);
    view.translate(node.width / 2 + this.#offset.x, node.height / 2 - this.#offset.y);
    this.capture(target, node.width, node.height);
  }
}
