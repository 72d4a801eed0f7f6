/** Drawing order: what is lower on the field covers what is higher. Depths start again every 32768 units. */
export const depthOf = (y: number): number => Math.floor(y) % 32768;
