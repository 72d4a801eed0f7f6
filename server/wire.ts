import { readFileSync } from 'node:fs';
import protobuf from 'protobufjs';
import { Msg_Protocol, Msg_Push_Protocol } from '../content/proto/routes';
import { type PackageType, type StatusCode, wireSchema } from '../src/auto/wire';

export { PackageType, StatusCode } from '../src/auto/wire';

/** A frame between client and server, one in each WebSocket message. The schema is in content/wire.proto. */
export interface Frame {
  type: PackageType;
  /** Number of the route in the handshake's table; 0 = none. */
  route: number;
  id: number;
  status?: { Code: StatusCode; Message: string };
  body: Uint8Array;
  /** Number of frames that share a long body, and the index of this one. */
  chunks?: number;
  chunk?: number;
}

/** Most bytes of a body in one frame. Longer bodies are split. */
export const longestBody = 63487;

const parse = (text: string): protobuf.Root => protobuf.parse(text, new protobuf.Root(), { keepCase: true }).root;
const header = parse(wireSchema).lookupType('Tessel.Core.Protocols.Header');
export const handshake = header.root.lookupType('Tessel.Core.Protocols.RespHandShake');
const messages = parse(readFileSync(new URL('../build/public/bundle/protos/Proto.txt', import.meta.url), 'utf8'));

/** Every route by its number in the handshake's table, from 1. */
const routes = [
  '',
  ...Object.values(Msg_Protocol).map((entry) => entry.Req),
  ...Object.values(Msg_Push_Protocol).map((entry) => entry.Res),
] as const;
export const routeNumbers: Readonly<Record<string, number>> = Object.fromEntries(routes.map((route, i) => [route, i]).slice(1));
export const routeOf = (number: number): string => routes[number] ?? '';

/** The message types of a route, '' where it carries none. */
const types = new Map<string, { request: string; answer: string }>([
  ...Object.values(Msg_Protocol).map(({ Req, CS, SC }) => [Req, { request: CS, answer: SC }] as const),
  ...Object.values(Msg_Push_Protocol).map(({ Res, sc }) => [Res, { request: '', answer: sc }] as const),
]);

function typeOf(route: string, part: 'request' | 'answer'): protobuf.Type | undefined {
  const name = types.get(route)?.[part];
  return name && name !== 'Status' ? messages.lookupType(name) : undefined;
}

const none = new Uint8Array();

/** Encodes the body of a message. Throws if the body does not fit the route's message type. */
export function encodeBody(route: string, part: 'request' | 'answer', body: object | undefined): Uint8Array {
  const type = typeOf(route, part);
  if (!type) return none;
  const wrong = type.verify(body ?? {});
  if (wrong) throw new Error(`${route}: ${wrong}`);
  return type.encode(body ?? {}).finish();
}

/** Fields that were not sent read as 0, '' or an empty list. */
export const decodeBody = (route: string, part: 'request' | 'answer', bytes: Uint8Array): object | undefined =>
  typeOf(route, part)?.decode(bytes);

/** The frame as bytes, or several when the body is long. */
export function encodeFrames(frame: Frame): Buffer[] {
  if (frame.body.length <= longestBody) return [encodeFrame(frame)];
  const chunks = Math.ceil(frame.body.length / longestBody);
  return Array.from({ length: chunks }, (_, chunk) =>
    encodeFrame({ ...frame, chunks, chunk, body: frame.body.subarray(chunk * longestBody, (chunk + 1) * longestBody) }),
  );
}

function encodeFrame({ type, route, id, status, body, chunks, chunk }: Frame): Buffer {
  const PackageInfo = { Route: route, Type: type, Id: id, ContentSize: body.length, ChunkCount: chunks, ChunkIndex: chunk };
  const head = header.encode({ PackageInfo, Status: status }).finish();
  const bytes = Buffer.allocUnsafe(4 + head.length + body.length);
  bytes.writeUInt16LE(bytes.length - 2, 0);
  bytes.writeUInt16LE(head.length, 2);
  bytes.set(head, 4);
  bytes.set(body, 4 + head.length);
  return bytes;
}

/** Throws when the bytes are no frame. */
export function decodeFrame(bytes: Buffer): Frame {
  const start = 4 + bytes.readUInt16LE(2);
  const { PackageInfo, Status } = header.decode(bytes.subarray(4, start)) as unknown as {
    PackageInfo: Record<string, number> | null;
    Status: Frame['status'] | null;
  };
  const { Type = 0, Route = 0, Id = 0, ContentSize = 0, ChunkCount = 0, ChunkIndex = 0 } = PackageInfo ?? {};
  const body = bytes.subarray(start, start + ContentSize);
  if (bytes.readUInt16LE(0) !== bytes.length - 2 || body.length !== ContentSize) throw new RangeError('frame and message differ in length');
  return { type: Type, route: Route, id: Id, status: Status ?? undefined, body, chunks: ChunkCount, chunk: ChunkIndex };
}

/** Joins long bodies, which come in several frames. */
export class Pieces {
  private readonly begun = new Map<number, Frame[]>();

  /** `most`: how many frames a body may have. */
  constructor(private readonly most: number) {}

  /** The whole frame, once all of it is there. Throws when the pieces do not belong together. */
  join(frame: Frame): Frame | undefined {
    const { id, chunks = 0, chunk = 0 } = frame;
    if (chunks < 2) return frame;
    const parts = this.begun.get(id) ?? [];
    if (chunks > this.most || chunk >= chunks || parts[chunk] || this.begun.size > 1) throw new RangeError('pieces of no body');
    parts[chunk] = frame;
    this.begun.set(id, parts);
    if (parts.filter(Boolean).length < chunks) return undefined;
    this.begun.delete(id);
    return { ...frame, chunks: 0, chunk: 0, body: Buffer.concat(parts.map((part) => part.body)) };
  }
}
