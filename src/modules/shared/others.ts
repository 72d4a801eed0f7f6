import type {
  ActivityInfo,
  ItemBase,
  PetWear,
  PrivilegeStatus,
  SCRechargeOrder,
  TaskInfo,
  UserEquip,
  UserRune,
  UserWear,
} from '../../auto/messages';
import { fm } from '../../framework';

/** What the shared controllers use of the features' controllers. */
interface Others {
  SystemCtrl: {
    unlockFuncs: number[];
    privilegeDoubleUnlockReward: number;
    getedFunctionReward: number[];
    isFunctionUnlock(openId: number): boolean;
    setSystemRed(kinds: readonly number[]): void;
    setRewardRed(rewards: readonly number[]): void;
    hasRed(kind: number): boolean;
    CS_Test_getTime(done?: () => void): void;
    emit(event: string): void;
  };
  rechargeCtrl: {
    payOpen: boolean;
    previlegeInfo: Map<number, PrivilegeStatus>;
    resetPayOpen(): void;
    CS_Recharge_CreateOrder(payId: number, done: (order: SCRechargeOrder) => void, notifyExt: string): void;
  };
  actCtrl: { getActsByGroup(group: number): ActivityInfo[]; resetActList(list: readonly ActivityInfo[]): void };
  campCtrl: { guildId: number };
  taskCtrl: {
    taskInfo: TaskInfo | undefined;
    openMissionDlg(): void;
    checkNextOnlineGift(time: number): void;
    emit(event: string): void;
  };
  guideCtrl: { startGuide(guideId: number): void; trigger(type: number, value: number): void };
  equipCtrl: {
    presetId: number;
    minS: number;
    minQ: number;
    setPartInfo(wear: UserWear): void;
    setAllEquips(list: readonly UserEquip[]): void;
    setAllGems(list: readonly UserRune[]): void;
    resetCurEquipMap(): void;
    emit(event: string): void;
  };
  itemCtrl: { setItems(items: readonly ItemBase[]): void };
  petCtrl: { presetId: number; petWear: PetWear | undefined; wearPetId: number; resetPetWear(): void; getWearPetId(): number };
  heroCtrl: { talentLv: number; Consume: readonly ItemBase[]; talentLv2: number; Consume2: readonly ItemBase[]; useHeroId: number };
  canteenCtrl: { power: number; maxPower: number; lastPowerTime: number };
  StageCtrl: { curStage: number; maxStage: number };
  GameCtrl: { talentPageData: object; PetPageData: object };
  umbrixCtrl: { wearUmbrixId: number };
  coreCtrl: { HeroCloseList: number[]; coreTeam: number[] };
  libraryCtrl: { UnlockMonster: number[]; RewardMonster: number[] };
}

export const others = fm as unknown as Others;
