/**
 * Which groups meet. A collider belongs to the group of its node unless it names one itself: what every battle
 * object calls "bullet" is told apart here, so that the hero's own shots, which start on it, never reach it.
 */
const table: Record<string, readonly string[]> = {
  hero: ['slime', 'prop', 'wall', 'bullet'],
  sprint: ['slime', 'snake'],
  /** Skills of the hero. */
  shot: ['slime', 'snake', 'border', 'wall', 'edge'],
  /** Those that also stop what monsters shoot. */
  blade: ['slime', 'snake', 'border', 'wall', 'edge', 'bullet'],
  /** Those that also grow by touching other skills. */
  grower: ['slime', 'snake', 'border', 'wall', 'edge', 'shot', 'blade', 'grower'],
  /** The walls at the ends of the field that clear away what leaves it. */
  edge: ['slime', 'prop', 'bullet'],
};

const names = [...new Set([...Object.keys(table), ...Object.values(table).flat()])];
const numbers = new Map(names.map((name, number) => [name, number]));

export const groupCount = names.length;

/** Number of a group, or −1 for one that meets nothing. */
export const groupNumber = (name: string): number => numbers.get(name) ?? -1;

/** For each group the numbers of those it meets; both ways, whichever of the two the table names first. */
export const partners: readonly (readonly number[])[] = names.map((name) =>
  names.flatMap((other, number) => (table[name]?.includes(other) || table[other]?.includes(name) ? [number] : [])),
);

/** The same as sets: a bit for each group. */
export const partnerBits: readonly number[] = partners.map((groups) => groups.reduce((bits, group) => bits | (1 << group), 0));
