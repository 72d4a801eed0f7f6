import { afterEach, expect, test, vi } from 'vitest';
import { hasPrefab, instantiate, Sprite } from '../../engine';
import { Cfg } from '../../framework';
import { MonSkill, PrefabRoute } from '../data/names';
import { headlessBattle } from '../headless.fixture';

afterEach(() => vi.restoreAllMocks());

test('all prefabs that battles and tables name exist, with all their pictures', async () => {
  const battle = await headlessBattle();
  const rows = [...Cfg.allArr('Effect').map((row) => row.PrefabPath), ...Cfg.allArr('StageSkill').map((row) => row.WarnPrefab)];
  const paths = [...new Set([...Object.values(PrefabRoute), ...Object.values(MonSkill), ...rows])];
  expect(paths.filter((path) => !hasPrefab(path))).toEqual([]);

  const complaints = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  for (const [i, path] of paths.filter(hasPrefab).entries()) {
    const node = instantiate(path);
    battle.game.node.addChild(node);
    // So far from each other that no shot hits a monster.
    node.x = 10_000 * (i + 1);
  }
  battle.run(0.1);
  expect([...complaints.mock.calls, ...errors.mock.calls]).toEqual([]);
  expect(instantiate(PrefabRoute.Finish).getChild('gate')?.getComponent(Sprite)?.spriteFrame?.rect.width).toBeGreaterThan(100);
});

test.each([
  ['role/hero', 'below'],
  ['role/teammales', 'below'],
  ['mons/minor', 'below'],
  ['mons/elite', 'above'],
  ['mons/boss', 'above'],
])('the hp bar of %s is %s the figure, whose feet are on the ground', async (path, side) => {
  await headlessBattle();
  const figure = instantiate(`prefab/${path}`);
  const heightOf = (name: string): number => (figure.getChild(name)?.y ?? 0) / (figure.height / 2);
  expect(side === 'above' ? heightOf('hp-pos') : -heightOf('hp-pos')).toBeGreaterThan(1);
  const feet = figure.getChild('hero-sp') ?? figure.find('scale', 'figure');
  expect(feet?.y).toBe(-figure.height / 2);
  // Elites are marked on the ground.
  if (path.startsWith('mons')) expect(figure.getChild('ring')?.getComponent(Sprite) !== undefined).toBe(path === 'mons/elite');
  // The weapons of two heroes who run side by side are on the outer sides.
  const weapon = figure.getChild('umbrix-core-pos')?.x;
  if (weapon) expect(weapon > 0).toBe(path === 'role/hero');
});
