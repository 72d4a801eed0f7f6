import { E_CampPosition } from '../../content/vocabulary';
import {
  admit,
  applicantIds,
  apply,
  appoint,
  type Context,
  enter,
  type Guild,
  hash,
  isFull,
  isLedBySim,
  leaderOf,
  memberIds,
  memberOf,
  mostMembers,
  now,
  type Player,
} from '../core';

// What simulated players do in guilds, besides their daily activities.

/** Seconds until a simulated leader answers an application: 20 to 120. One leader in four never answers. */
const answersAfter = (guildId: number, userId: number): number => 20 + hash(guildId, userId) * 100;
const isAsleep = (guildId: number): boolean => hash(guildId, 4) < 0.25;
/** Seconds between applications of simulated players to a player's guild. The first five come soon. */
const askEvery = (asked: number): number => (asked < 5 ? 180 : 14_400);
/** Open applications with which simulated players no longer apply. */
const mostWaiting = 40;
/** Places that simulated players leave free in a player's guild. */
const keptFree = 15;
/** Days with a donation after which a simulated leader promotes a player. */
const promotions = [
  { from: E_CampPosition.Normal, to: E_CampPosition.JingYing, days: 3 },
  { from: E_CampPosition.JingYing, to: E_CampPosition.SubBoss, days: 10 },
];

/** Simulated leaders answer applications and promote the player. Simulated players apply to the player's guild. */
export function due(p: Player, x: Context): void {
  const guild = x.guilds.get(p.guildId);
  if (!guild) {
    for (const guild of x.guilds.values()) {
      const { id, applicants } = guild;
      const since = applicants[p.userId];
      if (!since || since + answersAfter(id, p.userId) > now() || isAsleep(id) || isFull(guild) || !isLedBySim(guild, x)) continue;
      admit(p, x.guild(id), x);
      break;
    }
  } else if (leaderOf(guild) === p.userId) attract(guild, x);
  else if (isLedBySim(guild, x)) promote(p, guild, x);
}

function attract({ id, asked: { n, at } }: Readonly<Guild>, x: Context): void {
  // After the clock was set back, the last application can lie in the future. Then it does not count.
  if (at <= now() && at + askEvery(n) > now()) return;
  const guild = x.guild(id);
  guild.asked = { n: n + 1, at: now() };
  const free = [...x.people.values()].filter((who) => who.sim && !who.guildId && !guild.applicants[who.userId]);
  const next = free[Math.floor(hash(id, n) * free.length)];
  const places = mostMembers() - memberIds(guild).length;
  if (!next || places <= keptFree || applicantIds(guild).length >= mostWaiting) return;
  const newcomer = x.player(next.userId);
  if (guild.auto) enter(newcomer, guild, x);
  else apply(newcomer, guild, x);
}

function promote(p: Player, { id }: Readonly<Guild>, x: Context): void {
  const { position = 0, days = 0 } = memberOf(x.guilds.get(id) as Guild, p.userId) ?? {};
  const next = promotions.find((step) => step.from === position && step.days <= days);
  if (!next) return;
  const guild = x.guild(id);
  appoint(guild, p, next.to, x.people.get(leaderOf(guild))?.name ?? '', x);
}
