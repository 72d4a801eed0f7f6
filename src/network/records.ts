import protobuf from 'protobufjs';

export type MessageType = protobuf.Type;

/** Reads schema text. Names stay as they are written. */
export function parseSchema(text: string): protobuf.Root {
  const { root } = protobuf.parse(text, new protobuf.Root(), { keepCase: true });
  root.resolveAll();
  return root;
}

export function findType(root: protobuf.Root | null, name: string): MessageType | undefined {
  const type = root?.get(name);
  return type instanceof protobuf.Type ? type : undefined;
}

/** Decodes a plain record with all fields. Only nested records that were not sent are missing. Throws if the bytes are broken. */
export function decodeRecord<T extends object>(type: MessageType, bytes: Uint8Array): T {
  const reader = protobuf.Reader.create(bytes);
  reader.discardUnknown = true;
  return toPlain(type, type.decode(reader) as unknown as Fields) as T;
}

/** The record as the receiver decodes it: with all fields. */
export const asSent = <T extends object>(type: MessageType, record: object): T => decodeRecord(type, type.encode(record).finish());

type Fields = Record<string, unknown>;

function toPlain(type: MessageType, message: Fields): Fields {
  const record: Fields = {};
  for (const field of type.fieldsArray) {
    const value = message[field.name];
    const inner = field.resolvedType instanceof protobuf.Type ? field.resolvedType : null;
    if (inner && field.repeated) record[field.name] = (value as Fields[]).map((row) => toPlain(inner, row));
    else if (inner) {
      if (value) record[field.name] = toPlain(inner, value as Fields);
    } else record[field.name] = field.long ? Number(value) : value;
  }
  return record;
}
