const UNITS = ['', 'K', 'M', 'B', 'T'];

/** Below a million in full, then short: 1234567 is "1.23M". */
export function numToMB(amount: number, decimals = 2): string {
  let size = Math.abs(amount);
  let unit = 0;
  if (size >= 1e6) for (; size >= 1000 && unit < UNITS.length - 1; unit++) size /= 1000;
  return `${amount < 0 ? '-' : ''}${size.toFixed(decimals)}${UNITS[unit]}`;
}
