import { log } from '../framework/log';
import { ByteArray } from './ByteArray';
import { Package } from './Package';

/** More than this lies unread only when the other side does not keep to the frames. */
const MAX_UNREAD = 1 << 20;
/** Pieces of bodies that never become whole must not fill the memory. */
const MAX_PIECES = 32 << 20;
/** What a piece takes besides its body. */
const PIECE = 256;

/** Makes packages out of what the socket delivers. One for each connection. */
export class PackageReader {
  #unread = new ByteArray();
  readonly #pieces = new Map<string, Package[]>();
  #piecesSize = 0;

  /**
   * Takes one frame at most: the server sends one in each message. A frame may be spread over several messages.
   * Returns the package that has become complete with it.
   */
  read(message: ArrayBufferLike): Package | undefined {
    const bytes = this.#append(new ByteArray(message));
    const length = bytes.readUint16();
    if (length === undefined || !bytes.hasReadSize(length)) {
      bytes.roffset = 0;
      return undefined;
    }
    const frame = bytes.readBytes(length);
    this.#unread = new ByteArray(bytes.data.subarray(bytes.roffset));
    if (!frame) return undefined;
    try {
      const pack = Package.tryDecodeRaw(frame);
      return pack && pack.info.ChunkCount > 1 ? this.#collect(pack) : pack;
    } catch (error) {
      log('dropped a broken frame:', String(error));
      return undefined;
    }
  }

  #append(message: ByteArray): ByteArray {
    if (this.#unread.length > MAX_UNREAD) {
      log('dropped %d bytes that hold no frames', this.#unread.length);
      this.#unread = new ByteArray();
    }
    if (this.#unread.length) {
      this.#unread.woffset = this.#unread.length;
      this.#unread = this.#unread.writeBytes(message);
    } else this.#unread = message;
    return this.#unread;
  }

  #collect(piece: Package): Package | undefined {
    const { Route, Id, ChunkCount } = piece.info;
    const key = `${Route}_${Id}_${ChunkCount}`;
    const pieces = this.#pieces.get(key) ?? [];
    pieces.push(piece);
    this.#pieces.set(key, pieces);
    this.#piecesSize += PIECE + piece.size;
    if (pieces.length >= ChunkCount) {
      this.#pieces.delete(key);
      for (const part of pieces) this.#piecesSize -= PIECE + part.size;
      return Package.join(pieces);
    }
    if (this.#piecesSize > MAX_PIECES) {
      log('dropped the pieces of %d bodies that never became whole', this.#pieces.size);
      this.#pieces.clear();
      this.#piecesSize = 0;
    }
    return undefined;
  }
}
