import { expect, test } from 'vitest';
import type { MonsterSkillRecord } from '../../battle/contracts';
import { headlessBattle } from '../../battle/headless.fixture';
import { shootDanmoku } from '../../battle/role/monster/Danmaku';
import { Cfg, fm } from '../../framework';

test('during the test of bullet patterns all monsters shoot the pattern under test', async () => {
  const battle = await headlessBattle({ stage: 5 });
  battle.run(3, () => battle.manager.monsters.SlimesArr.length > 0);
  const [monster] = battle.manager.monsters.SlimesArr;
  const own = Cfg.allArr('Danmaku')[0];
  if (!monster || !own) throw new Error('nobody shoots');
  // The hero must not kill it meanwhile.
  monster.IsInvincible = true;
  const { NodeHammer } = battle.game.layers;
  const bullets = (): number => {
    for (const node of [...NodeHammer.childNodes]) node.destroy();
    // On the screen, because bullets beyond its edges are removed at once.
    monster.node.y = battle.manager.HeroNodeMapPos.y + 600;
    shootDanmoku(monster, { pattern: own.Id } as MonsterSkillRecord<'Danmoku'>);
    let most = 0;
    battle.run(4, () => {
      most = Math.max(most, NodeHammer.childNodes.length);
      return false;
    });
    return most;
  };
  fm.debugCtrl.danmakuMap = { ...own, WaveCount: [1], WaveInterval: [100], BulletCount: [17], SpawnPoint: [] };
  expect(bullets()).toBeLessThan(17);
  fm.debugCtrl.useDebugDanmaku = true;
  expect(bullets()).toBe(17);
});
