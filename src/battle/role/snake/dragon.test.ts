import { beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../../../../content/vocabulary';
import { T_GameMode } from '../../../modules/shared/E_Game';
import { GameConfig } from '../../data/GameConfig';
import { Effect } from '../../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { HarmNode } from '../../ui/HarmNode';
import type { SnakeNode } from './SnakeNode';

let battle: HeadlessBattle;

beforeAll(async () => {
  battle = await headlessBattle({
    mode: T_GameMode.Snake,
    grow: (me) => {
      me.items[E_ItemId.DragonTicket] = 1;
    },
  });
  battle.manager.skills.firing.createSkill = () => {};
  battle.run(3);
});

/** Middle part of the group at this place, counted from the head. */
function middle(place: number): SnakeNode {
  let node = battle.game.snake.snakeRoot;
  while (node && !(node.group?.plan.place === place && node.group.mainNode === node)) node = node.next;
  if (!node) throw new Error(`group ${place} is not there`);
  return node;
}

const hit = (place: number, harm: number): void => middle(place).snake.life.reduceHp({ harm, isCrit: false });

test('hits show numbers, unless the player has switched them off', () => {
  const numbers = (): string[] => battle.game.layers.NodeHarm.getComponentsInChildren(HarmNode).map(({ label }) => label.text);
  GameConfig.instance.OpenJumpLab = false;
  hit(2, 7);
  expect(numbers()).toEqual([]);
  GameConfig.instance.OpenJumpLab = true;
  hit(2, 7);
  hit(2, 7);
  expect(numbers()).toEqual(['14']);
});

test('a part burns for some seconds', () => {
  const { snake } = middle(2);
  const { NodeFollow } = battle.game.layers;
  const burning = (): unknown[] => [snake.Hp, NodeFollow.getComponentsInChildren(Effect).length];
  const before = snake.Hp;
  const fire = battle.manager.rows.getBuffCfg(1001);
  snake.buffs.addBuff([{ ...fire, range: 10_000, Time: 0 } as never], 'shot');
  battle.run(1);
  expect(burning()).toEqual([expect.any(Number), 1]);
  battle.run(2.1);
  const after = burning();
  expect([snake.Hp < before, after[1]]).toEqual([true, 0]);
  battle.run(1);
  expect(burning()).toEqual(after);
});

test('a group carries its chest with it, which offers cards when the group has died', () => {
  const { game, manager } = battle;
  const { MyStrengthen } = manager.skills.cards;
  const cards = (): number => [...MyStrengthen.values()].reduce((sum, count) => sum + count, 0);
  const before = cards();
  hit(2, 1e9);
  battle.run(1.1);
  expect(cards()).toBe(before);
  const { node } = middle(1).snake;
  const chest = game.layers.NodeSnake.childNodes.find((one) => one.getChild('chest') && one.x === node.x && one.y === node.y);
  expect(chest).toBeDefined();
  hit(1, 1e9);
  battle.run(1.1);
  expect([cards(), chest?.isValid]).toEqual([before + 1, false]);
});
