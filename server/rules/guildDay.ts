import { CUT, MOST_CUTS } from '../../content/limits';
import { E_ItemId } from '../../content/vocabulary';
import type { SCBargainPage } from '../../src/auto/messages';
import {
  buyFrom,
  type Context,
  clockTime,
  contribution,
  count,
  counter,
  donation,
  type Guild,
  grant,
  guildOf,
  Happened,
  hash,
  itemList,
  levelOf,
  limit,
  memberIds,
  memberOf,
  note,
  now,
  numberOf,
  once,
  ownGuild,
  type Pairs,
  type Player,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  random,
  row,
  rows,
  simulatedMembers,
  spend,
  stallPage,
  Task,
  Video,
  visit,
} from '../core';

// What members do every day: donate, cut the price of the day's bargain, and buy in the guild's shop.

/** Counters of the day: the player's price cut, purchase of the bargain, and donations. */
const cut = 'camp:cut';
const bought = 'camp:bought';
const donated = ({ Id }: Row<'CampDonate'>): string => `camp:donate:${Id}`;

/** Least number of places that simulated members leave to players. */
const keptFree = 5;
const cutOf = (price: number, luck: number): number => Math.max(1, Math.round((price * (CUT.least + (CUT.most - CUT.least) * luck)) / 100));

export const reds = {
  [Red.GuildDonate]: (p: Player) => p.guildId > 0 && rows('CampDonate').some((kind) => donations(p, kind) < kind.Max),
  [Red.GuildBargain]: (p: Player) => p.guildId > 0 && !counter(p, bought, 'day'),
};

export const videos = {
  [Video.GuildDonate]: (p: Player, x: Context) => donate(p, x, donation(), [], Reason.GuildDonateVideo),
};

export const routes = {
  'guild.donate.list': (p) => ({
    DonateList: rows('CampDonate').map((kind) => ({
      DonateId: kind.Id,
      Cost: itemList(kind.Cost),
      Reward: itemList(kind.Reward),
      Max: kind.Max,
      Count: donations(p, kind),
    })),
  }),

  'guild.donate'(p, { DonateId }, x) {
    const kind = row('CampDonate', DonateId);
    donate(p, x, kind, kind.Cost, Reason.GuildDonate);
    return levelOf(ownGuild(p, x), x.people);
  },

  'guild.bargain.page': (p, _body, x) => bargain(p, x),

  'guild.bargain'(p, _body, x) {
    const guild = ownGuild(p, x);
    once(p, cut, 'day');
    if (cuts(guild, x).length >= MOST_CUTS) throw new Refusal('今日砍价人数已满');
    const day = numberOf('day');
    if (guild.cuts.day !== day) guild.cuts = { day, list: [] };
    guild.cuts.list.push({ userId: p.userId, n: cutOf(offer().MaxPrice, random(p)), at: now() });
    count(p, Task.Camp_Bargain);
    return bargain(p, x);
  },

  'guild.bargain.buy'(p, _body, x) {
    const { NowPrice, IsBargain, BargainPeople } = bargain(p, x);
    if (!IsBargain && BargainPeople < MOST_CUTS) throw new Refusal('请先砍一刀');
    once(p, bought, 'day');
    spend(p, [[E_ItemId.Diamond, NowPrice]], Reason.GuildBargainBuy);
    grant(p, offer().Reward, Reason.GuildBargainBuy);
  },

  'guild.shop.page': (p) => stallPage(p, 'CampShop'),

  'guild.buy'(p, { ShopId, Num }, x) {
    const [, level = 0] = row('CampShop', ShopId).Condition;
    if (levelOf(ownGuild(p, x), x.people).GuildLv < level) throw new Refusal('IS_UNLOCK');
    const entry = buyFrom(p, 'CampShop', ShopId, Num);
    count(p, Task.Camp_Shopping);
    return entry;
  },
} satisfies Rules;

const donations = (p: Player, kind: Row<'CampDonate'>): number => counter(p, donated(kind), 'day');

/** The donor's contribution is also added to the guild's experience. */
function donate(p: Player, x: Context, kind: Row<'CampDonate'>, cost: Pairs, reason: number): void {
  const guild = ownGuild(p, x);
  const member = memberOf(guild, p.userId);
  if (!member) throw new Refusal('DATA_NOT_FOUND');
  limit(p, donated(kind), 'day', kind.Max, 1, 'TIMES_NOT_ENOUGH');
  spend(p, cost, reason);
  grant(p, kind.Reward, reason);
  const n = contribution(kind);
  const day = numberOf('day');
  if (member.today.day !== day) {
    member.today = { day, n: 0 };
    member.days++;
  }
  member.today.n += n;
  member.given += n;
  guild.exp += n;
  count(p, Task.Camp_Donate);
  note(guild, { kind: Happened.Donated, who: p.name, values: [n] });
}

/** Today's bargain. The rows take turns. */
const offer = (): Row<'CampBargain'> => rows('CampBargain')[numberOf('day') % rows('CampBargain').length] as Row<'CampBargain'>;

/** Today's price cuts, the earliest first. Simulated members make theirs when they come online, and leave a place to each player. */
function cuts(guild: Readonly<Guild>, x: Context): Guild['cuts']['list'] {
  const day = numberOf('day');
  const own = guild.cuts.day === day ? guild.cuts.list : [];
  const simulated = simulatedMembers(guild, x.people);
  const places = MOST_CUTS - Math.max(keptFree, memberIds(guild).length - simulated.length);
  const theirs = simulated
    .map(({ userId }) => ({ userId, n: cutOf(offer().MaxPrice, hash(userId, day, 3)), at: visit(userId).start }))
    .filter(({ userId, at }) => at <= now() && (memberOf(guild, userId)?.joined ?? 0) < at);
  const done: Guild['cuts']['list'] = [];
  for (const one of [...own, ...theirs].sort((a, b) => a.at - b.at)) if (own.includes(one) || done.length < places) done.push(one);
  return done;
}

function bargain(p: Player, x: Context): SCBargainPage {
  const guild = guildOf(p, x);
  const { MaxPrice, Reward } = offer();
  const done = cuts(guild, x);
  return {
    MaxPrice,
    NowPrice: done.reduce((price, { n }) => Math.max(1, price - n), MaxPrice),
    MaxPeople: MOST_CUTS,
    BargainPeople: done.length,
    Reward: itemList(Reward),
    BargainLogList: done.reverse().map(({ userId, n, at }) => ({
      BargainUserId: userId,
      BargainUserName: x.people.get(userId)?.name ?? '',
      BargainNum: n,
      BargainTime: at,
    })),
    IsBargain: counter(p, cut, 'day') ? 1 : 0,
    IsBuy: counter(p, bought, 'day') ? 1 : 0,
    DayEnd: clockTime(0, 1),
  };
}
