import type { Component } from './Component';
import { guard } from './guard';

/** Everything that is started and updated each frame, in order of activation. */
class Updates {
  readonly #components: Component[] = [];
  /** Turn that the component at the same place had when it came: one that left and came back stands here twice. */
  readonly #turns: number[] = [];
  /** Those from here on came since the last frame, and may still have to start. */
  #fresh = 0;
  #turn = 0;

  add(component: Component): void {
    component.turn = ++this.#turn;
    this.#components.push(component);
    this.#turns.push(component.turn);
  }

  remove(component: Component): void {
    component.turn = 0;
  }

  run(dt: number): void {
    const components = this.#components;
    const turns = this.#turns;
    const count = components.length;
    for (let i = this.#fresh; i < count; i++) {
      const component = components[i] as Component;
      if (component.turn !== turns[i]) continue;
      component.runStart();
      if (!component.update && component.turn === turns[i]) component.turn = 0;
    }
    let left = 0;
    const keep = (i: number): void => {
      components[left] = components[i] as Component;
      turns[left] = turns[i] as number;
      left += 1;
    };
    for (let i = 0; i < count; i++) {
      const component = components[i] as Component;
      if (component.turn !== turns[i]) continue;
      guard(component.update as (dt: number) => void, component, dt);
      if (component.turn === turns[i]) keep(i);
    }
    this.#fresh = left;
    for (let i = count; i < components.length; i++) keep(i);
    components.length = turns.length = left;
  }
}

export const updates = new Updates();
