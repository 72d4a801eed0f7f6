import { E_ItemId } from '../../content/vocabulary';
import type { TeamMate } from '../../src/auto/messages';
import {
  areasOf,
  attributes,
  count,
  counter,
  endFight,
  grant,
  hasBegun,
  held,
  int,
  itemList,
  type Kept,
  limitsOf,
  type Player,
  power,
  Reason,
  Refusal,
  type Row,
  type Rules,
  random,
  row,
  rows,
  share,
  spend,
  startFight,
} from '../core';
import { areaList, countMonsters, part, resource } from './battle';

const whole = 10_000;
const tickets = 2;
/** A stranger is drawn from so many people about as far as the player. */
const nearest = 20;

export const fields = {
  /** Who goes with the player; 0: nobody. */
  partner: 0,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export function grown(p: Player): void {
  p.best.team = 3;
}

/** New tickets, also on the day on which the first stage opens. */
export function due(p: Player): void {
  if (!isOpen(p) || counter(p, 'team:tickets', 'day')) return;
  count(p, 'team:tickets', 1, 'day');
  const missing = tickets - held(p, E_ItemId.TeamTicket);
  if (missing > 0) grant(p, [[E_ItemId.TeamTicket, missing]], Reason.NewRoleAward);
}

export const routes = {
  'team.battle.info'(p) {
    const stage = nextStage(p);
    return {
      StageId: stage.Id,
      Ticket: held(p, E_ItemId.TeamTicket),
      Rewards: itemList(stage.Reward),
      HelpRewards: [],
      HelpCount: 0,
      StageList: rows('TeamStage').flatMap(({ Id }) => (Id <= (p.best.team ?? 0) ? Id : [])),
    };
  },

  'team.battle.random.team'(p, _body, x) {
    const strangers = [...x.people.values()].filter(
      ({ userId, isNew, blocked }) => userId !== p.userId && userId !== p.partner && !isNew && !blocked.includes(p.userId),
    );
    const far = ({ maxStage }: Readonly<Player>): number => Math.abs(maxStage - p.maxStage);
    const near = strangers.sort((a, b) => far(a) - far(b)).slice(0, nearest);
    const found = near[Math.floor(random(p) * near.length)];
    if (!found) throw new Refusal('暂时没有可组队的玩家');
    p.partner = found.userId;
    return { Teammate: mate(found) };
  },

  'team.battle.start'(p, { StageId, InvitePlayerId }, x) {
    const stage = row('TeamStage', StageId);
    if (stage.Id > nextStage(p).Id || (!isOpen(p) && !x.testMode)) throw new Refusal('IS_UNLOCK');
    if (!p.partner || InvitePlayerId !== String(p.partner)) throw new Refusal('请先邀请队友');
    const partner = x.people.get(p.partner);
    if (!partner) throw new Refusal('USER_NOT_FOUND');
    const way = row('Stage', stage.StageId);
    const cost = [
      [E_ItemId.TeamTicket, 1],
      [E_ItemId.Energy, way.Power],
    ];
    if (!hasBegun(p, 'team', stage.Id)) spend(p, cost, Reason.None);
    startFight(p, 'team', stage.Id);
    return {
      Attr: attributes(p),
      TeammateAttr: attributes(partner),
      StageId: stage.Id,
      MonsterGroupPool: way.MonsterGroupPool,
      MapResistance: stage.MapResistance.map((row) => ({ row })),
      MapSkillIds: way.MapSkillIds,
      AreaList: areaList(areasOf(way.Id)),
    };
  },

  'team.battle.end'(p, { Result, MaxProgress, MonsterKill, Codex }, x) {
    const won = int(Result, 0, 1) === 1;
    const claimed = won ? 1 : part(MaxProgress, whole);
    int(MonsterKill, 0, 100_000);
    const stage = row('TeamStage', p.fight?.mode === 'team' ? p.fight.id : 0);
    return endFight(p, 'team', stage.Id, (seconds) => {
      const way = row('Stage', stage.StageId);
      // Testers win at once.
      const possible = x.testMode ? 1 : Math.min(1, seconds / limitsOf(way).seconds);
      if (won && possible < 1) throw new Refusal('战斗结果异常');
      countMonsters(p, way, MonsterKill, Codex);
      const reward = share(stage.Reward, Math.min(claimed, possible));
      p.lastReward = reward;
      grant(p, reward, Reason.LevelResult);
      if (won) p.best.team = Math.max(p.best.team ?? 0, stage.Stage);
      return { Result, StageId: stage.Id, Reward: itemList(reward), Resource: resource(p) };
    });
  },

  'team.battle.check.reward': (_p, { StageId }) => ({ Reward: itemList(row('TeamStage', StageId).Reward) }),
} satisfies Rules;

/** Two go where one has been. */
const isOpen = (p: Player): boolean => p.maxStage >= row('TeamStage', 1).StageId;

/** After the last stage the last one again. */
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
