type Callback = (data?: unknown) => void;

/** A name has either a single listener, which the next `on` replaces, or a group, which the next `emit` calls and empties. */
type Entry = { callback: Callback; target: unknown; once: boolean } | { group: { callback: Callback; target: unknown }[] };

/** Names of events in battles and of skeletons. */
export enum EventName {
  LOAD_COMPELTE = 'loadComplete',
  ADD_LOAD = 'addLoad',
  LOGIN = 'login',
  SP_LOAD = 'spLoad',
  /** Comes with the share of loaded skeletons. */
  SP_PROGRESS = 'spProgress',
  SP_COMPLETE = 'spComplete',
  FINISH_AD = 'finishAd',
  SHARE_DONE = 'shareDone',
  PAY_RESULT = 'payResult',
  FINISH_PAY = 'finishPay',
  FINISH_REQUEST = 'finishRequest',
  FINISH_NAME = 'finishName',
  HOT_UPDATE_FINISH = 'hotUpdateFinish',
  SHOP_UPDATE = 'SHOP_UPDATE',
  /** Comes with the chosen skills. */
  RECORD_SHOP_CARD = 'RECORD_SHOP_CARD',
  UPDATE_SHOP_CARD = 'UPDATE_SHOP_CARD',
  /** Comes with the ids of the learnt skills. */
  UPDATE_LEARN_SKILL = 'UPDATE_LEARN_SKILL',
  DELETE_SKILL_DOOR = 'DELETE_SKILL_DOOR',
  OPEN_FAIL = 'OPEN_FAIL',
  SHOW_BUFF_DESC = 'SHOW_BUFF_DESC',
  ZRLoginCallBack = 'ZRLoginCallBack',
  ZRLogoutCallBack = 'ZRLogoutCallBack',
  RewardCallBack = 'RewardCallBack',
}

/** Event hub for battles. A name has either a single listener (`on`, `once`) or a group (`add`). */
export class EventManager {
  static readonly I = new EventManager();

  name = 'event-manager';
  readonly eventsMap = new Map<string, Entry>();

  /** Sets the listener of a name. The previous one is removed. */
  on(name: string, callback: Callback, target?: unknown, times: 0 | 1 = 0): void {
    this.eventsMap.set(name, { callback, target, once: times === 1 });
  }

  once(name: string, callback: Callback, target?: unknown): void {
    this.on(name, callback, target, 1);
  }

  /** Adds a listener to the group of a name. The next `emit` calls and empties the group. One listener for each target. */
  add(name: string, callback: Callback, target: unknown): void {
    const entry = this.eventsMap.get(name);
    if (!entry) this.eventsMap.set(name, { group: [{ callback, target }] });
    else if ('group' in entry && !entry.group.some((member) => member.target === target)) entry.group.push({ callback, target });
  }

  emit(name: string, data: unknown = null): void {
    const entry = this.eventsMap.get(name);
    if (!entry) return;
    if ('group' in entry) {
      for (const { callback, target } of entry.group.splice(0).reverse()) if (target) callback.call(target, data);
      return;
    }
    entry.callback.call(entry.target, data);
    if (entry.once) this.eventsMap.delete(name);
  }

  off(name: string): void {
    this.eventsMap.delete(name);
  }
}
