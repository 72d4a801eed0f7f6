import { E_CampPosition, E_ItemId, NO_GUILD } from '../../content/vocabulary';
import type { Context } from './Context';
import { now, numberOf } from './clock';
import { Task } from './codes';
import { count } from './counters';
import { type Guild, Happened, type Happening, type Member, newMember } from './Guild';
import type { Player } from './Player';
import { Refusal } from './Refusal';
import { simulatedIds, wasHere } from './simulated';
import { type Row, row, rows } from './tables';

const longestLog = 50;
const mostApplicants = 50;
/** Maximum number of log entries about members who joined or left, so that they do not displace other entries. */
const mostMoves = 20;
/** Seconds after leaving in which nobody is told that the player joins again. */
const unannounced = 60;

type Right = 'Apply' | 'Notice' | 'Rename' | 'Flag';
type People = Context['people'];

/** The player's guild, for reading. Refuses the request without a guild. */
export function guildOf(p: Player, x: Context): Readonly<Guild> {
  const guild = x.guilds.get(p.guildId);
  if (!guild) throw new Refusal(NO_GUILD);
  return guild;
}

/** The player's guild, for change. */
export const ownGuild = (p: Player, x: Context): Guild => x.guild(guildOf(p, x).id);

export const memberOf = (guild: Readonly<Guild>, userId: number): Member | undefined => guild.members[userId];
/** The other members are not looked up, because the records of those who have been away for long would have to be read. */
export const simulatedMembers = (guild: Readonly<Guild>, people: People): Readonly<Player>[] =>
  memberIds(guild)
    .filter((id) => id <= simulatedIds.last)
    .flatMap((id) => people.get(id) ?? [])
    .filter(({ sim }) => sim);
export const positionOf = (guild: Readonly<Guild>, userId: number): number => memberOf(guild, userId)?.position ?? 0;
export const memberIds = (guild: Readonly<Guild>): number[] => Object.keys(guild.members).map(Number);
export const rightsOf = (guild: Readonly<Guild>, userId: number): Row<'CampPrivilege'> | undefined =>
  rows('CampPrivilege').find(({ Id }) => Id === positionOf(guild, userId));

/** The player's guild, for change. Refuses the request if the player's position lacks the right. */
export function governed(p: Player, x: Context, right: Right): Guild {
  const guild = ownGuild(p, x);
  if (!rightsOf(guild, p.userId)?.[right]) throw new Refusal('权限不足');
  return guild;
}

export const leaderOf = (guild: Readonly<Guild>): number =>
  memberIds(guild).find((id) => positionOf(guild, id) === E_CampPosition.Boss) ?? 0;

// ---- contribution and level ----

/** The donation that everybody can make. */
export const donation = (): Row<'CampDonate'> => row('CampDonate', 2);

export const contribution = ({ Reward }: Row<'CampDonate'>): number =>
  Reward.reduce((sum, [id, n = 0]) => sum + (id === E_ItemId.CampContribute ? n : 0), 0);

/** A member's contribution in total and today. Simulated members donate once a day from the day after they joined. */
export function givenBy(member: Member, who: Readonly<Player> | undefined): { all: number; today: number } {
  const day = numberOf('day');
  if (!who?.sim) return { all: member.given, today: member.today.day === day ? member.today.n : 0 };
  const once = contribution(donation());
  const days = day - numberOf('day', member.joined);
  const today = days > 0 && wasHere(who.userId) ? once : 0;
  return { all: member.given + Math.max(0, days - 1) * once + today, today };
}

/** Level, experience within it, and experience needed for the next one. At the last level it stops when full. */
export function levelOf(guild: Readonly<Guild>, people: People): { GuildLv: number; Exp: number; MaxExp: number } {
  let exp = guild.exp;
  for (const who of simulatedMembers(guild, people)) exp += givenBy(guild.members[who.userId] as Member, who).all;
  const levels = rows('CampLevel');
  for (const { Id, Exp } of levels) {
    if (exp < Exp || Id === levels.length) return { GuildLv: Id, Exp: Math.min(exp, Exp), MaxExp: Exp };
    exp -= Exp;
  }
  throw new Error('The table CampLevel is empty.');
}

// ---- joining and leaving ----

export const mostMembers = (): number => row('CampLevel', 1).MemberMax;
export const isFull = (guild: Readonly<Guild>): boolean => memberIds(guild).length >= mostMembers();

const isMove = ({ kind }: Pick<Happening, 'kind'>): boolean => kind === Happened.Joined || kind === Happened.Left;

/** Adds an entry to the log. Of each player's coming and leaving only the last is kept. */
export function note(guild: Guild, event: Omit<Happening, 'at'>): void {
  const before = isMove(event) ? guild.log.filter((entry) => !isMove(entry) || entry.who !== event.who) : guild.log;
  let moves = 0;
  guild.log = [{ at: now(), ...event }, ...before].filter((entry) => !isMove(entry) || ++moves <= mostMoves).slice(0, longestLog);
}

/** Makes the player a member and withdraws all applications. */
export function enter(p: Player, guild: Guild, x: Context, position = E_CampPosition.Normal): void {
  withdraw(p, x);
  // The push makes the clients of officers request the guild's page again. Some players leave and join in a loop.
  const hasJustLeft = guild.log.some(({ kind, who, at }) => kind === Happened.Left && who === p.name && at > now() - unannounced);
  if (!hasJustLeft)
    for (const id of officersOnline(guild, x)) x.push(x.player(id), 'guild.push', { PushReason: 2, NewPostion: positionOf(guild, id) });
  guild.members[p.userId] = newMember(position, now());
  p.guildId = guild.id;
  count(p, Task.CampJoin);
  note(guild, { kind: Happened.Joined, who: p.name });
}

export function withdraw(p: Player, x: Context): void {
  for (const { id, applicants } of x.guilds.values()) if (applicants[p.userId]) removeApplication(p.userId, x.guild(id), x);
}

/** Takes the player out of the guild. If the leader leaves, the highest real player takes over; an empty guild is deleted. */
export function exit(p: Player, guild: Guild, x: Context): void {
  const member = memberOf(guild, p.userId);
  if (!member) return;
  // The contribution of simulated members is calculated from their membership, so it is added to the guild before that ends.
  if (p.sim) guild.exp += givenBy(member, p).all;
  delete guild.members[p.userId];
  p.guildId = 0;
  const rest = memberIds(guild);
  if (!rest.length) x.removeGuild(guild.id);
  else if (member.position === E_CampPosition.Boss) {
    const isReal = (id: number): number => Number(!x.people.get(id)?.sim);
    const givenOf = (id: number): number => givenBy(guild.members[id] as Member, x.people.get(id)).all;
    const [heir = 0] = rest.sort((a, b) => isReal(b) - isReal(a) || positionOf(guild, b) - positionOf(guild, a) || givenOf(b) - givenOf(a));
    appoint(guild, x.player(heir), E_CampPosition.Boss, p.name, x);
  }
}

/** Gives a member another position and sends a push. */
export function appoint(guild: Guild, who: Player, position: number, by: string, x: Context): void {
  const member = memberOf(guild, who.userId);
  if (!member) throw new Refusal('DATA_NOT_FOUND');
  note(guild, { kind: Happened.Promoted, who: by, whom: who.name, values: [member.position, position] });
  member.position = position;
  x.push(who, 'guild.push', { PushReason: 2, NewPostion: position });
}

// ---- applications ----

/** Real players come first, because the client shows only some. Simulated players have the lowest ids. */
export const applicantIds = (guild: Readonly<Guild>): number[] =>
  Object.keys(guild.applicants)
    .map(Number)
    .sort((a, b) => b - a);

/** Adds an application. If there are too many, the oldest one makes room. */
export function apply(p: Player, guild: Guild, x: Context): void {
  if (guild.applicants[p.userId]) return;
  const oldest = applicantIds(guild).sort((a, b) => (guild.applicants[b] ?? 0) - (guild.applicants[a] ?? 0));
  for (const id of oldest.slice(mostApplicants - 1)) delete guild.applicants[id];
  guild.applicants[p.userId] = now();
  checkDots(guild, x);
}

export function removeApplication(userId: number, guild: Guild, x: Context): void {
  delete guild.applicants[userId];
  checkDots(guild, x);
}

/**
 * Requesting a player's record makes the server count what lights his red dots. It has to know every change, because only a
 * higher number lights a dot again. Members who may accept applications have one.
 */
function checkDots(guild: Guild, x: Context): void {
  for (const id of officersOnline(guild, x)) x.player(id);
}

/** Members who are online and may accept applications. */
const officersOnline = (guild: Readonly<Guild>, x: Context): number[] =>
  memberIds(guild).filter((id) => x.isOnline(id) && rightsOf(guild, id)?.Apply);

/** Makes the player a member and tells the client. */
export function admit(p: Player, guild: Guild, x: Context): void {
  enter(p, guild, x);
  x.push(p, 'guild.push', { PushReason: 1, NewPostion: E_CampPosition.Normal });
}

/** Whether a simulated player leads the guild. */
export const isLedBySim = (guild: Readonly<Guild>, x: Context): boolean => x.people.get(leaderOf(guild))?.sim === true;
