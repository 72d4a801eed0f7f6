import { EncodingType, type Header, HeaderType, type PackageInfo, type PackageType, type Status } from './protocol';
import { decodeRecord } from './records';

/**
 * The bytes between client and server. Each WebSocket message holds one frame: the length of what follows, the length of
 * the header, the header and the body. Lengths are little-endian numbers of 16 bits. Long bodies travel in pieces.
 */
export interface Frame {
  readonly header: FullHeader;
  readonly body: Uint8Array;
}

/** A header that has its `PackageInfo`. */
export interface FullHeader {
  readonly PackageInfo: PackageInfo;
  /** Only in answers and kicks. */
  readonly Status?: Status;
}

/** Most bytes of a body in one frame. The length of a frame has 16 bits, and the header needs room, too. */
export const MAX_CHUNK_SIZE = 65535 - 2048;

/** The `PackageInfo` of a new message. `ContentSize` is set when its body is encoded. */
export const newInfo = (Type: PackageType, Route: number, Id: number, encoding = EncodingType.Protobuf): PackageInfo => ({
  Route,
  EncodingType: encoding,
  Type,
  Id,
  ContentSize: 0,
  ChunkCount: 0,
  ChunkIndex: 0,
});

/** The header's `ContentSize` must be the length of the body. */
export function encodeFrame({ header, body }: Frame): Uint8Array<ArrayBuffer> {
  const head = HeaderType.encode(header).finish();
  const bytes = new Uint8Array(4 + head.length + body.length);
  const lengths = new DataView(bytes.buffer);
  lengths.setUint16(0, bytes.length - 2, true);
  lengths.setUint16(2, head.length, true);
  bytes.set(head, 4);
  bytes.set(body, 4 + head.length);
  return bytes;
}

/** Reads a frame from the length of its header on. Undefined if a part is missing; throws if the header is broken. */
export function decodePackage(bytes: Uint8Array): Frame | undefined {
  if (bytes.length < 2) return undefined;
  const start = 2 + new DataView(bytes.buffer, bytes.byteOffset).getUint16(0, true);
  if (start > bytes.length) return undefined;
  const { PackageInfo, Status } = decodeRecord<Header>(HeaderType, bytes.subarray(2, start));
  if (!PackageInfo || start + PackageInfo.ContentSize > bytes.length) return undefined;
  return { header: { PackageInfo, Status }, body: bytes.subarray(start, start + PackageInfo.ContentSize) };
}

/** Cuts a long body into pieces, each with its own header. Short ones stay as they are. */
export function split(frame: Frame): Frame[] {
  const { header, body } = frame;
  if (body.length <= MAX_CHUNK_SIZE) return [frame];
  const ChunkCount = Math.ceil(body.length / MAX_CHUNK_SIZE);
  return Array.from({ length: ChunkCount }, (_, ChunkIndex) => {
    const piece = body.subarray(ChunkIndex * MAX_CHUNK_SIZE, (ChunkIndex + 1) * MAX_CHUNK_SIZE);
    return { header: withInfo(header, { ContentSize: piece.length, ChunkCount, ChunkIndex }), body: piece };
  });
}

/** Joins the pieces of a body, in whatever order they came. Undefined if a piece is missing or came twice. */
export function join(pieces: readonly Frame[]): Frame | undefined {
  const [first] = pieces;
  const sorted = pieces.toSorted((a, b) => a.header.PackageInfo.ChunkIndex - b.header.PackageInfo.ChunkIndex);
  if (!first || sorted.some(({ header }, i) => header.PackageInfo.ChunkIndex !== i)) return undefined;
  const body = new Uint8Array(sorted.reduce((sum, piece) => sum + piece.body.length, 0));
  let at = 0;
  for (const piece of sorted) {
    body.set(piece.body, at);
    at += piece.body.length;
  }
  return { header: withInfo(first.header, { ContentSize: body.length, ChunkCount: 1, ChunkIndex: 0 }), body };
}

const withInfo = (header: FullHeader, changes: Partial<PackageInfo>): FullHeader => ({
  ...header,
  PackageInfo: { ...header.PackageInfo, ...changes },
});

/** Bytes that a piece takes besides its body. */
const PIECE = 256;

/** Collects the pieces of long bodies. */
export class Pieces<F extends Frame> {
  readonly #begun = new Map<string, F[]>();
  #size = 0;

  /**
   * Returns all pieces of the body, in the order in which they came, when this is the last one. Throws if all that are kept
   * take more than `most` bytes, so that they cannot fill the memory.
   */
  add(piece: F, most: number): F[] | undefined {
    const { Route, Id, ChunkCount } = piece.header.PackageInfo;
    const key = `${Route}_${Id}_${ChunkCount}`;
    const pieces = this.#begun.get(key) ?? [];
    pieces.push(piece);
    this.#begun.set(key, pieces);
    this.#size += PIECE + piece.body.length;
    if (this.#size > most) {
      this.#begun.clear();
      this.#size = 0;
      throw new RangeError('too many pieces of bodies that are not complete');
    }
    if (pieces.length < ChunkCount) return undefined;
    this.#begun.delete(key);
    for (const { body } of pieces) this.#size -= PIECE + body.length;
    return pieces;
  }
}
