import { beforeAll, expect, test, vi } from 'vitest';
import { Label, Sprite } from '../../../engine';
import { Cfg, fm } from '../../../framework';
import { meetRival } from '../../duel.fixture';
import type { HeadlessBattle } from '../../headless.fixture';
import { pictureOf } from '../../prefabs/pictures';
import { CSpine } from '../CSpine';
import { FlyText } from '../hero/FlyText';
import { Rival } from './Rival';

let battle: HeadlessBattle;
let rival: Rival;

beforeAll(async () => {
  battle = await meetRival();
  battle.game.HeroObj?.life.HeroInvincible(1000);
  for (const skill of battle.manager.skills.records.MySkillArr) skill.DmgCF = -9999;
  rival = battle.game.layers.NodeMap.getComponentsInChildren(Rival).find(({ IsShow }) => IsShow) as Rival;
});

test('the opponent is shown as a hero with his name, his weapon and his pet', () => {
  expect(rival.node.getChild('lab-name')?.getComponent(Label)?.text).toBe(fm.GameCtrl.opponent?.Name);
  const looks = ['weapon', 'pet'].map((name) => rival.node.getChild(name)?.getComponent(CSpine)?.url);
  const { WearUmbrix = 0, WearPet = 0, WearHero = 0 } = fm.GameCtrl.opponent ?? {};
  expect([rival.skeleton?.url, ...looks]).toEqual([Cfg.get('HeroBase', WearHero)?.Spine, `weapon/${WearUmbrix}`, `pet/${WearPet}`]);
});

test('the opponent has learnt as many cards as the player can', () => {
  const { manager, game } = battle;
  const learnt = [...(manager.opponent?.cards.MyStrengthen.values() ?? [])].reduce((sum, times) => sum + times, 0);
  expect(learnt).toBeGreaterThanOrEqual(2 * game.mode.choices());
});

test('the opponent casts cards with a short cooldown more often, and the skill of his hero', () => {
  const named = vi.spyOn(FlyText.prototype, 'flyLabSkill');
  const poses = new Set<string | undefined>();
  const moments: number[] = [];
  battle.run(40, () => {
    if (named.mock.calls.length > moments.length) moments.push(battle.game.GameTime);
    return !poses.add(rival.skeleton?.animation);
  });
  // The player can react to each.
  expect(Math.min(...moments.slice(1).map((moment, i) => moment - (moments[i] ?? 0)))).toBeGreaterThan(1.5);
  // When heroes run, they are seen from behind.
  expect(poses).toEqual(new Set(['stroll', 'attack']));
  const [often = 0, seldom = 0] = [10001, 40009].map((core) => {
    const name = Cfg.get('CoreBase', core)?.SkillName;
    return named.mock.calls.filter(([, text]) => text === name).length;
  });
  expect(seldom).toBeGreaterThan(0);
  expect(often).toBeGreaterThan(5 * seldom);
  const own = Cfg.get('HeroSkill', fm.GameCtrl.opponent?.WearHero ?? 0)?.Name;
  expect(named.mock.calls.filter(([, text]) => text === own).length).toBeGreaterThan(0);
});

test("the opponent's pets can raise his damage in the first seconds", () => {
  const cast = vi.spyOn(rival.casts, 'addMonsSkill');
  const [early = 0, late = 0] = [1000, 1].map((NormalTime) => {
    Object.assign(battle.manager.opponent?.stats.PlayerAttr ?? {}, { BeforeTimeAddHarm: [{ NormalTime, AddHarmRate: 90_000 }] });
    cast.mockClear();
    battle.run(20);
    return Math.max(...cast.mock.results.map(({ value }) => value.harm));
  });
  // Tenfold, but the cards differ a little.
  expect(early / late).toBeGreaterThan(5);
});

test("the skill of the opponent's hero grows with his cards", () => {
  const cast = vi.spyOn(rival.casts, 'addMonsSkill');
  const named = vi.spyOn(FlyText.prototype, 'flyLabSkill');
  const own = Cfg.get('HeroSkill', fm.GameCtrl.opponent?.WearHero ?? 0)?.Name;
  const harm = (): number => {
    named.mockClear();
    expect(battle.run(40, () => named.mock.lastCall?.[1] === own)).toBe(true);
    return cast.mock.results.at(-1)?.value.harm;
  };
  const before = harm();
  for (const card of battle.manager.opponent?.records.MySkillArr ?? []) card.DmgCF = 2 * card.DmgCF + 10_000;
  expect(harm() / before).toBeCloseTo(2);
});

test('a stunned opponent casts nothing', () => {
  const cast = vi.spyOn(rival.casts, 'addMonsSkill');
  const counts = [8, 0].map((seconds) => {
    rival.buffs.vertigoTime = seconds;
    cast.mockClear();
    battle.run(7);
    return cast.mock.calls.length;
  });
  expect(counts).toEqual([0, expect.toSatisfy((count) => count > 0)]);
});

test("the opponent's defence counts", () => {
  const { duel } = fm.GameCtrl;
  if (duel?.EnemyAttr) duel.EnemyAttr.DefenseCF = 2500;
  rival.init(battle.manager, rival.Config);
  expect(rival.MonsStat.RealDefenseCF).toBe(2500);
});

test('an opponent is announced with a picture of his own', () => {
  const signs = battle.game.layers.nodeUIObj;
  signs._isShowBossWarn = false;
  signs.showBossWarn();
  expect(signs.node.childNodes.at(-1)?.find('scale', 'ani')?.getComponent(Sprite)?.spriteFrame).toBe(pictureOf('band_rival'));
});
