import { expect, test } from 'vitest';
import { GlobalConfig } from '../../../content/tables';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { GameGuideRow } from '../../auto/tables';
import { type GameNode, Label, screen } from '../../engine';
import { T_GameMode } from '../../modules/shared/E_Game';
import type { SkillRecord } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { PropGroup } from '../prop/PropGroup';
import type { Hero } from '../role/Hero';

const TEACHER = 202;
const CLOUD_WALKER = 203;

test('a pet can open a gate at the start, and the monsters make room for it', async () => {
  const battle = await headlessBattle({
    rows: { Area: [{ Id: 1, Stage: 1, Area: 1, MinorConfig: [[1001, 30]] }] },
    grow: (me) => Object.assign(me, { pets: { [CLOUD_WALKER]: 0 }, petPreset: 1, petSkills: [[CLOUD_WALKER]] }),
  });
  const { MapNodeArr, monsters } = battle.manager;
  const gates = (): GameNode[] => MapNodeArr.filter((node) => node.getComponent(PropGroup));
  expect(battle.run(2, () => gates().length === 1)).toBe(true);
  const nearest = Math.min(...monsters.SlimesArr.map(({ node }) => node.y));
  expect(nearest - (gates()[0]?.y ?? Infinity)).toBeGreaterThan(100);
  // Each door is touched where it is seen.
  const [gate] = gates();
  const faces = [1, 2].map((number) => gate?.getChild(`node-prop${number}`)?.x);
  const colliders = gate?.getComponent(PropGroup)?.colliders ?? [];
  expect(colliders.map(({ offset }) => offset.x)).toEqual(faces);
  // In front of the post between them the hero touches neither.
  const [left, right] = colliders.map(({ offset, size }) => Math.abs(offset.x) - size.width / 2);
  expect([(left ?? 0) > 45, (right ?? 0) > 45]).toEqual([true, true]);
});

test("a stage begins with its name, which makes room for the hero's level", async () => {
  const battle = await headlessBattle();
  const { NodeLevel, lvProgress } = battle.game.layers;
  const name = () => NodeLevel.getComponentsInChildren(Label)[0]?.text;
  const seen = (): number[] => [NodeLevel, lvProgress].map(({ opacity }) => opacity);
  expect([name(), battle.run(2, () => NodeLevel.opacity === 255), seen()]).toEqual(['林间小路', true, [255, 0]]);
  battle.run(4);
  expect(seen()).toEqual([0, 255]);
});

test.each([
  ['a stage', T_GameMode.Normal, 1],
  ['a challenge', T_GameMode.Talent, 0],
])('another pet brings this many cards at the start of %s', async (_, mode, count) => {
  const cards = async (pet: number): Promise<number> => {
    const battle = await headlessBattle({
      mode,
      stage: 21,
      grow: (me) => Object.assign(me, { pets: { [pet]: 0 }, petPreset: 1, petSkills: [[pet]] }),
    });
    battle.run(1);
    return [...battle.manager.skills.cards.MyStrengthen.values()].reduce((sum, times) => sum + times, 0);
  };
  expect((await cards(TEACHER)) - (await cards(CLOUD_WALKER))).toBe(count);
});

test('the hero says on each line what the stage has for it, and is silent otherwise', async () => {
  const guide: Partial<GameGuideRow>[] = [
    { Area: 0, Text: 'a' },
    { Area: 2, Text: 'b' },
    // For the first full charge of the hero's own skill.
    { Id: 6, Area: 98, Text: 'c' },
  ];
  const battle = await headlessBattle({
    rows: {
      Area: [1, 2, 3, 4].map((Area) => ({ Id: Area, Stage: 1, Area })),
      GameGuide: guide.map((row, i) => ({ Id: i + 1, Type: 1, Level: 1, Time: 2, ...row })),
    },
  });
  const said = [''];
  battle.run(18, () => {
    const { bubble } = battle.game.HeroObj ?? {};
    const text = bubble?.node.active ? bubble.Label.text : '';
    if (text !== said.at(-1)) said.push(text);
    return false;
  });
  expect(said).toEqual(['', 'a', '', 'b', '', 'c', '']);
});

test('a tap that ends the explanation of the first gate ends no later pause', async () => {
  const battle = await headlessBattle();
  const { layers, lesson, pause } = battle.game;
  const config = GameConfig.instance;
  config.OpenAutoChooseSkill = false;
  expect(battle.run(30, () => layers.nodeUIObj.nodeGuide.active)).toBe(true);
  lesson.close();
  expect(config.IsPause).toBe(false);
  pause.gamePause();
  battle.run(6);
  expect(config.IsPause).toBe(true);
});

test("a new player's first gate is explained once, for some seconds", async () => {
  const battle = await headlessBattle();
  const { nodeGuide, labGuide } = battle.game.layers.nodeUIObj;
  const config = GameConfig.instance;
  config.OpenAutoChooseSkill = false;
  /** Size of the first door's text and picture on the screen. */
  const size = (): number => {
    const face = battle.manager.MapNodeArr.flatMap((node) => node.getComponent(PropGroup) ?? [])[0]?.doors[0]?.face;
    const [low = 0, high = 0] = [0, 100].map((height) => face?.toWorld(0, height, { x: 0, y: 0 }).y);
    return high - low;
  };
  battle.run(1);
  const sizes = [size()];
  expect([battle.run(30, () => nodeGuide.active), labGuide.text]).toEqual([true, expect.stringMatching(/门/)]);
  // Behind the doors the battle is dark.
  const shade = nodeGuide.getChild('shade');
  expect([shade && shade.width > screen.width, shade && shade.height > screen.height]).toEqual([true, true]);
  expect([shade?.color, shade && shade.opacity < 255]).toEqual([0x000000, true]);
  // They are seen over the hero.
  const height = nodeGuide.toWorld(0, 0, { x: 0, y: 0 }).y / screen.height;
  expect([height > 0.55, height < 0.8]).toEqual([true, true]);
  sizes.push(size());
  expect([config.IsPause, battle.run(6, () => !nodeGuide.active)]).toEqual([true, true]);
  expect([config.IsPause, battle.run(2, () => nodeGuide.active)]).toEqual([false, false]);
  // The doors do not change while they are explained.
  expect(sizes).toEqual(Array(2).fill(expect.closeTo(size())));
});

test('what designers enter for the next battle holds in it', async () => {
  const start = () => headlessBattle({ rows: { Area: [{ Id: 1, Stage: 1, Area: 1, MinorConfig: [[1001, 6]] }] } });
  const measure = ({ game, manager }: HeadlessBattle): number[] => {
    const [monster] = manager.monsters.SlimesArr;
    const { stats, records } = manager.skills;
    return [
      stats.PlayerAtk,
      game.HeroObj?.life.RealHpAll ?? 0,
      1 / stats.getSkillCd(records.MySkillArr[0] as SkillRecord),
      manager.monsters.SlimesArr.length,
      monster?.MaxHp ?? 0,
      monster?.boxCollider?.size.width ?? 0,
    ];
  };
  const before = measure(await start());
  const { battleConf } = GameData.I;
  const usual = { ...battleConf };
  Object.assign(battleConf, { heroAtkCF: 2, heroHPCF: 2, atkSpeed: 2, monCountRate: 2, monHPCF: 2, monScale: 2, invincibleTime: 3 });
  const battle = await start();
  const after = measure(battle);
  Object.assign(battleConf, usual);
  expect(after).toEqual(before.map((value) => 2 * value));

  const { life } = battle.game.HeroObj as Hero;
  battle.manager.skills.records.MySkillArr.length = 0;
  expect(battle.run(10, () => life.RealHp < life.RealHpAll)).toBe(true);
  for (const monster of [...battle.manager.monsters.SlimesArr]) monster.removeSelf();
  // Nothing hurts him for three seconds.
  const lost = [2.8, 0.4].map((seconds) => {
    battle.run(seconds);
    const { RealHp } = life;
    life.reduceHp(1);
    return RealHp - life.RealHp;
  });
  expect(lost).toEqual([0, 1]);
});

test('what designers set for the map applies to its battles', async () => {
  const { BgMoveSpeed, ExpDis, MonLineMax } = E_GlobalConfigKey;
  const measure = async (settings: Readonly<Record<number, number>>): Promise<unknown[]> => {
    // They are read once for each run of the client.
    GameConfig.instance.IsInitMapConf = false;
    const rows = GlobalConfig.rows.map((row) => ({ ...row, IntValue: settings[row.Id] ?? row.IntValue }));
    const { speed } = (await headlessBattle({ rows: { GlobalConfig: rows } })).game;
    const { MapConfig, ExpDis: reach } = GameConfig.instance;
    return [speed.MoveSpeed, reach, MapConfig.OneLineMonsterCount];
  };
  expect([
    await measure({ [BgMoveSpeed]: 200, [ExpDis]: 260, [MonLineMax]: 6 }),
    await measure({ [BgMoveSpeed]: 250, [ExpDis]: 300, [MonLineMax]: 5 }),
  ]).toEqual([
    [200, 260, 6],
    [250, 300, 5],
  ]);
});
