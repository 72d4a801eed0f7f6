import type { Root } from 'protobufjs';
import { type Channel, DebugChannel } from './Channel';
import { type ChannelConfig, DebugChannelConfig } from './ChannelConfig';

/** Settings of the running client. */
export const Global = {
  /** The main scene has loaded everything once. */
  isGameInit: false,
  channel: new DebugChannel() as Channel,
  version: '1.9',
  code_version: '28',
  fix_version: '0',
  /** Release that the packaged files belong to. */
  hotupdate_version: '1.0.0',
  config: new DebugChannelConfig() as ChannelConfig,
  /** Parameters of the page's address. */
  urlParams: {} as Record<string, string | undefined>,
  /** Types of the game's messages. */
  protoRoot: null as Root | null,
  /** Family of the game's own font, once it is there. */
  default_font: null as string | null,
};
