import { expect, test } from 'vitest';
import { type Screens, show } from '../../framework';
import { expectSeen } from '../../modules/reading.fixture';
import { opened } from '../../screens.fixture';
import { GameConfig } from '../data/GameConfig';
import { flipSwitch } from '../data/switches';
import { headlessBattle } from '../headless.fixture';
import { battleWithScreens, settle } from './dialogs.fixture';
import './UIBattleSettingDlg';
import './UIPauseDlg';
import './UItoggleBtn';

test('what the player has switched off stays off in later battles', async () => {
  const battle = await battleWithScreens();
  show('UI_BattleSettingDlg', { changed: () => {} });
  await settle(battle);
  opened('UI_BattleSettingDlg')?.btn_hp.fireClick();
  // As in a new run of the client.
  GameConfig.instance.OpenShowHpBar = true;
  await headlessBattle();
  expect(GameConfig.instance.OpenShowHpBar).toBe(false);
  flipSwitch('OpenShowHpBar');
});

test('the switches of a battle also apply to a skill that is charged and to a boss who is near', async () => {
  const battle = await battleWithScreens({ stage: 30 });
  const { heroPower, layers, clock } = battle.game;
  show('UI_PauseDlg', { harmType: new Map() });
  await settle(battle);
  opened('UI_PauseDlg')?.btn_setting.fireClick();
  await settle(battle);
  const dialog = opened('UI_BattleSettingDlg') as Screens['UI_BattleSettingDlg'];
  const switches = [dialog.btn_word, dialog.btn_hp, dialog.btn_bossSpeed, dialog.btn_heroSkill];
  for (const seen of [
    '伤害跳字 switch-off 血条显示 switch-off 首领战恢复原速 switch-off 自动大招 switch-on … (伤害跳字：关) (血条显示：关) 自动大招：开',
    '伤害跳字 switch-on 血条显示 switch-on 首领战恢复原速 switch-on 自动大招 switch-off … 伤害跳字：开 血条显示：开 (自动大招：关)',
  ]) {
    for (const button of switches) button.fireClick();
    expectSeen(seen);
  }

  heroPower.addHeroSkillPower(1);
  await settle(battle);
  expect(heroPower.holdingPower).toBe(100);
  dialog.tap_btn_heroSkill();
  await settle(battle);
  expect(heroPower.holdingPower).toBeLessThan(100);

  const { OpenAutoHeroMove } = GameConfig.instance;
  layers.nodeUIObj.btn_auto_battle();
  expect(GameConfig.instance.OpenAutoHeroMove).toBe(!OpenAutoHeroMove);
  layers.nodeUIObj.btn_auto_battle();

  clock.setSpeed2(3);
  layers.nodeUIObj.showBossWarn();
  const speeds = [GameConfig.instance.TimeScale];
  for (let taps = 0; taps < 2; taps++) {
    dialog.tap_btn_bossSpeed();
    speeds.push(GameConfig.instance.TimeScale);
  }
  expect(speeds).toEqual([1, 2, 1]);
});
