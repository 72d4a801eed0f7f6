const names = ['青铜', '青铜', '白银', '黄金', '钻石'];

/** Name of the player's tier in a season. */
export const tierName = (tier = 0): string => names[tier] ?? (names.at(-1) as string);
