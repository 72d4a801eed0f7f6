import { beforeAll, beforeEach, expect, test } from 'vitest';
import { E_CampPosition, E_GlobalConfigKey, E_OpenId } from '../../content/vocabulary';
import type { CSFriendList } from '../../src/auto/messages';
import { clockTime, now, setOffset, weekday } from '../core/clock';
import { type Guild, Happened, newGuild, newMember } from '../core/Guild';
import { applicantIds, levelOf, note } from '../core/guilds';
import { type Ladder, newStanding, week } from '../core/Ladder';
import type { Player } from '../core/Player';
import { areasOf, passable, stageRow } from '../core/stages';
import { readTables, rows, rowsWith, setting, settings } from '../core/tables';
import { newcomer } from '../people';
import { daily, due, routes } from '../rules';
import { endlessSeason } from '../rules/endless';
import { arena } from '../rules/pvp';
import { simulatedGuilds } from '../simulatedGuilds';
import { simulatedPlayers } from '../simulatedPlayers';
import { Solo } from './Solo';

let solo: Solo;
const people = new Map<number, Player>();
beforeAll(readTables);
beforeEach(() => {
  setOffset(0);
  solo = new Solo(30);
  people.clear();
  for (let userId = 2; userId < 300; userId++) people.set(userId, newcomer({ userId, openId: `${userId}`, serverId: 1 }, 0));
  people.set(1, solo.me);
  Object.assign(solo, { people, player: (id: number) => people.get(id) });
});

const as = (
  userId: number,
  route:
    | 'friend.add.friend'
    | 'friend.agree.friend'
    | 'friend.block.friend'
    | 'friend.delete.friend'
    | 'friend.gift.list'
    | 'friend.give.friend'
    | 'friend.list'
    | 'friend.receive.gift'
    | 'friend.recommend.friends'
    | 'friend.refuse.friend'
    | 'friend.unblock.friend'
    | 'guild.apply'
    | 'guild.change.position'
    | 'guild.handle.application'
    | 'guild.kickmember'
    | 'guild.quit'
    | 'login.look.other'
    | 'main.change.avatar'
    | 'main.change.name',
  body: object,
): unknown => routes[route](people.get(userId), body, solo);
const friends = (userId: number) => people.get(userId)?.friends ?? {};

const renamed = { NameCode: 100 };
test.each([
  ['a name of its own', '林中小屋', renamed],
  ['the same name', '会长大人', '该昵称已被使用'],
  ['the same name and a filler that nobody sees', '会长大人\u3164', '该昵称已被使用'],
  ['the same name with a place for an object, which has no width', '会长\ufffc大人', '该昵称已被使用'],
  ['the same name with a space as thin as a hair', '会长\u200a大人', '该昵称已被使用'],
  ['full-width letters', 'ＡＢＣ', '该昵称已被使用'],
  ['nothing but a filler', '\u3164', { NameCode: 101 }],
  ['an empty braille cell', '\u2800', { NameCode: 101 }],
  ['accents without a letter', ' \u0301\u0302', { NameCode: 101 }],
  ['a sign that turns the text around', '林中\u202e小屋', { NameCode: 101 }],
  ['the name of a newcomer', '玩家７', '该昵称已被使用'],
  ['the own first name', '玩家1', renamed],
  ['the present name', '旧名字', '该昵称已被使用'],
])('a name that looks like the name of another player is refused: %s', (_, NewName, answer) => {
  Object.assign(people.get(2) as Player, { name: '会长大人' });
  Object.assign(people.get(3) as Player, { name: 'ABC' });
  Object.assign(solo.me, { name: '旧名字', items: { 98: 1 } });
  const rename = () => as(1, 'main.change.name', { NewName, UseType: 1 });
  if (typeof answer === 'string') expect(rename).toThrow(answer);
  else expect(rename()).toEqual(answer);
  expect(solo.me.name).toBe(answer === renamed ? NewName : '旧名字');
});

test('only strangers who still play and may be asked are recommended as friends', () => {
  for (const [id, who] of people) {
    if (id > 8) people.delete(id);
    else Object.assign(who, { isNew: false, seen: now(), unlocked: [E_OpenId.Friend] });
  }
  friends(1)[2] = { state: 1 };
  as(1, 'friend.block.friend', { PlayerId: '3' });
  as(7, 'friend.block.friend', { PlayerId: '1' });
  Object.assign(people.get(6) as Player, { seen: now() - 5 * 86_400 });
  // Those of a similar level come first.
  for (const id of [1, 5]) Object.assign(people.get(id) as Player, { level: 40 });
  Object.assign(people.get(4) as Player, { seen: now() - 2 * 86_400 });
  Object.assign(people.get(8) as Player, { unlocked: [] });
  const { FriendList } = as(1, 'friend.recommend.friends', {}) as CSFriendList;
  expect(FriendList.map(({ FriendUserId }) => FriendUserId)).toEqual([5, 4]);
});

test('the profile of another player shows the chosen portrait, and whether the player is a friend', () => {
  Object.assign(people.get(2) as Player, { heroes: { 301: { level: 1, star: 0 } } });
  as(2, 'main.change.avatar', { NewAvatar: 301 });
  friends(1)[2] = { state: 1 };
  const look = (InfoType: number, UserId: number, PlayerId: string) => as(1, 'login.look.other', { InfoType, UserId, PlayerId });
  for (const profile of [look(1, 2, ''), look(2, 0, '2')]) expect(profile).toMatchObject({ Avatar: 301, isFriend: 1, isBlock: 0 });
  expect(look(1, 3, '')).toMatchObject({ isFriend: 0 });
  expect(() => look(1, 999, '')).toThrow('USER_NOT_FOUND');
});

test('in the first hours, three simulated players ask a new player to be friends', () => {
  for (let id = 10; id < 40; id++) Object.assign(people.get(id) as Player, { sim: true, isNew: false });
  const asking = [0, 600, 601, 1800, 7200, 7201].map((seconds) => {
    setOffset(seconds);
    due(solo.me, solo);
    return Object.keys(friends(1)).length;
  });
  expect(asking).toEqual([0, 1, 1, 2, 3, 3]);
});

test('many friend requests do not block further ones', () => {
  for (let id = 10; id < 290; id++) {
    setOffset(id);
    as(id, 'friend.add.friend', { PlayerId: '1' });
  }
  as(1, 'friend.add.friend', { PlayerId: '2' });
  as(3, 'friend.add.friend', { PlayerId: '1' });
  as(1, 'friend.agree.friend', { PlayerIdList: ['3'] });
  expect([friends(2)[1]?.state, friends(3)[1]?.state]).toEqual([4, 1]);
  // The oldest request has gone on both sides.
  expect([friends(1)[10], friends(10)[1], friends(1)[289]?.state]).toEqual([undefined, undefined, 4]);
});

test('players can befriend neither themselves nor, while one of two blocks the other, each other', () => {
  expect(() => as(1, 'friend.add.friend', { PlayerId: '1' })).toThrow('无法添加该玩家');
  friends(1)[2] = { state: 1 };
  friends(2)[1] = { state: 1 };
  as(1, 'friend.block.friend', { PlayerId: '2' });
  expect([friends(1), friends(2)]).toEqual([{}, {}]);
  expect(() => as(2, 'friend.add.friend', { PlayerId: '1' })).toThrow('无法添加该玩家');
  expect(() => as(1, 'friend.add.friend', { PlayerId: '2' })).toThrow('请先将对方移出黑名单');
  as(1, 'friend.unblock.friend', { PlayerIdList: ['2'] });
  as(2, 'friend.add.friend', { PlayerId: '1' });
  expect(friends(1)[2]?.state).toBe(4);
});

test('refused requests and ended friendships are gone on both sides', () => {
  as(2, 'friend.add.friend', { PlayerId: '1' });
  as(1, 'friend.refuse.friend', { PlayerIdList: ['2'] });
  expect(() => as(1, 'friend.agree.friend', { PlayerIdList: ['2'] })).toThrow('该申请已失效');
  // Who was refused may ask again.
  as(2, 'friend.add.friend', { PlayerId: '1' });
  as(1, 'friend.agree.friend', { PlayerIdList: ['2'] });
  as(2, 'friend.delete.friend', { PlayerIdList: ['1'] });
  expect([friends(1), friends(2)]).toEqual([{}, {}]);
});

test('ten friends a day can get stamina', () => {
  const ids = Array.from({ length: 11 }, (_, i) => 10 + i);
  for (const id of ids) friends(1)[id] = { state: 1 };
  const give = (some: number[]) => as(1, 'friend.give.friend', { PlayerIdList: some.map(String) });
  expect(give(ids.slice(1))).toEqual({ LeftGiftTime: 0 });
  // Only the others keep their button.
  const { FriendList } = as(1, 'friend.list', {}) as CSFriendList;
  expect(FriendList.filter(({ SendGift }) => !SendGift).map(({ FriendUserId }) => FriendUserId)).toEqual([ids[0]]);
  expect(() => give(ids.slice(0, 1))).toThrow('COUNT_LIMIT');
});

test('every day some of the simulated friends send stamina, ten at most', () => {
  for (let id = 10; id < 40; id++) {
    Object.assign(people.get(id) as Player, { sim: true });
    friends(1)[id] = { state: 1 };
  }
  daily(solo.me, solo);
  const gifts = Object.values(friends(1)).filter(({ gift }) => gift).length;
  expect(gifts > 2 && gifts <= 10).toBe(true);
});

test('accepting all friend requests leaves those open for which there is no room', () => {
  const asking = Array.from({ length: 100 }, (_, i) => String(10 + i));
  for (const id of asking) as(Number(id), 'friend.add.friend', { PlayerId: '1' });
  for (let id = 200; id < 300; id++) friends(10)[id] = { state: 1 };
  for (const id of [200, 201]) friends(1)[id] = { state: 1 };
  as(1, 'friend.agree.friend', { PlayerIdList: asking });
  expect([10, 11, 108, 109].map((id) => friends(1)[id]?.state)).toEqual([4, 1, 1, 4]);
  expect(() => as(1, 'friend.agree.friend', { PlayerIdList: ['109'] })).toThrow('好友数量已达上限');
});

test('a simulated player who would answer too late, when the list is full, withdraws', () => {
  Object.assign(people.get(10) as Player, { sim: true });
  as(1, 'friend.add.friend', { PlayerId: '10' });
  for (let id = 100; id < 200; id++) friends(1)[id] = { state: 1 };
  setOffset(130);
  due(solo.me, solo);
  expect([friends(1)[10], friends(10)[1]]).toEqual([undefined, undefined]);
});

test('gifts of real players are claimed first, those beyond the daily limit on the next day', () => {
  const givers = Array.from({ length: 12 }, (_, i) => 10 + i);
  for (const id of givers) friends(1)[id] = { state: 1, gift: true };
  const listed = (): number[] => (as(1, 'friend.gift.list', {}) as CSFriendList).FriendList.map(({ FriendUserId }) => FriendUserId);
  // Simulated players have the lowest ids.
  const order = givers.toReversed();
  expect(listed()).toEqual(order.slice(0, 10));
  as(1, 'friend.receive.gift', { UserIdList: givers });
  expect(listed()).toEqual([]);
  setOffset(86_400);
  expect(listed()).toEqual(order.slice(10));
});

test("many applications do not block further ones, and many players who join and leave do not fill the guild's log", () => {
  const guild: Guild = newGuild(1, { name: '门口', notice: '', flag: 1, flag2: 1, auto: false }, 0);
  solo.guilds.set(1, guild);
  for (let id = 10; id < 80; id++) {
    setOffset(id);
    as(id, 'guild.apply', { GuildId: 1 });
  }
  expect([guild.applicants[10], applicantIds(guild).length]).toEqual([undefined, 50]);
  // Real players, who have the highest ids, are shown first.
  expect(applicantIds(guild)[0]).toBe(79);
  note(guild, { kind: Happened.Donated, who: 'a' });
  for (let i = 0; i < 200; i++) note(guild, { kind: i % 2 ? Happened.Left : Happened.Joined, who: String(i % 70) });
  expect(guild.log).toHaveLength(21);
  expect(guild.log.at(-1)?.who).toBe('a');
});

test('accepting all applications fills the guild, and no more', () => {
  const guild: Guild = newGuild(1, { name: '门口', notice: '', flag: 1, flag2: 1, auto: false }, 0);
  solo.guilds.set(1, guild);
  guild.members[1] = newMember(E_CampPosition.Boss, 0);
  solo.me.guildId = 1;
  for (let id = 10; id < 58; id++) guild.members[id] = newMember(E_CampPosition.Normal, 0);
  for (const id of [60, 61]) as(id, 'guild.apply', { GuildId: 1 });
  as(1, 'guild.handle.application', { HandelUserId: 0, Status: 1 });
  expect([Object.keys(guild.members).length, applicantIds(guild)]).toEqual([50, [60]]);
});

test('only simulated leaders accept applications by themselves', () => {
  const guild: Guild = newGuild(1, { name: '门口', notice: '', flag: 1, flag2: 1, auto: false }, 0);
  solo.guilds.set(1, guild);
  guild.members[10] = newMember(E_CampPosition.Boss, 0);
  as(1, 'guild.apply', { GuildId: 1 });
  setOffset(86_400);
  const isMember = [false, true].map((sim) => {
    Object.assign(people.get(10) as Player, { sim });
    due(solo.me, solo);
    return 1 in guild.members;
  });
  expect(isMember).toEqual([false, true]);
});

test('only simulated players without a guild apply to that of a player', () => {
  const guild: Guild = newGuild(1, { name: '门口', notice: '', flag: 1, flag2: 1, auto: false }, 0);
  solo.guilds.set(1, guild);
  guild.members[1] = newMember(E_CampPosition.Boss, 0);
  solo.me.guildId = 1;
  for (const id of [10, 11, 12]) Object.assign(people.get(id) as Player, { sim: true, guildId: id === 11 ? 0 : 2 });
  for (let i = 1; i < 5; i++) {
    setOffset(200 * i);
    due(solo.me, solo);
  }
  expect(applicantIds(guild)).toEqual([11]);
  Object.assign(guild, { auto: true, applicants: {} });
  setOffset(86_400);
  due(solo.me, solo);
  // What he has donated as a member stays with the guild.
  setOffset(10 * 86_400);
  const before = levelOf(guild, people);
  expect(before.Exp).toBeGreaterThan(0);
  as(1, 'guild.kickmember', { HandelUserId: 11 });
  expect([Object.keys(guild.members), levelOf(guild, people)]).toEqual([['1'], before]);
  expect(guild.log[0]).toMatchObject({ kind: Happened.Removed, whom: people.get(11)?.name });
});

test('when the leader leaves, the highest real player takes over, although others have donated more', () => {
  const guild: Guild = newGuild(1, { name: '门口', notice: '', flag: 1, flag2: 1, auto: true }, 0);
  solo.guilds.set(1, guild);
  const { Normal, SubBoss, Boss } = E_CampPosition;
  for (const [id, position] of [
    [1, Boss],
    [10, SubBoss],
    [11, Normal],
    [12, SubBoss],
  ] as const)
    guild.members[id] = { ...newMember(position, 0), given: id === 11 ? 100 : 0 };
  Object.assign(people.get(10) as Player, { sim: true });
  solo.me.guildId = 1;
  as(1, 'guild.quit', {});
  expect(guild.members[12]?.position).toBe(Boss);
});

test('a deputy can hand his position over', () => {
  const guild: Guild = newGuild(1, { name: '门口', notice: '', flag: 1, flag2: 1, auto: true }, 0);
  solo.guilds.set(1, guild);
  const { Normal, SubBoss, Boss } = E_CampPosition;
  for (const [id, position] of [
    [1, Boss],
    [2, SubBoss],
    [3, Normal],
  ] as const)
    guild.members[id] = newMember(position, 0);
  Object.assign(people.get(2) as Player, { guildId: 1 });
  as(2, 'guild.change.position', { HandelUserId: 3, Position: SubBoss });
  expect([1, 2, 3].map((id) => guild.members[id]?.position)).toEqual([Boss, Normal, SubBoss]);
});

test.each(['endless.endless.start', 'pvp.battle.start'])('no fight begins in the last minutes of a season: %s', (start) => {
  setOffset(clockTime(0, 8 - weekday()) - now() - 300);
  expect(() => solo.ask(start, { enemyUserId: 2 })).toThrow('赛季结算中');
});

test('of ten players in a tier, two move up and two down at the end of the season', () => {
  for (const id of people.keys()) if (id > 10) people.delete(id);
  const ranked = [...people.values()].sort((a, b) => a.userId - b.userId);
  for (const p of ranked) {
    p.endless = { ...newStanding, tier: 2 };
    endlessSeason.score(p, 1000 - p.userId);
  }
  for (const p of ranked) endlessSeason.endSeason(p, solo);
  expect(ranked.map(({ endless }) => endless.tier)).toEqual([3, 3, 2, 2, 2, 2, 2, 2, 1, 1]);
});

test('random teammates have won about as many stages', () => {
  for (const [id, who] of people) Object.assign(who, { isNew: false, maxStage: id % 10 > 1 ? 1 : 29 });
  for (let i = 0; i < 10; i++) solo.ask('team.battle.random.team', {});
  expect(solo.me.willing.filter((id) => id % 10 > 1)).toEqual([]);
});

test('opponents in the arena have about as many points', () => {
  for (const [id, who] of people) {
    who.isNew = false;
    arena.score(who, id % 10 > 1 ? 3000 : 1500);
  }
  const [answer] = solo.ask('pvp.get.opponents', {});
  const found = answer?.body as { rank_data: { Score: number }[] } | undefined;
  expect(found?.rank_data.map(({ Score }) => Score)).toEqual([1500, 1500, 1500]);
});

test('who is far ahead in the arena still finds opponents', () => {
  for (const who of people.values()) who.isNew = false;
  arena.score(solo.me, 9000);
  const [answer] = solo.ask('pvp.get.opponents', {});
  expect((answer?.body as { rank_data: object[] } | undefined)?.rank_data).toHaveLength(3);
});

test('a guild never loses the contribution of its simulated members', () => {
  const everybody = simulatedPlayers(now());
  const [guild] = simulatedGuilds(everybody, now());
  const members = new Map(everybody.map((who) => [who.userId, who]));
  const levels = Array.from({ length: 72 }, (_, hour) => {
    setOffset(3600 * hour);
    const { GuildLv, Exp } = levelOf(guild as Guild, members);
    return 1e9 * GuildLv + Exp;
  });
  expect(levels).toEqual([...levels].sort((a, b) => a - b));
  expect(levels.at(-1)).toBeGreaterThan(levels[0] ?? 0);
});

test('experience counts from the beginning of each guild level', () => {
  const [first = 0, second = 0] = rows('CampLevel').map(({ Exp }) => Exp);
  const guild = { members: {}, exp: first + second + 5 } as Guild;
  expect(levelOf(guild, people)).toMatchObject({ GuildLv: 3, Exp: 5 });
});

test('in a day, simulated members open the first chest of most guild bosses, and seldom the last one', () => {
  const everybody = simulatedPlayers(now());
  for (const who of everybody) people.set(who.userId, who);
  for (const guild of simulatedGuilds(everybody, now())) solo.guilds.set(guild.id, guild);
  setOffset(clockTime(23) - now());
  const [answer] = solo.ask('guild.boss.rank.page', {}) as { body: { RankList: { Score: number }[] } }[];
  const scores = answer?.body.RankList.map(({ Score }) => Score);
  expect(scores).toEqual(scores?.toSorted((a, b) => b - a));
  const [first, last] = [0, -1].map((chest) => {
    const needed = rowsWith('CampBossReward', 'Type', 2).at(chest)?.Damage ?? 0;
    return answer?.body.RankList.filter(({ Score }) => Score >= needed).length ?? 0;
  });
  expect(first).toBeGreaterThan(solo.guilds.size / 2);
  expect(last).toBeLessThan(solo.guilds.size / 4);
});

test('simulated players keep their points when a season ends', () => {
  const end = clockTime(0, 8 - weekday()) - now();
  const everybody = simulatedPlayers(0);
  const points = (ladder: Ladder, at: number, season: number) => {
    setOffset(at);
    return everybody.map((who) => ladder.scoreOf(who, season));
  };
  const season = week();
  for (const ladder of [arena, endlessSeason]) {
    const before = points(ladder, end - 60, season);
    const changes = points(ladder, end + 60, season).map((n, i) => Math.abs(n - (before[i] ?? 0)));
    // Points are rounded to tens.
    expect(Math.max(...changes)).toBeLessThanOrEqual(10);
  }
});

test('simulated guilds have a leader, who has got furthest, and a deputy; some simulated players stay free', () => {
  const everybody = simulatedPlayers(now());
  const guilds = simulatedGuilds(everybody, now());
  const { Boss, SubBoss, JingYing } = E_CampPosition;
  for (const { id, members, flag, flag2 } of guilds) {
    const people = everybody.filter(({ userId }) => userId in members);
    const having = (wanted: E_CampPosition) => people.filter(({ userId }) => members[userId]?.position === wanted);
    expect([having(Boss).length, having(SubBoss).length, having(JingYing).length <= 3]).toEqual([1, 1, true]);
    expect(having(Boss)[0]?.maxStage).toBe(Math.max(...people.map(({ maxStage }) => maxStage)));
    expect(people.every(({ guildId }) => guildId === id)).toBe(true);
    expect([flag >= 1, flag <= setting(E_GlobalConfigKey.CampFlagNum)]).toEqual([true, true]);
    expect([flag2 >= 1, flag2 <= setting(E_GlobalConfigKey.CampFlagBgNum)]).toEqual([true, true]);
  }
  const sizes = guilds.map(({ members }) => Object.keys(members).length);
  expect(sizes).toEqual([...sizes].sort((a, b) => b - a));
  expect([sizes[0], everybody.some(({ guildId }) => !guildId)]).toEqual([27, true]);
});

test('from the first day there are players to befriend, beginners and others who have got far', () => {
  people.clear();
  for (const who of [solo.me, ...simulatedPlayers(0)]) people.set(who.userId, who);
  const { FriendList } = as(1, 'friend.recommend.friends', {}) as CSFriendList;
  expect(FriendList.length).toBeGreaterThan(5);
  const levels = [...people.values()].map(({ level }) => level);
  expect([Math.min(...levels), Math.max(...levels) > 50]).toEqual([1, true]);
});

test('simulated players differ in name and portrait, and are as strong as the bosses of their next stage demand', () => {
  const everybody = simulatedPlayers(0);
  expect(new Set(everybody.map(({ name }) => name)).size).toBe(everybody.length);
  expect(new Set(everybody.map(({ avatar }) => avatar)).size).toBeGreaterThan(1);
  expect(Math.max(...everybody.map(({ team }) => team.length))).toBe(settings(E_GlobalConfigKey.PetUnlockIndex).length);
  for (const p of everybody) {
    const stage = stageRow(p.maxStage + 1);
    if (!stage) continue;
    // Heroes usually do a quarter of the highest possible damage. A hundred times the life and time, so that the way does not count.
    const wins = (seconds: number) => passable(areasOf(stage.Id), 100 * seconds, [p], 400) === 1;
    expect([wins(20), wins(90)], `stage ${stage.Stage}`).toEqual([false, true]);
  }
});
