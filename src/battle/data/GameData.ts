import type { SCCheckReward, SCdragonStart, SCLevelResult, SCPlayerAttr, SCWaveStart } from '../../auto/messages';
import type { CampBossMonsterRow } from '../../auto/tables';
import { log } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import type { BossTrial, LevelSummary, SkillRecord } from '../contracts';
import { CoreTables } from './CoreTables';
import { GameConfig } from './GameConfig';

/** Fight with the guild boss. Factors are multipliers, not per ten thousand. */
export interface Crusade {
  /** Phase of the boss, from 1. */
  CampBossId: number;
  AtkCF: number;
  HpCF: number;
  CampBossMonster?: CampBossMonsterRow;
}

const noLevel = (): LevelSummary => ({
  StageLength: 0,
  BossData: { bossLine: [], bossData: [], atkCFs: [], hpCFs: [], deadDrop: [] },
});

/** Battle settings that testers can change; the defaults come from `GameConfig`. Factors are multipliers, not per ten thousand. */
const newBattleConf = () => {
  const { MapConfig, ExpDis, InvincibleTime, BattlefieldScale } = GameConfig.instance;
  return {
    heroAtkCF: 1,
    heroHPCF: 1,
    monHPCF: 1,
    bossHPCF: 1,
    /** Any value but 1: rows are filled at random columns. */
    monLineType: 1,
    monLineMax: MapConfig.OneLineMonsterCount,
    monCountRate: 1,
    monLineSpace: MapConfig.SingleMonsterHeight,
    monScale: 1,
    BgMoveSpeed: MapConfig.BgMoveSpeed,
    monAreaLine: MapConfig.MonsterIntervalCount,
    /** Divisor of all cooldowns. */
    atkSpeed: 1,
    expDis: ExpDis,
    invincibleTime: InvincibleTime,
    battlefieldScale: BattlefieldScale,
  };
};
export type BattleConf = ReturnType<typeof newBattleConf>;

/** Kind, level and skills of the battle. Controllers fill this in before the scene opens. */
export class GameData extends CoreTables {
  static readonly I = new GameData();

  GAME_MODE = T_GameMode.Normal;
  /** True in the player's first battle: videos cannot renew offers yet. */
  IsNewPlayer = false;
  battleConf: BattleConf = newBattleConf();
  /** Factor of all cooldowns, changed by temporary effects. */
  skillCdRate = 1;

  // ---- the level ----

  levelTitle = '';
  bgImgArr: string[] = [];
  /** Id under which the battle is reported. */
  fight_id = '';
  levelData = noLevel();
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

  // ---- for testers ----

  testBossId = 0;
  /** Selected row in the testers' battle dialog. */
  bulletIdx = 0;
  panelType = 'skill';
  /** Two gates consist of sprint doors. */
  isRush = false;

  constructor() {
    super();
    log('==== GAMEDATA INIT ====');
  }

  // ---- kind of battle: `GameCtrl.mode` tells what is special about it ----

  get IsNormalMode(): boolean {
    return this.GAME_MODE === T_GameMode.Normal;
  }

  get IsEndlessMode(): boolean {
    return this.GAME_MODE === T_GameMode.Endless;
  }

  get IsBossMode(): boolean {
    return this.GAME_MODE === T_GameMode.Boss;
  }

  get IsSnakeMode(): boolean {
    return this.GAME_MODE === T_GameMode.Snake;
  }

  get IsCrusadeMode(): boolean {
    return this.GAME_MODE === T_GameMode.Crusade;
  }

  get IsTalentMode(): boolean {
    return this.GAME_MODE === T_GameMode.Talent;
  }

  get IsPetChallengeMode(): boolean {
    return this.GAME_MODE === T_GameMode.Pet;
  }

  get IsPvpMode(): boolean {
    return this.GAME_MODE === T_GameMode.Pvp;
  }

  get IsTeamMode(): boolean {
    return this.GAME_MODE === T_GameMode.Team;
  }

  get IsBossTestMode(): boolean {
    return this.GAME_MODE === T_GameMode.Test_1;
  }

  /** True if testers let the hero move freely, in any kind of battle. */
  get IsBossMoveTestMode(): boolean {
    return GameConfig.instance.OpenHeroBossAreaFreeMove;
  }

  /** Takes over the current settings, and resets what testers have changed. */
  setBattleConf(): void {
    this.battleConf = newBattleConf();
    this.bulletIdx = 0;
    this.panelType = 'skill';
    this.isRush = false;
  }

  /** Resets the data of a finished level. */
  clearLevel(): void {
    this.skillCdRate = 1;
    this.levelTitle = '';
    this.bgImgArr = [];
    this.BossData = {};
    this.CrusadeData = null;
    this.tryCoreId = 0;
    this.learnCoreSkillIds = [];
    this.learnSkillSystems = [];
    this.lockCoreSkillIds = [];
    this.lockSkillSystems = [];
    this.lockSkillCoreBaseIds = [];
    this.laserTouchUuidArr = [];
  }

  setImpactData(skill: SkillRecord): void {
    this.impactSkillData = skill;
  }

  addLaserTouchNode(uuid: string): void {
    if (!this.laserTouchUuidArr.includes(uuid)) this.laserTouchUuidArr.push(uuid);
  }

  delLaserTouchNode(uuid: string): void {
    const index = this.laserTouchUuidArr.indexOf(uuid);
    if (index >= 0) this.laserTouchUuidArr.splice(index, 1);
  }

  clearLaserTouchNode(): void {
    this.laserTouchUuidArr = [];
  }
}
