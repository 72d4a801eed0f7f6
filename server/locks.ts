import { readingRoutes } from '../content/proto/reading';
import { E_OpenId } from '../content/vocabulary';
import { Video } from './core/codes';
import type { Player } from './core/Player';
import { Refusal } from './core/Refusal';
import type { Route } from './core/routes';

/** A route, or the beginning of routes up to a dot. */
type Beginning<R extends string = Route> =
  R | (R extends `${infer Word}.${infer Rest}` ? `${Word}.` | `${Word}.${Beginning<Rest>}` : never);

interface Place {
  openId: E_OpenId;
  routes: readonly Beginning[];
  /** Rewarded videos of the function. */
  videos?: readonly number[];
}

/**
 * Routes and videos that need an unlocked function. Battles are missing, since they check locks themselves (testers
 * start any), and so is what other screens offer earlier: stamina, gifts after a lost stage, the line-up, friends.
 */
const places: readonly Place[] = [
  { openId: E_OpenId.ActFlip, routes: ['flip.card.'], videos: [Video.FlipCardReward] },
  {
    openId: E_OpenId.ActGroup,
    routes: ['activity.daily.', 'activity.preferential.', 'activity.sign.', 'activity.total.'],
    videos: [Video.TehuiLibao, Video.TehuiLibaoWeek, Video.TehuiLibaoMonth],
  },
  { openId: E_OpenId.ActPass, routes: ['activity.permit.'] },
  { openId: E_OpenId.ActSevenDay, routes: ['task.get.seven.'] },
  { openId: E_OpenId.Book, routes: ['island.codex.'] },
  { openId: E_OpenId.Camp, routes: ['guild.apply', 'guild.create', 'talent.atk.'] },
  { openId: E_OpenId.Canteen, routes: ['island.get.food'] },
  { openId: E_OpenId.ChangeHero, routes: ['hero.'] },
  { openId: E_OpenId.DailyTask, routes: ['task.get.reward', 'task.get.pot.', 'task.achievement.'] },
  { openId: E_OpenId.Equip, routes: ['equip.'] },
  { openId: E_OpenId.EquipQualityUp, routes: ['equip.upgrade'] },
  { openId: E_OpenId.FreeReward, routes: ['activity.free.reward.'], videos: [Video.FreeReward] },
  { openId: E_OpenId.Gacha, routes: ['island.tavern.', 'shop.change.', 'three.draw.'], videos: [Video.Draw2Refresh] },
  { openId: E_OpenId.GemRefine, routes: ['rune.refine'] },
  { openId: E_OpenId.LimitPackage, routes: ['shop.limit.'] },
  { openId: E_OpenId.LuckyWheel, routes: ['online.roulette.'], videos: [Video.LuckyWheel] },
  { openId: E_OpenId.Patrol, routes: ['patrol.'], videos: [Video.FastPatrol] },
  { openId: E_OpenId.Pet, routes: ['core.upgrade', 'pet.'] },
  { openId: E_OpenId.Rank, routes: ['island.rank.'] },
  { openId: E_OpenId.SevenDaySign, routes: ['activity.week.sign.'] },
  { openId: E_OpenId.Shop, routes: ['shop.treasure.'], videos: [Video.ShopGold, Video.ShopBoxNormal, Video.ShopBoxAdvanced] },
  { openId: E_OpenId.Talent, routes: ['talent.upgrade'] },
  { openId: E_OpenId.ThousandDraws, routes: ['activity.free.draw.'] },
  { openId: E_OpenId.Umbrix, routes: ['umbrix.'] },
];

/** Refuses a route whose function the player has not unlocked. Routes that only read are always allowed. */
export function checkLocks({ unlocked }: Player, route: string, body: { VideoType?: number } = {}): void {
  if (readingRoutes.has(route)) return;
  const isThere = ({ routes, videos }: Place): boolean =>
    route === 'video.get.reward' ? Boolean(videos?.includes(body.VideoType ?? 0)) : routes.some((start) => route.startsWith(start));
  if (places.some((place) => !unlocked.includes(place.openId) && isThere(place))) throw new Refusal('IS_UNLOCK');
}
