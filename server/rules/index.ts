import type { Context } from '../core/Context';
import type { Fields } from '../core/fields';
import type { Player } from '../core/Player';
import type { Around, Feature } from '../core/routes';
import type { Sale } from '../core/Sale';
import * as account from './account';
import * as attackTalents from './attackTalents';
import * as battle from './battle';
import * as bosses from './bosses';
import * as challenges from './challenges';
import * as cores from './cores';
import * as dragon from './dragon';
import * as draws from './draws';
import * as endless from './endless';
import * as equipment from './equipment';
import * as firstRecharge from './firstRecharge';
import * as flip from './flip';
import * as friends from './friends';
import * as gems from './gems';
import * as giftChains from './giftChains';
import * as guild from './guild';
import * as guildBoss from './guildBoss';
import * as guildDay from './guildDay';
import * as heroes from './heroes';
import * as home from './home';
import * as island from './island';
import * as items from './items';
import * as luckyWheel from './luckyWheel';
import * as mail from './mail';
import * as offers from './offers';
import * as passes from './passes';
import * as patrol from './patrol';
import * as pets from './pets';
import * as piggyBank from './piggyBank';
import * as pvp from './pvp';
import * as randomGifts from './randomGifts';
import * as ranks from './ranks';
import * as recharge from './recharge';
import * as shops from './shops';
import * as tasks from './tasks';
import * as team from './team';
import * as test from './test';
import * as thousandDraws from './thousandDraws';
import * as threeDraw from './threeDraw';
import * as weapons from './weapons';
import * as weekSign from './weekSign';

const features: Feature[] = [
  mail,
  account,
  luckyWheel,
  thousandDraws,
  weekSign,
  giftChains,
  piggyBank,
  attackTalents,
  battle,
  bosses,
  challenges,
  cores,
  dragon,
  draws,
  endless,
  equipment,
  flip,
  friends,
  gems,
  guild,
  guildBoss,
  guildDay,
  heroes,
  home,
  island,
  items,
  offers,
  passes,
  patrol,
  pets,
  pvp,
  randomGifts,
  ranks,
  firstRecharge,
  recharge,
  shops,
  tasks,
  team,
  threeDraw,
  weapons,
];
export const fields: Fields = Object.assign({}, ...features.map((feature) => feature.fields));
export const videos: Context['videos'] = Object.assign({}, ...features.map((feature) => feature.videos));
/** What is sold under a pay id, by any of the features. */
export function saleOf(payId: number): Sale | undefined {
  for (const feature of features) {
    const sale = feature.saleOf?.(payId);
    if (sale) return sale;
  }
  return undefined;
}
const redTests = features.flatMap((feature) => Object.entries(feature.reds ?? {}).map(([red, causes]) => ({ red: Number(red), causes })));

export { gateRoutes } from './account';
export const routes = Object.assign({}, ...features.map((feature) => feature.routes));
export const testRoutes = test.routes;

/** Red dots that are lit for the player, each with the number of things that light it. */
export const reds = (p: Player, around: Around): ReadonlyMap<number, number> =>
  new Map(redTests.map(({ red, causes }) => [red, Number(causes(p, around))] as const).filter(([, n]) => n > 0));

export function grown(p: Player): void {
  for (const feature of features) feature.grown?.(p);
}

export function daily(p: Player, x: Context): void {
  for (const feature of features) feature.daily?.(p, x);
}

export function due(p: Player, x: Context): void {
  for (const feature of features) feature.due?.(p, x);
}

export function returned(p: Player, x: Context): void {
  for (const feature of features) feature.returned?.(p, x);
}
