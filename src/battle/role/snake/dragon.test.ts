import { beforeAll, expect, test, vi } from 'vitest';
import { E_ItemId } from '../../../../content/vocabulary';
import { BoxCollider, Label } from '../../../engine';
import { Str } from '../../../framework';
import { T_GameMode } from '../../../modules/shared/E_Game';
import type { SkillRecord } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import { Effect } from '../../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { HarmNode } from '../../ui/HarmNode';
import { CLoader } from '../CLoader';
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

/** All parts, from the tail to the head. */
function parts(): SnakeNode[] {
  const nodes: SnakeNode[] = [];
  for (let node = battle.game.snake.snakeRoot; node; node = node.next) nodes.push(node);
  return nodes;
}

test('the dragon winds smoothly along its path, with even gaps, and its head rages at times', () => {
  const { snake } = battle.game;
  const [head] = parts().slice(-1) as [SnakeNode];
  const pictures = parts().map(({ snake: part }) => (part === head.snake ? part.skeleton?.url : part.cLoader.url));
  expect(pictures).toEqual(pictures.map(() => expect.stringMatching(/./)));
  // Shots pass it by, since nothing can hurt it.
  expect(head.snake.getComponent(BoxCollider)).toBeNull();
  const heights = (): number[] => parts().map((part) => part.snake.node.find('scale', 'figure')?.y ?? 0);
  const moods = new Map<boolean, string | undefined>();
  let last = heights();
  let jump = 0;
  battle.run(8, () => {
    const now = heights();
    if (now.length === last.length) jump = Math.max(jump, ...now.map((y, i) => Math.abs(y - (last[i] ?? 0))));
    last = now;
    moods.set(snake.pace.snakeCrazying, head.snake.skeleton?.animation);
    return false;
  });
  const places = parts().map((part) => part.snake.node);
  const turned = places.slice(1).filter((node, i) => {
    const way = node.x - (places[i]?.x ?? 0);
    return Math.abs(way) > 79 && way * (places[i]?.find('scale', 'figure')?.scaleX ?? 0) < 0;
  });
  expect(turned).toEqual([]);
  // On a slope the parts lean with it.
  const leans = places.slice(1).flatMap((node, i) => {
    const climb = node.y - (places[i]?.y ?? 0);
    const { angle = 0, scaleX = 0 } = node.find('scale', 'figure') ?? {};
    return Math.abs(climb) > 50 ? Math.sign(climb * angle * scaleX) : [];
  });
  expect(new Set(leans)).toEqual(new Set([1]));
  const gaps = places.slice(1).map(({ x, y }, i) => Math.hypot(x - (places[i]?.x ?? 0), y - (places[i]?.y ?? 0)));
  expect([jump < 2, Math.min(...gaps) > 70, Math.max(...gaps) < 81]).toEqual([true, true, true]);
  expect(moods).toEqual(
    new Map([
      [true, 'idle2'],
      [false, 'idle'],
    ]),
  );
});

test('neighbouring groups differ in colour, and turn white when they are hit', () => {
  const colours = (): number[] => [1, 2, 3].map((place) => middle(place).snake.cLoader.node.color);
  const [odd, even] = colours();
  expect(colours()).toEqual([odd, even, odd]);
  expect(even).not.toBe(odd);
  middle(2).snake.life.reduceHp({ harm: 1, isCrit: false }, 0);
  battle.step();
  const hit = colours();
  battle.run(1);
  expect([hit, colours()]).toEqual([
    [odd, 0xffffff, odd],
    [odd, even, odd],
  ]);
});

test('neighbouring groups resist different elements', () => {
  const elements = [1, 2].map((place) =>
    middle(place)
      .snake.stats.getElementMonsStats()
      .map(({ data }) => data.Id),
  );
  expect(elements[0]).toHaveLength(1);
  expect(elements[1]).not.toEqual(elements[0]);
});

test('hits show numbers, unless the player has switched them off', () => {
  const numbers = (): string[] => battle.game.layers.NodeHarm.getComponentsInChildren(HarmNode).map(({ label }) => label.text);
  GameConfig.instance.OpenJumpLab = false;
  hit(2, 7);
  expect(numbers()).toEqual([]);
  GameConfig.instance.OpenJumpLab = true;
  hit(2, 7);
  hit(2, 7);
  expect(numbers()).toEqual(['14']);
  // Critical hits have a burst.
  const bursts = (): number => battle.game.layers.NodeHarm.childNodes.filter((node) => node.getChild('burst')).length;
  expect(bursts()).toBe(0);
  middle(2).snake.life.reduceHp({ harm: 7, isCrit: true });
  expect([bursts(), numbers()]).toEqual([1, ['21']]);
});

test('the damage to the dragon counts for the core of the skill, and the hit for cards that count hits', () => {
  const { harm, records } = battle.manager.skills;
  const [{ Id, CoreBaseId }] = records.MySkillArr as [SkillRecord];
  const done = (): number => harm.getHarmType().get(CoreBaseId)?.allHarm ?? 0;
  const before = done();
  const counted = vi.spyOn(battle.manager.skills.triggers, 'hitTimeAddSkillAddCount');
  middle(2).snake.life.reduceHp({ harm: 50, isCrit: false, harmFrom: Id });
  expect([done(), counted.mock.calls.map(([id]) => id)]).toEqual([before + 50, [Id]]);
  counted.mockRestore();
});

test('each group shows its remaining hp', () => {
  const { node } = middle(2).snake;
  const shown = (): string | undefined => {
    const at = battle.game.layers.NodeSnake.childNodes.find((one) => one.getChild('hp') && one.x === node.x && one.y === node.y);
    return at?.getChild('hp')?.getComponent(Label)?.text;
  };
  const left = (): string => Str.brief(Math.ceil(middle(2).group?.hp ?? 0));
  const before = left();
  expect(shown()).toBe(before);
  const { bar } = battle.game.bosses;
  const whole = bar.rate;
  hit(2, 20_000);
  expect(bar.rate).toBeLessThan(whole);
  expect(shown()).toBe(left());
  expect(left()).not.toBe(before);
});

test('a part burns for some seconds', () => {
  const { snake } = middle(2);
  const { NodeFollow } = battle.game.layers;
  const flames = (): Effect[] => NodeFollow.getComponentsInChildren(Effect);
  const burning = (): unknown[] => [snake.Hp, flames().length];
  const before = snake.Hp;
  const fire = battle.manager.rows.getBuffCfg(1001);
  snake.buffs.addBuff([{ ...fire, range: 10_000, Time: 0 } as never], 'shot');
  battle.run(1);
  expect(flames().map(({ node }) => [node.x, node.y])).toEqual([[expect.closeTo(snake.node.x, -1), expect.closeTo(snake.node.y, -1)]]);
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
  const dying = parts().filter(({ group }) => group?.plan.place === 2);
  const numbers = (): number => game.layers.NodeSnake.childNodes.filter((node) => node.getChild('hp')).length;
  const shown = numbers();
  hit(2, 1e9);
  battle.step();
  expect(numbers()).toBe(shown - 1);
  battle.run(1.1);
  expect([cards(), dying.filter(({ snake }) => snake.node.isValid)]).toEqual([before, []]);
  const { node } = middle(1).snake;
  const chest = game.layers.NodeSnake.childNodes.find((one) => one.getChild('chest') && one.x === node.x && one.y === node.y);
  expect(chest?.getChild('chest')?.getComponent(CLoader)?.url).toMatch(/chest/);
  hit(1, 1e9);
  battle.run(1.1);
  expect([cards(), chest?.isValid]).toEqual([before + 1, false]);
});

test('the group in the middle brings a turn of the wheel', () => {
  const { game } = battle;
  const wheel = vi.spyOn(game.offers, 'openWheelDlg').mockImplementation(() => {});
  game.HeroObj?.life.HeroInvincible();
  const parts7 = (): SnakeNode[] => parts().filter(({ group }) => group?.plan.place === 7);
  expect(battle.run(30, () => parts7().some(({ group }) => group?.mainNode))).toBe(true);
  battle.run(1);
  hit(7, 1e9);
  battle.run(1.1);
  expect(wheel).toHaveBeenCalledOnce();
});
