import { E_RewardVideoReason } from '../../../content/enums';

/** How the pages of the recharge screen tell the time left. */
export const OFFER_TIME = 'd天hh时mm分';

/** What a video is watched for, by the section of its pack: daily, weekly, monthly. */
export const PACK_VIDEOS = [E_RewardVideoReason.TehuiLibao, E_RewardVideoReason.TehuiLibaoWeek, E_RewardVideoReason.TehuiLibaoMonth];
