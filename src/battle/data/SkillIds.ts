/** Looks and times of single skills. */
export class SkillIds {
  /** Hero bullet that turns on the gold and red chain, and the one of its chains. */
  readonly GoldChainningId = 307;
  readonly GoldRedChainningId = 308;
  /** Hero bullets that burn what they hit. */
  readonly FireHitPrefabId: readonly number[] = [501, 510, 508];

  /** What a meteor has become when it jumps on: row of the table Effect. */
  readonly SmallFireStoneEffectId = 98;
  /** Surround blades warn before they burst: row of the table Effect, seconds, blinks. */
  readonly SurBladeRedEffectId = 40;
  readonly SurBladeBombWarnTime = 1;
  readonly SurBladeBombWarnBlink = 10;
  /** Shot i of n waits min(`MagicShootTimeMin` × n, `MagicShootTime` / n × i) seconds. */
  readonly MagicShootTime = 1.4;
  readonly MagicShootTimeMin = 0.2;
}
