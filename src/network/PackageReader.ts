import { log } from '../framework/log';
import { ByteArray } from './ByteArray';
import { Pieces } from './frames';
import { Package } from './Package';

/** Most unread bytes. There are more only if the other side does not send proper frames. */
const MAX_UNREAD = 1 << 20;
/** Most bytes of incomplete bodies. */
const MAX_PIECES = 32 << 20;

/** Makes packages from the messages of a socket. Each connection has its own reader. */
export class PackageReader {
  /** Bytes that have arrived and are not read yet. */
  #buffer = new ByteArray();
  readonly #pieces = new Pieces<Package>();

  /**
   * Reads one frame at most, because the server sends one in each message. A frame may be spread over several messages.
   * Returns the package that is complete with this message.
   */
  recv(message: ArrayBufferLike): Package | undefined {
    const bytes = this.#append(new ByteArray(message));
    const length = bytes.readUint16();
    if (length === undefined || !bytes.hasReadSize(length)) {
      bytes.roffset = 0;
      return undefined;
    }
    const end = bytes.roffset + length;
    const frame = new ByteArray(bytes.data.subarray(bytes.roffset, end));
    this.#buffer = new ByteArray(bytes.data.subarray(end));
    try {
      const pack = Package.tryDecodeRaw(frame);
      return pack && pack.info.ChunkCount > 1 ? Package.join(this.#pieces.add(pack, MAX_PIECES) ?? []) : pack;
    } catch (error) {
      log('dropped a broken frame:', String(error));
      return undefined;
    }
  }

  #append(message: ByteArray): ByteArray {
    if (this.#buffer.length > MAX_UNREAD) {
      log('dropped %d bytes that hold no frames', this.#buffer.length);
      this.#buffer = new ByteArray();
    }
    if (this.#buffer.length) {
      this.#buffer.woffset = this.#buffer.length;
      this.#buffer = this.#buffer.writeBytes(message);
    } else this.#buffer = message;
    return this.#buffer;
  }
}
