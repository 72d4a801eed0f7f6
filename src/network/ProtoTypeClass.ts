import type { MessageType } from './records';

/** A plain record on its way out, with the message type that writes it. Fields that it lacks count as 0, '' or empty. */
export class ProtoTypeClass {
  readonly root: MessageType;
  readonly data: object;
  /** The bytes, once they are written. */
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
