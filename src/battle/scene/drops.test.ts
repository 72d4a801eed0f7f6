import { expect, test } from 'vitest';
import type { PropRow } from '../../auto/tables';
import { Cfg } from '../../framework';
import { E_EventType, E_PropType, E_SkillDropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { headlessBattle } from '../headless.fixture';
import { PropDrop } from '../prop/PropDrop';
import { PropGroup } from '../prop/PropGroup';
import type { Hero } from '../role/Hero';

const BLOOD = 201;
const COIN = 501;
const CARD = 601;
const SKILLS = 1201;
const ANGEL = 1301;
const BARGAIN = 1401;
const ELITE = 1011;
/** What elites leave besides. */
const EXPERIENCE = 403;

test('what a monster leaves is thrown some rows ahead, and can be taken once it has landed', async () => {
  const battle = await headlessBattle({ rows: { Area: [1, 2, 3, 4].map((Area) => ({ Id: Area, Stage: 1, Area })) } });
  const { game } = battle;
  const from = game.lines.getPos(1, [3, 2]);
  battle.run(20, () => from.y + game.layers.NodeMap.y < 300);
  game.speed.stopBgMove();
  game.drops.createItem(BLOOD, from, E_PropType.Blood, 2, 1000, 0, [3, 6]);
  const drops = game.layers.NodeMap.getComponentsInChildren(PropDrop);
  const isThere = (): unknown[] => drops.map(({ collider }) => collider?.enabled);
  expect(isThere()).toEqual([false, false]);
  battle.run(1);
  const rows = drops.map(({ node }) => (node.y - from.y) / game.lines.SingleMonsterHeight);
  expect([isThere(), rows.filter((row) => row > 3 && row < 6)]).toEqual([[true, true], rows]);
});

test('what a boss leaves flies aside, but its door rises where it stood', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { drops, speed, gameMgr, battlefield } = battle.game;
  speed.startBgMove = () => {};
  speed.stopBgMove();
  const from = { x: 0, y: gameMgr.HeroNodeMapPos.y + 300 };
  const to = { x: 200, y: from.y + 200 };
  const places = [BLOOD, COIN, ANGEL].map((id) => {
    const others = battlefield.getComponentsInChildren(PropDrop);
    drops.createBossDrop(Cfg.get('Prop', id) as PropRow, from, to);
    battle.run(2);
    const [drop] = battlefield.getComponentsInChildren(PropDrop).filter((one) => !others.includes(one));
    const isWorth = drop?.face.icon?.spriteFrame && (drop.Data.value1 > 0 || drop.gift.doorStr !== undefined);
    return [drop?.node.x, drop && drop.node.y > from.y, drop?.collider?.enabled, isWorth];
  });
  expect(places).toEqual([
    [to.x, true, true, true],
    [to.x, true, true, true],
    [from.x, true, true, true],
  ]);
});

test('a door beside the way stays on the field, others stay where they are', async () => {
  const { game, manager } = await headlessBattle({ rows: { Area: [] } });
  const y = manager.HeroNodeMapPos.y + 400;
  const places = [-600, 100, 600].map((x) => {
    game.drops.createSkillDrop(SKILLS, { x, y }, 0, E_SkillDropType.TTOSkill, 150);
    return game.layers.NodeMap.getComponentsInChildren(PropDrop).at(-1)?.node.x ?? 0;
  });
  expect(places[1]).toBe(100);
  expect(Math.max(...places.map(Math.abs))).toBeLessThan(GameConfig.instance.HeroMaxDisX);
});

test('narrow and wide doors that monsters leave have a post at each edge', async () => {
  const { game, manager } = await headlessBattle({ rows: { Area: [] } });
  for (const id of [SKILLS, BARGAIN]) {
    const { Type = 0, CF1 = 0, CF2 = 0 } = Cfg.get('Prop', id) ?? {};
    game.drops.createItem(id, { x: 0, y: manager.HeroNodeMapPos.y + 400 }, Type, 1, CF1, CF2, []);
    const door = game.layers.NodeMap.getComponentsInChildren(PropDrop).at(-1);
    const edge = (door?.imgBg?.node.width ?? 0) / 2;
    expect(door?.walls.map(({ node }) => Math.round(node.x / edge))).toEqual([-1, 1]);
    // Its text may be as wide.
    expect((door?.label?.node.width ?? 0) / edge).toBeGreaterThan(1.8);
  }
});

test('doors without a width of their own share the field, if several elites of a row leave them', async () => {
  const Prop = [{ Id: SKILLS, Type: E_PropType.TTOSkillDoor }, { Id: EXPERIENCE }];
  const widths: number[][] = [];
  for (const places of [[0], [-270, 0, 270]]) {
    const battle = await headlessBattle({ rows: { Area: [], SkillEntry: [], Prop } });
    const { game, manager } = battle;
    game.speed.startBgMove = () => {};
    game.speed.stopBgMove();
    for (const x of places) game.arrivals.createMonster(ELITE, { x, y: manager.HeroNodeMapPos.y + 600 });
    battle.run(1.5);
    for (const elite of [...manager.monsters.SlimesArr]) elite.life.monDie();
    battle.run(1);
    const doors = game.layers.NodeMap.getComponentsInChildren(PropDrop).filter(({ gift }) => gift.doorStr);
    widths.push(doors.map(({ walls: [left, right] }) => (right?.node.x ?? 0) - (left?.node.x ?? 0)));
  }
  expect(widths).toEqual([[405], [270, 270, 270]]);
});

test('what lies on the way is seen, and so is the orb of a bottle that flies to his level', async () => {
  const battle = await headlessBattle({ rows: { Area: [{ Id: 1, Stage: 1, Area: 1 }] } });
  const { game, manager } = battle;
  const { drops, levels, layers, battlefield, lineProps } = game;
  const pos = { x: 0, y: manager.HeroNodeMapPos.y + 400 };
  drops.createBlood(BLOOD, pos, 0.1);
  drops.createExpBottle(301, pos, 0.1);
  drops.createCoin(COIN, pos, 1);
  drops.createSprint(801, pos, 1000);
  drops.createCrazy(901, pos, 1000, 1, 1);
  drops.createExp(pos, 4);
  levels.flyExp(0.5);
  const [flying] = levels.expNodes;
  for (const id of [101, 102]) lineProps.createProp(1, 1, Cfg.get('Prop', id) as PropRow, [0, 0]);
  const all = [battlefield, layers.lvProgress.parentNode].flatMap((node) => node?.getComponentsInChildren(PropDrop) ?? []);
  expect(all.map(({ face }) => Boolean(face.icon?.url))).toEqual(Array(9).fill(true));
  // Cards glow besides.
  const glowing = (): boolean => battlefield.getComponentsInChildren(PropDrop).some(({ efx }) => efx?.node.active);
  const before = glowing();
  drops.createSkillDrop(CARD, pos, 1103, E_SkillDropType.Skill, 0);
  expect([before, glowing()]).toEqual([false, true]);
  const { lvProgress } = layers;
  expect(battle.run(1, () => Math.abs((flying?.y ?? 0) - lvProgress.y) < 50)).toBe(true);
});

test('a gate with a single door is touched over its whole width', async () => {
  const { game, manager } = await headlessBattle({ rows: { Area: [] } });
  game.gates.createEvent([{ Id: 1, Type: E_EventType.PropItem, EventValue1: [1], EventValue2: [10], EventValue3: [] }], 1);
  const gate = manager.MapNodeArr.at(-1)?.getComponent(PropGroup);
  expect(gate?.colliders.map(({ size }) => size.width)).toEqual([gate?.img2?.node.width]);
});

test('blood on the way heals the hero by its share of his hp', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { drops, HeroObj } = battle.game;
  const { life } = HeroObj as Hero;
  life.reduceHp(life.RealHp / 2);
  const before = life.RealHp;
  drops.createBlood(BLOOD, battle.manager.HeroNodeMapPos, 0.1, [], false);
  battle.run(0.5);
  expect(life.RealHp - before).toBeCloseTo(life.RealHpAll / 10);
});

test('whatever lies nearer is drawn over what is behind it', async () => {
  const battle = await headlessBattle({ rows: { Area: [1, 2, 3, 4].map((Area) => ({ Id: Area, Stage: 1, Area })) } });
  const { drops, gates, speed, layers, lines } = battle.game;
  gates.createEvent([{ Id: 1, Type: E_EventType.Sprint, EventValue1: [], EventValue2: [], EventValue3: [] }], 1);
  const from = lines.getPos(1, [3, 2]);
  battle.run(20, () => from.y + layers.NodeMap.y < 300);
  speed.stopBgMove();
  drops.createCoin(COIN, lines.getPos(1, [3, 3]), 1);
  drops.createBlood(BLOOD, from, 0.1, [6, 8]);
  drops.createSkillDrop(SKILLS, { x: 0, y: from.y - 50 }, 0, E_SkillDropType.TTOSkill, 150);
  battle.run(0.5);
  const all = layers.NodeMap.childNodes.toSorted((a, b) => b.y - a.y);
  const depths = all.map(({ depth }) => depth);
  expect([all.length, depths]).toEqual([4, depths.toSorted((a, b) => a - b)]);
});
