/** Does nothing. Default for callbacks. */
export const EmptyFunc = (): void => {};
