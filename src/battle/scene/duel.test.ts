import { expect, test, vi } from 'vitest';
import { E_ItemId } from '../../../content/vocabulary';
import type { PvpRankDatas } from '../../auto/messages';
import { Cfg, fm } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import { GameConfig } from '../data/GameConfig';
import { meetRival } from '../duel.fixture';
import { headlessBattle } from '../headless.fixture';
import { FlyText } from '../role/hero/FlyText';

test.each([
  ['won', 1, 1020],
  ['lost', 2, 990],
])('an arena fight that is %s is reported once, and changes the score', async (_, IsWin, score) => {
  const battle = await meetRival();
  const { game, server } = battle;
  expect(GameConfig.instance.ChooseDlg2Count).toBe(4);
  const ends = () => server.asked.filter(({ route }) => route === 'pvp.battle.end').map(({ body }) => body);
  battle.run(10);
  // Neither falls within seconds, whatever their levels.
  const left = [game.bosses.BossHpRate, game.HeroObj?.life.HeroHpRate ?? 0];
  expect(left.filter((rate) => rate > 0.4 && rate < 1)).toHaveLength(2);
  expect(game.layers.LabBossHp.text).toBe(`${Math.ceil(100 * game.bosses.BossHpRate)}%`);
  if (IsWin === 1) {
    game.HeroObj?.life.HeroInvincible(1000);
    game.bosses.reduceBossHp(1e9);
  } else game.HeroObj?.life.reduceHp(1e9);
  expect(battle.run(20, () => ends().length > 0)).toBe(true);
  battle.run(5);
  expect(ends()).toEqual([{ IsWin }]);
  expect([fm.GameCtrl.pvpScore, fm.GameCtrl.pvpRank]).toEqual([score, expect.any(Number)]);
  expect(fm.GameCtrl.pvpRank).toBeLessThan(999);
  expect(server.solo.me.items[E_ItemId.PvpTicket] ?? 0).toBe(0);
});

test('the change of the score is counted from the beginning of the fight', async () => {
  await headlessBattle();
  const own = { Score: 1000 } as PvpRankDatas;
  fm.RankCtrl.pvpSelfRank = own;
  fm.GameCtrl.prepare(T_GameMode.Pvp);
  // A page that is renewed meanwhile has the new score.
  fm.RankCtrl.pvpSelfRank = { ...own, Score: 1020 };
  expect(fm.GameCtrl.scoreBefore).toBe(1000);
});

test('the opponent in the arena moves, hurts the hero with cards and his hero skill, and is as strong as his player', async () => {
  const battle = await meetRival();
  const { game, manager } = battle;
  const life = game.HeroObj?.life;
  const [left] = manager.monsters.SlimesArr;
  for (const part of manager.monsters.SlimesArr) part.IsInvincible = true;
  const cores = fm.GameCtrl.duel?.EnemyAttr?.CoreList.map(({ CoreBaseId }) => CoreBaseId) ?? [];
  const learnt = manager.opponent?.records.MySkillArr.map(({ CoreBaseId }) => CoreBaseId) ?? [];
  expect(learnt.filter((core) => cores.includes(core)).length).toBeGreaterThan(1);
  const places = new Set<number>();
  const named = vi.spyOn(FlyText.prototype, 'flyLabSkill');
  const own = Cfg.get('HeroSkill', fm.GameCtrl.opponent?.WearHero ?? 0)?.Name;
  const cards = learnt.map((core) => Cfg.get('CoreBase', core)?.SkillName);
  const hasCast = (names: unknown[]): boolean => named.mock.calls.some(([, name]) => names.includes(name));
  let isHurt = false;
  const isDone = battle.run(40, () => {
    isHurt ||= (life?.HeroHpRate ?? 1) < 1;
    places.add(Math.round((left?.node.x ?? 0) / 50));
    return isHurt && places.size > 3 && hasCast([own]) && hasCast(cards);
  });
  expect(isDone).toBe(true);

  // At high levels the cards of both are stronger, but his hits must not be.
  for (const record of manager.skills.records.MySkillArr) record.SkillCF *= 1000;
  battle.run(10);
  const hp = life?.HeroHpRate ?? 0;
  battle.run(20);
  expect(hp - (life?.HeroHpRate ?? 0)).toBeLessThan(0.01);

  const { duel, monsters, mode } = fm.GameCtrl;
  const before = monsters.loneBoss?.Hp ?? Infinity;
  if (duel?.EnemyAttr) duel.EnemyAttr.ATK *= 4;
  mode.place(true);
  expect(monsters.loneBoss?.Hp).toBeGreaterThan(before);
});
