/** Looks and times of single skills. */
export class SkillIds {
  /** Hero bullet that activates the gold and red chain, and the bullet of this chain. */
  readonly GoldChainningId = 307;
  readonly GoldRedChainningId = 308;
  /** Hero bullets that burn what they hit. */
  readonly FireHitPrefabId: readonly number[] = [501, 510, 508];

  /** `Effect` row of a meteor that has bounced. */
  readonly SmallFireStoneEffectId = 98;
  /** Hero bullet of its explosion. */
  readonly SmallFireStoneBomb = 633;
  /** Warning before surround blades explode: `Effect` row, seconds, number of blinks. */
  readonly SurBladeRedEffectId = 40;
  readonly SurBladeBombWarnTime = 1;
  readonly SurBladeBombWarnBlink = 10;
  /** Shot i of n waits min(`MagicShootTimeMin` × n, `MagicShootTime` / n × i) seconds. */
  readonly MagicShootTime = 1.4;
  readonly MagicShootTimeMin = 0.2;
}
