import { expect, test, vi } from 'vitest';
import { HERO_CORE } from '../../../content/vocabulary';
import { DebugCtrl } from '../../debug/DebugCtrl';
import { input } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import { headlessBattle } from '../headless.fixture';

test('a touch of a skill slot chooses no cards, but steers the hero like any other', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { offers, layers, HeroObj } = battle.game;
  const choose = vi.spyOn(offers, 'showUIChooseDlg').mockImplementation(() => {});
  const [slot] = layers.NodeMySkill.childNodes;
  const { x, y } = slot?.toWorld(0, 0, { x: 0, y: 0 }) ?? { x: 0, y: 0 };
  input.start(0, x, y);
  input.end(0, x, y);
  input.start(0, x, y);
  input.move(0, x + 30, y);
  input.end(0, x + 30, y);
  expect([choose.mock.calls, HeroObj?.node.x]).toEqual([[], expect.closeTo(30 / 0.8)]);
  // The joystick is not seen.
  expect(layers.nodeUIObj.Wheel.node.opacity).toBe(0);
});

test('a tap on a skill slot offers its cards to testers', async () => {
  vi.spyOn(DebugCtrl.prototype, 'canCheat', 'get').mockReturnValue(true);
  vi.spyOn(DebugCtrl.prototype, 'enterBattle').mockImplementation(() => {});
  const { offers, layers } = (await headlessBattle({ rows: { Area: [] } })).game;
  const choose = vi.spyOn(offers, 'showUIChooseDlg').mockImplementation(() => {});
  const { x, y } = layers.NodeMySkill.childNodes[0]?.toWorld(0, 0, { x: 0, y: 0 }) ?? { x: 0, y: 0 };
  input.start(0, x, y);
  input.end(0, x, y);
  expect(choose.mock.calls).toEqual([[true, true, HERO_CORE]]);
  vi.restoreAllMocks();
});

test('a finger on the screen stops the automatic movement until a second after it has left', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { HeroObj } = battle.game;
  GameConfig.instance.OpenAutoHeroMove = true;
  const isMoving = (): boolean => {
    const x = HeroObj?.node.x;
    return battle.run(3, () => HeroObj?.node.x !== x);
  };
  const seen = [isMoving()];
  input.start(0, 200, 300);
  seen.push(isMoving());
  // A second finger goes on.
  input.start(1, 300, 300);
  input.end(0, 200, 300);
  seen.push(isMoving());
  input.end(1, 300, 300);
  seen.push(isMoving());
  // The browser takes a finger away, for example for a gesture of its own.
  input.start(0, 200, 300);
  input.cancel(0);
  seen.push(isMoving());
  expect(seen).toEqual([true, false, false, true, true]);
});

test("two quick taps or a swipe up fire the hero's own skill once it is charged", async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { heroPower } = battle.game;
  GameConfig.instance.OpenAutoHeroSkill = false;
  const draw = (x = 0, y = 0): void => {
    input.start(0, 200, 300);
    if (x || y) input.move(0, 200 + x, 300 + y);
    input.end(0, 200 + x, 300 + y);
  };
  const taps = (pause: number) => () => {
    draw();
    battle.run(pause);
    draw();
  };
  const firedBy = (gesture: () => void, charge = 1): boolean => {
    battle.run(1);
    heroPower.addHeroSkillPower(charge);
    const cast = vi.spyOn(heroPower, 'cast');
    gesture();
    const fired = cast.mock.calls.length > 0;
    cast.mockRestore();
    return fired;
  };
  expect(firedBy(taps(0.1), 0.1)).toBe(false);
  const nudges = (): void => {
    draw(20);
    draw(20);
  };
  const gestures = [taps(0.1), () => draw(20, 200), taps(0.5), () => draw(200, 150), nudges];
  expect(gestures.map((gesture) => firedBy(gesture))).toEqual([true, true, false, false, false]);
});
