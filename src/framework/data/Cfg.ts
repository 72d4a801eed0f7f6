import protobuf from 'protobufjs';
import type { Cfg as Enums } from '../../auto/other/Config';
import type { Tables } from '../../auto/tables';
import { distrust } from '../../engine';
import { assetMgr } from '../assets/AssetsMgr';
import { Arr } from './Arr';

type Writable<T> = { -readonly [K in keyof T]: T[K] };
export type TableName = Enums.E_CfgKey | keyof Tables;
/** Row type of a table, named by text or by `E_CfgKey`. */
export type Row<T extends TableName> = `${T}` extends keyof Tables
  ? `${T}` extends 'Effect'
    ? Writable<Tables['Effect']>
    : Tables[`${T}`]
  : never;

type AnyRow = { Id: number };
type TableMap = Readonly<Record<string, AnyRow>>;
const PLAIN = { defaults: true, longs: Number };

/** For each table a function that decodes its rows. */
function tablesOf(bytes: Uint8Array, type: protobuf.Type): [name: string, decode: () => AnyRow[]][] {
  const parts: Record<number, Uint8Array[]> = {};
  const reader = protobuf.Reader.create(bytes);
  while (reader.pos < reader.len) {
    const id = reader.uint32() >>> 3;
    parts[id] ??= [];
    parts[id].push(reader.bytes());
  }
  return type.fieldsArray.map((field) => {
    const decode = (): AnyRow[] => {
      const row = field.resolve().resolvedType as protobuf.Type;
      return (parts[field.id] ?? []).map((part) => row.toObject(row.decode(part), PLAIN) as AnyRow);
    };
    return [field.name, decode];
  });
}

/** Read-only tables of rows by their `Id`. */
class TableStore {
  /** Tables whose rows may be changed. */
  readonly #writable: readonly string[];
  #root: protobuf.Root | null = null;
  #cfg: Readonly<Record<string, TableMap>> = {};

  constructor(...writable: string[]) {
    this.#writable = writable;
  }

  /** Every table by its name. */
  get cfg(): Readonly<Record<string, TableMap>> {
    return this.#cfg;
  }

  setRoot(root: protobuf.Root): void {
    this.#root = root;
  }

  /** Loads the schema, and keeps it. */
  loadProto(url: string, done: (error: Error | null) => void): void {
    assetMgr.loadRemote<string>(url, (error, text) => {
      let problem = error;
      try {
        if (!error) this.setRoot(protobuf.parse(text, new protobuf.Root(), { keepCase: true }).root);
      } catch (reason) {
        distrust(url);
        problem = reason as Error;
      }
      done(problem);
    });
  }

  /**
   * Replaces all tables by those of a file. A file that cannot be read leaves the present ones. A table is decoded when it is
   * first read: all of them would take a slow phone seconds.
   */
  loadCfg(bytes: Uint8Array, messageName: string): void {
    const type = this.#type(messageName, '解码');
    const tables: Record<string, TableMap> = {};
    for (const [name, decode] of type ? tablesOf(bytes, type) : []) {
      const get = (): TableMap => {
        const value = this.#build(name, decode());
        Object.defineProperty(tables, name, { value });
        return value;
      };
      Object.defineProperty(tables, name, { get, enumerable: true, configurable: true });
    }
    this.#cfg = Object.preventExtensions(tables);
  }

  /** Like `loadCfg`, for a file packed with zlib. */
  async loadZipCfg(bytes: Uint8Array<ArrayBuffer>, messageName: string): Promise<void> {
    const unpacked = new Blob([bytes]).stream().pipeThrough(new DecompressionStream('deflate'));
    this.loadCfg(new Uint8Array(await new Response(unpacked).arrayBuffer()), messageName);
  }

  /** Like `loadCfg`, from rows that are decoded already. */
  loadJson(file: Readonly<Record<string, readonly AnyRow[]>>): void {
    this.#cfg = Object.freeze(Object.fromEntries(Object.entries(file).map(([name, rows]) => [name, this.#build(name, rows)])));
  }

  encode(record: object, messageName: string): Uint8Array | undefined {
    const type = this.#type(messageName, '编码');
    return type?.encode(type.fromObject(record)).finish();
  }

  /** Unset fields read as 0, '' or an empty list. */
  decode(bytes: Uint8Array, messageName: string): object | undefined {
    const type = this.#type(messageName, '解码');
    return type?.toObject(type.decode(bytes), PLAIN);
  }

  /** A missing row is logged, unless `hideErr` is true. */
  get<T extends TableName>(table: T, id: number | string, hideErr = false): Row<T> | undefined {
    const row = this.#cfg[table]?.[id];
    if (!row && !hideErr) console.error(`>>>>>配置不存在, 读取: ${table}, id: ${id}`);
    return row as Row<T> | undefined;
  }

  /** Rows by id, in ascending order; negative ids come last. */
  all<T extends TableName>(table: T): Readonly<Record<string, Row<T>>> | undefined {
    return this.#cfg[table] as Readonly<Record<string, Row<T>>> | undefined;
  }

  /** A new list of the rows, without the one of id −1. */
  allArr<T extends TableName>(table: T): Row<T>[] {
    return Object.values(this.#cfg[table] ?? {}).filter((row) => row.Id !== -1) as Row<T>[];
  }

  each<T extends TableName>(table: T, visit: (id: number, row: Row<T>) => void): void {
    for (const row of Object.values(this.#cfg[table] ?? {})) visit(row.Id, row as Row<T>);
  }

  /** Drops the schema; the tables stay. */
  reset(): void {
    this.#root = null;
  }

  #build(name: string, rows: readonly AnyRow[]): TableMap {
    return this.#writable.includes(name) ? Arr.arr2obj(rows, 'Id') : Arr.arr2constObj(rows);
  }

  #type(messageName: string, action: string): protobuf.Type | undefined {
    if (!this.#root) console.error(`Cfg ${action} >>>> root 为空, 请确认是否已调用 f.cfg.load("xxx")`);
    return this.#root?.lookupType(messageName);
  }
}

/** The game's tables. Rows of the table Effect may be changed. */
export const Cfg = new TableStore('Effect');
/** Tables of another schema. */
export const Proto = new TableStore();
