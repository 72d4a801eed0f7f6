import type { Root } from 'protobufjs';
import { app } from '../engine';
import { log } from '../framework/log';
import { type Channel, DebugChannel } from './Channel';
import { type ChannelConfig, DebugChannelConfig } from './ChannelConfig';

/** Settings of the running client. */
export const Global = {
  /** True once the main scene has loaded everything. */
  isGameInit: false,
  channel: new DebugChannel() as Channel,
  version: '1.9',
  code_version: '28',
  fix_version: '0',
  /** "1.9.28". */
  get shortVersion(): string {
    return `${this.version}.${this.code_version}`;
  },
  /** "1.9.28.0". */
  get fullVersion(): string {
    return `${this.shortVersion}.${this.fix_version}`;
  },
  /** Release that the packaged files belong to. */
  hotupdate_version: '1.0.0',
  config: new DebugChannelConfig() as ChannelConfig,
  /** Parameters of the page's address. */
  urlParams: {} as Record<string, string | undefined>,
  /** Types of the game's messages. */
  protoRoot: null as Root | null,
  /** Family of the game's own font; null until it is loaded. */
  default_font: null as string | null,

  /** Logs when the game leaves the foreground and comes back. The engine itself stops the loop and the sound. */
  hideAndShow(): void {
    app.events.on('hide', () => log('【暂停】'));
    app.events.on('show', () => log('【恢复】'));
    if (!/iPhone|iPad|iPod/.test(globalThis.navigator?.userAgent)) return;
    addEventListener('gesturestart', (event) => {
      log('【监听iOS设备】', event);
      const { scale, rotation } = event as Event & { scale: number; rotation: number };
      if (scale === 1 && rotation === 0) log('【下拉手势】');
    });
  },
};

Global.hideAndShow();
