import type { SCWeekSignPage } from '../../src/auto/messages';
import {
  type Claim,
  claimAll,
  claimStatus,
  claimWaits,
  count,
  counter,
  itemList,
  type Player,
  Reason,
  Red,
  type Row,
  type Rules,
  rows,
  Task,
} from '../core';

// The sign-in of a player's first seven days with a login.

/** For testers: three days of the sign-in count, of which the first is claimed. */
export function grown(p: Player): void {
  count(p, Task.Login, 2, 'all');
  count(p, dayKey(1), 1, 'all');
}

export const routes = {
  'activity.week.sign.page': (p) => page(p),

  'activity.week.sign.get'(p) {
    claimAll(
      p,
      rows('WeekSign').map((day) => dayClaim(p, day)),
    );
    return page(p);
  },
} satisfies Rules;

export const reds = {
  [Red.WeekSign]: (p: Player) => rows('WeekSign').some((day) => claimWaits(p, dayClaim(p, day))),
};

const dayKey = (id: number): string => `weekSign:${id}`;

const dayClaim = (p: Player, { Id, Value, FreeReward }: Row<'WeekSign'>): Claim => ({
  key: dayKey(Id),
  ready: counter(p, Task.Login) >= Value,
  reward: FreeReward,
  reason: Reason.WeekSignReward,
});

/** Whether the player has claimed all days of the sign-in. */
export const signIsOver = (p: Player): boolean => rows('WeekSign').every(({ Id }) => counter(p, dayKey(Id)));

const page = (p: Player): SCWeekSignPage => ({
  LoginDay: counter(p, Task.Login),
  WeekDayList: rows('WeekSign').map((day) => ({
    Id: day.Id,
    Type: 0,
    TaskType: Task.Login,
    Value: day.Value,
    FreeReward: itemList(day.FreeReward),
    Status: claimStatus(p, dayClaim(p, day)),
    LastReward: [],
  })),
});
