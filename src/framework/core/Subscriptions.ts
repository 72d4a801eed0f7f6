import type { EventEmitter } from '../../engine';
import type { BaseModel } from './BaseModel';

export type Listener = (...args: never[]) => unknown;

/** Subscriptions of one object on others, so that all of them can be ended in one step. */
export class Subscriptions {
  readonly #owner: object;
  readonly #emitters = new Set<EventEmitter>();

  constructor(owner: object) {
    this.#owner = owner;
  }

  on(emitter: EventEmitter, event: string, callback: Listener): void {
    emitter.on(event, callback, this.#owner);
    this.#emitters.add(emitter);
  }

  /** With `immediately` the callback also runs now, with (value, null, name). */
  onProp(model: BaseModel, prop: string, callback: Listener, immediately: boolean): void {
    this.on(model, prop, callback);
    if (immediately) (callback as (...args: unknown[]) => unknown).call(this.#owner, Reflect.get(model, prop), null, prop);
  }

  /** Ends every subscription of the owner on these emitters, also those made without this class. */
  clear(): void {
    for (const emitter of this.#emitters) emitter.removeAll(this.#owner);
    this.#emitters.clear();
  }
}
