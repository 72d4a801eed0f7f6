// Tables and messages tell shares in ten-thousandths and short times in milliseconds.

/** All of something, as a share. */
export const WHOLE = 10_000;
/** In a second. */
export const MILLIS = 1000;
