// Records that battlefield, actors, skills and drops exchange.
// Rates and factors ("CF", "Rate") are per ten thousand, times in ms, distances on the map, unless a line says otherwise.

import type { E_HurtMode } from '../../content/battleCodes';
import type { SkillKind, SkillType, SkillValues } from '../../content/monsterSkills';
import type { BossTrialConfigRow, BossTrialMonsterRow, CoreSkillRow, EffectRow, MonsterRow, PropRow } from '../auto/tables';
import type { BoxCollider, GameNode, Point } from '../engine';
import type { E_DisType } from './data/enums';

// ---- skills ----

export type { SkillEngine } from './skill/engine/SkillEngine';

/** A battle's own copy of a `CoreSkill` row: cards change each other. */
export type Card = { -readonly [K in keyof CoreSkillRow]: CoreSkillRow[K] };

/** Fires copies of another skill at a moment of a skill's life. */
export interface TimingTrigger {
  /** `E_TimingType`. */
  TimingId: number;
  BulletId: number;
  /** The copy has between `Count` and `Count2` projectiles. */
  Count: number;
  Count2: number;
  Rate: number;
}

interface KillTrigger {
  Rate: number;
  SkillId: number;
  /** `HeroBullet` row that replaces the skill's look; 0: none. */
  BulletId: number;
  Count: number;
}

/** Every `Times`-th wave also fires `BulletId`. */
interface FewTimesTrigger {
  TimesNow: number;
  Times: number;
  BulletId: number;
  Count: number;
}

/** Fires at a monster that is hit while it carries one of the buffs. */
export interface BuffTrigger {
  /** For hits of these skills only. */
  SkillId?: readonly number[];
  BuffId: readonly number[];
  TimingType: number;
  BulletId: number;
  Count: number;
  Rate: number;
}

/**
 * A learnt or copied skill. Every projectile gets a copy, so it holds plain values only: no nodes, no functions.
 * Optional fields are set by cards, and by skills that fire other skills.
 */
export interface SkillRecord {
  CoreBaseId: number;
  Id: number;
  Name: string;
  /** 1: shots start at the core's companion while it is on the field. */
  IsHeroShoot: number;
  /** `E_AtkScpoeType`: 1 measures upwards only, 2 straight to the monster. */
  AtkScopeType: number;
  AtkScopeTypeValue: number;
  SummonId: number[];
  DisappearDis: number;
  /** `E_AtkMode`. */
  AtkMode: number;
  AtkModeParam: number[];
  /** Skill that lends its `SkillCF` when this one has none. */
  DmgExtend: number;
  HeroBulletId: number;
  /** Units a second; for surround blades the ms of one turn. */
  Spd: number;
  /** `E_ElementType`. */
  DmgType: number;
  /** Collider: 1 box, 2 circle, 3 and 4 that of the prefab. */
  HurtScopeType: number;
  /** Width and height, or radius. */
  Rng: number[];
  /** Time between two waves. */
  AS: number;
  /** Waves a firing. */
  LaunchCount: number;
  /** Projectiles a wave. */
  LaunchNum: number;
  PenNum: number;
  BounceCount: number;
  BoundaryRebound: number;
  HurtMode: E_HurtMode;
  Duration: number;
  DmgInterval: number;
  /** `E_ReachesType`: the layer in which the projectile flies. */
  ReachesType: number;
  /** 0: never fires by itself. */
  CD: number;
  PullPower: number;
  RepelPower: number;

  // from the core's level
  SkillCF: number;
  CDCF: number;
  RngCF: number;
  PenNumAdd: number;
  BounceCountAdd: number;
  LaunchNumAdd: number;

  // changed by cards
  /** Closed records do not fire; copies and triggers still use them. */
  IsOpen: boolean;
  IsTeammales: boolean;
  LaunchCountAdd: number;
  AtkScopeAdd: number;
  AtkScopeTypeValueCF: number;
  SpdCF: number;
  DurationCF: number;
  DmgIntervalCF: number;
  BoundaryReboundAdd: number;
  TargetNumAdd: number;
  DmgCF: number;
  /** A fraction: 1 is certain. */
  Crit: number;
  CritRateAdd: number;
  /** A fraction of the damage. */
  CritDmg: number;
  CritDmgCFAdd: number;
  /** 1: the first hit on each monster is critical. */
  FirstTouchCirt: number;
  FirstAtkAddHarm: number;
  ContinueAtkAddHarm: number;
  /** Bonus for each monster that the projectile has hit before. */
  HitAddHarm: number;
  /** Bonuses while the hero's hp rate is below `HpValue`; `AttrId` is an `E_BaseAttributeType`. */
  BelowHpAddAttr: { HpValue: number; AttrId: number; AddValue: number }[];
  TimingTypeData: TimingTrigger[];
  BounceReset: boolean;
  MagicLockTarget: boolean;
  /** How often a chain may hit the same monster. */
  ChainCatapuletTime: number;
  ChainGoThroughHarm: boolean;
  SurbladeRepel: number;
  SurbladeBlockBullets: boolean;
  SummonDatas: SkillRecord[];

  BuffDatas?: BuffRecord[];
  KillToSkillData?: KillTrigger[];
  FewTimesData?: FewTimesTrigger[];
  UnderBuffAddSkill?: BuffTrigger[];
  /** `AttrId` is an `E_SkillAttributeType`, here and in the next three fields. */
  UnderBuffAttrAdd?: { BuffId: readonly number[]; AttrId: number; Value: number }[];
  KillToChangeAttr?: { AttrId: number; Value: number; MaxValue: number }[];
  BounceChangeAttr?: { Rate: number; Attr: number; Value: number }[];
  BounceAttrAdd?: [attr: number, value: number];
  /** An extra hit with a share of the damage. */
  RateAtk?: [rate: number, share: number];
  RateVertigo?: [rate: number, seconds: number];
  ContinueChange?: { initScale: number; changeScale: number; changeTime: number };
  MagicLight?: { Cd: number; Time: number; Count: number; BulletId: number };
  MagicHarmMult?: { Rate: number; Mult: number };
  TouchChangeBigData?: { id: readonly number[]; value: number };
  PassRouteData?: { id: number };
  /** Skills that have replaced this one. */
  ExtendSkillId?: number[];
  FireAndEleChain?: boolean;
  BaguaLeavePropId?: number;
  /** Growth of lasting damage at each tick. */
  LaserAddHarm?: number;
  TornadoIsAllScreen?: number;
  IsSpaceCreateSkill?: boolean;

  // only in copies
  /** Fired by a trigger: restarts no cooldown, counts as no use. */
  ExtraSkill?: boolean;
  /** Number of triggers that had to follow each other until the copy was fired. */
  Depth?: number;
  IsHeroSkill?: boolean;
  /** Skill that fired this one. The copy does a share of its damage. */
  ExtendTriId?: number;
  ExtendTriHarmRate?: number;
  /** `Target.uuid` of the monster at which the copy was created. */
  BornNodeUuid?: string;
  /** `Target.uuid`s of monsters hit before; one list, shared by all copies of a chain. */
  TouchedUuids?: string[];
  /** 2 and up: a beam bent by a monster. */
  LaserType?: number;
  LaserCatapultUuid?: string;
  /** Random angle, drawn by the first projectile of a wave for the others. */
  burstAngle?: number;
  ShadowPos?: Point;
}

/** A buff in a skill's record, and while it runs on a monster. */
export interface BuffRecord {
  Id: number;
  /** 1 defence, 2 lasting damage, 3 magic mark, 4 stun, 5 hit lock, 6 look only, 7 hits back. */
  Type: number;
  /** When the buff is given again: 1 restarts it, 2 replaces it, other values change nothing. */
  Status: number;
  /** Chance that a hit adds the buff. */
  range: number;
  Duration: number;
  /** Duration of a stun. */
  Dizzy: number;
  CDCF: number;
  Defense: number;
  DmgCF: number;
  DmgType: number;
  /** What lasting damage is a share of: 3 the monster's full hp, otherwise the hero's attack. */
  HurtMode: number;
  DmgInterval: number;
  DmgLimitType: readonly number[];
  DmgLimit: number;
  LayerNum: number;
  MaxLayerNum: number;
  CoreBulletId: number;
  Rate: number;
  /** `Effect` row that the buff shows. */
  PrefabUrl: number;
  ParentSkillId: number;
  CoreBaseId: number;
  IsTeammales: boolean;
  /** Time since the buff was added. */
  Time: number;
  /** Node uuid of the skill object that added the buff. */
  BulletUuid?: string;
}

// ---- hits ----

/** Data of a hit, from a skill object to a monster. */
export interface HitData {
  /** Skill id. */
  id: number;
  /** Node uuid of the skill object. */
  uuid: string;
  /** Damage before the critical roll. */
  harm: number;
  dmgType: number;
  /** Critical without a roll. */
  isCrit: boolean;
  /** A fraction: 1 is certain. */
  crit: number;
  /** Share of the damage that a critical hit adds. */
  critDmg: number;
  killAdd?: KillTrigger[];
  effectId?: number;
  isSeckill: boolean;
  isTeammales: boolean;
  coreBaseId: number;
  interval: number;
  duration: number;
  /** Growth of lasting damage at each tick. */
  addHarm: number;
}

/** A hit after all rolls, as the monster's hp take it. */
export interface DamageRecord {
  harm: number;
  isCrit: boolean;
  isTeammales?: boolean;
  /** Skill to which the damage is credited. */
  harmFrom?: number;
  /** Node uuid of the skill object; ticks have none. */
  uuid?: string;
  dmgType?: number;
  isSeckill?: boolean;
  killAdd?: KillTrigger[];
}

/**
 * Lasting damage on a monster: a hit that is repeated, of a skill or a buff. With a duration of 0 it lasts until `open` is
 * false.
 */
export interface DotRecord extends Omit<HitData, 'uuid' | 'isCrit' | 'isSeckill'> {
  /** Number of ticks so far. */
  harmCnt: number;
  /** Time since the last tick. */
  timing: number;
  open: boolean;
  isSeckill?: boolean;
  call?: () => void;
}

// ---- monsters ----

/** One shape for the monsters of all modes. Each is created once by id. */
export interface MonsterConfig extends Omit<MonsterRow, 'Name' | 'GMTest'> {
  /** Figure of an opponent in the arena, instead of that of the `Pokedex` row. */
  look?: EffectRow;
  /** `E_MonsterType`. */
  Type: number;
  CritRate: number;
  CritDmgCF: number;
}

type Element = 'Phy' | 'Fire' | 'Ice' | 'Light' | 'Wind' | 'Dark';

/** Attributes of a monster, resistances and immunities included. */
export interface MonsterStat extends Record<`${Element}Dmg${'DefenseCF' | 'Immune'}`, number> {
  ATK: number;
  AtkCF: number;
  HP: number;
  /** Seconds between two strikes. */
  CD: number;
  CDCF: number;
  DefenseCF: number;
  /** `DefenseCF`, changed by buffs. */
  RealDefenseCF: number;
}

/** What skills aim at and hit: monsters, parts of a boss, links of the dragon. */
export interface Target {
  node: GameNode;
  /** New in each life; every list that remembers monsters holds this one. */
  readonly uuid: string;
  Config: MonsterConfig;
  /** `E_MonsterType`. */
  MonsterType: number;
  /** True for the parts of the dragon. */
  readonly isSnake: boolean;
  MonsStat: MonsterStat;
  MaxHp: number;
  Hp: number;
  MonsHpRate: number;
  IsDie: boolean;
  /** Height on the screen, however far the map has scrolled. */
  ScreenPosY: number;
  hitPos: GameNode;
  boxCollider: BoxCollider | null;
  life: { reduceHp(record: DamageRecord, effectId?: number): void };
  hits: { beHurtMode(mode: E_HurtMode, hit: HitData, onTick?: () => void): void };
  defence: {
    /** True if the monster dodges the hit. */
    dodgeJudge(): boolean;
    dodgeEffect(): void;
    /** Healing when the monster hurts the hero. */
    atkToReturnHp(): void;
    /** True at the first hit of each skill on this monster. */
    IsFirstAtk(skillId: number): boolean;
  };
  buffs: {
    BuffData: Map<number, BuffRecord>;
    /** Seconds of stun left. */
    vertigoTime: number;
    addBuff(buffs: readonly BuffRecord[] | undefined, skillNodeUuid: string): void;
    IsVertigo(): boolean;
  };
  dots: { removeDotHarm(skillId: number): void };
  /** `pos` is a point on the map. */
  pursuit: { bePullToPos(pos: Point, speed?: number): void; beRepel(pos: Point, speed?: number): void };
}

/** A skill of a monster: its clock, and the values of its kind by name. `record.type === SkillType.Fire` tells which it has. */
export type MonsterSkillRecord<K extends SkillKind = SkillKind> = {
  [N in K]: MonsterSkillClock & { readonly type: (typeof SkillType)[N] } & SkillValues<N>;
}[K];

interface MonsterSkillClock {
  readonly id: number;
  hitSound: string;
  disType: E_DisType;
  size: number;
  /** Clock of the skill, in seconds. Exactly 0: cast now. */
  time: number;
  spine: number;
  warningTime: number;
  /** Current cooldown. */
  cd: number;
  /** Next cooldowns; −1: the skill is cast once. */
  nextCd: number;
  width: number;
  isTrack: number;
}

// ---- levels ----

/** Columns from the left, from 0; rows of a line upwards. */
export type Cell = readonly [column: number, row: number];

export interface EventRecord {
  Id: number;
  /** `E_EventType`. */
  Type: number;
  EventValue1: readonly number[];
  EventValue2: readonly number[];
  EventValue3: readonly number[];
}

/** `Type` is the battle's `E_ItemType`. */
export type PropRecord = Pick<PropRow, 'Id' | 'Type' | 'CF1' | 'CF2' | 'CF3'>;

export interface PropEntry {
  Count: number;
  Prop: PropRecord;
}

export interface FormationRecord {
  Id: number;
  /** Places of the formation. */
  GroupList: readonly number[];
  /** For each place a monster id or a prop ("P-3"); undefined if no monster fits. */
  GroupMonsterList: (number | string | undefined)[];
}

/** One line of the map, as the level hands it to the battlefield. */
export interface LineRecord {
  line: number;
  AtkCF: number;
  HpCF: number;
  /** Number of monsters that are placed singly. */
  density: number;
  /** The second number is a count, or a weight if one monster is drawn. */
  monterDatas: [monsterId: number, number: number][];
  /** `E_AreaMode`. */
  mode: number;
  eventDatas: EventRecord[];
  /** One formation, or none. */
  groupDatas: FormationRecord[];
  propDatas: PropEntry[];
  /** −1: none. */
  areaGuideId: number;
}

/** A line of the endless run. Factors are multipliers, not per ten thousand. */
export interface EndlessLineRecord extends Pick<LineRecord, 'line' | 'HpCF' | 'eventDatas' | 'groupDatas' | 'propDatas'> {
  atkCF: number;
  /** 0: none. */
  bossId: number;
  monterDatas: [monster: MonsterConfig, count: number][];
}

export type BossEntry = [line: number, monsterId: number, atkCF: number, hpCF: number, deadDrop: readonly number[]];

/** The bosses of a level by ascending line: five lists of one length. */
export interface BossSummary {
  bossLine: number[];
  /** Monster ids. */
  bossData: number[];
  atkCFs: number[];
  hpCFs: number[];
  deadDrop: (readonly number[])[];
}

export interface BossTrial {
  BTMonsterCfg?: BossTrialMonsterRow;
  BTCfg?: BossTrialConfigRow;
}

export interface LevelSummary {
  /** Number of lines. */
  StageLength: number;
  BossData: BossSummary;
}

/** Area of a strike: lower left corner and size. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

// ---- statistics ----

export interface HarmEntry {
  allHarm: number;
  /** Damage per second of one cast. */
  secHarm: number;
  times?: number;
  /** Battle time when the core was learnt, in seconds. */
  learnTime?: number;
}

export interface LearntCard {
  id: number;
  name: string;
  icon: string;
  /** Times learnt. */
  count: number;
  CId: number;
  special: number;
  desc: string;
}

/** A core with the cards learnt for it. */
export interface LearntCore {
  CID: number;
  icon: string;
  coreSkills: LearntCard[];
}
