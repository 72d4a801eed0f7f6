import { type AnyEvents, EventEmitter, type EventMap, type EventOf, type PayloadOf } from '../../engine';
import type { BaseRed } from '../red/BaseRed';
import { RedEvent } from '../red/RedEvent';
import type { BaseModel } from './BaseModel';
import { type Listener, Subscriptions } from './Subscriptions';

/** Base of every long-lived object of the game's logic. It emits events, and its own subscriptions end with it. */
export class BaseInst<M extends EventMap<M> = AnyEvents> extends EventEmitter<M> {
  /** Name under which the class is registered. */
  static CLS_NAME = 'BaseInst';

  readonly #subscriptions = new Subscriptions(this);

  /** Runs once, right after the object has been registered. */
  init(): void {}

  /** Subscribes to another object, with this one as receiver. */
  onEmitter<T extends EventEmitter, E extends EventOf<T>>(emitter: T, event: E, callback: (...args: PayloadOf<T, E>) => unknown): void {
    this.#subscriptions.on(emitter, event, callback);
  }

  /** Subscribes to changes of a model's property. The callback gets (value, old value). */
  onProp(model: BaseModel, prop: string, callback: Listener, immediately = false): void {
    this.#subscriptions.onProp(model, prop, callback, immediately);
  }

  /** Subscribes to red-dot changes. Only the root emits them, with (key, value). */
  onRed(node: BaseRed, callback: Listener): void {
    this.#subscriptions.on(node, RedEvent.Red_Change, callback);
  }

  /** Ends the object's subscriptions, then runs `onDispose`. */
  beforeDispose(): void {
    this.#subscriptions.clear();
    this.onDispose();
  }

  /** Called when a new day has begun. */
  onCrossDay(): void {}

  onDispose(): void {}
}
