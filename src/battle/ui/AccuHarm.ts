import { Component, type GameNode, type Label, stopTweens, tween } from '../../engine';

const PULSE = { scale: 1.2, seconds: 0.1 };

/** A number that grows during the whole battle: damage dealt, or metres run. */
export class AccuHarm extends Component {
  // bound in the prefab
  lab!: Label;
  labHarm!: Label;
  new!: GameNode;
  bestHarm = 0;

  init(best: number): void {
    this.bestHarm = best;
    this.new.active = false;
    this.labHarm.text = '0';
  }

  /** In one line, between the next rival and the hp of a boss. */
  initEndless(): void {
    const { y } = this.labHarm.node;
    this.lab.node.setPosition(-90, y);
    this.labHarm.node.x = 30;
    this.lab.text = '总距离';
    this.labHarm.text = '0';
  }

  updateHarm(harm: number): void {
    if (harm > this.bestHarm) this.new.active = true;
    const text = String(harm);
    if (text === this.labHarm.text) return;
    this.labHarm.text = text;
    const { node } = this.labHarm;
    stopTweens(node);
    tween(node).to(PULSE.seconds, { scaleX: PULSE.scale, scaleY: PULSE.scale }).to(PULSE.seconds, { scaleX: 1, scaleY: 1 }).start();
  }

  updateDistance(text: string): void {
    this.labHarm.text = text;
  }
}
