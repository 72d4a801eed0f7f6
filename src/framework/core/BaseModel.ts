import { BaseInst } from './BaseInst';
import type { Listener } from './Subscriptions';

/** Data whose assignments are announced as events named after the property, with (value, old value). */
export class BaseModel extends BaseInst {
  static override CLS_NAME = 'BaseModel';

  /** Here the model is listened to; the immediate call gets (value, null). */
  override onProp(context: object, prop: string, callback: Listener, immediately = false): void {
    this.on(prop, callback, context);
    if (immediately) (callback as (...args: unknown[]) => unknown).call(context, Reflect.get(this, prop), null);
  }

  offProp(prop: string, callback: Listener, target: object): void {
    this.off(prop, callback, target);
  }
}

/** Makes every property that the model has now announce its changes. */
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
