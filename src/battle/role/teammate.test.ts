import { expect, test, vi } from 'vitest';
import { E_ItemId } from '../../../content/vocabulary';
import { type GameNode, Label } from '../../engine';
import { fm } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import type { MonsterConfig } from '../contracts';
import { T_AutoHeroMoveType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { Effect } from '../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { Skill } from '../skill/Skill';
import { HpBar } from '../ui/HpBar';
import type { Hero } from './Hero';
import type { Teammales } from './Teammales';

async function teamBattle(): Promise<{ battle: HeadlessBattle; mate: Teammales }> {
  const battle = await headlessBattle({
    stage: 12,
    mode: T_GameMode.Team,
    grow: (me) => {
      me.items[E_ItemId.TeamTicket] = 1;
    },
  });
  return { battle, mate: battle.game.Teammales as Teammales };
}

const flying = (node: GameNode): Skill[] => [...node.getComponents(Skill), ...node.childNodes.flatMap(flying)];
const sum = (counts: Iterable<number>): number => [...counts].reduce((all, count) => all + count, 0);

test('the teammate learns a card at every level, and kills monsters with his own skills', async () => {
  const { battle, mate } = await teamBattle();
  const { game, manager } = battle;
  const { MyStrengthen } = mate.skills.cards;
  expect(fm.TeamCtrl.mapResistance).not.toEqual([]);
  // Who wears no weapon has the usual one.
  fm.TeamCtrl.TeammaleUmbrixId = 0;
  expect(mate.weaponId).toBeGreaterThan(0);
  expect([manager.engineOf(), manager.engineOf(true)]).toEqual([manager.skills, mate.skills]);
  const before = sum(MyStrengthen.values());
  // The hero does not fight.
  manager.skills.records.MySkillArr.length = 0;
  manager.skills.firing.createSkill = () => {};
  game.HeroObj?.life.HeroInvincible(1000);
  // Monsters of a team battle are made for two heroes.
  mate.skills.stats.PlayerAttr.ATK *= 3;
  expect(battle.run(60, () => GameConfig.instance.HeroLevel === 3)).toBe(true);
  expect(sum(MyStrengthen.values()) - before).toBe(2);
  expect([mate.labSkill.getComponent(Label)?.text, mate.node.getComponentsInChildren(Effect).length > 0]).toEqual([
    expect.stringMatching(/^获得./),
    true,
  ]);
  expect(manager.monsters.KillMonsCount).toBeGreaterThan(10);
  expect([game.outcome.getAllHarm(mate.skills) > 0, game.outcome.getAllHarm()]).toEqual([true, 0]);
  // He casts each skill again and again.
  expect(Math.max(...[...mate.skills.harm.getHarmType().values()].map(({ times = 0 }) => times))).toBeGreaterThan(5);
  // The teammate stops firing: shots in the air come to their end.
  mate.skills.firing.createSkill = () => {};
  expect(battle.run(15, () => !flying(game.battlefield).length)).toBe(true);

  const next = await headlessBattle({ stage: 12 });
  next.run(5);
  expect([next.game.Teammales, mate.isValid]).toEqual([null, false]);
});

test('in a team battle monsters have the resistances of the land besides their own', async () => {
  const { battle } = await teamBattle();
  const { game, manager } = battle;
  const [[id = 0, value = 0] = []] = fm.TeamCtrl.mapResistance;
  const config = { ...(manager.rows.getMonsterCfg(1003) as MonsterConfig), ElementResistance: [[id, 500]] };
  const seen: unknown[] = [];
  game.spawner.AddSlime(config, [2, 2], 1, 0, ({ stats }) => {
    seen.push(...stats.getElementMonsStats().map(({ data, value }) => [data.Id, value]));
  });
  battle.run(1, () => seen.length > 0);
  expect(seen).toContainEqual([id, value + 500]);
});

test('a team battle that is won is told once, and its rewards are shown', async () => {
  const { battle } = await teamBattle();
  battle.run(1);
  battle.game.outcome.judgeGameWin();
  battle.run(1);
  const ends = battle.server.asked.filter(({ route }) => route === 'team.battle.end');
  expect(ends).toMatchObject([{ body: { Result: 1 } }]);
  expect(fm.itemCtrl.levelResutlItems.length).toBeGreaterThan(0);
});

test('the teammate stays beside the hero, and stops while the battle is paused', async () => {
  const { battle, mate } = await teamBattle();
  const { game } = battle;
  const hero = game.HeroObj?.node as GameNode;
  // His bar shows his name, in another colour than the hero's.
  const [own, his] = [hero, mate.node].map((node) => node.getComponentsInChildren(HpBar)[0]);
  expect([his?.labHp.text, his?.progress.node.color === own?.progress.node.color]).toEqual([fm.TeamCtrl.TeammaleName, false]);
  for (const x of [0, 330, -330, 120]) {
    hero.x = x;
    battle.run(2);
    const [aside, back] = [Math.abs(mate.node.x - x), hero.y - mate.node.y];
    expect([x, aside > 150, Math.abs(back) < 60]).toEqual([x, true, true]);
    // Not even a monster in front of the hero makes him leave his side.
    expect(Math.abs(mate.freeColumn(x) - x)).toBeGreaterThan(150);
  }
  game.pause.gamePause();
  battle.step();
  const seen = (): unknown[] => [mate.node.x, flying(game.battlefield).length, mate.skills.harm.getHarmType()];
  const before = seen();
  battle.run(5);
  expect(seen()).toEqual(before);
});

test("the teammate's hero skill charges, and is cast as soon as it is ready", async () => {
  const { battle, mate } = await teamBattle();
  const cast = vi.spyOn(mate, 'castOwnSkill');
  mate.HeroSkillCd = 4;
  const charge = [1, 1].map((seconds) => {
    battle.run(seconds);
    return mate.EnergyNodeSprite.fillRange;
  });
  expect([charge, cast.mock.calls]).toEqual([[expect.closeTo(0.25, 1), expect.closeTo(0.5, 1)], []]);
  expect(battle.run(2.1, () => cast.mock.calls.length > 0)).toBe(true);
  expect(mate.EnergyNodeSprite.fillRange).toBeLessThan(0.1);
});

test('the automatic movement goes from one goal to the next beside a teammate, too', async () => {
  const { battle } = await teamBattle();
  const { game } = battle;
  const { node, walk } = game.HeroObj as Hero;
  GameConfig.instance.OpenAutoHeroMove = true;
  walk.auto_moveType = T_AutoHeroMoveType.random;
  // No monster comes near him, which he would avoid.
  game.speed.startBgMove = () => {};
  game.speed.stopBgMove();
  battle.run(5);
  const places = new Set<number>();
  battle.run(15, () => !places.add(Math.round(node.x / 50)));
  expect([places.size > 3, Math.min(...places) < 0, Math.max(...places) > 0]).toEqual([true, true, true]);
});

test("the teammate's skills have the level of his own cores, his food heals the hero, and bottles strengthen a skill, on the way and at the hero skill", async () => {
  const { battle, mate } = await teamBattle();
  const { game, manager } = battle;
  fm.GameCtrl.setTeammalesCoreList([{ CoreBaseId: 20001, Level: 10 }]);
  const strength = (engine = manager.skills): number => engine.records.replaceCoreMore(2001011, 20001)?.SkillCF ?? 0;
  expect(strength(mate.skills)).toBeGreaterThan(strength());
  const life = game.HeroObj?.life as Hero['life'];
  life.devilReduceHp(life.RealHpAll / 2);
  const before = life.HeroHpRate;
  life.HeroInvincible();
  mate.throws.ThrowFoodToAddHp(1, 2000);
  battle.run(1.5);
  expect(life.HeroHpRate).toBeCloseTo(before + 0.2);
  const [skill] = manager.skills.records.MySkillArr;
  const damage = skill?.DmgCF ?? 0;
  const splinter = manager.skills.records.addChildSkill(1001012, 10001, true);
  const hero = game.HeroObj as Hero;
  hero.stats.PlayerAttr.MoveYToAddBuff = { Moving: 0, MoveDis: 500, Count: 1, Value: 800 };
  for (const metres of [1000, 1010]) hero.throws.updateHeroMoveY(metres);
  battle.run(1.5);
  expect(skill?.DmgCF).toBe(damage + 800);
  // So are the other skills of its core.
  expect(splinter?.DmgCF).toBe(800);
  expect(hero.labSkill.getComponent(Label)?.text).toBe(`${skill?.Name}伤害+8%`);
  hero.castOwnSkill();
  battle.run(1.5);
  expect(skill?.DmgCF).toBe(damage + 1600);
  // The core's later skills get the same.
  expect(manager.skills.records.addChildSkill(1001012, 10001)?.DmgCF).toBe(1600);
  // The way is counted while he runs.
  const way = { Moving: 0, MoveDis: 1e6, Count: 1, Value: 800 };
  battle.step();
  hero.stats.PlayerAttr.MoveYToAddBuff = way;
  battle.run(1);
  expect(way.Moving).toBeGreaterThan(0);
});
