import { Component, type GameNode, type Point, screen, Vec2 } from '../../engine';

const RIM = 15;

/** Joystick: a ring with a knob, at the place of the touch. It stays invisible until its opacity is set. */
export class Wheel extends Component {
  smallWheel!: GameNode;
  Rad1 = 0;
  Rad2 = 0;
  readonly #knob = new Vec2();

  override onLoad(): void {
    const { node, smallWheel } = this;
    this.Rad1 = (node.width - RIM) * node.scaleX * 0.5;
    this.Rad2 = smallWheel.width * smallWheel.scaleX * 0.5;
    node.opacity = 0;
  }

  initWheel({ x, y }: Point): void {
    this.node.setPosition(x - screen.width / 2, y - screen.height / 2);
    this.smallWheel.setPosition(0, 0);
    this.node.active = true;
  }

  hideWheel(): void {
    this.node.active = false;
  }

  /** Moves the knob by an offset from the middle. It stays inside the ring. */
  moveSmallWheel(offset: Point): void {
    const knob = this.#knob.copy(offset);
    const room = this.Rad1 - this.Rad2;
    if (knob.length() > room) knob.normalize().mul(room);
    this.smallWheel.setPosition(knob.x, knob.y);
  }
}
