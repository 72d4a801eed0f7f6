import { NAME_LENGTH, NOTICE_LENGTH } from '../../content/limits';
import { E_CampPosition, E_GlobalConfigKey } from '../../content/vocabulary';
import type { GuildMember, SCGuildInfo } from '../../src/auto/messages';
import {
  type Around,
  admit,
  applicantIds,
  apply,
  appoint,
  type Context,
  contribution,
  donation,
  enter,
  exit,
  type Guild,
  givenBy,
  governed,
  guildOf,
  Happened,
  type Happening,
  int,
  isFull,
  type Kept,
  Lists,
  lastSeen,
  leaderOf,
  levelOf,
  looksOf,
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
  removeApplication,
  rightsOf,
  row,
  setting,
  settings,
  simulatedMembers,
  spend,
  stillPlays,
  visit,
  withdraw,
} from '../core';

// Membership and rights in a guild. The daily activities of members are in guildDay.ts, their boss is in guildBoss.ts.

const mostShown = 50;
/** Most lines of a notice. More do not fit into the hall. */
const mostLines = 5;

export { due } from './simulatedMembers';

export const fields = { guildId: 0 };
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const reds = {
  [Red.GuildApplication]: (p: Player, { guild }: Around) => (guild && rightsOf(guild, p.userId)?.Apply ? applicantIds(guild).length : 0),
};

export const routes = {
  // ---- finding and founding ----

  'guild.list'(p, { Page, PageSize }, x) {
    const size = int(PageSize, 1, mostShown);
    const first = int(Page, 0, 1000) * size;
    const ids = withRoom.get(x, 'all', () => guildsWithRoom(x)).slice(first, first + size);
    // One may have been disbanded meanwhile.
    const guilds = ids.flatMap((id) => x.guilds.get(id) ?? []);
    return { GuildInfoList: guilds.map((guild) => guildInfo(guild, p, x)) };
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
    if (guild.auto) admit(p, guild, x);
    else apply(p, guild, x);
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
    withRoom.clear();
    return guildInfo(guild, p, x);
  },

  // ---- the guild itself ----

  'guild.info'(p, _body, x) {
    const guild = guildOf(p, x);
    return { ...guildInfo(guild, p, x), Members: memberIds(guild).flatMap((id) => memberInfo(guild, id, x)) };
  },

  'guild.log.list'(p, _body, x) {
    const guild = guildOf(p, x);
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
      if (!accepts) removeApplication(id, guild, x);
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

const withRoom = new Lists<number>();

/**
 * Ids of the guilds that can take another member. Those led by players who still play come first: below the others a new one
 * would never be found.
 */
function guildsWithRoom(x: Context): number[] {
  const playing = new Set([...x.people.values()].filter(stillPlays).map(({ userId }) => userId));
  const open = [...x.guilds.values()]
    .filter((guild) => !isFull(guild))
    .map((guild) => {
      const isLed = Number(playing.has(leaderOf(guild)));
      return { id: guild.id, isLed, level: levelOf(guild, x.people).GuildLv, size: memberIds(guild).length };
    });
  return open.sort((a, b) => b.isLed - a.isLed || b.level - a.level || b.size - a.size).map(({ id }) => id);
}

function dismiss(member: Player, guild: Guild, x: Context): void {
  exit(member, guild, x);
  x.push(member, 'guild.push', { PushReason: -1, NewPostion: 0 });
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

const governs = (guild: Guild, userId: number, position: number): boolean => rightsOf(guild, userId)?.RenMing.includes(position) ?? false;

function mustBeFree(p: Player): void {
  if (p.guildId) throw new Refusal('你已经加入了营地');
}

// ---- checks of entered texts ----

function newName(typed: string, x: Context): string {
  const name = typed.trim();
  if ([...name].length > NAME_LENGTH) throw new Refusal(`营地名最多${NAME_LENGTH}个字`);
  const looks = looksOf(name);
  if (!looks) throw new Refusal('营地名不能为空');
  if (!/^\P{C}+$/u.test(name)) throw new Refusal('营地名含有无法使用的字符');
  if ([...x.guilds.values()].some((guild) => looksOf(guild.name) === looks)) throw new Refusal('该营地名已被使用');
  return name;
}

function notice(typed: string): string {
  if ([...typed].length > NOTICE_LENGTH) throw new Refusal(`公告最多${NOTICE_LENGTH}个字`);
  if (typed.split('\n').length > mostLines) throw new Refusal(`公告最多${mostLines}行`);
  return typed;
}

const flag = (id: number, count: E_GlobalConfigKey): number => int(id, 1, setting(count));

// ---- data for screens ----

/** The log, with the donations that simulated members made yesterday and today. */
function events(guild: Readonly<Guild>, x: Context): Happening[] {
  const values = [contribution(donation())];
  const donations = simulatedMembers(guild, x.people).flatMap(({ userId, name }) => {
    const since = numberOf('day', memberOf(guild, userId)?.joined);
    const times = [0, 1].filter((ago) => numberOf('day') - ago > since).map((ago) => visit(userId, ago).start);
    return times.filter((at) => at <= now()).map((at) => ({ at, kind: Happened.Donated, who: name, values }));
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
