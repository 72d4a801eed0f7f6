import { Component } from '../core/Component';
import { screen } from '../core/Stage';

/** Lays its node over the visible area: places below it count from the middle of the screen. */
export class Canvas extends Component {
  override onLoad(): void {
    this.align();
  }

  align(): void {
    this.node.setPosition(screen.width / 2, screen.height / 2);
    this.node.setSize(screen.width, screen.height);
  }
}
