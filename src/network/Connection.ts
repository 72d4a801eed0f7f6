import { log } from '../framework/log';
import { ByteArray } from './ByteArray';
import type { Consts } from './Consts';
import type { Emitter } from './Emitter';
import { HeartBeat } from './HeartBeat';
import { Package } from './Package';
import { PackageReader } from './PackageReader';
import { PackageType, ReqHankShakeType, type RespHandShake, RespHandShakeType } from './protocol';
import { encodeRecord } from './records';
import { openSocket, type Socket } from './Socket';
import { TaskCompletionSource } from './TaskCompletionSource';

interface Attempt {
  task: TaskCompletionSource<boolean>;
  timer: ReturnType<typeof setTimeout>;
}

/** The one link to a server: opens it, shakes hands, keeps it alive and notices its end. */
export class Connection {
  /** Where the last `connect` led. */
  url = '';
  readonly #consts: Consts;
  readonly #emitter: Emitter;
  readonly #receive: (pack: Package) => void;
  readonly #heartBeat: HeartBeat;
  #socket: Socket | null = null;
  #reader = new PackageReader();
  #attempt: Attempt | null = null;
  /** Numbers of the server's routes; there is a handshake as long as they are known. */
  #routes: Map<string, number> | null = null;

  /** `receive` gets the packages that are not about the link itself. */
  constructor(consts: Consts, emitter: Emitter, receive: (pack: Package) => void) {
    this.#consts = consts;
    this.#emitter = emitter;
    this.#receive = receive;
    this.#heartBeat = new HeartBeat(
      consts.TimeOut,
      () => this.#ping(),
      () => this.#close(true),
    );
  }

  get isConnected(): boolean {
    return this.#socket !== null && this.#socket.readyState < 2 && this.#routes !== null;
  }

  /** Whether the link to that address stands in the end. Without an address the last one is meant. */
  async connect(url = this.url): Promise<boolean> {
    if (!url) throw new Error('url is empty');
    if (url === this.url) {
      if (this.isConnected) return true;
      if (this.#attempt) return this.#attempt.task.promise;
    }
    // What led elsewhere, or was given up, must not report into the new link.
    this.#close(this.#routes !== null);
    this.url = url;
    return this.#open(url);
  }

  /** Waits for an attempt that is under way before it closes. */
  async disconnect(): Promise<boolean> {
    await this.#attempt?.task.promise;
    if (this.isConnected) this.#close(true);
    return true;
  }

  /** 0 for a route that the server does not know. */
  getRouteEncoded(route: string): number {
    return this.#routes?.get(route) ?? 0;
  }

  getRoute(encoded: number): string {
    for (const [route, number] of this.#routes ?? []) if (number === encoded) return route;
    return '';
  }

  /** Sends the package, a large one in pieces. Without an open link it is lost. */
  send(pack: Package): void {
    this.#emitter.emit(this.#consts.Events.BEFORE_SEND, pack);
    if (this.#socket?.readyState !== 1) return;
    for (const piece of pack.split()) {
      const bytes = piece.encode();
      this.#socket.send(new ByteArray(2 + bytes.length).writeUint16(bytes.length).writeBytes(bytes).buffer);
    }
  }

  #open(url: string): Promise<boolean> {
    const task = new TaskCompletionSource<boolean>();
    // The socket stays when the time is up: a server that answers late is still welcome.
    const timer = setTimeout(() => this.#settle(false), this.#consts.TimeOut.CONNECT);
    this.#attempt = { task, timer };
    try {
      const socket = openSocket(url);
      socket.binaryType = 'arraybuffer';
      socket.onopen = () => this.#shakeHands();
      socket.onmessage = (event: { data: ArrayBuffer | string }) => this.#onMessage(event.data);
      socket.onerror = (event: unknown) => void this.#emitter.emit(this.#consts.Events.ERROR, event);
      socket.onclose = () => this.#close(true);
      this.#socket = socket;
    } catch (error) {
      log('cannot open a socket:', String(error));
      this.#settle(false);
    }
    return task.promise;
  }

  #settle(connected: boolean): void {
    if (!this.#attempt) return;
    clearTimeout(this.#attempt.timer);
    this.#attempt.task.result = connected;
    this.#attempt = null;
  }

  #close(announce: boolean): void {
    const socket = this.#socket;
    if (socket) {
      socket.onopen = socket.onmessage = socket.onclose = null;
      // A socket that is closed while it opens still reports an error, and Node wants somebody to hear it.
      socket.onerror = () => {};
      socket.close();
    }
    this.#socket = null;
    this.#routes = null;
    this.#reader = new PackageReader();
    this.#heartBeat.stop();
    this.#settle(false);
    if (announce) this.#emitter.emit(this.#consts.Events.DISCONNECTED);
  }

  #shakeHands(): void {
    this.send(Package.createFromData(0, encodeRecord(ReqHankShakeType, this.#consts.Info), PackageType.HankShakeReq));
  }

  #ping(): number {
    const ping = Package.createFromData(0, undefined, PackageType.Ping);
    this.send(ping);
    return ping.info.Id;
  }

  #onMessage(data: ArrayBuffer | string): void {
    const pack = typeof data === 'string' ? undefined : this.#reader.read(data);
    if (!pack) return;
    this.#emitter.emit(this.#consts.Events.BEFORE_RECV, pack);
    switch (pack.info.Type) {
      case PackageType.HankShakeResp:
        void this.#onHandshake(pack);
        break;
      case PackageType.Ping:
        this.send(new Package({ ...pack.info, Type: PackageType.Pong }, pack.rawData, pack.header.Status));
        break;
      case PackageType.Pong:
        this.#heartBeat.onPong(pack.info.Id);
        break;
      case PackageType.Kick:
        this.#emitter.emit(this.#consts.Events.KICKED, pack);
        this.#close(true);
        break;
      default:
        this.#receive(pack);
    }
  }

  async #onHandshake(pack: Package): Promise<void> {
    try {
      const answer = pack.decode<RespHandShake>(RespHandShakeType);
      this.#routes = new Map(Object.entries(answer.Routes));
      this.#heartBeat.start(answer.HeartBeatInterval);
    } catch (error) {
      log('the handshake is broken:', String(error));
      return;
    }
    const attempt = this.#attempt;
    await this.#emitter.emitAsync(this.#consts.Events.CONNECTED);
    if (attempt === this.#attempt) this.#settle(true);
  }
}
