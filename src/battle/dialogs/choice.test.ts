import { expect, test, vi } from 'vitest';
import { E_RewardVideoReason } from '../../../content/enums';
import { HERO_CORE } from '../../../content/vocabulary';
import { hitTest, screen } from '../../engine';
import { fm, uiMgr } from '../../framework';
import { E_SDKCtrl } from '../../modules/shared/SdkCtrl';
import { opened } from '../../screens.fixture';
import type { KitObject } from '../../uikit';
import { GameConfig } from '../data/GameConfig';
import { battleWithScreens, settle } from './dialogs.fixture';
import './UIChooseDlg';
import './UIChooseItem';
import './UIChooseItemIndex';
import './UILevelResultContent';
import './UILevelResultDlg';
import './UISkillLockDlg';

const config = GameConfig.instance;

test('choices open one after another, and the battle is paused until the last one is made', async () => {
  const battle = await battleWithScreens();
  const { offers } = battle.game;
  const { cards } = battle.manager.skills;
  const taken = vi.spyOn(offers, 'recordStrengthen');
  const cores = [undefined, HERO_CORE];
  for (const core of cores) offers.showUIChooseDlg(true, false, core);
  for (const choice of [1, 2]) {
    await settle(battle);
    const dialog = opened('UI_ChooseDlg');
    expect([offers.openChooseCount, config.IsPause, dialog?.list_skill.numItems]).toEqual([choice, true, 3]);
    expect(dialog?.uiData.baseCoreId).toBe(cores[choice - 1]);
    const card = dialog?.skillArrs[1];
    dialog?.playChooseAnim(1);
    // The choice is final.
    dialog?.playChooseAnim(0);
    dialog?.tap_btn_all();
    await settle(battle);
    expect(cards.timesLearnt(card?.Id ?? 0)).toBeGreaterThan(0);
    expect(taken.mock.calls).toHaveLength(choice);
  }
  expect([opened('UI_ChooseDlg'), config.IsPause]).toEqual([undefined, false]);
});

/** Whether a tap on the middle of the object would reach it. */
function isReached(object: KitObject | undefined): boolean {
  const { x, y } = object?.localToGlobal(object.width / 2, object.height / 2) ?? { x: 0, y: 0 };
  let node = hitTest(x, screen.height - y);
  while (node && node !== object?.node) node = node.parentNode;
  return node !== null;
}

test('a touch that was meant for the hero takes no card, and does not close the result before it is seen', async () => {
  const battle = await battleWithScreens();
  battle.game.offers.showUIChooseDlg();
  await settle(battle, 0.3);
  expect(isReached(opened('UI_ChooseDlg')?.list_skill)).toBe(false);
  await settle(battle);
  expect(isReached(opened('UI_ChooseDlg')?.list_skill)).toBe(true);
  void uiMgr.show('UI_LevelResultDlg', { isWin: false });
  await settle(battle, 0.3);
  expect(isReached(opened('UI_LevelResultDlg')?.btn_cancel)).toBe(false);
  await settle(battle);
  expect(isReached(opened('UI_LevelResultDlg')?.btn_cancel)).toBe(true);
});

test('with automatic movement the choice is made after ten seconds', async () => {
  const battle = await battleWithScreens();
  config.OpenAutoHeroMove = true;
  battle.game.offers.showUIChooseDlg();
  await settle(battle);
  expect(opened('UI_ChooseDlg')?.list_skill.numItems).toBe(3);
  battle.run(11);
  expect([opened('UI_ChooseDlg'), battle.manager.skills.cards.MyStrengthen.size]).toEqual([undefined, 2]);
});

test('two videos can renew the offers of a battle', async () => {
  const battle = await battleWithScreens();
  // A new player's first battle has none.
  Object.assign(config, { WatchVideoTime: 0, WatchVideoLeftTime: 9 });
  battle.game.offers.showUIChooseDlg();
  await settle(battle);
  const dialog = opened('UI_ChooseDlg');
  const seen = [0, 1, 2].map((videos) => {
    if (videos) fm.sdkCtrl.emit(E_SDKCtrl.GetVideoReward, E_RewardVideoReason.BattleChooseSkill);
    return [dialog?.skillArrs, dialog?.ctrl_state.selectedIndex];
  });
  expect(new Set(seen.map(([cards]) => cards)).size).toBe(3);
  expect(seen.map(([, canRenew]) => canRenew)).toEqual([1, 1, 0]);
});
