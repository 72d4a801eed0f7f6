import { expect, test, vi } from 'vitest';
import type { StageSkillRow } from '../../auto/tables';
import { Cfg, fm, soundMgr } from '../../framework';
import { headlessBattle } from '../headless.fixture';
import type { Hero } from '../role/Hero';

test('a hazard strikes the place of its warning, and hurts once', async () => {
  const battle = await headlessBattle();
  const { hazards, layers } = battle.game;
  const { life } = battle.game.HeroObj as Hero;
  const rock = { ...(Cfg.get('StageSkill', 31) as StageSkillRow), CD: 1000, WarnTime: 1100 };
  hazards.createMapSkill(rock);
  const [holder] = layers.NodeMapWarn.childNodes;
  const warning = holder?.childNodes[0];
  battle.run(1);
  expect([warning?.active, life.RealHp]).toEqual([true, life.RealHpAll]);
  // The pets do not cover it.
  expect(layers.PetPos.opacity).toBeLessThan(200);
  battle.run(0.6);
  const wound = life.RealHpAll - life.RealHp;
  expect(wound).toBeGreaterThan(0);
  expect(wound).toBeLessThanOrEqual((life.RealHpAll * rock.Harm) / 10000);
  battle.run(2);
  for (const layer of [layers.NodeMapWarn, layers.NodeMapSkill])
    expect(layer.childNodes.flatMap(({ childNodes }) => childNodes)).toEqual([]);
});

test('a hazard that would strike behind the hero lies at his feet, where its mark is seen', async () => {
  const battle = await headlessBattle();
  const { hazards, layers, HeroObj } = battle.game;
  const icicle = Cfg.get('StageSkill', 41) as StageSkillRow;
  const heightOf = (YRand: number[]): number => {
    hazards.createMapSkill({ ...icicle, YRand });
    const mark = layers.NodeMapWarn.childNodes[0]?.childNodes.at(-1);
    // It always falls where the hero stands from side to side.
    expect(mark?.x).toBe(120);
    return Math.round((mark?.y ?? 0) - layers.HeroPos.y - (HeroObj?.node.y ?? 0));
  };
  HeroObj?.walk.move(120, 0);
  expect(heightOf([-0.2, -0.2])).toBe(-50);
  expect(heightOf([0.1, 0.1])).toBeGreaterThan(200);
});

test('hazards of the stage strike while the hero runs', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { hazards, layers } = battle.game;
  fm.GameCtrl.level.mapSkillIds = [31];
  hazards.initMapSkill();
  expect(battle.run(20, () => layers.NodeMapWarn.childNodes.length > 0)).toBe(true);
});

test('the cooldown of a hazard stops while the hero is outside its area, and ends after the last boss', async () => {
  const battle = await headlessBattle();
  const { hazards, layers } = battle.game;
  fm.GameCtrl.level.mapSkillIds = [32, 99];
  hazards.initMapSkill();
  const strikes = (): number => layers.NodeMapWarn.childNodes.flatMap(({ childNodes }) => childNodes).length;
  hazards.updateMapSkill(9.9, 8);
  hazards.updateMapSkill(9, 7);
  expect(strikes()).toBe(0);
  battle.manager.field.LastBossDie = true;
  hazards.updateMapSkill(1, 8);
  expect(strikes()).toBe(0);
  battle.manager.field.LastBossDie = false;
  hazards.updateMapSkill(1, 8);
  expect(strikes()).toBe(1);
  // The cooldown begins again.
  hazards.updateMapSkill(1, 8);
  expect(strikes()).toBe(1);
});

test('a blow of a monster is heard when it hits the hero', async () => {
  const battle = await headlessBattle({ rows: { Area: [1, 2, 3, 4].map((Area) => ({ Id: Area, Stage: 1, Area })) } });
  const { game, manager } = battle;
  const { life } = game.HeroObj as Hero;
  manager.skills.records.MySkillArr.length = 0;
  game.speed.stopBgMove();
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(1001, { x, y: y + 300 });
  const lightning = 301;
  manager.monsters.SlimesArr.at(-1)?.casts.ShootBossSkillType(lightning);
  const heard = vi.spyOn(soundMgr, 'playEffect');
  expect(battle.run(10, () => life.RealHp < life.RealHpAll)).toBe(true);
  expect(heard).toHaveBeenCalledWith(Cfg.get('MonsterSkill', lightning)?.HitSound);
  heard.mockRestore();
});
