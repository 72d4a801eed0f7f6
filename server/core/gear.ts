import type { Attr, UserEquip, UserRune, UserWear } from '../../src/auto/messages';
import { pick, random } from './chance';
import type { Gem, Pair, Pairs, Piece, Player } from './Player';
import { find, type Row, row, rows } from './tables';

/** The `EquipStage` row of a piece's stage and quality. */
export const tierOf = (stage: number, quality: number): Row<'EquipStage'> | undefined => find('EquipStage', 10 * stage + quality - 1);

/** Adds random attributes of different types up to the number that the tier has. `chance` gives numbers from 0 to below 1. */
export function drawAttributes(tier: Row<'EquipStage'> | undefined, chance: () => number, kept: readonly Pair[] = []): Pair[] {
  const drawn = [...kept];
  const open = (tier?.ExtraAttr ?? []).filter(([type]) => !kept.some(([known]) => known === type));
  while (open.length && drawn.length < (tier?.AttrNum ?? 0)) {
    const [type = 0, low = 0, high = 0] = open.splice(Math.floor(chance() * open.length), 1)[0] ?? [];
    drawn.push([type, low + Math.floor(chance() * (high - low + 1))]);
  }
  return drawn;
}

/** Makes a piece with random attributes and returns its id. */
export function newPiece(p: Player, conf: number): string {
  const { Stage, Quality } = row('Equipment', conf);
  const id = String(++p.made);
  p.equips[id] = { conf, attr: drawAttributes(tierOf(Stage, Quality), () => random(p)), roll: [] };
  return id;
}

/** The entries that a gem can have. */
export function gemEntries(conf: number): Row<'RuneEntry'>[] {
  const { EquipPart, Quality } = row('Rune', conf);
  const allowed = rows('RuneEntry').filter((e) => e.EquipPart === EquipPart && e.Quality <= Quality);
  // Of several strengths of an effect only the best allowed one remains.
  return allowed.filter((e) => !allowed.some((other) => other.Group === e.Group && other.Quality > e.Quality));
}

/** Makes a gem with one of the entries that its slot and quality allow, and returns its id. */
export function newGem(p: Player, conf: number): string {
  const id = String(++p.made);
  const entry = pick(p, gemEntries(conf));
  const gem: Gem = { conf, entry: entry?.Id ?? 0, lock: 0 };
  p.gems[id] = gem;
  return id;
}

/** The rows of the worn pieces. */
export const worn = (p: Pick<Player, 'equips' | 'slots'>): Row<'Equipment'>[] =>
  p.slots.flatMap(({ equip }) => {
    const conf = find('Equipment', p.equips[equip]?.conf ?? 0);
    return conf ? [conf] : [];
  });

/** Stage and quality of the worn set: the lowest of each. */
export function setLevel(p: Pick<Player, 'equips' | 'slots'>): { MinS: number; MinQ: number } {
  const pieces = worn(p);
  if (!pieces.length) return { MinS: 0, MinQ: 0 };
  return { MinS: Math.min(...pieces.map((e) => e.Stage)), MinQ: Math.min(...pieces.map((e) => e.Quality)) };
}

export const attributeList = (pairs: Pairs): Attr[] => pairs.map(([type = 0, value = 0]) => ({ Type: type, Value: value }));

/** A piece as messages carry it. */
export function pieceInfo(p: Player, id: string, { conf = 0, attr = [], roll = [] }: Partial<Piece> = p.equips[id] ?? {}): UserEquip {
  const row = find('Equipment', conf);
  return {
    UserId: p.userId,
    Ulid: id,
    ConfId: conf,
    Quality: row?.Quality ?? 0,
    ExtraAttr: attributeList(attr),
    AtkCf: 0,
    Atk: row?.Atk ?? 0,
    ReturnItems: [],
    NewAttr: attributeList(roll),
  };
}

/** A gem as messages carry it. */
export function gemInfo(p: Player, id: string): UserRune {
  const { conf = 0, entry = 0, lock = 0 } = p.gems[id] ?? {};
  return { UserId: p.userId, Ulid: id, ConfId: conf, RuneEntryId: entry, IsLock: lock };
}

/** The slots as messages carry them. */
export const wearInfo = (p: Player): UserWear => ({
  UserId: p.userId,
  TakeWear: p.preset,
  EquipPart: p.slots.map((slot, i) => ({
    EquipType: i + 1,
    EquipUlid: slot.equip,
    Level: slot.level,
    Runes: slot.gems.map((gems, preset) => ({ TakeWear: preset + 1, RuneUlid: gems })),
    Atk: find('EquipEnhance', slot.level)?.Atk ?? 0,
  })),
});
