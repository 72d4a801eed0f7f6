import type { SCOpenPage } from '../../auto/messages';
import type { Events } from '../../engine';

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
    /** 0 for a new page, 1 for a flip. */
    [E_ActFlipCtrl.FlipPage]: [activityId: string, flip: number];
    [E_ActFlipCtrl.FlipShopPage]: [activityId: string];
    [E_ActFlipCtrl.FlipTaskPage]: [activityId: string];
    [E_ActFlipCtrl.PassPage]: [activityId: string];
    [E_ActFlipCtrl.FlipBigReward]: [activityId: string, answer: SCOpenPage];
  }
>;
