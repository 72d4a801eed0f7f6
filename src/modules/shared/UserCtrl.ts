import type {
  SCBehavior2Push,
  SCBehaviorPush,
  SCEnterServer,
  SCExpPush,
  SCLoginAccount,
  SCLoginPush,
  SCMainScene,
  SCOtherPlayerInfo,
  SCPowerPush,
  SCRename,
  SCServerList,
  ServerInfo,
  UserData,
  UserInfo,
} from '../../auto/messages';
import { Global } from '../../boot/Global';
import { afterMillis } from '../../engine';
import { BaseCtrl, bindCtrl, fm, log, show, uiMgr } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, type Status, StatusCode, serverPush } from '../../network';
import { Friends } from '../Friend/Friends';
import { E_GuideTriggerType } from '../Guide/E_Guide';
import { E_TipsEffect } from '../System/E_System';
import { E_UserCtrl, type UserEvents } from './E_User';
import { RemoteUtil } from './RemoteUtil';
import { distribute } from './snapshot';
import { E_UICtrl } from './UICtrl';

declare module '../../framework' {
  interface Facade {
    userCtrl: UserCtrl;
  }
}

/** Badges of a game server. */
export enum E_ServerTag {
  Normal = 1,
  New,
  Full,
  Recommended,
  Maintenance,
}

const NAME_ACCEPTED = 100;
/** Milliseconds from midnight until the new day's pages are asked for. */
const NEW_DAY = 2000;

type Done = () => void;
type Failed = (status: Status) => void;

/** The player: the way in, the record, level and strength. */
@bindCtrl()
export class UserCtrl extends BaseCtrl<UserEvents> {
  static override CLS_NAME = 'userCtrl';

  // ---- account ----
  openId = '';
  wxOpenId = '';
  token = '';
  isApple = false;

  // ---- servers ----
  serverList: ServerInfo[] = [];
  serverMap = new Map<number, ServerInfo>();
  selectedServer: ServerInfo | undefined;
  /** Where the player was last. */
  lastServer: number | undefined;
  /** Where the player has a character. */
  myServer: number[] = [];

  // ---- player ----
  UserData: UserData | undefined;
  /** 0 until the game login. */
  UserId = 0;
  UserName = '';
  HeadId = 300;
  UnlockHeads: number[] = [300];
  vipLv = 0;
  /** 1 until the first battle is won. */
  isNew = 1;
  readonly friends = new Friends(this);

  // ---- from the main-scene snapshot, then from pushes ----
  /** This login has its snapshot. */
  hasMainScene = false;
  UserInfo: UserInfo | undefined;
  /** Everybody begins at 1. */
  level = 1;
  exp = 0;
  power = 0;
  /** What the home page has shown: from there the number runs on. */
  seenPower: number | undefined;
  Atk: number | undefined;
  Hp: number | undefined;
  /** Variant of the content on the player's server: 1, 2 or 3. */
  ServerFlag = 1;
  /** Switches that the server sets, by their key. */
  userConfigs = new Map<number, string>();
  #stopNewDay = (): void => {};

  // ---- login ----

  /** Logs in at the account service. Type 1 is a typed id, 2 and 3 come from the channel. */
  CS_LoginAccount_Login(LoginType: number, OpenId: string, done: (answer: SCLoginAccount) => void, failed?: Failed): void {
    Server.request(
      Msg_Protocol.LoginAccount_Login,
      {
        OpenId,
        LoginType,
        GameSystem: fm.sdkCtrl.getSystem(),
        token: this.token,
        ServerTag: Global.config.SERVER_TAG,
        SystemVersion: Global.shortVersion,
        TagVersion: Global.fullVersion,
      },
      done,
      failed,
    );
  }

  CS_LoginAccount_GetServerList(OpenId: string, done: (answer: SCServerList) => void, failed?: Failed): void {
    const body = { ServerTag: Global.config.SERVER_TAG, TagVersion: Global.fullVersion, OpenId };
    Server.request(
      Msg_Protocol.LoginAccount_GetServerList,
      body,
      (answer) => {
        this.SC_LoginAccount_GetServerList(answer);
        done(answer);
      },
      failed,
    );
  }

  SC_LoginAccount_GetServerList({ ServerList, MyLastServer, MyServerList }: SCServerList): void {
    this.serverList = ServerList;
    this.serverMap = new Map(ServerList.map((server) => [server.ServerId, server]));
    this.lastServer = MyLastServer;
    this.myServer = MyServerList;
    this.selectedServer ??=
      ServerList.findLast((server) => server.ServerId === MyLastServer) ??
      ServerList.findLast((server) => server.ServerTag === E_ServerTag.Recommended) ??
      ServerList[0];
    this.emit(E_UserCtrl.SelectServer);
  }

  selectServer(server: ServerInfo): void {
    this.selectedServer = server;
    this.emit(E_UserCtrl.SelectServer);
  }

  /** Asks whether the player may enter a server. A server that takes no newcomers counts as a failure, once the player knows. */
  CS_LoginAccount_EnterServer(OpenId: string, ServerId: number, done: (allowed: boolean) => void, failed?: Failed): void {
    Server.request(
      Msg_Protocol.LoginAccount_EnterServer,
      { OpenId, ServerId },
      ({ Result }) => {
        if (Result === 1) done(true);
        else if (Result === 2) {
          done(false);
          fm.uiCtrl.showMsgTxt('服务器维护中');
        } else {
          if (Result === 3) fm.uiCtrl.showMsgTxt('当前服务器已经停止创建角色，请前往新服进行游戏');
          failed?.({ Code: StatusCode.Failed, Message: 'not allowed' });
        }
      },
      failed,
    );
  }

  /** Logs in at the game server. */
  CS_Login(OpenId: string, done: Done, failed?: Failed): void {
    Server.request(
      Msg_Protocol.Login_Login,
      { OpenId, GameSystem: fm.sdkCtrl.getSystem(), WxOpenId: this.wxOpenId, SystemVersion: Global.shortVersion },
      (answer) => {
        this.SC_Login(answer);
        done();
      },
      failed,
      { isTest: Global.config.DEBUG_SKIP_LOGIN },
    );
  }

  SC_Login(answer: SCEnterServer): void {
    this.SC_LoginPush(answer);
    this.isNew = answer.IsNew;
    fm.sdkCtrl.roleLogin(String(this.UserData?.PlayerId ?? ''));
  }

  /** The game server has forgotten this session. */
  Relogin(done: Done, failed?: Failed): void {
    this.CS_Login(this.openId, done, failed);
  }

  /** Fetches what the home page needs of every feature. */
  CS_MainScene(done: Done, failed?: Failed): void {
    let isKnown = false;
    Server.request(
      Msg_Protocol.MainScene_MainScene,
      null,
      (answer) => {
        const { curStage } = fm.StageCtrl;
        this.SC_MainScene(isKnown ? { ...answer, GuideId: 0 } : answer);
        // It comes again after a lost answer or at midnight, perhaps in a battle: the stage that is played and the guide's step stay.
        if (isKnown) fm.StageCtrl.curStage = curStage;
        isKnown = true;
        done();
      },
      failed,
      { isTest: Global.config.DEBUG_SKIP_LOGIN },
    );
  }

  SC_MainScene(answer: SCMainScene): void {
    distribute(answer);
    this.hasMainScene = true;
    this.emit(E_UserCtrl.MainSceneInfo);
  }

  /**
   * Activities begin and end with the day, and tasks, goods and free draws are there again. Offers run from the second after
   * their beginning, so the question waits for it.
   */
  override onCrossDay(): void {
    this.#stopNewDay();
    this.#stopNewDay = afterMillis(NEW_DAY, () => Server.renew());
  }

  override onDispose(): void {
    this.#stopNewDay();
  }

  CS_Login_DeleteUser(): void {
    Server.request(Msg_Protocol.Login_DeleteUser, null);
  }

  // ---- name, portrait, other players ----

  /** Address of the player's portrait. */
  getHeadIcon(): string {
    return RemoteUtil.getHeadIcon(this.HeadId);
  }

  /** Pays with a rename card (1) or with diamonds (2). */
  CS_MainScene_ChangeName(UseType: number, NewName: string): void {
    Server.request(Msg_Protocol.MainScene_ChangeName, { UseType, NewName }, (answer) => this.SC_MainScene_ChangeName(answer, NewName));
  }

  SC_MainScene_ChangeName({ NameCode }: SCRename, name: string): void {
    if (NameCode === NAME_ACCEPTED) {
      this.UserName = name;
      this.emit(E_UserCtrl.Rename);
    } else fm.uiCtrl.showMsgTxt('新昵称包含敏感词汇，改名失败!');
  }

  CS_MainScene_AvatarList(done?: Done): void {
    Server.request(Msg_Protocol.MainScene_AvatarList, null, ({ AvatarList }) => {
      this.UnlockHeads = AvatarList;
      done?.();
    });
  }

  CS_MainScene_ChangeAvatar(NewAvatar: number): void {
    Server.request(Msg_Protocol.MainScene_ChangeAvatar, { NewAvatar }, () => {
      this.HeadId = NewAvatar;
      this.emit(E_UserCtrl.AvatarChange);
    });
  }

  /** Opens a player's record. Without `open` it comes with `OtherPlayerInfo`, for a dialog that is there already. */
  lookOtherByPlayerId(playerId: string, open = true): void {
    this.CS_Login_LookOther(2, 0, playerId, open);
  }

  /** Looks up a player by user id (1) or by player id (2). */
  CS_Login_LookOther(InfoType: number, UserId: number, PlayerId: string, open = true): void {
    Server.request(Msg_Protocol.Login_LookOther, { InfoType, UserId, PlayerId }, (answer) => this.SC_Login_LookOther(answer, open));
  }

  SC_Login_LookOther(info: SCOtherPlayerInfo, open: boolean): void {
    if (open) show('UI_OtherPlayerInfoDlg', { info });
    else this.emit(E_UserCtrl.OtherPlayerInfo, info);
  }

  // ---- pushes ----

  @serverPush(Msg_Push_Protocol.LoginPush)
  SC_LoginPush({ UserData }: SCLoginPush): void {
    if (!UserData) return;
    this.UserData = UserData;
    this.UserName = UserData.UserName;
    this.HeadId = UserData.AvatarId;
    this.UserId = UserData.UserId;
  }

  @serverPush(Msg_Push_Protocol.ExpPush)
  SC_ExpPush({ Level, Exp, LevelUpReward }: SCExpPush): void {
    const levelUp = this.level < Level;
    this.level = Level;
    this.exp = Exp;
    if (levelUp) {
      this.emit(E_UserCtrl.LevelChange, LevelUpReward);
      uiMgr.waitInLine('UI_AccountUpDlg', { level: Level, reward: LevelUpReward });
      fm.guideCtrl.trigger(E_GuideTriggerType.LevelUp, Level);
      fm.uiCtrl.emit(E_UICtrl.UIWaitInLine);
    }
    this.emit(E_UserCtrl.ExpChange);
  }

  @serverPush(Msg_Push_Protocol.PowerPush)
  SC_PowerPush({ Power, ATK, HP }: SCPowerPush): void {
    const { Atk, Hp } = this;
    this.Atk = ATK;
    this.Hp = HP;
    this.power = Power;
    this.#tellChange('Atk', E_TipsEffect.ATK, Atk, ATK);
    this.#tellChange('Hp', E_TipsEffect.HP, Hp, HP);
  }

  @serverPush(Msg_Push_Protocol.BehaviorPush)
  SC_BehaviorPush(push: SCBehaviorPush): void {
    log('BehaviorPush', push);
  }

  @serverPush(Msg_Push_Protocol.Behavior2Push)
  SC_Behavior2Push(push: SCBehavior2Push): void {
    log('Behavior2Push', push);
  }

  /** A value that was not known before changes without a banner. */
  #tellChange(name: string, type: number, old: number | undefined, value: number): void {
    if (old === value) return;
    if (old !== undefined) show('UI_TipsEffect', { type, power: old, add: value - old });
    log(`${name} changed`);
    this.emit(E_UserCtrl.AtkOrHpChange);
  }

  takeSnapshot({ UserInfo, ServerFlag, Power, ATK, HP, ConfigList }: SCMainScene): void {
    this.UserInfo = UserInfo;
    this.ServerFlag = ServerFlag;
    this.power = Power;
    this.Atk = ATK;
    this.Hp = HP;
    this.userConfigs = new Map(ConfigList.map(({ systemKey, ConfigValue }) => [systemKey, ConfigValue]));
    if (!UserInfo) return;
    this.level = UserInfo.Level;
    this.exp = UserInfo.Exp;
    this.emit(E_UserCtrl.ExpChange);
  }
}
