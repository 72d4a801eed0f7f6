import { expect, test, vi } from 'vitest';
import { headlessBattle } from '../../headless.fixture';
import { Boss } from './Boss';

test('a boss casts different skills in turn', async () => {
  const battle = await headlessBattle({ rows: { Area: [{ Id: 1, Stage: 1, Area: 1, BossConfig: [1021, 10_000, 10_000] }] } });
  const { game, manager } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  for (const skill of manager.skills.records.MySkillArr) skill.DmgCF = -9999;
  expect(battle.run(20, () => game.bosses.BarBossHpActive)).toBe(true);
  const boss = game.layers.NodeMap.getComponentsInChildren(Boss).find(({ IsShow }) => IsShow) as Boss;
  const casts = vi.spyOn(boss.shots, 'shootSkillType');
  battle.run(20);
  expect(new Set(casts.mock.calls.map(([{ type }]) => type)).size).toBeGreaterThan(2);
});
