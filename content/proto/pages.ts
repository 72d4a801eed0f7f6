/*
 * Lists for each page of the player's things which requests can change it, so that after a lost
 * answer the pages concerned can be found by the route of that request. The table is plain data:
 * `by` builds the usual entries, and one entry is written out because it also needs parameters.
 * The page names are checked against the protocol's types, but the beginnings in `changedBy` are
 * ordinary strings, so a typing error there goes unnoticed by the compiler.
 */
import type { Msg_Protocol } from './routes';

/**
 * The union of the `Req` values of the protocol. It limits the keys of the table below, so a
 * renamed route shows up as a type error there.
 */
type Route = (typeof Msg_Protocol)[keyof typeof Msg_Protocol]['Req'];

/**
 * A beginning that ends in a dot covers the routes below it but not the bare name:
 * 'activity.sign.' leaves out 'activity.sign', the request for the page itself. One request may
 * concern several pages, as 'core.upgrade' fits both 'core.detail' and 'core.page'. Only
 * 'chapter.choose' sets `whole`, with a start index of 1 and a limit of 100.
 */
interface Page {
  /** Requests that change what the page shows, each by its route or the beginning of it. */
  changedBy: readonly string[];
  /** Asks for everything at once, where screens ask for parts. */
  whole?: object;
}

/**
 * This route shares no beginning with the pages it can change, so each of them has to name it
 * besides its own.
 */
const video = 'video.get.reward';
const by = (...changedBy: string[]): Page => ({ changedBy });

/**
 * Pages that show the player's things. When the answer to a request that changes something is lost, nobody knows whether it
 * was carried out: the pages that it concerns are asked for again.
 */
export const pages: { readonly [R in Route]?: Page } = {
  'main.scene': by(''),
  'activity.daily.recharge.new': by('activity.daily.recharge.'),
  'activity.first.recharge': by('activity.first.recharge.'),
  'activity.free.draw.page': by('activity.free.draw.'),
  'activity.free.reward.page': by('activity.free.reward.', video),
  'activity.permit': by('activity.permit.'),
  'activity.preferential.page': by('activity.preferential.', video),
  'activity.privilege.card': by('activity.privilege.card.', 'activity.traffic.award'),
  'activity.sign': by('activity.sign.'),
  'activity.total.recharge': by('activity.total.recharge.'),
  'activity.week.sign.page': by('activity.week.sign.'),
  'boss.trial.scene': by('boss.trial.'),
  'chapter.choose': { changedBy: ['chapter.get.', 'battle.level.result'], whole: { StartIndex: 1, Limit: 100 } },
  'core.detail': by('core.upgrade'),
  'core.page': by('core.'),
  'dragon.fight.info': by('dragon.fight.'),
  'dragon.fight.shop.page': by('dragon.fight.buy'),
  'endless.scene': by('endless.'),
  'equip.equip': by('equip.'),
  'flip.card.page': by('flip.card.'),
  'flip.card.pass.page': by('flip.card.'),
  'flip.card.shop.page': by('flip.card.buy', video),
  'flip.card.task.page': by('flip.card.'),
  'friend.add.list': by('friend.'),
  'friend.block.list': by('friend.'),
  'friend.gift.list': by('friend.'),
  'friend.list': by('friend.'),
  'guild.application.list': by('guild.handle.application'),
  'guild.bargain.page': by('guild.bargain'),
  'guild.boss.page': by('guild.boss.'),
  'guild.donate.list': by('guild.donate', video),
  'guild.info': by('guild.'),
  'guild.shop.page': by('guild.buy'),
  'guild.task.page': by('guild.get.'),
  'hero.detail': by('hero.'),
  'hero.list': by('hero.'),
  'island.canteen': by('island.get.food'),
  'island.codex': by('island.codex.'),
  'island.rank.stage': by('island.rank.stage.'),
  'island.tavern2': by('island.tavern.', 'shop.treasure.open', 'shop.change.draw.pet', video),
  'mail.page': by('mail.'),
  'main.piggy.bank': by('recharge.'),
  'online.roulette.page': by('online.roulette.', video),
  'online.roulette.task.page': by('online.roulette.', video),
  'patrol.info': by('patrol.', video),
  'pet.page': by('pet.'),
  'pvp.get.opponents': by('pvp.'),
  'pvp.scene': by('pvp.'),
  'shop.diamond': by('shop.buy'),
  'shop.dragon': by('shop.buy', video),
  'shop.endless': by('shop.buy', video),
  'shop.limit.page': by('shop.limit.buy'),
  'shop.page': by('shop.', 'trigger.level.reward', video),
  'shop.power': by('shop.buy', video),
  'talent.atk.page': by('talent.atk.'),
  'talent.fight.page': by('talent.fight.'),
  'task.achievement.page': by('task.achievement.'),
  'task.page': by('task.get.'),
  'task.seven.day.page': by('task.get.seven.day.'),
  'team.battle.info': by('team.battle.'),
  'three.draw.page': by('three.draw.', video),
  'umbrix.page': by('umbrix.'),
  'wave.page': by('wave.'),
};
