import type { Card } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { getRandCountByArr } from '../manager/chance';
import type { SkillEngine } from '../skill/engine/SkillEngine';

/** The card that the automatic choice takes: a big skill, a card that leads to one, a new core, or any card. */
export function autoPick({ cards }: SkillEngine, offered: readonly Card[]): Card | undefined {
  const big = GameConfig.instance.IsFirstBigSkill ? offered.filter(({ SpecialSkillsIcon }) => SpecialSkillsIcon) : [];
  if (big.length) return getRandCountByArr(big)[0];
  const leading = offered.filter(({ Id, CoreBaseId }) => cards.IsSkillSpecial(CoreBaseId, Id).length);
  if (leading.length === 1) return leading[0];
  // Of several such cards, the one whose core has the most learnt cards.
  const learnt = ({ CoreBaseId }: Card): number => cards.MyStrengthenBig.get(CoreBaseId) ?? 0;
  const most = Math.max(0, ...leading.map(learnt));
  if (most > 0) return leading.find((card) => learnt(card) === most);
  const cores = leading.length ? [] : offered.filter(({ IsCore }) => IsCore === 1);
  return getRandCountByArr(cores.length ? cores : offered)[0];
}
