/** A number that changes step by step. The screen interpolates it. */
export class RenderProperty {
  logic = 0;
  /** Value before the last step. */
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

  /** Sets the value without interpolation. */
  hardSet(value: number): void {
    this.lastLogic = this.logic = value;
  }

  /** The interpolated value. `ratio` is the part of a step that has passed since the last one. */
  getRenderV(ratio: number): number {
    return this.lastLogic + this.delta * ratio;
  }

  /** The interpolated value of an angle in degrees, by the shorter way round. */
  getAnglerRenderV(ratio: number): number {
    return this.lastLogic + (RenderProperty.getAngleRotate(this.lastLogic, this.logic) - this.lastLogic) * ratio;
  }

  /** The angle `to`, changed by 360 degrees if that is nearer to `from`. 0 if it is 360 degrees or more away in any case. */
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
