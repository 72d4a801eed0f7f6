import { expect, test, vi } from 'vitest';
import { E_CampPosition } from '../../../content/vocabulary';
import type { SCGuildInfo } from '../../auto/messages';
import { DATE, fm, uiMgr } from '../../framework';
import { answers, frames, NOW, open, opened, tap, told, useScreens } from '../../screens.fixture';
import { expectSeen, read } from '../reading.fixture';
import { T_GameMode } from '../shared/E_Game';
import { GameStart } from '../shared/GameStart';
import { E_RankType } from './E_Rank';
import type { UIMatchItem } from './view/UIMatchItem';

import.meta.glob(['./view/*.ts', '../Camp/view/UICampFlag*.ts', '../System/view/UIEndlessLastRankDlg.ts'], { eager: true });

useScreens('Rank');

test.each([
  ['endless.scene', 'UI_EndlessRankView', () => fm.RankCtrl.CS_EndLessSeason_EndLessScene(), () => fm.RankCtrl.endlessLastReward],
  ['pvp.scene', 'UI_PVPRankView', () => fm.RankCtrl.CS_Pvp_PvpScene(), () => fm.RankCtrl.pvpLastReward],
] as const)(
  'rewards of the last season are told, also if the page was renewed in the background: %s',
  async (route, view, renew, untold) => {
    const season = { RankList: [], LastRank: 2, Rank: 1 };
    answers[route] = { ...season, LastReward: [{ ItemId: 2, ItemCount: 100 }] };
    uiMgr.quietly(renew);
    answers[route] = { ...season, LastReward: [] };
    open(view);
    expect(opened('UI_EndlessLastRankDlg')?.icon_func.url).toContain('tier-2');
    await expect.poll(untold).toEqual([]);
    // Only once.
    opened('UI_EndlessLastRankDlg')?.close();
    renew();
    expect(opened('UI_EndlessLastRankDlg')).toBeUndefined();
  },
);

const places = [1, 2, 3, 4, 5].map((Rank) => ({ Rank, Score: 90 - Rank, WearHero: Rank % 2 ? 300 : 301, WearUmbrix: Rank }));
const people = places.map((place) => ({ ...place, Name: `玩家${place.Rank}`, AvatarId: place.WearHero }));
const guilds = places.map((place) => ({
  ...place,
  GuildName: `营地${place.Rank}`,
  LeaderName: `营长${place.Rank}`,
  GuildFlag: place.Rank,
  GuildFlag2: place.Rank,
}));

test.each([
  ['on it', people[4], '5 300 玩家5 85关'],
  ['not on it', undefined, '未上榜 301 橡果 --'],
])('a board shows the podium, medals for the first three, and a player who is %s', (_, SelfRank, own) => {
  Object.assign(fm.userCtrl, { UserName: '橡果', UserData: { AvatarId: 301 } });
  answers['island.rank.page'] = { RankList: people, SelfRank };
  const view = open('UI_RankView');
  frames(30);
  expectSeen(
    `step-3 <weapon/3> <hero/300> medal-3 玩家3 87关 step-2 <weapon/2> <hero/301> medal-2 玩家2 88关 step-1 … medal-3 300 玩家3 87关 4 301 玩家4 86关 … ${own} 主线关卡`,
    read(view),
  );
});

test.each([
  ['on it', guilds[4], '5 ui_union_flag_5 ui_union_flag_logo_5 营地5 营长 营长5 85 营地讨伐'],
  ['not on it', undefined, '未上榜 ui_union_flag_3 ui_union_flag_logo_2 橡果 营长 小满 -- 营地讨伐'],
])('the board of guilds tells their flags and leaders, also for a guild that is %s', (_, SelfRank, own) => {
  const Members = [{ Position: E_CampPosition.Boss, UserName: '小满' }];
  fm.campCtrl.guildInfo = { GuildName: '橡果', GuildFlag: 2, GuildFlag2: 3, Members } as SCGuildInfo;
  answers['guild.boss.rank.page'] = { RankList: guilds, SelfRank };
  const view = open('UI_GuildBossRankView');
  view.list_tab.children[1]?.fireClick();
  frames(30);
  expectSeen(
    `<weapon/2> <hero/301> ui_union_flag_2 ui_union_flag_logo_2 medal-2 营地2 88 step-1 … 营长1 89 medal-2 ui_union_flag_2 … 营长3 87 4 ui_union_flag_4 ui_union_flag_logo_4 营地4 营长 营长4 86 … ${own}`,
    read(view),
  );
});

test.each([
  ['endless.scene', 'UI_EndlessRankView', '88米 出发 ticket_endless 1'],
  ['pvp.scene', 'UI_PVPRankView', '88分 挑战 ticket_pvp 1'],
] as const)('%s: a season shows the tier of the player, and a shorter board has free places', (route, name, own) => {
  answers[route] = { RankList: people.slice(0, 2), SelfRank: people[1], Rank: 3, LastReward: [], LastRank: 0 };
  const view = open(name);
  frames(30);
  expectSeen(`虚位以待 medal-3 step-2 <weapon/2> … medal-2 301 玩家2 ${own} … tier-3 当前段位\n黄金`, read(view));
});

test.each([
  ['the season and each day', E_RankType.Endless, true],
  ['the season only', E_RankType.BoosTrial, false],
])('ranks bring rewards for %s', (_, rankType, isDaily) => {
  expect(read(open('UI_EndlessRankRewardView', { rank: 0, rankType })).includes('每日奖励')).toBe(isDaily);
});

test.each([
  [E_RankType.BoosTrial, true],
  [E_RankType.TalentChallenge, false],
])('the board %i leads to its rewards if it has any: %s', (rankType, hasRewards) => {
  expect(open('UI_RankTemplateView', { rankType }).btn_reward.isShown).toBe(hasRewards);
});

test('the weakest opponent comes first, and the player fights the one whom he has chosen', () => {
  answers['pvp.get.opponents'] = { rank_data: people };
  const dialog = open('UI_PvpMatchDlg');
  frames(30);
  expect(
    read(dialog)
      .match(/玩家\d/g)
      ?.slice(0, 3),
  ).toEqual(['玩家5', '玩家4', '玩家3']);
  const begin = vi.spyOn(GameStart, 'FightStart').mockImplementation(() => {});
  tap(dialog.list_match.children[1] as UIMatchItem, 'btn_match');
  expect([begin.mock.calls, fm.GameCtrl.opponent?.Name]).toEqual([[[T_GameMode.Pvp]], '玩家4']);
});

test('an endless run needs a ticket and a season', () => {
  const shown = vi.spyOn(uiMgr, 'show');
  const start = (now: number): unknown => {
    answers['endless.scene'] = { RankList: [], LastRank: 0, Rank: 1, LastReward: [], StartTime: NOW - 10, EndTime: NOW + 10 };
    const view = open('UI_EndlessRankView');
    DATE.setServerSec(now);
    shown.mockClear();
    tap(view, 'btn_start');
    return told.pop() ?? shown.mock.lastCall?.[0];
  };
  expect([NOW + 10, NOW - 10, NOW].map(start)).toEqual(['当前时间不可挑战', '当前时间不可挑战', 'UI_EndlessTicketBuyDlg']);
});
