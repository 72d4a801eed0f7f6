import { log } from '../framework/log';
import { Connection, timeOut } from './Connection';
import { Package } from './Package';
import { PackageType, type Status, StatusCode } from './protocol';
import type { MessageType } from './records';
import { TaskCompletionSource } from './TaskCompletionSource';

/** How a request ended. `data` is the decoded message, or the bytes of the body when no type was given. */
export interface Result {
  status: Status;
  data?: object;
}

/** The transport client, for one server at a time: requests with answers, notifications without, and pushes. */
export class Tessel extends Connection {
  /** Message types of the answers to open requests. */
  readonly #requestMap = new Map<string, MessageType | undefined>();
  /** Types of the pushes, by route. */
  readonly #pushMap = new Map<string, MessageType>();

  /** Sends a request. Never rejects: errors are in the status. */
  request(route: string, data?: object, resultType?: MessageType): Promise<Result> {
    const task = new TaskCompletionSource<Result>();
    const pack = Package.createFromData(this.getRouteEncoded(route), data, PackageType.Request, this.encodingType);
    const key = getCallbackKey(pack);
    const fail = (status: Status) => this.emit(key, { status } satisfies Result);
    this.#requestMap.set(key, resultType);
    const { REQUEST } = this.Consts.TimeOut;
    const sent = performance.now();
    // After half the time a ping checks whether the server still answers.
    const question = setTimeout(() => this.ping(), REQUEST / 2);
    const timer = setTimeout(() => {
      fail(timeOut);
      if (this.heard < sent) this.onclose();
    }, REQUEST);
    this.once(key, (result: Result) => {
      clearTimeout(question);
      clearTimeout(timer);
      this.#requestMap.delete(key);
      task.result = result;
    });
    try {
      this.send(pack);
    } catch (error) {
      fail({ Code: StatusCode.Error, Message: String(error) });
    }
    return task.promise;
  }

  abandon(status: Status = { Code: StatusCode.Error, Message: 'abandoned' }): void {
    const result: Result = { status };
    for (const key of [...this.#requestMap.keys()]) this.emit(key, result);
  }

  notify(route: string, data?: object): void {
    this.send(Package.createFromData(this.getRouteEncoded(route), data, PackageType.Notify, this.encodingType));
  }

  /** Calls back with each push of a route, decoded as this type. A route always keeps its first type. */
  onType(event: string, type: MessageType, callback: (message: never) => void): void {
    this.#bindType(event, type);
    this.on(event, callback);
  }

  /** Calls back with the next push of a route only. */
  onceType(event: string, type: MessageType, callback: (message: never) => void): void {
    this.#bindType(event, type);
    this.once(event, callback);
  }

  #bindType(event: string, type: MessageType): void {
    const known = this.#pushMap.get(event) ?? type;
    if (known !== type) throw new Error(`event ${event} already registered with type ${known.name}`);
    this.#pushMap.set(event, type);
  }

  protected override onResponse(pack: Package): void {
    const key = getCallbackKey(pack);
    const type = this.#requestMap.get(key);
    // The server sets a status on every answer. Without one, the answer does not count as a success.
    const status = pack.header.Status ?? { Code: StatusCode.Error, Message: 'answer without status' };
    let result: Result;
    try {
      result = { status, data: type ? pack.decodeFromRaw(type).data : pack.rawData };
    } catch (error) {
      result = { status: { Code: StatusCode.Error, Message: String(error) } };
    }
    this.emit(key, result);
  }

  protected override onPush(pack: Package): void {
    const route = this.getRoute(pack.info.Route);
    const type = this.#pushMap.get(route);
    if (!type) console.error('未接入服务端推送:', route);
    try {
      const message = type ? pack.decodeFromRaw(type).data : pack.rawData;
      this.trace(`onPush[${route}]: `, message);
      this.emit(route, message);
    } catch (error) {
      log('the push %s is broken: %s', route, String(error));
    }
  }
}

const getCallbackKey = ({ info }: Package): string => `${info.Route}-${info.Id}`;

/** The client's connection to the gate and then to the game server. */
export const tessel = new Tessel();
Object.assign(globalThis, { tessel });
