import type { AddressInfo } from 'node:net';
import { type WebSocket, WebSocketServer } from 'ws';
import { ByteArray } from './ByteArray';
import { newInfo } from './frames';
import { Package } from './Package';
import { PackageReader } from './PackageReader';
import { PackageType, RespHandShakeType, type Status, StatusCode } from './protocol';
import type { MessageType } from './records';

type Answer = { status?: Status; body?: Uint8Array } | null;

/** A socket server for tests. Does the handshake, answers requests by `answer`, and keeps all packages. */
export class TestServer {
  /** Numbers of the routes that the client may use. */
  routes: Record<string, number> = {};
  heartBeat = 60_000;
  answersHandshake = true;
  answersPings = true;
  /** The answer to a request; null sends none. */
  answer: (route: string, body: Uint8Array) => Answer = () => ({});
  /** Every package that came, in order, without pings. */
  readonly received: Package[] = [];
  pings = 0;
  connections = 0;
  link: WebSocket | null = null;
  readonly #server: WebSocketServer;

  private constructor(server: WebSocketServer) {
    this.#server = server;
    server.on('connection', (link) => {
      this.connections += 1;
      this.link = link;
      const reader = new PackageReader();
      link.on('message', (data: Buffer) => {
        const pack = reader.recv(new Uint8Array(data).buffer);
        if (pack) this.#onPackage(link, pack);
      });
    });
  }

  static async start(): Promise<TestServer> {
    const server = new WebSocketServer({ port: 0, host: '127.0.0.1' });
    await new Promise((resolve) => server.once('listening', resolve));
    return new TestServer(server);
  }

  get url(): string {
    return `ws://127.0.0.1:${(this.#server.address() as AddressInfo).port}/`;
  }

  /** Routes of the requests that came. */
  get requests(): string[] {
    return this.received.filter((pack) => pack.info.Type === PackageType.Request).map((pack) => this.#routeOf(pack));
  }

  send(type: PackageType, route: number, id: number, { status, body }: { status?: Status; body?: Uint8Array } = {}): void {
    // Reversed, because pieces may come in any order.
    const pack = Package.createRaw({ PackageInfo: newInfo(type, route, id), Status: status }, body && new ByteArray(body));
    for (const piece of pack.split().reverse()) this.sendBytes(frame(piece));
  }

  sendBytes(bytes: Uint8Array): void {
    this.link?.send(bytes);
  }

  drop(): void {
    this.link?.terminate();
  }

  async stop(): Promise<void> {
    for (const client of this.#server.clients) client.terminate();
    await new Promise((resolve) => this.#server.close(resolve));
  }

  #routeOf(pack: Package): string {
    return Object.keys(this.routes).find((route) => this.routes[route] === pack.info.Route) ?? '';
  }

  #onPackage(link: WebSocket, pack: Package): void {
    const { Type, Route, Id } = pack.info;
    if (Type === PackageType.Ping) {
      this.pings += 1;
      if (this.answersPings) this.send(PackageType.Pong, Route, Id);
      return;
    }
    this.received.push(pack);
    this.link = link;
    if (Type === PackageType.HankShakeReq && this.answersHandshake) {
      const body = encode(RespHandShakeType, { HeartBeatInterval: this.heartBeat, Routes: this.routes });
      this.send(PackageType.HankShakeResp, 0, Id, { body });
    }
    if (Type !== PackageType.Request) return;
    const answer = this.answer(this.#routeOf(pack), pack.rawData?.data ?? new Uint8Array());
    if (answer) this.send(PackageType.Response, Route, Id, { status: { Code: StatusCode.Success, Message: '' }, ...answer });
  }
}

export function frame(pack: Package): Uint8Array {
  const bytes = pack.encode();
  return new ByteArray(2 + bytes.length).writeUint16(bytes.length).writeBytes(bytes).data;
}

export const encode = (type: MessageType, record: object): Uint8Array => type.encode(record).finish();

/** A message that is encoded already. */
export class Bytes {
  readonly bytes: Uint8Array;

  constructor(bytes: Uint8Array) {
    this.bytes = bytes;
  }

  static encode = (message: Bytes): Bytes => message;
  finish = (): Uint8Array => this.bytes;
}
