import { expect, test } from 'vitest';
import { Cfg } from '../../framework';
import { headlessBattle } from '../headless.fixture';
import { PropDrop } from '../prop/PropDrop';

const SKILLS = 1201;
const BARGAIN = 1401;

test('narrow and wide doors that monsters leave have a post at each edge', async () => {
  const { game, manager } = await headlessBattle({ rows: { Area: [] } });
  for (const id of [SKILLS, BARGAIN]) {
    const { Type = 0, CF1 = 0, CF2 = 0 } = Cfg.get('Prop', id) ?? {};
    game.drops.createItem(id, { x: 0, y: manager.HeroNodeMapPos.y + 400 }, Type, 1, CF1, CF2, []);
    const door = game.layers.NodeMap.getComponentsInChildren(PropDrop).at(-1);
    const edge = (door?.imgBg?.node.width ?? 0) / 2;
    expect(door?.walls.map(({ node }) => Math.round(node.x / edge))).toEqual([-1, 1]);
  }
});
