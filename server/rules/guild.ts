import { E_CampPosition, E_GlobalConfigKey } from '../../content/vocabulary';
import type { GuildMember, SCGuildInfo } from '../../src/auto/messages';
import {
  appoint,
  type Context,
  contribution,
  enter,
  exit,
  type Guild,
  givenBy,
  governed,
  Happened,
  type Happening,
  hash,
  int,
  isFull,
  type Kept,
  lastSeen,
  leaderOf,
  levelOf,
  memberIds,
  memberOf,
  mostMembers,
  note,
  now,
  numberOf,
  ownGuild,
  type Player,
  positionOf,
  power,
  Reason,
  Red,
  Refusal,
  type Rules,
  rightsOf,
  row,
  setting,
  settings,
  spend,
  visit,
  withdraw,
} from '../core';

// Membership and rights in a guild. The daily activities of members are in guildDay.ts, their boss is in guildBoss.ts.

const mostShown = 50;
const mostApplicants = 50;
const mostLetters = { name: 10, notice: 100 };
/** Most lines of a notice. More do not fit into the hall. */
const mostLines = 5;
/** Seconds until a simulated leader answers an application: 20 to 120. One leader in four never answers. */
const answersAfter = (guildId: number, userId: number): number => 20 + hash(guildId, userId) * 100;
const isAsleep = (guildId: number): boolean => hash(guildId, 4) < 0.25;
/** Seconds between applications of simulated players to a player's guild. The first five come soon. */
const askEvery = (asked: number): number => (asked < 5 ? 180 : 14_400);
/** Days with a donation after which a simulated leader promotes a player. */
const promotions = [
  { from: E_CampPosition.Normal, to: E_CampPosition.JingYing, days: 3 },
  { from: E_CampPosition.JingYing, to: E_CampPosition.SubBoss, days: 10 },
];

export const fields = { guildId: 0 };
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const reds = {
  [Red.GuildApplication]: (p: Player, _world: unknown, guild?: Readonly<Guild>) =>
    guild && rightsOf(guild, p.userId)?.Apply ? applicantIds(guild).length : 0,
};

export const routes = {
  // ---- finding and founding ----

  /** Guilds led by real players come first: below the others a new one would never be found. */
  'guild.list'(p, { Page, PageSize }, x) {
    const size = int(PageSize, 1, mostShown);
    const open = [...x.guilds.values()].filter((guild) => !isFull(guild)).map((guild) => guildInfo(guild, p, x));
    const isReal = ({ GuildId }: SCGuildInfo): number => Number(!isLedBySim(GuildId, x));
    open.sort((a, b) => isReal(b) - isReal(a) || b.GuildLv - a.GuildLv || b.MemberCount - a.MemberCount);
    return { GuildInfoList: open.slice(int(Page, 0, 1000) * size).slice(0, size) };
  },

  'guild.find'(p, { FindValue }, x) {
    const wanted = FindValue.trim();
    const found = wanted ? [...x.guilds.values()].filter(({ id, name }) => String(id) === wanted || name.includes(wanted)) : [];
    return { GuildInfoList: found.slice(0, mostShown).map((guild) => guildInfo(guild, p, x)) };
  },

  'guild.apply'(p, { GuildId }, x) {
    mustBeFree(p);
    const guild = x.guild(GuildId);
    if (isFull(guild)) throw new Refusal('营地成员已满');
    if (guild.auto) {
      enter(p, guild, x);
      x.push(p, 'guild.push', { PushReason: 1, NewPostion: E_CampPosition.Normal });
    } else apply(p, guild, x);
    return { AutoJoin: guild.auto ? 1 : 0 };
  },

  'guild.create'(p, { GuildName, Notice, GuildFlag, GuildFlag2, AutoJoin }, x) {
    mustBeFree(p);
    const founding = {
      name: newName(GuildName, x),
      notice: notice(Notice),
      flag: flag(GuildFlag, E_GlobalConfigKey.CampFlagNum),
      flag2: flag(GuildFlag2, E_GlobalConfigKey.CampFlagBgNum),
      auto: AutoJoin === 1,
    };
    spend(p, [settings(E_GlobalConfigKey.CampCreateCost)], Reason.GuildCreate);
    const guild = x.addGuild(founding);
    enter(p, guild, x, E_CampPosition.Boss);
    return guildInfo(guild, p, x);
  },

  // ---- the guild itself ----

  'guild.info'(p, _body, x) {
    const guild = x.guilds.get(p.guildId);
    if (!guild) throw new Refusal('DATA_NOT_FOUND');
    return { ...guildInfo(guild, p, x), Members: memberIds(guild).flatMap((id) => memberInfo(guild, id, x)) };
  },

  'guild.log.list'(p, _body, x) {
    const guild = x.guilds.get(p.guildId);
    if (!guild) throw new Refusal('DATA_NOT_FOUND');
    return {
      GuildLogList: events(guild, x).map(({ at, kind, who, whom = '', values = [] }) => ({
        GuildId: guild.id,
        UserId: 0,
        NickName: who,
        TargetUserId: 0,
        TargetNickName: whom,
        HandelType: kind,
        HandelValue: values,
        LogTime: at,
      })),
    };
  },

  'guild.update.name'(p, { FindValue }, x) {
    const guild = governed(p, x, 'Rename');
    const name = newName(FindValue, x);
    spend(p, [settings(E_GlobalConfigKey.CampRenameCost)], Reason.GuildChangeName);
    guild.name = name;
  },

  'guild.update.notice'(p, { FindValue }, x) {
    governed(p, x, 'Notice').notice = notice(FindValue);
  },

  'guild.update.flag'(p, { GuildFlag }, x) {
    governed(p, x, 'Flag').flag = flag(GuildFlag, E_GlobalConfigKey.CampFlagNum);
  },

  'guild.update.flag2'(p, { GuildFlag }, x) {
    governed(p, x, 'Flag').flag2 = flag(GuildFlag, E_GlobalConfigKey.CampFlagBgNum);
  },

  // ---- members ----

  'guild.quit'(p, _body, x) {
    quit(p, x);
  },

  /** Removes all members, the leader last, which deletes the guild. */
  'guild.disband'(p, _body, x) {
    const guild = ownGuild(p, x);
    if (leaderOf(guild) !== p.userId) throw new Refusal('权限不足');
    const others = memberIds(guild).filter((id) => id !== p.userId);
    for (const member of [...others.map((id) => x.player(id)), p]) dismiss(member, guild, x);
  },

  /** Guilds that have not answered the player's application yet. */
  'guild.application.history'(p, { Page, PageSize }, x) {
    const size = int(PageSize, 1, mostShown);
    const asked = [...x.guilds.values()].filter(({ applicants }) => applicants[p.userId]);
    const shown = asked.slice(int(Page, 0, 1000) * size).slice(0, size);
    return { Guilds: shown.map(({ id, name }) => ({ GuildId: id, GuildName: name, ApplyStatus: 1 })), TotalNum: asked.length };
  },

  'guild.application.list'(p, { PageSize }, x) {
    const guild = governed(p, x, 'Apply');
    const ids = applicantIds(guild);
    return {
      Applications: ids.slice(0, int(PageSize, 1, mostShown)).flatMap((id) => {
        const who = x.people.get(id);
        if (!who) return [];
        return {
          UserId: id,
          UserName: who.name,
          AvatarId: who.avatar,
          Level: who.level,
          Power: power(who).Power,
          ApplyTime: String(guild.applicants[id]),
          PlayerId: String(id),
        };
      }),
      TotalNum: ids.length,
    };
  },

  /** `HandelUserId` 0 stands for all applicants. */
  'guild.handle.application'(p, { HandelUserId, Status }, x) {
    const guild = governed(p, x, 'Apply');
    const accepts = int(Status, 1, 2) === 1;
    if (accepts && HandelUserId && !guild.applicants[HandelUserId]) throw new Refusal('该申请已失效');
    if (accepts && isFull(guild)) throw new Refusal('营地成员已满');
    for (const id of HandelUserId ? [HandelUserId] : applicantIds(guild)) {
      if (!accepts) delete guild.applicants[id];
      else if (!isFull(guild)) admit(x.player(id), guild, x);
    }
  },

  'guild.change.auto'(p, { AutoJoin }, x) {
    governed(p, x, 'Apply').auto = AutoJoin === 1;
  },

  'guild.change.position'(p, { HandelUserId, Position }, x) {
    const guild = ownGuild(p, x);
    const own = positionOf(guild, p.userId);
    const theirs = positionOf(guild, HandelUserId);
    const { SubBoss, Boss } = E_CampPosition;
    row('CampPrivilege', Position);
    // Leaders and deputies can hand their position over. They get the position of the other member.
    const handsOver = Position === own && own >= SubBoss && theirs < own;
    const appoints = own === Boss && Position === SubBoss && theirs < SubBoss;
    const moves = Position < SubBoss && Position !== theirs && governs(guild, p.userId, theirs);
    if (!theirs) throw new Refusal('对方已离开营地');
    if (HandelUserId === p.userId || !(handsOver || appoints || moves)) throw new Refusal('权限不足');
    appoint(guild, x.player(HandelUserId), Position, p.name, x);
    if (handsOver) appoint(guild, p, theirs, p.name, x);
  },

  'guild.kickmember'(p, { HandelUserId }, x) {
    const guild = ownGuild(p, x);
    const theirs = positionOf(guild, HandelUserId);
    if (!theirs) throw new Refusal('对方已离开营地');
    if (theirs === positionOf(guild, p.userId) || !governs(guild, p.userId, theirs)) throw new Refusal('权限不足');
    const other = x.player(HandelUserId);
    note(guild, { kind: Happened.Removed, who: p.name, whom: other.name });
    dismiss(other, guild, x);
  },
} satisfies Rules;

function dismiss(member: Player, guild: Guild, x: Context): void {
  exit(member, guild, x);
  x.push(member, 'guild.push', { PushReason: -1, NewPostion: 0 });
}

/** Simulated leaders answer applications and promote the player. Simulated players apply to the player's guild. */
export function due(p: Player, x: Context): void {
  const guild = x.guilds.get(p.guildId);
  if (!guild) {
    for (const guild of x.guilds.values()) {
      const { id, applicants } = guild;
      const since = applicants[p.userId];
      if (!since || since + answersAfter(id, p.userId) > now() || isAsleep(id) || isFull(guild) || !isLedBySim(id, x)) continue;
      admit(p, x.guild(id), x);
      break;
    }
  } else if (leaderOf(guild) === p.userId) attract(guild, x);
  else if (isLedBySim(guild.id, x)) promote(p, guild, x);
}

/** Takes a player who leaves or whose account is deleted out of the guild. */
export function quit(p: Player, x: Context): void {
  const guild = ownGuild(p, x);
  note(guild, { kind: Happened.Left, who: p.name });
  exit(p, guild, x);
}

/** Withdraws the player's applications and ends the membership. */
export function forget(p: Player, x: Context): void {
  withdraw(p, x);
  if (p.guildId) quit(p, x);
}

const applicantIds = (guild: Readonly<Guild>): number[] => Object.keys(guild.applicants).map(Number);
const governs = (guild: Guild, userId: number, position: number): boolean => rightsOf(guild, userId)?.RenMing.includes(position) ?? false;

function isLedBySim(guildId: number, x: Context): boolean {
  const guild = x.guilds.get(guildId);
  return guild !== undefined && x.people.get(leaderOf(guild))?.sim === true;
}

function mustBeFree(p: Player): void {
  if (p.guildId) throw new Refusal('你已经加入了营地');
}

/** Adds an application. `x.player` is called for members who may accept it, so that they get a red dot. */
function apply(p: Player, guild: Guild, x: Context): void {
  if (guild.applicants[p.userId]) return;
  if (applicantIds(guild).length >= mostApplicants) throw new Refusal('该营地的申请已满，请稍后再试');
  guild.applicants[p.userId] = now();
  for (const id of memberIds(guild)) if (x.isOnline(id) && rightsOf(guild, id)?.Apply) x.player(id);
}

function admit(p: Player, guild: Guild, x: Context): void {
  enter(p, guild, x);
  x.push(p, 'guild.push', { PushReason: 1, NewPostion: E_CampPosition.Normal });
}

function attract({ id, asked: { n, at } }: Readonly<Guild>, x: Context): void {
  if (at + askEvery(n) > now()) return;
  const guild = x.guild(id);
  guild.asked = { n: n + 1, at: now() };
  const free = [...x.people.values()].filter((who) => who.sim && !who.guildId && !guild.applicants[who.userId]);
  const next = free[Math.floor(hash(id, n) * free.length)];
  if (!next || isFull(guild) || applicantIds(guild).length >= mostApplicants) return;
  if (guild.auto) enter(x.player(next.userId), guild, x);
  else apply(x.player(next.userId), guild, x);
}

function promote(p: Player, { id }: Readonly<Guild>, x: Context): void {
  const { position = 0, days = 0 } = memberOf(x.guilds.get(id) as Guild, p.userId) ?? {};
  const next = promotions.find((step) => step.from === position && step.days <= days);
  if (!next) return;
  const guild = x.guild(id);
  appoint(guild, p, next.to, x.people.get(leaderOf(guild))?.name ?? '', x);
}

// ---- checks of entered texts ----

function newName(typed: string, x: Context): string {
  const name = typed.trim();
  if (!name) throw new Refusal('营地名不能为空');
  if (!/^\P{C}+$/u.test(name) || [...name].length > mostLetters.name) throw new Refusal(`营地名最多${mostLetters.name}个字`);
  if ([...x.guilds.values()].some((guild) => guild.name === name)) throw new Refusal('该营地名已被使用');
  return name;
}

function notice(typed: string): string {
  if ([...typed].length > mostLetters.notice) throw new Refusal(`公告最多${mostLetters.notice}个字`);
  if (typed.split('\n').length > mostLines) throw new Refusal(`公告最多${mostLines}行`);
  return typed;
}

const flag = (id: number, count: E_GlobalConfigKey): number => int(id, 1, setting(count));

// ---- data for screens ----

/** The log, with the donations that simulated members made yesterday and today. */
function events(guild: Readonly<Guild>, x: Context): Happening[] {
  const values = [contribution(row('CampDonate', 1))];
  const donations = memberIds(guild).flatMap((id) => {
    const who = x.people.get(id);
    const since = numberOf('day', memberOf(guild, id)?.joined);
    const times = [0, 1].filter((ago) => numberOf('day') - ago > since).map((ago) => visit(id, ago).start);
    return who?.sim ? times.filter((at) => at <= now()).map((at) => ({ at, kind: Happened.Donated, who: who.name, values })) : [];
  });
  return [...guild.log, ...donations].sort((a, b) => b.at - a.at).slice(0, mostShown);
}

function guildInfo(guild: Readonly<Guild>, p: Player, x: Context): SCGuildInfo {
  return {
    GuildId: guild.id,
    GuildName: guild.name,
    LeaderUserId: leaderOf(guild),
    Notice: guild.notice,
    MemberCount: memberIds(guild).length,
    MemberMax: mostMembers(),
    Members: [],
    GuildFlag: guild.flag,
    GuildFlag2: guild.flag2,
    ...levelOf(guild, x.people),
    Position: positionOf(guild, p.userId),
    ApplyStatus: guild.applicants[p.userId] ? 1 : 0,
    AutoJoin: guild.auto ? 1 : 0,
  };
}

function memberInfo(guild: Readonly<Guild>, id: number, x: Context): GuildMember[] {
  const who = x.people.get(id);
  const member = memberOf(guild, id);
  if (!who || !member) return [];
  const left = who.sim ? lastSeen(id) : x.isOnline(id) ? undefined : who.seen;
  const given = givenBy(member, who);
  return [
    {
      UserId: id,
      UserName: who.name,
      AvatarId: who.avatar,
      Level: who.level,
      Position: member.position,
      JoinTime: String(member.joined),
      Power: power(who).Power,
      DonateDict: [],
      LastLoginTime: left ?? -1,
      DonateUse: given.all,
      LastLoginOutTime: left ?? now(),
      PlayerId: String(id),
      TodayDonate: given.today,
    },
  ];
}
