import { Component, DIGIT_FONT, Label, random, tween } from '../../engine';

const DISTANCE = 50;

/** A number that jumps out of whoever was hurt. */
export class UIRoleHpNum extends Component {
  #label!: Label;

  override onLoad(): void {
    this.#label = this.node.addComponent(Label);
    this.#label.setStyle({ font: DIGIT_FONT, fontSize: 38 });
  }

  act(damage: number, color: number, done: () => void): void {
    const { node } = this;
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
