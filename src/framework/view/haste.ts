/** Seconds in which a tap still belongs to the one before: people tap again before they have seen what has changed. */
export const HASTE = 0.45;
