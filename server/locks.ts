import { Msg_Protocol, type RequestInfo } from '../content/proto/routes';
import { E_OpenId } from '../content/vocabulary';
import { Video } from './core/codes';
import type { Player } from './core/Player';
import { Refusal } from './core/Refusal';

const requests = new Map(Object.values<RequestInfo>(Msg_Protocol).map((entry) => [entry.Req, entry]));

/** Functions that must be unlocked for the rewards of videos. */
const videos: Record<number, RequestInfo['needs']> = {
  [Video.ShopGold]: 'Shop',
  [Video.ShopBoxNormal]: 'Shop',
  [Video.ShopBoxAdvanced]: 'Shop',
  [Video.FastPatrol]: 'Patrol',
  [Video.TehuiLibao]: 'ActGroup',
  [Video.LuckyWheel]: 'LuckyWheel',
  [Video.TehuiLibaoWeek]: 'ActGroup',
  [Video.TehuiLibaoMonth]: 'ActGroup',
  [Video.Draw2Refresh]: 'Gacha',
  [Video.FreeReward]: 'FreeReward',
  [Video.FlipCardReward]: 'ActFlip',
};

/** Refuses a request whose function the player has not unlocked. */
export function checkLocks({ unlocked }: Player, route: string, body: { VideoType?: number } = {}): void {
  const needs = route === 'video.get.reward' ? videos[body.VideoType ?? 0] : requests.get(route)?.needs;
  if (needs && !unlocked.includes(E_OpenId[needs])) throw new Refusal('IS_UNLOCK');
}
