import { expect, test } from 'vitest';
import { show } from '../../framework';
import { opened } from '../../screens.fixture';
import { GameConfig } from '../data/GameConfig';
import { battleWithScreens, settle } from './dialogs.fixture';
import './UIBattleSettingDlg';
import './UItoggleBtn';

test('the switches of a battle also apply to a skill that is charged and to a boss who is near', async () => {
  const battle = await battleWithScreens({ stage: 30 });
  const { heroPower, layers, clock } = battle.game;
  show('UI_BattleSettingDlg', { changed: () => {} });
  await settle(battle);
  const dialog = opened('UI_BattleSettingDlg');

  const shown = dialog?.btn_word.uiData.state;
  dialog?.tap_btn_word();
  expect(dialog?.btn_word.uiData.state).toBe(1 - (shown ?? 0));
  dialog?.tap_btn_word();

  heroPower.addHeroSkillPower(1);
  await settle(battle);
  expect(heroPower.holdingPower).toBe(100);
  dialog?.tap_btn_heroSkill();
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
    dialog?.tap_btn_bossSpeed();
    speeds.push(GameConfig.instance.TimeScale);
  }
  expect(speeds).toEqual([1, 2, 1]);
});
