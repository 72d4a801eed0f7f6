import { beforeEach, expect, test, vi } from 'vitest';
import { E_Skill } from '../../../content/skills';
import type { EffectRow } from '../../auto/tables';
import { bearing, type GameNode, MotionTrail, type Point, RADIANS, Sprite, seeded, setSources } from '../../engine';
import { Cfg, mcMgr, spineMgr } from '../../framework';
import type { SkillRecord } from '../contracts';
import { E_AtkMode } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { Effect } from '../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { convertToCanvasPos } from '../manager/positions';
import type { OtherPet } from '../role/followers/OtherPet';
import type { Hero } from '../role/Hero';
import type { Slime } from '../role/monster/Slime';
import { MySkillItem } from '../ui/MySkillItem';
import { isOffScreen } from './isOffScreen';
import { Skill } from './Skill';
import { SkillTriggers } from './SkillTriggers';

const WAND = 4009011;
let battle: HeadlessBattle;

/** A battle in which only the shots of a test move: without skills of the hero, without scrolling, and with invincible monsters. */
async function prepare(): Promise<void> {
  battle = await headlessBattle({ rows: { SkillEntry: [] } });
  const { game, manager } = battle;
  battle.run(1);
  game.speed.startBgMove = () => {};
  game.speed.stopBgMove();
  game.HeroObj?.life.HeroInvincible(1000);
  for (const layer of game.layers.scrolling) layer.y = -400;
  for (const monster of manager.monsters.SlimesArr) monster.IsInvincible = true;
}
beforeEach(prepare);

function flying(node: GameNode = battle.game.battlefield): Skill[] {
  const skill = node.getComponent(Skill);
  return [...(skill ? [skill] : []), ...node.childNodes.flatMap(flying)];
}

function fire(id: number, changes: Partial<SkillRecord> = {}): void {
  const { skills, HeroNode } = battle.manager;
  const record = skills.records.replaceCoreMore(id, skills.records.getCoreBaseIdByBulletId(id) ?? 0);
  if (record) skills.firing.createSkill(Object.assign(record, changes), skills.canvasPos, HeroNode);
}

test('a learnt skill fires from the hero as soon as a monster is in range, and again after its cooldown', () => {
  const { manager } = battle;
  manager.skills.records.learnCoreSkill({ CoreBaseId: 10001, SkillEntryId: [] });
  battle.run(0.15);
  expect(flying()).toEqual([]);
  expect(battle.run(0.1, () => flying().length > 0)).toBe(true);
  const [shot] = flying();
  const { x, y } = shot?.node ?? {};
  expect([x, y]).toEqual([manager.skills.canvasPos.x, expect.closeTo(manager.skills.canvasPos.y, 0)]);
  battle.run(0.2);
  expect(shot?.node.y).toBeCloseTo((y ?? 0) + 200, 0);
  // Interval and cooldown of the skill add up to 0.65 s.
  battle.run(0.4);
  expect(flying().filter(({ node }) => node.y < 0)).toEqual([]);
  battle.run(0.1);
  expect(flying().filter(({ node }) => node.y < 0)).toHaveLength(1);
});

test('the look of a new skill is loaded before its first shot', () => {
  // Other tests may have loaded them.
  for (const looks of [mcMgr, spineMgr]) looks.onTickClearPkg(Number.POSITIVE_INFINITY);
  battle.manager.skills.learning.learnMoreSkill([2001, 3001]);
  battle.run(0.1);
  expect([flying(), mcMgr.hasRes('shot/wind_blade'), spineMgr.hasRes('shot/chain')]).toEqual([[], true, true]);
});

test('a skill is fired as often at 30 and 20 frames a second as at 60', () => {
  const { skills } = battle.manager;
  skills.records.learnCoreSkill({ CoreBaseId: 10001, SkillEntryId: [] });
  const fired = vi.spyOn(skills.firing, 'createSkill');
  const counts = [60, 30, 20].map((rate) => {
    fired.mockClear();
    for (let frame = 0; frame < 30 * rate; frame++) battle.step(1 / rate);
    return fired.mock.calls.length;
  });
  expect(Math.max(...counts) - Math.min(...counts)).toBeLessThan(2);
  // Interval and cooldown of the skill, and two frames until the shot, add up to 0.68 s.
  expect(Math.abs((counts[0] ?? 0) - 30 / 0.68)).toBeLessThan(2);
});

test('at double speed skills are fired as often in the same time of battle', async () => {
  const count = (): Map<number, number> => {
    const { game, manager } = battle;
    const { learning, firing } = manager.skills;
    learning.learnMoreSkill([8003, 8002, 7001, 7002, 2002, 5003, 4003]);
    const fired = vi.spyOn(firing, 'createSkill');
    const end = game.GameTime + 60;
    battle.run(60, () => game.GameTime > end);
    const counts = new Map<number, number>();
    for (const [{ Id }] of fired.mock.calls) counts.set(Id, (counts.get(Id) ?? 0) + 1);
    return counts;
  };
  const usual = count();
  await prepare();
  battle.game.clock.setSpeed2(3);
  const fast = count();
  // The next battle would begin with the same speed.
  battle.game.clock.setSpeed2(1);
  expect(usual.size).toBeGreaterThan(7);
  expect([...usual].filter(([id, times]) => Math.abs(times - (fast.get(id) ?? 0)) > 1)).toEqual([]);
});

test('the map scrolls faster while there is nothing to shoot at', async () => {
  battle = await headlessBattle({ rows: { Area: [] } });
  const { game, manager } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  const usual = game.speed.MoveSpeed;
  battle.run(3);
  const fast = game.speed.MoveSpeed;
  expect(fast).toBeGreaterThan(usual);
  const { x, y } = manager.HeroNodeMapPos;
  for (let i = 0; i < 20; i++) game.arrivals.createMonster(1003, { x, y: y + 300 + 100 * i });
  for (const monster of manager.monsters.SlimesArr) monster.IsInvincible = true;
  battle.run(5);
  expect(game.speed.MoveSpeed).toBeLessThan(fast - 10);
});

test('with the bonus for it, the hero casts every skill twice', () => {
  const { skills } = battle.manager;
  skills.stats.PlayerAttr.ExtraShootRate = 10_000;
  skills.records.learnCoreSkill({ CoreBaseId: 10001, SkillEntryId: [] });
  battle.run(0.5);
  expect(flying()).toHaveLength(2);
});

test("the hero's bonus shortens the cooldown", () => {
  const { skills } = battle.manager;
  skills.stats.PlayerAttr.CDCF = -9000;
  skills.records.learnCoreSkill({ CoreBaseId: 10001, SkillEntryId: [] });
  battle.run(1, () => flying().length > 0);
  // Interval and cooldown add up to 0.2 s instead of 0.65 s.
  battle.run(0.25);
  expect(flying()).toHaveLength(2);
});

test('the bonus on critical damage of impacts counts for impacts only', () => {
  const { skills, damage } = battle.manager;
  skills.stats.PlayerAttr.ImpactCritDmgCF = 10_000;
  expect([false, true].map((isImpact) => damage.getCritHarm(false, 100, 1, 0.5, 1000, isImpact).harm)).toEqual([150, 250]);
  // Hits without a chance of their own are never critical.
  skills.stats.PlayerAttr.ImpactCritRate = 10_000;
  expect(damage.getCritHarm(false, 100, 0, 0.5, 1000, true).isCrit).toBe(false);
});

test("a wave spreads out, with five new shots per frame, and the next wave follows after the skill's interval", () => {
  fire(1001011, { LaunchNum: 4, AtkModeParam: [15], LaunchCount: 2, AS: 500, PenNum: 99 });
  battle.step();
  expect(flying().map(({ flight }) => flight.moveFoward)).toEqual([67.5, 82.5, 97.5, 112.5]);
  battle.run(0.4);
  // Their pictures are seen, and point ahead.
  expect(flying().map(({ ani }) => ani?.node.opacity)).toEqual([255, 255, 255, 255]);
  expect(flying().map(({ node }) => Math.round(10 * node.angle) / 10)).toEqual([-22.5, -7.5, 7.5, 22.5]);
  battle.run(0.1);
  expect(flying()).toHaveLength(8);
  fire(1001011, { LaunchNum: 12, PenNum: 99 });
  const counts = [1, 2, 3].map(() => {
    battle.step();
    return flying().length;
  });
  expect(counts).toEqual([13, 18, 20]);
});

test('several wind blades fly side by side', () => {
  fire(E_Skill.WindBlade, { LaunchNum: 3 });
  battle.run(0.1);
  const [left = 0, middle = 0, right = 0] = flying().map(({ node }) => node.x);
  expect([middle - left, right - middle].map(Math.round)).toEqual([90, 90]);
});

test('small dark bullets fly at different monsters', () => {
  fire(E_Skill.SmallMagicFly, { LaunchNum: 4 });
  battle.step();
  expect(new Set(flying().map(({ node }) => Math.round(node.angle))).size).toBeGreaterThan(1);
});

test('a burst flies evenly in all directions', () => {
  fire(1001011, { AtkMode: E_AtkMode.BurstAngle, LaunchNum: 4 });
  battle.step();
  expect(flying().map(({ flight }) => flight.moveFoward)).toEqual([90, 180, 270, 360]);
});

test('the small shots of a split fly ahead in all directions', () => {
  fire(1001012, { LaunchNum: 5 });
  battle.step();
  const ways = flying().map(({ flight }) => flight.moveFoward);
  expect(Math.max(...ways) - Math.min(...ways)).toBeGreaterThan(40);
  expect(ways.every((way) => way >= 30 && way <= 150)).toBe(true);
});

test('shots that fall in columns fill the width of the field', () => {
  const { side } = battle.game.lines;
  fire(1001011, { AtkMode: E_AtkMode.HeroDown, AtkModeParam: [1], LaunchNum: 4 });
  battle.step();
  expect(flying().map(({ node }) => Math.round((100 * node.x) / side))).toEqual([-75, -25, 25, 75]);
});

test('fifty shots end once each, and each returns to its pool once', () => {
  const { pools } = battle.manager;
  fire(1001011, { LaunchNum: 50, AtkModeParam: [7] });
  const ends = vi.spyOn(SkillTriggers.prototype, 'disappear');
  battle.run(0.3);
  const shots = flying();
  expect(shots).toHaveLength(50);
  // Contact, edge and distance may all end a shot in the same frame.
  for (const shot of shots.slice(0, 10)) {
    shot.RemoveSelf();
    shot.RemoveSelf(true);
  }
  battle.run(1.5);
  expect(flying()).toEqual([]);
  expect(ends).toHaveBeenCalledTimes(50);
  ends.mockRestore();
  const resting = new Set<GameNode>();
  for (let node = pools.outNodePool('skill1001011'); node; node = pools.outNodePool('skill1001011')) resting.add(node);
  expect(resting).toEqual(new Set(shots.map(({ node }) => node)));
});

/** Attack modes whose pictures do not point ahead. */
const turning = [
  E_AtkMode.Boomerang,
  E_AtkMode.Tornado,
  E_AtkMode.Parabola,
  E_AtkMode.MiaoMiao,
  E_AtkMode.ShadowLightWave,
  E_AtkMode.Laser2,
];

/** Call the result for each skill in each frame. `most`: longest way in a frame, degrees by which a picture deviates from its way, and sizes of pictures. */
function flightMeter() {
  const last = new Map<Skill, Point & { life: number }>();
  const most = { way: 0, turn: 0, length: 0, ribbon: 0 };
  const measure = (skill: Skill): void => {
    const { node, Config, motionStreak } = skill;
    const { life, angle } = node;
    const { x, y } = convertToCanvasPos(node);
    const from = last.get(skill);
    last.set(skill, { x, y, life });
    most.length = Math.max(most.length, node.getChild('scale')?.scaleY ?? 0);
    // A ribbon that moves with its shot cannot be seen.
    if (motionStreak?.node.active) most.ribbon = Math.max(most.ribbon, motionStreak.layer ? motionStreak.length : Infinity);
    if (from?.life !== life) return;
    const way = Math.hypot(x - from.x, y - from.y);
    most.way = Math.max(most.way, way);
    const ahead = Math.cos((bearing(x - from.x, y - from.y) - 90 - angle) * RADIANS);
    if (way > 3 && !turning.includes(Config.AtkMode)) most.turn = Math.max(most.turn, Math.acos(Math.min(1, ahead)) / RADIANS);
  };
  return Object.assign(measure, { most });
}

test.each(['on the way', 'from the start'])('shots end even if their targets are gone %s', (moment) => {
  const clear = (): void => {
    for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  };
  if (moment === 'from the start') clear();
  for (const { Id } of GameData.I.coreBulletData) fire(Id, { ExtraSkill: true });
  battle.run(0.2);
  clear();
  battle.run(20, () => !flying().length);
  expect(flying().map(({ Config }) => `${Config.Id} ${Config.Name}`)).toEqual([]);
});

test('a disk ends if its first target is gone on the way', () => {
  fire(E_Skill.BaguaDi, { ExtraSkill: true });
  battle.step();
  expect(flying()).toHaveLength(1);
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  expect(battle.run(3, () => !flying().length)).toBe(true);
});

test('a pause stops all shots, and they end afterwards', () => {
  for (const { Id } of GameData.I.coreBulletData) fire(Id, { ExtraSkill: true });
  battle.run(0.2);
  const places = (): Point[] => flying().map(({ node }) => convertToCanvasPos(node));
  GameConfig.instance.IsPause = true;
  battle.step();
  const before = places();
  battle.run(1);
  expect(places()).toEqual(before);
  GameConfig.instance.IsPause = false;
  expect(battle.run(20, () => !flying().length)).toBe(true);
});

test('as many blades circle around the hero as a cast has', () => {
  fire(E_Skill.SurBlade, { LaunchNum: 3, LaunchCount: 2 });
  battle.step();
  expect(flying()).toHaveLength(6);
  const place = (): Point => flying()[0]?.node.toWorld(0, 0, { x: 0, y: 0 }) ?? { x: 0, y: 0 };
  const { x, y } = place();
  battle.step();
  // They are not too fast to be seen.
  const way = Math.hypot(place().x - x, place().y - y);
  expect([way > 0, way < 30]).toEqual([true, true]);
});

test('a reused shot has the usual size, and flies as long as a new one, whatever its last use was', () => {
  for (const { pursuit } of battle.manager.monsters.SlimesArr) pursuit.bePullToPos = pursuit.beRepel = () => {};
  const use = (id: number, changes: Partial<SkillRecord> = {}): [shape: string, frames: number] => {
    setSources({ random: seeded(3) });
    const shots = (): Skill[] => flying().filter(({ Config }) => Config.Id === id);
    fire(id, { ExtraSkill: true, ...changes });
    battle.step();
    const [shot] = shots();
    const { node, bigness, box, circle } = shot ?? {};
    const picture = node?.getChild('scale');
    const shape = [node?.scaleX, node?.opacity, picture?.scaleX, bigness, box?.size.width, box?.size.height, box?.offset.y, circle?.radius];
    let frames = 0;
    battle.run(20, () => {
      frames += 1;
      return !shots().length;
    });
    battle.run(0.5);
    return [shape.join(), frames];
  };
  const growing = { RngCF: 5000, ContinueChange: { initScale: -1, changeScale: 15_000, changeTime: 300 } };
  // One skill for each way to fly.
  const rows = new Map(GameData.I.coreBulletData.map((row) => [row.AtkMode, row]));
  const changed = [...rows.values()].flatMap(({ Id, Name }) => {
    const [shape, frames] = use(Id);
    use(Id, growing);
    const [later, again] = use(Id);
    // Another monster may be nearer or farther away.
    return later === shape && Math.abs(again - frames) < 20 ? [] : [[Name, shape, frames, later, again]];
  });
  expect(changed).toEqual([]);
});

test('skills with any movement fly without jumps, end, and leave nothing behind', () => {
  const { records } = battle.manager.skills;
  // Without skills that start below the hero: only the wall above the field ends them.
  const rows = GameData.I.coreBulletData.filter(({ AtkMode }) => AtkMode !== E_AtkMode.HeroDown);
  for (const { Id, CoreBulletId } of GameData.I.coreBaseData)
    if (CoreBulletId.length > 1) records.learnCoreSkill({ CoreBaseId: Id, SkillEntryId: [] });
  battle.run(0.19);
  for (const { Id } of rows) fire(Id, { ExtraSkill: true });
  battle.step();
  for (const record of records.MySkillArr) record.IsOpen = false;
  const seen = new Set<number>();
  const measure = flightMeter();
  battle.run(20, () => {
    const skills = flying();
    for (const skill of skills) {
      measure(skill);
      seen.add(skill.Config.AtkMode);
    }
    return battle.game.GameTime > 5 && !skills.length;
  });
  expect(flying().map(({ Config }) => `${Config.Id} ${Config.Name}`)).toEqual([]);
  expect(seen.size).toBeGreaterThan(24);
  const { way, turn, length, ribbon } = measure.most;
  // The fastest one flies 2400 units a second.
  expect(way).toBeLessThan(41);
  expect(turn).toBeLessThan(1);
  expect(length).toBeLessThan(4);
  expect(ribbon).toBeLessThan(60);
});

test.each([
  ['a skill shows how long the skill stays, and then its cooldown', 4003, ['it stays', 'it cools down', 'it stays']],
  ['blades shows how long they stay', 8001, ['it stays']],
])('the slot of %s', (_, card, shown) => {
  const { game, manager } = battle;
  manager.skills.learning.learnMoreSkill([card]);
  const seen: string[] = [];
  battle.run(15, () => {
    const { pro, pro0 } = game.layers.NodeMySkill.getComponentsInChildren(MySkillItem).findLast(({ show }) => show.active) as MySkillItem;
    const now = pro.fillRange ? 'it stays' : pro0.fillRange ? 'it cools down' : undefined;
    if (now && now !== seen.at(-1)) seen.push(now);
    return seen.length === 3;
  });
  expect(seen).toEqual(shown);
});

test('a boomerang flies out, and ends at the hero', () => {
  const row = GameData.I.coreBulletData.find(({ AtkMode }) => AtkMode === E_AtkMode.Boomerang);
  fire(row?.Id ?? 0, { ExtraSkill: true });
  battle.step();
  const [dart] = flying();
  const start = dart?.node.y ?? 0;
  battle.run(1);
  expect(dart?.node.y).toBeGreaterThan(start + 300);
  battle.run(0.9);
  expect(dart?.node.y).toBeLessThan(start + 200);
  expect(battle.run(0.5, () => !flying().length)).toBe(true);
});

test('a chain starts at its companion, and its links at monsters', () => {
  const { learning, companions } = battle.manager.skills;
  learning.learnMoreSkill([3001]);
  battle.run(3, () => flying().length > 1);
  const pet = convertToCanvasPos(companions.otherHeroInfo.get(30001)?.node as GameNode);
  const link = flying().find(({ Config }) => Config.TouchedUuids) as Skill;
  const { x, y } = convertToCanvasPos(link.node);
  expect(Math.hypot(x - pet.x, y - pet.y)).toBeGreaterThan(200);
});

test.each([
  ['shots that leave one after the other start', E_Skill.MagicFly, { LaunchNum: 4 }, [20, 20, 20, 20]],
  ['later waves start', 4001011, { LaunchNum: 1, LaunchCount: 3, AS: 200 }, [0, 20, 20]],
])('%s where the hero is by then', (_, skill, changes, places) => {
  const { HeroObj } = battle.game;
  fire(skill, changes);
  battle.step();
  HeroObj?.walk.move(200, 0);
  const starts = new Map<Skill, number>();
  battle.run(1, () => {
    for (const shot of flying()) if (!starts.has(shot)) starts.set(shot, shot.node.x);
    return starts.size === places.length;
  });
  expect([...starts.values()].map((x) => Math.round(x / 10))).toEqual(places);
  if (skill !== E_Skill.MagicFly) return;
  for (const { node } of starts.keys()) {
    expect(node.getChild('img')?.getComponent(Sprite)?.spriteFrame).toBeTruthy();
    const { spriteFrame, layer } = node.getChild('motion')?.getComponent(MotionTrail) ?? {};
    // A tail that moves with its shot cannot be seen.
    expect([Boolean(spriteFrame), layer === node.parentNode]).toEqual([true, true]);
  }
});

test('a meteor has a broader ribbon than a flying sword, and both grow with their shots', () => {
  const ribbonOf = (id: number, RngCF: number): unknown => {
    fire(id, { RngCF });
    battle.run(0.1);
    const { headWidth, length, spriteFrame } = flying().findLast(({ Config }) => Config.Id === id)?.motionStreak ?? {};
    return [headWidth, length, Boolean(spriteFrame)];
  };
  expect([ribbonOf(E_Skill.FireMeteor, 0), ribbonOf(E_Skill.FlySword, 0), ribbonOf(E_Skill.FlySword, 10_000)]).toEqual([
    [60, 36, true],
    [30, 30, true],
    [60, 60, true],
  ]);
});

test.each([
  ['other monsters', false, 4],
  ['the same monsters, if a card says so', true, 2],
])('the second wave of dark bullets flies at %s', (_, MagicLockTarget, count) => {
  fire(E_Skill.MagicFly, { LaunchNum: 2, LaunchCount: 2, MagicLockTarget });
  const shots = new Set<Skill>();
  const goals = new Set<number>();
  battle.run(1.5, () => {
    for (const shot of flying()) {
      shots.add(shot);
      goals.add(Math.round(shot.flight.points[3].x));
    }
    return false;
  });
  expect([shots.size, goals.size]).toEqual([4, count]);
});

test('the ice of a blizzard falls all over its area', () => {
  battle.manager.skills.learning.learnMoreSkill([4003]);
  const [columns, rows] = [new Set<number>(), new Set<number>()];
  battle.run(4, () => {
    for (const { Config, flight } of flying()) {
      if (Config.Id !== E_Skill.IceBlizzard) continue;
      columns.add(flight.InitPos.x);
      rows.add(flight.InitPos.y);
    }
    return false;
  });
  for (const places of [columns, rows]) expect(Math.max(...places) - Math.min(...places)).toBeGreaterThan(100);
  // One piece every 0.35 seconds.
  expect(Math.abs(columns.size - 10)).toBeLessThan(3);
});

test('the arrow of a bow starts to one side, and comes back to the middle further up', () => {
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  fire(E_Skill.ThunderArrow, { LaunchNum: 1 });
  battle.step();
  const { node } = flying()[0] as Skill;
  const { x, y } = node;
  battle.run(0.35);
  const aside = Math.abs(node.x - x);
  expect(aside).toBeGreaterThan(50);
  battle.run(0.35);
  expect(Math.abs(node.x - x)).toBeLessThan(aside);
  expect(node.y - y).toBeGreaterThan(300);
});

test('a thrown shot flies over the heads of monsters in a high arc', () => {
  const row = GameData.I.coreBulletData.find(({ AtkMode }) => AtkMode === E_AtkMode.Parabola);
  fire(row?.Id ?? 0, { ExtraSkill: true, LaunchNum: 1 });
  battle.step();
  const [shot] = flying() as [Skill];
  const start = shot.node.y;
  battle.run(0.35);
  expect(shot.isLive && shot.node.y - start).toBeGreaterThan(150);
  // So it is drawn larger.
  expect(shot.node.scaleX).toBeGreaterThan(1.1);
  expect(battle.run(3, () => !flying().length)).toBe(true);
});

test('two dark waves sweep across the field, from both sides', () => {
  fire(E_Skill.ShadowLight, { ExtraSkill: true });
  battle.run(0.1);
  const waves = flying();
  const starts = waves.map(({ node }) => node.x);
  const { side } = battle.game.lines;
  expect(starts.map((x) => Math.round((2 * x) / side))).toEqual([-2, 2]);
  // They are at the height of a monster.
  const heights = battle.manager.monsters.SlimesArr.map(({ node }) => convertToCanvasPos(node).y);
  for (const { node } of waves) expect(Math.min(...heights.map((y) => Math.abs(y - convertToCanvasPos(node).y)))).toBeLessThan(100);
  battle.run(0.3);
  expect(waves.map(({ node }, i) => Math.sign(node.x - (starts[i] ?? 0)))).toEqual([1, -1]);
});

test('a great dark wave rolls up the middle of the field, wherever the hero is', () => {
  if (battle.manager.HeroNode) battle.manager.HeroNode.x = 100;
  fire(E_Skill.ShadowLight, { ExtraSkill: true, AtkMode: E_AtkMode.Straight, LaunchNum: 1 });
  battle.run(0.1);
  expect(flying().map(({ node }) => Math.round(node.x))).toEqual([0]);
});

test('a tornado drifts on slowly from its first monster, even if that has fallen meanwhile', () => {
  fire(E_Skill.Tornado, { ExtraSkill: true });
  battle.run(0.1);
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  battle.run(2);
  const { node } = flying()[0] as Skill;
  let [way, x, y] = [0, node.x, node.y];
  battle.run(1, () => {
    way += Math.hypot(node.x - x, node.y - y);
    [x, y] = [node.x, node.y];
    return false;
  });
  // A quarter of its speed.
  expect(way).toBeGreaterThan(100);
  expect(way).toBeLessThan(200);
});

test('tornados are not thrown at monsters that the hero is about to pass', () => {
  const { game, manager } = battle;
  for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
  const { x, y } = manager.HeroNodeMapPos;
  for (const height of [60, 500]) game.arrivals.createMonster(1003, { x, y: y + height });
  vi.spyOn(game.speed, 'MoveSpeed', 'get').mockReturnValue(250);
  fire(E_Skill.Tornado, { ExtraSkill: true, LaunchNum: 2 });
  battle.run(1);
  expect(flying().map(({ contacts }) => contacts.mapPos.y > y + 300)).toEqual([true, true]);
});

test('shots that fly at a monster hit it where they are seen', () => {
  const { Track, ArcFly, DiffTarget, Parabola, MiaoMiao, FlySword } = E_AtkMode;
  const distances = new Map<number, number>();
  for (const { node, hits } of battle.manager.monsters.SlimesArr)
    vi.spyOn(hits, 'beHurtMode').mockImplementation((_, { id, uuid }) => {
      const shot = flying().find((one) => one.node.uuid === uuid);
      if (!shot) return;
      const [a, b] = [convertToCanvasPos(shot.node), convertToCanvasPos(node)];
      distances.set(id, Math.max(distances.get(id) ?? 0, Math.hypot(a.x - b.x, a.y - b.y)));
    });
  const rows = GameData.I.coreBulletData.filter(({ AtkMode }) =>
    [Track, ArcFly, DiffTarget, Parabola, MiaoMiao, FlySword].includes(AtkMode),
  );
  for (const { Id } of rows) fire(Id, { ExtraSkill: true });
  battle.run(5);
  expect(distances.size).toBeGreaterThan(5);
  expect([...distances].filter(([, distance]) => distance > 150)).toEqual([]);
});

test('a meteor falls from above onto a monster', () => {
  fire(E_Skill.FireMeteor, { LaunchNum: 1 });
  battle.step();
  const [meteor] = flying() as [Skill];
  const start = convertToCanvasPos(meteor.node).y;
  let end = { x: 0, y: 0 };
  battle.run(3, () => {
    if (meteor.isLive) end = convertToCanvasPos(meteor.node);
    return !meteor.isLive;
  });
  const distances = battle.manager.monsters.SlimesArr.map(({ node }) => {
    const { x, y } = convertToCanvasPos(node);
    return Math.hypot(x - end.x, y - end.y);
  });
  expect(Math.min(...distances)).toBeLessThan(100);
  expect(start - end.y).toBeGreaterThan(200);
});

test('a link of a chain is seen until the next one has hit', () => {
  fire(E_Skill.Chainning, { LaunchNum: 1, BounceCount: 1 });
  battle.step();
  const [first] = flying() as [Skill];
  expect(battle.run(1, () => flying().length === 2)).toBe(true);
  battle.run(0.2);
  expect(first.isLive).toBe(true);
  expect(first.node.getChild('scale')?.scaleY).toBeGreaterThan(0);
  expect(battle.run(1, () => !flying().length)).toBe(true);
});

test('the statistics count casts of a chain, not its links', () => {
  const { skills } = battle.manager;
  skills.learning.learnMoreSkill([3001]);
  const fired = vi.spyOn(skills.firing, 'createSkill');
  battle.run(5);
  skills.harm.recordHarm(E_Skill.Chainning, 1);
  const casts = fired.mock.calls.filter(([{ BornNodeUuid }]) => !BornNodeUuid).length;
  expect(fired.mock.calls.length).toBeGreaterThan(casts);
  expect(skills.harm.getHarmType().get(30001)).toMatchObject({ times: casts, learnTime: expect.closeTo(1, 0) });
});

test('the frost ring stays around a hero who moves', () => {
  const { HeroObj } = battle.game;
  fire(4002014);
  battle.step();
  const [ring] = flying();
  HeroObj?.walk.move(100, 0);
  battle.step();
  expect(ring && [ring.node.x, ring.node.y]).toEqual([HeroObj?.node.x, HeroObj?.node.y]);
});

test('the mark below falling ice disappears when the ice has landed, after its closing clip if it has one', () => {
  const mark = Cfg.get('Effect', 8411) as EffectRow;
  for (const HidePath of ['', 'efx/smoke']) {
    Object.assign(mark, { HidePath });
    fire(E_Skill.IceBlizzard);
    battle.run(0.1);
    const [ice] = flying() as [Skill];
    const [below] = battle.game.layers.NodeBulletArea.getComponentsInChildren(Effect) as [Effect];
    expect(convertToCanvasPos(ice.node).y - convertToCanvasPos(below.node).y).toBeGreaterThan(200);
    const seen = new Set<string>();
    const isGone = (): boolean => {
      const marks = battle.game.layers.NodeBulletArea.getComponentsInChildren(Effect);
      for (const { img } of marks) seen.add(img.url);
      return !marks.length;
    };
    expect(battle.run(3, isGone)).toBe(true);
    expect([...seen]).toEqual([mark.Path, HidePath].filter(Boolean));
  }
});

test('falling ice bursts on the ground, although it hits nobody', () => {
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  fire(E_Skill.IceBlizzard);
  expect(battle.run(3, () => battle.game.layers.NodeHit.getComponentsInChildren(Effect).length > 0)).toBe(true);
});

test('the glow of a thunderbolt lies where it strikes', () => {
  fire(E_Skill.Thunderbolt, { LaunchNum: 1 });
  battle.run(0.05);
  const [bolt] = flying() as [Skill];
  const [glow] = battle.game.layers.NodeBulletArea.getComponentsInChildren(Effect) as [Effect];
  expect(convertToCanvasPos(glow.node)).toEqual(convertToCanvasPos(bolt.node));
  const { scaleX } = glow.img.node;
  bolt.changeBig(1.5);
  expect(glow.img.node.scaleX).toBeCloseTo(1.5 * scaleX);
});

test('gales rise below the hero, fire dragons in several places, and thunderbolts strike several monsters', () => {
  const hero = convertToCanvasPos(battle.manager.HeroNode as GameNode);
  const start = (id: number, count: number): Point[] => {
    for (const shot of flying()) shot.RemoveSelf();
    fire(id, { ExtraSkill: true, LaunchNum: count });
    battle.step();
    return flying().map(({ node }) => convertToCanvasPos(node));
  };
  for (const { y } of start(E_Skill.Gale, 3)) expect(y).toBeLessThan(hero.y - 300);
  expect(new Set(start(E_Skill.FireLoong, 4).map(({ x }) => Math.round(x))).size).toBeGreaterThan(1);
  expect(new Set(start(E_Skill.Thunderbolt, 4).map(({ x, y }) => `${x} ${y}`)).size).toBeGreaterThan(1);
});

test('bolts of a thunderstorm strike side by side across the field', () => {
  fire(E_Skill.SkyThunder, { ExtraSkill: true, LaunchNum: 4 });
  battle.step();
  const { side } = battle.game.lines;
  const [first, ...others] = flying().map(({ node }) => node.y);
  expect(flying().map(({ node }) => Math.round((100 * node.x) / side))).toEqual([-75, -25, 25, 75]);
  expect(others).toEqual([first, first, first]);
});

test('flying swords hit the only monster, and leave it', () => {
  const [nearest, ...others] = [...battle.manager.monsters.SlimesArr].sort((a, b) => a.node.y - b.node.y) as [Slime, ...Slime[]];
  for (const monster of others) monster.removeSelf();
  const hit = vi.spyOn(nearest.hits, 'beHurtMode');
  fire(8002011, { ExtraSkill: true });
  battle.step();
  expect(flying()).toHaveLength(2);
  expect(battle.run(4, () => !flying().length)).toBe(true);
  expect(hit).toHaveBeenCalledTimes(2);
});

test('a flying sword turns to another monster when its target is gone, and flies off the screen when all are', () => {
  const { SlimesArr } = battle.manager.monsters;
  fire(E_Skill.FlySword, { LaunchNum: 1, ExtraSkill: true });
  battle.step();
  const [sword] = flying() as [Skill];
  const first = sword.flight.flySwordTarget;
  (first as Slime).life.monDie();
  battle.step();
  expect([sword.flight.flySwordTarget === first, sword.flight.flySwordTarget]).toEqual([false, expect.anything()]);
  for (const { life } of [...SlimesArr]) life.monDie();
  battle.run(0.5);
  expect(flying()).toEqual([sword]);
  expect(battle.run(6, () => !flying().length)).toBe(true);
});

test('a beam without a target fades, and comes back at the next monster, which bends it again', () => {
  const { game, manager } = battle;
  const clear = (): void => {
    for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
  };
  const bent = (): Skill[] => flying().filter(({ Config }) => Config.LaserType === 2);
  fire(E_Skill.ShadowLaser, { BounceCount: 1, Duration: 10_000 });
  expect(battle.run(1, () => bent().length > 0)).toBe(true);
  const [beam] = flying() as [Skill];
  const held = beam.flight.beam?.target as Slime;
  const from = beam.node.x;
  held.node.x += 50;
  battle.step();
  expect(beam.node.x - from).toBeCloseTo(50);
  const [a, b] = [convertToCanvasPos(beam.node), convertToCanvasPos(manager.HeroNode as GameNode)];
  // It leaves the hero above his head.
  expect(Math.abs(beam.node.angle - (bearing(a.x - b.x, a.y - b.y) - 90))).toBeLessThan(10);
  // It is as long as the way.
  const length = (): number => beam.node.getChild('scale')?.scaleY ?? 0;
  const before = length();
  held.node.y += 2 * (a.y - b.y);
  battle.step();
  expect(length() / before).toBeGreaterThan(2);
  clear();
  battle.run(0.5);
  expect([beam.node.opacity, bent()]).toEqual([0, []]);
  const { x, y } = manager.HeroNodeMapPos;
  for (const aside of [0, 100]) game.arrivals.createMonster(1003, { x: x + aside, y: y + 300 });
  for (const monster of manager.monsters.SlimesArr) monster.IsInvincible = true;
  expect(battle.run(1, () => bent().length > 0)).toBe(true);
  expect(beam.node.opacity).toBe(255);
});

test('the light of the wand is seen up to the end of its range, and hurts a monster there', () => {
  const { game, manager } = battle;
  const { HeroNodeMapPos } = manager;
  const range = Cfg.get('CoreBullet', WAND)?.AtkScopeTypeValue ?? 0;
  game.arrivals.createMonster(1003, { x: HeroNodeMapPos.x, y: HeroNodeMapPos.y + range - 20 });
  const { hits } = manager.monsters.SlimesArr.at(-1) as Slime;
  battle.run(1);
  const hit = vi.spyOn(hits, 'beHurtMode');
  fire(WAND);
  battle.run(0.3);
  const [light] = flying() as [Skill];
  const picture = light.node.getChild('scale') as GameNode;
  // The picture hangs down from the end.
  expect([picture.y >= range, picture.scaleY > 2, hit.mock.calls.length > 0]).toEqual([true, true, true]);
  const { x } = light.node;
  game.HeroObj?.walk.move(100, 0);
  battle.step();
  expect(light.node.x).toBeCloseTo(x + 100);
});

test('the light of the wand goes out when the hero falls', () => {
  const { life } = battle.game.HeroObj as Hero;
  fire(WAND);
  battle.run(0.3);
  expect(flying()).toHaveLength(1);
  // It counts even while he is invincible.
  life.devilReduceHp(life.RealHpAll);
  battle.run(0.1);
  expect([GameConfig.instance.IsHeroDie, flying().length]).toEqual([true, 0]);
});

test('the blow of an impact lies on its target', () => {
  const { game, manager } = battle;
  for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(1003, { x, y: y + 150 });
  const { hitPos } = manager.monsters.SlimesArr.at(-1) as Slime;
  battle.run(1);
  fire(E_Skill.Impact);
  battle.step();
  const [impact] = flying() as [Skill];
  const [blow, body] = [impact.node.getChild('scale') as GameNode, hitPos].map((node) => convertToCanvasPos(node).y);
  // The target is pushed back a little.
  expect(Math.abs((blow ?? 0) - (body ?? 0))).toBeLessThan(20);
});

test('a shot ends at its range', () => {
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  fire(E_Skill.Icicle, { LaunchNum: 1 });
  battle.step();
  const [shot] = flying() as [Skill];
  const { y } = shot.node;
  let way = 0;
  battle.run(3, () => {
    way = Math.max(way, shot.isLive ? shot.node.y - y : 0);
    return !shot.isLive;
  });
  // The table has distances on the screen.
  const range = (Cfg.get('CoreBullet', E_Skill.Icicle)?.DisappearDis ?? 0) / GameConfig.instance.BattlefieldScale;
  expect(Math.abs(way - range)).toBeLessThan(20);
});

test('with the card for rebounds, a shot turns back at the upper edge and splits there', async () => {
  battle = await headlessBattle();
  battle.run(0.5);
  const { learning, records, firing } = battle.manager.skills;
  learning.learnMoreSkill([1105]);
  battle.run(0.5);
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  battle.run(3, () => !flying().length);
  const shot = records.getMySkill(1001011);
  if (shot) firing.createSkill(shot);
  const seen = new Set<string>();
  battle.run(2.5, () => {
    for (const { Config, flight } of flying()) seen.add(Config.Id === 1001011 ? `${Math.round(flight.moveFoward)}` : Config.Name);
    return seen.has('-90') && !flying().length;
  });
  expect([...seen]).toEqual(['90', '-90', '小勇气弹']);
});

test('a shot that rebounds from the top hits its monsters once more, and one from a side flies on upwards', () => {
  const { game, manager } = battle;
  for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
  battle.step();
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(1003, { x, y: y + 300 });
  const { hits } = manager.monsters.SlimesArr.at(-1) as Slime;
  const hit = vi.spyOn(hits, 'beHurtMode').mockReturnValue();
  battle.run(0.5);
  const rebounding = { PenNum: 99, BoundaryReboundAdd: 1 };
  // A bonus for each monster that it pierces starts anew.
  fire(1001011, { ...rebounding, LaunchNum: 1, HitAddHarm: 1000, BounceReset: true });
  battle.run(3);
  const [first, second] = hit.mock.calls.map(([, { harm }]) => harm);
  expect([hit.mock.calls.length, second]).toEqual([2, first]);

  fire(1001011, { ...rebounding, LaunchNum: 2, AtkModeParam: [120] });
  const ways = new Map<Skill, Set<number>>();
  battle.run(3, () => {
    for (const shot of flying()) ways.set(shot, (ways.get(shot) ?? new Set()).add(Math.round(shot.flight.moveFoward)));
    return ways.size > 0 && !flying().length;
  });
  expect([...ways.values()].map((way) => [...way])).toEqual([
    [30, 150],
    [150, 30],
  ]);
});

test('teapots jump from monster to monster, and none leaves the screen', async () => {
  battle = await headlessBattle({ stage: 8, grow: (me) => Object.assign(me, { hero: 302, heroes: { 302: { level: 8, star: 0 } } }) });
  battle.run(3);
  for (const monster of battle.manager.monsters.SlimesArr) monster.IsInvincible = true;
  battle.game.heroPower.addHeroSkillPower(1);
  battle.game.layers.nodeUIObj.heroSkillProObj?.btn_click();
  const jumps = new Set<number>();
  battle.run(6, () => {
    const pots = flying().filter(({ Config }) => Config.AtkMode === E_AtkMode.MiaoMiao);
    for (const { node, contacts } of pots) {
      jumps.add(contacts.bounceCount);
      expect(isOffScreen(node, 0, 0)).toBe(false);
    }
    return jumps.size > 1 && !pots.length;
  });
  expect([...jumps]).toEqual([4, 3, 2, 1, 0]);
});

test('a teapot reaches the only monster, near or far; without any it hops once, and ends', () => {
  const { game, manager } = battle;
  const clear = (): void => {
    for (const monster of [...manager.monsters.SlimesArr]) monster.removeSelf();
  };
  const { x, y } = manager.HeroNodeMapPos;
  const hits = [150, 350, 500].map((ahead) => {
    clear();
    game.arrivals.createMonster(1003, { x, y: y + ahead });
    const hit = vi.spyOn((manager.monsters.SlimesArr.at(-1) as Slime).hits, 'beHurtMode').mockReset();
    battle.run(1);
    fire(E_Skill.Teapot, { ExtraSkill: true, LaunchNum: 1 });
    battle.run(4);
    return hit.mock.calls.length;
  });
  expect(hits).toEqual([1, 1, 1]);
  clear();
  fire(E_Skill.Teapot, { ExtraSkill: true, LaunchNum: 1 });
  battle.step();
  expect(flying()).toHaveLength(1);
  expect(battle.run(4, () => !flying().length)).toBe(true);
});

test('a disk hops from monster to monster, and fires once at each', () => {
  const { learning, firing, records, stats } = battle.manager.skills;
  learning.learnMoreSkill([8003]);
  const fired = vi.spyOn(firing, 'createSkill');
  const count = (skill: number): number => fired.mock.calls.filter(([{ Id }]) => Id === skill).length;
  // The first disk finds no monster, and the next one comes all the same.
  vi.spyOn(battle.game.targets, 'getNearSlimes').mockReturnValueOnce(null);
  /** Frames for which each formation of swords stands. */
  const stands = new Map<string, number>();
  const isNext = (): boolean => {
    for (const { Config, node } of flying())
      if (Config.Id === E_Skill.Bagua) stands.set(`${node.uuid} ${node.life}`, (stands.get(`${node.uuid} ${node.life}`) ?? 0) + 1);
    return count(E_Skill.BaguaDi) > 2;
  };
  expect(battle.run(30, isNext)).toBe(true);
  // They stay for more than two seconds.
  expect(Math.min(...stands.values())).toBeGreaterThan(120);
  const disk = records.getMySkill(E_Skill.BaguaDi) as SkillRecord;
  expect(count(E_Skill.Bagua)).toBe(1 + stats.getBounceCount(disk));
});

test('skills of a core start at its companion, which jumps', () => {
  const { learning, companions, records, firing } = battle.manager.skills;
  learning.learnMoreSkill([4001]);
  expect(battle.run(3, () => flying().length > 0)).toBe(true);
  const { node, heroSp } = companions.otherHeroInfo.get(40001) as OtherPet;
  const pet = convertToCanvasPos(node);
  const distance = (): number => {
    const { x, y } = convertToCanvasPos((flying().at(-1) as Skill).node);
    return Math.hypot(x - pet.x, y - pet.y);
  };
  expect(distance()).toBeLessThan(30);
  expect(heroSp.animation).toBe('attack');
  // Those that other skills or the hero himself cast start where they are cast.
  for (const own of [{ ExtraSkill: true }, { IsHeroSkill: true }]) {
    firing.createSkill({ ...(records.getMySkill(4001011) as SkillRecord), ...own, LaunchNum: 1 }, { x: pet.x, y: pet.y + 400 });
    battle.step();
    expect(distance()).toBeGreaterThan(300);
  }
});

test('companions stay beside the hero while one of them carries shots to monsters', async () => {
  battle = await headlessBattle({ stage: 30 });
  const { learning, companions } = battle.manager.skills;
  for (const card of [8003, 2001]) {
    learning.learnMoreSkill([card]);
    battle.run(0.5);
  }
  const hero = battle.game.HeroObj?.node;
  battle.game.HeroObj?.life.HeroInvincible(1000);
  const follower = companions.otherHeroInfo.get(20001)?.node;
  let farthest = 0;
  battle.run(10, () => {
    farthest = Math.max(farthest, Math.hypot((follower?.x ?? 0) - (hero?.x ?? 0), (follower?.y ?? 0) - (hero?.y ?? 0)));
    return false;
  });
  expect(farthest).toBeLessThan(300);
  // After the last shot of a cast they come to their end.
  const { records, stats } = battle.manager.skills;
  const carried = records.MySkillArr.find(({ AtkMode }) => AtkMode === E_AtkMode.Bagua) as SkillRecord;
  expect(battle.run(20, () => companions.BaguaShootCount === stats.getAllWaveNum(carried))).toBe(true);
  battle.manager.skills.firing.createSkill = () => {};
  battle.game.speed.stopBgMove();
  expect(battle.run(20, () => !flying().some(({ Config }) => Config.AtkMode === E_AtkMode.Bagua))).toBe(true);
  const isBack = ({ IsMoving, node }: OtherPet): boolean => IsMoving && node.opacity === 255 && Math.abs(node.y - (hero?.y ?? 0)) < 200;
  expect(battle.run(3, () => [...companions.otherHeroInfo.values()].every(isBack))).toBe(true);
});
