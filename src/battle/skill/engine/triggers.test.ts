import { expect, test } from 'vitest';
import { E_Entry } from '../../../../content/entries';
import { E_SkillAttributeType, E_TimingType } from '../../../../content/enums';
import { E_Skill } from '../../../../content/skills';
import { GameNode } from '../../../engine';
import { fm } from '../../../framework';
import type { BuffRecord, SkillRecord } from '../../contracts';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { Skill } from '../Skill';

const SHOT = 1001011;
const SMALL = 1001012;
const HERO = 1000 * SMALL + 150;
const AFTER_HITS = 1000 * SMALL + 153;

/** Collects the skills that are fired from now on. */
function watch({ manager }: HeadlessBattle): SkillRecord[] {
  const { firing } = manager.skills;
  const fired: SkillRecord[] = [];
  const { createSkill } = firing;
  firing.createSkill = (record, ...rest) => {
    fired.push(record);
    createSkill.call(firing, record, ...rest);
  };
  return fired;
}

const entry = (EffectType: number, all: number) => ({
  ...{ Id: 1, EffectType, Target: [SHOT], IsQualityChange: 0 },
  ...{ EffectValue1: [all], EffectValue2: [SMALL], EffectValue3: [2, 3, 4, 5000] },
});

test("entries cast skills after hits, turns, time and waves, and as the hero's own skill", async () => {
  const battle = await headlessBattle();
  const { entries, triggers, records, timing } = battle.manager.skills;
  battle.run(0.3);
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  const fired = watch(battle);
  const ids = (): number[] => fired.splice(0).map(({ Id }) => Id);
  const node = new GameNode();
  battle.game.layers.NodeMap.addChild(node);

  entries.apply({ ...entry(E_Entry.CastAfterHits, 3), EffectValue2: [SMALL, 101, 700], EffectValue3: [2, 3, 4, 5000, 15] });
  for (let hits = 0; hits < 7; hits++) triggers.hitTimeAddSkillAddCount(SHOT, node);
  expect(fired[0]).toMatchObject({ LaunchCount: 3, LaunchNum: 4, ExtendTriId: SHOT, ExtendTriHarmRate: 5000, IsOpen: false });
  expect(fired[0]).toMatchObject({ HeroBulletId: 101, DisappearDis: 700, AtkModeParam: [15] });
  expect(ids()).toEqual([AFTER_HITS, AFTER_HITS]);

  entries.apply(entry(E_Entry.CastAfterTurns, 2));
  for (let turns = 0; turns < 5; turns++) triggers.CircleAddSkill();
  expect(ids()).toEqual([HERO, HERO]);

  entries.apply(entry(E_Entry.CastAfterTime, 1000));
  triggers.updateKeepTimeAdd(5, node, SHOT);
  triggers.openKeepTimeAdd(SHOT, true);
  for (let i = 0; i < 5; i++) triggers.updateKeepTimeAdd(0.5, node, SHOT);
  expect(ids()).toEqual([HERO, HERO]);

  entries.apply({ ...entry(E_Entry.CastEveryNth, 3), EffectValue2: [SMALL, 2] });
  battle.run(0.3);
  const shot = records.getMySkill(SHOT) as SkillRecord;
  for (let waves = 0; waves < 7; waves++) timing.dealFewTimesData(shot);
  expect(fired.map(({ LaunchNum }) => LaunchNum)).toEqual([2, 2]);
  expect(ids()).toEqual([SMALL, SMALL]);
  entries.apply({ ...entry(E_Entry.ChangeEveryNth, SMALL), EffectValue2: [-1] });
  for (let waves = 0; waves < 4; waves++) timing.dealFewTimesData(shot);
  expect(ids()).toEqual([SMALL, SMALL]);
  // A weapon on trial shows its special shot at once.
  entries.isDemo = true;
  entries.apply({ ...entry(E_Entry.CastEveryNth, 3), EffectValue2: [SMALL, 2] });
  timing.dealFewTimesData(shot);
  expect(ids()).toEqual([SMALL]);

  entries.apply(entry(E_Entry.SetHeroSkill, 0));
  battle.game.heroPower.addHeroSkillPower(1);
  battle.game.heroPower.cast();
  expect([ids(), battle.game.heroPower.holdingPower]).toEqual([[HERO], 0]);
  expect(battle.game.layers.nodeUIObj.heroSkillEff.node.active).toBe(true);
  expect(battle.game.HeroObj?.heroSp.animation).toBe('run_cheering');
});

test('one of its cards changes the look of the fire ball, and another one that of chains; other skills keep theirs', async () => {
  const battle = await headlessBattle();
  const { learning, records } = battle.manager.skills;
  const learn = (...cards: number[]): (number | undefined)[] => {
    learning.learnMoreSkill(cards);
    battle.run(0.3);
    return [SHOT, E_Skill.FireBall].map((skill) => records.getMySkill(skill)?.HeroBulletId);
  };
  const [shot, ball] = learn(5001);
  expect(learn(1103, 5106)).toEqual([shot, expect.toSatisfy((look) => look !== ball)]);
  const chains = [[3001], [3109]].map((cards) => {
    learn(...cards);
    return records.getMySkill(E_Skill.Chainning)?.HeroBulletId;
  });
  expect(chains).toEqual([expect.any(Number), 307]);
  expect(chains[0]).not.toBe(307);
});

test('golden chains that a kill casts are red', async () => {
  const battle = await headlessBattle();
  const { skills, monsters } = battle.manager;
  skills.learning.learnMoreSkill([3001, 3109]);
  battle.run(0.5);
  const chain = skills.records.getMySkill(E_Skill.Chainning) as SkillRecord;
  const killAdd = chain.KillToSkillData?.map((one) => ({ ...one, Rate: 10_000 }));
  const fired = watch(battle);
  monsters.SlimesArr[0]?.life.die({ harm: 1, isCrit: false, harmFrom: chain.Id, killAdd });
  expect(battle.run(1, () => fired.some(({ HeroBulletId }) => HeroBulletId === 308))).toBe(true);
});

test("the hero's own skill gets the upgrades that he learns later", async () => {
  const battle = await headlessBattle();
  const { entries, learning, records } = battle.manager.skills;
  battle.run(0.3);
  entries.apply({ ...entry(E_Entry.SetHeroSkill, 0), EffectValue2: [SHOT] });
  const fired = watch(battle);
  const cast = (): number | undefined => {
    battle.game.heroPower.addHeroSkillPower(1);
    battle.game.heroPower.cast();
    battle.run(0.5);
    return fired.splice(0).find(({ IsHeroSkill }) => IsHeroSkill)?.DmgCF;
  };
  const before = cast() ?? 0;
  learning.learnMoreSkill([1103]);
  expect(cast()).toBe(before + 2500);
  expect(records.getMySkill(SHOT)?.DmgCF).toBe(before + 2500);
});

test('a copy that is cast twice before it is added to the skills never fires by itself', async () => {
  const battle = await headlessBattle();
  const { entries, triggers } = battle.manager.skills;
  battle.run(0.3);
  entries.apply(entry(E_Entry.CastAfterHits, 1));
  const node = new GameNode();
  battle.game.layers.NodeMap.addChild(node);
  for (let hits = 0; hits < 2; hits++) triggers.hitTimeAddSkillAddCount(SHOT, node);
  battle.run(0.3);
  expect(battle.manager.skills.records.getMySkill(AFTER_HITS)?.IsOpen).toBe(false);
});

test.each([
  ['blades around the hero', 8001, 8001012],
  ['two tornados', 2002, 2002011],
])('the card for every fifth cast counts casts, not shots: %s', async (_what, card, skill) => {
  const battle = await headlessBattle();
  const { manager, game } = battle;
  const { learning, records } = manager.skills;
  game.HeroObj?.life.HeroInvincible(1000);
  learning.learnMoreSkill([card, 1115]);
  battle.run(0.2);
  const record = records.getMySkill(skill);
  for (const monster of manager.monsters.SlimesArr) monster.IsInvincible = true;
  game.speed.startBgMove = () => {};
  game.speed.stopBgMove();
  for (const layer of game.layers.scrolling) layer.y = -400;
  Object.assign(record ?? {}, { CD: 1500, Duration: 500, LaunchNum: 2 });
  const casts: number[] = [];
  const { firing } = manager.skills;
  const { createSkill } = firing;
  firing.createSkill = (fired, ...rest) => {
    if (fired.Id === skill) casts.push(game.GameTime);
    createSkill.call(firing, fired, ...rest);
  };
  battle.run(14, () => casts.length > 7);
  const pauses = casts.slice(1).map((time, i) => time - (casts[i] ?? 0) > 1.5);
  expect(pauses).toEqual([true, true, true, true, false, true, true]);
});

test.each([
  ['once', [5002], 1],
  ['twice if it jumps on', [5002, 5205], 2],
])('a meteor explodes %s', async (_, cards, times) => {
  const battle = await headlessBattle();
  const { learning, records } = battle.manager.skills;
  learning.learnMoreSkill(cards);
  battle.run(0.3);
  for (const monster of battle.manager.monsters.SlimesArr) monster.IsInvincible = true;
  for (const record of records.MySkillArr) record.IsOpen = record.Id === E_Skill.FireMeteor;
  const fired = watch(battle);
  const count = (id: number): number => fired.filter(({ Id }) => Id === id).length;
  battle.run(10, () => count(E_Skill.FireMeteor) === 1);
  battle.run(2);
  expect(count(E_Skill.FireMeteorBomb)).toBe(times * (records.getMySkill(E_Skill.FireMeteor)?.LaunchNum ?? 0));
  // The first explosion has the usual look, the second is smaller.
  const looks = new Set(fired.flatMap(({ Id, HeroBulletId }) => (Id === E_Skill.FireMeteorBomb ? HeroBulletId : [])));
  expect([looks.size, [...looks][0]]).toEqual([times, records.getMySkill(E_Skill.FireMeteorBomb)?.HeroBulletId]);
});

test('a skill can fire another one where it has killed a monster', async () => {
  const battle = await headlessBattle();
  const { skills, monsters } = battle.manager;
  battle.run(0.5);
  const shot = skills.records.getMySkill(SHOT) as SkillRecord;
  shot.TimingTypeData = [{ TimingId: E_TimingType.Dying, Rate: 10_000, BulletId: SHOT, Count: 1, Count2: 1 }];
  const fired = watch(battle);
  monsters.SlimesArr[0]?.life.die({ harm: 1, isCrit: false, harmFrom: SHOT });
  expect(battle.run(1, () => fired.some(({ Depth }) => Depth === 1))).toBe(true);
});

test('the lantern of a card is seen, and shoots as long as it stands', async () => {
  const battle = await headlessBattle();
  const { learning, records, firing } = battle.manager.skills;
  learning.learnMoreSkill([7001, 7105, 7107]);
  battle.run(0.5);
  const lantern = records.getMySkill(E_Skill.MagicLight) as SkillRecord;
  const fired = watch(battle);
  firing.createSkill(lantern);
  battle.run(2);
  const shots = fired.filter(({ Id }) => Id === lantern.MagicLight?.BulletId);
  // One every 0.6 seconds.
  expect(shots).toHaveLength(3);
  const [light] = battle.game.battlefield.getComponentsInChildren(Skill).filter(({ isLive, Config }) => isLive && Config.Id === lantern.Id);
  expect(light?.ani?.node.opacity).toBe(255);
});

test('skills that trigger themselves end after some repetitions', async () => {
  // Without entries the hero has no skill that fires by itself.
  const battle = await headlessBattle({ rows: { SkillEntry: [] } });
  const { records, firing } = battle.manager.skills;
  const shot = records.replaceCoreMore(SHOT, 10001) as SkillRecord;
  records.addMySkill(Object.assign(shot, { CD: 0 }));
  battle.run(0.5);
  const fired = watch(battle);
  for (const TimingId of [E_TimingType.Birth, E_TimingType.Disapear]) {
    shot.TimingTypeData = [{ TimingId, Rate: 10_000, BulletId: SHOT, Count: 1, Count2: 1 }];
    firing.createSkill(shot);
    battle.run(10);
    expect(fired.splice(0).flatMap(({ Id, Depth = 0 }) => (Id === SHOT ? Depth : []))).toEqual([0, 1, 2, 3, 4, 5]);
  }
});

test('blades around the hero get stronger with each kill, and can trigger a skill at their end', async () => {
  const battle = await headlessBattle({ rows: { SkillEntry: [] } });
  const { actor, records, blades, entries } = battle.manager.skills;
  const ring = records.replaceCoreMore(E_Skill.SurBlade, 80001) as SkillRecord;
  const { DmgCF } = ring;
  ring.KillToChangeAttr = [{ AttrId: E_SkillAttributeType.DmgCF, Value: 300, MaxValue: DmgCF + 500 }];
  entries.change(ring, { ...entry(E_Entry.CastAtMoment, E_TimingType.AttackEnded), EffectValue2: [SHOT, 1], EffectValue3: [] });
  battle.run(0.3);
  blades.addSurBlade3(ring, 4);
  expect(actor.node.getChild('sur-blade2')?.childNodes.map(({ angle }) => angle + 0)).toEqual([0, 90]);
  const blade = actor.node.getChild('sur-blade2')?.childNodes[0]?.childNodes[0]?.getComponent(Skill);
  const growth = [SHOT, ring.Id, ring.Id].map((killer) => {
    actor.blades.killToChangeAttr(killer);
    return (blade?.Config.DmgCF ?? 0) - DmgCF;
  });
  expect([growth, ring.DmgCF]).toEqual([[0, 300, 500], DmgCF]);
  records.addMySkill(Object.assign(records.replaceCoreMore(SHOT, 10001) as SkillRecord, { CD: 0 }));
  const fired = watch(battle);
  // During their last second they blink.
  const light = (): unknown => blade?.ani2?.node.active && blade.ani2.loaded && blade.ani2.node.opacity;
  battle.run(ring.Duration / 1000 - 1.1);
  const seen = new Set([light()]);
  battle.run(1.6, () => !seen.add(light()));
  expect(seen).toEqual(new Set([false, 50, 200]));
  expect(fired.filter(({ Id, Depth }) => Id === SHOT && Depth)).toHaveLength(4);
});

test("a skill that a buff adds belongs to the buff's core and has its level", async () => {
  const { manager, run } = await headlessBattle({ rows: { SkillEntry: [] } });
  const { records } = manager.skills;
  const [DARK, MARK, SPARK] = [70001, 1012, 7001013];
  fm.GameCtrl.coreList.set(DARK, 30);
  manager.skills.records.replaceBuffCfg({ Id: MARK } as BuffRecord, DARK);
  run(0.3);
  const plain = records.replaceCoreMore(SPARK, DARK, true)?.SkillCF;
  expect(records.getMySkill(SPARK)).toMatchObject({ CoreBaseId: DARK });
  expect(records.getMySkill(SPARK)?.SkillCF).toBeGreaterThan(plain ?? Infinity);
});
