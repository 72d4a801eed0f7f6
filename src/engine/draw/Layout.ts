import { Component } from '../core/Component';
import { phases } from '../core/Loop';

const awake = new Set<Layout>();
phases.layout.push(() => {
  for (const layout of awake) layout.updateLayout();
});

/** Lines the active child nodes up, from the left or from the top, and takes on their common size. */
export class Layout extends Component {
  direction: 'row' | 'column' = 'row';
  /** Gap between two neighbours. */
  spacing = 0;

  override onEnable(): void {
    awake.add(this);
  }

  override onDisable(): void {
    awake.delete(this);
  }

  /** Runs every frame. Call it directly if the new places are needed at once. */
  updateLayout(): void {
    const { node, spacing } = this;
    const row = this.direction === 'row';
    const children = node.childNodes;
    let length = -spacing;
    for (const child of children) if (child.active) length += spacing + (row ? child.width * child.scaleX : child.height * child.scaleY);
    length = Math.max(0, length);
    if (row) node.width = length;
    else node.height = length;

    let at = row ? -node.anchorX * length : (1 - node.anchorY) * length;
    for (const child of children) {
      if (!child.active) continue;
      if (row) {
        const width = child.width * child.scaleX;
        child.x = at + width * child.anchorX;
        at += width + spacing;
      } else {
        const height = child.height * child.scaleY;
        child.y = at - height * (1 - child.anchorY);
        at -= height + spacing;
      }
    }
  }
}
