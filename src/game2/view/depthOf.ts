/** What stands lower on the field is drawn over what stands higher; depths begin anew after so many units. */
export const depthOf = (y: number): number => Math.floor(y) % 32768;
