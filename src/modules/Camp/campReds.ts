import { E_SystemRedType } from '../../../content/enums';
import { E_OpenId } from '../../../content/vocabulary';
import { Cfg, fm } from '../../framework';
import { hasClaimable } from '../Mission/rewards';
import { type RedDot, redDots } from '../shared/redDots';
import { boxKinds, hasReached } from './bossBoxes';
import { E_CampRedKey } from './E_CampRedKey';

const isMember = (): boolean => fm.campCtrl.guildId > 0;

const dots: RedDot[] = [
  {
    key: E_CampRedKey.Center,
    told: E_SystemRedType.GuildApplication,
    rule: () => {
      const { guildInfo, applyList } = fm.campCtrl;
      return guildInfo !== undefined && Cfg.get('CampPrivilege', guildInfo.Position, true)?.Apply === 1 && applyList.length > 0;
    },
  },
  {
    key: E_CampRedKey.Task,
    told: E_SystemRedType.GuildTask,
    rule: () => hasClaimable(fm.taskCtrl.campTaskInfo?.ProgressAwards) || hasClaimable(fm.taskCtrl.campTaskInfo?.TaskInfo),
  },
  { key: E_CampRedKey.Shop, told: E_SystemRedType.GuildShop },
  { key: E_CampRedKey.Boss, told: E_SystemRedType.GuildBoss, children: [E_CampRedKey.BossCnt, E_CampRedKey.BossReward] },
  {
    key: E_CampRedKey.BossCnt,
    when: isMember,
    rule: () => {
      const boss = fm.campCtrl.bossInfo;
      return boss !== undefined && boss.FightTime < boss.MaxTime;
    },
  },
  {
    key: E_CampRedKey.BossReward,
    when: isMember,
    rule: () => {
      const boss = fm.campCtrl.bossInfo;
      return boss !== undefined && boxKinds(boss).some(hasReached);
    },
  },
  {
    key: E_CampRedKey.Talent,
    rule: () =>
      fm.heroCtrl.atkTalentInfo?.AtkTalentInfoList.some(
        ({ TalentLv, MaxLv, CoseItem }) => TalentLv < MaxLv && fm.itemCtrl.checkComsume(CoseItem),
      ) ?? false,
  },
  {
    key: E_CampRedKey.OneKnife,
    told: E_SystemRedType.GuildBargain,
    rule: () => fm.campCtrl.cutInfo !== undefined && fm.campCtrl.cutInfo.IsBuy !== 1,
  },
  {
    key: E_CampRedKey.Donate,
    told: E_SystemRedType.GuildDonate,
    rule: () => fm.campCtrl.donateList?.some(({ Count, Max }) => Count < Max) ?? false,
  },
];

redDots([
  {
    key: E_CampRedKey.All,
    children: [
      E_CampRedKey.Center,
      E_CampRedKey.Task,
      E_CampRedKey.Shop,
      E_CampRedKey.Boss,
      E_CampRedKey.Talent,
      E_CampRedKey.OneKnife,
      E_CampRedKey.Donate,
    ],
  },
  ...dots.map((dot) => ({ ...dot, openId: E_OpenId.Camp })),
]);
