import { E_SystemRedType } from '../../../content/enums';
import type {
  GuildApplication,
  GuildDonateInfo,
  SCBargainPage,
  SCGuildBossPage,
  SCGuildInfo,
  SCGuildPush,
  SCMainScene,
} from '../../auto/messages';
import type { Events } from '../../engine';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, type Status, serverPush } from '../../network';
import { E_CampCtrl } from './E_Camp';

declare module '../../framework' {
  interface Facade {
    campCtrl: CampCtrl;
  }
}

enum E_PushReason {
  Left = -1,
  Joined = 1,
  NewPosition = 2,
}

/** More than this a message cannot carry. */
const MOST = 2_147_483_647;

/** The player's guild. */
@bindCtrl()
export class CampCtrl extends BaseCtrl<Events<E_CampCtrl>> {
  static override CLS_NAME = 'campCtrl';

  /** Above 0 for a member. Only the guild's own page tells its real id. */
  guildId = 0;
  guildInfo: SCGuildInfo | undefined;
  applyList: GuildApplication[] = [];
  donateList: GuildDonateInfo[] | undefined;
  cutInfo: SCBargainPage | undefined;
  bossInfo: SCGuildBossPage | undefined;

  CS_Guild_GetGuildInfo(): void {
    Server.request(Msg_Protocol.Guild_GetGuildInfo, null, (info) => this.SC_Guild_GetGuildInfo(info));
  }

  SC_Guild_GetGuildInfo(info: SCGuildInfo): void {
    this.guildId = info.GuildId;
    this.guildInfo = info;
    this.emit(E_CampCtrl.CampInfo);
  }

  CS_Guild_BossPage(done: () => void = () => {}): void {
    Server.request(Msg_Protocol.Guild_BossPage, null, (page) => {
      this.bossInfo = page;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.GuildBoss);
      this.emit(E_CampCtrl.CampBoss);
      done();
    });
  }

  /** The page of the boss has to be there: his strength stands in it. */
  CS_Guild_BossStart(begun: () => void, failed?: (status: Status) => void): void {
    Server.request(Msg_Protocol.Guild_BossStart, null, begun, failed);
  }

  /** What the fight brings comes as items. */
  CS_Guild_BossEnd(Damage: number, done: () => void, failed?: (status: Status) => void): void {
    Server.request(Msg_Protocol.Guild_BossEnd, { Damage: Math.min(Damage, MOST) }, done, failed);
  }

  @serverPush(Msg_Push_Protocol.GuildPush)
  SC_Guild_PushGuildInfo({ PushReason }: SCGuildPush): void {
    if (PushReason === E_PushReason.Joined) {
      this.guildId = 1;
      this.emit(E_CampCtrl.JoinCamp);
    } else if (PushReason === E_PushReason.NewPosition) this.CS_Guild_GetGuildInfo();
    else if (PushReason === E_PushReason.Left) this.#leave();
  }

  /** What the old guild offered lights no dots any more. */
  #leave(): void {
    this.guildId = -1;
    this.applyList = [];
    this.donateList = undefined;
    this.cutInfo = undefined;
    this.bossInfo = undefined;
    this.emit(E_CampCtrl.QuitCamp);
  }

  takeSnapshot({ GuildId }: SCMainScene): void {
    this.guildId = GuildId;
  }
}
