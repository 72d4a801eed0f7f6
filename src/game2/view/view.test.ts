import { expect, test, vi } from 'vitest';
import { CLoader } from '../../battle/role/CLoader';
import { CSpine } from '../../battle/role/CSpine';
import { Mist } from '../../battle/scene/Mist';
import { currentScene, GameNode, input, Label, MotionTrail, type Point, registerScene, Sprite, seeded, setSources } from '../../engine';
import { Cfg, fm, type Screens, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { frames, open, opened, settle, tap, useScreens } from '../../screens.fixture';
import { E_Game2Outcome, FOE_TEAM, HERO, HERO_ROW, LOGIC_FRAME } from '../control/Game2Const';
import type { Game2Ctrl } from '../control/Game2Ctrl';
import '../enterGame2';
import { Game2Entity } from '../role/Game2Entity';
import { SkillEntityArcaneMissiles } from '../skill/SkillEntityArcaneMissiles';
import { SkillEntityLaser } from '../skill/SkillEntityLaser';
import { assets } from './assets';
import type { RoleFigure } from './RoleFigure';

useScreens('Game2');

/** Names of the pictures that the player sees on a node. */
const pictures = (node: GameNode): string[] =>
  node.active ? [node.getComponent(Sprite)?.spriteFrame?.name ?? '', ...node.childNodes.flatMap(pictures)] : [];

async function begin(): Promise<Screens['UI_Game2']> {
  const loaded = assets.load(HERO_ROW);
  await settle();
  await loaded;
  fm.game2SenarioCtrl.onBeforeGameStart();
  const view = open('UI_Game2');
  frames(30);
  return view;
}

/** Adds a big monster. */
function addElite(battle: Game2Ctrl): Game2Entity {
  const elite = new Game2Entity(999, battle, 600, -300);
  elite.init(false, Cfg.allArr('Game2Wave').find(({ MonsterId }) => Cfg.get('Pokedex', MonsterId)?.Prefab)?.MonsterId ?? 0, FOE_TEAM);
  battle.roleMap.set(999, elite);
  return elite;
}

test.each([
  ['a victory', E_Game2Outcome.Won, 'idle_cheering', E_AudioKey.WIN],
  ['a defeat', E_Game2Outcome.Lost, 'dizzy', E_AudioKey.FAIL],
])('the screen shows the ground, the health of the hero and of monsters that were hit, and %s', async (_, outcome, anim, sound) => {
  const stopMusic = vi.spyOn(soundMgr, 'stopMusic');
  const { battle, field, ctrl_end, hero, light, mist } = await begin();
  const bars = (): string[] => pictures(field.node).filter((name) => /^default_hp_(hero|mons)/.test(name));
  expect(bars()).toEqual(['default_hp_hero.png']);
  [...battle.roleMap.values()].find(({ team }) => team === FOE_TEAM)?.getDamage(1);
  frames(10);
  expect(bars()).toEqual(['default_hp_mons.png', 'default_hp_hero.png']);
  expect(pictures(field.ground.node).filter((name) => name.startsWith('bg_scene'))).toHaveLength(4);
  // Monsters come out of the mist, which covers the upper end of the screen.
  const fogs = mist.node.getComponentsInChildren(Mist).map(({ node }) =>
    [0, 1].flatMap((end) => {
      const { x, y } = node.toWorld((end - node.anchorX) * node.width, (end - node.anchorY) * node.height, { x: 0, y: 0 });
      return [Math.round(x), Math.round(y)];
    }),
  );
  expect(fogs).toEqual([[-20, 924, 770, 1354]]);

  const { body } = field.roles.get(HERO) as RoleFigure;
  if (outcome === E_Game2Outcome.Won) battle.outcome = outcome;
  else battle.hero?.getDamage(battle.hero.hp);
  frames(30);
  expect([body.getComponent(CSpine)?.animation, field.heroLayer.active]).toEqual([anim, true]);
  frames(90);
  // The large figure stands in its place.
  expect([field.heroLayer.active, stopMusic.mock.calls.length]).toEqual([false, 1]);
  expect([ctrl_end.selectedIndex, hero.uiData, light.uiData]).toEqual([
    outcome,
    expect.objectContaining({ anim }),
    { isWin: outcome === E_Game2Outcome.Won },
  ]);
  expect(soundMgr.playEffect).toHaveBeenCalledWith(sound);
});

test('a monster winces at each hit, and then stands again', async () => {
  const { battle, field } = await begin();
  const monster = [...battle.roleMap.values()].find(({ team }) => team === FOE_TEAM) as Game2Entity;
  // Out of the hero's reach.
  monster.x = 3000;
  const { body } = field.roles.get(monster._uid) as RoleFigure;
  const poses = [1, 2].flatMap(() => {
    monster.getDamage(1);
    return [6, 40].map((wait) => {
      frames(wait);
      return pictures(body).join('').replace(/_.*/, '');
    });
  });
  expect(poses).toEqual(['hurt', 'idle', 'hurt', 'idle']);
});

test('the hero and big monsters change their colour for a moment when they are hit, and the hero loses red numbers', async () => {
  const { battle, field } = await begin();
  const elite = addElite(battle);
  frames(6);
  for (const role of [battle.hero as Game2Entity, elite]) {
    const colour = vi.spyOn(field.roles.get(role._uid)?.body.getComponent(CSpine) as CSpine, 'setMaterial');
    role.getDamage(7);
    frames(20);
    expect(colour.mock.calls.map(([material]) => material !== null)).toEqual([true, false]);
  }
  const lost = field.hpNumberLayer.childNodes.filter((node) => node.getComponent(Label)?.text === '7');
  expect(lost.map(({ color }) => color)).toEqual([0xff6a5a, 0xffffff]);
  // They jump out of whom they belong to.
  const ways = [battle.hero as Game2Entity, elite].map(({ x, y }, i) => Math.hypot((lost[i]?.x ?? 0) - x, (lost[i]?.y ?? 0) + y));
  expect(Math.max(...ways)).toBeLessThan(200);
});

test('a big monster bursts when it dies', async () => {
  const { battle, field } = await begin();
  const elite = addElite(battle);
  frames(6);
  const { node } = field.roles.get(elite._uid) as RoleFigure;
  elite.getDamage(elite.hp);
  frames(40);
  const blasts = node.childNodes.filter((child) => child.name === 'blast' && child.getComponent(CSpine)?.loaded);
  expect([blasts.length, node.getChild('body')?.opacity]).toEqual([3, 0]);
  frames(40);
  expect(node.isValid).toBe(false);
});

test('a finger on the field steers the hero, until the battle is over', async () => {
  const { battle, joy, joy2, txt_hint } = await begin();
  const look = (): unknown[] => {
    frames(1);
    return [battle.moving, joy.isShown, Math.round(joy.x - joy2.x), Math.round(joy.y - joy2.y)];
  };
  expect(txt_hint.isShown).toBe(true);
  input.start(0, 300, 300);
  expect([txt_hint.isShown, look()]).toEqual([false, [false, true, 0, 0]]);
  input.move(0, 340, 270);
  expect([look(), battle.mx, battle.my]).toEqual([[true, true, 40, 30], 40, 30]);
  input.move(0, 300, 900);
  expect(look()).toEqual([true, true, 0, -103]);
  input.end(0, 300, 900);
  expect(look().slice(0, 2)).toEqual([false, false]);
  // The phone may take the finger away, for instance for a call.
  input.start(0, 300, 300);
  input.move(0, 340, 270);
  input.cancel(0);
  expect(look().slice(0, 2)).toEqual([false, false]);
  input.start(0, 300, 300);
  input.move(0, 340, 270);
  battle.outcome = E_Game2Outcome.Won;
  expect(look().slice(0, 2)).toEqual([false, false]);
  input.end(0, 340, 270);
});

test('figures turn to where they go, and stand when they stop', async () => {
  const { battle, field } = await begin();
  const { body } = field.roles.get(HERO) as RoleFigure;
  const pose = (x: number, y: number): unknown[] => {
    Object.assign(battle, { moving: x !== 0 || y !== 0, mx: x, my: y });
    frames(12);
    return [body.getComponent(CSpine)?.animation, Math.sign(body.scaleX)];
  };
  expect([pose(0, 0), pose(-1, 1), pose(-1, 0), pose(1, -1), pose(1, 0), pose(0, 0)]).toEqual([
    ['idle', 1],
    ['stroll', -1],
    ['stroll', -1],
    ['run', 1],
    ['run', 1],
    ['idle', 1],
  ]);
  const standing = Array.from({ length: 12 }, () => {
    frames(1);
    return body.toWorld(0, 0, { x: 0, y: 0 }).x;
  });
  expect(new Set(standing).size).toBe(1);
  // They glide in every frame, although the battle goes on in longer steps.
  Object.assign(battle, { moving: true, mx: 1, my: 0 });
  frames(12);
  const { node } = field.roles.get(HERO) as RoleFigure;
  const places = Array.from({ length: 9 }, () => {
    frames(1);
    return node.x;
  });
  for (const [i, x] of places.slice(1).entries()) expect(x - (places[i] ?? 0)).toBeCloseTo(5, 0);
  const monsters = [...field.roles.values()].filter(({ role }) => !role.isHero);
  expect(monsters.filter(({ node }) => !pictures(node).join(''))).toEqual([]);
});

test('everything is shown where it is, the screen follows the hero, and what is gone disappears', async () => {
  setSources({ random: seeded(1) });
  const music = vi.spyOn(soundMgr, 'playBGM');
  const { battle, field } = await begin();
  const hero = battle.hero as Game2Entity;
  const figure = (field.roles.get(HERO) as RoleFigure).node;
  const place = (node: GameNode, x = 0, y = 0): Point => node.toWorld(x, y, { x: 0, y: 0 });
  const start = place(figure);
  // Above the lower edge, so that the player sees what comes.
  expect([start.x, start.y > 200, start.y < 500]).toEqual([375, true, true]);
  const elite = addElite(battle);
  /** Whether a place on the screen is that of a role or skill. They move while the next step is awaited. */
  const fits = ({ x, y }: Point, at: Point, reach = 150): boolean => {
    const from = place(figure);
    return Math.hypot(x - from.x - (at.x - hero.x), y - from.y + (at.y - hero.y)) < reach;
  };
  /** Rows of Effect of the skills that the player has seen. */
  const skills = new Set<number>();
  /** What was seen of roles and missiles: names of pictures, and movements. */
  const poses = new Set<string>();
  const wrong = new Set<string>();
  const check = (isRight: boolean, what: string): void => void (isRight || wrong.add(what));
  Object.assign(battle, { moving: true, mx: 0, my: -1 });
  for (let i = 0; i < 900 && skills.size < 6; i++) {
    frames(1);
    if (i === 120) battle.moving = false;
    for (const { node, role, bar, body } of field.roles.values()) {
      if (body.x) poses.add('leap');
      check(fits(place(node), role), 'role');
      for (const name of pictures(node)) poses.add(name.replace(/(_\d+)?\.png/, ''));
      if (!bar.node.active) continue;
      check(fits(place(bar.node), role, 300), 'bar');
      const life = bar.node.childNodes[0]?.getComponent(Sprite);
      check(life?.fillMethod === 'horizontal' && life.fillRange === role.hp / role.hpMax, 'health');
      check(pictures(bar.node)[0] === 'default_hp_bg.png', 'frame of the bar');
    }
    // Nobody dies.
    for (const role of battle.roleMap.values()) role.hp = role.hpMax;
    for (const { node, skill } of field.skills.values()) {
      if (node.getComponent(MotionTrail)?.spriteFrame) poses.add('tail');
      const look = node.childNodes[0] as GameNode;
      const signs = pictures(node).join('');
      if (signs || look.getComponent(CSpine)?.loaded) skills.add(skill.effectId);
      if (skill instanceof SkillEntityLaser) check(signs.includes('glare'), 'glare at the end of the ray');
      check(fits(place(node), skill), 'skill');
      if (skill instanceof SkillEntityLaser) {
        if (skill.target) check(fits(place(look, 0, -400), skill.target), 'end of the ray');
        continue;
      }
      // Missiles turn on their way.
      const [from, to] = [place(look), place(look, 0, 1)];
      const ahead = (to.x - from.x) * skill.logicX.delta - (to.y - from.y) * skill.logicY.delta;
      check(ahead >= 0 || skill.moveTime > 0 || skill.targetId > 0, 'direction');
    }
  }
  expect([skills.size, [...wrong]]).toEqual([6, []]);
  expect(place(figure)).toEqual({ x: expect.closeTo(start.x), y: expect.closeTo(start.y) });
  const tiles = field.ground.node.childNodes.map((tile) => place(tile));
  expect([0, 667, 1334].filter((height) => !tiles.some(({ x, y }) => Math.abs(y - height) < 402 && Math.round(x) === 375))).toEqual([]);
  const numbers = field.hpNumberLayer.childNodes.map((number) => Number(number.getComponent(Label)?.text));
  expect([numbers.length > 0, numbers.every((harm) => harm > 0)]).toEqual([true, true]);
  expect([...poses]).toEqual(expect.arrayContaining(['ring', 'idle', 'hurt', 'leap', 'tail']));
  expect(field.roles.get(elite._uid)?.body.getComponent(CSpine)?.loaded).toBe(true);
  // Who stands nearer covers the others.
  const ranks = [...field.roles.values()].sort((a, b) => b.node.y - a.node.y).map(({ node }) => node.depth);
  expect([ranks, new Set(ranks).size > 1]).toEqual([ranks.toSorted((a, b) => a - b), true]);
  // Monsters crowd around the hero, but not into each other.
  const foes = battle.enemiesNear(hero.team, hero, 400);
  const gaps = foes.flatMap((a) => foes.filter((b) => b !== a).map((b) => Math.hypot(a.x - b.x, a.y - b.y)));
  expect(Math.min(...gaps)).toBeGreaterThan(15);

  // The last area.
  battle.areaIndex = 99;
  for (const role of battle.roleMap.values()) if (!role.isHero) role.getDamage(role.hp);
  frames(660);
  const layers = [field.entityLayer, field.hpLayer, field.skillLayer, field.hpNumberLayer];
  expect(layers.map(({ childNodes }) => childNodes.length)).toEqual([0, 0, 0, 0]);
  expect(music).toHaveBeenCalledWith(E_AudioKey.BGM_BATTLE);
  for (const sound of [E_AudioKey.HERO_HURT, E_AudioKey.MONS_HIT, E_AudioKey.MONS_DIE, 'a_skill_dark_shoot'])
    expect(soundMgr.playEffect).toHaveBeenCalledWith(sound);
});

test('the battle can be paused, run step by step, and left', async () => {
  registerScene('MainScene', () => new GameNode());
  const view = await begin();
  const { battle, field } = view;
  const elite = addElite(battle);
  battle.addSkillEntity(new SkillEntityArcaneMissiles(battle.hero as Game2Entity, elite));
  battle.addSkillEntity(new SkillEntityLaser(battle.hero as Game2Entity, elite));
  frames(6);
  const [tail] = field.skillLayer.getComponentsInChildren(MotionTrail);
  const [ray] = field.skillLayer.getComponentsInChildren(CSpine);
  const speeds = (): unknown[] => [
    ...[HERO, elite._uid].map((uid) => field.roles.get(uid)?.body.getComponent(CSpine)?.timeScale),
    ray?.timeScale,
    Number(tail?.active),
  ];
  const look = (): unknown => [battle.time, pictures(field.node)];
  const button = (): unknown[] => [view.txt_pause.text, view.btn_pause.ctrl_pause.selectedIndex];
  tap(view, 'btn_pause');
  const still = look();
  frames(30);
  expect([look(), button(), speeds()]).toEqual([still, ['继续', 1], [0, 0, 0, 0]]);
  // Colliders can be shown.
  const parts = [1, 2, 3].map(() => {
    tap(view, 'btn_pos_debug');
    frames(1);
    return view.content.node.childNodes.length;
  });
  expect(parts).toEqual([parts[0], (parts[0] ?? 0) - 1, parts[0]]);
  const { time } = battle;
  const steps = [1, 2].map((count) => {
    tap(view, 'btn_one_frame');
    expect(battle.time).toBeCloseTo(time + count * LOGIC_FRAME);
    return field.roles.get(elite._uid)?.node.x;
  });
  expect(steps[0]).not.toBe(steps[1]);
  tap(view, 'btn_pause');
  frames(30);
  expect([battle.time > time + 3 * LOGIC_FRAME, button(), speeds()]).toEqual([true, ['暂停', 0], [1, 1, 1, 1]]);
  tap(view, 'btn_pause');
  const silence = vi.spyOn(soundMgr, 'stopMusic');
  tap(view, 'btn_exit');
  frames(6);
  expect(silence).toHaveBeenCalledOnce();
  // The clips of other battles move.
  expect(CLoader.clock.IsPause).toBe(false);
  expect([currentScene()?.name, opened('UI_Game2'), battle.roleMap.size]).toEqual(['MainScene', undefined, 0]);
});
