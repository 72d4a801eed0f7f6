import { expect, test } from 'vitest';
import { Monster } from '../../../content/tables';
import { fm } from '../../framework';
import type { Cell } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import type { Rows } from '../offline.fixture';
import { PropDrop } from '../prop/PropDrop';
import type { Slime } from '../role/monster/Slime';

/** Scrolls until the hero is at this height. He has no skills, because new levels and choices of cards would pause the battle. */
function goTo({ game, manager, step }: HeadlessBattle, y: number, dt?: number): void {
  const way = y - manager.HeroNodeMapPos.y;
  for (const layer of game.layers.scrolling) layer.y -= way;
  manager.skills.records.MySkillArr.length = 0;
  game.HeroObj?.life.HeroInvincible(1000);
  step(dt);
}

/** The first stage, with these lines in place of its own. */
function linesOf(...lines: Partial<NonNullable<Rows['Area']>[number]>[]): Rows {
  return { Area: lines.map((line, i) => ({ Id: i + 1, Stage: 1, Area: i + 1, ...line })) };
}

/** The monsters by their cell on this line, as "column row". */
function cellsOf({ game, manager }: HeadlessBattle, line: number): Map<string, Slime> {
  const first = game.lines.getPos(line, [0, 0]);
  return new Map(
    manager.monsters.SlimesArr.map((monster) => {
      const { x, y } = monster.node;
      return [`${(x - first.x) / game.lines.spaceX} ${(y - first.y) / game.lines.SingleMonsterHeight}`, monster];
    }),
  );
}

test.each([60, 20])(
  'a stage is created two lines at a time, five monsters at once, without overlaps or gaps, at %i frames a second',
  async (rate) => {
    const battle = await headlessBattle({ stage: 11 });
    const { game, manager } = battle;
    const { cells, lines } = game;
    const length = GameConfig.instance.MapConfig.FinallyLineCount;
    expect(length).toBeGreaterThan(50);
    battle.run(2, () => game.heroIn);

    const born = new Set(manager.monsters.SlimesArr.map(({ uuid }) => uuid));
    const places = new Set<string>();
    let last = -1;
    let most = 0;
    const end = lines.getPos(length, [0, 0]).y;
    for (let time = 0, y = manager.HeroNodeMapPos.y; y < end; time += 1 / rate, y += 720 / rate) {
      goTo(battle, y, 1 / rate);
      const ahead = Math.max(game.HeroLine, 0) + 1;
      // All lines that a screen can show exist already, and at most two more.
      const isBuilt = [ahead, ahead + 1, ahead + 4].map((line) => cells.NullPosInfo.has(line));
      expect(isBuilt).toEqual([ahead <= length, ahead < length, false]);
      // Summoned monsters and the parts of split ones may appear anywhere.
      for (const { uuid, IsInvincible } of manager.monsters.SlimesArr) if (IsInvincible) born.add(uuid);
      const newcomers = manager.monsters.SlimesArr.filter(({ uuid, IsSummon }) => !born.has(uuid) && !IsSummon);
      if (newcomers.length) {
        expect([newcomers.length <= 5, time - last >= 0.08]).toEqual([true, true]);
        last = time;
      }
      for (const { uuid, node } of newcomers) {
        born.add(uuid);
        // New monsters appear out of sight.
        expect(node.y - y).toBeGreaterThan(1150);
        const place = `${node.x} ${node.y}`;
        expect(places).not.toContain(place);
        places.add(place);
      }
      most = Math.max(most, game.layers.NodeMap.childNodes.length);
    }
    expect(born.size).toBeGreaterThan(300);
    expect(most).toBeLessThan(100);
  },
);

test('positions are converted to cells and back, and a gate moves everything behind it up', async () => {
  const battle = await headlessBattle({ rows: linesOf(...Array.from({ length: 10 }, () => ({ MinorPoolConfig: 1, MinorNumConfig: 20 }))) });
  const { lines } = battle.game;
  const read = (y: number): number[] => {
    const pos = { x: 68, y };
    return [lines.getSlimeLineByPos(pos), lines.getSlimeLineYByPos(pos), lines.getSLimeLineXByPos(pos)];
  };
  const cell: Cell = [3, 4];
  expect([lines.getPos(2, cell), read(1300), read(90)]).toEqual([{ x: 68, y: 1300 }, [2, 4, 3], [-1, -1, 3]]);
  const depth = lines.getZIndex(900);
  expect(lines.getZIndex(950)).toBe(depth - 10);

  lines.addEventCountData(3, 1650);
  expect([2, 3, 9].map((line) => lines.getPos(line, cell).y)).toEqual([1300, 2000, 5000]);
  expect([read(1300), read(2000), read(5000)]).toEqual([
    [2, 4, 3],
    [3, 4, 3],
    [9, 4, 3],
  ]);
  expect(lines.getZIndex(900)).toBe(depth);

  // A gate on an existing line moves its monsters up.
  const heights = (): number[] => battle.manager.monsters.SlimesArr.map(({ node }) => node.y);
  const before = heights();
  lines.addEventCountData(1, 650);
  expect(heights()).toEqual(before.map((y) => (y < 650 ? y : y + 200)));
  expect([read(1700), read(2200)]).toEqual([
    [2, 8, 3],
    [3, 4, 3],
  ]);
});

test('a formation gets its cells, and single monsters get free cells with room around elites', async () => {
  // The last place is outside of the line.
  const GroupList = [1, 6, 7, 16, 17, 30, 55, 61];
  const GroupMonsterList = ['100', '100', '101', '202', '101', 'P-501', '102', '100'];
  const crowd = { MinorPoolConfig: 1, MinorNumConfig: 99 };
  const throwers = { MinorPoolConfig: 2, MinorNumConfig: 50 };
  const battle = await headlessBattle({
    rows: {
      ...linesOf({ ...crowd, MonsterGroupId: [1] }, crowd, {}, throwers),
      MonsterGroup: [{ Id: 1, Name: '', GroupList, GroupMonsterList }],
      // Monsters that do not walk.
      Monster: Monster.rows.map((monster) => ({ ...monster, Skill: monster.Id === 2005 ? (monster.Skill ?? []) : [] })),
      MonsterPool: [1001, 2005].map((id, i) => ({
        Id: i + 1,
        Config: [
          [1001, 1],
          [id, 1],
        ],
      })),
    },
  });
  const first = cellsOf(battle, 1);
  const places = ['0 1', '5 1', '0 2', '3 3', '4 3', '0 10'];
  expect(places.map((cell) => first.get(cell)?.Config.Avatar)).toEqual([100, 100, 101, 202, 101, 102]);
  // Formations have items, too.
  const [coin] = battle.game.layers.NodeMap.getComponentsInChildren(PropDrop);
  expect([coin?.node.name, coin?.node.x, coin?.node.y]).toEqual(['prop-coin', ...Object.values(battle.game.lines.getPos(1, [5, 5]))]);
  expect(['2 2', '3 2', '4 2', '2 3', '2 4', '3 4', '4 4'].filter((cell) => first.has(cell))).toEqual([]);
  // Who stands lower is drawn over the others.
  const drawn = [...first.values()].sort((a, b) => a.node.depth - b.node.depth).map(({ node }) => node.y);
  expect(drawn).toEqual([...drawn].sort((a, b) => b - a));
  // 60 cells less the item and the elite's free neighbours; 60 less the row that both lines share.
  expect([...first.keys()].filter((cell) => Number(cell.split(' ')[1]) < 20).length).toBe(52 + 54);

  const fourth = cellsOf(battle, 4);
  const found = [...fourth].filter(([, { Config }]) => Config.Id === 2005).map(([cell]) => cell.split(' ').map(Number));
  expect(found.length).toBeGreaterThan(5);
  expect(found.filter(([column, row = 0]) => row === 1 || fourth.has(`${column} ${row - 1}`))).toEqual([]);
});

test('the items of a line lie on it, where no monster stands', async () => {
  // Spikes come last.
  const items = { PropId: [201, 501, 101, 801, 901, 1504], PropNum: [[2], [3], [4], [1], [1], [2]] };
  const battle = await headlessBattle({ rows: linesOf({ MinorPoolConfig: 1, MinorNumConfig: 30, ...items }) });
  battle.run(1);
  const { game, manager } = battle;
  const found = game.layers.NodeMap.getComponentsInChildren(PropDrop);
  const count = (name: string): number => found.filter(({ node }) => node.name === name).length;
  const kinds = ['blood', 'coin', 'prick', 'sprint-drop', 'crazy-drop', 'skill-door-drop'];
  expect(kinds.map((name) => count(`prop-${name}`))).toEqual([2, 3, 4, 1, 1, 2]);
  expect(new Set(found.map(({ node }) => game.lines.getSlimeLineByPos(node)))).toEqual(new Set([1]));
  const places = [...found, ...manager.monsters.SlimesArr].map(({ node }) => `${node.x} ${node.y}`);
  expect(new Set(places).size).toBe(places.length);
});

test('lines have their doors, but one with a choice of cards only where it has room, with no monster near it', async () => {
  const doors = { PropId: [1504, 1201], PropNum: [[1], [1]] };
  const counts: number[][] = [];
  for (const MinorNumConfig of [0, 2, 30]) {
    const line = { MinorPoolConfig: 1, MinorNumConfig, ...doors };
    const battle = await headlessBattle({ rows: linesOf(line, line, line, line) });
    const { lines, layers } = battle.game;
    const drops = layers.NodeMap.getComponentsInChildren(PropDrop);
    const choices = drops.filter(({ label }) => label?.text === '获得技能').map(({ node }) => node);
    counts.push([drops.length - choices.length, choices.length]);
    const near = battle.manager.monsters.SlimesArr.filter(({ node }) =>
      choices.some(({ x, y }) => Math.abs(node.x - x) < 2.5 * lines.spaceX && Math.abs(node.y - y) < 2.5 * lines.SingleMonsterHeight),
    );
    expect(near).toEqual([]);
  }
  // Among a few monsters it depends on where they stand.
  expect(counts).toEqual([
    [4, 4],
    [4, expect.any(Number)],
    [4, 0],
  ]);
});

test('two elites of a line stand side by side, so that none hides the other', async () => {
  const battle = await headlessBattle({ rows: linesOf(...Array.from({ length: 4 }, () => ({ MinorConfig: [[1011, 2]] }))) });
  for (const line of [1, 2, 3, 4]) {
    const { AreaHeight } = battle.game.lines;
    const { y } = battle.game.lines.getPos(line, [0, 0]);
    const [a, b] = battle.manager.monsters.SlimesArr.map(({ node }) => node).filter((node) => node.y >= y && node.y < y + AreaHeight);
    expect(b?.y).toBe(a?.y);
    expect(Math.abs((a?.x ?? 0) - (b?.x ?? 0))).toBeGreaterThan(200);
    // The edge would cut them off.
    expect(Math.max(...[a, b].map((node) => Math.abs(node?.x ?? 0)))).toBeLessThan(Math.abs(battle.game.lines.firstX));
  }
});

test('an elite that throws onto the ground comes on every row', async () => {
  const { game, manager } = await headlessBattle({ rows: linesOf({}, {}, {}, {}) });
  const { spawner, lines } = game;
  for (const row of [0, 1, 2]) {
    const cell: Cell = [2 * row, row];
    spawner.createSingleSlime(2, lines.getPos(2, cell), cell, fm.GameCtrl.monsters.getMonsterById(2012));
  }
  spawner.addAll();
  expect(manager.monsters.SlimesArr.length).toBe(3);
});

test('skills choose their targets by distance, in turn, or by earlier hits', async () => {
  const battle = await headlessBattle({ rows: linesOf({ MinorConfig: [[1001, 5]] }) });
  const { targets } = battle.game;
  const { SlimesArr } = battle.manager.monsters;
  // Three ahead of the hero, one behind him, one beyond the screen.
  const heights = [200, 400, 100, -300, 700];
  const ids = new Map<number, string>();
  for (const [i, { node, uuid }] of SlimesArr.entries()) {
    node.setPosition(0, heights[i] ?? 0);
    node.active = true;
    ids.set(node.y, uuid);
  }
  const of = (...ys: number[]): string[] => ys.map((y) => ids.get(y) ?? '');
  const pos = { x: 0, y: 0 };
  const chosen = of(100, 200, 700).map((uuid) => ({ uuid, count: 1 }));
  const cases: [Slime | null, number | undefined][] = [
    [targets.getNearSlimes(pos), 100],
    [targets.getNearSlimes(pos, 300), undefined],
    [targets.getNearSlimes(pos, 0, false, true), 400],
    [targets.getNearSlimes(pos, 500, false, true), 200],
    [targets.getNearSlimes(pos, 0, false, false, 1), 200],
    [targets.getNearSlimes(pos, 0, false, false, 7), 400],
    [targets.getNearSlimes(pos, 0, false, false, 0, of(100, 200)), 400],
    // `isRand` takes the monsters in turn.
    [targets.getNearSlimes(pos, 0, true), 200],
    [targets.getNearSlimes(pos, 0, true), 400],
    [targets.getNearSlimes(pos, 0, true), 100],
    [targets.getNearSlimes(pos, 0, true), 200],
    [targets.getNearSlimes({ x: 0, y: 350 }), 400],
    [targets.getLaserTarget(ids.get(-300) ?? ''), -300],
    // Each monster once, or twice but not in a row; within a distance.
    [targets.getCatapultTarget(pos, of(100), false), 200],
    [targets.getCatapultTarget(pos, of(100, 200), false, 2), 100],
    [targets.getCatapultTarget(pos, of(100, 200), false, 1, 300), undefined],
    [targets.getDiffTarget(chosen), 400],
  ];
  expect(cases.map(([found]) => found?.node.y)).toEqual(cases.map(([, y]) => y));
});
