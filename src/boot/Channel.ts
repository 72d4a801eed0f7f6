import { DefaultChannelSDK } from './DefaultChannelSDK';
import { origin } from './origin';
import type { PlatformSDK } from './PlatformSDK';

/** Settings and platform functions that the host gives to the client. */
export interface Channel {
  sdk: Partial<PlatformSDK>;
  channel_name: string;
  USE_LOCAL_GAME_BUNDLE: boolean;
  /** The boot scene looks for newer files. */
  USE_HOT_UPDATE: boolean;
  /** The configuration is loaded from `channel_config_url` and replaces the built-in one. */
  USE_CHANNEL_CONFIG: boolean;
  /** "{0}" stands for the version in three parts. */
  channel_config_url: string;
  /** "{0}" stands for the version in two parts. */
  hotupdate_url?: string;
}

/** The host puts its channel into the global slot before the first script runs. */
export const installedChannel = (): Channel | undefined => (globalThis as { chnl?: Channel }).chnl;

/** The default channel, if the host has installed none. */
export class DebugChannel implements Channel {
  sdk: Partial<PlatformSDK> = new DefaultChannelSDK();
  channel_name = 'web-debug';
  USE_LOCAL_GAME_BUNDLE = true;
  USE_HOT_UPDATE = false;
  USE_CHANNEL_CONFIG = false;
  channel_config_url = `${origin}/version/channel_config.qx_wx_release_1.0.0.json`;
  hotupdate_url = `${origin}/{0}/version/{1}/`;
}
