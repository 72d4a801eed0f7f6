// Units of numbers in tables and messages.

/** 100 %, since shares are given in 1/10000. */
export const WHOLE = 10_000;
/** Milliseconds per second. Short times are given in milliseconds. */
export const MILLIS = 1000;
/** One defeated layer of the dragon in the score of a fight. The remainder is the share of the next layer, in 1/10000. */
export const DRAGON_LAYER = 100_000;
/** The largest number in messages. */
export const LARGEST = 2_147_483_647;
/** Diamonds per yuan. */
export const YUAN = 10;
