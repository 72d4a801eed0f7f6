import {
  type Context,
  find,
  grant,
  itemList,
  type Kept,
  now,
  type Pairs,
  type Player,
  pick,
  Reason,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  spend,
  Video,
} from '../core';

// Gifts that the game offers now and then, one at a time.

/** Seconds until the first random gift, and between two. */
const firstGift = 1800;
const nextGift = 7200;
/** `Type` of random gifts that cost a video. */
const forVideo = 2;

export const fields = {
  /** The random gift on offer (0 = none), and when the next one comes. */
  offer: { id: 0, next: 0 },
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  /** If the client's clock is fast and it asks too early, the push names the time again. */
  'trigger.random.gift.reward'(p, _body, x) {
    pushOffer(p, x);
  },

  'trigger.get.random.gift.reward'(p, { TriggerId }, x) {
    const gift = offered(p, TriggerId);
    if (gift.Type === forVideo) throw new Refusal('CAN_NOT_GET_REWARD');
    spend(p, gift.Consume, Reason.TriggerRandomCost);
    endOffer(p, x, gift.Reward, Reason.TriggerRandomAward);
  },

  'trigger.refuse.random.gift.reward'(p, { TriggerId }, x) {
    endOffer(p, x, offered(p, TriggerId).RefuseReward, Reason.TriggerRandomRefuseAward);
  },
} satisfies Rules;

export const videos = {
  [Video.RandomGift](p: Player, x: Context) {
    const gift = offered(p, p.offer.id);
    // A gift with a price cannot be had for a video.
    if (gift.Consume.length) throw new Refusal('CAN_NOT_GET_REWARD');
    endOffer(p, x, gift.Reward, Reason.TriggerRandomAward);
  },
};

/** Pushes the random gift on offer, and when the client may ask for the next one. */
export function pushOffer(p: Player, x: Context): void {
  // The first time, or when the clock was set back.
  if (!p.offer.next || p.offer.next > now() + nextGift) p.offer.next = now() + firstGift;
  // A gift that fell due while the player was offline is offered now, because clients only ask at times still to come.
  if (!p.offer.id && now() >= p.offer.next) p.offer.id = pick(p, rows('RandomGift'))?.Id ?? 0;
  const gift = find('RandomGift', p.offer.id);
  x.push(p, 'random.gift.push', {
    GiftInfo: {
      Id: gift?.Id ?? 0,
      Group: gift?.Group ?? 0,
      Type: gift?.Type ?? 0,
      Consume: itemList(gift?.Consume ?? []),
      Reward: itemList(gift?.Reward ?? []),
      RefuseReward: itemList(gift?.RefuseReward ?? []),
      EndTime: 0,
    },
    NextRandGiftTime: rows('RandomGift').length ? p.offer.next : 0,
  });
}

function offered(p: Player, id: number): Row<'RandomGift'> {
  if (!id || id !== p.offer.id) throw new Refusal('DATA_NOT_FOUND');
  return row('RandomGift', id);
}

function endOffer(p: Player, x: Context, reward: Pairs, reason: number): void {
  grant(p, reward, reason);
  p.offer = { id: 0, next: now() + nextGift };
  pushOffer(p, x);
}
