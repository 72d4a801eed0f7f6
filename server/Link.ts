import type { Duplex } from 'node:stream';
import type { WebSocket } from 'ws';
import type { Frame } from '../src/network/frames';
import { PackageType, RespHandShakeType, StatusCode } from '../src/network/protocol';
import { isLocal } from './callers';
import type { Client, Turns } from './Turns';
import { encodeBody, encodeFrames, FrameReader, routeNumbers, routeOf } from './wire';

const heartBeat = 10_000;
/** Unsent bytes after which the connection is closed, because the client does not read them. */
const mostWaiting = 8 * 2 ** 20;
/** The same for all connections together. The memory has to hold them. */
const mostTogether = 128 * 2 ** 20;
/** Longest request in bytes, also in pieces. Players need only short ones. */
const longestRequest = 2 ** 17;
/** The same before the login. */
const longestBeforeLogin = 4096;
const success = { Code: StatusCode.Success, Message: '' };
const routeTable = RespHandShakeType.encode({ HeartBeatInterval: heartBeat, Routes: routeNumbers }).finish();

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
  private readonly reader = new FrameReader();

  constructor(
    private readonly socket: WebSocket,
    /** The stream below the socket. It is corked so that all frames of an answer leave together. */
    private readonly stream: Duplex,
    /** The game server that the client reached; 0 = the gate. */
    readonly serverId: number,
    /** The address by which the client came: "ws://host:port". */
    readonly origin: string,
    private readonly address: string,
    /** The address, unless it is that of a proxy through which all players come. */
    readonly home: string | undefined,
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

  handle(): void {
    const data = this.messages.shift() as Buffer;
    let frame: Frame | undefined;
    try {
      frame = this.reader.read(data, this.userId ? longestRequest : longestBeforeLogin);
    } catch {
      this.cut();
      return;
    }
    if (!frame) return;
    const { Type, Route, Id } = frame.header.PackageInfo;
    if (Type === PackageType.Request) {
      this.asked = Date.now();
      this.onRequest(this, routeOf(Route), Id, frame.body);
    } else if (Type === PackageType.Ping) this.send(encodeFrames(PackageType.Pong, Route, Id, frame.body));
    else if (Type === PackageType.HankShakeReq) this.send(encodeFrames(PackageType.HankShakeResp, 0, Id, routeTable, success));
  }

  /** The answer frames of a request, ready to be sent. */
  answer(route: string, id: number, body: object | undefined): Uint8Array[] {
    return encodeFrames(PackageType.Response, routeNumbers[route] ?? 0, id, encodeBody(route, 'answer', body), success);
  }

  refusal(route: string, id: number, why: string): Uint8Array[] {
    return encodeFrames(PackageType.Response, routeNumbers[route] ?? 0, id, undefined, { Code: StatusCode.Failed, Message: why });
  }

  push(route: string, body: object): Uint8Array[] {
    return encodeFrames(PackageType.Push, routeNumbers[route] ?? 0, ++this.pushes, encodeBody(route, 'answer', body), success);
  }

  send(frames: Uint8Array[]): void {
    this.stream.cork();
    for (const frame of frames) this.socket.send(frame);
    this.stream.uncork();
    if (this.unsent > mostWaiting) this.cut();
  }

  /** Bytes that wait because the client does not read. */
  get unsent(): number {
    return this.socket.bufferedAmount;
  }

  /** Ends the connection at once. What waits to be sent is lost. */
  cut(): void {
    this.socket.terminate();
  }

  /** Tells the client the reason and closes the connection. */
  kick(why: string): void {
    this.send(encodeFrames(PackageType.Kick, 0, 0, undefined, { Code: StatusCode.Success, Message: why }));
    this.close();
  }

  close(): void {
    this.socket.close();
  }

  get payer(): string {
    return this.userId ? String(this.userId) : this.address;
  }

  get shared(): string | undefined {
    return this.userId && this.home ? `all of ${this.home}` : undefined;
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
}

/** Cuts the connections that read too little, if more waits for all of them than the memory can hold. */
export function cutDeaf(links: ReadonlySet<Pick<Link, 'unsent' | 'cut'>>): void {
  let unsent = 0;
  for (const link of links) unsent += link.unsent;
  if (unsent > mostTogether) for (const link of links) if (link.unsent > mostTogether / links.size) link.cut();
}
