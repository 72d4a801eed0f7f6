/** Emitted by the root of the red dots for every node that changes: (key, value). */
export const RED_CHANGE = 'red_change';
