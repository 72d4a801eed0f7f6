import { LARGEST } from '../../../content/units';
import { E_Switch } from '../../../content/vocabulary';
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
import { BaseCtrl, bindCtrl, fm, log, setup, show, uiMgr } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, type Status, StatusCode, serverPush } from '../../network';
import { Friends } from '../Friend/Friends';
import { E_GuideTriggerType } from '../Guide/E_Guide';
import { E_TipsEffect } from '../System/E_System';
import { checkBuild } from './checkBuild';
import { E_UserCtrl, type UserEvents } from './E_User';
import { isFighting } from './isFighting';
import { RemoteUtil } from './RemoteUtil';
import { distribute } from './snapshot';
import { TimeUtil } from './TimeUtil';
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
/** Milliseconds after midnight at which the pages of the new day are requested. */
const NEW_DAY = 2000;
/** Seconds for which requests wait for the answer whether the server was updated. */
const PATIENCE = 3;

type Done = () => void;
type Failed = (status: Status) => void;

/** The player: login, profile, level and strength. */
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
  /** Id of the server on which the player played last. */
  lastServer: number | undefined;
  /** Ids of the servers on which the player has a character. */
  myServer: number[] = [];

  // ---- player ----
  UserData: UserData | undefined;
  /** 0 until the login at the game server. */
  UserId = 0;
  UserName = '';
  HeadId = 300;
  UnlockHeads: number[] = [300];
  vipLv = 0;
  /** 1 until the first battle is won. */
  isNew = 1;
  readonly friends = new Friends(this);

  // ---- from the main-scene snapshot, then from pushes ----
  /** True once the snapshot of this login was received. */
  hasMainScene = false;
  UserInfo: UserInfo | undefined;
  /** The level before the snapshot arrives. */
  level = 1;
  exp = 0;
  power = 0;
  /** The power that the home page showed last. The number counts on from there. */
  seenPower: number | undefined;
  Atk: number | undefined;
  Hp: number | undefined;
  /** Variant of the content for the player's server: 1, 2 or 3. */
  ServerFlag = 1;
  /** Settings of the server, by key. */
  userConfigs = new Map<number, string>();
  #stopNewDay = (): void => {};

  // ---- login ----

  /** Lets the server tell this device from others on which the player enters later. */
  readonly visit = 1 + Math.floor(Math.random() * (LARGEST - 1));
  /** How often the player had changed the device when this one logged in last. */
  #moves: number | undefined;
  /** True if the player has come back from another device, until the home page knows how far he got there. */
  wasElsewhere = false;

  /** Logs in at the login server. Type 1 uses a typed id, types 2 and 3 an account of the channel. */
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

  /** Asks whether the player may enter a game server. If it accepts no new players, shows a message and calls `failed`. */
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
  CS_Login(OpenId: string, done: Done, failed?: Failed, IsBack = 0): void {
    const { wxOpenId: WxOpenId, visit: Visit } = this;
    Server.request(
      Msg_Protocol.Login_Login,
      { OpenId, GameSystem: fm.sdkCtrl.getSystem(), WxOpenId, SystemVersion: Global.shortVersion, Visit, IsBack },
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
    this.wasElsewhere ||= this.#moves !== undefined && this.#moves !== answer.Moves;
    this.#moves = answer.Moves;
    fm.sdkCtrl.roleLogin(String(this.UserData?.PlayerId ?? ''));
  }

  /**
   * Logs in again after the game server has dropped the session. Only when the player is here, this may end a session on another
   * device. If the server was updated meanwhile, `done` never runs: a battle or purchase would begin under the notice that the
   * page has to be loaded again.
   */
  Relogin(done: Done, failed: Failed, isHere: boolean): void {
    const goOn = async (): Promise<void> => {
      const isCurrent = await Promise.race([checkBuild(), TimeUtil.wait(PATIENCE)]);
      if (isCurrent !== false) done();
    };
    this.CS_Login(this.openId, goOn, failed, isHere ? 0 : 1);
  }

  /** Loads the snapshot with the data of all features for the home page. */
  CS_MainScene(done: Done, failed?: Failed): void {
    let isRenewed = false;
    Server.request(
      Msg_Protocol.MainScene_MainScene,
      null,
      (answer) => {
        this.SC_MainScene(answer, isRenewed);
        isRenewed = true;
        done();
      },
      failed,
      { isTest: Global.config.DEBUG_SKIP_LOGIN },
    );
  }

  /** `isRenewed`: the answer came again. */
  SC_MainScene(answer: SCMainScene, isRenewed = false): void {
    const { SystemCtrl, StageCtrl } = fm;
    const { unlockFuncs } = SystemCtrl;
    // Before the first snapshot, only a new player who has just won the first stage has a stage.
    const isPlaying = StageCtrl.maxStage > 0;
    // After a visit to another device the player begins anew, but what was unlocked there was presented there. A battle goes on first.
    const isBack = isRenewed && this.wasElsewhere;
    const goesOn = isRenewed && (!isBack || isFighting());
    if (!goesOn) this.wasElsewhere = false;
    distribute(answer, goesOn);
    this.hasMainScene = true;
    // The push that a function is unlocked may have been lost with the connection, or the page was closed on the result of the battle.
    const missed = isPlaying ? answer.UnlockScene.filter((id) => !unlockFuncs.includes(id)) : SystemCtrl.unseenFuncs;
    if (!isBack) SystemCtrl.announce(missed);
    this.emit(E_UserCtrl.MainSceneInfo);
  }

  /**
   * Loads the pages of the new day: activities change, and tasks, goods and free draws are renewed. Waits a moment, because
   * offers only start in the second after midnight.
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

  /** `UseType`: 1 pays with a rename card, 2 with diamonds. */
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

  /** Opens the profile of a player. With `open` false, emits `OtherPlayerInfo` for a profile that is open already. */
  lookOtherByPlayerId(playerId: string, open = true): void {
    this.CS_Login_LookOther(2, 0, playerId, open);
  }

  /** Loads a player's profile. `InfoType`: 1 by user id, 2 by player id. */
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
    const { UserName, HeadId } = this;
    this.UserData = UserData;
    this.UserName = UserData.UserName;
    this.HeadId = UserData.AvatarId;
    this.UserId = UserData.UserId;
    // The answer to a change may have been lost.
    if (UserName !== this.UserName) this.emit(E_UserCtrl.Rename);
    if (HeadId !== this.HeadId) this.emit(E_UserCtrl.AvatarChange);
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
    const { Atk, Hp, power } = this;
    this.Atk = ATK;
    this.Hp = HP;
    this.power = Power;
    if (power !== Power) this.emit(E_UserCtrl.PowerChange);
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

  /** Shows a banner for a change, unless the old value is unknown. */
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
    const isTester = this.userConfigs.get(E_Switch.Testers) === '1';
    Global.config.USE_DEBUG_LOGIN = isTester;
    // Elsewhere than on the built page, logs are on from the start, and tests switch them off.
    if (isTester && !Global.config.SHOW_LOG) setup.showLog = true;
    if (!UserInfo) return;
    this.level = UserInfo.Level;
    this.exp = UserInfo.Exp;
    this.emit(E_UserCtrl.ExpChange);
    this.emit(E_UserCtrl.PowerChange);
    this.emit(E_UserCtrl.AtkOrHpChange);
  }
}
