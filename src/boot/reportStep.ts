import { guard } from '../engine/core/guard';
import { Global } from './Global';
import type { PlatformSDK } from './PlatformSDK';

/**
 * Reports a step of the first start on this device, whatever the account. Uses only operations that the channel itself
 * has. An error in the channel does not stop the start.
 */
export function reportStep(node_id: number, node_name: string): void {
  const key = `SDK_Track_Type_${node_id}`;
  const report = (sdk?: Partial<PlatformSDK>): void => {
    if (!sdk?.track || (sdk.getStorage?.(key, '0') || '0') !== '0') return;
    sdk.track('active_log', { node_id, node_name });
    sdk.setStorage?.(key, '1');
  };
  guard(report, undefined, Global.channel.sdk);
}
