import type { AtkTalentInfo, SCAtkTalentPage } from '../../src/auto/messages';
import {
  atkTalentStage,
  count,
  elementAttacks,
  find,
  itemList,
  type Kept,
  type Player,
  Reason,
  Refusal,
  type Rules,
  rows,
  spend,
  Task,
} from '../core';

export const fields = {
  /** Levels of the attack talents, by the attribute that each raises. */
  atkTalents: {} as Record<number, number>,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

/** For testers: one talent begun, one at its highest level, the others at level 0. */
export function grown(p: Player): void {
  const [physical = 0, fire = 0] = elementAttacks;
  p.atkTalents = { [physical]: 6, [fire]: atkTalentStage(p).MaxLv };
}

export const routes = {
  'talent.atk.page': (p) => page(p),

  'talent.atk.upgrade'(p, { AtkTalentId }) {
    if (!elementAttacks.includes(AtkTalentId)) throw new Refusal('CONF_NOT_FOUND');
    const level = (p.atkTalents[AtkTalentId] ?? 0) + 1;
    const next = find('AtkTalent', level);
    if (!next || level > atkTalentStage(p).MaxLv) throw new Refusal('Max_Level');
    spend(p, next.Consume, Reason.TalentUp);
    p.atkTalents[AtkTalentId] = level;
    count(p, Task.UpgradeTalent);
    return page(p);
  },
} satisfies Rules;

function page(p: Player): SCAtkTalentPage {
  const { Id, MaxLv } = atkTalentStage(p);
  const info = (type: number): AtkTalentInfo => {
    const TalentLv = p.atkTalents[type] ?? 0;
    const next = find('AtkTalent', TalentLv + 1);
    const TalentAdd = find('AtkTalent', TalentLv)?.Atk ?? 0;
    return {
      TalentId: type,
      AttrbuteType: type,
      TalentLv,
      MaxLv,
      TalentAdd,
      NextTalentAdd: next?.Atk ?? TalentAdd,
      CoseItem: itemList(next?.Consume ?? []),
    };
  };
  return {
    AtkTalentInfoList: elementAttacks.map(info),
    Stage: Id,
    NextUnlockStage: rows('AtkTalentStage').find(({ Stage }) => Stage > p.maxStage)?.Stage ?? 0,
  };
}
