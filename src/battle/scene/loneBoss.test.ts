import { expect, test, vi } from 'vitest';
import { type GameNode, input, Label } from '../../engine';
import { fm } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import { E_EffectId } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { type HeadlessBattle, headlessBattle } from '../headless.fixture';
import { Boss } from '../role/monster/Boss';
import { AccuHarm } from '../ui/AccuHarm';
import { BuffIcon } from '../ui/BuffIcon';

/** Starts a fight against a boss, with an invincible hero whose skills do no damage. */
async function meetBoss(mode: T_GameMode): Promise<HeadlessBattle> {
  const battle = await headlessBattle({ stage: 20, mode });
  const { game, manager } = battle;
  battle.run(0.2);
  // The choices would cover the warning.
  expect(game.layers.nodeUIObj._isShowBossWarn).toBe(false);
  // Skips the choices of cards at the beginning of the fight.
  for (let i = 0; i < 12; i++) {
    battle.run(0.2);
    await new Promise((next) => setTimeout(next));
  }
  expect(GameConfig.instance.ChooseDlg2Count).toBe(6);
  // There are no levels.
  expect(game.layers.lvProgress.parentNode?.active).toBe(false);
  game.HeroObj?.life.HeroInvincible(1000);
  for (const skill of manager.skills.records.MySkillArr) skill.DmgCF = -9999;
  expect(battle.run(10, () => game.bosses.BarBossHpActive)).toBe(true);
  return battle;
}

const told = ({ server }: HeadlessBattle, route: string): object[] => server.asked.filter((asked) => asked.route === route);

test.each([
  ['won', 1, { 1: 1 }, 2],
  ['lost', 2, {}, 0],
])('a boss trial that is %s is reported, and a victory is stored and rewarded', async (_, Result, cleared, rewards) => {
  const battle = await meetBoss(T_GameMode.Boss);
  const { game, server } = battle;
  if (Result === 1) game.bosses.reduceBossHp(1e9);
  else game.outcome.openFail();
  battle.run(20, () => told(battle, 'boss.trial.battle.end').length > 0);
  expect(told(battle, 'boss.trial.battle.end')).toEqual([
    { route: 'boss.trial.battle.end', body: { FightTime: Math.floor(1000 * game.GameTime), Result, Codex: [900] } },
  ]);
  expect(server.solo.me.trial.cleared).toEqual(cleared);
  expect([fm.bossCtrl.BossTrialReward?.length, fm.bossCtrl.isFirstClear]).toEqual([rewards, Result === 1]);
});

test('a boss trial is harder at a higher difficulty', async () => {
  const { game } = await meetBoss(T_GameMode.Boss);
  const strengths = [1, 2, 3].map((difficulty) => {
    fm.bossCtrl.curDifficult = difficulty;
    game.mode.place(false);
    return game.mode.strength?.(game)?.hpCF ?? 0;
  });
  expect(strengths).toEqual([...new Set(strengths)].sort((a, b) => a - b));
});

test('the buffs that a trial boss has at a higher difficulty stand beside its hp', async () => {
  const { game } = await headlessBattle({ stage: 20, mode: T_GameMode.Boss });
  fm.bossCtrl.curDifficult = 4;
  game.mode.place(false);
  game.bosses.showBossHp(100, game.gameMgr.monsters.SlimesArr[0]?.node as GameNode);
  const icons = game.node.getComponentsInChildren(BuffIcon) as [BuffIcon, BuffIcon, BuffIcon];
  expect(new Set(icons.map(({ imgIcon }) => imgIcon.url)).size).toBe(3);
  // A tap explains one of them.
  const seen = icons.map((icon) => {
    icon.btnShowNodeTxt();
    return icons.flatMap(({ nodeTxt, labTxt }) => (nodeTxt.active ? labTxt.text : []));
  });
  expect(seen).toEqual(icons.map(() => [expect.stringMatching(/./)]));
  // The next touch, wherever it is, closes the text.
  input.start(0, 200, 300);
  expect(icons.some(({ nodeTxt }) => nodeTxt.active)).toBe(false);
});

test('a trial boss summons monsters of its region', async () => {
  const battle = await meetBoss(T_GameMode.Boss);
  const { game } = battle;
  const effects = vi.spyOn(game.gameMgr.effects, 'playMcOrSpine');
  game.arrivals.monsterSummon2(100, { x: 0, y: game.gameMgr.HeroNodeMapPos.y + 500 }, 2, 100);
  const called = game.gameMgr.monsters.SlimesArr.filter((monster) => !(monster instanceof Boss));
  expect(called.map(({ Config }) => Config.Avatar)).toEqual([100, 100]);
  // Each appears in a flash.
  expect(effects.mock.calls.map(([id]) => id)).toEqual([E_EffectId.Teltport2, E_EffectId.Teltport2]);
  const [left, right] = called;
  // Only stages slow down for their bosses.
  game.clock.setSpeed2(3);
  game.clock.setBossAreaTimeScale();
  expect(GameConfig.instance.TimeScale).toBe(2);
  // Side by side.
  expect((right?.node.x ?? 0) - (left?.node.x ?? 0)).toBeGreaterThan(100);
  expect(Math.abs(left?.node.x ?? Infinity)).toBeLessThanOrEqual(game.lines.side);
});

test('the guild boss returns stronger after each defeat until the time is over, and all damage counts', async () => {
  const battle = await meetBoss(T_GameMode.Crusade);
  const { game } = battle;
  const [left] = game.gameMgr.monsters.SlimesArr as [Boss];
  const attack = left.stats.Atk;
  const harmFrom = game.gameMgr.skills.records.MySkillArr[0]?.Id;
  const hit = (harm: number): void => left.life.reduceHp({ harm, isCrit: false, harmFrom });
  const { NodeLevel, AccuHarmPos, AccuTimePos, timeLab } = game.layers;
  const phase = () => NodeLevel.getChild('lab-lv-name')?.getComponent(Label)?.text;
  expect(phase()).toBe('第 1 阶段');
  // The fight goes on when the player is removed from the guild.
  fm.campCtrl.SC_Guild_PushGuildInfo({ PushReason: -1, NewPostion: 0 });
  const effects = vi.spyOn(game.gameMgr.effects, 'playMcOrSpine');
  const [sum] = AccuHarmPos.getComponentsInChildren(AccuHarm);
  hit(1000);
  // Far from a record.
  expect([Number(sum?.labHarm.text) > 0, sum?.new.active]).toEqual([true, false]);
  hit(150_000);
  expect(effects.mock.calls.filter(([id]) => id === E_EffectId.BossBlast)).toHaveLength(2);
  expect([GameData.I.CrusadeData?.CampBossId, game.bosses.BossHpRate, left.stats.Atk]).toEqual([2, 1, 2 * attack]);
  expect([NodeLevel.opacity, phase()]).toEqual([255, '第 2 阶段']);
  // Below the boss's hp.
  const heightOf = (node: GameNode): number => node.toWorld(0, 0, { x: 0, y: 0 }).y;
  expect(heightOf(NodeLevel)).toBeLessThan(heightOf(game.layers.BarBossHp.node) - 30);
  hit(50_000);
  expect(game.bosses.BossHpRate).toBe(0.75);
  battle.run(1);
  hit(1);
  expect([Number(sum?.labHarm.text) > 200_000, sum?.new.active]).toEqual([true, true]);
  // The time that is left, in place of the usual clock.
  const [time] = AccuTimePos.getComponentsInChildren(Label);
  expect([time?.text, timeLab.node.active]).toEqual(['01:30', false]);
  expect(game.outcome.decided).toBe(false);
  const calm = time?.node.color;
  expect(battle.run(95, () => game.outcome.decided)).toBe(true);
  // The last seconds have another colour.
  expect(time?.node.color).not.toBe(calm);
  expect(NodeLevel.opacity).toBe(0);
  expect(game.GameTime).toBeGreaterThan(90);
  expect(told(battle, 'guild.boss.end')).toHaveLength(1);
  expect(fm.itemCtrl.campBossResutlItems.length).toBeGreaterThan(0);
  fm.campCtrl.CS_Guild_BossPage();
  expect(fm.campCtrl.bossInfo?.FightTime).toBe(1);
  expect(fm.campCtrl.bossInfo?.BossDamage).toBeGreaterThanOrEqual(200_000);
});
