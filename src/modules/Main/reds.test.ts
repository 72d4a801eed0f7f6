import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { E_SystemRedType as Told } from '../../../content/enums';
import { E_ActGroup, E_BuyType, E_ItemId, E_OpenId, E_UnlockType } from '../../../content/vocabulary';
import type {
  ActivityInfo,
  FlipCardGift,
  HeroDetail,
  ItemBase,
  SCFlipCardPage,
  SCGuildInfo,
  SCPetInfo,
  SCUmbrixInfo,
  UserEquip,
  UserInfo,
  UserRune,
} from '../../auto/messages';
import { Global } from '../../boot/Global';
import { BaseRed, Cfg, facade, fm, setup } from '../../framework';
import { E_ActFlipRedKey as ActFlip } from '../ActFlip/E_ActFlipRedKey';
import { E_ActFreeRewardRedKey } from '../Activity/E_ActRedKey';
import { E_CampRedKey as Camp } from '../Camp/E_CampRedKey';
import { E_ChallengeRedKey as Challenge } from '../Challenge/E_ChallengeRedKey';
import { E_HeroRedKey as Hero } from '../Hero/E_HeroRedKey';
import { E_IslandRedKey as Island } from '../Island/E_IslandRedKey';
import { E_TaskCtrl } from '../Mission/E_Task';
import { E_PetRedKey as Pet } from '../Pet/E_PetRedKey';
import { E_ShopRedKey as Shop } from '../Shop/E_ShopRedKey';
import { E_SystemCtrl } from '../System/E_System';
import { E_GameMenuRedKey, E_GameRedKey } from '../shared/E_GameRedKey';
import { E_UICtrl } from '../shared/UICtrl';
import { E_FightRedKey as Fight } from './E_FightRedKey';
import { R_FirstRechargeRed } from './offers';
import { R_FightLevelBoxRed } from './R_FightLevelBoxRed';

import.meta.glob(['../**/*Ctrl.ts', '../**/*Reds.ts', '../**/R_*.ts', '../../battle/control/*Ctrl.ts'], { eager: true });

const NOW = 1_700_000_000;
const tables = {
  GlobalConfig: [
    { Id: 12, IntArrayValue: [5000, 3000, 10000] },
    { Id: 23, IntValue: 5 },
    { Id: 29, IntValue: 1 },
    { Id: 70, IntArrayValue: [1, 1, 20, 30, 40] },
  ],
  Item: [...Object.values(E_ItemId).filter((id) => typeof id === 'number'), 900].map((Id) => ({ Id, Type: Id === 900 ? 12 : 1 })),
  FunctionEnabled: [
    { Id: E_OpenId.Equip, DisplayReward: [[2, 50]] },
    { Id: E_OpenId.Mail, DisplayReward: [] },
    { Id: E_OpenId.MonthCard, DisplayReward: [] },
    { Id: E_OpenId.FirstRecharge_6, DisplayReward: [], UnlockType: [[E_UnlockType.Stage, 2]] },
  ],
  PreferentialGift: [
    { Id: 1, Type: 1, BuyType: 1 },
    { Id: 2, Type: 1, BuyType: 2 },
    { Id: 4, Type: 2, BuyType: 3 },
  ],
  Shop: [{ Id: 5, BuyType: 3 }],
  Equipment: [{ Id: 10, Type: 1, Stage: 1, Quality: 1 }],
  EquipEnhance: [{ Id: 2 }],
  Rune: [2, 3, 7].map((Quality) => ({ Id: 200 + Quality, EquipPart: 1, Quality })),
  RuneEntry: [1, 2].map((Id) => ({ Id, Group: Id })),
  CampPrivilege: [
    { Id: 1, Apply: 0 },
    { Id: 9, Apply: 1 },
  ],
  CoreBase: [{ Id: 1, UnlockStage: 5 }],
};

beforeEach(() => {
  vi.useFakeTimers({ now: NOW * 1000 });
  setup.showLog = false;
  begin();
});
afterEach(() => vi.useRealTimers());

function begin(): void {
  vi.setSystemTime(NOW * 1000);
  Cfg.loadJson(tables);
  facade.reset();
  BaseRed.reset();
  BaseRed.root.add(E_GameRedKey.All);
  BaseRed.root.add(Pet.Pet_Switch);
}

const unlock = (...ids: E_OpenId[]): void => void fm.SystemCtrl.unlockFuncs.push(...ids);
const tell = (...kinds: Told[]): void => fm.SystemCtrl.setSystemRed(kinds);
const give = (ItemId: number, ItemCount = 1): void => fm.itemCtrl.setItems([{ ItemId, ItemCount }]);
const start = (Group: E_ActGroup, EndTime = NOW + 1): void =>
  fm.actCtrl.updateActList([{ ActivityId: String(Group), Group, StartTime: NOW - 1, EndTime } as ActivityInfo]);
/** Stores data in a controller as the server's answers would. */
const keep = <T extends object>(owner: T, data: Record<string, unknown>): void => void Object.assign(owner, data);

const box = (Stage: number, MaxBlood: number, AwardStatus: number[]): void =>
  void fm.StageCtrl.stageMap.set(Stage, { Stage, MaxBlood, AwardStatus, MaxProgress: 100, Award1: [], Award2: [], Award3: [], IsPaid: 0 });
const task = (Status: number, Day = 1) => ({ Status, Day });
const patrol = (rewards: object[]): void => {
  unlock(E_OpenId.Patrol);
  keep(fm.userCtrl, { UserInfo: {} as UserInfo });
  fm.StageCtrl.maxStage = 1;
  keep(fm.patrolCtrl, { patrolEndTime: NOW, rewards });
};
const pass = (type: number, RewardGot: number, IsBuy = 1): void => {
  unlock(E_OpenId.ActPass);
  start(E_ActGroup.Pass);
  fm.rechargeCtrl.permitInfo.set(type, {
    Id: 0,
    LeftDay: 0,
    Level: 0,
    Value: 0,
    List: [{ PayId: 0, Reward: [], RewardGet: 3, RewardGot, IsBuy }],
  });
};
const offers = (data: object): void => {
  unlock(E_OpenId.ActGroup);
  start(E_ActGroup.Container);
  keep(fm.rechargeCtrl, data as Record<string, unknown>);
};
const gifts = (Id: number, BuyCount: number, LimitCount: number): void =>
  offers({ tehuiGiftInfo: { GiftList: [{ Id, BuyCount, LimitCount }] } });
const chains = (): void => {
  unlock(E_OpenId.FreeReward);
  for (const [group, Status] of [
    [E_ActGroup.FreeReward, 2],
    [E_ActGroup.FreeReward2, 1],
  ] as const) {
    start(group);
    fm.actCtrl.freeRewards.set(String(group), { FreeRewardList: [{ Id: 1, Type: 1, Reward: [], Status }], EndTime: 0 });
  }
};
const draws = (status: number): void => {
  unlock(E_OpenId.ThousandDraws);
  start(E_ActGroup.ThousandDraw);
  keep(fm.actCtrl, { thousandDrawInfo: { FreeDrawList: [{ status }] } });
};
const carnival = (day: number, Days: number): void => {
  unlock(E_OpenId.ActSevenDay);
  start(E_ActGroup.SevenDay);
  keep(fm.taskCtrl, { sevenDayTaskInfo: { RookieDiaryList: [task(1, day)], Days, ProgressAwards: [] } });
};
/** Gems of the first slot: one in the first socket, one in the bag. */
const gems = (socketed: [quality: number, group: number], free: [quality: number, group: number], maxStage = 0): void => {
  const gem = (Ulid: string, [quality, RuneEntryId]: [number, number]) => ({ Ulid, ConfId: 200 + quality, RuneEntryId }) as UserRune;
  fm.StageCtrl.maxStage = maxStage;
  fm.equipCtrl.setAllGems([gem('in', socketed), gem('free', free)]);
  fm.equipCtrl.wearGems.set(1, new Map([[1, ['in', '', '', '', '']]]));
  fm.equipCtrl.resetCurEquipMap();
};
const bagOfGems = (quality: number, count: number, IsLock = 0): void =>
  fm.equipCtrl.setAllGems(Array.from({ length: count }, (_, i) => ({ Ulid: `${i}`, ConfId: 200 + quality, IsLock }) as UserRune));
const equips = (worn: number, free: number): void => {
  fm.equipCtrl.setAllEquips([worn, free].map((Atk, i) => ({ Ulid: `${i}`, ConfId: 10, Atk }) as UserEquip));
  fm.equipCtrl.setPartInfo({ UserId: 1, TakeWear: 1, EquipPart: [{ EquipType: 1, EquipUlid: '0', Level: 1, Runes: [], Atk: 0 }] });
  fm.equipCtrl.resetCurEquipMap();
};
const smith = (StrengthCons: ItemBase[]): void => {
  unlock(E_OpenId.Equip);
  fm.StageCtrl.maxStage = 4;
  fm.equipCtrl.EquipPartUp.set(1, { EquiptType: 1, Level: 2, Atk: 0, StrengthCons, UpgradeCons: [], RefineCons: [], EquipNew: undefined });
};
/** A weapon whose activation the player can pay, but not its second star. */
const weapon = (Star: number): void => {
  const Consume = [1, 2].map((ItemCount) => ({ ItemId: E_ItemId.Gold, ItemCount }));
  fm.umbrixCtrl.umbrixMap.set(2, { ConfId: 2, Star, Consume } as SCUmbrixInfo);
  give(E_ItemId.Gold);
};
const pet = (ConfId: number, slots: number[], PetSkill = 7, Star = 0): void => {
  fm.petCtrl.wearSkills = slots;
  fm.petCtrl.petMap.set(ConfId, { ConfId, Star, PetSkill, Consume: [] } as unknown as SCPetInfo);
};
const flip = (): void => {
  unlock(E_OpenId.ActFlip);
  start(E_ActGroup.Flip);
};
const boss = (data: object): void => {
  unlock(E_OpenId.Camp);
  const none = { BossDamage: 0, GuildDamage: 0, BoxGetList: [], GuildBoxGetList: [], BossBoxList: [], MaxTime: 0, FightTime: 0 };
  keep(fm.campCtrl, { guildId: 1, bossInfo: { ...none, ...data } });
};

// biome-ignore format: a table
const cases: [key: string, expected: boolean, situation: string, arrange: () => void][] = [
  [Fight.Patrol, true, 'rewards gathered', () => patrol([{}])],
  [Fight.Patrol, false, 'nothing gathered yet', () => patrol([])],
  [Fight.Patrol, false, 'told before the player record is there', () => { unlock(E_OpenId.Patrol); tell(Told.PatrolReward); }],
  [Fight.LevelBox, true, 'second chest reached though the first is not', () => box(1, 4000, [0, 0, 0])],
  [Fight.LevelBox, false, 'what was reached is claimed', () => box(1, 6500, [1, 1, 0])],
  [Fight.LevelBox, false, 'never won', () => box(1, 0, [0, 0, 0])],
  [Fight.Mail, true, 'read, with its reward left', () => keep(fm.SystemCtrl, { MailList: [{ IsRead: 1, Reward: [{}] }] })],
  [Fight.Mail, false, 'read, without a reward', () => keep(fm.SystemCtrl, { MailList: [{ IsRead: 1, Reward: [] }] })],
  [Fight.DailyTask, true, 'a box to claim', () => { unlock(E_OpenId.DailyTask); keep(fm.taskCtrl, { dailyTaskInfo: { TaskInfo: [task(0)], ProgressAwards: [task(1)] } }); }],
  [Fight.DailyTask, true, 'a box of the week', () => { unlock(E_OpenId.DailyTask); keep(fm.taskCtrl, { dailyTaskInfo: { WeekProgressAwards: [task(1)] } }); }],
  [Fight.DailyTask, false, 'locked', () => tell(Told.DailyTask)],
  [Fight.Achievement, true, 'an achievement to claim', () => { unlock(E_OpenId.DailyTask); keep(fm.taskCtrl, { achievementInfo: { AchievenmentList: [task(1)] } }); }],
  [Fight.Endless, true, 'a ticket', () => { unlock(E_OpenId.Endless); give(E_ItemId.EndlessTicket); }],
  [Fight.Endless, false, 'the ticket spent', () => { unlock(E_OpenId.Endless); give(E_ItemId.EndlessTicket); give(E_ItemId.EndlessTicket, 0); }],
  [Fight.FunctionPreview, true, 'a gift to take', () => unlock(E_OpenId.Equip)],
  [Fight.FunctionPreview, false, 'the gift taken', () => { unlock(E_OpenId.Equip, E_OpenId.Mail); keep(fm.SystemCtrl, { getedFunctionReward: [E_OpenId.Equip] }); }],
  [Fight.FriendAdd, false, 'friends locked', () => tell(Told.FriendAdd)],
  [Fight.FirstRecharge, true, 'told', () => { unlock(E_OpenId.FirstRecharge_6); start(E_ActGroup.FirstRecharge); tell(Told.FirstRecharge); }],
  [Fight.FirstRecharge, true, 'the reward of a day', () => { unlock(E_OpenId.FirstRecharge_6); start(E_ActGroup.FirstRecharge); keep(fm.rechargeCtrl, { firstRechargeInfo: [{ DayReward: [task(1)] }] }); }],
  [Fight.FirstRecharge, false, 'payment closed', () => { unlock(E_OpenId.FirstRecharge_6); start(E_ActGroup.FirstRecharge); tell(Told.FirstRecharge); fm.rechargeCtrl.payOpen = false; }],
  [Fight.ActMonthCard, true, 'double unlock reward', () => { unlock(E_OpenId.MonthCard); start(E_ActGroup.MonthCard); fm.SystemCtrl.privilegeDoubleUnlockReward = 1; }],
  [Fight.ActMonthCard, true, 'a gift, as soon as they come', () => { start(E_ActGroup.MonthCard); fm.SystemCtrl.setRewardRed([1]); fm.SystemCtrl.SC_ScenePush({ UnlockScene: [E_OpenId.MonthCard] }); }],
  [Fight.ActMonthCard, false, 'payment closed', () => { unlock(E_OpenId.MonthCard); start(E_ActGroup.MonthCard); fm.SystemCtrl.setRewardRed([1]); fm.rechargeCtrl.payOpen = false; }],
  [`${Fight.ActPass}_2`, true, 'a bought reward', () => pass(2, 2)],
  [`${Fight.ActPass}_2`, false, 'all taken', () => pass(2, 3)],
  [`${Fight.ActPass}_2`, false, 'not bought', () => pass(2, 0, 0)],
  [`${Fight.ActPass}_1`, false, 'gems locked', () => { pass(1, 2); tell(Told.ActPass1); }],
  [Fight.ActDailyRecharge, true, 'the reward of a day', () => offers({ dailyRechargeInfo: { List: [{ Daily: [task(1)], Total: [] }] } })],
  [Fight.ActDailyRecharge, true, 'a reward for some days', () => offers({ dailyRechargeInfo: { List: [{ Daily: [], Total: [task(1)] }] } })],
  [Fight.ActTotalRecharge, true, 'a sum is reached', () => offers({ totalRechargeInfo: { List: [task(1)] } })],
  [Fight.ActSign, true, 'a day to sign', () => offers({ signInInfo: { List: [task(1)] } })],
  [Fight.ActTehuiGift, true, 'a free gift without limit', () => gifts(1, 9, 0)],
  [Fight.ActTehuiGift, true, 'a gift for a video', () => gifts(4, 0, 1)],
  [Fight.ActTehuiGift, false, 'the free gift is taken', () => gifts(1, 1, 1)],
  [Fight.ActTehuiGift, false, 'a gift for items', () => gifts(2, 0, 1)],
  [Fight.ActTehuiGift, false, 'a gift without a row', () => gifts(3, 0, 1)],
  [Fight.ActLimit, true, 'the offer runs', () => { unlock(E_OpenId.LimitPackage); start(E_ActGroup.Limit); }],
  [Fight.ActLimit, false, 'its last second is over', () => { unlock(E_OpenId.LimitPackage); start(E_ActGroup.Limit, NOW); }],
  [Fight.ActLimit, false, 'the player has looked', () => { unlock(E_OpenId.LimitPackage); start(E_ActGroup.Limit); fm.uiCtrl.emit(E_UICtrl.EnterActLimitPage); }],
  [Fight.ActSevenDay, true, 'a task of today', () => carnival(5, 5)],
  [Fight.ActSevenDay, false, 'a task of a later day', () => carnival(5, 3)],
  [Fight.ActSevenDay, true, 'a box', () => { carnival(5, 3); keep(fm.taskCtrl, { sevenDayTaskInfo: { RookieDiaryList: [], ProgressAwards: [task(1)] } }); }],
  [Fight.ActLuckyWheel, true, 'a ticket, payment closed', () => { unlock(E_OpenId.LuckyWheel); start(E_ActGroup.LuckyWheel); give(E_ItemId.LuckyWheelTicket); fm.rechargeCtrl.payOpen = false; }],
  [Fight.ActLuckyWheel, true, 'a task to claim', () => { unlock(E_OpenId.LuckyWheel); start(E_ActGroup.LuckyWheel); keep(fm.actCtrl, { wheelTasks: [task(1)] }); }],
  [Fight.ActThousandDraw, true, 'draws to claim', () => draws(1)],
  [Fight.ActThousandDraw, false, 'all draws claimed', () => draws(2)],
  [Fight.ActThousandDraw, false, 'locked', () => { start(E_ActGroup.ThousandDraw); fm.StageCtrl.maxStage = 9; tell(Told.ThousandDraw); }],
  [`${E_ActFreeRewardRedKey.Chain}_12`, true, 'a free gift', () => chains()],
  [`${E_ActFreeRewardRedKey.Chain}_9`, false, 'the free gift that the server tells of is in the other chain', () => { chains(); tell(Told.ActivityFreeShop); }],
  [`${E_ActFreeRewardRedKey.Chain}_12`, false, 'payment closed', () => { chains(); fm.rechargeCtrl.payOpen = false; }],
  [E_GameRedKey.Energy, true, 'a free refill', () => void fm.sdkCtrl.letTimes.set(104, 1)],
  [Shop.FreeCoin, true, 'free gold', () => void fm.shopCtrl.coinInfo.set(5, { ShopId: 5, BuyCount: 0, LimitCount: 1, Reward: [], Consume: [], Index: 0 })],
  [Shop.ShopBox, true, 'a video for a box', () => void fm.sdkCtrl.letTimes.set(102, 1)],
  [Hero.Talent, false, 'no talent is left', () => { unlock(E_OpenId.Talent); give(E_ItemId.Gold, 99); }],
  [Hero.Talent, true, 'the next talent can be paid', () => { unlock(E_OpenId.Talent); keep(fm.heroCtrl, { Consume2: [{ ItemId: 1, ItemCount: 9 }] }); give(E_ItemId.Gold, 9); }],
  [Hero.Umbrix, true, 'a weapon to activate', () => { unlock(E_OpenId.Umbrix); weapon(-1); }],
  [Hero.Umbrix, false, 'its next star is dearer', () => { unlock(E_OpenId.Umbrix); weapon(1); }],
  [Hero.MaterialUse, true, 'a box to choose from', () => give(900)],
  [Hero.SmithEnhance, false, 'told too early', () => { unlock(E_OpenId.Equip); fm.StageCtrl.maxStage = 3; tell(Told.EquipStrenthen); }],
  [Hero.SmithEnhance, true, 'the next level can be paid', () => smith([])],
  [Hero.SmithEnhance, false, 'the next level is too dear', () => smith([{ ItemId: E_ItemId.Gold, ItemCount: 9 }])],
  [Hero.GemOneKeyMerge, true, 'five alike', () => bagOfGems(2, 5)],
  [Hero.GemOneKeyMerge, false, 'four alike', () => bagOfGems(2, 4)],
  [Hero.GemOneKeyMerge, false, 'five locked ones', () => bagOfGems(2, 5, 1)],
  [Hero.GemOneKeyMerge, false, 'the best there are', () => bagOfGems(7, 10)],
  [Hero.BetterEquip, true, 'stronger than the worn one', () => equips(10, 11)],
  [Hero.BetterEquip, false, 'as strong as the worn one', () => equips(10, 10)],
  [Hero.BetterGem, true, 'better than the one of its group', () => gems([2, 1], [3, 1])],
  [Hero.BetterGem, false, 'as good as the one of its group', () => gems([3, 1], [3, 1], 99)],
  [Hero.BetterGem, true, 'a free socket for another group', () => gems([3, 1], [2, 2], 1)],
  [Hero.BetterGem, false, 'all other sockets locked', () => gems([3, 1], [2, 2], 0)],
  [Pet.Core_Upgrade, false, 'the core opens later', () => { fm.StageCtrl.maxStage = 4; fm.coreCtrl.coreMap.set(1, { CoreId: 1, Level: 1, CritDmgInc: 0, Consume: [] }); }],
  [Pet.Core_Upgrade, true, 'the next level can be paid', () => { fm.StageCtrl.maxStage = 5; fm.coreCtrl.coreMap.set(1, { CoreId: 1, Level: 1, CritDmgInc: 0, Consume: [] }); }],
  [Pet.Core_Upgrade, false, 'the next level cannot be paid', () => { fm.StageCtrl.maxStage = 5; fm.coreCtrl.coreMap.set(1, { CoreId: 1, Level: 1, CritDmgInc: 0, Consume: [{ ItemId: 1, ItemCount: 9 }] }); }],
  [Pet.Pet_Upgrade, true, 'the next star can be paid', () => pet(2, [])],
  [Pet.Pet_Upgrade, false, 'the pet that everyone has', () => pet(1, [])],
  [Pet.Pet_Skill_Use, true, 'a skill for the empty slot', () => pet(1, [3, 0])],
  [Pet.Pet_Skill_Use, false, 'its skill is worn already', () => pet(1, [7, 0])],
  [Pet.Pet_Skill_Use, false, 'the pet is not owned', () => pet(1, [3, 0], 7, -1)],
  [Pet.Pet_Skill_Use, false, 'no empty slot', () => pet(1, [3, 4])],
  [Island.Canteen, true, 'a meal is ready', () => { unlock(E_OpenId.Canteen); fm.canteenCtrl.foods = [{ CreateTime: NOW, FoodValue: 5 }]; }],
  [Island.Canteen, false, 'the meal comes later', () => { unlock(E_OpenId.Canteen); fm.canteenCtrl.foods = [{ CreateTime: NOW + 1, FoodValue: 5 }]; }],
  [Island.Library, true, 'a monster without its reward', () => { unlock(E_OpenId.Book); fm.libraryCtrl.UnlockMonster = [7]; }],
  [Island.Rank, true, 'a reward for a first victory', () => { unlock(E_OpenId.Rank); keep(fm.RankCtrl, { firstPassList: [{ State: 1 }] }); }],
  [Island.Rank, false, 'all of them claimed', () => { unlock(E_OpenId.Rank); keep(fm.RankCtrl, { firstPassList: [{ State: 2 }] }); }],
  [Island.Gacha, true, 'a ticket for the wheel', () => { unlock(E_OpenId.Gacha); give(E_ItemId.Draw2Ticket); }],
  [Island.Gacha, false, 'a ticket for heroes, who cannot be changed yet', () => { unlock(E_OpenId.Gacha); give(E_ItemId.AdvancedCard); }],
  [Island.Gacha, false, 'draw screen opened, tickets left', () => { unlock(E_OpenId.Gacha); give(E_ItemId.Draw2Ticket); fm.coreCtrl.intoGachaDlg = true; }],
  [ActFlip.FlipMain, true, 'a target is reached, without tickets', () => { flip(); fm.actFlipCtrl.flipInfo.set('1', { StageList: [task(1)] } as unknown as SCFlipCardPage); }],
  [ActFlip.FlipShop, true, 'a free gift', () => { flip(); fm.actFlipCtrl.actFlipShop.set('1', [{ ShopType: E_BuyType.Free, BuyCount: 0, LimitCount: 1 } as FlipCardGift]); }],
  [ActFlip.FlipShop, false, 'only a gift for items is left', () => { flip(); fm.actFlipCtrl.actFlipShop.set('1', [{ ShopType: E_BuyType.Free, BuyCount: 1, LimitCount: 1 } as FlipCardGift, { ShopType: E_BuyType.Items, BuyCount: 0, LimitCount: 1 } as FlipCardGift]); }],
  [ActFlip.FlipTask, false, 'the task is claimed', () => { flip(); keep(fm.actFlipCtrl, { actFlipTask: new Map([['1', [task(2)]]]) }); }],
  [Challenge.ChallengeTalent, true, 'a sweep left', () => keep(fm.GameCtrl, { talentPageData: { SweepTime: 1, MaxSweepTime: 2 } })],
  [Challenge.ChallengePet, false, 'no sweep left', () => keep(fm.GameCtrl, { PetPageData: { SweepTime: 2, MaxSweepTime: 2 } })],
  [Hero.Upgrade, true, 'the next star can be paid', () => { unlock(E_OpenId.ChangeHero); fm.heroCtrl.heroMap.set(1, { Star: 0, StarConsume: [] } as unknown as HeroDetail); }],
  [Hero.Upgrade, false, 'all stars are reached', () => { unlock(E_OpenId.ChangeHero); fm.heroCtrl.heroMap.set(1, { Star: 5, StarConsume: [] } as unknown as HeroDetail); }],
  [Camp.Donate, true, 'a donation left', () => { unlock(E_OpenId.Camp); keep(fm.campCtrl, { donateList: [{ Count: 1, Max: 2 }] }); }],
  [Camp.Donate, false, 'no donation left', () => { unlock(E_OpenId.Camp); keep(fm.campCtrl, { donateList: [{ Count: 2, Max: 2 }] }); }],
  [Camp.OneKnife, false, 'the bargain is bought', () => { unlock(E_OpenId.Camp); keep(fm.campCtrl, { cutInfo: { IsBuy: 1 } }); }],
  [Camp.Talent, false, 'the talent is complete', () => { unlock(E_OpenId.Camp); keep(fm.heroCtrl, { atkTalentInfo: { AtkTalentInfoList: [{ TalentLv: 9, MaxLv: 9, CoseItem: [] }] } }); }],
  [Camp.Center, false, 'a plain member', () => { unlock(E_OpenId.Camp); keep(fm.campCtrl, { guildInfo: { Position: 1 }, applyList: [{}] }); }],
  [Camp.Center, true, 'the leader', () => { unlock(E_OpenId.Camp); keep(fm.campCtrl, { guildInfo: { Position: 9 }, applyList: [{}] }); }],
  [Camp.Center, false, 'told, then no longer the leader', () => { unlock(E_OpenId.Camp); tell(Told.GuildApplication); fm.campCtrl.SC_Guild_GetGuildInfo({ Position: 1 } as SCGuildInfo); }],
  [Camp.BossCnt, true, 'a fight left', () => boss({ MaxTime: 2, FightTime: 1 })],
  [Camp.BossReward, true, 'a box of the guild', () => boss({ GuildDamage: 5, BossBoxList: [{ Id: 1, Type: 2, Damage: 5 }], BoxGetList: [1] })],
  [Camp.BossReward, false, 'the box claimed', () => boss({ GuildDamage: 5, BossBoxList: [{ Id: 1, Type: 2, Damage: 5 }], GuildBoxGetList: [1] })],
  [Camp.Task, true, 'a task to claim', () => { unlock(E_OpenId.Camp); keep(fm.taskCtrl, { campTaskInfo: { TaskInfo: [task(1)], ProgressAwards: [] } }); }],
  [Camp.Shop, false, 'guild locked', () => tell(Told.GuildShop)],
];

test.each(cases)('%s is %s: %s', (key, expected, _, arrange) => {
  const error = vi.spyOn(console, 'error');
  arrange();
  expect(BaseRed.getRed(key)?.redLogic()).toBe(expected);
  // `redLogic` also returns false if a rule throws, so errors are checked, too.
  expect(error.mock.calls).toEqual([]);
  error.mockRestore();
});

test('every red dot is lit as soon as its function is unlocked', () => {
  const shines = (key: string): boolean | undefined => BaseRed.getRed(key)?._red;
  const lit = cases.flatMap(([key, expected, , arrange]) => {
    begin();
    arrange();
    const functions = fm.SystemCtrl.unlockFuncs.splice(0);
    if (!expected || !functions.length) return [];
    vi.advanceTimersByTime(100);
    const before = shines(key);
    unlock(...functions);
    fm.SystemCtrl.emit(E_SystemCtrl.FunctionEnabled);
    vi.advanceTimersByTime(100);
    return [[key, before, shines(key)]];
  });
  expect(lit.length).toBeGreaterThan(10);
  expect(lit).toEqual(lit.map(([key]) => [key, false, true]));
});

test('every red dot is in the tree; without a place there it would never be shown', () => {
  const keys: string[] = [E_GameRedKey, E_GameMenuRedKey, Fight, Shop, Hero, Pet, Island, Challenge, Camp].flatMap((names) =>
    Object.values(names),
  );
  // Two are never shown. The pass has a dot for each of its pages.
  expect(keys.filter((key) => !BaseRed.getRed(key))).toEqual([Fight.Gacha2, Fight.ActPass, Challenge.ChallengeLoong]);
});

test('before the login all red dots exist and are dark, without errors', () => {
  const error = vi.spyOn(console, 'error');
  Cfg.loadJson({});
  facade.reset();
  BaseRed.reset();
  BaseRed.root.add(E_GameRedKey.All);
  vi.advanceTimersByTime(1000);
  expect(error.mock.calls).toEqual([]);
  expect(BaseRed.getRed(E_GameRedKey.All)?._red).toBe(false);
  error.mockRestore();
});

test('a claimable task lights all red dots on the way to it', () => {
  const way = [Fight.DailyTask, Fight.Task, Fight.All, E_GameMenuRedKey.All, E_GameRedKey.All];
  const lit = (): string[] => way.filter((key) => BaseRed.getRed(key)?._red);
  unlock(E_OpenId.DailyTask);
  fm.SystemCtrl.emit(E_SystemCtrl.FunctionEnabled);
  vi.advanceTimersByTime(50);
  keep(fm.taskCtrl, { dailyTaskInfo: { TaskInfo: [task(1)], ProgressAwards: [] } });
  fm.taskCtrl.emit(E_TaskCtrl.TaskInfo);
  vi.advanceTimersByTime(50);
  expect(lit()).toEqual(way);
});

test('the dots of new pieces and gems go out when the player has seen them', () => {
  const shine = () => {
    vi.advanceTimersByTime(100);
    return [Hero.BetterEquip, Hero.BetterGem].map((key) => BaseRed.getRed(key)?._red);
  };
  const { equipCtrl } = fm;
  equips(10, 10);
  gems([3, 1], [3, 1], 99);
  equipCtrl.addEquips([{ Ulid: 'new', ConfId: 10, Atk: 1 } as UserEquip]);
  equipCtrl.addGems([{ Ulid: 'new', ConfId: 202, RuneEntryId: 1 } as UserRune], true);
  expect(shine()).toEqual([true, true]);
  equipCtrl.openEquipView();
  equipCtrl.seeEquip('new');
  equipCtrl.seeGem('new');
  expect(shine()).toEqual([false, false]);
});

test('the dot of a survey is lit when the configuration of the channel has arrived', () => {
  const { config } = Global;
  Global.config = { WX_SURVEY_ID: 7 };
  fm.SystemCtrl.emit(E_SystemCtrl.SetGlobalConfig);
  vi.advanceTimersByTime(100);
  Global.config = config;
  expect(BaseRed.getRed(Fight.Survey)?._red).toBe(true);
});

test('the dot of the limited offer goes out when the player has looked at it', () => {
  const shines = () => {
    vi.advanceTimersByTime(100);
    return BaseRed.getRed(Fight.ActLimit)?._red;
  };
  unlock(E_OpenId.LimitPackage);
  start(E_ActGroup.Limit);
  expect(shines()).toBe(true);
  fm.uiCtrl.emit(E_UICtrl.EnterActLimitPage);
  expect(shines()).toBe(false);
});

test.each([
  ['when its stage is won, before the server unlocks it', 2, true, true, true],
  ['not earlier', 1, true, true, false],
  ['not while payments are closed', 2, false, true, false],
  ['not when it does not run', 2, true, false, false],
])('after a battle the first recharge is offered %s', (_, maxStage, payOpen, runs, isOffered) => {
  fm.StageCtrl.maxStage = maxStage;
  fm.rechargeCtrl.payOpen = payOpen;
  if (runs) start(E_ActGroup.FirstRecharge);
  expect(R_FirstRechargeRed.condition2()).toBe(isOffered);
});

test('the arrows of the stage card show on which side chests are claimable', () => {
  box(7, 5000, [0, 0, 0]);
  box(3, 5000, [0, 0, 0]);
  box(5, 5000, [1, 1, 0]);
  const sides = [3, 5, 7].map((stage) => [R_FightLevelBoxRed.hasLeftRed(stage), R_FightLevelBoxRed.hasRightRed(stage)]);
  expect(sides).toEqual([
    [false, true],
    [true, true],
    [true, false],
  ]);
});
