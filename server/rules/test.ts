import {
  addHero,
  type Context,
  grant,
  ItemType,
  int,
  now,
  type Player,
  pick,
  Reason,
  type Rules,
  readTables,
  row,
  rows,
  runningActivities,
} from '../core';
import { endTrialWeek } from './bosses';
import { endlessSeason } from './endless';
import { forget } from './guild';
import { arena } from './pvp';

const longestShift = 10 * 365 * 86400;
const mostPieces = 1000;
const mostItems = 2_147_483_647;

/** All players except simulated ones. */
const players = (x: Context): Player[] => [...x.people.values()].filter(({ sim }) => !sim).map(({ userId }) => x.player(userId));

/** Routes for testers. They exist in test mode only. */
export const routes = {
  'test.add.item'(p, { Items }) {
    const single: number[] = [ItemType.Equipment, ItemType.Rune];
    const items = Items.map(({ ItemId, ItemCount }) => [
      ItemId,
      int(ItemCount, 1, single.includes(row('Item', ItemId).Type) ? mostPieces : mostItems),
    ]);
    grant(p, items, Reason.Test);
  },

  'test.get.rune'(p, { Offset }) {
    const gems = Array.from({ length: int(Offset, 1, mostPieces) }, () => pick(p, rows('Rune'))?.Id ?? 0);
    // The client opens a dialog for the answer. This reason code opens no second one.
    grant(
      p,
      gems.map((id) => [id, 1]),
      Reason.NewRoleAward,
    );
    return { RewardList: gems.map((id) => ({ ItemId: id, ItemCount: 1 })) };
  },

  'test.create.new.role'(p, { HeroId }) {
    addHero(p, row('HeroBase', HeroId).Id, Reason.Test);
  },

  'test.clear.new.role'(p, _body, x) {
    forget(p, x);
    const fresh: Player = { ...x.newcomer(p), friends: p.friends, blocked: p.blocked };
    for (const name of Object.keys(p) as (keyof Player)[]) if (!(name in fresh)) delete p[name as 'fight'];
    Object.assign(p, fresh);
  },

  'test.repair.offset'(_p, { Offset }, x) {
    x.world.offset = int(Offset, -longestShift, longestShift);
  },

  'test.change.switch'(_p, { SwitchType, SwitchStatus }, x) {
    x.world.switches[int(SwitchType, 3, 4)] = int(SwitchStatus, 1, 2);
    for (const p of players(x)) x.push(p, 'switch.push', { SwitchType, SwitchStatus });
  },

  'test.refresh.config'() {
    readTables();
  },

  /** Starts the first round of all activities today. */
  'test.build'(_p, _body, x) {
    x.world.opened = now();
    for (const p of players(x)) x.push(p, 'activity.push', { ActivityList: runningActivities(p, x.world.opened) });
  },

  /** Ends the endless season early: pays rewards and moves players between tiers. */
  'test.endless.rank.over'(_p, _body, x) {
    for (const p of players(x)) endlessSeason.endSeason(p, x);
  },

  /** Deletes the players' scores of the endless season, as if a new one had begun. */
  'test.endless.rank.refresh'(_p, _body, x) {
    for (const p of players(x)) endlessSeason.forget(p);
  },

  'test.boss.trail.rank.over'(_p, _body, x) {
    for (const p of players(x)) endTrialWeek(p, x);
  },

  /** Deletes the players' scores on all weekly leaderboards. */
  'test.clear.rank'(_p, _body, x) {
    for (const p of players(x)) {
      endlessSeason.forget(p);
      arena.forget(p);
      p.trial.best = p.trial.last = { week: 0, score: 0 };
    }
  },
} satisfies Rules;
