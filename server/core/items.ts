import { LARGEST } from '../../content/units';
import { E_ItemId } from '../../content/vocabulary';
import type { ItemBase } from '../../src/auto/messages';
import { ItemType, Reason, Task } from './codes';
import { count } from './counters';
import { growthOf } from './Growth';
import { newGem, newPiece } from './gear';
import type { Pairs, Player } from './Player';
import { int, Refusal } from './Refusal';
import { changeStamina, stamina } from './stamina';
import { find, row, rows } from './tables';

/** Refusal codes that the client translates. For other items the refusal is the item's name and 不足 (not enough). */
const shortage: Record<number, string> = {
  [E_ItemId.Gold]: 'GOLD_NOT_ENOUGH',
  [E_ItemId.Diamond]: 'GEM_NOT_ENOUGH',
  [E_ItemId.Energy]: 'VIT_NOT_ENOUGH',
};
/** Tasks that count gems of at least quality 1, 2 … 5. */
const gemTasks = [Task.RuneGet1, Task.RuneGet2, Task.RuneGet3, Task.RuneGet4, Task.RuneGet5];

export const held = (p: Player, id: number): number => (id === E_ItemId.Energy ? stamina(p).n : (p.items[id] ?? 0));

/** Gold and diamonds as many answers carry them. */
export const resource = (p: Player) => ({ Coin: held(p, E_ItemId.Gold), Diamon: held(p, E_ItemId.Diamond) });

/** The part of a price that the player cannot pay. */
export const missing = (p: Player, price: Pairs): Pairs =>
  price.flatMap(([id = 0, amount = 0]) => (held(p, id) < amount ? [[id, amount - held(p, id)]] : []));

/** Whether the player can pay a price. False for an empty price: there is nothing to buy. */
export const canPay = (p: Player, price: Pairs | undefined): boolean => Boolean(price?.length) && !missing(p, price ?? []).length;

/** Every amount `n` times. */
export const times = (list: Pairs, n: number): Pairs => list.map(([id = 0, amount = 0]) => [id, amount * n]);

/** Every amount times `part`, rounded down. Amounts of 0 are left out. */
export const share = (list: Pairs, part: number): Pairs =>
  list.map(([id = 0, amount = 0]) => [id, Math.floor(amount * part)]).filter(([, amount]) => amount);

/** Adds up the amounts of equal items. */
export function sum(list: Pairs): Pairs {
  const amounts = new Map<number, number>();
  for (const [id = 0, amount = 0] of list) amounts.set(id, (amounts.get(id) ?? 0) + amount);
  return [...amounts];
}

/** Item lists as messages carry them. */
export const itemList = (list: Pairs): ItemBase[] => list.map(([id = 0, amount = 0]) => ({ ItemId: id, ItemCount: amount }));

/** Gives items of any kind, with the level-ups, heroes and cores that follow from them. */
export function grant(p: Player, list: Pairs, reason: number): void {
  const growth = growthOf(p);
  growth.change(reason);
  const instead: (readonly number[])[] = [];
  let exp = 0;
  for (const [id = 0, amount = 0] of list) {
    const item = row('Item', id);
    int(amount, 0, LARGEST);
    if (amount === 0) continue;
    if (item.Type === ItemType.Equipment) {
      for (let i = 0; i < amount; i++) growth.piece(reason, newPiece(p, id));
    } else if (item.Type === ItemType.Rune) {
      for (let i = 0; i < amount; i++) growth.gem(reason, newGem(p, id));
      gemTasks.slice(0, item.Quality).forEach((task) => void count(p, task, amount));
    } else if (item.Type === ItemType.Hero) {
      const joined = addHero(p, id, reason);
      if (joined) growth.item(reason, id, 1, { isNew: true });
      const repeated = amount - (joined ? 1 : 0);
      if (repeated) instead.push(...times(row('HeroBase', id).ReplaceItem, repeated));
    } else if (item.Type === ItemType.Virtual) {
      growth.item(reason, id, amount, { gain: true });
      if (id === E_ItemId.Energy) changeStamina(p, amount, reason);
      else if (id === E_ItemId.Exp) exp += amount;
      else count(p, `item:${id}`, amount);
    } else {
      const before = p.items[id] ?? 0;
      const after = Math.min(LARGEST, before + amount);
      p.items[id] = after;
      // Shards count as new only when they unlock their core.
      const isNew = item.Type === ItemType.PetFragment ? openCore(p, id) : !before;
      growth.item(reason, id, after, { isNew });
    }
  }
  if (exp) gainExp(p, exp, reason);
  if (instead.length) grant(p, instead, Reason.RePeatedHero);
}

/** Takes items. Refuses the request if the player has too few of one. */
export function spend(p: Player, list: Pairs, reason: number): void {
  const needed = new Map<number, number>();
  for (const [id = 0, amount = 0] of list) needed.set(id, (needed.get(id) ?? 0) + int(amount, 0, LARGEST));
  for (const [id, amount] of needed) if (held(p, id) < amount) throw new Refusal(shortage[id] ?? `${row('Item', id).Name}不足`);
  for (const [id, amount] of needed) {
    if (amount === 0) continue;
    if (id === E_ItemId.Energy) {
      changeStamina(p, -amount, reason);
      count(p, Task.Power, amount);
      continue;
    }
    const left = held(p, id) - amount;
    if (left) p.items[id] = left;
    else delete p.items[id];
    growthOf(p).item(reason, id, left);
    if (id === E_ItemId.Diamond) count(p, Task.SpendDiamond, amount);
  }
}

/** False when the hero is owned already. */
export function addHero(p: Player, id: number, reason: number): boolean {
  if (p.heroes[id]) return false;
  p.heroes[id] = { level: 1, star: 0 };
  growthOf(p).heroes.push({ id, reason });
  return true;
}

/** Unlocks a core as soon as the player has enough of its shards, since no screen has a button for it. True if it was unlocked now. */
function openCore(p: Player, shard: number): boolean {
  const core = rows('CoreBase').find((c) => c.PetShard === shard);
  const price = find('CoreLevel', 1)?.ShardNum;
  if (!core || !price || p.cores[core.Id] || held(p, shard) < price) return false;
  p.cores[core.Id] = 1;
  growthOf(p).cores.push(core.Id);
  return true;
}

function gainExp(p: Player, exp: number, reason: number): void {
  const growth = growthOf(p);
  const rewards: (readonly number[])[] = [];
  p.exp += exp;
  for (;;) {
    const full = row('AccountLevel', p.level).Exp;
    if (p.exp < full) break;
    const next = find('AccountLevel', p.level + 1);
    if (!next) {
      p.exp = full;
      break;
    }
    p.exp -= full;
    p.level++;
    rewards.push(...next.Reward);
  }
  growth.exp = { reason, rewards: sum([...(growth.exp?.rewards ?? []), ...rewards]) };
  if (rewards.length) grant(p, rewards, Reason.LevelUpReward);
}
