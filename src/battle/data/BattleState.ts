import type { SCCheckReward, SCdragonStart, SCLevelResult, SCPlayerAttr, SCWaveStart } from '../../auto/messages';
import type { CampBossMonsterRow } from '../../auto/tables';
import type { BossTrial, LevelSummary, SkillRecord } from '../contracts';

/**
 * State of the running battle. `resetBattle` gives `GameConfig` the fields of a new one, so nothing that stands here
 * outlasts its battle.
 */
export class BattleState {
  /** Written only by the scene's `Pause`. */
  IsPause = false;
  IsHeroDie = false;
  /** Speed of battle time. Written only by the scene's `BattleSpeed`. */
  TimeScale = 1;
  HeroLevel = 1;
  /** Divisor of all cooldowns, changed by frenzies and doors. */
  CDMultiple = 1;
  /** Number of the next `UI_ChooseDlg2`. */
  ChooseDlg2Count = 1;
  /** Offers that videos have renewed in this battle, and how many more they can renew. */
  WatchVideoTime = 0;
  WatchVideoLeftTime = 2;
  WatchVideo2Time = 0;
  /** True if surround blades explode at their end. */
  SurBladeBomb = false;
  /** Number of lines that an endless run skips. */
  EndlessStartLine = 10;
  /** True if the speed button offers speed 2. */
  OpenTwoSpeedMult = false;
  /** Experience waits until the hero is near; if false, it flies to him after a moment. */
  OpenExpMode = true;
}

/** Fight with the guild boss. Factors are multipliers, not per ten thousand. */
export interface Crusade {
  /** Phase of the boss, from 1. */
  CampBossId: number;
  AtkCF: number;
  HpCF: number;
  CampBossMonster?: CampBossMonsterRow;
}

/** The level of the running battle, and what its hero has learnt. `GameData` gets the fields of a new one for each battle. */
export class LevelState {
  /** True in the player's first battle: videos cannot renew offers yet. */
  IsNewPlayer = false;
  /** Number of levels from doors, which the level bar adds to the hero's level. */
  eventAddCnt = 0;
  /** Factor of all cooldowns, changed by temporary effects. */
  skillCdRate = 1;

  levelTitle = '';
  bgImgArr: string[] = [];
  /** Colour factor of the ground and colour of the mist; empty: daylight. */
  light: readonly number[] = [];
  /** Id under which the battle is reported. */
  fight_id = '';
  levelData: LevelSummary = { StageLength: 0, BossData: { bossLine: [], bossData: [], atkCFs: [], hpCFs: [], deadDrop: [] } };
  levelResult: SCLevelResult | null = null;
  checkReward: SCCheckReward | null = null;
  playerInfo: SCPlayerAttr = {};
  /** Attributes of the trial hero. */
  playerTryInfo: SCPlayerAttr = {};
  BossData: BossTrial = {};
  CrusadeData: Crusade | null = null;
  PetChallengeData: SCWaveStart | null = null;
  /** Experience for a level in the pet challenge, and the sum that the monsters of a wave leave. */
  PetChallengeLevelExp = 10000;
  DragonData: SCdragonStart | null = null;

  // ---- skills ----

  /** Core on trial; 0: none. */
  tryCoreId = 0;
  /** `CoreBullet` ids of the cores learnt in this battle, in order. */
  learnCoreSkillIds: number[] = [];
  /** Skill systems of the learnt cores, one for each. */
  learnSkillSystems: number[] = [];
  /** First `CoreBullet` id, skill system and id of the cores that the hero may learn. */
  lockCoreSkillIds: number[] = [];
  lockSkillSystems: number[] = [];
  lockSkillCoreBaseIds: number[] = [];
  impactSkillData: SkillRecord | null = null;
  /** `uuid`s of monsters that are held by a laser. */
  laserTouchUuidArr: string[] = [];
}
