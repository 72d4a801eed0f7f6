import { ByteArray } from './ByteArray';
import { EncodingType } from './protocol';
import { decodeRecord, type MessageType } from './records';

/** How the class of a message writes it. */
interface MessageClass {
  encode?(message: object): { finish(): Uint8Array };
}

/** Turns messages into bytes and back. */
export class ProtobufEncoder {
  /** The message's own class does the work, so that anybody may bring one. */
  encode(message: object | undefined): ByteArray | undefined {
    if (!message) return undefined;
    const messageClass = message.constructor as MessageClass;
    if (!messageClass.encode) throw new Error('not a protobuf object!');
    return new ByteArray(messageClass.encode(message).finish());
  }

  /** A plain record. Fails on broken bytes. */
  decode(type: MessageType, bytes: ByteArray): object {
    if (!type.decode) throw new Error('not a protobuf type!');
    return decodeRecord(type, bytes.data);
  }
}

const protobufEncoder = new ProtobufEncoder();

export function getEncoder(encodingType: EncodingType): ProtobufEncoder {
  if (encodingType !== EncodingType.Protobuf) throw new Error(`not supported encoding type: ${encodingType}`);
  return protobufEncoder;
}
