import { DebugChannel } from './Channel';
import type { Order } from './ChannelSDK';
import { DefaultChannelSDK } from './DefaultChannelSDK';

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
