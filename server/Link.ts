import type { Duplex } from 'node:stream';
import type { WebSocket } from 'ws';
import {
  decodeFrame,
  encodeBody,
  encodeFrames,
  type Frame,
  handshake,
  PackageType,
  Pieces,
  routeNumbers,
  routeOf,
  StatusCode,
} from './wire';

const heartBeat = 10_000;
/** Unsent bytes after which the connection is closed, because the client does not read them. */
const mostWaiting = 8 * 2 ** 20;
/** Milliseconds of processing time: the most that a client can save up, and what each turn adds. */
const mostTime = 1000;
const timeEachTurn = 25;
export const turnEvery = 100;
const success = { Code: StatusCode.Success, Message: '' };
const empty = new Uint8Array();

/** A client's connection. Answers handshake and pings itself and hands requests on. */
export class Link {
  /** The character signed in; 0 = none yet. */
  userId = 0;
  /** When the client last sent anything. */
  heard = Date.now();
  /** When the client last sent a request. */
  asked = Date.now();
  private pushes = 0;
  private timeLeft = mostTime;
  /** Messages that arrived when no processing time was left. The next turns handle them. */
  private readonly late: Buffer[] = [];
  private catchingUp = false;
  private readonly pieces = new Pieces();

  constructor(
    private readonly socket: WebSocket,
    /** The stream below the socket. It is corked so that all frames of an answer leave together. */
    private readonly stream: Duplex,
    /** The game server that the client reached; 0 = the gate. */
    readonly serverId: number,
    /** The address by which the client came: "ws://host:port". */
    readonly origin: string,
    private readonly onRequest: (link: Link, route: string, id: number, body: Uint8Array) => void,
  ) {
    socket.on('message', (data: Buffer) => {
      this.heard = Date.now();
      if (this.timeLeft > 0 && !this.late.length) this.take(data);
      else {
        this.late.push(data);
        socket.pause();
      }
    });
    // The close event follows and cleans up.
    socket.on('error', () => {});
  }

  /** The answer frames of a request, ready to be sent. */
  answer(route: string, id: number, body: object | undefined): Buffer[] {
    return this.frames(PackageType.Response, route, id, encodeBody(route, 'answer', body));
  }

  refusal(route: string, id: number, why: string): Buffer[] {
    return encodeFrames({
      type: PackageType.Response,
      route: routeNumbers[route] ?? 0,
      id,
      status: { Code: StatusCode.Failed, Message: why },
      body: empty,
    });
  }

  push(route: string, body: object): Buffer[] {
    return this.frames(PackageType.Push, route, ++this.pushes, encodeBody(route, 'answer', body));
  }

  send(frames: Buffer[]): void {
    this.stream.cork();
    for (const frame of frames) this.socket.send(frame);
    this.stream.uncork();
    if (this.socket.bufferedAmount > mostWaiting) this.socket.terminate();
  }

  /** Called every `turnEvery` milliseconds. Adds processing time, so that a client with too many requests delays only itself. */
  turn(): void {
    this.timeLeft = Math.min(mostTime, this.timeLeft + timeEachTurn);
    if (!this.catchingUp) this.catchUp();
  }

  /** Tells the client the reason and closes the connection. */
  kick(why: string): void {
    this.send(encodeFrames({ type: PackageType.Kick, route: 0, id: 0, status: { Code: StatusCode.Success, Message: why }, body: empty }));
    this.close();
  }

  close(): void {
    this.socket.close();
  }

  private frames(type: PackageType, route: string, id: number, body: Uint8Array): Buffer[] {
    return encodeFrames({ type, route: routeNumbers[route] ?? 0, id, status: success, body });
  }

  /** Handles one delayed message, then lets other connections run before the next. */
  private catchUp(): void {
    const data = this.timeLeft > 0 ? this.late.shift() : undefined;
    this.catchingUp = data !== undefined;
    if (data) {
      this.take(data);
      setImmediate(() => this.catchUp());
    } else if (!this.late.length && this.socket.isPaused) this.socket.resume();
  }

  private take(data: Buffer): void {
    const began = performance.now();
    this.receive(data);
    this.timeLeft -= performance.now() - began;
  }

  private receive(data: Buffer): void {
    let frame: Frame | undefined;
    try {
      frame = this.pieces.join(decodeFrame(data));
    } catch {
      this.close();
      return;
    }
    if (!frame) return;
    const { type, route, id, body } = frame;
    if (type === PackageType.Request) {
      this.asked = Date.now();
      this.onRequest(this, routeOf(route), id, body);
    } else if (type === PackageType.Ping) this.send(encodeFrames({ ...frame, type: PackageType.Pong }));
    else if (type === PackageType.HankShakeReq) {
      const table = handshake.encode({ HeartBeatInterval: heartBeat, Routes: routeNumbers }).finish();
      this.send(encodeFrames({ type: PackageType.HankShakeResp, route: 0, id, status: success, body: table }));
    }
  }
}
