import { Component, loadScene, pageAddress, preloadScene } from '../engine';
import { Seq } from '../framework/core/Seq';
import { formatStr } from '../framework/data/formatStr';
import { log } from '../framework/log';
import { installedChannel } from './Channel';
import { Global } from './Global';
import { HotUpdate } from './HotUpdate';
import { reportStep } from './reportStep';
import { endWatch, startWatch } from './stopwatch';

/** Loads a part of the program. */
type Load = () => Promise<unknown>;

/** The first scene: takes the host's channel over, looks for newer files, loads the game and hands over to it. */
export class LoadScene2 extends Component {
  /** Controllers and views of all features. */
  loadScript: Load = async () => {};
  /** The scenes that follow. */
  loadScenes: Load = async () => {};
  /** Called when the main scene is open. */
  onEntered = (): void => {};
  /** Called when a part cannot be loaded. Only a reload of the page helps, because browsers do not fetch a failed module again. */
  onFailed = (): void => {};

  /** True when the game's script is loaded. */
  scripDone = false;
  /** True when the scenes are loaded. */
  sceneDone = false;
  readonly formatStr = formatStr;
  readonly time = startWatch;
  readonly timeEnd = endWatch;

  override start(): void {
    this.time('START');
    const channel = installedChannel();
    if (channel) Global.channel = channel;
    else console.log('未找到 chnl 对象, 请求检查sdk代码是否成功初始化!');
    reportStep(10, 'Launch');
    this.parseUrlParam();
    new Seq([{ a: (end) => this.#checkUpdate(end) }, { a: () => this.loadBundle() }]).run();
  }

  override update(): void {
    if (!this.scripDone || !this.sceneDone) return;
    this.scripDone = this.sceneDone = false;
    loadScene('MainScene', this.onEntered, this.onFailed);
    this.timeEnd('START');
  }

  /** Loads script and scenes at the same time. */
  loadBundle(): void {
    const scenes = async (): Promise<void> => {
      await this.loadScenes();
      preloadScene('MainScene');
    };
    void this.#load('Script', this.loadScript).then((there) => {
      this.scripDone = there;
    });
    void this.#load('scene', scenes).then((there) => {
      this.sceneDone = there;
    });
  }

  parseUrlParam(): void {
    Global.urlParams = readParams(pageAddress());
  }

  async #load(name: string, start: Load): Promise<boolean> {
    const stopwatch = `LoadBundle ${name.toLowerCase()}`;
    this.time(stopwatch);
    try {
      await start();
      log(`load bundle ${name} Success!!`);
      this.timeEnd(stopwatch);
      return true;
    } catch (error) {
      console.error(`load bundle ${name} error`, error);
      this.onFailed();
      return false;
    }
  }

  #checkUpdate(end: () => void): void {
    console.log('开始检查热更');
    const { USE_HOT_UPDATE, hotupdate_url } = Global.channel;
    if (!USE_HOT_UPDATE) {
      end();
      return;
    }
    const url = this.formatStr(hotupdate_url ?? '', Global.shortVersion);
    void HotUpdate.checkUpdate(url, Global.hotupdate_version, end);
  }
}

/** Reads the parameters between the first two question marks. Nothing is decoded. */
export function readParams(address: string): Record<string, string | undefined> {
  const params: Record<string, string | undefined> = Object.create(null);
  for (const item of address.split('?')[1]?.split('&') ?? []) {
    const [key = '', value] = item.split('=');
    if (item) params[key] = value;
  }
  return params;
}
