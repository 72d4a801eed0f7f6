import { log } from '../framework/log';
import { ByteArray } from './ByteArray';
import { Package } from './Package';

/** Most unread bytes. There are more only if the other side does not send proper frames. */
const MAX_UNREAD = 1 << 20;
/** Most bytes of incomplete bodies, so that they cannot fill the memory. */
const MAX_PIECES = 32 << 20;
/** Bytes that a piece takes besides its body. */
const PIECE = 256;

/** Makes packages from the messages of a socket. Each connection has its own reader. */
export class PackageReader {
  /** Bytes that have arrived and are not read yet. */
  #buffer = new ByteArray();
  readonly #chunkMap = new Map<string, Package[]>();
  #piecesSize = 0;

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
      return pack && pack.info.ChunkCount > 1 ? this.#resolveChunk(pack) : pack;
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

  #resolveChunk(chunk: Package): Package | undefined {
    const key = getChunkKey(chunk);
    const chunks = this.#chunkMap.get(key) ?? [];
    chunks.push(chunk);
    this.#chunkMap.set(key, chunks);
    this.#piecesSize += PIECE + chunk.size;
    if (chunks.length >= chunk.info.ChunkCount) {
      this.#chunkMap.delete(key);
      for (const part of chunks) this.#piecesSize -= PIECE + part.size;
      return Package.join(chunks);
    }
    if (this.#piecesSize > MAX_PIECES) {
      log('dropped the pieces of %d bodies that never became whole', this.#chunkMap.size);
      this.#chunkMap.clear();
      this.#piecesSize = 0;
    }
    return undefined;
  }
}

const getChunkKey = ({ info }: Package): string => `${info.Route}_${info.Id}_${info.ChunkCount}`;
