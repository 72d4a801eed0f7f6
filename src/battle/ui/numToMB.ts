const UNITS = ['', 'K', 'M', 'B', 'T'];

/** Short from a thousand on: 1234 is "1.23K". */
export function numberToKMB(amount: number, decimals = 2): string {
  let short = amount;
  let unit = 0;
  for (; Math.abs(short) >= 1000 && unit < UNITS.length - 1; unit++) short /= 1000;
  return short.toFixed(decimals) + UNITS[unit];
}

/** Below a million in full, then short: 1234567 is "1.23M". */
export const numToMB = (amount: number, decimals = 2): string =>
  Math.abs(amount) < 1e6 ? amount.toFixed(decimals) : numberToKMB(amount, decimals);
