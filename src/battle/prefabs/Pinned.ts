import { app, Component, screen } from '../../engine';
import { DesignResolution } from '../../framework';

/** Keeps its node at a distance from an edge of the screen, whatever the size of that. Its parent stands in the middle. */
export class Pinned extends Component {
  constructor(
    /** 'notch' is where the screen begins to be free for buttons. */
    readonly edge: 'top' | 'notch' | 'bottom',
    /** Towards the middle. */
    readonly distance: number,
  ) {
    super();
  }

  override onEnable(): void {
    app.events.on('resize', this.#place, this);
    this.#place();
  }

  override onDisable(): void {
    app.events.off('resize', this.#place, this);
  }

  #place(): void {
    DesignResolution.resize();
    const half = screen.height / 2;
    if (this.edge === 'bottom') this.node.y = this.distance - half;
    else this.node.y = half - this.distance - (this.edge === 'notch' ? DesignResolution.TOP : 0);
  }
}
