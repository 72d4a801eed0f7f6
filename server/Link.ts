import type { Duplex } from 'node:stream';
import type { WebSocket } from 'ws';
import { decodeFrame, encodeBody, encodeFrames, type Frame, handshake, PackageType, routeNumbers, routeOf, StatusCode } from './wire';

const heartBeat = 10_000;
const success = { Code: StatusCode.Success, Message: '' };
const empty = new Uint8Array();

/** One client's connection. Answers handshake and pings itself and hands requests on. */
export class Link {
  /** The character signed in; 0 = none yet. */
  userId = 0;
  /** When the client last sent anything. */
  heard = Date.now();
  private pushes = 0;

  constructor(
    private readonly socket: WebSocket,
    /** What carries the socket: frames for the same moment leave together. */
    private readonly stream: Duplex,
    /** The game server that the client reached; 0 = the gate. */
    readonly serverId: number,
    /** Host name and port by which the client came. */
    readonly host: string,
    private readonly onRequest: (link: Link, route: string, id: number, body: Uint8Array) => void,
  ) {
    socket.on('message', (data: Buffer) => this.receive(data));
    // The close event follows and does the rest.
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
  }

  /** Tells the client why, and ends the connection. */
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

  private receive(data: Buffer): void {
    this.heard = Date.now();
    let frame: Frame;
    try {
      frame = decodeFrame(data);
    } catch {
      this.close();
      return;
    }
    const { type, route, id, body } = frame;
    if (type === PackageType.Request) this.onRequest(this, routeOf(route), id, body);
    else if (type === PackageType.Ping) this.send(encodeFrames({ ...frame, type: PackageType.Pong }));
    else if (type === PackageType.HankShakeReq) {
      const table = handshake.encode({ HeartBeatInterval: heartBeat, Routes: routeNumbers }).finish();
      this.send(encodeFrames({ type: PackageType.HankShakeResp, route: 0, id, status: success, body: table }));
    }
  }
}
