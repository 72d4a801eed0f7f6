import { E_SystemRedType } from '../../../content/enums';
import { LARGEST } from '../../../content/units';
import { NO_GUILD } from '../../../content/vocabulary';
import type {
  CSGuildList,
  DragonShop,
  GuildApplication,
  GuildDonateInfo,
  GuildLog,
  SCBargainPage,
  SCCheckReward,
  SCGuildBossPage,
  SCGuildInfo,
  SCGuildInfoList,
  SCGuildPush,
  SCGuildRankDataList,
  SCMainScene,
} from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, type Status, serverPush } from '../../network';
import { E_RankType } from '../Rank/E_Rank';
import { E_CampCtrl } from './E_Camp';
import { ownRights } from './rights';

declare module '../../framework' {
  interface Facade {
    campCtrl: CampCtrl;
  }
}

type CampEvents = Events<
  E_CampCtrl,
  {
    [E_CampCtrl.CampList]: [answer: SCGuildInfoList];
    [E_CampCtrl.SearchCamp]: [answer: SCGuildInfoList];
    [E_CampCtrl.CampBossRank]: [answer: SCGuildRankDataList];
  }
>;

/** What the player chooses when founding a guild. */
export type Founding = Pick<SCGuildInfo, 'GuildName' | 'Notice' | 'GuildFlag' | 'GuildFlag2' | 'AutoJoin'>;

enum E_PushReason {
  Left = -1,
  Joined = 1,
  /** Officers also get this when somebody has joined. */
  NewPosition = 2,
}

/** Answers to an application. */
export enum E_Application {
  Accept = 1,
  Reject,
}
/** The server's red dots of the guild. */
const GUILD_FLAGS = [
  E_SystemRedType.GuildApplication,
  E_SystemRedType.GuildTask,
  E_SystemRedType.GuildShop,
  E_SystemRedType.GuildBoss,
  E_SystemRedType.GuildBargain,
  E_SystemRedType.GuildDonate,
];
/** In place of a user id: all applicants. */
export const EVERYBODY = 0;
const GuildListPageSize = 20;

/** The player's guild. */
@bindCtrl()
export class CampCtrl extends BaseCtrl<CampEvents> {
  static override CLS_NAME = 'campCtrl';

  /** Above 0 for a member. The real id only comes with the guild's own page. */
  guildId = 0;
  guildInfo: SCGuildInfo | undefined;
  applyList: GuildApplication[] = [];
  donateList: GuildDonateInfo[] | undefined;
  guildLog: GuildLog[] | undefined;
  campShop: DragonShop[] | undefined;
  cutInfo: SCBargainPage | undefined;
  /** Kept when the player leaves the guild: a fight that has begun goes on, and needs the boss's strength. */
  bossInfo: SCGuildBossPage | undefined;

  // ---- finding, founding, leaving ----

  CS_Guild_GetGuildList(Page: number): void {
    Server.request(Msg_Protocol.Guild_GetGuildList, { Page, PageSize: GuildListPageSize }, (answer) =>
      this.emit(E_CampCtrl.CampList, answer),
    );
  }

  /** Searches by guild id or part of the name. */
  CS_Guild_FindGuildInfo(FindValue: string): void {
    Server.request(Msg_Protocol.Guild_FindGuildInfo, { FindValue }, (answer) => this.emit(E_CampCtrl.SearchCamp, answer));
  }

  /** If the guild accepts the player at once, a push says so. */
  CS_Guild_ApplyGuild(GuildId: number): void {
    Server.request(Msg_Protocol.Guild_ApplyGuild, { GuildId }, ({ AutoJoin }) => {
      if (AutoJoin !== 1) fm.uiCtrl.showMsgTxt('申请成功，等待管理员审核');
    });
  }

  CS_Guild_CreateGuild(founding: Founding): void {
    Server.request(Msg_Protocol.Guild_CreateGuild, founding, ({ GuildId }) => {
      this.guildId = GuildId;
      this.emit(E_CampCtrl.CreateCamp);
    });
  }

  CS_Guild_QuitGuild(): void {
    Server.request(Msg_Protocol.Guild_QuitGuild, null, () => {
      this.guildInfo = undefined;
      this.#leave();
    });
  }

  /** The player has left when the push says so. Only the testers' desk asks for this. */
  CS_Guild_DisbandGuild(): void {
    Server.request(Msg_Protocol.Guild_DisbandGuild);
  }

  /** Loads the guilds that the player has applied to. Only the testers' desk asks for them. */
  CS_Guild_GetApplyHistory(done?: (answer: CSGuildList) => void): void {
    Server.request(Msg_Protocol.Guild_GetApplyHistory, { Page: 0, PageSize: 50 }, done);
  }

  @serverPush(Msg_Push_Protocol.GuildPush)
  SC_Guild_PushGuildInfo({ PushReason }: SCGuildPush): void {
    if (PushReason === E_PushReason.NewPosition) this.CS_Guild_GetGuildInfo(false);
    else if (PushReason === E_PushReason.Joined || PushReason === E_PushReason.Left) this.#change(PushReason);
  }

  /** Others have accepted or removed the player. */
  #change(reason: E_PushReason.Joined | E_PushReason.Left): void {
    if (reason === E_PushReason.Joined) {
      this.guildId = 1;
      this.emit(E_CampCtrl.JoinCamp);
      // A leader's answer may come long after the application.
      fm.uiCtrl.showMsgTxt('你已加入营地');
    } else {
      this.#leave();
      fm.uiCtrl.showMsgTxt('你已离开营地');
    }
  }

  /** Deletes everything that lights the guild's red dots. */
  #leave(): void {
    this.guildId = -1;
    this.applyList = [];
    this.donateList = undefined;
    this.cutInfo = undefined;
    fm.taskCtrl.campTaskInfo = undefined;
    fm.heroCtrl.atkTalentInfo = undefined;
    for (const flag of GUILD_FLAGS) fm.SystemCtrl.deleteDefaultRed(flag);
    this.emit(E_CampCtrl.QuitCamp);
  }

  /** Also makes up for a lost answer or push, as when the player has looked at another app while waiting for the guild's answer. */
  takeSnapshot({ GuildId }: SCMainScene): void {
    const wasMember = this.guildId > 0;
    this.guildId = GuildId;
    if (GuildId > 0 === wasMember || !fm.userCtrl.hasMainScene) return;
    // Later, because no screen can open while a snapshot in the background is taken.
    queueMicrotask(() => this.#change(GuildId > 0 ? E_PushReason.Joined : E_PushReason.Left));
  }

  // ---- guild data ----

  /** `wait`: whether the loading mask covers the screen. */
  CS_Guild_GetGuildInfo(wait = true): void {
    // The push that the player was removed may have been lost with the connection.
    const failed = ({ Message }: Status): void => {
      if (Message === NO_GUILD && this.guildId > 0) this.#leave();
    };
    Server.request(Msg_Protocol.Guild_GetGuildInfo, null, (info) => this.SC_Guild_GetGuildInfo(info), failed, { wait });
  }

  SC_Guild_GetGuildInfo(info: SCGuildInfo): void {
    const before = this.guildInfo ?? info;
    this.guildId = info.GuildId;
    this.guildInfo = info;
    // Otherwise the red dot of the applications would stay for a former leader, who cannot open them.
    if (ownRights()?.Apply !== 1) fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.GuildApplication);
    this.emit(E_CampCtrl.CampInfo);
    // The answer to a change may have been lost. Its dialog waits for the event.
    if (before.GuildName !== info.GuildName) this.emit(E_CampCtrl.ChangeName);
    if (before.Notice !== info.Notice) this.emit(E_CampCtrl.ChangeNotice);
    if (before.GuildFlag !== info.GuildFlag || before.GuildFlag2 !== info.GuildFlag2) this.emit(E_CampCtrl.ChangeFlag);
  }

  CS_Guild_LogList(): void {
    Server.request(Msg_Protocol.Guild_LogList, null, ({ GuildLogList }) => {
      this.guildLog = GuildLogList;
      this.emit(E_CampCtrl.LogList);
    });
  }

  CS_Guild_UpdateGuildName(FindValue: string): void {
    Server.request(Msg_Protocol.Guild_UpdateGuildName, { FindValue }, () => this.#patch({ GuildName: FindValue }, E_CampCtrl.ChangeName));
  }

  CS_Guild_UpdateGuildNotice(FindValue: string): void {
    Server.request(Msg_Protocol.Guild_UpdateGuildNotice, { FindValue }, () => this.#patch({ Notice: FindValue }, E_CampCtrl.ChangeNotice));
  }

  CS_Guild_UpdateGuildFlag(GuildFlag: number): void {
    Server.request(Msg_Protocol.Guild_UpdateGuildFlag, { GuildFlag }, () => this.#patch({ GuildFlag }, E_CampCtrl.ChangeFlag));
  }

  /** Changes the background of the flag. */
  CS_Guild_UpdateGuildFlag2(GuildFlag: number): void {
    Server.request(Msg_Protocol.Guild_UpdateGuildFlag2, { GuildFlag }, () => this.#patch({ GuildFlag2: GuildFlag }, E_CampCtrl.ChangeFlag));
  }

  #patch(
    change: Partial<SCGuildInfo>,
    event: E_CampCtrl.ChangeName | E_CampCtrl.ChangeNotice | E_CampCtrl.ChangeFlag | E_CampCtrl.ChangeAutoJoin | E_CampCtrl.GuildExpChange,
  ): void {
    if (!this.guildInfo) return;
    Object.assign(this.guildInfo, change);
    this.emit(event);
  }

  // ---- members ----

  CS_Guild_GetGuildApplications(): void {
    Server.request(Msg_Protocol.Guild_GetGuildApplications, { Page: 0, PageSize: 20 }, ({ Applications }) => {
      this.applyList = Applications;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.GuildApplication);
      this.emit(E_CampCtrl.ApplyList);
    });
  }

  CS_Guild_ProcessApplication(HandelUserId: number, Status: E_Application): void {
    Server.request(Msg_Protocol.Guild_ProcessApplication, { HandelUserId, Status }, () => {
      this.CS_Guild_GetGuildApplications();
      if (Status === E_Application.Accept) this.CS_Guild_GetGuildInfo();
    });
  }

  /** 1 accepts every applicant at once, 2 does not. */
  CS_Guild_ChangeAuto(AutoJoin: number): void {
    Server.request(Msg_Protocol.Guild_ChangeAuto, { AutoJoin }, () => this.#patch({ AutoJoin }, E_CampCtrl.ChangeAutoJoin));
  }

  CS_Guild_ChangePosition(HandelUserId: number, Position: number): void {
    Server.request(Msg_Protocol.Guild_ChangePosition, { HandelUserId, Position }, () => {
      this.CS_Guild_GetGuildInfo();
      this.emit(E_CampCtrl.ChangePosition);
    });
  }

  CS_Guild_KickMember(HandelUserId: number): void {
    Server.request(Msg_Protocol.Guild_KickMember, { HandelUserId }, () => {
      this.CS_Guild_GetGuildInfo();
      this.emit(E_CampCtrl.KickMember);
    });
  }

  // ---- donations, shop, bargain ----

  CS_Guild_DonateList(): void {
    Server.request(Msg_Protocol.Guild_DonateList, null, ({ DonateList }) => {
      this.donateList = DonateList;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.GuildDonate);
      this.emit(E_CampCtrl.DonateList);
    });
  }

  CS_Guild_Donate(DonateId: number): void {
    Server.request(Msg_Protocol.Guild_Donate, { DonateId }, ({ GuildLv, Exp, MaxExp }) => {
      this.#patch({ GuildLv, Exp, MaxExp }, E_CampCtrl.GuildExpChange);
      this.CS_Guild_DonateList();
    });
  }

  /** Loads the guild shop. */
  CS_Guild_Page(): void {
    Server.request(Msg_Protocol.Guild_GuildShopPage, null, ({ ShopList }) => {
      this.campShop = ShopList;
      this.emit(E_CampCtrl.CampShop);
    });
  }

  CS_Guild_Buy(ShopId: number, Num: number): void {
    Server.request(Msg_Protocol.Guild_GuildShopBuy, { ShopId, Num }, () => this.CS_Guild_Page());
  }

  /** `wait`: whether the loading mask covers the screen. */
  CS_Guild_BargainPage(wait = true): void {
    const done = (page: SCBargainPage): void => {
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.GuildBargain);
      this.SC_Guild_Bargain(page);
    };
    Server.request(Msg_Protocol.Guild_BargainPage, null, done, undefined, { wait });
  }

  CS_Guild_Bargain(): void {
    Server.request(Msg_Protocol.Guild_Bargain, null, (page) => this.SC_Guild_Bargain(page));
  }

  SC_Guild_Bargain(page: SCBargainPage): void {
    this.cutInfo = page;
    this.emit(E_CampCtrl.CutInfo);
  }

  CS_Guild_BargainBuy(): void {
    Server.request(Msg_Protocol.Guild_BargainBuy, null, () => {
      if (this.cutInfo) this.SC_Guild_Bargain({ ...this.cutInfo, IsBuy: 1 });
    });
  }

  // ---- the boss ----

  /** `wait`: whether the loading mask covers the screen. */
  CS_Guild_BossPage(done: () => void = () => {}, wait = true): void {
    const told = (page: SCGuildBossPage): void => {
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.GuildBoss);
      this.SC_Guild_BossPage(page);
      done();
    };
    Server.request(Msg_Protocol.Guild_BossPage, null, told, undefined, { wait });
  }

  SC_Guild_BossPage(page: SCGuildBossPage): void {
    this.bossInfo = page;
    this.emit(E_CampCtrl.CampBoss);
  }

  /** Needs `bossInfo`, which holds the boss's strength. */
  CS_Guild_BossStart(begun: () => void, failed?: (status: Status) => void): void {
    Server.request(Msg_Protocol.Guild_BossStart, null, begun, failed);
  }

  /** The rewards also arrive as a push, but that is lost if the connection breaks. */
  CS_Guild_BossEnd(Damage: number, done: () => void, failed?: (status: Status) => void): void {
    const told = ({ Reward }: SCCheckReward): void => {
      fm.itemCtrl.campBossResutlItems = Reward.map(({ ItemId, ItemCount }) => [ItemId, ItemCount, '']);
      done();
    };
    Server.request(Msg_Protocol.Guild_BossEnd, { Damage: Math.min(Damage, LARGEST) }, told, failed);
  }

  /** Repeats the day's best fight without fighting. */
  CS_Guild_BossSweep(): void {
    Server.request(Msg_Protocol.Guild_BossSweep, null, () => this.emit(E_CampCtrl.CampBossSweep));
  }

  /** Claims every reached box. `Type`: 1 the player's own, 2 the guild's. */
  CS_Guild_BossBoxGetOneKey(Type: number): void {
    Server.request(Msg_Protocol.Guild_BossBoxGetOneKey, { Type }, (page) => this.SC_Guild_BossPage(page));
  }

  CS_Guild_BossRankPage(): void {
    Server.request(Msg_Protocol.Guild_BossRankPage, { Type: E_RankType.CampBoss }, (answer) => this.emit(E_CampCtrl.CampBossRank, answer));
  }
}
