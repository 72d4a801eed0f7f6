import { Component } from '../core/Component';
import { phases } from '../core/Loop';

const awake = new Set<Layout>();
phases.layout.push(() => {
  for (const layout of awake) layout.updateLayout();
});

/** Lines the active child nodes up from the left, and takes on their common width. */
export class Layout extends Component {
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
    const children = node.childNodes;
    let length = -spacing;
    for (const child of children) if (child.active) length += spacing + child.width * child.scaleX;
    length = Math.max(0, length);
    node.width = length;

    let at = -node.anchorX * length;
    for (const child of children) {
      if (!child.active) continue;
      const width = child.width * child.scaleX;
      child.x = at + width * child.anchorX;
      at += width + spacing;
    }
  }
}
