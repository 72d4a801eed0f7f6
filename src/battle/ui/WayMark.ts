import { Component, ProgressBar } from '../../engine';

/** Moves along its parent, a vertical progress bar, at the end of the filled part. */
export class WayMark extends Component {
  override update(): void {
    const bar = this.node.parentNode;
    const progress = bar?.getComponent(ProgressBar)?.progress ?? 0;
    this.node.y = (progress - 0.5) * (bar?.height ?? 0);
  }
}
