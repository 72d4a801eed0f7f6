import { beforeEach, expect, test, vi } from 'vitest';
import { type GameNode, Label, type Point, Sprite } from '../../../engine';
import { Cfg, soundMgr } from '../../../framework';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import { E_EventType, E_SkillDropType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { Effect } from '../../effect/Effect';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { PropDrop } from '../../prop/PropDrop';
import { PropGroup } from '../../prop/PropGroup';
import type { Game } from '../../scene/Game';
import { LvBar } from '../../ui/LvBar';
import { CLoader } from '../CLoader';
import { UmbrixCore } from '../followers/UmbrixCore';
import type { Hero } from '../Hero';
import { isTaken } from './usedMarks';

let battle: HeadlessBattle;
let hero: Hero;

beforeEach(async () => {
  battle = await headlessBattle({ rows: { Area: [1, 2, 3].map((Area) => ({ Id: Area, Stage: 1, Area })) } });
  battle.game.speed.stopBgMove();
  hero = battle.game.HeroObj as Hero;
});

/** Creates a gate with this `Prop` row behind its only door. */
const openGate = (prop: number): void =>
  battle.game.gates.createEvent([{ Id: 1, Type: E_EventType.GameProp, EventValue1: [prop], EventValue2: [], EventValue3: [] }], 1);

const ahead = (): Point => ({ x: 0, y: battle.manager.HeroNodeMapPos.y + 300 });

/** Lets the hero meet the newest thing on the map, once it has landed, and returns whether he can still take it. */
function meet(): boolean {
  battle.run(0.6);
  const { x, y } = battle.manager.HeroNodeMapPos;
  const [thing] = battle.manager.MapNodeArr.slice(-1) as [GameNode];
  thing.setPosition(thing.getComponent(PropGroup) ? 0 : x, y);
  battle.run(0.1);
  return thing.activeInTree && !isTaken(thing);
}

test.each([
  ['a gate', () => openGate(801)],
  ['an item', () => battle.game.drops.createSprint(801, ahead(), 1500)],
])('%s starts a sprint, after which the shield of wind flies away', (_, create) => {
  const nodes = (): number => battle.game.layers.HeroPos.childNodes.length + (hero.node.getChild('sprint-pos')?.childNodes.length ?? 0);
  const before = nodes();
  create();
  meet();
  expect([nodes(), hero.heroSp.animation]).toEqual([before + 1, 'run_cheering']);
  battle.run(1.3);
  const { life, node } = hero;
  const pictures = node
    .getChild('sprint-pos')
    ?.getComponentsInChildren(CLoader)
    .map(({ url }) => url);
  expect(pictures).toEqual(['sprint', 'sprintLight']);
  life.reduceHp(1);
  expect([battle.game.sprint.isRunning, life.RealHp]).toEqual([true, life.RealHpAll]);
  battle.run(0.2);
  expect([battle.game.sprint.isRunning, node.getChild('sprint-pos')?.childNodes]).toEqual([false, []]);
  battle.run(1);
  expect([nodes(), hero.sprint.isInvincible, hero.heroSp.animation]).toEqual([before, false, 'run']);
});

test('the shield of wind kills the monsters that it meets when it flies away', () => {
  const { game, manager } = battle;
  hero.node.x = 200;
  manager.skills.firing.createSkill = () => {};
  const { x, y } = manager.HeroNodeMapPos;
  game.arrivals.createMonster(1003, { x, y: y + 600 });
  battle.run(1);
  const [monster] = manager.monsters.SlimesArr;
  // As many hp as in the last stages.
  if (monster) monster.life.Hp = 680_000;
  hero.sprint.addSprint();
  battle.run(0.1);
  expect(monster?.IsDie).toBe(false);
  hero.sprint.removeSprint();
  battle.run(0.8);
  expect(monster?.IsDie).toBe(true);
});

test.each([
  ['a gate', () => openGate(902)],
  ['an item', () => battle.game.drops.createCrazy(902, ahead(), 6000, 6000, 320)],
])('%s starts a frenzy, in which the map is faster, and charges the hero skill', (_, create) => {
  const { heroPower, layers, speed } = battle.game;
  const [weapon] = layers.PetPos.getComponentsInChildren(UmbrixCore);
  const pace = weapon?.spine.timeScale ?? 0;
  create();
  meet();
  expect([heroPower.isFull, GameConfig.instance.CDMultiple > 1, speed.MoveSpeed]).toEqual([true, true, 320]);
  // The weapon strikes faster, too.
  expect(weapon?.spine.timeScale).toBeGreaterThan(pace);
  battle.run(5.8);
  expect([GameConfig.instance.CDMultiple > 1, hero.heroSp.animation]).toEqual([true, 'run_cheering']);
  battle.run(0.2);
  expect([GameConfig.instance.CDMultiple, speed.MoveSpeed < 320, hero.heroSp.animation]).toEqual([1, true, 'run']);
});

test('who has taken a door may leave its lane', () => {
  const { game, manager } = battle;
  const door = { Id: 1, Type: E_EventType.Attribute, EventValue1: [500], EventValue2: [7], EventValue3: [] };
  game.gates.createEvent([door, { ...door, EventValue2: [8] }], 1);
  hero.node.x = -200;
  const { DmgCF } = manager.skills.stats.PlayerAttr;
  meet();
  expect(manager.skills.stats.PlayerAttr.DmgCF).toBe(DmgCF + 500);
  expect(hero.labSkill.getComponent(Label)?.text).toContain('5%');
  hero.walk.move(400, 0);
  expect(hero.node.x).toBe(200);
  // The door that was left is paler, and grey.
  const [gate] = manager.MapNodeArr.slice(-1);
  expect(gate?.getChild('node-prop2')?.opacity).toBeLessThan(gate?.getChild('node-prop1')?.opacity ?? 0);
  // So are the one that was taken, and what lies between them. Nothing glitters any more on the other one.
  const parts = ['node-prop1', 'node-prop2', 'img1', 'img2', 'wall1', 'wall2', 'wall3'].flatMap((name) => gate?.getChild(name) ?? []);
  expect(parts.filter(({ opacity }) => opacity > 200).map(({ name }) => name)).toEqual([]);
  expect(gate?.getChild('node-prop2')?.childNodes[0]?.getChild('particlesystem')?.opacity).toBe(0);
  const pictures = [1, 2].map((door) => gate?.getChild(`node-prop${door}`)?.childNodes[0]?.getChild('img')?.getComponent(CLoader));
  expect(pictures.map((picture) => Boolean(picture?.getMaterial()))).toEqual([false, true]);
});

test.each<[what: string, kind: number, rate: number, sound: E_AudioKey, read: (game: Game) => unknown]>([
  ['hp', 1, 2000, E_AudioKey.ADD_HP, ({ HeroObj }) => HeroObj?.life.HeroHpRate],
  ['experience', 2, 2000, E_AudioKey.EVENT_UP, ({ layers }) => layers.lvProgress.getComponent(LvBar)?.labExp.text],
  ['energy', 3, 10_000, E_AudioKey.ADD_HP, ({ heroPower }) => heroPower.isFull],
])('a gate can give %s, once, and is heard', (_, kind, rate, sound, read) => {
  const { game } = battle;
  hero.life.devilReduceHp(hero.life.RealHpAll / 2);
  game.gates.createEvent([{ Id: 1, Type: E_EventType.PropItem, EventValue1: [kind], EventValue2: [rate], EventValue3: [] }], 1);
  const before = read(game);
  const heard = vi.spyOn(soundMgr, 'playEffect');
  meet();
  expect(heard).toHaveBeenCalledWith(sound);
  heard.mockRestore();
  expect(battle.run(2, () => read(game) !== before)).toBe(true);
  // It is pale then, and gives nothing more.
  expect(battle.manager.MapNodeArr.at(-1)?.opacity).toBeLessThan(200);
});

test('doors that elites leave near each other do not overlap', () => {
  const { game, manager } = battle;
  const { x, y } = ahead();
  for (const up of [0, 50]) {
    game.drops.createSkillDrop(1201, { x, y: y + up }, 0, E_SkillDropType.TTOSkill, 150, true, 0);
    battle.run(1);
  }
  const [first = 0, second = 0] = manager.MapNodeArr.slice(-2).map((door) => door.y);
  expect(Math.abs(second - first)).toBeGreaterThan(100);
});

test('a sprint from a gate without a length lasts two seconds, and its beginning is heard', () => {
  const heard = vi.spyOn(soundMgr, 'playEffect');
  openEvent(E_EventType.Sprint);
  meet();
  expect(heard).toHaveBeenCalledWith(E_AudioKey.EVENT_UP);
  heard.mockRestore();
  const { sprint } = battle.game;
  expect([sprint.isRunning, battle.run(1.7, () => !sprint.isRunning), battle.run(0.3, () => !sprint.isRunning)]).toEqual([
    true,
    false,
    true,
  ]);
});

test('a gate to speed makes the map faster at once', () => {
  const { speed } = battle.game;
  speed.startBgMove();
  const before = speed.MoveSpeed;
  openEvent(E_EventType.SpeedUp, 40);
  const [gate] = battle.manager.MapNodeArr.slice(-1) as [GameNode];
  gate.setPosition(0, battle.manager.HeroNodeMapPos.y);
  battle.step();
  expect(speed.MoveSpeed).toBe(before + 40);
});

test('a gate can open the wheel', () => {
  const open = vi.spyOn(battle.game.offers, 'openWheelDlg').mockImplementation(() => {});
  battle.game.gates.createEvent([{ Id: 1, Type: E_EventType.Wheel, EventValue1: [1, 2], EventValue2: [70, 30], EventValue3: [] }], 1);
  meet();
  expect(open.mock.calls).toEqual([
    [
      [1, 2],
      [70, 30],
    ],
  ]);
});

const openEvent = (Type: E_EventType, ...EventValue1: number[]): void =>
  battle.game.gates.createEvent([{ Id: 1, Type, EventValue1, EventValue2: EventValue1, EventValue3: [1] }], 1);

test.each<[what: string, create: () => void]>([
  ['a gate to the wheel', () => openEvent(E_EventType.Wheel, 1)],
  ["a gate to the devil's bargain", () => openEvent(E_EventType.Devil, 2, 2500)],
  ['an item for a sprint', () => battle.game.drops.createSprint(801, ahead(), 1500)],
  ['a bottle of experience', () => battle.game.drops.createExpBottle(301, ahead(), 0.1)],
])('%s is heard when the hero takes it, once', (_, create) => {
  const { offers } = battle.game;
  offers.openWheelDlg = offers.openDevilDlg = () => {};
  const heard = vi.spyOn(soundMgr, 'playEffect');
  create();
  expect(meet()).toBe(false);
  expect(heard).toHaveBeenCalledWith(E_AudioKey.EVENT_UP);
  heard.mockRestore();
});

test.each<[what: string, create: () => void]>([
  ['a bottle of health', () => battle.game.drops.createBlood(201, ahead(), 0.1)],
  ['a coin', () => battle.game.drops.createCoin(501, ahead(), 1)],
  ['a gate to energy', () => openEvent(E_EventType.PropItem, 3)],
  ['a gate with a bottle of health', () => openGate(201)],
  ['a gate with a frenzy', () => openGate(902)],
  ['a gate with a sprint', () => openGate(801)],
  ['a gate with attack', () => openGate(1506)],
  ['a gate to a card', () => openEvent(E_EventType.Skill, 1)],
  ['a gate to more cards', () => openEvent(E_EventType.MoreSkill, 2001)],
  ['a gate to an attribute', () => openEvent(E_EventType.Attribute, 7)],
  ['a gate to speed', () => openEvent(E_EventType.SpeedUp, 40)],
  ['a gate to damage of a skill', () => openEvent(E_EventType.BulletAttr, 1001011)],
  ['an item for a frenzy', () => battle.game.drops.createCrazy(902, ahead(), 6000, 6000, 320)],
  ['an item for a sprint', () => battle.game.drops.createSprint(801, ahead(), 1500)],
  ['an item for shorter cooldowns', () => battle.game.drops.createBaguaFront(905, ahead(), 1)],
  ['a door with an attribute', () => battle.game.drops.createSkillDrop(1101, ahead(), 0, E_SkillDropType.Buff, 150)],
  ['a door with a bonus', () => battle.game.drops.createSkillDrop(1701, ahead(), 401, E_SkillDropType.Buff2, 150)],
])('%s is seen on the hero when he takes it, once', (_, create) => {
  const effects = (): number => hero.node.getComponentsInChildren(Effect).length;
  expect(effects()).toBe(0);
  create();
  expect(meet()).toBe(false);
  expect(effects()).toBe(1);
});

test('several cards from a gate are named one after another, each in a text that rises', () => {
  const cards = [2001, 3001];
  battle.game.gates.createEvent([{ Id: 1, Type: E_EventType.MoreSkill, EventValue1: cards, EventValue2: [], EventValue3: [] }], 1);
  meet();
  const names = cards.map(() => {
    const { y } = hero.labSkill;
    const name = hero.labSkill.getComponent(Label)?.text;
    battle.run(0.4);
    const isHigher = hero.labSkill.y > y + 10;
    battle.run(0.1);
    return [name, isHigher];
  });
  expect(names).toEqual(cards.map((card) => [`获得${Cfg.get('CoreSkill', card)?.Name}`, true]));
  // The last name is still there when the first one would be gone.
  expect(hero.labSkill.opacity).toBeCloseTo(255);
});

test('a card from a door is celebrated, and named over the hero', () => {
  const renewed = vi.spyOn(battle.manager.doors, 'updateSkillPropDoor');
  battle.game.drops.createSkillDrop(1002, battle.manager.HeroNodeMapPos, 2001, E_SkillDropType.Door, 150);
  meet();
  // Doors ahead may show the same card.
  expect(renewed).toHaveBeenCalledWith([2001]);
  const { labSkill } = hero;
  expect([labSkill.getComponent(Label)?.text, labSkill.opacity]).toEqual(['获得风刃', expect.closeTo(255)]);
  expect(hero.node.getComponentsInChildren(Effect).length).toBeGreaterThan(0);
  battle.run(1);
  expect(labSkill.opacity).toBe(0);
});

test('the doors beside the one that the hero takes turn grey, and all turn pale', () => {
  const { game, manager } = battle;
  const { y } = manager.HeroNodeMapPos;
  for (const x of [-200, 0, 200]) game.drops.createSkillDrop(1001, { x, y }, 0, E_SkillDropType.Door, 150);
  const doors = manager.MapNodeArr.slice(-3);
  battle.run(0.6);
  for (const door of doors) door.y = manager.HeroNodeMapPos.y;
  battle.run(0.1);
  const icons = doors.map((door) => door.getComponent(PropDrop)?.imgNode?.getComponent(Sprite));
  expect(icons.map((icon) => Boolean(icon?.getMaterial()))).toEqual([true, false, true]);
  expect(Math.max(...doors.map(({ opacity }) => opacity))).toBeLessThan(200);
});

test.each([
  ['the wheel', 1301, 'openWheelDlg'],
  ["the devil's bargain", 1401, 'openDevilDlg'],
  ['a choice of cards', 1201, 'btn_showChooseUIEvent'],
] as const)('a door offers %s once, even if the hero comes back to it', (_, id, offer) => {
  const { game } = battle;
  const open = vi.spyOn(game.offers, offer).mockImplementation(() => {});
  const { Type, CF1 = 0, CF2 = 0 } = Cfg.get('Prop', id) ?? {};
  game.drops.createItem(id, ahead(), Type ?? 0, 1, CF1, CF2, []);
  meet();
  hero.node.x = 300;
  battle.run(0.2);
  hero.node.x = 0;
  battle.run(0.2);
  expect(open).toHaveBeenCalledOnce();
});
