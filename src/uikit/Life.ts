import { Component } from '../engine';
import type { KitObject } from './KitObject';

/** Calls an object's hooks when its node appears, disappears and is destroyed. */
export class Life extends Component {
  constructor(protected readonly object: KitObject) {
    super();
  }

  override onLoad(): void {
    this.object.create();
  }

  override onEnable(): void {
    this.object.onEnable();
  }

  override onDisable(): void {
    this.object.onDisable();
  }

  override onDestroy(): void {
    this.object.onDestroy();
  }
}

/** Calls `onUpdate` as well, every frame. */
export class BusyLife extends Life {
  override update(dt: number): void {
    this.object.onUpdate(dt);
  }
}
