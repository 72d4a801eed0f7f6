import { E_RewardVideoReason } from '../../../content/enums';

/** Format of the time left, on all pages of the recharge screen. */
export const OFFER_TIME = 'd天hh时mm分';

/** Reasons of the videos that pay for a pack: daily, weekly, monthly. */
export const PACK_VIDEOS = [E_RewardVideoReason.TehuiLibao, E_RewardVideoReason.TehuiLibaoWeek, E_RewardVideoReason.TehuiLibaoMonth];
