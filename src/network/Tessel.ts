import { log } from '../framework/log';
import { Connection } from './Connection';
import { Package } from './Package';
import { PackageType, type Status, StatusCode } from './protocol';
import type { MessageType } from './records';
import { TaskCompletionSource } from './TaskCompletionSource';

/** How a request ended. `data` is the decoded message, or the bytes of the body when no type was given. */
export interface Result {
  status: Status;
  data?: object;
}

/** Talks to one server at a time: requests that are answered, notifications that are not, and what the server pushes. */
export class Tessel extends Connection {
  /** Types of the answers that are awaited. */
  readonly #requestMap = new Map<string, MessageType | undefined>();
  /** Types of the pushes, by route. */
  readonly #pushMap = new Map<string, MessageType>();

  /** Never fails: what goes wrong is in the status. */
  request(route: string, data?: object, resultType?: MessageType): Promise<Result> {
    const task = new TaskCompletionSource<Result>();
    const pack = Package.createFromData(this.getRouteEncoded(route), data, PackageType.Request, this.encodingType);
    const key = getCallbackKey(pack);
    const fail = (Code: StatusCode, Message: string) => this.emit(key, { status: { Code, Message } } satisfies Result);
    this.#requestMap.set(key, resultType);
    const { REQUEST } = this.Consts.TimeOut;
    const sent = performance.now();
    // Half the time has passed: is anybody there at all?
    const question = setTimeout(() => this.ping(), REQUEST / 2);
    const timer = setTimeout(() => {
      fail(StatusCode.Timeout, 'request time out');
      if (this.heard < sent) this.lose();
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
      fail(StatusCode.Error, String(error));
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

  /** Hands the pushes of a route over as messages of that type. A route has one type for good. */
  onType(event: string, type: MessageType, callback: (message: never) => void): void {
    this.#bindType(event, type);
    this.on(event, callback);
  }

  /** The same for the next push alone. */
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
    // The server sets a status on every answer; one without it cannot be trusted to be a success.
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
    this.trace(`onPush[${route}]: `, pack.header);
    try {
      this.emit(route, type ? pack.decodeFromRaw(type).data : pack.rawData);
    } catch (error) {
      log('the push %s is broken: %s', route, String(error));
    }
  }
}

const getCallbackKey = ({ info }: Package): string => `${info.Route}-${info.Id}`;

/** The client's line to the gate and then to the game server. */
export const tessel = new Tessel();
Object.assign(globalThis, { tessel });
