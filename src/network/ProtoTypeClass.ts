import type { MessageType } from './records';

/** A plain record to be sent, with the message type that encodes it. Missing fields count as 0, '' or empty. */
export class ProtoTypeClass {
  readonly root: MessageType;
  readonly data: object;
  /** The encoded bytes; empty before `encode`. */
  view = new Uint8Array();

  constructor(root: MessageType, data: object) {
    this.root = root;
    this.data = data;
  }

  static encode(message: ProtoTypeClass): ProtoTypeClass {
    message.view = message.root.encode(message.data).finish() as Uint8Array<ArrayBuffer>;
    return message;
  }

  finish(): Uint8Array {
    return this.view;
  }
}
