import type { AnyEvents, EventEmitter, EventMap } from '../../engine';
import { DATE } from '../data/DATE';
import { BaseInst } from './BaseInst';
import type { Listener } from './Subscriptions';

type MessageId = number | string;

const handlers = new WeakMap<object, { msgID: MessageId; cb: Listener }[]>();

/** Marks a controller method that runs when the controller emits an event named by the message id. */
export function server(msgID: MessageId) {
  return (prototype: BaseCtrl, _name: string, method: TypedPropertyDescriptor<Listener>): void => {
    const own = handlers.get(prototype) ?? [];
    own.push({ msgID, cb: method.value as Listener });
    handlers.set(prototype, own);
  };
}

/** Base of the controllers. Each feature has one; every login creates new ones. */
export class BaseCtrl<M extends EventMap<M> = AnyEvents> extends BaseInst<M> {
  static override CLS_NAME = 'BaseCtrl';

  /** Time until which each message id is blocked. */
  readonly #cooldowns = new Map<MessageId, number>();

  constructor() {
    super();
    for (let type = Object.getPrototypeOf(this); type; type = Object.getPrototypeOf(type)) {
      for (const { msgID, cb } of handlers.get(type) ?? []) this.onMsg(msgID, cb, this);
    }
  }

  protected onMsg(id: MessageId, callback: Listener, target: object): void {
    (this as unknown as EventEmitter).on(String(id), callback, target);
  }

  /** Returns whether the message may be sent now. A number as `cooldown` blocks the id for so many milliseconds. */
  request(msgId: MessageId, _body?: object, cooldown?: number | true): boolean {
    const now = DATE.now;
    if (now < (this.#cooldowns.get(msgId) ?? now)) {
      console.warn('cd中,msgId:', msgId);
      return false;
    }
    if (typeof cooldown === 'number' && cooldown) this.#cooldowns.set(msgId, now + cooldown);
    return true;
  }
}
