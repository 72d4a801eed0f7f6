import { E_ActGroup } from '../../content/vocabulary';
import type { SCFreeDraw } from '../../src/auto/messages';
import {
  type Claim,
  claim,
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
  row,
  rows,
  runningActivity,
  Task,
} from '../core';

export const routes = {
  'activity.free.draw.page'(p, { ActivityId }, x) {
    runningActivity(p, x, E_ActGroup.ThousandDraw, ActivityId);
    return page(p);
  },

  'activity.free.draw.get'(p, { ActivityId, FreeId }, x) {
    runningActivity(p, x, E_ActGroup.ThousandDraw, ActivityId);
    claim(p, drawClaim(p, row('ThousandDraws', FreeId)));
    count(p, Task.ThousandDrawsReward);
  },

  'activity.free.draw.get.all'(p, { ActivityId }, x) {
    runningActivity(p, x, E_ActGroup.ThousandDraw, ActivityId);
    const claims = rows('ThousandDraws').map((draw) => drawClaim(p, draw));
    count(p, Task.ThousandDrawsReward, claimAll(p, claims));
  },
} satisfies Rules;

export const reds = {
  [Red.ThousandDraw]: (p: Player) => rows('ThousandDraws').some((draw) => claimWaits(p, drawClaim(p, draw))),
};

const drawClaim = (p: Player, { Id, Stage, Reward }: Row<'ThousandDraws'>): Claim => ({
  key: `freeDraw:${Id}`,
  ready: p.maxStage >= Stage,
  reward: Reward,
  reason: Reason.FreeDrawReward,
});

/** Whether the player has claimed all of the thousand draws. */
export const drawsAreOver = (p: Player): boolean => rows('ThousandDraws').every((draw) => counter(p, drawClaim(p, draw).key));

const page = (p: Player): SCFreeDraw => ({
  MaxStage: p.maxStage,
  FreeDrawList: rows('ThousandDraws').map((draw) => ({
    FreeId: draw.Id,
    status: claimStatus(p, drawClaim(p, draw)),
    Reward: itemList(draw.Reward),
    Stage: draw.Stage,
  })),
});
