import { Component, DIGIT_FONT, Label, random, tween } from '../../engine';

const DISTANCE = 50;

/** The damage number that jumps out of a role. */
export class UIRoleHpNum extends Component {
  #label!: Label;

  override onLoad(): void {
    this.#label = this.node.addComponent(Label);
    this.#label.setStyle({ font: DIGIT_FONT, fontSize: 28 });
  }

  act(damage: number, color: number, done: () => void): void {
    const { node } = this;
    const angle = random() * Math.PI;
    this.#label.text = String(damage);
    node.color = color;
    tween(node)
      .by(0.5, { x: Math.cos(angle) * DISTANCE, y: Math.sin(angle) * DISTANCE }, 'quadOut')
      .delay(0.5)
      .call(done)
      .start();
    tween(node).to(0.1, { scaleX: 2, scaleY: 2 }).to(0.1, { scaleX: 1, scaleY: 1 }).start();
  }
}
