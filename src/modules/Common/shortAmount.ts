/** Short form of an amount: 123456 is "123.4K". */
export const shortAmount = (amount: number): string => (amount > 10000 ? `${Math.floor(amount / 100) / 10}K` : String(amount));
