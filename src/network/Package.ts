import { ByteArray } from './ByteArray';
import { IdGen } from './IdGen';
import { getEncoder } from './ProtobufEncoder';
import { ProtoTypeClass } from './ProtoTypeClass';
import { EncodingType, type Header, HeaderType, type PackageInfo, type PackageType, type Status } from './protocol';
import { decodeRecord, type MessageType } from './records';

/** Most bytes of a body in one frame. The length of a frame has 16 bits, and the header needs room, too. */
export const MAX_CHUNK_SIZE = 65535 - 2048;

const ids = new IdGen(255);

/** A header that has its `PackageInfo`. */
interface FullHeader {
  readonly PackageInfo: PackageInfo;
  /** Only in answers and kicks. */
  readonly Status?: Status;
}

/** The content of a frame: a header, and a message as an object, as bytes or as both. */
export class Package {
  readonly header: FullHeader;
  readonly data: object | undefined;
  rawData: ByteArray | undefined;

  private constructor(header: FullHeader, data?: object, rawData?: ByteArray) {
    this.header = header;
    this.data = data;
    this.rawData = rawData;
  }

  /** A new package to be sent, with the next number. */
  static createFromData(route: number, data: object | undefined, type: PackageType, encoding = EncodingType.Protobuf): Package {
    const PackageInfo = { Route: route, EncodingType: encoding, Type: type, Id: ids.next(), ContentSize: 0, ChunkCount: 0, ChunkIndex: 0 };
    return Package.create({ PackageInfo }, data);
  }

  static create(header: FullHeader, data?: object): Package {
    return new Package(header, data);
  }

  static createRaw(header: FullHeader, rawData?: ByteArray): Package {
    return new Package(header, undefined, rawData);
  }

  /** Reads one package; undefined if the bytes do not contain a whole one. */
  static tryDecodeRaw(bytes: ByteArray): Package | undefined {
    const start = bytes.roffset;
    const header = bytes.readBytes(bytes.readUint16() ?? 0);
    if (header) {
      const { PackageInfo, Status } = decodeRecord<Header>(HeaderType, header.data);
      if (PackageInfo && bytes.hasReadSize(PackageInfo.ContentSize))
        return Package.createRaw({ PackageInfo, Status }, bytes.readBytes(PackageInfo.ContentSize));
    }
    bytes.roffset = start;
    return undefined;
  }

  /** Reads one package and its message. */
  static decode(type: MessageType, bytes: ByteArray): Package | undefined {
    return Package.tryDecodeRaw(bytes)?.decodeFromRaw(type);
  }

  /** Joins the pieces of a body, in whatever order they came. Undefined if a piece is missing or came twice. */
  static join(chunks: readonly Package[]): Package | undefined {
    const [first] = chunks;
    const sorted = chunks.toSorted((a, b) => a.info.ChunkIndex - b.info.ChunkIndex);
    if (!first || sorted.some((chunk, i) => chunk.info.ChunkIndex !== i)) return undefined;
    const size = sorted.reduce((sum, chunk) => sum + chunk.size, 0);
    const whole = new ByteArray(size);
    for (const chunk of sorted) whole.writeBytes(chunk.rawData);
    return Package.createRaw(first.#headerWith({ ContentSize: size, ChunkCount: 1, ChunkIndex: 0 }), whole);
  }

  get info(): PackageInfo {
    return this.header.PackageInfo;
  }

  /** Length of the body in bytes; 0 before it is encoded. */
  get size(): number {
    return this.rawData?.length ?? 0;
  }

  /** Encodes the message, unless that is done already, and sets the length in the header. */
  updateContentSize(): void {
    this.rawData ??= getEncoder(this.info.EncodingType).encode(this.data);
    this.info.ContentSize = this.size;
  }

  /** The packages to send: this one, or several with pieces of its body. */
  split(): Package[] {
    this.updateContentSize();
    if (!this.rawData || this.size <= MAX_CHUNK_SIZE) return [this];
    const { data } = this.rawData;
    const ChunkCount = Math.ceil(data.length / MAX_CHUNK_SIZE);
    return Array.from({ length: ChunkCount }, (_, ChunkIndex) => {
      const piece = data.subarray(ChunkIndex * MAX_CHUNK_SIZE, (ChunkIndex + 1) * MAX_CHUNK_SIZE);
      return Package.createRaw(this.#headerWith({ ContentSize: piece.length, ChunkCount, ChunkIndex }), new ByteArray(piece));
    });
  }

  encode(): ByteArray {
    this.updateContentSize();
    const header = getEncoder(this.info.EncodingType).encode(new ProtoTypeClass(HeaderType, this.header)) as ByteArray;
    return new ByteArray(2 + header.length + this.size).writeUint16(header.length).writeBytes(header).writeBytes(this.rawData);
  }

  /** The same package with its decoded message; without a type there is none. Throws if the body is broken. */
  decodeFromRaw(type?: MessageType): Package {
    const data = type && getEncoder(this.info.EncodingType).decode(type, this.rawData ?? new ByteArray());
    return new Package(this.header, data, this.rawData);
  }

  #headerWith(changes: Partial<PackageInfo>): FullHeader {
    return { ...this.header, PackageInfo: { ...this.info, ...changes } };
  }
}
