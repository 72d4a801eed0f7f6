/** Share of the free room that lies to the left of or above something, by its alignment. */
export const roomBefore = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 };
