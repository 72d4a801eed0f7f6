import { ByteArray } from './ByteArray';
import { decodePackage, encodeFrame, type Frame, type FullHeader, join, newInfo, split } from './frames';
import { IdGen } from './IdGen';
import { getEncoder } from './ProtobufEncoder';
import { EncodingType, type PackageInfo, type PackageType } from './protocol';
import type { MessageType } from './records';

const ids = new IdGen(255);
const none = new Uint8Array();

/** The content of a frame: a header, and a message as an object, as bytes or as both. */
export class Package implements Frame {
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
    return Package.create({ PackageInfo: newInfo(type, route, ids.next(), encoding) }, data);
  }

  static create(header: FullHeader, data?: object): Package {
    return new Package(header, data);
  }

  static createRaw(header: FullHeader, rawData?: ByteArray): Package {
    return new Package(header, undefined, rawData);
  }

  /** Reads one package; undefined if the bytes do not contain a whole one. */
  static tryDecodeRaw(bytes: ByteArray): Package | undefined {
    const frame = decodePackage(bytes.data.subarray(bytes.roffset));
    if (!frame) return undefined;
    const headerSize = bytes.readUint16() ?? 0;
    bytes.roffset += headerSize;
    return Package.createRaw(frame.header, bytes.readBytes(frame.body.length));
  }

  /** Reads one package and its message. */
  static decode(type: MessageType, bytes: ByteArray): Package | undefined {
    return Package.tryDecodeRaw(bytes)?.decodeFromRaw(type);
  }

  /** Joins the pieces of a body, in whatever order they came. Undefined if a piece is missing or came twice. */
  static join(chunks: readonly Package[]): Package | undefined {
    const whole = join(chunks);
    return whole && Package.createRaw(whole.header, new ByteArray(whole.body));
  }

  get info(): PackageInfo {
    return this.header.PackageInfo;
  }

  /** The body as bytes; none before it is encoded. */
  get body(): Uint8Array {
    return this.rawData?.data ?? none;
  }

  get size(): number {
    return this.body.length;
  }

  /** Encodes the message, unless that is done already, and sets the length in the header. */
  updateContentSize(): void {
    this.rawData ??= getEncoder(this.info.EncodingType).encode(this.data);
    this.info.ContentSize = this.size;
  }

  /** The packages to send: this one, or several with pieces of its body. */
  split(): Package[] {
    this.updateContentSize();
    const pieces = split(this);
    return pieces.length > 1 ? pieces.map(({ header, body }) => Package.createRaw(header, new ByteArray(body))) : [this];
  }

  /** The bytes of a frame without its length. */
  encode(): ByteArray {
    this.updateContentSize();
    return new ByteArray(encodeFrame(this).slice(2));
  }

  /** The same package with its decoded message; without a type there is none. Throws if the body is broken. */
  decodeFromRaw(type?: MessageType): Package {
    const data = type && getEncoder(this.info.EncodingType).decode(type, this.rawData ?? new ByteArray());
    return new Package(this.header, data, this.rawData);
  }
}
