import { GUILD_BOSS_FIGHTS } from '../../content/limits';
import { LARGEST } from '../../content/units';
import { E_ItemId } from '../../content/vocabulary';
import type { GuildRankDatas } from '../../src/auto/messages';
import {
  type Around,
  attributes,
  type Claim,
  type Context,
  claimAll,
  claimWaits,
  clockTime,
  count,
  counter,
  endFight,
  type Guild,
  grant,
  guildOf,
  hasBegun,
  hash,
  int,
  itemList,
  leaderOf,
  levelOf,
  limit,
  memberIds,
  mostDamage,
  numberOf,
  type Pairs,
  type Player,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  rows,
  simulatedMembers,
  startFight,
  Task,
  wasHere,
} from '../core';
import { meet } from './island';

// The boss that the members of a guild fight, a different one every day.

/** Counters of the day: the player's fights, their damage, and that of the best one. */
const tried = 'camp:boss';
const damage = 'camp:damage';
const bestDamage = 'camp:best';
const boxKey = (id: number): string => `campBossBox:${id}`;

const mostRanks = 100;
/** `Type` of chests for the player's own damage, and for that of the whole guild. */
const OWN = 1;
const ALL = 2;
/** Reward of each fight with the guild's boss, whatever the damage. */
const thanks: Pairs = [
  [E_ItemId.CampContribute, 20],
  [E_ItemId.Gold, 2000],
];

export const reds = {
  /** Lit while fights are left, or chests that can be opened. They are renewed at midnight. */
  [Red.GuildBoss](p: Player, { guild, people }: Around) {
    if (!guild || counter(p, tried, 'day') < GUILD_BOSS_FIGHTS) return guild !== undefined;
    const own = guildDamage(p);
    const all = people ? totalDamage(guild, people) : own;
    return rows('CampBossReward').some((box) => claimWaits(p, boxClaim(box, box.Type === OWN ? own : all)));
  },
};

export const routes = {
  'guild.boss.page': (p, _body, x) => guildPage(p, x),

  'guild.boss.start'(p, _body, x) {
    if (!x.testMode) guildOf(p, x);
    if (!hasBegun(p, 'camp', 0)) limit(p, tried, 'day', GUILD_BOSS_FIGHTS, 1, 'TIMES_NOT_ENOUGH');
    startFight(p, 'camp', 0);
    return { UseCoreList: p.team };
  },

  'guild.boss.end'(p, { Damage }, x) {
    int(Damage, 1, LARGEST);
    if (Damage > mostDamage(bossOfDay().TimeLimit, p) && !x.testMode) throw new Refusal('战斗结果异常');
    return endFight(p, 'camp', 0, () => {
      score(p, Damage, x);
      meet(p, [bossOfDay().Avatar]);
      grant(p, thanks, Reason.GuildBossFight);
      return { Reward: itemList(thanks) };
    });
  },

  /** Adds the best damage of the day once more, without a fight. */
  'guild.boss.sweep'(p, _body, x) {
    guildOf(p, x);
    const best = counter(p, bestDamage, 'day');
    if (!best) throw new Refusal('本日伤害为0，请先进行挑战！');
    limit(p, tried, 'day', GUILD_BOSS_FIGHTS, 1, 'TIMES_NOT_ENOUGH');
    score(p, best, x);
    grant(p, thanks, Reason.GuildBossSweep);
    return { Reward: itemList(thanks) };
  },

  'guild.boss.rank.page'(p, _body, x) {
    const RankList = guildRanks(x);
    return { RankList, SelfRank: RankList.find(({ GuildId }) => GuildId === p.guildId) ?? unranked };
  },

  'guild.boss.box.get'(p, { Type, Id }, x) {
    openBoxes(p, x, Type, Id);
    return guildPage(p, x);
  },

  'guild.boss.box.get.one.key'(p, { Type }, x) {
    openBoxes(p, x, Type);
    return guildPage(p, x);
  },
} satisfies Rules;

/** Opens all reached boxes of a type, or only the box `id`. */
function openBoxes(p: Player, x: Context, type: number, id = 0): void {
  guildOf(p, x);
  const dealt = damageOf(p, x, int(type, OWN, ALL));
  const boxes = rows('CampBossReward').filter((box) => box.Type === type && (!id || box.Id === id));
  claimAll(
    p,
    boxes.map((box) => boxClaim(box, dealt)),
  );
}

const boxClaim = ({ Id, Damage, Reward }: Row<'CampBossReward'>, dealt: number): Claim => ({
  key: boxKey(Id),
  period: 'day',
  ready: Damage <= dealt,
  reward: Reward,
  reason: Reason.GuildBossBox,
});

const unranked: GuildRankDatas = {
  Rank: 0,
  Score: 0,
  GuildId: 0,
  GuildName: '',
  GuildLv: 0,
  GuildExp: 0,
  MaxExp: 0,
  GuildFlag: 0,
  GuildFlag2: 0,
  GuildNotice: '',
  AutoJoin: 0,
  LeaderName: '',
  WearHero: 0,
  WearUmbrix: 0,
};

/** Adds the damage of a fight. Sums stay within the highest number that a message can carry. */
function score(p: Player, dealt: number, x: Context): void {
  count(p, Task.Camp_Boss);
  count(p, damage, Math.min(dealt, LARGEST - counter(p, damage, 'day')), 'day');
  count(p, bestDamage, Math.max(0, dealt - counter(p, bestDamage, 'day')), 'day');
  if (!p.guildId) return;
  const guild = x.guild(p.guildId);
  const before = totalDamage(guild, x.people);
  guild.damage = { day: numberOf('day'), n: playersDamage(guild) + dealt };
  if (!rows('CampBossReward').some(({ Type, Damage }) => Type === ALL && before < Damage && Damage <= before + dealt)) return;
  // The guild has reached another chest, also for members who have no fights left.
  for (const id of memberIds(guild))
    if (id !== p.userId && x.isOnline(id))
      x.push(x.player(id), 'red.push', { SystemId: [Red.GuildBoss], ActivityIdRedList: [], OffSystemId: [] });
}

/** Today's damage by players, who may have left since. */
const playersDamage = ({ damage }: Readonly<Guild>): number => (damage.day === numberOf('day') ? damage.n : 0);

/** A player's damage to the guild's boss today. Simulated players fight once a day; their damage depends on attack and life. */
export function guildDamage(who: Readonly<Player>): number {
  if (!who.sim) return counter(who as Player, damage, 'day');
  if (!who.guildId || !wasHere(who.userId)) return 0;
  const { ATK, HP } = attributes(who);
  return Math.round((ATK + HP / 10) ** 2 * (0.1 + 0.1 * hash(who.userId, numberOf('day'), 2)));
}

/** Today's damage that counts for chests of this type. */
function damageOf(p: Player, x: Context, type: number): number {
  const guild = type === ALL && x.guilds.get(p.guildId);
  return guild ? totalDamage(guild, x.people) : guildDamage(p);
}

function totalDamage(guild: Readonly<Guild>, people: Context['people']): number {
  const simulated = simulatedMembers(guild, people);
  return Math.min(
    LARGEST,
    simulated.reduce((sum, who) => sum + guildDamage(who), playersDamage(guild)),
  );
}

/** Guilds by today's damage, the highest first. */
function guildRanks(x: Context): GuildRankDatas[] {
  const dealt = [...x.guilds.values()].map((guild) => ({ guild, Score: totalDamage(guild, x.people) })).filter(({ Score }) => Score);
  return dealt
    .sort((a, b) => b.Score - a.Score)
    .slice(0, mostRanks)
    .map(({ guild, Score }, i) => {
      const leader = x.people.get(leaderOf(guild));
      const { GuildLv, Exp, MaxExp } = levelOf(guild, x.people);
      return {
        Rank: i + 1,
        Score,
        GuildId: guild.id,
        GuildName: guild.name,
        GuildLv,
        GuildExp: Exp,
        MaxExp,
        GuildFlag: guild.flag,
        GuildFlag2: guild.flag2,
        GuildNotice: guild.notice,
        AutoJoin: guild.auto ? 1 : 0,
        LeaderName: leader?.name ?? '',
        WearHero: leader?.hero ?? 0,
        WearUmbrix: leader?.weapon ?? 0,
      };
    });
}

function bossOfDay(): Row<'CampBossMonster'> {
  const bosses = rows('CampBossMonster');
  return bosses[numberOf('day') % bosses.length] as Row<'CampBossMonster'>;
}

function guildPage(p: Player, x: Context) {
  const boss = bossOfDay();
  const boxes = rows('CampBossReward');
  const taken = (type: number): number[] => boxes.flatMap(({ Id, Type }) => (Type === type && counter(p, boxKey(Id), 'day') ? [Id] : []));
  return {
    BossId: boss.Id,
    BossDamage: damageOf(p, x, OWN),
    GuildDamage: damageOf(p, x, ALL),
    BoxGetList: taken(OWN),
    GuildBoxGetList: taken(ALL),
    MaxTime: GUILD_BOSS_FIGHTS,
    FightTime: counter(p, tried, 'day'),
    Atk: boss.Atk,
    Hp: boss.Hp,
    BossConfList: rows('CampBoss').map(({ Id, AtkCF, HPCF }) => ({ StageId: Id, AtkCF, HPCF })),
    BossBoxList: boxes.map(({ Id, Type, Damage, Reward }) => ({ Id, Type, Damage, Reward: itemList(Reward) })),
    DayEnd: clockTime(0, 1),
    BaseReward: itemList(thanks),
    DailyMaxDamage: counter(p, bestDamage, 'day'),
  };
}
