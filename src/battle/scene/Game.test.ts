import { expect, test, vi } from 'vitest';
import { Global } from '../../boot/Global';
import { trouble } from '../../boot/trouble';
import { step } from '../../engine';
import type { SkillRecord } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { headlessBattle } from '../headless.fixture';
import { MySkillItem } from '../ui/MySkillItem';

test('a battle starts, stops during a pause, ignores long frames, and leaves nothing behind', async () => {
  const battle = await headlessBattle();
  const { game, manager, server } = battle;
  expect(server.asked.map(({ route }) => route)).toContain('player.attr.info');
  expect(manager.skills.actor).toBe(game.HeroObj);

  battle.run(1);
  expect(game.GameTime).toBeCloseTo(1);
  let rang = false;
  game.scheduleOnce(() => {
    rang = true;
  }, 0.1);
  const ground = (): number[] => game.layers.BgNode.childNodes.map(({ y }) => y);
  const before = ground();
  GameConfig.instance.IsPause = true;
  battle.run(1);
  expect([game.GameTime, rang, ground()]).toEqual([expect.closeTo(1), false, before]);
  GameConfig.instance.IsPause = false;
  battle.run(0.2);
  expect([rang, game.layers.timeLab.text]).toEqual([true, '00:01']);

  const start = game.GameTime;
  battle.step(1.5);
  battle.step(0.5);
  expect(game.GameTime - start).toBeCloseTo(0.1);

  const next = await headlessBattle();
  expect([next.game.GameTime, next.manager === manager]).toEqual([0, false]);
  // A late dialog of the old battle does not pause the new one.
  game.pause.gamePause();
  expect(GameConfig.instance.IsPause).toBe(false);
});

test('the back button of the browser does not leave a battle', async () => {
  const entries: unknown[] = [];
  const history = { pushState: (state: unknown) => void entries.push(state), back: () => void entries.pop() };
  vi.stubGlobal('history', Object.defineProperty(history, 'state', { get: () => entries.at(-1) }));
  const { game } = await headlessBattle();
  expect(entries).toHaveLength(1);
  game.node.destroy();
  step(0);
  expect(entries).toEqual([]);
  vi.unstubAllGlobals();
});

test('the speed that doors have given comes back after a collision', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { speed } = battle.game;
  // Without targets the hero would run faster anyway.
  speed.startAddSpeed = () => {};
  GameConfig.instance.MapConfig.BgMoveSpeedDoorAdd = 100;
  const fast = speed.MoveSpeed;
  speed.hurtBack();
  battle.run(3);
  expect(speed.MoveSpeed).toBeLessThan(fast);
  battle.run(3);
  expect(speed.MoveSpeed).toBe(fast);
});

test('the way tells how many metres the hero has run', async () => {
  const battle = await headlessBattle({ rows: { Area: [1, 2, 3, 4].map((Area) => ({ Id: Area, Stage: 1, Area })) } });
  const { layers } = battle.game;
  // Testers see the number of the line instead.
  Global.config.USE_DEBUG_LOGIN = false;
  battle.run(5);
  expect(layers.LabProgress.text).toBe(`${Math.floor(-layers.NodeMap.y / GameConfig.instance.MapConfig.MapProgressRate)}米`);
});

test('a sprint is fast, and over after two seconds', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { speed, HeroObj } = battle.game;
  speed.startAddSpeed = () => {};
  const usual = speed.MoveSpeed;
  const { TouchNode } = battle.game.layers;
  HeroObj?.sprint.propSprint(2);
  const lines = (): number[] => (TouchNode.childNodes[0]?.getChild('sprint_line')?.childNodes ?? []).map(({ y }) => y);
  GameConfig.instance.IsPause = true;
  battle.run(0.1);
  const still = lines();
  battle.run(0.1);
  expect(lines()).toEqual(still);
  GameConfig.instance.IsPause = false;
  battle.run(0.1);
  expect(lines()).not.toEqual(still);
  const seen = [1.8, 0.2].map((seconds) => {
    battle.run(seconds);
    // Lines rush by meanwhile, and a shield of wind is around him.
    return [speed.MoveSpeed, TouchNode.childNodes.length, HeroObj?.node.getChild('sprint-pos')?.childNodes.length];
  });
  expect(seen).toEqual([
    [1200, 1, 1],
    [usual, 0, 0],
  ]);
});

test('a player whose hero does not come is asked once whether to try again', async () => {
  const battle = await headlessBattle();
  battle.server.answers['player.attr.info'] = () => undefined;
  const ask = vi.spyOn(trouble, 'ask').mockReturnValue(new Promise(() => {}));
  battle.manager.setUp.initPlayerStat();
  battle.run(25);
  expect(ask).toHaveBeenCalledOnce();
  ask.mockRestore();
});

test('the slot of a skill shows that its cooldown was shortened', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { game, manager } = battle;
  const { records, cooldowns, learning } = manager.skills;
  learning.learnMoreSkill([2001]);
  battle.run(0.5);
  const { Id = 0 } = records.MySkillArr.at(-1) ?? {};
  const slots = game.layers.NodeMySkill.getComponentsInChildren(MySkillItem);
  const blind = () => slots.filter(({ show }) => show.active).at(-1)?.pro0.fillRange;
  game.skillBar.skillStartCd(Id);
  const before = blind();
  cooldowns.reduceSkillCd(Id, 5000);
  expect([before, blind()]).toEqual([1, expect.closeTo(0.5)]);
});

test("the gauge and the ring under the hero tell how far the hero's own skill is charged", async () => {
  const { heroPower, layers, HeroObj } = (await headlessBattle({ rows: { Area: [] } })).game;
  const { heroSkillProObj } = layers.nodeUIObj;
  const look = (): unknown[] => [heroSkillProObj?.pro.fillRange, HeroObj?.EnergyNodeSprite?.fillRange];
  // The ring lies flat on the ground.
  expect(HeroObj?.EnergyNodeSprite?.node.scaleY).toBeLessThan(0.5);
  const before = heroPower.holdingPower / 100;
  heroPower.addHeroSkillPower(0.5);
  const seen = look();
  heroPower.addHeroSkillPower(1);
  heroSkillProObj?.btn_click();
  const half = expect.closeTo(before + 0.5);
  expect([seen, look()]).toEqual([
    [half, half],
    [0, 0],
  ]);
});

test('the slots make room for further cores, and show how long a skill lasts', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { game, manager } = battle;
  const { NodeMySkill, NodeMySkillLv } = game.layers;
  const slots = () => NodeMySkill.getComponentsInChildren(MySkillItem).filter(({ show }) => show.active);
  const seen = [
    [2001, 3001, 4001, 5001],
    [6001, 8001],
  ].map((cards) => {
    manager.skills.learning.learnMoreSkill(cards);
    // The numbers of cards stay on their slots.
    expect(NodeMySkillLv.scaleX).toBe(NodeMySkill.scaleX);
    return [slots().length, NodeMySkill.childNodes.length, Math.round(NodeMySkill.childNodes.length * NodeMySkill.scaleX)];
  });
  expect(seen).toEqual([
    [5, 5, 5],
    [7, 7, 5],
  ]);
  // The number of its cards.
  manager.skills.learning.learnMoreSkill([2101]);
  expect(slots()[1]?.labLv.text).toBe('2');
  battle.run(0.5);
  // Blades stay for six seconds.
  game.skillBar.skillStartKeep(manager.skills.records.getMySkill(8001012) as SkillRecord);
  battle.run(3);
  expect(slots().at(-1)?.pro.fillRange).toBeCloseTo(0.5, 1);
});
