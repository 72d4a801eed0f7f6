import { Component } from '../engine';
import type { KitObject } from './KitObject';

/** Tells an object when its node appears, goes on and goes. */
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

/** For objects that want to hear every frame. */
export class BusyLife extends Life {
  override update(dt: number): void {
    this.object.onUpdate(dt);
  }
}
