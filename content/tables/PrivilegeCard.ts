import { E_PrivilegeType } from '../enums';
import { codePairs, int, pairs, server, table, texts } from './columns';
import { goods } from './goods';
import { product } from './PayList';
import { must, only } from './rules';

/** What players read about a benefit, by kind. */
const perks: Record<number, (value: number) => string> = {
  [E_PrivilegeType.NoAd]: () => '免看视频，直接领奖励',
  [E_PrivilegeType.RapidPatrolNoLimit]: () => '快速巡逻不限次数',
  [E_PrivilegeType.MaxStaminaAdd]: (points) => `体力上限+${points}`,
  [E_PrivilegeType.RapidPatrolRevenue]: (rate) => `快速巡逻收益+${rate / 100}%`,
  [E_PrivilegeType.PhysicalRecoveryChange]: (seconds) => `每${seconds / 60}分钟恢复1点体力`,
};

/**
 * One row for each month card.
 */
export const PrivilegeCard = table(
  'PrivilegeCard',
  {
    Id: int,
    PayId: server(product),
    /** Days it lasts. */
    Days: server(int),
    /** Given at once, pairs [item id, count]; diamonds first. */
    Reward: server(pairs('Item')),
    /** Given every day, pairs [item id, count]. */
    DailyReward: server(pairs('Item')),
    /** Pairs [kind, value]: 1 no videos, 2 unlimited fast patrols, 3 stamina cap, 4 income of fast patrols in 1/10000, 5 seconds for a stamina point. */
    PrivilegeContent: server(codePairs(E_PrivilegeType)),
    /** Benefits besides the rewards, one per line. */
    Desc: server(texts),
  },
  [
    {
      Id: 1,
      PayId: 11,
      Days: 30,
      Reward: goods({ Diamond: 300 }),
      DailyReward: goods({ Diamond: 80 }),
      PrivilegeContent: [
        [1, 1],
        [5, 480],
      ],
    },
    {
      Id: 2,
      PayId: 12,
      Days: 30,
      Reward: goods({ Diamond: 680 }),
      DailyReward: goods({ Diamond: 120, NormalBoxKey: 1 }),
      PrivilegeContent: [
        [2, 1],
        [4, 2000],
        [3, 10],
      ],
    },
  ].map((card) => ({ ...card, Desc: card.PrivilegeContent.map(([kind = 0, value = 0]) => perks[kind]?.(value) ?? '') })),
);

only(PrivilegeCard, [1, 2], 'a place in the dialog for each');
must(PrivilegeCard, 'Days', '30, which the dialog names', ({ Days }) => Days === 30);
must(PrivilegeCard, 'PrivilegeContent', 'faster stamina in the first card only: the client looks there', ({ Id, PrivilegeContent }) => {
  return Id === 1 || !PrivilegeContent.some(([kind]) => kind === E_PrivilegeType.PhysicalRecoveryChange);
});
