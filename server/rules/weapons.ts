import { E_GlobalConfigKey } from '../../content/vocabulary';
import type { SCUmbrixInfo } from '../../src/auto/messages';
import {
  attributeList,
  itemList,
  type Player,
  Reason,
  Refusal,
  type Row,
  type Rules,
  replaced,
  row,
  rows,
  setting,
  spend,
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
    const [item = 0, amount = 0] = weapon.Consume[Math.max(0, star)] ?? [];
    if (!item) throw new Refusal('CONF_NOT_FOUND');
    spend(p, [[UseReplace === replaced ? weapon.ReplaceItem : item, amount]], Reason.PetStarUp);
    p.weapons[weapon.Id] = star + 1;
    return info(p, weapon);
  },

  'umbrix.wear'(p, { Confid, IsWear }) {
    const weapon = row('UmbrixCore', Confid).Id;
    if (p.weapons[weapon] === undefined) throw new Refusal('DATA_NOT_FOUND');
    p.weapon = IsWear ? weapon : 0;
  },
} satisfies Rules;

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
