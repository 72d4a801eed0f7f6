import { log } from '../framework/log';
import type { ByteArray } from './ByteArray';
import { Connection } from './Connection';
import { Consts } from './Consts';
import { Emitter } from './Emitter';
import { Package } from './Package';
import { PackageType, type Status, StatusCode } from './protocol';
import type { MessageType } from './records';
import { TaskCompletionSource } from './TaskCompletionSource';

/** How a request ended. `data` is the decoded message, or the bytes of the body when no type was given. */
export interface Result {
  status: Status;
  data?: object | ByteArray;
}

interface Pending {
  type: MessageType | undefined;
  finish(result: Result): void;
}

/** Talks to one server at a time: requests that are answered, notifications that are not, and what the server pushes. */
export class Tessel {
  readonly Consts = new Consts();
  /** Events of the link, and pushes under their route. */
  readonly emitter = new Emitter();
  /** Writes the traffic to the console. */
  debug = false;
  readonly #connection = new Connection(this.Consts, this.emitter, (pack) => this.#receive(pack));
  /** By route number and package number. */
  readonly #requests = new Map<string, Pending>();
  readonly #pushTypes = new Map<string, MessageType>();

  constructor() {
    const { BEFORE_SEND, BEFORE_RECV } = this.Consts.Events;
    this.emitter.on(BEFORE_SEND, (pack: Package) => this.debug && console.log('Send: ', pack));
    this.emitter.on(BEFORE_RECV, (pack: Package) => this.debug && console.log('Recv: ', pack));
  }

  get url(): string {
    return this.#connection.url;
  }

  get isConnected(): boolean {
    return this.#connection.isConnected;
  }

  /** Whether the link to that address stands in the end. Without an address the last one is meant. */
  connect(url?: string): Promise<boolean> {
    return this.#connection.connect(url);
  }

  disconnect(): Promise<boolean> {
    return this.#connection.disconnect();
  }

  /** Never fails: what goes wrong is in the status. */
  request(route: string, data?: Uint8Array, type?: MessageType): Promise<Result> {
    const task = new TaskCompletionSource<Result>();
    const pack = Package.createFromData(this.#connection.getRouteEncoded(route), data, PackageType.Request);
    const key = keyOf(pack);
    const finish = (result: Result): void => {
      clearTimeout(timer);
      if (this.#requests.get(key) === pending) this.#requests.delete(key);
      task.result = result;
    };
    const pending = { type, finish };
    const timer = setTimeout(
      () => finish({ status: { Code: StatusCode.Timeout, Message: 'request time out' } }),
      this.Consts.TimeOut.REQUEST,
    );
    this.#requests.set(key, pending);
    this.#connection.send(pack);
    return task.promise;
  }

  notify(route: string, data?: Uint8Array): void {
    this.#connection.send(Package.createFromData(this.#connection.getRouteEncoded(route), data, PackageType.Notify));
  }

  /** Hands the pushes of a route over as messages of that type. A route has one type for good. */
  onType(route: string, type: MessageType, callback: (message: never) => void): void {
    const known = this.#pushTypes.get(route) ?? type;
    if (known !== type) throw new Error(`event ${route} already registered with type ${known.name}`);
    this.#pushTypes.set(route, type);
    this.emitter.on(route, callback);
  }

  #receive(pack: Package): void {
    if (pack.info.Type === PackageType.Response) this.#onResponse(pack);
    else if (pack.info.Type === PackageType.Push) this.#onPush(pack);
    else console.warn('should not be here!!', pack);
  }

  #onResponse(pack: Package): void {
    const pending = this.#requests.get(keyOf(pack));
    if (!pending) return;
    // The server sets a status on every answer; one without it cannot be trusted to be a success.
    const status = pack.header.Status ?? { Code: StatusCode.Error, Message: 'answer without status' };
    try {
      const type = status.Code === StatusCode.Success ? pending.type : undefined;
      pending.finish({ status, data: type ? pack.decode(type) : pack.rawData });
    } catch (error) {
      pending.finish({ status: { Code: StatusCode.Error, Message: String(error) } });
    }
  }

  #onPush(pack: Package): void {
    const route = this.#connection.getRoute(pack.info.Route);
    const type = this.#pushTypes.get(route);
    if (!type) console.error('未接入服务端推送:', route);
    try {
      this.emitter.emit(route, type ? pack.decode(type) : pack.rawData);
    } catch (error) {
      log('the push %s is broken: %s', route, String(error));
    }
  }
}

const keyOf = (pack: Package): string => `${pack.info.Route}-${pack.info.Id}`;

/** The client's line to the gate and then to the game server. */
export const tessel = new Tessel();
Object.assign(globalThis, { tessel });
