/** Skills by name. The values are rows of the table CoreBullet. */
export enum E_Skill {
  // Skills that the hero always has.
  UmbrBullet = 1001011,
  UmbrSmallBullet = 1001012,

  WindBlade = 2001011,
  StormBlade = 2001012,
  WindTrail = 2001013,
  Tornado = 2002011,
  SmallWind = 2002012,
  Gale = 2003011,

  Chainning = 3001011,
  ThunderBall = 3001012,
  Thunderbolt = 3002011,
  SkyThunder = 3002015,
  ThunderArrow = 3009011,

  Icicle = 4001011,
  SmallIce = 4001012,
  FrostRing = 4002014,
  FrostShard = 4002015,
  IceBlizzardGround = 4003011,
  IceBlizzard = 4003013,
  FrostBeam = 4009011,

  FireBall = 5001011,
  FireBallBomb = 5001012,
  FireFlower = 5001013,
  BurningGround = 5001014,
  FireMeteor = 5002011,
  FireMeteorBomb = 5002012,
  FireLoong = 5003011,
  FireLoongBall = 5003013,

  Impact = 6001011,
  ShockWave = 6001012,
  SpinningImpact = 6001013,
  WindImpact = 6001014,
  ThunderImpact = 6001015,
  IceImpact = 6001016,
  FireImpact = 6001017,
  Teapot = 6001018,
  LightBullet = 6001019,

  MagicFly = 7001011,
  SmallMagicFly = 7001013,
  MagicLight = 7001014,
  ShadowLaser = 7002011,
  ShadowLight = 7003012,

  Blade = 8001011,
  SurBlade = 8001012,
  FlySword = 8002011,
  FlySwordBlade = 8002013,
  BaguaDi = 8003011,
  Bagua = 8003012,
}
