import { BaseInst } from './BaseInst';
import type { Listener } from './Subscriptions';

/** Data whose changes are emitted as events named after the property, with (value, old value). */
export class BaseModel extends BaseInst {
  static override CLS_NAME = 'BaseModel';

  /** Subscribes `context` to this model, unlike the method of the base class. The immediate call gets (value, null). */
  override onProp(context: object, prop: string, callback: Listener, immediately = false): void {
    this.on(prop, callback, context);
    if (immediately) (callback as (...args: unknown[]) => unknown).call(context, Reflect.get(this, prop), null);
  }

  offProp(prop: string, callback: Listener, target: object): void {
    this.off(prop, callback, target);
  }
}

/** Makes every present property of the model emit its changes. */
export function announceChanges(model: BaseModel): void {
  for (const [key, initial] of Object.entries(model)) {
    let value: unknown = initial;
    Object.defineProperty(model, key, {
      enumerable: true,
      get: () => value,
      set: (next: unknown) => {
        if (next === value) return;
        const old = value;
        value = next;
        if (model.hasEventListener(key)) model.emit(key, next, old);
      },
    });
  }
}
