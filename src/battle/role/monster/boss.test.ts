import { expect, test, vi } from 'vitest';
import { BossTrialMonster } from '../../../../content/tables';
import { Cfg } from '../../../framework';
import { T_GameMode } from '../../../modules/shared/E_Game';
import type { MonsterSkillRecord } from '../../contracts';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { MonSkill } from '../../skill/monster/MonSkill';
import { Skill } from '../../skill/Skill';
import { Boss } from './Boss';

/** A line's boss, who leaves coins. */
const boss = { BossConfig: [1021, 10_000, 10_000], DeadDrop: [1412] };

/** Lets an invincible hero, whose skills do no damage, meet the boss. */
async function meetBoss(): Promise<HeadlessBattle> {
  const battle = await headlessBattle({ rows: { Area: [{ Id: 1, Stage: 1, Area: 1, ...boss }] } });
  battle.game.HeroObj?.life.HeroInvincible(1000);
  for (const skill of battle.manager.skills.records.MySkillArr) skill.DmgCF = -9999;
  expect(battle.run(20, () => battle.game.bosses.BarBossHpActive)).toBe(true);
  return battle;
}

test('a boss casts different skills in turn', async () => {
  const battle = await meetBoss();
  const { game } = battle;
  const { shots } = game.layers.NodeMap.getComponentsInChildren(Boss).find(({ IsShow }) => IsShow) as Boss;
  const casts = vi.spyOn(shots, 'shootSkillType');
  // The player has a moment to get ready.
  battle.run(0.8);
  expect(casts).not.toHaveBeenCalled();
  battle.run(20);
  expect(new Set(casts.mock.calls.map(([{ type }]) => type)).size).toBeGreaterThan(2);
});

test("a boss's fire comes down over the whole width of the field", async () => {
  const battle = await meetBoss();
  const { NodeMap } = battle.game.layers;
  const { shots, casts, node } = NodeMap.getComponentsInChildren(Boss).find(({ IsShow }) => IsShow) as Boss;
  casts.reset();
  const fire = casts.addMonsSkill(Cfg.get('MonsterSkill', 251)) as MonsterSkillRecord;
  const places = new Set<number>();
  for (let times = 0; times < 6; times++) {
    shots.shootSkillType(fire);
    battle.run(0.6);
    for (const shot of NodeMap.getComponentsInChildren(MonSkill)) places.add(Math.round(shot.node.x - node.x));
  }
  expect([Math.min(...places), Math.max(...places)]).toEqual([-240, 240]);
});

test('a sprint ends at a boss', async () => {
  const battle = await headlessBattle({ rows: { Area: [1, 2, 3].map((Area) => ({ Id: Area, Stage: 1, Area, ...(Area === 3 && boss) })) } });
  const { game } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  battle.manager.skills.firing.createSkill = () => {};
  game.HeroObj?.sprint.propSprint(20);
  expect(battle.run(20, () => game.bosses.BarBossHpActive)).toBe(true);
  expect([game.sprint.isRunning, game.speed.MoveSpeed]).toEqual([false, 0]);
});

test('monsters that fall beside a boss leave no experience', async () => {
  const battle = await meetBoss();
  const { game, manager } = battle;
  const { x, y } = manager.HeroNodeMapPos;
  const orbs = vi.spyOn(game.drops, 'createExp');
  battle.run(1);
  game.arrivals.createMonster(1003, { x: x + 200, y: y + 200 });
  const monster = manager.monsters.SlimesArr.at(-1);
  monster?.setExp(5);
  monster?.life.monDie();
  battle.run(1);
  expect([monster?.IsRemove, orbs.mock.calls]).toEqual([true, []]);
});

test('the coins that a boss leaves lie ahead of the hero', async () => {
  const battle = await meetBoss();
  const { game, manager } = battle;
  const before = manager.MapNodeArr.length;
  game.bosses.reduceBossHp(1e9);
  battle.run(1.5);
  const ways = manager.MapNodeArr.slice(before).map(({ y }) => y - manager.HeroNodeMapPos.y);
  expect(ways.length).toBeGreaterThanOrEqual(6);
  expect(Math.min(...ways)).toBeGreaterThan(0);
});

test('a boss takes the monsters that it has called with it, and is gone soon after its fall, in slow motion too', async () => {
  const battle = await meetBoss();
  const { game, manager } = battle;
  const part = game.layers.NodeMap.getComponentsInChildren(Boss).find(({ IsShow }) => IsShow) as Boss;
  manager.summons.summonMons(part.node, [1, 2], [1001, 1001]);
  battle.run(0.5);
  const called = manager.monsters.SlimesArr.filter(({ IsSummon }) => IsSummon);
  expect(called).toHaveLength(2);
  game.bosses.reduceBossHp(1e9);
  expect(called.map(({ IsDie }) => IsDie)).toEqual([true, true]);
  battle.run(1.5);
  expect(part.node.isValid).toBe(true);
  battle.run(0.7);
  expect(part.node.isValid).toBe(false);
});

test('when nobody is left after the last boss, the hero runs on to the gate without his shots', async () => {
  const battle = await meetBoss();
  const { game, manager } = battle;
  const shots = (): number => game.battlefield.getComponentsInChildren(Skill).length;
  manager.skills.learning.learnMoreSkill([2001, 3001, 4001, 5001, 6001, 7001]);
  battle.run(5);
  game.bosses.reduceBossHp(1e9);
  let before = 0;
  expect(
    battle.run(8, () => {
      if (manager.field.gameover) return true;
      before = shots();
      return false;
    }),
  ).toBe(true);
  expect([before > 0, shots()]).toEqual([true, 0]);
});

test('a boss of the trial has the resistances and immunities of its buffs', async () => {
  // Half of the physical damage, and none by fire.
  const bosses = BossTrialMonster.rows.map((row) => ({ ...row, Buff: [1, 8] }));
  const { game } = await headlessBattle({ stage: 20, mode: T_GameMode.Boss, rows: { BossTrialMonster: bosses } });
  const [part] = game.layers.NodeMap.getComponentsInChildren(Boss);
  expect(part?.MonsStat).toMatchObject({ PhyDmgDefenseCF: 5000, FireDmgImmune: 1 });
});
