import { E_SystemRedType } from '../../../content/enums';
import { Cfg, fm, type RedDot, redDots } from '../../framework';
import { E_HeroCtrl } from '../Hero/E_Hero';
import { E_TaskCtrl } from '../Mission/E_Task';
import { hasClaimable } from '../Mission/rewards';
import { E_SystemCtrl } from '../System/E_System';
import { E_OpenId } from '../shared/E_Common';
import { told, unlocked } from '../shared/redRules';
import { E_CampCtrl } from './E_Camp';
import { E_CampRedKey } from './E_CampRedKey';

/** What a dot of the guild follows beside its own events. */
type Followed = ReturnType<NonNullable<RedDot['after']>>;

/** The guild has to be unlocked first. Then the server's word counts, or what the last page holds. */
const dot = (red: E_SystemRedType | undefined, followed: () => Followed, waits = (): boolean => false): RedDot => ({
  after: () => [[fm.SystemCtrl, E_SystemCtrl.SystemRed], [fm.campCtrl, E_CampCtrl.QuitCamp], ...followed()],
  rule: () => unlocked(E_OpenId.Camp) && ((red !== undefined && told(red)) || waits()),
});

const follow =
  (...events: E_CampCtrl[]) =>
  (): Followed => [[fm.campCtrl, ...events]];

redDots({
  [E_CampRedKey.All]: {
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
  [E_CampRedKey.Center]: dot(E_SystemRedType.GuildApplication, follow(E_CampCtrl.ApplyList), () => {
    const { guildInfo, applyList } = fm.campCtrl;
    return guildInfo !== undefined && Cfg.get('CampPrivilege', guildInfo.Position, true)?.Apply === 1 && applyList.length > 0;
  }),
  [E_CampRedKey.Task]: dot(
    E_SystemRedType.GuildTask,
    () => [[fm.taskCtrl, E_TaskCtrl.TaskInfo]],
    () => hasClaimable(fm.taskCtrl.campTaskInfo?.ProgressAwards) || hasClaimable(fm.taskCtrl.campTaskInfo?.TaskInfo),
  ),
  [E_CampRedKey.Shop]: dot(E_SystemRedType.GuildShop, follow()),
  [E_CampRedKey.Boss]: {
    ...dot(E_SystemRedType.GuildBoss, follow()),
    children: [E_CampRedKey.BossCnt, E_CampRedKey.BossReward],
  },
  [E_CampRedKey.BossCnt]: dot(undefined, follow(E_CampCtrl.CampBoss), () => {
    const boss = fm.campCtrl.bossInfo;
    return boss !== undefined && boss.FightTime < boss.MaxTime;
  }),
  [E_CampRedKey.BossReward]: dot(undefined, follow(E_CampCtrl.CampBoss), () => {
    const boss = fm.campCtrl.bossInfo;
    if (!boss) return false;
    // Boxes of type 1 ask for the player's own damage, those of type 2 for the guild's.
    const reached = [
      { type: 1, damage: boss.BossDamage, claimed: boss.BoxGetList },
      { type: 2, damage: boss.GuildDamage, claimed: boss.GuildBoxGetList },
    ];
    return boss.BossBoxList.some((box) =>
      reached.some(({ type, damage, claimed }) => box.Type === type && box.Damage <= damage && !claimed.includes(box.Id)),
    );
  }),
  [E_CampRedKey.Talent]: dot(
    undefined,
    () => [[fm.heroCtrl, E_HeroCtrl.AtkTalentInfo]],
    () =>
      fm.heroCtrl.atkTalentInfo?.AtkTalentInfoList.some(
        ({ TalentLv, MaxLv, CoseItem }) => TalentLv < MaxLv && fm.itemCtrl.checkComsume(CoseItem),
      ) ?? false,
  ),
  [E_CampRedKey.OneKnife]: dot(
    E_SystemRedType.GuildBargain,
    follow(E_CampCtrl.CutInfo),
    () => fm.campCtrl.cutInfo !== undefined && fm.campCtrl.cutInfo.IsBuy !== 1,
  ),
  [E_CampRedKey.Donate]: dot(
    E_SystemRedType.GuildDonate,
    follow(E_CampCtrl.DonateList),
    () => fm.campCtrl.donateList?.some(({ Count, Max }) => Count < Max) ?? false,
  ),
});
