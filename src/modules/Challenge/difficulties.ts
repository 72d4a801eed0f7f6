/** Of the boss trial, from 1. Who has cleared none reads as the first. */
export const difficulties = ['简单', '简单', '普通', '困难', '地狱'] as const;
export const HARDEST = difficulties.length - 1;
