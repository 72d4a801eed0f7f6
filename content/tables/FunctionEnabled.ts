import { int, intRows, pairs, ref, table, text } from './columns';

/**
 * One row for each unlockable function: unlock rule, unlock dialog, preview gift.
 *
 * - ids 1 FunctionPreview, 2 Notice, 3 Mail, 4 MonthCard, 5 Pet, 6 Gacha, 7 ThousandDraws, 8 Equip, 9 Talent, 10 MainTask, 11 DailyTask
 * - ids 12 LuckyWheel, 13 ActSevenDay, 14 Smith, 15 FirstRecharge_6, 16 ActPass, 17 Patrol, 18 ActFlip, 19 Island, 20 Umbrix, 21 FirstRecharge_30
 * - ids 22 TalentChallenge, 23 Rank, 24 Book, 25 FreeReward, 26 PetChallenge, 27 Friend, 28 ChangeHero, 29 FirstRecharge_98, 30 Shop, 31 Gem
 * - ids 32 SevenDaySign, 33 Endless, 34 BossTrial, 35 EquipFall, 36 EquipQualityUp, 37 ActGroup, 39 Canteen, 40 PiggyBank, 42 DragonTrial, 43 Pvp, 47 GemRefine, 48 Camp, 51 LimitPackage
 * - the first rule of rows 15, 21 and 29 is [1, stage]
 * - the client never unlocks by itself: the server reads UnlockType and sends the ids
 * - a row with IsPopup has a guideId whose Guide row finds the button; at most one such row per stage, since each guide replaces the one before
 */
export const FunctionEnabled = table(
  'FunctionEnabled',
  {
    Id: int,
    /** Name in the unlock dialog and the preview. */
    Name: text,
    /** Text of the unlock dialog. */
    Desc: text,
    /** Remote picture path without extension. */
    Icon: text,
    /** Order in the preview, ascending. */
    Order: int,
    /** Pairs [kind, value]: 1 stage cleared, 2 level reached, 3 days since server start, 4 days since the character was made; all must hold. */
    UnlockType: intRows,
    /** Stage named in the refusal of the promote tab (row 36); keep equal to the stage in UnlockType. */
    UnlockStage: int,
    /** 1 = an unlock dialog and a guide trigger when the server unlocks it. */
    IsPopup: int,
    /** Guide row that locates the function's button. */
    guideId: ref('Guide'),
    /** Preview gift, pairs [item id, count]; only the first is shown; empty = not in the preview. */
    DisplayReward: pairs('Item'),
  },
  [],
);
