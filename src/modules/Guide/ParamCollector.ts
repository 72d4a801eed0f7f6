/** Reads a path of children step by step. */
export class ParamCollector {
  _index = 0;

  constructor(readonly params: readonly string[]) {}

  /** The next step; null at the end of the path. */
  get(): string | null {
    return this.params[this._index++] ?? null;
  }
}
