import type {
  CSTeamBattleEnd,
  PlayerAttr,
  SCTeamBattleEnd,
  SCTeamBattleInvitePlayer,
  SCTeamBattlePage,
  SCTeamBattleStart,
} from '../../auto/messages';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { E_TeamCtrl, type TeamEvents } from '../../modules/Team/E_Team';
import { Msg_Protocol, Server, type Status } from '../../network';

declare module '../../framework' {
  interface Facade {
    TeamCtrl: TeamCtrl;
  }
}

type Failed = (status: Status) => void;

/** Battles for two: who goes with the player, and what the server says of both. */
@bindCtrl()
export class TeamCtrl extends BaseCtrl<TeamEvents> {
  static override CLS_NAME = 'TeamCtrl';

  /** Team stage of the next or running battle. */
  curStageId = 1;
  /** The teammate: player id, name, hero and weapon. '' and 0: the player stands alone. */
  InvitePlayerId = '';
  TeammaleName = '';
  TeammaleUseHeroId = 0;
  TeammaleUmbrixId = 0;
  teamBattlePage: SCTeamBattlePage | undefined;
  /** What both bring into the running battle. */
  playerAttr: PlayerAttr | undefined;
  teammalesAttr: PlayerAttr | undefined;
  /** What the land makes of elements: rows of `ElementResistance`, each with its value in 1/10000. */
  mapResistance: (readonly number[])[] = [];

  CS_TeamBattle_GetTeamBattleInfo(): void {
    Server.request(Msg_Protocol.TeamBattle_GetTeamBattleInfo, null, (answer) => {
      this.teamBattlePage = answer;
      this.emit(E_TeamCtrl.TeamBattlePage);
    });
  }

  CS_TeamBattle_RandomTeam(): void {
    Server.request(Msg_Protocol.TeamBattle_RandomTeam, null, (answer) => this.SC_TeamBattle_RandomTeam(answer));
  }

  SC_TeamBattle_RandomTeam({ Teammate }: SCTeamBattleInvitePlayer): void {
    if (!Teammate) return;
    const { InvitePlayerId, Name: UserName, WearHero, WearUmbrix, Power } = Teammate;
    this.InvitePlayerId = InvitePlayerId;
    this.TeammaleName = UserName;
    this.TeammaleUseHeroId = WearHero;
    this.TeammaleUmbrixId = WearUmbrix;
    this.emit(E_TeamCtrl.TeammalesInfo, { UserName, WearHero, WearUmbrix, Power });
  }

  /** The player goes alone again. */
  dismiss(): void {
    this.InvitePlayerId = '';
    this.TeammaleName = '';
    this.TeammaleUseHeroId = 0;
    this.TeammaleUmbrixId = 0;
  }

  CS_TeamBattle_TeamBattleStart(callback: () => void, failed?: Failed): void {
    const { curStageId: StageId, InvitePlayerId } = this;
    const done = (answer: SCTeamBattleStart): void => {
      this.playerAttr = answer.Attr;
      this.teammalesAttr = answer.TeammateAttr;
      this.mapResistance = fm.GameCtrl.level.getRepeatedIntData(answer.MapResistance);
      fm.GameCtrl.level.useTeamConfig(answer);
      callback();
    };
    Server.request(Msg_Protocol.TeamBattle_TeamBattleStart, { StageId, InvitePlayerId }, done, failed);
  }

  CS_TeamBattle_TeamBattleEnd(body: Partial<CSTeamBattleEnd>, callback: (answer: SCTeamBattleEnd) => void, failed?: Failed): void {
    Server.request(Msg_Protocol.TeamBattle_TeamBattleEnd, body, callback, failed);
  }

  /** What a stage gives, by its number. */
  CS_TeamBattle_CheckReward(StageId: number): void {
    Server.request(Msg_Protocol.TeamBattle_CheckReward, { StageId }, ({ Reward }) => this.emit(E_TeamCtrl.CheckStageReward, Reward));
  }

  /** The battle is left. */
  clearData(): void {
    this.teamBattlePage = undefined;
    this.playerAttr = undefined;
    this.teammalesAttr = undefined;
  }
}
