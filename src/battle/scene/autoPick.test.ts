import { expect, test } from 'vitest';
import type { Card } from '../contracts';
import { headlessBattle } from '../headless.fixture';

test('the automatic choice takes a big skill first, then a card that leads to one, then a new core', async () => {
  const { game, manager } = await headlessBattle({ rows: { Area: [] } });
  const { cards, learning } = manager.skills;
  const find = (wanted: (card: Card) => boolean): Card => cards.all.find(wanted) as Card;
  const big = find(({ SpecialSkillsIcon }) => SpecialSkillsIcon === 1);
  const isStep = ({ CoreBaseId, Id }: Card): boolean => cards.IsSkillSpecial(CoreBaseId, Id).length > 0;
  const step = find((card) => isStep(card) && !card.IsCore);
  const otherStep = find((card) => isStep(card) && !card.IsCore && card.CoreBaseId !== step.CoreBaseId);
  const core = find((card) => card.IsCore === 1 && !isStep(card));
  const plain = find((card) => !card.IsCore && !card.SpecialSkillsIcon && !isStep(card));
  const pick = (...offered: Card[]): string | undefined => game.offers.getRandSkill(offered)?.Name;
  expect([pick(plain, core, step, big), pick(plain, core, step), pick(plain, core)]).toEqual([big.Name, step.Name, core.Name]);
  // Of two such cards, the one whose core the hero has strengthened more often.
  const others = cards.all.filter((card) => card.CoreBaseId === otherStep.CoreBaseId && !card.SpecialSkillsIcon && !isStep(card));
  learning.learnMoreSkill(others.slice(0, 2).map(({ Id }) => Id));
  expect(pick(step, otherStep)).toBe(otherStep.Name);
});
