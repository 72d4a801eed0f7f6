import { afterEach, expect, test, vi } from 'vitest';
import { E_MonsterType } from '../../../content/enums';
import type { StageSkillRow } from '../../auto/tables';
import { BoxCollider, fitScreen, GameNode, input, screen } from '../../engine';
import { Cfg, fm, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import type { MonsterSkillRecord, SkillRecord } from '../contracts';
import { E_AreaMode, E_SkillDropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { Effect } from '../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { HpBar } from '../ui/HpBar';
import { LvBar } from '../ui/LvBar';
import { CLoader } from './CLoader';
import type { Bird } from './followers/Bird';
import type { OtherPet } from './followers/OtherPet';
import { UmbrixCore } from './followers/UmbrixCore';
import type { Hero } from './Hero';
import { shootDanmoku } from './monster/Danmaku';
import type { Slime } from './monster/Slime';
import type { NodeDlg } from './NodeDlg';

afterEach(() => {
  fitScreen(750, 1334);
  vi.restoreAllMocks();
});

const heroOf = ({ game }: HeadlessBattle): Hero => game.HeroObj as Hero;

/** A battle without monsters and doors. */
const emptyField = () => headlessBattle({ rows: { Area: [] } });

test('the hero follows the finger in windows of any width, stays on the field, and does not move during a pause', async () => {
  const battle = await emptyField();
  const { node } = heroOf(battle);
  // The outer column of monsters.
  const edge = battle.game.lines.side;
  const place = { x: 0, y: 0 };
  const heroX = (): number => node.toWorld(0, 0, place).x;
  for (const [width, height] of [
    [750, 1334],
    [360, 800],
    [1280, 720],
  ] as const) {
    fitScreen(width, height);
    node.x = 0;
    const start = heroX();
    input.start(0, 200, 300);
    for (const x of [230, 290, 250, 190]) {
      input.move(0, x, 300);
      expect(heroX() - start).toBeCloseTo(x - 200);
    }
    GameConfig.instance.IsPause = true;
    input.move(0, 260, 300);
    GameConfig.instance.IsPause = false;
    expect(heroX() - start).toBeCloseTo(-10);
    // Far beyond the edge and back: the hero turns with the finger, not only once the finger is over him again.
    for (let i = 1; i <= 20; i++) input.move(0, 260 + 50 * i, 300);
    expect(node.x).toBe(edge);
    input.move(0, 260 + 50 * 19, 300);
    expect(node.x).toBeCloseTo(edge - 50 / 0.8);
    input.end(0, 0, 0);
  }
  expect(screen.width).toBeGreaterThan(750);
});

test('weapon, pet and companions follow the hero, and cover neither him nor each other', async () => {
  const battle = await headlessBattle({ rows: { Area: [] }, stage: 30 });
  const hero = heroOf(battle).node;
  battle.manager.skills.learning.learnMoreSkill([2001, 3001, 4001, 5001]);
  battle.run(2);
  const followers = battle.game.layers.PetPos.childNodes.filter(({ active }) => active);
  const places = (): number[] => followers.map(({ x }) => x);
  const before = places();
  expect(before).toHaveLength(6);
  const looks = followers.map(({ components: [one] }) => ((one as OtherPet).heroSp ?? (one as Bird).spine).url);
  expect([new Set(looks).size, looks.includes('')]).toEqual([6, false]);
  const figures = [hero, ...followers];
  const gaps = figures.flatMap((a, i) => figures.slice(i + 1).map((b) => Math.hypot(a.x - b.x, a.y - b.y)));
  expect([Math.min(...gaps) > 100, Math.max(...gaps) < 400]).toEqual([true, true]);
  const paces = (): number[] => [
    heroOf(battle).heroSp.timeScale,
    ...followers.map(({ components: [one] }) => (one as OtherPet).heroSp?.timeScale ?? (one as Bird).spine.timeScale),
  ];
  expect(paces()).toEqual(figures.map(() => 1));
  battle.game.pause.gamePause();
  battle.step();
  expect(paces()).toEqual(figures.map(() => 0));
  battle.game.pause.gameResume();
  heroOf(battle).walk.move(200, 0);
  battle.run(1);
  expect(places()).toEqual(before.map((x) => expect.closeTo(x + 200, -1)));
});

test('the companion of a core jumps when one of its skills is fired, the weapon strikes for its own, and the pet for the hero skill', async () => {
  const battle = await headlessBattle({ rows: { Area: [] }, stage: 30 });
  const { followers } = heroOf(battle);
  const { records, learning, companions } = battle.manager.skills;
  learning.learnMoreSkill([2001]);
  battle.run(1);
  records.MySkillArr.length = 0;
  battle.run(2);
  const companion = companions.otherHeroInfo.get(20001)?.heroSp;
  const before = companion?.animation;
  followers.playAttack({ Id: 2001011, CoreBaseId: 20001 } as SkillRecord);
  expect([before, companion?.animation]).toEqual(['idle', 'attack']);
  expect(battle.run(2, () => companion?.animation === 'idle')).toBe(true);
  const [weapon] = battle.game.layers.PetPos.getComponentsInChildren(UmbrixCore);
  const strikes = [
    [
      weapon,
      () => followers.playAttack({ Id: 0, CoreBaseId: Cfg.get('UmbrixCore', heroOf(battle).weaponId)?.WeaponTarget } as SkillRecord),
    ],
    [followers.PetObj, () => heroOf(battle).castOwnSkill()],
  ] as const;
  for (const [who, act] of strikes) {
    act();
    expect(who?.spine.animation).toBe('attack');
  }
});

test('a wall between two doors keeps the hero in his lane while he passes it, and moves him there gradually', async () => {
  const battle = await emptyField();
  const { node, walk } = heroOf(battle);
  const { manager, game } = battle;
  const wall = new GameNode();
  Object.assign(wall.addComponent(BoxCollider).size, { width: 40, height: 200 });
  game.layers.NodeMap.addChild(wall);
  manager.PropWallArr.push(wall);
  const ahead = (way: number): void => wall.setPosition(0, manager.HeroNodeMapPos.y + way);

  // Half the widths of wall and hero together.
  const lane = -(40 + node.width) / 2;
  node.x = -10;
  ahead(79);
  battle.run(0.12);
  expect(node.x).toBeLessThan(-10);
  expect(node.x).toBeGreaterThan(lane);
  battle.run(0.1);
  expect(node.x).toBe(lane);
  walk.move(80, 0);
  expect(node.x).toBe(lane);
  walk.move(-50, 0);
  expect(node.x).toBe(lane - 50);
  ahead(-80);
  battle.run(0.12);
  walk.move(80, 0);
  expect(node.x).toBe(lane + 30);

  // In a sprint he may change his lane, but does not pass between two doors, where he would get neither.
  heroOf(battle).sprint.heroSprint();
  ahead(79);
  node.x = -10;
  battle.run(0.05);
  expect(node.x).toBeLessThan(-30);
  walk.move(80, 0);
  expect(node.x).toBeGreaterThan(30);
});

test('the battle runs at the chosen speed, except near a boss and during its death', async () => {
  const battle = await emptyField();
  const { clock, sprint, layers } = battle.game;
  const steps: [what: string, act: () => unknown, speed: number][] = [
    ['the player chooses 2', () => clock.setSpeed2(3), 2],
    ['a boss is near', () => clock.setBossAreaTimeScale(), 1],
    ['the boss dies in slow motion', () => clock.lowTimer(), 0.2],
    ['the boss area ends', () => clock.resetBossAreaTimeScale(), 0.2],
    ['the player chooses 1.5 during the slow motion', () => clock.setSpeed2(2), 0.2],
    ['the slow motion ends', () => battle.run(1.6), 1.5],
    ['the next boss is near', () => clock.setBossAreaTimeScale(), 1],
    ['the player chooses 2 near the boss', () => clock.setSpeed2(3), 2],
    ['the second boss dies', () => clock.resetBossAreaTimeScale(), 2],
    ['the player taps the button', () => layers.nodeUIObj.btn_speed2(), 1.5],
    ['a tap during a sprint takes effect', () => [sprint.sprintStart(), layers.nodeUIObj.btn_speed2()], 1.5],
    ['at its end', () => sprint.sprintEnd(), 1],
    ['the next tap goes on from there', () => layers.nodeUIObj.btn_speed2(), 1.5],
    ['normal speed follows', () => layers.nodeUIObj.btn_speed2(), 1],
  ];
  for (const [what, act, speed] of steps) {
    act();
    expect(GameConfig.instance.TimeScale, what).toBe(speed);
  }
  layers.nodeUIObj.btn_speed2();
  const next = await emptyField();
  expect(GameConfig.instance.TimeScale, 'the next battle').toBe(1.5);
  next.game.layers.nodeUIObj.btn_speed2();
});

test('a stage that is won already can be played at double speed, also the next time', async () => {
  const { layers } = (await emptyField()).game;
  fm.StageCtrl.maxStage = 1;
  layers.nodeUIObj.init();
  for (let taps = 0; taps < 2; taps++) layers.nodeUIObj.btn_speed2();
  expect(GameConfig.instance.TimeScale).toBe(2);
  const next = await emptyField();
  expect(GameConfig.instance.TimeScale).toBe(1.5);
  fm.StageCtrl.maxStage = 1;
  next.game.layers.nodeUIObj.init();
  next.game.layers.nodeUIObj.setSpeedUp();
  expect(GameConfig.instance.TimeScale).toBe(2);
  next.game.layers.nodeUIObj.btn_speed2();
});

test('a monster that touches the hero throws him back by the same distance each time, and the map regains its speed', async () => {
  const battle = await emptyField();
  const { speed, layers } = battle.game;
  /** Distance that the map scrolls in this time. */
  const way = (seconds: number): number => {
    const y = layers.NodeMap.y;
    battle.run(seconds);
    return y - layers.NodeMap.y;
  };
  expect(way(0.4)).toBeCloseTo(100, 0);
  for (let time = 0; time < 2; time++) {
    speed.hurtBack();
    expect(speed.MoveSpeed).toBe(-400);
    expect(way(0.3)).toBeCloseTo(-120, 0);
    // The second hit comes before the speed has recovered.
    expect(way(0.5)).toBeLessThan(30);
  }
  battle.run(2.1);
  expect(speed.MoveSpeed).toBeGreaterThanOrEqual(250);
  // It becomes faster as long as there is nothing to shoot at.
  battle.run(2);
  expect(speed.MoveSpeed).toBeGreaterThan(250);
  // What doors have added is lost, and comes back later.
  GameConfig.instance.MapConfig.BgMoveSpeedDoorAdd = 300;
  const fast = speed.MoveSpeed;
  speed.hurtBack();
  battle.run(2.6);
  expect(speed.MoveSpeed).toBeLessThan(fast);
});

test("the hero's speech bubble stays on the screen at both edges of the field, and disappears after some seconds", async () => {
  const battle = await emptyField();
  const hero = heroOf(battle);
  const place = { x: 0, y: 0 };
  for (const x of [-340, 0, 340]) {
    hero.node.x = x;
    battle.game.guide.showFirstCharge();
    battle.step();
    const { node } = hero.bubble as NodeDlg;
    const [left = 0, right = 0] = [-0.5, 0.5].map((side) => node.toWorld(side * node.width, 0, place).x);
    expect([x, node.active, left >= 0, right < 751]).toEqual([x, true, true, true]);
    expect((hero.bubble as NodeDlg).Label.text).toMatch(/./);
  }
  expect(battle.run(10, () => !hero.bubble?.node.active)).toBe(true);
});

test('hero and monster that touch are thrown apart, and he blinks for a moment', async () => {
  const battle = await emptyField();
  const { node, heroSp, life } = heroOf(battle);
  const { x, y } = battle.manager.HeroNodeMapPos;
  battle.game.arrivals.createMonster(1003, { x, y: y + 300 });
  battle.manager.skills.records.MySkillArr.length = 0;
  expect(battle.run(3, () => life.RealHp < life.RealHpAll)).toBe(true);
  expect(node.getComponentsInChildren(Effect)).toHaveLength(1);
  // Nothing else hurts him meanwhile.
  const hp = life.RealHp;
  life.reduceHp(1);
  expect([life.RealHp, battle.game.speed.MoveSpeed < 0]).toEqual([hp, true]);
  const [monster] = battle.manager.monsters.SlimesArr as [Slime];
  const before = monster.node.y;
  expect(monster.node.opacity).toBeLessThan(255);
  const looks = new Set<boolean>();
  battle.run(0.5, () => !looks.add(heroSp.node.opacity === 255));
  expect([looks.size, monster.node.y > before]).toEqual([2, true]);
  battle.run(0.6);
  expect(heroSp.node.opacity).toBe(255);
});

test('long frames are shortened or ignored, at every speed', async () => {
  const battle = await emptyField();
  const { game } = battle;
  const cases: [stage: 1 | 2 | 3, frame: number, passed: number][] = [
    [1, 0.05, 0.05],
    [3, 0.05, 0.1],
    [3, 0.5, 0.2],
    [2, 0.5, 0.15],
    [3, 1.5, 0],
  ];
  for (const [stage, frame, passed] of cases) {
    game.clock.setSpeed2(stage);
    const { GameTime, speed } = game;
    const { y } = game.layers.NodeMap;
    const way = passed * speed.MoveSpeed;
    battle.step(frame);
    expect(game.GameTime - GameTime, `${frame} s`).toBeCloseTo(passed);
    expect(y - game.layers.NodeMap.y).toBeCloseTo(way);
  }
});

test('a sprint covers the same distance at every battle speed, through monsters too', async () => {
  const ways: number[] = [];
  for (const stage of [1, 3] as const) {
    const battle = await emptyField();
    const { clock, sprint, layers } = battle.game;
    clock.setSpeed2(stage);
    const { HeroNodeMapPos, monsters } = battle.manager;
    battle.game.arrivals.createMonster(1003, { x: HeroNodeMapPos.x, y: HeroNodeMapPos.y + 1200 });
    battle.run(1);
    for (const monster of monsters.SlimesArr) monster.IsInvincible = true;
    const { y } = layers.NodeMap;
    heroOf(battle).sprint.propSprint(1);
    expect(battle.run(1.5, () => !sprint.isRunning)).toBe(true);
    ways.push(y - layers.NodeMap.y);
  }
  const [usual = 0, fast = 0] = ways;
  expect(usual).toBeGreaterThan(1000);
  expect(fast / usual).toBeCloseTo(1, 1);
});

test('damage, shields, invincibility and death of the hero', async () => {
  const battle = await emptyField();
  const { game } = battle;
  const { life, stats, owner } = heroOf(battle);
  const lost = vi.spyOn(game.outcome, 'openFail').mockImplementation(() => {});
  Object.assign(stats.PlayerAttr, { DefenseCF: 2000, ReplyHpRate: 5000, ImmuneHarmTimes: 1 });
  const full = life.RealHpAll;
  const unit = full / 100;
  vi.spyOn(owner.triggers, 'getSkillToKillValue').mockReturnValue(10 * unit);
  const percent = (): number => Math.round(life.RealHp / unit);
  const steps: [what: string, act: () => void, percent: number][] = [
    ['a shield absorbs a whole hit', () => life.reduceHp(200 * unit), 100],
    ['defence reduces the damage', () => life.reduceHp(50 * unit), 60],
    ['healing has a factor of its own', () => life.reduceHp(-20 * unit), 70],
    ['the hero is invincible', () => life.HeroInvincible(1), 70],
    ['a shorter invincibility does not end a longer one', () => [life.HeroInvincible(0.1), battle.run(0.5), life.reduceHp(unit)], 70],
    ['the invincibility is over', () => [battle.run(0.6), life.reduceHp(62.5 * unit)], 20],
    ['a kill by some skills heals', () => life.skillKillToAddHp(0), 25],
    ['the last hit', () => life.reduceHp(99 * unit), 0],
    ['a dead hero cannot be healed', () => life.HeroFullHp(), 0],
  ];
  for (const [what, act, left] of steps) {
    act();
    expect(percent(), what).toBe(left);
  }
  expect([game.low_hp_warning.active, game.speed.MoveSpeed]).toEqual([true, 0]);
  battle.run(1.9);
  expect(lost).not.toHaveBeenCalled();
  battle.run(0.2);
  expect(lost).toHaveBeenCalledTimes(1);
});

test('shields, hits and death of the hero are heard, and a shield that holds is seen', async () => {
  const battle = await emptyField();
  const { life, node, stats } = heroOf(battle);
  const heard = vi.spyOn(soundMgr, 'playEffect');
  stats.PlayerAttr.ImmuneHarmTimes = 1;
  life.reduceHp(1);
  expect(node.getComponentsInChildren(Effect)).toHaveLength(1);
  for (const harm of [1, 1e9]) life.reduceHp(harm);
  const sounds = new Set(heard.mock.calls.map(([sound]) => sound));
  expect([...sounds]).toEqual([E_AudioKey.SHIELD, E_AudioKey.HERO_HURT, E_AudioKey.HERO_DIE]);
});

test('with the bonus for it, each kill heals the hero, which is seen', async () => {
  const battle = await emptyField();
  const { game, manager } = battle;
  const { life, node, stats } = heroOf(battle);
  const { x, y } = manager.HeroNodeMapPos;
  life.devilReduceHp(100);
  stats.PlayerAttr.KillMonAddHp = 10;
  game.arrivals.createMonster(1003, { x, y: y + 500 });
  const before = life.RealHp;
  manager.monsters.SlimesArr[0]?.life.monDie();
  expect(life.RealHp).toBeCloseTo(before + 10);
  expect(node.getComponentsInChildren(Effect)).toHaveLength(1);
});

test('a hit turns the hero red for a moment, and shakes the field and the phone', async () => {
  const battle = await emptyField();
  const { heroSp, life, actions } = heroOf(battle);
  const wear = vi.spyOn(heroSp, 'setMaterial');
  actions.changeSkin();
  const shaken = vi.spyOn(fm.sdkCtrl, 'vibrate');
  const colors = new Set<unknown>();
  const heights = new Set<number>();
  const look = (): boolean => {
    colors.add(wear.mock.lastCall?.[0]?.tint(0xffffff));
    heights.add(battle.game.layers.MainCamera.y);
    return false;
  };
  life.reduceHp(1);
  battle.run(0.5, look);
  expect([colors.size > 2, heights.size > 2, shaken.mock.calls.length]).toEqual([true, true, 1]);
  colors.clear();
  look();
  expect([...colors]).toEqual([0xffffff]);
});

test('the red edge of the screen warns a weak hero until he is healed, and his bar tells his hp', async () => {
  const battle = await emptyField();
  const { life, node } = heroOf(battle);
  const [bar] = node.getComponentsInChildren(HpBar) as [HpBar];
  const seen = [0.5, 0.35, -0.5].map((share) => {
    life.reduceHp(share * life.RealHpAll);
    return [battle.game.low_hp_warning.active, Number(bar.labHp.text) / life.RealHpAll, bar.progress.progress];
  });
  expect(seen).toEqual(
    [
      [false, 0.5],
      [true, 0.15],
      [false, 0.65],
    ].map(([isWarned, hp]) => [isWarned, hp, hp].map((one) => (typeof one === 'number' ? expect.closeTo(one) : one))),
  );
});

test("a web slows the hero's skills down for some seconds", async () => {
  const battle = await emptyField();
  heroOf(battle).addSkillCdRate(2, 15_000);
  const rates = [1.9, 0.2].map((seconds) => {
    battle.run(seconds);
    return GameData.I.skillCdRate;
  });
  expect(rates).toEqual([1.5, 1]);
});

test('companions bring new shields as long as the hero needs them, but only a few in advance', async () => {
  const { life, owner, stats } = heroOf(await emptyField());
  vi.spyOn(owner.triggers, 'getSkillBackToAddShieldValue').mockReturnValue(1);
  for (let hits = 0; hits < 20; hits++) {
    life.addImmnuneHarmTimes(0);
    life.reduceHp(1);
  }
  expect(life.RealHp).toBe(life.RealHpAll);
  for (let times = 0; times < 20; times++) life.addImmnuneHarmTimes(0);
  expect(stats.PlayerAttr.ImmuneHarmTimes).toBeLessThan(20);
});

test("the hero's figure runs, cheers at his skill, flinches at hits, and falls", async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { life, heroSp } = heroOf(battle);
  const steps: [act: () => void, seconds: number, pose: string][] = [
    [() => {}, 0.1, 'run'],
    [() => battle.game.heroPower.cast(), 0.1, 'run_cheering'],
    [() => {}, 8, 'run'],
    [() => life.reduceHp(1), 0.1, 'hurt'],
    [() => {}, 2, 'run'],
    [() => life.reduceHp(1e9), 0.1, 'dizzy'],
  ];
  const poses = steps.map(([act, seconds]) => {
    act();
    battle.run(seconds);
    return heroSp.animation;
  });
  expect(poses).toEqual(steps.map(([, , pose]) => pose));
});

test('blades turn around the hero at a distance, fire skills at each full turn, and disappear after their time', async () => {
  const battle = await emptyField();
  const { blades, node, owner } = heroOf(battle);
  const pair = [new GameNode(), new GameNode()];
  const turns = vi.spyOn(owner.triggers, 'CircleAddSkill');
  blades.addNewSurBlade(pair, 5);
  battle.run(1);
  // They lie opposite each other, point outwards, and are seen.
  expect(pair.map(({ y, angle, parentNode }) => [Math.sign(y), Math.abs(y) > 100, Math.abs(angle), parentNode?.opacity])).toEqual([
    [1, true, 0, 255],
    [-1, true, 180, 255],
  ]);
  const angle = (): number => node.getChild('sur-blade2')?.angle ?? 0;
  const before = angle();
  battle.run(0.5);
  expect(angle()).not.toBe(before);
  // The rest of their time passes at double speed.
  battle.game.clock.setSpeed2(3);
  battle.run(1.6);
  expect([pair.map(({ isValid }) => isValid), turns.mock.calls.length]).toEqual([[true, true], 2]);
  battle.run(0.2);
  expect(pair.map(({ isValid }) => isValid)).toEqual([false, false]);
});

test('blades of several casts spread evenly around the hero, also when the first ones have gone', async () => {
  const battle = await emptyField();
  const { blades, node } = heroOf(battle);
  const angles = (): number[] =>
    (node.getChild('sur-blade2')?.childNodes ?? []).map(({ angle }) => Math.round(angle)).sort((a, b) => a - b);
  for (const seconds of [1, 3, 3]) blades.addNewSurBlade([new GameNode(), new GameNode()], seconds);
  const before = angles();
  battle.run(1.2);
  expect([before, angles()]).toEqual([
    [-0, 60, 120],
    [0, 90],
  ]);
});

test('beams start side by side above the hero', async () => {
  const { throws } = heroOf(await emptyField());
  for (const count of [1, 2, 3]) {
    throws.createLaserPos(count);
    const starts = Array.from({ length: count }, (_, i) => throws.getLaserPos(i));
    expect([new Set(starts.map(({ x }) => x)).size, starts.every(({ y }) => y > 50)]).toEqual([count, true]);
  }
});

test('the ground shines during the skill of one hero', async () => {
  const battle = await emptyField();
  const { actions, spBg } = heroOf(battle);
  const seen = [300, 600].map((hero) => {
    actions.changeSkin(hero);
    heroOf(battle).castOwnSkill();
    battle.run(0.1);
    return spBg.node.active && spBg.loaded;
  });
  battle.run(5.1);
  expect([...seen, spBg.node.active]).toEqual([false, true, false]);
});

test('each bun that the hero throws heals him once, and stops in the air during a pause', async () => {
  const battle = await emptyField();
  const { life, throws } = heroOf(battle);
  const { pause } = battle.game;
  life.devilReduceHp(life.RealHpAll / 2);
  throws.ThrowFoodToAddHp(3, 1000);
  const banner = (): boolean => battle.game.layers.nodeUIObj.heroSkillEff.node.active;
  expect(banner()).toBe(true);
  battle.run(0.7);
  const flying = (): number[] => [...throws.flying].map(({ y }) => y);
  expect([...throws.flying].map((item) => item.getComponentsInChildren(CLoader).map(({ url }) => url !== ''))).toEqual([[true], [true]]);
  pause.gamePause();
  battle.step();
  const before = flying();
  battle.run(2);
  expect([flying(), before.length]).toEqual([before, 2]);
  pause.gameResume();
  const buns = [...throws.flying];
  battle.run(5);
  expect([life.HeroHpRate, banner(), buns.some(({ parentNode }) => parentNode)]).toEqual([expect.closeTo(0.8), false, false]);
});

test('experience raises the level by one for each call, each level offers cards, and the progress bar follows the distance', async () => {
  const battle = await emptyField();
  const { game, manager } = battle;
  const { levels, progress } = game;
  const [first = 0, second = 0] = game.getStageCfg()?.FightLevelExp ?? [];
  const ups = vi.spyOn(game.offers, 'showUIChooseDlg').mockImplementation(() => {});
  const bar = vi.spyOn(LvBar.prototype, 'addExp').mockImplementation(() => {});
  const shown = (): unknown[] => [GameConfig.instance.HeroLevel, ups.mock.calls.length, ...(bar.mock.lastCall ?? []).slice(1, 3)];
  levels.addExpValue(first + second + 5);
  expect(shown()).toEqual([2, 1, second + 5, second]);
  levels.addExpValue(0);
  expect(shown()).toEqual([3, 2, 5, levels.getMaxExpByLevel(3)]);
  levels.addExpRate(0.5);
  expect(shown()[2]).toBe(5 + Math.floor((levels.getMaxExpByLevel(3) ?? 0) / 2));
  GameConfig.instance.HeroLevel = levels.maxLevel;
  levels.addExpValue(1e9);
  levels.addExpRate(1);
  expect(ups).toHaveBeenCalledTimes(2);

  // The progress bar is full when the hero touches the gate behind the last boss.
  progress.addFinish({ x: 0, y: game.bosses.heightOn(GameConfig.instance.MapConfig.FinallyLineCount) });
  const gate = game.layers.NodeMap.childNodes.find(({ name }) => name === 'Finish') as GameNode;
  const reach = (gate.height * gate.scaleY + (manager.HeroNode?.height ?? 0)) / 2;
  progress.add(gate.y - reach - manager.HeroNodeMapPos.y - 57);
  expect(progress.value).toBeLessThan(1);
  progress.add(57);
  expect([progress.value, game.layers.MapProgress.progress]).toEqual([expect.closeTo(1), expect.closeTo(1)]);
});

test('bosses ahead stop the map, and so do elites on some lines', async () => {
  const battle = await headlessBattle();
  const { game, manager } = battle;
  const { field, monsters } = manager;
  const stop = vi.spyOn(game.records, 'getAreaMode');
  battle.run(0.5);
  const [monster] = monsters.SlimesArr;
  if (!monster) throw new Error('the first line is empty');
  const { Boss, Elite } = E_MonsterType;
  const { Normal, Stop } = E_AreaMode;
  const cases: [type: number, mode: number, ahead: number, isHeld: boolean][] = [
    [Boss, Normal, 626, false],
    [Boss, Normal, 624, true],
    [Boss, Normal, -10, false],
    [Boss, Stop, 300, false],
    [Elite, Normal, 300, false],
    [Elite, Stop, 300, true],
  ];
  for (const [type, mode, ahead, isHeld] of cases) {
    monster.MonsterType = type;
    stop.mockReturnValue(mode);
    monster.node.y = manager.HeroNodeMapPos.y + ahead;
    monster.node.active = true;
    field.check();
    expect(game.speed._bgMove, `${type} ${mode} ${ahead}`).toBe(!isHeld);
  }
});

test('the automatic movement goes to the elite that stops the map, and does not get stuck behind a wall', async () => {
  const battle = await emptyField();
  const { game, manager } = battle;
  const { node } = heroOf(battle);
  GameConfig.instance.OpenAutoHeroMove = true;
  heroOf(battle).life.HeroInvincible(1000);
  game.speed.startBgMove = () => {};
  game.speed.stopBgMove();
  const { x, y } = manager.HeroNodeMapPos;
  // Neither a monster that he has passed nor a door out of reach is a goal.
  game.arrivals.createMonster(1011, { x: -250, y: y - 150 });
  game.drops.createSkillDrop(1201, { x: -250, y: y + 700 }, 0, E_SkillDropType.TTOSkill, 150, true, 0);
  game.arrivals.createMonster(1011, { x: 200, y: y + 400 });
  for (const elite of manager.monsters.SlimesArr) elite.IsInvincible = true;
  expect(battle.run(5, () => Math.abs(node.x - 200) < 25)).toBe(true);

  const wall = new GameNode();
  Object.assign(wall.addComponent(BoxCollider).size, { width: 40, height: 200 });
  game.layers.NodeMap.addChild(wall);
  wall.setPosition(0, y);
  manager.PropWallArr.push(wall);
  node.x = x - 200;
  const places = new Set<number>();
  battle.run(10, () => !places.add(Math.round(node.x / 50)));
  expect(places.size).toBeGreaterThan(3);
});

test('the automatic movement goes to the door with skills that an elite leaves', async () => {
  const battle = await emptyField();
  const { game, manager } = battle;
  const offer = vi.spyOn(game.offers, 'btn_showChooseUIEvent').mockImplementation(() => {});
  GameConfig.instance.OpenAutoHeroMove = true;
  const { x, y } = manager.HeroNodeMapPos;
  game.drops.createSkillDrop(1201, { x: x + 250, y: y + 700 }, 0, E_SkillDropType.TTOSkill, 150, true, 0);
  expect(battle.run(5, () => offer.mock.calls.length > 0)).toBe(true);
});

test.each([-340, 340])('a gate gives its card to a hero at the edge of the field (%i)', async (x) => {
  const lines = [1, 2, 3, 4, 5, 6].map((Area) => ({ Id: Area, Stage: 1, Area, EventPool: Area === 2 ? 3001 : 0 }));
  const battle = await headlessBattle({ rows: { Area: lines } });
  const { node, walk } = heroOf(battle);
  const cards = (): number => [...battle.manager.skills.cards.MyStrengthen.values()].reduce((sum, n) => sum + n, 0);
  const before = cards();
  for (let time = 0; time < 10 && cards() === before; time += 1 / 60) {
    // A door can open a dialog, which cannot be shown here.
    if (GameConfig.instance.IsPause) await Promise.resolve();
    walk.move(x - node.x, 0);
    battle.step();
  }
  expect(cards()).toBe(before + 1);
});

test('the automatic movement avoids monsters, and stops while the player steers', async () => {
  const battle = await emptyField();
  const { game, manager } = battle;
  const { node, life } = heroOf(battle);
  GameConfig.instance.OpenAutoHeroMove = true;
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(1003, { x: x + 40, y: y + 500 });
  const [monster] = manager.monsters.SlimesArr;
  if (monster) monster.IsInvincible = true;
  battle.run(4);
  expect(life.RealHp).toBe(life.RealHpAll);

  // The finger comes down on a skill slot, and another one taps meanwhile.
  const slot = game.layers.NodeMySkill.childNodes[1]?.toWorld(0, 0, { x: 0, y: 0 }) ?? { x: 0, y: 0 };
  const free = node.x;
  input.start(0, slot.x, slot.y);
  input.move(0, slot.x + 30, slot.y);
  const led = node.x;
  expect(led).toBeGreaterThan(free);
  input.start(1, 200, 300);
  input.end(1, 200, 300);
  battle.run(3);
  expect(node.x).toBe(led);
  input.end(0, slot.x + 30, slot.y);
  expect(battle.run(5, () => node.x !== led)).toBe(true);
});

test('some stages begin with a story', async () => {
  const { game, manager } = await headlessBattle({ stage: 2 });
  const told = vi.spyOn(manager.chat, 'showChatDlg').mockImplementation(() => {});
  game.guide.showGameGuideText(0);
  expect(told.mock.calls).toEqual([[11]]);
});

test('the automatic movement avoids the hazards of a region', async () => {
  const battle = await emptyField();
  const { hazards, speed } = battle.game;
  const { life, node } = heroOf(battle);
  GameConfig.instance.OpenAutoHeroMove = true;
  for (let rocks = 0; rocks < 6; rocks++) {
    // Nothing else moves him meanwhile.
    speed.stopBgMove();
    hazards.createMapSkill({ ...(Cfg.get('StageSkill', 31) as StageSkillRow), WarnTime: 1500 });
    battle.run(3);
  }
  expect([life.HeroHpRate, Math.abs(node.x) > 0]).toEqual([1, true]);
});

test('the automatic movement avoids slanting bullets', async () => {
  const battle = await emptyField();
  const { game, manager } = battle;
  const { life } = heroOf(battle);
  manager.skills.records.MySkillArr.length = 0;
  game.speed.startBgMove = () => {};
  game.speed.stopBgMove();
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(1003, { x: x - 300, y: y + 500 });
  battle.run(1);
  GameConfig.instance.OpenAutoHeroMove = true;
  const [monster] = manager.monsters.SlimesArr as [Slime];
  for (let shots = 0; shots < 8; shots++) {
    shootDanmoku(monster, { pattern: 7, harm: 1000 } as MonsterSkillRecord<'Danmoku'>);
    battle.run(2);
  }
  expect(life.HeroHpRate).toBe(1);
});
