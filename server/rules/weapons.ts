import { E_GlobalConfigKey } from '../../content/vocabulary';
import type { SCUmbrixInfo } from '../../src/auto/messages';
import {
  attributeList,
  canPay,
  itemList,
  type Player,
  payStar,
  Red,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  setting,
  varyStars,
  weaponAttributes,
} from '../core';

export const grown = (p: Player): void => varyStars(p.weapons, p.weapon);

export const routes = {
  'umbrix.page': (p) => ({ UmbrixList: rows('UmbrixCore').map((weapon) => info(p, weapon)) }),

  'umbrix.star.up'(p, { Confid, UseReplace }) {
    const weapon = row('UmbrixCore', Confid);
    const star = p.weapons[weapon.Id] ?? -1;
    if (star >= setting(E_GlobalConfigKey.MaxUmbrixStar)) throw new Refusal('Max_Star');
    payStar(p, weapon, stepOf(p, weapon.Id), UseReplace);
    p.weapons[weapon.Id] = star + 1;
    return info(p, weapon);
  },

  'umbrix.wear'(p, { Confid, IsWear }) {
    const weapon = row('UmbrixCore', Confid).Id;
    if (p.weapons[weapon] === undefined) throw new Refusal('DATA_NOT_FOUND');
    if (IsWear) p.weapon = weapon;
    else if (p.weapon === weapon) p.weapon = 0;
  },
} satisfies Rules;

/** Index of the next price in `Consume`. Activation costs as much as the first star. */
const stepOf = (p: Player, weapon: number): number => Math.max(0, p.weapons[weapon] ?? 0);

export const reds = {
  [Red.Umbrix]: (p: Player) => rows('UmbrixCore').some(({ Id, Consume }) => canPay(p, Consume.slice(stepOf(p, Id)).slice(0, 1))),
};

function info(p: Player, { Id, Consume, ReplaceItem }: Row<'UmbrixCore'>): SCUmbrixInfo {
  const Star = p.weapons[Id] ?? -1;
  return {
    ConfId: Id,
    ExtraAttr: attributeList(weaponAttributes(Id, Math.max(0, Star))),
    Consume: itemList(Consume),
    Star,
    IsWear: p.weapon === Id ? 1 : 0,
    ReplaceItem,
  };
}
