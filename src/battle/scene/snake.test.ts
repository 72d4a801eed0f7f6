import { afterEach, expect, test, vi } from 'vitest';
import { E_ItemId } from '../../../content/vocabulary';
import { soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { T_GameMode } from '../../modules/shared/E_Game';
import { E_EffectId } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { SnakeLife } from '../role/snake/SnakeLife';
import type { SnakeNode } from '../role/snake/SnakeNode';

const GROUPS = 4;
const SIZE = 3;
const SPACE = 80;

afterEach(() => vi.restoreAllMocks());

/** A battle against a short dragon on a long path. The hero does not shoot. */
async function fight(grow = true, groups = GROUPS): Promise<HeadlessBattle> {
  const head = {
    Id: 1,
    HeadSpine: 12001,
    MoveSpeed: 200,
    CrazySpeed: 100,
    CrazyTime: 1000,
    BackSpeed: -160,
    BackTime: 3000,
    Atk: 100,
    Size: SIZE,
  };
  const battle = await headlessBattle({
    mode: T_GameMode.Snake,
    // The path is that of the dragon which the page shows.
    answers: { 'dragon.fight.info': () => ({ DragonId: 2, NextStage: 1 }) },
    rows: {
      LoongHead: [
        { ...head, SnakeNodeIndent: SPACE },
        {
          Id: 2,
          mapArr: [
            [-400, 500],
            [400, 500],
            [400, 100],
            [-400, 100],
            [-400, -100],
          ],
        },
      ],
      LoongStage: [{ Id: 1, ATK_CF: 10_000, HP_CF: 10_000 }],
      LoongBody: Array.from({ length: groups }, (_, i) => ({ Id: i + 1, Hp1: 1000, Hp2: 1000 })),
    },
    grow(me) {
      me.items[E_ItemId.DragonTicket] = 1;
    },
  });
  battle.manager.skills.firing.createSkill = () => {};
  if (grow) expect(battle.run(20, () => chain(battle).length === 1 + GROUPS * SIZE)).toBe(true);
  return battle;
}

/** Segments from the tail to the head. */
function chain({ game }: HeadlessBattle): SnakeNode[] {
  const nodes: SnakeNode[] = [];
  for (let node = game.snake.snakeRoot; node; node = node.next) nodes.push(node);
  return nodes;
}

/** Damages the segment with this index; the head is the last one. */
const strike = (battle: HeadlessBattle, index: number, harm = 99_999): void => {
  chain(battle).at(index)?.snake.life.reduceHp({ harm, isCrit: false });
};

const isWhole = (battle: HeadlessBattle): boolean =>
  chain(battle).every(({ pos, prev, isInChain }) => isInChain && (!prev || Math.abs(pos - prev.pos - SPACE) < 0.01));

test.each<[who: string, index: number]>([
  ['behind the head', -2],
  ['in the middle', -2 - SIZE],
  ['at the tail', 1],
])('a group %s dies as one, and the chain closes', async (_, index) => {
  const battle = await fight();
  const { snake } = battle.game;
  strike(battle, -1);
  strike(battle, index, 400);
  strike(battle, index, 400);
  expect([snake.snakeLen, chain(battle).at(index)?.group?.hp]).toEqual([GROUPS, 200]);
  strike(battle, index, 400);
  expect([snake.snakeLen, chain(battle).length]).toEqual([GROUPS - 1, 1 + (GROUPS - 1) * SIZE]);
  expect(battle.run(3, () => isWhole(battle))).toBe(true);
  // After a short recoil the dragon goes on.
  battle.run(0.3);
  const head = chain(battle).at(-1);
  const { pos = 0 } = head ?? {};
  battle.run(0.5);
  expect(head?.pos).toBeGreaterThan(pos);
});

test('the tail of the dragon waits until a gap has closed', async () => {
  const battle = await fight();
  strike(battle, -2 - SIZE);
  const tail = (): number => Math.round(chain(battle)[0]?.pos ?? 0);
  const before = tail();
  battle.run(0.1);
  expect([isWhole(battle), tail()]).toEqual([false, before]);
});

test('a group of the dragon that dies while it appears does not grow, and no part jumps', async () => {
  // At the start half of this dragon is on the field.
  const groups = 10;
  const battle = await fight(false, groups);
  const head = () => chain(battle).at(-1)?.pos ?? 0;
  expect(battle.run(20, () => chain(battle).length % SIZE === 0)).toBe(true);
  // The dragon can be aimed at from any distance.
  expect(battle.game.targets.getNearSlimes({ x: 0, y: 0 })).not.toBeNull();
  let last = head();
  strike(battle, 1);
  expect(battle.game.snake.snakeLen).toBe(groups - 1);
  for (let i = 0; i < 300; i++) {
    battle.step();
    expect(Math.abs(head() - last)).toBeLessThan(15);
    last = head();
  }
  expect(chain(battle).filter(({ group }) => group?.bodyDie)).toEqual([]);
});

test.each<[how: string, killed: number, end: 'falls' | 'falls last' | 'pauses' | 'dies' | 'flees', told: number, harm: number]>([
  ['fell', GROUPS, 'falls', 10_000, 0],
  ['fell after the hero', GROUPS, 'falls last', 10_000, 0],
  ['fell when the player is about to leave', GROUPS, 'pauses', 10_000, 0],
  ['has lost a quarter when the hero dies', 1, 'dies', 2500, 3000],
  ['is wounded when the hero dies', 0, 'dies', -1, 500],
  ['has lost a part when the hero flees', 1, 'flees', -1, 0],
])('a dragon that %s is told so', async (_, killed, end, told, harm) => {
  const battle = await fight();
  const { game, server } = battle;
  const sounds = vi.spyOn(soundMgr, 'playEffect');
  strike(battle, 1, 200);
  if (end === 'falls last') {
    game.HeroObj?.life.reduceHp(1e9);
    battle.run(1);
  }
  for (let i = 0; i < killed; i++) strike(battle, -2);
  if (end === 'dies') game.HeroObj?.life.reduceHp(1e9);
  if (end === 'pauses') game.pause.onBtnPause();
  if (end === 'flees') game.outcome.openFail(1);
  const effects = vi.spyOn(game.gameMgr.effects, 'playMcOrSpine');
  const head = chain(battle).at(-1)?.snake.node;
  battle.run(4);
  // Nothing is left of a dragon that fell.
  expect(head?.opacity).toBe(killed === GROUPS ? 0 : 255);
  expect(effects.mock.calls.some(([id]) => id === E_EffectId.BossBlast)).toBe(killed === GROUPS);
  expect(sounds.mock.calls.some(([sound]) => sound === E_AudioKey.BOSS_DIE)).toBe(killed === GROUPS);
  expect(server.asked.filter(({ route }) => route === 'dragon.fight.end').map(({ body }) => body)).toEqual([{ result: told, Harm: harm }]);
  expect(server.solo.me.best.dragon).toBe(100_000 + Math.max(0, told));
  expect(GameConfig.instance.IsPause).toBe(true);
});

test('bonuses against bosses count for the dragon, those against small monsters do not', async () => {
  const battle = await fight();
  const { firing, stats } = battle.manager.skills;
  Reflect.deleteProperty(firing, 'createSkill');
  const hit = vi.spyOn(SnakeLife.prototype, 'reduceHp');
  const harm = (bonus: object): number => {
    Object.assign(stats.PlayerAttr, { DmgCF: 0, MinorDmg: 0, BossDmg: 0, CritRate: 0, ...bonus });
    hit.mockClear();
    const shot = () => hit.mock.calls.find(([{ harmFrom }]) => harmFrom === 1001011)?.[0].harm;
    battle.run(10, () => shot() !== undefined);
    return shot() ?? 0;
  };
  const plain = harm({});
  expect(plain).toBeGreaterThan(0);
  expect([harm({ MinorDmg: 5000 }), harm({ BossDmg: 5000 })]).toEqual([plain, expect.closeTo(1.5 * plain)]);
});

test('the dragon rages for a second when a part of it dies', async () => {
  const battle = await fight();
  Object.assign(GameData.I.DragonData?.Dragon ?? {}, { InitCrazy: 10_000 });
  const advance = (): number => {
    const before = chain(battle).at(-1)?.pos ?? 0;
    battle.run(0.5);
    return Math.round((chain(battle).at(-1)?.pos ?? 0) - before);
  };
  // Until its first rage is over.
  battle.run(1);
  const calm = advance();
  strike(battle, 1);
  expect([calm, advance(), advance(), advance()]).toEqual([100, 150, 150, 100].map((way) => expect.closeTo(way, -1)));
});

test('the dragon bites once and backs off', async () => {
  const battle = await fight();
  const { snake, HeroObj, layers } = battle.game;
  const full = HeroObj?.life.RealHp ?? 0;
  // It comes out of a cloud.
  expect(layers.NodeSnake.getChild('snakeCloud')?.x).toBe(-400);
  const effects = vi.spyOn(battle.manager.effects, 'playMcOrSpine');
  expect(battle.run(30, () => snake.pace.isBacking)).toBe(true);
  expect(effects.mock.calls.map(([id]) => id)).toEqual([E_EffectId.HitSlime]);
  // The mark of its next bite.
  const mark = layers.NodeSnake.getChild('snakeMark');
  const size = mark?.scaleX;
  HeroObj?.walk.move(60, 0);
  battle.run(0.2);
  expect([mark?.active, mark?.scaleX === size, mark?.x]).toEqual([true, false, HeroObj?.node.x]);
  battle.run(0.8);
  expect(full - (HeroObj?.life.RealHp ?? 0)).toBe(100);
  expect(chain(battle).at(-1)?.pos).toBeLessThan(snake.path.length);
});
