import { E_Entry } from '../../../content/entries';
/** The three values of a skill entry. */
export type Triple = readonly [first?: number, second?: number, third?: number];

/** Which of the three values must be equal to merge entries, and which value is added up. */
interface Merge {
  codes: readonly number[];
  alike: readonly (0 | 1 | 2)[];
  add: 0 | 1 | 2;
}

const merges: readonly Merge[] = [
  {
    codes: [
      E_Entry.AddSkillStat,
      E_Entry.GrowSkillStat,
      E_Entry.AddStatPerBounce,
      E_Entry.Unused115,
      E_Entry.Unused116,
      E_Entry.AddHeroStat,
      E_Entry.AddHeroPercent,
      E_Entry.GrowOnTouch,
      E_Entry.DamageAtLowHp,
      E_Entry.DamageAtStart,
      E_Entry.DamageVsTypes,
    ],
    alike: [0],
    add: 1,
  },
  { codes: [E_Entry.CastOnKill, E_Entry.ExtraHit, E_Entry.StunOnHit], alike: [1], add: 0 },
  { codes: [E_Entry.DamageVsHealthy, E_Entry.AddStatVsBuffed, E_Entry.AddBuffStat2], alike: [0, 1], add: 2 },
  {
    codes: [E_Entry.AddShield, E_Entry.HealOnKill, E_Entry.DamageOnFirstHit, E_Entry.DamageOnSameTarget, E_Entry.GrowDamagePerHit],
    alike: [],
    add: 0,
  },
];
/** Types of effects that are not merged: each entry keeps a line of its own. */
const single = [
  E_Entry.CastAtMoment,
  E_Entry.CastEveryNth,
  E_Entry.EvolveSkill,
  E_Entry.GiveBuff,
  E_Entry.CritFirstHit,
  E_Entry.Unused110,
  E_Entry.RemoveCardEntry,
  E_Entry.SetCardConditions,
  E_Entry.LeaveTrail,
  E_Entry.ResetGrowthOnRebound,
];

/** Merges entries with the same effect type and target. The result is sorted by the equal values. */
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
