import { DebugChannel } from './Channel';
import { DefaultChannelSDK } from './DefaultChannelSDK';
import type { Order } from './PlatformSDK';

/** Pays at the stand-in platform beside the game server. */
class DevelopmentSDK extends DefaultChannelSDK {
  override pay(order: Order): void {
    void import('./payOverlay').then(({ openPayOverlay }) => openPayOverlay(order));
  }
}

/** What the page installs when no host has: everything that is for sale can be bought, for no money. */
export class DevelopmentChannel extends DebugChannel {
  override sdk = new DevelopmentSDK();
}
