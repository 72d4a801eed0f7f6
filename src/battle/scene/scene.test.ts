import { afterEach, expect, test, vi } from 'vitest';
import { hasPrefab, instantiate } from '../../engine';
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
  const { node } = battle.game;
  for (const path of paths.filter(hasPrefab)) node.addChild(instantiate(path));
  battle.run(0.1);
  expect([...complaints.mock.calls, ...errors.mock.calls]).toEqual([]);
});
