import { DRAGON_LAYER, WHOLE } from '../../content/units';
import { E_ItemId, E_OpenId } from '../../content/vocabulary';
import {
  buyFrom,
  count,
  endFight,
  fightId,
  grant,
  hasBegun,
  held,
  int,
  itemList,
  mostDamage,
  numberOf,
  type Pairs,
  type Player,
  Reason,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  share,
  spend,
  stallPage,
  startFight,
  sum,
  Task,
  times,
  topUp,
} from '../core';

const tickets = 2;
/** Least seconds between two parts of a dragon that crawl in, at the highest speed. */
const fastestPart = 0.2;

/** For testers: a part of the third layer is won. */
export function grown(p: Player): void {
  p.best.dragon = 3 * DRAGON_LAYER + 4200;
}

export const due = (p: Player): void => topUp(p, E_ItemId.DragonTicket, E_OpenId.DragonTrial, tickets);

export const routes = {
  'dragon.fight.info'(p) {
    const left = held(p, E_ItemId.DragonTicket);
    const { Id } = nextStage(p);
    const Max = Math.max(tickets, left);
    return { DragonId: dragonOfWeek().Id, SweepStage: Id - 1, NextStage: Id, Count: Max - left, Max };
  },

  'dragon.fight.start'(p, _body, x) {
    if (!p.unlocked.includes(E_OpenId.DragonTrial) && !x.testMode) throw new Refusal('IS_UNLOCK');
    const stage = nextStage(p);
    if (!hasBegun(p, 'dragon', stage.Id)) spend(p, [[E_ItemId.DragonTicket, 1]], Reason.DragonFightCost);
    startFight(p, 'dragon', stage.Id);
    const { Id, Spine2: _, mapArr: __, ...dragon } = dragonOfWeek();
    return {
      Dragon: {
        ...dragon,
        DragonHeadId: Id,
        BodyInfoList: rows('LoongBody').map(({ Id, ElementResistance, ...body }) => ({
          ...body,
          BodyId: Id,
          LoongBody: Id,
          ElementResistance: ElementResistance.map((pair) => ({ row: [...pair] })),
        })),
      },
      Stage: { StageId: stage.Id, Reward: itemList(stage.Reward), ATK_CF: stage.ATK_CF, HP_CF: stage.HP_CF },
      UseCoreList: p.team,
    };
  },

  'dragon.fight.end'(p, { result, Harm }, x) {
    // −1: the player fled, or no part of the dragon fell.
    const fallen = Math.max(0, int(result, -1, WHOLE));
    const lost = (int(Harm, 0, WHOLE) || usualHarm(fallen)) / WHOLE;
    const stage = row('LoongStage', fightId(p, 'dragon'));
    return endFight(p, 'dragon', stage.Id, (seconds) => {
      if (!x.testMode && !isPossible(fallen, lost, stage, seconds, p)) throw new Refusal('战斗结果异常');
      count(p, Task.LoongBattle);
      p.best.dragon = Math.max(p.best.dragon ?? 0, stage.Id * DRAGON_LAYER + fallen);
      const reward = rewardFor(lost, stage);
      grant(p, reward, Reason.DragonFightReward);
      return { Reward: itemList(reward) };
    });
  },

  'dragon.fight.shop.page': (p) => stallPage(p, 'LoongShop'),

  'dragon.fight.buy': (p, { ShopId, Num }) => buyFrom(p, 'LoongShop', ShopId, Num),
} satisfies Rules;

/** The dragons take turns every week. */
function dragonOfWeek(): Row<'LoongHead'> {
  const dragons = rows('LoongHead');
  return dragons[numberOf('week') % dragons.length] as Row<'LoongHead'>;
}

/** The stage after the last one won. After the last row that one repeats. */
function nextStage({ best: { dragon = 0 } }: Player): Row<'LoongStage'> {
  const reached = Math.floor(dragon / DRAGON_LAYER) + (dragon % DRAGON_LAYER === WHOLE ? 1 : 0);
  return row('LoongStage', Math.min(rows('LoongStage').length, Math.max(1, reached)));
}

/**
 * The reward grows with the damage, on a line through the hp and rewards of all dragons up to this one: the same damage
 * brings as much from a stronger dragon. `lost`: the share of its hp that this dragon has lost.
 */
function rewardFor(lost: number, { HP_CF }: Row<'LoongStage'>): Pairs {
  const damage = HP_CF * lost;
  const stages = rows('LoongStage');
  const index = stages.findIndex((stage) => stage.HP_CF >= damage);
  const [last, next] = [stages[index - 1], stages[index] as Row<'LoongStage'>];
  const start = last?.HP_CF ?? 0;
  const way = (damage - start) / (next.HP_CF - start);
  return share(sum([...times(last?.Reward ?? [], 1 - way), ...times(next.Reward, way)]), 1);
}

/** For clients that only tell which share of the parts fell: on average, the other parts have lost the same share of their hp. */
const usualHarm = (fallen: number): number => fallen + ((WHOLE - fallen) * fallen) / WHOLE;

/** Whether so many parts of the dragon can have fallen in this time, and so much of its hp. */
function isPossible(fallen: number, lost: number, { HP_CF }: Row<'LoongStage'>, seconds: number, p: Player): boolean {
  const groups = rows('LoongBody');
  const life = groups.reduce((all, { Hp1 }) => all + (Hp1 * HP_CF) / WHOLE, 0);
  const parts = (fallen / WHOLE) * groups.length * dragonOfWeek().Size;
  // Many shots hit several groups at once.
  return seconds >= parts * fastestPart && lost * life <= 2 * mostDamage(seconds, p);
}
