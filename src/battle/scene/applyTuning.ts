/** Measures of the battle that begins, from its configuration. */
export function applyTuning(): void {}
