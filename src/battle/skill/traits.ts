import { E_Skill } from '../../../content/skills';
import type { SkillRecord } from '../contracts';
import { Copy, copyId, plainId } from './engine/copyIds';

/** What a skill does differently from the others. Nothing is set for most of them. */
export interface SkillTraits {
  // ---- when it fires ----

  /** Other skills cast it. It never fires by itself, though it has a cooldown. */
  isCastByOthers?: true;
  /** Its cooldown is not shown. */
  hidesCooldown?: true;
  /** Its cooldown is shown although it does no damage itself. */
  showsCooldown?: true;
  /** The skill bar does not show how long it lasts. */
  hidesDuration?: true;
  /** Every cast counts as a use of its core in the statistics. Main skills of cores always do. */
  countsAsUse?: true;
  /** Shots of one wave leave one after the other: as a quick burst, or spread over the pause between two waves. */
  stagger?: 'burst' | 'even';
  /** How many times faster its waves follow each other as the hero's own skill. */
  paceByHero?: number;
  /** What its copy without upgrades has of its own. Default: no cooldown. */
  plain?: Partial<SkillRecord>;
  /** Buffs fire its copy without upgrades. */
  isPlainByBuff?: true;

  // ---- where it starts, and how it flies ----

  /** Shots of later waves aim at the same monsters as those of the first one. */
  keepsTargets?: true;
  /** Aims at the nearest monster. Default: by turns. */
  aimsAtNearest?: true;
  /** Starts in the middle of the field. */
  startsInMiddle?: true;
  /** Starts where it was fired, even if the hero has moved on. */
  startsWhereFired?: true;
  /** Shots of a wave stand side by side across the field, at the height of the first one's target. */
  fallsInRow?: true;
  /** Starts at the hero and flies through the point of the cast. */
  startsAtHero?: true;
  /** Flies where the skill that casts it looks. */
  followsCaster?: true;
  /** In an arc. Default: straight. */
  fliesInArc?: true;
  /** Its picture points ahead. Default: upwards. */
  pointsAhead?: true;
  /** When it ends by distance. Default: by `DisappearDis`, unless a tester switches that off. */
  range?: 'endless' | 'always';
  /** Falls onto a monster, and jumps on from there as a smaller stone. */
  isMeteor?: true;
  /** Appears at its place instead of falling, and hurts there for so many seconds. */
  standsFor?: number;
  /** A disk that hops from monster to monster. Its cooldown begins when the last disk of a cast has ended. */
  isDisk?: true;

  // ---- what it looks like ----

  /** Only its height grows. */
  growsUpwards?: true;
  /** Its node stays on the ring around the hero when it ends. */
  staysOnRing?: true;
  /** Degrees by which a blade is turned on its ring. */
  turnedBy?: number;

  // ---- whom it meets ----

  /** Does not hit the monster on which it was cast. */
  sparesOrigin?: true;
  /** Cast by a hit: remembers the monster, and keeps its usual number of shots. */
  isBornOnMonster?: true;
  /** Does no damage. Every touch triggers the skills of its hits. */
  isHarmless?: true;
  isCritical?: true;
  /** Pierces monsters, even with bounces left. */
  neverBounces?: true;
  /** Stays on the field after its last pierce. */
  stays?: true;
  /** Forgets at each touch which monsters it has touched before. */
  forgets?: true;
  /** Each of its hits pulls the monster. Default: the first three. */
  pullsOn?: true;
  /** Pulls monsters down. Default: towards itself. */
  pullsDown?: true;
  /** What it does at a monster that is dying. Default: its motion decides. */
  atDying?: 'end' | 'bounce';
  /** Its damage over time starts again when it hits the same monster. Default: it lasts longer. */
  restartsDamage?: true;

  // ---- families ----

  /** Its shots are links of a chain: only the first link counts as a use, and links are not pooled. */
  isChain?: true;
  /** `main`: the hero's impact, with its own stats for damage, cooldown and critical hits. `part`: shock wave and spin; critical hits only. */
  impact?: 'main' | 'part';
}

const impact = { impact: 'main', countsAsUse: true } as const;
const fromMonster = { sparesOrigin: true, isBornOnMonster: true } as const;

const traits: { readonly [skill: number]: SkillTraits | undefined } = {
  [E_Skill.UmbrBullet]: { range: 'always' },
  [E_Skill.UmbrSmallBullet]: fromMonster,

  [E_Skill.StormBlade]: { countsAsUse: true },
  [plainId(E_Skill.Tornado)]: { aimsAtNearest: true },
  [E_Skill.SmallWind]: { sparesOrigin: true },
  [E_Skill.Gale]: { pullsDown: true },

  [E_Skill.Chainning]: { isChain: true, atDying: 'bounce' },
  [plainId(E_Skill.Chainning)]: { atDying: 'bounce' },
  [E_Skill.ThunderBall]: fromMonster,
  [E_Skill.SkyThunder]: { fallsInRow: true },
  [E_Skill.Thunderbolt]: { plain: { CD: 0, AtkModeParam: [1] }, isPlainByBuff: true },

  [E_Skill.SmallIce]: fromMonster,
  [E_Skill.FrostRing]: { restartsDamage: true },
  [E_Skill.IceBlizzardGround]: { showsCooldown: true },
  [E_Skill.IceBlizzard]: { isCastByOthers: true },

  [E_Skill.FireBall]: { paceByHero: 2 },
  [E_Skill.FireFlower]: { isBornOnMonster: true },
  [E_Skill.BurningGround]: { restartsDamage: true, stays: true },
  [E_Skill.FireMeteor]: { isMeteor: true, isHarmless: true },
  [E_Skill.FireLoong]: { pullsOn: true },
  [E_Skill.FireLoongBall]: { isCastByOthers: true, followsCaster: true },

  [E_Skill.Impact]: impact,
  [E_Skill.WindImpact]: impact,
  [E_Skill.ThunderImpact]: impact,
  [E_Skill.IceImpact]: impact,
  [E_Skill.FireImpact]: impact,
  [E_Skill.ShockWave]: { impact: 'part' },
  [E_Skill.SpinningImpact]: { impact: 'part' },
  [copyId(E_Skill.LightBullet, Copy.Hero)]: { atDying: 'end', isCritical: true },

  [E_Skill.MagicFly]: { keepsTargets: true, stagger: 'burst', plain: {}, atDying: 'end' },
  [plainId(E_Skill.MagicFly)]: { stagger: 'burst', atDying: 'end' },
  [copyId(E_Skill.SmallMagicFly, Copy.Hero)]: { fliesInArc: true, atDying: 'end' },
  [E_Skill.MagicLight]: { hidesDuration: true },
  [E_Skill.ShadowLaser]: { range: 'endless', sparesOrigin: true },
  [copyId(E_Skill.ShadowLaser, Copy.AfterHits)]: { range: 'endless' },
  [E_Skill.ShadowLight]: { startsInMiddle: true, growsUpwards: true, pointsAhead: true },
  [copyId(E_Skill.ShadowLight, Copy.AfterHits)]: { startsWhereFired: true, pointsAhead: true },

  [E_Skill.Blade]: { startsAtHero: true },
  [E_Skill.SurBlade]: { hidesCooldown: true, staysOnRing: true, forgets: true },
  [E_Skill.FlySwordBlade]: { turnedBy: 90 },
  [E_Skill.BaguaDi]: { isDisk: true, neverBounces: true },
  [E_Skill.Bagua]: { isCastByOthers: true, hidesCooldown: true, stagger: 'even', startsWhereFired: true, standsFor: 10 },
};

const none: SkillTraits = {};

export const traitsOf = (skill: number): SkillTraits => traits[skill] ?? none;
