import type { Duplex } from 'node:stream';
import type { WebSocket } from 'ws';
import { isLocal } from './callers';
import type { Client, Turns } from './Turns';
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
/** Most frames of a request. Players need one. */
const longestRequest = 2;
/** Longest message without login, in bytes. */
const longestOfStrangers = 4096;
const success = { Code: StatusCode.Success, Message: '' };
const empty = new Uint8Array();
const routeTable = handshake.encode({ HeartBeatInterval: heartBeat, Routes: routeNumbers }).finish();

/** A client's connection. Answers handshake and pings itself and hands requests on. */
export class Link implements Client {
  /** The character signed in; 0 = none yet. */
  userId = 0;
  /** When the client last sent anything. */
  heard = Date.now();
  /** When the client last sent a request. */
  asked = Date.now();
  private pushes = 0;
  readonly messages: Buffer[] = [];
  private readonly pieces = new Pieces(longestRequest);

  constructor(
    private readonly socket: WebSocket,
    /** The stream below the socket. It is corked so that all frames of an answer leave together. */
    private readonly stream: Duplex,
    /** The game server that the client reached; 0 = the gate. */
    readonly serverId: number,
    /** The address by which the client came: "ws://host:port". */
    readonly origin: string,
    private readonly address: string,
    turns: Turns,
    private readonly onRequest: (link: Link, route: string, id: number, body: Uint8Array) => void,
  ) {
    socket.on('message', (data: Buffer) => {
      this.heard = Date.now();
      this.messages.push(data);
      turns.came(this);
    });
    socket.on('close', () => {
      this.messages.length = 0;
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

  get payer(): string {
    return this.userId ? String(this.userId) : this.address;
  }

  /** Whether the client runs on this machine. */
  get isLocal(): boolean {
    return isLocal(this.address);
  }

  pause(): void {
    this.socket.pause();
  }

  resume(): void {
    if (this.socket.isPaused) this.socket.resume();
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

  handle(): void {
    const data = this.messages.shift() as Buffer;
    let frame: Frame | undefined;
    try {
      if (!this.userId && data.length > longestOfStrangers) throw new RangeError('too long without login');
      frame = this.pieces.join(decodeFrame(data));
    } catch {
      this.socket.terminate();
      return;
    }
    if (!frame) return;
    const { type, route, id, body } = frame;
    if (type === PackageType.Request) {
      this.asked = Date.now();
      this.onRequest(this, routeOf(route), id, body);
    } else if (type === PackageType.Ping) this.send(encodeFrames({ ...frame, type: PackageType.Pong }));
    else if (type === PackageType.HankShakeReq)
      this.send(encodeFrames({ type: PackageType.HankShakeResp, route: 0, id, status: success, body: routeTable }));
  }
}
