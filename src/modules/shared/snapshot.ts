import type { SCMainScene } from '../../auto/messages';
import { guard } from '../../engine/core/guard';
import { fm } from '../../framework';
import { others } from './others';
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
    const { equipCtrl } = others;
    if (EquipPart) {
      equipCtrl.presetId = EquipPart.TakeWear;
      equipCtrl.setPartInfo(EquipPart);
    }
    equipCtrl.setAllEquips(EquipList);
    equipCtrl.setAllGems(RuneList);
    equipCtrl.resetCurEquipMap();
    equipCtrl.emit('EquipInfo');
  },
  ({ ItemList }) => others.itemCtrl.setItems(ItemList),
  ({ PetWear }) => {
    if (!PetWear) return;
    const { petCtrl } = others;
    petCtrl.presetId = PetWear.TakeWear;
    petCtrl.petWear = PetWear;
    petCtrl.wearPetId = PetWear.Pet?.ConfId ?? 0;
    petCtrl.resetPetWear();
  },
  ({ Talent, Talent2, Hero }) => {
    const { heroCtrl } = others;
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
    const { canteenCtrl } = others;
    canteenCtrl.power = UserInfo.Power;
    canteenCtrl.maxPower = UserInfo.MaxPower;
    canteenCtrl.lastPowerTime = UserInfo.LastVitRefreshTime;
  },
  ({ UserInfo }) => {
    if (!UserInfo) return;
    others.StageCtrl.curStage = UserInfo.MaxStage + 1;
    others.StageCtrl.maxStage = UserInfo.MaxStage;
  },
  ({ Umbrix }) => {
    others.umbrixCtrl.wearUmbrixId = Umbrix;
  },
  ({ Power, ATK, HP }) => {
    fm.userCtrl.power = Power;
    fm.userCtrl.Atk = ATK;
    fm.userCtrl.Hp = HP;
  },
  ({ ActivityList }) => others.actCtrl.resetActList(ActivityList),
  ({ HeroCloseList, UseCoreList }) => {
    others.coreCtrl.HeroCloseList = HeroCloseList;
    others.coreCtrl.coreTeam = UseCoreList;
  },
  ({ UserInfo }) => {
    if (!UserInfo) return;
    fm.userCtrl.level = UserInfo.Level;
    fm.userCtrl.exp = UserInfo.Exp;
    fm.userCtrl.emit(E_UserCtrl.ExpChange);
  },
  ({ PrivilegeList }) => {
    others.rechargeCtrl.previlegeInfo = new Map(PrivilegeList.map((status) => [status.PrivilegeId, status]));
  },
  ({ NextOnlineGift }) => others.taskCtrl.checkNextOnlineGift(NextOnlineGift),
  ({ ConfigList }) => {
    fm.userCtrl.userConfigs = new Map(ConfigList.map(({ systemKey, ConfigValue }) => [systemKey, ConfigValue]));
  },
  () => others.rechargeCtrl.resetPayOpen(),
  ({ UnlockScene, PrivilegeDoubleUnlockReward, RedList, TrafficStatus, UnlockGift }) => {
    const { SystemCtrl } = others;
    SystemCtrl.unlockFuncs = UnlockScene;
    SystemCtrl.privilegeDoubleUnlockReward = PrivilegeDoubleUnlockReward;
    SystemCtrl.setSystemRed(RedList);
    SystemCtrl.setRewardRed(TrafficStatus);
    SystemCtrl.getedFunctionReward = UnlockGift;
    SystemCtrl.emit('FunctionEnabled');
  },
  ({ TaskInfo }) => {
    others.taskCtrl.taskInfo = TaskInfo;
    others.taskCtrl.emit('TaskInfo');
  },
  ({ VideoLeftTimeList }) => fm.sdkCtrl.setLeftTimes(VideoLeftTimeList),
  ({ MinS, MinQ }) => {
    const { equipCtrl } = others;
    equipCtrl.minS = MinS;
    equipCtrl.minQ = MinQ;
    equipCtrl.emit('MinSQ');
  },
  ({ GuideId }) => {
    if (GuideId !== 0 && GuideId !== -1) others.guideCtrl.startGuide(GuideId);
  },
  ({ GuildId }) => {
    others.campCtrl.guildId = GuildId;
  },
  ({ UnlockMonster, RewardMonster }) => {
    others.libraryCtrl.UnlockMonster = UnlockMonster;
    others.libraryCtrl.RewardMonster = RewardMonster;
  },
];

/** Hands the snapshot to the controllers of all features. A fault in one of them leaves the others their part. */
export function distribute(scene: SCMainScene): void {
  for (const part of parts) guard(part, undefined, scene);
}
