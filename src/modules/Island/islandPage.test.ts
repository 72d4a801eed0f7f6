import { afterEach, expect, test } from 'vitest';
import { E_OpenId } from '../../../content/vocabulary';
import type { HeroDetail, RandomGiftInfo } from '../../auto/messages';
import { seeded, setSources } from '../../engine';
import { BaseRed, fm } from '../../framework';
import { answers, frames, open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import { E_IslandRedKey } from './E_IslandRedKey';
import type { UIIslandView } from './view/UIIslandView';
import type { UIWanderHero } from './view/UIWanderHero';
import type { UIWanderPet } from './view/UIWanderPet';

import.meta.glob(['./view/*.ts', '../Mission/view/*.ts', '../System/view/*.ts'], { eager: true });

useScreens('Island');
afterEach(() => setSources());

const hero = (ConfId: number, Star: number) => ({ ConfId, Star }) as HeroDetail;
const gift = (Id: number) => ({
  GiftInfo: { Id, Group: 1, Type: 0, Consume: [], Reward: [], RefuseReward: [], EndTime: 0 } as RandomGiftInfo,
  NextRandGiftTime: 0,
});

/** Opens the island. Returns the view and the figures on each ground. */
function visit() {
  const view = open('UI_IslandPage').IslandView as UIIslandView;
  const grounds = [view.ground, view.groundL, view.groundR, view.groundB, view.groundM];
  const figures = grounds.map((ground) => ground.children as (UIWanderHero | UIWanderPet)[]);
  return { view, figures };
}

test('all owned heroes and the companions of the line-up are on the island, even if the list arrives late', () => {
  fm.coreCtrl.coreTeam = [50001, 40001];
  const { figures } = visit();
  expect(sent).toEqual([['hero.list', null]]);
  expect(figures.map((ground) => ground.length)).toEqual([2, 1, 0, 0, 0]);
  fm.heroCtrl.SC_Hero_List({ HeroInfoList: [hero(300, 0), hero(301, 2), hero(302, -1), hero(500, 0)] });
  frames(2);
  expect(figures.map((ground) => ground.length)).toEqual([2, 2, 1, 0, 0]);
  const heroes = figures.flat().flatMap(({ uiData }) => ('heroId' in uiData ? uiData.heroId : []));
  expect(heroes.sort()).toEqual([300, 301, 500]);
});

test('buildings open unlocked functions, and show how to unlock the others', () => {
  fm.SystemCtrl.unlockFuncs = [E_OpenId.Canteen, E_OpenId.BossTrial];
  answers['island.canteen'] = { CanteenFood: 0, FoodList: [], FoodCount: 0 };
  const { view } = visit();
  const locks = [view.btn_food, view.btn_challenge, view.btn_hero, view.btn_book].map(({ ctrl_lock }) => ctrl_lock.selectedIndex);
  expect(locks).toEqual([0, 0, 1, 1]);
  // There is nobody in locked ones.
  expect([view.steam_1, view.pennant, view.banner, view.fire].map(({ visible }) => visible)).toEqual([true, true, false, false]);
  tap(view, 'btn_book');
  expect(told).toHaveLength(1);
  expect(opened('UI_LibraryView')).toBeUndefined();
  tap(view, 'btn_food');
  expect(opened('UI_FoodView')).toBeDefined();
});

test('the tower opens with the first of its challenges, and buildings have red dots', () => {
  fm.SystemCtrl.unlockFuncs = [E_OpenId.TalentChallenge];
  BaseRed.root.add(E_IslandRedKey.All);
  const { view } = visit();
  expect(view.btn_challenge.ctrl_lock.selectedIndex).toBe(0);
  const { Canteen, Library, Challenge, Rank } = E_IslandRedKey;
  for (const key of [Canteen, Library, Challenge, Rank]) BaseRed.getRed(key)?.setRed(true);
  expect([view.red_food, view.red_book, view.red_challenge, view.red_gacha].map(({ visible }) => visible)).toEqual(Array(4).fill(true));
});

test('the first hero offers the random gift while there is one', () => {
  const [first] = visit().figures.flat() as [UIWanderHero];
  expect(first.btn_event.visible).toBe(false);
  fm.taskCtrl.SC_SCRandomGiftPush(gift(1));
  expect(first.btn_event.visible).toBe(true);
  tap(first, 'btn_event');
  expect(opened('UI_TriggerGiftView2')).toBeDefined();
  fm.taskCtrl.SC_SCRandomGiftPush(gift(0));
  expect(first.btn_event.visible).toBe(false);
});

test('a hero strolls to a place, rests for five seconds, and goes on; the next visit starts at the same place', () => {
  setSources({ random: seeded(7) });
  fm.coreCtrl.coreTeam = [50001];
  const { figures } = visit();
  const [{ wanderer }, pet] = figures[0] as [UIWanderHero, UIWanderPet];
  const distance = () => Math.hypot(wanderer.x - pet.wanderer.x, wanderer.y - pet.wanderer.y);
  const place = () => ({ x: wanderer.x, y: wanderer.y });
  const anim = () => wanderer.figure.spine.spine.skeleton.animation;
  const heights: number[] = [];
  const petStart = [pet.x, pet.y];
  let nearest = distance();
  for (let round = 0; round < 5; round++) {
    const { tx, ty } = wanderer;
    heights.push(ty);
    for (let i = 0; i < 600 && (wanderer.x !== wanderer.tx || wanderer.y !== wanderer.ty); i++) {
      expect(anim()).toMatch(/stroll|run/);
      frames(1);
      nearest = Math.min(nearest, distance());
    }
    const rest = place();
    frames(290);
    expect([place(), anim()]).toEqual([rest, expect.stringContaining('idle')]);
    frames(20);
    expect([wanderer.tx, wanderer.ty]).not.toEqual([tx, ty]);
    expect(rest.x).toBeGreaterThanOrEqual(0);
    expect(rest.x).toBeLessThanOrEqual(wanderer.lx);
  }
  expect(nearest).toBeGreaterThan(20);
  expect(Math.max(...heights) - Math.min(...heights)).toBeGreaterThan(20);
  expect([pet.x, pet.y]).not.toEqual(petStart);
  // Who is further down stands in front.
  expect(Math.sign(wanderer.figure.node.depth - pet.node.depth)).toBe(Math.sign(wanderer.y - pet.y));
  const last = fm.canteenCtrl.islandHeroPos.get(0);
  opened('UI_IslandPage')?.close();
  frames(30);
  expect(opened('UI_IslandPage')).toBeUndefined();
  const [again] = visit().figures[0] as [UIWanderHero];
  expect(Math.hypot(again.wanderer.x - (last?.x ?? 0), again.wanderer.y - (last?.y ?? 0))).toBeLessThan(10);
});

test('a hero who crosses his ground walks around the pet in the middle', () => {
  fm.coreCtrl.coreTeam = [50001];
  const [{ wanderer }, pet] = visit().figures[0] as [UIWanderHero, UIWanderPet];
  const [middle, y] = [wanderer.lx / 2, wanderer.ly / 2];
  pet.setPosition(middle, y);
  wanderer.figure.setPosition(0, y);
  Object.assign(wanderer, { tx: wanderer.lx, ty: y });
  wanderer.setOut();
  let nearest = middle;
  while (!wanderer.step(1 / 60)) nearest = Math.min(nearest, Math.hypot(wanderer.x - middle, wanderer.y - y));
  expect(wanderer.x).toBe(wanderer.lx);
  expect(nearest).toBeGreaterThan(20);
  // He looks where he goes.
  expect(wanderer.figure.spine.scaleX).toBe(1);
  Object.assign(wanderer, { tx: 0, ty: 0 });
  const { spine } = wanderer.figure;
  wanderer.rest();
  expect(spine.spine.skeleton.animation).toMatch(/idle/);
  wanderer.setOut();
  wanderer.step(1 / 60);
  expect([spine.scaleX, spine.spine.skeleton.animation]).toEqual([-1, 'stroll']);
});
