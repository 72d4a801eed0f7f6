import { MOST_DECOMPOSED } from '../../content/limits';
import { E_OpenId } from '../../content/vocabulary';
import type { EquipUp } from '../../src/auto/messages';
import {
  canPay,
  count,
  drawAttributes,
  find,
  grant,
  hash,
  held,
  int,
  itemList,
  missing,
  type Pair,
  type Pairs,
  type Piece,
  type Player,
  pieceInfo,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  random,
  resource,
  row,
  rows,
  setLevel,
  spend,
  sum,
  Task,
  tierOf,
  wearInfo,
} from '../core';

const allSlots = 99;
const presets = 3;

export const routes = {
  'equip.equip': (p) => ({ EquipPartUp: p.slots.map((_, index) => nextSteps(p, index)) }),

  'equip.take'(p, { EquipType, EquipUlid }) {
    const slot = slotOf(p, EquipType);
    if (row('Equipment', pieceOf(p, EquipUlid).conf).Type !== EquipType) throw new Refusal('PART_TYPE_ERROR');
    slot.equip = EquipUlid;
    return setLevel(p);
  },

  'equip.change'(p, { TakeWear }) {
    p.preset = int(TakeWear, 1, presets);
  },

  'equip.strengthen'(p, { EquipType }) {
    const steps = EquipType === allSlots ? Number.POSITIVE_INFINITY : 1;
    const slots = EquipType === allSlots ? p.slots : [slotOf(p, EquipType)];
    const paid: (readonly number[])[] = [];
    let raised = 0;
    let price: Pairs = [];
    while (raised < steps) {
      const lowest = slots.filter(({ level }) => find('EquipEnhance', level + 1)).sort((a, b) => a.level - b.level)[0];
      if (!lowest && !raised) throw new Refusal('Max_Level');
      if (!lowest) break;
      price = row('EquipEnhance', lowest.level + 1).StrengthCons;
      if (missing(p, price).length) break;
      spend(p, price, Reason.StrengthenPart);
      paid.push(...price);
      lowest.level++;
      raised++;
    }
    if (raised) count(p, Task.EnhanceEquip, raised);
    return {
      UserWear: wearInfo(p),
      ...receipt(p, sum(paid)),
      Success: raised ? 1 : 0,
      LessItem: raised ? [] : itemList(missing(p, price)),
    };
  },

  'equip.upgrade'(p, { EquipUlid }) {
    const next = promoted(EquipUlid, pieceOf(p, EquipUlid));
    if (!next) throw new Refusal('MAX_QUALITY');
    spend(p, next.price, Reason.UpgradeEquip);
    p.equips[EquipUlid] = next.piece;
    count(p, Task.UpgradeEquip);
    return { EquipNew: pieceInfo(p, EquipUlid), ...receipt(p, next.price), ...setLevel(p) };
  },

  'equip.refine'(p, { EquipUlid }) {
    const piece = pieceOf(p, EquipUlid);
    const tier = tierOfPiece(piece);
    if (!piece.attr.length || !tier?.AttrNum) throw new Refusal('CAN_NOT_REFINE');
    spend(p, tier.RefineCons, Reason.RefineEquip);
    piece.roll = drawAttributes(tier, () => random(p));
    count(p, Task.EquipWash);
    return { EquipNew: pieceInfo(p, EquipUlid), ...receipt(p, tier.RefineCons), ...setLevel(p) };
  },

  'equip.save.attr'(p, { EquipUlid }) {
    const piece = pieceOf(p, EquipUlid);
    if (!piece.roll.length) throw new Refusal('DATA_NOT_FOUND');
    piece.attr = piece.roll;
    piece.roll = [];
    return { EquipNew: pieceInfo(p, EquipUlid) };
  },

  'equip.sell'(p, { EquipList }) {
    const ids = new Set(EquipList);
    int(EquipList.length, 1, MOST_DECOMPOSED);
    const returned: (readonly number[])[] = [];
    for (const id of ids) {
      const piece = pieceOf(p, id);
      if (p.slots.some((slot) => slot.equip === id)) throw new Refusal('EQUIP_WEAR');
      returned.push(...(tierOfPiece(piece)?.ReturnItem ?? []));
      delete p.equips[id];
    }
    const back = sum(returned);
    grant(p, back, Reason.SellEquip);
    return { ReturnItem: itemList(back) };
  },
} satisfies Rules;

export const reds = {
  [Red.EquipStrenthen]: (p: Player) =>
    p.unlocked.includes(E_OpenId.Equip) && p.slots.some(({ level }) => canPay(p, find('EquipEnhance', level + 1)?.StrengthCons)),
  [Red.EquipStarUp]: (p: Player) =>
    p.unlocked.includes(E_OpenId.EquipQualityUp) &&
    p.slots.some(({ equip }) => {
      const piece = p.equips[equip];
      return piece && canPay(p, promoted(equip, piece)?.price);
    }),
};

export function slotOf(p: Player, type: number): Player['slots'][number] {
  const slot = p.slots[int(type, 1, p.slots.length) - 1];
  if (!slot) throw new Refusal('PART_TYPE_ERROR');
  return slot;
}

function pieceOf(p: Player, id: string): Piece {
  const piece = Object.hasOwn(p.equips, id) && p.equips[id];
  if (!piece) throw new Refusal('NO_EQUIP');
  return piece;
}

function tierOfPiece({ conf }: Piece): Row<'EquipStage'> | undefined {
  const kind = find('Equipment', conf);
  return kind && tierOf(kind.Stage, kind.Quality);
}

/** Part of an answer: the items paid, and how many are left. */
const receipt = (p: Player, paid: Pairs) => ({
  CostItem: itemList(paid),
  LeftItem: itemList(paid.map(([id = 0]) => [id, held(p, id)])),
  Resource: resource(p),
});

/**
 * The piece one quality higher, and the price. Its attributes keep their type and their relative place between lowest
 * and highest value. A new attribute depends only on the piece, so that the preview is always right.
 */
function promoted(id: string, piece: Piece): { piece: Piece; price: Pairs } | undefined {
  const kind = find('Equipment', piece.conf);
  const next = kind && rows('Equipment').find((e) => e.Type === kind.Type && e.Stage === kind.Stage && e.Quality === kind.Quality + 1);
  const tier = next && tierOf(next.Stage, next.Quality);
  if (!tier) return undefined;
  const before = tierOfPiece(piece)?.ExtraAttr ?? [];
  const grown = piece.attr.map(([type, value]): Pair => {
    const [, low = 0, high = 0] = before.find(([known]) => known === type) ?? [];
    const [, newLow = value, newHigh = value] = tier.ExtraAttr.find(([known]) => known === type) ?? [];
    const place = high > low ? (value - low) / (high - low) : 0;
    return [type, Math.max(value, Math.round(newLow + place * (newHigh - newLow)))];
  });
  let draws = 0;
  const chance = () => hash(Number(id), next.Id, draws++);
  return { piece: { conf: next.Id, attr: drawAttributes(tier, chance, grown), roll: [] }, price: tier.UpgradeCons };
}

/** The next enhancement and the next quality of a slot, with their prices. */
function nextSteps(p: Player, index: number): EquipUp {
  const { equip, level } = p.slots[index] as Player['slots'][number];
  const piece = p.equips[equip];
  const next = piece && promoted(equip, piece);
  const enhanced = find('EquipEnhance', level + 1);
  return {
    EquiptType: index + 1,
    Level: level + 1,
    StrengthCons: itemList(enhanced?.StrengthCons ?? []),
    UpgradeCons: itemList(next?.price ?? []),
    RefineCons: itemList((piece && tierOfPiece(piece)?.RefineCons) ?? []),
    EquipNew: piece && pieceInfo(p, equip, next?.piece),
    Atk: enhanced?.Atk ?? 0,
  };
}
