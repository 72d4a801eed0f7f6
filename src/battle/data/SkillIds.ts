/** Skills, bullets and buffs with a part of their own in battles. */
export class SkillIds {
  /** The hero's impact, one for each element. The next three lists and `ImpactDmgType` go with it, place by place. */
  readonly ImpactCoreBulletId: readonly number[] = [6001011, 6001014, 6001015, 6001016, 6001017];
  /** Looks of its spinning impact. */
  readonly SpinningBulletIds: readonly number[] = [603, 608, 609, 610, 611];
  /** Looks of its shock wave. */
  readonly ShockwaveIds: readonly number[] = [602, 612, 613, 614, 615];
  readonly ImpactDmgType: readonly number[] = [1, 5, 4, 3, 2];
  /** The whole family: impacts, shock wave, spinning impact. */
  readonly ImpactCoreBulletId2: readonly number[] = [6001011, 6001012, 6001013, 6001014, 6001015, 6001016, 6001017];
  readonly ShockWaveId = 6001012;
  readonly SpinningImpactId = 6001013;
  /** Lasting damage that begins anew instead of being extended. */
  readonly DotHarmId: readonly number[] = [4002014, 5001014];

  readonly UmbrBulletId = 1001011;
  readonly UmbrSmallBulletId = 1001012;
  readonly StormBlade = 2001012;
  readonly TornadoId = 2002011;
  readonly SmallWindId = 2002012;
  readonly ChainningId = 3001011;
  readonly ThunderBallId = 3001012;
  readonly ThunderboltId = 3002011;
  readonly SmallIceId = 4001012;
  readonly IceBlizzardGroundId = 4003011;
  readonly IceBlizzardId = 4003013;
  readonly FireBallSkillId = 5001011;
  readonly FireBallBombId = 5001012;
  readonly FireFlowerId = 5001013;
  readonly FireMeteorId = 5002011;
  readonly FireLoongId = 5003011;
  readonly FireLoongBallId = 5003013;
  readonly MagicFlyId = 7001011;
  readonly SmallMagicFlyId = 7001013;
  readonly ShadowLaserId = 7002011;
  readonly ShadowLight = 7003012;
  readonly BladeId = 8001011;
  readonly SurBladeId = 8001012;
  readonly FlySwordBlade = 8002013;
  readonly BaguaDiId = 8003011;
  readonly BaguaId = 8003012;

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
