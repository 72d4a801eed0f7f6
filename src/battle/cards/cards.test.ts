import { expect, test, vi } from 'vitest';
import { Cfg } from '../../framework';
import { headlessBattle } from '../headless.fixture';
import { getRandCountByArr } from '../manager/chance';

test('a hero begins with his first shot, and an upgrade makes it stronger', async () => {
  const battle = await headlessBattle();
  const { records, learning, cards } = battle.manager.skills;
  battle.run(0.3);
  expect(records.MySkillArr.map(({ Id }) => Id)).toEqual([1001011]);
  expect(cards.MyStrengthenBig).toEqual(new Map([[10001, 1]]));
  expect(learning.LearnSkillOne(1103)).toBe(true);
  expect(records.getMySkill(1001011)?.DmgCF).toBe(2500);
});

test('every card can be learnt, in any order', async () => {
  const complaints = vi.spyOn(console, 'error');
  const battle = await headlessBattle({ seed: 5 });
  const { learning, cards } = battle.manager.skills;
  const all = Cfg.allArr('CoreSkill');
  for (const card of getRandCountByArr(all, all.length)) {
    learning.take([card]);
    battle.run(0.1);
  }
  battle.run(10);
  expect(cards.MyStrengthen.size).toBe(all.length);
  expect(complaints).not.toHaveBeenCalled();
});
