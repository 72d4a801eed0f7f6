import type { SCMainScene } from '../../auto/messages';
import { guard } from '../../engine/core/guard';
import { fm } from '../../framework';
import { E_EquipCtrl } from '../Equip/E_Equip';
import { E_TaskCtrl } from '../Mission/E_Task';
import { E_SystemCtrl } from '../System/E_System';
import { E_UserCtrl } from './UserCtrl';

const DEFAULT_HERO = 300;

type Part = (scene: SCMainScene) => void;

/** Parts of the snapshot with the controllers that keep them. Later ones may rely on earlier ones. */
const parts: Part[] = [
  ({ UserInfo, ServerFlag }) => {
    fm.userCtrl.UserInfo = UserInfo;
    fm.userCtrl.ServerFlag = ServerFlag;
  },
  ({ EquipPart, EquipList, RuneList }) => {
    const { equipCtrl } = fm;
    if (EquipPart) {
      equipCtrl.presetId = EquipPart.TakeWear;
      equipCtrl.setPartInfo(EquipPart);
    }
    equipCtrl.setAllEquips(EquipList);
    equipCtrl.setAllGems(RuneList);
    equipCtrl.resetCurEquipMap();
    equipCtrl.emit(E_EquipCtrl.EquipInfo);
  },
  ({ ItemList }) => fm.itemCtrl.setItems(ItemList),
  ({ PetWear }) => {
    if (!PetWear) return;
    const { petCtrl } = fm;
    petCtrl.presetId = PetWear.TakeWear;
    petCtrl.petWear = PetWear;
    petCtrl.wearPetId = PetWear.Pet?.ConfId ?? 0;
    petCtrl.resetPetWear();
  },
  ({ Talent, Talent2, Hero }) => {
    const { heroCtrl } = fm;
    if (Talent) {
      heroCtrl.talentLv = Talent.Level;
      heroCtrl.Consume = Talent.Consume;
      heroCtrl.useHeroId = Hero || DEFAULT_HERO;
    }
    if (Talent && Talent2) {
      heroCtrl.talentLv2 = Talent2.Level;
      heroCtrl.Consume2 = Talent2.Consume;
    }
  },
  ({ UserInfo }) => {
    if (!UserInfo) return;
    const { canteenCtrl } = fm;
    canteenCtrl.power = UserInfo.Power;
    canteenCtrl.maxPower = UserInfo.MaxPower;
    canteenCtrl.lastPowerTime = UserInfo.LastVitRefreshTime;
  },
  ({ UserInfo }) => {
    if (!UserInfo) return;
    fm.StageCtrl.curStage = UserInfo.MaxStage + 1;
    fm.StageCtrl.maxStage = UserInfo.MaxStage;
  },
  ({ Umbrix }) => {
    fm.umbrixCtrl.wearUmbrixId = Umbrix;
  },
  ({ Power, ATK, HP }) => {
    fm.userCtrl.power = Power;
    fm.userCtrl.Atk = ATK;
    fm.userCtrl.Hp = HP;
  },
  ({ ActivityList }) => fm.actCtrl.resetActList(ActivityList),
  ({ HeroCloseList, UseCoreList }) => {
    fm.coreCtrl.HeroCloseList = HeroCloseList;
    fm.coreCtrl.coreTeam = UseCoreList;
  },
  ({ UserInfo }) => {
    if (!UserInfo) return;
    fm.userCtrl.level = UserInfo.Level;
    fm.userCtrl.exp = UserInfo.Exp;
    fm.userCtrl.emit(E_UserCtrl.ExpChange);
  },
  ({ PrivilegeList }) => {
    fm.rechargeCtrl.previlegeInfo = new Map(PrivilegeList.map((status) => [status.PrivilegeId, status]));
  },
  ({ NextOnlineGift }) => fm.taskCtrl.checkNextOnlineGift(NextOnlineGift),
  ({ ConfigList }) => {
    fm.userCtrl.userConfigs = new Map(ConfigList.map(({ systemKey, ConfigValue }) => [systemKey, ConfigValue]));
  },
  () => fm.rechargeCtrl.resetPayOpen(),
  ({ UnlockScene, PrivilegeDoubleUnlockReward, RedList, TrafficStatus, UnlockGift }) => {
    const { SystemCtrl } = fm;
    SystemCtrl.unlockFuncs = UnlockScene;
    SystemCtrl.privilegeDoubleUnlockReward = PrivilegeDoubleUnlockReward;
    SystemCtrl.setSystemRed(RedList);
    SystemCtrl.setRewardRed(TrafficStatus);
    SystemCtrl.getedFunctionReward = UnlockGift;
    SystemCtrl.emit(E_SystemCtrl.FunctionEnabled);
  },
  ({ TaskInfo }) => {
    fm.taskCtrl.taskInfo = TaskInfo;
    fm.taskCtrl.emit(E_TaskCtrl.TaskInfo);
  },
  ({ VideoLeftTimeList }) => fm.sdkCtrl.setLeftTimes(VideoLeftTimeList),
  ({ MinS, MinQ }) => {
    const { equipCtrl } = fm;
    equipCtrl.minS = MinS;
    equipCtrl.minQ = MinQ;
    equipCtrl.emit(E_EquipCtrl.MinSQ);
  },
  ({ GuideId }) => {
    if (GuideId !== 0 && GuideId !== -1) fm.guideCtrl.startGuide(GuideId);
  },
  ({ GuildId }) => {
    fm.campCtrl.guildId = GuildId;
  },
  ({ UnlockMonster, RewardMonster }) => {
    fm.libraryCtrl.UnlockMonster = UnlockMonster;
    fm.libraryCtrl.RewardMonster = RewardMonster;
  },
];

/** Hands the snapshot to the controllers of all features. A fault in one of them leaves the others their part. */
export function distribute(scene: SCMainScene): void {
  for (const part of parts) guard(part, undefined, scene);
}
