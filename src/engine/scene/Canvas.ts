import { Component } from '../core/Component';
import { screen } from '../core/Stage';
import { app } from './App';

/** Keeps its node over the visible area, so that places below it count from the middle of the screen. */
export class Canvas extends Component {
  override onEnable(): void {
    app.events.on('resize', this.align, this);
    this.align();
  }

  override onDisable(): void {
    app.events.off('resize', this.align, this);
  }

  align(): void {
    this.node.setPosition(screen.width / 2, screen.height / 2);
    this.node.setSize(screen.width, screen.height);
  }
}
