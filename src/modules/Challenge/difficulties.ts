/** Names of the boss trial's difficulties from 1 on. 0 (none cleared) reads like the first. */
export const difficulties = ['简单', '简单', '普通', '困难', '地狱'] as const;
export const HARDEST = difficulties.length - 1;
