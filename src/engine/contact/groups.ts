/**
 * Which groups can touch each other. A collider has the group of its node unless it sets its own. What battle
 * objects call "bullet" is split into several groups here, so that the hero's shots, which start at his place,
 * never touch him.
 */
const table: Record<string, readonly string[]> = {
  hero: ['slime', 'prop', 'wall', 'bullet'],
  sprint: ['slime', 'snake'],
  /** Skills of the hero. */
  shot: ['slime', 'snake', 'border', 'wall', 'edge'],
  /** Skills of the hero that also stop monsters' shots. */
  blade: ['slime', 'snake', 'border', 'wall', 'edge', 'bullet'],
  /** Skills of the hero that also grow when they touch other skills. */
  grower: ['slime', 'snake', 'border', 'wall', 'edge', 'shot', 'blade', 'grower'],
  /** Walls around the field that remove what leaves it. */
  edge: ['slime', 'prop', 'bullet'],
};

const names = [...new Set([...Object.keys(table), ...Object.values(table).flat()])];
const numbers = new Map(names.map((name, number) => [name, number]));

export const groupCount = names.length;

/** Number of a group, or −1 for a group that touches nothing. */
export const groupNumber = (name: string): number => numbers.get(name) ?? -1;

/** For each group the numbers of those that it can touch. The table needs to name each pair only once. */
export const partners: readonly (readonly number[])[] = names.map((name) =>
  names.flatMap((other, number) => (table[name]?.includes(other) || table[other]?.includes(name) ? [number] : [])),
);

/** `partners` as sets, with a bit for each group. */
export const partnerBits: readonly number[] = partners.map((groups) => groups.reduce((bits, group) => bits | (1 << group), 0));
