/**
 * What an entry changes in battle: `EffectType` of the table SkillEntry.
 *
 * T stands for `Target`, A, B and C for `EffectValue1` to `EffectValue3`; `change(kind, T, A, B, C)` takes them in this order.
 * Rates and chances are 1/10000. A moment is an `E_TimingType`, a motion an `E_AtkMode`. A stat is an `E_SkillAttributeType`; of a
 * buff an `E_BuffAttributeType`, of the hero an `E_BaseAttributeType`. An entry for a skill that the hero has not learnt waits for it.
 */
export enum E_Entry {
  // ---- Stats and shape of a skill ----

  /** Sets a stat. T: skills, A: stat, B: value; a stat that is a list takes all of B. */
  SetSkillStat = 101,
  /** Adds to a stat. T: skills, A: stat, B: amount. */
  AddSkillStat = 102,
  /**
   * As AddSkillStat, and also changes what belongs to the skill: shock wave and spin of the impact, size of the fire
   * ball. Texts show B as a percentage. T: skills, A: stat, B: amount.
   */
  GrowSkillStat = 103,
  /** Replaces a skill. The entries of the old one apply to the new one, too. T: old skill, A: new skill. */
  EvolveSkill = 107,
  /** Changes the look. T: skills, A: HeroBullet row. */
  SetLook = 625,

  // ---- Skills that cast skills ----

  /**
   * Casts another skill at a moment in the life of a shot. An entry for Hit replaces one for FirstHit.
   * T: skills, A: moment, B: [skill, fewest shots, most shots, 1 = without upgrades, HeroBullet row], C: chance, 0 = always.
   */
  CastAtMoment = 104,
  /** As CastAtMoment, but replaces nothing. T: skills, A: moment, B: chance, C: [skill, fewest shots, most shots]. */
  AlsoCastAtMoment = 618,
  /**
   * A kill casts another skill where the monster stood.
   * T: skills, A: chance, B: [skill, shots, 1 = without upgrades], C: HeroBullet row of a chain.
   */
  CastOnKill = 105,
  /** Every A-th wave casts another skill, too. T: skills, A: waves, B: [skill, shots]. */
  CastEveryNth = 106,
  /** Changes how often CastEveryNth casts. T: skills, A: the skill that it casts, B: waves more or fewer. */
  ChangeEveryNth = 125,
  /**
   * Makes a skill whose shots cast another one again and again.
   * T: skill of the same core, A: skill, B: [ms between casts, shots], C: skill that is cast.
   */
  MakeTurret = 124,
  /** Shots leave a trail, which is another skill. T: skills, A: skill of the trail. */
  LeaveTrail = 202,
  /** A hit on a monster with one of the buffs casts another skill. T: skills, A: buffs, B: [skill, shots], C: chance, 0 = always. */
  CastOnBuffedHit = 619,
  /**
   * As CastOnBuffedHit at a chosen moment, once for each of the buffs. For Dying, kills by every skill count.
   * T: skills, A: buffs, B: [Hit, FirstHit or Dying, skill, shots], C: chance, 0 = always.
   */
  CastOnBuffed = 121,
  /**
   * Casts a skill after every A hits.
   * T: skills that hit, A: hits, B: [skill, HeroBullet row, reach], C: [motion, waves, shots a wave, damage as a rate of T's, AtkModeParam
   * …].
   */
  CastAfterHits = 153,
  /**
   * Casts a skill after every A turns of the blades around the hero.
   * T: the skill of the blades, A: turns, B: skill, C: [motion, waves, shots a wave].
   */
  CastAfterTurns = 152,
  /** Casts a skill every A ms while a shot is on the field. T: skills of the shot, A: ms, B: skill, C: [motion, waves, shots a wave]. */
  CastAfterTime = 151,
  /**
   * Sets the skill that the hero casts when his gauge is full. Values as for CastAfterHits; with A above 0, hits cast
   * it, too.
   */
  SetHeroSkill = 150,
  /** Chance that a skill is cast twice. Several entries add up. A: chance. */
  CastTwice = 613,
  /** After every A uses of a core its skill is ready at once. The last entry counts. A: uses. */
  ReadyAfterUses = 609,

  // ---- Buffs that skills give to monsters ----

  /** Hits give a buff. T: skills, A: buff, B: chance, 0 = always. */
  GiveBuff = 108,
  /** Adds to a stat of a buff. T: skills, A: buff, B: stat, C: amount. */
  AddBuffStat = 501,
  /** The same as AddBuffStat; gems show the sum. T: skills, A: buff, B: stat, C: amount. */
  AddBuffStat2 = 617,
  /** Raises a stat of a buff by a rate of itself. T: skills, A: buff, B: stat, C: rate. */
  ScaleBuffStat = 502,
  /** Sets a stat of a buff. If the skill does not have the buff yet, the entry waits for it. T: skills, A: buff, B: stat, C: value. */
  SetBuffStat = 503,
  /** Adds to a stat against monsters with one of the buffs. T: skills, A: buffs, B: stat, C: amount. */
  AddStatVsBuffed = 616,

  // ---- Hits of a skill ----

  /** The first hit on each monster is critical. T: skills. */
  CritFirstHit = 109,
  /** Chance of a second hit. T: skills, A: chance, B: its damage as a rate of the first one's. */
  ExtraHit = 112,
  /** Chance of a stun. T: skills, A: chance, B: seconds. */
  StunOnHit = 113,
  /** Chance that the damage of a hit is multiplied. T: skills, A: chance, B: factor in 1/10000. */
  LuckyHit = 126,
  /** More damage while the hero's hp are below a rate. T: skills, A: hp rate, B: DmgCF, C: rate. */
  SkillDamageAtLowHp = 128,
  /** More damage at the first hit on each monster. T: skills, A: rate. */
  DamageOnFirstHit = 621,
  /** More damage to the monster that the skill has hit last. T: skills, A: rate. */
  DamageOnSameTarget = 622,
  /** Each hit of a shot does more damage than the one before, up to the fifth. T: skills, A: rate. */
  GrowDamagePerHit = 623,
  /** GrowDamagePerHit begins anew when a shot rebounds from an edge of the screen. T: skills. */
  ResetGrowthOnRebound = 624,
  /** Each tick of lasting damage does more than the one before. T: skills, A: rate. */
  GrowDamagePerTick = 137,
  /**
   * Each kill by the blades around the hero adds to a stat of those blades.
   * T: skill of the blades, A: stat, B: amount, C: limit as a rate above the present value.
   */
  AddStatPerKill = 620,

  // ---- Flight of a skill ----

  /** Each bounce adds to a stat of the shot. The last entry counts. T: skills, A: stat, B: amount. */
  AddStatPerBounce = 114,
  /** Each bounce may add to a stat of the shot. T: skills, A: chance, B: stat, C: amount. */
  MaybeAddStatPerBounce = 123,
  /** Shots grow or shrink in flight. T: skills, A: size at the end in 1/10000, B: ms. */
  ScaleInFlight = 122,
  /** A shot grows once, when it touches a shot of certain other skills. T: skills, A: the others, B: rate. */
  GrowOnTouch = 201,
  /** Each wave of a cast aims at the same monsters as the first one. T: skills. */
  LockTarget = 626,
  /** A chain runs through monsters and hurts all on its way. T: skills. */
  PierceWithChain = 129,
  /** A wave has two more chains, one of fire and one of lightning. T: skills. */
  AddElementChains = 133,
  /** Beams that a monster has bent are bent once more. T: skill, A: which: 2 = bent once, 3 = twice …. */
  BendBeamsAgain = 139,
  /** Blades around the hero push monsters away. T: skills, A: power. */
  PushWithBlades = 130,
  /** Blades around the hero stop enemy shots. Each blade stops one and disappears. T: skills. */
  BlockWithBlades = 131,
  /** A disk leaves a pick-up where it ends. T: skills, A: Prop row. */
  LeaveProp = 136,
  /** The tornado pulls every monster on the screen. T: skills, A: 1. */
  PullWholeScreen = 138,

  // ---- Damage of all skills ----

  /** More damage to monsters above a rate of their hp. T: hp rate, A: monster types, B: DmgCF, C: rate. */
  DamageVsHealthy = 601,
  /** More damage while the hero's hp are below a rate. T: hp rate, A: DmgCF, B: rate. */
  DamageAtLowHp = 603,
  /** More damage at the start of a battle. T: seconds, A: DmgCF, B: rate. */
  DamageAtStart = 604,
  /** More damage for every T learnt cores. For T, the first entry counts. T: cores, A: DmgCF, B: rate. */
  DamagePerCore = 605,
  /** More damage, drawn anew for each hit. A: DmgCF, B: lowest rate, C: highest rate. */
  RandomDamage = 606,
  /** More damage to some types of monsters. T: monster types, A: DmgCF, B: rate. */
  DamageVsTypes = 607,
  /**
   * More damage by the monster's full hp.
   * T: 1 = every hit, 2 = critical hits, A: rate of the hp, B: limit as a rate of the hero's attack.
   */
  MaxHpDamage = 611,
  /** Chance that a hit kills. Only repetitions of the first entry add to it. T: monster types, A: chance. */
  InstantKill = 612,

  // ---- The hero ----

  /** Adds to a stat of the hero. A: stat, B: amount. */
  AddHeroStat = 118,
  /** The same as AddHeroStat; texts show B as a percentage. A: stat, B: amount. */
  AddHeroPercent = 119,
  /** Sets a stat of the hero. A: value, B: stat. */
  SetHeroStat = 614,
  /** The same as SetHeroStat. A: value, B: stat. */
  SetHeroPercent = 615,
  /** The hero takes no damage from the next hits. A: hits. */
  AddShield = 602,
  /** As AddShield, whenever the disks of a skill have come back. The first entry counts. T: skill, A: hits. */
  ShieldOnReturn = 134,
  /** Each kill heals the hero. A: hp. */
  HealOnKill = 608,
  /** Each kill by a skill heals the hero. The first entry counts. T: skills, A: hp. */
  HealOnSkillKill = 135,
  /** Multiplies all healing of the hero. The last entry counts. T: a skill that he has, A: factor in 1/10000. */
  ScaleHealing = 632,
  /** The hero skill also throws food that heals the hero. A: pieces, B: hp of each as a rate of the full hp. */
  ThrowFood = 627,
  /**
   * The hero skill also throws bottles, and more bottles come after every T metres. Each one strengthens a learnt core.
   * T: metres, A: bottles, B: damage rate of each.
   */
  ThrowBottles = 628,

  // ---- Cards, and the start of a battle ----

  /** Learns a card of the cores in use. T: card. */
  LearnCard = 303,
  /** Learns any card, then adds to a stat. T: card, A: skills, B: stat, C: amount. */
  LearnCardAndAddStat = 301,
  /** Applies other entries. A: SkillEntry rows. */
  ApplyEntries = 302,
  /** A card loses an entry. T: card, A: SkillEntry row. */
  RemoveCardEntry = 111,
  /** A card that can be drawn gets these entries; any other loses the first of them. T: card, A: SkillEntry rows. */
  SetCardEntries = 127,
  /** Changes what a card depends on. T: card, A: 1 = only card B comes before it, 2 = no card excludes it, 3 = both, B: card. */
  SetCardConditions = 117,
  /** A card can no longer be drawn. T: card. */
  RemoveCard = 132,
  /** More offers of cards at the start. A: offers. */
  AddStartOffers = 610,
  /** Doors on the first line of a stage. T: a skill that the hero has, A: EventPool rows. */
  AddStartDoors = 631,

  // ---- Without effect; texts know them ----

  Unused110 = 110,
  Unused115 = 115,
  Unused116 = 116,
}

/** Kinds whose `Target` is something other than skills. */
export const otherTargets: readonly E_Entry[] = [
  E_Entry.DamageVsHealthy,
  E_Entry.DamageAtLowHp,
  E_Entry.DamageAtStart,
  E_Entry.DamagePerCore,
  E_Entry.DamageVsTypes,
  E_Entry.MaxHpDamage,
  E_Entry.InstantKill,
  E_Entry.ThrowBottles,
  E_Entry.LearnCard,
  E_Entry.LearnCardAndAddStat,
  E_Entry.RemoveCardEntry,
  E_Entry.SetCardEntries,
  E_Entry.SetCardConditions,
  E_Entry.RemoveCard,
];
