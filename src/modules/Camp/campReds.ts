import { E_SystemRedType } from '../../../content/enums';
import { E_OpenId } from '../../../content/vocabulary';
import { Cfg, fm, type RedDot, redDots } from '../../framework';
import { E_HeroCtrl } from '../Hero/E_Hero';
import { E_TaskCtrl } from '../Mission/E_Task';
import { hasClaimable } from '../Mission/rewards';
import { E_SystemCtrl } from '../System/E_System';
import { told, unlocked } from '../shared/redRules';
import { E_CampCtrl } from './E_Camp';
import { E_CampRedKey } from './E_CampRedKey';

/** What a dot of the guild follows beside its own events. */
type Followed = ReturnType<NonNullable<RedDot['after']>>;

/** The guild has to be unlocked first. Then the server's word counts, or what the last page holds. */
const dot = (key: E_CampRedKey, red: E_SystemRedType | undefined, followed: () => Followed, waits = (): boolean => false): RedDot => ({
  key,
  after: () => [[fm.SystemCtrl, E_SystemCtrl.SystemRed], [fm.campCtrl, E_CampCtrl.QuitCamp], ...followed()],
  rule: () => unlocked(E_OpenId.Camp) && ((red !== undefined && told(red)) || waits()),
});

const follow =
  (...events: E_CampCtrl[]) =>
  (): Followed => [[fm.campCtrl, ...events]];

redDots({
  R_CampRed: {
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
  R_CampRedCenter: dot(E_CampRedKey.Center, E_SystemRedType.GuildApplication, follow(E_CampCtrl.ApplyList), () => {
    const { guildInfo, applyList } = fm.campCtrl;
    return guildInfo !== undefined && Cfg.get('CampPrivilege', guildInfo.Position, true)?.Apply === 1 && applyList.length > 0;
  }),
  R_CampRedTask: dot(
    E_CampRedKey.Task,
    E_SystemRedType.GuildTask,
    () => [[fm.taskCtrl, E_TaskCtrl.TaskInfo]],
    () => hasClaimable(fm.taskCtrl.campTaskInfo?.ProgressAwards) || hasClaimable(fm.taskCtrl.campTaskInfo?.TaskInfo),
  ),
  R_CampRedShop: dot(E_CampRedKey.Shop, E_SystemRedType.GuildShop, follow()),
  R_CampRedBoss: {
    ...dot(E_CampRedKey.Boss, E_SystemRedType.GuildBoss, follow()),
    children: [E_CampRedKey.BossCnt, E_CampRedKey.BossReward],
  },
  R_CampRedBossCnt: dot(E_CampRedKey.BossCnt, undefined, follow(E_CampCtrl.CampBoss), () => {
    const boss = fm.campCtrl.bossInfo;
    return boss !== undefined && boss.FightTime < boss.MaxTime;
  }),
  R_CampRedBossReward: dot(E_CampRedKey.BossReward, undefined, follow(E_CampCtrl.CampBoss), () => {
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
  R_CampRedTalent: dot(
    E_CampRedKey.Talent,
    undefined,
    () => [[fm.heroCtrl, E_HeroCtrl.AtkTalentInfo]],
    () =>
      fm.heroCtrl.atkTalentInfo?.AtkTalentInfoList.some(
        ({ TalentLv, MaxLv, CoseItem }) => TalentLv < MaxLv && fm.itemCtrl.checkComsume(CoseItem),
      ) ?? false,
  ),
  R_CampRedOneKnife: dot(
    E_CampRedKey.OneKnife,
    E_SystemRedType.GuildBargain,
    follow(E_CampCtrl.CutInfo),
    () => fm.campCtrl.cutInfo !== undefined && fm.campCtrl.cutInfo.IsBuy !== 1,
  ),
  R_CampRedDonate: dot(
    E_CampRedKey.Donate,
    E_SystemRedType.GuildDonate,
    follow(E_CampCtrl.DonateList),
    () => fm.campCtrl.donateList?.some(({ Count, Max }) => Count < Max) ?? false,
  ),
});
