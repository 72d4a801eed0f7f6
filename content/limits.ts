// Prices and limits that the server's rules share with screens, help pages and battles.

/** Most letters of a player's name, and of a guild's. */
export const NAME_LENGTH = 10;
/** Most letters of a guild's notice. */
export const NOTICE_LENGTH = 100;
/** Diamonds that a new name costs without a card. */
export const RENAME_PRICE = 200;
/** Most friends of a player, and most blocked players. */
export const MOST_FRIENDS = 100;
/** Most pieces sold in one purchase. */
export const MOST_AT_ONCE = 999;
/** Most pieces of equipment decomposed at once. */
export const MOST_DECOMPOSED = 200;
/** Number of equal gems that merge into a better one. */
export const MERGED_GEMS = 5;
/** Stamina that a fast patrol costs. */
export const FAST_PATROL_PRICE = 5;
/** Diamonds that the piggy bank gains for each point of stamina spent. */
export const PIGGY_DIAMONDS = 10;
/** Points for a level of each pass, by `Type` of its `Permit` rows. The level of the third is that of the account. */
export const PASS_POINTS: Readonly<Record<number, number>> = { 1: 50, 2: 50, 4: 100 };

/** Highest speed of battles that players can choose. */
export const FASTEST_SPEED = 2;
/** Sweeps a day of each challenge and of the boss trial, and fights a day with the guild's boss. */
export const SWEEPS = 2;
export const GUILD_BOSS_FIGHTS = 2;
/** Points that a fight in the arena brings or costs. */
export const ARENA_POINTS = { won: 20, lost: 10 };
/** Most price cuts of the guild's bargain a day, and how much a cut takes off, in per cent. Together they lower the price to about 30 %. */
export const MOST_CUTS = 20;
export const CUT = { least: 2, most: 5 };
