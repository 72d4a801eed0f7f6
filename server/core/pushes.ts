import type { ItemPush } from '../../src/auto/messages';
import { ItemType, Reason } from './codes';
import type { Growth } from './Growth';
import { gemInfo, pieceInfo } from './gear';
import { itemList } from './items';
import type { Player } from './Player';
import type { PushBody, PushRoute } from './routes';
import { stamina, staminaCap } from './stamina';
import { find } from './tables';

/** A push that is ready to go out. */
export type Push = { [R in PushRoute]: { route: R; body: PushBody<R> } }[PushRoute];

/** Pushes that the client needs before the answer to its request, in this order. */
const first: PushRoute[] = ['equip.add.push', 'rune.add.push', 'item.push', 'vit.push', 'exp.push', 'hero.push', 'core.push', 'power.push'];
/** Pushes sent after the answer, because they open dialogs or refer to the page that it brings, in this order. */
const last: PushRoute[] = [
  'login.push',
  'privilege.push',
  'scene.push',
  'activity.push',
  'task.push',
  'red.push',
  'random.gift.push',
  'guild.push',
  'switch.push',
  'pay.push',
  'team.invite.push',
  'team.join.push',
];

export const beforeAnswer = (pushes: Push[]): Push[] => inOrder(pushes, first);
export const afterAnswer = (pushes: Push[]): Push[] => inOrder(pushes, last);
const inOrder = (pushes: Push[], order: PushRoute[]): Push[] =>
  pushes.filter(({ route }) => order.includes(route)).sort((a, b) => order.indexOf(a.route) - order.indexOf(b.route));

/** Pushes for what a request changed in the player's things. */
export function growthPushes(p: Player, growth: Growth): Push[] {
  const pushes: Push[] = [];
  for (const { reason, items, pieces, gems } of growth.changes) {
    if (pieces.length)
      pushes.push({ route: 'equip.add.push', body: { EquipList: pieces.map((id) => pieceInfo(p, id)), ChangeReason: reason } });
    if (gems.length) pushes.push({ route: 'rune.add.push', body: { Runes: gems.map((id) => gemInfo(p, id)), ChangeReason: reason } });
    const single = (id: string, conf = 0): ItemPush => ({ ItemId: conf, ItemCount: 1, Param: id, IsNew: 0 });
    const list = [
      ...pieces.map((id) => single(id, p.equips[id]?.conf)),
      ...gems.map((id) => single(id, p.gems[id]?.conf)),
      ...items.values(),
    ];
    // For merged gems `rune.add.push` is enough.
    if (reason !== Reason.ComposeRune) pushes.push({ route: 'item.push', body: { LeftItemList: list, ChangeReason: reason } });
  }
  if (growth.stamina !== undefined) pushes.push(staminaPush(p, growth.stamina));
  if (growth.exp) {
    const { reason, rewards } = growth.exp;
    pushes.push({ route: 'exp.push', body: { Level: p.level, Exp: p.exp, ChangeReason: reason, LevelUpReward: itemList(rewards) } });
  }
  for (const { id, reason } of growth.heroes) pushes.push({ route: 'hero.push', body: { ConfId: id, ChangeReason: reason } });
  if (growth.cores.length) pushes.push({ route: 'core.push', body: { CoreList: growth.cores } });
  return pushes;
}

/** All totals, for a client that may have missed some. The client shows only increases. */
export function totals(p: Player, ChangeReason: number): PushBody<'item.push'> {
  const counted = Object.entries(p.items).filter(([id]) => find('Item', Number(id))?.Type !== ItemType.Virtual);
  return { LeftItemList: counted.map(([id, n]) => ({ ItemId: Number(id), ItemCount: n, Param: '', IsNew: 0 })), ChangeReason };
}

export const totalPushes = (p: Player): Push[] => [{ route: 'item.push', body: totals(p, 0) }, staminaPush(p, 0)];

function staminaPush(p: Player, reason: number): Push {
  const { n, at } = stamina(p);
  return { route: 'vit.push', body: { Power: n, MaxPower: staminaCap(p), LastVitRefreshTime: at, ChangeReason: reason } };
}
