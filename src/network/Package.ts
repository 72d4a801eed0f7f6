import { ByteArray } from './ByteArray';
import { IdGen } from './IdGen';
import { EncodingType, type Header, HeaderType, type PackageInfo, type PackageType, type Status } from './protocol';
import { decodeRecord, encodeRecord, type MessageType } from './records';

/** Leaves room for the header: the length of a frame has 16 bits. */
export const MAX_CHUNK_SIZE = 65535 - 2048;

const ids = new IdGen(255);

/** What travels in one frame: a header, and the bytes of a message. */
export class Package {
  readonly header: { readonly PackageInfo: PackageInfo; readonly Status?: Status };
  readonly rawData: ByteArray | undefined;

  constructor(info: PackageInfo, rawData?: ByteArray, status?: Status) {
    this.header = status ? { PackageInfo: info, Status: status } : { PackageInfo: info };
    this.rawData = rawData;
  }

  /** A package of our own, with the next number. */
  static createFromData(route: number, data: Uint8Array | undefined, type: PackageType): Package {
    return new Package(
      {
        Route: route,
        EncodingType: EncodingType.Protobuf,
        Type: type,
        Id: ids.next(),
        ContentSize: data?.length ?? 0,
        ChunkCount: 0,
        ChunkIndex: 0,
      },
      data && new ByteArray(data),
    );
  }

  /** Reads one package; nothing when the bytes do not hold a whole one. */
  static tryDecodeRaw(bytes: ByteArray): Package | undefined {
    const start = bytes.roffset;
    const header = bytes.readBytes(bytes.readUint16() ?? 0);
    if (header) {
      const { PackageInfo: info, Status: status } = decodeRecord<Header>(HeaderType, header.data);
      if (info && bytes.hasReadSize(info.ContentSize)) return new Package(info, bytes.readBytes(info.ContentSize), status);
    }
    bytes.roffset = start;
    return undefined;
  }

  /** The whole of a body that came in pieces, in whatever order; nothing when a piece is missing or came twice. */
  static join(chunks: readonly Package[]): Package | undefined {
    const [first] = chunks;
    const sorted = chunks.toSorted((a, b) => a.info.ChunkIndex - b.info.ChunkIndex);
    if (!first || sorted.some((chunk, i) => chunk.info.ChunkIndex !== i)) return undefined;
    const size = sorted.reduce((sum, chunk) => sum + chunk.size, 0);
    const whole = new ByteArray(size);
    for (const chunk of sorted) whole.writeBytes(chunk.rawData);
    return new Package({ ...first.info, ContentSize: size, ChunkCount: 1, ChunkIndex: 0 }, whole, first.header.Status);
  }

  get info(): PackageInfo {
    return this.header.PackageInfo;
  }

  get size(): number {
    return this.rawData?.length ?? 0;
  }

  /** The packages to send for this one: itself, or its body in pieces. */
  split(): Package[] {
    if (this.size <= MAX_CHUNK_SIZE) return [this];
    const { data } = this.rawData as ByteArray;
    const count = Math.ceil(data.length / MAX_CHUNK_SIZE);
    return Array.from({ length: count }, (_, i) => {
      const piece = data.subarray(i * MAX_CHUNK_SIZE, (i + 1) * MAX_CHUNK_SIZE);
      const info = { ...this.info, ContentSize: piece.length, ChunkCount: count, ChunkIndex: i };
      return new Package(info, new ByteArray(piece), this.header.Status);
    });
  }

  encode(): ByteArray {
    const header = new ByteArray(encodeRecord(HeaderType, this.header));
    return new ByteArray(2 + header.length + this.size).writeUint16(header.length).writeBytes(header).writeBytes(this.rawData);
  }

  /** The message in the body. Fails when it is broken. */
  decode<T extends object>(type: MessageType): T {
    const { EncodingType: encoding } = this.info;
    if (encoding !== EncodingType.Protobuf) throw new Error(`not supported encoding type: ${encoding}`);
    return decodeRecord(type, this.rawData?.data ?? new Uint8Array());
  }
}
