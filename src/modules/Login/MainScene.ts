import { findMistakes } from '../../boot/ChannelConfig';
import { Global } from '../../boot/Global';
import { reportStep } from '../../boot/reportStep';
import { insist, trouble } from '../../boot/trouble';
import { Component, distrust, type GameNode, type Label, type ProgressBar, readFile } from '../../engine';
import { assetMgr, Cfg, facade, fm, game_bundle, pkgMgr, ResizeHandler, Str, setup, show, soundMgr, uiMgr } from '../../framework';
import { parseSchema, Server, SocketAdapter } from '../../network';
import { clicks } from '../../uikit';
import { E_SystemCtrl } from '../System/E_System';
import { checkBuild } from '../shared/checkBuild';
import { E_AudioKey, E_StorageKey, E_TrackType } from '../shared/E_Common';
import { GameStart } from '../shared/GameStart';
import { type Manifest, RemoteUtil } from '../shared/RemoteUtil';
import { TimeUtil } from '../shared/TimeUtil';
import { E_ReturnUIType } from '../shared/UICtrl';
import { loadDefaultFont, loadRareLetters } from './defaultFont';

/** Divisor for the progress bar: more than the number of loading steps, so that the bar never looks full. */
const STEPS = 11;
const SWEEP_SECONDS = 10;
const HOME_PACKAGES = ['Menu', 'Main', 'Guide'];

/** Screens to open after a battle, by `returnUI`. */
const returnViews: { readonly [type: number]: () => void } = {
  [E_ReturnUIType.BossTrial]: () => show('UI_BossTrialView'),
  [E_ReturnUIType.Endless]: () => show('UI_EndlessRankView'),
  [E_ReturnUIType.Dragon]: () => show('UI_LoongView'),
  [E_ReturnUIType.Talent]: () => show('UI_TalentChallengeView', { data: fm.GameCtrl.talentPageData }),
  [E_ReturnUIType.Pet]: () => show('UI_PetChallengeView', { data: fm.GameCtrl.PetPageData }),
  // The player may have been removed from the guild during the fight.
  [E_ReturnUIType.CampBoss]: () => show(fm.campCtrl.guildId > 0 ? 'UI_CampBossView' : 'UI_CampListView'),
  [E_ReturnUIType.Pvp]: () => show('UI_PVPRankView'),
};

/** Loads a file that is read once. A second attempt means that the first file was broken, and gets a new one from the server. */
const loadFile = (url: string): Promise<Uint8Array> =>
  new Promise((resolve, reject) =>
    assetMgr.loadRemote<Uint8Array>(url, (error, file) => {
      distrust(url);
      if (error) reject(error);
      else resolve(file);
    }),
  );

/** Loads a JSON document without the browser's cache. */
async function getJson<T extends object>(url: string): Promise<T> {
  const document: T | null = JSON.parse(new TextDecoder().decode(await readFile(`${url}?t=${Date.now()}`)));
  if (typeof document !== 'object' || !document) throw new Error(`${url} holds ${document}`);
  return document;
}

const loadPackage = (name: string): Promise<void> =>
  new Promise((resolve, reject) => pkgMgr.loadPkg(name, (failed) => (failed ? reject(name) : resolve())));

/** The scene outside battles. At the first start it loads the game, later it opens the home page. */
export class MainScene extends Component {
  /** Parent of everything that the loading screen shows. */
  loadNode!: GameNode;
  progressBar!: ProgressBar;
  lbl_tips!: Label;
  lbl_progress!: Label;
  lbl_version!: Label;

  assetDone = false;
  netDone = false;
  cfgDone = false;
  startLoad = false;
  /** Name of the present loading step. */
  reason = '';
  /** Number of loading steps begun. */
  perc = 0;
  prog = 0;
  time = 0;

  override onLoad(): void {
    this.loadNode.active = !Global.isGameInit;
    if (!Global.isGameInit || GameStart.relogin) return;
    // After a battle, the picture would flash before the home page covers it. It is shown only if that takes longer.
    this.node.opacity = 0;
    this.scheduleOnce(() => {
      this.node.opacity = 255;
    }, 1);
  }

  override start(): void {
    TimeUtil.logTime('MAIN START');
    this.lbl_version.text = `v${Global.fullVersion}`;
    if (!Global.isGameInit) this.initLogin();
    else if (GameStart.relogin) GameStart.openLogin();
    else void this.#goHome();
  }

  initLogin(): void {
    this.initSdk();
    this.startLoad = true;
    facade.reset();
    fm.sdkCtrl.setChannel(Global.channel);
    ResizeHandler.registerResizeHandler();
    uiMgr.init();
    pkgMgr.reset();
    GameStart.resetRed();
    setup.remoteUtil = RemoteUtil;
    // Looked up at each call, because a new login creates a new controller.
    setup.loadInc = () => fm.uiCtrl.loadInc();
    setup.loadDec = () => fm.uiCtrl.loadDec();
    setup.isLoading = () => fm.uiCtrl.loadingLevel > 0;
    setup.askRetry = () => trouble.ask();
    // Creates the adapter. Its socket opens when it is needed.
    void SocketAdapter.inst;
    this.initSound();
    void this.initGame();
  }

  initSdk(): void {
    reportStep(E_TrackType.LoadStart, 'BeginLoading');
  }

  initSound(): void {
    const { sdkCtrl } = fm;
    soundMgr.setMusicMute(sdkCtrl.getStorageBoolean(E_StorageKey.Music_Mute, false));
    soundMgr.setEffectMute(sdkCtrl.getStorageBoolean(E_StorageKey.Effect_Mute, false));
    soundMgr.setMusicVolume(sdkCtrl.getStorageNumber(E_StorageKey.Music_Volume, 1));
    soundMgr.setEffectVolume(sdkCtrl.getStorageNumber(E_StorageKey.Effect_Volume, 1));
    clicks.feedback = () => soundMgr.playEffect(E_AudioKey.CLICK);
  }

  async initGame(): Promise<void> {
    const { channel } = Global;
    this.onProgress('加载渠道配置文件');
    if (channel.USE_CHANNEL_CONFIG) {
      Global.config = await this.#download(() => getJson(Str.formatStr(channel.channel_config_url, Global.fullVersion)));
      const wrong = findMistakes(Global.config);
      if (wrong.length) console.error('missing or wrong in the configuration of the channel:', wrong.join(', '));
      fm.SystemCtrl.emit(E_SystemCtrl.SetGlobalConfig);
    }
    this.onProgress('加载本地资源');
    setup.showLog = Boolean(Global.config.SHOW_LOG);
    if (channel.USE_LOCAL_GAME_BUNDLE) await new Promise<void>((end) => assetMgr.loadLocalGameBundle(end));
    // Loads the font early without waiting: only the home page needs it.
    void loadDefaultFont();
    this.onProgress('加载远程资源清单');
    if (!Global.config.USE_DEBUG_REMOTE_ASSETS) {
      const { url = '', version = '' } = Global.config.remote_assets ?? {};
      const manifest = Str.formatStr(`${url}/manifest_${version}.json`, Global.version);
      RemoteUtil.setManifest(await this.#download(() => getJson<Manifest>(manifest)));
    }
    void this.loadAsset();
    void this.loadNet();
    void this.loadCfg();
  }

  async loadAsset(): Promise<void> {
    this.onProgress('加载通用素材');
    // These packages stay loaded, so that messages and the login page work without a connection.
    await Promise.all(['Common', 'Msg', 'Login'].map((name) => this.#download(() => loadPackage(name))));
    show('UI_MsgView');
    // So that the first tap is heard at once.
    soundMgr.loadMp3(E_AudioKey.CLICK, false, () => {});
    this.assetDone = true;
  }

  async loadNet(): Promise<void> {
    this.onProgress('加载网络协议');
    const load = (): Promise<string> =>
      new Promise((resolve, reject) => game_bundle.load('protos/Proto', 'text', resolve, () => reject('protos/Proto')));
    Global.protoRoot = await this.#download(async () => parseSchema(await load()));
    // A failure is handled by the login page.
    await Server.init(Global.config.socketUrl ?? '', () => {}, 0);
    this.netDone = true;
  }

  async loadCfg(): Promise<void> {
    const { url = '', protoUrl = '', version = '' } = Global.config.config ?? {};
    this.onProgress('加载游戏配置');
    await this.#download(
      () =>
        new Promise<void>((resolve, reject) =>
          Cfg.loadProto(Str.formatStr(protoUrl, version), (error) => (error ? reject(error) : resolve())),
        ),
    );
    this.onProgress('加载配置文件');
    await this.#download(async () => Cfg.loadCfg(await loadFile(Str.formatStr(url, version)), 'Cfg'));
    this.cfgDone = true;
  }

  /** Downloads with retries, under the name of the present step. */
  #download<T>(fetch: () => Promise<T>): Promise<T> {
    return insist(this.reason, fetch);
  }

  onProgress(reason: string): void {
    this.perc += 1;
    this.reason = reason;
    this.lbl_tips.text = reason;
  }

  override update(dt: number): void {
    this.time += dt;
    if (this.time > SWEEP_SECONDS) {
      this.time -= SWEEP_SECONDS;
      assetMgr.onTickClearPkg();
    }
    if (!this.startLoad) return;
    if (this.assetDone && this.netDone && this.cfgDone) this.showLoginPage();
    this.lbl_tips.text = this.reason + '...'.slice(0, Math.floor(this.time * 4) % 4);
    this.prog = Math.min(this.prog + 0.3 * dt, (this.perc + 1) / STEPS);
    this.progressBar.progress = this.prog;
    this.lbl_progress.text = `${Math.floor(this.prog * 100)}%`;
  }

  showLoginPage(): void {
    Global.isGameInit = true;
    TimeUtil.timeEnd('MAIN START');
    fm.sdkCtrl.track_active_log(E_TrackType.LoadEnd);
    this.startLoad = false;
    show('UI_LoginPage', () => {
      this.loadNode.active = false;
    });
  }

  /** Opens the home page after a battle. A new player's data may not be loaded yet, because the first battle comes first. */
  async #goHome(): Promise<void> {
    // Before the downloads, since an update of the server may have renamed their files.
    void checkBuild();
    const { userCtrl } = fm;
    const load = (done: () => void, failed: () => void): void => userCtrl.CS_MainScene(done, failed);
    if (!userCtrl.hasMainScene) await insist('main.scene', () => new Promise<void>(load));
    // After a victory the data are renewed. Without a connection the player sees the home page all the same.
    else if (userCtrl.isNew || userCtrl.wasElsewhere) await new Promise<void>((end) => load(end, end));
    await insist('通用素材', () => pkgMgr.loadLatePages());
    // Loaded here, because a player who gave up the home page would have nothing to tap.
    await Promise.all(HOME_PACKAGES.map((name) => insist('主页', () => loadPackage(name))));
    // If the session has ended meanwhile, the login page is open.
    if (this.isValid && userCtrl === fm.userCtrl) this.showHomePage();
    for (const name of HOME_PACKAGES) pkgMgr.remove(name);
  }

  showHomePage(): void {
    // Only loaded now if it has failed before.
    void loadDefaultFont();
    void loadRareLetters();
    ResizeHandler.registerResizeHandler();
    show('UI_MainMenu');
    show('UI_MsgView');
    // Messages from the battle wait until the home page is open.
    void uiMgr.show('UI_MainPage').then(() => {
      uiMgr.checkShowInLine();
      uiMgr.checkShowInLine2();
    });
    show('UI_Guide');
    returnViews[fm.uiCtrl.returnUI]?.();
    fm.uiCtrl.returnUI = E_ReturnUIType.None;
  }

  onService(): void {
    fm.sdkCtrl.callGM();
  }
}
