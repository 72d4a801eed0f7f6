import { DebugChannel } from './Channel';
import { DefaultChannelSDK } from './DefaultChannelSDK';
import { openPayOverlay } from './payOverlay';

/** Pays on the test payment page of the game server. */
class DevelopmentSDK extends DefaultChannelSDK {
  override pay = openPayOverlay;
}

/** The channel that the page installs if no host has. Everything can be bought without money. */
export class DevelopmentChannel extends DebugChannel {
  override sdk = new DevelopmentSDK();
}
