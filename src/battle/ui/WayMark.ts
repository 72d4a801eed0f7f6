import { Component, ProgressBar } from '../../engine';

/** Walks along the upright bar to which its parent belongs, at the end of what is filled. */
export class WayMark extends Component {
  override update(): void {
    const bar = this.node.parentNode;
    const progress = bar?.getComponent(ProgressBar)?.progress ?? 0;
    this.node.y = (progress - 0.5) * (bar?.height ?? 0);
  }
}
