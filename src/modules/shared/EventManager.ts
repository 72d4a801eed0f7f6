type Callback = (data?: unknown) => void;

/** Either one listener, which the next `on` replaces, or a group whose members are called once. */
type Entry = { callback: Callback; target: unknown; once: boolean } | { group: { callback: Callback; target: unknown }[] };

/** Events of battles and skeletons, by name. */
export enum EventName {
  LOAD_COMPELTE = 'loadComplete',
  ADD_LOAD = 'addLoad',
  LOGIN = 'login',
  SP_LOAD = 'spLoad',
  /** With the share of the skeletons that are there. */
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
  /** With the skills that were chosen. */
  RECORD_SHOP_CARD = 'RECORD_SHOP_CARD',
  UPDATE_SHOP_CARD = 'UPDATE_SHOP_CARD',
  /** With the ids of the skills that were learnt. */
  UPDATE_LEARN_SKILL = 'UPDATE_LEARN_SKILL',
  DELETE_SKILL_DOOR = 'DELETE_SKILL_DOOR',
  OPEN_FAIL = 'OPEN_FAIL',
  SHOW_BUFF_DESC = 'SHOW_BUFF_DESC',
  ZRLoginCallBack = 'ZRLoginCallBack',
  ZRLogoutCallBack = 'ZRLogoutCallBack',
  RewardCallBack = 'RewardCallBack',
}

/** A hub for what happens in battles. A name has either one listener (`on`, `once`) or a group (`add`). */
export class EventManager {
  static readonly I = new EventManager();

  name = 'event-manager';
  readonly eventsMap = new Map<string, Entry>();

  /** Takes the place of whoever listened before. */
  on(name: string, callback: Callback, target?: unknown, times: 0 | 1 = 0): void {
    this.eventsMap.set(name, { callback, target, once: times === 1 });
  }

  once(name: string, callback: Callback, target?: unknown): void {
    this.on(name, callback, target, 1);
  }

  /** Joins the group that the next `emit` calls and then dissolves. Each target counts once. */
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
