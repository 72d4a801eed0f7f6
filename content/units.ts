// In what tables and messages count.

/** All of something: shares are told in ten-thousandths. */
export const WHOLE = 10_000;
/** In a second: short times are told in milliseconds. */
export const MILLIS = 1000;
/** No number in a message is larger. */
export const LARGEST = 2_147_483_647;
/** In diamonds, as payments are told. */
export const YUAN = 10;
