import type { CSLevelResult, CSLevelStart, SCCheckReward, SCLevelData, SCLevelResult, SCPlayerAttr } from '../../auto/messages';
import { Msg_Protocol, Server, type Status } from '../../network';
import { GameData } from '../data/GameData';
import type { GameCtrl } from './GameCtrl';

type Failed = (status: Status) => void;

/** What battles ask the server. */
export class BattleRequests {
  constructor(protected readonly ctrl: GameCtrl) {}

  CS_BattleLevelStart(body: CSLevelStart, callback: (answer: SCLevelData) => void, failed?: Failed): void {
    Server.request(Msg_Protocol.Battle_LevelStart, body, callback, failed);
  }

  CS_BattleLevelResult(body: Partial<CSLevelResult>, callback: (answer: SCLevelResult) => void, failed?: Failed): void {
    Server.request(Msg_Protocol.Battle_LevelResult, body, callback, failed);
  }

  /** What the player would have if he left now. */
  CS_BattleCheckReward(body: Partial<CSLevelResult>, callback: (answer: SCCheckReward) => void): void {
    Server.request(Msg_Protocol.Battle_CheckReward, body, callback);
  }

  /** The hero's numbers. */
  CS_InitPlayerInfo(callback: (answer: SCPlayerAttr) => void, failed?: Failed): void {
    const done = (answer: SCPlayerAttr): void => {
      GameData.I.playerInfo = answer;
      callback(answer);
    };
    Server.request(Msg_Protocol.PlayerAttr_Info, null, done, failed);
  }

  /** The numbers of a hero on trial. */
  CS_InitPlayerTemp(_id: number, _callback: (answer: SCPlayerAttr) => void): void {}
}
