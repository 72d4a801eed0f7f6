import { log } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import type { SkillRecord } from '../contracts';
import { LevelState } from './BattleState';
import { CoreTables } from './CoreTables';
import { GameConfig } from './GameConfig';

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
  battleConf: BattleConf = newBattleConf();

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

  get IsLvMode(): boolean {
    return this.GAME_MODE === T_GameMode.LevelArea;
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
    Object.assign(this, new LevelState());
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
