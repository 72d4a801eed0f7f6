import { Component, DIGIT_FONT, frame, Label, random, tween } from '../../engine';
import type { Game2Entity } from '../role/Game2Entity';

const DISTANCE = 50;
/** Seconds in which further hits on a role are added to the same number. */
const TOGETHER = 0.2;

/** The damage number that jumps out of a role. */
export class UIRoleHpNum extends Component {
  #label!: Label;
  #damage = 0;
  #role: Game2Entity | null = null;
  #born = 0;

  override onLoad(): void {
    this.#label = this.node.addComponent(Label);
    this.#label.setStyle({ font: DIGIT_FONT, fontSize: 38 });
  }

  /** Adds a hit to this number. False if the number is too old or belongs to another role. */
  add(damage: number, role: Game2Entity): boolean {
    if (role !== this.#role || frame.seconds - this.#born > TOGETHER) return false;
    this.#damage += damage;
    this.#label.text = String(this.#damage);
    return true;
  }

  act(damage: number, role: Game2Entity, color: number, done: () => void): void {
    const { node } = this;
    this.#damage = damage;
    this.#role = role;
    this.#born = frame.seconds;
    const angle = random() * Math.PI;
    this.#label.text = String(damage);
    node.color = color;
    node.opacity = 255;
    tween(node)
      .by(0.5, { x: Math.cos(angle) * DISTANCE, y: Math.sin(angle) * DISTANCE }, 'quadOut')
      .to(0.2, { opacity: 0 })
      .call(done)
      .start();
    tween(node).to(0.1, { scaleX: 1.5, scaleY: 1.5 }).to(0.1, { scaleX: 1, scaleY: 1 }).start();
  }
}
