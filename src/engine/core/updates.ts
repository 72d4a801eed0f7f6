import type { Component } from './Component';
import { guard } from './guard';
import { Roll } from './Roll';

/** Everything that is started and updated each frame. */
class Updates {
  readonly #roll = new Roll<Component>();
  /** Those that came since the last frame and have to start. */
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
      // Who comes during the frame waits for the next one.
      const came = turns[i] as number;
      if (came > 0 && came <= turn) guard((members[i] as Component).update as (dt: number) => void, members[i] as Component, dt);
    }
  }
}

export const updates = new Updates();
