import type { Component } from './Component';
import { guard } from './guard';

interface Entry {
  component: Component;
  gone: boolean;
}

/** Everything that is started and updated each frame, in order of activation. */
class Updates {
  #entries: Entry[] = [];
  /** Those that came since the last frame; they wait for the next one, and may still have to start. */
  #fresh: Entry[] = [];
  readonly #byComponent = new Map<Component, Entry>();

  add(component: Component): void {
    const entry = { component, gone: false };
    this.#fresh.push(entry);
    this.#byComponent.set(component, entry);
  }

  remove(component: Component): void {
    const entry = this.#byComponent.get(component);
    if (!entry) return;
    entry.gone = true;
    this.#byComponent.delete(component);
  }

  run(dt: number): void {
    this.#start();
    const entries = this.#entries;
    const count = entries.length;
    let left = 0;
    for (let i = 0; i < count; i++) {
      const entry = entries[i] as Entry;
      if (!entry.gone) guard(entry.component.update as (dt: number) => void, entry.component, dt);
      if (!entry.gone) entries[left++] = entry;
    }
    entries.length = left;
  }

  /** All of them start before the first one updates. */
  #start(): void {
    const fresh = this.#fresh;
    this.#fresh = [];
    for (const entry of fresh) {
      if (entry.gone) continue;
      entry.component.runStart();
      if (entry.gone) continue;
      if (entry.component.update) this.#entries.push(entry);
      else this.remove(entry.component);
    }
  }
}

export const updates = new Updates();
