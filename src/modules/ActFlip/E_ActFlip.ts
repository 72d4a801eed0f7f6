import type { SCOpenPage } from '../../auto/messages';
import type { Events } from '../../engine';
import type { Fresh } from './Fresh';

/** Events of the flip cards. */
export enum E_ActFlipCtrl {
  FlipPage = 'FlipPage',
  FlipShopPage = 'FlipShopPage',
  FlipTaskPage = 'FlipTaskPage',
  PassPage = 'PassPage',
  FlipBigReward = 'FlipBigReward',
}

/** Payloads of the events. */
export type FlipEvents = Events<
  E_ActFlipCtrl,
  {
    [E_ActFlipCtrl.FlipPage]: [activityId: string, reason: Fresh];
    [E_ActFlipCtrl.FlipShopPage]: [activityId: string];
    [E_ActFlipCtrl.FlipTaskPage]: [activityId: string];
    [E_ActFlipCtrl.PassPage]: [activityId: string];
    [E_ActFlipCtrl.FlipBigReward]: [activityId: string, answer: SCOpenPage];
  }
>;
