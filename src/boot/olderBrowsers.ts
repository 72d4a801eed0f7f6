// The page asks the player to update (`index.html`). Started nevertheless, the game would hide that notice and then stand still.
if (!('findLast' in Array.prototype)) throw new Error('This browser is too old for the game');

/** Functions that browsers of 2022 lack, for instance the last Chrome for Windows 7. `main.ts` imports this file first. */
const added = {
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
