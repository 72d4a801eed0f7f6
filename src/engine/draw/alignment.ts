/** How much of the free room lies before what is aligned so: to its left, or above it. */
export const roomBefore = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 };
