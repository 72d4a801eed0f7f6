import type { Component } from './Component';
import { frame } from './clock';
import { guard } from './guard';

interface Entry {
  component: Component;
  born: number;
  gone: boolean;
}

/** Everything that is started and updated each frame, in order of activation. */
class Updates {
  #entries: Entry[] = [];
  readonly #byComponent = new Map<Component, Entry>();

  add(component: Component): void {
    const entry = { component, born: frame.count, gone: false };
    this.#entries.push(entry);
    this.#byComponent.set(component, entry);
  }

  remove(component: Component): void {
    const entry = this.#byComponent.get(component);
    if (!entry) return;
    entry.gone = true;
    this.#byComponent.delete(component);
  }

  run(dt: number): void {
    const entries = this.#entries;
    const count = entries.length;
    let gone = false;
    for (let i = 0; i < count; i++) {
      const entry = entries[i] as Entry;
      if (!entry.gone && entry.born !== frame.count) entry.component.runStart();
    }
    for (let i = 0; i < count; i++) {
      const entry = entries[i] as Entry;
      if (!entry.gone && entry.born !== frame.count) {
        if (entry.component.update) guard(entry.component.update, entry.component, dt);
        else this.remove(entry.component);
      }
      gone ||= entry.gone;
    }
    if (gone) this.#entries = entries.filter((e) => !e.gone);
  }
}

export const updates = new Updates();
