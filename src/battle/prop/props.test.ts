import { expect, test, vi } from 'vitest';
import { E_Skill } from '../../../content/skills';
import { WHOLE } from '../../../content/units';
import type { Player } from '../../../server/core';
import type { PropRow } from '../../auto/tables';
import { Button, type GameNode, Label, MotionTrail, ParticleSystem, type Point, Sprite } from '../../engine';
import { Cfg, fm, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { takeCards } from '../cards/takeCards';
import type { Card } from '../contracts';
import { E_DemoType, E_SkillDropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { DoorSpName } from '../data/names';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { convertToCanvasPos } from '../manager/positions';
import type { Rows } from '../offline.fixture';
import { grow } from '../player.fixture';
import { CLoader } from '../role/CLoader';
import { CSpine } from '../role/CSpine';
import type { Hero } from '../role/Hero';
import { isTaken } from '../role/hero/usedMarks';
import { dropKindOf } from '../scene/skillDrops';
import type { GateDoor } from './GateDoor';
import { PropDrop } from './PropDrop';
import { PropGroup } from './PropGroup';
import { PropToggle } from './PropToggle';

const BOSS = 1021;
const SHOT = 1001011;

/** A first stage with these lines, and a weak boss at its end. */
const stageOf = (...lines: Partial<NonNullable<Rows['Area']>[number]>[]): Rows => ({
  Area: [...lines, { BossConfig: [BOSS, 1, 100] }].map((line, i) => ({ Id: i + 1, Stage: 1, Area: i + 1, ...line })),
});

/** A battle without monsters and scrolling, in which the hero neither walks nor shoots by himself. */
async function quietField(grow?: (me: Player) => void): Promise<HeadlessBattle> {
  const battle = await headlessBattle({ rows: { ...stageOf({}, {}, {}, {}), SkillEntry: [] }, grow });
  battle.game.speed.startBgMove = () => {};
  battle.game.speed.stopBgMove();
  return battle;
}

const dropsOn = ({ game }: HeadlessBattle): PropDrop[] =>
  [game.layers.NodeMap, game.layers.NodeBulletArea, game.layers.NodeFollow].flatMap((layer) =>
    layer.childNodes.flatMap((node) => node.getComponent(PropDrop) ?? []),
  );

test('an orb waits until the hero is near, flies to him, and gives its experience once', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  const hero = manager.HeroNodeMapPos;
  const paid: number[] = [];
  game.levels.addExpValue = (n) => void paid.push(n);
  const { ExpDis } = GameConfig.instance;
  game.drops.createExp({ x: hero.x, y: hero.y + ExpDis + 5 }, 4);
  const [orb] = dropsOn(battle) as [PropDrop];
  // It hops once where it falls.
  expect(battle.run(0.3, () => (orb.imgNode?.y ?? 0) > 30)).toBe(true);
  battle.run(1);
  expect(orb.imgNode?.y).toBe(0);
  expect(orb.node.y - hero.y).toBeCloseTo(ExpDis + 5);

  orb.node.y = hero.y + ExpDis - 5;
  expect(battle.run(0.19, () => orb.node.y < hero.y)).toBe(false);
  expect(orb.node.y - hero.y).toBeGreaterThan(ExpDis);
  expect(orb.imgMask?.active).toBe(true);
  const tail = orb.imgMask?.getComponent(MotionTrail);
  // It stays behind on the field.
  expect([tail?.spriteFrame, tail?.layer]).toEqual([manager.effects.getSpriteByName('tail_exp'), game.layers.NodeFollow]);
  const heard = vi.spyOn(soundMgr, 'playEffect');
  expect(battle.run(0.3, () => paid.length > 0)).toBe(true);
  expect(heard).toHaveBeenCalledWith(E_AudioKey.ADD_EXP);
  heard.mockRestore();
  // The ring at his feet flashes.
  const ring = game.HeroObj?.node.getChild('ring') as GameNode;
  const { opacity } = ring;
  expect(battle.run(0.2, () => ring.opacity > opacity)).toBe(true);
  battle.run(1);
  expect([paid, dropsOn(battle)]).toEqual([[4], []]);

  // The next orb is the pooled one, reset. An orb far behind the hero is removed.
  game.drops.createExp({ x: hero.x, y: hero.y - 2000 }, 1);
  expect([dropsOn(battle), orb.imgMask?.active]).toEqual([[orb], false]);
  battle.run(0.1);
  expect([paid, dropsOn(battle)]).toEqual([[4], []]);

  // It also reaches a hero who runs on at double speed.
  game.drops.createExp({ x: hero.x + 100, y: hero.y }, 2);
  const run = (): boolean => {
    for (const layer of game.layers.scrolling) layer.y -= 10;
    return paid.length > 1;
  };
  expect(battle.run(1, run)).toBe(true);
});

test('a hero who touches two items at once gets two coins, but is hurt by spikes only once', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  const { life } = game.HeroObj as Hero;
  const heard = vi.spyOn(soundMgr, 'playEffect');
  for (const id of [501, 101]) {
    const before = dropsOn(battle);
    game.lineProps.createProp(2, 2, Cfg.get('Prop', id) as PropRow);
    const items = dropsOn(battle).filter((drop) => !before.includes(drop));
    const { x, y } = manager.HeroNodeMapPos;
    for (const [i, { node }] of items.entries()) node.setPosition(x + 60 * i - 30, y);
    battle.run(0.1);
  }
  expect([game.drops.eatCoinCount, Math.round((100 * life.RealHp) / life.RealHpAll)]).toEqual([2, 92]);
  expect(heard).toHaveBeenCalledWith(E_AudioKey.EVENT_UP);
  heard.mockRestore();
});

/** The hero's values that doors can change. */
function wealth({ game, manager }: HeadlessBattle): Record<string, number> {
  const { PlayerAttr } = manager.skills.stats;
  return {
    hp: game.HeroObj?.life.RealHp ?? 0,
    damage: PlayerAttr.DmgCF,
    fire: PlayerAttr.FireDmgCF,
    attack: PlayerAttr.EquipAtkAdd,
    power: game.heroPower.holdingPower,
    speed: GameConfig.instance.MapConfig.BgMoveSpeedDoorAdd,
    cards: [...manager.skills.cards.MyStrengthen.values()].reduce((sum, n) => sum + n, 0),
    skill: manager.skillBonuses.getPropDoorBulletHarmAdd(SHOT),
  };
}

const gain = (before: Record<string, number>, after: Record<string, number>): Record<string, number> =>
  Object.fromEntries(
    Object.entries(after).flatMap(([name, value]) => (value === before[name] ? [] : [[name, value - (before[name] ?? 0)]])),
  );

const event = (Type: number, EventValue1: number[] = [], EventValue2: number[] = [], EventValue3: number[] = []) => ({
  Id: 1,
  Type,
  EventValue1,
  EventValue2,
  EventValue3,
});

type Gate = [left: ReturnType<typeof event>, right: ReturnType<typeof event>, texts: [string, string], gifts: [object, object]];

const gates: Gate[] = [
  [event(2, [1], [1599]), event(2, [3], [5050]), ['生命+15%', '能量+51%'], [{ hp: 150 }, { power: 50.5 }]],
  [event(4, [1200], [7]), event(4, [550], [8]), ['全伤害+12%', '火系伤害+6%'], [{ damage: 1200 }, { fire: 550 }]],
  [event(10, [250], [SHOT]), event(12, [-40]), ['伤害+2.5%', '移速下降'], [{ skill: 250 }, { speed: -40 }]],
  [event(14, [202]), event(4, [550], [8]), ['', '火系伤害+6%'], [{ hp: 156 }, { fire: 550 }]],
  // The element of any of the hero's cores, as in 火系伤害 or 物理伤害.
  [
    event(4, [1200], [-1]),
    event(4, [550], [8]),
    [expect.stringMatching(/^..伤害\+12%$/), '火系伤害+6%'],
    [expect.any(Object), { fire: 550 }],
  ],
  [event(9, [2, 2500], [1, 0], [1]), event(4, [550], [8]), ['恶魔契约', '火系伤害+6%'], [{ hp: -50 }, { fire: 550 }]],
  [event(14, [1506]), event(5, [2]), ['攻击力+100', '获得技能'], [{ attack: 100 }, { cards: 1 }]],
  // No other kind of door can give this card.
  [event(13, [3009, 1103]), event(4, [550], [8]), ['召唤·雷羽箭', '火系伤害+6%'], [{ cards: 2 }, { fire: 550 }]],
  // The same kind of card with and without the mark of a new core.
  [event(3, [3001]), event(3, [2001], [1]), ['召唤·连锁闪电', '风刃'], [{ cards: 1 }, { cards: 1 }]],
];

test('a gate gives the content of the touched door once, and the other door cannot be taken', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  const { labSkill, life, pickUps } = game.HeroObj as Hero;
  manager.skills.stats.PlayerAttr.HP = 1000;
  // Dialogs cannot be shown here.
  const bargains: unknown[][] = [];
  game.offers.openDevilDlg = (...bargain) => {
    bargains.push(bargain);
    life.reduceHp(50);
  };
  const colors = new Set<number | undefined>();
  const told = new Set<string | undefined>();
  const touched = gates.map(([left, right]) => {
    const texts: (string | undefined)[] = [];
    const gifts = [0, 1].map((side) => {
      game.gates.createEvent([left, right], 1);
      const [group] = manager.MapNodeArr.slice(-1).map((node) => node.getComponent(PropGroup));
      const { doors, colliders } = group as PropGroup;
      const label = doors[side]?.face?.getChild('label');
      texts[side] = label?.getComponent(Label)?.text;
      colors.add(label?.color);
      // Only the picture tells which skill a door strengthens.
      const icon = doors[side]?.face?.getChild('img')?.getComponent(CLoader);
      expect([null, '', RemoteUtil.getSkillIcon('')]).not.toContain(icon?.url || icon?.spriteFrame);
      life.reduceHp(life.RealHp - 100);
      const before = wealth(battle);
      for (const collider of [colliders[side], colliders[1 - side], colliders[side]])
        if (collider) pickUps.onTouchProp(collider.tag, collider);
      const gift = gain(before, wealth(battle));
      told.add(labSkill.getComponent(Label)?.text);
      // Two pick-ups with the tag `General` need a gap of 50 ms.
      battle.run(0.1);
      return gift;
    });
    return [left, right, texts, gifts];
  });
  expect(touched).toEqual(gates);
  // The color of the text tells the kind of the gift.
  expect(colors.size).toBeGreaterThan(4);
  // Bonuses are told over the hero, too.
  expect([...told]).toEqual(expect.arrayContaining(['全伤害+12%', '伤害+2.5%', '攻击+100']));
  expect(bargains).toEqual([[2, 2500, 1, 0, 1]]);
});

test('doors can strengthen what the hero has learnt', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  manager.skills.learning.learnMoreSkill([5001]);
  game.gates.createEvent([event(4, [1200]), event(10, [250])], 1);
  const doors = manager.MapNodeArr.at(-1)?.getComponent(PropGroup)?.doors;
  expect(doors?.map(({ gift }) => gift)).toMatchObject([{ doorStr: '火系伤害+12%' }, { addBulletId: E_Skill.FireBall }]);
  // Two doors never strengthen the same element.
  for (let i = 0; i < 20; i++) {
    game.gates.createEvent([event(4, [1200], [-1]), event(4, [1200], [-1])], 1);
    const [left, right] = manager.MapNodeArr.at(-1)?.getComponent(PropGroup)?.doors ?? [];
    expect(left?.gift.doorStr).not.toBe(right?.gift.doorStr);
  }
});

test('the hero gets what fallen monsters leave, and what lies on the way', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  const { offers, levels, layers, drops } = game;
  const got: unknown[][] = [];
  const hear =
    (what: string) =>
    (...values: unknown[]): void =>
      void got.push([what, ...values]);
  drops.addBlood = hear('hp');
  levels.addExpRate = hear('experience');
  offers.btn_showChooseUIEvent = hear('cards');
  offers.openWheelDlg = hear('wheel');
  offers.openDevilDlg = hear('devil');
  for (const id of [201, 301, 1201, 1301, 1401]) {
    const { Type, CF1, CF2 } = Cfg.get('Prop', id) as PropRow;
    const { x, y } = manager.HeroNodeMapPos;
    const others = dropsOn(battle);
    drops.createItem(id, { x, y: y + 300 }, Type, 1, CF1, CF2, []);
    battle.run(0.6);
    for (const drop of dropsOn(battle)) if (!others.includes(drop)) drop.node.setPosition(x, y);
    battle.run(2);
  }
  // Items on the way, and what the disk with trigrams leaves.
  manager.skills.cooldowns.reduceSkillCd = hear('cooldown');
  const [blood, bottle, trigram] = [201, 301, 905].map((id) => Cfg.get('Prop', id) as PropRow) as [PropRow, PropRow, PropRow];
  for (const create of [
    () => game.lineProps.createProp(2, 1, blood, [1, 1], false),
    () => game.lineProps.createProp(2, 1, bottle, [1, 1], false),
    () => drops.createBaguaFront(trigram.Id, { x: 0, y: 0 }, 1, [], false),
  ]) {
    const others = dropsOn(battle);
    create();
    const { x, y } = manager.HeroNodeMapPos;
    const items = dropsOn(battle).filter((drop) => !others.includes(drop));
    expect(items.map(({ face }) => !!face.icon?.url)).toEqual([true]);
    for (const { node } of items) node.setPosition(x, y);
    battle.run(2);
    expect(dropsOn(battle)).toHaveLength(others.length);
  }
  expect(got.splice(5)).toEqual([...got.slice(0, 2), ['cooldown', trigram.CF1, trigram.CF2]]);
  const amountOf = (id: number): number => Cfg.get('Prop', id)?.CF1 ?? 0;
  const [wheel, bargain] = [1301, 1401].map((id) => Cfg.get('Event', amountOf(id)));
  expect(got).toEqual([
    ['hp', (amountOf(201) / WHOLE) * (game.HeroObj?.life.RealHpAll ?? 0)],
    ['experience', amountOf(301) / WHOLE],
    ['cards', undefined],
    ['wheel', wheel?.EventValue1, wheel?.EventValue2],
    ['devil', ...[bargain?.EventValue1, bargain?.EventValue2, bargain?.EventValue3].flat()],
  ]);
  expect(layers.lvProgress.parentNode?.getComponentsInChildren(PropDrop)).toEqual([]);
});

test('single doors give what they tell', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  const { labSkill, life, pickUps } = game.HeroObj as Hero;
  const told: boolean[] = [];
  manager.skills.stats.PlayerAttr.HP = 1000;
  const got = [1101, 1501, 1506, 1601, 1701].map((id) => {
    const { Type = 0, CF1 = 0, CF3 } = Cfg.get('Prop', id) ?? {};
    const { x, y } = manager.HeroNodeMapPos;
    const others = dropsOn(battle);
    game.drops.createSkillDrop(id, { x, y: y + 400 }, CF1, dropKindOf[Type] ?? 0, 150, true, CF3);
    battle.run(0.6);
    const [drop] = dropsOn(battle).filter((one) => !others.includes(one)) as [PropDrop];
    life.reduceHp(life.RealHp - 100);
    const before = wealth(battle);
    if (drop.collider) pickUps.onTouchProp(drop.collider.tag, { node: drop.node, offset: drop.collider.offset });
    told.push(labSkill.getComponent(Label)?.text === drop.label?.text);
    // It stands between pillars.
    expect([drop.imgBg?.spriteFrame, ...drop.walls.map(({ spriteFrame }) => spriteFrame)]).not.toContain(null);
    return [drop.label?.text, gain(before, wealth(battle))];
  });
  const random = [expect.stringMatching(/^全伤害\+\d+%$/), { damage: expect.any(Number) }];
  expect(got).toEqual([random, ['攻击+20', { attack: 20 }], ['神话装备套装', { attack: 100 }], ['生命+20%', { hp: 208 }], random]);
  // Bonuses are told over the hero, too. His hp are seen on their bar.
  expect(told).toEqual([true, true, true, false, true]);
  // None of them can be taken again.
  expect(dropsOn(battle).every(({ node }) => isTaken(node))).toBe(true);
});

test('a web makes the cooldowns longer, and a frenzy makes them shorter, both for some seconds', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  const { x, y } = manager.HeroNodeMapPos;
  const pace = (): number => Math.round((100 * GameData.I.skillCdRate) / GameConfig.instance.CDMultiple);
  game.HeroObj?.addSkillCdRate(2, 15_000);
  battle.run(1.9);
  const seen = [pace()];
  battle.run(0.2);
  seen.push(pace());
  game.drops.createCrazy(902, { x, y: y + 300 }, 6000, 6000, 320);
  battle.run(0.6);
  for (const { node } of dropsOn(battle)) node.setPosition(x, y);
  for (const seconds of [0.1, 5.8, 0.2]) {
    battle.run(seconds);
    seen.push(pace());
  }
  expect(seen).toEqual([150, 100, 60, 60, 100]);
});

test('cards on doors are replaced when they can no longer be learnt, and only one door of a row can be taken', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  const { cards, learning } = manager.skills;
  game.gates.createEvent([event(3), event(3)], 1);
  const y = manager.HeroNodeMapPos.y + 500;
  for (const x of [-200, 0, 200]) game.drops.createSkillDrop(1001, { x, y }, 0, E_SkillDropType.Door, 150);
  battle.run(0.5);
  const group = manager.MapNodeArr[0]?.getComponent(PropGroup) as PropGroup;
  const doors = dropsOn(battle);
  const shown = (): number[] => [...group.doors.map(({ gift }) => gift.skillType ?? 0), ...doors.map(({ card }) => card.skillId)];
  expect(new Set(shown().slice(0, 2)).size).toBe(2);
  for (const id of shown()) {
    while (learning.LearnSkillOne(id)) manager.doors.updateSkillPropDoor([id]);
    expect(shown()).not.toContain(id);
  }
  const [left, middle, right] = doors as [PropDrop, PropDrop, PropDrop];
  const pillars = doors.flatMap(({ walls }) => walls.map(({ node }) => node));
  const inTheWay = (): number => pillars.filter((pillar) => manager.PropWallArr.includes(pillar)).length;
  expect(inTheWay()).toBe(6);
  const count = (): number => [...cards.MyStrengthen.values()].reduce((sum, n) => sum + n, 0);
  const before = count();
  for (const { node, collider } of [middle, right, left, middle])
    if (collider) game.HeroObj?.pickUps.onTouchProp(collider.tag, { node, offset: collider.offset });
  expect(count()).toBe(before + 1);
  // Doors of later rows are the same ones, and look new.
  const parts = ({ node, imgBg, imgNode, walls }: PropDrop): (GameNode | null | undefined)[] => [
    node,
    imgBg?.node,
    imgNode,
    ...walls.map((wall) => wall.node),
  ];
  const isUsed = (drop: PropDrop): boolean => parts(drop).some((node) => node?.opacity !== 255) || !!drop.face.icon?.getMaterial();
  expect(doors.map(isUsed)).toEqual([true, true, true]);
  for (const door of doors) door.removeSelf();
  expect(inTheWay()).toBe(0);
  for (const x of [-200, 0, 200]) game.drops.createSkillDrop(1001, { x, y }, 0, E_SkillDropType.Door, 150);
  expect([new Set(dropsOn(battle)), dropsOn(battle).map(isUsed)]).toEqual([new Set(doors), [false, false, false]]);
  // The gate disappears when there is no card left for it.
  for (let card = cards.stock.cards[0]; card; card = cards.stock.cards[0]) takeCards([card]);
  expect(group.isValid).toBe(false);
});

test('a door that is meant for cards of one core gets another of them', async () => {
  const cores = [20001, 30001, 40001, 50001, 60001];
  const battle = await quietField((me) => Object.assign(me, { team: cores, cores: Object.fromEntries(cores.map((core) => [core, 1])) }));
  const { game, manager } = battle;
  game.gates.createEvent([event(3, [1103], [], [1]), event(4, [550], [8])], 1);
  const gate = manager.MapNodeArr.at(-1)?.getComponent(PropGroup);
  if (gate) gate.node.y = manager.HeroNodeMapPos.y + 500;
  const seen = Array.from({ length: 10 }, () => {
    takeCards([manager.skills.cards.cardOf(gate?.doors[0]?.gift.skillType ?? 0) as Card]);
    return gate?.doors[0]?.core;
  });
  expect(new Set(seen)).toEqual(new Set([10001]));
});

test('a card leaves its door when another card excludes it', async () => {
  const battle = await quietField((me) => Object.assign(me, { team: [60001], cores: { 60001: 10 } }));
  const { game, manager } = battle;
  manager.skills.learning.learnMoreSkill([6001, 6101]);
  game.gates.createEvent([event(3, [6108]), event(4, [550], [8])], 1);
  const gate = manager.MapNodeArr.at(-1)?.getComponent(PropGroup);
  game.drops.createSkillDrop(1001, { x: 0, y: manager.HeroNodeMapPos.y + 500 }, 6109, E_SkillDropType.Door, 150);
  const shown = (): unknown[] => [gate?.doors[0]?.gift.skillType, dropsOn(battle)[0]?.card.skillId];
  expect(shown()).toEqual([6108, 6109]);
  takeCards([manager.skills.cards.cardOf(6107) as Card]);
  const [first, second] = shown();
  expect([first === 6108, second === 6109]).toEqual([false, false]);
});

test('the cards on doors are offered nowhere else until they have left their doors', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  const { draws, cards } = manager.skills;
  const offered = (): boolean[] => {
    const ids = new Set(Array.from({ length: 150 }, () => draws.randSkillByWeight().map(({ Id }) => Id)).flat());
    return [1102, 1106, 1107, 1105].map((id) => ids.has(id));
  };
  for (const card of [1102, 1106]) game.gates.createEvent([event(3, [card]), event(4, [550], [8])], 1);
  game.gates.createEvent([event(3, [1103]), event(3, [1105])], 1);
  const gates = manager.MapNodeArr.slice(-3).map((node) => node.getComponent(PropGroup)) as [PropGroup, PropGroup, PropGroup];
  const [first, second, third] = gates;
  const { y } = manager.HeroNodeMapPos;
  for (const { node } of gates) node.y = y + 500;
  game.drops.createSkillDrop(1001, { x: 0, y: y + 500 }, 1107, E_SkillDropType.Door, 150);
  battle.run(0.1);
  expect(offered()).toEqual([false, false, false, false]);
  // One gate is gone, one gets another card, and of the last one the hero takes the other door.
  first.node.destroy();
  const [left] = third.colliders;
  if (left) game.HeroObj?.pickUps.onTouchProp(left.tag, left);
  const [door] = second.doors;
  if (door) second.cards.show(door, cards.cardOf(1109) as Card);
  dropsOn(battle)[0]?.removeSelf();
  battle.step();
  expect(offered()).toEqual([true, true, true, true]);
});

test('doors tell the name of their card, and the progress of its big skill', async () => {
  const battle = await quietField((me) => Object.assign(me, { team: [60001], cores: { 60001: 10 } }));
  const { game, manager } = battle;
  manager.skills.learning.learnMoreSkill([6001]);
  const { x, y } = manager.HeroNodeMapPos;
  game.gates.createEvent([event(3, [6104]), event(4, [550], [8])], 1);
  game.drops.createSkillDrop(1001, { x, y: y + 500 }, 6104, E_SkillDropType.Door, 150);
  game.drops.createSkillDrop(1001, { x: x + 200, y: y + 500 }, 0, E_SkillDropType.Buff, 150);
  battle.run(0.5);
  const group = manager.MapNodeArr[0]?.getComponent(PropGroup);
  const gate = group?.doors[0]?.face;
  const [door, bonus] = dropsOn(battle);
  const { Name = '' } = Cfg.get('CoreSkill', 6104) ?? {};
  expect([gate?.getChild('label')?.getComponent(Label)?.text, door?.label?.text]).toEqual([Name, Name]);
  const ground = (i: number): unknown => group?.doors[i]?.face?.getChild('img-iconBg')?.getComponent(Sprite)?.spriteFrame;
  const frames = [DoorSpName.YellowDoor, DoorSpName.BlueDoor].map((name) => manager.effects.getSpriteByName(name));
  expect([group?.img1?.spriteFrame, group?.img2?.spriteFrame]).toEqual(frames);
  expect(bonus?.imgBg?.spriteFrame).toBe(frames[1]);
  expect([ground(0), ground(1), door?.imgBg?.spriteFrame]).toEqual([
    null,
    manager.effects.getSpriteByName(DoorSpName.AttrBg),
    manager.effects.getSpriteByName(DoorSpName.YellowDoor),
  ]);
  const icon = (node: GameNode | null | undefined): CLoader | null | undefined => node?.getComponent(CLoader);
  const picture = manager.effects.getSpriteByName(Cfg.get('CoreSkill', 6104)?.Icon ?? '');
  expect([icon(gate?.getChild('img'))?.spriteFrame, icon(door?.imgNode)?.spriteFrame]).toEqual([picture, picture]);
  expect(icon(group?.doors[1]?.face?.getChild('img'))?.url).toBeTruthy();
  expect([door?.collider?.size.width, ...(door?.walls.map(({ node }) => node.x) ?? [])]).toEqual([90, -75, 75]);
  const pillar = manager.effects.getSpriteByName(DoorSpName.Pillar);
  expect(door?.walls.map(({ spriteFrame }) => spriteFrame)).toEqual([pillar, pillar]);
  // After the other card of the big skill one light is on, and the next one blinks.
  takeCards([manager.skills.cards.cardOf(6103) as Card]);
  battle.run(0.25);
  for (const node of [gate, door?.node]) {
    const lights = node?.getComponentsInChildren(PropToggle).map(({ check }) => check.node);
    expect(lights?.map(({ active, opacity }) => active && opacity === 255)).toEqual([true, false]);
  }
  // The big skill itself has a colour of its own.
  const colours = (): unknown[] => [gate?.getChild('label')?.color, door?.label?.node.color];
  const [usual] = colours();
  expect(colours()).toEqual([usual, usual]);
  const big = manager.skills.cards.cardOf(
    Cfg.allArr('CoreSkill').find((row) => row.CoreBaseId === 60001 && row.SpecialSkillsIcon)?.Id ?? 0,
  ) as Card;
  group?.cards.show(group.doors[0] as GateDoor, big);
  door?.card.show(big, 150);
  const [special] = colours();
  expect([colours(), special === usual]).toEqual([[special, special], false]);
});

test('a door that has given an attribute gives only its card when it is used again', async () => {
  const battle = await quietField();
  const { drops } = battle.game;
  const gifts = [E_SkillDropType.Buff, E_SkillDropType.Door].map((kind) => {
    drops.createSkillDrop(1001, { x: 0, y: 500 }, 0, kind, 150);
    const [door] = dropsOn(battle);
    const gift = door?.gift;
    door?.removeSelf();
    return gift;
  });
  expect(gifts).toEqual([expect.objectContaining({ attrData: expect.anything() }), {}]);
});

test('doors of a row that was closed are as new when they are used again', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  const y = manager.HeroNodeMapPos.y + 500;
  const put = (): PropDrop[] => {
    for (const x of [-100, 100]) game.drops.createSkillDrop(1001, { x, y }, 0, E_SkillDropType.Door, 150);
    battle.run(0.5);
    return dropsOn(battle);
  };
  const look = ({ node, imgNode, imgBg, walls }: PropDrop): unknown[] => [
    [node, imgNode, imgBg?.node, ...walls.map((wall) => wall.node)].map((part) => part?.opacity),
    imgNode?.getComponent(CLoader)?.getMaterial()?.id,
    walls.map((wall) => manager.PropWallArr.includes(wall.node)),
  ];
  const doors = put();
  const [one, other] = doors.map(look);
  // Their posts keep the hero in his lane.
  expect(one?.at(-1)).toEqual([true, true]);
  const { node, collider } = doors[0] as PropDrop;
  if (collider) game.HeroObj?.pickUps.onTouchProp(collider.tag, { node, offset: collider.offset });
  const closed = doors.map(look);
  for (const door of doors) door.removeSelf();
  const again = put();
  expect([new Set(again), again.map(look)]).toEqual([new Set(doors), [one, other]]);
  expect(closed).not.toContainEqual(one);
});

test('a card on the ground lies in a glow', async () => {
  const battle = await quietField();
  battle.game.drops.createSkillDrop(1001, { x: 0, y: 300 }, 1103, E_SkillDropType.Skill);
  battle.run(0.5);
  const efx = dropsOn(battle)[0]?.efx;
  expect([efx?.node.active, efx?.loaded]).toEqual([true, true]);
  // A door sparkles instead.
  battle.game.drops.createSkillDrop(1001, { x: 0, y: 300 }, 1102, E_SkillDropType.Door, 150);
  battle.run(0.1);
  await expect.poll(() => dropsOn(battle)[1]?.particleSystem?.getComponent(ParticleSystem)?.look).toBeTruthy();
});

test('a wall tells its strength, and is gone when that is used up', async () => {
  const battle = await quietField();
  battle.game.drops.createWall({ x: 0, y: 500 }, 30);
  const [wall] = dropsOn(battle);
  const seen = [0, 20, 20].map((harm) => {
    if (harm) wall?.reduceDoorLab(harm);
    return [wall?.label?.text, dropsOn(battle).length];
  });
  expect(seen).toEqual([
    ['30', 1],
    ['10', 1],
    ['10', 0],
  ]);
});

test('a new core changes one door of a gate that is still out of sight, and none that is seen', async () => {
  const cores = [20001, 50001, 60001];
  const battle = await quietField((me) => Object.assign(me, { team: cores, cores: Object.fromEntries(cores.map((core) => [core, 1])) }));
  const { game, manager } = battle;
  for (let i = 0; i < 2; i++) game.gates.createEvent([event(3, [5001]), event(3, [6001])], 1);
  const gates = manager.MapNodeArr.slice(-2);
  const { y } = manager.HeroNodeMapPos;
  for (const [i, gate] of gates.entries()) gate.y = y + 500 + 2000 * i;
  manager.skills.learning.learnMoreSkill([2001]);
  manager.doors.updateSkillPropDoor([2001]);
  const shown = gates.map((gate) => gate.getComponent(PropGroup)?.doors.map(({ core }) => core));
  expect(shown[0]).toEqual([50001, 60001]);
  expect(shown[1]?.filter((core) => core === 20001)).toHaveLength(1);
});

test('the doors of a gate stay in their places when they are shown in front of the battle', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  game.gates.createEvent([event(3), event(4, [550], [8])], 1);
  const group = manager.MapNodeArr.at(-1)?.getComponent(PropGroup) as PropGroup;
  const places = (): Point[] => group.doors.map(({ face }) => convertToCanvasPos(face as GameNode));
  const before = places();
  group.changePropParent(game.layers.NodeHit);
  expect(places()).toEqual(before);
  group.resumePropParent();
  expect(places()).toEqual(before);
});

test.each([
  ['a core', 4, 1, 30001, 0.5, 30, 'idle2'],
  ['a weapon', 3, 2, 2, 0.8, 30, 'idle'],
  ['a hero', 1, 4, 500, 0.3, -40, 'idle'],
])('a door that lends %s shows its figure', async (_, kind, trial, id, size, y, action) => {
  const battle = await quietField();
  battle.game.gates.createEvent([event(8, [trial], [kind])], 1);
  battle.run(0.5);
  const door = battle.manager.MapNodeArr.at(-1)?.getComponent(PropGroup)?.doors[0];
  const figure = door?.face?.getChild('spine')?.getComponent(CSpine);
  expect(door?.gift).toMatchObject({ DemoType: kind, DemoId: id, doorStr: expect.stringMatching(/. 试用$/) });
  if (door?.gift.DemoType === E_DemoType.Skill) expect(fm.GameCtrl.getCoreLevel(id)).toBe(Cfg.get('TryPlay', trial)?.SkillLv);
  expect([figure?.loaded, figure?.animation, figure?.node.scaleX, figure?.node.y]).toEqual([true, action, size, y]);
});

test.each([
  ['a card', 0],
  ['an attribute', 1],
])('who takes %s cannot take the other door of the row', async (_, taken) => {
  const battle = await quietField();
  const { game, manager } = battle;
  const y = manager.HeroNodeMapPos.y + 500;
  game.drops.createSkillDrop(1001, { x: -100, y }, 0, E_SkillDropType.Door, 150);
  game.drops.createSkillDrop(1001, { x: 100, y }, 0, E_SkillDropType.Buff, 150);
  battle.run(0.5);
  const doors = dropsOn(battle);
  const { node, collider } = doors[taken] as PropDrop;
  if (collider) game.HeroObj?.pickUps.onTouchProp(collider.tag, { node, offset: collider.offset });
  expect(doors.map((door) => isTaken(door.node))).toEqual([true, true]);
});

test.each([1101, 1201, 1301, 1401, 1501, 1701])('single door %i has a picture', async (id) => {
  const battle = await quietField();
  const { Type = 0, CF1 = 0 } = Cfg.get('Prop', id) ?? {};
  battle.game.drops.createSkillDrop(id, { x: 0, y: 0 }, CF1, dropKindOf[Type] ?? 0, 150);
  const icon = dropsOn(battle)[0]?.face.icon;
  expect(icon?.url || icon?.spriteFrame).toBeTruthy();
});

test('of two elites that fall close behind each other, the second leaves its door farther away', async () => {
  const battle = await quietField();
  const { y } = battle.manager.HeroNodeMapPos;
  for (const ahead of [300, 350]) {
    battle.game.drops.createSkillDrop(1201, { x: 0, y: y + ahead }, 0, E_SkillDropType.TTOSkill, 150);
    battle.run(0.5);
  }
  const heights = dropsOn(battle).map(({ node }) => node.y);
  // Both have grown to their full size.
  expect(dropsOn(battle).map(({ node }) => node.scaleX)).toEqual([1, 1]);
  expect(Math.max(...heights) - Math.min(...heights)).toBeGreaterThanOrEqual(150);
});

test('when all slots are taken, doors offer no new core', async () => {
  const cores = [20001, 30001, 40001, 50001, 60001, 70001, 80001];
  const battle = await quietField((me) => Object.assign(me, { team: cores, cores: Object.fromEntries(cores.map((core) => [core, 1])) }));
  const { game, manager } = battle;
  const { cards, learning } = manager.skills;
  for (let i = 0; i < 2; i++) game.gates.createEvent([event(3), event(3)], 1);
  const y = manager.HeroNodeMapPos.y + 500;
  for (const [i, card] of [7001, 8001].entries()) game.drops.createSkillDrop(1002, { x: 200 * i, y }, card, E_SkillDropType.Door, 150);
  battle.run(0.5);
  const shown = (): (number | undefined)[] =>
    [
      ...manager.MapNodeArr.flatMap((node) => node.getComponent(PropGroup)?.doors.map(({ gift }) => gift.skillType ?? 0) ?? []),
      ...dropsOn(battle).map(({ card }) => card.skillId),
    ].map((id) => Cfg.get('CoreSkill', id)?.CoreBaseId);
  const isNew = (core = 0): boolean => !cards.LearnedSkillBaseIds.includes(core);
  expect(shown().slice(-2)).toEqual([70001, 80001]);
  learning.learnMoreSkill([2001]);
  game.drops.createSkillDrop(1002, { x: 0, y: y + 500 }, 2101, E_SkillDropType.Door, 150);
  battle.run(0.5);
  const kept = dropsOn(battle).find(({ card }) => card.skillId === 2101);
  learning.learnMoreSkill([3001, 4001, 5001, 6001]);
  expect([cards.SkillFirstFull, shown().filter(isNew)]).toEqual([true, []]);
  // Cards of learnt cores stay.
  expect(kept?.card.skillId).toBe(2101);
});

test('no gate with cards is missing for players whose weapon has a core that is never offered', async () => {
  const { game, manager } = await headlessBattle({ stage: 30, grow: (me) => grow(me, 30) });
  const before = manager.MapNodeArr.length;
  for (let i = 0; i < 30; i++) game.gates.createEvent([event(3), event(3)], 1);
  expect(manager.MapNodeArr.length - before).toBe(30);
});

test('a hero who runs towards the post of a gate is led to one of its doors', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  game.gates.createEvent([event(4, [1200], [7]), event(4, [550], [8])], 1);
  const gate = manager.MapNodeArr.at(-1) as GameNode;
  gate.y = manager.HeroNodeMapPos.y + 400;
  const come = (): boolean => {
    gate.y -= 4;
    return isTaken(gate);
  };
  expect(battle.run(3, come)).toBe(true);
});

test('when the map stops, gates that the hero has passed are removed', async () => {
  const battle = await quietField();
  const { game, manager } = battle;
  for (let i = 0; i < 3; i++) game.gates.createEvent([event(2, [1], [1]), event(4, [1], [7])], 1);
  const gates = manager.MapNodeArr.slice(-3);
  const { y } = manager.HeroNodeMapPos;
  for (const [i, gate] of gates.entries()) gate.y = y + 100 * (i - 1);
  battle.run(0.1);
  // A boss stops it, once the hero has a skill.
  manager.skills.learning.learnMoreSkill([2001]);
  game.arrivals.createMonster(BOSS, { x: 0, y: y + 500 });
  battle.run(0.3);
  battle.run(0.3);
  expect(gates.map(({ isValid }) => isValid)).toEqual([false, false, true]);
  // Their pillars do not stop the hero any more.
  expect(manager.PropWallArr.every(({ isValid }) => isValid)).toBe(true);
});

/** An event pool with a single door. */
const pool = (Id: number, door: number) => ({ Id, OptionWeight: [[1, 1]], EventWeight: [[door, 1]] });
const crowd = { MinorPoolConfig: 1, MinorNumConfig: 6 };
const stages: Record<string, [rows: Rows, gift: string]> = {
  cards: [{ ...stageOf(crowd, { EventPool: 1, ...crowd }, crowd), EventPool: [pool(1, 301)] }, 'cards'],
  attributes: [{ ...stageOf({ EventPool: 1, ...crowd }, crowd), EventPool: [pool(1, 401)] }, 'damage'],
  equipment: [{ ...stageOf({ PropId: [1504], PropNum: [[6]] }, { EventPool: 1 }, crowd), EventPool: [pool(1, 1404)] }, 'attack'],
};

test.each(Object.entries(stages))('the automatic movement wins a stage of %s', async (_name, [rows, gift]) => {
  const battle = await headlessBattle({ rows });
  GameConfig.instance.OpenAutoHeroMove = true;
  const before = wealth(battle);
  expect(battle.run(90, () => battle.game.outcome.decided)).toBe(true);
  battle.run(1);
  expect(battle.server.asked.find(({ route }) => route === 'battle.level.result')?.body).toMatchObject({ Result: 1 });
  expect(Object.keys(gain(before, wealth(battle)))).toContain(gift);
});

test("a new player's first gate is explained in a paused battle until a tap", async () => {
  const battle = await headlessBattle();
  const config = GameConfig.instance;
  config.OpenAutoChooseSkill = false;
  const { layers } = battle.game;
  const { nodeGuide } = layers.nodeUIObj;
  const faces = (): number => nodeGuide.childNodes.length;
  const before = faces();
  expect(battle.run(30, () => config.IsPause && faces() > before)).toBe(true);
  const [gate] = battle.manager.MapNodeArr.flatMap((node) => node.getComponent(PropGroup) ?? []);
  nodeGuide.getComponent(Button)?.click();
  expect([config.IsPause, faces(), gate?.doors[0]?.face?.parentNode?.name]).toEqual([false, before, 'node-prop1']);
});
