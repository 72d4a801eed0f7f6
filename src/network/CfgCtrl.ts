import { BaseCtrl, bindCtrl } from '../framework';

interface Row {
  readonly Id: number;
}

type Table = Map<number, Row>;

declare module '../framework' {
  interface Facade {
    cfgCtrl: CfgCtrl;
  }
}

const LANGUAGE = 'zh_cn';

/** Tables by language, for rows that do not come with the client's own table file. */
@bindCtrl()
export class CfgCtrl extends BaseCtrl {
  static override CLS_NAME = 'cfgCtrl';

  readonly #cache = new Map<string, Map<string, Table>>();

  /** Replaces the whole table. Of rows with the same id the last one counts. */
  addConfig(language: string, name: string, rows: readonly Row[]): void {
    const tables = this.#cache.get(language) ?? new Map<string, Table>();
    tables.set(name, new Map(rows.map((row) => [row.Id, row])));
    this.#cache.set(language, tables);
  }

  getTable(name: string): Table | undefined {
    return this.#cache.get(LANGUAGE)?.get(name);
  }

  /** The row of a table. A missing row is logged as an error, unless `isTry` is true. */
  getCfg(name: string, id: number, isTry = false): Row | undefined {
    const table = this.getTable(name);
    const row = table?.get(id);
    if (!table) console.error(`找不到表${name}`);
    else if (!row && !isTry) console.error(`找不到配置${name}`, id);
    return row;
  }

  reset(): void {
    this.#cache.clear();
  }
}
