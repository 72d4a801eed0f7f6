import { MOST_FRIENDS } from '../../content/limits';
import { E_ItemId, E_OpenId } from '../../content/vocabulary';
import type { FriendInfo } from '../../src/auto/messages';
import {
  type Context,
  count,
  counter,
  grant,
  hash,
  type Kept,
  limit,
  now,
  numberOf,
  once,
  type Player,
  plain,
  power,
  Reason,
  Red,
  Refusal,
  type Rules,
  random,
  stillPlays,
} from '../core';

const giftsADay = 10;
const giftStamina = 5;
/** Number of recommended players. */
const mostShown = 10;
/** Most open requests by a player, and to a player. A further one takes the place of the oldest. */
const mostRequests = 100;
/** Seconds until a simulated player answers a request, and from the first login until simulated players send requests to a new player. */
const answersAfter = (id: number): number => 20 + Math.floor(hash(id, now()) * 100);
const askAfter = [600, 1800, 7200];

interface Friend {
  state: Relation;
  /** When the request was sent. */
  at?: number;
  /** When a simulated player will answer the request. */
  due?: number;
  /** True if stamina from this friend can be claimed. */
  gift?: true;
}

/** Relation of the record's owner to another player. */
export enum Relation {
  Friends = 1,
  Asked = 2,
  Refused = 3,
  AskedByOther = 4,
  RefusedOther = 5,
  None = 99,
}

export const fields = { friends: {} as Record<number, Friend>, blocked: [] as number[] };
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'friend.list': (p, _body, x) => list(p, x, related(p, Relation.Friends)),
  'friend.add.list': (p, _body, x) => list(p, x, related(p, Relation.AskedByOther)),
  'friend.gift.list': (p, _body, x) => list(p, x, claimable(p)),
  'friend.block.list': (p, _body, x) => list(p, x, p.blocked),
  'friend.recommend.friends': (p, _body, x) => list(p, x, recommended(p, x)),
  'friend.refresh.recommend.friends': (p, _body, x) => list(p, x, recommended(p, x)),

  'friend.look.friend'(p, { PlayerId }, x) {
    return list(p, x, [...new Set([Number(PlayerId), ...x.named(PlayerId)])]);
  },

  'friend.add.friend'(p, { PlayerId }, x) {
    const other = x.player(Number(PlayerId));
    if (other === p || other.blocked.includes(p.userId)) throw new Refusal('无法添加该玩家');
    if (p.blocked.includes(other.userId)) throw new Refusal('请先将对方移出黑名单');
    const state = p.friends[other.userId]?.state;
    if (state === Relation.Friends) throw new Refusal('你们已经是好友了');
    if (state === Relation.AskedByOther) befriend(p, other);
    else {
      mustHaveRoom(p, other);
      ask(p, other, x);
    }
  },

  'friend.agree.friend'(p, { PlayerIdList }, x) {
    const asking = among(p, PlayerIdList, x, Relation.AskedByOther);
    const [first] = asking;
    if (PlayerIdList.length && !first) throw new Refusal('该申请已失效');
    // Of several requests those stay open for which there is no room.
    const fitting = asking.filter((other) => !hasAll(other)).slice(0, MOST_FRIENDS - related(p, Relation.Friends).length);
    if (first && !fitting.length) mustHaveRoom(p, first);
    for (const other of fitting) befriend(p, other);
  },

  'friend.refuse.friend'(p, { PlayerIdList }, x) {
    for (const other of among(p, PlayerIdList, x, Relation.AskedByOther)) {
      p.friends[other.userId] = { state: Relation.RefusedOther };
      other.friends[p.userId] = { state: Relation.Refused };
    }
  },

  'friend.delete.friend'(p, { PlayerIdList }, x) {
    for (const other of among(p, PlayerIdList, x, Relation.Friends)) part(p, other);
  },

  'friend.block.friend'(p, { PlayerId }, x) {
    const other = x.player(Number(PlayerId));
    if (other === p) throw new Refusal('PARAMS_ERROR');
    if (p.blocked.length >= MOST_FRIENDS && !p.blocked.includes(other.userId)) throw new Refusal('黑名单已满');
    part(p, other);
    p.blocked = [...new Set([...p.blocked, other.userId])];
  },

  'friend.unblock.friend'(p, { PlayerIdList }) {
    p.blocked = p.blocked.filter((id) => !PlayerIdList.includes(String(id)));
  },

  'friend.give.friend'(p, { PlayerIdList }, x) {
    const friends = among(p, PlayerIdList, x, Relation.Friends);
    if (PlayerIdList.length && !friends.length) throw new Refusal('对方已不是你的好友');
    for (const other of friends) {
      once(p, givenKey(other.userId), 'day');
      limit(p, 'friend:gifts', 'day', giftsADay, 1, 'COUNT_LIMIT');
      other.friends[p.userId] = { state: Relation.Friends, gift: true };
    }
    return { LeftGiftTime: giftsLeft(p) };
  },

  'friend.receive.gift'(p, { UserIdList }) {
    const room = claimsLeft(p);
    const from = givers(p)
      .filter((id) => UserIdList.includes(id))
      .slice(0, room);
    if (UserIdList.length && !from.length) throw new Refusal(room > 0 ? 'ALREADY_GET' : 'COUNT_LIMIT');
    count(p, 'friend:taken', from.length, 'day');
    for (const id of from) delete p.friends[id]?.gift;
    grant(p, [[E_ItemId.Energy, from.length * giftStamina]], Reason.FriendGift);
  },
} satisfies Rules;

export const reds = {
  [Red.FriendGiveEnergy]: (p: Player) => claimable(p).length,
  [Red.FriendAdd]: (p: Player) => related(p, Relation.AskedByOther).length,
};

/** Each day about half of the simulated friends send stamina, at most `giftsADay`, because a player can befriend all of them. */
export function daily(p: Player, x: Context): void {
  const generous = related(p, Relation.Friends).filter((id) => x.people.get(id)?.sim && hash(id, numberOf('day')) < 0.5);
  for (const id of generous.slice(0, giftsADay)) p.friends[id] = { state: Relation.Friends, gift: true };
}

/** Simulated players answer requests, and some send requests to a new player. */
export function due(p: Player, x: Context): void {
  for (const [id, { due }] of Object.entries(p.friends)) {
    if (!due || due > now()) continue;
    const other = x.player(Number(id));
    if (hasAll(p) || hasAll(other)) part(p, other);
    else befriend(p, other);
  }
  if (!mayHaveFriends(p) || hasAll(p)) return;
  if (counter(p, 'askedBySim') >= askAfter.filter((seconds) => p.created + seconds <= now()).length) return;
  count(p, 'askedBySim');
  const [other] = strangers(p, x, isSimulated);
  if (other) ask(x.player(other), p, x);
}

/** Whether the player can see friend requests and invitations. */
export const mayHaveFriends = ({ unlocked }: Readonly<Player>): boolean => unlocked.includes(E_OpenId.Friend);

/** Whether they are two players who do not block each other. */
export const mayMeet = (p: Player, other: Readonly<Player>): boolean =>
  other.userId !== p.userId && !other.blocked.includes(p.userId) && !p.blocked.includes(other.userId);

const givenKey = (id: number): string => `gift:${id}`;
const giftsLeft = (p: Player): number => giftsADay - counter(p, 'friend:gifts', 'day');
const claimsLeft = (p: Player): number => giftsADay - counter(p, 'friend:taken', 'day');

/**
 * Players with an entry in `friends` that passes the test. Real players come first, because gifts are sent and claimed in this
 * order up to the day's limit. Simulated players have the lowest ids.
 */
const known = (p: Player, test: (friend: Friend) => boolean | undefined): number[] =>
  Object.entries(plain(p).friends)
    .flatMap(([id, friend]) => (test(friend) ? Number(id) : []))
    .sort((a, b) => b - a);
export const related = (p: Player, state: Relation): number[] => known(p, (friend) => friend.state === state);
const givers = (p: Player): number[] => known(p, ({ gift }) => gift);
/** Friends whose gifts can be claimed today. Further gifts wait for the next day. */
const claimable = (p: Player): number[] => givers(p).slice(0, claimsLeft(p));

/** Players of the list who still have this relation to the player. It may have changed since the client got the list. */
const among = (p: Player, ids: string[], x: Context, state: Relation): Player[] =>
  [...new Set(ids.map(Number))].filter((id) => p.friends[id]?.state === state).map((id) => x.player(id));

const hasAll = (p: Player): boolean => related(p, Relation.Friends).length >= MOST_FRIENDS;

function mustHaveRoom(p: Player, other: Player): void {
  if (hasAll(p)) throw new Refusal('好友数量已达上限');
  if (hasAll(other)) throw new Refusal('对方好友数量已达上限');
}

function ask(p: Player, other: Player, x: Context): void {
  makeRoom(p, Relation.Asked, x);
  makeRoom(other, Relation.AskedByOther, x);
  const at = now();
  p.friends[other.userId] = { state: Relation.Asked, at, ...(other.sim && { due: at + answersAfter(other.userId) }) };
  other.friends[p.userId] = { state: Relation.AskedByOther, at };
}

/** Withdraws the oldest open requests when there are too many. */
function makeRoom(p: Player, state: Relation, x: Context): void {
  const sentAt = (id: number): number => p.friends[id]?.at ?? 0;
  const open = related(p, state).sort((a, b) => sentAt(b) - sentAt(a));
  for (const id of open.slice(mostRequests - 1)) part(p, x.player(id));
}

function befriend(p: Player, other: Player): void {
  mustHaveRoom(p, other);
  p.friends[other.userId] = { state: Relation.Friends };
  other.friends[p.userId] = { state: Relation.Friends };
}

function part(p: Player, other: Player): void {
  delete p.friends[other.userId];
  delete other.friends[p.userId];
}

/** Recommended friends: up to half of them real players who still play, who are rarely among the nearest. */
function recommended(p: Player, x: Context): number[] {
  const real = strangers(p, x, (other) => stillPlays(other) && mayHaveFriends(other));
  return [...real.slice(0, mostShown / 2), ...strangers(p, x, isSimulated)].slice(0, mostShown);
}

const isSimulated = ({ sim }: Readonly<Player>): boolean => sim === true;

/** Players without an entry in `friends` who pass the test, the nearest to the player's level first. Leaves out who blocks the other. */
function strangers(p: Player, x: Context, test: (other: Readonly<Player>) => boolean): number[] {
  const near = [...x.people.values()]
    .filter((other) => test(other) && !other.isNew && !p.friends[other.userId] && mayMeet(p, other))
    .map((other) => ({ id: other.userId, distance: Math.abs(other.level - p.level) + random(p) * 10 }));
  return near.sort((a, b) => a.distance - b.distance).map((other) => other.id);
}

/** Players as messages carry them for lists. */
export const peopleInfo = (p: Player, x: Context, ids: number[]): FriendInfo[] =>
  ids.flatMap((id) => {
    const other = x.people.get(id);
    if (!other) return [];
    return {
      FriendPlayerId: String(id),
      AvatarId: other.avatar,
      UserName: other.name,
      Level: other.level,
      MaxStage: other.maxStage,
      SendGift: counter(p, givenKey(id), 'day') ? 1 : 0,
      FriendStat: p.friends[id]?.state ?? Relation.None,
      FriendUserId: id,
      Power: power(other).Power,
      LastOnlineTime: other.login,
      LastLoginOutTime: other.seen,
    };
  });

const list = (p: Player, x: Context, ids: number[]) => ({ FriendList: peopleInfo(p, x, ids), LeftGiftTime: giftsLeft(p) });
