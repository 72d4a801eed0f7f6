import { E_ActGroup, E_OpenId, E_PackBuyType, E_UnlockType } from '../../../content/vocabulary';
import type { DailyRecharge, FirstRecharge, SCPermit } from '../../auto/messages';
import { Cfg, fm } from '../../framework';
import { hasClaimable } from '../Mission/rewards';
import { isSoldOut } from '../Shop/offerGoods';
import { unlocked } from '../shared/redRules';

// Whether the offers and activities of the home page are available, and whether something can be claimed there.
// Shared by red dots, entrances and dialogs, so that they agree.

const open = (group: E_ActGroup, openId: E_OpenId): boolean => fm.actCtrl.hasActGroup(group) && unlocked(openId);
const payable = (group: E_ActGroup, openId: E_OpenId): boolean => fm.rechargeCtrl.payOpen && open(group, openId);

export const R_FirstRechargeRed = {
  condition: (): boolean => payable(E_ActGroup.FirstRecharge, E_OpenId.FirstRecharge_6),

  /** Like `condition`, but from the stage that was just won, because the server's unlock comes a moment later. */
  condition2(): boolean {
    const [kind, stage] = Cfg.get('FunctionEnabled', E_OpenId.FirstRecharge_6, true)?.UnlockType[0] ?? [];
    const won = kind === E_UnlockType.Stage && stage !== undefined && fm.StageCtrl.maxStage >= stage;
    return won && fm.rechargeCtrl.payOpen && fm.actCtrl.hasActGroup(E_ActGroup.FirstRecharge);
  },

  hasDayRed: ({ DayReward }: FirstRecharge): boolean => hasClaimable(DayReward),
};

export const R_ActPassRed = {
  condition: (): boolean => payable(E_ActGroup.Pass, E_OpenId.ActPass),
  gemRedLogic: (): boolean => unlocked(E_OpenId.Gem),
  heroRedLogic: (): boolean => unlocked(E_OpenId.ChangeHero),

  hasRed: (pass: SCPermit | undefined): boolean =>
    pass?.List.some(({ IsBuy, RewardGet, RewardGot }) => IsBuy !== 0 && RewardGet > 0 && RewardGot < RewardGet) ?? false,
};

export const R_ActGoupRed = {
  condition: (): boolean => payable(E_ActGroup.Container, E_OpenId.ActGroup),
};

export const R_ActDailyRechargeRed = {
  hasRed: ({ Daily, Total }: DailyRecharge): boolean => hasClaimable(Daily) || hasClaimable(Total),
};

export const R_ActTehuiGiftRed = {
  /** Whether a gift is available for free or for a video. `type`: 1 daily, 2 weekly, 3 monthly; default: any. */
  hasRed: (type?: number): boolean =>
    fm.rechargeCtrl.tehuiGiftInfo?.GiftList.some((gift) => {
      const row = Cfg.get('PreferentialGift', gift.Id, true);
      if (!row || (type !== undefined && row.Type !== type)) return false;
      const isFree = row.BuyType === E_PackBuyType.Free || row.BuyType === E_PackBuyType.Video;
      return isFree && !isSoldOut(gift);
    }) ?? false,
};

export const R_ActSevenDayRed = {
  condition: (): boolean => payable(E_ActGroup.SevenDay, E_OpenId.ActSevenDay),
};

export const R_ActLuckyWheelRed = {
  condition: (): boolean => open(E_ActGroup.LuckyWheel, E_OpenId.LuckyWheel),
};

export const R_ActThousandDrawRed = {
  condition: (): boolean => open(E_ActGroup.ThousandDraw, E_OpenId.ThousandDraws),
};
