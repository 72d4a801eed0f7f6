import { nativeHost } from '../boot/NativeHost';
import { log } from '../framework/log';
import { Consts } from './Consts';
import { Emitter } from './Emitter';
import { encodeFrame } from './frames';
import { HeartBeat } from './HeartBeat';
import { Package } from './Package';
import { PackageReader } from './PackageReader';
import { ProtoTypeClass } from './ProtoTypeClass';
import * as Protocols from './protocol';
import {
  EncodingType,
  PackageType,
  ReqHankShakeType,
  type RespHandShake,
  RespHandShakeType,
  type ServerTag,
  type Status,
  StatusCode,
} from './protocol';
import { TaskCompletionSource } from './TaskCompletionSource';

/** WebSockets of the app also take the path of a certificate, which identifies our servers. */
type NativeSocket = new (url: string, protocols: string[], certificate: string) => WebSocket;

/** The status of a request that got no answer. */
export const timeOut: Status = { Code: StatusCode.Timeout, Message: 'request time out' };

/** The connection to a server: opens it, does the handshake, sends pings and notices the end. */
export abstract class Connection extends Emitter {
  readonly Consts = new Consts();
  readonly Core = { Protocols };
  readonly encodingType = EncodingType.Protobuf;
  /** Address of the last `connect`. */
  url = '';
  ws: WebSocket | null = null;
  /** The server's answer to the handshake, with the numbers of the routes. Null without a connection. */
  handShake: RespHandShake | null = null;
  /** Logs all packages to the console, with their bytes. */
  debug = false;
  /** Time of the last message from the server, by `performance.now`. */
  protected heard = 0;
  #caUrl = '';
  #reader = new PackageReader();
  /** The attempt to connect that is under way. */
  #connectTask: TaskCompletionSource<boolean> | null = null;
  #connectTimeOutId: ReturnType<typeof setTimeout> | undefined;
  readonly #heartBeat = new HeartBeat(
    this.Consts.TimeOut,
    () => this.ping(),
    () => this.onclose(),
  );

  /** The source of all events: the client itself. */
  get emitter(): Emitter {
    return this;
  }

  get isConnected(): boolean {
    return this.ws !== null && this.ws.readyState < 2 && this.handShake !== null;
  }

  setTimeout(key: keyof Consts['TimeOut'], value: number): void {
    this.Consts.TimeOut[key] = value;
  }

  setClientVersion(version: string): void {
    this.Consts.Info.ClientVersion = version;
  }

  setServerTag(tag: ServerTag): void {
    this.Consts.Info.ServerTag = tag;
  }

  /** Connects to an address, by default the last one. The result is whether the connection stands. */
  async connect(url = this.url): Promise<boolean> {
    if (!url) throw new Error('url is empty');
    if (url === this.url) {
      if (this.isConnected) return true;
      if (this.#connectTask) return this.#connectTask.promise;
    }
    // Requests and attempts of the old connection must not report to the new one.
    if (url !== this.url) this.abandon();
    if (this.handShake) this.onclose();
    else this.#drop();
    this.url = url;
    const task = new TaskCompletionSource<boolean>();
    this.#connectTask = task;
    try {
      const certificate = await this.#loadCertificate();
      if (this.#connectTask === task)
        this.#connect2(certificate ? new (WebSocket as unknown as NativeSocket)(url, [], certificate) : new WebSocket(url));
    } catch (error) {
      if (this.#connectTask === task) this.#endAttempt(false);
      throw error;
    }
    return task.promise;
  }

  /** Closes the connection. Waits for a running attempt to connect. */
  async disconnect(): Promise<boolean> {
    await this.#connectTask?.promise;
    if (this.isConnected) {
      log('remove socket listener and close');
      this.onclose();
    }
    return true;
  }

  /** Number of a route; 0 if the server does not know it. */
  getRouteEncoded(route: string): number {
    return this.handShake?.Routes[route] ?? 0;
  }

  getRoute(routeEncoded: number): string {
    const routes = this.handShake?.Routes ?? {};
    for (const route in routes) if (routes[route] === routeEncoded) return route;
    return '';
  }

  /** Sends a package, a large one in pieces. Without an open connection it is lost. */
  send(pack: Package): void {
    this.emit(this.Consts.Events.BEFORE_SEND, pack);
    if (this.ws?.readyState !== 1) return;
    for (const chunk of pack.split()) {
      this.trace('Send: ', chunk.header, chunk.body);
      this.ws.send(encodeFrame(chunk).buffer);
    }
  }

  /** Ends all open requests, with `why` as their status. */
  abstract abandon(why?: Status): void;
  protected abstract onResponse(pack: Package): void;
  protected abstract onPush(pack: Package): void;

  protected trace(...values: unknown[]): void {
    if (this.debug) console.log(...values);
  }

  /** Path of the certificate; empty outside the app. */
  async #loadCertificate(): Promise<string> {
    try {
      this.#caUrl ||= (await nativeHost()?.resourcePath('ssl/cacert')) ?? '';
      return this.#caUrl;
    } catch (error) {
      log('cacert======err', error);
      throw error;
    }
  }

  #connect2(socket: WebSocket): void {
    socket.binaryType = 'arraybuffer';
    socket.onopen = (event) => {
      this.trace('onopen', event);
      this.#sendHandshake();
    };
    socket.onmessage = (event) => this.#onmessage(event.data);
    socket.onerror = (event) => {
      this.trace('onerror', event);
      this.emit(this.Consts.Events.ERROR, event);
    };
    socket.onclose = (event) => {
      this.trace('onclose', event);
      this.onclose();
    };
    this.ws = socket;
    // The socket stays open after the time-out: a late answer to the handshake still counts.
    this.#connectTimeOutId = setTimeout(() => this.#endAttempt(false), this.Consts.TimeOut.CONNECT);
  }

  #endAttempt(connected: boolean): void {
    clearTimeout(this.#connectTimeOutId);
    if (this.#connectTask) this.#connectTask.result = connected;
    this.#connectTask = null;
  }

  protected ping(): number {
    const ping = Package.createFromData(0, undefined, PackageType.Ping);
    this.send(ping);
    return ping.info.Id;
  }

  /** Called when the connection has ended, or the server no longer answers. */
  protected onclose(): void {
    log('=====> onclose');
    this.#drop();
    this.emit(this.Consts.Events.DISCONNECTED);
    // Answers do not come over another connection.
    this.abandon(timeOut);
  }

  /** Closes the socket and resets everything that belongs to the connection. */
  #drop(): void {
    if (this.ws) {
      this.ws.onopen = this.ws.onmessage = this.ws.onclose = null;
      // A socket that is closed while it opens still reports an error, and without a listener Node would throw it.
      this.ws.onerror = () => {};
      this.ws.close();
    }
    this.ws = null;
    this.handShake = null;
    this.#reader = new PackageReader();
    this.#heartBeat.stop();
    this.#endAttempt(false);
  }

  #sendHandshake(): void {
    this.send(Package.createFromData(0, new ProtoTypeClass(ReqHankShakeType, this.Consts.Info), PackageType.HankShakeReq));
  }

  #onmessage(data: ArrayBuffer | string): void {
    this.heard = performance.now();
    const pack = typeof data === 'string' ? undefined : this.#reader.recv(data);
    if (!pack) return;
    this.trace('Recv: ', pack.header, pack.body);
    this.emit(this.Consts.Events.BEFORE_RECV, pack);
    switch (pack.info.Type) {
      case PackageType.Response:
        this.onResponse(pack);
        break;
      case PackageType.Push:
        this.onPush(pack);
        break;
      case PackageType.Ping:
        pack.info.Type = PackageType.Pong;
        this.send(pack);
        break;
      case PackageType.Pong:
        this.#heartBeat.clearKey(pack.info.Id);
        break;
      case PackageType.HankShakeResp:
        this.#onHandshake(pack).catch((error) => log('the handshake is broken:', String(error)));
        break;
      case PackageType.Kick:
        this.emit(this.Consts.Events.KICKED, pack);
        this.onclose();
        break;
      default:
        console.warn('should not be here!!', pack.header);
    }
  }

  async #onHandshake(pack: Package): Promise<void> {
    this.handShake = pack.decodeFromRaw(RespHandShakeType).data as RespHandShake;
    this.#heartBeat.start(this.handShake.HeartBeatInterval);
    const task = this.#connectTask;
    await this.emitAsync(this.Consts.Events.CONNECTED);
    if (task === this.#connectTask) this.#endAttempt(true);
  }
}
