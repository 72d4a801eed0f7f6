import { app, Component, type GameNode, screen } from '../../engine';
import { DesignResolution } from '../../framework';

/** Size of the picture of the heroes. */
const WIDTH = 750;
const HEIGHT = 1624;

const spread = (picture: GameNode, scale: number): void => picture.setSize(WIDTH * scale, HEIGHT * scale);

/** Fits the scene's picture into the window: the heroes stand above its lower edge, the game's name below the upper one. */
export class Backdrop extends Component {
  /** Fills a wide window beside the picture. */
  cover!: GameNode;
  ground!: GameNode;
  title!: GameNode;
  /** What stands at the lower edge, and in it what hangs from the upper one. */
  foot!: GameNode;
  head!: GameNode;

  override onEnable(): void {
    app.events.on('resize', this.#lay, this);
    this.#lay();
  }

  override onDisable(): void {
    app.events.off('resize', this.#lay, this);
  }

  #lay(): void {
    DesignResolution.resize();
    const { width, height } = screen;
    this.cover.active = width > WIDTH;
    spread(this.cover, Math.max(width / WIDTH, height / HEIGHT));
    const scale = Math.max(1, height / HEIGHT);
    spread(this.ground, scale);
    this.ground.y = (HEIGHT * scale - height) / 2;
    this.title.y = height / 2 - DesignResolution.TOP - 150;
    this.foot.y = -height / 2;
    this.head.y = height - DesignResolution.TOP;
  }
}
