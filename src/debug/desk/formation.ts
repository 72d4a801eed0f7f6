export const COLUMNS = 6;
export const ROWS = 19;
export const PLACES = COLUMNS * ROWS;

/** Places count from the lower left, cells of a list from the upper left: the same sum leads both ways, from 1. */
export const mirrored = (place: number): number => (ROWS - Math.ceil(place / COLUMNS)) * COLUMNS + ((place - 1) % COLUMNS) + 1;
