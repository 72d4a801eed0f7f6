import type {
  CSTeamBattleEnd,
  PlayerAttr,
  SCTeamBattleEnd,
  SCTeamBattleInvitePlayer,
  SCTeamBattlePage,
  SCTeamBattleStart,
} from '../../auto/messages';
import { currentScene } from '../../engine';
import { BaseCtrl, bindCtrl, fm, uiMgr } from '../../framework';
import { E_TeamCtrl, type TeamCard, type TeamEvents } from '../../modules/Team/E_Team';
import { Msg_Protocol, Msg_Push_Protocol, Server, type Status, serverPush } from '../../network';

declare module '../../framework' {
  interface Facade {
    TeamCtrl: TeamCtrl;
  }
}

type Failed = (status: Status) => void;

/** Team battles: teammate, invitations, and the attributes of both players. */
@bindCtrl()
export class TeamCtrl extends BaseCtrl<TeamEvents> {
  static override CLS_NAME = 'TeamCtrl';

  /** Team stage of the next or running battle. */
  curStageId = 1;
  /** The teammate: player id, name, hero, weapon and combat power. '' and 0 without a teammate. */
  InvitePlayerId = '';
  TeammaleName = '';
  TeammaleUseHeroId = 0;
  TeammaleUmbrixId = 0;
  TeammalePower = 0;
  teamBattlePage: SCTeamBattlePage | undefined;
  /** Attributes of both players in the running battle. */
  playerAttr: PlayerAttr | undefined;
  teammalesAttr: PlayerAttr | undefined;
  /** Element resistances of the map: ids of `ElementResistance` rows, each with its value in 1/10000. */
  mapResistance: (readonly number[])[] = [];
  /** True while the dialog with all invitations waits to be shown. */
  #isAsked = false;
  /** The last teammate who was dismissed, until a new invitation. After a lost connection the server tells again who has accepted. */
  #dismissed = '';
  /** The first player who has accepted during a team battle: the next teammate. */
  #next: SCTeamBattleInvitePlayer | undefined;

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
    this.InvitePlayerId = Teammate.InvitePlayerId;
    this.TeammaleName = Teammate.Name;
    this.TeammaleUseHeroId = Teammate.WearHero;
    this.TeammaleUmbrixId = Teammate.WearUmbrix;
    this.TeammalePower = Teammate.Power;
    this.emit(E_TeamCtrl.TeammalesInfo, this.card);
  }

  /** The teammate for the team view. */
  get card(): TeamCard {
    return {
      UserName: this.TeammaleName,
      WearHero: this.TeammaleUseHeroId,
      WearUmbrix: this.TeammaleUmbrixId,
      Power: this.TeammalePower,
    };
  }

  // ---- invitations ----

  CS_TeamBattle_InviteList(): void {
    Server.request(Msg_Protocol.TeamBattle_InviteList, null, (answer) => this.emit(E_TeamCtrl.InviteList, answer));
  }

  /** Sends invitations; a push tells who accepts. */
  CS_TeamBattle_Invite(PlayerIdList: string[], callback: () => void): void {
    if (PlayerIdList.includes(this.#dismissed)) this.#dismissed = '';
    Server.request(Msg_Protocol.TeamBattle_Invite, { PlayerIdList }, callback);
  }

  CS_TeamBattle_BeInvitedList(): void {
    this.#isAsked = false;
    Server.request(Msg_Protocol.TeamBattle_BeInvitedList, null, ({ FriendList }) => this.emit(E_TeamCtrl.BeInvitedList, FriendList));
  }

  CS_TeamBattle_Agree(PlayerId: string): void {
    Server.request(Msg_Protocol.TeamBattle_Agree, { PlayerId }, () => {
      // Another player may have been faster.
      fm.uiCtrl.showMsgTxt('已接受组队邀请');
      this.CS_TeamBattle_BeInvitedList();
    });
  }

  CS_TeamBattle_Refuse(PlayerIdList: string[]): void {
    Server.request(Msg_Protocol.TeamBattle_Refuse, { PlayerIdList }, () => this.CS_TeamBattle_BeInvitedList());
  }

  /** Invitation from another player. During a battle the dialog is queued until the main scene is back. */
  @serverPush(Msg_Push_Protocol.TeamInvitePush)
  SC_TeamInvitePush(_push: SCTeamBattleInvitePlayer): void {
    const isHome = currentScene()?.name === 'MainScene';
    if (isHome && uiMgr.hasOpened('UI_BeInvitedDlg')) {
      this.CS_TeamBattle_BeInvitedList();
      return;
    }
    if (this.#isAsked) return;
    this.#isAsked = true;
    if (isHome) uiMgr.showInLine('UI_BeInvitedDlg');
    else uiMgr.waitInLine('UI_BeInvitedDlg', { isLate: true });
  }

  /** The first player who accepts becomes the teammate, also if the team view is not open. */
  @serverPush(Msg_Push_Protocol.TeamJoinPush)
  SC_TeamJoinPush(push: SCTeamBattleInvitePlayer): void {
    const isFighting = this.teammalesAttr !== undefined;
    if (isFighting ? this.#next : this.InvitePlayerId || push.Teammate?.InvitePlayerId === this.#dismissed) return;
    if (isFighting) this.#next = push;
    else this.SC_TeamBattle_RandomTeam(push);
    fm.uiCtrl.showMsgTxt(`${push.Teammate?.Name}接受了你的组队邀请`);
  }

  /** Removes the teammate. */
  dismiss(): void {
    this.#dismissed = this.InvitePlayerId || this.#dismissed;
    this.InvitePlayerId = '';
    this.TeammaleName = '';
    this.TeammaleUseHeroId = 0;
    this.TeammaleUmbrixId = 0;
    this.TeammalePower = 0;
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
    const done = (answer: SCTeamBattleEnd): void => {
      fm.GameCtrl.stageResult.showReward(answer.Reward);
      callback(answer);
    };
    Server.request(Msg_Protocol.TeamBattle_TeamBattleEnd, body, done, failed);
  }

  /** Requests the reward of a team stage. */
  CS_TeamBattle_CheckReward(StageId: number): void {
    Server.request(Msg_Protocol.TeamBattle_CheckReward, { StageId }, ({ Reward }) => this.emit(E_TeamCtrl.CheckStageReward, Reward));
  }

  /** Drops the data of the battle after it is left, and the teammate after a team battle. */
  clearData(): void {
    if (this.teammalesAttr) this.dismiss();
    this.teamBattlePage = undefined;
    this.playerAttr = undefined;
    this.teammalesAttr = undefined;
    if (this.#next) this.SC_TeamBattle_RandomTeam(this.#next);
    this.#next = undefined;
  }
}
