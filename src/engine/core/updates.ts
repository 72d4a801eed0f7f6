import type { Component } from './Component';
import { guard } from './guard';
import { Roll } from './Roll';

/** Components that are started and updated each frame. */
class Updates {
  readonly #roll = new Roll<Component>();
  /** Components added since the last frame, which have to be started. */
  readonly #fresh: Component[] = [];

  add(component: Component): void {
    if (!component.isStarted) this.#fresh.push(component);
    if (component.update) this.#roll.enter(component);
  }

  remove(component: Component): void {
    this.#roll.leave(component);
  }

  run(dt: number): void {
    this.#roll.tidy();
    const { members, turns, turn } = this.#roll;
    if (this.#fresh.length) for (const component of this.#fresh.splice(0)) component.runStart();
    for (let i = 0; i < members.length; i++) {
      // Components added during the frame are updated from the next frame on.
      const came = turns[i] as number;
      if (came > 0 && came <= turn) guard((members[i] as Component).update as (dt: number) => void, members[i] as Component, dt);
    }
  }
}

export const updates = new Updates();
