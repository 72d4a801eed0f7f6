/** A number that the logic changes step by step and the screen shows in between. */
export class RenderProperty {
  logic = 0;
  /** Before the last step. */
  lastLogic = 0;

  get delta(): number {
    return this.logic - this.lastLogic;
  }

  get mid(): number {
    return (this.lastLogic + this.logic) / 2;
  }

  set(value: number): void {
    this.lastLogic = this.logic;
    this.logic = value;
  }

  /** There at once. */
  hardSet(value: number): void {
    this.lastLogic = this.logic = value;
  }

  /** `ratio` is the part of a step that has passed since. */
  getRenderV(ratio: number): number {
    return this.lastLogic + this.delta * ratio;
  }

  /** The same for degrees, by the shorter way round. */
  getAnglerRenderV(ratio: number): number {
    return this.lastLogic + (RenderProperty.getAngleRotate(this.lastLogic, this.logic) - this.lastLogic) * ratio;
  }

  /** The direction `to`, counted so that it lies nearest to `from`; 0 when that is no turn at all. */
  static getAngleRotate(from: number, to: number): number {
    let nearest = 0;
    let least = 360;
    for (const angle of [to - 360, to, to + 360]) {
      const distance = Math.abs(angle - from);
      if (distance >= least) continue;
      least = distance;
      nearest = angle;
    }
    return nearest;
  }
}
