import { DebugChannel } from './Channel';
import { DefaultChannelSDK } from './DefaultChannelSDK';
import type { Order } from './PlatformSDK';

/** Pays on the test payment page of the game server. */
class DevelopmentSDK extends DefaultChannelSDK {
  override pay(order: Order): void {
    void import('./payOverlay').then(({ openPayOverlay }) => openPayOverlay(order));
  }
}

/** The channel that the page installs if no host has. Everything can be bought without money. */
export class DevelopmentChannel extends DebugChannel {
  override sdk = new DevelopmentSDK();
}
