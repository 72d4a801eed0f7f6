import type { Channel } from './Channel';
import { ChannelSDK } from './ChannelSDK';
import type { NativeHost } from './NativeHost';
import { origin } from './origin';

/** The channel that the Android app installs. */
export class AndroidChannel implements Channel {
  readonly sdk: ChannelSDK;
  readonly channel_name = 'qx_android_release';
  readonly USE_LOCAL_GAME_BUNDLE = true;
  readonly USE_HOT_UPDATE = false;
  readonly USE_CHANNEL_CONFIG = true;
  readonly USE_DEBUG_FIGHTING_CHEAT = false;
  readonly channel_config_url = `${origin}/version/channel_config.qx_android_release_{0}.json`;

  constructor(host: NativeHost) {
    this.sdk = new ChannelSDK(host);
  }
}
