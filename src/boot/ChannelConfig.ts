import { gateUrl, origin } from './origin';

/** Settings that a release channel can change without a new build. Missing keys count as off, 0 or empty. */
export interface ChannelConfig {
  /** 1 asks for an open id, 2 and 3 log in through the channel, 2 under a loading mask. */
  LOGIN_TYPE?: number;
  /** Diagnostic lines in the console. The server's test mode switches them on. */
  SHOW_LOG?: boolean;
  /** Entries for testers on some screens. The server's test mode switches them on. */
  USE_DEBUG_LOGIN?: boolean;
  /** Remote assets lie under their plain paths, without version folders and manifest. */
  USE_DEBUG_REMOTE_ASSETS?: boolean;
  USE_DEBUG_FIGHTING_CHEAT?: boolean;
  /** Battles are built from the client's tables, whatever the server sends. */
  USE_DEBUG_CLIENT_CONF?: boolean;
  USE_SKIP_CHOOSE_SKILL_AD?: boolean;
  /** A new player goes to the home page instead of the first battle. */
  SKIP_GUIDE_FIGHT?: boolean;
  SERVER_TAG?: number;
  /** The agreements count as accepted. */
  IGNORE_PRIVATE?: boolean;
  pay_channel?: number;
  /** Not used. Documents may contain it. */
  is_debug?: boolean;
  /** Tables and their schema; "{0}" stands for the version. */
  config?: { url: string; protoUrl: string; version: string };
  /** "{0}" stands for the client's version. */
  remote_assets?: { url: string; version: string };
  /** Address of the gate. */
  socketUrl?: string;
  /** Not used. Documents may contain it. */
  game_bundle?: { url: string; version: string };
  privacy_policy?: string;
  user_protocol?: string;
  child_protect?: string;
  /** The offline mock answers login, snapshot and battles. */
  DEBUG_SKIP_LOGIN?: boolean;
  HIDE_GUIDE?: boolean;
  WX_SURVEY_ID?: number | string;
}

/** The default configuration: all files come from the server of the page. */
export class DebugChannelConfig implements ChannelConfig {
  LOGIN_TYPE = 1;
  /** Players' consoles stay quiet. */
  SHOW_LOG = import.meta.env?.MODE !== 'production';
  USE_DEBUG_LOGIN = false;
  /** The built page comes from the game server, which knows version folders; the development server does not. */
  USE_DEBUG_REMOTE_ASSETS = import.meta.env?.DEV ?? true;
  USE_DEBUG_FIGHTING_CHEAT = true;
  USE_DEBUG_CLIENT_CONF = false;
  USE_SKIP_CHOOSE_SKILL_AD = false;
  SKIP_GUIDE_FIGHT = false;
  SERVER_TAG = 98;
  IGNORE_PRIVATE = false;
  pay_channel = 9999;
  is_debug = true;
  config = { url: `${origin}/config/config.bin`, protoUrl: `${origin}/config/config.proto`, version: '1' };
  remote_assets = { url: origin, version: '3' };
  socketUrl = gateUrl;
  game_bundle = { url: '', version: '' };
  privacy_policy = `${origin}/bundle/other/privacy_policy.txt`;
  user_protocol = `${origin}/bundle/other/user_protocol.txt`;
  child_protect = `${origin}/bundle/other/child_protect_rule.txt`;
}

/** Names of settings with another type than the default ones. Switches, numbers and texts without a default may also be missing. */
export function findMistakes(config: object, defaults: object = new DebugChannelConfig()): string[] {
  return Object.entries(defaults).flatMap(([name, value]) => {
    const given = Reflect.get(config, name) ?? undefined;
    if (typeof value === 'object' && (given === undefined || typeof given === 'object'))
      return findMistakes(given ?? {}, value).map((part) => `${name}.${part}`);
    const mayBeMissing = typeof value !== 'string' || value === '';
    return typeof given === typeof value || (mayBeMissing && given === undefined) ? [] : [name];
  });
}
