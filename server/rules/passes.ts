import { PASS_POINTS } from '../../content/limits';
import { E_PassClaim } from '../../content/vocabulary';
import type { PermitList, SCPermit } from '../../src/auto/messages';
import {
  counter,
  grant,
  itemList,
  type Kept,
  type Player,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  rows,
  rowsBy,
  rowsWith,
  type Sale,
  sum,
  Task,
} from '../core';

/** `Type` of the pass whose level is the account's level. */
const FUND = 3;
/** Points of the other passes: the counter of a task, and points for each count. */
const points: Record<number, { task: number; each: number }> = {
  1: { task: Task.Power, each: 1 },
  2: { task: Task.Gacha2, each: 10 },
  4: { task: Task.HeroEnhance, each: 60 },
};

interface Pass {
  /** Number of levels whose free and paid rewards were claimed. */
  free: number;
  paid: number;
  bought: boolean;
}

export const fields = { passes: {} as Record<number, Pass> };
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'activity.permit': (p, { Type }) => page(p, Type),

  'activity.permit.reward'(p, { Type, PayType }) {
    const pass = { ...passOf(p, Type) };
    const steps = stepsOf(Type).slice(0, levelOf(p, Type));
    const free = PayType === E_PassClaim.Free || PayType === E_PassClaim.Both ? steps.slice(pass.free) : [];
    const paid = pass.bought && (PayType === E_PassClaim.Paid || PayType === E_PassClaim.Both) ? steps.slice(pass.paid) : [];
    if (!free.length && !paid.length) throw new Refusal('CAN_NOT_GET_REWARD');
    if (free.length) pass.free = steps.length;
    if (paid.length) pass.paid = steps.length;
    p.passes[Type] = pass;
    const rewards = [...free.flatMap(({ FreeReward }) => FreeReward), ...paid.flatMap(({ PayReward }) => PayReward)];
    grant(p, sum(rewards), free.length ? Reason.PermitAward : Reason.PermitRechargeReward);
  },
} satisfies Rules;

export function saleOf(payId: number): Sale | undefined {
  const type = rows('Permit').find(({ PayId }) => PayId === payId)?.Type;
  if (!type) return undefined;
  return {
    open: (p) => !passOf(p, type).bought,
    deliver(p) {
      p.passes[type] = { ...passOf(p, type), bought: true };
    },
  };
}

const waits = (type: number) => (p: Player) => {
  const { free, paid, bought } = passOf(p, type);
  const level = levelOf(p, type);
  return free < level || (bought && paid < level);
};
export const reds = { [Red.ActPass1]: waits(1), [Red.ActPass2]: waits(2), [Red.ActPass3]: waits(FUND), [Red.ActPass4]: waits(4) };

const passOf = (p: Player, type: number): Readonly<Pass> => p.passes[type] ?? { free: 0, paid: 0, bought: false };
const stepsOf = (type: number): readonly Row<'Permit'>[] => rowsWith('Permit', 'Type', type);

const pointsOf = (p: Player, type: number): number => counter(p, points[type]?.task ?? '') * (points[type]?.each ?? 0);

const levelOf = (p: Player, type: number): number =>
  Math.min(stepsOf(type).length, type === FUND ? p.level : Math.floor(pointsOf(p, type) / (PASS_POINTS[type] ?? 1)));

/** Whether the player has bought all passes and claimed every level on both tracks. */
export const passesAreOver = (p: Player): boolean =>
  [...rowsBy('Permit', 'Type')].every(([type, steps]) => {
    const { free, paid, bought } = passOf(p, type);
    return bought && Math.min(free, paid) >= steps.length;
  });

function page(p: Player, type: number): SCPermit {
  const steps = stepsOf(type);
  if (!steps.length) throw new Refusal('CONF_NOT_FOUND');
  const { free, paid, bought } = passOf(p, type);
  const level = levelOf(p, type);
  const track = (PayId: number, rewards: Row<'Permit'>['FreeReward'][], RewardGot: number, IsBuy: number): PermitList => ({
    PayId,
    Reward: itemList(rewards.flat()),
    RewardGet: level,
    RewardGot,
    IsBuy,
  });
  return {
    Id: type,
    // Passes do not end.
    LeftDay: 0,
    Level: level,
    Value: level < steps.length ? pointsOf(p, type) % (PASS_POINTS[type] ?? 1) : (PASS_POINTS[type] ?? 0),
    List: [
      track(
        0,
        steps.map(({ FreeReward }) => FreeReward),
        free,
        1,
      ),
      track(
        steps[0]?.PayId ?? 0,
        steps.map(({ PayReward }) => PayReward),
        paid,
        bought ? 1 : 0,
      ),
    ],
  };
}
