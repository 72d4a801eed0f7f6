import { readFileSync } from 'node:fs';
import { Msg_Protocol, Msg_Push_Protocol } from '../content/proto/routes';
import { decodePackage, encodeFrame, type Frame, join, newInfo, Pieces, split } from '../src/network/frames';
import type { PackageType, Status } from '../src/network/protocol';
import { findType, type MessageType, parseSchema } from '../src/network/records';

const messages = parseSchema(readFileSync(new URL('../build/public/bundle/protos/Proto.txt', import.meta.url), 'utf8'));

/** Every route by its number in the handshake's table, from 1. */
const routes = [
  '',
  ...Object.values(Msg_Protocol).map((entry) => entry.Req),
  ...Object.values(Msg_Push_Protocol).map((entry) => entry.Res),
];
export const routeNumbers: Readonly<Record<string, number>> = Object.fromEntries(routes.map((route, i) => [route, i]).slice(1));
export const routeOf = (number: number): string => routes[number] ?? '';

/** The message types of each route; undefined where it carries none. */
const types = new Map<string, { request?: MessageType; answer?: MessageType }>([
  ...Object.values(Msg_Protocol).map(
    ({ Req, CS, SC }) => [Req, { request: findType(messages, CS), answer: findType(messages, SC) }] as const,
  ),
  ...Object.values(Msg_Push_Protocol).map(({ Res, sc }) => [Res, { answer: findType(messages, sc) }] as const),
]);

const none = new Uint8Array();

/** Encodes the body of a message. Throws if the body does not fit the route's message type. */
export function encodeBody(route: string, part: 'request' | 'answer', body: object | undefined): Uint8Array {
  const type = types.get(route)?.[part];
  if (!type) return none;
  const wrong = type.verify(body ?? {});
  if (wrong) throw new Error(`${route}: ${wrong}`);
  return type.encode(body ?? {}).finish();
}

/** Fields that were not sent read as 0, '' or an empty list. */
export const decodeBody = (route: string, part: 'request' | 'answer', bytes: Uint8Array): object | undefined =>
  types.get(route)?.[part]?.decode(bytes);

/** The bytes of a frame, or of several when the body is long. `route` is its number in the handshake's table; 0 = none. */
export function encodeFrames(type: PackageType, route: number, id: number, body: Uint8Array = none, Status?: Status): Uint8Array[] {
  const PackageInfo = { ...newInfo(type, route, id), ContentSize: body.length };
  return split({ header: { PackageInfo, Status }, body }).map(encodeFrame);
}

/** Reads the messages of one connection. */
export class FrameReader {
  private readonly pieces = new Pieces<Frame>();

  /**
   * Returns the frame. The pieces of a long body are joined: undefined until the last one has arrived. Throws if the message is
   * no frame, or if it and all waiting pieces take more than `most` bytes.
   */
  read(message: Buffer, most: number): Frame | undefined {
    const isFrame = message.length <= most && message.readUInt16LE(0) === message.length - 2;
    const frame = isFrame && decodePackage(message.subarray(2));
    if (!frame) throw new RangeError('not a frame');
    return frame.header.PackageInfo.ChunkCount > 1 ? join(this.pieces.add(frame, most) ?? []) : frame;
  }
}
