import { app, Component, screen } from '../../engine';
import { DesignResolution } from '../../framework';

/** Keeps its node at a fixed distance from an edge of the screen, on any screen size. The parent must be centred on the screen. */
export class Pinned extends Component {
  constructor(
    /** 'notch': top of the area that is free for buttons. */
    readonly edge: 'top' | 'notch' | 'bottom',
    /** Distance from the edge, towards the middle. */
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
