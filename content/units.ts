// In what tables and messages count.

/** All of something: shares are told in ten-thousandths. */
export const WHOLE = 10_000;
/** In a second: short times are told in milliseconds. */
export const MILLIS = 1000;
/** A layer of the dragon, in the score of a fight; the rest is the share of it that fell. */
export const DRAGON_LAYER = 100_000;
/** No number in a message is larger. */
export const LARGEST = 2_147_483_647;
/** In diamonds, as payments are told. */
export const YUAN = 10;
