import { Component, loadScene, pageAddress, preloadScene } from '../engine';
import { guard } from '../engine/core/guard';
import { log } from '../framework/log';
import { installedChannel } from './Channel';
import { Global } from './Global';
import { HotUpdate } from './HotUpdate';
import { nativeHost } from './NativeHost';
import type { PlatformSDK } from './PlatformSDK';

/** Loads a part of the program. */
type Load = () => Promise<unknown>;

const LAUNCH = 'SDK_Track_Type_10';

/** The first scene: takes the host's channel over, looks for newer files, loads the game and hands over to it. */
export class LoadScene2 extends Component {
  /** Controllers and views of all features. */
  loadScript: Load = async () => {};
  /** The scenes that follow. */
  loadScenes: Load = async () => {};
  /** The main scene stands. */
  onEntered = (): void => {};

  override start(): void {
    const channel = installedChannel();
    if (channel) Global.channel = channel;
    else console.log('未找到 chnl 对象, 请求检查sdk代码是否成功初始化!');
    Global.urlParams = parseUrlParams(pageAddress());
    guard(trackLaunch, undefined, Global.channel.sdk);
    this.#checkUpdate(() => void this.#loadBundles());
  }

  #checkUpdate(done: () => void): void {
    const { USE_HOT_UPDATE, hotupdate_url } = Global.channel;
    const host = nativeHost();
    if (!USE_HOT_UPDATE || !hotupdate_url || !host) {
      done();
      return;
    }
    log('开始检查热更');
    const url = hotupdate_url.replace('{0}', `${Global.version}.${Global.code_version}`);
    void new HotUpdate(host).checkUpdate(url, Global.hotupdate_version, done);
  }

  async #loadBundles(): Promise<void> {
    const scenes = async (): Promise<void> => {
      await this.loadScenes();
      preloadScene('MainScene');
    };
    await Promise.all([load('script', this.loadScript), load('scene', scenes)]);
    await load('MainScene', async () => loadScene('MainScene', this.onEntered));
  }
}

/** A part that fails is reported, and the start goes on. */
async function load(name: string, start: Load): Promise<void> {
  const began = performance.now();
  try {
    await start();
    log(`LoadBundle ${name}: ${(performance.now() - began).toFixed(0)}ms`);
  } catch (error) {
    console.error(`load bundle ${name} error`, error);
  }
}

/** Reports the first start on this device. Goes by what the channel itself has, without substitutes. */
function trackLaunch(sdk: Partial<PlatformSDK>): void {
  if (!sdk.track || (sdk.getStorage?.(LAUNCH, '0') ?? '0') !== '0') return;
  sdk.track('active_log', { node_id: 10, node_name: 'Launch' });
  sdk.setStorage?.(LAUNCH, '1');
}

/** Takes the text between the first two question marks as it is; nothing is decoded. */
export function parseUrlParams(address: string): Record<string, string | undefined> {
  const params: Record<string, string | undefined> = Object.create(null);
  for (const item of address.split('?')[1]?.split('&') ?? []) {
    const [key = '', value] = item.split('=');
    if (item) params[key] = value;
  }
  return params;
}
