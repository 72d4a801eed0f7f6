import { E_SystemRedType } from '../../../content/enums';
import type {
  CSEndlessInfoResult,
  CSLevelResult,
  CSLevelStart,
  CSTalentEnd,
  CSWaveEnd,
  PvpBattleEndResult,
  SCCheckReward,
  SCEndlessInfoResult,
  SCLevelData,
  SCLevelResult,
  SCPlayerAttr,
  SCPvpBattleStart,
  SCTalentEnd,
  SCTalentStart,
  SCWaveEnd,
  SCWaveStart,
} from '../../auto/messages';
import { Global } from '../../boot/Global';
import { Cfg, fm } from '../../framework';
import { E_GameCtrl } from '../../modules/shared/E_Game';
import { Msg_Protocol, Server, type Status } from '../../network';
import { GameData } from '../data/GameData';
import type { GameCtrl } from './GameCtrl';

type Failed = (status: Status) => void;

/** Server requests of battles. */
export class BattleRequests {
  constructor(private readonly ctrl: GameCtrl) {}

  CS_BattleLevelStart(body: CSLevelStart, callback: (answer: SCLevelData) => void, failed?: Failed): void {
    const done = (answer: SCLevelData): void => {
      const { level } = this.ctrl;
      // The stage can be begun again for free if the battle cannot be loaded, or its result gets lost.
      const record = fm.StageCtrl.stageMap.get(Cfg.get('Stage', body.StageId)?.Stage ?? 0);
      if (record) record.IsPaid = 1;
      GameData.I.levelData = Global.config.USE_DEBUG_CLIENT_CONF ? level.useClientConfig() : level.useServerConfig(answer);
      callback(answer);
    };
    Server.request(Msg_Protocol.Battle_LevelStart, body, done, failed);
  }

  CS_BattleLevelResult(body: Partial<CSLevelResult>, callback: (answer: SCLevelResult) => void, failed?: Failed): void {
    const done = (answer: SCLevelResult): void => {
      GameData.I.levelResult = answer;
      this.ctrl.stageResult.apply(answer, body);
      callback(answer);
    };
    Server.request(Msg_Protocol.Battle_LevelResult, body, done, failed);
  }

  /** Requests the reward for leaving the battle now. */
  CS_BattleCheckReward(body: Partial<CSLevelResult>, callback: (answer: SCCheckReward) => void = () => {}): void {
    const done = (answer: SCCheckReward): void => {
      GameData.I.checkReward = answer;
      callback(answer);
    };
    Server.request(Msg_Protocol.Battle_CheckReward, body, done, undefined, { wait: false });
  }

  /** Costs one ticket. */
  CS_Battle_EndlessStart(callback: () => void, failed?: Failed): void {
    const done = (): void => {
      fm.StageCtrl.EndlessTime -= 1;
      callback();
    };
    Server.request(Msg_Protocol.EndLessSeason_EndlessStart, null, done, failed);
  }

  /** `Score`: metres. */
  CS_Battle_EndlessResult(body: CSEndlessInfoResult, callback: (answer: SCEndlessInfoResult) => void, failed?: Failed): void {
    const done = (answer: SCEndlessInfoResult): void => {
      this.ctrl.bestScore = answer.MaxScore;
      this.ctrl.record = answer.WinPercent;
      this.ctrl.endlessReward = answer.Reward;
      callback(answer);
    };
    Server.request(Msg_Protocol.EndLessSeason_EndlessResult, body, done, failed);
  }

  CS_Talent_TalentPage(callback: () => void = () => {}): void {
    Server.request(Msg_Protocol.Talent_TalentPage, null, (answer) => {
      this.ctrl.talentPageData = answer;
      fm.StageCtrl.maxStageTalent = answer.MaxStage + 1;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.TalentBattle);
      this.ctrl.emit(E_GameCtrl.FreshTalentPage);
      callback();
    });
  }

  CS_Talent_FightStart(StageId: number, callback: () => void, failed?: Failed): void {
    const done = (answer: SCTalentStart): void => {
      this.ctrl.talentStageId = answer.StageId;
      this.ctrl.level.getTalentData(answer);
      callback();
    };
    Server.request(Msg_Protocol.Talent_FightStart, { StageId }, done, failed);
  }

  /** `FightStat`: 1 won, 2 lost. */
  CS_Talent_FightEnd(body: CSTalentEnd, callback: () => void, failed?: Failed): void {
    const done = (answer: SCTalentEnd): void => {
      this.ctrl.talentResult = answer;
      this.CS_Talent_TalentPage();
      callback();
    };
    Server.request(Msg_Protocol.Talent_FightEnd, body, done, failed);
  }

  CS_Talent_FightSweep(): void {
    Server.request(Msg_Protocol.Talent_FightSweep, null, () => this.CS_Talent_TalentPage());
  }

  CS_Wave_Page(callback: () => void = () => {}): void {
    Server.request(Msg_Protocol.Wave_Page, null, (answer) => {
      this.ctrl.PetPageData = answer;
      fm.StageCtrl.maxStagePet = answer.MaxStage + 1;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.PetBattle);
      this.ctrl.emit(E_GameCtrl.FreshPetPage);
      callback();
    });
  }

  CS_Wave_Start(StageId: number, callback: () => void, failed?: Failed): void {
    const done = (answer: SCWaveStart): void => {
      this.ctrl.petStageId = answer.StageId;
      this.ctrl.level.getPetChallengeData(answer);
      callback();
    };
    Server.request(Msg_Protocol.Wave_Start, { StageId }, done, failed);
  }

  /** `FightStat`: 1 won, 2 lost. `Codex`: monsters that the player met. */
  CS_Wave_End(body: Pick<CSWaveEnd, 'FightStat' | 'MonsterKill' | 'Codex'>, callback: () => void, failed?: Failed): void {
    const done = (answer: SCWaveEnd): void => {
      this.ctrl.petResult = answer;
      this.CS_Wave_Page();
      callback();
    };
    Server.request(Msg_Protocol.Wave_End, body, done, failed);
  }

  CS_Wave_FightSweep(): void {
    Server.request(Msg_Protocol.Wave_FightSweep, null, () => this.CS_Wave_Page());
  }

  /** `EnemyId`: user id of the opponent. Costs one ticket. */
  CS_Pvp_PvpBattleStart(EnemyId: number, callback: () => void, failed?: Failed): void {
    const done = (answer: SCPvpBattleStart): void => {
      this.ctrl.duel = answer;
      fm.StageCtrl.PvpTime -= 1;
      callback();
    };
    Server.request(Msg_Protocol.Pvp_PvpBattleStart, { enemyUserId: EnemyId }, done, failed);
  }

  /** `IsWin`: 1 won, 2 lost. */
  CS_Pvp_PvpBattleEnd(IsWin: number, callback: (answer: PvpBattleEndResult) => void = () => {}, failed?: Failed): void {
    const done = (answer: PvpBattleEndResult): void => {
      this.ctrl.pvpRank = answer.NewRank;
      this.ctrl.pvpScore = answer.NewScore;
      callback(answer);
    };
    Server.request(Msg_Protocol.Pvp_PvpBattleEnd, { IsWin }, done, failed);
  }

  /** Requests the hero's attributes. */
  CS_InitPlayerInfo(callback: (answer: SCPlayerAttr) => void, failed?: Failed): void {
    const done = (answer: SCPlayerAttr): void => {
      GameData.I.playerInfo = answer;
      callback(answer);
    };
    // No loading mask, because the request runs while the opening curtain is visible.
    Server.request(Msg_Protocol.PlayerAttr_Info, null, done, failed, { wait: false });
  }

  /** Requests the attributes of a trial hero. */
  CS_InitPlayerTemp(TempId: number, callback: (answer: SCPlayerAttr) => void): void {
    const done = (answer: SCPlayerAttr): void => {
      GameData.I.playerTryInfo = answer;
      callback(answer);
    };
    Server.request(Msg_Protocol.PlayerAttr_Temp, { TempId }, done, undefined, { wait: false });
  }
}
