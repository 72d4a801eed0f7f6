import { afterEach, expect, test } from 'vitest';
import type { EffectRow } from '../../auto/tables';
import { GameNode } from '../../engine';
import { Cfg } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { headlessBattle } from '../headless.fixture';
import { changeEffect } from '../manager/effectRow';
import { convertPos } from '../manager/positions';
import { CSpine } from '../role/CSpine';
import { Effect } from './Effect';

const SMOKE = 4001;
const SKELETON = 97;
const LOOPING = 2009;
const GLOW = 50001;
const SHIELD = 3003;

afterEach(() => Object.assign(GameConfig.instance, { IsPause: false, TimeScale: 1 }));

test('an effect ends once and can be reused from its pool; a looping one stays', async () => {
  // Without skills no shot creates smoke of its own.
  const battle = await headlessBattle({ rows: { SkillEntry: [] } });
  const { effects, pools } = battle.manager;
  const ended: GameNode[] = [];
  const play = (id: number, parent?: GameNode): void => effects.playMcOrSpine(id, { x: 10, y: 20 }, parent, (node) => ended.push(node));

  for (const id of [SMOKE, SKELETON]) {
    play(id);
    battle.run(3);
    play(id);
    battle.run(3);
    expect([ended.length, ended[0] === ended[1], ended[1]?.x]).toEqual([2, true, 10]);
    ended.length = 0;
  }
  play(LOOPING);
  battle.run(5);
  expect(ended).toEqual([]);

  // The effect's parent has returned to its pool.
  const monster = new GameNode();
  battle.game.layers.NodeMap.addChild(monster);
  play(SMOKE, monster);
  battle.step();
  monster.active = false;
  battle.run(0.1);
  expect(ended.length).toBe(1);
  expect(pools.outNodePool(`effect_${SMOKE}`)).toBe(ended[0]);
});

test.each([
  ['in its place', SMOKE, 0, 1],
  ['larger and above its place, if its row says so', SHIELD, 85.5, 1.9],
])('an effect is shown %s', async (_, id, above, size) => {
  const battle = await headlessBattle({ rows: { SkillEntry: [] } });
  let picture: GameNode | undefined;
  battle.manager.effects.playMcOrSpine(id, { x: 10, y: 20 }, null, null, ({ img }) => {
    picture = img.node;
  });
  battle.step();
  expect(picture && convertPos(battle.game.layers.NodeEffect, picture)).toMatchObject({ x: 10, y: 20 + above });
  expect(picture?.parentNode?.scaleX).toBe(size);
});

test('a skeleton has the size and the place of its row', async () => {
  const battle = await headlessBattle();
  const skeleton = new GameNode().addComponent(new CSpine());
  changeEffect({ ...Cfg.get('Effect', SKELETON), Scale: 15_000, Offset: [3, 4] } as EffectRow, skeleton, null, 'animation');
  expect(battle.run(1, () => skeleton.loaded)).toBe(true);
  expect([skeleton.node.scaleX, skeleton.node.x, skeleton.node.y]).toEqual([1.5, 3, 4]);
});

test('a pause stops skeletons, and the duration of an effect counts in battle time', async () => {
  const battle = await headlessBattle();
  let effect: Effect | null = null;
  const { effects } = battle.manager;
  effects.playMcOrSpine(SKELETON, { x: 0, y: 0 }, null, null, (one) => {
    effect = one;
  });
  const rates: number[] = [];
  for (const paused of [true, false]) {
    GameConfig.instance.IsPause = paused;
    battle.step();
    rates.push((effect as unknown as Effect).skeleton.timeScale);
  }
  expect(rates).toEqual([0, 1]);

  let gone = false;
  GameConfig.instance.TimeScale = 2;
  effects.playSpineEffect('shield', { x: 0, y: 0 }, null, { url: GLOW, isLoop: true, disappearTime: 500 }, () => {
    gone = true;
  });
  battle.run(0.2);
  expect(gone).toBe(false);
  const shown = battle.game.layers.NodeEffect.getComponentsInChildren(Effect).map(({ skeleton }) => skeleton.animation);
  expect(shown).toEqual(['animation', 'animation']);
  battle.run(0.1);
  expect(gone).toBe(true);
});
