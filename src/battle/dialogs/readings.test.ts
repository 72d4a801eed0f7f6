import { beforeAll, test } from 'vitest';
import { Cfg, type Opening, pkgMgr, type Screens, uiMgr } from '../../framework';
import { expectSeen, read } from '../../modules/reading.fixture';
import { T_GameMode } from '../../modules/shared/E_Game';
import { opened } from '../../screens.fixture';
import { E_DemoType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import type { HeadlessBattle } from '../headless.fixture';
import { battleWithScreens, settle } from './dialogs.fixture';
import { DevilCostType, DevilGetType } from './UIDevilDlg';

import.meta.glob(['./UI*.ts', '../../modules/{Common,Guide}/view/*.ts'], { eager: true });

let battle: HeadlessBattle;

beforeAll(async () => {
  battle = await battleWithScreens({ stage: 20, mode: T_GameMode.Boss });
  opened('UI_ChooseDlg2')?.close();
  battle.manager.skills.learning.learnMoreSkill([1103, 1103, 3001]);
  battle.game.pause.gamePause();
  pkgMgr.loadPkg('Guide', () => {});
  GameConfig.instance.OpenAutoHeroMove = true;
});

const row = <V extends keyof Screens>(seen: string, name: V, data: () => Opening<V>[0]) => [seen, name, data] as const;
const cards = (...ids: number[]) => ids.flatMap((id) => Cfg.get('CoreSkill', id) ?? []);
const bargain = { getType: DevilGetType.Skill, costValue: 1000 };

// What is drawn, and what does not matter, is left out as "…".
test.each([
  row('选择技能 10秒后自动选择 card- … 刷新 video 看视频免费刷新 0/2', 'UI_ChooseDlg', () => ({ openCount: 1 })),
  row('天降好礼 10秒后自动选择 card- … tick 全部获得', 'UI_ChooseDlg', () => ({ openCount: 1, type: 1 })),
  row('奇遇技能 10秒后自动选择 card- … 刷新 video 看视频免费刷新 0/2', 'UI_ChooseDlg', () => ({ openCount: 1, type: 2 })),
  row('card-sky-green card-blue card-green new fire_ball 火球 召唤火花 … 新核心', 'UI_ChooseDlg', () => ({
    openCount: 1,
    baseCoreId: 50001,
  })),
  // An automatic battle has chosen already.
  row('请选择两个技能（2/2） 1/5 card- … card-chosen … tick card- … 刷新 video 看视频免费刷新 0/2 确定', 'UI_ChooseDlg2', () => ({})),
  row(
    '觉醒解锁 现在可以抽到【回旋风暴】了 card-sky-purple card-gold card-crown wind_whirl card-core 20001 回旋风暴 风刃变成 … 觉醒 确定 5秒后自动关闭',
    'UI_SkillLockDlg',
    () => ({ id: 2190 }),
  ),
  row('gain_attack 勇气弹·伤害 勇气弹伤害+25%', 'UI_AutoSkillDlg', () => ({ data: cards(1103)[0] as never })),
  row('wheel-cell … 天使转盘', 'UI_WheelDlg', () => ({ gameMgr: battle.manager, range: [2, 2], weight: [] })),
  row(
    '恭喜获得 gain_attack 勇气弹·伤害 勇气弹伤害+25% thunder_chain 连锁闪电 召唤雷光 … 10秒后自动获得 再转一次 video 全部获得',
    'UI_WheelSkillDlg',
    () => ({ skillArrs: cards(1103, 3001), againCount: 1, againFunc: () => {}, callFunc: () => {} }),
  ),
  row('失去104点\n最大生命值 生命值：1040 card- … trade 10秒后自动拒绝 拒绝 签订', 'UI_DevilDlg', () => ({
    ...bargain,
    costType: DevilCostType.MaxHp,
  })),
  row('失去104点\n当前生命值 生命值：1040 card-', 'UI_DevilDlg', () => ({ ...bargain, costType: DevilCostType.Hp })),
  row('<core/30001> 宠物：雷光 30001 电光在敌人之间跳跃。 试用 10秒后自动试用', 'UI_TryPlayDlg', () => ({
    id: 30001,
    type: E_DemoType.Skill,
  })),
  row('<hero/500> 英雄：南瓜 fire_rocket 向四周放出一圈圈火球 试用', 'UI_TryPlayDlg', () => ({ id: 500, type: E_DemoType.Hero })),
  row('<weapon/2> 武器：雷鸣弓 thunder_bolt 自动射出雷羽箭', 'UI_TryPlayDlg', () => ({ id: 2, type: E_DemoType.Weapon })),
  row('speaker 橡果 怪物变多了，跟紧我，一起加油！ 下一步', 'UI_StoryDlg', () => ({ Cfg: Cfg.get('Chat', 11) as never, InGame: true })),
  row('target … 想快一点？点这里，整个世界都会跑起来！ 下一步 finger', 'UI_StoryDlg', () => ({
    Cfg: Cfg.get('Chat', 12) as never,
    InGame: true,
  })),
  row('201 棘背猪 背上的刺是它的王冠。 弱点 weak_ice 抗性 strong_wind', 'UI_MonsterShow', () => ({ newMons: [201] })),
  row(
    'icon_lead_heroUp 英雄升级 前往 icon_lead_forge 装备锻造 前往 icon_lead_skillUp 技能升级 前往',
    'UI_PowerGetWayDlg',
    () => ({}) as never,
  ),
  row(
    'tab-chosen 技能 怪物 战斗信息 card-chosen 10001 pointer 30001 wood_acorn 勇气弹 向前射出橡果 … gain_attack 勇气弹·伤害 勇气弹伤害+25% x2',
    'UI_BattleInfoDlg',
    () => ({ skillInfo: battle.manager.skills.harm.getLearnSkillInfo(), monsInfo: [201] }),
  ),
  row(
    '试炼守卫 伤害统计 10001 勇气之心 300 100% 30001 雷光 150 50% 伤害跳字：开 血条显示：开 (自动大招：关) 退出 继续',
    'UI_PauseDlg',
    () => ({
      harmType: new Map([30001, 10001].map((core, i) => [core, { allHarm: 150 + 150 * i, secHarm: 1 }])),
    }),
  ),
  row('试炼守卫 伤害统计 还没有造成伤害', 'UI_PauseDlg', () => ({ harmType: new Map() })),
  row('伤害跳字 switch-on 血条显示 switch-on 首领战恢复原速 switch-on 自动大招 switch-off', 'UI_BattleSettingDlg', () => ({
    changed: () => {},
  })),
])('a player reads "%s" in %s', async (seen, name, data) => {
  void uiMgr.show(name, ...([data()] as never));
  await settle(battle, 0.9);
  const view = opened(name);
  const all = view ? read(view) : '';
  view?.close();
  await settle(battle);
  expectSeen(seen, all);
});
