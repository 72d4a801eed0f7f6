type Source = number | Uint8Array | ArrayBufferLike | ByteArray | readonly number[];

/**
 * Bytes with a position for writing and one for reading. Numbers are little-endian. Only `writeBytes` and `writeString`
 * make the array longer; they return the one to go on with.
 */
export class ByteArray {
  readonly data: Uint8Array;
  woffset = 0;
  roffset = 0;

  /** A number is the size, filled with zeros. A list of numbers is copied, every other source is shared. */
  constructor(source: Source = 0) {
    if (source instanceof ByteArray) this.data = source.data;
    else if (source instanceof Uint8Array) this.data = source;
    else if (typeof source === 'number') this.data = new Uint8Array(source);
    else if (Array.isArray(source)) this.data = Uint8Array.from(source);
    else this.data = new Uint8Array(source as ArrayBufferLike);
  }

  get length(): number {
    return this.data.length;
  }

  /** The buffer that contains the bytes. It may be longer than they are, if they were passed to the constructor. */
  get buffer(): ArrayBuffer {
    return this.data.buffer as ArrayBuffer;
  }

  writeUint8(value: number): this {
    this.data[this.woffset++] = value;
    return this;
  }

  writeUint16(value: number): this {
    return this.writeUint8(value).writeUint8(value >> 8);
  }

  writeUint32(value: number): this {
    return this.writeUint16(value).writeUint16(value >>> 16);
  }

  /** Appends everything that the source holds. */
  writeBytes(source?: ByteArray): ByteArray {
    if (!source?.length) return this;
    const target = copyArray(this, this.woffset, source, 0, source.length);
    target.woffset = this.woffset + source.length;
    return target;
  }

  /** Appends the text without length or end mark. */
  writeString(text?: string): ByteArray {
    return text ? this.writeBytes(strencode(text)) : this;
  }

  hasReadSize(size: number): boolean {
    return size <= this.length - this.roffset;
  }

  readUint8(): number | undefined {
    return this.hasReadSize(1) ? this.data[this.roffset++] : undefined;
  }

  readUint16(): number | undefined {
    const low = this.readUint8();
    const high = this.readUint8();
    return low === undefined || high === undefined ? undefined : high * 0x100 + low;
  }

  readUint32(): number | undefined {
    const low = this.readUint16();
    const high = this.readUint16();
    return low === undefined || high === undefined ? undefined : high * 0x10000 + low;
  }

  /** A copy of the next bytes; undefined if there are fewer. */
  readBytes(size: number): ByteArray | undefined {
    if (size <= 0 || !this.hasReadSize(size)) return undefined;
    this.roffset += size;
    return new ByteArray(this.slice(this.roffset - size, this.roffset));
  }

  readString(size: number): string {
    const bytes = this.readBytes(size);
    return bytes ? strdecode(bytes) : '';
  }

  slice(start: number, end: number): Uint8Array {
    return this.data.slice(start, end);
  }
}

/** UTF-8 in which the halves of a surrogate pair are written one by one, three bytes each. */
export function strencode(text: string): ByteArray {
  const scratch = new ByteArray(text.length * 3);
  for (let i = 0; i < text.length; i++) {
    const c = text.charCodeAt(i);
    if (c < 0x80) scratch.writeUint8(c);
    else if (c < 0x800) scratch.writeUint8(0xc0 | (c >> 6)).writeUint8(0x80 | (c & 0x3f));
    else
      scratch
        .writeUint8(0xe0 | (c >> 12))
        .writeUint8(0x80 | ((c >> 6) & 0x3f))
        .writeUint8(0x80 | (c & 0x3f));
  }
  return new ByteArray(scratch.slice(0, scratch.woffset));
}

/** Reads what `strencode` writes. Nothing is checked; bytes missing at the end count as 0. */
export function strdecode(source: Uint8Array | ArrayBufferLike | ByteArray): string {
  const { data } = new ByteArray(source);
  const next = (i: number): number => (data[i] ?? 0) & 0x3f;
  let text = '';
  for (let i = 0; i < data.length; ) {
    const lead = data[i++] as number;
    if (lead < 0x80) text += String.fromCharCode(lead);
    else if (lead < 0xe0) text += String.fromCharCode(((lead & 0x3f) << 6) + next(i++));
    else text += String.fromCharCode(((lead & 0x0f) << 12) + (next(i++) << 6) + next(i++));
  }
  return text;
}

/** Copies bytes into `target`, or if that is too short, into a longer copy of it. Returns the array with the bytes. */
export function copyArray(target: ByteArray, at: number, source: ByteArray, from: number, size: number): ByteArray {
  let result = target;
  if (target.length < at + size) {
    result = new ByteArray(at + size);
    result.data.set(target.data);
    result.woffset = target.woffset;
    result.roffset = target.roffset;
  }
  result.data.set(source.data.subarray(from, from + size), at);
  return result;
}
