import { PIGGY_DIAMONDS } from '../../content/limits';
import { E_ActGroup, E_ItemId } from '../../content/vocabulary';
import {
  type Context,
  counter,
  grant,
  type Kept,
  type Player,
  Reason,
  type Rules,
  rows,
  runningActivities,
  type Sale,
  status,
  Task,
} from '../core';

export const fields = {
  /** The round of the piggy bank, and all stamina spent before it began to fill. */
  pig: { start: 0, before: 0, bought: false },
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'main.piggy.bank'(p) {
    return {
      TotalUseVit: spentFor(p),
      PiggyBankList: rows('PiggyBank').map(({ Id, Stamina, MaxDiamond, PayList, Rebate }) => {
        const Diamond = Math.min(MaxDiamond, PIGGY_DIAMONDS * spentFor(p));
        return { Id, Stamina, Diamond, MaxDiamond, PayList, Rebate, Status: status(Diamond === MaxDiamond, p.pig.bought) };
      }),
    };
  },
} satisfies Rules;

export function saleOf(payId: number): Sale | undefined {
  const bank = rows('PiggyBank').find(({ PayList }) => PayList === payId);
  if (!bank) return undefined;
  return {
    open: (p) => !p.pig.bought && PIGGY_DIAMONDS * spentFor(p) >= bank.MaxDiamond,
    deliver(p) {
      p.pig.bought = true;
      grant(p, [[E_ItemId.Diamond, bank.MaxDiamond]], Reason.PiggyBank);
    },
  };
}

/** Each round sells one piggy bank. One that was not bought stays as it is. */
export function due(p: Player, { world }: Context): void {
  const round = runningActivities(p, world.opened).find(({ Group }) => Group === E_ActGroup.PiggyBank);
  if (!round || round.StartTime === p.pig.start) return;
  p.pig = { start: round.StartTime, before: p.pig.bought ? counter(p, Task.Power) : p.pig.before, bought: false };
}

/** Stamina spent for the present piggy bank. */
const spentFor = (p: Player): number => counter(p, Task.Power) - p.pig.before;
