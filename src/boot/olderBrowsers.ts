/** Functions that browsers of 2022 lack, for instance the last Chrome for Windows 7. `main.ts` imports this file first. */
const added = {
  at(this: unknown[], index: number): unknown {
    return this[index < 0 ? this.length + index : index];
  },
  findLast(this: unknown[], test: (item: unknown, index: number, list: unknown[]) => unknown): unknown {
    return this[this.findLastIndex(test)];
  },
  findLastIndex(this: unknown[], test: (item: unknown, index: number, list: unknown[]) => unknown): number {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index], index, this)) index--;
    return index;
  },
  toReversed(this: unknown[]): unknown[] {
    return [...this].reverse();
  },
  toSorted(this: unknown[], compare?: (a: unknown, b: unknown) => number): unknown[] {
    return [...this].sort(compare);
  },
  toSpliced(this: unknown[], ...change: [start: number, count: number, ...items: unknown[]]): unknown[] {
    const list = [...this];
    list.splice(...change);
    return list;
  },
};

for (const [name, value] of Object.entries(added)) {
  if (!(name in Array.prototype)) Object.defineProperty(Array.prototype, name, { value, writable: true, configurable: true });
}

Object.hasOwn ??= (object, key) => Object.getOwnPropertyDescriptor(object, key) !== undefined;

// The game copies only rows of tables, which are plain data.
globalThis.structuredClone ??= (value) => JSON.parse(JSON.stringify(value));
