/** Rates are per ten thousand, here as everywhere in battles. */
interface HarmBonus {
  AddHarmRate: number;
}

/** What cards, doors and pick-ups give for one battle. */
export const newGains = () => ({
  /** Attack, in points. */
  EquipAtkAdd: 0,
  /** Against monsters of these types whose hp are above `HpRate`. */
  MonsHpAddHarm: [] as (HarmBonus & { MonsType: readonly number[]; HpRate: number })[],
  /** While the hero's hp are below `HpRate`. */
  HeroHpAddHarm: [] as (HarmBonus & { HpRate: number })[],
  /** In the first `NormalTime` seconds. */
  BeforeTimeAddHarm: [] as (HarmBonus & { NormalTime: number })[],
  /** For every `SkillCount` cores learnt. */
  LearnSkillCountAddHarm: null as (HarmBonus & { SkillCount: number }) | null,
  /** From and to, drawn anew for each hit. */
  RandomAddHarm: [] as (readonly [low: number, high: number])[],
  MonsTypeAddHarm: [] as (HarmBonus & { Monstypes: readonly number[] })[],
  /** Damage by the monster's full hp; `HarmStatus` is an `E_HarmType`. */
  ExtarAddMaxHpRealHarm: [] as { HarmStatus: number; AddMaxHpHarmRate: number; MaxHarmAtkRate: number }[],
  /** Kills outright. */
  SeckillRate: null as { Monstypes: readonly number[]; Rate: number } | null,
  /** Hits that do nothing to the hero. */
  ImmuneHarmTimes: 0,
  KillMonAddHp: 0,
  /** Factor of every healing. */
  ReplyHpRate: 10000,
  /** Every so many uses of a skill it is ready again at once. */
  UseSkillCountResetCd: 0,
  /** Chance that a skill fires once more. */
  ExtraShootRate: 0,
  /** Offers of skills at the start. */
  IntoLevelChooseCount: 0,
  /** Food that the hero throws, and what each piece heals. */
  TimeToAddHp: null as { Count: number; AddHp: number } | null,
  /** Bottles that he throws after every `MoveDis` of way; `Moving` is the way so far. */
  MoveYToAddBuff: null as { Moving: number; MoveDis: number; Count: number; Value: number } | null,
  PhyDmgImmuneDefy: 0,
  FireDmgImmuneDefy: 0,
  IceDmgImmuneDefy: 0,
  LightDmgImmuneDefy: 0,
  WindDmgImmuneDefy: 0,
  DarkDmgImmuneDefy: 0,
});

/** An actor's attributes as they are before the server has told them. */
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
  /** Event pools whose doors stand at the start. */
  IntoLevelCreateDoor: [] as number[],
  ...newGains(),
});

export type AttrRecord = ReturnType<typeof newAttrRecord>;
