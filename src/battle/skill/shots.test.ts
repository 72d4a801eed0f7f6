import { expect, test } from 'vitest';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { Skill } from './Skill';

/** The hero stands before the first line, and has his own skill. */
async function atTheLine(): Promise<HeadlessBattle> {
  const battle = await headlessBattle();
  const { game, manager } = battle;
  for (const layer of game.layers.scrolling) layer.y = -400;
  manager.skills.records.learnCoreSkill({ CoreBaseId: 10001, SkillEntryId: [] });
  return battle;
}

test('the hero fires as soon as somebody is in range: from where he stands, at the pace of the skill', async () => {
  const battle = await atTheLine();
  const { game, manager } = battle;
  const flying = () => game.layers.NodeBullet.getComponentsInChildren(Skill);
  battle.run(2, () => flying().length > 0);
  const [shot] = flying();
  const start = { x: shot?.node.x, y: shot?.node.y };
  expect(start).toEqual({ x: 0, y: expect.closeTo(manager.HeroWorldPos.y, 0) });
  battle.run(0.2);
  expect(shot?.node.y).toBeCloseTo((start.y ?? 0) + 200, 0);
  // Cool-down and pause.
  battle.run(0.55);
  expect(flying()).toHaveLength(1);
  battle.run(0.1);
  expect(flying()).toHaveLength(2);
});
