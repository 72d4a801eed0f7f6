/** Does nothing; for callbacks that nobody has given. */
export const EmptyFunc = (): void => {};
