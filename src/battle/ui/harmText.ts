const LARGE = 10_000;
const units = [
  [100_000_000, '亿'],
  [LARGE, '万'],
] as const;

/** A number that is read in passing: 42,345 is "4.2万". Nothing is rounded up. */
export function harmText(amount: number): string {
  const size = Math.floor(Math.abs(amount));
  for (const [unit, name] of units) {
    if (size < unit) continue;
    const share = size / unit;
    return `${share < 100 ? Math.floor(share * 10) / 10 : Math.floor(share)}${name}`;
  }
  return String(size);
}
