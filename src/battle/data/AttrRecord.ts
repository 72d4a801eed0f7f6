/** Rates are per ten thousand, here as everywhere in battles. */
interface HarmBonus {
  AddHarmRate: number;
}

/** Bonuses from cards, doors and pick-ups, for one battle. */
export const newGains = () => ({
  /** Attack, in points. */
  EquipAtkAdd: 0,
  /** Bonus against monsters of these types with hp above `HpRate`. */
  MonsHpAddHarm: [] as (HarmBonus & { MonsType: readonly number[]; HpRate: number })[],
  /** Bonus while the hero's hp are below `HpRate`. */
  HeroHpAddHarm: [] as (HarmBonus & { HpRate: number })[],
  /** Bonus in the first `NormalTime` seconds. */
  BeforeTimeAddHarm: [] as (HarmBonus & { NormalTime: number })[],
  /** Bonus for every `SkillCount` cores learnt. */
  LearnSkillCountAddHarm: null as (HarmBonus & { SkillCount: number }) | null,
  /** Range of a bonus that is drawn for each hit. */
  RandomAddHarm: [] as (readonly [low: number, high: number])[],
  MonsTypeAddHarm: [] as (HarmBonus & { Monstypes: readonly number[] })[],
  /** Extra damage as a share of the monster's full hp; `HarmStatus` is an `E_HarmType`. */
  ExtarAddMaxHpRealHarm: [] as { HarmStatus: number; AddMaxHpHarmRate: number; MaxHarmAtkRate: number }[],
  /** Chance of an instant kill, by type of monster. */
  SeckillRate: null as { Monstypes: readonly number[]; Rate: number } | null,
  /** Number of hits that the hero's shields absorb. */
  ImmuneHarmTimes: 0,
  KillMonAddHp: 0,
  /** Factor of all healing, per ten thousand. */
  ReplyHpRate: 10000,
  /** Number of uses after which a skill is ready again at once; 0: never. */
  UseSkillCountResetCd: 0,
  /** Chance that a skill fires once more. */
  ExtraShootRate: 0,
  /** Number of card offers at the start. */
  IntoLevelChooseCount: 0,
  /** Buns that the hero throws, and what each of them heals. */
  TimeToAddHp: null as { Count: number; AddHp: number } | null,
  /** Bottles that the hero throws after each distance `MoveDis`; `Moving` is the distance since the last throw. */
  MoveYToAddBuff: null as { Moving: number; MoveDis: number; Count: number; Value: number } | null,
  PhyDmgImmuneDefy: 0,
  FireDmgImmuneDefy: 0,
  IceDmgImmuneDefy: 0,
  LightDmgImmuneDefy: 0,
  WindDmgImmuneDefy: 0,
  DarkDmgImmuneDefy: 0,
});

/** Attributes of an actor before those from the server are known. */
export const newAttrRecord = () => ({
  ATK: 100,
  HP: 10000,
  /** Factors of attack and hp; set at the start of the battle. */
  AtkCF: 0,
  HPCF: 0,
  CritRate: 500,
  CritDmgCF: 2000,
  CDCF: 0,
  DefenseCF: 0,
  DmgCF: 0,
  PhyDmgCF: 0,
  FireDmgCF: 0,
  IceDmgCF: 0,
  LightDmgCF: 0,
  WindDmgCF: 0,
  DarkDmgCF: 0,
  PhyAtk: 0,
  FireAtk: 0,
  IceAtk: 0,
  LightAtk: 0,
  WindAtk: 0,
  DarkAtk: 0,
  BossDmg: 0,
  EliteDmg: 0,
  MinorDmg: 0,
  ImpactAtk: 0,
  ImpactDmgCF: 0,
  ImpactCritRate: 0,
  ImpactCritDmgCF: 0,
  ImpactCDCF: 0,
  /** Event pools of which a door is placed at the start. */
  IntoLevelCreateDoor: [] as number[],
  ...newGains(),
});

export type AttrRecord = ReturnType<typeof newAttrRecord>;
