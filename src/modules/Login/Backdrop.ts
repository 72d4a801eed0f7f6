import { app, Canvas, Component, screen } from '../../engine';

/** Size of the picture. */
const WIDTH = 750;
const HEIGHT = 1624;

/** Lays the scene out anew after a change of the window, and covers its node with the picture of the game's heroes. */
export class Backdrop extends Component {
  override onEnable(): void {
    app.events.on('resize', this.#cover, this);
    this.#cover();
  }

  override onDisable(): void {
    app.events.off('resize', this.#cover, this);
  }

  #cover(): void {
    this.node.parentNode?.getComponent(Canvas)?.align();
    const scale = Math.max(screen.width / WIDTH, screen.height / HEIGHT);
    this.node.setSize(WIDTH * scale, HEIGHT * scale);
  }
}
