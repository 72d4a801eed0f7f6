import { once } from 'node:events';
import { WebSocket } from 'ws';
import type { Frame } from '../../src/network/frames';
import { PackageType, RespHandShakeType, StatusCode } from '../../src/network/protocol';
import type { Answer, Body, PushBody, PushRoute, Route } from '../core/routes';
import { decodeBody, encodeBody, encodeFrames, FrameReader, routeNumbers, routeOf } from '../wire';

type Sent<R extends Route> = Body<R> extends object ? [body: Partial<Body<R>>] : [];
/** Milliseconds between pings, far below the time after which the server closes a silent connection. */
const BEAT = 10_000;
/** Most bytes of an answer. */
const LONGEST = 2 ** 20;

interface Waiting {
  resolve(frame: Frame): void;
  reject(error: Error): void;
}

/** A player without a screen: speaks the frames of the real client. */
export class Client {
  /** All answers and pushes, in the order in which they came. */
  readonly frames: Frame[] = [];
  /** Why the server ended the connection. */
  kicked?: string;
  private readonly waiting = new Map<number, Waiting>();
  private readonly reader = new FrameReader();
  private lastId = 0;

  private constructor(private readonly socket: WebSocket) {
    socket.on('message', (data: Buffer) => this.receive(data));
    const beat = setInterval(() => this.send(PackageType.Ping, 0, 0), BEAT);
    socket.on('close', () => {
      clearInterval(beat);
      for (const { reject } of this.waiting.values()) reject(new Error('connection closed'));
    });
    socket.on('error', () => {});
  }

  /** `origin` is the address of a page in a browser. */
  static async connect(url: string, origin?: string): Promise<Client> {
    const socket = new WebSocket(url, { origin });
    const client = new Client(socket);
    await once(socket, 'open');
    const answer = client.answerTo(0);
    client.send(PackageType.HankShakeReq, 0, 0);
    const { Routes } = RespHandShakeType.decode((await answer).body) as unknown as { Routes: Record<string, number> };
    if (Routes['login.login'] !== routeNumbers['login.login']) throw new Error('the handshake numbers the routes differently');
    return client;
  }

  /** Sends a request and waits for its answer; a refusal rejects with its text. */
  async ask<R extends Route>(route: R, ...[body]: Sent<R>): Promise<Answer<R>> {
    if (!this.isOpen) throw new Error('connection closed');
    const id = ++this.lastId;
    const answer = this.answerTo(id);
    this.send(PackageType.Request, routeNumbers[route] ?? 0, id, encodeBody(route, 'request', body));
    const { header, body: bytes } = await answer;
    if (header.Status?.Code !== StatusCode.Success) throw new Error(header.Status?.Message);
    return decodeBody(route, 'answer', bytes) as Answer<R>;
  }

  get isOpen(): boolean {
    return this.socket.readyState === WebSocket.OPEN;
  }

  /** Routes of all answers and pushes so far. */
  get heard(): string[] {
    return this.frames.map((frame) => routeOf(frame.header.PackageInfo.Route));
  }

  /** Bodies pushed on the route so far. */
  pushed<R extends PushRoute>(route: R): PushBody<R>[] {
    return this.frames
      .filter((frame) => routeOf(frame.header.PackageInfo.Route) === route)
      .map((frame) => decodeBody(route, 'answer', frame.body) as PushBody<R>);
  }

  /** Stops reading, so that the server's messages pile up on its side. */
  stopReading(): void {
    this.socket.pause();
  }

  /** Cuts the connection without the closing handshake. */
  async leave(): Promise<void> {
    if (this.socket.readyState === WebSocket.CLOSED) return;
    this.socket.terminate();
    await once(this.socket, 'close');
  }

  private answerTo(id: number): Promise<Frame> {
    return new Promise((resolve, reject) => this.waiting.set(id, { resolve, reject }));
  }

  private send(...message: Parameters<typeof encodeFrames>): void {
    for (const bytes of encodeFrames(...message)) this.socket.send(bytes);
  }

  private receive(data: Buffer): void {
    const frame = this.reader.read(data, LONGEST);
    if (!frame) return;
    const { Type, Route, Id } = frame.header.PackageInfo;
    const { Status } = frame.header;
    if (Type === PackageType.Kick) this.kicked = Status?.Message;
    else if (Route && Status?.Code === StatusCode.Success) this.frames.push(frame);
    if (Type === PackageType.Push || Type === PackageType.Kick) return;
    this.waiting.get(Id)?.resolve(frame);
    this.waiting.delete(Id);
  }
}

/** Signs in on the first game server. */
export async function join(port: number, openId: string): Promise<Client> {
  const client = await Client.connect(`ws://localhost:${port}/game/1`);
  await client.ask('login.login', { OpenId: openId });
  return client;
}
