/** The three values of a skill entry. */
export type Triple = readonly [first?: number, second?: number, third?: number];

/** Which of the three values must be alike, and which is added up. */
interface Merge {
  codes: readonly number[];
  alike: readonly (0 | 1 | 2)[];
  add: 0 | 1 | 2;
}

const merges: readonly Merge[] = [
  { codes: [102, 103, 114, 115, 116, 118, 119, 201, 603, 604, 607], alike: [0], add: 1 },
  { codes: [105, 112, 113], alike: [1], add: 0 },
  { codes: [601, 616, 617], alike: [0, 1], add: 2 },
  { codes: [602, 608, 621, 622, 623], alike: [], add: 0 },
];
/** Effects that stand side by side, each with a line of its own. */
const single = [104, 106, 107, 108, 109, 110, 111, 117, 202, 624];

/** Merges what like entries of one effect code and target do, in the order of their values. */
export function sumAttr(type: number, params: readonly Triple[]): readonly Triple[] {
  const merge = merges.find(({ codes }) => codes.includes(type));
  if (!merge) {
    if (!single.includes(type)) console.error('未支持的词条描述显示, 类型:', type);
    return params;
  }
  const { alike, add } = merge;
  const merged = new Map<string, [number?, number?, number?]>();
  for (const triple of params) {
    const key = alike.map((i) => triple[i]).join();
    const sum = merged.get(key) ?? [undefined, undefined, undefined];
    for (const i of alike) sum[i] = triple[i];
    sum[add] = (sum[add] ?? 0) + (triple[add] ?? 0);
    merged.set(key, sum);
  }
  const difference = (a: Triple, b: Triple): number => alike.map((i) => (a[i] ?? 0) - (b[i] ?? 0)).find((d) => d) ?? 0;
  return [...merged.values()].sort(difference);
}
