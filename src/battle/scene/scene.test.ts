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
