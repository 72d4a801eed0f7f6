import { WHOLE } from '../../content/units';
import { E_ItemId, E_OpenId } from '../../content/vocabulary';
import type { TeamMate } from '../../src/auto/messages';
import {
  areasOf,
  attributes,
  type Context,
  count,
  counter,
  endFight,
  fightId,
  grant,
  hasBegun,
  hash,
  held,
  int,
  itemList,
  type Kept,
  now,
  type Player,
  passable,
  power,
  Reason,
  Refusal,
  type Row,
  type Rules,
  random,
  resource,
  row,
  rows,
  sendMail,
  share,
  spend,
  startFight,
  topUp,
} from '../core';
import { areaList, countMonsters, part } from './battle';
import { mayHaveFriends, mayMeet, peopleInfo, Relation, related } from './friends';

const tickets = 2;
/** A random teammate is one of so many players with the nearest highest stage. */
const nearest = 20;
/** Most players in each list for invitations, and most players invited at once. */
const mostInvited = 10;
/** Seconds in which an invitation can be accepted: long enough for players who are still in a battle. */
const holds = 300;
/** Seconds in which a player whose invitation was refused cannot invite again: each invitation opens a dialog. */
const rests = 60;
/** Most rewards a day for the help of a player's hero. */
const mostHelps = 3;
/** Most entries in `willing`. */
const mostWilling = 20;

export const fields = {
  /** User ids of players who can be taken along: accepted invitations and random teammates, the latest last. */
  willing: [] as number[],
  /** Invitations to this player: user id of the inviting player, and when the invitation expires. */
  invitations: {} as Record<number, number>,
  /** Players whose invitation was refused, and when they can invite again. */
  declined: {} as Record<number, number>,
  /** Invited simulated players, and when they answer. */
  asked: {} as Record<number, number>,
  /** Who accepted an invitation last, and when; 0 after a battle has begun. */
  accepted: { id: 0, at: 0 },
  /** User id of the teammate in the last team battle. */
  helper: 0,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export function grown(p: Player): void {
  p.best.team = 3;
}

/** Simulated players answer invitations, and tickets are refilled. */
export function due(p: Player, x: Context): void {
  for (const [text, at] of Object.entries(p.asked)) {
    const id = Number(text);
    if (at > now()) continue;
    delete p.asked[id];
    const other = x.people.get(id);
    if (other && hash(id, at) < 0.7) join(p, other, x);
  }
  topUp(p, E_ItemId.TeamTicket, E_OpenId.Friend, tickets);
}

/** Runs after a login: pushes about invitations may have been lost with the old connection. */
export function returned(p: Player, x: Context): void {
  const joined = x.people.get(p.accepted.id);
  if (joined && p.accepted.at + holds > now()) x.push(p, 'team.join.push', { Teammate: mate(joined) });
  const inviting = x.people.get(invitedBy(p)[0] ?? 0);
  if (inviting) x.push(p, 'team.invite.push', { Teammate: mate(inviting) });
}

export const routes = {
  'team.battle.info'(p) {
    const stage = nextStage(p);
    return {
      StageId: stage.Id,
      Ticket: held(p, E_ItemId.TeamTicket),
      Rewards: itemList(stage.Reward),
      HelpRewards: itemList(stage.HelpReward),
      HelpCount: counter(p, 'team:help', 'day'),
      StageList: rows('TeamStage').flatMap(({ Id }) => (Id <= (p.best.team ?? 0) ? Id : [])),
    };
  },

  'team.battle.random.team'(p, _body, x) {
    const strangers = [...x.people.values()].filter((other) => mayMeet(p, other) && !other.isNew && other.userId !== p.willing.at(-1));
    const near = byDistance(p, strangers).slice(0, nearest);
    const found = near[Math.floor(random(p) * near.length)];
    if (!found) throw new Refusal('暂时没有可组队的玩家');
    wouldGo(p, found.userId);
    return { Teammate: mate(found) };
  },

  'team.battle.invite.list'(p, _body, x) {
    const hour = Math.floor(now() / 3600);
    const online = [...x.people.values()].filter(
      (other) => mayMeet(p, other) && (other.sim ? hash(other.userId, hour) < 0.25 : canAnswer(other, x)),
    );
    const friends = related(p, Relation.Friends);
    const near = byDistance(p, online);
    const shown = (list: Readonly<Player>[]) =>
      peopleInfo(
        p,
        x,
        list.slice(0, mostInvited).map(({ userId }) => userId),
      );
    // Real players come before simulated ones.
    return {
      OnlineList: shown([...near.filter(({ sim }) => !sim), ...near.filter(({ sim }) => sim)]),
      FriendList: shown(near.filter(({ userId }) => friends.includes(userId))),
    };
  },

  'team.battle.invite'(p, { PlayerIdList }, x) {
    const ids = [...new Set(PlayerIdList.slice(0, mostInvited).map(Number))];
    // Players may have gone offline since the client got the list.
    const here = ids.flatMap((id) => x.people.get(id) ?? []).filter((other) => mayMeet(p, other) && (other.sim || canAnswer(other, x)));
    if (!here.length) throw new Refusal('对方已离线');
    const open = here.filter(({ declined }) => (declined[p.userId] ?? 0) <= now());
    if (!open.length) throw new Refusal('对方刚刚拒绝了邀请，请稍后再试');
    for (const { userId, sim } of open) {
      if (sim) p.asked[userId] ??= now() + 3 + Math.floor(hash(userId, now()) * 8);
      else invite(p, x.player(userId), x);
    }
  },

  'team.battle.be.invited.list': (p, _body, x) => ({ FriendList: peopleInfo(p, x, invitedBy(p)), LeftGiftTime: 0 }),

  'team.battle.agree'(p, { PlayerId }, x) {
    const id = Number(PlayerId);
    if (!invitedBy(p).includes(id)) throw new Refusal('邀请已失效');
    delete p.invitations[id];
    join(x.player(id), p, x);
  },

  'team.battle.refuse'(p, { PlayerIdList }) {
    p.declined = Object.fromEntries(Object.entries(p.declined).filter(([, until]) => until > now()));
    for (const id of invitedBy(p).filter((one) => PlayerIdList.includes(String(one)))) {
      delete p.invitations[id];
      p.declined[id] = now() + rests;
    }
  },

  'team.battle.start'(p, { StageId, InvitePlayerId }, x) {
    const stage = row('TeamStage', StageId);
    if (stage.Id > nextStage(p).Id || (!mayHaveFriends(p) && !x.testMode)) throw new Refusal('IS_UNLOCK');
    const partner = x.people.get(Number(InvitePlayerId));
    if (!partner || !p.willing.includes(partner.userId)) throw new Refusal('请先邀请队友');
    const way = row('Stage', stage.StageId);
    const cost = [
      [E_ItemId.TeamTicket, 1],
      [E_ItemId.Energy, way.Power],
    ];
    if (!hasBegun(p, 'team', stage.Id)) spend(p, cost, Reason.None);
    startFight(p, 'team', stage.Id);
    p.helper = partner.userId;
    p.accepted = { id: 0, at: 0 };
    return {
      Attr: attributes(p),
      TeammateAttr: attributes(partner),
      StageId: stage.Id,
      MonsterGroupPool: way.MonsterGroupPool,
      MapResistance: stage.MapResistance.map((row) => ({ row })),
      MapSkillIds: way.MapSkillIds,
      AreaList: areaList(areasOf(way.Id)).map((line) => ({
        ...line,
        AreaMinorHpCF: Math.round(((line.AreaMinorHpCF || WHOLE) * stage.LifeCF) / WHOLE),
      })),
    };
  },

  'team.battle.end'(p, { Result, MaxProgress, MonsterKill, Codex }, x) {
    const won = int(Result, 0, 1) === 1;
    const claimed = won ? 1 : part(MaxProgress, WHOLE);
    const stage = row('TeamStage', fightId(p, 'team'));
    return endFight(p, 'team', stage.Id, (seconds) => {
      const way = row('Stage', stage.StageId);
      // Testers can win at once.
      const partner = x.people.get(p.helper);
      const possible = x.testMode ? 1 : passable(areasOf(way.Id), seconds, partner ? [p, partner] : [p], stage.LifeCF / WHOLE);
      if (won && possible < 1) throw new Refusal('战斗结果异常');
      countMonsters(p, way, MonsterKill, Codex);
      const reward = share(stage.Reward, Math.min(claimed, possible));
      p.lastReward = reward;
      grant(p, reward, Reason.LevelResult);
      if (won) {
        p.best.team = Math.max(p.best.team ?? 0, stage.Stage);
        thank(p, stage, x);
      }
      return { Result, StageId: stage.Id, Reward: itemList(reward), Resource: resource(p) };
    });
  },

  'team.battle.check.reward': (_p, { StageId }) => ({ Reward: itemList(row('TeamStage', StageId).Reward) }),
} satisfies Rules;

/** Sorts players by how near their highest stage is to that of `p`. */
function byDistance(p: Player, people: Readonly<Player>[]): Readonly<Player>[] {
  const far = ({ maxStage }: Readonly<Player>): number => Math.abs(maxStage - p.maxStage);
  return people.sort((a, b) => far(a) - far(b));
}

/** User ids of players whose invitation has not expired. */
const invitedBy = (p: Player): number[] => Object.entries(p.invitations).flatMap(([id, until]) => (until > now() ? Number(id) : []));

/** Whether a player is online and knows team battles. */
const canAnswer = (other: Readonly<Player>, x: Context): boolean => x.isOnline(other.userId) && mayHaveFriends(other);

function invite(p: Player, other: Player, x: Context): void {
  // A repeated invitation only extends the time, without a second push.
  if (!invitedBy(other).includes(p.userId)) x.push(other, 'team.invite.push', { Teammate: mate(p) });
  other.invitations = Object.fromEntries(invitedBy(other).map((id) => [id, other.invitations[id] as number]));
  other.invitations[p.userId] = now() + holds;
}

function wouldGo(p: Player, id: number): void {
  p.willing = [...p.willing.filter((other) => other !== id), id].slice(-mostWilling);
}

/** `other` accepts the invitation of `p`. */
function join(p: Player, other: Readonly<Player>, x: Context): void {
  wouldGo(p, other.userId);
  p.accepted = { id: other.userId, at: now() };
  x.push(p, 'team.join.push', { Teammate: mate(other) });
}

/** Mails a reward to the player whose hero has helped. */
function thank(p: Player, { Name, HelpReward }: Row<'TeamStage'>, x: Context): void {
  const helper = x.people.get(p.helper);
  if (!helper || helper.sim || counter(helper, 'team:help', 'day') >= mostHelps) return;
  const friend = x.player(helper.userId);
  count(friend, 'team:help', 1, 'day');
  sendMail(friend, '组队助战谢礼', `你的英雄帮助队友通过了组队关卡“${Name}”，请收下这份谢礼。`, HelpReward);
}

/** The stage after the last one won. After the last row that one repeats. */
function nextStage(p: Player): Row<'TeamStage'> {
  const stages = rows('TeamStage');
  return stages.find(({ Stage }) => Stage === (p.best.team ?? 0) + 1) ?? (stages.at(-1) as Row<'TeamStage'>);
}

const mate = (who: Readonly<Player>): TeamMate => ({
  InvitePlayerId: String(who.userId),
  AvatarId: who.avatar,
  WearHero: who.hero,
  WearUmbrix: who.weapon,
  Power: power(who).Power,
  Name: who.name,
});
