const MOST = 5;

/** Cells in a line, so that the last line is about as full as the others. */
export const evenLine = (count: number): number => Math.ceil(count / Math.ceil(count / MOST)) || MOST;
