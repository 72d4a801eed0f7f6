import { ByteArray } from './ByteArray';
import { EncodingType } from './protocol';
import { decodeRecord, type MessageType } from './records';

/** The class of a message, which may have a method for encoding. */
interface MessageClass {
  encode?(message: object): { finish(): Uint8Array };
}

/** Turns messages into bytes and back. */
export class ProtobufEncoder {
  /** Uses `encode` of the message's own class, so that any class can provide it. */
  encode(message: object | undefined): ByteArray | undefined {
    if (!message) return undefined;
    const messageClass = message.constructor as MessageClass;
    if (!messageClass.encode) throw new Error('not a protobuf object!');
    return new ByteArray(messageClass.encode(message).finish());
  }

  /** Decodes a plain record. Throws if the bytes are broken. */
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
