import { expect, test, vi } from 'vitest';
import { BoxCollider, Sprite, type SpriteFrame } from '../../engine';
import { soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { Boss } from '../role/monster/Boss';
import { BuffIcon } from '../ui/BuffIcon';

const BOSS = 1021;
const RESISTANT_BOSS = 2021;

/** A short stage without other monsters. Each argument is a line's boss; 0 means none. */
const shortStage = (...bosses: number[]) => ({
  Area: bosses.map((id, i) => ({ Id: i + 1, Stage: 1, Area: i + 1, ...(id && { BossConfig: [id, 10_000, 10_000] }) })),
});

const partsOf = ({ game }: HeadlessBattle): Boss[] => game.layers.NodeMap.childNodes.flatMap((node) => node.getComponent(Boss) ?? []);

test('a boss is announced, stops the map, and dies by hits on its outer parts; then the gate opens and the stage is won', async () => {
  const battle = await headlessBattle({ rows: shortStage(0, 0, 0, BOSS) });
  const { game, manager, server } = battle;
  const { bosses, speed, layers } = game;
  game.HeroObj?.life.HeroInvincible(1000);
  manager.skills.records.MySkillArr.forEach((skill) => {
    skill.DmgCF = -9999;
  });
  const [left, middle, right] = partsOf(battle) as [Boss, Boss, Boss];
  expect([left.node.opacity, middle.node.opacity, right.node.opacity, middle.boxCollider]).toEqual([0, 255, 0, null]);
  expect([middle.skeleton?.animation, middle.getComponent(BoxCollider)]).toEqual(['idle', null]);
  expect([left, middle, right].map((part) => manager.monsters.SlimesArr.includes(part))).toEqual([true, false, true]);

  // A gate that is added in front of the boss moves all of it up. Whoever stands nearer is drawn over it.
  const { y } = middle.node;
  game.lines.addEventCountData(3, y - 500);
  expect([left, middle, right].map(({ node }) => node.y)).toEqual(Array(3).fill(y + game.lines.EventHeight));
  const depthAt = (ahead: number): number => game.lines.getZIndex(middle.node.y + ahead);
  expect(depthAt(-100)).toBeGreaterThan(middle.node.depth);
  expect(depthAt(100)).toBeLessThan(middle.node.depth);

  // Without targets the hero would run faster anyway.
  speed.startAddSpeed = () => {};
  const before = speed.MoveSpeed;
  const near = game.battlefield.scaleX;
  const music = vi.spyOn(soundMgr, 'playBGM');
  expect(battle.run(20, () => layers.nodeUIObj._isShowBossWarn)).toBe(true);
  // Shortly before it is seen.
  expect(middle.node.y - manager.HeroNodeMapPos.y).toBeLessThan(1500);
  expect(speed.MoveSpeed).toBeGreaterThan(before);
  left.life.reduceHp({ harm: 10, isCrit: false });
  expect(bosses.BarBossHpActive).toBe(false);

  expect(battle.run(20, () => bosses.BarBossHpActive)).toBe(true);
  // The middle flashes when shots hit the outer parts.
  expect(battle.run(3, () => middle.hits.isWhite)).toBe(true);
  expect([left, right].map(({ node }) => node.x - middle.node.x)).toEqual([-120, 120]);
  const standing = layers.NodeMap.y;
  const full = middle.MaxHp;
  const had = bosses.BossHpRate;
  left.life.reduceHp({ harm: full / 4, isCrit: false });
  right.life.reduceHp({ harm: full / 4, isCrit: false });
  expect(had - bosses.BossHpRate).toBeCloseTo(0.5);
  // The lighter part of the bar follows.
  expect(layers.BarBossHp.progress).toBeCloseTo(0.5);
  battle.run(0.3);
  const frame = layers.BarBossHp.node.parentNode;
  expect([frame?.activeInTree, frame?.opacity]).toEqual([true, 255]);
  expect(layers.BarBossHp.node.getChild('bar0')?.getComponent(Sprite)?.fillRange).toBeCloseTo(0.5);
  bosses.reduceBossHp(-full);
  expect(bosses.BossHpRate).toBe(1);
  battle.run(0.5);
  expect(layers.NodeMap.y).toBe(standing);

  const sounds = vi.spyOn(soundMgr, 'playEffect');
  left.life.reduceHp({ harm: full, isCrit: false });
  expect(sounds.mock.calls.flat()).toContain(E_AudioKey.BOSS_DIE);
  expect([bosses.BarBossHpActive, GameConfig.instance.TimeScale, manager.field.LastBossDie]).toEqual([false, 0.2, true]);
  // The field was drawn smaller for the fight.
  expect(game.battlefield.scaleX).toBeLessThan(near);
  battle.run(1.6);
  expect([GameConfig.instance.TimeScale, layers.nodeUIObj._isShowBossWarn]).toEqual([1, false]);
  expect(music.mock.calls.flat()).toEqual([E_AudioKey.BGM_BATTLE, E_AudioKey.BGM_BOSS, E_AudioKey.BGM_BATTLE]);
  // The progress bar is full when he reaches the gate.
  expect(battle.run(30, () => game.progress.value > 0.99)).toBe(true);
  expect(battle.run(0.5, () => game.outcome.decided)).toBe(true);
  expect(partsOf(battle)).toEqual([]);
  const { y: start = 0 } = manager.HeroNode ?? {};
  battle.run(1);
  // He has run off the screen.
  expect((manager.HeroNode?.y ?? 0) - start).toBeGreaterThan(1000);
  expect(server.asked.find(({ route }) => route === 'battle.level.result')?.body).toMatchObject({ Result: 1 });
});

test('the gate opens behind the last boss, not before; the fights have normal speed, and afterwards the view is as before', async () => {
  const battle = await headlessBattle({ rows: shortStage(BOSS, 0, 0, 0, 0, 0, 0, BOSS) });
  const { battlefield, bosses, clock, layers, outcome, HeroObj } = battle.game;
  HeroObj?.life.HeroInvincible(1000);
  clock.setSpeed2(3);
  /** Size of the field, and the hero's height on it. */
  const view = (): number[] => [battlefield.scaleX, HeroObj?.node.y ?? 0].map((value) => Math.round(100 * value) / 100);
  const usual = view();
  const views: number[][] = [];
  const gates: number[] = [];
  const speeds: number[][] = [];
  const { btnSpeed, btnSpeedSp } = layers.nodeUIObj;
  /** The speed, and the number of its picture on the button. */
  const look = (): void => void speeds.push([GameConfig.instance.TimeScale, btnSpeedSp.indexOf(btnSpeed.spriteFrame as SpriteFrame)]);
  for (let i = 0; i < 2; i++) {
    expect(battle.run(60, () => bosses.BarBossHpActive)).toBe(true);
    look();
    bosses.reduceBossHp(1e9);
    battle.run(1.6);
    look();
    views.push(view());
    gates.push(layers.NodeMap.childNodes.filter(({ name }) => name === 'Finish').length);
  }
  expect([gates, outcome.decided]).toEqual([[0, 1], false]);
  expect(views).toEqual([usual, usual]);
  // Afterwards the player's own speed returns.
  const [normal, chosen] = [
    [1, 0],
    [2, 2],
  ];
  expect(speeds).toEqual([normal, chosen, normal, chosen]);
});

test('a line can make its boss stronger', async () => {
  const strengths: number[][] = [];
  for (const factors of [
    [10_000, 10_000],
    [20_000, 30_000],
  ]) {
    const battle = await headlessBattle({ rows: { Area: [{ Id: 1, Stage: 1, Area: 1, BossConfig: [BOSS, ...factors] }] } });
    const [{ stats, MaxHp }] = partsOf(battle) as [Boss];
    strengths.push([stats.Atk, MaxHp]);
  }
  const [[attack, hp] = [], stronger] = strengths;
  expect(stronger).toEqual([2 * (attack ?? 0), 3 * (hp ?? 0)]);
});

test('the explanation of a resistance closes when its boss falls', async () => {
  const battle = await headlessBattle({ rows: shortStage(RESISTANT_BOSS) });
  const { bosses, layers } = battle.game;
  const { layoutBuff, layoutClose } = layers.nodeUIObj;
  expect(battle.run(20, () => bosses.BarBossHpActive)).toBe(true);
  battle.step();
  layoutBuff.getComponentsInChildren(BuffIcon)[0]?.btnShowNodeTxt();
  const seen = [layoutClose.active];
  bosses.reduceBossHp(1e9);
  seen.push(layoutClose.active);
  expect(seen).toEqual([true, false]);
});

test('nothing hurts the hero right after the fall of a boss', async () => {
  const battle = await headlessBattle({ rows: shortStage(BOSS) });
  const { bosses, HeroObj } = battle.game;
  expect(battle.run(20, () => bosses.BarBossHpActive)).toBe(true);
  const wound = (): number => {
    const before = HeroObj?.life.RealHp ?? 0;
    HeroObj?.life.reduceHp(10);
    return before - (HeroObj?.life.RealHp ?? 0);
  };
  battle.run(1);
  const wounds = [wound()];
  bosses.reduceBossHp(1e9);
  wounds.push(wound());
  expect(wounds).toEqual([10, 0]);
});

test('on the way to a boss the map scrolls faster for twenty seconds', async () => {
  const battle = await headlessBattle({ rows: shortStage(...Array<number>(14).fill(0), BOSS) });
  const { game, manager } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  manager.skills.records.MySkillArr.forEach((skill) => {
    skill.DmgCF = -9999;
  });
  const look = (): boolean[] => [game.bosses.approach.isHurrying, game.speed.BossBeforeSpeedAdd > 0];
  expect(battle.run(100, () => game.bosses.approach.isHurrying)).toBe(true);
  battle.run(19);
  expect(look()).toEqual([true, true]);
  battle.run(1.1);
  expect(look()).toEqual([false, false]);
});

test('every region has its own boss in the last line of its stages, and nothing is created behind it', async () => {
  const avatars: number[] = [];
  const signs: number[] = [];
  for (const stage of [12, 24, 36, 48, 60]) {
    const battle = await headlessBattle({ stage });
    const { bosses, lines, builder, layers } = battle.game;
    // The progress bar has marks for the bosses before it.
    const { node: bar } = layers.MapProgress;
    const marks = layers.NodeProgress.childNodes.filter((mark) => mark.getComponent(Sprite)?.spriteFrame);
    const { FinallyLineCount } = GameConfig.instance.MapConfig;
    expect(marks.map(({ y }) => Math.round((y / bar.height + 0.5) * FinallyLineCount))).toEqual(bosses.BossLine.slice(0, -1));
    for (const line of bosses.BossLine) {
      expect(builder._stopCreateSlime).toBe(false);
      bosses.createBoss(line);
    }
    const [last] = partsOf(battle).sort((a, b) => b.node.y - a.node.y) as [Boss];
    expect([lines.getSlimeLineByPos(last.node) >= GameConfig.instance.MapConfig.FinallyLineCount, builder._stopCreateSlime]).toEqual([
      true,
      true,
    ]);
    avatars.push(last.Config.Avatar);
    // Its strengths and weaknesses stand beside its hp.
    bosses.showBossHp(100, last.node);
    signs.push(layers.nodeUIObj.layoutBuff.getComponentsInChildren(BuffIcon).length);
  }
  expect(avatars).toEqual([300, 301, 302, 303, 304]);
  expect(signs).toEqual([0, 1, 2, 2, 2]);
});

test('a boss changes its skills at half of its hp, and repeats them in cycles', async () => {
  const battle = await headlessBattle({ rows: shortStage(BOSS) });
  const { game, manager } = battle;
  game.HeroObj?.life.HeroInvincible(1000);
  manager.skills.records.MySkillArr.forEach((skill) => {
    skill.DmgCF = -9999;
  });
  const [, boss] = partsOf(battle) as [Boss, Boss];
  const cast = vi.spyOn(boss.casts, 'ShootBossSkillType');
  const shots = vi.spyOn(boss.shots, 'shootSkillType');
  const castIn = (seconds: number): number[] => {
    cast.mockClear();
    battle.run(seconds);
    return cast.mock.calls.map(([id]) => id);
  };
  expect(castIn(1)).toEqual([]);
  battle.run(20, () => game.bosses.BarBossHpActive);
  const healthy = castIn(19.5);
  expect(healthy.length).toBeGreaterThanOrEqual(5);
  expect([1761, 1651, 951]).toEqual(expect.arrayContaining(healthy));
  // The last one may still be to come.
  expect(shots.mock.calls.map(([{ id }]) => id)).toEqual(expect.arrayContaining(healthy.slice(0, -1)));
  game.bosses.reduceBossHp(boss.MaxHp * 0.6);
  expect([1761, 1651, 1951]).toEqual(expect.arrayContaining(castIn(19.5)));
});
